/*
 * Makes a menu item for a starter and shows on it whether the command runs. A standard header gets
 * a push item, which has no state, so Press and ReleaseButton leave it alone; others get a check
 * item.
 */
#include "LYRCmdStarterRepMenu.h"

#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRDlgMenuItems.h"

LYR_DEFINE_CLASS(LYRCmdStarterRepMenu, LYRCmdStarterRep)

LYRCmdStarterRepMenu::LYRCmdStarterRepMenu(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header)
    : LYRCmdStarterRep(starter, parent, header) {
  if (!starter || !parent || !header) return;
  if (header->GetBehavior() == LYRCommandHeader::LYRAfrHeaderStandard)
    SetDialog(new LYRDlgPushItem(parent, starter->GetCustomerName()));
  else
    SetDialog(new LYRDlgCheckItem(parent, header->GetID()));
}

void LYRCmdStarterRepMenu::Press() {
  if (auto* item = LYRSysDynamicCast<LYRDlgCheckItem>(GetDialog())) item->SetState(LYRDlgCheckOn);
}
void LYRCmdStarterRepMenu::ReleaseButton() {
  if (auto* item = LYRSysDynamicCast<LYRDlgCheckItem>(GetDialog())) item->SetState(LYRDlgCheckOff);
}

int LYRCmdStarterRepMenu::Pressed() {
  LYRCommandHeader* header = GetHeader();
  // During capture or replay a click counts as a start. Otherwise the header is asked, not the
  // item: an Active command gives 0 and Start stops it, while a Suspended one gives 1 and is
  // started again.
  if (!header || IsCapture() || IsReplay()) return 1;
  if (header->GetBehavior() == LYRCommandHeader::LYRAfrHeaderCheck) return header->IsSwitchedOn();
  return header->GetCmdState() != LYRCommandHeader::CmdState::Active;
}
