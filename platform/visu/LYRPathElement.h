#pragma once

#include <vector>

#include "LYRBase.h"

// The objects from the top (a root) down to a leaf. Editors hold paths as members, selections hold them by reference. A path
// keeps one reference on each object, always on the object itself (`GetImpl(0)`), so one object has one address in all paths.
class LYRPathElement : public LYRBaseUnknown {
  LYR_CLASS(LYRPathElement)
 public:
  explicit LYRPathElement(LYRBaseUnknown* object = nullptr);  // null: the empty path
  LYRPathElement(const LYRPathElement& other);
  LYRPathElement& operator=(const LYRPathElement& other);
  bool operator==(const LYRPathElement& other) const;
  LYRHandle<LYRPathElement> Clone() const;
  static const LYRPathElement& GetEmptyPath();

  int GetSize() const { return int(_objects.size()); }
  LYRBaseUnknown* operator[](int position) const;  // 1 the top, GetSize() the leaf; null outside
  LYRBaseUnknown* GetLeaf() const { return (*this)[GetSize()]; }
  int AddChildElement(LYRBaseUnknown* object);   // below the leaf; the new size. Null adds nothing
  int AddFatherElement(LYRBaseUnknown* object);  // above the top
  int RemoveElement(LYRBaseUnknown* object);     // 1: done; 0: it is not in the path. If it is there twice, the deeper one goes
  void Empty();

  template <class I>
  LYRHandle<I> Search() const {  // the interface, from the deepest object that answers it
    for (int i = GetSize(); i > 0; --i)
      if (LYRHandle<I> found = (*this)[i]) return found;
    return nullptr;
  }
  LYRBaseUnknown* FindElement(const IID& interfaceId) const;  // the deepest object that has the interface, or null
  LYRBaseUnknown* FindElement(const char* interfaceName) const;
  LYRHandle<LYRPathElement> GetSubPath(const char* interfaceName) const;  // from the top to FindElement, or an empty path
  bool HasSubElement() const;  // true: the path leads to a part of an object, such as a face. That part has LYRIBRepAccess

  void InitToTopElement();                  // begins a walk down, by NextChildElement
  LYRBaseUnknown* NextChildElement();       // the top first; null behind the leaf
  void InitToLeafElement();                 // begins a walk up, by NextFatherElement
  LYRBaseUnknown* NextFatherElement();      // the leaf first; null behind the top
  LYRBaseUnknown* NextRightElement();       // always null: a path has nothing beside an object
  LYRBaseUnknown* CurrentElement() const;   // what the walk answered last; null before its start
  int FindElement(LYRBaseUnknown* object);  // 1: it is the CurrentElement now; 0: it is not in the path

 private:
  template <class Q>
  int DeepestThatAnswers(const Q& interfaceIdOrName) const;  // its position; 0 when none does

  std::vector<LYRBaseUnknown_var> _objects;
  int _current = 0;                  // position of the walk
  mutable signed char _hasSub = -1;  // HasSubElement; -1: not asked since the last change
};
