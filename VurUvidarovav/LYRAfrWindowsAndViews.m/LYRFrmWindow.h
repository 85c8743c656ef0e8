#pragma once

#include "LYRDlgDialog.h"

class LYRVizViewer;

// The window of a document.
class LYRFrmWindow : public LYRDlgDialog {
 public:
  LYRVizViewer* GetViewer() const;  // null: it has none
};
