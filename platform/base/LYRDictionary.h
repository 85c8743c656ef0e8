// What the registrations built up. For the sources of components and events only.
#pragma once

#include "LYRMetaClass.h"

// Who answers a query: an extension class or, where it is null, the object itself; through a forwarder where one is named.
struct LYRAnswer {
  bool found = false;
  const LYRMetaClass* extension = nullptr;
  LYRRegistry::Maker makeExtension = nullptr;
  const LYRMetaClass* interface = nullptr;
  LYRRegistry::Maker makeForwarder = nullptr;
};

// onlyExtensions: for an object that merely bears the name of the class.
LYRAnswer LYRFindAnswer(LYRMetaClass* meta, const IID& iid, bool onlyExtensions);

LYRMetaClass* LYRInternName(const char* name);  // the entry of that name, new when nobody has registered it

// For authors who copy an add-on and forget a name: the code, which stands in the second library, is never called.
void LYRTellOfSecondClass(const char* name, const void* code);
