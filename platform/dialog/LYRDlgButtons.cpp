/*
 * Implements push, check and radio buttons as thin dialogs over one shared face class. Each
 * constructor gives the face a kind and a callback, which turns a press into a notification or a
 * call of SetState. Check and radio buttons keep their state in LYRDialogData, so presses and
 * program calls go through the same SetState and GetState reads the result. Radio buttons also
 * look through the children of their parent to switch off the one that was on.
 */
#include "LYRDlgButtons.h"

#include "LYRDlgButtonFaceQt.h"

LYR_DEFINE_CLASS(LYRDlgPushButton, LYRDialog)
LYR_DEFINE_CLASS(LYRDlgCheckButton, LYRDialog)
LYR_DEFINE_CLASS(LYRDlgRadioButton, LYRDialog)

// Push buttons

LYRDlgPushButton::LYRDlgPushButton(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDialog(parent, name, style) {
  // The flag is ignored, since a push button has no state to keep.
  const auto act = [](LYRDialog* dialog, bool) { dialog->SendNotification(dialog, GetPushBActivateNotification()); };
  LYRDlgSetFace(this, new LYRDlgButtonFace(this, LYRDlgButtonFace::Push, act));
}

void LYRDlgPushButtonProtected::SetContextualMenuActiveUnderLeftButton(LYRDlgPushButton* button, int on) {
  if (auto* face = LYRDlgFaceOf<LYRDlgButtonFace>(button)) face->opensMenu = on;
}

// Check buttons

LYRDlgCheckButton::LYRDlgCheckButton(LYRDialog* parent, const LYRString& name, LYRDlgStyle style)
    : LYRDialog(parent, name, style) {
  const auto act = [](LYRDialog* dialog, bool checked) {
    static_cast<LYRDlgCheckButton*>(dialog)->SetState(checked ? LYRDlgCheckOn : LYRDlgCheckOff, 1);
  };
  LYRDlgSetFace(this, new LYRDlgButtonFace(this, LYRDlgButtonFace::Check, act));
}

void LYRDlgCheckButton::SetState(int state, int notify) {
  LYRDialogData::Of(this).SetState(state);
  // Sent after the state is stored, so a receiver that calls GetState gets the new value.
  if (notify) SendNotification(this, GetChkBModifyNotification());
}

void LYRDlgCheckButton::SetTextBelowIcon() {
  auto* face = LYRDlgFaceOf<LYRDlgButtonFace>(this);
  if (!face) return;
  face->textBelowIcon = true;
  face->ShowTitle();
}

void LYRDlgCheckButton::ReadOutAsPushButton() {
  if (auto* face = LYRDlgFaceOf<LYRDlgButtonFace>(this)) face->Button()->setCheckable(false);
}

int LYRDlgCheckButton::GetState() const { return LYRDialogData::Of(this).state; }

// Radio buttons

static LYRDlgRadioButton* OtherThatIsOn(LYRDlgRadioButton* button) {
  LYRDialog* parent = button->GetParentDialog();
  if (!parent) return nullptr;
  // Looks at direct children of the parent only. The first hit is enough, because SetState
  // switches one button off for each that it switches on.
  for (LYRDialog* child : LYRDialogData::Of(parent).owned) {
    auto* other = LYRSysDynamicCast<LYRDlgRadioButton>(child);
    if (other && other != button && other->GetState() == LYRDlgCheckOn) return other;
  }
  return nullptr;
}

LYRDlgRadioButton::LYRDlgRadioButton(LYRDialog* parent, const LYRString& name, LYRDlgStyle style)
    : LYRDialog(parent, name, style) {
  const auto act = [](LYRDialog* dialog, bool) {
    auto* button = static_cast<LYRDlgRadioButton*>(dialog);
    // Pressing the button that is already on sends nothing, unlike SetState with notify 1.
    if (button->GetState() != LYRDlgCheckOn) button->SetState(LYRDlgCheckOn, 1);
  };
  LYRDlgSetFace(this, new LYRDlgButtonFace(this, LYRDlgButtonFace::Radio, act));
}

void LYRDlgRadioButton::SetState(int state, int notify) {
  // Switching a button off looks for no other, so a group may have none on. With A on,
  // B.SetState(LYRDlgCheckOn, 1) stores A off and B on, and only then do A and B send; no receiver
  // sees both on.
  LYRDlgRadioButton* off = state & LYRDlgCheckOn ? OtherThatIsOn(this) : nullptr;
  if (off) LYRDialogData::Of(off).SetState(LYRDlgCheckOff);
  LYRDialogData::Of(this).SetState(state);
  if (!notify) return;
  // A receiver of the first notification may destroy this button, so the second is sent only if it
  // still exists.
  const LYRWeak<LYRDlgRadioButton> self(this);
  if (off) off->SendNotification(off, GetRadBModifyNotification());
  if (self.Get()) SendNotification(this, GetRadBModifyNotification());
}

int LYRDlgRadioButton::GetState() const { return LYRDialogData::Of(this).state; }
