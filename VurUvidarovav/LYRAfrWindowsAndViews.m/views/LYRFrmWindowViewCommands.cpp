// The entries that a document window has in the View menu, for the kind of its viewer.
#include "LYR3DViewer.h"
#include "LYRAfrLevels.h"
#include "LYRAfrSwitches.h"
#include "LYRDocument.h"
#include "LYREnvironment.h"
#include "LYRFrmAmbianceManager.h"
#include "LYRFrmCameraServices.h"
#include "LYRFrmEditor.h"
#include "LYRFrmMenuManager.h"
#include "LYRFrmWindow.h"
#include "LYRFrmWindowCommand.h"
#include "LYRRecord.h"
#include "LYRViewHeaders.h"
#include "LYRVisAmbiences.h"
#include "LYRVisualizationRepository.h"

namespace {

typedef LYRFrmItemType Type;
constexpr Type kCommand = LYRFrmCommandItem, kMenu = LYRFrmSubMenuItem, kRadio = LYRFrmRadioItem, kFlyout = LYRFrmListItem;

// Make calls SetAsToolsBarItem for all values but No, and passes true for Also and Secondary,
// false for Only. Secondary marks the command as a secondary one as well.
enum InToolbar { No, Also, Only, Secondary };

// Conditions for an entry.
bool Always(const LYRFrmWindow&) { return true; }
// NewBars and Classic are opposites, so an entry with one row for each appears once. ZoomIn, for
// example, is put into the toolbar by its Classic row but not by its NewBars row.
bool NewBars(const LYRFrmWindow&) { return LYRAfrIsToolLineOn(); }
bool Classic(const LYRFrmWindow&) { return !LYRAfrIsToolLineOn(); }
bool Replaying(const LYRFrmWindow& window) { return window.IsReplay(); }
bool ClassicUnrecorded(const LYRFrmWindow& window) { return Classic(window) && !window.IsReplay() && !window.IsCapture(); }
bool WithMenus(const LYRFrmWindow&) { return !LYRAfrIsMenuRemovalOn(); }
bool WithoutMenus(const LYRFrmWindow&) { return LYRAfrIsMenuRemovalOn(); }
bool OneZoomFlyout(const LYRFrmWindow& window) {
  // The level chooses between one flyout and two separate entries. In the classic layout this
  // condition and SeparateZooms are both false, and Zoom and ZoomArea come from kForAll instead.
  return NewBars(window) && GetAfrVersionningRecordLevel("ZoomAreaChangedInFlyOut");
}
bool SeparateZooms(const LYRFrmWindow& window) {
  return NewBars(window) && !GetAfrVersionningRecordLevel("ZoomAreaChangedInFlyOut");
}
bool HasQualityPanel(const LYRFrmWindow&) { return LYRVisBaseEnv::IsNewQualityMgtActive(); }
bool HasStylePanel(const LYRFrmWindow&) { return LYRVisBaseEnv::IsAppearanceViewModeActivated(); }
// The style panel takes the place of the Render_Style menu and the style choices. Without the
// panel, the next two conditions choose between a flyout and radio items by the toolbar layout.
bool HasStyles(const LYRFrmWindow& window) { return !HasStylePanel(window); }
bool HasStyleFlyout(const LYRFrmWindow& window) { return HasStyles(window) && NewBars(window); }
bool HasStyleItems(const LYRFrmWindow& window) { return HasStyles(window) && Classic(window); }

// Ray tracing is either a render style like the others, or has commands of its own.
bool IsRayTracingAStyle() {
  const char* variable = LYRGetEnv("VisOrqaLuxaraEnableRTTC");
  // Just the value "0" makes ray tracing a style. When the variable is unset or holds something
  // else, ray tracing has its own commands.
  return variable && LYRString(variable) == "0";
}
bool TracesRays(const LYRFrmWindow&) {
  return LYRVisRenderingQualityManager::IsRayTracingViewModeAvailable() && !IsRayTracingAStyle();
}
// What counts is whether the variable is set, not its value, so even "0" chooses this condition.
// When TracesRays holds, exactly one of the two is true.
bool TracesRaysByTest(const LYRFrmWindow& window) { return TracesRays(window) && LYRGetEnv("VisLuxaraEnableRTTCFlyout"); }
bool TracesRaysByFlyout(const LYRFrmWindow& window) { return TracesRays(window) && !LYRGetEnv("VisLuxaraEnableRTTCFlyout"); }

// False: flyouts leave the command out.
bool IsOffered(const LYRString& command) {
  // Commands that begin with "RayTracing" are render styles, so "RayTracingWithMaterial" stays in
  // the style flyout just when ray tracing is a style.
  if (command.SearchSubString("RayTracing") == 0) return IsRayTracingAStyle();
  return command != "LuxaraRenderingLog" || !LYRGetEnv("VisLuxaraEnableRayTracingLog");
}

// Old records expect the entry "CustomizeViewMode" in place of "CustomizeViewParameters".
bool CustomizesViewMode(const LYRFrmWindow&) {
  // InitViewCommand sets this level to 1 during a capture, so replaying such a record gives
  // "CustomizeViewParameters". A replay with another level gives the older entry.
  return LYRRecord::GetMain()->IsReplay() && LYRRecord::GetMain()->GetSoftwareRecordLevel("VIEW_MODE_OPTION") != 1;
}
bool CustomizesParameters(const LYRFrmWindow& window) { return !CustomizesViewMode(window); }

// One row of the tables below, from which Make builds a command. `isThere` is asked each time the
// commands are built, so one name may have several rows for different menus or layouts. `menu` is
// "VIEW" or the name of another menu, such as "Modify", which has a row of its own with type
// kMenu.
struct Entry {
  const char* name;
  const char* menu = "VIEW";
  InToolbar inToolbar = No;
  bool (*isThere)(const LYRFrmWindow& window) = &Always;
  Type type = kCommand;
  int separator = 0;
  const char* commands = "";  // of a flyout
};

// Values follow the order of the fields, and fields left out keep their defaults: {"Recenter",
// "VIEW", Also} is a plain command without condition or separator.
constexpr Entry kForAll[] = {
    {"Reframe", "VIEW", No, &Always, kCommand, 1},
    {"Recenter", "VIEW", Also},
    {"ZoomArea", "VIEW", No, &Classic},
    {"Zoom", "VIEW", No, &Classic},
    {"Translate", "VIEW", Also},
};

constexpr Entry kNavigation3D[] = {
    {"Rotate", "VIEW", Also},
    {"Modify", "VIEW", No, &Always, kMenu},
    {"MoreSpeed", "Modify", No, &Replaying},
    {"LessSpeed", "Modify", No, &Replaying},
    {"DirectFly", "Modify", No, &ClassicUnrecorded},
    {"DirectWalk", "Modify", No, &ClassicUnrecorded},
    {"Zoom", "VIEW", Also, &SeparateZooms},
    {"ZoomArea", "VIEW", Also, &SeparateZooms},
    {"ZoomFlyOut", "VIEW", Also, &OneZoomFlyout, kFlyout, 0, "Zoom ZoomArea"},
    {"FlyWalkFlyOut", "VIEW", Secondary, &NewBars, kFlyout, 0, "DirectWalk DirectFly"},
    {"PreviousView", "Modify"},
    {"PreviousView", "VIEW", Secondary, &WithoutMenus},
    {"NextView", "VIEW", Secondary, &WithoutMenus},
    {"NextView", "Modify", No, &WithMenus},
    {"LookAt", "Modify"},
    {"TurnHead", "Modify"},
    {"ZoomIn", "Modify", Also, &Classic},
    {"ZoomIn", "Modify", No, &NewBars},
    {"ZoomOut", "Modify", Also, &Classic},
    {"ZoomOut", "Modify", No, &NewBars},
    {"NormalViewHeader", "VIEW", Also, &NewBars},
    {"NormalViewHeader", "Modify", Also, &Classic},
    {"Viewpoint", "VIEW", No, &Replaying, kCommand, 1},
    {"QuickViewFlyOut", "VIEW", Only, &NewBars, kFlyout, 0,
     "IsoView BottomView TopView RightView LeftView BackView FrontView ViewSelector"},
    {"QuickView", "QuickViewAccess", Only, &Classic, kRadio},
};
// The conditions of the first three rows never hold together: LuxaraRenderingLog is either an
// entry of its own or, if IsOffered lets it through, a member of the flyout.
constexpr Entry kLooks3D[] = {
    {"RayTracingToggleHdr", "VIEW", Also, &TracesRaysByTest},
    {"LuxaraRenderingLog", "VIEW", Also, &TracesRaysByTest},
    {"LuxaraRayTracingFlyOut", "VIEW", Also, &TracesRaysByFlyout, kFlyout, 0,
     "LocalLuxaraToggleView DistributedLuxaraToggleView LuxaraRenderingLog"},
    {"VisViewModePanelHdr", "VIEW", Also, &HasStylePanel},
    {"Render_Style", "VIEW", No, &HasStyles, kMenu},
    {"ViewModeOptionFlyOut", "VIEW", Also, &HasStyleFlyout, kFlyout, 0,
     "Shading Nhr ShadingWithTexture ShadingWithEdgesAndHiddenEdges ShadingWithEdgesWithoutSmoothEdges ShadingWithEdges "
     "RayTracingWithMaterial RayTracingWithMaterialAndEdges CustomerViewOption CustomizeViewMode"},
    {"ViewModeOption", "Render_Style", Also, &HasStyleItems, kRadio},
    {"VisQualityManagementHdr", "VIEW", Also, &HasQualityPanel},
    {"LYRMyDiscoverHdr", "VIEW", Also},
    {"LYRMyGhostingHdr", "VIEW", Also},
    {"ViewerSynchro", "VIEW", Also, &Always, kFlyout, 0,
     "LYRMyViewSyncAsynchronousHdr LYRMyViewSyncSynchronousHdr LYRMyViewSyncFullscreenHdr"},
    {"CustomizeViewMode", "Render_Style", No, &CustomizesViewMode, kCommand, 1},
    {"CustomizeViewParameters", "Render_Style", No, &CustomizesParameters, kCommand, 1},
    {"ProjectionType", "Render_Style", No, &Always, kRadio, 1},
    {"Navigation_Mode", "VIEW", No, &Replaying, kMenu},
    {"NavigationMode", "Navigation_Mode", No, &Replaying, kRadio},
    {"Lighting"},
    {"DepthEffect"},
    {"Ground"},
    {"Magnifier"},
    {"Hide_Show", "VIEW", No, &Always, kMenu},
    {"SwapHideShow", "Hide_Show", Also, &Classic},
    {"SwapHideShow", "Hide_Show", No, &NewBars},
    {"SeeShown", "Hide_Show", Also, &Classic},
    {"SeeShown", "Hide_Show", No, &NewBars},
    {"LYRDMUDesignSectionCmdHdr", "VIEW", Only},
    {"VisAmbianceOverloaderHdr", "VIEW", Also},
    {"VisPerfoWizardHdr", "VIEW", Secondary, &NewBars},
};

// Unlike the 3D rows, these do not depend on the toolbar layout: ZoomIn is in the toolbar in both.
constexpr Entry kForOthers[] = {
    {"Modify", "VIEW", No, &Always, kMenu},
    {"ZoomIn", "Modify", Also},
    {"ZoomOut", "Modify", Also},
    {"Viewpoint", "VIEW", No, &Replaying, kCommand, 1},
    {"Magnifier"},
    {"Hide_Show", "VIEW", No, &Always, kMenu},
    {"SwapHideShow", "Hide_Show", Also},
    {"SeeShown", "Hide_Show", Also},
};

std::unique_ptr<LYRFrmWindowCommand> Make(const Entry& entry) {
  std::unique_ptr<LYRFrmWindowCommand> command;
  if (entry.type == kFlyout) {
    LYRListValLYRString commands;
    // The names are split at blanks and filtered before the command is made, so the flyout gets
    // just those that IsOffered accepts.
    for (const LYRUnicodeString& id : LYRGetMembers(entry.commands, " ")) {
      if (IsOffered(LYRString(id))) commands.Append(LYRString(id));
    }
    command = std::make_unique<LYRFrmWindowCommand>(entry.name, commands, entry.menu, "", entry.separator);
  } else {
    command = std::make_unique<LYRFrmWindowCommand>(entry.name, entry.menu, entry.type, entry.separator);
  }
  if (entry.inToolbar != No) command->SetAsToolsBarItem("VIEW", entry.inToolbar != Only);
  if (entry.inToolbar == Secondary) command->SetSecondaryCommand();
  return command;
}

}  // namespace

void LYRFrmWindow::InitViewCommand() {
  LYRViewer* viewer = GetViewer();
  if (!viewer) return;
  const bool is3D = viewer->IsAKindOf("LYRNavigation3DViewer");
  // An active window gives up its old commands before the list is cleared and gets the new ones
  // once the list is complete. Clearing first would take the commands away while they are still in
  // use.
  if (_active) RemoveCommand();
  _viewCommands.clear();
  const auto add = [this](const auto& entries) {
    for (const Entry& entry : entries) {
      if (entry.isThere(*this)) _viewCommands.push_back(Make(entry));
    }
  };
  add(kForAll);
  if (is3D) {
    add(kNavigation3D);
    // Added between the two tables, so the ambiance commands stand after navigation and before
    // looks.
    LYRFrmAmbianceManager::CreateCommands(_viewCommands, viewer);
    add(kLooks3D);
  } else {
    add(kForOthers);
  }
  if (_active) AddCommand();

  if (LYRRecord::GetMain()->IsCapture()) LYRRecord::GetMain()->SetSoftwareRecordLevel("VIEW_MODE_OPTION", 1);
  if (is3D && IsReplay() && LYRGetFlySpeedMode()) {
    LYRViewHeaders::SetAvailable("MoreSpeed", false);
    LYRViewHeaders::SetAvailable("LessSpeed", false);
  }
  // The same condition as for the ray tracing flyout, whose members these toggles are: they are
  // switched off just when it is there.
  if (is3D && TracesRaysByFlyout(*this)) {
    for (const char* toggle : {"LocalLuxaraToggleView", "DistributedLuxaraToggleView"}) LYRViewHeaders::SetOn(toggle, false);
  }
  InitViewer();
}

// Records without the level "FrmWindowLevel" were made when a window began with the default camera of the document.
void LYRFrmWindow::InitViewer() {
  constexpr char kLevel[] = "FrmWindowLevel";
  LYRRecord* record = LYRRecord::GetMain();
  if (record->IsCapture()) record->SetSoftwareRecordLevel(kLevel, 1);
  // Only a replay with level 0 goes on. A record captured by this code has level 1 and returns
  // here.
  if (!record->IsReplay() || record->GetSoftwareRecordLevel(kLevel) != 0) return;
  LYRFrmEditor* editor = GetEditor();
  // Just the first window of an editor begins with the default camera; once a second one is open,
  // the count is 2 and its viewer stays as it is.
  if (!editor || editor->GetWindowCount() != 1) return;
  const LYRIPersistentCamera_var document = editor->GetDocument();
  const LYRICamera_var camera = document ? document->GetDefaultCamera() : nullptr;
  if (!camera) return;
  const LYRI3DCamera_var deep = camera;
  if (deep && camera->GetName() != "* Document Default Camera") deep->SetType(LYRCameraKeepsProjection);
  ApplyCameraToViewer(GetViewer(), camera.Get());
  // Read back to check what the viewer made of the camera. If no 3D camera comes back, a focus of
  // 1 is used, which passes the test.
  const LYRI3DCamera_var seen = CreateCameraFromViewer(GetViewer());
  const double focus = seen ? Distance(seen->GetOrigin(), seen->GetTarget()) : 1;
  // Origin and target at the same point give 0, which fails and leads to the repair. So does NaN,
  // because comparisons with it are false.
  if (focus >= 1 && focus <= 1e6) return;
  static LYRTrace trace("WindowEvent", "Error in default viewpoint");
  trace.Print("\n*** Error in viewpoint parameters. focus = %f \n", focus);
  for (const char* repair : {"ResetViewpoint", "Reframe"}) LYRFrmMenuManager::ExecuteCommand(GetViewer(), repair);
}
