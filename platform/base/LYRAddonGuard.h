#pragma once

#include <string>

#include "LYRList.h"
#include "LYRString.h"

// An add-on that crashes or ends the program during its loading is left out from then on, until its file changes or the user asks
// for it. A signal from another process blames no add-on.
class LYRAddonGuard {
 public:
  explicit LYRAddonGuard(const std::string& libraryPath);  // make it before the library is loaded, and end it after that
  ~LYRAddonGuard();
  LYRAddonGuard(const LYRAddonGuard&) = delete;
  LYRAddonGuard& operator=(const LYRAddonGuard&) = delete;

  static bool IsLeftOut(const std::string& libraryPath);
  static void Forget(const std::string& libraryPath);
  static void NoteCrash();  // called in a signal handler, so it allocates nothing
};

const LYRListValLYRString& LYRGetAddonsLeftOut();  // full paths of what LYRLoadAddons passed over
bool LYRLoadAddonAfterAll(const LYRString& file);  // one of LYRGetAddonsLeftOut; false: it cannot be loaded
