#pragma once

#include <memory>

#include "LYRApplication.h"
#include "LYRBase.h"

class IDispatch;
class LYRDataObject;
class LYRDlgSession;
struct LYRInteractiveApplicationData;
enum class LYRDropSide;

// The application object: it runs the event loop and the steps around it. main() makes one.
class LYRInteractiveApplication : public LYRApplication {
  LYR_CLASS(LYRInteractiveApplication)
 public:
  LYRInteractiveApplication(LYRCommand* father, const LYRString& name);
  ~LYRInteractiveApplication() override;
  static LYRInteractiveApplication* Get();  // that of the process, or null

  using LYRCommand::RestoreState;  // those of a record, not the two steps below
  using LYRCommand::SaveState;

  int RunApplication();                        // main() returns this: the five steps below, the loop after the third
  virtual void BuildApplicationEnvironment();  // icon theme, language, cursor
  virtual int RestoreState();                  // places of toolbars, from the repository "Dialog"
  virtual void BeginApplication();
  virtual int SaveState();
  virtual int EndApplication();  // answers the exit code
  void StopApplication();        // the loop ends when the present event is dealt with; called before the loop, there is none
  bool IsStopped() const;        // that was called
  void Destroy();                // ends the loop, and all windows at once, the main window last; again: nothing

  // Ends from outside: with the display, with the desktop's session, and, once AnswerEndSignals was called, by SIGTERM, SIGINT
  // and SIGHUP. KeepWork stores what would be lost; it shows nothing. After a signal, AskForEnd follows, and EndAnswered is
  // called when the user has answered. A second signal before that ends the process, after KeepWork.
  void AnswerEndSignals();
  virtual void KeepWork() {}
  virtual void AskForEnd() { StopApplication(); }
  virtual void EndAnswered();

  virtual LYRString GetApplicationName();
  virtual int GetUIClass() const;  // 2; tests override it (1 to 3)
  // E_NOTIMPL, unless a derived class has one.
  virtual HRESULT GetVBAApplicationObject(IDispatch*& object, LYRUnicodeString& name, LYRUnicodeString& typeLibrary);
  const LYRListValLYRUnicodeString& GetArgs() const;     // the whole command line; element 1 is the program
  const LYRUnicodeString& GetCurrentLongHelpId() const;  // of the widget whose tooltip shows, or the active box
  LYRDlgSession* GetSession() const;                     // null unless the system is ending the session

  void SetSplashScreen(const LYRString& image);  // closes when the main window shows; empty: at once
  void SetBusyCursor();                          // until the program is back in the event loop
  void UpdateDisplay();                          // paints what is due, and handles neither input nor timers
  void SetAutomaticContextualHelp();             // boxes made from now on have the "?" button
  // At the right end of the menu bar; this and the next are kept until there is a main window.
  void SetLogo(const LYRString& image);
  void SetBackground(const LYRString& image);               // of the MDI area
  void SetDialogBitmap(int which, const LYRString& image);  // foot of boxes with standard buttons; the last one given counts

  LYR_EVENT(DRAGENTER)
  LYR_EVENT(DRAGLEAVE)  // a drag came over the program's windows, or left them
  void StartDrag(LYRDataObject* data, int allowedEffects);
  void SetDropEffect(int effect);
  void SetDropSide(LYRDropSide side);        // of a button in a toolbar, where a line shows it
  LYRDataObject* GetDragDataObject() const;  // of the drag in progress, whoever began it; null without one

 private:
  static void KeepWorkWhenTheDisplayGoes();
  std::unique_ptr<LYRInteractiveApplicationData> _data;
};

// The system is ending the session and asks whether it may.
class LYRDlgSession {
 public:
  int GetCompletionStatus() const;  // 2 the system waits; 1 go on
  void Complete(int status);

 private:
  int _status = 2;
};

int LYRDlgAModalWindowIsDisplayed();   // 1 while a box, a file box, a menu or a drag waits for the user
int LYRDlgPlacesAreKnown();            // 0: a Wayland desktop places the windows, and tells nobody where
int LYRDlgGetSystemMetric(int which);  // 33 height of a window's lower border, 31 of its title buttons; 0 when unknown
void LYRResetDialog();                 // for tests: ends all windows and empties the state of the process
