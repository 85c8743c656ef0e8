#pragma once
#include "LYRBase.h"

class LYRAfrPropertyBundle : public LYRBaseUnknown {
 public:
  void Put(const char* name, const LYRBaseUnknown_var& value);
  void PutLYRString(const char* name, const LYRString& value);
  void PutLYRUnicodeString(const char* name, const LYRUnicodeString& value);
  void FillProperties(LYRBaseUnknown* object) const;  // in the order put; what the object does not have is passed over

 private:
  struct Property {
    LYRString name;
    LYRBaseUnknown_var value;
  };
  LYRList<Property> _properties;
};
