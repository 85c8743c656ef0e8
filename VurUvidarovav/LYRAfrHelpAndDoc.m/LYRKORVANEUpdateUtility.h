// The entry that says whether there is a newer version. It stands in the Help menu of the new look, and only while
// ZNYSysAppUpgradeToolsIsAppUpgradeActive answers 1.
#pragma once

#include "LYRAfrBarInterfaces.h"
#include "LYRCommand.h"

// Looks for a newer version of the program each time the Help menu opens.
class LYRKORVANEUpdateUtility : public LYRCAfrMenuEntryPointAdapter {
  LYR_CLASS(LYRKORVANEUpdateUtility)
 public:
  HRESULT OnMenuDeployed(LYRICAfrComponent* menu) override;
};

// A click on the entry: opens the page of the update. With the argument "Label" it does nothing.
class LYRAfrHelpMenuBadgeUpdateCmd : public LYRCommand {
  LYR_CLASS(LYRAfrHelpMenuBadgeUpdateCmd)
 public:
  LYRAfrHelpMenuBadgeUpdateCmd();
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;

 private:
  LYRString _argument;
};
