/*
 * Makes moves into and out of an edited object undoable by storing two active paths. Create builds
 * the title from the leaf of the redo path and enters the step in the history. Undo and Redo first
 * run the base class, then set their path through SetActivePath.
 */
#include "LYRActiveObjectUndo.h"

#include "LYRActiveObject.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRAfrUIUndoRedoManager.h"
#include "LYRCatalogs.h"
#include "LYRDocument.h"
#include "LYRFrmEditor.h"
#include "LYRIAlias.h"

LYR_DEFINE_CLASS(LYRActiveObjectUndo, LYRUndoRequest)

namespace {

// "Activation of Part Design Wheel".
LYRUnicodeString MakeTitle(LYRBaseUnknown* object) {
  const auto text = [](const char* key, const char* otherwise) {
    return LYRMsgCatalog::BuildMessage("UndoRedo", key, nullptr, 0, otherwise);
  };
  // Static: the two texts are looked up once, when the first title is made.
  static const LYRUnicodeString activation = text("UndoRedo.UIActivationTxt", "Activation of"),
                                edition = text("UndoRedo.UIStartEditionTxt", "Start Edition");
  const bool folds = LYRAfrIsOldUIActivationManagementActive();
  const LYRUnicodeString title = folds ? edition : activation, what = LYRActiveObjectUndo::Describe(object);
  // With folds this gives "Start Edition : Part Design Wheel". An object without a description
  // gets the bare title.
  return what.IsEmpty() ? title : title + (folds ? " : " : " ") + what;
}

}  // namespace

LYRUnicodeString LYRActiveObjectUndo::Describe(LYRBaseUnknown* object) {
  LYRUnicodeString text, alias;
  if (const LYRIUIActivate_var edited = object) {
    const LYRString workshop = edited->GetWorkshop();
    if (!workshop.IsEmpty()) text = LYRMsgCatalog::BuildMessage(workshop, workshop + ".Title", nullptr, 0, workshop);
  }
  if (const LYRIAlias_var named = object) named->GetAlias(alias);
  // The space goes in only between two non-empty parts; if one is missing, text + alias is just
  // the other.
  return text.IsEmpty() || alias.IsEmpty() ? text + alias : text + " " + alias;
}

LYRActiveObjectUndo* LYRActiveObjectUndo::Create(LYRFrmEditor* editor, const LYRPathElement& undoPath,
                                                 const LYRPathElement& redoPath, OmbUndoRedoContext& context) {
  // Only redoPath names the step, so leaving an object is titled after the one that becomes
  // active.
  auto* step = new LYRActiveObjectUndo(MakeTitle(redoPath.GetLeaf()), undoPath, redoPath);
  step->SetEditor(editor);
  return step->EnterHistory(context) ? step : nullptr;
}

LYRActiveObjectUndo::LYRActiveObjectUndo(const LYRUnicodeString& title, const LYRPathElement& undoPath,
                                         const LYRPathElement& redoPath)
    : LYRUndoRequest(title), _undoPath(undoPath), _redoPath(redoPath) {
  SetPurgeable(!LYRAfrIsOldUIActivationManagementActive());
  SetExclusive(1);
}

void LYRActiveObjectUndo::Undo() {
  LYRUndoRequest::Undo();
  SetActivePath(_undoPath);
}

void LYRActiveObjectUndo::Redo() {
  LYRUndoRequest::Redo();
  SetActivePath(_redoPath);
}

// The change is announced as complete at once, so that the next step begins at this path.
void LYRActiveObjectUndo::SetActivePath(const LYRPathElement& path) const {
  const LYRHandle<LYRFrmEditor> editor = GetEditor();
  // Without its editor the step has no active path to change.
  if (!editor) return;
  editor->SetActivePath(path);
  editor->InternalGetActiveObject()->NotifyNewUIActiveObject();
}

bool LYRActiveObjectUndo::IsIn(const LYRDocument* document) const {
  // One side is enough: a step from document A to document B is in both.
  return (_undoPath[1] && _undoPath[1]->IsEqual(document)) || (_redoPath[1] && _redoPath[1]->IsEqual(document));
}
