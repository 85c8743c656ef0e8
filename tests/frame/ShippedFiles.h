// Catalogs, declarative files and settings of a test's own.
#pragma once

#include <gtest/gtest.h>

#include "LYRFiles.h"
#include "LYRReset.h"
#include "LYRWorkbench.h"
#include "PrintTexts.h"
#include "PrivateHome.h"

class ShippedFiles : public testing::Test {
 protected:
  ShippedFiles() : _catalogsBefore(getenv("LYRMsgCatalogPath") ? getenv("LYRMsgCatalogPath") : "") {
    setenv("LYRMsgCatalogPath", (files.path + "/1/msgcatalog;" + files.path + "/2/msgcatalog").c_str(), 1);
    setenv("LYRUserSettingPath", (files.path + "/settings").c_str(), 1);
    StartAgain();
  }
  ~ShippedFiles() override {
    setenv("LYRMsgCatalogPath", _catalogsBefore.c_str(), 1);
    unsetenv("LYRUserSettingPath");
    StartAgain();
  }
  static void StartAgain() { LYRResetBase(); }  // catalogs and settings are read anew, as at the next start of the program
  void WriteCatalog(const std::string& name, const std::string& lines) const {  // Name.rsc or Name.msg
    files.Write(("1/msgcatalog/" + name).c_str(), lines);
  }
  // Writes the declarative file of "AfrWorkshop/Shop" into the first or second folder where such files are looked for. `content`
  // is the XML of its templates.
  void Declare(const std::string& path, int place = 1, const std::string& framework = "SomeFramework",
               const std::string& content = "") const {
    const std::string name = path.substr(path.rfind('/') + 1);
    DeclareFile((std::to_string(place) + "/ApplicationFrame/" + path + "/" + name + ".safr").c_str(), framework, content);
  }
  void DeclareFile(const std::string& path, const std::string& framework, const std::string& content) const {
    const std::string templates = "<Styles xmlns:syp='urn:lyr:templates'>" + content + "</Styles>";
    LYRBinary scrambled(templates.data(), templates.size());
    LYRScramble(scrambled);
    files.Write(path.c_str(), framework + "\n" + std::string(scrambled.GetData(), scrambled.GetSize()));
  }

  TestFolder files;

 private:
  std::string _catalogsBefore;
};

template <class List>
std::string Joined(const List& names) {
  std::string text;
  for (const auto& name : names) text += (text.empty() ? "" : " ") + std::string(LYRString(name).CastToCharPtr());
  return text;
}
