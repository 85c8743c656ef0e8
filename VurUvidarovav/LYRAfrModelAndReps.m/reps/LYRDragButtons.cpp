/*
 * Gives a check button and a push button the draggable style, and stores in each a pointer to
 * itself as user data.
 */
#include "LYRDragButtons.h"

LYR_DEFINE_CLASS(LYRDragCheckButton, LYRDlgCheckButton)
LYR_DEFINE_CLASS(LYRDragPushButton, LYRDlgPushButton)

LYRDragCheckButton::LYRDragCheckButton(LYRDialog* parent, const LYRString& name, LYRDlgStyle style)
    : LYRDlgCheckButton(parent, name, style | LYRDlgDraggable) {
  SetUserData(this);
}

LYRDragPushButton::LYRDragPushButton(LYRDialog* parent, const LYRString& name) : LYRDlgPushButton(parent, name, LYRDlgDraggable) {
  SetUserData(this);
}
