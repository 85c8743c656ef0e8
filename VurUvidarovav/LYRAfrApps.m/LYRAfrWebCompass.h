#pragma once

#include "LYRICAfrComponent.h"

class LYRCAfrUrlViewer;
struct LYRAfrZoVozeInfos;

// The compass as a web page, from the platform's server or the program itself, in place of the lists. The user picks an app on
// the page, and the program starts it.

int WebCompassMode();         // 1: the compass is a page
void DecideWebCompassMode();  // once, while the frame is built

LYRUnicodeString GetCompassLanguageTag();  // "lang:de"
LYRUnicodeString BuildWebCompassUrl();
LYRUnicodeString BuildWebCompassPageUrl();  // BuildWebCompassUrl with the chosen quadrant and roles

struct LYRAfrWebCompass {
  static LYRICAfrComponent_var GetWindow(LYRICAfrComponentController* controller);  // made when there is none; empty: no template
  static void ShowHidden();  // makes the invisible page of LYRAfrCompassService, if WebCompassMode is 1 and there is a server
  static void End();         // deletes the window of the page and the hidden one

  static void FeedPage();             // passes the stored lists of apps (ReadWebCache) to the page
  static void PageShown(bool shown);  // the page has appeared or vanished. While it shows, it may hide the compass button
  static void Hear(LYRCAfrUrlViewer* page, const LYRUnicodeString& name, const LYRUnicodeString& text);  // a message of the page
  static void Hide();                                   // hides the page if it has a window of its own; shows the compass button
  static void Select(const LYRAfrZoVozeInfos& object);  // tells the page what is selected; physicalId empty: nothing
  static void FollowOnlineSwitch();                     // loads the page from the server or, while offline, our own

  static const LYRString& GetAppToLaunch();           // the app chosen on the page, while it is being started; else empty
  static const LYRUnicodeString& GetLaunchAddress();  // the address that the page gave for this app; empty: the app's own
};
