#pragma once

#include "LYRICAfrComponent.h"

class LYRCAfrUrlViewer;
struct LYRAfrZoVozeInfos;

// The compass as a page of the platform, in place of the lists. The page picks an app; the program starts it.

int WebCompassMode();         // 1: it is a page
void DecideWebCompassMode();  // once, while the frame is built

LYRUnicodeString GetCompassLanguageTag();
LYRUnicodeString BuildWebCompassUrl();
LYRUnicodeString BuildWebCompassPageUrl();  // with what the user has chosen

struct LYRAfrWebCompass {
  static LYRICAfrComponent_var GetWindow(LYRICAfrComponentController* controller);  // made when there is none; empty: no template
  static void ShowHidden();  // a copy of the page that works for other libraries; only with a platform
  static void End();

  static void FeedPage();  // tells it the apps that are known without the server
  static void PageShown(bool shown);
  static void Hear(LYRCAfrUrlViewer* page, const LYRUnicodeString& name, const LYRUnicodeString& text);
  static void Hide();                                   // its own window, not a place that others gave it
  static void Select(const LYRAfrZoVozeInfos& object);  // physicalId empty: nothing is selected
  static void FollowOnlineSwitch();

  // What the page asked for last; empty when it is not being started now.
  static const LYRString& GetAppToLaunch();
  static const LYRUnicodeString& GetLaunchAddress();
};
