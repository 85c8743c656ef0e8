/*
 * Turns each kind of menu entry into a dialog whose face holds a QAction. The user's choice runs
 * the face's act function, which sends the notification itself for a push item and goes through
 * SetState with notify 1 for check and radio items. The checked state is kept in LYRDialogData, so
 * GetState reads it there and not from the action.
 */
#include "LYRDlgMenuItems.h"

#include <QActionGroup>

#include "LYRDlgMenuFaceQt.h"

LYR_DEFINE_CLASS(LYRDlgPushItem, LYRDialog)
LYR_DEFINE_CLASS(LYRDlgCheckItem, LYRDialog)
LYR_DEFINE_CLASS(LYRDlgRadioItem, LYRDialog)
LYR_DEFINE_CLASS(LYRDlgSeparatorItem, LYRDialog)

// Push items

LYRDlgPushItem::LYRDlgPushItem(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDialog(parent, name, style) {
  const auto act = [](LYRDialog* dialog, bool) { dialog->SendNotification(dialog, GetMenuIActivateNotification()); };
  LYRDlgSetFace(this, new LYRDlgItemFace(this, act));
}

// Check items

LYRDlgCheckItem::LYRDlgCheckItem(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDialog(parent, name, style) {
  // checked is already the state after the choice, so it is stored as it comes and not inverted.
  const auto act = [](LYRDialog* dialog, bool checked) {
    static_cast<LYRDlgCheckItem*>(dialog)->SetState(checked ? LYRDlgCheckOn : LYRDlgCheckOff, 1);
  };
  auto* face = new LYRDlgItemFace(this, act);
  face->Action()->setCheckable(true);
  LYRDlgSetFace(this, face);
}

void LYRDlgCheckItem::SetState(int state, int notify) {
  LYRDialogData::Of(this).SetState(state);
  if (notify) SendNotification(this, GetChkIModifyNotification());
}

int LYRDlgCheckItem::GetState() const { return LYRDialogData::Of(this).state; }

// Radio items

LYRDlgRadioItem::LYRDlgRadioItem(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDialog(parent, name, style) {
  // The flag is ignored, since choosing a radio item can only switch it on.
  const auto act = [](LYRDialog* dialog, bool) { static_cast<LYRDlgRadioItem*>(dialog)->SetState(LYRDlgCheckOn, 1); };
  auto* face = new LYRDlgItemFace(this, act);
  face->Action()->setCheckable(true);
  // A QActionGroup of its own gives the item the round mark, and choosing it again does not uncheck it. Which items exclude each
  // other depends on their fathers, which may still change.
  face->Action()->setActionGroup(new QActionGroup(face->Action()));
  LYRDlgSetFace(this, face);
}

// Nothing compares the new state with the old one, so with notify 1 RadIModify goes out even if
// the item was on already.
void LYRDlgRadioItem::SetState(int state, int notify) {
  // Only switching on touches other items; switching off may leave the group with none on. With A
  // and B under one father and C under another, switching B on clears A and leaves C.
  if (LYRDialog* menu = state & LYRDlgCheckOn ? GetParentDialog() : nullptr) {
    for (LYRDialog* other : LYRDialogData::Of(menu).owned) {
      const bool excluded = other != this && other->GetFather() == GetFather() && LYRSysDynamicCast<LYRDlgRadioItem>(other);
      if (excluded) LYRDialogData::Of(other).SetState(LYRDlgCheckOff);
    }
  }
  LYRDialogData::Of(this).SetState(state);
  // Sent last, so that a handler finds the other items already off.
  if (notify) SendNotification(this, GetRadIModifyNotification());
}

int LYRDlgRadioItem::GetState() const { return LYRDialogData::Of(this).state; }

// Separators

LYRDlgSeparatorItem::LYRDlgSeparatorItem(LYRDialog* parent, const LYRString& name, LYRDlgStyle style)
    : LYRDialog(parent, name, style) {
  // A separator has an action but no widget, hence the nullptr below.
  auto* action = new QAction;
  action->setSeparator(true);
  LYRDlgSetFace(this, new LYRDlgFace(this, nullptr, action));
}
