#pragma once

#include "LYRDialog.h"

class LYRDlgPushItem : public LYRDialog {
  LYR_CLASS(LYRDlgPushItem)
 public:
  LYRDlgPushItem(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  LYR_SENDS(MenuIActivate)
};

class LYRDlgCheckItem : public LYRDialog {
  LYR_CLASS(LYRDlgCheckItem)
 public:
  LYRDlgCheckItem(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  void SetState(int state, int notify = 0);  // LYRDlgCheckOn or LYRDlgCheckOff; notify 1: sends ChkIModify
  int GetState() const;                      // LYRDlgCheckOn or LYRDlgCheckOff, never 0

  LYR_SENDS(ChkIModify)
};

// Radio items of one menu exclude each other, unless SetFather has given them different fathers.
class LYRDlgRadioItem : public LYRDialog {
  LYR_CLASS(LYRDlgRadioItem)
 public:
  LYRDlgRadioItem(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  void SetState(int state, int notify = 0);  // LYRDlgCheckOn or LYRDlgCheckOff; notify 1: sends RadIModify
  int GetState() const;                      // LYRDlgCheckOn or LYRDlgCheckOff, never 0

  LYR_SENDS(RadIModify)  // only from the chosen item
};

class LYRDlgSeparatorItem : public LYRDialog {
  LYR_CLASS(LYRDlgSeparatorItem)
 public:
  LYRDlgSeparatorItem(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);
};
