/*
 * Turns a storage into a name and back, using a table of use counts in LYRModelState.
 */
#include "LYRStorage.h"

#include "LYRModelState.h"
#include "LYRStorageTable.h"

IStorage::~IStorage() = default;

LYRUnicodeString LYRStorageName(const IStorage* storage, const char* type) {
  char address[32];
  snprintf(address, sizeof address, "%p", static_cast<const void*>(storage));
  return LYRUnicodeString("ISTO:").Append(address).Append(".").Append(type);
}

void LYRSysOLEAddrValidate(IStorage* storage, int after) {
  auto& storages = LYRModelState::Get().storages;
  // Counts nested uses: after two calls with 0, the first call with 1 leaves the entry and the
  // second removes it.
  if (!after)
    ++storages[storage];
  else if (const auto found = storages.find(storage); found != storages.end() && --found->second == 0)
    storages.erase(found);
}

bool LYRIsStorageName(const LYRUnicodeString& name) { return name.SearchSubString("ISTO:") == 0; }

IStorage* LYRFindStorage(const LYRUnicodeString& name) {
  for (const auto& [storage, uses] : LYRModelState::Get().storages) {
    // The empty type leaves the dot at the end, so "ISTO:0x10." does not match "ISTO:0x100.Part".
    if (name.SearchSubString(LYRStorageName(storage, "")) == 0) return storage;
  }
  return nullptr;
}

int LYRStorageManager::GetLoadMode() { return LYRModelState::Get().loadMode; }
void LYRStorageManager::SetLoadMode(int mode) { LYRModelState::Get().loadMode = mode; }
