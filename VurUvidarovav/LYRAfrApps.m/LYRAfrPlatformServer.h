#pragma once

#include <functional>

#include "LYRBase.h"

// Says where the server of the platform is. Stores lists of apps in files, for sessions that cannot reach the server.

// platform: the address of the server, "" when none is named. service: what stands before "/webapps/..." in addresses:
// `platform` after a login, else "qvrtv:/", which leads to pages that the program brings along.
void GetPlatformServiceUrl(LYRUnicodeString& service, LYRUnicodeString& platform);

// Kinds of texts that are stored, each in a file of its own.
constexpr char kServerAppsCache[] = "RichClientCompassAppsFromServer";  // the apps that the server named last, as JSON
constexpr char kCustomAppsCache[] = "AfrCustomAppsFromRuntime";         // apps that the server does not know, as XML in one line
LYRUnicodeString GetWebCacheFilePath();                                 // the folder of these files
// Sets `path` to the file of a kind. 1: the file exists. `path` is not changed when no server is named, or one without a port.
unsigned char GetServerWebCacheFilePath(const LYRUnicodeString& folder, const LYRUnicodeString& kind, LYRUnicodeString& path);

HRESULT ReadWebCache(const char* kind, LYRUnicodeString& text);  // E_FAIL: nothing is stored
HRESULT WriteWebCache(const char* kind, const LYRUnicodeString& text);

// Asks the server for its apps, and returns at once. When a valid answer comes, it is stored as kServerAppsCache, and `then` is
// called. Also asks for the user's own apps, and passes them to the help (LYRAfrHelpPushAppJsonContent).
void AskForServerApps(const std::function<void()>& then);
