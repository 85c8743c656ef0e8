/*
 * Base for commands that ask through a panel or file box. The first activation calls Begin, which
 * may make a panel, and Activate then shows it; OK and Apply both run Apply, and Cancel or closing
 * ends the command. The panel is hidden on cancelling and destroyed along with the command.
 */
#include "LYRPanelCommand.h"

#include <cstdio>

#include "Dravo.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"

LYR_DEFINE_CLASS(LYRPanelCommand, LYRCommand)

LYRDlgDialog* LYRPanelCommand::MakePanel(const LYRString& catalog, LYRDlgStyle buttons) {
  auto* panel = new LYRDlgDialog(LYRApplicationFrame::FindMainWindow(), GetName(), buttons);
  panel->AddResourcePath(catalog, GetName());
  AddAnalyseNotificationCB(panel, LYRDlgDialog::GetDiaAPPLYNotification(), &LYRPanelCommand::OnApply);
  Follow(panel, LYRDlgDialog::GetDiaOKNotification(), LYRDlgDialog::GetDiaCANCELNotification());
  return panel;
}

// The parent is the main window, and no document: a command that runs beside others goes on when the user changes the document.
LYRDlgFile* LYRPanelCommand::MakeFileBox(const LYRString& name, LYRDlgStyle style) {
  auto* box = new LYRDlgFile(LYRApplicationFrame::FindApplicationDocument(), name, style);
  Follow(box, LYRDlgFile::GetFileOKNotification(), LYRDlgFile::GetFileCancelNotification());
  return box;
}

void LYRPanelCommand::Follow(LYRDlgWindow* panel, LYRNotification* ok, LYRNotification* cancel) {
  AddAnalyseNotificationCB(panel, ok, &LYRPanelCommand::OnOK);
  AddAnalyseNotificationCB(panel, cancel, &LYRPanelCommand::OnCancel);
  // Closing the window counts as cancelling, or the command would live on without a visible panel.
  AddAnalyseNotificationCB(panel, LYRDlgWindow::GetWindCloseNotification(), &LYRPanelCommand::OnCancel);
  _panel = panel;
}

LYRStatusChangeRC LYRPanelCommand::Activate(LYRCommand*, LYRNotification*) {
  // The flag is set before Begin is called, so Begin runs once however often the command is
  // activated.
  if (!std::exchange(_hasBegun, true)) Begin();
  if (!_panel) return 0;
  const LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  // With alerts turned off nobody can answer, so the command notes a failure and ends rather than
  // wait forever. Without a frame the panel is shown.
  if (!frame || frame->GetDisplayAlertsMode()) {
    _panel.Get()->SetVisibility(LYRDlgShown);
  } else {
    std::fprintf(stderr, "%s asks something, and nobody is there to answer\n", GetName().CastToCharPtr());
    Dravo::NoteFailure();
    RequestDelayedDestruction();
  }
  return 0;
}

// Hides the panel at once, for the next command may ask something before this one is destroyed.
LYRStatusChangeRC LYRPanelCommand::Cancel(LYRCommand* from, LYRNotification* notification) {
  if (_panel) _panel.Get()->SetVisibility(LYRDlgHidden);
  return LYRCommand::Cancel(from, notification);
}

int LYRPanelCommand::LogicalDeath() {
  if (_panel) _panel.Get()->RequestDelayedDestruction();
  return LYRCommand::LogicalDeath();
}

void LYRPanelCommand::OnOK(LYRCommand*, LYRNotification*, void*) {
  // Holds the command until the test below is done, even if Apply leads to its release. A false
  // result leaves the panel open for another try.
  const LYRHandle<LYRPanelCommand> alive = this;
  if (Apply()) RequestDelayedDestruction();
}
void LYRPanelCommand::OnApply(LYRCommand*, LYRNotification*, void*) { Apply(); }
void LYRPanelCommand::OnCancel(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }
