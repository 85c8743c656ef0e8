// The entry of the Help menu that says whether there is a newer version. The badge on the Help button: LYRAfrDisplayUpdateBadge.
#pragma once

#include "LYRAfrBarInterfaces.h"
#include "LYRCommand.h"

// Extends the Help menu: each time that opens, a new check begins.
class LYRKORVANEUpdateUtility : public LYRCAfrMenuEntryPointAdapter {
  LYR_CLASS(LYRKORVANEUpdateUtility)
 public:
  HRESULT OnMenuDeployed(LYRICAfrComponent* menu) override;
};

// A click on the entry: gets the update. With the argument "Label" there is nothing to get, and nothing happens.
class LYRAfrHelpMenuBadgeUpdateCmd : public LYRCommand {
  LYR_CLASS(LYRAfrHelpMenuBadgeUpdateCmd)
 public:
  LYRAfrHelpMenuBadgeUpdateCmd();
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;

 private:
  LYRString _argument;
};
