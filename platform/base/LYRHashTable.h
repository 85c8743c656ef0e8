#pragma once

#include <unordered_map>
#include <vector>

#include "LYRList.h"

// A table of pointers. It never deletes the elements. Locate finds an element by the functions `hash` and `equal`. The table may
// hold several equal elements: Locate answers the one that was inserted first.
// The hash is taken once, at the insertion. Remove and Next never look into the element, so its destructor may call Remove.
template <class T>
class LYRHashTable {
 public:
  // Without a comparison only the pointer itself is equal.
  explicit LYRHashTable(unsigned (*hash)(const T*), bool (*equal)(const T*, const T*) = nullptr) : _hash(hash), _equal(equal) {}

  bool Insert(T* element) {  // false: this very pointer is in already
    if (!element || _hashOf.count(element)) return false;
    const unsigned hash = _hash(element);
    _hashOf.emplace(element, hash);
    _sameHash[hash].push_back(element);
    _order.push_back(element);
    return true;
  }
  bool Remove(T* element);
  T* Locate(const T* like) const;  // first equal one, or null

  T* KeyLocate(unsigned hash) const {  // first element of that hash, in order of insertion ...
    const auto found = _sameHash.find(hash);
    return found == _sameHash.end() ? nullptr : found->second.front();
  }
  T* Next(const T* element) const;  // ... and the next one of the same hash; null at the end

  int Size() const { return int(_order.size()); }
  T* operator[](int position) const {  // from 1, in order of insertion, constant time; null outside
    return position >= 1 && position <= Size() ? _order[size_t(position) - 1] : nullptr;
  }
  LYRList<T*> GetAll() const {  // a copy: loop over it when the body inserts or removes
    LYRList<T*> all;
    for (T* element : _order) all.Append(element);
    return all;
  }
  void RemoveAll() {
    _hashOf.clear();
    _sameHash.clear();
    _order.clear();
  }

 private:
  unsigned (*_hash)(const T*);
  bool (*_equal)(const T*, const T*);
  std::unordered_map<const T*, unsigned> _hashOf;
  std::unordered_map<unsigned, std::vector<T*>> _sameHash;  // no empty vectors
  std::vector<T*> _order;
};

template <class T>
bool LYRHashTable<T>::Remove(T* element) {
  const auto known = _hashOf.find(element);
  if (known == _hashOf.end()) return false;
  const auto same = _sameHash.find(known->second);
  std::erase(same->second, element);
  if (same->second.empty()) _sameHash.erase(same);
  std::erase(_order, element);
  _hashOf.erase(known);
  return true;
}

template <class T>
T* LYRHashTable<T>::Locate(const T* like) const {
  if (!like) return nullptr;
  const auto same = _sameHash.find(_hash(like));
  if (same == _sameHash.end()) return nullptr;
  for (T* element : same->second) {
    if (_equal ? _equal(element, like) : element == like) return element;
  }
  return nullptr;
}

template <class T>
T* LYRHashTable<T>::Next(const T* element) const {
  const auto known = _hashOf.find(element);
  if (known == _hashOf.end()) return nullptr;
  const std::vector<T*>& same = _sameHash.find(known->second)->second;
  const auto next = std::find(same.begin(), same.end(), element) + 1;
  return next == same.end() ? nullptr : *next;
}
