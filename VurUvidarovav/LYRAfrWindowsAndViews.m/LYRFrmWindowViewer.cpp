// The viewer side of a document window.
#include <algorithm>

#include "LYR3DViewpoint.h"
#include "LYRAfrLevels.h"
#include "LYRAfrSwitches.h"
#include "LYRCatalogs.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRDlgDocument.h"
#include "LYRFrmAmbianceManager.h"
#include "LYRFrmAuxWindow.h"
#include "LYRFrmCameraServices.h"
#include "LYRFrmEditor.h"
#include "LYRFrmMenuManager.h"
#include "LYRFrmViewerFrame.h"
#include "LYRFrmWindow.h"
#include "LYRFrmWindowCommand.h"
#include "LYRISO.h"
#include "LYRNavigation3DViewer.h"
#include "LYRSettingRepository.h"
#include "LYRSupport.h"
#include "LYRViewHeaders.h"
#include "LYRVisAmbiences.h"
#include "LYRVisualizationRepository.h"
#include "LYRVizBaseCodeExtension.h"
#include "LYRVizViewer.h"

namespace {

constexpr char kDefaultProjection[] = "ProjectionType.Default";  // 1 conic, 0 cylindric, as a viewpoint has it
constexpr int kEdges = 0x2, kCustomised = 0x1000;                // bits of a view mode

LYRSettingRepository* FrameSettings() { return LYRSettingRepository::GetRepository("FrameGeneral"); }

// Null also when the main viewpoint is not a 3D one, so callers test the result before using
// projection or angle.
LYR3DViewpoint* Main3DViewpoint(const LYRViewer& viewer) { return LYRSysDynamicCast<LYR3DViewpoint>(viewer.GetMainViewpoint()); }

// The first navigation viewer in this widget, not more than `levels` deep.
LYRViewer* FindNavigationViewer(const LYRDialog& in, int levels) {
  // The search goes depth first: a child is tested, then all that lies below it, before its next
  // sibling. With levels at 1 only the direct children are looked at.
  for (int i = 0; levels > 0 && i < in.GetChildCount(); ++i) {
    if (auto* viewer = LYRSysDynamicCast<LYRNavigation3DViewer>(in.GetChild(i))) return viewer;
    if (LYRViewer* below = FindNavigationViewer(*in.GetChild(i), levels - 1)) return below;
  }
  return nullptr;
}

// The viewer of the mock-up window that is in front, or null. Mock-up windows are no document windows, so view commands reach
// them through the current document window.
LYRViewer* FindMockUpViewer() {
  const auto* mainWindow = LYRSysDynamicCast<LYRDlgDocument>(LYRFrmLayout::applicationWindow);
  const LYRDlgDialog* front = mainWindow ? mainWindow->GetMDIActiveChild() : nullptr;
  // Three levels reach the children, grandchildren and great-grandchildren of the front window. A
  // viewer nested deeper is not found.
  return front && front->IsAKindOf("LYRDMUWindow") ? FindNavigationViewer(*front, 3) : nullptr;
}

// The view commands show the current document. The view of another one may still turn, or be made, meanwhile.
bool IsShownByCommands(const LYRFrmWindow& window) { return LYRFrmLayout::FindCurrentWindow() == &window; }

// A null viewer fails the cast and so counts as Visu2D.
VisuType KindOf(LYRViewer* viewer) { return LYRSysDynamicCast<LYR3DViewer>(viewer) ? Visu3D : Visu2D; }

}  // namespace

// The viewer, and its events

struct LYRFrmWindow::Followed {
  // A pointer to the function that gives the event, so the event is fetched when Follow or Leave
  // runs and not while the static tables are set up.
  LYRCallbackEvent (*event)();  // null: end of the list
  bool ofVizViewer;
  void (LYRFrmWindow::*method)(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback);
};

// Events of the viewer held in _viewer. ReplaceViewer attaches them to the new viewer and takes
// them off the old one, so they move with _viewer.
const LYRFrmWindow::Followed LYRFrmWindow::kFollowed[] = {
    {&LYRViewer::VIEWER_DESTROYED, false, &LYRFrmWindow::SetCurWindowCB},
    {&LYRViewer::VIEWER_END_VIEWPOINT_ANIMATION, false, &LYRFrmWindow::SetCurWindowCB},
    {&LYRVizViewer::VIEWER_TRANSFO_MODE_CHANGED, true, &LYRFrmWindow::SetCurWindowCB},
    {&LYRVizViewer::VIEWER_VIEWMODE_CHANGED, true, &LYRFrmWindow::SetCurWindowCB},
    {&LYRVizViewer::VIEWER_BACKGROUND_CHANGED, true, &LYRFrmWindow::ViewerBackgroundColorChangedCB},
    {}};
// Events of a viewer made selectable. They do not move with _viewer: they stay attached until
// UnsetViewerSelectable, even after another viewer has taken its place.
const LYRFrmWindow::Followed LYRFrmWindow::kSelectable[] = {
    {&LYRViewer::VIEWER_SELECTED, false, &LYRFrmWindow::SetCurWindowCB},
    {&LYRVizViewer::VIEWER_MAINVIEWPOINT_CHANGED, true, &LYRFrmWindow::ChangeMainViewpointCB},
    {}};

// An event must be followed on the object that sends it, either the viewer or the VizViewer inside
// it. The cast gives both branches one common type.
static LYRBaseUnknown* PublisherOf(LYRViewer* viewer, bool ofVizViewer) {
  return ofVizViewer ? static_cast<LYRBaseUnknown*>(viewer->GetVizViewer()) : viewer;
}

// The viewer goes along as client data. SetCurWindowCB can then tell which viewer is meant even
// when the sender is its VizViewer.
void LYRFrmWindow::Follow(LYRViewer* viewer, const Followed* events) {
  for (; events->event; ++events) {
    AddCallback(this, PublisherOf(viewer, events->ofVizViewer), events->event(), events->method, viewer);
  }
}

// Must be given the same table as Follow, since publisher and event are worked out from it again.
void LYRFrmWindow::Leave(LYRViewer* viewer, const Followed* events) {
  for (; events->event; ++events) RemoveCallbacksOn(this, PublisherOf(viewer, events->ofVizViewer), events->event());
}

void LYRFrmWindow::ReplaceViewer(LYRViewer* viewerOrNull) {
  // The old viewer is left before _viewer is overwritten, because its publishers are found through
  // it. Passing the same viewer again leaves and follows it once more, so its callbacks do not
  // pile up.
  if (_viewer) Leave(_viewer.Get(), kFollowed);
  _viewer = viewerOrNull;
  if (viewerOrNull) Follow(viewerOrNull, kFollowed);
}

LYRViewer* LYRFrmWindow::GetViewer() const { return _viewer.Get(); }

// The order of preference is the mock-up viewer in front, then the viewer of the active auxiliary
// window, then the window's own. Without an own viewer the result is null, whatever the others
// have.
LYRViewer* LYRFrmWindow::GetActiveViewer() const {
  if (LYRViewer* mockUp = _viewer ? FindMockUpViewer() : nullptr) return mockUp;
  LYRViewer* auxiliary = _activeAuxWindow ? _activeAuxWindow.Get()->GetViewer() : nullptr;
  return _viewer && auxiliary ? auxiliary : _viewer.Get();
}

// Beyond following the viewer, this makes it the dialog's viewer and the current one.
// VIEWER_ACTIVATED is sent only if this window is the layout's current one, and it may carry null.
void LYRFrmWindow::SetViewer(LYRViewer* viewerOrNull) {
  ReplaceViewer(viewerOrNull);
  LYRDlgDialogProtected::SetViewer(this, viewerOrNull);
  LYRViewer::SetCurrentViewer(viewerOrNull);
  if (_layout && _layout.Get()->GetCurrentWindow() == this) {
    GetCallbackManager()->DispatchCallbacks(VIEWER_ACTIVATED(), nullptr, viewerOrNull);
  }
}

void LYRFrmWindow::SetViewerSelectable(LYRViewer* viewer) {
  if (!viewer) return;
  // Leaving first lets this be called twice for one viewer. Otherwise one selection would run
  // SetCurWindowCB twice.
  Leave(viewer, kSelectable);
  Follow(viewer, kSelectable);
  ReplaceViewer(viewer);
}

// Only the kSelectable events are taken off. If the viewer is also _viewer it stays so, and its
// kFollowed events remain attached.
void LYRFrmWindow::UnsetViewerSelectable(LYRViewer* viewer) {
  if (viewer) Leave(viewer, kSelectable);
}

// Serves five events. A selection is accepted from any viewer made selectable, while the other
// events count only when they come from _viewer.
void LYRFrmWindow::SetCurWindowCB(LYRCallbackEvent event, void*, LYRNotification*, void* data, LYRCallback) {
  auto* viewer = static_cast<LYRViewer*>(data);
  if (event == LYRViewer::VIEWER_SELECTED()) {
    // Selecting the viewer of a window that is not current brings that window forward. If it is
    // already current, the auxiliary window loses its active state instead, so GetActiveViewer
    // falls back to the window's own viewer.
    if (_layout && _layout.Get()->GetCurrentWindow() != this) {
      _layout.Get()->SetCurrentWindow(this);
    } else {
      SetActiveAuxWindow(nullptr);
    }
    GetCallbackManager()->DispatchCallbacks(VIEWER_SELECTED(), nullptr, viewer);
  } else if (viewer != _viewer.Get()) {
    // The viewer pointer has only been compared so far, so an event about a viewer that was
    // replaced ends here without touching it.
    return;
  } else if (event == LYRViewer::VIEWER_DESTROYED()) {
    // Only the reference is dropped, with no Leave, as the viewer is already going away. A later
    // ReplaceViewer then finds null and skips Leave too.
    _viewer = nullptr;
  } else if (IsShownByCommands(*this)) {
    LYRFrmMenuManager::UpdateCommand(viewer);
  }
}

// The editor has up to three sets. One that is null is passed over, and without an editor the
// viewer joins none.
void LYRFrmWindow::JoinInteractiveSets(LYR3DViewer* viewer) {
  const LYRFrmEditor* editor = GetEditor();
  if (!editor) return;
  for (LYRISO* set : {editor->GetISO(), editor->GetFurtiveISO(), editor->GetBackgrdISO()})
    if (set) set->AddViewer(viewer);
}

void LYRFrmWindow::ChangeMainViewpointCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  if (IsShownByCommands(*this)) LYRFrmMenuManager::UpdateCommand(_viewer.Get());
  // Sent for a window in the background as well, since its viewpoint has changed even though the
  // commands do not show it.
  Announce(VIEWPOINT_CHANGED());
}

void LYRFrmWindow::ViewerBackgroundColorChangedCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  LYRViewer* viewer = _viewer.Get();
  if (!viewer) return;
  float colour[3];
  viewer->GetBackgroundColor(colour[0], colour[1], colour[2]);
  // Clamping keeps the product within 0 to 255, as converting a float outside the range of the
  // byte is undefined. The fraction is cut off: 0.5 gives 127.5 and so 127.
  const auto byte = [](float part) { return static_cast<unsigned char>(std::clamp(part, 0.f, 1.f) * 255); };
  LYRDlgDialogProtected::SetViewerBackgroundColor(this, byte(colour[0]), byte(colour[1]), byte(colour[2]));
  // The dialog's own colour is kept in step for every window, but the headers below describe just
  // the current one.
  if (!IsShownByCommands(*this)) return;
  LYRFrmAmbianceManager::UpdateCommandHeaders(viewer);
  const LYR3DViewpoint* viewpoint = Main3DViewpoint(*viewer);
  if (!viewpoint) return;
  LYRViewHeaders::SetAvailable("Lighting", viewer->GetSupport()->IsEnvironmentActivated("DefaultLights"));
  LYRViewHeaders::ShowProjection(viewpoint);
}

LYRDlgFrame* LYRFrmWindow::GetViewerFrame() {
  // The frame is made on first demand. SetViewerFrame stores and places it, but ignores null, so
  // if none could be made this returns null and the next call tries again.
  if (!_viewerFrame) SetViewerFrame(LYRFrmMakeViewerFrame(this, "LYRFrmWindowViewerFrame"));
  return _viewerFrame.Get();
}

void LYRFrmWindow::SetViewerFrame(LYRDlgFrame* frame) {
  if (!frame) return;
  _viewerFrame = frame;
  LYRFrmPlaceViewerFrame(this, frame);
}

// Settings

void LYRFrmWindow::SetBackgroundColor(float red, float green, float blue) {
  LYRViewer* viewer = _viewer.Get();
  if (!viewer) return;
  viewer->SetBackgroundMode(LYRGetColorBackgroundMode());
  viewer->SetBackgroundColor(std::clamp(red, 0.f, 1.f), std::clamp(green, 0.f, 1.f), std::clamp(blue, 0.f, 1.f));
  viewer->Draw();
}

void LYRFrmWindow::ReadSettings() {
  LYRViewer* viewer = _viewer.Get();
  if (!viewer || !_layout) return;
  int red = 0, green = 0, blue = 0;
  LYRGetBackgroundRGB(red, green, blue);
  // The settings hold 0 to 255 and the viewer takes 0 to 1, so 51 becomes 0.2.
  SetBackgroundColor(float(red) / 255, float(green) / 255, float(blue) / 255);

  if (LYR3DViewpoint* viewpoint = Main3DViewpoint(*viewer)) {
    // A missing setting reads as 0, which gives the cylindric projection. Any other value than 0
    // gives the conic one.
    viewpoint->SetProjectionType(FrameSettings()->Get(kDefaultProjection, 0) != 0);
    const double angle = LYRGetVisualizationRepository()->Get("ViewpointViewAngle", -1.0);
    // The default of -1 stands for no stored angle. It fails this test, as do zero and tiny
    // angles, and the viewpoint then keeps the angle it has.
    if (angle > 0.1) viewpoint->SetAngle(float(angle));
  }
  if (viewer->IsAKindOf("LYR3DViewer")) {
    int mode = viewer->ViewMode(kEdges | 0x1);
    // Outside replay and capture a mode with edges also gets the customised bit, so 0x2 becomes
    // 0x1002. In a replay or capture the mode stays as the viewer gave it.
    if (mode & kEdges && !IsReplay() && !IsCapture()) mode |= kCustomised;
    ReadViewMode(mode);
    // -1 has all bits set, so this clears the former mode first. Without it, old bits would mix
    // with those set next.
    viewer->SetViewMode(-1, 0);
    viewer->SetViewMode(mode, 1);
    // Read back from the viewer rather than copied from mode, so that WriteSettings later compares
    // two values obtained in the same way.
    _viewModeAtFirst = viewer->ViewMode(-1);
    VisViewModeServices::ApplyDefaultAppearance(viewer->GetVizViewer());
  }
  ReadQuality(*viewer);
}

void LYRFrmWindow::ReadQuality(LYRViewer& viewer) {
  constexpr int kPreset = 21;
  constexpr int kSamples[] = {0, 1, 2, 4, 8, 16};  // by anti-aliasing mode
  // The new quality management takes the place of the sample counts only. Ambient light and
  // material below are set in either case.
  if (LYRVisBaseEnv::IsNewQualityMgtActive()) {
    VisQualityServices::InitViewer(viewer.GetVizViewer(), kPreset);
  } else {
    const int mode = LYRGetAAMode();
    // The mode is an index into the table: 3 gives 4 samples and 5 gives 16. A mode outside the
    // table, such as -1 or 6, gives 0 instead of reading past its ends.
    viewer.GetSupport()->SetJitteringSampleCount(mode >= 0 && mode < int(std::size(kSamples)) ? kSamples[mode] : 0);
    viewer.GetSupport()->SetAAOnSSAO(mode == 0 || mode == 1 ? 0 : LYRGetAAOnSSAO());
  }
  float diffuseAmbient = 0, specular = 0, shininess = 0;
  LYRGetDefaultMaterialProperties(diffuseAmbient, specular, shininess);
  viewer.GetVizViewer()->SetAmbientActivation(LYRGetAmbientActivation());
  viewer.GetVizViewer()->SetDefaultMaterialProperties(diffuseAmbient, specular, shininess);
}

void LYRFrmWindow::WriteSettings() {
  LYRViewer* viewer = _viewer.Get();
  if (!viewer) return;
  LYRSettingRepository* settings = FrameSettings();
  // The immersive frame leaves the stored window mode alone.
  if (!LYRAfrImmersiveFrame_IsActive()) settings->Keep("WindowMode", int(_state == LYRFrmWindowMaximized), 0);
  if (!GetAfrVersionningRecordLevel("ProjTypeBehaviourVersion", 2)) {
    const LYR3DViewpoint* viewpoint = Main3DViewpoint(*viewer);
    // Without a 3D viewpoint 0 is kept, which ReadSettings takes as cylindric.
    settings->Keep(kDefaultProjection, int(viewpoint && viewpoint->GetProjectionType() == 1), 0);
  }
  if (viewer->IsAKindOf("LYR3DViewer")) {
    // Written only if the mode differs from the one ReadSettings left in the viewer, so a window
    // whose mode nobody changed does not overwrite the stored default.
    if (const int mode = viewer->ViewMode(-1); mode != _viewModeAtFirst) WriteViewMode(mode);
    VisViewModeServices::WriteDefaultAppearance(viewer->GetVizViewer());
  }
  settings->SaveRepository();
}

// The mode goes in as the fallback and comes out as the stored one. Without a viewer or layout it
// is left unchanged.
void LYRFrmWindow::ReadViewMode(int& mode) {
  if (_viewer && _layout) mode = VisViewModeServices::ReadDefaultViewModeFromSettings(_viewer.Get()->GetSupport(), mode);
}

void LYRFrmWindow::WriteViewMode(int mode) {
  if (_viewer && _layout) VisViewModeServices::WriteDefaultViewModeToSettings(mode, _viewer.Get()->GetSupport());
}

// View commands

LYRHandle<LYRICamera> LYRFrmWindow::GetCurrentCamera() { return CreateCameraFromViewer(_viewer.Get()); }
void LYRFrmWindow::SetCurrentCamera(LYRICamera* camera) { ApplyCameraToViewer(_viewer.Get(), camera); }

void LYRFrmWindow::ExecuteCommand(const LYRString& name) {
  LYRFrmAuxWindow* auxiliary = _activeAuxWindow.Get();
  LYRViewer* viewer = GetActiveViewer();
  if (!viewer) return;
  auto* navigation = LYRSysDynamicCast<LYRNavigation3DViewer>(viewer);
  // On a viewer without navigation this test fails and the command goes on to the branches below
  // like any other.
  if (name == "DepthEffect" && navigation) {
    navigation->SetDepthEffect(1);
  } else if (name == "Magnifier") {
    ToggleMagnifier(viewer);
  } else if (auxiliary && auxiliary->GetViewer() == viewer) {
    auxiliary->ExecuteCommand(name);
  } else {
    LYRFrmMenuManager::ExecuteCommand(viewer, name);
  }
}

void LYRFrmWindow::ToggleMagnifier(LYRViewer* viewer) {
  // A set _magnifier means that the panel is open, so the same command closes it.
  if (_magnifier) return CloseMagnifier();
  _magnifier = LYRVizBaseCodeExtension::GetExt("LYRMagnifierPanel", LYRVisProtocolUIPanels);
  _magnifierPanel = _magnifier ? _magnifier->BuildPanel(nullptr, viewer) : nullptr;
  LYRDlgDialog* panel = _magnifierPanel.Get();
  if (!panel) {
    // Reset because the next call would otherwise take the magnifier for open and close it instead
    // of trying again.
    _magnifier = nullptr;
    return;
  }
  const LYRUnicodeString title = LYRMsgCatalog::BuildMessage("LYRFrmCmdHeader", "LYRFrmCmdHeader.Magnifier.ShortHelp");
  if (!title.IsEmpty()) panel->SetTitle(title);
  if (LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor()) {
    LYRViewer* inside = _magnifier->GetPanelViewer();
    editor->GetISO()->AddViewer(inside, KindOf(inside));
  }
  // Closing the panel by its own window button takes the same path as the command, so the set and
  // both members are cleaned up alike.
  AddAnalyseNotificationCB(panel, panel->GetWindCloseNotification(), &LYRFrmWindow::MagnifierPanelDestroyed);
  panel->SetVisibility(LYRDlgShown);
}

void LYRFrmWindow::MagnifierPanelDestroyed(LYRCommand*, LYRNotification*, void*) { CloseMagnifier(); }

void LYRFrmWindow::CloseMagnifier() {
  // The member is emptied first, so a second call returns at once. The local handle keeps the
  // extension alive until its viewer has left the set.
  const LYRHandle<LYRVizBaseCodeExtension> magnifier = std::exchange(_magnifier, nullptr);
  if (!magnifier) return;
  if (LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor()) {
    LYRViewer* inside = magnifier->GetPanelViewer();
    editor->GetISO()->RemoveViewer(inside, KindOf(inside));
  }
  // Delayed, because this may run inside the panel's own close notification.
  if (_magnifierPanel) _magnifierPanel.Get()->RequestDelayedDestruction();
}

void LYRFrmWindow::UpdateSynchroViewGroup() {
  const auto* viewer = LYRSysDynamicCast<LYRNavigation3DViewer>(_viewer.Get());
  if (!viewer) return;
  enum { Unknown = -1, Off, Synchronous, Asynchronous };
  const int mode = viewer->GetSynchronisationMode();
  // At most one of these two is on: mode 1 lights the first, mode 2 the second, and any other mode
  // neither.
  LYRViewHeaders::SetOn("LYRMyViewSyncSynchronousHdr", mode == Synchronous);
  LYRViewHeaders::SetOn("LYRMyViewSyncAsynchronousHdr", mode == Asynchronous);
  if (mode < Unknown || mode > Asynchronous) LYRViewHeaders::SetOn("LYRMyViewSyncNoneHdr", true);
}

// Replays count on a switch between the navigation modes at the head of the view commands.
void LYRFrmWindow::ShowNavigationSwitch() {
  constexpr char kSwitch[] = "NavigSwitch";
  LYRCmdWorkshop* global = LYRCmdWorkshop::GetGlobal();
  // With the tool line on, the VIEW menu sits inside a section, so it takes a second step to reach
  // it.
  LYRCmdContainer* view = global ? global->GetContainer(LYRAfrIsToolLineOn() ? "AfrViewSection" : "VIEW") : nullptr;
  if (LYRAfrIsToolLineOn()) view = LYRFrmWindowCommand::GetMenu(view, "VIEW");
  if (!view) return;
  if (!LYRSysDynamicCast<LYRNavigation3DViewer>(_viewer.Get())) return view->RemoveChild(kSwitch);
  // A switch that already exists is reused, so repeated calls do not add another.
  auto* starter = LYRSysDynamicCast<LYRCmdStarter>(view->GetChild(kSwitch));
  if (!starter) {
    starter = new LYRCmdStarter(kSwitch, LYRCmdAccess::Code);
    if (!view->AddChild(starter, view->GetChild() ? view->GetChild()->GetName() : LYRString())) {
      // The menu did not take the new starter, so it is still ours to release.
      starter->Release();
      return;
    }
  }
  starter->SetCommand("Fly");
  const LYR3DViewpoint* viewpoint = Main3DViewpoint(*_viewer.Get());
  // Fly is unavailable only when a 3D viewpoint is locked and has projection type 0. Locked with
  // type 1, or not locked, it is available.
  LYRViewHeaders::SetAvailable("Fly", !viewpoint || !viewpoint->IsProjectionLocked() || viewpoint->GetProjectionType() != 0);
}

void LYRFrmWindow::ShowNavigationStyle() {
  const auto* viewer = LYRSysDynamicCast<LYRNavigation3DViewer>(_viewer.Get());
  if (!viewer) return;
  const int style = viewer->GetNavigationStyle();
  // Style 0 starts Examine, 1 starts Walk, and any other value Fly.
  ExecuteCommand(style == 0 ? "Examine" : style == 1 ? "Walk" : "Fly");
}
