/*
 * Makes the process-wide state on first use, never deletes it, and puts default values back on a
 * reset.
 */
#include "LYRAfrAppsState.h"

#include "LYRAfrApp.h"
#include "LYRReset.h"

LYRAfrAppsState& LYRAfrAppsState::Get() {
  static auto* const state = new LYRAfrAppsState;
  return *state;
}

static LYRResetHook forget([] { LYRAfrAppsState::Get() = LYRAfrAppsState(); });
