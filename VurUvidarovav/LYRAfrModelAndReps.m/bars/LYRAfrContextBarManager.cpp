#include "LYRAfrContextBarManager.h"

#include <algorithm>

#include "LYRAccessCtxMenu.h"
#include "LYRAfrFlags.h"
#include "LYRAfrLevels.h"
#include "LYRAfrModelView.h"
#include "LYRAfrPropertyBundle.h"
#include "LYRApplicationFrame.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRCreation.h"
#include "LYRCSO.h"
#include "LYREnvironment.h"
#include "LYRRecord.h"
#include "LYRSYP.h"

LYR_DEFINE_CLASS(LYRAfrContextBarManager, LYRCommand)
LYR_ADAPTER(LYRIAfrCtxBarManager, LYRAfrContextBarManager)
LYR_ADAPTER(LYRIAfrCtxMenuToNewInfra, LYRAfrContextBarManager)

LYRAfrContextBarManager* LYRAfrContextBarManager::_ctxBarManagerSingleton = nullptr;

namespace {

constexpr char kBar[] = "AfrContextBar", kMenu[] = "AfrContextBar.AfrContextBarMenu";
constexpr const char* kRows[] = {"AfrContextBar.AfrContextBarRow1", "AfrContextBar.AfrContextBarRow2",
                                 "AfrContextBar.AfrContextBarRow3"};

LYRHandle<LYRICAfrComponent> Find(const char* name) { return LYRCAfrComponentServices::LYRCAfrGetComponent(name); }

LYRAfrModelBase* GetElement(const LYRHandle<LYRICAfrComponent>& component) {
  return component ? LYRSysDynamicCast<LYRAfrModelBase>(component->GetImpl(0)) : nullptr;
}

bool IsEmpty(const char* name) {
  const LYRAfrModelBase* element = GetElement(Find(name));
  return !element || !element->GetFirstChildElement();
}

bool HasRows() { return !std::ranges::all_of(kRows, IsEmpty); }

// The part of the bar's template that says how and where it shows; null before the bar has a view.
LYRBaseUnknown* GetAppearance() {
  const LYRAfrModelBase* bar = GetElement(Find(kBar));
  const LYRAfrModelView* view = bar ? const_cast<LYRAfrModelBase*>(bar)->GetModelView() : nullptr;
  return view ? view->RetrieveSYPElementByName("ContainerForAction") : nullptr;
}
int GetAppearanceValue(const char* property) {
  int value = 0;
  LYRSYP::Get(GetAppearance(), property, value);
  return value;
}

bool IsHiddenByRecord() {
  const LYRRecord* record = LYRRecord::GetMain();
  return (record->IsCapture() || record->IsReplay()) &&
         LYRAfrSwitchLevel("LYRAfrQ3Signature", "LYRAfrKorvaneAuthorizedPWVSForCtxBar") != 1;
}

// Tells the manager when the user chooses something in the bar, and over which button the pointer is.
class LYRAfrContextBarController : public LYRAdapterCAfrComponentController {
  LYR_CLASS(LYRAfrContextBarController)
 public:
  explicit LYRAfrContextBarController(LYRAfrModelBase* bar) {
    for (LYRAfrModelBase* row = bar->GetFirstChildElement(); row; row = row->GetNextElement())
      AddCallback(this, row, LYRAfrModelRoot::ItemSelected(), &LYRAfrContextBarController::OnChosen);
    AddCallback(this, bar, LYRCmdStarter::PreselectedItemEvent(), &LYRAfrContextBarController::OnPreselected);
  }
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override {
    if (!argument) return E_FAIL;
    if (argument->GetEventID() == "WindowPressed") OnChosen(nullptr, nullptr, nullptr, nullptr, 0);
    return S_OK;
  }

 private:
  void OnChosen(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
    if (LYRAfrContextBarManager* manager = LYRAfrContextBarManager::GetInstance()) manager->CancelContextChange();
    LYRSYP::Set(GetAppearance(), "UpdatePositionFlag", 0);
  }
  void OnPreselected(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
    const auto* args = LYRSysDynamicCast<LYRSYPEventArgs>(n);
    LYRAfrContextBarManager* manager = LYRAfrContextBarManager::GetInstance();
    if (args && manager) manager->PreselectedItemEventCB(args->GetOrigin());
  }
};
LYR_DEFINE_CLASS(LYRAfrContextBarController, LYRAdapterCAfrComponentController)

LYRHandle<LYRICAfrComponent> FindOrMakeBar() {
  if (const auto bar = Find(kBar)) return bar;
  const auto bar = LYRCAfrComponentServices::LYRCAfrInstantiateComponent("AfrContextBar.xml", kBar, kBar);
  if (LYRAfrModelBase* element = GetElement(bar)) bar->RegisterController(LYRNew<LYRAfrContextBarController>(element).Get());
  return bar;
}

// Copies the entries of a classic menu. Submenus of one name become one.
void CopyEntries(const LYRHandle<LYRICAfrComponent>& into, const LYRCmdContainer& from, bool withTranslation) {
  for (LYRCmdAccess* child = from.GetChild(); child && into; child = child->GetNext()) {
    const LYRString name = child->GetName() + "CtxMenu";
    LYRAfrPropertyBundle properties;
    if (LYRSysDynamicCast<LYRCmdSeparator>(child)) {
      into->AddElement("LYRCmdSeparator", name);
    } else if (const auto* starter = LYRSysDynamicCast<LYRCmdStarter>(child)) {
      const LYRString& command = starter->GetCommand();
      if (command == "FrmActivate" || (command == "EditTranslation" && !withTranslation)) continue;
      properties.PutLYRString("Command", command);
      into->AddElement("LYRCmdStarter", name, "", 0, &properties);
    } else if (auto* container = LYRSysDynamicCast<LYRCmdContainer>(child)) {
      properties.PutLYRUnicodeString("Title", container->GetTitle());
      CopyEntries(into->AddElement("LYRCmdContainer", name, "", 0, &properties), *container, withTranslation);
    }
  }
}

// The contextual menu of a web page, with copies of the entries in the bar's menu.
class PageMenu : public LYRAccessCtxMenu {
 public:
  explicit PageMenu(LYRDialog* parent) : LYRAccessCtxMenu(parent, "PageMenu") {
    parent->SetContextualMenu(nullptr);  // it opens when the page asks
    EndWithClosing();
  }
  void Fill(LYRCmdContainer& entries) override {
    const auto* menu = LYRSysDynamicCast<LYRCmdContainer>(GetElement(Find(kMenu)));
    if (menu && menu->GetChild()) entries.InsertBefore(menu->GetChild()->Clone(0), nullptr);
  }
};

}  // namespace

LYRAfrContextBarManager::LYRAfrContextBarManager()
    : LYRCommand(nullptr, ClassName()),
      _currentContext(LYRAfrContextBarActors::kAllContexts),
      _previousContext(LYRAfrContextBarActors::kAllContexts) {}

LYRAfrContextBarManager* LYRAfrContextBarManager::GetInstance() {
  if (!_ctxBarManagerSingleton && LYRCmdWorkshop::GetGlobal() && !FrameDestroyingFlag)
    _ctxBarManagerSingleton = new LYRAfrContextBarManager;
  return _ctxBarManagerSingleton;
}

void LYRAfrContextBarManager::Kill() { LYRCommandDeletion(std::exchange(_ctxBarManagerSingleton, nullptr)); }

// Contexts

const LYRString& LYRAfrContextBarManager::ContextOr(const LYRString& context) {
  if (!context.IsEmpty()) return context;
  if (_currentContext.IsEmpty()) _currentContext = "MainViewer_CtxId";
  return _currentContext;
}

void LYRAfrContextBarManager::ActivateEventReceived(const LYRString& context, int specific) {
  _previousContext = std::exchange(_currentContext, context);
  _specific = specific;
}
void LYRAfrContextBarManager::CancelContextChange() { _currentContext = _previousContext; }

void LYRAfrContextBarManager::UpdateContextComponent(const LYRString& context, unsigned char keepDisplay,
                                                     unsigned char specific) {
  if (EditorDestroyingFlag) return;
  const bool ofSelection = context == "CSO_CtxId";
  const LYRString asked = ContextOr(ofSelection ? LYRString() : context);
  const bool remembered = std::exchange(_specific, false), onlySpecific = ofSelection ? remembered : specific;
  // Undo, a panel or another workbench change the selection too: then nobody has asked for a bar beside the pointer.
  const bool wanted = !ofSelection || !keepDisplay;
  FillContextBar(asked, onlySpecific);
  if (std::exchange(isFromContext_CSO, 0)) AskForMenu(asked, onlySpecific);
  ShowWhatIsOffered(wanted, keepDisplay && !ofSelection);
}

void LYRAfrContextBarManager::UpdateContextMenuOnly(const LYRString& context, unsigned char specific) {
  AskForMenu(ContextOr(context), specific);
  if (!IsEmpty(kMenu) && !IsHiddenByRecord()) ShowBesidePointer();
}

void LYRAfrContextBarManager::ContextEventReceived(const LYRString& context, int keepDisplay) {
  if (context.IsEmpty() || (!LYRGetEnv("LYRAfrNewInfraCtxMenu") && context != "CefCtxMenu_CtxId")) return;
  _currentContext = context;
  FillContextBar(context, false);
  AskForMenu(context, keepDisplay);
  ShowWhatIsOffered(true, keepDisplay);
}

void LYRAfrContextBarManager::ContextEventReceivedFromJS(const LYRString& context, const LYRUnicodeString& menu,
                                                         const LYRUnicodeString& component) {
  _pageMenuText = menu;
  _pageComponentName = component;
  Show(false);
  AskForMenu(context, true);  // actors for all contexts would offer commands for the selection
  _pageMenuText = _pageComponentName = "";
  if (IsEmpty(kMenu)) return;
  const LYRAfrModelBase* page = GetElement(LYRCAfrComponentServices::LYRCAfrGetComponent(component));
  const LYRAfrModelView* view = page ? const_cast<LYRAfrModelBase*>(page)->GetModelView() : nullptr;
  LYRDialog* place = view ? view->GetWidget() : nullptr;
  if (!place) place = LYRApplicationFrame::GetFrame()->GetMainWindow();
  if (place) (new PageMenu(place))->SetVisibility(LYRDlgShown);
}

// Filling the bar and its menu

void LYRAfrContextBarManager::FillContextBar(const LYRString& context, bool specific) {
  const std::vector<LYRString> actors = _bar.GetActors(context, specific);
  if (actors.empty() && !Find(kBar)) return;
  if (!FindOrMakeBar()) return;
  for (const char* part : {kMenu, kRows[0], kRows[1], kRows[2]})
    if (const auto component = Find(part)) component->RemoveAll();
  _preselectionSubscribers.clear();
  for (const LYRString& name : actors) {
    const auto actor = LYRExtensionOf<LYRIAfrCtxBar>(name);
    if (actor && actor->FillContextBar(context) == E_NOTIMPL) actor->FillContextBar();
  }
}

void LYRAfrContextBarManager::AskForMenu(const LYRString& context, bool specific) {
  if (!FindOrMakeBar() || !Find(kMenu)) return;
  Find(kMenu)->RemoveAll();
  for (const LYRString& name : _menu.GetActors(context, specific)) {
    const auto actor = LYRExtensionOf<LYRIAfrCtxBar>(name);
    if (!actor) continue;
    if (!_pageComponentName.IsEmpty()) actor->SetCefMenuData(_pageMenuText, _pageComponentName);
    actor->FillContextMenu(context);
  }
}

void LYRAfrContextBarManager::FillFromOldContextMenu(LYRBaseUnknown* access, int withTranslation) {
  auto* entry = access ? LYRSysDynamicCast<LYRCmdAccess>(access->GetImpl(0)) : nullptr;
  if (!entry || !FindOrMakeBar() || !Find(kMenu)) return;
  Find(kMenu)->RemoveAll();
  if (const auto* menu = LYRSysDynamicCast<LYRCmdContainer>(entry)) CopyEntries(Find(kMenu), *menu, withTranslation);
  IsEmpty(kMenu) ? Show(false) : ShowBesidePointer();
}

// Preselection

HRESULT LYRAfrContextBarManager::SubscribePreselectedItemEvent(const LYRString& actor) {
  if (std::ranges::count(_preselectionSubscribers, actor)) return E_FAIL;
  _preselectionSubscribers.push_back(actor);
  return S_OK;
}
HRESULT LYRAfrContextBarManager::UnSubscribePreselectedItemEvent(const LYRString& actor) {
  return std::erase(_preselectionSubscribers, actor) ? S_OK : E_FAIL;
}
void LYRAfrContextBarManager::PreselectedItemEventCB(LYRBaseUnknown* item) {
  if (!item) return;
  for (const LYRString& name : std::vector<LYRString>(_preselectionSubscribers)) {
    if (const auto actor = LYRExtensionOf<LYRIAfrCtxBar>(name)) actor->PreselectedItemEventCB(item);
  }
}

// Showing the bar

void LYRAfrContextBarManager::Show(bool visible) {
  const auto bar = Find(kBar);
  if (!bar) return;
  _barShown = visible;
  bar->SetVisibility(visible);
  if (visible) bar->SetViewParent(nullptr);
  LYRSYP::Set(GetAppearance(), "EmptyBarFlag", int(!HasRows() && IsEmpty(kMenu)));
}

// A bar that shows already is moved, not hidden first: window managers lose a window that goes and comes within one event.
void LYRAfrContextBarManager::ShowBesidePointer() {
  LYRSYP::Set(GetAppearance(), "UpdatePositionFlag", 1);
  Show(true);
}

void LYRAfrContextBarManager::ShowWhatIsOffered(bool rowsWanted, bool keepDisplay) {
  const bool offered = (rowsWanted && HasRows()) || !IsEmpty(kMenu);
  offered && !IsHiddenByRecord() ? ShowBesidePointer() : Show(false);
  SetFadeEffect(!keepDisplay);
}

void LYRAfrContextBarManager::SetContextBarVisibility(unsigned char visible) {
  if (bool(visible) != _barShown) Show(visible);
}
void LYRAfrContextBarManager::UpdateDisplay() {
  Show(false);
  Show(true);
}
unsigned char LYRAfrContextBarManager::GetContextBarVisibility() const {
  return _barShown && GetAppearanceValue("BarVisibleFlag") && GetAppearanceValue("AlphaFilterValue") > 0;
}
void LYRAfrContextBarManager::SetFadeEffect(unsigned char on) {
  LYRSYP::Set(GetAppearance(), "ListenToMouseMoveFlag", int(on != 0));
}
LYRMathPoint2Df LYRAfrContextBarManager::GetBarPosition() const {
  LYRAfrPoint position;
  LYRSYP::Get(GetAppearance(), "BarPosition", position);
  return {position.x, position.y};
}
