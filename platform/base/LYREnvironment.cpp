/*
 * Answers what the process learns from its surroundings: environment variables, command line,
 * product settings and session arguments. While the library loads, a constructor function looks
 * for the application folder, starting at the executable, and puts its paths into the environment,
 * where later functions read them. Several answers are worked out at the first question and then
 * kept in one state, which a reset hook replaces by a fresh one. The session arguments live in
 * that state, too, and can be added to while the program runs.
 */
#include "LYREnvironment.h"

#include <unistd.h>

#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <optional>
#include <unordered_map>

#include "LYRFiles.h"
#include "LYRReset.h"
#include "LYRSettingRepository.h"

namespace {

typedef std::unordered_map<LYRString, LYRUnicodeString> SessionArguments;

// Reads what a login hands to the session: "Url=http://server:8080;User=me". With a User somebody has logged in.
SessionArguments ReadSessionArguments() {
  SessionArguments arguments;
  for (const LYRUnicodeString& argument : LYRGetMembers(LYRGetEnv("LYRSessionArguments"), ";")) {
    const int equals = argument.SearchSubString("=");
    if (equals > 0) arguments[LYRString(argument.SubString(0, equals))] = argument.SubString(equals + 1);
  }
  const auto user = arguments.find("User");
  // try_emplace leaves a LoginWithUI that was handed over as it is, even if it says "0".
  if (user != arguments.end() && !user->second.IsEmpty()) arguments.try_emplace("LoginWithUI", "1");
  return arguments;
}

struct EnvironmentState {
  int developmentStage = -1;  // not read yet
  std::optional<LYRString> language;
  std::optional<LYRListValLYRString> languagesWithCatalogs;
  std::optional<LYRProductInfo> product;
  SessionArguments sessionArguments = ReadSessionArguments();
  int logActive = 0;
};
EnvironmentState& State() {
  static auto* const state = new EnvironmentState;
  return *state;
}
// Besides the cached answers this drops the arguments added by ZNYSysTSAddArg and switches the log
// off; LYRSessionArguments is read again. A reference from LYRGetProductInfo must not be kept
// across a reset.
LYRResetHook forget([] { State() = EnvironmentState(); });

// The first match wins, so zh_TW and zh_HK must stand before zh: "zh_TW.UTF-8" begins with "zh" as
// well.
constexpr struct {
  const char* code;
  const char* name;
} kLanguages[] = {
    {"en", "English"},
    {"fr", "French"},
    {"de", "German"},
    {"it", "Italian"},
    {"ja", "Japanese"},
    {"ko", "Korean"},
    {"zh_TW", "Traditional_Chinese"},
    {"zh_HK", "Traditional_Chinese"},
    {"zh", "Simplified_Chinese"},
    {"cs", "Czech"},
    {"da", "Danish"},
    {"nl", "Dutch"},
    {"fi", "Finnish"},
    {"is", "Icelandic"},
    {"nb", "Norwegian"},
    {"no", "Norwegian"},
    {"pl", "Polish"},
    {"pt", "Portuguese"},
    {"ru", "Russian"},
    {"es", "Spanish"},
};

// The locale in which messages are wanted; the first variable that is set and not empty decides.
LYRString GetMessageLocale() {
  for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
    const char* value = LYRGetEnv(variable);
    if (value && *value) return value;
  }
  return "";
}

// The path list of the catalogs, with declared/msgcatalog of the build: declarative files are looked for beside these folders, so
// those that the build makes are found, too.
std::string WithDeclaredFiles(const std::filesystem::path& catalogs, const std::filesystem::path& executable) {
  // For the executable /b/bin/x this is /b/declared.
  const std::filesystem::path declared = executable.parent_path().parent_path() / "declared";
  std::error_code error;
  if (!std::filesystem::is_directory(declared, error)) return catalogs;
  return catalogs.string() + ";" + (declared / "msgcatalog").string();
}

// Runs while this library loads, before the static objects of its own and of all other sources.
__attribute__((constructor(101))) void SetApplicationPaths() {
  namespace fs = std::filesystem;
  std::error_code error;
  // If the link cannot be read, the path is empty, the loop does not run and no variable is set.
  const fs::path executable = fs::read_symlink("/proc/self/exe", error);
  // Goes from the folder of the executable upwards and stops at the first one with catalogs. For
  // /w/bin/x it tries /w/bin, /w/bin/app, /w, /w/app, and so on.
  for (fs::path folder = executable.parent_path(); !folder.empty(); folder = folder.parent_path()) {
    for (const fs::path& candidate : {folder, folder / "app"}) {
      const fs::path catalogs = candidate / "resources" / "msgcatalog";
      if (!fs::is_directory(catalogs, error)) continue;
      // The 0 keeps a value that the user has set. The two variables are treated separately, so
      // one may come from outside and the other from here.
      setenv("LYRInstallPath", candidate.c_str(), 0);
      setenv("LYRMsgCatalogPath", WithDeclaredFiles(catalogs, executable).c_str(), 0);
      return;
    }
    // The parent of the root is the root itself; without this line the loop would not end.
    if (folder == folder.root_path()) return;
  }
}

}  // namespace

// The text belongs to the environment: copy it if the variable may be set again while it is in
// use.
const char* LYRGetEnv(const char* name) { return getenv(name); }

int LYRPutEnv(const char* nameEqualsValue) {
  const char* equals = strchr(nameEqualsValue, '=');
  if (!equals || equals == nameEqualsValue) return -1;
  // setenv copies both texts, so the temporary name may go; the 1 replaces an existing value.
  return setenv(std::string(nameEqualsValue, equals).c_str(), equals + 1, 1);
}

int LYRDevelopmentStage() {
  int& stage = State().developmentStage;
  if (stage < 0) {
    const char* value = LYRGetEnv("LYRDevelopment");
    // Any value other than exactly "1" gives 0. The answer is kept, so a later change of the
    // variable counts only after a reset.
    stage = value && !strcmp(value, "1");
  }
  return stage;
}

LYRString GetUserInterfaceLanguageName() {
  std::optional<LYRString>& language = State().language;
  if (!language) {
    // Stays for a locale that is not in the table, such as "C".
    language = "English";
    const LYRString locale = GetMessageLocale();
    for (const auto& [code, name] : kLanguages) {
      const char behind = locale[int(strlen(code))];  // "fil" is not "fi"
      if (locale.SearchSubString(code) != 0 || (behind >= 'a' && behind <= 'z')) continue;
      language = name;
      break;
    }
  }
  return *language;
}

LYRListValLYRString GetUILanguageList() {
  std::optional<LYRListValLYRString>& languages = State().languagesWithCatalogs;
  if (!languages) {
    languages.emplace();
    for (const LYRUnicodeString& folder : LYRGetMembers(LYRGetEnv("LYRMsgCatalogPath"), ";")) {
      LYRListValLYRString names;
      LYRListDirectory(folder, names);
      for (const LYRString& name : names) {
        LYRFileInfo info;
        if (SUCCEEDED(LYRGetFileInfo(LYRMakePath(folder, name), info)) && info.isDirectory) languages->Append(name);
      }
    }
    // Several catalog folders may hold the same language; naming it twice would shift the numbers
    // that DocLanguage counts by.
    languages->RemoveDuplicates();
  }
  return *languages;
}

LYRUnicodeString LYRGetEnvName() { return LYRGetEnv("LYREnvironmentName"); }

LYRUnicodeString LYRGetApplicationFolder() {
  const LYRListValLYRUnicodeString folders = LYRGetMembers(LYRGetEnv("LYRInstallPath"), ";");
  // Lists count from 1.
  return folders.Size() ? folders[1] : "";
}

int LYRGetProcessId() { return getpid(); }

HRESULT LYRGetCommandLine(LYRListValLYRUnicodeString& words) {
  LYRBinary content;
  if (FAILED(LYRReadFile("/proc/self/cmdline", content))) return E_FAIL;
  // Emptied only after the file was read, so a failure leaves the caller's words as they were.
  words.RemoveAll();
  const char* const end = content.GetData() + content.GetSize();
  // A zero byte ends each word: "app\0-x\0" gives "app" and "-x". An empty argument is kept as an
  // empty word.
  for (const char* word = content.GetData(); word < end; word += strlen(word) + 1) words.Append(word);
  return S_OK;
}

const LYRProductInfo& LYRGetProductInfo() {
  std::optional<LYRProductInfo>& product = State().product;
  if (!product) {
    const LYRSettingRepository* settings = LYRSettingRepository::GetRepository("Product");
    const auto text = [settings](const char* key, const char* otherwise = "") {
      return settings->Get(key, LYRString(otherwise));
    };
    // Filled by position, so the order must follow the fields of LYRProductInfo.
    product = {text("line"),
               text("documentation"),
               text("buildLevel", DRAVO_BUILD_DAY),
               text("internalBuildLevel", DRAVO_COMMIT),
               LYRUnicodeString(text("version")),
               settings->Get("level", 0)};
  }
  return *product;
}

HRESULT ZNYSysTSAddArg(const char* name, const LYRUnicodeString& value) {
  if (!name || !*name) return E_INVALIDARG;
  State().sessionArguments[name] = value;
  return S_OK;
}

HRESULT ZNYSysTSGetArg(const char* name, LYRUnicodeString& value) {
  const auto found = State().sessionArguments.find(name);
  if (found == State().sessionArguments.end()) return E_FAIL;
  value = found->second;
  return S_OK;
}

HRESULT ZNYSysPushRAZIdInSession() {
  LYRUnicodeString object;
  return SUCCEEDED(ZNYSysTSGetArg("object", object)) ? ZNYSysTSAddArg("RAZId", object) : E_FAIL;
}

ZNYSysRAZServerInfo* ZNYSysRAZServerInfo::getInstance() {
  static ZNYSysRAZServerInfo server;
  // Read at each call, so the answer follows a change of the variable, while the object stays the
  // same one.
  const char* provider = LYRGetEnv("LYRServerProvider");
  return provider && *provider ? &server : nullptr;
}

HRESULT ZNYSysRAZServerInfo::GetCurrentProviderName(LYRUnicodeString& name) {
  name = LYRGetEnv("LYRServerProvider");
  return name.IsEmpty() ? E_FAIL : S_OK;
}

HRESULT LYRGroupPolicy::Get(int policy, int& status) {
  // A missing setting also gives S_OK, so a status of 0 does not tell whether it was set.
  status = LYRSettingRepository::GetRepository("Policies")->Get(LYRString::BuildFromNum(policy), 0);
  return S_OK;
}

int LYRIExecLogEnv::IsLogActive() { return State().logActive; }
void LYRIExecLogEnv::SetLogActive(int active) { State().logActive = active; }
