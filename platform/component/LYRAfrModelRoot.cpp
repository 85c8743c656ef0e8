/*
 * Keeps the elements of a component in two lists, _items in the order of appending and _shown in
 * the order in which they show. Arrange rebuilds _shown from _items and rewrites the next links;
 * an append that needs no sorting writes to both lists directly. An element may stand in several
 * roots but has one parent link, so Arrange and Leave touch the links only of elements whose
 * parent is this root. Insertion and removal end with ItemsChanged, which tells the views. The
 * lists count from 1, the collection interface from 0.
 */
#include "LYRAfrModelRoot.h"

#include "LYRCAfrComponentServices.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRAfrModelRoot, LYRAfrModelBase)
LYR_DEFINE_EVENT(LYRAfrModelRoot, ItemSelected)
LYR_ADAPTER(LYRISYPCollection, LYRAfrModelRoot)
LYR_DEFINE_CLASS(LYRAfrListItem, LYRAfrModelBase)

LYR_MEMBERS(LYRAfrModelRoot, LYRAfrModelBase) {
  Creator();
  Property("Title", &LYRAfrModelRoot::GetTitle, &LYRAfrModelRoot::SetTitle);
  Property("ViewErrorsMsg", &LYRAfrModelRoot::GetViewErrorsMsg, &LYRAfrModelRoot::SetViewErrorsMsg);
  Property("ComponentState", &LYRAfrModelRoot::GetComponentState, &LYRAfrModelRoot::SetComponentState);
  Items();
  Event("ItemSelected", &LYRAfrModelRoot::ItemSelected);
}

LYR_MEMBERS(LYRAfrListItem, LYRAfrModelBase) {
  Creator();
  Property("Display", &LYRAfrListItem::GetDisplay, &LYRAfrListItem::SetDisplay);
  Property("SelectedFlag", &LYRAfrListItem::GetSelectedFlag, &LYRAfrListItem::SetSelectedFlag);
}

LYRAfrModelRoot::~LYRAfrModelRoot() {
  // An element that is held elsewhere would otherwise keep a parent pointer to the destroyed root.
  for (const Element& element : _items) Leave(element.Get());
}

const LYRUnicodeString& LYRAfrModelRoot::GetTitle() const { return _title; }
void LYRAfrModelRoot::SetTitle(const LYRUnicodeString& title) { LYRSYP::Change(this, _title, title, "Title"); }
const LYRUnicodeString& LYRAfrModelRoot::GetViewErrorsMsg() const { return _errorsMsg; }
void LYRAfrModelRoot::SetViewErrorsMsg(const LYRUnicodeString& text) { LYRSYP::Change(this, _errorsMsg, text, "ViewErrorsMsg"); }
const LYRString& LYRAfrModelRoot::GetComponentState() const { return _componentState; }
void LYRAfrModelRoot::SetComponentState(const LYRString& state) {
  LYRSYP::Change(this, _componentState, state, "ComponentState");
}

LYRHandle<LYRISYPCollection> LYRAfrModelRoot::GetItems() { return this; }

void LYRAfrModelRoot::SetSortFlag(int sorted) {
  if (_sorted == sorted) return;
  _sorted = sorted;
  Arrange();
}

void LYRAfrModelRoot::SortLater(bool later) {
  if (_sortsLater == later) return;
  _sortsLater = later;
  // Sorts once for everything that was appended meanwhile, instead of once for each element.
  if (!later && _sorted) Arrange();
}

void LYRAfrModelRoot::SetSortProperty(const char* property) {
  _sortProperty = property;
  Arrange();
}

// Puts the elements into the order in which they show; _items keeps them unsorted.
void LYRAfrModelRoot::Arrange() {
  struct Key {
    Element element;
    LYRUnicodeString text;
  };
  LYRList<Key> keys;
  for (const Element& element : _items) {
    LYRBaseUnknown_var value;
    Key key{element, {}};
    const char* type = LYRSYP::GetType(element.Get(), _sortProperty.CastToCharPtr());
    // Without sorting, or when the element lacks the property, the text stays empty. Such keys are
    // equal, so the order of appending shows only as long as QuickSort keeps equal elements in
    // their order.
    if (_sorted && type && SUCCEEDED(LYRSYP::GetValue(element.Get(), _sortProperty.CastToCharPtr(), value))) {
      LYRSYPToText(type, value, key.text);
    }
    keys.Append(key);
  }
  keys.QuickSort([](const Key& a, const Key& b) { return a.text < b.text ? -1 : b.text < a.text ? 1 : 0; });
  _shown.RemoveAll();
  for (const Key& key : keys) _shown.Append(key.element);
  for (int i = 1; i <= _shown.Size(); ++i) {
    LYRAfrModelBase* element = _shown[i].Get();
    // With A, B, C shown, A gets B as its next element, B gets C, and C gets null. An element that
    // another root has taken since keeps the links it has there.
    if (element->GetParentElement() == this) element->SetNextElement(i < _shown.Size() ? _shown[i + 1].Get() : nullptr);
  }
}

// An element belongs to the root that took it last; the others only hold it.
void LYRAfrModelRoot::Leave(LYRAfrModelBase* element) {
  if (element->GetParentElement() != this) return;
  element->SetNextElement(nullptr);
  element->SetParentElement(nullptr);
}

HRESULT LYRAfrModelRoot::InsertElement(LYRAfrModelBase* element, const LYRString& after) {
  if (!element || element == this || _items.Locate(element)) return E_FAIL;
  LYRAfrModelBase* former = element->GetParentElement();
  if (former && !LYRSysDynamicCast<LYRAfrModelRoot>(former)) return E_FAIL;  // `former` finds its elements by their next links
  // A position from 1, or 0 for an empty or unknown name, which means the end.
  const int behind = after.IsEmpty() ? 0 : _items.Locate(GetChildElement(after));
  // The old next link leads to an element of the former root.
  if (former && former != this) element->SetNextElement(nullptr);
  element->SetParentElement(this);
  if (!behind && (!_sorted || _sortsLater)) {
    // At the end a single link changes, which spares the full Arrange.
    if (_shown.Size() && _shown[_shown.Size()]->GetParentElement() == this) _shown[_shown.Size()]->SetNextElement(element);
    _items.Append(element);
    _shown.Append(element);
  } else {
    // With A, B, C in the list and `after` "A", `behind` is 1 and the new element goes to position
    // 2: A, X, B, C. When sorting is on, this is its place in _items, while its text decides the
    // place in _shown.
    _items.InsertAt(behind ? behind + 1 : _items.Size() + 1, element);
    Arrange();
  }
  ItemsChanged();
  return S_OK;
}

HRESULT LYRAfrModelRoot::Append(LYRAfrModelBase* element) { return InsertElement(element, ""); }

HRESULT LYRAfrModelRoot::Append(const LYRBaseUnknown_var& element) {
  if (SUCCEEDED(LYRCAfrComponentServices::AppendIfIncludeOrGroup(element, GetItems().Get()))) return S_OK;
  // An object that is no element becomes null here, and InsertElement answers E_FAIL.
  return Append(LYRSysDynamicCast<LYRAfrModelBase>(element.Get()));
}

HRESULT LYRAfrModelRoot::AddChildElement(LYRAfrModelBase* child) {
  const HRESULT rc = Append(child);
  // The lists hold references of their own by now, so the one that the caller hands over is given
  // back. On failure the caller keeps it.
  if (SUCCEEDED(rc)) child->Release();
  return rc;
}

void LYRAfrModelRoot::TakeOut(LYRAfrModelBase* child) {
  // Holds the child until the event is sent, since the lists may have had the last references.
  // Unlike the base class, this needs no Release: the handles in the lists do that.
  const Element alive = child;
  Leave(child);
  _items.RemoveValue(alive);
  Arrange();
  ItemsChanged();
}

HRESULT LYRAfrModelRoot::Remove(const LYRBaseUnknown_var& element) {
  auto* child = LYRSysDynamicCast<LYRAfrModelBase>(element.Get());
  // Goes by the list and not by the parent link, so an element that another root has taken since
  // can be removed here too.
  if (!child || !_items.Locate(child)) return E_FAIL;
  TakeOut(child);
  return S_OK;
}

void LYRAfrModelRoot::RemoveAll() {
  if (!_items.Size()) return;
  // Has to come before the lists are emptied, which may destroy the elements.
  for (const Element& element : _items) Leave(element.Get());
  _shown.RemoveAll();
  _items.RemoveAll();
  ItemsChanged();
}

HRESULT LYRAfrModelRoot::Clear() {
  RemoveAll();
  return S_OK;
}

LYRBaseUnknown_var LYRAfrModelRoot::GetAt(int index) const {
  // Index 0 is _shown[1]. An index out of range, such as GetCount() itself, gives null.
  return index >= 0 && index < GetCount() ? LYRBaseUnknown_var(_shown[index + 1]) : nullptr;
}
int LYRAfrModelRoot::GetCount() const { return _shown.Size(); }

LYRAfrModelBase* LYRAfrModelRoot::GetFirstChildElement() const { return _shown.Size() ? _shown[1].Get() : nullptr; }

LYRAfrModelBase* LYRAfrModelRoot::GetChildElement(const LYRString& name) const {
  // Goes through the list, because the next link of a shared element may lead into another root.
  for (const Element& element : _shown) {
    if (element->GetName() == name) return element.Get();
  }
  return nullptr;
}

void LYRAfrModelRoot::ItemsChanged() {
  LYRSYP::Modified(this, "Items");
  LYRSYP::Bubble(this, ModelModified());
}

const LYRUnicodeString& LYRAfrListItem::GetDisplay() const { return _display; }
void LYRAfrListItem::SetDisplay(const LYRUnicodeString& text) { LYRSYP::Change(this, _display, text, "Display"); }
const unsigned char& LYRAfrListItem::GetSelectedFlag() const { return _selected; }
void LYRAfrListItem::SetSelectedFlag(const unsigned char& selected) { LYRSYP::Change(this, _selected, selected, "SelectedFlag"); }
LYRSYPDataBlock* LYRAfrListItem::GetData() {
  if (!_data) _data = LYRNew<LYRSYPDataBlock>();
  return _data.Get();
}
