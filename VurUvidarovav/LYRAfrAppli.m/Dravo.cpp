/*
 * Carries the program from its start to its end around one session. The constructor settles what
 * must precede settings and graphics. BeginApplication then reads the command line, obeys options
 * that may end the process at once, connects to OLE and begins the session, directly or through
 * the login command. While the session runs, uncaught errors arrive in OnErrorCB, and the locks of
 * containers decide when an invisible server stops. These paths share _commandLine, _visibility
 * and _returnCode; a failure noted in a batch run sets the last to 1, and EndApplication hands it
 * back.
 */
#include "Dravo.h"

#include <cstdio>

#include "CClassFactory.h"
#include "l_LYRApplicationFrame.h"
#include "LYRAddonGuard.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrFlags.h"
#include "LYRAfrUserToolbars.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYRDlgNotify.h"
#include "LYRDocumentServices.h"
#include "LYREmbedding.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRHelpCommands.h"
#include "LYRMRUManager.h"
#include "LYROmySessionRecordServices.h"
#include "LYRProcess.h"
#include "LYRRecord.h"
#include "LYRSettingRepository.h"
#include "LYRSimpleCommandServer.h"
#include "LYRVisualizationRepository.h"
#include "LYRVisuStart.h"

LYR_DEFINE_CLASS(Dravo, LYRInteractiveApplication)

namespace {

constexpr int kServerShutdownDelay = 120000;  // milliseconds

// What is decided before settings are read and the graphics are loaded.
struct EarlyRequest {
  int interface = -1;  // 0 OpenGL, 1 DirectX
  bool administrator = false;
  bool optimize = false;
};

// Reads the raw words, because the constructor needs the answer before BeginApplication fills
// _commandLine. Navigation programs look only at -render, the others only at -admin and the two
// registration options.
EarlyRequest ReadEarlyRequest(bool isNavigation) {
  const LYRRecord* record = LYRRecord::GetMain();
  EarlyRequest request;
  // Recording, replay or KMR_PWV_IN rules the optimizer out, unless Dravo_ForceOptimizerOnLaunch
  // is set, to whatever value.
  request.optimize = !record->IsReplay() && !record->IsCapture() && !LYRGetEnv("KMR_PWV_IN");
  request.optimize |= LYRGetEnv("Dravo_ForceOptimizerOnLaunch") != nullptr;
  LYRListValLYRUnicodeString words;
  if (FAILED(LYRGetCommandLine(words))) return request;
  for (int i = 2; i <= words.Size(); ++i) {
    const LYRUnicodeString& word = words[i];
    if (isNavigation) {
      if (word == "-render=OpenGL") request.interface = 0;
      if (word == "-render=DirectX") request.interface = 1;
    } else {
      request.administrator |= word == "-admin";
      // Tested after the environment, so registration wins even over the forced optimizer.
      if (word == "/regserver" || word == "/unregserver") request.optimize = false;
    }
  }
  return request;
}

void ChooseGraphicsInterface(int requested) {
  // -1 means that no -render option was given. An interface already in use is not saved again.
  if (requested < 0 || requested == LYRGetGraphicsAPI()) return;
  LYRSetGraphicsAPI(requested);
  LYRCommitVisualizationRepository();
  if (LYRSettingRepository* repository = LYRGetVisualizationRepository()) repository->SaveRepository();
}

// An add-on may bring the optimizer. It fits the drawing to the graphics card when that has changed.
void LaunchGraphicsOptimizer(bool administrator) {
  LYRIGraphicsOptimizer_var optimizer;
  if (FAILED(LYRInstantiateComponent("LYREGraphicsOptimizer", IID_LYRIGraphicsOptimizer, optimizer.Out())) || !optimizer) return;
  int mustRun = 0, result = 0;
  // An optimizer that fails to tell whether it must run is run all the same. Its result is not
  // used.
  if (FAILED(optimizer->MustRun(mustRun)) || mustRun) optimizer->Run("VisuQ3GraphicsOptimizerApplication", administrator, result);
}

void ShowUsageMessage(const LYRUnicodeString& program) {
  LYRUnicodeString text =
      "Usage: %s [OPTIONS] \n"
      "Common options:\n /? | /h | /help\n   Prints this message.\n\n"
      "-e command [argument]\n   Starts %s and executes the passed in command (same syntax as for 'c:' in Power Input).\n\n"
      "-App\n   Starts %s and activates the specified App (see App names in Compass quadrants).\n\n"
      "-admin\n   Starts %s in administrator mode for the purpose of locking settings.\n\n"
      "-object\n   Starts %s and loads the specified object.\n\n"
      "\nWindows specific options:\n "
      "-env env_name\n   Starts %s with the given environment.\n\n"
      "-direnv env_dir\n   Sets the directory in which the environment file can be found.\n\n"
      "/regserver\n   Registers %s as an OLE server.\n\n"
      "/unregserver\n   Unregisters %s OLE server.\n\n";
  text.ReplaceSubString("%s", program);
  LYRMessageBox(text, program);
}

LYRUnicodeString GetText(const char* key, const LYRUnicodeString& parameter = "") {
  return LYRMsgCatalog::BuildMessage("Dravo", key, &parameter, 1);
}

void WarnAdministratorWithoutFolder() {
  if (LYRSettingRepository::GetMode() != 'a') return;
  const LYRListValLYRUnicodeString folders = LYRGetMembers(LYRGetEnv("LYRReferenceSettingPath"), ";");
  constexpr int kWritable = 6;
  // LYRFileAccess answers 0 when access is granted, so a folder is protected if it can be found
  // but refuses mode 6.
  const auto isProtected = [](const LYRUnicodeString& folder) {
    return !LYRFileAccess(folder) && LYRFileAccess(folder, kWritable);
  };
  // Only the last folder of the list counts: for "A;B", a protected A brings no warning while B
  // can be written.
  if (folders.Size() == 0 || isProtected(folders[folders.Size()]))
    LYRMessageBox(GetText("NoFolderForAdministrator"), GetText("ApplicationFrame.Title"), LYRDlgWarning);
}

// Add-ons that crashed the program are left out. Asks whether to load them after all: much may be missing, even the login.
void AskForAddonsLeftOut() {
  for (const LYRString& file : LYRGetAddonsLeftOut()) {
    // The 4 steps over "/lib": in "/a/libXyz.so" the name begins at 6 and ".so" at 9, which leaves
    // the three letters "Xyz".
    const int begin = file.SearchLastSubString("/lib") + 4;
    const LYRUnicodeString name(file.SubString(begin, file.SearchLastSubString(".so") - begin));
    const int answer = LYRMessageBox(GetText("AddonLeftOut", name), GetText("ApplicationFrame.Title"),
                                     LYRDlgYesNo | LYRDlgWarning, GetText("AddonLeftOut.Buttons"));
    if (answer == 1) LYRLoadAddonAfterAll(file);
  }
}

void ReportWorkbenchesLeftOver() {
  if (!MLKWbNames.Size()) return;
  std::printf("*** ApplicationFrame MLK detected, %d workbenches not deleted :", MLKWbNames.Size());
  for (const LYRString& name : MLKWbNames) std::printf(" %s", name.CastToCharPtr());
  std::printf("\n");
}

void EndFrame() {
  // The frame may be gone or never built: the destructor calls this after EndApplication, and a
  // failed login stops the program before BuildFrame.
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) frame->Destroy();
}

}  // namespace

Dravo::Dravo(const LYRString& applicationName) : LYRInteractiveApplication(this, "Dravo"), _applicationName(applicationName) {
  AddCallback(this, this, LYRUnhandledErrorNotif::ClassName(), &Dravo::OnErrorCB);
  const EarlyRequest request = ReadEarlyRequest(applicationName == "ZAR3EDez" || applicationName == "ZAR3EDezAuthoring");
  // Set before ChooseGraphicsInterface, which may save a settings repository.
  if (request.administrator) LYRSettingRepository::SetMode('a');
  ChooseGraphicsInterface(request.interface);
  if (request.optimize) LaunchGraphicsOptimizer(request.administrator);
}

Dravo::~Dravo() {
  int exitCode = 0;
  LYRGetExitCode(exitCode);
  if (exitCode) return;
  EndFrame();
  ReportWorkbenchesLeftOver();
}

Dravo* Dravo::Get() { return LYRSysDynamicCast<Dravo>(MainApplication()); }

void Dravo::BeginApplication() {
  _commandLine = LYRAfrCommandLine(GetArgs());
  _visibility = 1;
  if (!LYRGetEnv("LYRDisableForceLoadOpenGL")) ForceLoadOpenGL();
  // May end the process, so it comes before the space driver, the OLE factories and the command
  // server are set up.
  ObeyLauncher();
  LYRSpaceDriver::Instantiate();
  SetAutomaticContextualHelp();
  AddAnalyseNotificationCB(nullptr, LYRDlgWindow::GetContextHelpNotification(), &Dravo::ContextHelpCB);
  if (_commandLine.embedding) _visibility = 0;
  if (_visibility && !_commandLine.batch) AskForAddonsLeftOut();
  WarnAdministratorWithoutFolder();
  if (!_commandLine.batch) {
    AnswerEndSignals();
    CClassFactory::DeclareAllTheOLEClassFactories(this);
    LYRSimpleCommandServer::Connect();
  }
  // A demand to log in beats the permission to pass: with both KMR_PWV_IN and PLMSSOLogon set,
  // LogIn runs. It also runs when none of the four variables is set.
  const bool mustLogIn = LYRGetEnv("KMR_PWV_TSTPROVIDER") || LYRGetEnv("PLMSSOLogon");
  const bool mayPass = LYRGetEnv("KMR_PWV_IN") || LYRGetEnv("NOPLMSSOLogon");
  if (mayPass && !mustLogIn)
    LYRPLMInitSessionCmdConnectOkNotifCB();
  else
    LogIn();
}

// The user has clicked a control in help mode. One without a topic shows its long help itself.
void Dravo::ContextHelpCB(LYRCommand*, LYRNotification* n, void*) {
  const LYRString topic(static_cast<LYRDlgContextHelpNotification*>(n)->GetLongHelpId());
  if (!topic.IsEmpty()) new LYRHtmlHelpCommand(&topic);
}

// Obeys options that replace the session, or must be dealt with before it.
void Dravo::ObeyLauncher() {
  HRESULT rc = S_OK;
  if (_commandLine.registers) rc = VORNARegister();
  if (_commandLine.unregisters) rc = VORNAUnregister();
  // With both options given, both calls are made, but only the result of the second decides the
  // exit code.
  if (_commandLine.registers || _commandLine.unregisters) LYRExit(FAILED(rc) ? 1 : 0);
  if (_commandLine.help) {
    ShowUsageMessage("KORVANE");
    LYRExit(0);
  }
  if (!_commandLine.maintenanceFile.IsEmpty())
    LYROmySessionRecordServices::InitSessionRecordManager(_commandLine.maintenanceFile, 0);
}

// The login command begins the session when the user is connected. Without it nobody gets in, and no window would ever show.
void Dravo::LogIn() {
  HandOverModelFile();
  if (LYRCreateExternalObject("LYRPLMInitSessionCmd", "LYRPLMIntegrationCmd", nullptr)) return;
  std::fprintf(stderr, "The session cannot begin: the login command LYRPLMInitSessionCmd is not installed.\n");
  _returnCode = 1;
  StopApplication();
}

void Dravo::HandOverModelFile() {
  if (_commandLine.modelFile.IsEmpty()) return;
  // Earlier arguments are dropped, so a second call, made for a unit test after LogIn, still
  // leaves a single KRVMLOpen.
  LYRAfrGetArguments().RemoveAll();
  LYRAfrGetArguments().Set("KRVMLOpen", LYRBox(_commandLine.modelFile));
}

// Takes the frame down first, while the services started in BeginApplication are still there, and
// only then ends those services.
int Dravo::EndApplication() {
  EndFrame();
  CClassFactory::RevokeAllTheOLEClassFactories();
  LYRSimpleCommandServer::Disconnect();
  LYRSpaceDriver::Uninstantiate();
  LYRCreateExternalObject("IVCoreStopCmd", "IVInterfaces", nullptr);
  return _returnCode;
}

// The desktop or a signal ends the program. In a batch run nobody can answer, and the commands themselves say what they save.

void Dravo::KeepWork() {
  if (_commandLine.batch) return;
  const LYRListValLYRUnicodeString copies = LYRDocumentServices::WriteRescueCopies();
  // An empty list is not passed on, because that is how EndAnswered clears the note.
  if (copies.Size()) LYRMRUManager::NoteRescueCopies(copies);
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (frame && LYRFrmCustomizeMode) LYRAfrUserToolbars(*frame).Save();  // else LYRDnDCustomize saved them as it closed
}

void Dravo::AskForEnd() {
  if (!LYRCommandHeader::StartCommand("FileExit")) StopApplication();
}

void Dravo::EndAnswered() {
  // Without copies of its own, this program leaves alone what another one has noted for the next start.
  if (LYRDocumentServices::RemoveRescueCopies(&LYRMRUManager::IsRescueCopyOpened)) LYRMRUManager::NoteRescueCopies({});
  LYRInteractiveApplication::EndAnswered();
}

void Dravo::NoteFailure() {
  Dravo* application = Get();
  if (application && application->_commandLine.batch) application->_returnCode = 1;
}

void Dravo::SetVisibility(int) {
  if (_visibility) return;
  LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  // Without a frame _visibility stays 0, so a later call can still show the window.
  if (!LYR_CHECK(frame, "pFrame")) return;
  _visibility = 1;
  LYRString image;
  frame->GetSplashScreen(image);
  SetSplashScreen(image);
  frame->SetVisibility(LYRDlgShown);
}

// Errors that nobody caught. The session goes on.

void Dravo::OnErrorCB(LYRCallbackEvent, void*, LYRNotification* notification, void*, LYRCallback) {
  if (!notification || !notification->IsAKindOf("LYRUnhandledErrorNotif")) return;
  // Noted before the tests below: BuildFrame turns alerts off in a batch run, and the method would
  // return without counting the failure.
  NoteFailure();
  LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  if (!LYR_CHECK(frame, "ApFrame") || !frame->GetDisplayAlertsMode()) return;
  // With all three variables set, a line on stderr replaces the box, which would hold up the run
  // until someone answers.
  if (LYRGetEnv("KMR_PWV_IN") && LYRGetEnv("KMR_PWV_OUT") && LYRGetEnv("PWV_LOG_NAME")) {
    std::fprintf(stderr, "Dravo::OnErrorCB in PWV mode: ErrorCatcher - Runtime exception - Click OK to terminate\n");
    return;
  }
  const auto text = [](const char* key, const char* otherwise) {
    return LYRMsgCatalog::BuildMessage("LYRAfrErrorCatcher", key, nullptr, 0, otherwise);
  };
  const LYRHandle<LYRDlgNotify> box = new LYRDlgNotify(frame->GetMainWindow(), "ErrorCatcher", LYRDlgError);
  box->DisplayBlocked(text("Text", "Click OK to terminate"), text("Title", "Runtime exception"));
  box->RequestDelayedDestruction();
}

// An OLE server ends when nobody uses it any more

unsigned long Dravo::AddRef2() {
  // A new lock cancels the pending end. The id becomes 0 in the same step, so the next call does
  // not remove it again.
  if (_shutdownTimeOut) RemoveTimeOut(std::exchange(_shutdownTimeOut, 0));
  return ++_containerLocks;
}

unsigned long Dravo::Release2() {
  LYR_CHECK(_containerLocks >= 0, "_Count >= 0");
  // Only an embedded, invisible server without locks is due to end. The step from 1 to 0 starts
  // the delay; an AddRef2 within 120000 milliseconds cancels it, otherwise EndUnusedServer runs.
  if (--_containerLocks == 0 && IsOleServer() && !_visibility && !LYRGetEnv("LYROLESERVERDEBUG")) {
    const auto end = [](LYRBaseUnknown* application, void*) { static_cast<Dravo*>(application)->EndUnusedServer(); };
    _shutdownTimeOut = AddTimeOut(kServerShutdownDelay, this, end);
  }
  return _containerLocks;
}

void Dravo::EndUnusedServer() {
  // This timeout has fired, so AddRef2 must not try to remove it.
  _shutdownTimeOut = 0;
  const LYRDialog* window = LYRApplicationFrame::FindApplicationDocument();
  // Much can change during the delay, so the conditions are tested again. A document window that
  // is not hidden also keeps the server running.
  if (_containerLocks || _visibility || (window && window->GetVisibility() != LYRDlgHidden)) return;
  StopApplication();
}
