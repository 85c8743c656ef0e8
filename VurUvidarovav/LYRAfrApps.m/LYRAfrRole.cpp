/*
 * Keeps the state of one role, and carries the choice of roles between the compass list, the
 * commands, the settings and the platform. The list calls SetSelectedFlag on its roles;
 * GetChosenProcesses, KeepChoice and TellCommands then read that flag, so they have to run after
 * the list has changed. What the platform was told last is shared through LYRAfrAppsState. A role
 * also makes the list of its apps, and puts off the pictures when there are many.
 */
#include "LYRAfrRole.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "l_LYRAfrApp.h"
#include "LYRAfrApp.h"
#include "LYRAfrAppsMessages.h"
#include "LYRAfrAppsState.h"
#include "LYRAfrBarInterfaces.h"
#include "LYRAfrCompassLists.h"
#include "LYRAfrRolesMenu.h"
#include "LYRApplication.h"
#include "LYRCAfrPanelApps.h"
#include "LYRCommandHeader.h"
#include "LYRICAfrComponent.h"
#include "LYROzoVozeAccess.h"
#include "LYRSettingRepository.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRAfrRole, LYRAfrAbstractApps)
LYR_ADAPTER(LYRIAfrAppsRole, LYRAfrRole)

LYR_MEMBERS(LYRAfrRole, LYRAfrAbstractApps) {
  Creator();
  Property("Granted", &LYRAfrRole::GetGranted, &LYRAfrRole::SetGranted);
  // A change through the property passes synchronize 0, so it does not tell the platform.
  Property("SelectedFlag", &LYRAfrRole::GetSelectedFlag, [](LYRAfrRole& role, unsigned char on) { role.SetSelectedFlag(on, 0); });
  Property("Requested", &LYRAfrRole::GetRequested, &LYRAfrRole::SetRequested);
  Property("SelectableFlag", &LYRAfrRole::GetSelectableFlag, &LYRAfrRole::SetSelectableFlag);
  Property("Description", &LYRAfrRole::GetDescription, &LYRAfrRole::SetDescription);
  Property("Process", &LYRAfrRole::GetProcess, &LYRAfrRole::SetProcess);
}

namespace {

constexpr size_t kManyApps = 16;  // the pictures of so many apps are fetched a moment after their list has appeared

// SetAppsPreference takes an object for the answer, but nothing here depends on what the platform
// replies.
class AnswerToRoles : public LYROmyFavoriteAppsCB {
 public:
  void OnAnswer(const LYRBinary&) override {}
};

}  // namespace

LYRAfrRole::LYRAfrRole() {
  _hasPicture = false;
  SetIcon("Compass/Role_Icon.png");
}

void LYRAfrRole::SetDescription(const LYRUnicodeString& text) { LYRSYP::Change(this, _description, text, "Description"); }
LYRUnicodeString LYRAfrRole::GetTooltip() {
  const LYRUnicodeString own = LYRAfrAbstractApps::GetTooltip();
  return own.IsEmpty() ? _description : own;
}
void LYRAfrRole::SetProcess(const LYRUnicodeString& process) { LYRSYP::Change(this, _process, process, "Process"); }
void LYRAfrRole::SetRequested(const unsigned char& requested) { LYRSYP::Change(this, _requested, requested, "Requested"); }
void LYRAfrRole::SetSelectableFlag(const unsigned char& selectable) {
  LYRSYP::Change(this, _selectable, selectable, "SelectableFlag");
}

void LYRAfrRole::SetGranted(const unsigned char& granted) {
  // Compared by hand instead of with LYRSYP::Change, because the icon has to follow the flag
  // before "Granted" is reported as modified.
  if (_granted == granted) return;
  _granted = granted;
  SetIcon(granted ? "Compass/Role_Icon.png" : "Compass/RoleNonGranted_Icon.png");
  LYRSYP::Modified(this, "Granted");
}

void LYRAfrRole::SetSelectedFlag(const unsigned char& selected, unsigned char synchronize) {
  // An unchanged flag ends here, without waiting or a message to the platform. The new value must
  // be in place before SynchronizeActiveRole, which reads it through GetChosenProcesses.
  if (!LYRSYP::Change(this, _selected, selected, "SelectedFlag")) return;
  if (selected && _apps.size() >= kManyApps) StartWaiting();
  if (synchronize) SynchronizeActiveRole();
}

// Roles in the lists of the compass

LYRCAfrList* LYRAfrRole::GetAllGrantedRoles() { return GetAppsList("Role"); }
LYRCAfrList* LYRAfrRole::GetAllGrantableRoles() { return GetAppsList("RoleGrantable"); }

LYRAfrRole* LYRAfrRole::GetFirstGrantedRole() {
  const LYRCAfrList* roles = GetAllGrantedRoles();
  // Elements of other classes in front of the first role are passed over, so the cast below meets
  // a role or null.
  LYRAfrModelBase* element = roles ? roles->GetFirstChildElement() : nullptr;
  while (element && !LYRSysDynamicCast<LYRAfrRole>(element)) element = element->GetNextElement();
  return static_cast<LYRAfrRole*>(element);
}
// Also null when the next element is not a role. A loop with GetFirstGrantedRole and GetNextRole
// thus covers one unbroken run of roles.
LYRAfrRole* LYRAfrRole::GetNextRole() const { return LYRSysDynamicCast<LYRAfrRole>(GetNextElement()); }

LYRAfrRole* LYRAfrRole::GetGrantedRole(const LYRString& name) {
  LYRAfrRole* role = GetFirstGrantedRole();
  while (role && role->GetName() != name) role = role->GetNextRole();
  return role;
}

LYRListValLYRUnicodeString LYRAfrRole::GetChosenProcesses() {
  // Selected roles without a process name are left out, as the platform could not tell which are
  // meant.
  LYRListValLYRUnicodeString processes;
  for (const LYRAfrRole* role = GetFirstGrantedRole(); role; role = role->GetNextRole())
    if (role->_selected && !role->_process.IsEmpty()) processes.Append(role->_process);
  return processes;
}

// Without a value, sentRoles equals no list, not even an empty one. So the next call sends the
// choice even when no role is selected.
void LYRAfrRole::ResetActiveRolesSize() { LYRAfrAppsState::Get().sentRoles.reset(); }

HRESULT LYRAfrRole::SynchronizeActiveRole() {
  if (!GetAllGrantedRoles()) return E_FAIL;
  const LYRListValLYRUnicodeString processes = GetChosenProcesses();
  // After {A, B} was sent, another call with {A, B} stops here, while {A} goes out and becomes the
  // new sentRoles.
  if (LYRAfrAppsState::Get().sentRoles == processes) return E_FAIL;
  LYRAfrAppsState::Get().sentRoles = processes;
  return LYROzoVozeAccess::SetAppsPreference(processes, LYRNew<AnswerToRoles>().Get(), nullptr);
}

static LYRSettingRepository* Preferences() { return LYRSettingRepository::GetRepository("LYRAfrPreferenceAppsSections"); }
// The key in the settings: a role named "Design" has "Design.Chosen". KeepChoice and
// RestoreChoices must agree on it, and renaming a role loses its stored choice.
static LYRString ChoiceOf(const LYRAfrRole& role) { return role.GetName() + ".Chosen"; }

void LYRAfrRole::KeepChoice() const {
  Preferences()->Set(ChoiceOf(*this), _selected != 0);
  Preferences()->SaveRepository();
}

void LYRAfrRole::RestoreChoices() {
  // The roles are gathered first and handed over in one call, because SetSelectedElements sets the
  // whole selection. A role without a stored choice keeps its present state, which is the default
  // given to Get.
  LYRListValLYRBaseUnknown_var chosen;
  for (LYRAfrRole* role = GetFirstGrantedRole(); role; role = role->GetNextRole())
    if (Preferences()->Get(ChoiceOf(*role), role->_selected != 0)) chosen.Append(role);
  if (LYRCAfrList* roles = GetAllGrantedRoles()) roles->SetSelectedElements(chosen);
}

static LYRCommandHeader* HeaderOf(const LYRAfrRole& role) { return LYRCommandHeader::GetHeaderFromList(role.GetCommandId(), 0); }

void LYRAfrRole::StartCommand() const {
  if (LYRCommandHeader* header = HeaderOf(*this)) header->StartCommand();
}

void LYRAfrRole::ShowChosen() {
  // A role without a command in the current document counts as switched off, and so loses its
  // selection.
  LYRListValLYRBaseUnknown_var chosen;
  for (LYRAfrRole* role = GetFirstGrantedRole(); role; role = role->GetNextRole())
    if (LYRCommandHeader* header = HeaderOf(*role); header && header->IsSwitchedOn()) chosen.Append(role);
  GetAllGrantedRoles()->SetSelectedElements(chosen);
}

void LYRAfrRole::TellCommands() {
  // Roles that came since the last call get their headers first. Those that still have none, such
  // as roles not granted, are skipped below.
  CreateRoleHeaders();
  for (LYRAfrRole* role = GetFirstGrantedRole(); role; role = role->GetNextRole())
    if (LYRCommandHeader* header = HeaderOf(*role)) header->SetSwitchedOn(role->_selected);
}

// The list of a role's apps

void LYRAfrRole::Expand(const LYRBaseUnknown_var& viewerOrDialog) {
  // Has to come before GetCAfrListApps(1). The list is made only once, so when StartWaiting makes
  // it with 0, the 1 below has no effect and the pictures wait. With 15 apps or fewer, the
  // pictures may be fetched at once.
  if (_apps.size() >= kManyApps) StartWaiting();
  const LYRICAfrComponent_var list = GetCAfrListApps(1);
  if (!list) return;
  // The controller of the compass hears of clicks in this list, too.
  if (const LYRICAfrComponent_var panel = GetPanelApps()) list->RegisterController(panel->GetRegisterController().Get());
  list->SetVisibility(1);
  list->SetViewParent(viewerOrDialog);
}

LYRCAfrList* LYRAfrRole::GetCAfrListApps(const unsigned char& canDownload) {
  // Later calls get the same list whatever canDownload says, and apps appended to the role after
  // the first call do not appear in it.
  if (_appsList) return _appsList.Get();
  _appsList = LYRNew<LYRCAfrList>();
  _appsList->SetName(GetName() + "listApps");
  _appsList->SetTitle(GetTitle());
  _appsList->SetSortFlag(1);
  LYRSYP::Set(_appsList.Get(), "DragFlag", 1);
  LYRSYP::Set(_appsList.Get(), "ScrollableFlag", 0);
  for (const LYRString& name : _apps) {
    const LYRAfrApp* app = LYRAfrApp::GetApp(name);
    if (!app) continue;
    // Set before the letter is copied, so that the copy and the app's own letter start with the
    // same flag.
    app->GetLetter()->SetCanDownloadFlag(canDownload);
    // The role lists a copy, so SetRole marks this item and leaves the app's own letter alone.
    const auto item = LYRNew<l_LYRAfrApp>(*app->GetLetter());
    item->SetRole(this);
    // OnFirstSelect changes only the app's own letter; through this connection the item in the
    // list follows.
    LYRSYP::Connect(app->GetLetter(), "CanDownloadFlag", item.Get(), "CanDownloadFlag");
    _appsList->Append(item.Get());
  }
  return _appsList.Get();
}

void LYRAfrRole::StartWaiting() {
  // Once OnFirstSelect has run, panel stays null here and nothing waits again.
  LYRCAfrPanelApps* panel = _neverShown ? GetPanelApps() : nullptr;
  LYRApplication* application = LYRApplication::MainApplication();
  if (!panel || !application) return;
  GetCAfrListApps(0);
  panel->SetViewErrorsMsg(LYRAfrGetAppsMessage(LYRAfrWaitingMessage));
  panel->SetLoadingVisibleFlag(1);
  constexpr int kMoment = 1000;
  application->AddTimeOut(kMoment, this, [](LYRBaseUnknown* role, void*) { static_cast<LYRAfrRole*>(role)->OnFirstSelect(); });
}

void LYRAfrRole::OnFirstSelect() {
  // Selecting and expanding a role in quick succession can start two timeouts. The first one to
  // arrive does the work, the second finds false and returns.
  if (!std::exchange(_neverShown, false)) return;
  // The pictures are released before the panel is looked for, so they come even when the panel is
  // gone by now.
  for (const LYRString& name : _apps)
    if (const LYRAfrApp* app = LYRAfrApp::GetApp(name)) app->GetLetter()->SetCanDownloadFlag(1);
  LYRCAfrPanelApps* panel = GetPanelApps();
  if (!panel) return;
  panel->SetLoadingVisibleFlag(0);
  // Another message may have replaced the waiting one in the meantime, and that one has to stay.
  if (panel->GetViewErrorsMsg() == LYRAfrGetAppsMessage(LYRAfrWaitingMessage)) panel->SetViewErrorsMsg("");
}
