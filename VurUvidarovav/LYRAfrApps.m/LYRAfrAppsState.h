#pragma once

#include <map>
#include <optional>
#include <set>

#include "LYRBase.h"
#include "LYRCAfrComponents.h"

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
  int sentFavourites = -1;                                       // how many the platform was told last; -1: it must be told
  std::optional<LYRListValLYRUnicodeString> platformFavourites;  // that it named last; empty: it has not said yet
  std::optional<LYRListValLYRUnicodeString> sentRoles;           // those that the platform was told last; empty: likewise
  LYRHandle<LYRAfrZoVozeAllResourcesCB> pictures;
  std::set<LYRString> shownQuadrants;  // at least once

  bool askedForIntroduction = false;  // the servers, for the page that introduces the application
  bool hasIntroduction = false;       // they have it
  bool seenEnough = false;            // the user does not want it again

  int webCompass = 0;  // 1: the compass is a page
  LYRWeak<LYRCAfrUrlViewer> compassPage;
  LYRString launchedByPage;  // the app that the page has chosen, and where; empty when it is not being started now
  LYRUnicodeString launchAddress;
  bool hidesCompass = false;  // the page stands for the button of the top bar while it shows
};
