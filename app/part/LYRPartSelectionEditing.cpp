// Cut, Copy, Paste and Delete in a part.
#include <algorithm>
#include <unordered_set>

#include "LYRISelectionEditing.h"
#include "LYRPartFile.h"
#include "LYRPartPlaces.h"
#include "LYRPartSelection.h"

namespace {

// With what is below it.
LYRPartBox* AddCopy(LYRPart& part, LYRPartBox* father, const LYRPartBoxValues& values, const LYRPartBox& of) {
  LYRPartBox* copy = part.AddBox(father, values);
  if (!copy) return nullptr;
  for (const LYRHandle<LYRPartBox>& below : of.GetBoxes()) AddCopy(part, copy, below->GetValues(), *below.Get());
  return copy;
}

// One box around all of them. There is at least one.
LYRPartBoxValues GetBounds(const LYRPartSelection::Boxes& boxes) {
  LYRPartBoxValues bounds = boxes[1]->GetValues();
  for (const LYRHandle<LYRPartBox>& box : boxes) {
    const LYRPartBoxValues& values = box->GetValues();
    for (int i = 0; i < 3; ++i) {
      const double end = std::max(bounds.position[i] + bounds.size[i], values.position[i] + values.size[i]);
      bounds.position[i] = std::min(bounds.position[i], values.position[i]);
      bounds.size[i] = end - bounds.position[i];
    }
  }
  return bounds;
}

void CollectBelow(const LYRPartBox& father, const std::unordered_set<const LYRPartBox*>& wanted, LYRPartSelection::Boxes& found) {
  for (const LYRHandle<LYRPartBox>& box : father.GetBoxes()) {
    if (wanted.contains(box.Get()))
      found.Append(box);
    else
      CollectBelow(*box.Get(), wanted, found);
  }
}

// In the order of the tree, however they were selected.
LYRPartSelection::Boxes GetSelected(const LYRPart& part) {
  std::unordered_set<const LYRPartBox*> selected;
  for (const LYRHandle<LYRPartBox>& box : LYRPartSelection::GetBoxes()) selected.insert(box.Get());
  LYRPartSelection::Boxes boxes;
  CollectBelow(*part.GetRoot(), selected, boxes);
  return boxes;
}

class LYRPartSelectionEditing : public LYRISelectionEditing {
  LYR_CLASS(LYRPartSelectionEditing)
 public:
  HRESULT CopySelection(LYRString& text) override {
    const LYRPartSelection::Boxes boxes = GetSelected(*GetPart());
    if (boxes.Size() == 0) return E_FAIL;
    LYRPartBoxValues root = LYRPartFile::GetRootDefaults();
    std::ranges::copy(boxes[1]->GetFather()->GetOrigin(), root.position);
    const LYRBinary bytes = LYRPartFile::ToBytes(root, boxes);
    text = LYRString(bytes.GetData(), bytes.GetSize());
    _text = text;
    _copied = boxes;
    return S_OK;
  }

  HRESULT DeleteSelection() override {
    const LYRPartSelection::Boxes boxes = GetSelected(*GetPart());
    if (boxes.Size() == 0) return E_FAIL;
    LYRPartSelection::Select({});
    // The last one first: there may be thousands, and so none of the others has to move up each time.
    for (int i = boxes.Size(); i > 0; --i) GetPart()->RemoveBox(boxes[i].Get());
    return S_OK;
  }

  HRESULT PasteText(const LYRString& text) override {
    const LYRHandle<LYRPartBox> copied =
        LYRPartFile::FromBytes(*GetPart(), LYRBinary(text.CastToCharPtr(), size_t(text.GetLengthInChar())));
    LYRPartBox* active = LYRPartSelection::GetActive();
    if (!copied || copied->GetBoxes().Size() == 0 || !active) return E_FAIL;
    const LYRPartBoxValues former = GetBounds(copied->GetBoxes());
    LYRPartBoxValues place = former;
    const bool wasCut = text == _text && IsGone();
    if (wasCut || LYRPartPlaces::IsFree(*GetPart()->GetRoot(), *copied.Get())) {  // it comes back, also into an assembly
      const LYRPartPlaces::Point from = copied->GetOrigin(), to = active->GetOrigin();
      for (int i = 0; i < 3; ++i) place.position[i] += from[i] - to[i];
    } else {
      LYRPartPlaces::FindPlace(*active, place);
    }
    LYRPartNames names(*active);
    LYRPartSelection::Boxes added;
    for (const LYRHandle<LYRPartBox>& box : copied->GetBoxes()) {  // they stay as they stand to each other
      LYRPartBoxValues values = box->GetValues();
      values.name = names.MakeCopy(values.name);
      for (int i = 0; i < 3; ++i) values.position[i] += place.position[i] - former.position[i];
      added.Append(AddCopy(*GetPart(), active, values, *box.Get()));
    }
    if (wasCut) _copied = added;
    LYRPartSelection::SelectNew(added);
    return S_OK;
  }

 private:
  // What was copied last stands in the part no more. What was pasted in its place counts for it.
  bool IsGone() const {
    return std::ranges::none_of(_copied, [this](const LYRHandle<LYRPartBox>& copied) {
      const LYRPartBox* box = copied.Get();
      while (box && box->GetFather()) box = box->GetFather();
      return box == GetPart()->GetRoot();
    });
  }

  LYRPart* GetPart() const { return static_cast<LYRPart*>(GetImpl(0)); }

  LYRString _text;
  LYRPartSelection::Boxes _copied;
};
LYR_DEFINE_EXTENSION(LYRPartSelectionEditing, LYRISelectionEditing, "LYRPart")
LYR_ADAPTER(LYRISelectionEditing, LYRPartSelectionEditing)

}  // namespace
