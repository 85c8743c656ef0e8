#pragma once
#include <memory>
#include <unordered_map>

#include "LYRBase.h"

class LYRAfrModelView;
class LYRCommand;
class LYRSYPTemplateData;

class LYRAfrModelBaseData;

// An element of the user interface, and the node of every tree of elements. A parent holds a reference on each child. The entries
// of menus and toolbars (LYRCmdAccess) derive from this class, and override the links with their own.
class LYRAfrModelBase : public LYREventSubscriber {
  LYR_CLASS(LYRAfrModelBase)
 public:
  LYRAfrModelBase();
  LYRAfrModelBase(const LYRAfrModelBase& other);  // copies texts and flags, but neither links nor view
  const LYRString& GetName() const;
  virtual void SetName(const LYRString& name);
  const LYRString& GetResourceFile() const;
  virtual void SetResourceFile(const LYRString& catalog);
  const unsigned char& GetVisibility() const;
  virtual void SetVisibility(const unsigned char& visible);  // its view follows; buttons and items of the classic look do not
  virtual LYRUnicodeString GetTooltip();
  void SetTooltip(const LYRUnicodeString& text);
  // Says which factory makes the view (LYRAfrViewFactories.h). With "", the default, a component has the usual view of its class,
  // and an entry shows in the classic menus and toolbars.
  virtual const LYRString& GetRepresentationType();
  virtual void SetRepresentationType(const LYRString& type);
  // If this element has no representation type, the view of the parent gives it this one. "": it gets none.
  virtual LYRString GetTypeBelow(LYRAfrModelBase* parentOrNull);
  LYRString GetComponentName() const;  // with its parents: "AfrContextBar.AfrContextBarRow1"

  virtual LYRAfrModelBase* GetParentElement() const;
  virtual LYRAfrModelBase* GetNextElement() const;
  virtual LYRAfrModelBase* GetFirstChildElement() const;
  virtual LYRAfrModelBase* GetChildElement(const LYRString& name) const;
  virtual void SetParentElement(LYRAfrModelBase* parent);
  virtual void SetNextElement(LYRAfrModelBase* element);
  virtual void SetFirstChildElement(LYRAfrModelBase* element);
  // Adds a child at the end; the setters above write a single link only. Success: the caller's reference is the parent's now;
  // E_FAIL: still the caller's.
  virtual HRESULT AddChildElement(LYRAfrModelBase* child);
  HRESULT RemoveElement(const LYRString& name);  // E_FAIL when there is none
  virtual void Remove();                         // takes the element out of its parent, which releases it

  // Sets the properties Title, Icon (in a window IconName) and Tooltip of `element`, if its class has them, from its resource
  // file. For an element named "Save", they stand there as "Save.Title", "Save.Icon" and "Save.ShortHelp". The text of a row
  // (LYRAfrListItem) is none of them: call SetDisplay. In C++, call LoadResources after SetName and SetResourceFile. Templates do
  // so by themselves.
  void LoadResources(LYRAfrModelBase* element);
  LYRAfrModelBaseData* GetModelData();  // never null
  LYRAfrModelView* GetModelView();      // null before its creation and after its deletion
  // A component answers the view that it has, or a new one of its representation type; null without a factory. An entry ends the
  // view that it has, makes a new one, and answers the widget of the new one. parentView: the LYRAfrModelView or LYRDialog in
  // which a new view is to stand; for null, see LYRAfrModelView::InitWidget.
  virtual LYRCommand* GenericRepCreation(LYRCommand* parentView);
  virtual void GenericRepDeletion();
  virtual void RefreshView();
  // A child came or went, here or further down (LYRSYP::Bubble). AddChild, AddChildElement and RemoveChild of LYRCmdContainer do
  // not send it.
  LYR_EVENT(ModelModified)

  // LYRSYPStyleProcessor::Generate makes the objects of this template, then calls SetTemplatedView with their root. That calls
  // SetChild of the element's LYRISYPPresenter. An element without that interface does not get the root: take it from Generate.
  void SetTemplateName(const LYRUnicodeString& name);
  const LYRUnicodeString& GetTemplateName();
  void SetVariationName(const LYRUnicodeString& name);
  const LYRUnicodeString& GetVariationName();
  void SetTemplatedView(const LYRBaseUnknown_var& root, LYRSYPTemplateData* data);

  const LYRString& GetEventId() const;  // event for the parent's controller when the user chooses the element; "": none
  void SetEventId(const LYRString& eventId);

 protected:
  ~LYRAfrModelBase() override;

  // Takes the child out of this element, releases it and sends ModelModified.
  virtual void TakeOut(LYRAfrModelBase* child);

  unsigned char _visibility = 1;  // a derived class may write it directly; that sends no event

 private:
  LYRString _name, _resourceFile, _representationType, _eventId;
  LYRUnicodeString _tooltip;
  LYRAfrModelBase *_parent = nullptr, *_next = nullptr, *_firstChild = nullptr;
  std::unique_ptr<LYRAfrModelBaseData> _data;
};

class LYRAfrModelBaseData {  // what only few elements need
 public:
  // A map for add-ons, by the name of the element: the frame puts nothing into it. Elements are not owned.
  LYRAfrModelBase* GetElementFromMap(const LYRString& name) const;
  void AddElementToMap(LYRAfrModelBase* element);
  void RemoveElementFromMap(LYRAfrModelBase* element);
  void ClearMap();
  const LYRUnicodeString& GetTag() const;  // the menu file that an element came from
  void SetTag(const LYRUnicodeString& tag);
  void SetView(LYRAfrModelView* view);
  LYRSYPTemplateData* GetTemplateData() const;  // of the template whose root the element is, or null
  void SetTemplateData(LYRSYPTemplateData* data);

 private:
  friend class LYRAfrModelBase;
  std::unordered_map<LYRString, LYRWeak<LYRAfrModelBase>> _map;
  LYRUnicodeString _tag, _templateName, _variationName;
  LYRHandle<LYRSYPTemplateData> _templateData;
  LYRWeak<LYRAfrModelView> _view;
};
