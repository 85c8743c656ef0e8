/*
 * Shows the command table in a dialog that has two uses, told apart by _mode. With 0, OK or a
 * double click starts the selected command, if it is available, and closes the dialog. With
 * another value several commands can be selected, and the dialog passes the notifications to its
 * father, who can fetch the IDs with ReturnSelectedNames.
 */
#include "LYRCommandsList.h"

#include "LYRApplicationFrame.h"
#include "LYRCommandHeader.h"
#include "LYRCommandTable.h"
#include "LYRCreation.h"
#include "LYRDlgLists.h"

LYR_DEFINE_CLASS(LYRCommandsList, LYRFrmDialog)
LYR_BOX_CREATOR(LYRCommandsList)

LYRCommandsList::LYRCommandsList(int mode)
    : LYRFrmDialog(LYRApplicationFrame::FindMainWindow(), "List_of_commands", LYRDlgOK | LYRDlgCancel), _mode(mode) {
  _commands = new LYRCommandTable(this, "Commands", _mode ? LYRDlgSeveral : 0);
  _commands->SetGridConstraints(0, 0, 1, 1, 0);
  if (!_mode) _commands->SetForStart();
  SetGridRowResizable(0, 1);
  SetGridColumnResizable(0, 1);
  AddAnalyseNotificationCB(_commands, LYRDlgSelectorList::GetListSelectNotification(), &LYRCommandsList::SelectCB);
  AddAnalyseNotificationCB(_commands, LYRDlgSelectorList::GetListActivateNotification(), &LYRCommandsList::RunCB);
  AddAnalyseNotificationCB(this, GetDiaOKNotification(), &LYRCommandsList::RunCB);
  AddAnalyseNotificationCB(this, GetDiaCANCELNotification(), &LYRCommandsList::CancelCB);
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRCommandsList::CancelCB);
  // OK stays off until SelectCB finds a selection that CanRun accepts.
  SetOKSensitivity(LYRDlgInsensitive);
  SetVisibility(LYRDlgShown);
}

// Level 0 is this class, and higher levels belong to the base class: level 1 here is level 0
// there.
const char* LYRCommandsList::GetResourceFilename(int level) {
  return level <= 0 ? "LYRCommandsList" : LYRFrmDialog::GetResourceFilename(level - 1);
}

void LYRCommandsList::ReturnSelectedNames(LYRListValLYRString& ids) const { ids.Append(_commands->GetSelected()); }

bool LYRCommandsList::CanRun() const {
  LYRCommandHeader* header = _commands->GetHeader();
  return header && (_mode || header->IsAvailable());
}

void LYRCommandsList::SelectCB(LYRCommand*, LYRNotification*, void*) {
  SetOKSensitivity(CanRun() ? LYRDlgSensitive : LYRDlgInsensitive);
}

void LYRCommandsList::RunCB(LYRCommand*, LYRNotification* notification, void*) {
  const LYRListValLYRString ids = _commands->GetSelected();
  if (_mode) {
    // The dialog is not closed here, so the user can go on choosing.
    if (ids.Size()) SendNotification(GetFather(), notification);
    return;
  }
  if (!CanRun()) return;  // a double click on a grey row
  RequestDelayedDestruction();
  // CanRun has found a header for the first selected ID, so ids is not empty.
  LYRCommandHeader::StartCommand(ids[1]);
}

void LYRCommandsList::CancelCB(LYRCommand*, LYRNotification* notification, void*) {
  if (_mode) SendNotification(GetFather(), notification);
  RequestDelayedDestruction();
}
