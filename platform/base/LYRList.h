#pragma once

#include <algorithm>
#include <initializer_list>
#include <iterator>
#include <utility>
#include <vector>

class LYRBaseUnknown;
class LYRString;
class LYRUnicodeString;
template <class T>
class LYRHandle;

void LYRCheckFailed(const char* text, const char* file, int line);

// Positions start at 1. A list of handles holds references, a list of pointers none.
// An element leaves the list before it is destroyed, so its destructor may use the list.
template <class T>
class LYRList {
 public:
  LYRList() = default;
  LYRList(std::initializer_list<T> values) : _items(values) {}
  LYRList(const LYRList&) = default;
  LYRList(LYRList&&) noexcept = default;
  LYRList& operator=(LYRList other) {
    _items.swap(other._items);
    return *this;
  }
  ~LYRList() { RemoveAll(); }

  int Size() const { return int(_items.size()); }
  // A position outside the list is reported as a failed check. The answer is then an empty value.
  T& operator[](int position) { return Holds(position) ? _items[size_t(position) - 1] : Outside(); }
  const T& operator[](int position) const { return Holds(position) ? _items[size_t(position) - 1] : Outside(); }

  int Append(const T& value) {  // its position
    _items.push_back(value);
    return Size();
  }
  void Append(const LYRList& others) {
    _items.reserve(_items.size() + others._items.size());  // others may be this list
    std::copy_n(others._items.begin(), others._items.size(), std::back_inserter(_items));
  }
  void InsertAt(int position, const T& value);     // beyond the end: empty values fill the gap
  int Locate(const T& value, int from = 1) const;  // 0 when absent
  int RemoveValue(const T& value);                 // first one; the position it had, 0 when absent
  void RemovePosition(int position);
  void RemoveAll() { std::vector<T>().swap(_items); }
  void RemoveNulls();
  void RemoveDuplicates();  // keeps the first
  // compare(a, b) answers a number below 0 when a comes before b. Equal elements keep their order. Even if compare contradicts
  // itself, QuickSort returns and the list keeps all its elements.
  template <class F>
  void QuickSort(F compare);

  bool operator==(const LYRList& other) const { return _items == other._items; }
  T* begin() { return _items.data(); }
  T* end() { return _items.data() + _items.size(); }
  const T* begin() const { return _items.data(); }
  const T* end() const { return _items.data() + _items.size(); }

 private:
  bool Holds(int position) const { return position >= 1 && position <= Size(); }
  static T& Outside();
  template <class F>
  static void Sort(T* from, T* to, F& compare);

  std::vector<T> _items;
};

typedef LYRList<LYRString> LYRListValLYRString;
typedef LYRList<LYRUnicodeString> LYRListValLYRUnicodeString;
typedef LYRList<LYRHandle<LYRBaseUnknown>> LYRListValLYRBaseUnknown_var;
typedef LYRList<LYRBaseUnknown*> LYRListPtrLYRBaseUnknown;
typedef LYRList<void*> LYRRawCollPV;
typedef LYRList<int> LYRRawCollint;
typedef LYRList<float> LYRRawCollfloat;

template <class T>
T& LYRList<T>::Outside() {
  LYRCheckFailed("ExpressionCheck:position in list", __FILE__, __LINE__);
  static T* const spare = new T();  // never destroyed: lists of static objects may still be asked at the end
  *spare = T();
  return *spare;
}

template <class T>
void LYRList<T>::InsertAt(int position, const T& value) {
  if (position < 1) {
    Outside();
    return;
  }
  T copy = value;  // `value` may be an element of this list
  if (position > Size()) _items.resize(size_t(position) - 1);
  _items.insert(_items.begin() + (position - 1), std::move(copy));
}

template <class T>
int LYRList<T>::Locate(const T& value, int from) const {
  for (int i = std::max(from, 1); i <= Size(); ++i) {
    if (_items[size_t(i) - 1] == value) return i;
  }
  return 0;
}

template <class T>
int LYRList<T>::RemoveValue(const T& value) {
  const int position = Locate(value);
  if (position) RemovePosition(position);
  return position;
}

template <class T>
void LYRList<T>::RemovePosition(int position) {
  if (!Holds(position)) {
    Outside();
    return;
  }
  [[maybe_unused]] const T removed = std::move(_items[size_t(position) - 1]);
  _items.erase(_items.begin() + (position - 1));
}

template <class T>
void LYRList<T>::RemoveNulls() {
  LYRList kept;
  for (const T& value : _items) {
    if (value) kept.Append(value);
  }
  _items.swap(kept._items);
}

template <class T>
void LYRList<T>::RemoveDuplicates() {
  LYRList kept;
  for (const T& value : _items) {
    if (!kept.Locate(value)) kept.Append(value);
  }
  _items.swap(kept._items);
}

template <class T>
template <class F>
void LYRList<T>::QuickSort(F compare) {
  Sort(begin(), end(), compare);
}

// By merging, which unlike the standard sorts never runs out of the range when the comparison is inconsistent.
template <class T>
template <class F>
void LYRList<T>::Sort(T* from, T* to, F& compare) {
  if (to - from < 2) return;
  T* middle = from + (to - from) / 2;
  Sort(from, middle, compare);
  Sort(middle, to, compare);
  std::inplace_merge(from, middle, to, [&](const T& a, const T& b) { return compare(a, b) < 0; });
}
