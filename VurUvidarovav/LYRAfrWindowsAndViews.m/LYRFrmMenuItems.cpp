/*
 * Builds menu entries from command headers and sends the user's choice back to those headers. An
 * item copies availability, title, icon, help and accelerator once, while it is constructed, and
 * afterwards keeps just the header's identifier. A click therefore looks the header up again by
 * that identifier and starts a command through LYRViewHeaders.
 */
#include "LYRFrmMenuItems.h"

#include "LYRFrmCheckHeader.h"
#include "LYRViewHeaders.h"

LYR_DEFINE_CLASS(LYRFrmCheckMenuItem, LYRDlgCheckItem)
LYR_DEFINE_CLASS(LYRFrmPushMenuItem, LYRDlgPushItem)

static void Dress(LYRDialog& item, LYRCommandHeader& header) {
  item.SetSensitivity(header.IsAvailable() ? LYRDlgSensitive : LYRDlgInsensitive);
  item.SetTitle(header.GetTitle());
  item.SetIconName(header.GetIconName());
  item.SetHelp(header.GetHelp());
  item.SetAcceleratorString(header.GetAccelerator());
}

LYRFrmCheckMenuItem::LYRFrmCheckMenuItem(LYRDialog* menu, LYRCommandHeader& header)
    : LYRDlgCheckItem(menu, LYRString(header.GetID()) + "CheckMenuItem"), _headerId(header.GetID()) {
  Dress(*this, header);
  SetState(static_cast<LYRFrmCheckHeader&>(header).IsChecked() ? LYRDlgCheckOn : LYRDlgCheckOff);
  // Subscribed only after the first state is set, so that setting it cannot reach ToggledCB and
  // start a command.
  AddAnalyseNotificationCB(this, GetChkIModifyNotification(), &LYRFrmCheckMenuItem::ToggledCB);
}

void LYRFrmCheckMenuItem::ToggledCB(LYRCommand*, LYRNotification*, void*) {
  const LYRHandle<LYRFrmCheckHeader> header = LYRSysDynamicCast<LYRFrmCheckHeader>(LYRViewHeaders::Find(_headerId));
  // The header may have gone since the menu was built; the click then does nothing.
  if (!header) return;
  const bool checked = GetState() == LYRDlgCheckOn;
  // The header takes the new state before the command starts, so a command that asks the header
  // sees what the user chose.
  header->SetCheck(checked, 0);
  LYRViewHeaders::Start(checked ? header->GetCheckCommand() : header->GetUncheckCommand());
}

LYRFrmPushMenuItem::LYRFrmPushMenuItem(LYRDialog* menu, LYRCommandHeader& header)
    : LYRDlgPushItem(menu, LYRString(header.GetID()) + "PushMenuItem"), _headerId(header.GetID()) {
  Dress(*this, header);
  AddAnalyseNotificationCB(this, GetMenuIActivateNotification(), &LYRFrmPushMenuItem::ChosenCB);
}

void LYRFrmPushMenuItem::ChosenCB(LYRCommand*, LYRNotification*, void*) { LYRViewHeaders::Start(_headerId); }

LYRFrmCheckMenuItem* LYRFrmCreateCheckMenuItem(LYRDialog* menu, const LYRString& headerId) {
  // The static_cast in the item's constructor relies on this check of the class.
  auto* header = LYRSysDynamicCast<LYRFrmCheckHeader>(LYRCommandHeader::GetHeaderFromList(headerId, 0));
  return menu && header ? new LYRFrmCheckMenuItem(menu, *header) : nullptr;
}
LYRFrmPushMenuItem* LYRFrmCreatePushMenuItem(LYRDialog* menu, const LYRString& headerId) {
  LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(headerId, 0);
  return menu && header ? new LYRFrmPushMenuItem(menu, *header) : nullptr;
}
