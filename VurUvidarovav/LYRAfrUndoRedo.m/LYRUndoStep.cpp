#include "LYRUndoStep.h"

#include "LYRActiveObject.h"
#include "LYRAfrUndoServices.h"
#include "LYRApplication.h"
#include "LYRFrmEditor.h"
#include "LYRUndoCommand.h"

static int openSteps = 0;  // the outermost instance makes the step

// Opens a transaction, for without one documents forget how to undo a change. What was selected since the last step belongs to
// the last step: undo of the new one brings back the present selection.
LYRUndoStep::LYRUndoStep(const LYRUnicodeString& title) : _title(title) {
  if (openSteps == 0) {
    // If the user has just entered an object, that becomes a step of its own before this one. While he is still entering it, its
    // step comes later.
    LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
    if (editor && !LYRAfrGetPathBeingActivated().GetSize()) editor->InternalGetActiveObject()->NotifyNewUIActiveObject();
    OmbUndoRedoContext context;
    int transaction = 0;
    LYRAfrNewTransaction(_title, context, 0, 1, transaction);
  }
  ++openSteps;
}

LYRUndoStep::~LYRUndoStep() {
  if (--openSteps > 0) return;
  LYRApplication::Try([this] {  // the command may be ending by an error already
    OmbUndoRedoContext context;
    LYRUndoCommand::Create(_title, nullptr, context, 1);
  });
}
