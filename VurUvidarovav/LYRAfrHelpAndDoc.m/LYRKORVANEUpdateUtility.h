// The entry of the Help menu that says whether there is a newer version, and the badge on the Help button.
#pragma once

#include "LYRAfrBarInterfaces.h"
#include "LYRCommand.h"

// Each time the Help menu opens, a new check begins.
class LYRKORVANEUpdateUtility : public LYRCAfrMenuEntryPointAdapter {
  LYR_CLASS(LYRKORVANEUpdateUtility)
 public:
  HRESULT OnMenuDeployed(LYRICAfrComponent* menu) override;
};

class LYRAfrHelpMenuBadgeUpdateCmd : public LYRCommand {  // a click on the entry: gets the update, unless the argument is "Label"
  LYR_CLASS(LYRAfrHelpMenuBadgeUpdateCmd)
 public:
  LYRAfrHelpMenuBadgeUpdateCmd();
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;

 private:
  LYRString _argument;
};
