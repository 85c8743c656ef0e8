/*
 * Gives the granted, visible roles check commands and fills a menu with them. Menu entries name a
 * header by the role's GetCommandId, so CreateRoleHeaders has to run before the menu is filled.
 * Starting such a header creates LYRAfrRoleCmd, which changes the selection in the list of roles,
 * stores it and tells the platform.
 */
#include "LYRAfrRolesMenu.h"

#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrHeaderServices.h"
#include "LYRAfrPropertyBundle.h"
#include "LYRAfrRole.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponents.h"
#include "LYRICAfrComponent.h"

LYR_DEFINE_EXTENSION(LYRAfrRolesMenu, LYRCAfrMenuEntryPointAdapter, "AfrRolesMenu")
LYR_ADAPTER(LYRICAfrMenuEntryPoint, LYRAfrRolesMenu)
LYR_DEFINE_CLASS(LYRAfrRoleCmd, LYRCommand)
LYR_CREATOR(LYRAfrRoleCmd)

static bool IsOffered(const LYRAfrRole* role) { return role->GetGranted() && role->GetVisibility(); }

void CreateRoleHeaders() {
  for (const LYRAfrRole* role = LYRAfrRole::GetFirstGrantedRole(); role; role = role->GetNextRole()) {
    // Makes repeated calls harmless: a header that exists keeps its title and state.
    // LYRAfrRole::TellCommands brings the state up to date.
    if (!IsOffered(role) || LYRCommandHeader::GetHeaderFromList(role->GetCommandId(), 0)) continue;
    LYRCommandHeader* header = CreateCmdHdrArgs(role->GetCommandId(), "LYRVurUvidarovav", "LYRAfrRoleCmd", nullptr,
                                                "LYRCommandHeader", LYR_FRAMEWORK, 1);
    if (!header) continue;
    header->SetTitle(role->GetTitle());
    header->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck);
    header->SetSwitchedOn(role->GetSelectedFlag());
    // LYRAfrRoleCmd finds its role by this name, so it must be the role's name and not its title.
    header->GetArgs()->Set("RoleID", LYRBox(role->GetName()));
  }
}

HRESULT LYRAfrRolesMenu::OnMenuCreated(LYRICAfrComponent* menu) {
  const LYRCAfrList* roles = LYRAfrRole::GetAllGrantedRoles();
  if (!menu || !roles) return E_FAIL;
  menu->SetTitle(roles->GetTitle());
  for (const LYRAfrRole* role = LYRAfrRole::GetFirstGrantedRole(); role; role = role->GetNextRole()) {
    // A role without a header gets no entry, as there would be no command to start.
    if (!IsOffered(role) || !LYRCommandHeader::GetHeaderFromList(role->GetCommandId(), 1)) continue;
    const auto properties = LYRNew<LYRAfrPropertyBundle>();
    properties->PutLYRString("Command", role->GetCommandId());
    properties->PutLYRString("RepresentationType", "AfrTopBarMenuCheck");
    menu->AddElement("LYRCmdStarter", role->GetName() + "AfrRoleMenu", "", 0, properties.Get());
  }
  return S_OK;
}

HRESULT LYRAfrRolesMenu::OnMenuDeployed(LYRICAfrComponent* menu) {
  // Without this, each opening of the menu would add all the entries once more. A null menu is
  // left to OnMenuCreated, which answers E_FAIL.
  if (menu) menu->RemoveAll();
  return OnMenuCreated(menu);
}

// A missing argument counts as read and leaves `value` as it was; only one that cannot be unboxed
// fails. Without "LYRAfrCheckState", chosen stays 0 and the role is given up.
template <class T>
static bool ReadArgument(const char* id, T& value) {
  const LYRAfrCommandHeaderArg* argument = LYRAfrGetArguments().Find(id);
  return !argument || SUCCEEDED(LYRUnbox(argument->GetValue(), value));
}

LYRAfrRoleCmd::LYRAfrRoleCmd() : LYRCommand(nullptr, "LYRAfrRoleCmd") {
  // The constructor does all the work, so destruction is requested first, to hold for the early
  // returns too.
  RequestDelayedDestruction();
  LYRString name;
  int chosen = 0;
  if (!ReadArgument("RoleID", name) || !ReadArgument("LYRAfrCheckState", chosen)) return;
  LYRCAfrList* roles = LYRAfrRole::GetAllGrantedRoles();
  const LYRHandle<LYRAfrRole> role = roles ? LYRAfrRole::GetGrantedRole(name) : nullptr;
  if (!role) return;
  LYRListValLYRBaseUnknown_var selected = roles->GetSelectedElements();
  // Removing first keeps a role from standing twice in the selection: choosing B in {A, B} gives
  // {A, B} again, giving it up leaves {A}.
  selected.RemoveValue(role);
  if (chosen) selected.Append(role);
  // Must come before the next two calls, which read the flag that the list sets in its roles.
  roles->SetSelectedElements(selected);
  role->KeepChoice();
  LYRAfrRole::SynchronizeActiveRole();
}
