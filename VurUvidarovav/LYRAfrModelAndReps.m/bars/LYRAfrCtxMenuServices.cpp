#include "LYRAfrCtxMenuServices.h"

#include "LYR3DViewer.h"
#include "LYRAfrDialogDisplayManager.h"
#include "LYRAfrRAZBarData.h"
#include "LYRCatalogs.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRDlgMenus.h"
#include "LYRSelectionNotification.h"

LYR_DEFINE_CLASS(LYRCmdContainerCtxMenu, LYRCmdContainer)
LYR_DEFINE_CLASS(LYRAfrCtxMenuServices, LYREventSubscriber)
LYR_DEFINE_CLASS(LYRAfrCtxMenuServices::AfrGlobalCtxMenuNotification, LYRNotification)

namespace {

constexpr char kDisplay[] = "Display_LYRAfrCtxMenuServices";

LYRAfrCtxMenuServices*& Instance() {
  static LYRAfrCtxMenuServices* instance = nullptr;
  return instance;
}

LYRCmdAccess* Search(LYRCmdAccess* from, const LYRString& name) {  // from itself, or what stands below it
  if (from->GetName() == name) return from;
  for (LYRCmdAccess* child = from->GetChild(); child; child = child->GetNext())
    if (LYRCmdAccess* found = Search(child, name)) return found;
  return nullptr;
}

}  // namespace

LYRAfrCtxMenuServices* LYRAfrCtxMenuServices::GetCtxMenuServicesInstance() {
  if (!Instance()) {
    Instance() = new LYRAfrCtxMenuServices;
    AddCtxSubMenu(kDisplay, LYRMsgCatalog::BuildMessage("General", "DisplaySubMenu.Title"));
  }
  return Instance();
}

void LYRAfrCtxMenuServices::EndInstance() {
  if (LYRAfrCtxMenuServices* instance = std::exchange(Instance(), nullptr)) instance->Release();
}

LYRAfrCtxMenuServices::LYRAfrCtxMenuServices()
    : _menu(LYRNew<LYRCmdContainer>("LYRAfrCtxMenuServicesBaseContainer", LYRCmdAccess::Code)) {}

LYRAfrCtxMenuServices::~LYRAfrCtxMenuServices() {
  for (LYRCmdAccess* entry = _menu->GetChild(); entry; entry = entry->GetNext()) entry->DestroyCtxMenuRep();
}

// Entries

int LYRAfrCtxMenuServices::Add(LYRCmdAccess* newEntry, const LYRString& before, const LYRString& parent) {
  auto entry = LYRHandle<LYRCmdAccess>::Adopt(newEntry);
  LYRAfrCtxMenuServices* services = GetCtxMenuServicesInstance();
  services->FollowTopBar();
  LYRCmdContainer* menu = services->_menu.Get();
  if (Search(menu, entry->GetName())) return 1;
  LYRCmdAccess* place = before.IsEmpty() ? nullptr : Search(menu, before);
  if (!before.IsEmpty() && !place) return 1;
  LYRCmdAccess* owner = !parent.IsEmpty() ? Search(menu, parent) : place ? place->GetParent() : menu;
  auto* container = LYRSysDynamicCast<LYRCmdContainer>(owner);
  if (!container || (place && place->GetParent() != container)) return 1;
  container->InsertBefore(entry.Detach(), place);
  return 0;
}

int LYRAfrCtxMenuServices::AddCtxButton(const LYRString& name, const LYRString& headerId, LYRViewer*, const LYRString& before,
                                        const LYRString& parent) {
  auto* entry = new LYRCmdStarterCtxMenu(name);
  entry->SetStoredCommand(headerId);  // the header may be declared later, and each document can have its own
  return Add(entry, before, parent);
}

int LYRAfrCtxMenuServices::AddCtxSeparator(const LYRString& name, LYRViewer*, const LYRString& before, const LYRString& parent) {
  return Add(new LYRCmdSeparator(name, LYRCmdAccess::Code), before, parent);
}

int LYRAfrCtxMenuServices::AddCtxSubMenu(const LYRString& name, const LYRUnicodeString& title, LYRViewer*,
                                         const LYRString& before, const LYRString& parent) {
  auto* entry = new LYRCmdContainerCtxMenu(name);
  entry->SetTitle(title);
  return Add(entry, before, parent);
}

int LYRAfrCtxMenuServices::RemoveCtxButton(const LYRString& name, LYRViewer*) {
  if (!Instance()) return 1;
  LYRCmdContainer* menu = Instance()->_menu.Get();
  LYRCmdAccess* entry = Search(menu, name);
  if (!entry || entry == menu) return -1;
  if (entry->GetChild()) return 1;
  entry->DestroyCtxMenuRep();
  static_cast<LYRCmdContainer*>(entry->GetParent())->Drop(entry);
  return 0;
}

// Menus that show the entries

void LYRAfrCtxMenuServices::UnsubscribeToGlobalCtxMenuNotification(LYRBaseUnknown* subscriber, LYRCallback id) {
  RemoveCallback(subscriber, GetCtxMenuServicesInstance(), id);
}

void LYRAfrCtxMenuServices::FollowTopBar() {
  LYRViewer* topBar = LYRAfrRAZBarData::_pRAZBarViewer;
  if (topBar == _topBar.Get()) return;
  _topBar = topBar;
  AddCallback(this, topBar, LYRContext::ClassName(), &LYRAfrCtxMenuServices::BuildCtxMenuRepCB);
}

void LYRAfrCtxMenuServices::BuildCtxMenuRepCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  LYRDlgContextualMenu* menu = _topBar ? _topBar.Get()->GetContextualMenu() : nullptr;
  if (!menu) return;
  LYRAfrDialogDisplayManager::Refresh();
  for (LYRCmdAccess* entry = _menu->GetChild(); entry; entry = entry->GetNext()) {
    entry->DestroyCtxMenuRep();
    entry->CreateCtxMenuRep(menu);
  }
  Announce(LYRNew<AfrGlobalCtxMenuNotification>(menu).Get());
}

LYRCmdAccess* LYRAfrCtxMenuServices::GetDialogDisplayModel() {
  LYRAfrDialogDisplayManager::Refresh();
  const auto chain = LYRNew<LYRCmdContainer>("Display", LYRCmdAccess::Code);
  for (const char* name : {"StatusBar_AfrDialogDisplay", "AppMode_AfrDialogDisplay", "ObjectProperties_AfrDialogDisplay"})
    if (LYRCmdAccess* entry = Search(_menu.Get(), name)) chain->InsertBefore(entry->Clone(1), nullptr);
  LYRCmdAccess* toolbars = Search(_menu.Get(), "Toolbars_AfrDialogDisplayManager");
  if (toolbars && toolbars->GetChild()) {
    chain->InsertBefore(new LYRCmdSeparator("SeparatorBefore_LYRAfrCtxMenuServices", LYRCmdAccess::Code), nullptr);
    chain->InsertBefore(toolbars->GetChild()->Clone(0), nullptr);
  }
  if (chain->GetChild())
    chain->InsertBefore(new LYRCmdSeparator("SeparatorAfter_LYRAfrCtxMenuServices", LYRCmdAccess::Code), nullptr);
  LYRCmdAccess* first = chain->GetChild();
  chain->SetChild(nullptr);
  if (first) first->SetParent(nullptr);
  return first;
}
