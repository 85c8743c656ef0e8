#pragma once

#include "ZNYSysAppUpgrade.h"

// What the check for a newer version of the program has found.
struct LYRUpdateAnswer {
  enum State { Failed, UpToDate, Recommended, Required };
  explicit LYRUpdateAnswer(const ZNYSysAppUpgradeMessage* messageOrNull);  // null: Failed

  State state = Failed;
  bool canGet = true;     // show a button that calls ZNYSysAppUpgradeLaunchOnlineUpdate
  LYRUnicodeString name;  // of the newer version; empty when there is none
};

// Starts a check. Call it only while ZNYSysAppUpgradeToolsIsAppUpgradeActive answers 1. The callback receives every
// ZNYSysAppUpgradeMessage until LYRStopAskingForUpdate. False: not started.
bool LYRAskForUpdate(ZNYSysMainThreadMsgQ::Callback* callback);
void LYRStopAskingForUpdate(ZNYSysMainThreadMsgQ::Callback* callback);
