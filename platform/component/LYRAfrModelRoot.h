#pragma once
#include "LYRAfrModelBase.h"
#include "LYRSYPCollections.h"

class LYRSYPDataBlock;

// Root of a component; a LYRISYPCollection of its elements. One element may stand in several roots, so a root keeps references
// of its own: walk it with GetItems. Parent and next element are those of the root that took the element last.
class LYRAfrModelRoot : public LYRAfrModelBase {
  LYR_CLASS(LYRAfrModelRoot)
 public:
  LYR_EVENT(ItemSelected)  // one of its elements was chosen: the origin of the arguments
  const LYRUnicodeString& GetTitle() const;
  void SetTitle(const LYRUnicodeString& title);
  LYRHandle<LYRISYPCollection> GetItems();
  HRESULT Append(LYRAfrModelBase* element);  // adds a reference
  void RemoveAll();
  void SetSortFlag(int sorted);                // 0: order of appending
  void SetSortProperty(const char* property);  // "Title" unless set
  const LYRUnicodeString& GetViewErrorsMsg() const;
  void SetViewErrorsMsg(const LYRUnicodeString& text);  // shown while there are no elements
  const LYRString& GetComponentState() const;
  void SetComponentState(const LYRString& state);

  // As a collection.
  LYRBaseUnknown_var GetAt(int index) const;  // from 0
  int GetCount() const;
  HRESULT Append(const LYRBaseUnknown_var& element);
  HRESULT Remove(const LYRBaseUnknown_var& element);
  HRESULT Clear();
  using LYRAfrModelBase::Remove;

  LYRAfrModelBase* GetFirstChildElement() const override;
  LYRAfrModelBase* GetChildElement(const LYRString& name) const override;
  HRESULT AddChildElement(LYRAfrModelBase* child) override;
  HRESULT InsertElement(LYRAfrModelBase* element, const LYRString& after);  // empty: last. Adds a reference

 protected:
  ~LYRAfrModelRoot() override;
  void TakeOut(LYRAfrModelBase* child) override;
  virtual void ItemsChanged();  // after elements came or went
  void SortLater(bool later);   // while many come, each of which stands at the end until then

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

class LYRAfrListItem : public LYRAfrModelBase {  // members also "Display", "SelectedFlag"
  LYR_CLASS(LYRAfrListItem)
 public:
  const LYRUnicodeString& GetDisplay() const;
  void SetDisplay(const LYRUnicodeString& text);
  const unsigned char& GetSelectedFlag() const;
  void SetSelectedFlag(const unsigned char& selected);
  LYRSYPDataBlock* GetData();  // whatever else a row shows

 private:
  LYRUnicodeString _display;
  unsigned char _selected = 0;
  LYRHandle<LYRSYPDataBlock> _data;
};
