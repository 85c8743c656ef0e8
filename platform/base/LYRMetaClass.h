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
  // Who answers the interface, as registered: classes, and the names that extensions extend.
  static void ListOfSupportedClass(const char* interfaceName, LYRListValLYRString& classes);

 protected:
  explicit LYRMetaClass(const char* name) : _name(name) {}

  const char* _name;
  LYRMetaClass* _base = nullptr;
};

LYRMetaClass* fct_FindMetaObject(const char* className);                         // null when unknown
const char* LYRQueryFramework(const char* lateType, const char* interfaceName);  // that registered the pair; "" when none did
HRESULT QueryDicoIIDNameByIID(const IID& iid, LYRString& name);                  // unknown: E_FAIL and an empty name
