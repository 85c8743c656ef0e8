// Keeps test programs away from the user's files and settings, and from the language of the machine.
#pragma once

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <initializer_list>
#include <iterator>
#include <string>

#include "LYRUnicodeString.h"

// A new, empty folder, gone with the object.
class TestFolder {
 public:
  TestFolder() {
    path = (std::filesystem::temp_directory_path() / "dravo-test-XXXXXX").string();
    if (!mkdtemp(path.data())) abort();
  }
  ~TestFolder() {
    std::error_code ignored;
    std::filesystem::remove_all(path, ignored);
  }
  TestFolder(const TestFolder&) = delete;
  TestFolder& operator=(const TestFolder&) = delete;

  LYRUnicodeString operator/(const char* name) const { return LYRUnicodeString((path + "/" + name).c_str()); }
  LYRUnicodeString Write(const char* name, const std::string& text) const {  // its path; makes the folders that it needs
    const std::filesystem::path file = std::filesystem::path(path) / name;
    std::filesystem::create_directories(file.parent_path());
    std::ofstream(file, std::ios::binary) << text;
    return *this / name;
  }
  std::string Read(const char* name) const {
    std::ifstream file(std::filesystem::path(path) / name, std::ios::binary);
    return std::string(std::istreambuf_iterator<char>(file), {});
  }

  std::string path;
};

// The home of the whole test program: first object of its main().
class PrivateHome {
 public:
  PrivateHome() {
    for (const char* variable : {"XDG_CONFIG_HOME", "XDG_CACHE_HOME", "XDG_DATA_HOME", "XDG_CONFIG_DIRS", "LYRUserSettingPath",
                                 "LYRReferenceSettingPath", "LYRDevelopment", "LYRTraces", "LYRStatistics", "LYRAfrLevels"}) {
      unsetenv(variable);
    }
    setenv("HOME", _folder.path.c_str(), 1);
    setenv("LC_ALL", "C.UTF-8", 1);
  }

 private:
  TestFolder _folder;
};
