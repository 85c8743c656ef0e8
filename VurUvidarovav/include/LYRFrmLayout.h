#pragma once

#include "LYRDlgPlainControls.h"

class LYRDlgDocument;
class LYRDlgWindow;
class LYRFrmEditor;
class LYRFrmMenuManager;
class LYRFrmViewManager;
class LYRFrmWindow;

enum LYRFrmWindowState { LYRFrmWindowMinimized, LYRFrmWindowNormal, LYRFrmWindowMaximized };
typedef LYRList<LYRFrmWindow*> LYRListPtrLYRFrmWindow;

// The document windows of the main window: which there are, in which order they were used, which one is current.
//
// To hear the events of LYRFrmWindow and LYRFrmEditor, subscribe on the current layout. The `publisher` that your method gets is
// the window or the editor. Where an event differs, the comment beside it says so.
class LYRFrmLayout : public LYRDlgFrame {
  LYR_CLASS(LYRFrmLayout)
 public:
  explicit LYRFrmLayout(LYRDialog* viewerFrame);
  static LYRFrmLayout* GetCurrentLayout();  // null before the main window is built, and after its end
  static void AnnounceOnLayout(LYRCallbackEvent event, LYRBaseUnknown* senderOrNull = nullptr);  // on the current one

  inline static LYRDlgWindow* applicationWindow = nullptr;  // the main window, while there is a layout
  static LYRUnicodeString& applicationName();               // title of the main window when the layout was made

  LYRFrmWindow* GetCurrentWindow() const;
  static LYRFrmWindow* FindCurrentWindow();  // that of the current layout. Null: there is no window, or no layout
  // Restores a minimized window, makes it current and puts it in front. Null: the one used last.
  void SetCurrentWindow(LYRFrmWindow* windowOrNull);
  static void ShowNewWindow(LYRFrmWindow* windowOrNull);  // makes it current; null, or no layout: nothing
  // Called by a window that becomes current: makes its editor current, with the path that was active there, as one change.
  void ActivateEditor(LYRFrmEditor* editor);

  enum Filter { All, NotMinimized, Minimized, OfCurrentTab };  // tabs are those of LYRFrmContext; without them: no window
  enum Order { AsStored, OldestFirst, LatestFirst, LatestFirstWithoutUnused };
  // A list that changes with the next call, and with the windows: copy it before a loop that activates or closes them.
  const LYRListPtrLYRFrmWindow& GetWindowList(int filter, int order);
  int GetWindowCount(int filter) const;  // NotMinimized: without the maximized ones
  static int GetWindowIDCount() { return -1; }
  void UpdateWindowList();  // numbers windows of one name, and shows the list in the menu
  // Asks the LYRIAfrWindowManager, if there is one, to put the windows one below the other (mode 0) or side by side.
  void GroupWindows(const LYRListPtrLYRFrmWindow& windows, int mode);

  // Arrangement. Modes are those of LYRDlgDocument. Either all windows are maximized or none.
  void FrmMDICascade(int mode);
  void FrmMDITile(int mode);
  void FrmMDIIconArrange();
  void FrmMDIMaximize(LYRFrmWindow* window);
  void FrmMDIMinimize(LYRFrmWindow* window);
  void FrmMDIRestore(LYRFrmWindow* window);
  void FrmMDINext(LYRFrmWindow* window);  // activates the window after the active one, not after `window`. Null: does nothing
  void FrmMDIPrevious(LYRFrmWindow* window);
  void FrmMDIClose(LYRFrmWindow* window);

  LYRFrmViewManager* GetViewManager() const;  // the panel of named views
  const char* GetResourceFilename(int level) override;

 protected:
  ~LYRFrmLayout() override;

 private:
  friend class LYRFrmWindow;
  void ActivateWindow(LYRFrmWindow* windowOrNull);  // the only way to become current
  LYRFrmWindow* ChooseWindow();                     // the one that ActivateWindow takes when it gets null
  void AddWindow(LYRFrmWindow* window);
  void RemoveWindow(LYRFrmWindow* window);
  void WindowCB(LYRCallbackEvent event, void* window, LYRNotification* n, void* clientData, LYRCallback id);
  void NameWindows(const LYRListPtrLYRFrmWindow& group, int& number);
  void BringToFront(LYRFrmWindow* window);
  void LeaveMaximized();
  void SetAllStates(LYRFrmWindowState state);
  static int IncreaseOrder(const LYRFrmWindow* a, const LYRFrmWindow* b);  // for QuickSort: the one activated earlier comes first
  static int DecreaseOrder(const LYRFrmWindow* a, const LYRFrmWindow* b);

  LYRListPtrLYRFrmWindow _windows, _result;
  LYRWeak<LYRFrmWindow> _current;
  LYRWeak<LYRDlgDocument> _mainWindow;
  LYRWeak<LYRFrmMenuManager> _menuManager;
  LYRWeak<LYRFrmViewManager> _viewManager;
};
