/*
 * Finds the platform's address in the environment or the session arguments, and builds on it both
 * the requests for apps and the names of the cache files. AskForServerApps sends two requests: a
 * valid answer to the first goes through WriteWebCache, from where ReadWebCache gets it back
 * later. Both take their file from GetServerWebCacheFilePath, so a text is found again only while
 * folder, kind and host stay the same.
 */
#include "LYRAfrPlatformServer.h"

#include "LYRAfrHelpServices.h"
#include "LYRAfrWebCompass.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRHttpClient.h"
#include "LYRJson.h"
#include "LYRRecord.h"

static constexpr char kOwnPages[] = "qvrtv:/";

static LYRUnicodeString GetSessionArgument(const char* name) {
  LYRUnicodeString value;
  return SUCCEEDED(ZNYSysTSGetArg(name, value)) ? value : "";
}

static LYRUnicodeString GetPlatform() {
  if (const char* variable = LYRGetEnv("ZoVozeUrl")) {
    const LYRUnicodeString address = variable;
    for (const char* place : {"Vaultis", "tessel"}) {
      const int begin = address.SearchSubString(place);
      if (begin >= 0) return address.SubString(0, begin + LYRUnicodeString(place).GetLengthInChar());
    }
    return address;
  }
  LYRUnicodeString address = GetSessionArgument("ZoVozeUrl");
  if (!address.IsEmpty()) return address;
  address = GetSessionArgument("Url");
  const int last = address.GetLengthInChar() - 1;
  return address[last] == '/' ? address.SubString(0, last) : address;
}

void GetPlatformServiceUrl(LYRUnicodeString& service, LYRUnicodeString& platform) {
  platform = GetPlatform();
  LYRUnicodeString login;
  const bool isRecorded = LYRRecord::GetMain()->IsCapture() || LYRRecord::GetMain()->IsReplay();
  // `platform` is filled in even when `service` becomes kOwnPages, so callers can tell "no server"
  // from "not logged in".
  const bool isServed = SUCCEEDED(ZNYSysTSGetArg("LoginWithUI", login)) || (WebCompassMode() && isRecorded);
  service = isServed && !platform.IsEmpty() ? platform : kOwnPages;
}

LYRUnicodeString GetWebCacheFilePath() {
  LYRUnicodeString folder = LYRGetEnv("LYRTemp");
  if (folder.IsEmpty() && FAILED(LYRGetTempDirectory(folder))) return "";
  // Level 5 gives a folder ending in "_5"; at level 0 or below the name ends with the underscore.
  const int level = LYRGetProductInfo().level;
  return LYRMakePath(folder,
                     LYRUnicodeString("AFRWebCacheDataFromServer_") + (level > 0 ? LYRUnicodeString::BuildFromNum(level) : ""));
}

unsigned char GetServerWebCacheFilePath(const LYRUnicodeString& folder, const LYRUnicodeString& kind, LYRUnicodeString& path) {
  LYRUnicodeString service, platform;
  GetPlatformServiceUrl(service, platform);
  const int slashes = platform.SearchSubString("//");
  const int port = slashes > 0 ? platform.SearchSubString(":", slashes + 2) : -1;
  if (folder.IsEmpty() || port <= slashes + 2) return 0;
  const LYRUnicodeString name = kind + "-" + platform.SubString(slashes + 2, port - slashes - 2);
  if (!LYRIsPlainName(name)) return 0;
  path = LYRMakePath(folder, name);
  return LYRFileAccess(path) == 0;
}

HRESULT ReadWebCache(const char* kind, LYRUnicodeString& text) {
  LYRUnicodeString path;
  LYRBinary content;
  if (!GetServerWebCacheFilePath(GetWebCacheFilePath(), kind, path) || FAILED(LYRReadFile(path, content))) return E_FAIL;
  text = LYRUnicodeString(content.GetData(), content.GetSize());
  return S_OK;
}

HRESULT WriteWebCache(const char* kind, const LYRUnicodeString& text) {
  const LYRUnicodeString folder = GetWebCacheFilePath();
  LYRUnicodeString path;
  GetServerWebCacheFilePath(folder, kind, path);
  // The result of GetServerWebCacheFilePath does not matter here, as the file may not exist yet.
  // Only a path that stayed empty means that there is no place to write to.
  if (path.IsEmpty() || FAILED(LYRMakeDirectory(folder))) return E_FAIL;
  const LYRString bytes(text);
  return LYRWriteFile(path, LYRBinary(bytes.CastToCharPtr(), bytes.GetView().size()));
}

void AskForServerApps(const std::function<void()>& then) {
  LYRUnicodeString service, platform;
  GetPlatformServiceUrl(service, platform);
  LYRHttpClient client;
  for (const char* header : {"Cache-control: no-cache", "Accept-Language: en", "Accept: application/json"})
    client.AddHeader(header);
  // `then` is captured by value because the answer may come after the caller's function object is
  // gone. It is called even when the list could not be stored.
  client.Ask(service + "/resources/AppsMngt/apps/compass", [then](HRESULT, const LYRBinary& apps) {
    const LYRUnicodeString text(apps.GetData(), apps.GetSize());
    if (!LYRIsValidJson(text)) return;  // perhaps the login page of a network: the stored list stays
    WriteWebCache(kServerAppsCache, text);
    then();
  });
  client.Ask(service + "/resources/AppsMngt/apps/appsForUser", [](HRESULT, const LYRBinary& apps) {
    if (apps.GetSize() > 1) LYRAfrHelpPushAppJsonContent(LYRUnicodeString(apps.GetData(), apps.GetSize()));
  });
}
