#pragma once
#include "LYRBase.h"

// Makes the object of a workshop or workbench written in C++. LYR_FACTORY defines one.
class LYRFactory : public LYRBaseUnknown {
 public:
  // interfaceName: "LYRIWorkshop" or "LYRIWorkbench". Answers null when the new object does not have that interface.
  virtual LYRBaseUnknown_var CreateInstance(const LYRUnicodeString& interfaceName) = 0;

 protected:
  // Asks the object for the interface interfaceName; null when the object does not have it.
  static LYRBaseUnknown_var Face(const LYRBaseUnknown_var& object, const LYRUnicodeString& interfaceName);
};

// While a token exists, the frame uses the factory factoryName to make the workshop or workbench objectName.
class LYRFactoryToken {
 public:
  LYRFactoryToken(const char* factoryName, const char* objectName);
  virtual ~LYRFactoryToken();
  LYRFactoryToken(const LYRFactoryToken&) = delete;
  LYRFactoryToken& operator=(const LYRFactoryToken&) = delete;
  const char* GetFactory() const;
  static LYRList<LYRFactoryToken*> GetTokensFromObject(const char* objectName);  // in order of registration; empty when none
  static void RemoveAll();                                                       // tokens that die later do no harm

 private:
  LYRString _factory, _object;
};

// LYR_FACTORY(BoxWorkbench) defines BoxWorkbenchFactory and an LYRFactoryToken for it, so that the frame can make a BoxWorkbench.
// LYR_WORKSHOP and LYR_WORKBENCH (LYRToolWorkbench.h) call LYR_FACTORY.
#define LYR_FACTORY(X)                                                                  \
  class X##Factory : public LYRFactory {                                                \
    LYR_CLASS(X##Factory)                                                               \
   public:                                                                              \
    LYRBaseUnknown_var CreateInstance(const LYRUnicodeString& interfaceName) override { \
      return Face(LYRNew<X>(), interfaceName);                                          \
    }                                                                                   \
  };                                                                                    \
  LYR_INTERFACE(X##Factory)                                                             \
  LYR_DEFINE_EXTENSION(X##Factory, LYRFactory, "LYRApplicationFrame")                   \
  LYR_ADAPTER(X##Factory, X##Factory)                                                   \
  static const LYRFactoryToken X##FactoryToken(#X "Factory", #X);
