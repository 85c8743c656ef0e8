#pragma once

#include "LYRAfrWrapperInterfaces.h"

// Makes the LYRDlgFrame of an LYRAfrGridWrapper and places widgets in it, side by side.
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
