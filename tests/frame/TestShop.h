// An add-on: a workshop with two workbenches, each with a menu and a toolbar of its own. What the frame asks of it, and when, is
// written down.
#pragma once

#include <string>
#include <utility>

struct TestShop {
  static inline std::string log;  // "build ShopSaw, enter ShopSaw"
  static void Note(const std::string& what) { log += (log.empty() ? "" : ", ") + what; }
  static std::string Take() { return std::exchange(log, {}); }
  static inline std::string refused;   // workbench that does not want to be current
  static inline bool failing = false;  // the workbenches throw while they are built
};
