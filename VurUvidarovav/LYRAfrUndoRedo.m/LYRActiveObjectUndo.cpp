#include "LYRActiveObjectUndo.h"

#include "LYRAfrObjectInterfaces.h"
#include "LYRAfrUIUndoRedoManager.h"
#include "LYRCatalogs.h"
#include "LYRCSO.h"
#include "LYRDocument.h"
#include "LYRFrmEditor.h"
#include "LYRIAlias.h"

LYR_DEFINE_CLASS(LYRActiveObjectUndo, LYRUndoRequest)

namespace {

// "Activation of Part Design Wheel": the object as its workshop and its alias name it.
LYRUnicodeString MakeTitle(LYRBaseUnknown* object) {
  static const LYRUnicodeString prefix =
      LYRMsgCatalog::BuildMessage("UndoRedo", "UndoRedo.UIActivationTxt", nullptr, 0, "Activation of");
  LYRUnicodeString title = prefix;
  if (const LYRIUIActivate_var edited = object) {
    const LYRString workshop = edited->GetWorkshop();
    if (!workshop.IsEmpty()) title += " " + LYRMsgCatalog::BuildMessage(workshop, workshop + ".Title", nullptr, 0, workshop);
  }
  LYRUnicodeString alias;
  if (const LYRIAlias_var named = object) named->GetAlias(alias);
  return alias.IsEmpty() ? title : title + " " + alias;
}

}  // namespace

LYRActiveObjectUndo* LYRActiveObjectUndo::Create(const LYRPathElement& undoPath, const LYRPathElement& redoPath,
                                                 OmbUndoRedoContext& context) {
  auto* step = new LYRActiveObjectUndo(MakeTitle(redoPath.GetLeaf()), undoPath, redoPath);
  return step->EnterHistory(context) ? step : nullptr;
}

LYRActiveObjectUndo::LYRActiveObjectUndo(const LYRUnicodeString& title, const LYRPathElement& undoPath,
                                         const LYRPathElement& redoPath)
    : LYRUndoRequest(title), _undoPath(undoPath), _redoPath(redoPath) {
  _selection.Gather(LYRAfrUIUndoRedoManager::GetPreviousSelection());
  SetExclusive(1);
}

void LYRActiveObjectUndo::Undo() {
  LYRUndoRequest::Undo();
  const LYRWeak<LYRFrmEditor> editor = LYRFrmEditor::GetCurrentEditor();
  if (!editor) return;
  editor.Get()->SetActivePath(_undoPath);
  if (LYRCSO* selected = editor ? editor.Get()->GetCSO() : nullptr) selected->AddSO(&_selection, LYRCSO::Replace);
}

void LYRActiveObjectUndo::Redo() {
  LYRUndoRequest::Redo();
  if (LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor()) editor->SetActivePath(_redoPath);
}

bool LYRActiveObjectUndo::IsIn(const LYRDocument* document) const {
  return (_undoPath[1] && _undoPath[1]->IsEqual(document)) || (_redoPath[1] && _redoPath[1]->IsEqual(document));
}
