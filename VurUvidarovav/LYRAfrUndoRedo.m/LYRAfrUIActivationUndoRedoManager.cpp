#include "LYRAfrUIActivationUndoRedoManager.h"

#include "LYRActiveObjectUndo.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRAfrUIUndoRedoManager.h"
#include "LYRFrmEditor.h"

LYR_DEFINE_CLASS(LYRAfrUIActivationUndoRedoManager, LYREventSubscriber)

namespace {

// A path without any object begins every other.
bool BeginsWith(const LYRPathElement& path, const LYRPathElement& beginning) {
  if (beginning.GetSize() > path.GetSize()) return false;
  for (int i = 1; i <= beginning.GetSize(); ++i) {
    if (path[i] != beginning[i]) return false;
  }
  return true;
}

// The path down to that object; all of it when the object is not in it.
LYRPathElement DownTo(const LYRPathElement& path, const LYRBaseUnknown* last) {
  LYRPathElement begin;
  for (int i = 1; i <= path.GetSize(); ++i) {
    begin.AddChildElement(path[i]);
    if (path[i] == last) break;
  }
  return begin;
}

}  // namespace

LYRAfrUIActivationUndoRedoManager::LYRAfrUIActivationUndoRedoManager(LYRFrmEditor* editor) : _editor(editor) {
  AddCallback(this, editor, LYRFrmEditor::UIACTIVEOBJECT_CHANGECOMPLETED(),
              &LYRAfrUIActivationUndoRedoManager::UIActiveChangeCompletedCB);
}

void LYRAfrUIActivationUndoRedoManager::SetFirstUIActionTransaction(int transaction) {
  if (!transaction || !_firstTransaction) _firstTransaction = transaction;
}

void LYRAfrUIActivationUndoRedoManager::SetGlobalUndo(LYRUndoRequest* step) {
  if (_globalUndo && step) step->AddUndoUntilNum(LYRAfrUIUndoRedoManager::GetUndoNumber(_globalUndo));
  _globalUndo = step;
}

void LYRAfrUIActivationUndoRedoManager::UIActiveChangeCompletedCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  LYRFrmEditor* editor = _editor.Get();
  if (!editor || !_plugged) return;
  const LYRPathElement uiActive = editor->GetUIActiveObject(), active = editor->GetActivePath();
  if (!uiActive.GetSize() || !active.GetSize()) return;
  if (!_mode && (_firstTransaction || _levels.empty())) {
    if (EnterLevel(uiActive, active) && _former.GetSize()) {
      OmbUndoRedoContext context;
      LYRActiveObjectUndo::Create(_former, active, context);
    }
  }
  _firstTransaction = 0;
  _globalUndo = nullptr;
  _former = uiActive;
}

// True: the change is a step. That is one inside what was entered before, or back to it.
bool LYRAfrUIActivationUndoRedoManager::EnterLevel(const LYRPathElement& uiActive, const LYRPathElement& active) {
  if (_levels.empty()) Seed(uiActive, active);
  const bool isFirst = _levels.empty();
  while (!_levels.empty() && !BeginsWith(uiActive, _levels.back().uiActive)) _levels.pop_back();
  if (!isFirst && (_levels.empty() || _levels.back().uiActive == uiActive)) return !_levels.empty();

  // The active path can leave out the document, in which the UI-active one begins.
  LYRPathElement aligned = active;
  if (uiActive[1] != active[1] && uiActive[2] == active[1]) {
    aligned = uiActive;
    aligned.RemoveElement(uiActive[1]);
  }
  _levels.push_back({uiActive, aligned});
  return !isFirst;
}

// An editor that opens inside an object can leave it.
void LYRAfrUIActivationUndoRedoManager::Seed(const LYRPathElement& uiActive, const LYRPathElement& active) {
  const LYRInPlaceSite_var site = _editor.Get()->GetDeactivationSite();
  if (!site || uiActive[1]->IsEqual(site.Get())) return;
  int i = 1;
  while (i <= uiActive.GetSize() && !LYRIUIActivate_var(uiActive[i])) ++i;
  if (i < uiActive.GetSize()) _levels.push_back({DownTo(uiActive, uiActive[i]), DownTo(active, uiActive[i])});
}
