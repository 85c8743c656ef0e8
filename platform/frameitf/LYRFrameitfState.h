#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "LYRAfrRAZCompassServices.h"

// What this library keeps for the process. Only its own sources include this.
struct LYRFrameitfState {
  struct Hash {
    using is_transparent = void;
    size_t operator()(std::string_view name) const { return std::hash<std::string_view>()(name); }
  };
  std::unordered_map<std::string, int, Hash, std::equal_to<>> levels;  // see LYRAfrLevels.h; empty until one is read or set

  LYRAfrCompassMaker compassMaker = nullptr;
  struct Compass {
    LYRBaseUnknown_WR window, compass;
  };
  std::vector<Compass> compasses;  // in the order in which they were made

  // Of LYRXAfrServices
  unsigned char touchFlag = 0;
  LYRListValLYRUnicodeString log;

  static LYRFrameitfState& Get();  // made on first use, never destroyed
};
