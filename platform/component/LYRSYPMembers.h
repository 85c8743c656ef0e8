#pragma once
#include <functional>
#include <unordered_map>

#include "LYRSYP.h"

// One member of a class.
struct LYRSYPMember {
  LYRString type;                                                          // declared type of a property; else empty
  std::function<LYRBaseUnknown_var(LYRBaseUnknown*)> get;                  // of a property
  std::function<HRESULT(LYRBaseUnknown*, const LYRBaseUnknown_var&)> set;  // empty: read only
  LYRCallbackEvent event = nullptr;                                        // of an event
  std::function<void(LYRBaseUnknown* who, LYRBaseUnknown* publisher, LYRCallbackEvent, void* clientData)> listen;  // of a handler
};

// The members of one class, including those that it inherits. Made on the first request, and kept for good.
class LYRSYPMetaClassBuilder : public LYRBaseUnknown {
  LYR_CLASS(LYRSYPMetaClassBuilder)
 public:
  enum Content { None, ItemsContent, ItemContent };

  // The members of the class, or of its nearest base that has members; or null.
  static const LYRSYPMetaClassBuilder* Find(const LYRMetaClass* type);
  static LYRBaseUnknown* Share(const LYRMetaClass* type);  // as Find, with one reference for the caller
  const LYRSYPMember* GetMember(const LYRString& name) const;
  Content GetContent() const;
  // Makes an object of the class to which these members belong. Empty: its LYR_MEMBERS has no Creator().
  LYRBaseUnknown_var Create() const;

 protected:
  virtual void Fill() {}
  LYRSYPMember& Add(const char* name);

  std::function<LYRBaseUnknown*()> _creator;
  Content _content = None;

 private:
  friend struct LYRSYPMembersTable;
  std::unordered_map<LYRString, LYRSYPMember> _members;
  const LYRSYPMetaClassBuilder* _base = nullptr;
};

// Converts a bit field to text and back. The text is the sum of its bits, such as "3".
template <class T>
struct LYRSYPBits {
  static LYRSYPFactoryResult FromText(const LYRUnicodeString& text) {
    uint64_t bits = 0;
    if (text.ConvertToNum(bits)) return {LYRBox(T(bits)), 0, ""};
    return LYRSYPFromText("int", text);  // for its error message
  }
  static HRESULT ToText(const LYRBaseUnknown_var& value, LYRUnicodeString& text) {
    T bits{};
    if (FAILED(LYRUnbox(value, bits))) return E_FAIL;
    text = std::to_string(uint64_t(bits)).c_str();
    return S_OK;
  }
};

template <class T>
LYRString LYRSYPEnumName() {  // "A::B", out of "... [with T = A::B]"
  const std::string_view text = __PRETTY_FUNCTION__;
  const size_t begin = text.find("T = ") + 4;
  return LYRString(text.data() + begin, text.find_first_of(";]", begin) - begin);
}

// Registers the members of a class. Made by LYR_MEMBERS.
struct LYRSYPMembersLine {
  LYRSYPMembersLine(const char* className, const char* baseName, LYRSYPMetaClassBuilder* (*make)(), LYRCreator share,
                    const char* framework);
};

template <class C>
class LYRSYPMembers : public LYRSYPMetaClassBuilder {
 protected:
  // Without a Creator line templates cannot make the class.
  void Creator() {
    _creator = []() -> LYRBaseUnknown* { return new C; };
  }
  template <class F>
  void Creator(F make) {
    _creator = [make]() -> LYRBaseUnknown* { return make(); };
  }

  // Getters and setters are member functions, or functions that take the object first. A setter stores the value by
  // LYRSYP::Change, else nobody hears of the change. The type is that of the getter, unless one is named: "bool" or "enum--A::B"
  // for a value that is kept as int.
  template <class G>
  void Property(const char* name, G get, const char* type = nullptr) {
    typedef Value<G> V;
    LYRSYPMember& member = Add(name);
    member.type = type ? LYRString(type) : TypeOf<V>();
    member.get = [get](LYRBaseUnknown* object) { return LYRSYPTravel<V>::Box(std::invoke(get, *static_cast<C*>(object))); };
  }
  template <class G, class S>
  requires(!std::is_convertible_v<S, const char*>) void Property(const char* name, G get, S set, const char* type = nullptr) {
    typedef Value<G> V;
    Property(name, get, type);
    Add(name).set = [set](LYRBaseUnknown* object, const LYRBaseUnknown_var& boxed) -> HRESULT {
      C& self = *static_cast<C*>(object);
      if constexpr (std::is_pointer_v<V>) {
        LYRHandle<std::remove_cv_t<std::remove_pointer_t<V>>> value;
        if (FAILED(LYRSYPTravel<decltype(value)>::Unbox(boxed, value))) return E_FAIL;
        std::invoke(set, self, value.Get());
      } else {
        V value{};
        if (FAILED(LYRSYPTravel<V>::Unbox(boxed, value))) return E_FAIL;
        std::invoke(set, self, value);
      }
      return S_OK;
    };
  }
  template <class T, class B>
  void Field(const char* name, T B::*member) {  // reads and writes a data member, announces a change
    Property(
        name, [member](C& self) -> const T& { return self.*member; },
        [member, name](C& self, const T& value) { LYRSYP::Change(&self, self.*member, value, name); });
  }
  void Items() { _content = ItemsContent; }  // templates add the children to the object's LYRISYPCollection
  void Item() { _content = ItemContent; }    // templates give each child to the object's LYRISYPPresenter
  void Event(const char* name, LYRCallbackEvent (*event)()) { Add(name).event = event(); }
  template <class M>
  void Handler(const char* name, M method) {  // a method as AddCallback takes it
    Add(name).listen = [method](LYRBaseUnknown* who, LYRBaseUnknown* publisher, LYRCallbackEvent event, void* clientData) {
      LYRBaseUnknown::AddCallback(who, publisher, event, method, clientData);
    };
  }

 private:
  template <class G>
  using Value = std::remove_cvref_t<std::invoke_result_t<G, C&>>;

  template <class V>
  static LYRString TypeOf() {
    if constexpr (LYRSYPTravel<V>::isComponent)
      return "LYRBaseUnknown";
    else if constexpr (std::is_same_v<V, bool> || std::is_same_v<V, unsigned char>)
      return "bool";
    else if constexpr (LYRSYPTravel<V>::isCounted)
      return LYRString("enum--") + LYRSYPEnumName<V>();
    else if constexpr (std::is_enum_v<V>) {
      const LYRString type = LYRString("bitfield--") + LYRBoxedType<V>::name;
      LYRSYPValueType(type.CastToCharPtr(), &LYRSYPBits<V>::FromText, &LYRSYPBits<V>::ToText);
      return type;
    } else
      return LYRBoxedType<V>::name;
  }
};

// LYR_MEMBERS(class, class whose members it inherits) { Creator(); Property(...); ... }
// For private members the class says "friend struct " + class + "SYPMembers". LYRCreateExternalObject answers the
// LYRSYPMetaClassBuilder for the name class + "SYPMetaClassBuilder".
#define LYR_MEMBERS(C, B)                                                                                      \
  struct C##SYPMembers : LYRSYPMembers<C> {                                                                    \
    void Fill() override;                                                                                      \
  };                                                                                                           \
  static const LYRSYPMembersLine C##SYPMembersLine(                                                            \
      #C, #B, []() -> LYRSYPMetaClassBuilder* { return new C##SYPMembers; },                                   \
      [](void*) -> LYRBaseUnknown* { return LYRSYPMetaClassBuilder::Share(C::MetaObject()); }, LYR_FRAMEWORK); \
  void C##SYPMembers::Fill()
