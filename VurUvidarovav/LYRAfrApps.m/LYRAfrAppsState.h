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

  std::map<LYRString, LYRHandle<LYRAfrApp>> apps;  // by name
  std::map<LYRString, bool> openAtFirst;           // by the name of a list of apps; true: open until the user closes it
  bool loaded = false;                             // true as soon as LYRAfrListAppsController::LoadApps begins
  // True while the compass reads apps or changes the favourites itself. FollowFavoriteWorkbenches does nothing then.
  bool arriving = false;
  LYRUnicodeString received;              // the XML that l_LYRAfrApp::LoadAvailableApps received last
  LYRUnicodeString dashboard;             // address of the dashboard page; empty: there is none
  LYRWeak<LYRAfrApp> current, launching;  // launching: the app whose workbench was requested last
  unsigned char startedFromCompass = 0;   // 1 while an app is being started, also from a menu
  int sentFavourites = -1;                // how many favourites the platform knows; -1: they have changed since
  // The favourites that the platform sent last, kept only when the compass is a page. No value: none yet.
  std::optional<LYRListValLYRUnicodeString> platformFavourites;
  std::optional<LYRListValLYRUnicodeString> sentRoles;  // roles that the platform was told last; no value: it must be told
  LYRHandle<LYRAfrZoVozeAllResourcesCB> pictures;       // of all apps; null until one is needed
  std::set<LYRString> shownQuadrants;                   // names of the quadrants that the user has chosen so far

  // The page that introduces the application: see LYRAfrDisplayCoachMark.
  bool askedForIntroduction = false;
  bool hasIntroduction = false;  // the servers have the page
  bool seenEnough = false;       // the user has told the server that he does not want to see the page again

  int webCompass = 0;  // 1: the compass is a page
  LYRWeak<LYRCAfrUrlViewer> compassPage;
  LYRString launchedByPage;        // the app that the user is starting on the page, or empty
  LYRUnicodeString launchAddress;  // the address that the page gave for launchedByPage; empty: the app's own
  bool hidesCompass = false;       // the page wants no compass button in the top bar while it shows
};
