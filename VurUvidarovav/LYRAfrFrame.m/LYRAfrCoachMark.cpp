#include "LYRAfrCoachMark.h"

#include "LYRAfrAppsState.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentController.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYREnvironment.h"
#include "LYRFrmEditor.h"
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

// The user may have said so on the page, or to the server of his apps.
bool HasUserSeenEnough() { return Settings()->Get(kNotAgain, 0) == 1 || LYRAfrAppsState::Get().seenEnough; }

LYRUnicodeString GetPageAddress() {
  LYRUnicodeString server;
  if (FAILED(ZNYSysTSGetArg("Url", server)) || server.IsEmpty()) return "";
  return server + "/webapps/Coachmark/Coachmark.html?dnsa=" + (HasUserSeenEnough() ? "true" : "false") +
         "&lang=" + GetLanguageCode();
}

void ShowWhenPageAnswers() {
  if (HasUserSeenEnough()) return;
  LYRHttpClient().Ask(GetPageAddress(), [](HRESULT result, const LYRBinary&) {
    LYRAfrAppsState::Get().hasIntroduction = SUCCEEDED(result);
    LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
    if (!editor || !editor->GetDocument()) LYRAfrDisplayCoachMark(0);  // else the user works: he sees it back at Home
  });
}

// Asks the server of the apps whether the user wants the page, then the page's own server whether it has it, and shows it when
// both have answered. Nobody waits for them meanwhile: servers may be slow. They are asked once a session.
void AskServers() {
  LYRUnicodeString server;
  if (std::exchange(LYRAfrAppsState::Get().askedForIntroduction, true)) return;
  if (FAILED(ZNYSysTSGetArg("ZoVozeUrl", server)) || server.IsEmpty()) return ShowWhenPageAnswers();
  LYRHttpClient client;
  client.AddHeader("Content-Type: text/plain");
  client.Ask(server + "/user/getPreferences?name=dnsa", [](HRESULT, const LYRBinary& answer) {
    LYRAfrAppsState::Get().seenEnough = LYRString(answer.GetData()) == "true";
    ShowWhenPageAnswers();
  });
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
    LYRAfrHideCoachMark();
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

void LYRAfrHideCoachMark() {
  const LYRICAfrComponent_var window = LYRCAfrComponentServices::LYRCAfrGetComponent(kWindow);
  if (!window) return;
  SetAddress("");
  window->SetVisibility(0);
}

void LYRAfrDisplayCoachMark(const unsigned char& force) {
  if (GetPageAddress().IsEmpty() || !IsProvided() || !LYRCanShowWebPages()) return;
  LYRICAfrComponent_var window = LYRCAfrComponentServices::LYRCAfrGetComponent(kWindow);
  if (!force && (window || HasUserSeenEnough())) return;
  if (!force && !LYRAfrAppsState::Get().hasIntroduction) return AskServers();
  if (!window) {
    window =
        LYRCAfrComponentServices::LYRCAfrInstantiateComponent("CAfrHomePageUrlViewer.xml", "CAfrHomePageUrlViewerWeb", kWindow);
    if (!window) return;
    window->RegisterController(LYRICAfrComponentController_var(LYRNew<LYRAfrCoachMarkController>()).Get());
  }
  SetAddress(GetPageAddress());
  window->SetVisibility(1);
  LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetOfImmersiveFrame();
  window->SetViewParent(LYRBaseUnknown_var(manager ? manager->GetMainViewer() : nullptr));
  LYRAfrBringCoachMarkToFront();
}
