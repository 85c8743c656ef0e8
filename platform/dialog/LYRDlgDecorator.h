#pragma once

#include "LYRDlgWindow.h"

// The parent of an LYRFrmEditor's windows and dialog boxes, made by the editor. It draws nothing itself. The frame shows
// the decorator when the editor becomes the current one. While the decorator is hidden, its dialog boxes are hidden, too, but its
// document windows are not.
class LYRDlgDecorator : public LYRDlgWindow {
  LYR_CLASS(LYRDlgDecorator)
 public:
  LYRDlgDecorator(LYRDialog* mainWindowOrNull, const LYRString& name);
};
