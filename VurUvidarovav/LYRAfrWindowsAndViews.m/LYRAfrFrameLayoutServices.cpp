#include "LYRAfrFrameLayoutServices.h"

#include "LYRAfrBarInterfaces.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRIAfrWindowManager.h"

LYR_DEFINE_CLASS(LYRFrmContextIdNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRAfrFrameLayoutServices, LYRCallbackManager)
LYR_DEFINE_EVENT(LYRAfrFrameLayoutServices, CONTEXT_ID_CHANGED)
LYR_DEFINE_EVENT(LYRAfrFrameLayoutServices, WINDOW_NAME_CHANGED)

namespace {

LYRAfrFrameLayoutServices* theServices = nullptr;

LYRApplicationDocument* MainWindow() { return LYRApplicationFrame::FindApplicationDocument(); }

template <class... Parameters, class... Arguments>
void Tile(void (LYRIAfrVIDWindowLayoutManager::*tile)(Parameters...), Arguments&&... arguments) {
  const LYRIAfrVIDWindowLayoutManager_var layout = LYRIAfrWindowManager::GetInstance();
  if (layout) (layout.Get()->*tile)(arguments...);
}

}  // namespace

LYRAfrFrameLayoutServices::LYRAfrFrameLayoutServices() {
  theServices = this;
  LYRApplicationDocument* window = MainWindow();
  if (!window) return;
  AddCallback(this, window, LYRApplicationDocument::DOCUMENT_WINDOW_RESIZED(), &LYRAfrFrameLayoutServices::WindowResizedCB);
  AddCallback(this, window, LYRApplicationDocument::DOCUMENT_WINDOW_MOVED(), &LYRAfrFrameLayoutServices::WindowMovedCB);
}

LYRAfrFrameLayoutServices::~LYRAfrFrameLayoutServices() {
  if (theServices == this) theServices = nullptr;
}

LYRAfrFrameLayoutServices* LYRAfrFrameLayoutServices::GetLYRAfrFrameLayoutServices() { return theServices; }

LYRCallbackEvent LYRAfrFrameLayoutServices::FILE_DROPPED_ON_APPLICATION() {
  static const LYRCallbackEvent event = LYRRegistry::AddEvent("FILE DROPPED ON APPLICATION");
  return event;
}
LYRCallbackEvent LYRAfrFrameLayoutServices::AFR_OBJECT_EDITION() {
  static const LYRCallbackEvent event = LYRRegistry::AddEvent("Object double clicked");
  return event;
}
LYRCallbackEvent LYRAfrFrameLayoutServices::ApplicationFrameMoved() {
  static const LYRCallbackEvent event = LYRRegistry::AddEvent("ApplicationFrame Moved");
  return event;
}
LYRCallbackEvent LYRAfrFrameLayoutServices::ApplicationFrameResized() {
  static const LYRCallbackEvent event = LYRRegistry::AddEvent("ApplicationFrame Resized");
  return event;
}

void LYRAfrFrameLayoutServices::WindowMovedCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  DispatchCallbacks(ApplicationFrameMoved(), nullptr, this);
}
void LYRAfrFrameLayoutServices::WindowResizedCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  DispatchCallbacks(ApplicationFrameResized(), nullptr, this);
}

// Requests to the window manager

void LYRAfrFrameLayoutServices::MoveIntoNewTab(LYRFrmWindow* window) {
  if (LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetInstance()) manager->MoveIntoNewTab(window);
}
void LYRAfrFrameLayoutServices::MoveWindowTo(LYRFrmWindow* window, LYRFrmWindow* reference, LYRAfrSnapAlignment alignment) {
  if (LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetInstance()) manager->MoveWindowTo(window, reference, alignment);
}
void LYRAfrFrameLayoutServices::SetDashboardPageMaximizedState(LYRFrmWindow* window, unsigned char maximized) {
  if (LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetInstance()) {
    manager->SetDashboardPageMaximizedState(window, maximized);
  }
}
HRESULT LYRAfrFrameLayoutServices::StreamDashboard(LYRListPtrLYRFrmWindow* windows, LYRUnicodeString& stored) {
  LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetInstance();
  return manager ? manager->StreamDashboard(windows, stored) : E_FAIL;
}
HRESULT LYRAfrFrameLayoutServices::RestoreDashboard(const LYRListPtrLYRFrmWindow& windows, const LYRUnicodeString& stored) {
  LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetInstance();
  return manager ? manager->RestoreDashboard(windows, stored) : E_FAIL;
}
void LYRAfrFrameLayoutServices::TileInActiveTabPage(int mode) { Tile(&LYRIAfrVIDWindowLayoutManager::TileActiveTabPage, mode); }
void LYRAfrFrameLayoutServices::TileInEachTabPage(int mode) { Tile(&LYRIAfrVIDWindowLayoutManager::TileEachTabPage, mode); }
void LYRAfrFrameLayoutServices::TileListInNewTabPage(LYRListPtrLYRBaseUnknown& windows, int mode) {
  Tile(&LYRIAfrVIDWindowLayoutManager::TileListInNewTabPage, windows, mode);
}

// The main window

void LYRAfrFrameLayoutServices::Resize(int width, int height) {
  LYRApplicationDocument* window = MainWindow();
  if (!window) return;
  const LYRDlgRect place = window->GetRectDimensions();
  window->SetRectDimensions({place.x, place.y, width, height});
}
void LYRAfrFrameLayoutServices::SetDimensions(int x, int y, int width, int height) {
  if (LYRApplicationDocument* window = MainWindow()) window->SetRectDimensions({x, y, width, height});
}
void LYRAfrFrameLayoutServices::SetPosition(int x, int y) {
  if (LYRApplicationDocument* window = MainWindow()) window->SetRectPosition(x, y);
}
