#pragma once
#include "LYRBase.h"

// A document embedded in a container is saved into bytes that the container holds.
struct IStorage {
  virtual ~IStorage();
  virtual HRESULT Read(LYRBinary& bytes) = 0;
  virtual HRESULT Write(const LYRBinary& bytes) = 0;
};

LYRUnicodeString LYRStorageName(const IStorage* storage, const char* type);  // "ISTO:" + address + "." + type
void LYRSysOLEAddrValidate(IStorage* storage, int after);  // 0: can be found by that name; 1: no longer. May nest

struct LYRStorageManager {  // 1 while a container's document loads; only remembered
  static int GetLoadMode();
  static void SetLoadMode(int mode);
};
