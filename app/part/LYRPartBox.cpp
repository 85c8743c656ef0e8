/*
 * Holds the values of one box and its links in the tree. A father owns its boxes through handles,
 * while a box points back with a plain pointer that must be cleared in time.
 */
#include "LYRPartBox.h"

#include "LYRDocumentInterfaces.h"
#include "LYRIAlias.h"
#include "LYRPart.h"

LYR_DEFINE_CLASS(LYRPartBox, LYRBaseUnknown)
LYR_ADAPTER(LYRIAlias, LYRPartBox)
LYR_ADAPTER(LYRILinkableObject, LYRPartBox)
LYR_DEFINE_CLASS(ASMPRODUCT, LYRPartBox)
LYR_DEFINE_CLASS(LYRPartAssembly, ASMPRODUCT)

LYRPartBox::LYRPartBox(LYRPart* part, const LYRPartBoxValues& values) : _values(values), _part(part) {}

LYRPartBox::~LYRPartBox() {
  // A box can outlive its father when someone else has a handle to it; its pointer would then lead
  // nowhere.
  for (const LYRHandle<LYRPartBox>& box : _boxes) box->_father = nullptr;
}

std::array<double, 3> LYRPartBox::GetOrigin() const {
  // Positions are relative, so they add up along the fathers: x of 2 in a father at 1 gives 3.
  std::array<double, 3> origin = {};
  for (const LYRPartBox* box = this; box; box = box->_father)
    for (int i = 0; i < 3; ++i) origin[i] += box->_values.position[i];
  return origin;
}

LYRPart* LYRPartBox::GetDocument() const { return _part.Get(); }

HRESULT LYRPartBox::GetAlias(LYRUnicodeString& name) {
  const LYRPart* part = GetDocument();
  name = _values.name.IsEmpty() && part && part->GetRoot() == this ? part->displayName() : _values.name;
  return S_OK;
}
