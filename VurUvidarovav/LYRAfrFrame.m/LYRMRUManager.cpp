#include "LYRMRUManager.h"

#include <algorithm>

#include "LYRAfrFrameUtilities.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRSettingRepository.h"

LYR_DEFINE_CLASS(LYRMRUManager, LYRBaseUnknown)
LYR_DEFINE_EVENT(LYRMRUManager, MRUModified)

LYRMRUManager* LYRMRUManager::GetMRUManager() {
  static LYRMRUManager* const manager = new LYRMRUManager;
  return manager;
}

bool LYRMRUManager::IsAllowed() {
  constexpr int kNoRecentFiles = 32;
  int status = 0;
  LYRGroupPolicy::Get(kNoRecentFiles, status);
  return status != 1;
}

LYRMRUManager::LYRMRUManager() : _settings(LYRSettingRepository::GetRepository("MRU")) {
  for (int i = 0; i < kFiles; ++i) {
    const LYRString key = LYRString::BuildFromNum(i);
    const LYRUnicodeString path = _settings->Get(key, LYRUnicodeString());
    if (path.IsEmpty()) return;
    if (!LYRFileAccess(path)) _files.push_back({path, _settings->Get(key + "Title", BuildTitle(path))});
  }
}

LYRUnicodeString LYRMRUManager::BuildTitle(const LYRUnicodeString& path) {
  LYRUnicodeString folder, name;
  LYRSplitPath(path, folder, name);
  return LYRAfrShortenMenuTitle(name);
}

LYRUnicodeString LYRMRUManager::GetMRU(int index) const {
  return size_t(index) < _files.size() ? _files[size_t(index)].path : LYRUnicodeString();
}
LYRUnicodeString LYRMRUManager::GetMRUTitle(int index) const {
  return size_t(index) < _files.size() ? _files[size_t(index)].title : LYRUnicodeString();
}

void LYRMRUManager::SetMRU(const LYRUnicodeString& path) {
  const bool isInContainer = path.SearchSubString("ISTO:") == 0;  // its name means nothing in the next session
  if (path.IsEmpty() || path == GetMRU(0) || isInContainer || !IsAllowed()) return;

  auto place = std::find_if(_files.begin(), _files.end(), [&](const File& file) { return file.path == path; });
  if (place == _files.end()) place = _files.insert(place, {path, BuildTitle(path)});
  std::rotate(_files.begin(), place, place + 1);
  if (_files.size() > kFiles) _files.pop_back();
  Store();
  Announce(MRUModified());
}

void LYRMRUManager::Store() {
  for (int i = 0; i < kFiles; ++i) {
    const LYRString key = LYRString::BuildFromNum(i);
    _settings->Set(key, GetMRU(i));
    _settings->Set(key + "Title", GetMRUTitle(i));
  }
  _settings->SaveRepository();
}
