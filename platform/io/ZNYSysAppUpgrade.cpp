#include "ZNYSysAppUpgrade.h"

#include <QUrl>
#include <thread>

#include "LYRCreation.h"
#include "LYREnvironment.h"
#include "LYRHttpTransfer.h"
#include "LYRIoState.h"
#include "LYRJson.h"
#include "LYRQtText.h"
#include "LYRSettingRepository.h"
#include "LYRShell.h"

namespace {

// Without a provider, a file on a web server names the newest version: {"level": 2, "name": "Dravo 2", "required": false}. The
// settings of the product hold its address ("updates"), and that of the page where one gets the version ("updatesPage").
LYRUnicodeString GetSetting(const char* key) {
  return LYRSettingRepository::GetRepository("Product")->Get(key, LYRUnicodeString());
}

void ReadUpdateFile(LYRHttpTransfer* transfer, const LYRString& address, int ownLevel, ZNYSysAppUpgradeMessage& answer) {
  std::string text;
  const long status = transfer->Request(address, {}, LYRBinary(), text);
  const LYRJson found = LYRJson::Parse(text.c_str());
  answer.checkResult = status == 200 && found.Has("level") ? 0 : -1;
  if (answer.checkResult < 0 || found["level"].GetNumber() <= ownLevel) return;
  answer.info.state = found["required"].GetFlag() ? 3 : 1;
  answer.info.commercialName = found["name"].GetText();
}

// What LaunchAsyncCheck runs in its thread; null: nobody can tell. The transfer is made here, in the user-interface thread, since
// components may not be made in others.
std::function<void(ZNYSysAppUpgradeMessage&)> GetProvider() {
  LYRIoState& state = LYRIoState::Get();
  if (state.upgradeProvider) return state.upgradeProvider;
  const LYRUnicodeString file = GetSetting("updates");
  if (file.IsEmpty()) return nullptr;
  if (!state.upgradeTransfer)
    state.upgradeTransfer = LYRBaseUnknown_var::Adopt(LYRCreateExternalObject("LYRCurlTransfer", "LYRHttp", nullptr));
  auto* transfer = static_cast<LYRHttpTransfer*>(state.upgradeTransfer.Get());
  if (!transfer) return nullptr;
  const LYRString address = QUrl(LYRToQt(file)).toEncoded().constData();
  return [transfer, address, level = LYRGetProductInfo().level](ZNYSysAppUpgradeMessage& answer) {
    ReadUpdateFile(transfer, address, level, answer);
  };
}

}  // namespace

ZNYSysSharedPtr<ZNYSysAppUpgradeMessage> ZNYSysAppUpgradeMessage::Create() { return std::make_shared<ZNYSysAppUpgradeMessage>(); }

const char* ZNYSysAppUpgradeMessage::GetTypeName() const { return "ZNYSysAppUpgradeMessage"; }

void ZNYSysAppUpgradeMessage::LaunchAsyncCheck(bool) {
  const auto provider = GetProvider();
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

int ZNYSysAppUpgradeToolsIsAppUpgradeActive() { return LYRIoState::Get().upgradeProvider || !GetSetting("updates").IsEmpty(); }

void ZNYSysAppUpgradeLaunchOnlineUpdate() {
  const LYRUnicodeString address =
      LYRIoState::Get().upgradeProvider ? LYRIoState::Get().upgradeAddress : GetSetting("updatesPage");
  if (!address.IsEmpty()) LYRShellOpen(address);
}
