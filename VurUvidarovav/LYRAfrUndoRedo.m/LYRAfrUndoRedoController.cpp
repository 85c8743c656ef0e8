/*
 * Turns the actions that models ask for into calls of the undo services, and answers 0 whatever
 * these return.
 */
#include "LYRAfrUndoRedoController.h"

#include "LYRAfrUndoServices.h"

int LYRAfrUndoRedoController::PerformAction(LYROmbUndoRedoAction* action) {
  int transaction = 0;
  // Read before the switch, since commit and undo act on the current transaction. With 0,
  // LYRAfrCommitTransaction refuses.
  LYRAfrGetCurrentTransaction(transaction);
  switch (action->type) {
    case OmbPurgeUndoRedoLog:
      LYRAfrEmptyUndoRedoStacks();
      break;
    case OmbPurgeUndoLog:
      LYRAfrEmptyUndoStack();
      break;
    case OmbPurgeRedoLog:
      LYRAfrEmptyRedoStack();
      break;
    case OmbNewTransaction:
      LYRAfrNewTransaction("LYRAfrUndoRedoController::PerformAction(OmbNewTransaction)", transaction);
      break;
    case OmbConcatenateTransaction:
      LYRAfrCommitTransaction(transaction);
      break;
    case OmbUndoTransaction:
      LYRAfrUndoTransaction(transaction);
      break;
  }
  return 0;
}
