#pragma once

#include "LYRDlgButtons.h"

// Buttons that the user can drag from toolbar to toolbar while customising. Toolbars refuse them without user data, which the
// constructors set.
class LYRDragCheckButton : public LYRDlgCheckButton {
  LYR_CLASS(LYRDragCheckButton)
 public:
  LYRDragCheckButton(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);
};

class LYRDragPushButton : public LYRDlgPushButton {
  LYR_CLASS(LYRDragPushButton)
 public:
  LYRDragPushButton(LYRDialog* parent, const LYRString& name);
};
