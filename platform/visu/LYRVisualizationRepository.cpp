/*
 * Reads and writes the viewers' settings by text keys in one repository. The getters hold no copy:
 * each call passes its key and default on, so a change shows at the next call. VisViewModeServices
 * adds the kind of viewer to its keys. Its ApplyDefaultAppearance must run before
 * WriteDefaultAppearance, which compares the viewer with what the first one noted in
 * LYRViewerInside. Only LYRCommitVisualizationRepository calls SaveRepository.
 */
#include "LYRVisualizationRepository.h"

#include "LYRSettingRepository.h"
#include "LYRViewerInside.h"

LYRSettingRepository* LYRGetVisualizationRepository() { return LYRSettingRepository::GetRepository("VisualizationRepository"); }

void LYRCommitVisualizationRepository() { LYRGetVisualizationRepository()->SaveRepository(); }

int LYRGetVisualizationMode(const char* key, int otherwise) { return LYRGetVisualizationRepository()->Get(key, otherwise); }

int LYRGetGraphicsAPI() { return LYRGetVisualizationMode("GraphicsAPI", 0); }
// The last argument repeats the default that the getter passes, here 0 and for the animation mode
// 1. Change both together.
void LYRSetGraphicsAPI(int api) { LYRGetVisualizationRepository()->Keep("GraphicsAPI", api, 0); }
int LYRGetViewpointAnimationMode() { return LYRGetVisualizationMode("ViewpointAnimationMode", 1); }
void LYRSetViewpointAnimationMode(int mode) { LYRGetVisualizationRepository()->Keep("ViewpointAnimationMode", mode, 1); }
int LYRGetTightReframeModeActivation() { return LYRGetVisualizationMode("TightReframeModeActivation", 0); }
int LYRGetMouseFreeMode() { return LYRGetVisualizationMode("MouseFreeMode", 0); }
int LYRGetFlySpeedMode() { return LYRGetVisualizationMode("FlySpeedMode", 0); }
int LYRGetHiddenEdgeMode() { return LYRGetVisualizationMode("HiddenEdgeMode", 0); }
int LYRGetColorBackgroundMode() { return LYRGetVisualizationMode("ColorBackgroundMode", 0); }
int LYRGetAAOnSSAO() { return LYRGetVisualizationMode("AAOnSSAO", 0); }
int LYRGetAAMode() { return LYRGetVisualizationMode("AAMode", 0); }
int LYRGetAmbientActivation() { return LYRGetVisualizationMode("AmbientActivation", 1); }
int LYRGetMaxSelectionMove() { return LYRGetVisualizationMode("MaxSelectionMove", 500); }

void LYRGetBackgroundRGB(int& red, int& green, int& blue) {
  // The array starts with the defaults, which remain when nothing is stored. The count given to
  // ReadSetting must match its length.
  int colour[3] = {225, 228, 232};
  LYRGetVisualizationRepository()->ReadSetting("BackgroundRGB", colour, 3);
  red = colour[0];
  green = colour[1];
  blue = colour[2];
}

void LYRGetDefaultMaterialProperties(float& diffuseAmbient, float& specular, float& shininess) {
  float properties[3] = {1, 0, 0.5f};
  LYRGetVisualizationRepository()->ReadSetting("DefaultMaterialProperties", properties, 3);
  diffuseAmbient = properties[0];
  specular = properties[1];
  shininess = properties[2];
}

int LYRVisBaseEnv::IsNewQualityMgtActive() { return LYRGetVisualizationMode("NewQualityMgtActive", 0); }
int LYRVisBaseEnv::IsAppearanceViewModeActivated() { return LYRGetVisualizationMode("AppearanceViewModeActivated", 0); }
int LYRVisBaseEnv::IsVIDGPtoolbarAvailable() { return LYRGetVisualizationMode("VIDGPtoolbarAvailable", 0); }

// ---- View modes and appearance, apart for 2D and 3D viewers

namespace {

// For example, "ViewMode" becomes "ViewMode.2D" for an LYR2DViewer or a class derived from it.
// Anything else, also a support without a viewer, gets ".3D". `support` itself must not be null.
LYRString KeyFor(const char* what, const LYRSupport* support) {
  const LYRViewer* viewer = support->GetViewer();
  return LYRString(what) + (viewer && viewer->IsAKindOf("LYR2DViewer") ? ".2D" : ".3D");
}

}  // namespace

int VisViewModeServices::ReadDefaultViewModeFromSettings(LYRSupport* support, int defaultMode) {
  return support ? LYRGetVisualizationRepository()->Get(KeyFor("ViewMode", support), defaultMode) : defaultMode;
}

void VisViewModeServices::WriteDefaultViewModeToSettings(int mode, LYRSupport* support) {
  constexpr int kNone = -1;  // each viewer has a default of its own
  // Keep gets -1 where the other writers give the reader's default, because here the caller of
  // ReadDefaultViewModeFromSettings chooses it.
  if (support) LYRGetVisualizationRepository()->Keep(KeyFor("ViewMode", support), mode, kNone);
}

int VisViewModeServices::ReadCustomViewModeFromSettings(LYRSupport* support, const LYRString& name) {
  // The name comes last: a mode called "Mine" in a 3D viewer has the key "CustomViewMode.3D.Mine".
  return support ? LYRGetVisualizationRepository()->Get(KeyFor("CustomViewMode", support) + "." + name, 0) : 0;
}

void VisViewModeServices::WriteCustomViewModeToSettings(int mode, LYRSupport* support, const LYRString& name) {
  if (support) LYRGetVisualizationRepository()->Keep(KeyFor("CustomViewMode", support) + "." + name, mode, 0);
}

void VisViewModeServices::ApplyDefaultAppearance(LYRVizViewer* viz) {
  if (!viz) return;
  LYRViewer* const viewer = viz->GetViewer();
  const LYRSettingRepository* const settings = LYRGetVisualizationRepository();
  const LYRString background = KeyFor("BackgroundMode", viewer->GetSupport()),
                  ambience = KeyFor("Ambience", viewer->GetSupport());
  // Without a stored value the setter is not called at all, so the viewer keeps the background it
  // has.
  if (settings->IsPresent(background)) viewer->SetBackgroundMode(settings->Get(background, 0));
  if (settings->IsPresent(ambience)) viewer->SetInfiniteEnvironment(settings->Get(ambience, LYRString()));
  LYRViewerInside& inside = LYRViewerInside::Of(viewer);
  // Noted after the stored values are set. Noted earlier, they would look like changes of the user
  // to WriteDefaultAppearance.
  inside.graduatedAtFirst = inside.graduated;
  inside.ambienceAtFirst = viewer->GetInfiniteEnvironmentRootName();
}

void VisViewModeServices::WriteDefaultAppearance(LYRVizViewer* viz) {
  if (!viz) return;
  LYRViewer* const viewer = viz->GetViewer();
  const LYRViewerInside& inside = LYRViewerInside::Of(viewer);
  const LYRString ambience = viewer->GetInfiniteEnvironmentRootName();
  LYRSettingRepository* const settings = LYRGetVisualizationRepository();
  // A viewer whose background is as it was at first writes nothing, so it cannot overwrite what
  // another viewer has stored meanwhile. A background changed and then changed back counts as
  // unchanged. The noted values stay as they are, so a second call writes the same differences
  // again.
  if (inside.graduated != inside.graduatedAtFirst)
    settings->Set(KeyFor("BackgroundMode", viewer->GetSupport()), int(inside.graduated));
  if (ambience != inside.ambienceAtFirst) settings->Set(KeyFor("Ambience", viewer->GetSupport()), ambience);
}
