#pragma once
#include "LYRBase.h"

class LYRAfrPropertyBundle : public LYRBaseUnknown {  // properties, by name, to set on objects
 public:
  void Put(const char* name, const LYRBaseUnknown_var& value);
  // The type has to be that of the property: a Title or Display is an LYRUnicodeString.
  void PutLYRString(const char* name, const LYRString& value);
  void PutLYRUnicodeString(const char* name, const LYRUnicodeString& value);
  void FillProperties(LYRBaseUnknown* object) const;  // in the order of Put; leaves out unknown ones, and values of another type

 private:
  struct Property {
    LYRString name;
    LYRBaseUnknown_var value;
  };
  LYRList<Property> _properties;
};
