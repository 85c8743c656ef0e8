#pragma once

#include "LYRDlgToolBar.h"

class LYRPalette;

class LYRFrmToolBar : public LYRDlgToolBar {
  LYR_CLASS(LYRFrmToolBar)
 public:
  LYRFrmToolBar(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);
  LYRPalette* GetPalette() const;  // that fills it, or null
  void SetPalette(LYRPalette* palette);

 private:
  LYRWeak<LYRPalette> _palette;
};
