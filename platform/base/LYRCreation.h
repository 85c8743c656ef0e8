// Objects made by the name of their class, from this program or from a library that is loaded for it.
#pragma once

#include "LYRHandle.h"
#include "LYRString.h"

typedef LYRBaseUnknown* (*LYRCreator)(void* argument);
// Registers the creator of the class X. className is "X", or "X LYRString*" when X takes an argument of that type. In both
// cases, LYRFindCreator("X") finds it.
void LYRRegisterCreator(const char* className, LYRCreator creator);
LYRCreator LYRFindCreator(const LYRString& className);  // null: not registered (yet)

template <class T, class... A>
LYRBaseUnknown* LYRCreate_([[maybe_unused]] void* argument) {
  static_assert(sizeof...(A) <= 1);
  return new T(static_cast<A>(argument)...);
}
// LYR_CREATOR(X) makes X by its default constructor; LYR_CREATOR(X, LYRString*) hands over an argument, good during the call
// only.
#define LYR_CREATOR(X, ...) LYR_AT_LOAD((LYRRegisterCreator(#X " " #__VA_ARGS__, &LYRCreate_<X __VA_OPT__(, ) __VA_ARGS__>), 0))

// Looks among the registered creators, then loads "lib" + library + ".so" and looks again. Null, without a message, when the
// class is not found. The caller owns the new object, but a command ends itself. Nobody checks that `argument` has the type that
// LYR_CREATOR names.
LYRBaseUnknown* LYRCreateExternalObject(const LYRString& className, const LYRString& library, void* argument);
bool LYRCanCreateExternalObject(const LYRString& className, const LYRString& library);  // looks in the same way
HRESULT LYRInstantiateComponent(const char* className, const IID& iid, void** out);     // E_FAIL: no registered creator
// Loads the libraries in the folder "addons/", in order of name, and answers how many it has loaded. An add-on whose loading
// has crashed the program before is left out: see LYRGetAddonsLeftOut.
int LYRLoadAddons();

// A light object that stands for a name: the extensions of that name answer its queries.
class LYRObject : public LYRBaseUnknown {
 public:
  explicit LYRObject(const char* lateType);
  LYRMetaClass* GetMetaObject() const override { return _lateType; }  // IsA answers the late type

 private:
  LYRMetaClass* _lateType;
};

template <class I>
LYRHandle<I> LYRExtensionOf(const LYRString& lateType) {  // empty when no extension of that name answers I
  return LYRNew<LYRObject>(lateType.CastToCharPtr());
}

// For what an add-on does once, when the program has started and the main window is there. The class needs the lines LYR_CLASS,
// LYR_DEFINE_CLASS, LYR_CREATOR and LYR_ADAPTER. Its object is released after Initialize.
class LYRIInitialize : public LYRBaseUnknown {
 public:
  virtual HRESULT Initialize() = 0;
};
LYR_INTERFACE(LYRIInitialize)
// Calls Initialize of all classes that answer LYRIInitialize, in order of registration. iid must be IID_LYRIInitialize.
HRESULT LYRSysCallInitializer(const IID& iid);
