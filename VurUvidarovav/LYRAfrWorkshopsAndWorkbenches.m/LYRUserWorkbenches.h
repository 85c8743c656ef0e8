#pragma once
#include <vector>

#include "LYRBase.h"

// Workbenches that the user put together. They are stored by number, and come back at every start.
struct LYRUserWorkbench {
  LYRString name, workshop;
  LYRUnicodeString title;
  LYRString factory;  // what makes it; empty: only the user's own menus and toolbars

  static std::vector<LYRUserWorkbench> ReadAll();
  static void WriteAll(const std::vector<LYRUserWorkbench>& workbenches);
};
