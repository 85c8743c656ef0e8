/*
 * Implements the nodes of the tree of user interface elements: their texts and flags, their links,
 * and the way from an element to its view. Setters other than that of the resource file go through
 * LYRSYP::Change, while AddChildElement and TakeOut bubble ModelModified once the links are in
 * order. A view is made by GenericRepCreation, found again by GetModelView and ended by
 * GenericRepDeletion, which the destructor calls too. Rarely needed data, the reference to the
 * view included, stands in a LYRAfrModelBaseData that is made on first use.
 */
#include "LYRAfrModelBase.h"

#include "LYRAfrModelView.h"
#include "LYRCatalogs.h"
#include "LYRComponentEvents.h"
#include "LYRSYPCollections.h"
#include "LYRSYPMembers.h"
#include "LYRSYPStyleProcessor.h"

LYR_DEFINE_CLASS(LYRAfrModelBase, LYREventSubscriber)
LYR_DEFINE_EVENT(LYRAfrModelBase, ModelModified)
LYR_ADAPTER(LYRISYPTemplate, LYRAfrModelBase)

LYR_MEMBERS(LYRAfrModelBase, LYRBaseUnknown) {
  // Texts are found by the name and the resource file. Whichever a template sets last loads them.
  Property("Name", &LYRAfrModelBase::GetName, [](LYRAfrModelBase& element, const LYRString& name) {
    element.SetName(name);
    // Without a resource file this returns at once, and setting ResourceFile loads the texts
    // later. Once both are set, a new name loads its texts over the old ones.
    element.LoadResources(&element);
  });
  Property("ResourceFile", &LYRAfrModelBase::GetResourceFile, [](LYRAfrModelBase& element, const LYRString& catalog) {
    element.SetResourceFile(catalog);
    element.LoadResources(&element);
  });
  Property("Tooltip", &LYRAfrModelBase::GetTooltip, &LYRAfrModelBase::SetTooltip);
  Property("Visibility", &LYRAfrModelBase::GetVisibility, &LYRAfrModelBase::SetVisibility);
  Property("RepresentationType", &LYRAfrModelBase::GetRepresentationType, &LYRAfrModelBase::SetRepresentationType);
  Property("EventId", &LYRAfrModelBase::GetEventId, &LYRAfrModelBase::SetEventId);
  Event("ModelModified", &LYRAfrModelBase::ModelModified);
}

LYRAfrModelBase::LYRAfrModelBase() = default;

LYRAfrModelBase::LYRAfrModelBase(const LYRAfrModelBase& other)
    : LYREventSubscriber(other),
      _visibility(other._visibility),
      _name(other._name),
      _resourceFile(other._resourceFile),
      _representationType(other._representationType),
      _eventId(other._eventId),
      _tooltip(other._tooltip) {}

// The loop reads _firstChild itself, since a virtual call in a destructor no longer reaches a
// derived class.
LYRAfrModelBase::~LYRAfrModelBase() {
  LYRAfrModelBase::GenericRepDeletion();
  for (LYRAfrModelBase* child = _firstChild; child;) {
    // Read before Release, which may destroy the child. A child that is held elsewhere lives on,
    // without links to this parent or its siblings.
    LYRAfrModelBase* next = child->GetNextElement();
    child->SetNextElement(nullptr);
    child->SetParentElement(nullptr);
    child->Release();
    child = next;
  }
}

const LYRString& LYRAfrModelBase::GetName() const { return _name; }
void LYRAfrModelBase::SetName(const LYRString& name) { LYRSYP::Change(this, _name, name, "Name"); }
const LYRString& LYRAfrModelBase::GetResourceFile() const { return _resourceFile; }
void LYRAfrModelBase::SetResourceFile(const LYRString& catalog) { _resourceFile = catalog; }
const unsigned char& LYRAfrModelBase::GetVisibility() const { return _visibility; }
void LYRAfrModelBase::SetVisibility(const unsigned char& visible) { LYRSYP::Change(this, _visibility, visible, "Visibility"); }
LYRUnicodeString LYRAfrModelBase::GetTooltip() { return _tooltip; }
void LYRAfrModelBase::SetTooltip(const LYRUnicodeString& text) { LYRSYP::Change(this, _tooltip, text, "Tooltip"); }
const LYRString& LYRAfrModelBase::GetRepresentationType() { return _representationType; }
void LYRAfrModelBase::SetRepresentationType(const LYRString& type) {
  LYRSYP::Change(this, _representationType, type, "RepresentationType");
}
const LYRString& LYRAfrModelBase::GetEventId() const { return _eventId; }
void LYRAfrModelBase::SetEventId(const LYRString& eventId) { LYRSYP::Change(this, _eventId, eventId, "EventId"); }

// Climbs to the topmost parent and joins the names on the way back: for "Row" in "Bar", the parent
// answers "Bar" and the result is "Bar.Row". A parent without a name still adds its dot, as in
// ".Row".
LYRString LYRAfrModelBase::GetComponentName() const {
  const LYRAfrModelBase* parent = GetParentElement();
  return parent ? parent->GetComponentName() + "." + _name : _name;
}

LYRAfrModelBase* LYRAfrModelBase::GetParentElement() const { return _parent; }
LYRAfrModelBase* LYRAfrModelBase::GetNextElement() const { return _next; }
LYRAfrModelBase* LYRAfrModelBase::GetFirstChildElement() const { return _firstChild; }
void LYRAfrModelBase::SetParentElement(LYRAfrModelBase* parent) { _parent = parent; }
void LYRAfrModelBase::SetNextElement(LYRAfrModelBase* element) { _next = element; }
void LYRAfrModelBase::SetFirstChildElement(LYRAfrModelBase* element) { _firstChild = element; }

LYRAfrModelBase* LYRAfrModelBase::GetChildElement(const LYRString& name) const {
  LYRAfrModelBase* child = GetFirstChildElement();
  while (child && child->_name != name) child = child->GetNextElement();
  return child;
}

// Calls the virtual functions for the links: derived elements may have links of their own.
HRESULT LYRAfrModelBase::AddChildElement(LYRAfrModelBase* child) {
  // A child with a parent is refused, because its one next link can serve a single chain of
  // siblings.
  if (!child || child == this || child->GetParentElement()) return E_FAIL;
  LYRAfrModelBase* last = GetFirstChildElement();
  while (last && last->GetNextElement()) last = last->GetNextElement();
  // There is no AddRef here: the caller's reference is taken over, and TakeOut or the destructor
  // gives it back with Release.
  if (last)
    last->SetNextElement(child);
  else
    SetFirstChildElement(child);
  child->SetParentElement(this);
  LYRSYP::Bubble(this, ModelModified());
  return S_OK;
}

HRESULT LYRAfrModelBase::RemoveElement(const LYRString& name) {
  LYRAfrModelBase* child = GetChildElement(name);
  if (!child) return E_FAIL;
  child->Remove();
  return S_OK;
}

void LYRAfrModelBase::Remove() {
  // Both handles last to the end of the function. TakeOut releases what may be the last reference
  // on this element, and the event it sends may lead to the release of the parent.
  const LYRHandle<LYRAfrModelBase> alive = this, parent = GetParentElement();
  if (parent) parent->TakeOut(this);
}

// With the children A, B, C and `child` B, the loop stops with `before` at A, `next` is C, and A
// is linked to C. For A, `first` is true and the first-child link moves to B. Release may destroy
// the child, so a caller that goes on using it must hold it, as Remove does.
void LYRAfrModelBase::TakeOut(LYRAfrModelBase* child) {
  LYRAfrModelBase* before = GetFirstChildElement();
  const bool first = before == child;
  while (!first && before && before->GetNextElement() != child) before = before->GetNextElement();
  LYRAfrModelBase* next = child->GetNextElement();
  // First, since views then take away the elements after `child`, and show them again when the next link changes.
  child->SetNextElement(nullptr);
  if (first)
    SetFirstChildElement(next);
  else if (before)
    before->SetNextElement(next);
  child->SetParentElement(nullptr);
  child->Release();
  // Comes last, so that subscribers find the child already out of the tree.
  LYRSYP::Bubble(this, ModelModified());
}

void LYRAfrModelBase::LoadResources(LYRAfrModelBase* element) {
  if (!element || element->_resourceFile.IsEmpty()) return;
  const LYRString& catalog = element->_resourceFile;
  const auto text = [&](const char* key) { return LYRMsgCatalog::BuildMessage(catalog, element->_name + key); };
  const auto set = [element](const char* property, const LYRUnicodeString& value) {
    // An entry that yields no text leaves the property as it is, so a value set earlier stays.
    if (!value.IsEmpty()) LYRSYP::SetText(element, property, value);
  };
  set("Title", text(".Title"));
  set("Tooltip", text(".ShortHelp"));
  const LYRString icon = LYRRscCatalog::BuildResource(catalog, element->_name + ".Icon");
  for (const char* property : {"Icon", "IconName"}) set(property, icon);  // LYRCAfrWindow has the second one
}

LYRString LYRAfrModelBase::GetTypeBelow(LYRAfrModelBase*) { return ""; }

LYRAfrModelBaseData* LYRAfrModelBase::GetModelData() {
  if (!_data) _data = std::make_unique<LYRAfrModelBaseData>();
  return _data.get();
}

// Does not go through GetModelData, so that asking for a view does not create the data block.
LYRAfrModelView* LYRAfrModelBase::GetModelView() { return _data ? _data->_view.Get() : nullptr; }

LYRCommand* LYRAfrModelBase::GenericRepCreation(LYRCommand* parentView) {
  // A present view is answered as it is, neither refreshed nor moved to `parentView`.
  if (LYRAfrModelView* present = GetModelView()) return present;
  LYRAfrModelView* view = LYRMakeView(this);
  if (!view) return nullptr;
  // Has to precede InitWidget, in which views look at their element to decide what kind of widget
  // to make.
  view->SetElement(this);
  view->InitWidget(parentView, _name);
  view->Refresh();
  return view;
}

void LYRAfrModelBase::GenericRepDeletion() {
  LYRAfrModelView* view = GetModelView();
  if (!view) return;
  // This also takes the view out of the model data, so that GenericRepCreation can make a new one
  // at once. The view object itself goes later, since one of its own functions may still be
  // running.
  view->DestroyWidget();
  view->RequestDelayedDestruction();
}

void LYRAfrModelBase::RefreshView() {
  if (LYRAfrModelView* view = GetModelView()) view->Refresh();
}

void LYRAfrModelBase::SetTemplateName(const LYRUnicodeString& name) { GetModelData()->_templateName = name; }
// Reading creates the data block too, because the result is a reference into it.
const LYRUnicodeString& LYRAfrModelBase::GetTemplateName() { return GetModelData()->_templateName; }
void LYRAfrModelBase::SetVariationName(const LYRUnicodeString& name) { GetModelData()->_variationName = name; }
const LYRUnicodeString& LYRAfrModelBase::GetVariationName() { return GetModelData()->_variationName; }
void LYRAfrModelBase::SetTemplatedView(const LYRBaseUnknown_var& root, LYRSYPTemplateData* /*data*/) {
  if (const LYRISYPPresenter_var presenter = this) presenter->SetChild(root);
}

// The references are weak: null means that the name is unknown or that its element has been
// destroyed since.
LYRAfrModelBase* LYRAfrModelBaseData::GetElementFromMap(const LYRString& name) const {
  const auto found = _map.find(name);
  return found == _map.end() ? nullptr : found->second.Get();
}
// The key is the name at this moment, and a second element of that name replaces the first.
// RemoveElementFromMap goes by the name too, so take an element out before renaming it.
void LYRAfrModelBaseData::AddElementToMap(LYRAfrModelBase* element) { _map[element->GetName()] = element; }
void LYRAfrModelBaseData::RemoveElementFromMap(LYRAfrModelBase* element) { _map.erase(element->GetName()); }
void LYRAfrModelBaseData::ClearMap() { _map.clear(); }
const LYRUnicodeString& LYRAfrModelBaseData::GetTag() const { return _tag; }
void LYRAfrModelBaseData::SetTag(const LYRUnicodeString& tag) { _tag = tag; }
void LYRAfrModelBaseData::SetView(LYRAfrModelView* view) { _view = view; }
LYRSYPTemplateData* LYRAfrModelBaseData::GetTemplateData() const { return _templateData.Get(); }
void LYRAfrModelBaseData::SetTemplateData(LYRSYPTemplateData* data) { _templateData = data; }
