#pragma once
#include "LYRBase.h"

// A document embedded in a container is saved into bytes that the container holds.
struct IStorage {
  virtual ~IStorage();
  virtual HRESULT Read(LYRBinary& bytes) = 0;
  virtual HRESULT Write(const LYRBinary& bytes) = 0;
};

LYRUnicodeString LYRStorageName(const IStorage* storage, const char* type);  // "ISTO:" + address + "." + type
// after 0: from now on LYRDocumentServices finds the storage by its LYRStorageName; 1: no more. Calls may nest.
void LYRSysOLEAddrValidate(IStorage* storage, int after);

struct LYRStorageManager {  // the load mode is 1 while a container loads; it has no effect
  static int GetLoadMode();
  static void SetLoadMode(int mode);
};
