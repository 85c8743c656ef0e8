#pragma once

#include "LYRAfrBarInterfaces.h"
#include "LYRCommand.h"

// Each role that the user has been granted is a command: a check entry, which chooses the role and gives it up again.
void CreateRoleHeaders();  // those that are missing

// Fills the menu "AfrRolesMenu" with them.
class LYRAfrRolesMenu : public LYRCAfrMenuEntryPointAdapter {
  LYR_CLASS(LYRAfrRolesMenu)
 public:
  HRESULT OnMenuHeadersLoaded() override { return S_OK; }
  HRESULT OnMenuCreated(LYRICAfrComponent* menu) override;
  HRESULT OnMenuDeployed(LYRICAfrComponent* menu) override;  // they may have changed
  HRESULT OnMenuItemAdded(LYRAfrModelBase*) override { return S_OK; }
};

class LYRAfrRoleCmd : public LYRCommand {
  LYR_CLASS(LYRAfrRoleCmd)
 public:
  LYRAfrRoleCmd();
};
