// The beginning of a session, from the user's profile to the first idle moment.
#include <algorithm>
#include <cstdio>

#include "Dravo.h"
#include "LYRAfrCoachMark.h"
#include "LYRAfrDllMeasure.h"
#include "LYRAfrFrameServices.h"
#include "LYRAfrLevels.h"
#include "LYRAfrListAppsController.h"
#include "LYRAfrPanel.h"
#include "LYRAfrPathComponent.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrUILevelManager.h"
#include "LYRApplicationFrame.h"
#include "LYRCommandHeader.h"
#include "LYRDlgNotify.h"
#include "LYREnvironment.h"
#include "LYRFrmLayout.h"
#include "LYRIAfrWindowManager.h"
#include "LYRPAfrProfileServices.h"
#include "LYRProcess.h"
#include "LYRRecord.h"
#include "LYRSession.h"
#include "LYRSessionNotifications.h"
#include "LYRSettingRepository.h"
#include "LYRWorkbench.h"
#include "ZNYSysAppUpgrade.h"

namespace {

bool IsRecordedSession() { return LYRRecord::GetMain()->IsCapture() || LYRRecord::GetMain()->IsReplay(); }

// A variable set to an empty text counts as unset here, unlike in the tests that only ask whether
// LYRGetEnv answers null.
bool IsSetAndNotEmpty(const char* variable) {
  const char* value = LYRGetEnv(variable);
  return value && *value;
}

// An add-in that loads a modeler while the program starts makes every start slow. Its developer hears of it at once.
void CheckLoadedLibraries() {
  if (!LYRDevelopmentStage()) return;
  // A false answer means that one of these libraries is already loaded. That ends the process with
  // code 28, whereas LYRLiteralsEditor below only causes a printed line.
  if (!LYRAfrDllMeasure::CheckNotLoadedLibraries({"LYRMechanicalModelerUI", "LYRDraftingGenModeler", "LYRDraftingInfrastructure",
                                                  "LYRDraftingInfrastructureUI", "LYRAnnotationModeler"})) {
    LYRMessageBox(
        "A global addin loads some libraries which must not be loaded at this time.\n"
        "An addin should load only one or two small libraries.\nThe process is exiting.\n",
        "", LYRDlgError);
    LYRExit(28);
  }
  if (!LYRAfrDllMeasure::CheckNotLoadedLibraries({"LYRLiteralsEditor"}))
    std::printf("*** LYRLiteralsEditor.dll should not be loaded during session initialization.\n");
}

}  // namespace

void Dravo::LYRPLMInitSessionCmdConnectOkNotifCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  // The frame marks a session that has begun: BuildFrame makes it, so a second call ends here.
  if (LYRApplicationFrame::GetFrame()) return;
  SetBusyCursor();
  LYRPAfrProfileServices::ApplyUserProfile();
  if (_commandLine.unitTest) {
    // BeginApplication can come here without LogIn, so the model file is handed over before the
    // test object is made.
    HandOverModelFile();
    LYRCreateExternalObject("AfrUnitTestOfDravoKRVMLOpenArgument_UT", "DRAVOArguments", nullptr);
  }
  LYRCreateExternalObject("IVCoreStartCmd", "IVInterfaces", nullptr);
  LYRSession::Create_Session("Dravo");  // headers ask for undo while they are made
  ShowWindows(BuildFrame());

  // Must precede BeginIdleWork: if the queue is empty and no workbench or app is requested,
  // WaitForIdle unsubscribes from idle moments.
  QueueStartDocument();
  if (_commandLine.webLogin)
    if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("LYRWebTopInitSSO", 0)) header->StartCommand();
  BeginIdleWork();
  LYRSysCallInitializer(IID_LYRIInitialize);
  LYRCreateExternalObject("LYRPLMInitSessionCmd2", "LYRPLMIntegrationCmd", nullptr);
  ShowHomePage();
  AnnounceSession();
  // Takes its entry out of the queue and starts it now instead of in an idle moment.
  StartLoadFromWeb();
  if (LYRGetEnv("LYRAfrHelpAndDocTools")) LYR_CHECK(LYRCommandHeader::StartCommand("BackboneIdleRecordActions"), "backboneCmd");
  if (!IsRecordedSession() && !IsSetAndNotEmpty("PWV_LOG_NAME") && !IsSetAndNotEmpty("DEACTIVATE_HIDDEN_COMPASS"))
    LYRAfrListAppsController::InitializeCompass();
  ZNYSysAppUpgradeMessage::LaunchAsyncCheck(true);
}

// Must finish before ShowWindows reads _visibility, which a batch run sets to 0 here. The alerts
// turned off here also keep OnErrorCB from showing a box.
LYRApplicationFrame* Dravo::BuildFrame() {
  auto* frame = new LYRApplicationFrame(this, _commandLine.configuration);  // LYRApplicationFrame::ReleaseFrame releases it
  frame->SetApplicationName(_applicationName);
  CheckLoadedLibraries();
  if (_commandLine.batch) {
    _visibility = 0;
    frame->SetDisplayAlertsMode(0);
  }
  return frame;
}

void Dravo::ShowWindows(LYRApplicationFrame* frame) {
  if (_visibility) {
    LYRString image;
    frame->GetSplashScreen(image);
    SetSplashScreen(image);
  }
  frame->SetViewer(new LYRFrmLayout(frame->GetViewerFrame()));
  for (const LYRAfrPanel& panel : LYRAfrPanel::kAll) {
    constexpr char kController[] = "LYRCAfrModesAndPropertiesController";
    const LYRAfrPathComponent component("CAfrTemplates.xml", panel.component, panel.component, kController, "NoAutoDeletion");
    // With the toolbars box off, no component is fetched. The frame is shown only after this loop.
    if (LYRAfrIsToolbarsBoxOn()) component.GetCAfrComponent();
  }
  frame->SetVisibility(_visibility ? LYRDlgShown : LYRDlgHidden);
  Announce(LYRNew<LYRPLMInitSessionCmdPanelDestroyNotif>().Get());
}

// What the user sees first

void Dravo::QueueStartDocument() {
  const auto opensDocument = [](const LYRAfrQueuedStart& start) {
    return start.header == "FileOpen" || start.header == "FileNew" || start.header == "LYRInsertExistingComponent";
  };
  std::deque<LYRAfrQueuedStart>& queue = _commandLine.starts;
  // A start document is planned only if nothing else determines the start. With "-e FileNew Part"
  // the queue already holds a FileNew, so nothing is added. LYRNormalStart overrides all these
  // tests.
  const bool isPlanned = !_commandLine.macro && !_commandLine.batch && !_commandLine.embedding && !LYRGetEnv("KMR_PWV_IN") &&
                         !LYRGetEnv("LYRNoStartDocument") && _commandLine.modelFile.IsEmpty() &&
                         std::none_of(queue.begin(), queue.end(), opensDocument);
  if (!isPlanned && !LYRGetEnv("LYRNormalStart")) return;
  if (!LYRAfrUILevelManager::IsPhase2UILevelOn()) {
    // Added at the end, behind the commands from the command line. SelectActiveObjectBatch has to
    // follow the FileNew whose document it works on.
    queue.push_back({"FileNew", _applicationName == "MARVEN" ? "Process" : "Product"});
    queue.push_back({"SelectActiveObjectBatch", ""});
  }
  const bool wantsPanel = !LYRSettingRepository::GetRepository("FrameGeneral")->Get("WorkbenchPanel_NoShowAtStart", 0);
  // Batch is tested again, because LYRNormalStart can lead here in spite of it.
  if (wantsPanel && !_commandLine.batch && !LYRAfrIsQ3SignatureOn() && LYRWorkbench::GetFavWorkbenches(1).Size())
    queue.push_back({"CurrentWorkbench", ""});
}

void Dravo::ShowHomePage() {
  const bool isImmersive = LYRAfrImmersiveFrame_IsActive();
  // A requested app does not count here: without a workbench, the start window still comes up.
  if (_commandLine.workbench.IsEmpty() && !isImmersive) {
    LYRFrmWindow* window = nullptr;
    LYRAfrCreateorGetStartWindow(window, true, true);
    return;
  }
  // The manager is fetched only in immersive mode and may be null; the layout is then left alone.
  LYRIAfrWindowManager* manager = isImmersive ? LYRIAfrWindowManager::GetInstance() : nullptr;
  if (manager) manager->InitImmersiveLayout();
  LYRAfrDisplayCoachMark(false);
}

void Dravo::AnnounceSession() {
  Announce(LYRNew<LYRFavoritesLayoutListenerNotif>().Get());
  // A requested workbench holds back the search toolbar notification, except in a recorded session
  // without the Q3 signature. The authoring notification goes out in either case.
  const bool isClassicRecord = IsRecordedSession() && !LYRAfrIsQ3SignatureOn();
  if (_commandLine.workbench.IsEmpty() || isClassicRecord) Announce(LYRNew<LYRPLMToolbarSearchNotif>().Get());
  Announce(LYRNew<LYRPLMToolbarAuthoringNotif>().Get());
}
