#pragma once
#include "LYRBase.h"

// To implement one of these interfaces, write its functions in your class, and LYR_ADAPTER(interface, class) in its .cpp.

// An object that holds others. If its class has Items() in LYR_MEMBERS, the others can stand between its tags in a template file,
// and AppendList gets them. To accept includes, see LYRCAfrInclude.h.
class LYRISYPCollection : public LYRBaseUnknown {
 public:
  virtual LYRBaseUnknown_var GetAt(int index) = 0;  // from 0
  virtual int GetCount() = 0;
  virtual HRESULT Append(const LYRBaseUnknown_var& element) = 0;
  virtual HRESULT AppendList(const LYRListValLYRBaseUnknown_var& elements) = 0;
  virtual HRESULT Remove(const LYRBaseUnknown_var& element) = 0;
  virtual HRESULT Clear() = 0;
  virtual int Contains(const LYRBaseUnknown_var& element) = 0;
};
LYR_INTERFACE(LYRISYPCollection)

struct LYRSYPCollection_helper {                        // Clear and Contains by GetCount, GetAt and Remove
  static HRESULT Clear(LYRISYPCollection* collection);  // from the last to the first
  static int Contains(LYRISYPCollection* collection, const LYRBaseUnknown_var& element);
};

// A class that implements LYRISYPCollection writes only the functions that it needs.
template <class T>
struct LYRTie<LYRISYPCollection, T> : LYRTieTo<LYRISYPCollection, T> {
  LYRBaseUnknown_var GetAt(int index) override {
    if constexpr (requires(T * t) { t->GetAt(index); })
      return this->Impl()->GetAt(index);
    else
      return {};
  }
  int GetCount() override {
    if constexpr (requires(T * t) { t->GetCount(); })
      return this->Impl()->GetCount();
    else
      return 0;
  }
  HRESULT Append(const LYRBaseUnknown_var& element) override {
    if constexpr (requires(T * t) { t->Append(element); })
      return this->Impl()->Append(element);
    else
      return E_NOTIMPL;
  }
  HRESULT AppendList(const LYRListValLYRBaseUnknown_var& elements) override {
    if constexpr (requires(T * t) { t->AppendList(elements); }) {
      return this->Impl()->AppendList(elements);
    } else {
      HRESULT result = S_OK;
      for (const LYRBaseUnknown_var& element : elements) {
        const HRESULT rc = Append(element);
        if (FAILED(rc)) result = rc;
      }
      return result;
    }
  }
  HRESULT Remove(const LYRBaseUnknown_var& element) override {
    if constexpr (requires(T * t) { t->Remove(element); })
      return this->Impl()->Remove(element);
    else
      return E_NOTIMPL;
  }
  HRESULT Clear() override {
    if constexpr (requires(T * t) { t->Clear(); })
      return this->Impl()->Clear();
    else
      return LYRSYPCollection_helper::Clear(this);
  }
  int Contains(const LYRBaseUnknown_var& element) override {
    if constexpr (requires(T * t) { t->Contains(element); })
      return this->Impl()->Contains(element);
    else
      return LYRSYPCollection_helper::Contains(this, element);
  }
};

// An object that takes what a template makes: LYRSYPStyleProcessor::Generate calls SetChild with the root object. If the class
// has its own SetTemplatedView (LYRISYPTemplate), Generate calls that instead.
//
// If the class has Item() in LYR_MEMBERS, other objects can stand between its tags in a template file. SetChild gets
// each of them.
class LYRISYPPresenter : public LYRBaseUnknown {
 public:
  virtual void SetChild(LYRBaseUnknown_var child) = 0;
  virtual LYRBaseUnknown_var GetChild() = 0;
};
LYR_INTERFACE(LYRISYPPresenter)
template <class T>
struct LYRTie<LYRISYPPresenter, T> : LYRTieTo<LYRISYPPresenter, T> {
  void SetChild(LYRBaseUnknown_var child) override { this->Impl()->SetChild(child); }
  LYRBaseUnknown_var GetChild() override { return this->Impl()->GetChild(); }
};

class LYRSYPTemplateData;
class LYRISYPTemplate : public LYRBaseUnknown {  // an object that says which template it wants
 public:
  virtual void SetTemplateName(const LYRUnicodeString& name) = 0;
  virtual const LYRUnicodeString& GetTemplateName() = 0;
  virtual void SetVariationName(const LYRUnicodeString& name) = 0;  // tells apart templates that have the same name
  virtual const LYRUnicodeString& GetVariationName() = 0;
  // LYRSYPStyleProcessor::Generate calls this with what it has made; `data` finds the objects by name.
  virtual void SetTemplatedView(const LYRBaseUnknown_var& root, LYRSYPTemplateData* data) = 0;
};
LYR_INTERFACE(LYRISYPTemplate)
template <class T>
struct LYRTie<LYRISYPTemplate, T> : LYRTieTo<LYRISYPTemplate, T> {
  void SetTemplateName(const LYRUnicodeString& name) override { this->Impl()->SetTemplateName(name); }
  const LYRUnicodeString& GetTemplateName() override { return this->Impl()->GetTemplateName(); }
  void SetVariationName(const LYRUnicodeString& name) override { this->Impl()->SetVariationName(name); }
  const LYRUnicodeString& GetVariationName() override { return this->Impl()->GetVariationName(); }
  void SetTemplatedView(const LYRBaseUnknown_var& root, LYRSYPTemplateData* data) override {
    this->Impl()->SetTemplatedView(root, data);
  }
};
