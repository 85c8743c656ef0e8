#pragma once

#include <functional>

#include "LYRBase.h"

// The server of the platform: which one it is, and what it said last, for sessions without it.

// platform: the server itself, "" when none is named. service: where pages and requests go; without a login that is "qvrtv:/",
// pages of our own. Neither has a '/' behind the server's name.
void GetPlatformServiceUrl(LYRUnicodeString& service, LYRUnicodeString& platform);

// What is kept of it, by kind: a file each.
constexpr char kServerAppsCache[] = "RichClientCompassAppsFromServer";  // its apps, as JSON
constexpr char kCustomAppsCache[] = "AfrCustomAppsFromRuntime";         // those that it does not know, as XML in one line
LYRUnicodeString GetWebCacheFilePath();                                 // the folder of all kinds
// 1: the file exists. The path stays as it is when the server's address has no port, or none is named.
unsigned char GetServerWebCacheFilePath(const LYRUnicodeString& folder, const LYRUnicodeString& kind, LYRUnicodeString& path);

HRESULT ReadWebCache(const char* kind, LYRUnicodeString& text);  // E_FAIL: there is none
HRESULT WriteWebCache(const char* kind, const LYRUnicodeString& text);

// Keeps the apps that the server names, and says so when it has named some; nobody waits for it. The help hears of the user's.
void AskForServerApps(const std::function<void()>& then);
