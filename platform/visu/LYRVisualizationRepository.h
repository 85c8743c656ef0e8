#pragma once

#include "LYRBase.h"

class LYRSettingRepository;
class LYRSupport;
class LYRVizViewer;

// Modes of the viewers: settings of the repository "VisualizationRepository", read at each call. The key is the function's
// name without "LYRGet" or "Is".

LYRSettingRepository* LYRGetVisualizationRepository();
void LYRCommitVisualizationRepository();
int LYRGetVisualizationMode(const char* key, int otherwise);

int LYRGetGraphicsAPI();  // 0, kept as given: 0 or 1
void LYRSetGraphicsAPI(int api);
int LYRGetViewpointAnimationMode();  // 1; 0: no animation
void LYRSetViewpointAnimationMode(int mode);
int LYRGetTightReframeModeActivation();  // these are 0 ...
int LYRGetMouseFreeMode();
int LYRGetFlySpeedMode();
int LYRGetHiddenEdgeMode();
int LYRGetColorBackgroundMode();
int LYRGetAAOnSSAO();
int LYRGetAAMode();                                         // 0 to 5
int LYRGetAmbientActivation();                              // 1
int LYRGetMaxSelectionMove();                               // 500
void LYRGetBackgroundRGB(int& red, int& green, int& blue);  // 0 to 255; a light grey
void LYRGetDefaultMaterialProperties(float& diffuseAmbient, float& specular, float& shininess);

struct LYRVisBaseEnv {  // all 0: they choose which view commands exist
  static int IsNewQualityMgtActive();
  static int IsAppearanceViewModeActivated();
  static int IsVIDGPtoolbarAvailable();
};

struct VisViewModeServices {                                                         // keys: kind of the viewer and name
  static int ReadDefaultViewModeFromSettings(LYRSupport* support, int defaultMode);  // defaultMode when nothing is stored
  static void WriteDefaultViewModeToSettings(int mode, LYRSupport* support);
  static int ReadCustomViewModeFromSettings(LYRSupport* support, const LYRString& name);  // 0 when nothing is stored
  static void WriteCustomViewModeToSettings(int mode, LYRSupport* support, const LYRString& name);
  static void ApplyDefaultAppearance(LYRVizViewer* viewer);  // background mode and ambience
  static void WriteDefaultAppearance(LYRVizViewer* viewer);  // what has changed since
};
