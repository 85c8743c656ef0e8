/*
 * Toolbar that keeps a weak reference to its palette, so it reads null once the palette is gone.
 */
#include "LYRFrmToolBar.h"

#include "LYRPalette.h"

LYR_DEFINE_CLASS(LYRFrmToolBar, LYRDlgToolBar)

LYRFrmToolBar::LYRFrmToolBar(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDlgToolBar(parent, name, style) {}

LYRPalette* LYRFrmToolBar::GetPalette() const { return _palette.Get(); }
void LYRFrmToolBar::SetPalette(LYRPalette* palette) { _palette = palette; }
