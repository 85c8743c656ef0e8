#pragma once

#include "LYRBase.h"

class LYRDialog;

// Base of the drag notifications. The source sends DragButton, EndDrop and CancelDrag; the target DragEnter, DragOver, DragLeave
// and Drop. The target is the innermost sensitive widget under the pointer; in the gaps of a toolbar, the nearest button.
// To start a drag, a handler of DragButton calls LYRInteractiveApplication::StartDrag. Only buttons and lists with the style
// LYRDlgDraggable send DragButton. To allow a drop, a handler of DragEnter or DragOver calls
// LYRInteractiveApplication::SetDropEffect.
class LYRDlgDragNotification : public LYRNotification {
  LYR_CLASS(LYRDlgDragNotification)
 public:
  struct State {
    LYRWeak<LYRDialog> source;
    int x = 0, y = 0;
    int allowedEffects = 0, keyboardState = 0, dropEffect = 0;
  };

  LYRDlgDragNotification();
  ~LYRDlgDragNotification() override;

  // The button or list in which the drag began. Null: it began in a viewer or in another program, or the widget has ended.
  LYRDialog* GetDragSource() const;
  void GetPosition(int& x, int& y) const;  // in the widget that hears of it; 0, 0 in DragLeave, EndDrop and CancelDrag
  int GetAllowedEffects() const;           // sum of LYRDropCopy and LYRDropMove
  int GetKeyboardState() const;            // sum of LYRDlgShift, LYRDlgControl and LYRDlgAlt
  int GetDropEffect() const;               // Drop and EndDrop: what the drop does; else 0

  void SetState(const State& state);  // called by the library, before it sends the notification

 private:
  State _state;
};
