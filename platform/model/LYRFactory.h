#pragma once
#include "LYRBase.h"

// Makes the object of a workshop or workbench written in C++. The application frame answers it, by the factory's name.
class LYRFactory : public LYRBaseUnknown {
 public:
  virtual LYRBaseUnknown_var CreateInstance(const LYRUnicodeString& interfaceName) = 0;  // "LYRIWorkshop", "LYRIWorkbench"; empty: not answered
};

class LYRFactoryToken {  // (factory, name of what it makes): registered as long as it lives
 public:
  LYRFactoryToken(const char* factoryName, const char* objectName);
  virtual ~LYRFactoryToken();
  LYRFactoryToken(const LYRFactoryToken&) = delete;
  LYRFactoryToken& operator=(const LYRFactoryToken&) = delete;
  const char* GetFactory() const;
  static LYRList<LYRFactoryToken*> GetTokensFromObject(const char* objectName);  // in order of registration; empty when none
  static void RemoveAll();                                                       // at the frame's end; tokens that die later do no harm

 private:
  LYRString _factory, _object;
};
