#pragma once

#include "LYRAfrFrameLayoutServices.h"

class LYRViewer;

// The window manager of the immersive frame: tabs, pages and places of document windows. An add-on brings it; without one the
// windows stand side by side in the main window, as the layout puts them.
class LYRIAfrWindowManager : public LYREventSubscriber {
  LYR_CLASS(LYRIAfrWindowManager)
 public:
  static LYRIAfrWindowManager* GetInstance();          // null: none is installed
  static LYRIAfrWindowManager* GetOfImmersiveFrame();  // null: none is installed, or the frame is not the immersive one

  virtual LYRBaseUnknown* GetTopBarViewParent() = 0;
  virtual void InitImmersiveLayout() = 0;
  virtual unsigned char IsCurrentWindowIsInActiveTab() { return 1; }
  virtual LYRViewer* GetMainViewer() { return nullptr; }
  virtual void PlaceContainerView(LYRFrmWindow* currentWindow, const LYRBaseUnknown_var& view) = 0;
  virtual void SetMainWindowVisibility(int visibility, const LYRDlgRect& place) = 0;

  // Tabs
  virtual void ContextTabActivated(LYRBaseUnknown* tab) = 0;
  virtual int SetsWindowOfTab() = 0;        // 0: the frame makes the tab's window current
  virtual int KeepsEditorOfEmptyTab() = 0;  // 0: a tab left without a window leaves the frame without editor and workshop
  virtual void MoveWindowTo(LYRFrmWindow* window, LYRFrmWindow* reference, LYRAfrSnapAlignment alignment) = 0;
  virtual void MoveIntoNewTab(LYRFrmWindow* window) = 0;

  // Pages of the dashboard
  virtual void SetDashboardPageMaximizedState(LYRFrmWindow* window, unsigned char maximized) = 0;
  virtual void GetDashboardPageMaximizedState(LYRFrmWindow* window, unsigned char& maximized) = 0;
  virtual void DisableDashboardPageCreation() = 0;
  virtual void EnableDashboardPageCreation() = 0;
  virtual HRESULT StreamDashboard(LYRListPtrLYRFrmWindow* windows, LYRUnicodeString& stored) = 0;
  virtual HRESULT RestoreDashboard(const LYRListPtrLYRFrmWindow& windows, const LYRUnicodeString& stored) = 0;

  virtual void ExitBegins() = 0;

 protected:
  static void SetInstance(LYRIAfrWindowManager* managerOrNull);  // takes no reference
};

// While it lives, new windows get no pages in the dashboard.
class LYRAfrDisableDashboardPageCreation {
 public:
  LYRAfrDisableDashboardPageCreation();
  ~LYRAfrDisableDashboardPageCreation();
  LYRAfrDisableDashboardPageCreation(const LYRAfrDisableDashboardPageCreation&) = delete;
  LYRAfrDisableDashboardPageCreation& operator=(const LYRAfrDisableDashboardPageCreation&) = delete;
};
