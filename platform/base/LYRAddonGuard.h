#pragma once

#include <string>

#include "LYRList.h"
#include "LYRString.h"

// An add-on that ends the program while it is loaded would do so at every start. So whatever ends it from within notes it, and it
// is left out until it is another file or the user wants it back. Who ends a starting program from outside blames no add-on.
class LYRAddonGuard {
 public:
  explicit LYRAddonGuard(const std::string& library);  // it is being loaded while this lives
  ~LYRAddonGuard();
  LYRAddonGuard(const LYRAddonGuard&) = delete;
  LYRAddonGuard& operator=(const LYRAddonGuard&) = delete;

  static bool IsLeftOut(const std::string& library);
  static void Forget(const std::string& library);
  static void NoteCrash();  // allocates nothing
};

const LYRListValLYRString& LYRGetAddonsLeftOut();  // files that LYRLoadAddons passed over
bool LYRLoadAddonAfterAll(const LYRString& file);  // one of them
