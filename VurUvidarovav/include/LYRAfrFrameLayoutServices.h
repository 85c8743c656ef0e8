#pragma once

#include "LYRFrmLayout.h"

// On which side of another window the window manager puts a window.
enum LYRAfrSnapAlignment { LYRAfrSnapBeside = 1, LYRAfrSnapBelow = 4 };

// Comes with CONTEXT_ID_CHANGED. GetContextId is the name of the current tab, such as "Context_Tab_0"; empty: there is none.
class LYRFrmContextIdNotification : public LYRNotification {
  LYR_CLASS(LYRFrmContextIdNotification)
 public:
  explicit LYRFrmContextIdNotification(const LYRString& name) : _name(name) {}
  const LYRString& GetContextId() const { return _name; }

 private:
  const LYRString _name;
};

// Announces events of the main window, and hands requests for document windows to the window manager (LYRIAfrWindowManager).
// Without a window manager the requests do nothing. The main window makes the one object of this class.
class LYRAfrFrameLayoutServices : public LYRCallbackManager {
  LYR_CLASS(LYRAfrFrameLayoutServices)
 public:
  LYRAfrFrameLayoutServices();
  static LYRAfrFrameLayoutServices* GetLYRAfrFrameLayoutServices();  // null before the main window is built

  // Events. Subscribe to them on this object, unless the comment of the event names another one. To get the main window, call
  // LYRApplicationFrame::FindApplicationDocument, not GetMainWindow.
  LYR_EVENT(CONTEXT_ID_CHANGED)                           // another tab of windows is current: LYRFrmContextIdNotification
  LYR_EVENT(WINDOW_NAME_CHANGED)                          // on the current LYRFrmLayout; the callback's `publisher` is the window
  static LYRCallbackEvent FILE_DROPPED_ON_APPLICATION();  // on the main window, before anybody takes the file; without its name
  static LYRCallbackEvent AFR_OBJECT_EDITION();           // the active or UI-active path of an editor (LYRActiveObject) was set
  static LYRCallbackEvent ApplicationFrameMoved();
  static LYRCallbackEvent ApplicationFrameResized();

  void MoveIntoNewTab(LYRFrmWindow* window);
  void MoveWindowTo(LYRFrmWindow* window, LYRFrmWindow* reference, LYRAfrSnapAlignment alignment);
  // The dashboard: the pages in which the window manager shows document windows. StreamDashboard writes their arrangement into
  // `stored`, and RestoreDashboard restores it from there. The window manager decides how it uses `windows`. E_FAIL: there is no
  // window manager.
  void SetDashboardPageMaximizedState(LYRFrmWindow* window, unsigned char maximized);
  HRESULT StreamDashboard(LYRListPtrLYRFrmWindow* windows, LYRUnicodeString& stored);
  HRESULT RestoreDashboard(const LYRListPtrLYRFrmWindow& windows, const LYRUnicodeString& stored);
  void TileInActiveTabPage(int mode);  // 0 side by side, 1 one under the other, 2 in a grid
  void TileInEachTabPage(int mode);
  void TileListInNewTabPage(LYRListPtrLYRBaseUnknown& windows, int mode);

  // Size and place of the main window
  void Resize(int width, int height);
  void SetDimensions(int x, int y, int width, int height);
  void SetPosition(int x, int y);

 protected:
  ~LYRAfrFrameLayoutServices() override;

 private:
  void WindowMovedCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
  void WindowResizedCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
};
