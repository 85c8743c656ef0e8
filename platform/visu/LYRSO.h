#pragma once

#include <vector>

#include "LYRBase.h"

// Objects in order, mostly paths, each held with a reference. Copyable.
class LYRSO : public LYRBaseUnknown {
  LYR_CLASS(LYRSO)
 public:
  // Adds the element at the end, also when it is in the set already. Answers the new size.
  virtual int AddElement(LYRBaseUnknown* element, int dispatch = 1);
  void Gather(const LYRSO& other);  // adds the other's elements; an LYRXSO sends one event at the end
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

// A set that announces its changes. AddElements and RemoveElements change it at once; EndAddElements and EndRemoveElements then
// send one SO_NOTIFICATION for all these changes, or none when nothing has changed.
class LYRXSO : public LYRSO {
  LYR_CLASS(LYRXSO)
 public:
  LYR_EVENT(SO_NOTIFICATION)                                           // the sender is the set
  LYRCallbackEvent GetConnexion() const;                               // the name of that event
  int AddElement(LYRBaseUnknown* element, int dispatch = 1) override;  // dispatch 0: without the event
  void Empty() override;                                               // sends the event at once
  void AddElements(LYRBaseUnknown* element);
  void EndAddElements();
  void RemoveElements(LYRBaseUnknown* element);  // the last one that is the same object; else the last equal path
  void EndRemoveElements();

 private:
  void AnnounceChange();

  bool _changed = false;  // since the last SO_NOTIFICATION
};

// Highlighted objects. Every viewer highlights what is in any LYRHSO, as long as that set lives; nothing has to be connected.
class LYRHSO : public LYRXSO {
  LYR_CLASS(LYRHSO)
 public:
  LYRHSO();
  LYRHSO(const LYRHSO& other);
  LYRHSO& operator=(const LYRHSO& other) = default;
  ~LYRHSO() override;
};

// Preselected objects: what lies under the pointer. Every viewer marks what is in any LYRPSO, as long as that set lives.
class LYRPSO : public LYRXSO {
  LYR_CLASS(LYRPSO)
 public:
  LYRPSO();
  LYRPSO(const LYRPSO& other);
  LYRPSO& operator=(const LYRPSO& other) = default;
  ~LYRPSO() override;
};
