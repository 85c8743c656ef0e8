/*
 * Keeps a menu's check item and its check header in step, both ways: Press reads the header and
 * sets the item, and Clicked takes the state of the item to the header.
 */
#include "LYRCmdCheckRepMenu.h"

#include "LYRCheckHeader.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgMenus.h"

LYR_DEFINE_CLASS(LYRCmdCheckRepMenu, LYRCmdStarterRep)

LYRCmdCheckRepMenu::LYRCmdCheckRepMenu(LYRCmdStarter* starter, LYRDialog* parent, LYRCheckHeader* header)
    : LYRCmdStarterRep(starter, parent, header) {
  if (!starter || !parent || !header) return;
  SetDialog(new LYRDlgCheckItem(parent, header->GetID()));
  if (!header->IsAvailable()) Freeze();  // SetDialog enables it when its command runs
  // Needs the item that SetDialog has stored, because SetChecked and SetUnChecked reach it through
  // GetDialog.
  Press();
}

LYRCmdCheckRepMenu::~LYRCmdCheckRepMenu() {
  if (!LYRSysDynamicCast<LYRDlgContextualMenu>(GetParent())) LYRDialogProtected::Deletion(GetDialog());  // else the menu ends it
}

// Without a check header the item goes on here, and ReleaseButton turns it off again: then it
// shows whether the command runs.
void LYRCmdCheckRepMenu::Press() {
  const LYRHandle<LYRCheckHeader> header = GetHeader();
  if (header && !header->IsChecked()) {
    SetUnChecked();
  } else {
    SetChecked();
  }
}
void LYRCmdCheckRepMenu::ReleaseButton() {
  if (LYRSysDynamicCast<LYRCheckHeader>(GetHeader())) return Press();
  SetUnChecked();
}
void LYRCmdCheckRepMenu::SetChecked() {
  if (auto* item = LYRSysDynamicCast<LYRDlgCheckItem>(GetDialog())) item->SetState(LYRDlgCheckOn);
}
void LYRCmdCheckRepMenu::SetUnChecked() {
  if (auto* item = LYRSysDynamicCast<LYRDlgCheckItem>(GetDialog())) item->SetState(LYRDlgCheckOff);
}

void LYRCmdCheckRepMenu::Clicked(LYRDialog* widget) {
  const LYRHandle<LYRCheckHeader> header = GetHeader();
  if (!header) return LYRCmdStarterRep::Clicked(widget);  // its ID was declared again for a header of another kind
  auto* item = LYRSysDynamicCast<LYRDlgCheckItem>(widget);
  if (item) header->SetCheck(item->GetState() == LYRDlgCheckOn, 1);
}
