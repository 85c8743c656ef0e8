/*
 * Runs add-on code behind a catch-all, so that an error ends only the call that threw it.
 * LYRAfrBuild first sets the names and the command environment and then passes the code to
 * LYRAfrRunForeign. Entering and leaving share Initialise, which finds the extension by name and
 * gets the method to call as a member pointer.
 */
#include "LYRAfrForeignCode.h"

#include <cstdio>

#include "LYRAfrFlags.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRCommandHeaderVisibilityGuard.h"
#include "LYRScopedValue.h"
#include "LYRWorkbenchServices.h"

bool LYRAfrRunForeign(const LYRString& who, const std::function<void()>& code) {
  try {
    code();
    return true;
  } catch (...) {
    std::fprintf(stderr, "Error in %s: %s\n", who.CastToCharPtr(), LYRTakeError().CastToCharPtr());
    return false;
  }
}

bool LYRAfrBuild(const LYRAfrUnderConstruction& names, const std::function<void()>& code) {
  const LYRScopedValue<LYRAfrUnderConstruction> building(LYRAfrUnderConstruction::Current(), names);
  const LYRCommandHeaderVisibilityGuard makingHeaders;
  SetCommandEnvironment(names.access);
  return LYRAfrRunForeign(names.access, code);
}

static void Initialise(const LYRString& name, void (LYRIWorkbenchInitialization::*step)()) {
  // For the name "Abc" this looks up "Abc_init"; without such an extension there is nothing to
  // run.
  const LYRIWorkbenchInitialization_var extension = LYRExtensionOf<LYRIWorkbenchInitialization>(name + "_init");
  if (!extension) return;
  const LYRScopedValue<unsigned char> noLoading(NoWorkbenchLoadingFlag, 1);  // when the extension looks up headers
  LYRAfrRunForeign(name, [&] { (extension.Get()->*step)(); });
}

void LYRAfrEnter(const LYRString& name) { Initialise(name, &LYRIWorkbenchInitialization::Enter); }

void LYRAfrLeave(const LYRString& name) { Initialise(name, &LYRIWorkbenchInitialization::Leave); }
