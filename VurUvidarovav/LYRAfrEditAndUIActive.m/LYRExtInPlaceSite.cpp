/*
 * Remembers, per editor, the path of the UI-active object when an in-place site is activated, and
 * puts it back into the editor on deactivation, unless NewUIActivationALG is set. Both calls work
 * on the editor at work and answer 0 without one. The 3D site keeps a model matrix derived from
 * that of its father.
 */
#include "LYRExtInPlaceSite.h"

#include "LYREnvironment.h"
#include "LYRFrmEditor.h"
#include "LYRPathElement.h"

LYR_DEFINE_CLASS(LYRExtInPlaceSite, LYRInPlaceSite)
LYR_DEFINE_CLASS(LYRExtInPlace3DSite, LYRInPlace3DSite)
LYR_DEFINE_CLASS(LYRExtInPlaceSiteVeto, LYRIInPlaceSiteVeto)
LYR_DEFINE_EXTENSION(LYRFrmDocumentSite, LYRExtInPlaceSite, "LYRDocument")
LYR_ADAPTER(LYRInPlaceSite, LYRFrmDocumentSite)

LYRExtInPlaceSite::Record* LYRExtInPlaceSite::Find(LYRFrmEditor* editor) {
  // Records whose editor is gone are dropped first, so a pointer answered here must not be kept
  // across another call of Find.
  std::erase_if(_records, [](const Record& record) { return !record.editor; });
  for (Record& record : _records) {
    if (record.editor.Get() == editor) return &record;
  }
  return nullptr;
}

int LYRExtInPlaceSite::OnUIActivate() {
  LYRFrmEditor* editor = LYRFrmEditor::GetEditorAtWork();
  if (!editor) return 0;
  Record* record = Find(editor);
  if (!record) record = &_records.emplace_back(Record{editor, {}});
  // A reused record still holds the path of the previous activation.
  record->path.clear();
  const LYRPathElement& active = editor->GetUIActiveObject();
  for (int i = 1; i <= active.GetSize(); ++i) record->path.push_back(active[i]);
  return 1;
}

int LYRExtInPlaceSite::OnUIDeactivate() {
  LYRFrmEditor* editor = LYRFrmEditor::GetEditorAtWork();
  if (!editor) return 0;
  if (LYRGetEnv("NewUIActivationALG")) return 1;
  const Record* record = Find(editor);
  if (!record) return 0;
  LYRPathElement path;
  for (const LYRBaseUnknown_WR& object : record->path) path.AddChildElement(object.Get());
  editor->SetUIActiveObject(path);
  return 1;
}

HRESULT LYRExtInPlace3DSite::GetModelMatrix(LYRMathTransformation* matrix) {
  if (!matrix) return S_FALSE;
  *matrix = _modelMatrix;
  return S_OK;
}

HRESULT LYRExtInPlace3DSite::ComputeModelMatrix(LYRInPlace3DSite* father) {
  if (!father) return S_FALSE;
  LYRMathTransformation matrix, local;
  // The matrix of the father is read as it stands, so a father of this class must have computed
  // its own first.
  father->GetModelMatrix(&matrix);
  GetLocalTransfo(local, father);
  _modelMatrix = matrix * local;
  return S_OK;
}
