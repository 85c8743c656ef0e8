/*
 * Ties a toolbar's check button to its check header. Press shows the header's state on the button,
 * and Toggled carries a click or double click back. The button can outlive a change of workbench:
 * ForgetContext detaches the old header, and UpdateContext attaches the one that the starter leads
 * to now.
 */
#include "LYRCmdCheckRepTBar.h"

#include "LYRCheckHeader.h"
#include "LYRCmdStarter.h"
#include "LYRCmdStarterRepTBar.h"
#include "LYRDragButtons.h"

LYR_DEFINE_CLASS(LYRCmdCheckRepTBar, LYRCmdStarterRep)

LYRCmdCheckRepTBar::LYRCmdCheckRepTBar(LYRCmdStarter* starter, LYRDialog* parent, LYRCheckHeader* header,
                                       unsigned char contextCanChange)
    : LYRCmdStarterRep(starter, parent, header), _contextCanChange(contextCanChange) {
  if (!LYR_CHECK(header) || !LYR_CHECK(starter, "access")) return;
  SetDialog(new LYRDragCheckButton(parent, LYRString("check") + header->GetID(), LYRCmdStarterRepTBar::GetButtonStyle()));
  Press();
}

LYRCmdCheckRepTBar::~LYRCmdCheckRepTBar() { LYRDialogProtected::Deletion(GetDialog()); }

void LYRCmdCheckRepTBar::Press() {
  // Without a check header the button goes on here and off in ReleaseButton.
  const LYRHandle<LYRCheckHeader> header = GetHeader();
  if (header && !header->IsChecked()) {
    SetUnChecked();
  } else {
    SetChecked();
  }
}
void LYRCmdCheckRepTBar::ReleaseButton() {
  if (LYRSysDynamicCast<LYRCheckHeader>(GetHeader())) return Press();
  SetUnChecked();
}
void LYRCmdCheckRepTBar::SetChecked() {
  if (auto* button = LYRSysDynamicCast<LYRDlgCheckButton>(GetDialog())) button->SetState(LYRDlgCheckOn);
}
void LYRCmdCheckRepTBar::SetUnChecked() {
  if (auto* button = LYRSysDynamicCast<LYRDlgCheckButton>(GetDialog())) button->SetState(LYRDlgCheckOff);
}

void LYRCmdCheckRepTBar::Clicked(LYRDialog* widget) {
  // The header's ID may have been declared again, for a header of another kind.
  if (LYRSysDynamicCast<LYRCheckHeader>(GetHeader())) {
    Toggled(0);
  } else {
    LYRCmdStarterRep::Clicked(widget);
  }
}
void LYRCmdCheckRepTBar::DoubleClicked() { Toggled(1); }

void LYRCmdCheckRepTBar::Toggled(unsigned char doubleClick) {
  const LYRHandle<LYRCheckHeader> header = GetHeader();
  auto* button = LYRSysDynamicCast<LYRDlgCheckButton>(GetDialog());
  if (!header || !button) return;
  const bool on = button->GetState() == LYRDlgCheckOn;
  header->SetCheckFromRep(on, 1, doubleClick);
  // Switching off is no use: on, off and on again counts two.
  if (on) header->IncrementUseCount();
}

int LYRCmdCheckRepTBar::ForgetContext() {
  const LYRHandle<LYRCheckHeader> header = GetHeader();
  if (!_contextCanChange || !header) return 0;
  // Gives back the AddRep and AddRepToList of UpdateContext, while the header can still be
  // reached.
  header->ReleaseRep();
  header->RemoveRepFromList(this);
  SetHeader(nullptr);
  return 1;
}

int LYRCmdCheckRepTBar::UpdateContext() {
  LYRDialog* button = GetDialog();
  if (!_contextCanChange || !button || !GetStarter()) return 0;
  LYRCommandHeader* found = GetStarter()->GetHeader(1);
  auto* header = LYRSysDynamicCast<LYRCheckHeader>(found);
  // A check button cannot stand for a header of another kind. This is asked before ForgetContext,
  // so a refusal leaves the old header attached.
  if (found && !header) return 0;
  ForgetContext();  // in case nobody has called it
  SetHeader(header);
  // No header at all is no failure: the button hides and can come back with a later context.
  button->SetVisibility(header ? LYRDlgShown : LYRDlgHidden);
  if (!header) return 1;
  header->AddRep();
  header->AddRepToList(this);
  Dress();
  Press();
  return 1;
}
