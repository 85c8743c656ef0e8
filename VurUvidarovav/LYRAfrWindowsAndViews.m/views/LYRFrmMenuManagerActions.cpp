// What the view commands do to a viewer.
#include <algorithm>

#include "LYR2DViewpoint.h"
#include "LYR3DViewpoint.h"
#include "LYRAfrLevels.h"
#include "LYRAfrUILevelManager.h"
#include "LYRApplicationFrame.h"
#include "LYRDlgDialog.h"
#include "LYRFrmAmbianceManager.h"
#include "LYRFrmCameraServices.h"
#include "LYRFrmCheckHeader.h"
#include "LYRFrmEditor.h"
#include "LYRFrmFlyNotifyPanel.h"
#include "LYRFrmMenuManager.h"
#include "LYRFrmViewManager.h"
#include "LYRFrmWindow.h"
#include "LYRNavigation2DViewer.h"
#include "LYRNavigation3DViewer.h"
#include "LYRRenderingStyle.h"
#include "LYRSettingRepository.h"
#include "LYRSO.h"
#include "LYRSupport.h"
#include "LYRViewHeaders.h"
#include "LYRVisReframe.h"
#include "LYRVisualizationRepository.h"
#include "LYRVizBaseCodeExtension.h"
#include "LYRVizViewer.h"
#include "VORNAAutomation.h"

namespace {

// The square root of 2, so two steps in double the size and one step out undoes one step in.
constexpr float kZoomStep = 1.41421356f;
constexpr double kStandardAngle = 13.5;  // degrees

struct Action;

// What a view command works with.
struct Call {
  // Only a reference: the Call must not outlive the command. ExecuteCommand holds a handle on the
  // viewer meanwhile.
  LYRViewer& viewer;
  LYR2DViewpoint* flat;     // the viewer's main viewpoint, when it is a 2D one; else null
  LYR3DViewpoint* deep;     // the same for 3D
  VORNAViewer_var journal;  // not null while the execution log is active: then commands that it offers go through it

  // The cast is not checked. It may be used only by functions whose rows in kActions ask for
  // kNavigation, since ExecuteCommand has tested the kind by then.
  LYRNavigation3DViewer& Navigation() const { return static_cast<LYRNavigation3DViewer&>(viewer); }
  bool IsRecorded() const { return viewer.IsReplay() || viewer.IsCapture(); }
  bool IsAnimated() const { return LYRFrmMovesToViews(viewer); }
};

// One row of the command table. `run` receives its own row, so one function can serve several
// commands that differ in `value`, `other` or just the name. What these fields mean is up to that
// function.
struct Action {
  const char* name;
  const char* viewerKind;
  void (*run)(const Call& call, const Action& action);
  int value = 0;  // what the viewer is told, or 1 and 0 for yes and no
  // Name of a second thing the command needs: the header to watch while flying or walking, or the
  // panel to build.
  const char* other = "";
};

// Any viewer

// The same key switches the full screen on and off.
void SetFullScreen(const Call& call, const Action& action) {
  // There are two full screen modes, 1 and 2. Asking for the present mode leaves it; asking for
  // the other switches over directly: in mode 1, FScreen gives 0 but FScreenForDesign gives 2. The
  // journal only knows on and off.
  const bool isThere = call.viewer.IsFullScreen() == action.value;
  if (call.journal) {
    call.journal->PutFullScreen(!isThere);
  } else {
    call.viewer.SetFullScreen(isThere ? 0 : action.value);
  }
}

void ResetViewpoint(const Call& call, const Action&) {
  if (call.deep) {
    const LYRBoundingSphere sphere = call.deep->GetBoundingSphere();
    const LYRMathPoint centre(sphere.centre);
    // Starts from the present camera so that the direction of sight and the zenith survive the
    // reset.
    const LYRI3DCamera_var camera = CreateCameraFromViewpoint(*call.deep);
    call.deep->BeginChange();
    // At this distance a ray that touches the sphere is 13.5 degrees off the axis. A radius of 10
    // gives 10 / 0.2334, about 42.8.
    const double distance = sphere.radius / std::sin(kStandardAngle * LYRDegreeToRadian);
    camera->SetType(LYRCameraConic);
    camera->SetTarget(centre);
    camera->SetViewAngle(kStandardAngle);
    camera->SetOrigin(centre - camera->GetDirection() * distance);
    // The camera was made conic above; a viewpoint without perspective gets its cylindric
    // projection back here, before the camera is applied.
    if (call.deep->GetProjectionType() == 0) camera->SetType(LYRCameraCylindric);
    ApplyCameraToViewpoint(*call.deep, camera.Get(), 0);
    call.deep->EndChange(1);
  }
  // Runs for 2D viewers too, for which it is the only step.
  LYRViewHeaders::Start("Reframe");
}

// Gives the size of the whole viewer, unless a 3D viewpoint has a viewport of its own. That one
// counts only if both its sides are positive, so width and height never come from different
// sources.
void GetArea(const Call& call, float& width, float& height) {
  float ownWidth = 0, ownHeight = 0;
  call.viewer.GetGraphicSize(width, height);
  if (call.deep) call.deep->GetViewportSize(ownWidth, ownHeight);
  if (ownWidth <= 0 || ownHeight <= 0) return;
  width = ownWidth;
  height = ownHeight;
}

// Fits what shows into the part of the viewer that no panel covers.
void ReframeTightly(const Call& call) {
  // The caller must have checked that there is a 3D viewpoint. It is changed directly, not through
  // a copy.
  LYR3DViewpoint& viewpoint = *call.deep;
  float width = 0, height = 0, focus = 0;
  int x = 0, y = 0, usableWidth = 0, usableHeight = 0;
  LYRMathPointf point;
  GetArea(call, width, height);
  call.viewer.GetVizViewer()->GetUsableArea(x, y, usableWidth, usableHeight);
  LYRVisReframeHelper helper(call.viewer.GetSupport(), &viewpoint, call.viewer.GetSupport()->GetClippingPlaneCount() != 0);
  helper.GetReframeDetails(width, height, x, y, usableWidth, usableHeight, point, focus);

  viewpoint.SetFocus(focus);
  const LYRMathDirectionf sight = viewpoint.GetSightDirection(), projection = viewpoint.GetProjectionDirection();
  // An oblique view moves back along its projection direction, so the way must be longer for the
  // depth along the sight to equal the focus. With a dot product of 0.5 and a focus of 100 it
  // moves 200, of which 100 count as depth. Otherwise the sight is the way back.
  viewpoint.SetOrigin(viewpoint.IsProjectionDirection() ? point - projection * (focus / Dot(projection, sight))
                                                        : point - sight * focus);
  viewpoint.SetNearFar();
  if (width > float(usableWidth) || height > float(usableHeight)) {
    const LYRMathPointf middle = viewpoint.GetPointUnderPixel(width / 2, height / 2);
    // Finds how far the view must move so that the picture is centred in the free part. With a
    // height of 1000 and a usable height of 800, the two points lie under the pixels at 500 and
    // 600, and the origin moves by the vector between them.
    const LYRMathPointf usable = viewpoint.GetPointUnderPixel(width / 2, height / 2 + (height - float(usableHeight)) / 2);
    viewpoint.SetOrigin(viewpoint.GetOrigin() + (usable - middle));
  }
  if (!call.IsRecorded()) call.viewer.AnimateViewpoint(viewpoint, kLYRFrmAnimationTime);
}

void Reframe(const Call& call, const Action&) {
  // The journal has priority, so that the log gets the command. The tight variant is for 3D only
  // and must be switched on in the settings.
  if (call.journal) {
    call.journal->Reframe();
  } else if (call.deep && LYRGetTightReframeModeActivation()) {
    ReframeTightly(call);
  } else {
    LYRReframe(call.viewer.GetVizViewer(), call.viewer.GetMainViewpoint(), call.IsAnimated());
  }
}

void ShowNamedViews(const Call&, const Action&) {
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  // Does nothing while there is no layout or the layout has no view manager.
  if (LYRDialog* panel = layout ? layout->GetViewManager() : nullptr) panel->SetVisibility(LYRDlgShown);
}

void ReframeOnSelection(const Call& call, const Action&) {
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  if (!editor) return;
  // The order matters: the PSO is used only when the HSO is missing or empty. If both are empty
  // the view stays.
  LYRXSO* const sets[] = {editor->GetHSO(), editor->GetPSO()};
  for (LYRXSO* set : sets) {
    if (set && set->GetSize() > 0) return LYRFrmMenuManager::ReframeOnCommands(&call.viewer, set);
  }
}

void Zoom(const Call& call, const Action& action) {
  const bool in = action.value;
  if (call.journal) {
    if (in) {
      call.journal->ZoomIn();
    } else {
      call.journal->ZoomOut();
    }
  } else if (!call.IsAnimated()) {
    if (in) {
      call.viewer.ZoomIn();
    } else {
      call.viewer.ZoomOut();
    }
  } else if (call.flat) {
    LYR2DViewpoint target = *call.flat;
    target.SetZoom(in ? target.GetZoom() * kZoomStep : target.GetZoom() / kZoomStep);
    call.viewer.AnimateViewpoint(target, kLYRFrmAnimationTime);
  } else if (call.deep) {
    LYR3DViewpoint target = *call.deep;
    // The signed change of the focus distance, negative when zooming in. From 100, in gives about
    // -29.3 and out about +41.4.
    const float nearer = target.GetFocusDistance() * (in ? 1 / kZoomStep - 1 : kZoomStep - 1);
    target.SetFocus(target.GetFocusDistance() + nearer);
    // Moves the origin by the same amount as the focus, so the point looked at stays. Zooming in
    // from 100 sets the focus to 70.7 and takes the origin 29.3 forward.
    target.SetOrigin(target.GetOrigin() - target.GetSightDirection() * nearer);
    call.viewer.AnimateViewpoint(target, kLYRFrmAnimationTime);
  }
}

void StepInHistory(const Call& call, const Action& action) {
  LYRViewer& viewer = call.viewer;
  // At either end of the history the command does nothing.
  if (action.value ? viewer.IsNextViewpoint() : viewer.IsPreviousViewpoint()) {
    if (action.value) {
      viewer.DisplayNextViewpoint();
    } else {
      viewer.DisplayPreviousViewpoint();
    }
  }
}

// Navigation

void Navigate2D(const Call& call, const Action& action) {
  // The unchecked cast holds because the rows with this function all ask for k2D.
  static_cast<LYRNavigation2DViewer&>(call.viewer).SetNavigationAction(action.value);
}

// `value` is the number of the manipulation, handed to the viewer as it stands in the table.
void Manipulate(const Call& call, const Action& action) { call.Navigation().StartViewpointManipulation(action.value); }
void StopManipulation(const Call& call, const Action&) { call.Navigation().StopViewpointManipulation(); }
void ChangeSpeed(const Call& call, const Action& action) { call.Navigation().ChangeFlySpeed(action.value); }
void EditLights(const Call& call, const Action&) { call.Navigation().SetLightSourcesEditor(1); }

void SetGround(const Call& call, const Action& action) {
  // Ground style 3 is replaced by 1 during replay and capture; the other styles pass unchanged.
  call.Navigation().SetGroundStyle(action.value == 3 && call.IsRecorded() ? 1 : action.value);
}

// In mouse-free mode other commands can start while one flies or walks. Those that move the view wait until that has ended.
void FlyOrWalk(const Call& call, const Action& action) {
  Manipulate(call, action);
  LYRCommandHeader* header = LYRViewHeaders::Find(action.other);
  // Locks only if the header's command is really on after the start. StopFlying is the counterpart
  // that unlocks.
  if (header && LYRGetMouseFreeMode() && header->GetCmdState()) LYRViewHeaders::LockForFlying(true);
}

// `value` is 1 in the row for flying and 0 in the one for walking, so only the DirectFly header is
// made available again here.
void StopFlying(const Call& call, const Action& action) {
  StopManipulation(call, action);
  LYRCommandHeader* header = LYRViewHeaders::Find(action.other);
  if (!header) return;
  if (action.value) header->BecomeAvailable();
  // Unlocks only once the command is off, so the others stay locked while it still runs.
  if (LYRGetMouseFreeMode() && !header->GetCmdState()) LYRViewHeaders::LockForFlying(false);
}

void SetNavigationStyle(const Call& call, const Action& action) {
  // The order must match the values 0, 1 and 2 in the rows Examine, Walk and Fly.
  enum { Examine, Walk, Fly };
  const int style = action.value;
  if (style != Examine && (!call.deep || call.deep->GetProjectionType() != 1)) {
    // The panel deletes itself after the answer, hence no pointer is kept. The navigation style
    // stays as it is for now; a Yes switches the projection and selects the mode anew.
    new LYRFrmFlyNotifyPanel(style == Walk ? LYRFrmFlyNotifyPanel::Walk : LYRFrmFlyNotifyPanel::Fly);
    return;
  }
  call.Navigation().SetNavigationStyle(style);
  LYRViewHeaders::Select("NavigationMode", action.name);
  // Walking and flying exclude each other's direct command. Examine leaves the availability of
  // both as it was.
  if (style != Examine) {
    LYRViewHeaders::SetAvailable("DirectFly", style == Fly);
    LYRViewHeaders::SetAvailable("DirectWalk", style == Walk);
  }
  // Walking always has a speed to change; flying has one only while LYRGetFlySpeedMode is off;
  // Examine has none.
  const bool hasSpeed = style == Walk || (style == Fly && !LYRGetFlySpeedMode());
  LYRViewHeaders::SetAvailable("MoreSpeed", hasSpeed);
  LYRViewHeaders::SetAvailable("LessSpeed", hasSpeed);
}

// Render styles

void SetStyle(const Call& call, const Action& action) { LYRFrmSetRenderingStyle(call.viewer, action.name); }

void SetCustomStyle(const Call& call, const Action&) {
  // 0 means that no mode is stored. The user is then asked to choose one, but not during replay or
  // capture, when no panel should come up.
  if (const int mode = ReadViewModeFromSettings()) {
    LYRFrmSetViewMode(call.viewer, mode);
  } else if (!call.IsRecorded()) {
    LYRViewHeaders::Start("CustomizeViewMode");
  }
  // Brings the headers in line with the viewer's actual mode, even if nothing was set above.
  LYRViewHeaders::ShowViewMode(call.viewer);
}

// Panels that add-ons supply

void ShowPanel(const Call& call, const Action& action) {
  LYRDialog* parent = nullptr;
  // A `value` of 1 makes the main window the parent, and without a frame no panel opens. With 0
  // the extension gets a null parent.
  if (action.value) {
    const LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
    if (!frame) return;
    parent = frame->GetMainWindow();
  }
  // If no add-on supplies the extension, or it builds no panel, the command ends silently.
  const LYRHandle<LYRVizBaseCodeExtension> extension = LYRVizBaseCodeExtension::GetExt(action.other, LYRVisProtocolUIPanels);
  if (LYRDlgDialog* panel = extension ? extension->BuildPanel(parent, &call.viewer) : nullptr) panel->SetVisibility(LYRDlgShown);
}

void CustomizeViewMode(const Call& call, const Action& action) {
  ShowPanel(call, action);
  LYRViewHeaders::ShowViewMode(call.viewer);  // nothing has changed yet, though the entry stands among the styles
}

// Projection

void SaveProjection(int conic) {
  // The projection becomes the default for later only under level 1 of this behaviour; otherwise
  // the settings are not touched.
  if (GetAfrVersionningRecordLevel("ProjTypeBehaviourVersion", 2) != 1) return;
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("FrameGeneral");
  settings->Set("ProjectionType.Default", conic);
  settings->SaveRepository();
}

// The header exists for the user only from interface class 3 on, but the viewer is redrawn in any
// case, since SetProjection relies on this for showing the new projection.
void ShowGround(const Call& call, int on) {
  auto* ground = LYRSysDynamicCast<LYRCheckHeader>(LYRViewHeaders::Find("Ground"));
  if (ground && LYRAfrUILevelManager::GetUIClass() >= 3) {
    ground->BecomeAvailable();
    ground->SetCheck(on, 1);
  }
  call.viewer.Draw();
}

void SetProjection(const Call& call, const Action& action) {
  const int conic = action.value;
  // Falls back to the viewer's 3D viewpoint when the main one is of another kind. It may still be
  // null, which is why the uses below check it.
  LYR3DViewpoint* viewpoint = call.deep ? call.deep : call.viewer.GetMain3DViewpoint();
  const VORNAViewer3D_var journal = call.journal;
  VORNAViewpoint3D* logged = nullptr;
  if (journal) journal->GetViewpoint3D(logged);
  // Adopt takes over the reference that GetViewpoint3D handed out, so it is released at the end of
  // the if statement.
  if (const VORNAViewpoint3D_var inJournal = VORNAViewpoint3D_var::Adopt(logged)) {
    // The journal counts the other way round: 0 stands for conic, 1 for cylindric. On this path
    // neither the viewpoint nor the ground is set from here.
    inJournal->PutProjectionMode(!conic);
  } else {
    if (viewpoint) viewpoint->SetProjectionType(conic);
    ShowGround(call, conic);
  }
  LYRViewHeaders::ShowProjection(viewpoint);
  // A locked projection is not saved as the default.
  if (viewpoint && !viewpoint->IsProjectionLocked()) SaveProjection(conic);
  // One walks and flies with a perspective only.
  if (!conic) LYRViewHeaders::Select("NavigationMode", "Examine", true);
  // Comes last, so that Examine is selected while the header is still available.
  LYRViewHeaders::SetAvailable("NavigationMode", conic);
}

// The direction of the view

// Changes the camera of the current window, whatever viewer the command was called for.
template <class F>
void ChangeCurrentCamera(F change) {
  const LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  // A 2D camera does not convert to the 3D handle, so a window with a flat view leaves it null and
  // nothing happens.
  const LYRI3DCamera_var camera = window ? CreateCameraFromViewer(window->GetViewer()) : nullptr;
  if (!camera) return;
  change(*camera.Get());
  ApplyCameraToViewer(window->GetViewer(), camera.Get());
}

void ReverseView(const Call&, const Action&) {
  ChangeCurrentCamera([](LYRI3DCamera& camera) {
    const LYRMathPoint target = camera.GetTarget();
    const LYRMathDirection direction = camera.GetDirection();
    // Puts the origin on the far side of the target at the same distance, then turns the sight
    // around. From (0,0,0) looking along (1,0,0) at (100,0,0), the origin becomes (200,0,0) and
    // the direction (-1,0,0). The zenith stays.
    camera.SetOrigin(target + direction * Distance(target, camera.GetOrigin()));
    camera.SetDirection(Normalized(-direction));
  });
}

void Roll(const Call&, const Action& action) {
  ChangeCurrentCamera([&](LYRI3DCamera& camera) {
    // The cross product is at right angles to the sight and the old zenith, so each call is a
    // quarter turn. Looking along (0,1,0) with the zenith (0,0,1), a value of 1 gives (1,0,0) and
    // -1 gives (-1,0,0). Four turns the same way lead back.
    camera.SetZenith(Normalized(Cross(camera.GetDirection() * double(action.value), camera.GetZenith())));
  });
}

void SetStandardView(const Call& call, const Action& action) {
  // The header serves as a condition only: without one of this name the command is not carried
  // out.
  if (!LYRViewHeaders::Find(action.name)) return;
  ApplyStandardCamera(&call.viewer, LYRFrmGetStandardViewName(action.name));
  // Starts the same manipulation as the LookAt command, number 2, if the viewer can navigate.
  if (auto* navigation = LYRSysDynamicCast<LYRNavigation3DViewer>(&call.viewer)) navigation->StartViewpointManipulation(2);
}

// The isometric view, turned half around the vertical through what one looks at.
void SetSecondIsoView(const Call& call, const Action&) {
  // Follows the same plan as ApplyStandardCamera: target, distance and projection of the present
  // view stay, and only the directions are replaced.
  const LYRI3DCamera_var current = CreateCameraFromViewer(&call.viewer);
  const LYRUnicodeString name = LYRFrmGetStandardViewName("IsoView");
  for (const LYRICamera_var& each : CreateStandardCameraList(&call.viewer)) {
    const LYRI3DCamera_var iso = each;
    if (!iso || !current || iso->GetName() != name) continue;
    // Negating x and y is half a turn around the z axis, so the height of the sight stays:
    // (1,1,-1) becomes (-1,-1,-1) before it is normalized. The zenith must be turned the same way
    // to remain at right angles to the direction.
    const auto turned = [](const LYRMathDirection& d) { return Normalized(LYRMathDirection(-d.x, -d.y, d.z)); };
    const LYRMathPoint target = current->GetTarget();
    const double distance = Distance(target, current->GetOrigin());
    const LYRMathDirection direction = turned(iso->GetDirection());
    current->SetZenith(turned(iso->GetZenith()));
    current->SetOrigin(target - direction * distance);
    current->SetDirection(direction);
    current->SetType(LYRCameraKeepsProjection);
    return ApplyCameraToViewer(&call.viewer, current.Get());
  }
}

// The kinds keep apart commands that share a name: "Zoom" has one row for k2D and one for
// kNavigation, each with its own function and number. A row must not ask for a wider kind than its
// function can cast to.
constexpr char kAny[] = "LYRViewer", k2D[] = "LYRNavigation2DViewer", k3D[] = "LYR3DViewer",
               kNavigation[] = "LYRNavigation3DViewer";

// Only the first row that fits the name and the kind of viewer is executed.
constexpr Action kActions[] = {
    {"FScreen", kAny, &SetFullScreen, 1},
    {"FScreenForDesign", kAny, &SetFullScreen, 2},
    {"ResetViewpoint", kAny, &ResetViewpoint},
    {"Reframe", kAny, &Reframe},
    {"Viewpoint", kAny, &ShowNamedViews},
    {"ReframeOnHSO", kAny, &ReframeOnSelection},
    {"ZoomIn", kAny, &Zoom, 1},
    {"ZoomOut", kAny, &Zoom, 0},

    {"PreviousView", k2D, &StepInHistory, 0},
    {"NextView", k2D, &StepInHistory, 1},
    {"Recenter", k2D, &Navigate2D, 1},
    {"Translate", k2D, &Navigate2D, 2},
    {"Zoom", k2D, &Navigate2D, 3},
    {"ZoomArea", k2D, &Navigate2D, 4},

    {"CustomizeViewMode", k3D, &CustomizeViewMode, 0, "LYRFrmViewModePanel"},
    {"CustomizeViewParameters", k3D, &CustomizeViewMode, 0, "LYRFrmViewModePanel"},
    {"CustomerViewOption", k3D, &SetCustomStyle},
    {"Shading", k3D, &SetStyle},
    {"ShadingWithEdges", k3D, &SetStyle},
    {"ShadingWithEdgesWithoutSmoothEdges", k3D, &SetStyle},
    {"ShadingWithEdgesAndHiddenEdges", k3D, &SetStyle},
    {"ShadingWithTexture", k3D, &SetStyle},
    {"ShadingWithTextureAndEdges", k3D, &SetStyle},
    {"RayTracingWithMaterial", k3D, &SetStyle},
    {"RayTracingWithMaterialAndEdges", k3D, &SetStyle},
    {"Nhr", k3D, &SetStyle},
    {"Hlr", k3D, &SetStyle},
    {"Hrd", k3D, &SetStyle},
    {"ConicView", k3D, &SetProjection, 1},
    {"CylindricView", k3D, &SetProjection, 0},
    {"ReverseView", k3D, &ReverseView},
    {"Iso2View", k3D, &SetSecondIsoView},
    {"RollLeft", k3D, &Roll, 1},
    {"RollRight", k3D, &Roll, -1},
    {"IsoView", k3D, &SetStandardView},
    {"FrontView", k3D, &SetStandardView},
    {"BackView", k3D, &SetStandardView},
    {"LeftView", k3D, &SetStandardView},
    {"RightView", k3D, &SetStandardView},
    {"TopView", k3D, &SetStandardView},
    {"BottomView", k3D, &SetStandardView},
    {"TestVisuPerfoDraw", k3D, &ShowPanel, 1, "LYRRotateVisuPanel"},
    {"visuProfiler", k3D, &ShowPanel, 1, "LYRVisuProfilerPanel"},

    {"Rotate", kNavigation, &Manipulate, 0},
    {"LookAt", kNavigation, &Manipulate, 2},
    {"Recenter", kNavigation, &Manipulate, 3},
    {"Translate", kNavigation, &Manipulate, 4},
    {"Zoom", kNavigation, &Manipulate, 5},
    {"TurnHead", kNavigation, &Manipulate, 6},
    {"ZoomArea", kNavigation, &Manipulate, 7},
    {"DirectFlyOn", kNavigation, &FlyOrWalk, 8, "DirectFly"},
    {"DirectWalkOn", kNavigation, &FlyOrWalk, 9, "DirectWalk"},
    {"DirectFlyOff", kNavigation, &StopFlying, 1, "DirectFly"},
    {"DirectWalkOff", kNavigation, &StopFlying, 0, "DirectWalk"},
    {"StopViewpointChange", kNavigation, &StopManipulation},
    {"MoreSpeed", kNavigation, &ChangeSpeed, 1},
    {"LessSpeed", kNavigation, &ChangeSpeed, -1},
    {"Lighting", kNavigation, &EditLights},
    {"SetNoGround", kNavigation, &SetGround, 0},
    {"SetHorizontalGround", kNavigation, &SetGround, 3},
    {"SetCuboidRoom", kNavigation, &SetGround, 2},
    {"PreviousView", kNavigation, &StepInHistory, 0},
    {"NextView", kNavigation, &StepInHistory, 1},
    {"Examine", kNavigation, &SetNavigationStyle, 0},
    {"Walk", kNavigation, &SetNavigationStyle, 1},
    {"Fly", kNavigation, &SetNavigationStyle, 2},
};

// Casts the same main viewpoint both ways; the pointer of the kind that does not fit becomes null,
// and the functions test these pointers to tell 2D from 3D.
Call MakeCall(LYRViewer& viewer) {
  LYRViewpoint* viewpoint = viewer.GetMainViewpoint();
  return {viewer, LYRSysDynamicCast<LYR2DViewpoint>(viewpoint), LYRSysDynamicCast<LYR3DViewpoint>(viewpoint),
          LYRGetJournal<VORNAViewer>(&viewer)};
}

}  // namespace

void LYRFrmMenuManager::ExecuteCommand(LYRViewer* viewer, const LYRString& name) {
  if (!viewer) return;
  for (const Action& action : kActions) {
    if (name != action.name || !viewer->IsAKindOf(action.viewerKind)) continue;
    // Keeps the viewer alive until ShowHistory has used it, even if the command makes others let
    // go of it.
    const LYRHandle<LYRViewer> alive = viewer;
    action.run(MakeCall(*viewer), action);
    return LYRViewHeaders::ShowHistory(*viewer);  // without an animation, no event tells of the new history
  }
  // Reached only if no row fits. For a 3D viewer the name may still belong to the ambiance
  // commands.
  if (viewer->IsAKindOf(k3D)) LYRFrmAmbianceManager::ExecuteCommandHeader(name, viewer);
}

void LYRFrmMenuManager::ReframeOnCommands(LYRViewer* viewer, LYRXSO* set) {
  if (!viewer || !set) return;
  const Call call = MakeCall(*viewer);
  const bool is3D = viewer->IsAKindOf("LYR3DViewer");
  if (!is3D && !viewer->IsAKindOf("LYR2DViewer")) return;
  // These cases need no goal for an animation, so the library function changes the viewer
  // directly. A 3D viewer without animation is handled at the end instead, where clipping planes
  // are taken into account.
  if (call.IsRecorded() || (!is3D && !call.IsAnimated())) return LYRReframeOn(set, viewer);

  float width = 0, height = 0;
  GetArea(call, width, height);
  if (!is3D) {
    float xFrom = 0, xTo = 0, yFrom = 0, yTo = 0;
    // A copy, so the view on the screen stays untouched if the set turns out to have no box.
    LYR2DViewpoint target = *viewer->GetMain2DViewpoint();
    if (!Get2DBoundingBoxOn(set, viewer->GetMain2DViewpoint(), xFrom, xTo, yFrom, yTo)) return;
    target.ReframeOn(xFrom, xTo, yFrom, yTo, width, height);
    return viewer->AnimateViewpoint(target, kLYRFrmAnimationTime);
  }
  LYR3DViewpoint& viewpoint = *viewer->GetMain3DViewpoint();
  const LYRBoundingSphere sphere = Get3DBoundingSphereOn(set, &viewpoint);
  // A set with nothing to show gives no positive radius, and the view is left as it is.
  if (sphere.radius <= 0) return;
  const LYRSupport& support = *viewer->GetSupport();
  // Shared by both paths below, so a jump and an animated move end in the same view. With clipping
  // planes, the sphere is first cut down to what they leave, so hidden parts do not make the
  // picture smaller.
  const auto reframe = [&](LYR3DViewpoint& changed) {
    const int planes = support.GetClippingPlaneCount();
    if (!planes) return LYRFitInto(changed, set, width, height);
    changed.Reframe(width, height, GetClippedBoundingSphere(sphere, support.GetClippingPlanes(), planes));
  };
  if (!call.IsAnimated()) {
    viewpoint.BeginChange();
    reframe(viewpoint);
    viewpoint.EndChange(1);
    // This function is also called from outside ExecuteCommand, so it has to refresh the history
    // itself.
    return LYRViewHeaders::ShowHistory(*viewer);
  }
  // The animation needs the goal as a separate viewpoint; the main one still holds the start.
  LYR3DViewpoint target = viewpoint;
  reframe(target);
  viewer->AnimateViewpoint(target, kLYRFrmAnimationTime);
}
