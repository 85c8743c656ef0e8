#pragma once

#include "LYRDlgPlainControls.h"

// A frame that scrolls vertically when its content does not fit. Its natural size is that of the content.
class LYRDlgScrollFrame : public LYRDlgFrame {
  LYR_CLASS(LYRDlgScrollFrame)
 public:
  LYRDlgScrollFrame(LYRDialog* parent, const LYRString& name);
};

// A frame for a row of widgets, once its maker has called SetDefaultOrientation(LYRDlgBesideEachOther). A row that is too wide is
// scrolled by arrows at both ends, and by the wheel of the mouse.
class LYRDlgScrollRow : public LYRDlgFrame {
  LYR_CLASS(LYRDlgScrollRow)
 public:
  LYRDlgScrollRow(LYRDialog* parent, const LYRString& name);
};
