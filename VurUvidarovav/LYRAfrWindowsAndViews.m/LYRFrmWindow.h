#pragma once

#include "LYRDlgDialog.h"

class LYRFrmEditor;
class LYRVizViewer;

// The window of a document.
class LYRFrmWindow : public LYRDlgDialog {
 public:
  LYRVizViewer* GetViewer() const;  // null: it has none
  virtual LYRFrmEditor* GetEditor() const;
  virtual void DeleteWindow();
  virtual void WriteSettings();
  virtual void SetBaseName(const LYRUnicodeString& name);
};
