/*
 * Keeps reset functions in a list made on first use, as static hooks may register early.
 */
#include "LYRReset.h"

#include <vector>

namespace {
std::vector<void (*)()>& Hooks() {
  static auto* const hooks = new std::vector<void (*)()>;
  return *hooks;
}
}  // namespace

LYRResetHook::LYRResetHook(void (*forget)()) { Hooks().push_back(forget); }

void LYRResetBase() {
  for (void (*forget)() : Hooks()) forget();
}
