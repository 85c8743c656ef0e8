#pragma once

#include <memory>

#include "LYRApplication.h"
#include "LYRBase.h"

class IDispatch;
class LYRDataObject;
class LYRDlgSession;
struct LYRInteractiveApplicationData;
enum class LYRDropSide;

// The application object: runs the event loop, and the steps before and after it. main() makes one.
class LYRInteractiveApplication : public LYRApplication {
  LYR_CLASS(LYRInteractiveApplication)
 public:
  LYRInteractiveApplication(LYRCommand* father, const LYRString& name);
  ~LYRInteractiveApplication() override;
  static LYRInteractiveApplication* Get();  // the one of the process, or null

  using LYRCommand::RestoreState;  // for an LYRRecord; RestoreState() and SaveState() below are steps of RunApplication
  using LYRCommand::SaveState;

  // Calls the five steps below, with the event loop between BeginApplication and SaveState. main() returns the answer: that of
  // EndApplication, or 1 when one of the first three steps threw an error.
  int RunApplication();
  virtual void BuildApplicationEnvironment();  // icon theme, language, cursor
  virtual int RestoreState();                  // places of toolbars, from the repository "Dialog"; the answer does not count
  virtual void BeginApplication();             // does nothing, unless overridden
  virtual int SaveState();                     // does nothing, unless overridden; the answer does not count
  virtual int EndApplication();                // ends all windows; answers the exit code
  void StopApplication();  // ends the event loop after the present event; called before the loop, the loop does not run
  bool IsStopped() const;  // StopApplication or Destroy was called
  void Destroy();          // ends the event loop, and all windows at once, the main window last. Only the first call counts

  // The program may be ended from outside: by the end of the desktop's session, and, once AnswerEndSignals was called, by the
  // loss of its display and by SIGTERM, SIGINT and SIGHUP. KeepWork then stores what would be lost, without showing anything.
  // After a signal AskForEnd is called, too. Override it to ask the user, and call EndAnswered when he has answered. Until then
  // a second signal ends the process, after KeepWork.
  void AnswerEndSignals();
  virtual void KeepWork() {}
  virtual void AskForEnd() { StopApplication(); }
  virtual void EndAnswered();

  virtual LYRString GetApplicationName();
  // 1 to 3; 2 unless overridden. From 2 on the status bar has a field for typed commands. With 3 it maximizes a document window
  // that opens while there is no other, and classic toolbars have no New, Print, Cut, Copy and Paste.
  virtual int GetUIClass() const;
  // E_NOTIMPL, unless a derived class has such an object.
  virtual HRESULT GetVBAApplicationObject(IDispatch*& object, LYRUnicodeString& name, LYRUnicodeString& typeLibrary);
  const LYRListValLYRUnicodeString& GetArgs() const;     // the whole command line; element 1 is the program
  const LYRUnicodeString& GetCurrentLongHelpId() const;  // of the widget whose tooltip shows, else of the active window
  LYRDlgSession* GetSession() const;                     // null unless the desktop is ending the session

  // An image is the name of a picture beside the catalogs, or of an icon.
  void SetSplashScreen(const LYRString& image);  // shows until the main window does; empty: closes it
  void SetBusyCursor();                          // until the program is back in the event loop
  void UpdateDisplay();                          // repaints all windows now, and handles neither input nor timers
  void SetAutomaticContextualHelp();             // boxes made from now on have the "?" button
  // Images may be set before there is a main window.
  void SetLogo(const LYRString& image);                     // at the right end of the menu bar
  void SetBackground(const LYRString& image);               // of the area of the document windows
  void SetDialogBitmap(int which, const LYRString& image);  // at the foot of boxes with standard buttons; `which` has no effect

  LYR_EVENT(DRAGENTER)  // a drag has come over the program's windows
  LYR_EVENT(DRAGLEAVE)  // the drag has left them, without a drop
  // Called by the handler of DragButton. Buttons and lists send DragButton only if they have the style LYRDlgDraggable.
  // StartDrag returns when the drag has ended, and EndDrop or CancelDrag was sent.
  void StartDrag(LYRDataObject* data, int allowedEffects);
  // Handlers of DragEnter and DragOver pass LYRDropCopy or LYRDropMove: the widget takes drops until the pointer leaves it.
  void SetDropEffect(int effect);
  void SetDropSide(LYRDropSide side);        // draws a line at the toolbar button under the pointer, where the drop will land
  LYRDataObject* GetDragDataObject() const;  // of the drag in progress, also from another program; null without one

 private:
  static void KeepWorkWhenTheDisplayGoes();
  std::unique_ptr<LYRInteractiveApplicationData> _data;
};

// The desktop asks whether it may end the session. The command LYRFmuSessionManageCmd answers by Complete.
class LYRDlgSession {
 public:
  int GetCompletionStatus() const;  // 2: nobody has agreed, so the session goes on; 1: the session may end
  void Complete(int status);

 private:
  int _status = 2;
};

int LYRDlgAModalWindowIsDisplayed();   // 1 while a message, a file box, a menu or a drag waits for the user
int LYRDlgPlacesAreKnown();            // 0: a Wayland desktop places the windows, and does not tell where
int LYRDlgGetSystemMetric(int which);  // 33: height of a window's lower border; 31: height of its title buttons; all else: 0
void LYRResetDialog();                 // for tests: ends all windows and empties the state of the process
