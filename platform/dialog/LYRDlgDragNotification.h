#pragma once

#include "LYRBase.h"

class LYRDialog;

// Base of the seven drag notifications: DragButton, EndDrop and CancelDrag of the source; DragEnter, DragOver, DragLeave and
// Drop of the target.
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

  LYRDialog* GetDragSource() const;        // where it began; null: outside, or gone
  void GetPosition(int& x, int& y) const;  // in the target
  int GetAllowedEffects() const;
  int GetKeyboardState() const;
  int GetDropEffect() const;  // EndDrop: what was done; CancelDrag: 0

  void SetState(const State& state);  // by the library, before it sends it

 private:
  State _state;
};
