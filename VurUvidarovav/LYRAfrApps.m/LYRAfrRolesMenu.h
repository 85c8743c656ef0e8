#pragma once

#include "LYRAfrBarInterfaces.h"
#include "LYRCommand.h"

// Each role that the user has been granted is a command: a check entry, which chooses the role and gives it up again.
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

class LYRAfrRoleCmd : public LYRCommand {  // what the commands of the roles start; their argument "RoleID" names the role
  LYR_CLASS(LYRAfrRoleCmd)
 public:
  LYRAfrRoleCmd();
};
