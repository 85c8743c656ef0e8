#pragma once

#include "LYRCmdStarterRep.h"

class LYRCheckHeader;

// The toolbar button of a check header.
class LYRCmdCheckRepTBar : public LYRCmdStarterRep {
  LYR_CLASS(LYRCmdCheckRepTBar)
 public:
  LYRCmdCheckRepTBar(LYRCmdStarter* starter, LYRDialog* parent, LYRCheckHeader* header, unsigned char contextCanChange);
};
