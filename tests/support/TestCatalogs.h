#pragma once

#include "LYRReset.h"
#include "PrivateHome.h"

// Catalogs of a test, in place of those of the application.
class TestCatalogs {
 public:
  TestCatalogs() { Use(_folder.path); }
  ~TestCatalogs() { Use(_before); }

  void Write(const char* file, const std::string& text) {
    _folder.Write(file, text);
    LYRResetBase();
  }

 private:
  static void Use(const std::string& path) {
    setenv("LYRMsgCatalogPath", path.c_str(), 1);
    LYRResetBase();
  }
  const std::string _before = getenv("LYRMsgCatalogPath") ? getenv("LYRMsgCatalogPath") : "";
  TestFolder _folder;
};
