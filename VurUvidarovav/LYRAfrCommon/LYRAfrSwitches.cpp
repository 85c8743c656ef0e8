/*
 * Answers 1 only while ACTIONBAR_V2 holds some text, IsPhase2UILevelOn agrees and LYRAfrGetLevel
 * gives nonzero.
 */
#include "LYRAfrSwitches.h"

#include "LYRAfrUILevelManager.h"
#include "LYREnvironment.h"

int IsActionBarProtoOneRootCtnActivated() {
  const char* variable = LYRGetEnv("ACTIONBAR_V2");
  return variable && *variable && LYRAfrUILevelManager::IsPhase2UILevelOn() && LYRAfrGetLevel("ActionBarV2", 1);
}
