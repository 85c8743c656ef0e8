// Finds an IStorage by its LYRStorageName, for this library's own sources. The address in the name is only compared: anybody can
// type one.
#pragma once

#include "LYRStorage.h"

bool LYRIsStorageName(const LYRUnicodeString& name);
IStorage* LYRFindStorage(const LYRUnicodeString& name);  // null unless LYRSysOLEAddrValidate has announced it
