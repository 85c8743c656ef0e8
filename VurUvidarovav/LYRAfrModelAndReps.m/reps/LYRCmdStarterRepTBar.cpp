/*
 * Shows a starter as a check button in a toolbar or icon box, and reads the button's state after a
 * click to tell a start from a stop. In an icon box, a pressed button also becomes the selected
 * one, and a frozen one makes room for a usable command. When the workshop changes, ForgetContext
 * drops the header and UpdateContext dresses the same button for the next one.
 */
#include "LYRCmdStarterRepTBar.h"

#include "LYRAfrFlags.h"
#include "LYRAfrToolbarsBoxManager.h"
#include "LYRCmdContainerRep.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeader.h"
#include "LYRDragButtons.h"
#include "LYRFrameDnDNotification.h"
#include "LYRFrmMenus.h"

LYR_DEFINE_CLASS(LYRCmdStarterRepTBar, LYRCmdStarterRep)

static LYRDlgStyle GetStyleIn(const LYRDialog& parent) {  // a panel has room for titles
  const bool isPanel = LYRSysDynamicCast<LYRAfrToolbarsBoxManager>(parent.GetParentDialog()) != nullptr;
  return isPanel ? LYRDlgWithText : LYRCmdStarterRepTBar::GetButtonStyle();
}

LYRCmdStarterRepTBar::LYRCmdStarterRepTBar(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header)
    : LYRCmdStarterRep(starter, parent, header) {
  if (!starter || !parent || !header) return;
  auto* button = new LYRDragCheckButton(parent, starter->GetCustomerName(), GetStyleIn(*parent));
  // The button is a check button for any header, but a standard command is to be read out as
  // something to push.
  if (header->GetBehavior() == LYRCommandHeader::LYRAfrHeaderStandard) button->ReadOutAsPushButton();
  SetDialog(button);
}

LYRDlgStyle LYRCmdStarterRepTBar::GetButtonStyle() {
  const LYRCmdWorkbench* workbench = LYRCmdWorkbench::GetCurrent();
  return workbench && workbench->GetToolbarStyle() == LYRCmdWorkbench::WithTitles ? LYRDlgWithText : 0;
}

LYRDlgCheckButton* LYRCmdStarterRepTBar::GetButton() const { return LYRSysDynamicCast<LYRDlgCheckButton>(GetDialog()); }

void LYRCmdStarterRepTBar::Press() {
  LYRDlgCheckButton* button = GetButton();
  if (!button) return;
  button->SetState(LYRDlgCheckOn);
  if (auto* box = LYRSysDynamicCast<LYRFrmIBox>(GetParent())) box->SetSelect(button->GetName(), 0);
}
void LYRCmdStarterRepTBar::ReleaseButton() {
  if (LYRDlgCheckButton* button = GetButton()) button->SetState(LYRDlgCheckOff);
}
int LYRCmdStarterRepTBar::Pressed() { return GetButton() && GetButton()->GetState() == LYRDlgCheckOn; }

void LYRCmdStarterRepTBar::ActivateCB() {
  LYRCmdStarterRep::ActivateCB();
  // Counts commands that became active, not clicks. Headers with check behaviour are not counted,
  // as HeaderCB skips Activate for them.
  GetHeader()->IncrementUseCount();
}

void LYRCmdStarterRepTBar::Freeze() {
  // While customising, the button must stay usable to be dragged.
  if (LYRFrmCustomizeMode) return;
  LYRCmdStarterRep::Freeze();
  auto* box = LYRSysDynamicCast<LYRFrmIBox>(GetParent());
  const bool isSuspended = GetHeader() && GetHeader()->GetCmdState() == LYRCommandHeader::CmdState::Suspended;
  // The box looks for another command if this button is the one it shows. A suspended command
  // keeps its place, since it is still running.
  if (!box || box->GetChild(box->GetSelect()) != GetDialog() || isSuspended) return;
  if (auto* boxRep = LYRSysDynamicCast<LYRCmdContainerRep>(box->GetFather())) boxRep->ShowUsableCommand();
}

void LYRCmdStarterRepTBar::DoubleClicked() {
  LYRDlgCheckButton* button = GetButton();
  if (!button) return;
  if (LYRFrmCustomizeMode) {
    button->SetSensitivity(LYRDlgSensitive);
    // While customising, a double click repeats nothing: the father is told which starter was
    // meant.
    const auto clicked = LYRNew<LYRFrameDnDNotification>(LYRFrameDnDNotification::Repeated);
    clicked->SetAccess(GetStarter());
    return SendNotification(GetFather(), clicked.Get());
  }
  button->SetState(LYRDlgCheckOn);
  // The handle keeps the header alive while its command is repeated.
  if (const LYRHandle<LYRCommandHeader> header = GetHeader()) header->Repeat();
}

int LYRCmdStarterRepTBar::ForgetContext() {
  // Comes before SetHeader, after which the header is out of reach. A second call finds none and
  // releases nothing.
  if (LYRCommandHeader* header = GetHeader()) header->ReleaseRep();
  SetHeader(nullptr);
  return 1;
}

int LYRCmdStarterRepTBar::UpdateContext() {
  LYRDlgCheckButton* button = GetButton();
  if (!button || !GetStarter()) return 0;
  ForgetContext();  // in case nobody has called it
  LYRCommandHeader* header = GetStarter()->GetHeader(1);
  SetHeader(header);
  // A workshop without this command hides the button but keeps it, and a later one that has a
  // header shows it again. Both count as success; 0 is for a missing button or starter.
  button->SetVisibility(header ? LYRDlgShown : LYRDlgHidden);
  if (!header) return 1;
  header->AddRep();
  Dress();
  ShowCommandState();
  return 1;
}
