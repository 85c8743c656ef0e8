/*
 * Puts up a window that shows the apps of the compass, and takes it down again.
 * LYRAfrCreateHomeWindow sets the order: window, viewer, current window, then ShowApps, which does
 * nothing without a viewer. ShowApps either hosts the compass of an add-on or borrows the lists of
 * LYRAfrListAppsController, whose panel it places on a card in the viewer. Those lists do not
 * belong to the window, so DeleteWindow has to undo what ShowApps did to them. A window that
 * closes when left waits for an idle moment and then checks whether the user has come back.
 */
#include "LYRAfrHomeFrmWin.h"

#include <set>

#include "GetNLSMessage.h"
#include "l_LYRAfrApp.h"
#include "LYRAfrCoachMark.h"
#include "LYRAfrCompassLists.h"
#include "LYRAfrFrameServices.h"
#include "LYRAfrListAppsController.h"
#include "LYRAfrPropertyBundle.h"
#include "LYRAfrRAZCompassServices.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrWebCompass.h"
#include "LYRApplication.h"
#include "LYRApplicationFrame.h"
#include "LYRCommandHeader.h"
#include "LYRDlgCard.h"
#include "LYRFiles.h"
#include "LYRFrmObjectEditor.h"
#include "LYRMRUManager.h"
#include "LYRNavigation3DViewer.h"
#include "LYRPathElement.h"
#include "LYRVizViewer.h"

LYR_DEFINE_CLASS(LYRAfrHomeFrmWin, LYRFrmWindow)

LYRAfrHomeFrmWin::LYRAfrHomeFrmWin(const LYRString& name, LYRFrmEditor* editor, const unsigned char& closesWhenLeft)
    : LYRFrmWindow(name, editor) {
  SetBaseName(GetNLSMessage("LYRAfrHomeFrmWin", "Title"));
  // The layout publishes this event, not the window, so OnWindowDeactivated also hears about other
  // windows.
  if (closesWhenLeft)
    AddCallback(this, LYRFrmLayout::GetCurrentLayout(), WINDOW_DEACTIVATED(), &LYRAfrHomeFrmWin::OnWindowDeactivated);
}

// With several home windows, the first in stored order is returned. Without a layout the result is
// null, too.
LYRAfrHomeFrmWin* LYRAfrHomeFrmWin::Find() {
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  if (!layout) return nullptr;
  for (LYRFrmWindow* window : layout->GetWindowList(LYRFrmLayout::All, LYRFrmLayout::AsStored)) {
    if (auto* home = LYRSysDynamicCast<LYRAfrHomeFrmWin>(window)) return home;
  }
  return nullptr;
}

void LYRAfrHomeFrmWin::BuildViewer() {
  constexpr int kMaterial = 0x8, kEdges = 0x2;
  constexpr float kGrey = 225.f / 255;
  auto* viewer = new LYRNavigation3DViewer(this, "Home3DViewer", 0, 768, 1024);
  // ShowApps and DeleteWindow take this reference as the sign that there is a viewer to work with.
  // It is weak, so it turns null if the viewer goes first.
  _viewer = viewer;
  SetViewer(viewer);
  viewer->SetPickEditor();
  viewer->SetPreselectModeOn();
  viewer->SetViewMode(kMaterial, 1);
  viewer->SetViewMode(kEdges, 0);
  viewer->SetDrillSelectorOn(0);
  viewer->SetReferenceAxis(0);
  // Must name the base class: the override in this class is empty, so an unqualified call would
  // leave the background as it is.
  LYRFrmWindow::SetBackgroundColor(kGrey, kGrey, kGrey);
  viewer->DarkenWithDesktop();
  viewer->Reframe();
  Attach4Sides(viewer);
  SetViewerSelectable(viewer);
  JoinInteractiveSets(viewer);
}

// Fills the list of recent files with their names and folders; shown false: empties it.
static void ShowRecentFiles(bool shown) {
  LYRCAfrList* list = GetAppsList("Recent");
  if (!list) return;
  const LYRICAfrList_var rows = static_cast<LYRBaseUnknown*>(list);
  // Emptied first, so that a second call does not list the files twice. If files are not wanted or
  // not allowed, the loop is skipped and the empty list is hidden.
  rows->RemoveAll();
  const LYRMRUManager* files = shown && LYRMRUManager::IsAllowed() ? LYRMRUManager::GetMRUManager() : nullptr;
  for (int i = 0; files && !files->GetMRU(i).IsEmpty(); ++i) {
    LYRUnicodeString folder, name;
    LYRSplitPath(files->GetMRU(i), folder, name);
    const auto row = LYRNew<LYRAfrPropertyBundle>();
    row->PutLYRUnicodeString("FileIcon", "text-x-generic");
    const int type = name.SearchLastSubString(".");
    // Cuts at the last dot: "a.b.txt" has it at 3 and becomes "a.b". A dot at 0, as in ".profile",
    // starts the name and cuts nothing.
    row->PutLYRUnicodeString("File", type > 0 ? name.SubString(0, type) : name);
    row->PutLYRUnicodeString("Folder", folder);
    // The row is added under its full path, because the columns show the name without its
    // extension.
    rows->AddItem(LYRString(files->GetMRU(i)), row.Get());
  }
  rows->EndAdd(true);
  list->SetVisibility(list->GetCount() > 0);
}

static void AddApps(LYRCAfrList* listOrNull, std::set<const LYRAfrApp*>& apps) {
  for (int i = 0; listOrNull && i < listOrNull->GetCount(); ++i)
    if (const LYRHandle<l_LYRAfrApp> app = listOrNull->GetAt(i)) apps.insert(app->GetApp());
}

// Hides the list of favourites while it has the same apps as the quadrants together, unless `always`.
static void ShowFavourites(bool always) {
  // The sets ignore order and repeats, so an app in two quadrants counts once. With quadrants
  // holding A and B, favourites {B, A} are hidden, while {A} alone or an empty list is shown.
  LYRCAfrList* list = l_LYRAfrApp::GetFavoriteList();
  std::set<const LYRAfrApp*> favourites, apps;
  AddApps(list, favourites);
  for (const char* quadrant : kQuadrants) AddApps(GetAppsList(quadrant), apps);
  if (list) list->SetVisibility(always || favourites != apps);
}

// Shows the compass of an add-on or, without one, our own lists.
void LYRAfrHomeFrmWin::ShowApps() {
  if (!_viewer || !GetEditor()) return;
  if (!LYRAfrRAZCompassServices::IsCompassVID()) {
    constexpr int kWidth = 480, kWidthOfPage = 800;
    // Comes before the next calls, because they fill and compare the lists that this one sets up.
    LYRAfrListAppsController::LoadApps();
    ShowRecentFiles(true);
    ShowFavourites(false);
    AddCallback(this, l_LYRAfrApp::GetFavoriteList(), LYRAfrModelBase::ModelModified(), &LYRAfrHomeFrmWin::OnFavourites);
    LYRAfrListAppsController::CreateAppsList(
        new LYRDlgCard(_viewer.Get()->GetVizViewer(), "HomeCard", WebCompassMode() ? kWidthOfPage : kWidth));
    for (const char* id : {"LYRAfrLegacyCompassHeaderHdr", "LYRAfrRAZBarHomeHdr"}) {
      // Each header is remembered, so that DeleteWindow can make it available again.
      LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 0);
      if (header) header->BecomeUnavailable();
      _leadHere.emplace_back(header);
    }
    return;
  }
  const auto filter = LYRBaseUnknown_var::Adopt(LYRCreateExternalObject("LYRPLMCompassFilterBase", "", nullptr));
  _compass = LYRAfrRAZCompassServices::CreateRAZCompass(this, _viewer.Get()->GetVizViewer(), "LYRPLMCompass",
                                                        GetEditor()->GetCSO(), filter.Get(), 0);
}

// A list of favourites that shows must not vanish when the user drops the last missing app there.
void LYRAfrHomeFrmWin::OnFavourites(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  const LYRCAfrList* favourites = l_LYRAfrApp::GetFavoriteList();
  // Passes the present visibility as `always`: a visible list stays visible, while a hidden one
  // may appear once its apps differ from those of the quadrants.
  ShowFavourites(favourites && favourites->GetVisibility());
}

void LYRAfrHomeFrmWin::DeleteWindow() {
  if (_viewer) {
    // Unsubscribed before the lists change below, so that OnFavourites is not called for a window
    // that is being taken down.
    RemoveSubscriberCallbacks(this, l_LYRAfrApp::GetFavoriteList());
    UnsetViewerSelectable(_viewer.Get());
    // Takes the panel off the card while the viewer still exists; the panel itself lives on for
    // its next place.
    LYRAfrListAppsController::HideAppsList();
    // The exchange empties the member, so no header is released twice. Headers that have gone
    // meanwhile are skipped.
    for (const LYRWeak<LYRCommandHeader>& header : std::exchange(_leadHere, {}))
      if (header) header.Get()->BecomeAvailable();
    ShowRecentFiles(false);
    ShowFavourites(true);
  }
  _viewer = nullptr;
  // The member is null before the compass is told to leave, so a nested or second call finds
  // nothing to remove.
  if (const LYRHandle<LYRIAfrVIDCompass> compass = std::exchange(_compass, nullptr)) {
    compass->RemoveFromWindow(this);
    compass->Clean();
  }
  LYRFrmWindow::DeleteWindow();
}

// Closes later: the layout is still in LYRFrmLayout::ActivateWindow, where the new window is not the current one yet.
void LYRAfrHomeFrmWin::OnWindowDeactivated(LYRCallbackEvent, void* window, LYRNotification*, void*, LYRCallback) {
  // Hands over the editor instead of this window, which may no longer exist when the idle call
  // comes.
  if (window == this) LYRWhenIdle<&CloseUnlessBack>(GetEditor());
}

// If the user goes to a document and returns before the idle call, the home window is current
// again and stays open. Another home window does not count, since its editor differs. Without a
// layout Find gives null, so the layout is not used after that.
void LYRAfrHomeFrmWin::CloseUnlessBack(LYRFrmEditor* editor) {
  const LYRAfrHomeFrmWin* home = Find();
  const bool isBack = home && home->GetEditor() == editor && LYRFrmLayout::GetCurrentLayout()->GetCurrentWindow() == home;
  if (!isBack) editor->Close();
}

HRESULT LYRAfrCreateHomeWindow(LYRFrmWindow*& window, const unsigned char& tryCoachMark, const unsigned char& closesWhenLeft) {
  if (!LYRAfrIsQ3SignatureOn()) return E_FAIL;
  if (tryCoachMark) LYRAfrDisplayCoachMark(0);
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  // Checked before anything is created, so a failure leaves no editor or window behind, and
  // `window` keeps its value.
  if (!layout) return E_FAIL;
  auto* editor = new LYRFrmObjectEditor(nullptr);
  auto* home = new LYRAfrHomeFrmWin("Home", editor, closesWhenLeft);
  home->BuildViewer();
  layout->SetCurrentWindow(home);
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame())
    frame->UnsetCurrentWorkshop();  // it belongs to a document behind this window

  const LYRPathElement path(LYRNew<LYRObject>("USXPHomeObj").Get());  // an add-on may bring commands for this object
  editor->SetActivePath(path);
  editor->SetUIActiveObject(path);
  home->ShowApps();
  // Comes last, because the window and its card were put up after the coach mark.
  LYRAfrBringCoachMarkToFront();
  window = home;
  return S_OK;
}

class LYRAfrHomePageCmd : public LYRCommand {  // brings the home window back
  LYR_CLASS(LYRAfrHomePageCmd)
 public:
  LYRAfrHomePageCmd() : LYRCommand(nullptr, ClassName()) {
    // All the work is done in the constructor, so the command can ask for its destruction before
    // it starts.
    RequestDelayedDestruction();
    LYRFrmWindow* window = nullptr;
    LYRAfrCreateorGetStartWindow(window, 1, 1);
  }
};
LYR_DEFINE_CLASS(LYRAfrHomePageCmd, LYRCommand)
LYR_CREATOR(LYRAfrHomePageCmd)
