#pragma once

#include "LYRDlgWindow.h"

// The parent of an LYRFrmEditor's boxes, made by the editor; shows nothing itself. While it is hidden, as at first, its boxes are
// hidden, too, whatever their own visibility; document windows stay.
class LYRDlgDecorator : public LYRDlgWindow {
  LYR_CLASS(LYRDlgDecorator)
 public:
  LYRDlgDecorator(LYRDialog* mainWindowOrNull, const LYRString& name);
};
