#pragma once

#include "LYRDlgPlainControls.h"

// A frame that scrolls what does not fit into its height. Its natural size is that of what it holds.
class LYRDlgScrollFrame : public LYRDlgFrame {
  LYR_CLASS(LYRDlgScrollFrame)
 public:
  LYRDlgScrollFrame(LYRDialog* parent, const LYRString& name);
};
