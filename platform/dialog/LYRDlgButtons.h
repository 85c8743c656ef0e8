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

class LYRDlgCheckButton : public LYRDialog {
  LYR_CLASS(LYRDlgCheckButton)
 public:
  LYRDlgCheckButton(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  void SetState(int state, int notify = 0);  // LYRDlgCheckOn or LYRDlgCheckOff
  int GetState() const;                      // likewise: neither is 0
  void SetTextBelowIcon();                   // which is large then; of a button that looks like those of toolbars
  void ReadOutAsPushButton();                // not as a check box: it starts or opens something, and is on meanwhile

  LYR_SENDS(ChkBModify)
  LYR_SENDS(ChkBDoubleClick)
};

// Those of one parent exclude each other.
class LYRDlgRadioButton : public LYRDialog {
  LYR_CLASS(LYRDlgRadioButton)
 public:
  LYRDlgRadioButton(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  void SetState(int state, int notify = 0);  // LYRDlgCheckOn or LYRDlgCheckOff
  int GetState() const;                      // likewise: neither is 0

  LYR_SENDS(RadBModify)
};
