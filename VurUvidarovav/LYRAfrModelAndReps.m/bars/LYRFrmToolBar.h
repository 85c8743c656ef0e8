#pragma once

#include "LYRDlgToolBar.h"

class LYRPalette;

// A toolbar of the frame.
class LYRFrmToolBar : public LYRDlgToolBar {
  LYR_CLASS(LYRFrmToolBar)
 public:
  LYRFrmToolBar(LYRDialog* parent, const LYRString& name, LYRDlgStyle style);
  LYRPalette* GetPalette() const;  // that made it
};
