#pragma once

#include "LYRAfrWrapperInterfaces.h"

// The grid of every LYRAfrGridWrapper: a frame, in which the top bar's starters stand side by side.
class LYRAfrDlgGridWrapper : public LYRIAfrGridWrapper {
  LYR_CLASS(LYRAfrDlgGridWrapper)
 public:
  void CreateWidget(LYRCommand* father, const LYRString& name, LYRDlgStyle style) override;
  void DeleteWidget() override;
  void SetConstraints(LYRCommand* widget) override;
  LYRDialog* GetOriginalGrid() override;

 private:
  LYRWeak<LYRDialog> _grid;
  int _columns = 0;
};
