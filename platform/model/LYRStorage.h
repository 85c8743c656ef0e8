#pragma once
#include "LYRBase.h"

// An IStorage holds the saved bytes of a document that is embedded in a container. The container implements it.
struct IStorage {
  virtual ~IStorage();
  virtual HRESULT Read(LYRBinary& bytes) = 0;
  virtual HRESULT Write(const LYRBinary& bytes) = 0;
};

LYRUnicodeString LYRStorageName(const IStorage* storage, const char* type);  // "ISTO:" + address + "." + type
// Lets LYRDocumentServices find the storage: call it with 0 before opening or saving, and with 1 after. Calls may nest.
void LYRSysOLEAddrValidate(IStorage* storage, int after);

struct LYRStorageManager {  // the load mode is 1 while a container loads; it has no effect
  static int GetLoadMode();
  static void SetLoadMode(int mode);
};
