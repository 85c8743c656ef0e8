/*
 * Builds and runs the top bar with compass, signature and menus, or in the classic look leaves the
 * work to the plain container. The first FillViews makes the widgets, and later calls just refresh
 * entries for the current document, as ClearViews lets the top bar stand. An activated window sets
 * the viewer to follow, and that viewer's updates and end decide where PlaceCompass puts the
 * compass. Static methods reach the one bar through GetSignatureBar. Widgets and viewers are held
 * by weak references, so they are tested before use.
 */
#include "LYRAfrBottomToolbar.h"

#include "l_LYRApplicationFrame.h"
#include "LYR3DViewer.h"
#include "LYRAfrCtxMenuServices.h"
#include "LYRAfrModelView.h"
#include "LYRAfrRAZBarData.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrWebCompass.h"
#include "LYRApplicationDocument.h"
#include "LYRCatalogs.h"
#include "LYRCmdRep.h"
#include "LYRCmdStarter.h"
#include "LYRCmdStarterRep.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderVisibilityGuard.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgToolBar.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRIAfrWindowManager.h"
#include "LYRPalette.h"
#include "LYRSettingRepository.h"
#include "LYRSYPMembers.h"
#include "LYRVizViewer.h"
#include "LYRXAfrServices.h"

LYR_DEFINE_CLASS(LYRAfrBottomToolbar, LYRCmdContainer)
LYR_CREATOR(LYRAfrBottomToolbar)
LYR_DEFINE_EVENT(LYRAfrBottomToolbar, WindowActivated)
LYR_MEMBERS(LYRAfrBottomToolbar, LYRCmdContainer) {
  Creator();
  // Properties given one function can be read but not set. The names must match those passed to
  // LYRSYP::Modified below, or observers miss the change.
  Property("CurrentViewer", [](LYRAfrBottomToolbar& bar) { return LYRBaseUnknown_var(bar.GetCurrentViewer()); });
  Property("CurrentWindow", [](LYRAfrBottomToolbar& bar) { return LYRBaseUnknown_var(bar.GetCurrentWindow()); });
  Property("BandAppsHeight", &LYRAfrBottomToolbar::GetBandAppsHeight);
  Property("CurrentZoVozeInfos", &LYRAfrBottomToolbar::GetCurrentZoVozeInfos, &LYRAfrBottomToolbar::SetCurrentZoVozeInfos);
  Event("WindowActivated", &LYRAfrBottomToolbar::WindowActivated);
}

LYRAfrBottomToolbar::LYRAfrBottomToolbar()
    : LYRCmdContainer(IsNewSignatureActive() ? "LYRAfrSignatureBar" : "LYRAfrStatusToolbar", Default) {
  NoCusto();
  LYRAfrRAZBarData::_TopBarActivated = IsNewSignatureActive();
  if (IsNewSignatureActive())
    SetRepresentationType("AfrTopBar");
  else
    AddView(0, UnDock);
}

// Only the base part is copied. The other members start from their defaults, so a copy has no
// widgets, follows no viewer and builds its own view.
LYRAfrBottomToolbar::LYRAfrBottomToolbar(LYRAfrBottomToolbar& source) : LYRCmdContainer(source) {}

bool LYRAfrBottomToolbar::IsNewSignatureActive() { return LYRAfrIsMobileSource() || LYRAfrIsQ3SignatureOn(); }

LYRAfrBottomToolbar* LYRAfrBottomToolbar::GetSignatureBar() {
  const l_LYRApplicationFrame* frame = IsNewSignatureActive() ? l_LYRApplicationFrame::GetFrame() : nullptr;
  return frame ? frame->GetSignatureBar() : nullptr;
}

void LYRAfrBottomToolbar::Init() {
  // The guard has to live until the end of the method, to cover all the headers that the next call
  // loads.
  const LYRCommandHeaderVisibilityGuard makingHeaders;
  insertDefaultElementsInMenus();
}

// The argument is ignored: the children are copied in either case.
LYRCmdAccess* LYRAfrBottomToolbar::Clone(int) {
  auto* copy = new LYRAfrBottomToolbar(*this);
  CopyChildrenTo(copy);
  return copy;
}

// The widgets of the bar

int LYRAfrBottomToolbar::FillViews(LYRDialog* parent) {
  if (GetPalette()) GetPalette()->SetAsTheBottomToolbar();
  if (!IsNewSignatureActive()) return LYRCmdContainer::FillViews(parent);
  FollowWindows();
  if (_menus) {  // the top bar stays when the document changes, but each document has headers of its own
    for (LYRCmdAccess* child = GetChild(); child; child = child->GetNext()) {
      LYRCmdRep* rep = child->GetRep();
      // A widget that can update its own context needs nothing more.
      if (!rep || rep->UpdateContext()) continue;
      // A control belongs to the header that made it: the header of the current document makes another one.
      const auto* starter = LYRSysDynamicCast<LYRCmdStarter>(child);
      const auto* control = LYRSysDynamicCast<LYRCmdStarterRep>(rep);
      const LYRCommandHeader* header = starter ? starter->GetHeader(0) : nullptr;
      // The event makes the starter build its control again. It is sent when the current document
      // has a header and the control came from another one; children that are no starters, or have
      // no header here, keep what they show.
      if (header && !(control && control->GetHeader() == header)) child->Announce(LYRCmdStarter::SetCommandEvent());
    }
    return 1;
  }
  LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetOfImmersiveFrame();
  // In the immersive frame the window manager supplies the place, and just the row of menus is
  // made. _compassBar, _signature and _viewer then stay null, which the methods below allow for.
  if (auto* place = manager ? LYRSysDynamicCast<LYRDialog>(manager->GetTopBarViewParent()) : nullptr)
    MakeMenuRow(place);
  else
    CreateSignatureDialogZone(parent);
  // The row must exist by now, as it is the parent of the children's widgets. The compass is
  // looked up afterwards, because this call builds the views.
  const int shown = LYRCmdContainer::FillViews(_menus.Get());
  auto* compass = LYRSysDynamicCast<LYRCmdContainer>(GetChild("AfrQXS_Compass_CurrentExpStr"));
  _compass = compass ? LYRSysDynamicCast<LYRAfrContainerView>(compass->GetModelView()) : nullptr;
  if (_compass) _compass.Get()->ShowTextBelowIcon();
  PlaceCompass();
  return shown;
}

void LYRAfrBottomToolbar::ClearViews(int full) {
  if (!IsNewSignatureActive()) LYRCmdContainer::ClearViews(full);  // the top bar stays
}

// The compass has a zone of its own. Beside it stand the signature and the menus, and a viewer takes the rest: it brings the
// contextual menu of the bar.
void LYRAfrBottomToolbar::CreateSignatureDialogZone(LYRDialog* mainWindow) {
  constexpr int kWidth = 800, kHeight = 44;
  // The saved flag must be loaded before UpdateSignatureZoneSize, which writes a differing flag
  // back to the settings. With 1 saved and the flag still false, the user's choice would be
  // overwritten with 0.
  LYRXAfrServices::SetTouchFlag(LYRSettingRepository::GetRepository("AfrTouchAware")->Get("touchFlag", 0) != 0);
  _compassBar = new LYRDlgToolBar(mainWindow, "AfrCompassViewerToolbar", LYRDlgCompassBar);

  auto* toolbar = new LYRDlgToolBar(mainWindow, GetCustomerName(), LYRDlgFixedBar);
  auto* rows = new LYRDlgFrame(toolbar, "AfrTopBarRows");
  _signature = new LYRDlgLabel(rows, "AfrTopBarSignature", LYRDlgHeading);
  _signature.Get()->SetGridConstraints(1, 0, 1, 1, LYRDlgNaturalSize);
  // The text may have been set before there was a label, so the stored one is shown now.
  ShowSignature(_signatureText);
  MakeMenuRow(rows);
  _menus.Get()->SetGridConstraints(2, 0, 1, 1, LYRDlgNaturalSize);
  for (const int emptyRow : {0, 3}) rows->SetGridRowResizable(emptyRow, 1);  // signature and menus stay close together

  auto* viewer = new LYR3DViewer(toolbar, "AfrRAZBarViewer", 0, kWidth, kHeight);
  viewer->SetReferenceAxis(0);
  viewer->SetDrillSelectorOn(0);
  viewer->RemoveBackground();
  // The shared pointer is what GetTopBarViewer falls back on. UpdateSignatureZoneSize below would
  // return early without it and leave the compass zone unsized.
  _viewer = LYRAfrRAZBarData::_pRAZBarViewer = viewer;
  LYRAfrCtxMenuServices::GetCtxMenuServicesInstance()->FollowTopBar();
  UpdateSignatureZoneSize();
  AddCallback(this, mainWindow, LYRApplicationDocument::DOCUMENT_WINDOW_RESIZED(), &LYRAfrBottomToolbar::OnWindowModified);
  AddCallback(this, mainWindow, LYRApplicationDocument::DOCUMENT_WINDOW_MOVED(), &LYRAfrBottomToolbar::OnWindowModified);
}

void LYRAfrBottomToolbar::MakeMenuRow(LYRDialog* place) {
  _menus = new LYRDlgFrame(place, "AfrTopBarMenus");
  _menus.Get()->SetDefaultOrientation(LYRDlgBesideEachOther);
}

LYRDialog* LYRAfrBottomToolbar::GetMenuRow() const { return _menus.Get(); }

void LYRAfrBottomToolbar::DeleteViewers() {
  GenericRepDeletion();
  // Cleared at once, since the viewer itself goes later: GetTopBarViewer must not hand out one
  // that is about to be destroyed.
  LYRAfrRAZBarData::_pRAZBarViewer = nullptr;
  if (_viewer) _viewer.Get()->RequestDelayedDestruction();
}

void LYRAfrBottomToolbar::ShowSignature(const LYRUnicodeString& text) {
  _signatureText = text;
  LYRUnicodeString shown = text;
  // The release name replaces an empty text on the label but is not stored, so _signatureText
  // still says that nothing was set.
  if (shown.IsEmpty()) LYRApplicationFrame::GetFrame()->GetReleaseName(shown);
  if (_signature) _signature.Get()->SetTitle(shown);
}

void LYRAfrBottomToolbar::ShowCompass(bool shown) {
  if (_compassShown == shown) return;
  _compassShown = shown;
  // Without a widget the wish is still kept in _compassShown, and the zone is sized by it.
  if (_compass && _compass.Get()->GetWidget()) _compass.Get()->GetWidget()->SetVisibility(shown ? LYRDlgShown : LYRDlgHidden);
  UpdateSignatureZoneSize();
}

LYRPLMCompassMode LYRAfrBottomToolbar::GetCompassModeApps() {
  const LYRAfrBottomToolbar* bar = GetSignatureBar();
  return bar ? bar->_compassMode : LYRCompassNone;
}
void LYRAfrBottomToolbar::SetCompassModeApps(LYRPLMCompassMode mode) {
  // Without a top bar the mode is dropped, and GetCompassModeApps goes on returning
  // LYRCompassNone.
  if (LYRAfrBottomToolbar* bar = GetSignatureBar()) bar->_compassMode = mode;
}

void LYRAfrBottomToolbar::UpdateSignatureZoneSize() {
  // Comes before the early return, so the title and the saved flag are updated even when there is
  // no window or viewer to size.
  UpdateTouchAwareHeader();
  constexpr int kWidth = 144, kNoWidth = 1, kHeight = 76;
  LYRDlgDocument* window = LYRApplicationFrame::FindApplicationDocument();
  if (!window || !GetTopBarViewer()) return;
  const LYRAfrBottomToolbar* bar = GetSignatureBar();
  // The width is 144 with the compass shown and 1 with it hidden; the height is 76 in both cases.
  LYRDlgDocumentProtected::SetCompassBarWidth(window, bar && !bar->_compassShown ? kNoWidth : kWidth);
  LYRDlgDocumentProtected::SetCompassBarHeight(window, kHeight);
}

void LYRAfrBottomToolbar::UpdateTouchAwareHeader() {
  LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("LYRAfrTouchAwareHdr", 0);
  if (!header) return;
  const bool on = LYRXAfrServices::GetTouchFlag();
  const LYRString key = LYRString("AfrRAZBar.LYRAfrTouchAwareHdr.Title") + (on ? "Deactived" : "");
  header->SetTitle(LYRMsgCatalog::BuildMessage("AfrRAZBar", key));
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("AfrTouchAware");
  // The title is set before this test, as it must be right even when there is nothing to save. The
  // test spares writing the settings at each call, and this method runs whenever the zone is
  // sized.
  if (settings->Get("touchFlag", 0) == int(on)) return;
  settings->Set("touchFlag", int(on));
  settings->SaveRepository();
}

class LYRAfrTouchAwareCmd : public LYRCommand {
  LYR_CLASS(LYRAfrTouchAwareCmd)
 public:
  LYRAfrTouchAwareCmd() : LYRCommand(nullptr) {
    // The command does all its work in this constructor. The destruction is delayed, so the
    // constructor can still finish; the call at the end updates the title and saves the new flag.
    RequestDelayedDestruction();
    LYRXAfrServices::SetTouchFlag(!LYRXAfrServices::GetTouchFlag());
    LYRAfrBottomToolbar::UpdateSignatureZoneSize();
  }
};
LYR_DEFINE_CLASS(LYRAfrTouchAwareCmd, LYRCommand)
LYR_CREATOR(LYRAfrTouchAwareCmd)

// The current window and its viewer

LYR3DViewer* LYRAfrBottomToolbar::GetTopBarViewer() {
  LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetOfImmersiveFrame();
  auto* viewer = manager ? LYRSysDynamicCast<LYR3DViewer>(manager->GetMainViewer()) : nullptr;
  // The main viewer of the immersive frame comes first, then the bar's own viewer. The result is
  // null before either exists.
  return viewer ? viewer : LYRAfrRAZBarData::_pRAZBarViewer;
}

LYRBaseUnknown* LYRAfrBottomToolbar::GetCurrentWindow() const { return LYRFrmLayout::FindCurrentWindow(); }

LYRVizViewer* LYRAfrBottomToolbar::GetCurrentViewer() const {
  // The cast is unchecked and holds because GetCurrentWindow returns what FindCurrentWindow gave,
  // or null.
  auto* window = static_cast<LYRFrmWindow*>(GetCurrentWindow());
  const LYRViewer* viewer = window ? window->GetViewer() : nullptr;
  return viewer ? viewer->GetVizViewer() : nullptr;
}

bool LYRAfrBottomToolbar::isFullScreenMode() {
  const LYRAfrBottomToolbar* bar = GetSignatureBar();
  // Asks about the viewer that the bar follows, which is not the current window's until
  // OnWindowActivated has run.
  const LYRVizViewer* viewer = bar ? bar->_activeViewer.Get() : nullptr;
  return viewer && viewer->GetViewer() && viewer->GetViewer()->IsFullScreen();
}

void LYRAfrBottomToolbar::FollowWindows() {
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  // The order of the two tests matters: without a layout the flag stays false, so a later
  // FillViews tries again. Once it is set, repeated calls add no second callback.
  if (!layout || std::exchange(_followsWindows, true)) return;
  AddCallback(this, layout, LYRFrmWindow::WINDOW_ACTIVATED(), &LYRAfrBottomToolbar::OnWindowActivated);
}

void LYRAfrBottomToolbar::FollowViewer(LYRVizViewer* viewerOrNull) {
  LYRVizViewer* former = _activeViewer.Get();
  if (former == viewerOrNull) return;
  // Callbacks hang on two objects, the LYRVizViewer for updates and its LYRViewer for destruction,
  // so both must be released before another viewer is followed.
  RemoveSubscriberCallbacks(this, former);
  RemoveSubscriberCallbacks(this, former ? former->GetViewer() : nullptr);
  _activeViewer = viewerOrNull;
  // Must follow the assignment, because isFullScreenMode reads _activeViewer. It also precedes the
  // return for null, so that the compass leaves a viewer that is ending.
  PlaceCompass();
  if (!viewerOrNull) return;
  AddCallback(this, viewerOrNull, LYRVizViewer::VIEWER_UPDATE(), &LYRAfrBottomToolbar::OnViewerUpdated);
  AddCallback(this, viewerOrNull->GetViewer(), LYRViewer::VIEWER_DESTROYED(), &LYRAfrBottomToolbar::OnViewerDestroyed);
}

void LYRAfrBottomToolbar::OnWindowActivated(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  // The new viewer is followed and the compass shown again before anyone is told, so observers
  // that read the bar back find the new state.
  FollowViewer(GetCurrentViewer());
  ShowCompass(true);
  LYRSYP::Modified(this, "CurrentViewer");
  LYRSYP::Modified(this, "CurrentWindow");
  Announce(WindowActivated());
}

// There is no event of its own for full screen here: the switch is noticed at the next update of
// the viewer.
void LYRAfrBottomToolbar::OnViewerUpdated(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { PlaceCompass(); }

// The viewer still exists: the compass may stand in it, and has to move out.
void LYRAfrBottomToolbar::OnViewerDestroyed(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  FollowViewer(nullptr);
}

// In full screen the compass is the only part of the bar that shows: then it stands in the document's viewer.
void LYRAfrBottomToolbar::PlaceCompass() {
  LYRDialog* host = isFullScreenMode() ? static_cast<LYRDialog*>(_activeViewer.Get()) : _compassBar.Get();
  // Does nothing while the compass view or its host is missing, so it can be called at any stage
  // of building the bar.
  if (_compass && host) _compass.Get()->MoveTo(host);
}

void LYRAfrBottomToolbar::OnWindowModified(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  // The room below the compass is computed when read, so moving or resizing the main window only
  // has to announce it.
  LYRSYP::Modified(this, "BandAppsHeight");
}

int LYRAfrBottomToolbar::GetBandAppsHeight() const {
  if (LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetOfImmersiveFrame(); manager && manager->GetMainViewer()) {
    constexpr int kBar = 45;
    float width = 0, height = 0;
    manager->GetMainViewer()->GetGraphicSize(width, height);
    // In the immersive frame a viewer 1000 high gives 1000 - 45 = 955.
    return int(height) - kBar;
  }
  const LYRDialog* window = LYRApplicationFrame::FindApplicationDocument();
  if (!window || !_compassBar || isFullScreenMode()) return 0;
  // With the bar's own zone, a window 900 high and a compass bar 76 high give 824. In full screen,
  // or before the zone exists, the answer above is 0.
  return window->GetRectDimensions().height - _compassBar.Get()->GetRectDimensions().height;
}

void LYRAfrBottomToolbar::SetCurrentZoVozeInfos(const LYRAfrZoVozeInfos& selected) {
  // Setting an equal selection ends here. As the new one is stored before it is passed on, an
  // observer that sets the same value again starts no endless round.
  if (selected == _selected) return;
  _selected = selected;
  LYRAfrWebCompass::Select(selected);
  LYRSYP::Modified(this, "CurrentZoVozeInfos");
}
