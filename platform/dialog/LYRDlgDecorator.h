#pragma once

#include "LYRDlgWindow.h"

// The parent of an LYRFrmEditor's windows and dialog boxes, made by the editor. It draws nothing itself. Its dialog boxes show
// only while the decorator is set to LYRDlgShown. A new one is set to LYRDlgHidden. The frame sets it to LYRDlgShown when
// the editor becomes the current one. Document windows do not depend on that.
class LYRDlgDecorator : public LYRDlgWindow {
  LYR_CLASS(LYRDlgDecorator)
 public:
  LYRDlgDecorator(LYRDialog* mainWindowOrNull, const LYRString& name);
};
