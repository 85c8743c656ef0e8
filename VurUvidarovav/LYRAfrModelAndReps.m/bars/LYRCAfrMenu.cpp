#include "LYRCAfrMenu.h"

#include "LYRAfrBarInterfaces.h"
#include "LYRAfrModelRoot.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCmdContainerViewRep.h"
#include "LYRCmdSeparator.h"
#include "LYRDeclarUIParser.h"
#include "LYRICAfrComponent.h"
#include "LYRMenuFiles.h"
#include "LYRScopedValue.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRCAfrMenu, LYRCmdContainer)
LYR_DEFINE_EVENT(LYRCAfrMenu, MenuDeployed)
LYR_ADAPTER(LYRICAfrDumpCallback, LYRCAfrMenu)
LYR_MEMBERS(LYRCAfrMenu, LYRCmdContainer) {
  Creator();
  Property("ContentVisibleFlag", &LYRCAfrMenu::GetContentVisibleFlag);
  Property("HasChildsFlag", [](LYRCAfrMenu& menu) { return menu.GetChild() != nullptr; });
  Event("ItemSelected", &LYRAfrModelRoot::ItemSelected);
  Event("MenuDeployed", &LYRCAfrMenu::MenuDeployed);
}

LYRCAfrMenu::LYRCAfrMenu() {
  AddCallback(this, static_cast<LYRBaseUnknown*>(this), LYRAfrModelRoot::ItemSelected(), &LYRCAfrMenu::CloseWithItem);
}
LYRCAfrMenu::LYRCAfrMenu(LYRCAfrMenu& source) : LYRCmdContainer(source), _initialised(source._initialised) {
  AddCallback(this, static_cast<LYRBaseUnknown*>(this), LYRAfrModelRoot::ItemSelected(), &LYRCAfrMenu::CloseWithItem);
}

void LYRCAfrMenu::LoadMenuHeader() { LYRMenuFiles::LoadHeaders(); }
bool LYRCAfrMenu::UseNewMenuInfra() const { return GetRegisteredFlag() && !LYRMenuFiles::Of(GetName()).files.empty(); }

// Filling

template <class F>
void LYRCAfrMenu::CallEntryPoints(F&& call) {
  if (!GetRegisteredFlag()) return;
  for (const LYRMenuFiles::File& file : LYRMenuFiles::Of(GetName()).files) {
    const LYRScopedValue<LYRUnicodeString> loading(_loadingFile, file.name);
    call(file, LYRExtensionOf<LYRICAfrMenuEntryPoint>(file.name));
  }
}

void LYRCAfrMenu::Init() {
  if (std::exchange(_initialised, true)) return;
  const LYRICAfrComponent_var component = static_cast<LYRBaseUnknown*>(this);
  if (!LYR_CHECK(component, "spComponent")) return;
  CallEntryPoints([&](const LYRMenuFiles::File& file, const LYRICAfrMenuEntryPoint_var& code) {
    {
      const LYRDeclarativeLoading loading;
      LYRCAfrComponentServices::IncludeElementsByDeclarative(component.Get(), file.name + "Elements", file.path);
    }
    if (!code) return;
    code->OnMenuHeadersLoaded();
    code->OnMenuCreated(component.Get());
  });
  if (GetRegisteredFlag()) Order(LYRMenuFiles::Of(GetName()).order);
  while (LYRSysDynamicCast<LYRCmdSeparator>(GetLastChild())) RemoveChild(LYRString(GetLastChild()->GetName()));
}

LYRCmdAccess* LYRCAfrMenu::GetLastChild() const {
  LYRCmdAccess* last = GetChild();
  while (last && last->GetNext()) last = last->GetNext();
  return last;
}

// The named ones in front, in this order.
void LYRCAfrMenu::Order(const std::vector<LYRString>& names) {
  LYRCmdAccess* placed = nullptr;
  for (const LYRString& name : names) {
    LYRCmdAccess* child = placed ? placed->GetNext() : GetChild();
    while (child && child->GetName() != name) child = child->GetNext();
    if (!child) continue;
    if (child != (placed ? placed->GetNext() : GetChild())) InsertBehind(CutRun(child, child), placed);
    placed = child;
  }
}

HRESULT LYRCAfrMenu::AddChildElement(LYRAfrModelBase* element) {
  if (!LYR_CHECK(element, "ipChild")) return E_FAIL;
  LYRCmdAccess* last = GetLastChild();
  const bool isSeparator = LYRSysDynamicCast<LYRCmdSeparator>(element) != nullptr;
  if (isSeparator && (!last || LYRSysDynamicCast<LYRCmdSeparator>(last))) return E_FAIL;
  const HRESULT rc = LYRCmdContainer::AddChildElement(element);
  if (SUCCEEDED(rc)) element->GetModelData()->SetTag(_loadingFile);
  return rc;
}

HRESULT LYRCAfrMenu::RemoveAll() {
  if (!GetChild()) return E_FAIL;
  std::vector<LYRString> names;
  for (LYRCmdAccess* child = GetChild(); child; child = child->GetNext())
    if (_loadingFile.IsEmpty() || child->GetModelData()->GetTag() == _loadingFile) names.push_back(child->GetName());
  for (const LYRString& name : names) RemoveChild(name);
  return S_OK;
}

LYRCmdAccess* LYRCAfrMenu::Clone(int onlyThis) {
  auto* copy = new LYRCAfrMenu(*this);
  CopyChildrenTo(copy);
  if (!onlyThis && GetNext()) copy->SetNext(GetNext()->Clone(0));
  return copy;
}

// Opening and closing

LYRCommand* LYRCAfrMenu::GenericRepCreation(LYRCommand* parentView) {
  Init();
  return LYRCmdContainer::GenericRepCreation(parentView);
}

LYRCmdRep* LYRCAfrMenu::CreateCtxMenuRep(LYRDialog* parent) {
  Init();
  return LYRCmdContainer::CreateCtxMenuRep(parent);
}

void LYRCAfrMenu::OnOpen() {
  const LYRICAfrComponent_var component = static_cast<LYRBaseUnknown*>(this);
  LYRCAfrComponentServices::SendAction(this, "MenuDeployed");
  CallEntryPoints([&](const LYRMenuFiles::File&, const LYRICAfrMenuEntryPoint_var& code) {
    if (code) code->OnMenuDeployed(component.Get());
  });
  SetContentVisibleFlag(GetChild() != nullptr, 1);
  Announce(MenuDeployed());
}

void LYRCAfrMenu::OnClose() {
  LYRCAfrComponentServices::SendAction(this, "MenuHidden");
  SetContentVisibleFlag(0, 1);
}

void LYRCAfrMenu::SetContentVisibleFlag(unsigned char visible, unsigned char notify) {
  if (visible == _contentVisible) return;
  _contentVisible = visible;
  auto* rep = LYRSysDynamicCast<LYRCmdContainerViewRep>(GetRep());
  if (!visible && rep) rep->HideContainerView(0);
  for (LYRCmdAccess* child = visible ? nullptr : GetChild(); child; child = child->GetNext())
    if (auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(child)) menu->SetContentVisibleFlag(0, 1);
  if (notify) LYRSYP::Modified(this, "ContentVisibleFlag");
}

// A choice closes the menus up to the outermost one.
void LYRCAfrMenu::CloseWithItem(LYRCallbackEvent, void*, LYRNotification* args, void*, LYRCallback) {
  const auto* chosen = LYRSysDynamicCast<LYRSYPEventArgs>(args);
  const LYRScopedValue<LYRWeak<LYRAfrModelBase>> selected(
      _selected, LYRSysDynamicCast<LYRAfrModelBase>(chosen ? chosen->GetOrigin() : nullptr));
  SetContentVisibleFlag(0, 1);
  if (auto* above = LYRSysDynamicCast<LYRCAfrMenu>(GetParentElement())) above->Announce(LYRAfrModelRoot::ItemSelected(), args);
}
