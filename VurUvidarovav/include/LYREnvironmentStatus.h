#pragma once

class LYRUnicodeString;

// Whether the folders that the program was started with can be used.
class LYREnvironmentStatus {
 public:
  enum EnvironmentStatus {  // bits; always one of the three for the installation
    InstallationFound = 1,
    InstallationNotSet = 2,
    InstallationNotFound = 4,
    UserSettingsUnusable = 8,  // where LYRSettingRepository keeps what the user sets
    ReferenceSettingsNotSet = 16,
    ReferenceSettingsReadOnly = 32,  // no write access to the last of their folders; administrators need it
    ReferenceSettingsUnusable = 64   // at least one of their folders
  };
  EnvironmentStatus CheckEnvironment(LYRUnicodeString& environmentName) const;  // environmentName becomes that of LYRGetEnvName
};
