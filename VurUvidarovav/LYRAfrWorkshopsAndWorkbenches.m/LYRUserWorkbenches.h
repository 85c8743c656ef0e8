#pragma once
#include <functional>
#include <vector>

#include "LYRBase.h"

// Workbenches that the user put together. They are stored by number, and come back at every start.
struct LYRUserWorkbench {
  LYRString name, workshop;
  LYRUnicodeString title;
  LYRString factory;  // the factory that makes it, as in LYRFactoryToken; empty: only the user's own menus and toolbars

  static std::vector<LYRUserWorkbench> ReadAll();
  // `change` gets those that other programs of the user have made meanwhile, too.
  static void Keep(const std::function<void(std::vector<LYRUserWorkbench>&)>& change);
  bool operator==(const LYRUserWorkbench&) const = default;
};
