// Whether a newer version of the program exists, as its maker's provider tells, or a file that the settings "Product" name.
#pragma once

#include "ZNYSysMainThreadMsgQ.h"

struct ZNYSysAppUpgradeInfo {
  int state = 0;  // 0 up to date; 1, 2, 5 recommended; 3, 4 required
  LYRUnicodeString commercialName;
};

class ZNYSysAppUpgradeMessage : public ZNYSysMainThreadMsgQ::Message {
 public:
  static ZNYSysSharedPtr<ZNYSysAppUpgradeMessage> Create();  // to learn the type's name
  static void LaunchAsyncCheck(bool);                        // answers through the queue; never, without a provider
  const char* GetTypeName() const override;

  int checkResult = 0, secondResult = 0;  // checkResult below 0: the check failed
  unsigned char flagA = 0, flagB = 0;
  ZNYSysAppUpgradeInfo info;
};

typedef void (*ZNYSysAppUpgradeProvider)(ZNYSysAppUpgradeMessage& fill);  // runs in a thread of its own
void ZNYSysSetAppUpgradeProvider(ZNYSysAppUpgradeProvider provider, const LYRUnicodeString& updateAddress);
int ZNYSysAppUpgradeToolsIsAppUpgradeActive();  // 1: somebody can tell
void ZNYSysAppUpgradeLaunchOnlineUpdate();      // opens the provider's address
