/*
 * Relays the editor's change of UI-active object to the derived class, and joins steps that
 * SetGlobalUndo receives one after another.
 */
#include "LYRActivationUndoBase.h"

#include "LYRAfrUIUndoRedoManager.h"
#include "LYRFrmEditor.h"
#include "LYRUndoRequest.h"

LYRActivationUndoBase::LYRActivationUndoBase(LYRFrmEditor* editor) : _editor(editor) {
  AddCallback(this, editor, LYRFrmEditor::UIACTIVEOBJECT_CHANGECOMPLETED(), &LYRActivationUndoBase::UIActiveChangeCompletedCB);
}

void LYRActivationUndoBase::SetGlobalUndo(LYRUndoRequest* step) {
  // If the earlier step is gone, the weak pointer is null and nothing is joined.
  if (_globalUndo && step) step->AddUndoUntilNum(LYRAfrUIUndoRedoManager::GetUndoNumber(_globalUndo.Get()));
  _globalUndo = step;
}

void LYRActivationUndoBase::UIActiveChangeCompletedCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  if (LYRFrmEditor* editor = _editor.Get()) ChangeCompleted(editor);
}
