#include "ZNYSysAppUpgrade.h"

#include <thread>

#include "LYRIoState.h"
#include "LYRShell.h"

ZNYSysSharedPtr<ZNYSysAppUpgradeMessage> ZNYSysAppUpgradeMessage::Create() { return std::make_shared<ZNYSysAppUpgradeMessage>(); }

const char* ZNYSysAppUpgradeMessage::GetTypeName() const { return "ZNYSysAppUpgradeMessage"; }

void ZNYSysAppUpgradeMessage::LaunchAsyncCheck(bool) {
  ZNYSysAppUpgradeProvider provider = LYRIoState::Get().upgradeProvider;
  ZNYSysMainThreadMsgQ* queue = ZNYSysMainThreadMsgQ::Instance();
  if (!provider || !queue) return;
  std::thread([provider, queue] {
    ZNYSysSharedPtr<ZNYSysAppUpgradeMessage> answer = Create();
    provider(*answer);
    queue->Post(answer);
  }).detach();
}

void ZNYSysSetAppUpgradeProvider(ZNYSysAppUpgradeProvider provider, const LYRUnicodeString& updateAddress) {
  LYRIoState::Get().upgradeProvider = provider;
  LYRIoState::Get().upgradeAddress = updateAddress;
}

int ZNYSysAppUpgradeToolsIsAppUpgradeActive() { return LYRIoState::Get().upgradeProvider != nullptr; }

void ZNYSysAppUpgradeLaunchOnlineUpdate() {
  const LYRUnicodeString& address = LYRIoState::Get().upgradeAddress;
  if (!address.IsEmpty()) LYRShellOpen(address);
}
