/*
 * Carries out one undo or redo as an exclusive command: Activate requests its own delayed
 * destruction, then hands itself to LYRAfrUIUndoRedoManager::ExecuteExclusive.
 */
#include "LYRUndoTempCommand.h"

#include "LYRAfrUIUndoRedoManager.h"

LYR_DEFINE_CLASS(LYRUndoTempCommand, LYRCommand)

LYRUndoTempCommand::LYRUndoTempCommand(LYRAfrUndoRedoMode mode, int keepRedo)
    : LYRCommand(nullptr, "LYRUndoTempCommand", LYRCommandExclusive), _mode(mode), _keepRedo(keepRedo) {}

LYRStatusChangeRC LYRUndoTempCommand::Activate(LYRCommand*, LYRNotification*) {
  RequestDelayedDestruction();
  LYRAfrUIUndoRedoManager::ExecuteExclusive(this);
  return 0;
}
