#include "LYRAfrDlgGridWrapper.h"

#include "LYRDlgPlainControls.h"

LYR_DEFINE_EXTENSION(LYRAfrDlgGridWrapper, LYRIAfrGridWrapper, "LYRAfrGridWrapper")
LYR_ADAPTER(LYRIAfrGridWrapper, LYRAfrDlgGridWrapper)

void LYRAfrDlgGridWrapper::CreateWidget(LYRCommand* father, const LYRString& name, LYRDlgStyle style) {
  LYRDialog* parent = LYRSysDynamicCast<LYRDialog>(father);
  if (parent && !_grid.Get()) _grid = new LYRDlgFrame(parent, name, style);
}

void LYRAfrDlgGridWrapper::DeleteWidget() {
  if (LYRDialog* grid = _grid.Get()) grid->RequestDelayedDestruction();
  _grid = nullptr;
  _columns = 0;
}

void LYRAfrDlgGridWrapper::SetConstraints(LYRCommand* widget) {
  LYRDialog* starter = LYRSysDynamicCast<LYRDialog>(widget);
  if (starter && _grid.Get()) starter->SetGridConstraints(0, _columns++, 1, 1, LYRDlgNaturalSize);
}

LYRDialog* LYRAfrDlgGridWrapper::GetOriginalGrid() { return _grid.Get(); }
