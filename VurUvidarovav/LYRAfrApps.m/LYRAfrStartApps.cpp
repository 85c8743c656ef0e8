// Starting an app.
#include <cctype>
#include <cstring>

#include "GetNLSMessage.h"
#include "l_LYRAfrApp.h"
#include "LYRAfrApp.h"
#include "LYRAfrAppsMessages.h"
#include "LYRAfrAppsState.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrHeaderServices.h"
#include "LYRAfrSwitches.h"
#include "LYRCAfrPanelApps.h"
#include "LYRDlgNotify.h"
#include "LYRJson.h"
#include "LYRScopedValue.h"
#include "LYRWorkbench.h"

LYRAfrApp* l_LYRAfrApp::GetCurrentApps() { return LYRAfrAppsState::Get().current.Get(); }
void l_LYRAfrApp::SetCurrentApp(LYRAfrApp* app) { LYRAfrAppsState::Get().current = app; }
void l_LYRAfrApp::FollowWorkbench(const LYRString& name) {
  const LYRWorkbench* workbench = name.IsEmpty() ? nullptr : LYRWorkbench::GetWorkbench(name);
  LYRAfrApp* app = workbench ? workbench->GetApp() : nullptr;
  // A workbench without an app of its own gets the launching one, but only while StartApps runs.
  // An empty or unknown name leaves no current app.
  SetCurrentApp(!app && workbench && GetIsAppStartedFromCompass() ? GetLaunchingApp() : app);
}

LYRAfrApp* l_LYRAfrApp::GetLaunchingApp() { return LYRAfrAppsState::Get().launching.Get(); }
unsigned char l_LYRAfrApp::GetIsAppStartedFromCompass() { return LYRAfrAppsState::Get().startedFromCompass; }

static bool IsWebAddress(LYRUnicodeString address) {
  address.ToLower();
  return address.SearchSubString("http://") == 0 || address.SearchSubString("https://") == 0;
}

HRESULT l_LYRAfrApp::StartApps() {
  // Holds the object until the end, in case the start releases the last other reference to it.
  const LYRHandle<l_LYRAfrApp> alive(this);
  // Tells FollowWorkbench that a workbench change comes from the compass. The former value returns
  // on every way out.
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
      // An empty address ends the start here, before the current app is changed.
      if (!LYR_CHECK(!GetLaunchInfos().IsEmpty(), "size")) return E_FAIL;
      result = OpenPage();
  }
  // Comes after the start, so it has the last word over an app that FollowWorkbench may have set
  // meanwhile.
  if (_app) SetCurrentApp(_app.Get());
  return result;
}

HRESULT l_LYRAfrApp::StartHeader() {
  LYRCommand* command = nullptr;
  return LYRAfrStartCommand(GetName(), command);
}

// Encodes a value for an address.
static LYRUnicodeString Encode(const LYRUnicodeString& value) {
  const LYRString bytes(value);
  LYRString encoded;
  // Goes byte by byte, so one character may become several groups: "a b" gives "a%20b". The bytes
  // have to be unsigned, since std::isalnum is undefined for negative values other than EOF.
  for (const unsigned char c : bytes.GetView()) {
    const bool isPlain = std::isalnum(c) || std::strchr("-._~", c);
    encoded += isPlain ? LYRString(std::string(1, char(c)).c_str()) : LYRString::BuildFromNum(int(c), "%%%02X");
  }
  return encoded;
}

// Encodes a text for JSON that stands in an address.
static LYRUnicodeString EncodeJson(const LYRUnicodeString& value) {
  // LYRQuoteJson escapes the text and puts quotes around it; the quotes are cut off again, because
  // Describe writes its own. So a"b becomes a\"b and then a%5C%22b.
  const LYRUnicodeString quoted = LYRQuoteJson(value);
  return Encode(quoted.SubString(1, quoted.GetLengthInChar() - 2));
}

static LYRUnicodeString Describe(const LYRAfrZoVozeInfos& object) {
  // This is "," in encoded form: it closes one value and opens the next name. The fixed text below
  // therefore ends with an opening quote for the first name.
  constexpr char kSeparator[] = "%22%2C%22";
  LYRUnicodeString text =
      "content:X3DContentId=%7B%22protocol%22%3A%22KRVContent%22%2C%22version%22%3A%221.1%22%2C%22source%22%3A%22XQUEST_AP%22%2C"
      "%22widgetId%22%3A%22preview-3bd64a%22%2C%22data%22%3A%7B%22items%22%3A%5B%7B%22";
  const struct {
    const char* name;
    const LYRUnicodeString& value;
  } values[] = {{"envId", object.envId},       {"serviceId", object.serviceId},   {"contextId", object.securityContext},
                {"objectId", object.objectId}, {"objectType", object.objectType}, {"displayName", object.displayName}};
  for (const auto& [name, value] : values) text += LYRUnicodeString(name) + "%22%3A%22" + EncodeJson(value) + kSeparator;
  // The last value has a separator too many. sizeof counts the closing zero, so 10 - 1 = 9
  // characters go, and the end closes the quote, the item, the list and both outer objects.
  return text.SubString(0, text.GetLengthInChar() - int(sizeof kSeparator - 1)) + "%22%7D%5D%7D%7D";
}

// Web apps open with the object that is selected, when an add-on has told the top bar of it.
LYRUnicodeString l_LYRAfrApp::GetAddress() {
  LYRUnicodeString address = GetLaunchInfos();
  const LYRAfrBottomToolbar* bar = LYRAfrBottomToolbar::GetSignatureBar();
  const LYRAfrZoVozeInfos selected = bar ? bar->GetCurrentZoVozeInfos() : LYRAfrZoVozeInfos();
  if (selected.physicalId.IsEmpty()) return address;
  if (GetType() == LYRAfrAppEnum::Widget) {
    const bool hasSlash = address.SubString(address.GetLengthInChar() - 1) == "/";
    return address + (hasSlash ? "" : "/") + Describe(selected);
  }
  const int own = address.SearchSubString("appName=TSLPRO_AP");
  // Drops the parameter and all that follows it, before the object is added.
  if (own >= 0) address = address.SubString(0, own);
  return address + (address.SearchSubString("?") < 0 ? "?" : "&") + "objectId=" + Encode(selected.physicalId);
}

// Opens the page with the command that shows the documentation. That command takes files, too; an app may open web pages only.
HRESULT l_LYRAfrApp::OpenPage() {
  const LYRHandle<LYRCommandHeader> header = LYRCommandHeader::GetHeaderFromList("LYRContextualHelpCommand", 1);
  // Testing the app's own address is enough, since GetAddress keeps its beginning and changes only
  // what comes behind.
  if (!header || !IsWebAddress(GetLaunchInfos())) return E_FAIL;
  // The header is shared with the documentation command. Its argument is replaced for this one
  // start and put back even when no command came of it.
  const LYRString former = header->GetArgument();
  header->SetArgument(LYRString(GetAddress()));
  const LYRCommand* command = header->StartCommand();
  header->SetArgument(former);
  return command ? S_OK : E_FAIL;
}

HRESULT l_LYRAfrApp::StartWorkbench() {
  const LYRString name = GetWorkbenchToStart();
  // Both are set before the transition, because FollowWorkbench asks the workbench for its app,
  // and for the launching one if it has none.
  if (_app) {
    if (LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(name)) workbench->SetApp(_app.Get());
    LYRAfrAppsState::Get().launching = _app;
  }
  if (SUCCEEDED(LYRWorkbench::DoTransition(name))) return S_OK;

  const LYRUnicodeString& message = LYRAfrGetAppsMessage(LYRAfrErrorMessage);
  // The box depends on the switch, while the panel below shows the message in either case.
  if (LYRAfrIsQ3SignatureOn()) LYRMessageBox(message, GetNLSMessage("AfrKorvanesApps", "l_LYRAfrApp.ErrorTitle"));
  if (LYRCAfrPanelApps* panel = GetPanelApps()) {
    panel->SetViewErrorsMsg("");  // so that the same message is a change, too
    panel->SetViewErrorsMsg(message);
  }
  return E_FAIL;
}
