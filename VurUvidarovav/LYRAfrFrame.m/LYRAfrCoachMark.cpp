#include "LYRAfrCoachMark.h"

#include <cstdlib>
#include <cstring>
#include <optional>

#include "LYRAfrAppsState.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentController.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYREnvironment.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRHttpClient.h"
#include "LYRIAfrWindowManager.h"
#include "LYRSettingRepository.h"
#include "LYRViewer.h"
#include "LYRWebPages.h"

namespace {

constexpr char kWindow[] = "CAfrHomePageUrlViewer";
constexpr char kPage[] = "CAfrHomePageUrlViewer.Form_HomePageUrlViewer.HomePageUrlViewer";
constexpr char kNotAgain[] = "NoshowAtStartupCoachMark";

LYRSettingRepository* Settings() { return LYRSettingRepository::GetRepository("FrameGeneral"); }

void SetAddress(const LYRUnicodeString& address) {
  const LYRICAfrComponent_var page = LYRCAfrComponentServices::LYRCAfrGetComponent(kPage);
  if (auto* viewer = page ? LYRSysDynamicCast<LYRCAfrUrlViewer>(page->GetImpl(0)) : nullptr) viewer->SetUrl(address);
}

bool IsProvided() {
  ZNYSysRAZServerInfo* server = ZNYSysRAZServerInfo::getInstance();
  LYRUnicodeString provider;
  if (!server) return true;
  if (FAILED(server->GetCurrentProviderName(provider))) return LYRGetEnv("CAfrCauchmark") != nullptr;
  return provider == "RAZ1";
}

// He may have said so here, or on the server of his apps. That one is asked once, for the user waits meanwhile.
bool HasUserSeenEnough() {
  if (Settings()->Get(kNotAgain, 0) == 1) return true;
  std::optional<bool>& enough = LYRAfrAppsState::Get().seenEnough;
  LYRUnicodeString server;
  if (enough || FAILED(ZNYSysTSGetArg("ZoVozeUrl", server)) || server.IsEmpty()) return enough.value_or(false);
  char* answer = nullptr;
  size_t length = 0;
  enough = SUCCEEDED(LYRAfrHttpRequest(LYRString(server).CastToCharPtr(), "/user/getPreferences?name=dnsa", nullptr, 0, &answer,
                                       &length)) &&
           LYRString(answer) == "true";
  free(answer);
  return *enough;
}

LYRUnicodeString GetLanguageCode() {
  constexpr struct {
    const char *name, *code;
  } kCodes[] = {{"French", "fr"}, {"German", "de"},  {"Italian", "it"}, {"Japanese", "ja"},
                {"Korean", "ko"}, {"Spanish", "es"}, {"Russian", "ru"}, {"Simplified_Chinese", "zh"}};
  for (const auto& language : kCodes) {
    if (GetUserInterfaceLanguageName() == language.name) return language.code;
  }
  return "en";
}

}  // namespace

// Hears what the user answers in the page, and keeps the page in front while he looks at documents.
class LYRAfrCoachMarkController : public LYRAdapterCAfrComponentController {
  LYR_CLASS(LYRAfrCoachMarkController)
 public:
  LYRAfrCoachMarkController() {
    AddCallback(this, LYRFrmLayout::GetCurrentLayout(), LYRFrmWindow::VIEWER_ACTIVATED(), &LYRAfrCoachMarkController::ViewerCB);
  }
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override {
    if (!argument) return E_FAIL;
    if (argument->GetEventID() == "JavaScriptNotification") {
      LYRBinary bytes;
      if (FAILED(LYRUnbox(argument->GetValue(), bytes)) || !bytes.GetSize()) return S_OK;
      const LYRString message(static_cast<const char*>(bytes.GetData()), int(bytes.GetSize()));
      Settings()->Set(kNotAgain, int(message.SearchSubString("false") < 0));
      Settings()->SaveRepository();
    } else if (argument->GetEventID() != "CloseWindow") {
      return S_OK;
    }
    SetAddress("");
    if (const LYRICAfrComponent_var window = LYRCAfrComponentServices::LYRCAfrGetComponent(kWindow)) window->SetVisibility(0);
    return S_OK;
  }

 private:
  void ViewerCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { LYRAfrBringCoachMarkToFront(); }
};
LYR_DEFINE_CLASS(LYRAfrCoachMarkController, LYRAdapterCAfrComponentController)
LYR_ADAPTER(LYRICAfrComponentController, LYRAfrCoachMarkController)

void LYRAfrBringCoachMarkToFront() {
  const LYRICAfrComponent_var component = LYRCAfrComponentServices::LYRCAfrGetComponent(kWindow);
  const LYRICAfrWindow_var window = component && component->GetVisibility() ? component : nullptr;
  if (window) window->ShowWindow();
}

HRESULT LYRAfrDisplayCoachMark(const unsigned char& force) {
  LYRUnicodeString address;
  if (FAILED(ZNYSysTSGetArg("Url", address)) || address.IsEmpty() || !IsProvided()) return E_FAIL;
  LYRICAfrComponent_var window = LYRCAfrComponentServices::LYRCAfrGetComponent(kWindow);
  const bool isNew = !window;
  if ((!force && !isNew) || !LYRCanShowWebPages()) return E_FAIL;
  const bool enough = HasUserSeenEnough();
  if (!force && enough) return E_FAIL;
  if (isNew) {
    window =
        LYRCAfrComponentServices::LYRCAfrInstantiateComponent("CAfrHomePageUrlViewer.xml", "CAfrHomePageUrlViewerWeb", kWindow);
    if (!window) return E_FAIL;
    window->RegisterController(LYRICAfrComponentController_var(LYRNew<LYRAfrCoachMarkController>()).Get());
  }
  SetAddress(address + "/webapps/Coachmark/Coachmark.html?dnsa=" + (enough ? "true" : "false") + "&lang=" + GetLanguageCode());
  window->SetVisibility(1);
  LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetOfImmersiveFrame();
  window->SetViewParent(LYRBaseUnknown_var(manager ? manager->GetMainViewer() : nullptr));
  LYRAfrBringCoachMarkToFront();
  return isNew ? E_FAIL : S_OK;
}

HRESULT LYRAfrHttpRequest(const char* server, const char* path, const char* body, unsigned bodyLength, char** answer,
                          size_t* answerLength) {
  if (!server || !path) return E_INVALIDARG;
  LYRHttpClient client;
  client.AddHeader("Content-Type: text/plain");
  LYRBinary received;
  if (FAILED(client.Send(LYRUnicodeString(server) + path, received, LYRBinary(body, bodyLength))) || !answer || !answerLength)
    return E_FAIL;
  *answerLength = received.GetSize();
  *answer = static_cast<char*>(calloc(received.GetSize() + 1, 1));
  memcpy(*answer, received.GetData(), received.GetSize());
  return S_OK;
}
