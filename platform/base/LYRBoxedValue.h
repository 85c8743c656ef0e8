// LYRBox packs a plain value, such as a number or a text, into a component. LYRUnbox takes it out again.
#pragma once

#include "LYRBinary.h"
#include "LYRHandle.h"
#include "LYRString.h"
#include "LYRUnicodeString.h"

class LYRBoxedValue : public LYRBaseUnknown {
  LYR_CLASS(LYRBoxedValue)
 public:
  virtual bool Equals(const LYRBaseUnknown* other) const = 0;  // same type, same value
  virtual const char* GetType() const = 0;                     // "int", "LYRString" ...
};

// The names of T and of its box, from LYR_BOXED.
template <class T>
struct LYRBoxedType;

template <class T>
class LYRBoxOf : public LYRBoxedValue {
 public:
  explicit LYRBoxOf(const T& content) : value(content) {}
  static LYRMetaClass* MetaObject() {
    static LYRMetaClass* const meta = LYRRegistry::AddClass(LYRBoxedType<T>::className, "LYRBoxedValue");
    return meta;
  }
  LYRMetaClass* GetMetaObject() const override { return MetaObject(); }
  bool Equals(const LYRBaseUnknown* other) const override {
    return other && other->GetMetaObject() == MetaObject() && static_cast<const LYRBoxOf*>(other)->value == value;
  }
  const char* GetType() const override { return LYRBoxedType<T>::name; }

  const T value;
};

// Makes T boxable. Stands beside the declaration of T.
#define LYR_BOXED(T)                                           \
  template <>                                                  \
  struct LYRBoxedType<T> {                                     \
    static constexpr const char* name = #T;                    \
    static constexpr const char* className = "LYRBoxingOf" #T; \
  };
LYR_BOXED(int)
LYR_BOXED(float)
LYR_BOXED(double)
LYR_BOXED(bool)
LYR_BOXED(LYRString)
LYR_BOXED(LYRUnicodeString)
LYR_BOXED(LYRBinary)

template <class T>
LYRBaseUnknown_var LYRBox(const T& value) {  // a literal is boxed as LYRString
  if constexpr (std::is_convertible_v<const T&, const char*>) {
    return LYRNew<LYRBoxOf<LYRString>>(LYRString(value));
  } else {
    return LYRNew<LYRBoxOf<T>>(value);
  }
}

// E_FAIL, and `out` unchanged, when `boxed` is null or holds no T.
template <class T>
HRESULT LYRUnbox(const LYRBaseUnknown_var& boxed, T& out) {
  if (!boxed || boxed->GetMetaObject() != LYRBoxOf<T>::MetaObject()) return E_FAIL;
  out = static_cast<const LYRBoxOf<T>*>(boxed.Get())->value;
  return S_OK;
}
