#pragma once

#include <vector>

#include "LYRBase.h"

class LYRCmdWorkbench;
class LYRCmdWorkshop;
class LYRFrmEditor;
class LYRFrmWindow;
class LYRPathElement;

// What the user works on: the current editor, window, workshop, workbench and app, and the paths of the editor's active objects.
// There is one context in the process.
//
// Every change goes through its setters, which call each other. When the outermost one returns, the context announces all that
// has changed: workshop, workbench and app by LYRAfrAccessChangedNotification, editor and paths by events of LYRFrmEditor. So a
// subscriber finds everything changed already.
class LYRFrmContext : public LYRCallbackManager {
  LYR_CLASS(LYRFrmContext)
 public:
  LYRFrmContext();
  static LYRFrmContext* GetContext();  // null before the frame is built

  LYR_EVENT(FrmContextModified)  // the outermost setter is done; the events of what changed follow

  LYRFrmEditor* GetEditor() const;
  LYRFrmWindow* GetWindow() const;
  LYRCmdWorkshop* GetWorkshop() const;
  LYRCmdWorkbench* GetWorkbench() const;
  const LYRList<LYRFrmEditor*>& GetEditorList() const { return _editors; }  // all open ones
  static LYRList<LYRFrmEditor*> GetActiveEditorList();                      // a copy of GetEditorList; empty without a context

  // A name is empty while there is no such workshop, workbench or app. The "next" name is the one that the latest change
  // asked for, even if the change failed.
  const LYRString& GetWorkshopName() const { return _workshopNames.current; }
  const LYRString& GetPreviousWorkshopName() const { return _workshopNames.previous; }
  const LYRString& GetNextWorkshopName() const { return _workshopNames.next; }
  const LYRString& GetWorkbenchName() const { return _workbenchNames.current; }
  const LYRString& GetPreviousWorkbenchName() const { return _workbenchNames.previous; }
  const LYRString& GetNextWorkbenchName() const { return _workbenchNames.next; }
  const LYRString& GetApp() const { return _appNames.current; }
  const LYRString& GetPreviousAppName() const { return _appNames.previous; }
  const LYRString& GetNextAppName() const { return _appNames.next; }

  const LYRPathElement& GetActivePath() const;  // of the current editor; empty without one
  const LYRPathElement& GetUIActivePath() const;

  enum Bit : unsigned {
    Workbench = 0x1,
    Workshop = 0x2,
    WorkbenchName = 0x4,
    WorkshopName = 0x8,
    ActivePath = 0x10,
    UIActivePath = 0x20,
    Window = 0x40,
    Editor = 0x80,
    App = 0x100
  };
  unsigned GetTransaction() const { return _inProgress; }  // bits of the setters that are running; 0 between changes

  // While a setter runs, another call of it does nothing.
  void SetEditor(LYRFrmEditor* editorOrNull);  // window and workshop stay as they are
  void SetWindow(LYRFrmWindow* windowOrNull);
  void SetWorkshop(LYRCmdWorkshop* workshopOrNull, int full);  // full: as in LYRCmdContainer::ClearViews
  void SetWorkshopName(const LYRString& name);                 // builds a workshop that is missing; empty: then none is current
  // workshop null: the current one. A workshop that is not current notes the workbench, and shows it when the user comes there.
  void SetWorkbench(LYRCmdWorkbench* workbenchOrNull, LYRCmdWorkshop* workshop);
  void SetWorkbenchName(const LYRString& name);                             // unknown in the current workshop: ignored
  void WorkbenchReplaced(LYRCmdWorkbench* workbench, LYRCmdWorkbench* by);  // `by` is the same workbench, built anew
  void StartApp(const LYRString& name);

  // Makes a path of objects active in the current editor; any other `editor` is refused. `edition` 0: entering and leaving the
  // objects makes no undo step. Answers below 0: refused.
  HRESULT SetActivePath(LYRPathElement* path, unsigned char edition);
  HRESULT SetActivePath(LYRPathElement* path, LYRFrmEditor* editor, unsigned char edition);
  // The overloads for const LYRPathElement& announce the UI-active path at each object entered or left, not once at the end.
  void SetActivePath(const LYRPathElement& path, unsigned char edition);
  void SetActivePath(const LYRPathElement& path, LYRFrmEditor* editor, unsigned char edition);
  void SetUIActivePath(const LYRPathElement& path);
  void SetUIActivePath(const LYRPathElement& path, LYRFrmEditor* editor);

  // While a Hold lives, several calls count as one change: what they change is announced when it ends.
  class Hold {
   public:
    explicit Hold(LYRFrmContext* contextOrNull);
    ~Hold() noexcept(false);  // subscribers may throw, as after any change
    Hold(const Hold&) = delete;
    Hold& operator=(const Hold&) = delete;

   private:
    LYRWeak<LYRFrmContext> _context;
  };

  // Tabs, called contexts here: groups of document windows, of which one is current. A window manager (LYRIAfrWindowManager)
  // makes them, and gives an object of its own as the identity of each tab. A window stands in one tab at most.
  void AddContext(LYRBaseUnknown* tab);
  void RemoveContext(LYRBaseUnknown* tab);
  void SetCurrentContext(LYRBaseUnknown* tab);
  void AddWindowToContext(LYRFrmWindow* window, LYRBaseUnknown* tab);
  void AddWindowToCurrentContext(LYRFrmWindow* window);
  void RemoveWindowFromContext(LYRFrmWindow* window, LYRBaseUnknown* tab);
  LYRBaseUnknown* GetContextIdOfFrmWindow(const LYRFrmWindow* window) const;  // its tab; null: it stands in none
  LYRList<LYRFrmWindow*> GetWindowsOfCurrentContext() const;
  int GetNumberOfWindowsOfCurrentContext() const { return GetWindowsOfCurrentContext().Size(); }

  // Only for the layout and its windows. All others call SetWindow.
  void SetCurrentWindowFromLayout(LYRFrmWindow* windowOrNull);
  void RemoveWindowFromCurrentContext(LYRFrmWindow* window);
  void CleanWindowFromAllContexts(LYRFrmWindow* window);

  // A script sets the status 1 before it closes the last window of a document. Then the document closes without being saved, if
  // LYRApplicationFrame::GetDisplayAlertsMode answers 0. Closing sets the status back to 0.
  static int GetAutomationStatus();
  static void SetAutomationStatus(int status);

 protected:
  ~LYRFrmContext() override;

 private:
  friend class LYRFrmEditor;
  struct Names {
    LYRString current, previous, next;
    void MoveTo(const LYRString& name);
  };

  struct Tab {
    LYRBaseUnknown* id;
    LYRString name;                  // "Context_Tab_0"
    LYRFrmWindow* window = nullptr;  // the one that was current last
    LYRList<LYRFrmWindow*> windows;
    void Remove(LYRFrmWindow* other);
  };
  Tab* FindTab(const LYRBaseUnknown* id);
  void DeactivateCurrentContext();
  void LeaveEditorAndWorkshop();

  void AddEditor(LYRFrmEditor* editor);
  void RemoveEditor(LYRFrmEditor* editor);

  // Runs the work of a setter. `work` and Change answer whether something changed.
  template <class Work>
  bool Change(Bit bit, Work work);
  template <class Work>
  void ChangePathOf(LYRFrmEditor* editor, Bit otherPath, Work work);
  void ForgetWorkbench();
  void ShowWorkbenchInStatusBar() const;

  void Announce();
  bool Take(unsigned bits);
  void AnnounceWorkbench();
  void AnnounceWorkshop();

  LYRWeak<LYRFrmEditor> _editor, _formerEditor, _editorOfPath;
  LYRWeak<LYRFrmWindow> _window;
  LYRWeak<LYRCmdWorkshop> _workshop;
  LYRWeak<LYRCmdWorkbench> _workbench;
  LYRList<LYRFrmEditor*> _editors;
  Names _workshopNames, _workbenchNames, _appNames;
  unsigned _inProgress = 0, _changed = 0;
  int _holds = 0;
  std::vector<Tab> _tabs;
  LYRBaseUnknown* _currentTab = nullptr;
};
