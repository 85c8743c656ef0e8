#pragma once

#include "LYRAfrUndoServices.h"
#include "LYRCommand.h"

// Ends the running command and then undoes or redoes one step. To run it, make one with new.
class LYRUndoTempCommand : public LYRCommand {
  LYR_CLASS(LYRUndoTempCommand)
 public:
  explicit LYRUndoTempCommand(LYRAfrUndoRedoMode mode, int keepRedo = 1);
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* notification) override;

  LYRAfrUndoRedoMode GetMode() const { return _mode; }
  int KeepsRedo() const { return _keepRedo; }
  void SetKeepRedo(int keepRedo) { _keepRedo = keepRedo; }  // 0: after the undo, nothing can be redone

 private:
  LYRAfrUndoRedoMode _mode;
  int _keepRedo;
};
