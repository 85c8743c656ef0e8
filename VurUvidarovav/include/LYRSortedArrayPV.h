#pragma once

#include <vector>

// Pointers, not owned, in the order of a comparison, and found by bisection. Positions start at 0.
class LYRSortedArrayPV {
 public:
  enum GrowMethod { ByStep, ByDoubling };                // ByStep: a full array grows by the capacity that it began with
  typedef int (*Compare)(const void* a, const void* b);  // below 0: a comes first
  typedef int (*KeyCompare)(const void* key, const void* element);
  typedef void (*DestroyFunction)(void* element);

  // Without a comparison: by address.
  explicit LYRSortedArrayPV(unsigned initialSize = 100, Compare compare = nullptr, GrowMethod method = ByDoubling);
  LYRSortedArrayPV(unsigned initialSize, Compare compare, KeyCompare keyCompare, GrowMethod method);
  virtual ~LYRSortedArrayPV() = default;
  static int DefaultCompare(const void* a, const void* b);

  // Answers the element's position. unique: when an equal element is there, nothing is inserted, ok is false and the answer 0.
  unsigned Insert(void* element, bool unique = false, bool* ok = nullptr);
  bool Lookup(const void* element, unsigned* position = nullptr) const;
  bool KeyLookup(const void* key, unsigned* position = nullptr) const;  // false without a comparison of keys
  void* Index(unsigned position, bool* ok = nullptr) const;             // null: there is none
  bool Remove(unsigned position, DestroyFunction destroyOrNull = nullptr);
  bool Remove(unsigned position, void** element);
  bool Remove(const void* element, unsigned* position = nullptr);  // one that compares equal, as Lookup finds it
  void Empty(DestroyFunction destroy = nullptr);
  void Shrink();
  unsigned Size() const { return static_cast<unsigned>(_elements.size()); }
  unsigned Capacity() const { return _capacity; }

 private:
  struct Neighbours {
    unsigned low, high;
  };
  Neighbours Bisect(const void* key, KeyCompare compare) const;
  bool Find(const void* key, KeyCompare compare, unsigned* position) const;
  void Grow(unsigned count);

  std::vector<void*> _elements;
  unsigned _capacity, _step;  // step 0: doubling
  Compare _compare;
  KeyCompare _keyCompare;
};
