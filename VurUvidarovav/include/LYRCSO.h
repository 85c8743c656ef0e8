#pragma once

#include <vector>

#include "LYRSO.h"

class LYRPathElement;

// What has joined a selection, and what has left it. The pointers are good only while the notification is announced.
class LYRCSOChangeNotification : public LYRNotification {
  LYR_CLASS(LYRCSOChangeNotification)
 public:
  LYRListPtrLYRBaseUnknown _AddedElements, _RemovedElements;
};

// The selection of the user in one editor, nearly always paths, in the order in which they were selected. The highlighted objects
// follow it. Each operation announces one LYRCSOChangeNotification: subscribe to the LYRCSO, with the event
// LYRCSOChangeNotification::ClassName(). While no editor is current, nobody is told.
//
// dispatch 0: the change is announced later, together with the next one or by DispatchChange.
class LYRCSO : public LYRCallbackManager {
  LYR_CLASS(LYRCSO)
 public:
  explicit LYRCSO(LYRHSO* highlightOrNull);

  int GetSize() const { return int(_elements.size()); }
  LYRBaseUnknown* GetElement(int position) const;                       // from 1; null outside
  const LYRBaseUnknown_var* begin() const { return _elements.data(); }  // good until the next change
  const LYRBaseUnknown_var* end() const { return _elements.data() + _elements.size(); }
  void InitElementList() { _cursor = 0; }
  LYRBaseUnknown* NextElement();  // null behind the last
  // Position, from 1; 0: absent. A part is also found where one of its faces is selected, and a face where its part is.
  int Locate(const LYRBaseUnknown* element) const;
  unsigned char Contains(const LYRBaseUnknown* element) const;  // 1: this very object; an equal path does not count

  // AddElement adds nothing if Locate finds `element`. RemoveElement removes what Locate finds: for a face, that can be its part.
  void AddElement(LYRBaseUnknown* element, int dispatch);
  void RemoveElement(LYRBaseUnknown* element, int dispatch);
  void Empty(int dispatch);
  enum AddSOType { Toggle, Replace, Union };
  // Toggle and Union look for each object of `set` by Locate. If `set` has more than ten, a face does not count as its part.
  void AddSO(LYRSO* set, AddSOType mode);
  void DispatchChange();
  int SetCheckDuplicates(int check);  // 0: AddSO with Replace keeps duplicates. Answers the former value

  void AddToUndoRedoManagement();  // from now on undo and redo bring the selection back, too
  void RemoveFromUndoRedoManagement();

 protected:
  ~LYRCSO() override;

 private:
  struct Changes {
    std::vector<LYRBaseUnknown_var> added, removed;
  };
  void Append(LYRBaseUnknown* element);
  template <class Leaves>
  void RemoveIf(Leaves leaves);
  void RemoveAll();
  void Merge(LYRSO& set, bool toggle);
  void ReplaceBy(LYRSO& set);

  std::vector<LYRBaseUnknown_var> _elements;
  LYRHandle<LYRHSO> _highlight;
  Changes _pending;  // not announced yet
  int _cursor = 0, _checkDuplicates = 1;
  bool _inUndoManagement = false;
};

// LYRCSOGetKey and LYRCSOCompare are for a hash table of paths. LYRCSOCompareWithoutSubElement also answers true for a face and
// its part, but a hash table does not find one by the other: their keys differ.
unsigned LYRCSOGetKey(const LYRBaseUnknown* element);
bool LYRCSOCompare(const LYRBaseUnknown* a, const LYRBaseUnknown* b);
bool LYRCSOCompareWithoutSubElement(const LYRBaseUnknown* a, const LYRBaseUnknown* b);

// How the user changes the selection. Set one of these to 1 before the change, and back to 0 afterwards.
inline unsigned char isFromContext_CSO = 0;  // by a right click: the context bar stays as it is
inline unsigned char isFromLYRSelect = 0;    // by a click on an object: the context bar comes to the pointer
