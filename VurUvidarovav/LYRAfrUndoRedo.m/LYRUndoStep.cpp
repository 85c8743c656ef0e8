#include "LYRUndoStep.h"

#include "LYRActiveObject.h"
#include "LYRAfrUndoServices.h"
#include "LYRApplication.h"
#include "LYRFrmEditor.h"
#include "LYRUndoCommand.h"

static int openSteps = 0;  // the outermost one makes the step

// Without an open transaction documents forget how to undo a change. And what was selected since the last step belongs to that
// one: undo comes back to the selection of this moment.
LYRUndoStep::LYRUndoStep(const LYRUnicodeString& title) : _title(title) {
  if (openSteps == 0) {
    // An object that was entered before is a step of its own, below this one. One that is being entered will be.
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
