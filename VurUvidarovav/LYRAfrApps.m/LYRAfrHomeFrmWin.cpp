#include "LYRAfrHomeFrmWin.h"

#include "GetNLSMessage.h"
#include "LYRAfrCoachMark.h"
#include "LYRAfrFrameServices.h"
#include "LYRAfrListAppsController.h"
#include "LYRAfrRAZCompassServices.h"
#include "LYRAfrSwitches.h"
#include "LYRApplication.h"
#include "LYRApplicationFrame.h"
#include "LYRFrmObjectEditor.h"
#include "LYRISO.h"
#include "LYRNavigation3DViewer.h"
#include "LYRPathElement.h"
#include "LYRVizViewer.h"

LYR_DEFINE_CLASS(LYRAfrHomeFrmWin, LYRFrmWindow)

LYRAfrHomeFrmWin::LYRAfrHomeFrmWin(const LYRString& name, LYRFrmEditor* editor, const unsigned char& closesWhenLeft)
    : LYRFrmWindow(name, editor) {
  SetBaseName(GetNLSMessage("LYRAfrHomeFrmWin", "Title"));
  if (closesWhenLeft)
    AddCallback(this, LYRFrmLayout::GetCurrentLayout(), WINDOW_DEACTIVATED(), &LYRAfrHomeFrmWin::OnWindowDeactivated);
}

LYRAfrHomeFrmWin* LYRAfrHomeFrmWin::Find() {
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  if (!layout) return nullptr;
  for (LYRFrmWindow* window : layout->GetWindowList(LYRFrmLayout::All, LYRFrmLayout::AsStored)) {
    if (auto* home = LYRSysDynamicCast<LYRAfrHomeFrmWin>(window)) return home;
  }
  return nullptr;
}

void LYRAfrHomeFrmWin::ForEachInteractiveSet(void (LYRISO::*change)(LYR3DViewer*)) {
  LYRFrmEditor* editor = GetEditor();
  if (!editor || !_viewer) return;
  for (LYRISO* set : {editor->GetISO(), editor->GetFurtiveISO(), editor->GetBackgrdISO()}) {
    if (set) (set->*change)(_viewer.Get());
  }
}

void LYRAfrHomeFrmWin::BuildViewer() {
  constexpr int kMaterial = 0x8, kEdges = 0x2;
  constexpr float kGrey = 225.f / 255;
  auto* viewer = new LYRNavigation3DViewer(this, "Home3DViewer", 0, 768, 1024);
  _viewer = viewer;
  SetViewer(viewer);
  viewer->SetPickEditor();
  viewer->SetPreselectModeOn();
  viewer->SetViewMode(kMaterial, 1);
  viewer->SetViewMode(kEdges, 0);
  viewer->SetDrillSelectorOn(0);
  viewer->SetReferenceAxis(0);
  LYRFrmWindow::SetBackgroundColor(kGrey, kGrey, kGrey);
  viewer->Reframe();
  Attach4Sides(viewer);
  SetViewerSelectable(viewer);
  ForEachInteractiveSet(&LYRISO::AddViewer);
}

// An add-on's compass, or else the lists that it would show.
void LYRAfrHomeFrmWin::ShowApps() {
  if (!_viewer || !GetEditor()) return;
  if (!LYRAfrRAZCompassServices::IsCompassVID()) {
    constexpr int kMargin = 24;
    LYRVizViewer* place = _viewer.Get()->GetVizViewer();
    LYRAfrListAppsController::CreateAppsList(place);
    if (LYRDialog* lists = place->GetChild(0)) lists->SetRectPosition(kMargin, kMargin);
    return;
  }
  const auto filter = LYRBaseUnknown_var::Adopt(LYRCreateExternalObject("LYRPLMCompassFilterBase", "", nullptr));
  _compass = LYRAfrRAZCompassServices::CreateRAZCompass(this, _viewer.Get()->GetVizViewer(), "LYRPLMCompass",
                                                        GetEditor()->GetCSO(), filter.Get(), 0);
}

void LYRAfrHomeFrmWin::DeleteWindow() {
  if (_viewer) {
    UnsetViewerSelectable(_viewer.Get());
    ForEachInteractiveSet(&LYRISO::RemoveViewer);
    LYRAfrListAppsController::HideAppsList();
  }
  _viewer = nullptr;
  if (const LYRHandle<LYRIAfrVIDCompass> compass = std::exchange(_compass, nullptr)) {
    compass->RemoveFromWindow(this);
    compass->Clean();
  }
  LYRFrmWindow::DeleteWindow();
}

// Not at once: the window that comes is not the current one yet, and who was the current one before it has to hear that.
void LYRAfrHomeFrmWin::OnWindowDeactivated(LYRCallbackEvent, void* window, LYRNotification*, void*, LYRCallback) {
  LYRApplication* application = LYRApplication::MainApplication();
  if (window == this && application) application->Subscribe(1, GetEditor(), &CloseEditor);
}

void LYRAfrHomeFrmWin::CloseEditor(LYRBaseUnknown* editor, void*) {
  LYRApplication::MainApplication()->RemoveSubscribe(1, editor, &CloseEditor);
  const LYRAfrHomeFrmWin* home = Find();
  const bool isBack = home && home->GetEditor() == editor && LYRFrmLayout::GetCurrentLayout()->GetCurrentWindow() == home;
  if (!isBack) static_cast<LYRFrmEditor*>(editor)->Close();
}

// Opening it

HRESULT LYRAfrCreateHomeWindow(LYRFrmWindow*& window, const unsigned char& tryCoachMark, const unsigned char& closesWhenLeft) {
  if (!LYRAfrIsQ3SignatureOn()) return E_FAIL;
  if (tryCoachMark && SUCCEEDED(LYRAfrDisplayCoachMark(0))) return S_OK;
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  if (!layout) return E_FAIL;
  auto* editor = new LYRFrmObjectEditor(nullptr);
  auto* home = new LYRAfrHomeFrmWin("Home", editor, closesWhenLeft);
  home->BuildViewer();
  layout->SetCurrentWindow(home);
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) frame->UnsetCurrentWorkshop();  // that of a document behind it

  const LYRPathElement path(LYRNew<LYRObject>("USXPHomeObj").Get());  // an add-on may bring it commands
  editor->SetActivePath(path);
  editor->SetUIActiveObject(path);
  home->ShowApps();
  LYRAfrBringCoachMarkToFront();
  window = home;
  return S_OK;
}

class LYRAfrHomePageCmd : public LYRCommand {  // brings the home window back
  LYR_CLASS(LYRAfrHomePageCmd)
 public:
  LYRAfrHomePageCmd() : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    LYRFrmWindow* window = nullptr;
    LYRAfrCreateorGetStartWindow(window, 1, 1);
  }
};
LYR_DEFINE_CLASS(LYRAfrHomePageCmd, LYRCommand)
LYR_CREATOR(LYRAfrHomePageCmd)
