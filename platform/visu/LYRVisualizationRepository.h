#pragma once

#include "LYRBase.h"

class LYRSettingRepository;
class LYRSupport;
class LYRVizViewer;

// Settings of the viewers, in the repository "VisualizationRepository", read at each call. The key is the function's name without
// "LYRGet" or "Is"; the number beside a function is its answer when nothing is stored. Windows that are open keep their
// background, light and smooth lines when you change the setting, until you call LYRFrmWindow::ReadSettings.

LYRSettingRepository* LYRGetVisualizationRepository();
void LYRCommitVisualizationRepository();  // saves to disk what has been set
int LYRGetVisualizationMode(const char* key, int otherwise);

int LYRGetGraphicsAPI();  // 0. Viewers do not use it
void LYRSetGraphicsAPI(int api);
int LYRGetViewpointAnimationMode();  // 1; with 0 there are no animations
void LYRSetViewpointAnimationMode(int mode);
int LYRGetTightReframeModeActivation();  // 0; 1: "fit all in" leaves out the area below panels
int LYRGetMouseFreeMode();               // 0; 1: flying and walking go on when their command has ended
int LYRGetFlySpeedMode();                // 0; 1: the user cannot change the speed of a flight
int LYRGetHiddenEdgeMode();              // 0; 1: shading with edges also shows the hidden ones
int LYRGetColorBackgroundMode();         // 0; for LYRViewer::SetBackgroundMode
int LYRGetAAOnSSAO();                    // 0; for LYRSupport::SetAAOnSSAO
int LYRGetAAMode();                      // 0; 2 to 5: smooth lines
int LYRGetAmbientActivation();           // 1; for LYRVizViewer::SetAmbientActivation
// If more objects than this are selected, menus do not show the entries that the objects bring.
// Menus use 500 when this answers less.
int LYRGetMaxSelectionMove();                               // 500
void LYRGetBackgroundRGB(int& red, int& green, int& blue);  // a light grey; 0 to 255 each
void LYRGetDefaultMaterialProperties(float& diffuseAmbient, float& specular, float& shininess);

// More settings: which commands and controls the frame shows. Each is 0 when nothing is stored.
struct LYRVisBaseEnv {
  static int IsNewQualityMgtActive();
  static int IsAppearanceViewModeActivated();
  static int IsVIDGPtoolbarAvailable();
};

// How the user wants his viewers: view mode (bits of LYRViewer::SetViewMode) and appearance, stored separately for 2D and 3D.
struct VisViewModeServices {
  static int ReadDefaultViewModeFromSettings(LYRSupport* support, int defaultMode);  // defaultMode when nothing is stored
  static void WriteDefaultViewModeToSettings(int mode, LYRSupport* support);
  static int ReadCustomViewModeFromSettings(LYRSupport* support, const LYRString& name);  // 0 when nothing is stored
  static void WriteCustomViewModeToSettings(int mode, LYRSupport* support, const LYRString& name);
  static void ApplyDefaultAppearance(LYRVizViewer* viewer);  // sets background mode and ambience as stored
  static void WriteDefaultAppearance(LYRVizViewer* viewer);  // stores what has changed since ApplyDefaultAppearance
};
