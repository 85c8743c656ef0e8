#include "LYRFrmAuxWindow.h"

#include "LYRAfrWindowPrivateServices.h"
#include "LYRCommandSelector.h"
#include "LYRDlgDecorator.h"
#include "LYRDlgDocument.h"
#include "LYRFrmEditor.h"
#include "LYRFrmMenuManager.h"
#include "LYRFrmViewerFrame.h"
#include "LYRViewer.h"

LYR_DEFINE_CLASS(LYRFrmAuxWindow, LYRDlgDialog)
LYR_DEFINE_EVENT(LYRFrmAuxWindow, AUXWINDOW_CREATED)
LYR_DEFINE_EVENT(LYRFrmAuxWindow, AUXWINDOW_DELETED)
LYR_DEFINE_EVENT(LYRFrmAuxWindow, AUXWINDOW_ACTIVATED)
LYR_DEFINE_EVENT(LYRFrmAuxWindow, AUXWINDOW_DEACTIVATED)
LYR_DEFINE_EVENT(LYRFrmAuxWindow, AUXWINDOW_MAXIMIZED)
LYR_DEFINE_EVENT(LYRFrmAuxWindow, AUXWINDOW_MINIMIZED)
LYR_DEFINE_EVENT(LYRFrmAuxWindow, AUXWINDOW_RESTORED)
LYR_DEFINE_EVENT(LYRFrmAuxWindow, AUXWINDOW_MOVED)
LYR_DEFINE_EVENT(LYRFrmAuxWindow, AUXWINDOW_RESIZED)
LYR_DEFINE_EVENT(LYRFrmAuxWindow, VIEWER_ACTIVATED)
LYR_DEFINE_EVENT(LYRFrmAuxWindow, VIEWER_SELECTED)
LYR_DEFINE_EVENT(LYRFrmAuxWindow, VIEWPOINT_CHANGED)

// What the user does with the window, the event that is announced then, and the function of the main window that carries it out.
struct LYRFrmAuxWindow::Arrangement {
  LYRNotification* (*notification)();
  LYRCallbackEvent (*event)();
  void (LYRDlgDocument::*arrange)(LYRDlgDialog*) = nullptr;  // null: it is moved or resized already
  LYRFrmWindowState state = LYRFrmWindowNormal;
};

const LYRFrmAuxWindow::Arrangement LYRFrmAuxWindow::kArrangements[] = {
    {&GetMDIRestoreNotification, &AUXWINDOW_RESTORED, &LYRDlgDocument::MDIRestore, LYRFrmWindowNormal},
    {&GetMDIMinimizeNotification, &AUXWINDOW_MINIMIZED, &LYRDlgDocument::MDIMinimize, LYRFrmWindowMinimized},
    {&GetMDIMaximizeNotification, &AUXWINDOW_MAXIMIZED, &LYRDlgDocument::MDIMaximize, LYRFrmWindowMaximized},
    {&GetWindMoveNotification, &AUXWINDOW_MOVED},
    {&GetWindSizeNotification, &AUXWINDOW_RESIZED},
};

static LYRDialog* ParentFor(const LYRFrmWindow* mainWindowOrNull) {
  LYRFrmEditor* editor = mainWindowOrNull ? mainWindowOrNull->GetEditor() : nullptr;
  return editor ? static_cast<LYRDialog*>(editor->GetDecorator()) : LYRFrmLayout::applicationWindow;
}

LYRFrmAuxWindow::LYRFrmAuxWindow(LYRFrmWindow* mainWindowOrNull, const LYRUnicodeString& title)
    : LYRDlgDialog(ParentFor(mainWindowOrNull),
                   LYRString("LYRFrmAuxWindow").Append(int(LYRAfrWindowPrivateServices::GenerateNewUniqueWindowID())),
                   LYRDlgMDIChild),
      _mainWindow(mainWindowOrNull),
      _layout(LYRFrmLayout::GetCurrentLayout()) {
  if (LYRFrmEditor* editor = mainWindowOrNull ? mainWindowOrNull->GetEditor() : nullptr) SetFather(editor->GetCommandSelector());
  SetTitle(title);
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRFrmAuxWindow::CloseCB);
  AddAnalyseNotificationCB(this, GetMDIActivateNotification(), &LYRFrmAuxWindow::ActivateCB);
  for (const Arrangement& arrangement : kArrangements) {
    AddAnalyseNotificationCB(this, arrangement.notification(), &LYRFrmAuxWindow::ArrangeCB,
                             const_cast<Arrangement*>(&arrangement));
  }
  if (_layout) AddCallback(this, _layout.Get(), LYRFrmWindow::WINDOW_DEACTIVATED(), &LYRFrmAuxWindow::WindowCB);
  if (mainWindowOrNull) mainWindowOrNull->AddAuxWindow(this);
  Announce(AUXWINDOW_CREATED());
}

LYRFrmAuxWindow::~LYRFrmAuxWindow() {
  if (_mainWindow) _mainWindow.Get()->RemoveAuxWindow(this);
}

LYRCallbackManager* LYRFrmAuxWindow::GetCallbackManager(bool create) {
  return _layout ? _layout.Get()->GetCallbackManager(create) : LYRDlgDialog::GetCallbackManager(create);
}

const char* LYRFrmAuxWindow::GetResourceFilename(int level) {
  return level <= 0 ? "LYRFrmAuxWindow" : LYRDlgDialog::GetResourceFilename(level - 1);
}

LYRFrmWindow* LYRFrmAuxWindow::GetMainWindow() const { return _mainWindow.Get(); }

LYRFrmAuxWindow* LYRFrmAuxWindow::DuplicateWindow() {
  auto* copy = new LYRFrmAuxWindow(GetMainWindow(), "LYRFrmAuxWindowTag");
  InitDuplicatedWindow(copy);
  return copy;
}

void LYRFrmAuxWindow::DeleteWindow() {
  if (std::exchange(_deleted, true)) return;
  if (_mainWindow) _mainWindow.Get()->RemoveAuxWindow(this);
  if (_viewer) LeaveViewer();
  if (_layout) RemoveSubscriberCallbacks(this, _layout.Get());
  Announce(AUXWINDOW_DELETED());
  SetVisibility(LYRDlgHidden);
  RequestDelayedDestruction();
}

// Activation

bool LYRFrmAuxWindow::IsActiveOne() const { return _mainWindow && _mainWindow.Get()->GetActiveAuxWindow() == this; }

void LYRFrmAuxWindow::Activate() {
  if (_viewer) LYRFrmMenuManager::UpdateCommand(_viewer.Get());
  if (LYRFrmWindow* window = _mainWindow.Get()) {
    LYRFrmAuxWindow* other = window->GetActiveAuxWindow();
    if (other && other != this) other->Deactivate();
    window->SetActiveAuxWindow(this);
  }
  Announce(AUXWINDOW_ACTIVATED());
  if (!_viewer) return;
  LYRViewer::SetCurrentViewer(_viewer.Get());
  GetCallbackManager()->DispatchCallbacks(VIEWER_ACTIVATED(), nullptr, _viewer.Get());
}

void LYRFrmAuxWindow::Deactivate() {
  if (IsActiveOne()) _mainWindow.Get()->SetActiveAuxWindow(nullptr);
  Announce(AUXWINDOW_DEACTIVATED());
}

void LYRFrmAuxWindow::WindowCB(LYRCallbackEvent, void* window, LYRNotification*, void*, LYRCallback) {
  if (_mainWindow && window == _mainWindow.Get()) Deactivate();
}

// What the user does with the window

void LYRFrmAuxWindow::CloseCB(LYRCommand*, LYRNotification*, void*) { DeleteWindow(); }

void LYRFrmAuxWindow::ActivateCB(LYRCommand*, LYRNotification*, void*) {
  if (IsReplay() || IsCapture()) return;
  const bool isMainCurrent = _layout && _layout.Get()->GetCurrentWindow() == _mainWindow.Get();
  if (!isMainCurrent || !IsActiveOne()) Activate();
}

void LYRFrmAuxWindow::ArrangeCB(LYRCommand*, LYRNotification*, void* data) {
  const auto& arrangement = *static_cast<const Arrangement*>(data);
  auto* mainWindow = LYRSysDynamicCast<LYRDlgDocument>(LYRFrmLayout::applicationWindow);
  if (!mainWindow || IsReplay() || IsCapture()) return;
  if (arrangement.arrange) {
    (mainWindow->*arrangement.arrange)(this);
    _state = arrangement.state;
  }
  Announce(arrangement.event());
}

// The viewer

LYRViewer* LYRFrmAuxWindow::GetViewer() const { return _viewer.Get(); }

void LYRFrmAuxWindow::SetViewer(LYRViewer* viewer) {
  if (!viewer) return;
  if (_viewer) LeaveViewer();
  _viewer = viewer;
  AddCallback(this, viewer, LYRViewer::VIEWER_SELECTED(), &LYRFrmAuxWindow::SelectedCB);
  AddCallback(this, viewer, LYRViewer::VIEWER_MAINVIEWPOINT_CHANGED(), &LYRFrmAuxWindow::ChangeMainViewpointCB);
  if (IsActiveOne()) GetCallbackManager()->DispatchCallbacks(VIEWER_ACTIVATED(), nullptr, viewer);
}

void LYRFrmAuxWindow::LeaveViewer() {
  RemoveSubscriberCallbacks(this, _viewer.Get());
  if (_viewer.Get()->IsAKindOf("LYRNavigation3DViewer")) _viewer.Get()->EndNavigation();
}

void LYRFrmAuxWindow::SelectedCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  if (_mainWindow && !IsActiveOne()) Activate();
  GetCallbackManager()->DispatchCallbacks(VIEWER_SELECTED(), nullptr, _viewer.Get());
}

void LYRFrmAuxWindow::ChangeMainViewpointCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  LYRFrmMenuManager::UpdateCommand(_viewer.Get());
  Announce(VIEWPOINT_CHANGED());
}

LYRDlgFrame* LYRFrmAuxWindow::GetViewerFrame() {
  if (!_viewerFrame) SetViewerFrame(LYRFrmMakeViewerFrame(this, "LYRFrmAuxWindowViewerFrame"));
  return _viewerFrame.Get();
}

void LYRFrmAuxWindow::SetViewerFrame(LYRDlgFrame* frame) {
  if (!frame) return;
  _viewerFrame = frame;
  LYRFrmPlaceViewerFrame(this, frame);
}

HRESULT LYRFrmAuxWindow::ExecuteCommand(const LYRString& name) {
  if (!_viewer) return E_FAIL;
  LYRFrmMenuManager::ExecuteCommand(_viewer.Get(), name);
  return S_OK;
}
