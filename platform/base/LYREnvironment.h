// What the process is told from outside: environment, language, command line, product, session.
#pragma once

#include "LYRCodes.h"
#include "LYRUnicodeString.h"

const char* LYRGetEnv(const char* name);     // null when unset, "" when set and empty: callers tell the two apart
int LYRPutEnv(const char* nameEqualsValue);  // 0; -1 when the text is not NAME=value
int LYRDevelopmentStage();                   // 1 when LYRDevelopment=1 is set: more warnings, and traces can be switched on
LYRString GetUserInterfaceLanguageName();    // "English", "French", "Simplified_Chinese" ...
// Languages that have catalogs. The setting DocLanguage chooses one of them for help, by number: 1 is the first.
LYRListValLYRString GetUILanguageList();
LYRUnicodeString LYRGetEnvName();  // environment that the program was launched in (variable LYREnvironmentName); may be empty
LYRUnicodeString LYRGetApplicationFolder();  // holds resources/ and settings/; the first one of LYRInstallPath
int LYRGetProcessId();
HRESULT LYRGetCommandLine(LYRListValLYRUnicodeString& words);  // the raw words, program first; also before main()

// From the repository "Product".
struct LYRProductInfo {
  // If `documentation` is "Abc", help also looks up its pages in the catalog AbcId2url.
  LYRString line, documentation, buildLevel, internalBuildLevel;
  LYRUnicodeString version;  // long name of the release
  int level;                 // number of the release: newer ones have higher numbers
};
const LYRProductInfo& LYRGetProductInfo();

// Arguments of the session: what a login hands over (variable LYRSessionArguments: "Url", "User"), and what a page of the
// platform asks to open ("object" or "file", and "AppName"). ZNYSysTSAddArg only stores an argument. To open
// the file, start the command LYRUNILoadFromWebCmdHdr afterwards. An add-on that logs the user in sets "LoginWithUI" to "1".
HRESULT ZNYSysTSAddArg(const char* name, const LYRUnicodeString& value);
HRESULT ZNYSysTSGetArg(const char* name, LYRUnicodeString& value);  // E_FAIL when absent, which is not the same as empty
HRESULT ZNYSysPushRAZIdInSession();  // copies the argument "object" to "RAZId"; E_FAIL when there is no "object"

// The platform server. The variable LYRServerProvider holds its name.
class ZNYSysRAZServerInfo {
 public:
  static ZNYSysRAZServerInfo* getInstance();  // null when no server is configured
  HRESULT GetCurrentProviderName(LYRUnicodeString& name);
};
struct LYRGroupPolicy {
  // Get(32, status) reads the setting "32" from the repository "Policies". status: its value, or 0 when it is not set.
  static HRESULT Get(int policy, int& status);
};
// Switches the log of what the user does on and off. While it is on, the frame calls the interfaces of VORNAAutomation.h. An
// add-on implements these: each function logs an action, then does it.
struct LYRIExecLogEnv {
  static int IsLogActive();  // 0 until somebody calls SetLogActive
  static void SetLogActive(int active);
};
