// Classes of elements in declarative files. LYRSYPStyleProcessor makes an object for each element and hands it its children.
// Headers, toolbars and menus are made from these objects.
#pragma once

#include "LYRAfrCommandHeaderArgs.h"
#include "LYRCmdContainer.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"

class LYRCmdWorkbench;

// Tells LYRSYPStyleProcessor::Generate which template to use. Generate answers a new object, and does not change this one.
class LYRDAfrTemplateObject : public LYRBaseUnknown {
  LYR_CLASS(LYRDAfrTemplateObject)
 public:
  const LYRUnicodeString& GetTemplateName() const { return _templateName; }
  void SetTemplateName(const LYRUnicodeString& name) { _templateName = name; }
  // Tells apart templates that have the same name: "Q3Signature" is the one for the new look.
  const LYRUnicodeString& GetVariationName() const { return _variationName; }
  void SetVariationName(const LYRUnicodeString& name) { _variationName = name; }
  void SetTemplatedView(const LYRBaseUnknown_var& /*root*/, LYRSYPTemplateData* /*data*/) {}  // LYRISYPTemplate needs it

 private:
  LYRUnicodeString _templateName, _variationName;
};

// Accesses that follow each other, linked by GetNext. A reference on the first one keeps all of them.
template <class T>
class LYRAccessChain {
 public:
  void Append(T* access) {
    access->AddRef();
    if (!_first) {
      _first = LYRHandle<T>::Adopt(access);
      return;
    }
    LYRCmdAccess* last = _first.Get();
    while (last->GetNext()) last = last->GetNext();
    last->SetNext(access);
  }
  T* Get() const { return _first.Get(); }
  T* Share() const {  // with one reference for the caller; or null
    if (_first) _first->AddRef();
    return _first.Get();
  }

 private:
  LYRHandle<T> _first;
};

class LYRCmdAccessChain : public LYRDAfrTemplateObject {  // entries of a contextual menu
  LYR_CLASS(LYRCmdAccessChain)
 public:
  HRESULT Append(const LYRBaseUnknown_var& child);                 // E_FAIL: it is no starter, container or separator
  LYRCmdAccess* GetAccessChain() const { return _chain.Share(); }  // one reference; or null

 private:
  LYRAccessChain<LYRCmdAccess> _chain;
};

class LYRCmdToolbars : public LYRBaseUnknown {  // the toolbars of a workshop, workbench or add-in
  LYR_CLASS(LYRCmdToolbars)
 public:
  HRESULT Append(const LYRBaseUnknown_var& child);
  LYRCmdContainer* GetToolbars() const { return _toolbars.Get(); }  // the first one, or null

 private:
  LYRAccessChain<LYRCmdContainer> _toolbars;
};

class LYRCmdMenuBar : public LYRBaseUnknown {  // the menu bar of a workshop, workbench or add-in
  LYR_CLASS(LYRCmdMenuBar)
 public:
  void SetChild(LYRBaseUnknown_var child);  // an LYRCmdContainer; anything else is ignored
  LYRBaseUnknown_var GetChild() const { return _menuBar; }
  LYRCmdContainer* GetMenubar() const { return _menuBar.Get(); }  // or null

 private:
  LYRHandle<LYRCmdContainer> _menuBar;
};

class LYRCmdAddin : public LYRDAfrTemplateObject {  // toolbars and menus to add to a workshop or workbench
  LYR_CLASS(LYRCmdAddin)
 public:
  HRESULT Append(const LYRBaseUnknown_var& child);  // an LYRCmdToolbars replaces the toolbars that were appended before
  HRESULT AppendList(const LYRListValLYRBaseUnknown_var& children);
  const LYRUnicodeString& GetName() const { return _name; }
  void SetName(const LYRUnicodeString& name) { _name = name; }
  // The first toolbar or, without toolbars, a menu. Whichever it is, its GetMenu and GetSignatureBarMenu answer the menus.
  // Comes with one reference; null: nothing is declared.
  LYRCmdContainer* GetAddinAccess();

 private:
  LYRAccessChain<LYRCmdContainer> _toolbars;
  LYRHandle<LYRCmdContainer> _menuBar, _signatureMenu;
  LYRUnicodeString _name;
};

class LYRCmdHeadersList : public LYRDAfrTemplateObject {  // headers; each enters the current table when it is appended
  LYR_CLASS(LYRCmdHeadersList)
 public:
  HRESULT Append(const LYRBaseUnknown_var& child);
  void SetFrameworkNameToHeaders(const LYRString& framework);

 private:
  LYRList<LYRWeak<LYRCommandHeader>> _headers;
};

class LYRCmdInterface : public LYRDAfrTemplateObject {  // names of interfaces: see LYRDAfrLoader
  LYR_CLASS(LYRCmdInterface)
 public:
  LYRUnicodeString workbench, workshopAddin, workbenchAddin, defaults, customs;  // defaults, customs: names separated by ';'
};

class LYRCode : public LYRDAfrTemplateObject {  // whatever stands in it is left out
  LYR_CLASS(LYRCode)
};

class LYRDll : public LYRBaseUnknown {  // a note for people: the library that the file belongs to
  LYR_CLASS(LYRDll)
 public:
  LYRUnicodeString dllName;
};

class LYRCommandHeaderFromFactory : public LYRBaseUnknown {  // a header that LYRAfrCreateCommandHeader makes
  LYR_CLASS(LYRCommandHeaderFromFactory)
 public:
  const LYRString& GetID() const { return _id; }
  void SetID(const LYRString& id) { _id = id; }
  void CreateCommandHeader() const;

 private:
  LYRString _id;
};

class LYRCommandHeaderArg : public LYRBaseUnknown {  // an argument as it is written down
  LYR_CLASS(LYRCommandHeaderArg)
 public:
  const LYRString& GetID() const { return _id; }
  void SetID(const LYRString& id) { _id = id; }
  const LYRUnicodeString& GetValue() const { return _value; }
  void SetValue(const LYRUnicodeString& value) { _value = value; }
  LYRAfrCommandHeaderArg::ArgumentMode GetMode() const { return _mode; }
  void SetMode(LYRAfrCommandHeaderArg::ArgumentMode mode) { _mode = mode; }

 private:
  LYRUnicodeString _value;
  LYRString _id;
  LYRAfrCommandHeaderArg::ArgumentMode _mode = LYRAfrCommandHeaderArg::In;
};

class LYRAfrCommandHeaderResource : public LYRBaseUnknown {  // a value that a header shows beside its title and icon
  LYR_CLASS(LYRAfrCommandHeaderResource)
 public:
  LYRAfrCommandHeaderResource() = default;
  LYRAfrCommandHeaderResource(const LYRUnicodeString& name, const LYRUnicodeString& type, const LYRBaseUnknown_var& value)
      : _name(name), _type(type), _value(value) {}

  const LYRUnicodeString& GetName() const { return _name; }
  void SetName(const LYRUnicodeString& name) { _name = name; }
  const LYRUnicodeString& GetType() const { return _type; }  // class of the value, such as "LYRUnicodeString"
  void SetType(const LYRUnicodeString& type) { _type = type; }
  const LYRBaseUnknown_var& GetValue() const { return _value; }
  void SetValue(const LYRBaseUnknown_var& value) { _value = value; }

 private:
  LYRUnicodeString _name, _type;
  LYRBaseUnknown_var _value;
};

class LYRWorkbenchOptions : public LYRBaseUnknown {  // which other toolbars show beside those of a workbench
  LYR_CLASS(LYRWorkbenchOptions)
 public:
  enum CWTState { CWTHIDDEN, CWTVISIBLE };
  int GetToolbarsExclusive() const { return _toolbarsExclusive; }
  // 1 or 2, see LYRCmdWorkbench::GetToolbarsExclusivity; other values change nothing.
  void SetToolbarsExclusive(int exclusive) { _toolbarsExclusive = exclusive; }
  CWTState GetCompassToolbarStatus() const { return _compassToolbar; }
  void SetCompassToolbarStatus(CWTState state) { _compassToolbar = state; }
  // Sets the exclusivity, and shows the compass toolbar if it is wanted. E_FAIL: it is not wanted, or there is none.
  HRESULT ApplyOptions(LYRCmdWorkbench* workbench) const;

 private:
  int _toolbarsExclusive = 0;
  CWTState _compassToolbar = CWTHIDDEN;
};
