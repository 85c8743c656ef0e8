#pragma once

#include "LYRBase.h"

class LYRSupport;
class LYRViewer;
class LYRVizViewer;

// Ambiences colour the background of a viewer, styles say how its faces are painted. Both are chosen by name.

struct LYRVisInfiniteEnvironmentFactory {
  static LYRListValLYRString GetPredefinedList(const LYRString& category);  // names in a category, such as "VORNAWork"; "": all
  static LYRString GetCustomAmbianceId();                                   // "Custom"
  static int IsCustomAmbianceDefined();                                     // always 0
  static int ArePrototypeAmbiancesActivated();                              // always 0
  static int AreMoreAmbiancesActivated(LYRViewer* viewer);                  // always 0
  static void GenerateMoreAmbiances(LYRViewer* viewer);                     // does nothing
};
struct LYRVisInfiniteEnvironment {
  static void SetDefaultEnv(const LYRString& ambience, LYRSupport* support);  // sets the ambience of this support's viewer only
};
struct LYRVisStyleFactory {
  static LYRListValLYRString GetPredefinedList(const LYRString& category);  // names; category "" or "VORNA": all
};
struct LYRVisRenderingQualityManager {
  static void SetStyle(LYRSupport* support, const LYRString& style);  // an unknown name: as "None"
  static LYRString GetStyle(LYRSupport* support);                     // "" for "None"
  static int IsRayTracingViewModeAvailable();                         // from the settings; 0 when nothing is stored
  static void ShowRayTracingWarning(LYRViewer* viewer);               // does nothing
  static void EnableRTVM(LYRSupport* support);                        // does nothing
};
struct VisQualityServices {
  static void InitViewer(LYRVizViewer* viewer, int preset);  // does nothing
};
