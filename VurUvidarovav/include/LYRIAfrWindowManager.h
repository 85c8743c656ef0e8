#pragma once

#include "LYRAfrFrameLayoutServices.h"

class LYRViewer;

// The window manager of the immersive frame: tabs, pages and places of document windows. An add-on brings it; without one the
// windows stand in the main window as the layout puts them. A manager that tiles the windows itself also has the
// interface LYRIAfrVIDWindowLayoutManager (LYRAfrBarInterfaces.h).
class LYRIAfrWindowManager : public LYREventSubscriber {
  LYR_CLASS(LYRIAfrWindowManager)
 public:
  static LYRIAfrWindowManager* GetInstance();          // null: none is installed
  static LYRIAfrWindowManager* GetOfImmersiveFrame();  // null: none is installed, or the frame is not the immersive one

  virtual LYRBaseUnknown* GetTopBarViewParent() = 0;  // the LYRDialog that the top bar goes into; null: the frame places it
  virtual void InitImmersiveLayout() = 0;             // called when the layout is made, and again when the session begins
  // Asked when the workbench changes. 0: an LYRIWorkbenchTransition gets "General" as former workshop and workbench.
  virtual unsigned char IsCurrentWindowIsInActiveTab() { return 1; }
  virtual LYRViewer* GetMainViewer() { return nullptr; }  // for the page that introduces the program; null: it gets a window
  // Places the action bar, an LYRDialog that the frame has just made. currentWindow may be null.
  virtual void PlaceContainerView(LYRFrmWindow* currentWindow, const LYRBaseUnknown_var& actionBar) = 0;
  // The frame has shown or hidden the main window: LYRDlgShown or LYRDlgHidden.
  virtual void SetMainWindowVisibility(int visibility, const LYRDlgRect& place) = 0;

  // Tabs: see LYRFrmContext::AddContext
  virtual void ContextTabActivated(LYRBaseUnknown* tab) = 0;  // the frame has made the tab's window current
  // 1: the manager makes a tab's window current, not the frame. ContextTabActivated is not called then.
  virtual int SetsWindowOfTab() = 0;
  virtual int KeepsEditorOfEmptyTab() = 0;  // 0: a tab left without a window leaves the frame without editor and workshop
  virtual void MoveWindowTo(LYRFrmWindow* window, LYRFrmWindow* reference, LYRAfrSnapAlignment alignment) = 0;
  virtual void MoveIntoNewTab(LYRFrmWindow* window) = 0;

  // The dashboard: the pages that show document windows. StreamDashboard writes their arrangement into `stored`, and
  // RestoreDashboard restores it. Add-ons call both through LYRAfrFrameLayoutServices. What they have to pass as `windows` is up
  // to your manager.
  virtual void SetDashboardPageMaximizedState(LYRFrmWindow* window, unsigned char maximized) = 0;
  virtual void GetDashboardPageMaximizedState(LYRFrmWindow* window, unsigned char& maximized) = 0;
  virtual void DisableDashboardPageCreation() = 0;  // until EnableDashboardPageCreation was called as often
  virtual void EnableDashboardPageCreation() = 0;
  virtual HRESULT StreamDashboard(LYRListPtrLYRFrmWindow* windows, LYRUnicodeString& stored) = 0;
  virtual HRESULT RestoreDashboard(const LYRListPtrLYRFrmWindow& windows, const LYRUnicodeString& stored) = 0;

  virtual void ExitBegins() = 0;  // called by LYRAfrBeginExitTransaction

 protected:
  static void SetInstance(LYRIAfrWindowManager* managerOrNull);  // before the session begins; takes no reference
};

// While it lives, new windows get no pages in the dashboard.
class LYRAfrDisableDashboardPageCreation {
 public:
  LYRAfrDisableDashboardPageCreation();
  ~LYRAfrDisableDashboardPageCreation();
  LYRAfrDisableDashboardPageCreation(const LYRAfrDisableDashboardPageCreation&) = delete;
  LYRAfrDisableDashboardPageCreation& operator=(const LYRAfrDisableDashboardPageCreation&) = delete;
};
