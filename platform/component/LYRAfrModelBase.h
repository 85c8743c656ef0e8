#pragma once
#include <memory>
#include <unordered_map>

#include "LYRBase.h"

class LYRAfrModelView;
class LYRCommand;
class LYRSYPTemplateData;

class LYRAfrModelBaseData;

// Node of every tree of interface elements; the frame's accesses derive from it and override the links with their own.
// Elements are counted, a parent holds its children.
class LYRAfrModelBase : public LYREventSubscriber {
  LYR_CLASS(LYRAfrModelBase)
 public:
  LYRAfrModelBase();
  LYRAfrModelBase(const LYRAfrModelBase& other);  // its texts and flags; no links, no view
  const LYRString& GetName() const;
  virtual void SetName(const LYRString& name);
  const LYRString& GetResourceFile() const;
  virtual void SetResourceFile(const LYRString& catalog);
  const unsigned char& GetVisibility() const;
  virtual void SetVisibility(const unsigned char& visible);  // its views follow
  virtual LYRUnicodeString GetTooltip();
  void SetTooltip(const LYRUnicodeString& text);
  virtual const LYRString& GetRepresentationType();  // "" from the start: the classic menus and toolbars
  virtual void SetRepresentationType(const LYRString& type);
  // What starts commands shows in a bar only with a type: the one that it takes below this parent. "": it needs none.
  virtual LYRString GetTypeBelow(LYRAfrModelBase* parentOrNull);
  LYRString GetComponentName() const;  // with its parents: "AfrContextBar.AfrContextBarRow1"

  virtual LYRAfrModelBase* GetParentElement() const;
  virtual LYRAfrModelBase* GetNextElement() const;
  virtual LYRAfrModelBase* GetFirstChildElement() const;
  virtual LYRAfrModelBase* GetChildElement(const LYRString& name) const;
  virtual void SetParentElement(LYRAfrModelBase* parent);
  virtual void SetNextElement(LYRAfrModelBase* element);
  virtual void SetFirstChildElement(LYRAfrModelBase* element);
  // Success: the caller's reference is the parent's now; failure: still the caller's.
  virtual HRESULT AddChildElement(LYRAfrModelBase* child);
  HRESULT RemoveElement(const LYRString& name);  // E_FAIL when there is none
  virtual void Remove();                         // leaves its parent, which gives its reference back

  void LoadResources(LYRAfrModelBase* element);  // title, icon and tooltip from the element's resource file; none: nothing
  LYRAfrModelBaseData* GetModelData();           // never null
  LYRAfrModelView* GetModelView();               // null before its creation and after its deletion
  // The view that it has, or a new one of its representation type; null without a factory.
  virtual LYRCommand* GenericRepCreation(LYRCommand* parentView);
  virtual void GenericRepDeletion();
  virtual void RefreshView();
  LYR_EVENT(ModelModified)  // a child came or went, or shows now; sent with Bubble

  // As an LYRISYPTemplate: the root that was generated goes on to its own presenter.
  void SetTemplateName(const LYRUnicodeString& name);
  const LYRUnicodeString& GetTemplateName();
  void SetVariationName(const LYRUnicodeString& name);
  const LYRUnicodeString& GetVariationName();
  void SetTemplatedView(const LYRBaseUnknown_var& root, LYRSYPTemplateData* data);

  const LYRString& GetEventId() const;  // what the controller is told when the element is chosen
  void SetEventId(const LYRString& eventId);

 protected:
  ~LYRAfrModelBase() override;

  // Out of this element's children, and tells of it. The reference on the child is given back.
  virtual void TakeOut(LYRAfrModelBase* child);

  unsigned char _visibility = 1;  // for who makes a view and tells of a change only afterwards

 private:
  LYRString _name, _resourceFile, _representationType, _eventId;
  LYRUnicodeString _tooltip;
  LYRAfrModelBase *_parent = nullptr, *_next = nullptr, *_firstChild = nullptr;
  std::unique_ptr<LYRAfrModelBaseData> _data;
};

class LYRAfrModelBaseData {  // what only few elements need
 public:
  LYRAfrModelBase* GetElementFromMap(const LYRString& name) const;  // elements by name, not owned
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
