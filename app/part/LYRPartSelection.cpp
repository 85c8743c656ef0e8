/*
 * Translates between the editor's selection and lists of boxes. Reading starts in GetEachBox,
 * which drops roots and repeats; GetBoxes then walks the tree of the part to bring those boxes
 * into tree order. Writing goes through Select, which has GetPath build a full path for each box.
 */
#include "LYRPartSelection.h"

#include <unordered_set>

#include "LYRCatalogs.h"
#include "LYRDocumentEditing.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRSelectedObjects.h"
#include "LYRVisReframe.h"

LYRPart* LYRPartSelection::GetPart() { return LYRGetCurrentDocument<LYRPart>(); }

// When the active object's leaf is no box, the cast gives null and the root takes its place.
LYRPartBox* LYRPartSelection::GetActive() {
  LYRPart* part = GetPart();
  if (!part) return nullptr;
  auto* active = LYRSysDynamicCast<LYRPartBox>(LYRFrmEditor::GetCurrentEditor()->GetUIActiveObject().GetLeaf());
  return active ? active : part->GetRoot();
}

LYRPartSelection::Boxes LYRPartSelection::GetBoxes() { return GetBoxes(LYRFrmEditor::GetCurrentEditor()); }

LYRPartSelection::Boxes LYRPartSelection::GetEachBox(LYRFrmEditor* editor) {
  Boxes boxes;
  std::unordered_set<const LYRPartBox*> set;
  if (!editor || !LYRSysDynamicCast<LYRPart>(editor->GetDocument())) return boxes;
  // A box that comes up twice keeps only its first place, so the order of selection survives.
  for (const LYRHandle<LYRPartBox>& box : LYRGetSelectedObjects<LYRPartBox>(editor))
    if (box->GetFather() && set.insert(box.Get()).second) boxes.Append(box);
  return boxes;
}

// Does not go below a selected box: with A selected and B selected inside it, only A is appended.
static void Collect(const LYRPartBox& above, const std::unordered_set<const LYRPartBox*>& selected,
                    LYRPartSelection::Boxes& boxes) {
  for (const LYRHandle<LYRPartBox>& box : above.GetBoxes()) {
    if (selected.contains(box.Get()))
      boxes.Append(box);
    else
      Collect(*box.Get(), selected, boxes);
  }
}

LYRPartSelection::Boxes LYRPartSelection::GetBoxes(LYRFrmEditor* editor) {
  std::unordered_set<const LYRPartBox*> selected;
  for (const LYRHandle<LYRPartBox>& box : GetEachBox(editor)) selected.insert(box.Get());
  Boxes boxes;
  // The cast needs no check: GetEachBox gives boxes only for an editor whose document is a part.
  if (!selected.empty()) Collect(*static_cast<LYRPart*>(editor->GetDocument())->GetRoot(), selected, boxes);
  return boxes;
}

LYRHandle<LYRPathElement> LYRPartSelection::GetPath(LYRPartBox* box) {
  auto path = LYRNew<LYRPathElement>();
  // Climbs from the box to its root, so the part has to be added last to stand in front.
  for (LYRPartBox* each = box; each; each = each->GetFather()) path->AddFatherElement(each);
  path->AddFatherElement(box->GetDocument());
  return path;
}

void LYRPartSelection::Select(const Boxes& boxes) {
  if (GetPart()) LYRSelectObjects(boxes, &GetPath);
}

// The part may have refused some boxes, and a subscriber may have switched to another document.
void LYRPartSelection::SelectNew(const Boxes& boxes) {
  Boxes added = boxes;
  added.RemoveNulls();
  // These lists count from 1, so this is the first box.
  if (!added.Size() || added[1]->GetDocument() != GetPart()) return;
  Select(added);
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  const LYRFrmWindow* window = layout ? layout->GetCurrentWindow() : nullptr;
  if (GetPart() && window) LYRBringIntoView(*LYRFrmEditor::GetCurrentEditor()->GetHSO(), window->GetViewer());
}

LYRUnicodeString LYRGetPartStepTitle(const LYRString& name) {
  return LYRMsgCatalog::BuildMessage("BoxWorkshop", "Step." + name, nullptr, 0, name);
}
