#pragma once
#include <type_traits>

#include "LYRSYPValues.h"

class LYRSYPEventArgs : public LYRNotification {  // comes with the events of elements and views
  LYR_CLASS(LYRSYPEventArgs)
 public:
  explicit LYRSYPEventArgs(LYRBaseUnknown* origin = nullptr);
  LYRBaseUnknown* GetOrigin() const;  // the element that raised the event
  void Consume();                     // the parents do not hear it
  bool IsConsumed() const;

 private:
  friend class LYRSYP;
  LYRWeak<LYRBaseUnknown> _origin;
  bool _consumed = false;
};

class LYRISYPIntrospectable : public LYRBaseUnknown {  // every object with LYR_MEMBERS has it; other classes may implement it
 public:
  virtual HRESULT SetProperty(const char* name, const LYRBaseUnknown_var& value) = 0;
  virtual HRESULT GetProperty(const char* name, LYRBaseUnknown_var& value) = 0;
  virtual const char* GetPropertyType(const char* name) = 0;
};
LYR_INTERFACE(LYRISYPIntrospectable)

// Boxes a value and unboxes it: flags and enumerations as int; components stay as they are.
template <class T>
struct LYRSYPTravel {
  static constexpr bool isText = std::is_array_v<T> || std::is_same_v<T, const char*> || std::is_same_v<T, char*>;
  static constexpr bool isComponent = std::is_pointer_v<T> && !isText;
  static constexpr bool isCounted =
      std::is_same_v<T, bool> || std::is_same_v<T, unsigned char> || (std::is_enum_v<T> && !requires { LYRBoxedType<T>::name; });

  static LYRBaseUnknown_var Box(const T& value) {
    if constexpr (isComponent)
      return LYRBaseUnknown_var(value);
    else if constexpr (isCounted)
      return LYRBox(int(value));
    else
      return LYRBox(value);
  }
  static HRESULT Unbox(const LYRBaseUnknown_var& boxed, T& value) {
    if constexpr (isCounted) {
      int number = 0;
      if (FAILED(LYRUnbox(boxed, number))) return E_FAIL;
      value = T(number);
      return S_OK;
    } else {
      return LYRUnbox(boxed, value);
    }
  }
};
template <class T>
struct LYRSYPTravel<LYRHandle<T>> {
  static constexpr bool isComponent = true, isCounted = false;
  static LYRBaseUnknown_var Box(const LYRHandle<T>& value) { return value; }
  static HRESULT Unbox(const LYRBaseUnknown_var& boxed, LYRHandle<T>& value) {
    LYRHandle<T> object = boxed;
    if (boxed && !object) return E_FAIL;
    value = object;
    return S_OK;
  }
};

// Properties, events and handlers of any object, by name. LYR_MEMBERS (LYRSYPMembers.h) declares them.
class LYRSYP {
 public:
  // Values are not converted: a float property takes 2.0f and not 2, a Title an LYRUnicodeString and not a literal.
  // E_FAIL: no such property, read only, other type, object null.
  template <class T>
  static HRESULT Set(LYRBaseUnknown* object, const char* property, const T& value) {
    return SetValue(object, property, LYRSYPTravel<T>::Box(value));
  }
  template <class T>
  static HRESULT Get(LYRBaseUnknown* object, const char* property, T& value) {  // E_FAIL: value unchanged
    LYRBaseUnknown_var boxed;
    const HRESULT rc = GetValue(object, property, boxed);
    return FAILED(rc) ? rc : LYRSYPTravel<T>::Unbox(boxed, value);
  }
  static HRESULT SetValue(LYRBaseUnknown* object, const char* property, const LYRBaseUnknown_var& value);
  static HRESULT GetValue(LYRBaseUnknown* object, const char* property, LYRBaseUnknown_var& value);
  // Converts the text to the property's type and sets the property.
  static LYRSYPFactoryResult SetText(LYRBaseUnknown* object, const char* property, const LYRUnicodeString& text);
  static const char* GetType(LYRBaseUnknown* object, const char* property);  // declared type; null: no such property
  // Makes an object of the class. Empty: the class has no Creator in its LYR_MEMBERS.
  static LYRBaseUnknown_var Create(const char* className);

  // For setters. If the value differs from the field, stores it there, calls Modified and answers true.
  template <class T, class V>
  static bool Change(LYRBaseUnknown* self, T& field, const V& value, const char* property) {
    if (field == value) return false;
    field = value;
    Modified(self, property);
    return true;
  }
  static void Modified(LYRBaseUnknown* object, const char* property);          // tells others that the property has changed
  static LYRCallbackEvent ModifiedEvent(const char* property);                 // to hear it with AddCallback
  static LYRCallbackEvent GetEvent(LYRBaseUnknown* object, const char* name);  // the published event of that name, or null

  // Property to property: the target gets each new value of the source, with now 1 also the present one. Two objects may be
  // connected both ways. Event to handler: the handler is called. Both ends are held weakly.
  static void Connect(LYRBaseUnknown* source, const char* member, LYRBaseUnknown* target, const char* targetMember, int now = 1);
  static void Disconnect(LYRBaseUnknown* a, const char* memberOfA, LYRBaseUnknown* b, const char* memberOfB);  // either order
  // Announces the event on the origin, then on each parent element or father view, until the arguments are consumed.
  static void Bubble(LYRBaseUnknown* origin, LYRCallbackEvent event, LYRSYPEventArgs* args = nullptr);
  static void FormatNLSResource(LYRUnicodeString& text);  // changes nothing
};

class LYRSYPDataBlock : public LYRISYPIntrospectable {  // has whatever property is set on it, and any event
  LYR_CLASS(LYRSYPDataBlock)
 public:
  LYRSYPDataBlock();
  HRESULT SetProperty(const char* name, const LYRBaseUnknown_var& value) override;
  HRESULT GetProperty(const char* name, LYRBaseUnknown_var& value) override;
  const char* GetPropertyType(const char* name) override;
  LYRListValLYRString GetPropertyNames() const;  // in the order first set

 private:
  struct Value {
    LYRString name;
    LYRBaseUnknown_var value;
  };
  LYRList<Value> _values;
};

void LYRResetComponents();  // for tests: forgets templates, registered components and variables
