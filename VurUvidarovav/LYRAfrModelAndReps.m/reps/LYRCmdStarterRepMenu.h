#pragma once

#include "LYRCmdStarterRep.h"

// The menu item of a starter, in contextual menus too. While the command is active, a click stops it.
class LYRCmdStarterRepMenu : public LYRCmdStarterRep {
  LYR_CLASS(LYRCmdStarterRepMenu)
 public:
  LYRCmdStarterRepMenu(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);

  void Press() override;
  void ReleaseButton() override;
  int Pressed() override;
};
