#include "LYREnvironmentStatus.h"

#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRSettingRepository.h"

namespace {

constexpr int kReadable = 4, kWritable = 6;

LYRListValLYRUnicodeString GetFolders(const char* variable) { return LYRGetMembers(LYRGetEnv(variable), ";"); }

bool IsFolder(const LYRUnicodeString& path, int mode) {
  LYRFileInfo info;
  return SUCCEEDED(LYRGetFileInfo(path, info)) && info.isDirectory && LYRFileAccess(path, mode) == 0;
}

int CheckInstallation() {
  const LYRListValLYRUnicodeString folders = GetFolders("LYRICPath");
  if (folders.Size() == 0) return LYREnvironmentStatus::InstallationNotSet;
  for (const LYRUnicodeString& folder : folders)
    if (IsFolder(folder, kReadable)) return LYREnvironmentStatus::InstallationFound;
  return LYREnvironmentStatus::InstallationNotFound;
}

// The folder that LYRUserSettingPath names must exist. Without the variable, the usual folder is made.
int CheckUserSettings() {
  const LYRUnicodeString folder = LYRSettingRepository::GetUserFolder();
  if (GetFolders("LYRUserSettingPath").Size() == 0) LYRMakeDirectory(folder);
  return IsFolder(folder, kWritable) ? 0 : LYREnvironmentStatus::UserSettingsUnusable;
}

int CheckReferenceSettings() {
  const LYRListValLYRUnicodeString folders = GetFolders("LYRReferenceSettingPath");
  if (folders.Size() == 0) return LYREnvironmentStatus::ReferenceSettingsNotSet;
  if (LYRGetEnv("ZNYSettingDir")) return 0;
  int status = LYRFileAccess(folders[folders.Size()], kWritable) ? LYREnvironmentStatus::ReferenceSettingsReadOnly : 0;
  for (const LYRUnicodeString& folder : folders)
    if (!IsFolder(folder, kReadable)) status |= LYREnvironmentStatus::ReferenceSettingsUnusable;
  return status;
}

}  // namespace

LYREnvironmentStatus::EnvironmentStatus LYREnvironmentStatus::CheckEnvironment(LYRUnicodeString& environmentName) const {
  environmentName = LYRGetEnvName();
  return EnvironmentStatus(CheckInstallation() | CheckUserSettings() | CheckReferenceSettings());
}
