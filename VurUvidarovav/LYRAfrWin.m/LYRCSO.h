#pragma once

#include "LYRSO.h"

class LYRPathElement;

// What has changed in a selection by one operation, however many objects it was. The elements are good during the call.
class LYRCSOChangeNotification : public LYRNotification {
  LYR_CLASS(LYRCSOChangeNotification)
 public:
  LYRListPtrLYRBaseUnknown _AddedElements, _RemovedElements;
};

// The selection of the user in one editor, nearly always paths, in the order in which they were selected. It keeps what is
// highlighted in step. Each operation sends one LYRCSOChangeNotification; subscribe to the set by that class name.
//
// dispatch 0: the change is kept, and goes out together with the next one.
class LYRCSO : public LYRCallbackManager {
  LYR_CLASS(LYRCSO)
 public:
  explicit LYRCSO(LYRHSO* highlightOrNull);

  int GetSize() const { return _elements.Size(); }
  LYRBaseUnknown* GetElement(int position) const;  // from 1; null outside
  void InitElementList() { _cursor = 0; }
  LYRBaseUnknown* NextElement();              // null behind the last
  int Locate(LYRBaseUnknown* element) const;  // its position, 0: absent. A face counts as the part that it belongs to
  unsigned char Contains(const LYRBaseUnknown* element) const;  // 1: this very object

  void AddElement(LYRBaseUnknown* element, int dispatch);
  void RemoveElement(LYRBaseUnknown* element, int dispatch);
  void Empty(int dispatch);
  enum AddSOType { Toggle, Replace, Union };
  void AddSO(LYRSO* set, AddSOType mode);
  void DispatchChange();
  int SetCheckDuplicates(int check);  // 0: Replace takes the set as it is. Answers the former value

  void AddToUndoRedoManagement();
  void RemoveFromUndoRedoManagement();

 protected:
  ~LYRCSO() override;

 private:
  class Index;
  void Append(LYRBaseUnknown* element);
  void RemoveAt(int position);
  void Finish(int dispatch);
  void ReplaceBy(LYRSO& set);
  LYRCSOChangeNotification& Pending();

  LYRListPtrLYRBaseUnknown _elements;  // one reference each
  LYRHandle<LYRHSO> _highlight;
  LYRHandle<LYRCSOChangeNotification> _pending;  // one reference on each element that it lists
  int _cursor = 0, _checkDuplicates = 1;
  bool _inUndoManagement = false;
};

unsigned LYRCSOGetKey(const LYRBaseUnknown* element);                 // equal for equal paths, and for all paths to one object
int LYRCSOCompare(const LYRBaseUnknown* a, const LYRBaseUnknown* b);  // 1: the same object, or equal paths
int LYRCSOCompareWithoutSubElement(const LYRBaseUnknown* a, const LYRBaseUnknown* b);  // likewise for a face and its part

// Set by whoever changes the selection, for the next change only.
inline unsigned char isFromContext_CSO = 0;  // the context bar itself did it, and is not refreshed
inline unsigned char isFromLYRSelect = 0;    // the select command did it: the bar is filled, and not shown yet
