// The dictionary of classes, interfaces and events.
#pragma once

#include "LYRBaseUnknown.h"
#include "LYRList.h"

class LYRMetaClass {  // never destroyed
 public:
  const char* GetName() const { return _name; }  // interned
  LYRMetaClass* GetBase() const { return _base; }
  int IsAKindOf(const char* className) const;
  int IsAKindOf(const LYRMetaClass* other) const {
    const LYRMetaClass* meta = this;
    while (meta && meta != other) meta = meta->_base;
    return meta != nullptr;
  }
  // Names of the classes that answer the interface, and the late types to which extensions add it. Classes that derive from these
  // are not listed.
  static void ListOfSupportedClass(const char* interfaceName, LYRListValLYRString& classes);

 protected:
  explicit LYRMetaClass(const char* name) : _name(name) {}

  const char* _name;
  LYRMetaClass* _base = nullptr;
};

LYRMetaClass* fct_FindMetaObject(const char* className);  // null when unknown
// Name of the framework (LYR_FRAMEWORK) that registered the interface for the class or late type; "" when none did.
const char* LYRQueryFramework(const char* lateType, const char* interfaceName);
HRESULT QueryDicoIIDNameByIID(const IID& iid, LYRString& name);  // unknown: E_FAIL and an empty name
