/*
 * Keeps a path as a vector of objects, top first, together with the position of one walk along it.
 * Positions count from 1; 0 stands before the top and GetSize() + 1 behind the leaf, and
 * operator[] answers null for both, which is how a walk ends. Methods that add or remove objects
 * must also correct the walk where positions shift and reset _hasSub, the remembered answer of
 * HasSubElement.
 */
#include "LYRPathElement.h"

LYR_DEFINE_CLASS(LYRPathElement, LYRBaseUnknown)

LYRPathElement::LYRPathElement(LYRBaseUnknown* object) { AddChildElement(object); }

LYRPathElement::LYRPathElement(const LYRPathElement& other)
    : LYRBaseUnknown(other), _objects(other._objects), _current(other._current), _hasSub(other._hasSub) {}

LYRPathElement& LYRPathElement::operator=(const LYRPathElement& other) {
  // The old objects go last: the end of one may reach this path again.
  std::vector<LYRBaseUnknown_var> objects = other._objects;
  _objects.swap(objects);
  _current = other._current;
  _hasSub = other._hasSub;
  return *this;
}

bool LYRPathElement::operator==(const LYRPathElement& other) const {
  // The position of the walk does not count: two paths with the same objects are equal wherever
  // their walks stand.
  if (_objects.size() != other._objects.size()) return false;
  for (size_t i = _objects.size(); i-- > 0;)  // the leaves differ first
    if (_objects[i].Get() != other._objects[i].Get()) return false;
  return true;
}

LYRHandle<LYRPathElement> LYRPathElement::Clone() const { return LYRNew<LYRPathElement>(*this); }

const LYRPathElement& LYRPathElement::GetEmptyPath() {
  // Made at the first call and never deleted, so the reference stays valid until the program ends.
  static const auto* const path = new LYRPathElement;
  return *path;
}

LYRBaseUnknown* LYRPathElement::operator[](int position) const {
  return position >= 1 && position <= GetSize() ? _objects[position - 1].Get() : nullptr;
}

int LYRPathElement::AddChildElement(LYRBaseUnknown* object) {
  if (object) {
    _objects.emplace_back(object->GetImpl(0));
    _hasSub = -1;
  }
  return GetSize();
}

int LYRPathElement::AddFatherElement(LYRBaseUnknown* object) {
  if (object) {
    _objects.insert(_objects.begin(), LYRBaseUnknown_var(object->GetImpl(0)));
    // The objects have moved down by one, so the walk moves too: at position 2 of 3 it goes to 3
    // of 4 and stays on its object. A walk that has not begun stays at 0 and will start with the
    // new top.
    if (_current > 0) ++_current;
    _hasSub = -1;
  }
  return GetSize();
}

int LYRPathElement::RemoveElement(LYRBaseUnknown* object) {
  const LYRBaseUnknown* searched = object ? object->GetImpl(0) : nullptr;
  for (int i = GetSize(); i > 0 && searched; --i) {
    if (_objects[i - 1].Get() != searched) continue;
    // Keeps the object alive until the vector, the walk and _hasSub agree again, as the path may
    // hold the last reference.
    const LYRBaseUnknown_var last = _objects[i - 1];
    _objects.erase(_objects.begin() + i - 1);
    // If the object at position 2 goes while the walk stands there, the walk falls back to 1, and
    // NextChildElement answers the object that came behind the removed one.
    if (_current >= i) --_current;
    _hasSub = -1;
    return 1;
  }
  return 0;
}

void LYRPathElement::Empty() { *this = LYRPathElement(); }

template <class Q>
int LYRPathElement::DeepestThatAnswers(const Q& interfaceIdOrName) const {
  for (int i = GetSize(); i > 0; --i) {
    void* found = nullptr;
    if (SUCCEEDED(_objects[i - 1]->QueryInterface(interfaceIdOrName, &found))) {
      // QueryInterface has added a reference to its answer. Only the position is wanted here, so
      // it is given back.
      static_cast<LYRBaseUnknown*>(found)->Release();
      return i;
    }
  }
  return 0;
}

LYRBaseUnknown* LYRPathElement::FindElement(const IID& interfaceId) const { return (*this)[DeepestThatAnswers(interfaceId)]; }

LYRBaseUnknown* LYRPathElement::FindElement(const char* interfaceName) const {
  return (*this)[DeepestThatAnswers(interfaceName)];
}

LYRHandle<LYRPathElement> LYRPathElement::GetSubPath(const char* interfaceName) const {
  LYRHandle<LYRPathElement> path = LYRNew<LYRPathElement>();
  path->_objects.assign(_objects.begin(), _objects.begin() + DeepestThatAnswers(interfaceName));
  return path;
}

bool LYRPathElement::HasSubElement() const {
  if (_hasSub < 0) _hasSub = DeepestThatAnswers("LYRIBRepAccess") > 0;
  return _hasSub != 0;
}

void LYRPathElement::InitToTopElement() { _current = 0; }

// One behind the leaf, because NextFatherElement steps before it answers: with three objects it
// goes from 4 to 3, the leaf.
void LYRPathElement::InitToLeafElement() { _current = GetSize() + 1; }

LYRBaseUnknown* LYRPathElement::NextChildElement() {
  if (_current <= GetSize()) ++_current;
  return CurrentElement();
}

LYRBaseUnknown* LYRPathElement::NextFatherElement() {
  if (_current > 0) --_current;
  return CurrentElement();
}

LYRBaseUnknown* LYRPathElement::NextRightElement() { return nullptr; }

LYRBaseUnknown* LYRPathElement::CurrentElement() const { return (*this)[_current]; }

int LYRPathElement::FindElement(LYRBaseUnknown* object) {
  const LYRBaseUnknown* searched = object ? object->GetImpl(0) : nullptr;
  for (int i = GetSize(); i > 0; --i) {
    if (_objects[i - 1].Get() != searched) continue;
    _current = i;
    return 1;
  }
  return 0;
}
