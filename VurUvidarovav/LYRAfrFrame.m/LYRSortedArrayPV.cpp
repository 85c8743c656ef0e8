/*
 * Keeps untyped pointers in one vector, sorted by a compare function, and finds them by bisection.
 * Bisect narrows the range to two neighbours; Insert and Find then compare with both to get the
 * place or the match. While elements are stored, nothing may change how they compare with each
 * other, or the bisection misses them.
 */
#include "LYRSortedArrayPV.h"

#include <functional>

LYRSortedArrayPV::LYRSortedArrayPV(unsigned initialSize, Compare compare, GrowMethod method)
    : LYRSortedArrayPV(initialSize, compare, nullptr, method) {}

// The added 1 keeps capacity and step above 0 when initialSize is 0. A _step of 0 tells Grow to
// double.
LYRSortedArrayPV::LYRSortedArrayPV(unsigned initialSize, Compare compare, KeyCompare keyCompare, GrowMethod method)
    : _capacity(initialSize + 1),
      _step(method == ByStep ? _capacity : 0),
      _compare(compare ? compare : DefaultCompare),
      _keyCompare(keyCompare) {
  _elements.reserve(_capacity);
}

int LYRSortedArrayPV::DefaultCompare(const void* a, const void* b) {
  const std::less<const void*> before;
  return before(a, b) ? -1 : before(b, a);
}

// Two neighbours: one of them is equal to the key, or the key belongs between them, before the first element or behind the last
// one. The array must not be empty.
LYRSortedArrayPV::Neighbours LYRSortedArrayPV::Bisect(const void* key, KeyCompare compare) const {
  Neighbours found{0, Size() - 1};
  while (found.high - found.low > 1) {
    // In {10, 20, 30, 40} the key 30 gives middle 1, then 2, and ends with low 1 and high 2. An
    // equal element becomes high, so the search moves towards the first of several equal ones.
    const unsigned middle = found.low + (found.high - found.low) / 2;
    (compare(key, _elements[middle]) > 0 ? found.low : found.high) = middle;
  }
  return found;
}

unsigned LYRSortedArrayPV::Insert(void* element, bool unique, bool* ok) {
  unsigned position = 0;
  bool isNew = true;
  if (Size()) {
    const Neighbours found = Bisect(element, _compare);
    const int fromLow = _compare(element, _elements[found.low]), fromHigh = _compare(element, _elements[found.high]);
    isNew = !unique || (fromLow && fromHigh);
    // With {10, 20, 30}, 25 goes to 2, 40 to 3 and 5 to 0. An equal element goes before those it
    // equals.
    position = fromHigh > 0 ? found.high + 1 : fromLow > 0 ? found.high : found.low;
  }
  if (ok) *ok = isNew;
  // 0 is also a valid position, so only ok tells a refused element from one inserted at the front.
  if (!isNew) return 0;
  Grow(1);
  _elements.insert(_elements.begin() + position, element);
  return position;
}

bool LYRSortedArrayPV::Find(const void* key, KeyCompare compare, unsigned* position) const {
  if (!compare || !Size()) return false;
  const Neighbours found = Bisect(key, compare);
  for (unsigned candidate : {found.high, found.low}) {
    if (compare(key, _elements[candidate])) continue;
    if (position) *position = candidate;
    return true;
  }
  return false;
}

bool LYRSortedArrayPV::Lookup(const void* element, unsigned* position) const { return Find(element, _compare, position); }
bool LYRSortedArrayPV::KeyLookup(const void* key, unsigned* position) const { return Find(key, _keyCompare, position); }

void* LYRSortedArrayPV::Index(unsigned position, bool* ok) const {
  const bool exists = position < Size();
  if (ok) *ok = exists;
  return exists ? _elements[position] : nullptr;
}

bool LYRSortedArrayPV::Remove(unsigned position, void** element) {
  if (position >= Size()) return false;
  if (element) *element = _elements[position];
  _elements.erase(_elements.begin() + position);
  return true;
}

bool LYRSortedArrayPV::Remove(unsigned position, DestroyFunction destroyOrNull) {
  void* element = nullptr;
  if (!Remove(position, &element)) return false;
  if (destroyOrNull) destroyOrNull(element);
  return true;
}

bool LYRSortedArrayPV::Remove(const void* element, unsigned* position) {
  unsigned found = 0;
  if (!Lookup(element, &found)) return false;
  if (position) *position = found;
  return Remove(found, static_cast<void**>(nullptr));
}

void LYRSortedArrayPV::Empty(DestroyFunction destroy) {
  std::vector<void*> elements;
  elements.reserve(_capacity);
  // The array is already empty, with its capacity reserved again, when destroy runs.
  elements.swap(_elements);
  if (destroy)
    for (void* element : elements) destroy(element);
}

void LYRSortedArrayPV::Shrink() {
  // Must not become 0: without a step, Grow would double 0 forever.
  _capacity = Size() ? Size() : _step ? _step : 10;
  std::vector<void*> elements;
  elements.reserve(_capacity);
  elements.assign(_elements.begin(), _elements.end());
  _elements.swap(elements);
}

// From capacity 4, a ninth element leads to 12 with step 4, and to 16 without a step.
void LYRSortedArrayPV::Grow(unsigned count) {
  while (Size() + count > _capacity) _capacity += _step ? _step : _capacity;
  _elements.reserve(_capacity);
}
