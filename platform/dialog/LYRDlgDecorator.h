#pragma once

#include "LYRDlgWindow.h"

// The parent of an LYRFrmEditor's windows and dialog boxes, made by the editor. It shows nothing itself. At first it is hidden.
// While it is, the dialog boxes do not show, whatever their own visibility; document windows do.
class LYRDlgDecorator : public LYRDlgWindow {
  LYR_CLASS(LYRDlgDecorator)
 public:
  LYRDlgDecorator(LYRDialog* mainWindowOrNull, const LYRString& name);
};
