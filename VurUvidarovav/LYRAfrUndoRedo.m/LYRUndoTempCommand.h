#pragma once

#include "LYRAfrUndoServices.h"
#include "LYRCommand.h"

// Undoes or redoes one step when it is activated: the command that was running has ended by then.
class LYRUndoTempCommand : public LYRCommand {
  LYR_CLASS(LYRUndoTempCommand)
 public:
  static LYRUndoTempCommand* Start(LYRAfrUndoRedoMode mode, int keepRedo);
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* notification) override;

  LYRAfrUndoRedoMode GetMode() const { return _mode; }
  int KeepsRedo() const { return _keepRedo; }
  void SetKeepRedo(int keepRedo) { _keepRedo = keepRedo; }  // 0: neither this step nor others can be done again

 private:
  LYRUndoTempCommand(LYRAfrUndoRedoMode mode, int keepRedo);

  LYRAfrUndoRedoMode _mode;
  int _keepRedo;
};
