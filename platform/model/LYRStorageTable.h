// Finds storages of containers by their LYRStorageName, for this library's own sources. The address in the name is only compared,
// never used as a pointer: anybody can type one.
#pragma once

#include "LYRStorage.h"

bool LYRIsStorageName(const LYRUnicodeString& name);
IStorage* LYRFindStorage(const LYRUnicodeString& name);  // null unless LYRSysOLEAddrValidate has announced it
