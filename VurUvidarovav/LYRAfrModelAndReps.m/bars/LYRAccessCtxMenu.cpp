/*
 * Runs a contextual menu whose entries live only while it is open. Each visibility change first
 * ends the former entries; on opening, ShowEntries hands a new container to Fill and gives every
 * entry a widget in the menu. On closing, Closed is called and the menu may ask for its own
 * destruction. LogicalDeath ends the entries too, for a menu that goes while it is open.
 */
#include "LYRAccessCtxMenu.h"

#include "LYRCmdRep.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"

LYRAccessCtxMenu::LYRAccessCtxMenu(LYRDialog* parent, const LYRString& name) : LYRDlgContextualMenu(parent, name, 0x20000) {
  AddAnalyseNotificationCB(this, GetVisibilityNotification(), &LYRAccessCtxMenu::VisibilityCB);
}

void LYRAccessCtxMenu::Add(LYRCmdContainer& entries, const LYRString& name, const LYRString& headerId) {
  // A command without a header gets no entry, so callers need not check first.
  if (!LYRCommandHeader::GetHeaderFromList(headerId, 0)) return;
  auto* entry = new LYRCmdStarter(name, LYRCmdAccess::Code);
  entry->SetCommand(headerId);
  entries.InsertBefore(entry, nullptr);
}

void LYRAccessCtxMenu::AddSeparator(LYRCmdContainer& entries, const LYRString& name) {
  entries.InsertBefore(new LYRCmdSeparator(name, LYRCmdAccess::Code), nullptr);
}

void LYRAccessCtxMenu::VisibilityCB(LYRCommand*, LYRNotification*, void*) {
  static LYRTrace trace("MaxiFrame");
  trace.Print("%s %s\n", IsA(), GetVisibility() == LYRDlgShown ? "Open" : "Close");
  EndEntries();
  if (GetVisibility() == LYRDlgShown) return ShowEntries();
  Closed();
  // The destruction is delayed because this callback still runs on the object.
  if (_endsWithClosing) RequestDelayedDestruction();
}

int LYRAccessCtxMenu::LogicalDeath() {
  EndEntries();
  return LYRDlgContextualMenu::LogicalDeath();
}

void LYRAccessCtxMenu::EndEntries() {
  // Moving the handle out empties the member at once, while the local handle keeps the container
  // alive until the loop is through.
  const LYRHandle<LYRCmdContainer> entries = std::move(_entries);
  for (LYRCmdAccess* entry = entries ? entries->GetChild() : nullptr; entry; entry = entry->GetNext()) entry->DestroyCtxMenuRep();
}

void LYRAccessCtxMenu::ShowEntries() {
  _entries = LYRNew<LYRCmdContainer>(GetName(), LYRCmdAccess::Code);
  Fill(*_entries.Get());
  for (LYRCmdAccess* entry = _entries->GetChild(); entry; entry = entry->GetNext()) {
    const LYRCmdRep* rep = entry->CreateCtxMenuRep(this);
    auto* subMenu = rep ? LYRSysDynamicCast<LYRDlgSubMenu>(rep->GetDialog()) : nullptr;
    // A submenu without children is taken out again, first the entry's widget and then the dialog.
    // The entry itself stays in the container, so the loop can go on from it.
    if (!subMenu || subMenu->GetChildCount()) continue;
    entry->DestroyCtxMenuRep();
    LYRDialogProtected::Deletion(subMenu);
  }
}
