/*
 * Compares each completed change of the UI-active object with the path kept from the last one, and
 * creates a LYRActiveObjectUndo when the user went Inside or Back.
 */
#include "LYRAfrUIActivationUndoRedoManager.h"

#include "LYRActiveObjectUndo.h"
#include "LYRFrmEditor.h"

LYR_DEFINE_CLASS(LYRAfrUIActivationUndoRedoManager, LYREventSubscriber)

LYRAfrUIActivationUndoRedoManager::LYRAfrUIActivationUndoRedoManager(LYRFrmEditor* editor) : LYRActivationUndoBase(editor) {}

void LYRAfrUIActivationUndoRedoManager::SetFirstUIActionTransaction(int transaction) {
  // The first number wins: 5 and then 8 leaves 5. Zero always resets.
  if (!transaction || !_firstTransaction) _firstTransaction = transaction;
}

void LYRAfrUIActivationUndoRedoManager::ChangeCompleted(LYRFrmEditor* editor) {
  if (!_plugged) return;
  const LYRPathElement uiActive = editor->GetUIActiveObject(), active = editor->GetActivePath();
  if (!uiActive.GetSize() || !active.GetSize()) return;
  if (!_mode && (_firstTransaction || !_levels.GetCount())) {
    const LYRUIActivationLevels::Change change = _levels.Enter(editor, uiActive, active);
    if (_former.GetSize() && (change == LYRUIActivationLevels::Inside || change == LYRUIActivationLevels::Back)) {
      OmbUndoRedoContext context;
      LYRActiveObjectUndo::Create(editor, _former, active, context);
    }
  }
  // Done even when no step was made, as during an undo, so that the next step starts from here and
  // not from an outdated path.
  _firstTransaction = 0;
  _globalUndo = nullptr;
  _former = uiActive;
}
