#include "LYRFrmToolBar.h"

#include "LYRPalette.h"

LYR_DEFINE_CLASS(LYRFrmToolBar, LYRDlgToolBar)

LYRPalette* LYRFrmToolBar::GetPalette() const { return _palette.Get(); }
void LYRFrmToolBar::SetPalette(LYRPalette* palette) { _palette = palette; }
