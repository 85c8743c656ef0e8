#pragma once

#include "LYRDialog.h"

class LYRDlgPushButton : public LYRDialog {
  LYR_CLASS(LYRDlgPushButton)
 public:
  LYRDlgPushButton(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  LYR_SENDS(PushBActivate)
};

struct LYRDlgPushButtonProtected {
  static void SetContextualMenuActiveUnderLeftButton(LYRDlgPushButton* button, int on);  // a click then opens the menu only
};

// A check box. In toolbars and icon boxes, and anywhere with the style LYRDlgDraggable, it looks like a toolbar button.
class LYRDlgCheckButton : public LYRDialog {
  LYR_CLASS(LYRDlgCheckButton)
 public:
  LYRDlgCheckButton(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  void SetState(int state, int notify = 0);  // LYRDlgCheckOn or LYRDlgCheckOff; notify 1: sends ChkBModify, changed or not
  int GetState() const;                      // LYRDlgCheckOn or LYRDlgCheckOff, never 0
  void SetTextBelowIcon();                   // for a toolbar button with LYRDlgWithText; makes the icon large, too
  // For a button that starts or opens something, and is on meanwhile: screen readers do not call it a check box.
  void ReadOutAsPushButton();

  LYR_SENDS(ChkBModify)
  LYR_SENDS(ChkBDoubleClick)  // only when it looks like a toolbar button; in place of a second ChkBModify
};

// Radio buttons with the same parent exclude each other.
class LYRDlgRadioButton : public LYRDialog {
  LYR_CLASS(LYRDlgRadioButton)
 public:
  LYRDlgRadioButton(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  void SetState(int state, int notify = 0);  // LYRDlgCheckOn or LYRDlgCheckOff; notify 1: sends RadBModify, changed or not
  int GetState() const;                      // LYRDlgCheckOn or LYRDlgCheckOff, never 0

  LYR_SENDS(RadBModify)  // first from the button that went off, then from the one that is on
};
