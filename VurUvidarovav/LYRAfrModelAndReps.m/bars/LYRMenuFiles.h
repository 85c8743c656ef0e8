#pragma once

#include <vector>

#include "LYRString.h"
#include "LYRUnicodeString.h"

// What add-ons put into menus of the new look. A file "resources/ApplicationFrame/AfrMenus/LYRAfrTopBarHelpMenu/Standard.xml", in
// any folder of LYRInstallPath, adds to the menu LYRAfrTopBarHelpMenu: its templates are "StandardHeadersList" and
// "StandardElements". When several folders have a file of this name, only the first one counts. "Order.txt" beside it lists the
// menu entries that come first: their names, not their titles, one a line.
struct LYRMenuFiles {
  struct File {
    LYRUnicodeString path;  // below "ApplicationFrame"
    LYRString name;         // "Standard"
  };
  std::vector<File> files;
  std::vector<LYRString> order;

  static const LYRMenuFiles& Of(const LYRString& menu);  // empty for a menu without files
  static void LoadHeaders();                             // makes command headers from the files, in the current header table
};
