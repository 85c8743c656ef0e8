#pragma once

#include "LYRAfrCommandLine.h"
#include "LYRInteractiveApplication.h"

class LYRCommandHeader;

// The application object. main() makes one and runs it; it reads the command line, begins the session, starts the commands that
// wait for the first idle moments, and ends everything in order.
class Dravo : public LYRInteractiveApplication {
  LYR_CLASS(Dravo)
 public:
  explicit Dravo(const LYRString& applicationName = "VORNA");
  ~Dravo() override;

  void BeginApplication() override;
  int EndApplication() override;  // answers the return code
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* notification) override;
  LYRString GetApplicationName() override { return _applicationName; }
  HRESULT GetVBAApplicationObject(IDispatch*& object, LYRUnicodeString& name, LYRUnicodeString& typeLibrary) override;

  int GetVisibility() const { return _visibility; }  // 0: no window shows
  void SetVisibility(int);                           // shows the window, whatever the argument
  bool IsOleServer() const { return _commandLine.embedding; }
  void setReturnCode(int code) { _returnCode = code; }  // of the process

  void StartCommand(LYRCommandHeader* header, const LYRUnicodeString& argument);

  // Begins the session: user profile, frame, windows, queue of commands. The login command subscribes it to its success, or calls
  // it. Nothing happens when there is a frame already.
  void LYRPLMInitSessionCmdConnectOkNotifCB(LYRCallbackEvent event = nullptr, void* publisher = nullptr,
                                            LYRNotification* notification = nullptr, void* clientData = nullptr,
                                            LYRCallback id = 0);

  // Locks of containers that embed a document. An invisible server that nobody uses any more ends after two minutes.
  unsigned long AddRef2();
  unsigned long Release2();

 private:
  void LaunchGraphicsOptimizer(bool administrator);
  void ReadRawCommandLine();
  void BuildFrame();
  void PlanStartDocument();
  void PlanCurrentWorkbench();
  void StartLoadFromWeb();
  void AnnounceFirstWindow();
  void BeginStart(LYRCommandHeader* header, const LYRUnicodeString& argument);

  void OnIdleCmd();
  void OnIdleNew();
  void OnIdleApp();
  bool StartRequestedApp();
  bool SwitchToRequestedWorkbench();
  void GoOnWithQueue();
  void OnTimer();
  void OnErrorCB(LYRCallbackEvent event, void* publisher, LYRNotification* notification, void* clientData, LYRCallback id);

  LYRString _applicationName;
  LYRAfrCommandLine _commandLine;  // its starts are the queue
  int _visibility = 0;
  int _returnCode = 0;
  long _containerLocks = 0;
  int _shutdownTimeOut = 0;  // 0: none is pending
};
