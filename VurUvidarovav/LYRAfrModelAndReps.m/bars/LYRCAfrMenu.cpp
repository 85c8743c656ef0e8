/*
 * Builds a menu from files and add-on code, shows and hides its content, and passes a choice on to
 * the menus above. Filling happens on first use, through Init, before a representation is made or
 * the menu opens. A copy leaves the filling and the talk with the controller to its original and
 * then follows it. Commands and other components live in two separate lists, which the child
 * methods present together. While a file is being loaded its name is kept in _loadingFile, and
 * what is added or removed in that time is tied to that file.
 */
#include "LYRCAfrMenu.h"

#include <cstdio>

#include "LYRAfrBarInterfaces.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrFlags.h"
#include "LYRAfrLevels.h"
#include "LYRAfrModelRoot.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCmdContainerViewRep.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRDeclarUIParser.h"
#include "LYREnvironment.h"
#include "LYRICAfrComponent.h"
#include "LYRMenuFiles.h"
#include "LYRScopedValue.h"
#include "LYRSYPMembers.h"
#include "LYRXAfrServices.h"

LYR_DEFINE_CLASS(LYRCAfrMenu, LYRCmdContainer)
LYR_DEFINE_EVENT(LYRCAfrMenu, MenuDeployed)
LYR_ADAPTER(LYRICAfrDumpCallback, LYRCAfrMenu)
LYR_MEMBERS(LYRCAfrMenu, LYRCmdContainer) {
  Creator();
  // Without a setter, since the visibility follows from opening, closing and choices; components
  // added to the menu are connected to this property.
  Property("ContentVisibleFlag", &LYRCAfrMenu::GetContentVisibleFlag);
  Property("HasChildsFlag", [](LYRCAfrMenu& menu) { return menu.GetFirstChildElement() != nullptr; });
  Property("UsefulFlag", &LYRCAfrMenu::GetUsefulFlag);
  Property("EnableFlag", &LYRCAfrMenu::GetEnableFlag, &LYRCAfrMenu::SetEnableFlag);
  Property("ActivatedFlag", &LYRCAfrMenu::GetActivatedFlag, &LYRCAfrMenu::SetActivatedFlag);
  Property("LongTooltip", &LYRCAfrMenu::GetLongTooltip, &LYRCAfrMenu::SetLongTooltip);
  Property("TouchFlag", [](LYRCAfrMenu&) { return LYRXAfrServices::GetTouchFlag() || LYRAfrIsMobileSource(); });
  Property("TopBar", [](LYRCAfrMenu&) { return LYRBaseUnknown_var(LYRAfrBottomToolbar::GetSignatureBar()); });
  Property("ViewParent", [](LYRCAfrMenu& menu) {
    const LYRICAfrComponent_var component = static_cast<LYRBaseUnknown*>(&menu);
    return component ? component->GetViewParent() : LYRBaseUnknown_var();
  });
  Event("ItemSelected", &LYRAfrModelRoot::ItemSelected);
  Event("MenuDeployed", &LYRCAfrMenu::MenuDeployed);
  Handler("HandleEventMenuDeployed", &LYRCAfrMenu::HandleEventMenuDeployed);
  Handler("HandleEventMenuHidden", &LYRCAfrMenu::HandleEventMenuHidden);
  Handler("HandleEventItemSelected", &LYRCAfrMenu::HandleEventItemSelected);
  Handler("HandleEventSelectText", &LYRCAfrMenu::HandleEventSelectText);
  Handler("HandleEventTextActivated", &LYRCAfrMenu::HandleEventTextActivated);
  Handler("HandleActionEvent", &LYRCAfrMenu::HandleActionEvent);
}

// The menu listens to its own ItemSelected event, so announcing the event is what closes it,
// whichever handler announces it.
LYRCAfrMenu::LYRCAfrMenu() {
  AddCallback(this, static_cast<LYRBaseUnknown*>(this), LYRAfrModelRoot::ItemSelected(), &LYRCAfrMenu::CloseWithItem);
}
LYRCAfrMenu::LYRCAfrMenu(LYRCAfrMenu& source)
    : LYRCmdContainer(source),
      _longTooltip(source._longTooltip),
      _initialised(source._initialised),
      _filledWhenOpened(source._filledWhenOpened) {
  // The copy is an object of its own and needs its own callback, or a choice in it would not close
  // it.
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

static bool IncludeElements(const LYRICAfrComponent_var& menu, const LYRMenuFiles::File& file) {
  const LYRDeclarativeLoading loading;
  return SUCCEEDED(LYRCAfrComponentServices::IncludeElementsByDeclarative(menu.Get(), file.name + "Elements", file.path));
}

// Fills the menu from files and by code of add-ons, only once. A copy takes its entries from the original.
void LYRCAfrMenu::Init() {
  if (GetOriginalMenu() != this) {
    GetOriginalMenu()->Init();
    return FollowOriginal();
  }
  // The flag is set before the filling starts, so a call of Init from add-on code during the
  // filling returns at once instead of filling again.
  if (std::exchange(_initialised, true)) return;
  const LYRICAfrComponent_var component = static_cast<LYRBaseUnknown*>(this);
  if (!LYR_CHECK(component, "spComponent")) return;
  CallEntryPoints([&](const LYRMenuFiles::File& file, const LYRICAfrMenuEntryPoint_var& code) {
    const char* name = file.name.CastToCharPtr();
    // The file's elements are included whether or not there is code, and before the code runs, so
    // OnMenuCreated finds them in place. The message appears just when the file brings neither.
    if (!IncludeElements(component, file) && !code)
      std::fprintf(stderr, "%s.xml adds nothing to the menu %s: it has no template %sElements\n", name, GetName().CastToCharPtr(),
                   name);
    if (!code) return;
    code->OnMenuHeadersLoaded();
    // An add-on that succeeds here may add entries as late as OnMenuDeployed, so GetUsefulFlag
    // counts the menu as useful even while it is empty.
    if (SUCCEEDED(code->OnMenuCreated(component.Get()))) _filledWhenOpened = true;
  });
  // Entries without a command go before the order is applied. Both steps can leave separators at
  // the end, so those are removed last, and that also happens in a menu that isn't registered.
  if (GetRegisteredFlag()) {
    RemoveWithoutCommand();
    Order(LYRMenuFiles::Of(GetName()).order);
  }
  while (LYRSysDynamicCast<LYRCmdSeparator>(GetLastChild())) RemoveChild(LYRString(GetLastChild()->GetName()));
}

LYRCmdAccess* LYRCAfrMenu::GetLastChild() const {
  LYRCmdAccess* last = GetChild();
  while (last && last->GetNext()) last = last->GetNext();
  return last;
}

// Moves the entries of these names to the front, in this order.
void LYRCAfrMenu::Order(const std::vector<LYRString>& names) {
  LYRCmdAccess* placed = nullptr;
  for (const LYRString& name : names) {
    LYRCmdAccess* child = placed ? placed->GetNext() : GetChild();
    while (child && child->GetName() != name) child = child->GetNext();
    if (!child) continue;
    if (child != (placed ? placed->GetNext() : GetChild())) MoveBehind(child, placed);
    placed = child;
  }
}

void LYRCAfrMenu::RemoveWithoutCommand() {
  for (LYRCmdAccess *child = GetChild(), *next; child; child = next) {
    // The next entry is read first, because Drop takes the child out of the list.
    next = child->GetNext();
    const auto* starter = LYRSysDynamicCast<LYRCmdStarter>(child);
    if (starter && !starter->HasCommand()) Drop(child);
  }
}

// Looks at what follows the last separator: a visible entry counts, but a starter just if it has a
// header. After "entry, separator, hidden entry" the result is false, so a further separator would
// be refused.
bool LYRCAfrMenu::HasSomethingToSeparate() const {
  bool has = false;
  for (LYRCmdAccess* child = GetChild(); child; child = child->GetNext()) {
    const auto* starter = LYRSysDynamicCast<LYRCmdStarter>(child);
    if (LYRSysDynamicCast<LYRCmdSeparator>(child))
      has = false;
    else if (child->GetVisibility() && (!starter || starter->GetHeader(1)))
      has = true;
  }
  return has;
}

// Adds to an entry what another file says about it. False: the two are not of one kind.
static bool Complete(LYRAfrModelBase* present, LYRAfrModelBase* element) {
  auto *menu = LYRSysDynamicCast<LYRCmdContainer>(present), *added = LYRSysDynamicCast<LYRCmdContainer>(element);
  auto *entry = LYRSysDynamicCast<LYRCmdStarter>(present), *other = LYRSysDynamicCast<LYRCmdStarter>(element);
  // An added starter without a command leaves the present command alone, so a later file can't
  // blank it.
  if (entry && other && other->HasCommand()) entry->SetCommand(other->GetCommand());
  if (!menu || !added) return entry && other;
  // A title that equals the name doesn't replace the present one, and empty tooltips, icons and
  // commands don't either. A file can thus add entries to a menu without repeating how it looks.
  if (added->GetTitle() != LYRUnicodeString(added->GetName())) menu->SetTitle(added->GetTitle());
  if (!added->LYRAfrModelBase::GetTooltip().IsEmpty()) menu->SetTooltip(added->LYRAfrModelBase::GetTooltip());
  if (!added->GetIconName().IsEmpty()) menu->SetIconName(added->GetIconName());
  if (!added->GetContainerCommand().IsEmpty()) menu->SetContainerCommand(added->GetContainerCommand());
  menu->Merge(added, 0);
  return true;
}

// On success with a name that is already present, the new element is merged into the present one
// and released, so the caller must not use it afterwards. When this path returns E_FAIL the
// element is not released.
HRESULT LYRCAfrMenu::AddChildElement(LYRAfrModelBase* element) {
  if (!LYR_CHECK(element, "ipChild") || element->GetName() == "LYRAfrMyPreferencesStr") return E_FAIL;
  if (!LYRString(LYRGetEnv("AfrDEBUGMENU")).IsEmpty())
    std::printf("<%s Name=\"%s\"/>  has been added in the menu %s  \n", element->IsA(), element->GetName().CastToCharPtr(),
                GetName().CastToCharPtr());
  if (LYRAfrModelBase* present = GetChildElement(element->GetName())) {
    if (element->GetParentElement()) return E_FAIL;
    // Resources are loaded before the merge, because Complete compares and copies texts and icons
    // of the element.
    LoadResources(element);
    if (!Complete(present, element)) return E_FAIL;
    element->Release();
    return S_OK;
  }
  if (LYRSysDynamicCast<LYRAfrModelRoot>(element)) return AddComponent(element);
  // Refuses a separator at the top or right behind another one. Those that end up last are removed
  // by Init.
  if (LYRSysDynamicCast<LYRCmdSeparator>(element) && !HasSomethingToSeparate()) return E_FAIL;
  const HRESULT rc = LYRCmdContainer::AddChildElement(element);
  if (FAILED(rc)) return rc;
  // The tag records which file added the entry; IsRemovable reads it to limit what that file can
  // remove. It is empty for entries added outside of loading.
  element->GetModelData()->SetTag(_loadingFile);
  if (!_loadingFile.IsEmpty()) static_cast<LYRCmdAccess*>(element)->SetAddin(LYRString(_loadingFile), 0);
  LoadResources(element);
  const auto* container = LYRSysDynamicCast<LYRCmdContainer>(element);
  if (container && container->GetRegisteredFlag()) LYRCAfrComponentServices::RegisterComponent(element, element->GetName());
  return S_OK;
}

// Appends to the list of components, apart from the commands. The connections make the component's
// visibility follow that of the content and send its choices through HandleEventItemSelected;
// RemoveComponents has to undo the same two.
HRESULT LYRCAfrMenu::AddComponent(LYRAfrModelBase* component) {
  if (component->GetParentElement()) return E_FAIL;
  LYRAfrModelBase* last = GetFirstComponent();
  while (last && last->GetNextElement()) last = last->GetNextElement();
  if (last)
    last->SetNextElement(component);
  else
    LYRAfrModelBase::SetFirstChildElement(component);
  component->SetParentElement(this);
  component->GetModelData()->SetTag(_loadingFile);
  LoadResources(component);
  LYRSYP::Connect(this, "ContentVisibleFlag", component, "Visibility", 1);
  LYRSYP::Connect(component, "ItemSelected", this, "HandleEventItemSelected");
  return S_OK;
}

LYRAfrModelBase* LYRCAfrMenu::GetFirstChildElement() const {
  LYRAfrModelBase* entry = GetChild();
  return entry ? entry : GetFirstComponent();
}

// Commands are searched before components, so a command hides a component of the same name.
LYRAfrModelBase* LYRCAfrMenu::GetChildElement(const LYRString& name) const {
  if (LYRCmdAccess* entry = GetChild(name)) return entry;
  LYRAfrModelBase* component = GetFirstComponent();
  while (component && component->GetName() != name) component = component->GetNextElement();
  return component;
}

// While a file is loading, just the elements with its tag can be removed; at other times all can.
// An add-on that calls RemoveAll when the menu opens therefore clears its own entries and not
// those of other files.
bool LYRCAfrMenu::IsRemovable(LYRAfrModelBase& element) const {
  return _loadingFile.IsEmpty() || element.GetModelData()->GetTag() == _loadingFile;
}

HRESULT LYRCAfrMenu::RemoveAll() {
  if (!GetFirstChildElement()) return E_FAIL;
  // The names are collected first, because removing a child changes the list being walked.
  std::vector<LYRString> names;
  for (LYRCmdAccess* child = GetChild(); child; child = child->GetNext())
    if (IsRemovable(*child)) names.push_back(child->GetName());
  for (const LYRString& name : names) RemoveChild(name);
  RemoveComponents([this](LYRAfrModelBase& component) { return IsRemovable(component); });
  return S_OK;
}

void LYRCAfrMenu::TakeOut(LYRAfrModelBase* child) {
  if (LYRSysDynamicCast<LYRCmdAccess>(child)) return LYRCmdContainer::TakeOut(child);
  RemoveComponents([child](const LYRAfrModelBase& component) { return &component == child; });
}

template <class Chosen>
void LYRCAfrMenu::RemoveComponents(Chosen&& isChosen) {
  LYRAfrModelBase* kept = nullptr;
  for (LYRAfrModelBase *component = GetFirstComponent(), *next; component; component = next) {
    next = component->GetNextElement();
    if (!isChosen(*component)) {
      kept = component;
      continue;
    }
    if (kept)
      kept->SetNextElement(next);
    else
      LYRAfrModelBase::SetFirstChildElement(next);
    component->SetNextElement(nullptr);
    component->SetParentElement(nullptr);
    LYRSYP::Disconnect(this, "ContentVisibleFlag", component, "Visibility");
    LYRSYP::Disconnect(component, "ItemSelected", this, "HandleEventItemSelected");
    component->Release();
  }
}

LYRCmdAccess* LYRCAfrMenu::Clone(int onlyThis) {
  auto* copy = new LYRCAfrMenu(*this);
  CopyChildrenTo(copy);
  // Unless onlyThis is set, the siblings behind this menu are cloned too, one calling the next, so
  // a menu followed by two others yields a chain of three.
  if (!onlyThis && GetNext()) copy->SetNext(GetNext()->Clone(0));
  return copy;
}

// Opening and closing

LYRCommand* LYRCAfrMenu::GenericRepCreation(LYRCommand* parentView) {
  // The entries have to exist before the base class makes representations of them.
  Init();
  return LYRCmdContainer::GenericRepCreation(parentView);
}

void LYRCAfrMenu::GenericRepDeletion() {
  // Has to be read before the base class deletes the representation. Without one, no "MenuDeleted"
  // is sent.
  const bool shown = GetRep() != nullptr;
  LYRCmdContainer::GenericRepDeletion();
  if (shown) LYRCAfrComponentServices::SendAction(GetOriginal(), "MenuDeleted");
}

LYRCmdRep* LYRCAfrMenu::CreateCtxMenuRep(LYRDialog* parent) {
  Init();
  return LYRCmdContainer::CreateCtxMenuRep(parent);
}

// Sends the action to the controller. False: it keeps the menu closed. A copy asks the controller of its original.
bool LYRCAfrMenu::Agrees(const char* action, LYRBaseUnknown* senderOrNull) {
  LYRCmdContainer* told = GetOriginal();
  const LYRICAfrComponent_var component = static_cast<LYRBaseUnknown*>(told);
  return SUCCEEDED(LYRCAfrComponentServices::SendAction(told, action, senderOrNull)) || !component->GetRegisterController();
}

void LYRCAfrMenu::OnOpen() { Open(); }

// A copy opens its original, which asks the controller and the add-ons, and takes over its answer.
// So one opening of a copy sends "MenuDeployed" to the controller once.
bool LYRCAfrMenu::Open() {
  const LYRScopedValue<unsigned char> opening(LYRAfrContextualMenuDisplayed, 1);
  const LYRHandle<LYRCAfrMenu> original = GetOriginalMenu();
  bool agreed = true;
  Init();
  if (original.Get() != this) {
    agreed = original->Open();
  } else {
    const LYRICAfrComponent_var component = static_cast<LYRBaseUnknown*>(this);
    agreed = Agrees("MenuDeployed");
    CallEntryPoints([&](const LYRMenuFiles::File&, const LYRICAfrMenuEntryPoint_var& code) {
      if (code) code->OnMenuDeployed(component.Get());
    });
  }
  // Comes after the add-ons have run, because they may add the first entry of an empty menu. If
  // the controller refuses or there is still no child, the content stays hidden, yet MenuDeployed
  // is announced all the same.
  SetContentVisibleFlag(agreed && GetFirstChildElement(), 1);
  if (_contentVisible && original.Get() == this) LYRCAfrComponentServices::SendAction(this, "ContentVisible");
  Announce(MenuDeployed());
  return agreed;
}

// A copy passes the closing to its original, so "MenuHidden" goes out from there and not a second
// time from the copy.
void LYRCAfrMenu::OnClose() {
  if (GetOriginalMenu() != this)
    GetOriginalMenu()->OnClose();
  else
    LYRCAfrComponentServices::SendAction(this, "MenuHidden");
  SetContentVisibleFlag(0, 1);
}

void LYRCAfrMenu::OnOwnCommand(LYRBaseUnknown* senderOrNull) {
  LYRCAfrComponentServices::SendAction(GetOriginal(), "MenuAction", senderOrNull);
  Announce(LYRAfrModelRoot::ItemSelected());
}

void LYRCAfrMenu::HandleEventItemSelected(LYRCallbackEvent, void*, LYRNotification* args, void*, LYRCallback) {
  // The arguments are passed on unchanged, so that GetSelectedItem can still find the origin of
  // the choice and not just this menu.
  Announce(LYRAfrModelRoot::ItemSelected(), args);
}
void LYRCAfrMenu::HandleEventSelectText(LYRCallbackEvent, void* sender, LYRNotification*, void*, LYRCallback) {
  SetContentVisibleFlag(Agrees("SelectText", static_cast<LYRBaseUnknown*>(sender)), 1);
}
void LYRCAfrMenu::HandleEventTextActivated(LYRCallbackEvent, void* sender, LYRNotification*, void*, LYRCallback) {
  SetContentVisibleFlag(Agrees("TextActivated", static_cast<LYRBaseUnknown*>(sender)), 1);
}
void LYRCAfrMenu::HandleActionEvent(LYRCallbackEvent, void* sender, LYRNotification*, void*, LYRCallback) {
  // The header's command starts before the controller is told and before ItemSelected closes the
  // menus.
  if (LYRCommandHeader* header = GetHeader()) header->StartCommand();
  OnOwnCommand(static_cast<LYRBaseUnknown*>(sender));
}

bool LYRCAfrMenu::GetUsefulFlag() { return GetFirstChildElement() || GetHeader() || _filledWhenOpened; }
void LYRCAfrMenu::SetLongTooltip(const LYRUnicodeString& text) { LYRSYP::Change(this, _longTooltip, text, "LongTooltip"); }
void LYRCAfrMenu::SetEnableFlag(const unsigned char& available) { LYRSYP::Change(this, _enabled, available, "EnableFlag"); }
void LYRCAfrMenu::SetActivatedFlag(const unsigned char& running) { LYRSYP::Change(this, _activated, running, "ActivatedFlag"); }

// Hiding also takes down the view and closes the submenus, each with a notification even if this
// one is silent. Showing leaves the submenus closed. The early return for an unchanged value stops
// repeated calls from notifying again.
void LYRCAfrMenu::SetContentVisibleFlag(unsigned char visible, unsigned char notify) {
  if (visible == _contentVisible) return;
  _contentVisible = visible;
  auto* rep = LYRSysDynamicCast<LYRCmdContainerViewRep>(GetRep());
  if (!visible && rep) rep->HideContainerView(0);
  for (LYRCmdAccess* child = visible ? nullptr : GetChild(); child; child = child->GetNext())
    if (auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(child)) menu->SetContentVisibleFlag(0, 1);
  if (notify) LYRSYP::Modified(this, "ContentVisibleFlag");
}

static LYRCAfrMenu* GetMenuAbove(const LYRAfrModelBase& element) {
  LYRAfrModelBase* above = element.GetParentElement();
  while (above && !above->IsAKindOf("LYRCAfrMenu")) above = above->GetParentElement();
  return static_cast<LYRCAfrMenu*>(above);
}

// A choice closes the menus up to the outermost one. Those above an original hear of what was chosen in its copy.
void LYRCAfrMenu::CloseWithItem(LYRCallbackEvent, void*, LYRNotification* args, void*, LYRCallback) {
  _choice = args;
  for (LYRCAfrMenu* menu = this; menu; menu = GetMenuAbove(*menu)) menu->SetContentVisibleFlag(0, 1);
  LYRCAfrMenu* next = GetOriginalMenu() == this ? GetMenuAbove(*this) : GetOriginalMenu();
  if (next) next->Announce(LYRAfrModelRoot::ItemSelected(), args);
}

// Null until something was chosen, and also if the stored arguments carry no origin that is a
// model element.
LYRAfrModelBase* LYRCAfrMenu::GetSelectedItem() const {
  const auto* chosen = LYRSysDynamicCast<LYRSYPEventArgs>(_choice.Get());
  return chosen ? LYRSysDynamicCast<LYRAfrModelBase>(chosen->GetOrigin()) : nullptr;
}
