/*
 * Chooses the viewer that shows the action bar and tells subscribers about the choice. There is
 * one manager for the current layout, and InternalUpdateViewer picks among three cases: no viewer,
 * the active window's own viewer, or an extra viewer at the foot of that window. All three end in
 * InternalSetActionBarViewer, which stores the viewer, follows its updates and announces it.
 * Callbacks for activated viewers, updated viewers and deleted windows lead back to this choice.
 */
#include "LYRAfrActionBarViewerManager.h"

#include <utility>

#include "LYR3DViewer.h"
#include "LYRAfrLevels.h"
#include "LYRAfrSwitches.h"
#include "LYRDlgPlainControls.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRVizViewer.h"

LYR_DEFINE_CLASS(LYRAfrActionBarViewerManager, LYREventSubscriber)
LYR_DEFINE_EVENT(LYRAfrActionBarViewerManager, ActionBarViewerChanged)

static constexpr char kExtracted[] = "ActionBarExtractedViewer", kContainer[] = "AfrActionBarContainer";

LYRAfrActionBarViewerManager* LYRAfrActionBarViewerManager::Get() {
  // The handle is allocated and not deleted, so no destructor runs for it when the program ends.
  static auto* const manager = new LYRHandle<LYRAfrActionBarViewerManager>;
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  if (!layout) return nullptr;
  // A manager belongs to the layout it was made in, so another current layout gets a new one. It
  // is stored before InternalUpdateViewer runs: a subscriber that calls Get during the
  // announcement then finds it.
  if (!*manager || (*manager)->_layout.Get() != layout) {
    *manager = LYRHandle<LYRAfrActionBarViewerManager>::Adopt(new LYRAfrActionBarViewerManager);
    (*manager)->InternalUpdateViewer();
  }
  return manager->Get();
}

LYRAfrActionBarViewerManager::LYRAfrActionBarViewerManager() : _layout(LYRFrmLayout::GetCurrentLayout()) {
  AddCallback(this, _layout.Get(), LYRFrmWindow::VIEWER_ACTIVATED(), &LYRAfrActionBarViewerManager::OnViewerActivated);
  AddCallback(this, _layout.Get(), LYRFrmWindow::WINDOW_DELETED(), &LYRAfrActionBarViewerManager::OnWindowDeleted);
}

LYRVizViewer* LYRAfrActionBarViewerManager::GetActionBarVizViewer() const {
  return _viewer ? _viewer.Get()->GetVizViewer() : nullptr;
}

// Used when the extra viewer is made; one that already exists keeps its height.
int LYRAfrActionBarViewerManager::GetActionBarHeight() {
  constexpr int kWithOneContainer = 79, kHeight = 100;
  return IsActionBarProtoOneRootCtnActivated() ? kWithOneContainer : kHeight;
}

// Which viewer shows the action bar

void LYRAfrActionBarViewerManager::InternalUpdateViewer() {
  const LYRFrmWindow* window = InternalGetActiveWindow();
  // The order of the tests matters: the reasons to hide come before the look of the window. In
  // full screen with _staysInFullScreen set, the first test lets the bar through, and the window
  // decides between inserting and extracting.
  if ((_fullScreen && !_staysInFullScreen) || _isSwitchedOff || !window)
    InternalHideActionBar();
  else if (window->GetImmersiveLayoutFlag() || LYRAfrImmersiveFrame_IsActive())
    InternalInsertActionBar();
  else
    InternalExtractActionBar();
}

LYRFrmWindow* LYRAfrActionBarViewerManager::InternalGetActiveWindow() { return LYRFrmLayout::FindCurrentWindow(); }

void LYRAfrActionBarViewerManager::InternalExtractActionBar() {
  InternalSetActionBarViewer(InternalCreateOrGetActionBarExtractedViewer());
}
void LYRAfrActionBarViewerManager::InternalInsertActionBar() {
  if (const LYRFrmWindow* window = InternalGetActiveWindow()) InternalSetActionBarViewer(window->GetViewer());
}
void LYRAfrActionBarViewerManager::InternalHideActionBar() { InternalSetActionBarViewer(nullptr); }

// The place at the foot of a window takes room only while the action bar is there.
static void ShowPlaceOf(const LYRViewer* viewerOrNull, int visibility) {
  // The name tells the extra viewer from a document's own viewer, whose parent must not be hidden
  // along with the bar.
  if (viewerOrNull && viewerOrNull->GetName() == kExtracted) viewerOrNull->GetParentDialog()->SetVisibility(visibility);
}

void LYRAfrActionBarViewerManager::InternalSetActionBarViewer(LYRViewer* viewerOrNull) {
  // When the viewer stays the same, its place is not hidden in between.
  if (_viewer.Get() != viewerOrNull) ShowPlaceOf(_viewer.Get(), LYRDlgHidden);
  ShowPlaceOf(viewerOrNull, LYRDlgShown);
  _viewer = viewerOrNull;
  // When the bar is hidden for full screen, the former viewer is still followed. Its next update
  // lets OnViewerUpdated notice that full screen has ended; with the callbacks removed here, that
  // way back would be lost.
  if (viewerOrNull || !_fullScreen) Follow(GetActionBarVizViewer());
  Announce(ActionBarViewerChanged());
}

// The place for the action bar in a window, or null. The last one counts, as an add-on may bring its own.
static LYRDlgFrame* FindContainer(const LYRDialog& window) {
  LYRDlgFrame* container = nullptr;
  for (int i = 0; i < window.GetChildCount(); ++i) {
    const auto* frame = LYRSysDynamicCast<LYRDlgFrame>(window.GetChild(i));
    // The container is looked for exactly two levels down, a frame within a frame of the window,
    // which is how MakeContainer nests it. A change to one of them needs the same change in the
    // other.
    for (int j = 0; frame && j < frame->GetChildCount(); ++j) {
      auto* inside = LYRSysDynamicCast<LYRDlgFrame>(frame->GetChild(j));
      if (inside && inside->GetName() == kContainer) container = inside;
    }
  }
  return container;
}

static LYRDlgFrame* MakeContainer(LYRDialog& window) {
  constexpr int kAllColumns = 2;
  auto* foot = new LYRDlgFrame(&window, "AfrActionBarFoot");
  // The foot stands in row 1 and row 0 is the resizable one, so a growing window gives the extra
  // height to row 0.
  foot->SetGridConstraints(1, 0, kAllColumns, 1, 0);
  window.SetGridRowResizable(0, 1);
  auto* container = new LYRDlgFrame(foot, kContainer);
  foot->Attach4Sides(container);
  return container;
}

LYRViewer* LYRAfrActionBarViewerManager::InternalCreateOrGetActionBarExtractedViewer() {
  LYRFrmWindow* window = InternalGetActiveWindow();
  // Null makes InternalSetActionBarViewer hide the bar.
  if (!window || LYRAfrImmersiveFrame_IsActive()) return nullptr;
  LYRDlgFrame* container = FindContainer(*window);
  if (!container) container = MakeContainer(*window);
  // A viewer that already stands first in the container is used again, so switching back to a
  // window does not add a second one.
  if (auto* existing = container->GetChildCount() ? LYRSysDynamicCast<LYR3DViewer>(container->GetChild(0)) : nullptr)
    return existing;
  constexpr int kWidth = 800;
  const float grey = IsActionBarProtoOneRootCtnActivated() ? .933f : .6f;
  auto* viewer = new LYR3DViewer(container, kExtracted, 0, kWidth, GetActionBarHeight());
  viewer->SetBackgroundMode(0);
  viewer->SetBackgroundColor(grey, grey, grey);
  viewer->SetReferenceAxis(0);
  viewer->SetDrillSelectorOn(0);
  container->Attach4Sides(viewer);
  return viewer;
}

// What happens to windows and viewers

void LYRAfrActionBarViewerManager::Follow(LYRVizViewer* viewerOrNull) {
  // Without this test, each announcement for the same viewer would drop and add its callback
  // again.
  if (_followed.Get() == viewerOrNull) return;
  RemoveSubscriberCallbacks(this, _followed.Get());
  _followed = viewerOrNull;
  // On a mobile source no updates are followed, so there the full-screen state is read just when a
  // viewer is activated.
  if (!LYRAfrIsMobileSource())
    AddCallback(this, viewerOrNull, LYRVizViewer::VIEWER_UPDATE(), &LYRAfrActionBarViewerManager::OnViewerUpdated);
}

void LYRAfrActionBarViewerManager::OnViewerActivated(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  const LYRFrmWindow* window = InternalGetActiveWindow();
  const LYRViewer* viewer = window ? window->GetViewer() : nullptr;
  // The bar is already in the viewer that was activated. An extra viewer is not the window's own,
  // so in that case the choice is made again.
  if (viewer && viewer == _viewer.Get()) return;
  if (viewer) _fullScreen = viewer->IsFullScreen() != 0;
  InternalUpdateViewer();
}

void LYRAfrActionBarViewerManager::OnViewerUpdated(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  const LYRFrmWindow* window = InternalGetActiveWindow();
  const LYRViewer* viewer = window ? window->GetViewer() : nullptr;
  if (!viewer) return;
  const bool fullScreen = viewer->IsFullScreen() != 0;
  // Viewer updates can come often. The exchange stores the new state and returns the old one, so
  // that the choice is made again only when full screen begins or ends.
  if (std::exchange(_fullScreen, fullScreen) != fullScreen) InternalUpdateViewer();
}

void LYRAfrActionBarViewerManager::OnWindowDeleted(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  const LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  // While other windows remain, the bar stays as it is.
  if (layout && !layout->GetWindowCount(LYRFrmLayout::All)) InternalHideActionBar();
}
