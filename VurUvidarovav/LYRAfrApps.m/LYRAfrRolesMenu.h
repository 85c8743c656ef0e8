#pragma once

#include "LYRAfrBarInterfaces.h"
#include "LYRCommand.h"

// Each granted, visible role has a command: a check entry, which chooses the role and gives it up again.
void CreateRoleHeaders();  // the headers of those commands, where the current document has none yet

// Fills the menu "AfrRolesMenu" with the commands of the roles.
class LYRAfrRolesMenu : public LYRCAfrMenuEntryPointAdapter {
  LYR_CLASS(LYRAfrRolesMenu)
 public:
  HRESULT OnMenuHeadersLoaded() override { return S_OK; }
  HRESULT OnMenuCreated(LYRICAfrComponent* menu) override;
  HRESULT OnMenuDeployed(LYRICAfrComponent* menu) override;  // fills the menu anew: roles may have come or gone
  HRESULT OnMenuItemAdded(LYRAfrModelBase*) override { return S_OK; }
};

// The command that a role's header starts. Arguments: "RoleID" names the role; "LYRAfrCheckState" 1 chooses it, 0 gives it up.
class LYRAfrRoleCmd : public LYRCommand {
  LYR_CLASS(LYRAfrRoleCmd)
 public:
  LYRAfrRoleCmd();
};
