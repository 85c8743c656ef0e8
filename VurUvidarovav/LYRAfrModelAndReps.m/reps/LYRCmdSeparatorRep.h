#pragma once

#include "LYRCmdRep.h"

class LYRCmdSeparator;

// The line between two groups of entries. In classic menus and toolbars, LYRCmdSeparator makes the widget and calls SetDialog.
class LYRCmdSeparatorRep : public LYRCmdRep {
  LYR_CLASS(LYRCmdSeparatorRep)
 public:
  LYRCmdSeparatorRep(LYRCmdSeparator* separator, LYRCommand* parent);

  int ContextCanChange() override { return 1; }  // it has no header
  int ForgetContext() override { return 1; }
  int UpdateContext() override { return 1; }

  LYRCommand* CreateSeparatorView(LYRCommand* parent);  // only for bars of the new look. Null: no line shows
  void DeleteSeparatorView();

 protected:
  ~LYRCmdSeparatorRep() override;
};
