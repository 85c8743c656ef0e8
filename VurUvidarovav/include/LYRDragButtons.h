#pragma once

#include "LYRDlgButtons.h"

// Buttons that the user can drag from toolbar to toolbar while customising. An LYRCmdRep carries out the drag: make the rep the
// father of the button (SetFather). The constructors of the buttons set the user data (LYRDialog::SetUserData): a toolbar refuses
// a button whose user data is null.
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
