#pragma once

#include "LYRAfrCommandLine.h"
#include "LYRInteractiveApplication.h"

class LYRApplicationFrame;
class LYRCommandHeader;

// The application object. main() makes one and runs it. It reads the command line, begins the session, starts the commands that
// wait for the first idle moments, and ends everything in order.
class Dravo : public LYRInteractiveApplication {
  LYR_CLASS(Dravo)
 public:
  // The application's catalogs are called like the first word of applicationName, or as the option -c says.
  explicit Dravo(const LYRString& applicationName = "VORNA");
  ~Dravo() override;
  static Dravo* Get();  // the program itself; null where another one runs, such as a test

  void BeginApplication() override;
  int EndApplication() override;  // answers the return code
  void KeepWork() override;       // writes rescue copies of all changed documents, but not in a batch run
  void AskForEnd() override;      // starts the command "FileExit"
  // Deletes the rescue copies that KeepWork wrote. The command "FileExit" calls it at its end, also when the user cancels.
  void EndAnswered() override;
  LYRString GetApplicationName() override { return _applicationName; }
  HRESULT GetVBAApplicationObject(IDispatch*& object, LYRUnicodeString& name, LYRUnicodeString& typeLibrary) override;

  int GetVisibility() const { return _visibility; }  // 0: no window shows
  void SetVisibility(int unused);                    // shows the window of a session that began without one
  bool IsOleServer() const { return _commandLine.embedding; }
  void setReturnCode(int code) { _returnCode = code; }  // of the process
  static void NoteFailure();                            // a batch run goes on, but its return code will be 1

  // Starts the header's command. When `argument` is empty, the command gets the header's own argument. If the command cannot be
  // started, a batch run ends at once, with return code 1.
  void StartCommand(LYRCommandHeader* header, const LYRUnicodeString& argument);

  // Puts the commands at the front of the queue, from which they start one after the other when the program is idle.
  void QueueCommands(const std::deque<LYRAfrQueuedStart>& starts);

  // Begins the session: user profile, frame, windows, start commands. The login command calls this function, or subscribes it to
  // the event of a successful login. Does nothing when there is a frame already.
  void LYRPLMInitSessionCmdConnectOkNotifCB(LYRCallbackEvent event = nullptr, void* publisher = nullptr,
                                            LYRNotification* notification = nullptr, void* clientData = nullptr,
                                            LYRCallback id = 0);

  // AddRef2 and Release2 count references to LYROleDocument objects and locks of CClassFactory, and answer the new count. A
  // server without a window ends when the count has been 0 for two minutes.
  unsigned long AddRef2();
  unsigned long Release2();

 private:
  // Before the session
  void ObeyLauncher();
  void LogIn();
  void HandOverModelFile();

  // The session, step by step
  LYRApplicationFrame* BuildFrame();
  void ShowWindows(LYRApplicationFrame* frame);
  void QueueStartDocument();
  void ShowHomePage();
  void AnnounceSession();

  // What is left to start once the session has begun. Each step waits until the program is idle again: a document, the app or
  // workbench of the command line, then the queued commands one by one.
  enum IdleStep { FirstDocument, RequestedPlace, Commands };
  void BeginIdleWork();
  void WaitForIdle();
  void TakeIdleStep();
  LYRAfrQueuedStart TakeStart(std::deque<LYRAfrQueuedStart>::iterator entry);
  void StartNextCommand();
  void StartDocument();
  void EnterRequested();
  void EnterRequestedWorkbench();
  void StartLoadFromWeb();

  void EndUnusedServer();
  void ContextHelpCB(LYRCommand* from, LYRNotification* n, void* clientData);
  void OnErrorCB(LYRCallbackEvent event, void* publisher, LYRNotification* notification, void* clientData, LYRCallback id);

  LYRString _applicationName;
  LYRAfrCommandLine _commandLine;  // `starts` is the queue of commands
  IdleStep _idleStep = Commands;   // the next one
  int _visibility = 0;
  int _returnCode = 0;
  long _containerLocks = 0;
  int _shutdownTimeOut = 0;  // 0: none
};
