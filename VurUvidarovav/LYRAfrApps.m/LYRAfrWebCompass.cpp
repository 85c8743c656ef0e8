#include "LYRAfrWebCompass.h"

#include <cstdio>

#include "l_LYRAfrApp.h"
#include "LYRAfrApp.h"
#include "LYRAfrAppsMessages.h"
#include "LYRAfrAppsState.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrCompassLists.h"
#include "LYRAfrCompassService.h"
#include "LYRAfrHeaderServices.h"
#include "LYRAfrListAppsController.h"
#include "LYRAfrPlatformServer.h"
#include "LYRAfrRole.h"
#include "LYRAfrZoVozeInfos.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCommand.h"
#include "LYRCommandHeader.h"
#include "LYRCreation.h"
#include "LYREnvironment.h"
#include "LYRJson.h"
#include "LYROmyOnlineOfflineSwitch.h"
#include "LYRRecord.h"
#include "LYRScopedValue.h"
#include "LYRWebPages.h"

static constexpr char kWindow[] = "AfrWebCompassApps", kHidden[] = "WebCompass_HiddenBackground";

int WebCompassMode() { return LYRAfrAppsState::Get().webCompass; }

static bool IsWebCompassWanted() {
  const bool isOff = LYRGetEnv("Web_Compass_Integration_OFF");
  const bool isRecorded = LYRRecord::GetMain()->IsCapture() || LYRRecord::GetMain()->IsReplay();
  if (isRecorded && !isOff) return LYRGetEnv("ActivateWebCompassInPWV");
  if (!LYRString(LYRGetEnv("PWV_LOG_NAME")).IsEmpty()) return false;
  LYRUnicodeString login, path;
  if (SUCCEEDED(ZNYSysTSGetArg("LoginWithUI", login)) && !login.IsEmpty()) return !isOff;
  return GetServerWebCacheFilePath(GetWebCacheFilePath(), kServerAppsCache, path);
}

void DecideWebCompassMode() {
  LYRUnicodeString service, platform;
  GetPlatformServiceUrl(service, platform);
  LYRAfrAppsState::Get().webCompass = !platform.IsEmpty() && IsWebCompassWanted() && LYRCanShowWebPages();
  const bool isNew = !LYRCAfrVariablesServices::Exists("$IsCAfrWebCompass");
  if (isNew || WebCompassMode()) LYRCAfrVariablesServices::Set("$IsCAfrWebCompass", WebCompassMode() ? "1" : "0");
}

// Address

LYRUnicodeString GetCompassLanguageTag() {
  static constexpr struct {
    const char *language, *tag;
  } kTags[] = {{"French", "fr"},    {"German", "de"},    {"Italian", "it"}, {"Japanese", "ja"},   {"Simplified_Chinese", "zh"},
               {"Korean", "ko"},    {"Czech", "cz"},     {"Danish", "da"},  {"Dutch", "nl"},      {"Finnish", "fi"},
               {"Icelandic", "is"}, {"Norwegian", "no"}, {"Polish", "pl"},  {"Portuguese", "pt"}, {"Russian", "ru"},
               {"Spanish", "es"},   {"Swedish", "sv"}};
  for (const auto& [language, tag] : kTags)
    if (GetUserInterfaceLanguageName() == language) return LYRUnicodeString("lang:") + tag;
  return "lang:en";
}

LYRUnicodeString BuildWebCompassUrl() {
  LYRUnicodeString service, platform, user;
  GetPlatformServiceUrl(service, platform);
  if (SUCCEEDED(ZNYSysTSGetArg("User", user)) && !user.IsEmpty()) user = "userId:" + user;
  if (LYRGetEnv("KMR_PWV_IN") && WebCompassMode()) user = LYRUnicodeString("userId:") + LYRGetEnv("PWVTesselUser");
  return service + "/webapps/iKRVCompassStandalone/iKRVCompassStandalone.html#" + user + "/" + GetCompassLanguageTag() +
         "/compassRichWithCef:true/platform:" + LYRGetEnv("MX_ONLINE_INSTANCE") + "/";
}

LYRUnicodeString BuildWebCompassPageUrl() {
  LYRString quadrant = GetChosenQuadrant();
  quadrant.ToLower();
  LYRUnicodeString processes;
  for (const LYRUnicodeString& process : LYRAfrRole::GetChosenProcesses())
    processes += (processes.IsEmpty() ? "" : ",") + process;
  return BuildWebCompassUrl() + (quadrant.IsEmpty() ? "" : "quadrant:" + quadrant) + "processes:" + processes;
}

// BuildWebCompassPageUrl with the platform's server, or with our own page.
static LYRUnicodeString BuildPageUrlFor(bool ofPlatform) {
  LYRUnicodeString service, platform, address = BuildWebCompassPageUrl();
  GetPlatformServiceUrl(service, platform);
  if (ofPlatform) {
    address.ReplaceSubString("qvrtv:/", platform, 1);
  } else {
    address.ReplaceSubString(platform, "qvrtv:/", 1);
  }
  return address;
}
static bool IsOwnPage(const LYRCAfrUrlViewer& page) { return page.GetUrl().SearchSubString("qvrtv") == 0; }

// Window

static void ShowCompass(bool shown) {  // the button of the top bar
  if (LYRAfrBottomToolbar* bar = LYRAfrBottomToolbar::GetSignatureBar()) bar->ShowCompass(shown);
}

static LYRCAfrUrlViewer* FindPage(const LYRUnicodeString& path) {
  const LYRICAfrComponent_var page = LYRCAfrComponentServices::LYRCAfrGetComponent(path);
  return page ? LYRSysDynamicCast<LYRCAfrUrlViewer>(page->GetImpl(0)) : nullptr;
}

LYRICAfrComponent_var LYRAfrWebCompass::GetWindow(LYRICAfrComponentController* controller) {
  if (const LYRICAfrComponent_var window = LYRCAfrComponentServices::LYRCAfrGetComponent(kWindow)) return window;
  const LYRICAfrComponent_var window =
      LYRCAfrComponentServices::LYRCAfrInstantiateComponent("CAfrTemplates.xml", kWindow, kWindow);
  LYRCAfrUrlViewer* page = FindPage(LYRUnicodeString(kWindow) + ".Web_Viewer");
  if (!LYR_CHECK(window, "spComponent") || !LYR_CHECK(page, "_pUrlViewer")) return nullptr;
  LYRCAfrComponentServices::RegisterComponent(window->GetImpl(0), "Web_Window");
  window->RegisterController(controller);
  LYRAfrAppsState::Get().compassPage = page;
  page->SetUrl(LYROmyOnlineOfflineSwitch::IsOnline() ? BuildWebCompassPageUrl() : BuildPageUrlFor(false));
  if (IsOwnPage(*page)) return window;
  // A server may be slow, or say nothing: what it named last shows until it answers.
  LYRUnicodeString kept;
  if (SUCCEEDED(ReadWebCache(kServerAppsCache, kept))) page->SetUrl(BuildPageUrlFor(false));
  AskForServerApps(&LYRAfrWebCompass::FollowOnlineSwitch);
  return window;
}

void LYRAfrWebCompass::ShowHidden() {
  LYRUnicodeString service, platform;
  GetPlatformServiceUrl(service, platform);
  if (platform.IsEmpty() || !WebCompassMode() || LYRCAfrComponentServices::LYRCAfrGetComponent(kHidden)) return;
  const LYRICAfrComponent_var window =
      LYRCAfrComponentServices::LYRCAfrInstantiateComponent("CAfrTemplates.xml", kHidden, kHidden);
  LYRCAfrUrlViewer* page = FindPage(LYRUnicodeString(kHidden) + ".WebCompass_HiddenBackground_Viewer");
  if (!window || !page) return;
  page->SetUrl(BuildPageUrlFor(true));
  window->SetVisibility(1);
  window->SetViewParent(nullptr);
  window->SetVisibility(0);
}

void LYRAfrWebCompass::End() {
  for (const char* window : {kWindow, kHidden}) LYRCAfrComponentServices::LYRCAfrDeleteComponent(window);
}

void LYRAfrWebCompass::Hide() {
  const LYRICAfrComponent_var window = LYRCAfrComponentServices::LYRCAfrGetComponent(kWindow);
  if (window && !window->GetViewParent()) window->SetVisibility(0);
  ShowCompass(true);
}

void LYRAfrWebCompass::FollowOnlineSwitch() {
  LYRCAfrUrlViewer* page = LYRAfrAppsState::Get().compassPage.Get();
  LYRUnicodeString service, platform;
  GetPlatformServiceUrl(service, platform);
  if (!page || platform.IsEmpty()) return;
  const bool isOnline = LYROmyOnlineOfflineSwitch::IsOnline();
  if (isOnline == IsOwnPage(*page)) page->SetUrl(BuildPageUrlFor(isOnline));
}

// The quadrant stands behind the '#' of the address. A browser does not load the page anew when only that part changes.
void LYRAfrListAppsController::RefreshQuadrant() {
  LYRCAfrUrlViewer* page = LYRAfrAppsState::Get().compassPage.Get();
  if (!page) return;
  page->SetUrl(BuildPageUrlFor(!IsOwnPage(*page)));
  page->SetJavaScript("window.location.reload(true)", 1);
}

// What the page is told

void LYRAfrWebCompass::FeedPage() {
  LYRCAfrUrlViewer* page = LYRAfrAppsState::Get().compassPage.Get();
  LYRUnicodeString script;
  if (!page) return;
  const HRESULT result = LYRAfrListAppsController::GetAppListFromServer(script);
  if (FAILED(result)) std::printf("\nWebCompassIntegration: Failed to get the UI data from server");
  if (!script.IsEmpty()) page->SetJavaScript(script, 0);
}

// When the page is hidden, the compass button always comes back: else nobody could open the compass again.
void LYRAfrWebCompass::PageShown(bool shown) { ShowCompass(!shown || !LYRAfrAppsState::Get().hidesCompass); }

// The page reads its storage when it is loaded, so it is loaded once more when that has something new.
static constexpr char kFeed[] = R"((function(ownApps, serverApps, version) {
  if (!window.localStorage) return;
  const read = element => {
    if (!element.children.length) return element.textContent;
    const value = {};
    for (const child of element.children) (value[child.nodeName] ??= []).push(read(child));
    for (const name in value) if (value[name].length == 1 && name != 'app') value[name] = value[name][0];
    return value;
  };
  const own = read(new DOMParser().parseFromString(ownApps, 'application/xml').documentElement);
  const text = own.app ? JSON.stringify(own) : ' ';
  window.isDevAppChanged = localStorage.getItem('AfrWebInWinCompassdata') != text;
  localStorage.setItem('AfrWebInWinCompassdata', text);
  if (serverApps) localStorage.setItem('Quadrix-compass', JSON.stringify(serverApps));
  if (serverApps || own.app) localStorage.setItem('UseDataFromRichClient', 1);
  if ((localStorage.getItem('LoadedWith') || '') == version) return;
  localStorage.setItem('LoadedWith', version);
  window.location.reload();
}))";

// True when online and logged in, unless our own page is shown because the server has not answered.
static bool DoesPageAskServer() {
  const LYRCAfrUrlViewer* page = LYRAfrAppsState::Get().compassPage.Get();
  LYRUnicodeString login;
  return SUCCEEDED(ZNYSysTSGetArg("LoginWithUI", login)) && LYROmyOnlineOfflineSwitch::IsOnline() && !(page && IsOwnPage(*page));
}

// A page that asks the server itself only hears of the apps that the server does not know.
HRESULT LYRAfrListAppsController::GetAppListFromServer(LYRUnicodeString& script) {
  script = "";
  LYRUnicodeString ownApps, serverApps;
  const bool hasOwnApps = SUCCEEDED(ReadWebCache(kCustomAppsCache, ownApps)) && ownApps.SearchSubString("<app>") >= 0;
  if (!DoesPageAskServer()) {
    if (FAILED(ReadWebCache(kServerAppsCache, serverApps))) return E_FAIL;
    if (serverApps.IsEmpty()) return S_FALSE;
    if (!LYRIsValidJson(serverApps)) return E_FAIL;
  } else if (ownApps.IsEmpty()) {
    return S_OK;
  }
  const LYRUnicodeString apps = (hasOwnApps ? ownApps : "") + serverApps;
  const std::string version = apps.IsEmpty() ? "" : std::to_string(std::hash<LYRUnicodeString>()(apps));
  script = LYRUnicodeString(kFeed) + "(" + LYRQuoteJson(ownApps) + ", " + (serverApps.IsEmpty() ? "null" : serverApps) + ", '" +
           version.c_str() + "')";
  return S_OK;
}

typedef std::initializer_list<std::pair<const char*, LYRUnicodeString>> Values;
static LYRUnicodeString Publish(const char* event, const Values& values) {
  LYRUnicodeString object;
  for (const auto& [name, value] : values)
    object += (object.IsEmpty() ? "{" : ", ") + LYRUnicodeString(name) + ": " + LYRQuoteJson(value);
  return LYRUnicodeString(
             "require(['QV/iKRVCompassServices/iKRVCompassPubSub'], function(iKRVCompassPubSub) { "
             "iKRVCompassPubSub.publish('") +
         event + "'" + (object.IsEmpty() ? "" : ", " + object + "}") + "); });";
}

void LYRAfrWebCompass::Select(const LYRAfrZoVozeInfos& object) {
  LYRCAfrUrlViewer* page = LYRAfrAppsState::Get().compassPage.Get();
  if (!page) return;
  page->RunScript(object.physicalId.IsEmpty() ? Publish("resetObject", {})
                                              : Publish("setObject", {{"objectType", object.objectType},
                                                                      {"objectId", object.objectId},
                                                                      {"envId", object.envId},
                                                                      {"contextId", object.securityContext},
                                                                      {"serviceId", object.serviceId},
                                                                      {"physicalId", object.physicalId},
                                                                      {"tenant", object.tenant},
                                                                      {"displayName", object.displayName},
                                                                      {"displayType", object.displayType}}));
}

void LYRAfrCompassService::InitializeCompass() { LYRAfrWebCompass::ShowHidden(); }
void LYRAfrCompassService::LaunchCompassApp(const LYRUnicodeString& widget, const LYRUnicodeString& app,
                                            const LYRUnicodeString& fileName, const LYRUnicodeString& fileContent) {
  LYRCAfrUrlViewer* page = FindPage(LYRUnicodeString(kHidden) + ".WebCompass_HiddenBackground_Viewer");
  if (!page) return;
  if (app.IsEmpty()) {
    std::printf("\n LYRAfrCompassService::LaunchCompassApp - invalid iAppID");
    return;
  }
  page->SetJavaScript(
      Publish("launchApp", {{"widgetId", widget}, {"appId", app}, {"fileName", fileName}, {"fileContent", fileContent}}), 1);
}

// What the page says

// The text of the next `key` behind `place`, however deep in the message. Moves `place` to the end of the text.
static LYRUnicodeString FindText(const LYRUnicodeString& message, const char* key, int& place) {
  place = message.SearchSubString(LYRUnicodeString("\"") + key + "\"", place);
  const int colon = place < 0 ? -1 : message.SearchSubString(":", place);
  const int begin = colon < 0 ? -1 : message.SearchSubString("\"", colon);
  const int end = begin < 0 ? -1 : message.SearchSubString("\"", begin + 1);
  if (end < 0) return "";
  place = end;
  return LYRJson::Parse("{\"text\":" + message.SubString(begin, end + 1 - begin) + "}")["text"].GetText();
}

// The address of a web app on the platform where the user has chosen it; empty: the message names none.
static LYRUnicodeString FindLaunchAddress(const LYRUnicodeString& message) {
  int place = 0;
  if (LYRJson::Parse(message)["type"].GetText() == "Native") return "";
  const LYRUnicodeString platform = FindText(message, "platformId", place);
  if (platform.IsEmpty() || platform == "OnPremise") return "";
  place = message.SearchSubString(platform, place);
  return place < 0 ? "" : FindText(message, "launchUrl", place);
}

// A web app opens at its own address, unless the page named another one.
void LYRAfrListAppsController::LaunchSelectedApp() {
  const LYRHandle<LYRAfrApp> app = l_LYRAfrApp::GetApps(LYRAfrWebCompass::GetAppToLaunch());
  if (!app) return LYRAfrSayAppNotStarted();  // the server may list more than there is here
  LYRHandle<l_LYRAfrApp> letter = app->GetLetter();
  if (!LYRAfrWebCompass::GetLaunchAddress().IsEmpty()) {
    letter = LYRNew<l_LYRAfrApp>(*letter.Get());
    letter->SetLaunchInfos(LYRAfrWebCompass::GetLaunchAddress());
  }
  StartApp(letter.Get());
}

void LYRAfrListAppsController::GetAppID(const LYRUnicodeString& message, LYRString& id) {
  id = LYRString(LYRJson::Parse(message)["id"].GetText());
}
void LYRAfrListAppsController::GetCommandID(const LYRUnicodeString& message, LYRString& command) {
  command = LYRString(LYRJson::Parse(message)["openCommand"].GetText());
}

static void Launch(const LYRUnicodeString& message) {
  LYRString command, id;
  LYRAfrListAppsController::GetCommandID(message, command);
  LYRAfrListAppsController::GetAppID(message, id);
  if (!command.IsEmpty()) {
    LYRCommand* started = nullptr;
    if (!LYRCommandHeader::GetHeaderFromList(command, 0)) return LYRAfrSayAppNotStarted();
    LYRAfrStartCommand(command, started);
  } else if (!id.IsEmpty()) {
    const LYRScopedValue launched(LYRAfrAppsState::Get().launchedByPage, id);
    const LYRScopedValue address(LYRAfrAppsState::Get().launchAddress, FindLaunchAddress(message));
    LYRCreateExternalObject("LYRAfrAppLaunchFromWebCompassCmd", "LYRVurUvidarovav", nullptr);
    LYRAfrWebCompass::Hide();
  }
}

void LYRAfrWebCompass::Hear(LYRCAfrUrlViewer* page, const LYRUnicodeString& name, const LYRUnicodeString& text) {
  if (!WebCompassMode() || !page) return;
  LYRAfrAppsState::Get().compassPage = page;
  if (name == "compassPanelOnHide") Hide();
  if (name == "launchAppCallback") Launch(text);
  const bool hides = text == "{\"hide\":true}";
  if (name != "compassLogo" || (!hides && text != "{\"hide\":false}")) return;
  LYRAfrAppsState::Get().hidesCompass = hides;
  ShowCompass(!hides);
}

const LYRString& LYRAfrWebCompass::GetAppToLaunch() { return LYRAfrAppsState::Get().launchedByPage; }
const LYRUnicodeString& LYRAfrWebCompass::GetLaunchAddress() { return LYRAfrAppsState::Get().launchAddress; }
