#pragma once

#include "LYROmbUndoRedoController.h"

// The object through which a model asks the undo history for an action, such as to forget all steps.
class LYRAfrUndoRedoController : public LYROmbUndoRedoController {
 public:
  int PerformAction(LYROmbUndoRedoAction* action) override;  // answers 0
  void* GetAssociatedSubscriber() override { return _subscriber; }
  void SetAssociatedSubscriber(void* model) { _subscriber = model; }

 private:
  void* _subscriber = nullptr;
};
