/*
 * Empties the undo and redo stacks as a command that does its whole work in the constructor.
 */
#include "LYRAfrUndoServices.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCommand.h"

// Forgets all steps at once; what was done stays done.
class LYRAfrEmptyUndoRedoStacksCmd : public LYRCommand {
  LYR_CLASS(LYRAfrEmptyUndoRedoStacksCmd)
 public:
  LYRAfrEmptyUndoRedoStacksCmd() : LYRCommand(nullptr, "LYRAfrEmptyUndoRedoStacksCmd") {
    LYRAfrEmptyUndoRedoStacks();
    // Without a frame the stacks are emptied all the same, only without a message.
    if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) {
      frame->SetMessage(LYRApplicationFrame::Information,
                        LYRMsgCatalog::BuildMessage("UndoRedo", "HistoryEmpty", nullptr, 0, "The undo history is empty"));
    }
    int transaction = 0;
    LYRAfrNewTransaction("LYRAfrEmptyUndoRedoStacksCmd", transaction);
    // Delayed, since the constructor is still running on this object.
    RequestDelayedDestruction();
  }
};
LYR_DEFINE_CLASS(LYRAfrEmptyUndoRedoStacksCmd, LYRCommand)
LYR_CREATOR(LYRAfrEmptyUndoRedoStacksCmd)
