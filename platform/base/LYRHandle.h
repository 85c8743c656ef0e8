// LYRHandle owns a reference on a component, LYRWeak does not keep it alive. In a header that has either as a member, T need only
// be declared.
#pragma once

#include <utility>

#include "LYRBaseUnknown.h"

[[noreturn]] void LYRThrowEmptyHandle();
LYRBaseUnknown* LYRCastTo(LYRBaseUnknown* object, const LYRMetaClass* wanted);

// Null when the object is not a kind of T. Only for a T with its own LYR_CLASS.
template <class T>
T* LYRSysDynamicCast(LYRBaseUnknown* object) {
  static_assert(std::is_same_v<typename T::LYRThisClass, T>, "a class without LYR_CLASS of its own cannot be told from its base");
  return static_cast<T*>(LYRCastTo(object, T::MetaObject()));
}

template <class T>
class LYRHandle {
 public:
  LYRHandle(std::nullptr_t = nullptr) {}
  LYRHandle(T* object) : LYRHandle(object, 0) {}  // adds a reference: make new objects by LYRNew
  // Queries an interface, casts to a class; empty when that fails.
  template <class U>
  requires std::is_convertible_v<U*, LYRBaseUnknown*> LYRHandle(U* component) { Take(component); }
  template <class U>
  LYRHandle(const LYRHandle<U>& other) {
    Take(other.Get());
  }
  LYRHandle(const LYRHandle& other) : _object(other._object) {
    if (_object) _object->AddRef();
  }
  LYRHandle(LYRHandle&& other) noexcept : _object(std::exchange(other._object, nullptr)) {}
  LYRHandle& operator=(LYRHandle other) noexcept {
    std::swap(_object, other._object);
    return *this;
  }
  ~LYRHandle() {
    if (_object) _object->Release();
  }
  static LYRHandle Adopt(T* object) {  // takes over the caller's reference
    LYRHandle handle;
    handle._object = object;
    return handle;
  }

  T* operator->() const {  // throws an LYRError* when the handle is empty
    if (!_object) LYRThrowEmptyHandle();
    return static_cast<T*>(_object);
  }
  T* Get() const { return static_cast<T*>(_object); }
  T* Detach() { return static_cast<T*>(std::exchange(_object, nullptr)); }  // hands the reference to the caller
  void** Out() {  // empties the handle, for QueryInterface(iid, handle.Out())
    *this = nullptr;
    return reinterpret_cast<void**>(&_object);
  }
  explicit operator bool() const { return _object != nullptr; }

  // IsEqual: an object equals its extensions.
  friend bool operator==(const LYRHandle& a, const LYRHandle& b) { return Same(a._object, b._object); }
  friend bool operator==(const LYRHandle& a, const LYRBaseUnknown* b) { return Same(a._object, b); }
  template <class U>
  requires(!std::is_same_v<T, U>) friend bool operator==(const LYRHandle& a, const LYRHandle<U>& b) {
    return Same(a._object, b.Get());
  }

 private:
  LYRHandle(LYRBaseUnknown* object, int) : _object(object) {
    if (_object) _object->AddRef();
  }
  static bool Same(const LYRBaseUnknown* a, const LYRBaseUnknown* b) { return a == b || (a && b && a->IsEqual(b)); }
  template <class U>
  void Take(U* component) {
    if (!component) return;
    if constexpr (std::is_base_of_v<T, U>) {
      *this = LYRHandle(component, 0);
    } else if constexpr (requires { LYRInterfaceId(LYRInterface<T>()); }) {
      static_cast<LYRBaseUnknown*>(component)->QueryInterface(LYRInterfaceId(LYRInterface<T>()), Out());
    } else {
      *this = LYRHandle(LYRSysDynamicCast<T>(component), 0);
    }
  }

  LYRBaseUnknown* _object = nullptr;
};

template <class T, class... A>
LYRHandle<T> LYRNew(A&&... arguments) {  // new object, its only reference in the handle
  return LYRHandle<T>::Adopt(new T(std::forward<A>(arguments)...));
}

// Tells LYRWeak whether its object still lives: one for each object, made on first need. Use LYRWeak.
class LYRSysWeakRef : public LYRBaseUnknown {
  LYR_CLASS(LYRSysWeakRef)
 public:
  LYRBaseUnknown* GetComponent();  // adds a reference, or null
  bool IsAlive() const { return _component != nullptr; }

 private:
  friend class LYRBaseUnknown;
  friend struct LYRSideRecord;
  LYRBaseUnknown* _component = nullptr;
};

template <class T>
class LYRWeak {
 public:
  LYRWeak(T* object = nullptr) : _object(object) {
    if (_object) _life = LYRHandle<LYRSysWeakRef>::Adopt(_object->GetComponentWeakRef());
  }
  T* Get() const { return _life && _life.Get()->IsAlive() ? static_cast<T*>(_object) : nullptr; }  // null once the object is gone
  explicit operator bool() const { return Get() != nullptr; }
  bool operator==(const LYRWeak& other) const { return _life.Get() == other._life.Get(); }  // same object, also after its death

 private:
  LYRBaseUnknown* _object;
  LYRHandle<LYRSysWeakRef> _life;
};
typedef LYRWeak<LYRBaseUnknown> LYRBaseUnknown_WR;
