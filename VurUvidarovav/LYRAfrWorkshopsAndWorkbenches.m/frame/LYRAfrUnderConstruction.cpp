/*
 * Keeps one pair of names for the whole process and replaces it while builder code runs.
 */
#include "LYRAfrUnderConstruction.h"

#include <cstdio>

#include "LYRChecks.h"
#include "LYRCommandHeaderVisibilityGuard.h"
#include "LYRScopedValue.h"
#include "LYRWorkbenchServices.h"

LYRAfrUnderConstruction& LYRAfrUnderConstruction::Current() {
  static auto* const names = new LYRAfrUnderConstruction{"Global", ""};  // accesses may still be made while the process ends
  return *names;
}

bool LYRAfrBuild(const LYRAfrUnderConstruction& names, const std::function<void()>& code) {
  // Builds may nest: if "A" builds "B", the names are those of "B" until the inner call returns,
  // also after an error, and then those of "A" again.
  const LYRScopedValue<LYRAfrUnderConstruction> building(LYRAfrUnderConstruction::Current(), names);
  const LYRCommandHeaderVisibilityGuard makingHeaders;
  SetCommandEnvironment(names.access);
  try {
    code();
    return true;
  } catch (...) {
    std::fprintf(stderr, "%s cannot be loaded completely: %s\n", names.access.CastToCharPtr(), LYRTakeError().CastToCharPtr());
    return false;
  }
}
