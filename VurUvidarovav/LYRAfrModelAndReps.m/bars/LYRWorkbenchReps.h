// Lists of workbenches in menus and toolbars.
#pragma once

#include "LYRCmdStarterRep.h"

class LYRWorkbenchRep : public LYRCmdStarterRep {  // favourites, in a menu
  LYR_CLASS(LYRWorkbenchRep)
 public:
  LYRWorkbenchRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);
};

class LYRWorkbenchTlbRep : public LYRCmdStarterRep {  // favourites, in a toolbar
  LYR_CLASS(LYRWorkbenchTlbRep)
 public:
  LYRWorkbenchTlbRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);
};

class LYRUserCategoryRep : public LYRCmdStarterRep {  // those made by users, by category
  LYR_CLASS(LYRUserCategoryRep)
 public:
  LYRUserCategoryRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);
  void DeleteItems();
};
