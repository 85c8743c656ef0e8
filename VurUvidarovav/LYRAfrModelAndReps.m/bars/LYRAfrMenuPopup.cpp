#include "LYRAfrMenuPopup.h"

#include "LYRAfrBottomToolbar.h"
#include "LYRAfrHeaderServices.h"
#include "LYRAfrModelRoot.h"
#include "LYRAfrModelView.h"
#include "LYRCAfrMenu.h"
#include "LYRCmdStarter.h"
#include "LYRDeclarUIParser.h"
#include "LYRDlgButtons.h"

static void ShowWhetherOpen(LYRCmdContainer& menu, bool open) {
  if (auto* view = LYRSysDynamicCast<LYRAfrContainerView>(menu.GetModelView())) view->SetActive(open);
}

bool LYRAfrMenuPopup::Opens(LYRCmdContainer& menu) { return menu.GetRepresentationType() == "AfrTopBarMenu"; }

LYRAfrMenuPopup::LYRAfrMenuPopup(LYRCmdContainer& menu, LYRDialog* button)
    : LYRAccessCtxMenu(button, menu.GetName()), _menu(&menu) {
  AddAnalyseNotificationCB(this, GetMenuPointerNotification(), &LYRAfrMenuPopup::PointerCB);
}

// As in a menu bar: while one menu is open, the pointer opens another one when it comes over its button.
void LYRAfrMenuPopup::PointerCB(LYRCommand*, LYRNotification*, void*) {
  auto* button = LYRSysDynamicCast<LYRDlgCheckButton>(GetUnderPointer());
  const LYRDialog *own = GetParentDialog(), *other = button ? button->GetParentDialog() : nullptr;
  if (!other || other == own || other->GetParentDialog() != own->GetParentDialog()) return;
  _next = button;
  SetVisibility(LYRDlgHidden);
}

// The lower edge of the visible button, which may stand in the middle of a higher place.
static int GetBottom(const LYRDialog& place) {
  for (int i = 0; i < place.GetChildCount(); ++i) {
    LYRDialog* child = place.GetChild(i);
    if (LYRSysDynamicCast<LYRDlgCheckButton>(child) && child->GetVisibility() == LYRDlgShown)
      return child->GetRectDimensions().y + child->GetRectDimensions().height;
  }
  return place.GetRectDimensions().height;
}

void LYRAfrMenuPopup::Open(LYRCmdContainer& menu, LYRDialog* button) {
  auto* popup = new LYRAfrMenuPopup(menu, button);
  button->SetContextualMenu(nullptr);  // it opens with the left button of the mouse
  popup->EndWithClosing();
  ShowWhetherOpen(menu, true);
  LYRDlgOpenContextualMenu(popup, 0, GetBottom(*button));
}

void LYRAfrMenuPopup::Fill(LYRCmdContainer& entries) {
  const LYRDeclarativeLoading loading;  // a command that nobody brings gets no header, so its entry does not show
  Add(entries, _menu->GetChild());
  const auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(_menu.Get());
  for (LYRAfrModelBase* component = menu ? menu->GetFirstComponent() : nullptr; component;
       component = component->GetNextElement())
    if (LYRCmdAccess* entry = LYRAfrBottomToolbar::CreateAccessFromModelBase(component)) entries.InsertBefore(entry, nullptr);
  AddCallback(this, &entries, LYRAfrModelRoot::ItemSelected(), &LYRAfrMenuPopup::ChosenCB);
}

static bool IsBrought(LYRCmdAccess& entry) {
  const auto* starter = LYRSysDynamicCast<LYRCmdStarter>(&entry);
  return !starter || LYRAfrIsBrought(starter->GetCommand());
}

// Lets code fill the submenu. False: nothing is in it, or code keeps it closed. Then it does not show.
bool LYRAfrMenuPopup::OpenSubmenu(LYRCmdContainer& submenu) {
  submenu.OnOpen();
  _submenus.push_back(&submenu);
  const auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(&submenu);
  if (menu && !menu->GetContentVisibleFlag()) return false;
  for (LYRCmdAccess *entry = submenu.GetChild(), *next; entry; entry = next) {
    next = entry->GetNext();
    auto* below = LYRSysDynamicCast<LYRCmdContainer>(entry);
    if (below ? !OpenSubmenu(*below) : !IsBrought(*entry)) submenu.Drop(entry);
  }
  return submenu.GetChild() != nullptr;
}

// A registered container that is no menu only keeps a place for components: its entries show in that place.
void LYRAfrMenuPopup::Add(LYRCmdContainer& entries, LYRCmdAccess* first) {
  for (LYRCmdAccess* child = first; child; child = child->GetNext()) {
    auto* container = LYRSysDynamicCast<LYRCmdContainer>(child);
    if (container && container->GetRegisteredFlag() && !container->IsAKindOf("LYRCAfrMenu")) {
      Add(entries, container->GetChild());
      continue;
    }
    if (!IsBrought(*child)) continue;
    LYRCmdAccess* copy = child->Clone(1);
    entries.InsertBefore(copy, nullptr);
    if (container && !OpenSubmenu(*static_cast<LYRCmdContainer*>(copy)))
      entries.Drop(copy);
    else if (container && !container->IsAKindOf("LYRCAfrMenu"))  // an LYRCAfrMenu tells the menus above it
      AddCallback(this, copy, LYRAfrModelRoot::ItemSelected(), &LYRAfrMenuPopup::ChosenCB);
  }
}

void LYRAfrMenuPopup::ChosenCB(LYRCallbackEvent, void*, LYRNotification* args, void*, LYRCallback) {
  _menu->Announce(LYRAfrModelRoot::ItemSelected(), args);
}

void LYRAfrMenuPopup::Closed() {
  ShowWhetherOpen(*_menu.Get(), false);
  for (const LYRHandle<LYRCmdContainer>& submenu : std::exchange(_submenus, {})) submenu->OnClose();
  _menu->OnClose();
  if (auto* next = static_cast<LYRDlgCheckButton*>(_next.Get())) next->SetState(LYRDlgCheckOn, 1);
}
