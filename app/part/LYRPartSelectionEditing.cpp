// Cut, Copy, Paste and Delete in a part.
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

class LYRPartSelectionEditing : public LYRISelectionEditing {
  LYR_CLASS(LYRPartSelectionEditing)
 public:
  HRESULT CopySelection(LYRString& text) override {
    const LYRPartSelection::Boxes boxes = LYRPartSelection::GetBoxes();
    if (boxes.Size() == 0) return E_FAIL;
    const LYRBinary bytes = LYRPartFile::ToBytes(LYRPartFile::GetRootDefaults(), boxes);
    text = LYRString(bytes.GetData(), bytes.GetSize());
    return S_OK;
  }

  HRESULT DeleteSelection() override {
    const LYRPartSelection::Boxes boxes = LYRPartSelection::GetBoxes();
    if (boxes.Size() == 0) return E_FAIL;
    const LYRPartStep step("Delete");
    LYRPartSelection::Select({});
    for (const LYRHandle<LYRPartBox>& box : boxes) GetPart()->RemoveBox(box.Get());
    return S_OK;
  }

  HRESULT PasteText(const LYRString& text) override {
    const LYRHandle<LYRPartBox> copied =
        LYRPartFile::FromBytes(*GetPart(), LYRBinary(text.CastToCharPtr(), size_t(text.GetLengthInChar())));
    LYRPartBox* active = LYRPartSelection::GetActive();
    if (!copied || !active) return E_FAIL;
    const LYRPartStep step("Paste");
    LYRPartSelection::Boxes added;
    bool isRoom = true;
    for (const LYRHandle<LYRPartBox>& box : copied->GetBoxes()) {
      LYRPartBoxValues values = box->GetValues();
      isRoom = isRoom && LYRPartPlaces::FindPlace(*active, values);  // a full assembly is not searched for each of thousands
      added.Append(AddCopy(*GetPart(), active, values, *box.Get()));
    }
    LYRPartSelection::Select(added);
    return S_OK;
  }

 private:
  LYRPart* GetPart() const { return static_cast<LYRPart*>(GetImpl(0)); }
};
LYR_DEFINE_EXTENSION(LYRPartSelectionEditing, LYRISelectionEditing, "LYRPart")
LYR_ADAPTER(LYRISelectionEditing, LYRPartSelectionEditing)

}  // namespace
