#include "LYRUpdateAnswer.h"

LYRUpdateAnswer::LYRUpdateAnswer(const ZNYSysAppUpgradeMessage* messageOrNull) {
  constexpr State kStates[] = {UpToDate, Recommended, Recommended, Required, Required, Recommended};
  const int found = messageOrNull ? messageOrNull->info.state : -1;
  if (found < 0 || found >= int(std::size(kStates)) || messageOrNull->checkResult < 0) return;
  state = kStates[found];
  const bool isManaged = found == 5 ? messageOrNull->flagA : messageOrNull->flagB;  // somebody else installs it
  canGet = state != UpToDate && !(messageOrNull->secondResult >= 0 && isManaged);
  if (state != UpToDate) name = messageOrNull->info.commercialName;
}

bool LYRAskForUpdate(ZNYSysMainThreadMsgQ::Callback* callback) {
  ZNYSysMainThreadMsgQ* queue = ZNYSysMainThreadMsgQ::Instance();
  if (!queue) return false;
  queue->RegisterCB(callback, ZNYSysAppUpgradeMessage::Create()->GetTypeName());
  ZNYSysAppUpgradeMessage::LaunchAsyncCheck(true);
  return true;
}

void LYRStopAskingForUpdate(ZNYSysMainThreadMsgQ::Callback* callback) {
  if (ZNYSysMainThreadMsgQ* queue = ZNYSysMainThreadMsgQ::Instance())
    queue->UnregisterCB(callback, ZNYSysAppUpgradeMessage::Create()->GetTypeName());
}
