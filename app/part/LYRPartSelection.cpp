#include "LYRPartSelection.h"

#include <unordered_set>

#include "LYRAfrUndoServices.h"
#include "LYRCatalogs.h"
#include "LYRCSO.h"
#include "LYRFrmEditor.h"
#include "LYRIModelUndoRedoManager.h"
#include "LYRPathElement.h"
#include "LYRUndoCommand.h"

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

LYRPartSelection::Boxes LYRPartSelection::GetBoxes() {
  Boxes selected, boxes;
  std::unordered_set<const LYRPartBox*> set;
  if (!GetPart()) return boxes;
  const LYRCSO& selection = *LYRFrmEditor::GetCurrentEditor()->GetCSO();
  for (int i = 1; i <= selection.GetSize(); ++i) {
    const LYRHandle<LYRPathElement> path = selection.GetElement(i);
    auto* box = path ? LYRSysDynamicCast<LYRPartBox>(path->GetLeaf()) : nullptr;
    if (box && box->GetFather() && set.insert(box).second) selected.Append(box);
  }
  for (const LYRHandle<LYRPartBox>& box : selected)
    if (!IsBelow(box.Get(), set)) boxes.Append(box);
  return boxes;
}

void LYRPartSelection::Select(const Boxes& boxes) {
  LYRPart* part = GetPart();
  if (!part) return;
  LYRSO paths;
  for (const LYRHandle<LYRPartBox>& box : boxes) {
    if (!box) continue;  // the part refused it
    const auto path = LYRNew<LYRPathElement>();
    for (LYRPartBox* each = box.Get(); each; each = each->GetFather()) path->AddFatherElement(each);
    path->AddFatherElement(part);
    paths.AddElement(path.Get());
  }
  LYRFrmEditor::GetCurrentEditor()->GetCSO()->AddSO(&paths, LYRCSO::Replace);
}

// What was selected since the last step belongs to that one: undo comes back to the selection of this moment.
LYRPartStep::LYRPartStep(const LYRString& name, const LYRString& catalog)
    : _title(LYRMsgCatalog::BuildMessage(catalog, "Step." + name, nullptr, 0, name)) {
  OmbUndoRedoContext context;
  int transaction = 0;
  LYRAfrNewTransaction(_title, context, 0, 1, transaction);
}

LYRPartStep::~LYRPartStep() {
  OmbUndoRedoContext context;
  LYRUndoCommand::Create(_title, nullptr, context, 1);
}
