#pragma once

#include "LYRCmdRep.h"

class LYRCmdStarter;
class LYRCommandHeader;

// Shows a starter, follows its header, and starts it.
class LYRCmdStarterRep : public LYRCmdRep {
  LYR_CLASS(LYRCmdStarterRep)
 public:
  LYRCmdStarterRep(LYRCmdStarter* starter, LYRCommand* parent, LYRCommandHeader* header);

  virtual LYRCommandHeader* GetHeader();
  void SetHeader(LYRCommandHeader* header);
  LYRCommand* CreateStarterView(LYRCommand* parent);
  void DeleteStarterView();
};
