#pragma once

#include "LYRCmdRep.h"

class LYRCmdSeparator;

// Shows a separator: a line in a menu, a space in a toolbar.
class LYRCmdSeparatorRep : public LYRCmdRep {
  LYR_CLASS(LYRCmdSeparatorRep)
 public:
  LYRCmdSeparatorRep(LYRCmdSeparator* separator, LYRCommand* father);

  LYRCommand* CreateSeparatorView(LYRCommand* parent);  // its widget, or null
  void DeleteSeparatorView();
};
