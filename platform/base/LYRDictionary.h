// Look-ups in the dictionary that LYRRegistry fills. For the sources of components and events only.
#pragma once

#include "LYRMetaClass.h"

// How a query for an interface is answered: by an extension, or by the object itself where `extension` is null. Where
// makeForwarder is not null, a forwarder stands in front of it.
struct LYRAnswer {
  bool found = false;
  const LYRMetaClass* extension = nullptr;
  LYRRegistry::Maker makeExtension = nullptr;
  const LYRMetaClass* interface = nullptr;
  LYRRegistry::Maker makeForwarder = nullptr;
};

// onlyExtensions: the class itself does not answer. For an LYRObject, which has only the name of a class.
LYRAnswer LYRFindAnswer(LYRMetaClass* meta, const IID& iid, bool onlyExtensions);

LYRMetaClass* LYRInternName(const char* name);  // the entry of that name, new when nobody has registered it

// Warns on standard error that the library that holds `code` has a second class of this name. The first class stays in use.
// Authors who copy an add-on forget to rename a class.
void LYRTellOfSecondClass(const char* name, const void* code);
