#pragma once

#include "LYRDlgPlainControls.h"

// A frame that scrolls vertically when its content does not fit. Its natural size is that of the content.
class LYRDlgScrollFrame : public LYRDlgFrame {
  LYR_CLASS(LYRDlgScrollFrame)
 public:
  LYRDlgScrollFrame(LYRDialog* parent, const LYRString& name);
};

// A frame for a row of widgets. When the row is too wide, the user scrolls it by arrows at both ends, or by the mouse wheel.
// After making the frame, call SetDefaultOrientation(LYRDlgBesideEachOther): else the widgets stand one under the other.
class LYRDlgScrollRow : public LYRDlgFrame {
  LYR_CLASS(LYRDlgScrollRow)
 public:
  LYRDlgScrollRow(LYRDialog* parent, const LYRString& name);
};
