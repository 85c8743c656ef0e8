#include "LYRUndoTempCommand.h"

#include "LYRAfrUIUndoRedoManager.h"

LYR_DEFINE_CLASS(LYRUndoTempCommand, LYRCommand)

LYRUndoTempCommand::LYRUndoTempCommand(LYRAfrUndoRedoMode mode, int keepRedo)
    : LYRCommand(nullptr, "LYRUndoTempCommand"), _mode(mode), _keepRedo(keepRedo) {}

LYRUndoTempCommand* LYRUndoTempCommand::Start(LYRAfrUndoRedoMode mode, int keepRedo) {
  auto* command = new LYRUndoTempCommand(mode, keepRedo);
  command->RequestStatusChange(LYRCommandTakeOver);
  return command;
}

LYRStatusChangeRC LYRUndoTempCommand::Activate(LYRCommand*, LYRNotification*) {
  RequestDelayedDestruction();
  LYRAfrUIUndoRedoManager::ExecuteExclusive(this);
  return 0;
}
