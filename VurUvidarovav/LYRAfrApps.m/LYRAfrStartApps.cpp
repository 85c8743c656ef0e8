// Starting an app.
#include "GetNLSMessage.h"
#include "l_LYRAfrApp.h"
#include "LYRAfrApp.h"
#include "LYRAfrAppsMessages.h"
#include "LYRAfrAppsState.h"
#include "LYRAfrHeaderServices.h"
#include "LYRAfrSwitches.h"
#include "LYRCAfrPanelApps.h"
#include "LYRDlgNotify.h"
#include "LYRScopedValue.h"
#include "LYRWorkbench.h"

static constexpr char kCatalog[] = "AfrKorvanesApps";

const LYRUnicodeString& LYRAfrGetAppsMessage(int message) {
  static constexpr const char* kKeys[] = {"LaunchingMessage", "ErrorMessage", "WaitingMessage"};
  static LYRUnicodeString texts[std::size(kKeys)], none;
  if (message < 0 || message >= int(std::size(kKeys))) return none;
  if (texts[message].IsEmpty()) texts[message] = GetNLSMessage(kCatalog, LYRString("l_LYRAfrApp.") + kKeys[message]);
  return texts[message];
}

LYRAfrApp* l_LYRAfrApp::GetCurrentApps() { return LYRAfrAppsState::Get().current.Get(); }
void l_LYRAfrApp::SetCurrentApp(LYRAfrApp* app) { LYRAfrAppsState::Get().current = app; }
void l_LYRAfrApp::FollowWorkbench(const LYRString& name) {
  const LYRWorkbench* workbench = name.IsEmpty() ? nullptr : LYRWorkbench::GetWorkbench(name);
  LYRAfrApp* app = workbench ? workbench->GetApp() : nullptr;
  SetCurrentApp(!app && workbench && GetIsAppStartedFromCompass() ? GetLaunchingApp() : app);
}

LYRAfrApp* l_LYRAfrApp::GetLaunchingApp() { return LYRAfrAppsState::Get().launching.Get(); }
unsigned char l_LYRAfrApp::GetIsAppStartedFromCompass() { return LYRAfrAppsState::Get().startedFromCompass; }

static bool IsWebAddress(LYRUnicodeString address) {
  address.ToLower();
  return address.SearchSubString("http://") == 0 || address.SearchSubString("https://") == 0;
}

HRESULT l_LYRAfrApp::StartApps() {
  const LYRHandle<l_LYRAfrApp> alive(this);
  const LYRScopedValue<unsigned char> starting(LYRAfrAppsState::Get().startedFromCompass, 1);
  HRESULT result = E_FAIL;
  switch (GetType()) {
    case LYRAfrAppEnum::Native:
      result = StartWorkbench();
      break;
    case LYRAfrAppEnum::Command:
    case LYRAfrAppEnum::Role:
      result = StartHeader();
      break;
    case LYRAfrAppEnum::Web:
    case LYRAfrAppEnum::Widget:
      if (!LYR_CHECK(!GetLaunchInfos().IsEmpty(), "size")) return E_FAIL;
      result = OpenPage();
  }
  if (_app) SetCurrentApp(_app.Get());
  return result;
}

HRESULT l_LYRAfrApp::StartHeader() {
  LYRCommand* command = nullptr;
  return LYRAfrStartCommand(GetName(), command);
}

// By the command that shows the pages of the documentation, which takes any file too: an app opens pages only.
HRESULT l_LYRAfrApp::OpenPage() {
  const LYRHandle<LYRCommandHeader> header = LYRCommandHeader::GetHeaderFromList("LYRContextualHelpCommand", 1);
  if (!header || !IsWebAddress(GetLaunchInfos())) return E_FAIL;
  const LYRString former = header->GetArgument();
  header->SetArgument(LYRString(GetLaunchInfos()));
  const LYRCommand* command = header->StartCommand();
  header->SetArgument(former);
  return command ? S_OK : E_FAIL;
}

HRESULT l_LYRAfrApp::StartWorkbench() {
  const LYRString name = GetWorkbenchToStart();
  if (_app) {
    if (LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(name)) workbench->SetApp(_app.Get());
    LYRAfrAppsState::Get().launching = _app;
  }
  if (SUCCEEDED(LYRWorkbench::DoTransition(name))) return S_OK;

  const LYRUnicodeString& message = LYRAfrGetAppsMessage(LYRAfrErrorMessage);
  if (LYRAfrIsQ3SignatureOn()) LYRMessageBox(message, GetNLSMessage(kCatalog, "l_LYRAfrApp.ErrorTitle"));
  if (LYRCAfrPanelApps* panel = GetPanelApps()) {
    panel->SetViewErrorsMsg("");  // so that the same message is a change, too
    panel->SetViewErrorsMsg(message);
  }
  return E_FAIL;
}
