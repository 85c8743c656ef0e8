/*
 * Puts entries for commands into the menus and toolbars of the global workshop and takes them out
 * again. An object keeps names, not pointers, and finds the containers anew on each call.
 * AddToMenu chooses the targets, and AddTo builds the entry and its place. RemoveFromMenu finds
 * the entries by name alone, so names with the endings "Ctn" and "Separator" must be formed alike
 * when adding and removing.
 */
#include "LYRFrmWindowCommand.h"

#include "LYRAfrLevels.h"
#include "LYRAfrSwitches.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRFrmCheckHeader.h"
#include "LYRFrmRadioHeader.h"

namespace {

template <class T>
T* Find(LYRCmdContainer* containerOrNull, const LYRString& name) {
  // Direct children are tried before the search goes down into containers, so a direct child wins
  // over a deeper entry of the same name. A null container gives null, which lets callers nest
  // their lookups.
  LYRCmdAccess* first = containerOrNull ? containerOrNull->GetChild() : nullptr;
  for (LYRCmdAccess* child = first; child; child = child->GetNext()) {
    T* wanted = LYRSysDynamicCast<T>(child);
    if (wanted && wanted->GetName() == name) return wanted;
  }
  for (LYRCmdAccess* child = first; child; child = child->GetNext()) {
    if (T* wanted = Find<T>(LYRSysDynamicCast<LYRCmdContainer>(child), name)) return wanted;
  }
  return nullptr;
}

// False: the header switches between two commands, and the application has left one of them out.
bool HasCommands(LYRCommandHeader* header) {
  const auto* check = LYRSysDynamicCast<LYRFrmCheckHeader>(header);
  // An empty id passes, as nothing is meant to start in that direction. Only an id without a
  // header fails.
  const auto isThere = [](const LYRString& id) { return id.IsEmpty() || LYRCommandHeader::GetHeaderFromList(id, 1); };
  return !check || (isThere(check->GetCheckCommand()) && isThere(check->GetUncheckCommand()));
}

LYRCmdStarter* MakeStarter(const LYRString& id) {
  LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 1);
  if (!header || !HasCommands(header)) return nullptr;
  auto* starter = new LYRCmdStarter(id, LYRCmdAccess::Code);
  starter->SetCommand(id);
  return starter;
}

void Add(LYRCmdContainer* container, LYRCmdAccess* access, const LYRString& before) {
  // The access belongs to the container if that accepts it and is released here if not. Callers
  // must not touch it afterwards.
  if (!container->AddChild(access, before)) access->Release();
}

// The name of the first entry with weight 0, or "". Such entries stand behind all others.
LYRString FirstLight(const LYRCmdContainer& container) {
  // With the weights 2, 1, 0, 0 this is the name of the third child. AddTo inserts heavier entries
  // before it, which keeps the light ones at the end.
  const LYRCmdAccess* child = container.GetChild();
  while (child && child->GetWeight() != 0) child = child->GetNext();
  return child ? child->GetName() : LYRString();
}

LYRString SeparatorOf(const LYRString& name) { return name + "Separator"; }

}  // namespace

LYRFrmWindowCommand::LYRFrmWindowCommand(const LYRString& name, const LYRString& menu, LYRFrmItemType type, int separator,
                                         const LYRString& before)
    : _name(name), _menu(menu), _before(before), _type(type), _separator(separator) {}
LYRFrmWindowCommand::LYRFrmWindowCommand(const LYRString& name, const LYRString& menu, const LYRString& subMenu, int separator)
    : _name(name), _menu(menu), _subMenu(subMenu), _type(LYRFrmCommandItem), _separator(separator) {}
LYRFrmWindowCommand::LYRFrmWindowCommand(const LYRString& name, const LYRListValLYRString& commands, const LYRString& menu,
                                         const LYRString& before, int separator)
    : _name(name), _menu(menu), _before(before), _commands(commands), _type(LYRFrmListItem), _separator(separator) {}

void LYRFrmWindowCommand::SetAsToolsBarItem(const LYRString& toolbar, int alsoInMenu) {
  _toolbar = toolbar;
  _inToolbar = true;
  _inMenu = alsoInMenu != 0;
}

LYRCmdStarter* LYRFrmWindowCommand::GetItem(LYRCmdContainer* containerOrNull, const LYRString& name) {
  return Find<LYRCmdStarter>(containerOrNull, name);
}
LYRCmdContainer* LYRFrmWindowCommand::GetMenu(LYRCmdContainer* containerOrNull, const LYRString& name) {
  return Find<LYRCmdContainer>(containerOrNull, name);
}

LYRCmdContainer* LYRFrmWindowCommand::GetTargetMenu() const { return GetMenu(LYRCmdWorkshop::GetGlobalMenu(), _menu); }

// With the new bars, a part of the action bar's section for views. Else a toolbar, as it was before the user customised it.
LYRCmdContainer* LYRFrmWindowCommand::GetTargetToolbar() const {
  LYRCmdWorkshop* global = LYRCmdWorkshop::GetGlobal();
  if (!global) return nullptr;
  if (!LYRAfrIsGlobalWksSignatureOn()) {
    LYRCmdContainer* toolbar = global->GetContainer(_toolbar);
    if (!toolbar || toolbar->GetPersistence() != LYRCmdAccess::User) return toolbar;
    return LYRSysDynamicCast<LYRCmdContainer>(toolbar->GetUnchanged());
  }
  constexpr char kSection[] = "AfrViewSection";
  // GetMenu passes null through, so a missing action bar or section simply ends as no toolbar.
  return GetMenu(IsActionBarProtoOneRootCtnActivated() ? GetMenu(global->GetContainer("AfrActionBarCtn"), kSection)
                                                       : global->GetContainer(kSection),
                 _toolbar);
}

void LYRFrmWindowCommand::AddToMenu(const LYRString* beforeOrNull) {
  const bool newBars = LYRAfrIsGlobalWksSignatureOn();
  // With the new bars the place given at construction wins over the caller's; otherwise the
  // caller's counts, and without either it is empty.
  const LYRString before = newBars && !_before.IsEmpty() ? _before : beforeOrNull ? *beforeOrNull : LYRString();
  if (_type == LYRFrmCommandItem) {
    LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(_name, 1);
    // Without a header the command gets no entry at all, neither in the menu nor in the toolbar.
    if (!header) return;
    // The argument tells the command which entry was chosen; LYRFrmWindowCmd reads its action from
    // there.
    header->SetArgument(_name);
    if (_inMenu) header->BecomeAvailable();
  }
  LYRCmdContainer* menu = GetTargetMenu();
  if (_inMenu && menu && !(newBars && GetAfrVersionningRecordLevel("AfrNoMoreMenuEntries"))) {
    // Several commands may share a sub menu, so the first one creates it and RemoveFromMenu drops
    // it with the last.
    if (!_subMenu.IsEmpty() && !GetMenu(menu, _subMenu)) Add(menu, new LYRCmdContainer(_subMenu, LYRCmdAccess::Code), "");
    // Looked up again instead of kept from above, because Add releases a container that was not
    // accepted. AddTo copes with null.
    AddTo(_subMenu.IsEmpty() ? menu : GetMenu(menu, _subMenu), before, false);
  }
  if (_inToolbar) AddTo(GetTargetToolbar(), before, true);
}

// True: the action bar shows the items of this radio header side by side.
bool LYRFrmWindowCommand::IsSpreadInToolbar() const {
  return _type == LYRFrmRadioItem && LYRAfrIsGlobalWksSignatureOn() && GetAfrVersionningRecordLevel("AfrFrmChooserKorv");
}

void LYRFrmWindowCommand::AddTo(LYRCmdContainer* container, const LYRString& before, bool inToolbar) const {
  const bool isSpread = inToolbar && IsSpreadInToolbar();
  const LYRString name = isSpread ? _name + "Ctn" : _name;
  // An entry that exists already, even deeper inside, is left alone, so adding twice has no
  // effect.
  if (!container || GetMenu(container, name) || GetItem(container, name)) return;
  LYRCmdAccess* access = isSpread ? LYRAfrCreateRadioHeaderContainer(_name) : MakeAccess();
  if (!access) return;
  if (inToolbar && _secondary) {
    // Weight 0 moves the entry and its children into the light group, which FirstLight looks for.
    access->SetWeight(0);
    for (LYRCmdAccess* child = access->GetChild(); child; child = child->GetNext()) child->SetWeight(0);
  }
  // The separator goes to the same place just before the entry, and so stands between it and what
  // was there. An empty menu needs none.
  if (!inToolbar && _separator && container->GetChild()) {
    Add(container, new LYRCmdSeparator(SeparatorOf(_name), LYRCmdAccess::Code), before);
  }
  const bool isHeavy = inToolbar && access->GetWeight() != 0;
  // A place that names an existing child is respected. Otherwise a heavy entry goes before the
  // first light one: with A of weight 1 and B of weight 0, a new entry of weight 1 lands between
  // them.
  Add(container, access, isHeavy && !container->GetChild(before) ? FirstLight(*container) : before);
}

LYRCmdAccess* LYRFrmWindowCommand::MakeAccess() const {
  if (_type == LYRFrmCommandItem || _type == LYRFrmRadioItem) return MakeStarter(_name);
  auto* container = new LYRCmdContainer(_name, LYRCmdAccess::Code);
  for (const LYRString& command : _commands) {
    if (LYRCmdStarter* starter = MakeStarter(command)) Add(container, starter, "");
  }
  // A sub menu may be empty at first, since other commands fill it later and RemoveIfEmpty clears
  // up. A list of which no command could be made is dropped.
  if (_type == LYRFrmSubMenuItem || container->GetChild()) return container;
  container->Release();
  return nullptr;
}

void LYRFrmWindowCommand::RemoveFromMenu() {
  if (LYRCmdContainer* toolbar = _inToolbar ? GetTargetToolbar() : nullptr) {
    toolbar->RemoveChild(IsSpreadInToolbar() ? _name + "Ctn" : _name);
  }
  LYRCmdContainer* const whole = _inMenu ? GetTargetMenu() : nullptr;
  LYRCmdContainer* const menu = _subMenu.IsEmpty() ? whole : GetMenu(whole, _subMenu);
  if (!menu) return;
  menu->RemoveChild(_name);
  if (_separator) menu->RemoveChild(SeparatorOf(_name));
  // If the sub menu is still in use by another command, it has a child left and stays.
  if (menu != whole && !menu->GetChild()) whole->RemoveChild(_subMenu);
}

void LYRFrmWindowCommand::RemoveIfEmpty() {
  const LYRCmdContainer* own = _type == LYRFrmSubMenuItem ? GetMenu(GetTargetMenu(), _name) : nullptr;
  // Meant to be called once all entries have been added, as LYRFrmWindow::AddCommand does; earlier
  // it would remove a menu that is about to be filled.
  if (own && !own->GetChild()) RemoveFromMenu();
}

// 0 and 1 switch the availability of the header, and 2 selects the entry in its menu. Entries that
// are not single commands are left alone.
void LYRFrmWindowCommand::SetStatus(int status) {
  LYRCommandHeader* header = _type == LYRFrmCommandItem ? LYRCommandHeader::GetHeaderFromList(_name, 1) : nullptr;
  if (!header) return;
  if (status == 0) header->BecomeUnavailable();
  if (status == 1) header->BecomeAvailable();
  LYRCmdContainer* menu = status == 2 ? GetTargetMenu() : nullptr;
  // Positions count from 1 and include children of every kind: after one command and a separator,
  // the next entry has position 3.
  int position = 1;
  for (LYRCmdAccess* child = menu ? menu->GetChild() : nullptr; child; child = child->GetNext(), ++position) {
    if (child->GetName() == _name && child->IsAKindOf("LYRCmdStarter")) return menu->SetSelect(position, 1);
  }
}
