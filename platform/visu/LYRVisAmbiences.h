#pragma once

#include "LYRBase.h"

class LYRSupport;
class LYRViewer;
class LYRVizViewer;

// Ambiences colour the background of a viewer, styles say how its faces are painted. Both are chosen by name; one table
// holds them with their categories.

struct LYRVisInfiniteEnvironmentFactory {
  static LYRListValLYRString GetPredefinedList(const LYRString& category);  // "" = all; an unknown category: empty
  static LYRString GetCustomAmbianceId();                                   // "Custom"
  static int IsCustomAmbianceDefined();                                     // these three: 0
  static int ArePrototypeAmbiancesActivated();
  static int AreMoreAmbiancesActivated(LYRViewer* viewer);
  static void GenerateMoreAmbiances(LYRViewer* viewer);  // nothing
};
struct LYRVisInfiniteEnvironment {
  static void SetDefaultEnv(const LYRString& ambience, LYRSupport* support);
};
struct LYRVisStyleFactory {
  static LYRListValLYRString GetPredefinedList(const LYRString& category);
};
struct LYRVisRenderingQualityManager {
  static void SetStyle(LYRSupport* support, const LYRString& style);
  static LYRString GetStyle(LYRSupport* support);  // "" when none
  static int IsRayTracingViewModeAvailable();      // a setting, 0. The next two do nothing
  static void ShowRayTracingWarning(LYRViewer* viewer);
  static void EnableRTVM(LYRSupport* support);
};
struct VisQualityServices {
  static void InitViewer(LYRVizViewer* viewer, int preset);  // nothing
};
