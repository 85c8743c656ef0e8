#pragma once
#include "LYRAfrModelBase.h"
#include "LYRSYPCollections.h"

class LYRSYPDataBlock;

// Root of a component, and an LYRISYPCollection of its elements. An element may stand in several roots. Its GetParentElement and
// GetNextElement belong to the root that took it last, so go through the elements of a root by GetItems.
class LYRAfrModelRoot : public LYRAfrModelBase {
  LYR_CLASS(LYRAfrModelRoot)
 public:
  LYR_EVENT(ItemSelected)  // the user has chosen an element. The subscriber gets it by LYRSYPEventArgs::GetOrigin
  const LYRUnicodeString& GetTitle() const;
  void SetTitle(const LYRUnicodeString& title);
  LYRHandle<LYRISYPCollection> GetItems();
  HRESULT Append(LYRAfrModelBase* element);  // adds a reference
  void RemoveAll();
  void SetSortFlag(int sorted);                // 0: order of appending
  void SetSortProperty(const char* property);  // "Title" unless set; for rows (LYRAfrListItem) set it to "Display"
  const LYRUnicodeString& GetViewErrorsMsg() const;
  void SetViewErrorsMsg(const LYRUnicodeString& text);  // shown below the elements; a list shows it only when there are no rows
  const LYRString& GetComponentState() const;           // a word that only views of add-ons read, such as "NorthActivated"
  void SetComponentState(const LYRString& state);

  // As a collection.
  LYRBaseUnknown_var GetAt(int index) const;  // from 0
  int GetCount() const;
  HRESULT Append(const LYRBaseUnknown_var& element);  // for an LYRCAfrInclude or LYRCAfrGroup: appends what it stands for
  HRESULT Remove(const LYRBaseUnknown_var& element);
  HRESULT Clear();
  using LYRAfrModelBase::Remove;

  LYRAfrModelBase* GetFirstChildElement() const override;
  LYRAfrModelBase* GetChildElement(const LYRString& name) const override;
  HRESULT AddChildElement(LYRAfrModelBase* child) override;
  // after: the name of an element; empty or unknown: at the end. Adds a reference. E_FAIL: the element is in this root already,
  // or has a parent that is no root, such as a menu.
  HRESULT InsertElement(LYRAfrModelBase* element, const LYRString& after);

 protected:
  ~LYRAfrModelRoot() override;
  void TakeOut(LYRAfrModelBase* child) override;
  virtual void ItemsChanged();  // tells the views that elements came or went
  void SortLater(bool later);   // true: appends new elements unsorted; SortLater(false) then sorts all

 private:
  typedef LYRHandle<LYRAfrModelBase> Element;
  void Arrange();
  void Leave(LYRAfrModelBase* element);

  LYRList<Element> _items, _shown;  // in the order of appending; as they show
  LYRUnicodeString _title, _errorsMsg;
  LYRString _componentState, _sortProperty = "Title";
  int _sorted = 0;
  bool _sortsLater = false;
};

class LYRAfrListItem : public LYRAfrModelBase {  // a row of a list
  LYR_CLASS(LYRAfrListItem)
 public:
  const LYRUnicodeString& GetDisplay() const;
  void SetDisplay(const LYRUnicodeString& text);
  const unsigned char& GetSelectedFlag() const;
  void SetSelectedFlag(const unsigned char& selected);  // does not select a row: LYRCAfrList::SetSelected does, and sets this
  LYRSYPDataBlock* GetData();                           // what the row shows in further columns

 private:
  LYRUnicodeString _display;
  unsigned char _selected = 0;
  LYRHandle<LYRSYPDataBlock> _data;
};
