#pragma once

#include "LYROmbUndoRedoController.h"

// Through this one a model asks the undo history for something.
class LYRAfrUndoRedoController : public LYROmbUndoRedoController {
 public:
  int PerformAction(LYROmbUndoRedoAction* action) override;  // answers 0
  void* GetAssociatedSubscriber() override { return _subscriber; }
  void SetAssociatedSubscriber(void* model) { _subscriber = model; }

 private:
  void* _subscriber = nullptr;
};
