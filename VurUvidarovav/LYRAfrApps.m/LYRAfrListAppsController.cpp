/*
 * Runs the compass: loads the apps into lists, shows the panel that holds them, and answers the
 * events of panel, menu and web page. LoadApps builds the panel once, fills the lists and
 * registers one controller, whose ComponentAction then receives the events. EndCompass saves the
 * user's choices, deletes the panel and resets the state in LYRAfrAppsState, after which LoadApps
 * can build anew. In web mode a page takes the place of the panel, so many methods ask
 * WebCompassMode first.
 */
#include "LYRAfrListAppsController.h"

#include <utility>

#include "l_LYRAfrApp.h"
#include "LYRAfrApp.h"
#include "LYRAfrAppLaunch.h"
#include "LYRAfrAppsMenu.h"
#include "LYRAfrAppsMessages.h"
#include "LYRAfrAppsState.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrCompassLists.h"
#include "LYRAfrLevels.h"
#include "LYRAfrPlatformServer.h"
#include "LYRAfrRole.h"
#include "LYRAfrWebCompass.h"
#include "LYRAfrZoVozeAllResourcesCB.h"
#include "LYRAfrZoVozeInfosCB.h"
#include "LYRApplication.h"
#include "LYRApplicationFrame.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCAfrPanelApps.h"
#include "LYRCmdWorkbench.h"
#include "LYRDlgWindow.h"
#include "LYREnvironment.h"
#include "LYRFileMRUHeader.h"
#include "LYROmyOnlineOfflineSwitch.h"
#include "LYRSettingRepository.h"
#include "LYRWebPages.h"
#include "LYRWorkbench.h"

LYR_DEFINE_CLASS(LYRAfrListAppsController, LYRAdapterCAfrComponentController)

static constexpr char kPanel[] = "AfrCompassApps";

bool IsAppsManagementV2On() {
  // An empty variable counts as not set. The deactivating variable is asked first and wins if both
  // are set; without either, the level must be 2 or more.
  const auto isSet = [](const char* variable) { return !LYRString(LYRGetEnv(variable)).IsEmpty(); };
  if (isSet("LYRAfrDeActivateAppsManagementV2")) return false;
  return isSet("LYRAfrActivateAppsManagementV2") || LYRAfrGetLevel("LYRAfrActivateeAppsManagementV2") >= 2;
}

// Which lists are visible, and which expanded

static constexpr const char* kFurtherLists[] = {"Favourite", "Role", "AppsRoles", "Services", "Recent"};
static LYRSettingRepository* Preferences() { return LYRSettingRepository::GetRepository("LYRAfrPreferenceAppsSections"); }

static void SaveExpandedState(LYRCAfrList* list) {
  int expanded = 1;
  LYRSYP::Get(list, "ExpandedFlag", expanded);
  // The state at first loading goes along as the default. If "Role" was open at first and the user
  // has closed it, "Role.Expanded" is kept as false with default true. A list that was never
  // restored counts as open at first.
  const auto& shipped = LYRAfrAppsState::Get().openAtFirst;
  const auto atFirst = shipped.find(list->GetName());
  Preferences()->Keep(list->GetName() + ".Expanded", expanded != 0, atFirst == shipped.end() || atFirst->second);
}

static void RestoreExpandedState(LYRCAfrList* list) {
  int expanded = 1;
  LYRSYP::Get(list, "ExpandedFlag", expanded);
  // Must be noted before the preference overwrites the flag. insert leaves an existing entry
  // alone, so loading again after EndCompass does not replace the first state.
  LYRAfrAppsState::Get().openAtFirst.insert({list->GetName(), expanded != 0});
  LYRSYP::Set(list, "ExpandedFlag", int(Preferences()->Get(list->GetName() + ".Expanded", expanded != 0)));
}

static LYRList<LYRCAfrList*> GetListsThatOpen() {
  LYRList<LYRCAfrList*> lists = GetQuadrantLists();
  for (const char* name : kFurtherLists) {
    // A panel need not have all of these lists; missing ones are left out, so callers get no null
    // from here.
    if (LYRCAfrList* list = GetAppsList(name)) lists.Append(list);
  }
  return lists;
}

void LYRAfrListAppsController::ShowFilledLists() {
  const LYRString chosen = GetChosenQuadrant();
  for (LYRCAfrList* list : GetQuadrantLists())
    list->SetVisibility(list->GetCount() > 0 && (chosen.IsEmpty() || chosen == GetQuadrantOf(*list)));
  for (const char* name : {"Role", "RoleGrantable", "CServices", "EServices"}) {
    LYRCAfrList* list = GetAppsList(name);
    if (list) list->SetVisibility(list->GetCount() > 0);
  }
  // A document may have shown the services, although none of their commands exists.
  if (LYRCAfrList* services = GetAppsList("Services"); services && !services->GetCount()) services->SetVisibility(0);
}

// The first time that a quadrant shows, its apps may still be on their way, so the panel waits a second.
void LYRAfrListAppsController::ChangeMode() {
  constexpr int kLoading = 1000;
  const LYRString chosen = GetChosenQuadrant();
  // insert reports true only for a quadrant not seen since the last EndCompass. It is marked as
  // seen here even if the wait is then skipped for another reason.
  const bool isNew = !chosen.IsEmpty() && LYRAfrAppsState::Get().shownQuadrants.insert(chosen).second;
  const bool waits = IsAppsManagementV2On() && LYRString(LYRGetEnv("LYRAfrAppsManagementLoaderDeactivated")).IsEmpty() &&
                     !LYRGetEnv("KMR_PWV_OUT");
  const LYRHandle<LYRCAfrPanelApps> panel = LYRCAfrComponentServices::LYRCAfrGetComponent(kPanel);
  LYRApplication* application = LYRApplication::MainApplication();
  // Without a reason or a way to wait, the change happens at once, through the same function that
  // the timer calls.
  if (!isNew || !waits || !panel || !application) return OnChangeModeTimeout(nullptr);
  panel->SetLoadingVisibleFlag(1);
  application->AddTimeOut(kLoading, panel.Get(), [](LYRBaseUnknown*, void* data) { OnChangeModeTimeout(data); });
}

void LYRAfrListAppsController::OnChangeModeTimeout(void*) {
  LYRApplicationFrame::SetBusyCursor();
  // Looks up panel and quadrant afresh: during the wait the compass may have ended or the user may
  // have chosen another quadrant.
  const LYRICAfrComponent_var component = LYRCAfrComponentServices::LYRCAfrGetComponent(kPanel);
  const LYRHandle<LYRCAfrPanelApps> panel = component;
  if (!panel) return;
  const LYRString chosen = GetChosenQuadrant();
  // A quadrant X puts the panel into the state "XActivated".
  if (!chosen.IsEmpty()) component->ChangeState(chosen + "Activated");
  if (LYRAfrIsMobileSource()) component->ChangeState("Mobile_Source");
  ShowFilledLists();
  // Ends the loading display that ChangeMode may have started, after the lists have their final
  // visibility.
  panel->SetLoadingVisibleFlag(0);
}

HRESULT LYRAfrListAppsController::UpdatePreferenceFavourite() {
  for (LYRCAfrList* list : GetListsThatOpen()) SaveExpandedState(list);
  return Preferences()->SaveRepository();
}

// Reading the apps

// A platform on this machine answers without a network, too.
static bool IsPlatformOnThisMachine() {
  LYRUnicodeString service, platform;
  GetPlatformServiceUrl(service, platform);
  return platform.SearchSubString("//localhost") > 0 || platform.SearchSubString("//127.") > 0;
}

void LYRAfrListAppsController::InitializeCompass() {
  LYRApplication* application = LYRApplication::MainApplication();
  if (!application) return;
  // A timeout of 0 leaves the loading to the event loop, so the caller does not wait for it.
  // Otherwise the apps load when something first asks for them, such as CreateAppsList.
  if (IsAppsManagementV2On()) application->AddTimeOut(0, application, [](LYRBaseUnknown*, void*) { LoadApps(); });
  if (!WebCompassMode()) return;
  application->AddTimeOut(0, application, [](LYRBaseUnknown*, void*) { LYRAfrWebCompass::ShowHidden(); });
  if (!IsPlatformOnThisMachine()) LYRWatchNetwork(&LYROmyOnlineOfflineSwitch::SetOnline);
}

static void LoadMobileApps(const LYRICAfrComponent_var& panel) {  // pages only, no workbenches
  if (WebCompassMode()) return;
  l_LYRAfrApp::InsertLMApps();
  panel->ChangeState("Mobile_Source");
}

void LYRAfrListAppsController::LoadApps() {
  // Sets the flag and reads its old value in one step, so callers may ask at any time and a nested
  // call returns at once. Only EndCompass clears it.
  if (std::exchange(LYRAfrAppsState::Get().loaded, true)) return;
  const LYRICAfrComponent_var panel = LYRCAfrComponentServices::LYRCAfrInstantiateComponent("CAfrTemplates.xml", kPanel, kPanel);
  if (!panel) return;
  for (LYRCAfrList* list : GetListsThatOpen()) {
    RestoreExpandedState(list);
    if (list == GetAppsList("Recent")) continue;  // files, no apps
    LYRSYP::Set(list, "DragFlag", 1);
    LYRSYP::Set(list, "DropFlag", 1);
  }
  // A lambda, so that the platform is asked only where the condition below gets that far: not for
  // a mobile source, and not while the new apps management is off.
  const auto areNamed = [] { return SUCCEEDED(l_LYRAfrApp::LoadAvailableApps(LYRNew<LYRAfrZoVozeInfosCB>().Get())); };
  if (LYRAfrIsMobileSource())
    LoadMobileApps(panel);
  else if (!IsAppsManagementV2On() || !areNamed())
    CreateAllApps();  // also when the platform names no apps, or does not answer
  ShowFilledLists();
  // Panel and menu share one controller, so ComponentAction serves both. There may be no menu.
  const LYRICAfrComponentController_var controller = LYRNew<LYRAfrListAppsController>();
  for (const LYRICAfrComponent_var& component : {panel, GetCompassMenu()})
    if (component) component->RegisterController(controller.Get());
}

void LYRAfrListAppsController::EndCompass() {
  LYRAfrWebCompass::End();
  // Without a panel nothing was loaded, so there is nothing to save. Favourites, role and expanded
  // lists are saved below before the panel is deleted, because its lists hold what is being saved.
  if (!LYRCAfrComponentServices::LYRCAfrGetComponent(kPanel)) return;
  if (!WebCompassMode()) l_LYRAfrApp::SynchronizeFavoriteApps(1, 0);  // the page itself tells the platform
  LYRAfrRole::SynchronizeActiveRole();
  UpdatePreferenceFavourite();
  LYRCAfrComponentServices::LYRCAfrDeleteComponent(kPanel);
  // The menu is not deleted with the panel, so the controller has to be taken off it.
  if (const LYRICAfrComponent_var menu = GetCompassMenu()) menu->RegisterController(nullptr);
  l_LYRAfrApp::CleanAllApps();
  LYRAfrZoVozeAllResourcesCB::ReleaseInstance();
  // Lets the next LoadApps start over, and lets ChangeMode treat each quadrant as new again.
  LYRAfrAppsState::Get().loaded = false;
  LYRAfrAppsState::Get().shownQuadrants.clear();
}

void LYRAfrListAppsController::CreateAllApps() {
  for (LYRWorkbench* workbench : LYRList<LYRWorkbench*>(LYRWorkbench::GetWorkbenches())) {
    if (workbench->IsTransient() || !LYRWorkbench::IsInAppsList(workbench->GetName())) continue;
    // A workbench with two positions appears in both lists as the same app, because the second
    // call returns the app that the first one made. Positions without a list are skipped.
    for (const LYRString& quadrant : workbench->GetQuadrantPositions())
      if (LYRCAfrList* list = GetAppsList(quadrant)) list->Append(GetOrCreateWorkbenchApp(workbench)->GetLetter());
  }
  l_LYRAfrApp::InsertLMApps();
  // Comes last, when the apps that can be favourites have been added.
  l_LYRAfrApp::RestoreFavorites();
}

LYRAfrApp* LYRAfrListAppsController::GetOrCreateWorkbenchApp(LYRWorkbench* workbench) {
  // Makes at most one app for a workbench, however often it is called; null gives null.
  if (!workbench || workbench->GetApp()) return workbench ? workbench->GetApp() : nullptr;
  const auto app = LYRNew<LYRAfrApp>();
  l_LYRAfrApp& letter = *app->GetLetter();
  const LYRString& icon = workbench->GetIconName(LYRWorkbench::NormalPanel);
  letter.SetTitle(workbench->GetTitle());
  letter.SetIcon(icon.IsEmpty() ? workbench->GetIconName(LYRWorkbench::NormalRep) : icon);
  letter.SetTooltip(workbench->GetHelp());
  letter.SetName(workbench->GetName());
  letter.SetStartWorkbenchId(workbench->GetName());
  letter.SetOrigin(LYRAfrAppEnum::Frame);
  // The workbench and the map must know the app before FollowWorkbench below, which receives only
  // a name.
  workbench->SetApp(app.Get());
  l_LYRAfrApp::PutInMap(app.Get());
  const LYRCmdWorkbench* current = LYRCmdWorkbench::GetCurrent();  // the user may be there already
  if (current && current->GetName() == workbench->GetName()) l_LYRAfrApp::FollowWorkbench(workbench->GetName());
  return workbench->GetApp();
}

HRESULT LYRAfrListAppsController::ReLoadDevelopmentApps() {
  // Loads first if nobody has yet, so that there are lists to reload. This happens even when the
  // call then fails because the new apps management is off.
  LoadApps();
  if (!IsAppsManagementV2On()) return E_FAIL;
  return l_LYRAfrApp::ReLoadDevelopmentApps(LYRNew<LYRAfrZoVozeInfosCB>().Get());
}

HRESULT LYRAfrListAppsController::UpdateFavoriteList(const LYRListValLYRUnicodeString& titles) {
  LYRCAfrList* list = l_LYRAfrApp::GetFavoriteList();
  if (!LYR_CHECK(list, "spComponent")) return E_FAIL;
  // All titles are looked up before anything changes: if the second of three is unknown, the
  // favourites stay as they were. An empty list of titles is valid and leaves no favourites.
  LYRList<LYRAfrApp*> apps;
  for (const LYRUnicodeString& title : titles) {
    LYRAfrApp* app = l_LYRAfrApp::GetAppFromTitle(title);
    if (!LYR_CHECK(app, "pApps")) return E_FAIL;
    apps.Append(app);
  }
  std::vector<LYRString> names;
  for (const LYRAfrApp* app : apps) names.push_back(app->GetName());
  l_LYRAfrApp::SetFavoriteAppList(names);
  l_LYRAfrApp::ReplaceFavorites(apps);
  l_LYRAfrApp::SynchronizeFavoriteApps(1, 1);
  return S_OK;
}

// The panel

HRESULT LYRAfrListAppsController::CreateAppsList(const LYRBaseUnknown_var& parentView) {
  LoadApps();
  LYRICAfrComponent_var component = LYRCAfrComponentServices::LYRCAfrGetComponent(kPanel);
  // In web mode the window of the page stands in for the panel, and is given the panel's
  // controller so that its events arrive here as well.
  if (component && WebCompassMode()) component = LYRAfrWebCompass::GetWindow(component->GetRegisterController().Get());
  if (!LYR_CHECK(component, "spComponent")) return E_FAIL;
  constexpr int kMany = 25;
  auto* panel = LYRSysDynamicCast<LYRCAfrPanelApps>(component->GetImpl(0));
  // 24 apps are not enough, 25 are; with a mobile source the answer is no, whatever the count. The
  // page is not an LYRCAfrPanelApps, so this may be skipped.
  if (panel) panel->SetHasEnoughApps(!LYRAfrIsMobileSource() && l_LYRAfrApp::GetCountApps() >= kMany);
  const LYRHandle<LYRDialog> place = component->GetViewParent();
  // A call without a parent, while the compass already stands in a view, only brings that window
  // to the front. Any other call moves the compass to the given parent.
  if (!parentView && place) {
    if (LYRDlgWindow* window = place->GetFatherWindow()) window->BringToFront();
    return S_OK;
  }
  // Undone here so that a compass minimized earlier opens in full.
  LYRSYP::Set(component->GetImpl(0), "MinimizeFlag", 0);
  component->SetViewParent(parentView);
  return component->DisplayView();
}

void LYRAfrListAppsController::HideAppsList() {
  // Has to pick the same component that CreateAppsList displayed, which depends on the web mode.
  const LYRICAfrComponent_var component =
      LYRCAfrComponentServices::LYRCAfrGetComponent(WebCompassMode() ? "AfrWebCompassApps" : kPanel);
  if (!component) return;
  component->SetVisibility(0);
  // Detached as well as hidden, since the view that held it may be about to go, as when the home
  // window closes.
  component->SetViewParent(nullptr);
}

LYRAfrListAppsController::LYRAfrListAppsController() {
  AddCallback(this, LYRWorkbench::GetFirstWorkbench(), LYRWorkbench::FavWorkbenchesUpdate(),
              &LYRAfrListAppsController::FavouritesCB);
  // The controller listens to itself: LaunchApp announces a notification, and Launch receives it
  // here.
  AddCallback(this, this, LYRAfrAppLaunchNotification::ClassName(), &LYRAfrListAppsController::Launch);
  LYROmyOnlineOfflineSwitch::AddCallbackOnSwitch(this, &LYRAfrListAppsController::OnOnlineOfflineSwitch);
}

void LYRAfrListAppsController::OnOnlineOfflineSwitch(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  LYRAfrWebCompass::FollowOnlineSwitch();
}

void LYRAfrListAppsController::FavouritesCB(LYRCallbackEvent event, void* publisher, LYRNotification*, void*, LYRCallback) {
  LYRWorkbench* first = LYRWorkbench::GetFirstWorkbench();
  // The callback hangs on the first workbench. When another one has taken that place, the
  // controller must subscribe again or miss later changes.
  if (publisher != first) AddCallback(this, first, event, &LYRAfrListAppsController::FavouritesCB);  // the registry is a new one
  l_LYRAfrApp::FollowFavoriteWorkbenches();
}

// Events of the compass while it is a page.
static void HearPage(const LYRCAfrComponentControllerArg& argument) {
  const LYRString& event = argument.GetEventID();
  const LYRListValLYRBaseUnknown_var items = argument.GetItems();
  if (event == "Start") {
    LYRAfrWebCompass::FeedPage();
  } else if (event == "ContentVisible") {
    // The page gets its data before it is reported as shown.
    LYRAfrWebCompass::FeedPage();
    LYRAfrWebCompass::PageShown(true);
  } else if (event == "ContentHidden") {
    LYRAfrWebCompass::PageShown(false);
  } else if (event == "JSMessage" && items.Size() && argument.GetItemsId().Size()) {
    LYRUnicodeString name, text;
    // These lists count from 1: the first item is the name, the second the text. A message with
    // one item has an empty text.
    LYRUnbox(items[1], name);
    if (items.Size() > 1) LYRUnbox(items[2], text);
    LYRAfrWebCompass::Hear(LYRSysDynamicCast<LYRCAfrUrlViewer>(argument.GetComponent()), name, text);
  }
}

// A row is chosen by a click or the enter key; the arrow keys only go from one to the next.
HRESULT LYRAfrListAppsController::ComponentAction(LYRCAfrComponentControllerArg* argument) {
  if (!LYR_CHECK(argument, "ipControllerArg")) return E_FAIL;
  const LYRListValLYRBaseUnknown_var items = argument->GetItems();
  // The lists count from 1, so the size is the index of the last item. Without items this is null,
  // and so are the handles made from it below.
  const LYRBaseUnknown_var last = items.Size() ? items[items.Size()] : nullptr;
  const LYRString& event = argument->GetEventID();
  if (event == "Press" || event == "EnterPressed") {
    // The handle is null unless the row is an app. In the same way, the handle further down picks
    // out roles, so one event serves different kinds of rows.
    if (const LYRHandle<l_LYRAfrApp> app = last) {
      // Taken before the start, which may hide the panel.
      const LYRHandle<LYRCAfrList> list = argument->GetComponent();
      StartApp(app.Get());
      if (list) list->SetSelectedElements({});  // only roles are a choice that stays
    }
    if (const LYRHandle<LYRAfrRole> role = last) role->StartCommand();
    // Only rows of the recent files are opened by name; a row of another list gives null here.
    const LYRHandle<LYRAfrModelBase> file = argument->GetComponent() == GetAppsList("Recent") ? last : LYRBaseUnknown_var();
    if (file) LYRFileMRUHeader::Open(LYRCommandHeader::GetHeaderFromList("FileMRU", 0), LYRUnicodeString(file->GetName()));
  } else if (event == "SelectionChanged") {
    // Matters only for the list of roles; in other lists a changed selection starts nothing.
    if (argument->GetComponent() == LYRAfrRole::GetAllGrantedRoles()) LYRAfrRole::ShowChosen();
  } else if (event == "RightClick") {
    LYRAfrOpenAppsMenu(last);
  } else if (event == "Dropped") {
    LYRAfrDropApp(argument->GetComponent(), items);
  } else if (event == "ReleaseEvt") {
    // Several roles may be released at once, so each item is looked at, and those that are not
    // roles are skipped.
    for (const LYRHandle<LYRAfrRole> role : items)
      if (role) role->StartCommand();
  } else if (event == "ExpandRole") {
    if (const LYRHandle<LYRAfrRole> role = items.Size() ? items[1] : nullptr) role->Expand(argument->GetValue());
  } else if (event == "OnMode") {
    if (WebCompassMode()) {
      RefreshQuadrant();
    } else {
      ChangeMode();
    }
  } else if (event == "MenuDeployed") {
    LYRApplicationFrame::SetBusyCursor();
  } else if (event == "MenuHidden") {
    // Favourites changed in the menu are sent when it closes, so several changes need only one
    // exchange.
    if (!WebCompassMode()) l_LYRAfrApp::SynchronizeFavoriteApps(1, 0);
  } else {
    // Everything else may come from the page. HearPage ignores events it does not know, and the
    // result is still S_OK.
    HearPage(*argument);
  }
  return S_OK;
}

// The panel of the compass says whether the app has started. If so, it closes, unless it stands in another window.
void LYRAfrListAppsController::StartApp(l_LYRAfrApp* app) {
  // Fetched before the start, as the app may change the compass. An app without a panel has no
  // place for the text below, so its failure is reported by a message instead.
  const LYRHandle<LYRCAfrPanelApps> panel = app->GetPanelApps();
  const bool hasStarted = SUCCEEDED(app->StartApps());
  if (!panel) {
    if (!hasStarted) LYRAfrSayAppNotStarted();
    return;
  }
  panel->SetViewErrorsMsg(hasStarted ? LYRAfrGetAppsMessage(LYRAfrLaunchingMessage) + app->GetTitle()
                                     : LYRAfrGetAppsMessage(LYRAfrErrorMessage));
  // After a failure the panel stays open, so that the user can read the error in it.
  if (!hasStarted) return;
  LYRAfrBottomToolbar::SetCompassModeApps(LYRCompassNone);
  ShowFilledLists();
  const LYRICAfrComponent_var component = panel;
  // Without a view parent the panel stands alone and is hidden. On the card of the home window it
  // has a parent and stays.
  if (!component->GetViewParent()) panel->SetVisibility(0);
}

void LYRAfrListAppsController::LaunchApp(const LYRListValLYRBaseUnknown_var& arguments) {
  // Only announces the wish; the app starts in Launch, which the constructor has subscribed to
  // this notification.
  Announce(LYRNew<LYRAfrAppLaunchNotification>(arguments).Get());
}

void LYRAfrListAppsController::Launch(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
  LYRListValLYRBaseUnknown_var arguments;
  LYRUnicodeString message;
  LYRString id;
  if (const auto* request = LYRSysDynamicCast<LYRAfrAppLaunchNotification>(n)) request->GetArguments(arguments);
  // The second argument carries the message that names the app. With fewer than two, the message
  // stays empty.
  if (arguments.Size() > 1) LYRUnbox(arguments[2], message);
  GetAppID(message, id);
  const LYRHandle<LYRAfrApp> app = l_LYRAfrApp::GetApps(id);
  // An id that belongs to no known app ends here, and the page stays as it is.
  if (!app) return;
  StartApp(app->GetLetter());
  LYRAfrWebCompass::Hide();
}
