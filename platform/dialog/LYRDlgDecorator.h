#pragma once

#include "LYRDlgWindow.h"

// Holds the boxes of one document's LYRFrmEditor; shows nothing itself. Hidden, as it is when new, it hides the boxes below it,
// which keep their asked visibility; its document windows stay.
class LYRDlgDecorator : public LYRDlgWindow {
  LYR_CLASS(LYRDlgDecorator)
 public:
  LYRDlgDecorator(LYRDialog* mainWindowOrNull, const LYRString& name);
};
