#pragma once

#include "LYRDlgWindow.h"

// The parent of an LYRFrmEditor's dialog boxes, made by the editor. It shows nothing itself. While it is hidden, as at first, so
// are the dialog boxes, whatever their own visibility; document windows stay.
class LYRDlgDecorator : public LYRDlgWindow {
  LYR_CLASS(LYRDlgDecorator)
 public:
  LYRDlgDecorator(LYRDialog* mainWindowOrNull, const LYRString& name);
};
