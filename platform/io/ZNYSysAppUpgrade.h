// The check for a newer version of the program. It asks a provider or, if there is none, reads a file from a web server. The
// address of the file is the setting "updates" in the repository "Product".
#pragma once

#include "ZNYSysMainThreadMsgQ.h"

struct ZNYSysAppUpgradeInfo {
  int state = 0;  // 0 up to date; 1, 2, 5 recommended; 3, 4 required
  LYRUnicodeString commercialName;
};

class ZNYSysAppUpgradeMessage : public ZNYSysMainThreadMsgQ::Message {
 public:
  static ZNYSysSharedPtr<ZNYSysAppUpgradeMessage> Create();  // an empty message: pass its GetTypeName() to RegisterCB
  static void LaunchAsyncCheck(bool /*true*/);               // posts the answer to the queue; nothing when nobody can tell
  const char* GetTypeName() const override;

  int checkResult = 0, secondResult = 0;  // checkResult below 0: the check failed
  // 1: somebody else than the user installs new versions. The frame reads flagA when info.state is 5, else flagB. When
  // secondResult is below 0, it takes both for 0.
  unsigned char flagA = 0, flagB = 0;
  ZNYSysAppUpgradeInfo info;
};

typedef void (*ZNYSysAppUpgradeProvider)(ZNYSysAppUpgradeMessage& fill);  // runs in a thread of its own
void ZNYSysSetAppUpgradeProvider(ZNYSysAppUpgradeProvider provider, const LYRUnicodeString& updateAddress);
int ZNYSysAppUpgradeToolsIsAppUpgradeActive();  // 1: there is a provider, or a file to ask
void ZNYSysAppUpgradeLaunchOnlineUpdate();      // opens updateAddress or, without a provider, "updatesPage" of the settings
