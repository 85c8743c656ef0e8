#pragma once

#include "LYRCmdStarterRep.h"

// The toolbar button of a starter.
class LYRCmdStarterRepTBar : public LYRCmdStarterRep {
  LYR_CLASS(LYRCmdStarterRepTBar)
 public:
  LYRCmdStarterRepTBar(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);
};
