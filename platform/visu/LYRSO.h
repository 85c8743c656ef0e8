#pragma once

#include <vector>

#include "LYRBase.h"

// Objects in order, mostly paths, each held with a reference. Copyable.
class LYRSO : public LYRBaseUnknown {
  LYR_CLASS(LYRSO)
 public:
  // At the end, also when it is in already; answers the new size.
  virtual int AddElement(LYRBaseUnknown* element, int dispatch = 1);
  void Gather(const LYRSO& other);  // adds the other's elements
  virtual void Empty();
  int GetSize() const { return int(_elements.size()); }
  LYRBaseUnknown* operator[](int position) const;  // from 0; null outside
  void InitElementList() { _next = 0; }
  LYRBaseUnknown* NextElement();  // null behind the last

 protected:
  std::vector<LYRBaseUnknown_var> _elements;

 private:
  int _next = 0;
};

// A set that announces its changes, piled up: AddElements and RemoveElements pile, the End functions send one event for
// the pile, and none when nothing has changed. Piled elements count in GetSize at once.
class LYRXSO : public LYRSO {
  LYR_CLASS(LYRXSO)
 public:
  LYR_EVENT(SO_NOTIFICATION)                                           // the set has changed; the set is the sender
  LYRCallbackEvent GetConnexion() const;                               // the name of that event
  int AddElement(LYRBaseUnknown* element, int dispatch = 1) override;  // dispatch not 0: ends the pile
  void Empty() override;                                               // ends it too
  void AddElements(LYRBaseUnknown* element);
  void EndAddElements();
  void RemoveElements(LYRBaseUnknown* element);  // the same object, else an equal path; searched from the end
  void EndRemoveElements();

 private:
  void EndPile();

  bool _changed = false;  // the pile holds something that nobody has heard of
};

// What a living one of these holds is painted by every viewer: nobody connects the two.
class LYRHSO : public LYRXSO {  // highlighted
  LYR_CLASS(LYRHSO)
 public:
  LYRHSO();
  LYRHSO(const LYRHSO& other);
  LYRHSO& operator=(const LYRHSO& other) = default;
  ~LYRHSO() override;
};

class LYRPSO : public LYRXSO {  // preselected: what lies under the pointer
  LYR_CLASS(LYRPSO)
 public:
  LYRPSO();
  LYRPSO(const LYRPSO& other);
  LYRPSO& operator=(const LYRPSO& other) = default;
  ~LYRPSO() override;
};
