#pragma once

#include "LYRDialog.h"

// Controls that only show something or hold others.

class LYRDlgFrame : public LYRDialog {
  LYR_CLASS(LYRDlgFrame)
 public:
  LYRDlgFrame(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);
};

// Title, icon or both.
class LYRDlgLabel : public LYRDialog {
  LYR_CLASS(LYRDlgLabel)
 public:
  LYRDlgLabel(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);
};

// A line between controls. It does not turn when SetDefaultOrientation of the parent is called later.
class LYRDlgSeparator : public LYRDialog {
  LYR_CLASS(LYRDlgSeparator)
 public:
  LYRDlgSeparator(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);
};

// An area that other code paints, such as a viewer: see LYRDlgSetWidget.
class LYRDlgBlackBox : public LYRDialog {
  LYR_CLASS(LYRDlgBlackBox)
 public:
  LYRDlgBlackBox(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);
};
