#include "LYRPartSelection.h"

#include <unordered_set>

#include "LYRCatalogs.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRSelectedObjects.h"
#include "LYRVisReframe.h"

LYRPart* LYRPartSelection::GetPart() {
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  return editor ? LYRSysDynamicCast<LYRPart>(editor->GetDocument()) : nullptr;
}

LYRPartBox* LYRPartSelection::GetActive() {
  LYRPart* part = GetPart();
  if (!part) return nullptr;
  auto* active = LYRSysDynamicCast<LYRPartBox>(LYRFrmEditor::GetCurrentEditor()->GetUIActiveObject().GetLeaf());
  return active ? active : part->GetRoot();
}

static bool IsBelow(const LYRPartBox* box, const std::unordered_set<const LYRPartBox*>& others) {
  while ((box = box->GetFather()))
    if (others.contains(box)) return true;
  return false;
}

LYRPartSelection::Boxes LYRPartSelection::GetBoxes() { return GetBoxes(LYRFrmEditor::GetCurrentEditor()); }

LYRPartSelection::Boxes LYRPartSelection::GetEachBox(LYRFrmEditor* editor) {
  Boxes boxes;
  std::unordered_set<const LYRPartBox*> set;
  if (!editor || !LYRSysDynamicCast<LYRPart>(editor->GetDocument())) return boxes;
  for (const LYRHandle<LYRPartBox>& box : LYRGetSelectedObjects<LYRPartBox>(editor))
    if (box->GetFather() && set.insert(box.Get()).second) boxes.Append(box);
  return boxes;
}

LYRPartSelection::Boxes LYRPartSelection::GetBoxes(LYRFrmEditor* editor) {
  const Boxes selected = GetEachBox(editor);
  std::unordered_set<const LYRPartBox*> set;
  for (const LYRHandle<LYRPartBox>& box : selected) set.insert(box.Get());
  Boxes boxes;
  for (const LYRHandle<LYRPartBox>& box : selected)
    if (!IsBelow(box.Get(), set)) boxes.Append(box);
  return boxes;
}

LYRHandle<LYRPathElement> LYRPartSelection::GetPath(LYRPartBox* box) {
  auto path = LYRNew<LYRPathElement>();
  for (LYRPartBox* each = box; each; each = each->GetFather()) path->AddFatherElement(each);
  path->AddFatherElement(box->GetDocument());
  return path;
}

void LYRPartSelection::Select(const Boxes& boxes) {
  if (GetPart()) LYRSelectObjects(boxes, &GetPath);
}

// The part may have refused some, and whoever heard of them may have gone to another document.
void LYRPartSelection::SelectNew(const Boxes& boxes) {
  Boxes added = boxes;
  added.RemoveNulls();
  if (!added.Size() || added[1]->GetDocument() != GetPart()) return;
  Select(added);
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  const LYRFrmWindow* window = layout ? layout->GetCurrentWindow() : nullptr;
  if (GetPart() && window) LYRBringIntoView(*LYRFrmEditor::GetCurrentEditor()->GetHSO(), window->GetViewer());
}

LYRUnicodeString LYRGetPartStepTitle(const LYRString& name) {
  return LYRMsgCatalog::BuildMessage("BoxWorkshop", "Step." + name, nullptr, 0, name);
}
