#pragma once
#include "LYRBase.h"

// Makes the object of a workshop or workbench written in C++. The application frame answers it, by the factory's name.
class LYRFactory : public LYRBaseUnknown {
 public:
  // "LYRIWorkshop", "LYRIWorkbench"; empty: not answered.
  virtual LYRBaseUnknown_var CreateInstance(const LYRUnicodeString& interfaceName) = 0;

 protected:
  // What the object answers.
  static LYRBaseUnknown_var Face(const LYRBaseUnknown_var& object, const LYRUnicodeString& interfaceName);
};

class LYRFactoryToken {  // (factory, name of what it makes): registered as long as it lives
 public:
  LYRFactoryToken(const char* factoryName, const char* objectName);
  virtual ~LYRFactoryToken();
  LYRFactoryToken(const LYRFactoryToken&) = delete;
  LYRFactoryToken& operator=(const LYRFactoryToken&) = delete;
  const char* GetFactory() const;
  static LYRList<LYRFactoryToken*> GetTokensFromObject(const char* objectName);  // in order of registration; empty when none
  static void RemoveAll();  // at the frame's end; tokens that die later do no harm

 private:
  LYRString _factory, _object;
};

// LYR_FACTORY(BoxWorkbench), beside the class: the application frame answers "BoxWorkbenchFactory", and a token names it for
// "BoxWorkbench".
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
