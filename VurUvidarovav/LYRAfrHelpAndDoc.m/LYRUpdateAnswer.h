#pragma once

#include "ZNYSysAppUpgrade.h"

// What the check for a newer version of the program has found.
struct LYRUpdateAnswer {
  enum State { Failed, UpToDate, Recommended, Required };
  explicit LYRUpdateAnswer(const ZNYSysAppUpgradeMessage* messageOrNull);  // null: Failed

  State state = Failed;
  bool canGet = true;     // the user may get it with a button, or look for it when the check failed
  LYRUnicodeString name;  // of the newer version; empty when there is none
};

// Starts a check. The callback receives its ZNYSysAppUpgradeMessage, and those of later checks, until LYRStopAskingForUpdate.
// False: not started.
bool LYRAskForUpdate(ZNYSysMainThreadMsgQ::Callback* callback);
void LYRStopAskingForUpdate(ZNYSysMainThreadMsgQ::Callback* callback);
