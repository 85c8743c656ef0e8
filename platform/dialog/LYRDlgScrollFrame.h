#pragma once

#include "LYRDlgPlainControls.h"

// A frame that scrolls what does not fit into its height. Its natural size is that of what it holds.
class LYRDlgScrollFrame : public LYRDlgFrame {
  LYR_CLASS(LYRDlgScrollFrame)
 public:
  LYRDlgScrollFrame(LYRDialog* parent, const LYRString& name);
};

// Its content stands in a row. Where that is too wide, arrows at both ends and the wheel of the mouse scroll it.
class LYRDlgScrollRow : public LYRDlgFrame {
  LYR_CLASS(LYRDlgScrollRow)
 public:
  LYRDlgScrollRow(LYRDialog* parent, const LYRString& name);
};
