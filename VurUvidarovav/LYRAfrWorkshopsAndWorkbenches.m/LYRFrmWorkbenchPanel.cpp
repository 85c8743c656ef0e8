/*
 * Builds a dialog with a grid of check buttons, one for each favourite workbench, and a foot with
 * the choice not to show it at start. A click on a workbench closes the box and then makes the
 * transition. Each way of closing that is connected here ends in CloseCB, which stores the choice,
 * hides the box and asks for its destruction.
 */
#include "LYRFrmWorkbenchPanel.h"

#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCmdWorkshop.h"
#include "LYRDlgButtons.h"
#include "LYRDlgPlainControls.h"
#include "LYRSettingRepository.h"
#include "LYRWorkbench.h"

LYR_DEFINE_CLASS(LYRFrmWorkbenchPanel, LYRDlgDialog)
LYR_BOX_CREATOR(LYRFrmWorkbenchPanel)

static constexpr char kNoShowAtStart[] = "WorkbenchPanel_NoShowAtStart";
static constexpr int kColumns = 3;
static LYRSettingRepository* Settings() { return LYRSettingRepository::GetRepository("FrameGeneral"); }

LYRFrmWorkbenchPanel::LYRFrmWorkbenchPanel() : LYRDlgDialog(LYRApplicationFrame::FindMainWindow(), "WorkbenchPanel") {
  LYRUnicodeString release;
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) frame->GetReleaseName(release);
  SetTitle(LYRMsgCatalog::BuildMessage("Dravo", "StatusBar.TitleBeginning") + release);
  SetDefaultButton(nullptr);
  // Closing the window takes the same path as the button below, so the check box is stored in both
  // cases.
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRFrmWorkbenchPanel::CloseCB);

  AddWorkbenches(new LYRDlgFrame(this, "mainFrame"));
  auto* foot = new LYRDlgFrame(this, "noshowFrame");
  foot->SetDefaultOrientation(LYRDlgBesideEachOther);
  _noShowAtStart = new LYRDlgCheckButton(foot, "noShowAtStart");
  _noShowAtStart->SetState(Settings()->Get(kNoShowAtStart, 0) ? LYRDlgCheckOn : LYRDlgCheckOff);
  auto* close = new LYRDlgPushButton(foot, "CloseBtn");
  AddAnalyseNotificationCB(close, close->GetPushBActivateNotification(), &LYRFrmWorkbenchPanel::CloseCB);
  RequestStatusChange(LYRCommandActivate);
}

// Level 0 is the box's own resource file; higher levels go on in the base class, counted from 0
// again, so level 1 here is level 0 there.
const char* LYRFrmWorkbenchPanel::GetResourceFilename(int level) {
  return level <= 0 ? "LYRFrmWorkbenchPanel" : LYRDlgDialog::GetResourceFilename(level - 1);
}

void LYRFrmWorkbenchPanel::AddWorkbenches(LYRDialog* frame) {
  const LYRCmdWorkshop* workshop = LYRCmdWorkshop::GetCurrent();
  // A workshop without a current workbench is compared by its own name. Without a workshop the
  // name stays empty.
  const LYRString current = !workshop                         ? LYRString()
                            : workshop->GetCurrentWorkbench() ? workshop->GetCurrentWorkbenchName()
                                                              : workshop->GetName();
  int position = 0;
  for (LYRWorkbench* workbench : LYRWorkbench::GetFavWorkbenches()) {
    // The button bears the name of the workbench, and WorkbenchCB relies on this to know where to
    // go.
    auto* button = new LYRDlgCheckButton(frame, workbench->GetName(), LYRDlgDraggable | LYRDlgWithText);
    button->SetTitle(workbench->GetTitle());
    button->SetIconName(workbench->GetIconName(LYRWorkbench::NormalPanel));
    button->SetShortHelp(workbench->GetShortHelp());
    button->SetHelp(workbench->GetHelp());
    button->SetLongHelp(workbench->GetLongHelp());
    button->SetState(workbench->GetName() == current ? LYRDlgCheckOn : LYRDlgCheckOff);
    // Fills row by row: with three columns, position 4 lands in row 1, column 1, both counted from
    // 0.
    button->SetGridConstraints(position / kColumns, position % kColumns, 1, 1, 0);
    AddAnalyseNotificationCB(button, button->GetChkBModifyNotification(), &LYRFrmWorkbenchPanel::WorkbenchCB);
    ++position;
  }
}

// Runs on any change of the button, so clicking the checked button of the current workbench also
// closes the box and asks for the transition.
void LYRFrmWorkbenchPanel::WorkbenchCB(LYRCommand* button, LYRNotification* n, void* clientData) {
  // Copied before CloseCB, which gives up the box and its buttons.
  const LYRString workbench = button->GetName();
  CloseCB(button, n, clientData);
  LYRWorkbench::DoTransition(workbench);
}

void LYRFrmWorkbenchPanel::CloseCB(LYRCommand*, LYRNotification*, void*) {
  Settings()->Set(kNoShowAtStart, _noShowAtStart->GetState() == LYRDlgCheckOn ? 1 : 0);
  Settings()->SaveRepository();
  SetVisibility(LYRDlgHidden);
  // Delayed, because this is called from a notification of the box or of one of its buttons.
  RequestDelayedDestruction();
}
