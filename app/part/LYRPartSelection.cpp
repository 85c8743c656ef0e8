#include "LYRPartSelection.h"

#include <unordered_set>

#include "LYRCatalogs.h"
#include "LYRCSO.h"
#include "LYRFrmEditor.h"
#include "LYRPathElement.h"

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

LYRPartSelection::Boxes LYRPartSelection::GetBoxes(LYRFrmEditor* editor) {
  Boxes selected, boxes;
  std::unordered_set<const LYRPartBox*> set;
  if (!editor || !LYRSysDynamicCast<LYRPart>(editor->GetDocument())) return boxes;
  const LYRCSO& selection = *editor->GetCSO();
  for (int i = 1; i <= selection.GetSize(); ++i) {
    const LYRHandle<LYRPathElement> path = selection.GetElement(i);
    auto* box = path ? LYRSysDynamicCast<LYRPartBox>(path->GetLeaf()) : nullptr;
    if (box && box->GetFather() && set.insert(box).second) selected.Append(box);
  }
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
  if (!GetPart()) return;
  LYRSO paths;
  for (const LYRHandle<LYRPartBox>& box : boxes) {
    if (!box) continue;  // the part refused it
    paths.AddElement(GetPath(box.Get()).Get());
  }
  LYRFrmEditor::GetCurrentEditor()->GetCSO()->AddSO(&paths, LYRCSO::Replace);
}

LYRUnicodeString LYRGetPartStepTitle(const LYRString& name) {
  return LYRMsgCatalog::BuildMessage("BoxWorkshop", "Step." + name, nullptr, 0, name);
}
