/*
 * Answers yes or no to questions about the session, for use in tables of commands, menus and
 * toolbars. The answers come from levels, environment variables, the interface class and the state
 * of the viewers, the recorder and the frame. Nothing is stored here, so each call asks its source
 * again. Several conditions build on others or are their exact opposite.
 */
#include "LYRAfrGlobalConditions.h"

#include "l_LYRApplicationFrame.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrLevels.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrUILevelManager.h"
#include "LYREnvironment.h"
#include "LYRRecord.h"
#include "LYRVisAmbiences.h"
#include "LYRVisualizationRepository.h"
#include "LYRWebPages.h"

namespace LYRWhen {

bool HasTopBar() { return LYRAfrBottomToolbar::IsNewSignatureActive(); }
bool BringsTopBar() {
  constexpr char kSwitch[] = "LYRAfrSignatureBarNotAnAddinDeactivated";
  // The same name is read twice: as a level, which must not be 0, and as a variable, which must
  // have no text. A variable set to an empty text therefore counts as not set.
  return HasTopBar() && LYRAfrGetLevel(kSwitch) && LYRString(LYRGetEnv(kSwitch)).IsEmpty();
}
bool HasMenus() { return !LYRAfrIsMenuRemovalOn(); }
bool NewInterface() { return LYRAfrUILevelManager::IsPhase2UILevelOn(); }
bool OldInterface() { return !NewInterface(); }
bool HasDocumentButtons() { return LYRAfrUILevelManager::GetUIClass() <= 2; }
bool HasFullSetOfGrounds() { return LYRAfrUILevelManager::GetUIClass() < 3; }
bool InImmersiveFrame() { return LYRAfrImmersiveFrame_IsActive(); }
// Here and in the other conditions that return LYRGetEnv directly, any pointer but null means yes,
// whatever the text says, even "0".
bool HasTabbedWindows() { return LYRGetEnv("LYRDlgTabbedMDIEnhancedManagement"); }
bool HasWorkbenchPanel() { return !HasNoWorkbenchPanel(); }
bool HasNoWorkbenchPanel() { return LYRAfrIsQ3SignatureOn(); }
bool HasIntroduction() {
  LYRUnicodeString server;
  // The order matters: the call fills server, and only then can it be tested for being empty.
  return SUCCEEDED(ZNYSysTSGetArg("Url", server)) && !server.IsEmpty() && LYRCanShowWebPages();
}
bool HasOneActionBar() { return IsActionBarProtoOneRootCtnActivated(); }
bool IsThirdActionBar() { return LYRAfrGetLevel("LYRSYPProject_ActionBar_V3_NoVersionning"); }
bool NamesSections() { return HasOneActionBar() && !IsThirdActionBar(); }

bool SavesOneByOne() { return NewInterface() && !LYRAfrGetLevel("AfrPropagateToSave", 1); }
bool KeepsSearch() { return !LYRAfrGetLevel("LYRAfrMenuRemoval"); }
// Exactly 1 means the contextual menu; 0 or 2 means the menus. One of the two conditions is always
// true, never both.
bool TreeExpandsInContext() { return LYRAfrGetLevel("LYRTreeManipulationOnContext", 1) == 1; }
bool TreeExpandsInMenus() { return !TreeExpandsInContext(); }

bool HasOwnViewModes() { return !HasAppearancePanel(); }
bool HasAppearancePanel() { return LYRVisBaseEnv::IsAppearanceViewModeActivated(); }
bool HasRayTracing() { return LYRVisRenderingQualityManager::IsRayTracingViewModeAvailable(); }
bool ChoosesProjection() { return LYRAfrGetLevel("LYRProjectionTypeHeader", 1) > 0; }
bool HasDefaultLook() { return LYRGetEnv("LYRDefaultGraphicalProperties"); }

bool IsRecorded() { return LYRRecord::GetMain()->IsReplay() || LYRRecord::GetMain()->IsCapture(); }
bool IsNotRecorded() { return !IsRecorded(); }
bool InDevelopment() { return LYRDevelopmentStage(); }
bool InAdvancedDevelopment() {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  // The frame may be null, in which case the answer is no.
  return InDevelopment() && frame && frame->IsAdvanced();
}
bool IsRecordedInDevelopment() { return InDevelopment() && IsRecorded(); }
bool RecordsFeatures() { return InDevelopment() && LYRGetEnv("RECORDTOOLBAR"); }
bool ShowsSystem() { return InDevelopment() && HasSystemToolbar(); }
bool HasSystemToolbar() { return LYRGetEnv("LYRSysToolbar"); }
bool PurgesParts() { return LYRGetEnv("PURGE_PART"); }
bool WritesTemplates() { return LYRGetEnv("LYRAfrDeclarativeDump"); }
bool ChecksPreferences() { return LYRGetEnv("MePrefPWVCheckerCmd"); }
// Needs a session outside development, whereas MeasuresTime ignores the stage.
bool MeasuresPerformance() { return !InDevelopment() && LYRGetEnv("PerfoROOT_PATH"); }
bool MeasuresTime() { return LYRGetEnv("TEST_INDUS_PERFO") || LYRGetEnv("TIMERTOOLBAR"); }

}  // namespace LYRWhen
