#pragma once

#include "LYRFrmWindow.h"

// A further window on the document of an LYRFrmWindow. A new one is empty: make a viewer in GetViewerFrame(), attach the document
// to the viewer (LYRVisManager::AttachTo), and pass the viewer to SetViewer. The LYRFrmWindow lists this window, not
// LYRFrmLayout. View commands go to the further viewer while LYRFrmWindow::GetActiveAuxWindow answers this window. Subscribe on
// the layout to hear its events.
class LYRFrmAuxWindow : public LYRDlgDialog {
  LYR_CLASS(LYRFrmAuxWindow)
 public:
  // With an LYRFrmWindow, the new window shows at once. With null it belongs to no LYRFrmWindow, and stays hidden until you call
  // SetVisibility.
  LYRFrmAuxWindow(LYRFrmWindow* mainWindowOrNull, const LYRUnicodeString& title);

  LYR_EVENT(AUXWINDOW_CREATED)
  LYR_EVENT(AUXWINDOW_DELETED)
  LYR_EVENT(AUXWINDOW_ACTIVATED)
  LYR_EVENT(AUXWINDOW_DEACTIVATED)
  LYR_EVENT(AUXWINDOW_MAXIMIZED)
  LYR_EVENT(AUXWINDOW_MINIMIZED)
  LYR_EVENT(AUXWINDOW_RESTORED)
  LYR_EVENT(AUXWINDOW_MOVED)
  LYR_EVENT(AUXWINDOW_RESIZED)
  LYR_EVENT(VIEWER_ACTIVATED)  // the window became active; its viewer is the sender
  LYR_EVENT(VIEWER_SELECTED)   // the user clicked in the viewer, which is the sender
  LYR_EVENT(VIEWPOINT_CHANGED)
  LYRCallbackManager* GetCallbackManager(bool create = true) override;

  virtual LYRFrmAuxWindow* DuplicateWindow();  // makes a plain LYRFrmAuxWindow: override it in a derived class
  virtual void DeleteWindow();
  virtual void Activate();  // does not put it in front: LYRDlgDocument::MDIActivate does
  using LYRDlgDialog::Activate;
  virtual LYRFrmWindow* GetMainWindow() const;
  LYRFrmWindowState GetWindowMDIState() const { return _state; }
  virtual LYRViewer* GetViewer() const;
  virtual void SetViewer(LYRViewer* viewer);
  virtual LYRDlgFrame* GetViewerFrame();  // fills the window; made when asked for
  virtual void SetViewerFrame(LYRDlgFrame* frame);
  virtual HRESULT ExecuteCommand(const LYRString& name);  // a view command; E_FAIL without a viewer
  const char* GetResourceFilename(int level) override;

 protected:
  ~LYRFrmAuxWindow() override;
  virtual void InitDuplicatedWindow(LYRFrmAuxWindow* /*copy*/) {}  // called by DuplicateWindow: give the copy title and viewer
  void SetWindowMDIState(LYRFrmWindowState state) { _state = state; }

 private:
  void Deactivate();
  bool IsActiveOne() const;
  void LeaveViewer();
  struct Arrangement;
  static const Arrangement kArrangements[];
  void CloseCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void ActivateCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void ArrangeCB(LYRCommand* from, LYRNotification* notification, void* arrangement);
  void WindowCB(LYRCallbackEvent event, void* window, LYRNotification* n, void* clientData, LYRCallback id);
  void SelectedCB(LYRCallbackEvent event, void* viewer, LYRNotification* n, void* clientData, LYRCallback id);
  void ChangeMainViewpointCB(LYRCallbackEvent event, void* viewer, LYRNotification* n, void* clientData, LYRCallback id);

  LYRWeak<LYRFrmWindow> _mainWindow;
  LYRWeak<LYRFrmLayout> _layout;
  LYRWeak<LYRViewer> _viewer;
  LYRWeak<LYRDlgFrame> _viewerFrame;
  LYRFrmWindowState _state = LYRFrmWindowNormal;
  bool _deleted = false;
};
