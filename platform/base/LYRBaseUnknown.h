// The component class, and the lines by which a class declares itself, its interfaces and its events.
#pragma once

#include <initializer_list>
#include <type_traits>

#include "LYRCodes.h"

class LYRBaseUnknown;
class LYRCallbackManager;
class LYRMetaClass;
class LYRNotification;
class LYRSysWeakRef;
struct LYRSideRecord;
template <class T>
class LYRHandle;

typedef const char* LYRCallbackEvent;  // interned: equal names are equal pointers
typedef int LYRCallback;               // a subscription; above 0, never used twice
typedef void (LYRBaseUnknown::*LYRSubscriberMethod)(LYRCallbackEvent event, void* publisher, LYRNotification* notification,
                                                    void* clientData, LYRCallback id);

// A counted object that is known by its class name, answers interfaces and takes part in events.
// A component class derives from one component class, so an object has the same address whatever its pointer type.
class LYRBaseUnknown {
 public:
  typedef LYRBaseUnknown LYRThisClass;
  static LYRMetaClass* MetaObject();  // LYR_CLASS gives each class its own MetaObject, ClassName and ClassId
  static const char* ClassName();
  static const CLSID& ClassId();
  virtual LYRMetaClass* GetMetaObject() const;
  const char* IsA() const;                     // class name
  int IsAKindOf(const char* className) const;  // 1 or 0; 0 for a name that no class has

  virtual HRESULT QueryInterface(const IID& iid, void** out);  // S_OK and one reference, or E_NOINTERFACE and null
  HRESULT QueryInterface(const char* interfaceName, void** out);
  virtual unsigned AddRef();
  virtual unsigned Release();    // answers the count that remains; 0: the object is gone
  unsigned GetRefCount() const;  // in an override of Release, 1 means that the last reference is given back now

  // GetImpl(0) answers the object itself, also when called on one of its extensions. GetImpl(1) answers `this`, or on an LYRTie
  // the object or extension behind it. Neither adds a reference.
  LYRBaseUnknown* GetImpl(int which = 0) const;
  int IsEqual(const LYRBaseUnknown* other) const;  // same GetImpl(0)
  int IsNull() const;                              // 1 once its destruction has begun
  // Passes the call on to the extensions of the object. The frame calls it on LYRApplicationFrame only, with (0, 2) when the
  // program ends: then the extensions clean up.
  virtual void ChangeComponentState(int from, int to);
  LYRSysWeakRef* GetComponentWeakRef();  // always the same one; one reference for the caller

  virtual LYRCallbackManager* GetCallbackManager(bool create = true);   // an override may answer the manager of another object
  void Announce(LYRCallbackEvent event, LYRNotification* n = nullptr);  // with this object as sender
  void Announce(LYRNotification* n);                                    // the event is the class name of the notification

  // Subscriptions. They end by themselves when who or the publisher dies. The method is a member of who's class: &X::OnFoo. With
  // a null event it is called for all events of the publisher; RemoveCallbacksOn with a null event ends only such subscriptions.
  // The functions that remove callbacks need a living `who`, but the publisher may have died.
  template <class M>
  static LYRCallback AddCallback(LYRBaseUnknown* who, LYRBaseUnknown* publisher, LYRCallbackEvent event, M method,
                                 void* clientData = nullptr) {  // 0 when who or publisher is null
    return Subscribe(who, publisher, event, static_cast<LYRSubscriberMethod>(method), clientData);
  }
  static void RemoveCallback(LYRBaseUnknown* who, LYRBaseUnknown* publisher, LYRCallback id);
  static void RemoveCallbacksOn(LYRBaseUnknown* who, LYRBaseUnknown* publisher, LYRCallbackEvent event);
  static void RemoveCallbacksOn(LYRBaseUnknown* who, LYRBaseUnknown* publisher, LYRCallbackEvent event, void* clientData);
  // Ends all subscriptions of `who` on `publisher`.
  static void RemoveSubscriberCallbacks(LYRBaseUnknown* who, LYRBaseUnknown* publisher);

 protected:
  LYRBaseUnknown();                       // one reference: the maker's
  LYRBaseUnknown(const LYRBaseUnknown&);  // a copy starts alone: no subscriptions, extensions, weak references
  LYRBaseUnknown& operator=(const LYRBaseUnknown&) { return *this; }
  virtual ~LYRBaseUnknown();  // call Release, not delete: Release ends the extensions while the object is still whole

 private:
  friend struct LYRSideRecord;
  static LYRCallback Subscribe(LYRBaseUnknown* who, LYRBaseUnknown* publisher, LYRCallbackEvent event, LYRSubscriberMethod method,
                               void* clientData);

  unsigned _count = 1;
  unsigned _state = 0;
  LYRSideRecord* _side = nullptr;  // what an object rarely needs, made on first need
};
typedef LYRHandle<LYRBaseUnknown> LYRBaseUnknown_var;

// The functions behind the LYR_ macros of this file. A second registration of a name, or of an interface for the same class, has
// no effect.
struct LYRRegistry {
  typedef LYRBaseUnknown* (*Maker)(LYRBaseUnknown* behind);  // makes an extension or a forwarder of `behind`
  static LYRMetaClass* AddClass(const char* name, const char* base);
  static const char* GetName(const LYRMetaClass* meta);
  static int AddExtension(const char* name, Maker make, std::initializer_list<const char*> lateTypes);
  static int AddInterface(const char* name, const IID& iid);
  static int AddAdapter(const char* interfaceName, const IID& iid, const char* className, Maker makeForwarder,
                        const char* framework);
  static LYRCallbackEvent AddEvent(const char* name, LYRCallbackEvent base = nullptr);  // also for names known only at run time
  static LYRNotification* MakeSharedNotification(LYRCallbackEvent event);
};

// Answers an interface for a class that does not derive from it. Specialise it beside the interface:
//   template <class T> struct LYRTie<LYRIAlias, T> : LYRTieTo<LYRIAlias, T> {
//     HRESULT GetAlias(LYRUnicodeString& out) override { return this->Impl()->GetAlias(out); }
//   };
template <class I, class T>
struct LYRTie;
template <class I, class T>
struct LYRTieTo : I {
  LYRMetaClass* GetMetaObject() const override { return this->GetImpl(1)->GetMetaObject(); }

 protected:
  T* Impl() const { return static_cast<T*>(this->GetImpl(1)); }
};

// LYRInterfaceId(LYRInterface<T>()) answers the IID of the interface T. LYR_INTERFACE(T) defines that function.
template <class T>
struct LYRInterface {};

// For an LYRRegistry::Maker only: new (LYRBehind{object}) X makes an extension of that object. The constructor of X can already
// use GetImpl(0).
struct LYRBehind {
  LYRBaseUnknown* object;
  bool forwarder = false;  // an LYRTie, which only hands calls on to the object
};
void* operator new(size_t size, LYRBehind behind);
void operator delete(void* place, LYRBehind behind) noexcept;

template <class T>
LYRBaseUnknown* LYRMakeExtension(LYRBaseUnknown* behind) {
  return ::new (LYRBehind{behind}) T();
}
template <class I, class T>
constexpr LYRRegistry::Maker LYRForwarderMaker() {
  if constexpr (std::is_base_of_v<I, T>) {
    return nullptr;  // the object itself is the answer
  } else {
    return [](LYRBaseUnknown* behind) -> LYRBaseUnknown* { return ::new (LYRBehind{behind, true}) LYRTie<I, T>(); };
  }
}

#ifndef LYR_FRAMEWORK
#define LYR_FRAMEWORK ""
#endif
#define LYR_JOIN_(a, b) a##b
#define LYR_JOIN(a, b) LYR_JOIN_(a, b)
#define LYR_AT_LOAD(expression) [[maybe_unused]] static const auto LYR_JOIN(lyrAtLoad, __COUNTER__) = expression;

// First line of a class; what follows it is private.
#define LYR_CLASS(X)                               \
 public:                                           \
  typedef X LYRThisClass;                          \
  static LYRMetaClass* MetaObject();               \
  [[maybe_unused]] static const char* ClassName(); \
  [[maybe_unused]] static const CLSID& ClassId();  \
  LYRMetaClass* GetMetaObject() const override;    \
                                                   \
 private:

// In the source of a class with LYR_CLASS: name, base.
#define LYR_DEFINE_CLASS(X, Base)                                                 \
  static_assert(std::is_base_of_v<Base, X> && !std::is_same_v<Base, X>, #X);      \
  static_assert(std::is_same_v<X::LYRThisClass, X>, #X " has no LYR_CLASS line"); \
  LYRMetaClass* X::MetaObject() {                                                 \
    static LYRMetaClass* const meta = LYRRegistry::AddClass(#X, #Base);           \
    return meta;                                                                  \
  }                                                                               \
  const char* X::ClassName() { return LYRRegistry::GetName(MetaObject()); }       \
  const CLSID& X::ClassId() {                                                     \
    static constexpr CLSID id = LYRIdOfName(#X);                                  \
    return id;                                                                    \
  }                                                                               \
  LYRMetaClass* X::GetMetaObject() const { return X::MetaObject(); }              \
  LYR_AT_LOAD(X::MetaObject())

// In place of LYR_DEFINE_CLASS for an extension, a class that adds interfaces to others: name, base, then its late types. A late
// type is the name of a class that it extends. It can also be a name that no class has: then LYRExtensionOf(name) makes the
// extension. Each interface that it adds needs an LYR_ADAPTER line, too.
#define LYR_DEFINE_EXTENSION(X, Base, ...) \
  LYR_DEFINE_CLASS(X, Base)                \
  LYR_AT_LOAD(LYRRegistry::AddExtension(#X, &LYRMakeExtension<X>, {__VA_ARGS__}))

// After the class of an interface: makes X_var and IID_X.
#define LYR_INTERFACE(X)                                                                    \
  typedef LYRHandle<X> X##_var;                                                             \
  inline constexpr IID IID_##X = LYRIdOfName(#X);                                           \
  [[maybe_unused]] constexpr const IID& LYRInterfaceId(LYRInterface<X>) { return IID_##X; } \
  [[maybe_unused]] inline const int lyrInterface##X = LYRRegistry::AddInterface(#X, IID_##X);

// Makes QueryInterface of the class T answer the interface I. T needs this line even if it derives from I. To answer an interface
// that I derives from, T needs another line.
#define LYR_ADAPTER(I, T) LYR_AT_LOAD(LYRRegistry::AddAdapter(#I, IID_##I, #T, LYRForwarderMaker<I, T>(), LYR_FRAMEWORK))

// Declares the event E, which has no data. Write it in the public part of a class. Announce(E()) reaches the subscribers of E;
// Announce(GetSharedEEvt()) also reaches those of the events that E derives from.
#define LYR_EVENT(E)                            \
  [[maybe_unused]] static LYRCallbackEvent E(); \
  [[maybe_unused]] static LYRNotification* GetShared##E##Evt();

// In the source: class, event and, if the event derives from another one of this class or its bases, that one.
#define LYR_DEFINE_EVENT(X, E, ...)                                                                          \
  LYRCallbackEvent X::E() {                                                                                  \
    static const LYRCallbackEvent event = LYRRegistry::AddEvent(#X #E "Evt" __VA_OPT__(, X::__VA_ARGS__())); \
    return event;                                                                                            \
  }                                                                                                          \
  LYRNotification* X::GetShared##E##Evt() {                                                                  \
    static LYRNotification* const shared = LYRRegistry::MakeSharedNotification(X::E());                      \
    return shared;                                                                                           \
  }                                                                                                          \
  LYR_AT_LOAD(X::E())
