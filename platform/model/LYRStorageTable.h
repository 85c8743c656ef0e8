// Container storages by name, for this library's own sources. A name never becomes a pointer: anybody can type one.
#pragma once

#include "LYRStorage.h"

bool LYRIsStorageName(const LYRUnicodeString& name);
IStorage* LYRFindStorage(const LYRUnicodeString& name);  // null unless it is announced at the moment
