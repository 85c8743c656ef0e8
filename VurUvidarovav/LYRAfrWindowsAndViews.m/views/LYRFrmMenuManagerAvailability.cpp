// Which view commands the viewer that is worked in allows, and what it shows.
#include <vector>

#include "LYR2DViewpoint.h"
#include "LYR3DViewpoint.h"
#include "LYRAfrUILevelManager.h"
#include "LYRApplicationFrame.h"
#include "LYRFrmAmbianceManager.h"
#include "LYRFrmCheckHeader.h"
#include "LYRFrmLayout.h"
#include "LYRFrmMenuManager.h"
#include "LYRFrmWindow.h"
#include "LYRICamera.h"
#include "LYRNavigation3DViewer.h"
#include "LYRSelectionHeaders.h"
#include "LYRSupport.h"
#include "LYRViewHeaders.h"
#include "LYRVisualizationRepository.h"
#include "LYRVizViewer.h"

namespace {

// Zoom, rotation and translation can each be locked. These commands are unavailable when any of the three is.
constexpr const char* kLocked[] = {
    "Reframe",          "Recenter",          "NormalViewHeader", "TurnHead",   "DirectFly",     "FScreen",
    "LookAt",           "NextView",          "PreviousView",     "DirectWalk", "ReverseView",   "QuickView",
    "IsoView",          "FrontView",         "BackView",         "LeftView",   "RightView",     "TopView",
    "BottomView",       "Examine",           "ProjectionType",   "ConicView",  "CylindricView", "MultiViewpoint",
    "MultiViewpointOn", "MultiViewpointOff", "FScreenForDesign", "ViewAngle",  "ViewSelector"};
// Kept apart from kLocked because only the zoom lock takes these away: with rotation alone locked,
// ZoomIn stays available while Reframe does not.
constexpr const char* kZooms[] = {"ZoomIn", "ZoomOut", "Zoom", "ZoomArea"};

// With exist false, neither Unlock nor Lock changes a header. When any is true, at least one of
// zoom, rotation and translation is true as well.
struct Locks {
  bool exist = false, any = false, zoom = false, rotation = false, translation = false;
};

// The view counts as locked only if both editors report a lock, but which ones is read from editor
// 1 alone. With 0x5 in editor 1 and 0x10 in editor 0, zoom and rotation are locked and translation
// is not; with 0 in editor 0, nothing is.
Locks ReadLocks(const LYRViewer& viewer) {
  const LYRViewpointEditor* editors[] = {viewer.GetVizViewer()->GetViewpointEditor(0),
                                         viewer.GetVizViewer()->GetViewpointEditor(1)};
  if (!editors[0] || !editors[1]) return {};
  constexpr int kZoom = 0x1, kRotation = 0x4, kTranslation = 0x10, kAll = kZoom | kRotation | kTranslation;
  const int locks = editors[1]->GetTransformationsEventsLocks();
  // Only exist is set here, so Unlock makes all the lockable commands available again.
  if (!(locks & kAll) || !(editors[0]->GetTransformationsEventsLocks() & kAll)) return {true};
  return {true, true, (locks & kZoom) != 0, (locks & kRotation) != 0, (locks & kTranslation) != 0};
}

template <class List>
void SetAvailable(const List& ids, bool available) {
  for (const char* id : ids) LYRViewHeaders::SetAvailable(id, available);
}

// Runs before the steps that depend on the kind of viewpoint, which may then turn commands off
// again. A command whose lock is set is left as it was, not turned off; that is Lock's part. With
// only zoom locked, this turns on Translate alone.
void Unlock(const Locks& locks) {
  if (!locks.exist) return;
  if (!locks.any) {
    SetAvailable(kLocked, true);
    LYRViewHeaders::SetAvailable("Rotate", true);
  }
  if (!locks.zoom) SetAvailable(kZooms, true);
  if (!locks.translation) LYRViewHeaders::SetAvailable("Translate", true);
}

// Only turns commands off, so it can come last and win over whatever made them available before.
void Lock(const Locks& locks) {
  if (!locks.any) return;
  SetAvailable(kLocked, false);
  if (locks.zoom) SetAvailable(kZooms, false);
  if (locks.rotation) LYRViewHeaders::SetAvailable("Rotate", false);
  if (locks.translation) LYRViewHeaders::SetAvailable("Translate", false);
}

void ShowGround(const LYRNavigation3DViewer& viewer, bool is3D) {
  auto* ground = LYRSysDynamicCast<LYRFrmCheckHeader>(LYRViewHeaders::Find("Ground"));
  if (!ground) return;
  LYRViewHeaders::SetAvailable("Ground", is3D);
  if (!is3D) return;
  // From UI class 3 on, the check mark follows the ground pilot; below it, a ground style other
  // than 0.
  const bool hasPilot = LYRAfrUILevelManager::GetUIClass() >= 3;
  ground->SetCheck(hasPilot ? viewer.GetP3GroundPilot() != nullptr : viewer.GetGroundStyle() != 0, 0);
}

// A null viewer turns all four commands off: flying, walking and both speed changes.
void ShowFlying(const LYRNavigation3DViewer* viewerOrNull) {
  for (const char* id : {"DirectFly", "DirectWalk"}) {
    LYRViewHeaders::SetAvailable(id, viewerOrNull != nullptr);
    LYRCommandHeader* header = LYRViewHeaders::Find(id);
    // In mouse-free mode a flight can outlast its command, so the lock is set from the header's
    // state on each update.
    if (viewerOrNull && header && LYRGetMouseFreeMode() && header->GetCmdState()) LYRViewHeaders::LockForFlying(true);
  }
  const bool hasSpeed = viewerOrNull && viewerOrNull->GetNavigationStyle() >= 1 && !LYRGetFlySpeedMode();
  SetAvailable(std::vector{"LessSpeed", "MoreSpeed"}, hasSpeed);
}

// In a viewer with several viewpoints, the main one decides what is available.
void FollowMultiViewpoint(LYRViewer& viewer) {
  const LYRI3DMultiViewpointViewer_var several = &viewer;
  if (!several || !several->IsMultiViewpointOn()) return;
  SetAvailable(std::vector{"PreviousView", "NextView", "VisViewRotation"}, false);
  for (const LYRViewpointRecord& record : several->GetViewpoints()) {
    // Without a record for the main viewpoint, Translate and Rotate keep what the earlier steps
    // gave them.
    if (record.viewpoint != viewer.GetMainViewpoint()) continue;
    LYRViewHeaders::SetAvailable("Translate", !record.translationForbidden);
    LYRViewHeaders::SetAvailable("Rotate", !record.rotationForbidden);
  }
}

}  // namespace

// Later steps override earlier ones.
void LYRFrmMenuManager::UpdateCommand(LYRViewer* viewer) {
  const LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  const LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  const bool isHome = window && window->IsAKindOf("LYRAfrHomeFrmWin");  // it only seems to have views: its viewer holds the apps
  if (isHome && frame && !frame->GetCurrentWorkshop().IsEmpty()) return;  // the headers are still those of the document behind it
  // Without views to act on, everything that Lock covers goes off. With neither window nor viewer,
  // the next line leaves the headers untouched.
  if (isHome || (window && !viewer)) return Lock({true, true, true, true, true});
  if (!viewer) return;
  const auto* deep = LYRSysDynamicCast<LYR3DViewpoint>(viewer->GetMainViewpoint());
  const bool is3D = deep != nullptr;
  if (!is3D && !LYRSysDynamicCast<LYR2DViewpoint>(viewer->GetMainViewpoint())) return;
  const Locks locks = ReadLocks(*viewer);
  Unlock(locks);
  LYRViewHeaders::ShowProjection(deep);
  if (LYRVisBaseEnv::IsAppearanceViewModeActivated()) {
    LYRViewHeaders::SetAvailable("VisViewModePanelHdr", is3D);
  } else {
    LYRViewHeaders::SetAvailable("ViewModeOption", is3D);
    if (is3D) LYRViewHeaders::ShowViewMode(*viewer);
  }
  const auto* navigation = LYRSysDynamicCast<LYRNavigation3DViewer>(viewer);
  if (navigation) {
    ShowGround(*navigation, is3D);
    // Projection type 1 is the one that LYRParallelPerspectiveCmd leaves for CylindricView.
    LYRViewHeaders::SetAvailable("NavigationMode", is3D && deep->GetProjectionType() == 1);
  }
  if (viewer->IsAKindOf("LYR3DViewer")) LYRViewHeaders::SetAvailable("SeeShown", is3D);
  LYRViewHeaders::ShowHistory(*viewer);
  SetAvailable(std::vector{"Rotate", "TurnHead", "NormalViewHeader", "ReverseView", "VisViewRotation"}, is3D);
  LYRFrmAmbianceManager::UpdateCommandHeaders(viewer);
  LYRViewHeaders::SetAvailable("Lighting", is3D && viewer->GetSupport()->IsEnvironmentActivated("DefaultLights"));
  if (auto* select = LYRSysDynamicCast<LYRSelectBoxHeader>(LYRViewHeaders::Find("SelectHeader"))) {
    if (navigation && !is3D) {
      select->DisableTrapModes();
    } else {
      select->EnableTrapModes();
    }
  }
  // Set regardless of the locks, as are Rotate and TurnHead above; FollowMultiViewpoint and Lock
  // below take back what is forbidden.
  LYRViewHeaders::SetAvailable("Translate", true);
  FollowMultiViewpoint(*viewer);
  ShowFlying(navigation);
  // Has to stay last: for a navigation viewer, ShowFlying has just made DirectFly and DirectWalk
  // available without regard to the locks.
  Lock(locks);
}
