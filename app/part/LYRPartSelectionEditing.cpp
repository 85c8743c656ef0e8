// Cut, Copy, Paste and Delete in a part.
#include <algorithm>

#include "LYRISelectionEditing.h"
#include "LYRPartFile.h"
#include "LYRPartPlaces.h"
#include "LYRPartSelection.h"

namespace {

// Copies the box `of` with all boxes below it. The copy itself gets `values`.
LYRPartBox* AddCopy(LYRPart& part, LYRPartBox* father, const LYRPartBoxValues& values, const LYRPartBox& of) {
  LYRPartBox* copy = part.AddBox(father, values);
  if (!copy) return nullptr;
  for (const LYRHandle<LYRPartBox>& below : of.GetBoxes()) AddCopy(part, copy, below->GetValues(), *below.Get());
  return copy;
}

class LYRPartSelectionEditing : public LYRISelectionEditing {
  LYR_CLASS(LYRPartSelectionEditing)
 public:
  HRESULT CopySelection(LYRString& text) override {
    const LYRPartSelection::Boxes boxes = LYRPartSelection::GetBoxes();
    if (boxes.Size() == 0) return E_FAIL;
    LYRPartBoxValues root = LYRPartFile::GetRootDefaults();
    root.name = GetPart()->displayName();
    std::ranges::copy(boxes[1]->GetFather()->GetOrigin(), root.position);
    const LYRBinary bytes = LYRPartFile::ToBytes(root, boxes, {}, LYRPartPlaces::CountCrossings(*GetPart()->GetRoot(), boxes));
    text = LYRString(bytes.GetData(), bytes.GetSize());
    return S_OK;
  }

  HRESULT DeleteSelection() override {
    const LYRPartSelection::Boxes boxes = LYRPartSelection::GetBoxes();
    if (boxes.Size() == 0) return E_FAIL;
    LYRPartSelection::Select({});
    // The last one first: there may be thousands, and so none of the others has to move up each time.
    for (int i = boxes.Size(); i > 0; --i) GetPart()->RemoveBox(boxes[i].Get());
    return S_OK;
  }

  HRESULT PasteText(const LYRString& text) override {
    int crossings = 0;
    const LYRBinary bytes(text.CastToCharPtr(), size_t(text.GetLengthInChar()));
    const LYRHandle<LYRPartBox> copied = LYRPartFile::FromBytes(*GetPart(), bytes, nullptr, &crossings);
    LYRPartBox* active = LYRPartSelection::GetActive();
    if (!copied || copied->GetBoxes().Size() == 0 || !active) return E_FAIL;
    const std::array<double, 3> move = GetMove(*copied.Get(), crossings, *active);
    LYRPartNames names(*active);
    LYRPartSelection::Boxes added;
    for (const LYRHandle<LYRPartBox>& box : copied->GetBoxes()) {  // all by the same way: they keep their places to each other
      LYRPartBoxValues values = box->GetValues();
      values.name = names.MakeCopy(values.name);
      for (int i = 0; i < 3; ++i) values.position[i] += move[i];
      added.Append(AddCopy(*GetPart(), active, values, *box.Get()));
    }
    LYRPartSelection::SelectNew(added);
    return S_OK;
  }

 private:
  // The way from the places of the copied boxes to those in the active assembly. What was cut comes back to its place, also when
  // that lies inside other boxes. If it would cross more boxes there than before, it gets a free place, as further copies do.
  std::array<double, 3> GetMove(const LYRPartBox& copied, int crossings, const LYRPartBox& active) const {
    const auto getWay = [](const auto& from, const auto& to) {
      return std::array<double, 3>{to[0] - from[0], to[1] - from[1], to[2] - from[2]};
    };
    const bool isFromHere = copied.GetValues().name == GetPart()->displayName();
    if (LYRPartPlaces::CountCrossings(*GetPart()->GetRoot(), copied.GetBoxes()) <= (isFromHere ? crossings : 0))
      return getWay(active.GetOrigin(), copied.GetOrigin());
    const LYRPartBoxValues former = LYRPartPlaces::GetBounds(copied.GetBoxes());
    LYRPartBoxValues place = former;
    LYRPartPlaces::FindPlace(active, place);
    return getWay(former.position, place.position);
  }

  LYRPart* GetPart() const { return static_cast<LYRPart*>(GetImpl(0)); }
};
LYR_DEFINE_EXTENSION(LYRPartSelectionEditing, LYRISelectionEditing, "LYRPart")
LYR_ADAPTER(LYRISelectionEditing, LYRPartSelectionEditing)

}  // namespace
