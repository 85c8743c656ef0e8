#pragma once

#include "LYROmbUndoRedoController.h"

// The one object through which models ask the undo history for an action, such as to forget all steps.
class LYRAfrUndoRedoController : public LYROmbUndoRedoController {
 public:
  int PerformAction(LYROmbUndoRedoAction* action) override;  // answers 0
  void* GetAssociatedSubscriber() override { return _subscriber; }
  void SetAssociatedSubscriber(void* model) { _subscriber = model; }

 private:
  void* _subscriber = nullptr;
};
