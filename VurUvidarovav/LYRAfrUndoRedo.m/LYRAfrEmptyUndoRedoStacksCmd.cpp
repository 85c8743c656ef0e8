#include "LYRAfrUndoServices.h"
#include "LYRCommand.h"

// Forgets all steps at once; what was done stays done.
class LYRAfrEmptyUndoRedoStacksCmd : public LYRCommand {
  LYR_CLASS(LYRAfrEmptyUndoRedoStacksCmd)
 public:
  LYRAfrEmptyUndoRedoStacksCmd() : LYRCommand(nullptr, "LYRAfrEmptyUndoRedoStacksCmd") {
    LYRAfrEmptyUndoRedoStacks();
    int transaction = 0;
    LYRAfrNewTransaction("LYRAfrEmptyUndoRedoStacksCmd", transaction);
    RequestDelayedDestruction();
  }
};
LYR_DEFINE_CLASS(LYRAfrEmptyUndoRedoStacksCmd, LYRCommand)
LYR_CREATOR(LYRAfrEmptyUndoRedoStacksCmd)
