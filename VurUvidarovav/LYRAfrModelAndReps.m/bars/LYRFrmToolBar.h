#pragma once

#include "LYRDlgToolBar.h"

class LYRPalette;

class LYRFrmToolBar : public LYRDlgToolBar {
  LYR_CLASS(LYRFrmToolBar)
 public:
  LYRFrmToolBar(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);
  LYRPalette* GetPalette() const;        // whose buttons stand here, or null
  void SetPalette(LYRPalette* palette);  // called by LYRPalette; SetPalette itself makes no buttons

 private:
  LYRWeak<LYRPalette> _palette;
};
