#include "LYRUIActiveUndoManager.h"

#include <algorithm>
#include <cstdlib>

#include "LYRActiveObjectUndo.h"
#include "LYRAfrUIUndoRedoManager.h"
#include "LYRFrmEditor.h"

LYR_DEFINE_CLASS(LYRUIActiveUndoManager, LYREventSubscriber)

LYRUIActiveUndoManager::LYRUIActiveUndoManager(LYRFrmEditor* editor) : LYRActivationUndoBase(editor) {}

void LYRUIActiveUndoManager::ChangeCompleted(LYRFrmEditor* editor) {
  if (_plugs < 0) return;
  _firstTransaction = std::abs(_firstTransaction);
  if (!_firstTransaction && _inEffect) return;
  const LYRPathElement uiActive = editor->GetUIActiveObject(), active = editor->GetActivePath();
  if (!uiActive.GetSize() || !active.GetSize()) return;
  if (_mode) {
    FollowHistory();
  } else {
    _levels.Cut(_inEffect);
    if (_levels.Enter(editor, uiActive, active) == LYRUIActivationLevels::Inside) MakeStep();
    _inEffect = _levels.GetCount();
    _globalUndo = nullptr;
  }
  _mode = LYRAfrNoUndoRedo;
  _firstTransaction = 0;
  _firstLeft = {};
}

// The change was made by an undo or redo. Transactions that were opened meanwhile belong to that step.
void LYRUIActiveUndoManager::FollowHistory() {
  const bool undo = _mode == LYRAfrUndoRuns;
  if (undo && _inEffect > 1) --_inEffect;
  if (!undo && _inEffect < _levels.GetCount()) ++_inEffect;
  const LYRUndoRequest* step = undo ? History::GetLastRedoRequest() : History::GetLastUndoRequest();
  if (step) History::CommitTransaction(step->GetFirstTransaction() + 1, History::GetCurrentTransaction());
}

// The step leads from the outer object to the one that was entered. Steps that were made during the change become parts of it.
void LYRUIActiveUndoManager::MakeStep() {
  const size_t last = _levels.GetCount() - 1;
  OmbUndoRedoContext context;
  LYRActiveObjectUndo* step = LYRActiveObjectUndo::Create(_editor.Get(), _levels[last - 1].active, _levels[last].active, context);
  for (int slot = History::GetUndoNumber(step) - 1; const LYRUndoRequest* before = History::GetUndoByNum(slot); --slot) {
    const int transaction = before->GetFirstTransaction();
    if (before == _globalUndo.Get() || transaction < _firstTransaction) break;
    step->AddTransaction(transaction);
  }
}
