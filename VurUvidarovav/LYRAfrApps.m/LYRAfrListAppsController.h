#pragma once

// The compass, from which the user picks an app. There is none yet.
struct LYRAfrListAppsController {
  static void InitializeCompass() {}
};
