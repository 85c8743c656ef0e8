#pragma once

#include <map>
#include <optional>

#include "LYRBase.h"

class LYRAfrApp;
class LYRAfrZoVozeAllResourcesCB;

// What the process knows of its apps.
struct LYRAfrAppsState {
  static LYRAfrAppsState& Get();

  std::map<LYRString, LYRHandle<LYRAfrApp>> apps;
  std::map<LYRString, bool> openAtFirst;  // the lists, by name: before the user's choice was read
  bool loaded = false;                    // or being loaded
  bool arriving = false;                  // the favourites change by themselves
  LYRUnicodeString received;              // the compass documents since the last request, as one
  LYRUnicodeString dashboard;
  LYRWeak<LYRAfrApp> current, launching;
  unsigned char startedFromCompass = 0;
  int sentFavourites = -1;                              // how many the platform was told last; -1: it must be told
  std::optional<LYRListValLYRUnicodeString> sentRoles;  // those that the platform was told last; empty: likewise
  LYRHandle<LYRAfrZoVozeAllResourcesCB> pictures;
};
