/*
 * Carries the facts of one drag event to its handlers: SetState stores a copy of them before the
 * sending and the getters read that copy, so later changes to the drag in progress do not alter
 * it.
 */
#include "LYRDlgDragNotification.h"

#include "LYRDialog.h"

LYR_DEFINE_CLASS(LYRDlgDragNotification, LYRNotification)

LYRDlgDragNotification::LYRDlgDragNotification() = default;
LYRDlgDragNotification::~LYRDlgDragNotification() = default;

LYRDialog* LYRDlgDragNotification::GetDragSource() const { return _state.source.Get(); }

void LYRDlgDragNotification::GetPosition(int& x, int& y) const {
  x = _state.x;
  y = _state.y;
}

int LYRDlgDragNotification::GetAllowedEffects() const { return _state.allowedEffects; }

int LYRDlgDragNotification::GetKeyboardState() const { return _state.keyboardState; }

int LYRDlgDragNotification::GetDropEffect() const { return _state.dropEffect; }

void LYRDlgDragNotification::SetState(const State& state) { _state = state; }
