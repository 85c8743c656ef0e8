/*
 * Finds out where the help is: local or online, in which language and release, and for which
 * product. The catalog "Proxy" on a server gives the home of the online documentation; without it,
 * LYRIsHelpLocal answers true, and FindOnlineHome looks for a copy below a root folder instead.
 * Environment variables and preferences can replace much of what is found. Costly answers are kept
 * in one State, which the reset hook empties, so a change in the environment may show only after a
 * reset.
 */
#include <chrono>
#include <map>
#include <optional>
#include <vector>

#include "GetNLSMessage.h"
#include "LYRAfrHelpServices.h"
#include "LYRAfrTraces.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRFrmContext.h"
#include "LYRHelpIdToURL.h"
#include "LYRHelpQuestions.h"
#include "LYRHelpRedirection.h"
#include "LYRRecord.h"
#include "LYRReset.h"
#include "LYRSettingRepository.h"

namespace {

struct Home {
  LYRUnicodeString path, language;  // without a path there is no online help
};

struct State {
  std::optional<bool> isCloud, isQTZProduct;
  // Has a value as soon as loading was tried; hasProxy tells whether it worked.
  std::optional<LYRMsgCatalog> proxy;
  bool hasProxy = false, knowsRecord = false, replaysLocalHelp = false;
  LYRUnicodeString copyFor;  // what `copy` was looked for: looking takes time
  Home copy;
  std::map<LYRUnicodeString, std::chrono::steady_clock::time_point> maps;  // on servers, with the time when each was seen last
};
State& Known() {
  // Never deleted, so it can be used until the very end of the process.
  static auto* const state = new State;
  return *state;
}
LYRResetHook forget([] { Known() = State(); });

LYRSettingRepository* Settings() { return LYRSettingRepository::GetRepository("GeneralHelp"); }

LYRUnicodeString Resource(const LYRString& key, const char* otherwise = "") {
  const LYRString value = GetRSCMessage("LYRAfrHelpServices", key);
  return value.IsEmpty() ? otherwise : value;
}

// An administrator's preference wins over the environment, and that over what was found.
void Override(LYRUnicodeString& value, const char* variable, const char* preference) {
  if (const char* set = LYRGetEnv(variable)) value = set;
  const LYRUnicodeString preferred = LYRSettingRepository::GetRepository("GeneralHelp2")->Get(preference, LYRUnicodeString());
  if (!preferred.IsEmpty()) value = preferred;
}

// True: the user prefers an older release in his language to the current one in English.
bool PrefersLanguage() { return Settings()->Get("OnlineLanguagePolicy", 1) == 0; }

// Old records were made when all help was local, and are replayed with local help.
void FollowRecord() {
  // Done once for each State: the flag is set by the same call that tests it.
  if (std::exchange(Known().knowsRecord, true)) return;
  constexpr char kLevel[] = "LYRAfrHelpRecordLevel";
  LYRRecord* record = LYRRecord::GetMain();
  if (record->IsCapture()) record->SetSoftwareRecordLevel(kLevel, 1);
  // New records get level 1 above, so a lower level in a replay marks an old one.
  Known().replaysLocalHelp = record->IsReplay() && record->GetSoftwareRecordLevel(kLevel) < 1;
}

// The catalog on the maker's server that tells where the documentation of each release is.
const LYRMsgCatalog* GetProxyCatalog() {
  State& known = Known();
  if (!known.proxy) {
    // Filled before loading, so that a failure is remembered too and the servers are not asked
    // again at each call.
    known.proxy.emplace();
    const char* given = LYRGetEnv("LYRAfrOnlineHelpProxyPath");
    // The variable replaces the first folder only. The second one is tried when the first gives no
    // catalog.
    for (const LYRUnicodeString& folder :
         {given ? LYRUnicodeString(given) : Resource("OnlineHelpProxyPath"), Resource("OnlineHelpSecondProxyPath")}) {
      if (!known.hasProxy && !folder.IsEmpty()) known.hasProxy = SUCCEEDED(known.proxy->LoadMsgCatalog("Proxy", &folder));
    }
    if (!known.hasProxy) LYRAfrHelpTrace.Print("  !!! LoadMsgCatalog Proxy.LYRNls failed\n");
  }
  return known.hasProxy ? &*known.proxy : nullptr;
}

// With the version "R1" and French, the keys are "R1.French", then "R1.French.last" if the user
// prefers his language, then "R1.English". The language in the answer is that of the key which was
// found, so it can differ from the one asked for.
Home FindHome(const LYRMsgCatalog& proxy, const LYRUnicodeString& language) {
  const LYRString version = GetRSCMessage("LYRAfrHelpServices", "HelpVersion") + ".";
  const bool isEnglish = language == "English";
  struct Try {
    LYRString key;
    LYRUnicodeString language;
    bool applies;
  };
  Home home{{}, language};
  for (const Try& one : {Try{version + LYRString(language), language, true},
                         Try{version + LYRString(language) + ".last", language, !isEnglish && PrefersLanguage()},
                         Try{version + "English", "English", !isEnglish}}) {
    LYRMsg address;
    // The first address wins. Later keys are not even looked up, since the path is tested first.
    if (!home.path.IsEmpty() || !one.applies || FAILED(proxy.GetCatalogMsg(one.key, address))) continue;
    home = {address.BuildMessage(), one.language};
  }
  home.path.ReplaceSubString(":p", "/p", 1);  // "/p" and a digit would be a place for a parameter
  for (const char* server : {"qv", "help", "qa", "dev"})
    home.path.ReplaceSubString(LYRUnicodeString("#") + server + ".", Resource(LYRString("OnlineHelpServer.") + server), 1);
  return home;
}

// For use without the proxy catalog: finds a copy of the online documentation below `root`. An empty path: there is none.
Home FindCopy(const LYRUnicodeString& root, const LYRUnicodeString& language) {
  const bool isEnglish = language == "English", prefersLanguage = PrefersLanguage();
  std::vector<Home> homes;
  const auto add = [&](const char* release, const LYRUnicodeString& folder, const LYRUnicodeString& inLanguage) {
    homes.push_back({LYRMakePath(LYRMakePath(root, Resource(release)), folder), inLanguage});
  };
  LYRUnicodeString folder = Resource("OnlineHelp" + LYRString(language) + "Folder"), used = language;
  add("OnlineHelpVersion", folder, used);
  // The arguments also change `folder` and `used`, so the older releases below are then tried in
  // English only. For French the order is: current in French, current, previous and old in
  // English.
  if (!isEnglish && !prefersLanguage) add("OnlineHelpVersion", folder = "en", used = "English");
  add("OnlineHelpPreviousVersion", folder, used);
  add("OnlineHelpOldVersion", folder, used);
  // Here the older releases were added in the user's language, so English comes last, in a folder
  // of its own for QTZ or the cloud. For French that gives: current, previous and old in French,
  // then current in English.
  if (!isEnglish && prefersLanguage) {
    LYRUnicodeString special = "en";
    if (LYRIsHelpOfQTZ())
      special += "/" + Resource("OnlineHelpFormWrightFolder", "QTZ");
    else if (LYRIsHelpInCloud())
      special += "/" + Resource("OnlineHelpOnTheCloudFolder", "cloud");
    add("OnlineHelpVersion", special, "English");
  }
  for (const Home& home : homes) {
    // Each test may ask a server, so the search stops at the first home that has a map.
    if (LYRHasHelpMap(home.language, home.path)) return home;
  }
  return {{}, language};
}

Home FindOnlineHome() {
  const LYRUnicodeString language = LYRHelpIdToURL::ComputeDocumentationLang();
  if (const LYRMsgCatalog* proxy = GetProxyCatalog()) {
    Home home = FindHome(*proxy, language);
    // Applied at each call after the lookup, so a changed preference counts at once.
    Override(home.path, "LYRAfrOnlineHelpHomePath", "OnlineHelpHomePath");
    Override(home.language, "LYRTestLanguageHelp", "OnlineHelpLanguage");
    return home;
  }
  LYRUnicodeString root;
  LYRAfrGetOnlineHelpRootPath(root);
  State& known = Known();
  const LYRUnicodeString wanted = root + "\n" + language + (PrefersLanguage() ? "\nlanguage" : "\nrelease");
  // A copy that was found is used again while root, language and policy are the same. An empty
  // result is not relied on: the next call searches again.
  if (known.copy.path.IsEmpty() || wanted != known.copyFor) known.copy = FindCopy(root, language);
  known.copyFor = wanted;
  return known.copy;
}

}  // namespace

bool LYRIsHelpLocal() {
  // Has to come first, as it sets the flag for old records that is read below.
  FollowRecord();
  const char* location = LYRGetEnv("LYRAfrHelpLocation");
  const bool online =
      location ? LYRString(location) == "online" : !Known().replaysLocalHelp && Settings()->Get("OnlineHelp", 1) == 1;
  // The catalog is asked for only if online help is wanted, so local help does not wait for a
  // server.
  return !online || !GetProxyCatalog();
}
// 0 means yes and 1 means no. SUCCEEDED is true for both, so callers have to compare the value;
// the other questions answered in this way follow the same rule.
HRESULT LYRAfrIsLocalHelp() { return LYRIsHelpLocal() ? 0 : 1; }

HRESULT LYRAfrGetOnlineHelpHomePaths(LYRUnicodeString& home, LYRUnicodeString& homeOfLanguage) {
  const Home found = FindOnlineHome();
  // Both texts keep their old values in this case, and the answer 1 is not a failure for FAILED.
  if (found.path.IsEmpty()) {
    LYRAfrHelpTrace.Print("  Online Help not available\n");
    return 1;
  }
  home = found.path;
  homeOfLanguage = found.path + "/" + found.language;
  return 0;
}

HRESULT LYRAfrGetOnlineHelpRootPath(LYRUnicodeString& root) {
  root = Resource("OnlineHelpRootPath");
  Override(root, "LYRAfrOnlineHelpRootPath", "OnlineHelpRootPath");
  return 0;
}

LYRUnicodeString LYRAfrGetMappingFolder(const LYRUnicodeString& language, const LYRUnicodeString& home) {
  const LYRUnicodeString folder = LYRMakePath(home, "resources/msgcatalog");
  // English maps lie in the folder itself, those of other languages in a subfolder named after the
  // language.
  return language == "English" ? folder : LYRMakePath(folder, language);
}

// To ask a server, the whole map is fetched while the user waits. So a map that was there counts as there for five minutes.
bool LYRHasHelpMap(const LYRUnicodeString& language, const LYRUnicodeString& home) {
  constexpr std::chrono::minutes kMoment(5);
  const LYRUnicodeString map = LYRMakePath(LYRAfrGetMappingFolder(language, home), "CommonId2url.LYRNls");
  // A local file is quick to test, so it is looked at each time.
  if (!LYRIsRemoteHelp(home)) return LYRFileAccess(map) == 0;
  const auto now = std::chrono::steady_clock::now();
  const auto seen = Known().maps.find(map);
  // A hit does not renew the time, so the server is asked again after five minutes even if the map
  // is used all the while.
  if (seen != Known().maps.end() && now - seen->second < kMoment) return true;
  // A missing map is not remembered, and a server that comes back is noticed at the next call.
  if (LYRFileAccess(map) != 0) return false;
  Known().maps[map] = now;
  return true;
}
HRESULT LYRAfrCheckMappingFile(const LYRUnicodeString& language, const LYRUnicodeString& home) {
  return LYRHasHelpMap(language, home) ? 0 : 1;
}

HRESULT LYRAfrGetHelpLanguage(LYRUnicodeString& language) {
  // Online pages may exist only in English, so the language there is that of the home found, not
  // simply the user's.
  language = LYRIsHelpLocal() ? LYRHelpIdToURL::ComputeDocumentationLang() : FindOnlineHome().language;
  return 0;
}

// Cloud, QTZ and their addresses

bool LYRIsHelpInCloud() {
  std::optional<bool>& isCloud = Known().isCloud;
  if (!isCloud) {
    const char* cloud = LYRGetEnv("Cloud");
    // The variable "Cloud" counts if it begins with "1"; for the test variable it is enough to be
    // set.
    isCloud = (cloud && cloud[0] == '1') || LYRGetEnv("LYRTestCloudHelp");
  }
  return *isCloud;
}
HRESULT LYRAfrIsCloudContext() { return LYRIsHelpInCloud() ? 0 : 1; }

bool LYRIsHelpOfQTZ() {
  std::optional<bool>& isProduct = Known().isQTZProduct;
  if (!isProduct) {
    LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
    LYRUnicodeString name;
    if (frame) frame->GetApplicationName(name);
    isProduct = frame && (name == "FormWright" || LYRGetEnv("LYRTestQTZHelp"));
  }
  // The product is kept, but the workbench is looked up at each call, because it changes while the
  // user works.
  if (*isProduct) return true;
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  const LYRString workbench = context ? context->GetWorkbenchName() : LYRString();
  for (const char* name : {"QTZIndustrialWorkbench", "QTZMechanicalWorkbench", "QTZMobileSketchAppWorkbench"}) {
    if (workbench == name) return true;
  }
  return false;
}
HRESULT LYRAfrIsQTZContext() { return LYRIsHelpOfQTZ() ? 0 : 1; }

HRESULT LYRAfrGetContextScope(LYRUnicodeString& scope) {
  // QTZ goes before the cloud when both apply.
  scope = LYRIsHelpOfQTZ() ? "qtz" : LYRIsHelpInCloud() ? "cloud" : "onpremise";
  return 0;
}

HRESULT LYRAfrGetQTZWebHelpRootPath(LYRUnicodeString& root) {
  // What the caller passes in `root` is used if the resource is missing, so it has to be
  // initialized.
  root = Resource("QTZWebHelpRootPath", root.ConvertToChar());
  Override(root, "LYRAfrQTZWebHelpRootPath", "QTZWebHelpRootPath");
  // Done after the overrides, so that an address from an administrator leads to the embedded page
  // as well. One that names that page already stays as it is.
  root.ReplaceSubString("HelpQV.aspx", "HelpQVEmbed.aspx", 1);
  return 0;
}

HRESULT LYRAfrGetQTZWebHelpProduct(LYRUnicodeString& product) {
  product = "9";
  const LYRSettingRepository* preferences = LYRSettingRepository::GetRepository("GeneralHelp2");
  // Unlike in Override, the variable is read only if the repository does not exist. An existing
  // one without this preference leaves the default.
  if (preferences->Exists())
    product = preferences->Get("QTZWebHelpProduct", product);
  else if (const char* set = LYRGetEnv("LYRQTZWebHelpProduct"))
    product = set;
  return 0;
}

HRESULT LYRAfrGetQTZWebHelpHomePath(LYRUnicodeString& home) {
  LYRUnicodeString root, product;
  LYRAfrGetQTZWebHelpRootPath(root);
  LYRAfrGetQTZWebHelpProduct(product);
  // The result ends inside a query, such as "root?P=9&L=French&V=version", so callers add more
  // with "&".
  home = root + "?P=" + product + "&L=" + LYRHelpIdToURL::ComputeDocumentationLang() + "&V=" + Resource("QTZWebHelpVersion");
  return 0;
}

// Paths that callers have found, for the trace

static HRESULT Trace(const char* what, const LYRUnicodeString& path) {
  LYRAfrHelpTrace.Print("  %s [%s]\n", what, path.ConvertToChar());
  return S_OK;
}
HRESULT LYRAfrGetHelpHomePath(LYRUnicodeString& home, LYRUnicodeString& homeOfLanguage) {
  Trace("home of the help", home);
  return Trace("in this language", homeOfLanguage);
}
HRESULT LYRAfrGetHelpRootPath(LYRUnicodeString& root) { return Trace("root of the help", root); }
HRESULT LYRAfrGetLocalHelpHomePath(LYRUnicodeString& home) { return Trace("home of the local help", home); }
HRESULT LYRAfrGetLocalHelpRootPath(LYRUnicodeString& root) { return Trace("root of the local help", root); }
