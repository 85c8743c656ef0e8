#pragma once
#include "LYRBase.h"

// Makes the object of a workshop or workbench written in C++. LYR_FACTORY defines one.
class LYRFactory : public LYRBaseUnknown {
 public:
  // interfaceName: "LYRIWorkshop" or "LYRIWorkbench". Null: the new object does not have that interface.
  virtual LYRBaseUnknown_var CreateInstance(const LYRUnicodeString& interfaceName) = 0;

 protected:
  // That interface of the object, or null.
  static LYRBaseUnknown_var Face(const LYRBaseUnknown_var& object, const LYRUnicodeString& interfaceName);
};

// Says which factory makes the object of a name, as long as the token lives.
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

// LYR_FACTORY(BoxWorkbench), beside the class BoxWorkbench: defines BoxWorkbenchFactory, which the frame finds as an extension of
// LYRApplicationFrame, and a token that names it for "BoxWorkbench".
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
