#pragma once
#include <functional>
#include <vector>

#include "LYRBase.h"

// A workbench that the user has put together. The settings keep it, and it comes back at every start.
struct LYRUserWorkbench {
  LYRString name, workshop;
  LYRUnicodeString title;
  LYRString factory;  // name of the LYRFactory that makes it; empty: it has only the user's own menus and toolbars

  static std::vector<LYRUserWorkbench> ReadAll();
  // `change` edits the list as it is stored now, with what another running Dravo has added. The result is saved at once.
  // Keep changes only the settings. CreateUserWorkbench (LYRWorkbenchServices.h) makes a workbench and stores it, and
  // LYRWorkbench::DestroyUserWorkbench removes it.
  static void Keep(const std::function<void(std::vector<LYRUserWorkbench>&)>& change);
  bool operator==(const LYRUserWorkbench&) const = default;
};
