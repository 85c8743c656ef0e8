#pragma once

#include "LYRFrmLayout.h"

// How a window is put beside another one. The places are the window manager's.
enum LYRAfrSnapAlignment { LYRAfrSnapBeside = 1, LYRAfrSnapBelow = 4 };

// Which tab of windows is current: its name, empty when none is.
class LYRFrmContextIdNotification : public LYRNotification {
  LYR_CLASS(LYRFrmContextIdNotification)
 public:
  explicit LYRFrmContextIdNotification(const LYRString& name) : _name(name) {}
  const LYRString& GetContextId() const { return _name; }

 private:
  const LYRString _name;
};

// Announces what happens to the windows as a whole, and hands requests to the window manager. Without one they do nothing.
// The main window makes it; there is one at a time.
class LYRAfrFrameLayoutServices : public LYRCallbackManager {
  LYR_CLASS(LYRAfrFrameLayoutServices)
 public:
  LYRAfrFrameLayoutServices();
  static LYRAfrFrameLayoutServices* GetLYRAfrFrameLayoutServices();  // null before the main window is built

  LYR_EVENT(CONTEXT_ID_CHANGED)                           // another tab of windows is current: LYRFrmContextIdNotification
  LYR_EVENT(WINDOW_NAME_CHANGED)                          // on the layout; the window is the sender
  static LYRCallbackEvent FILE_DROPPED_ON_APPLICATION();  // on the main window, before it acts on it
  static LYRCallbackEvent AFR_OBJECT_EDITION();           // another object has become active
  static LYRCallbackEvent ApplicationFrameMoved();
  static LYRCallbackEvent ApplicationFrameResized();

  void MoveIntoNewTab(LYRFrmWindow* window);
  void MoveWindowTo(LYRFrmWindow* window, LYRFrmWindow* reference, LYRAfrSnapAlignment alignment);
  void SetDashboardPageMaximizedState(LYRFrmWindow* window, unsigned char maximized);
  HRESULT StreamDashboard(LYRListPtrLYRFrmWindow* windows, LYRUnicodeString& stored);
  HRESULT RestoreDashboard(const LYRListPtrLYRFrmWindow& windows, const LYRUnicodeString& stored);
  void TileInActiveTabPage(int mode);  // 0 vertical, 1 horizontal, 2 grid
  void TileInEachTabPage(int mode);
  void TileListInNewTabPage(LYRListPtrLYRBaseUnknown& windows, int mode);

  // The main window
  void Resize(int width, int height);
  void SetDimensions(int x, int y, int width, int height);
  void SetPosition(int x, int y);

 protected:
  ~LYRAfrFrameLayoutServices() override;

 private:
  void WindowMovedCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
  void WindowResizedCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
};
