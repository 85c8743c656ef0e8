// What the frame shows before there is a document.
#include "GetNLSMessage.h"
#include "l_LYRApplicationFrame.h"
#include "LYRAfrAccessServices.h"
#include "LYRAfrAddins.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrDialogDisplayManager.h"
#include "LYRAfrDllMeasure.h"
#include "LYRAfrForeignCode.h"
#include "LYRAfrGlobalConditions.h"
#include "LYRAfrGlobalConfig.h"
#include "LYRAfrGlobalWorkshop.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrWebCompass.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRAfrYesNo.h"
#include "LYRApplicationDocument.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderVisibilityGuard.h"
#include "LYRDAfrLoader.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgToolBar.h"
#include "LYREnvironment.h"
#include "LYRFrmPowerInput.h"
#include "LYRMessages.h"

namespace {

// Late types that add to the status toolbar.
LYRListValLYRString GetStatusBarAddins() {
  LYRListValLYRString names;
  if (LYRGetEnv("LYRStatusBarAddinTest")) {
    // With the test variable set, the four names AfrTstStatusBarAddin1Object to
    // AfrTstStatusBarAddin4Object take the place of the usual ones.
    for (int i = 1; i <= 4; ++i) names.Append(LYRString("AfrTstStatusBarAddin").Append(i) + "Object");
    return names;
  }
  for (const char* name : {"RAZToolbarSearch", "RAZToolbarImpact", "RAZToolbarCollaborate"}) names.Append(name);
  // Left out only when the signature of the global workshop is on and the level
  // RAZBarAuthoringRemoval is reached as well.
  if (!LYRAfrIsGlobalWksSignatureOn() || !LYRAfrGetLevel("RAZBarAuthoringRemoval")) names.Append("RAZToolbarPropagate");
  return names;
}

// Keeps the place of the status toolbar in an application that does not want one.
void AddEmptyStatusToolbar(LYRDialog* mainWindow) {
  auto* toolbar = new LYRDlgToolBar(mainWindow, "LYRAfrEmptyRAZToolbar", LYRDlgFixedBar);
  auto* label = new LYRDlgLabel(toolbar, "LYRAfrEmptyRAZToolbarLabel");
  label->SetIconName("FakeImageForEmptyRAZToolbar");
}

}  // namespace

void l_LYRApplicationFrame::BuildConditionnedUIComponents() {
  const LYRCommandHeaderVisibilityGuard makingHeaders;
  DecideWebCompassMode();
  const auto isWanted = [this](const char* key) {  // either catalog of the application may say no
    return !LYRAfrIsOff(GetRSCMessage(_resourceFile, key)) && !LYRAfrIsOff(GetRSCMessage(_resourceFile + "_GlobalConfig", key));
  };
  _menuEnabled = LYRAfrReadGlobalAccessStandardConfig() && isWanted("MenuBar.Display");
  // The value "Empty" makes this false just as a refusal does. The add-ins of the status toolbar
  // are then not loaded, and without a top bar the placeholder is made at the end of this
  // function.
  _statusToolbarShown = isWanted("RAZToolbar.Display") && GetRSCMessage(_resourceFile, "RAZToolbar.Display") != "Empty" &&
                        LYRAfrIsGlobalAccessAuthorized("RAZToolbar");

  constexpr char measured[] = "GlobalWorkshop";
  LYRAfrDllMeasure::TopBefore(measured);
  LYRAfrCreateGlobalWorkshopHeaders();
  if (LYRAfrGetLevel("NewInfraCtxMenu")) _displayManager = LYRNew<LYRAfrDialogDisplayManager>();
  LYRAfrCreateGlobalWorkshopAccesses();
  LYRAfrDllMeasure::TopAfter(LYRAfrDllMeasure::Workshop, measured);
  LoadSignatureMenu();
  GetAddins(GetName(), "LYRIAfrGeneralWksAddin", this, nullptr);
  // Runs after the global workshop and its add-ins have made their headers, so that theirs can be
  // removed too. It runs before the two lookups below: a forbidden LYRPSEHeader then gives "0",
  // and a forbidden AnalyserCmd means no power input.
  MergeAdminSettings();
  LYRCAfrVariablesServices::Set("$IsLYRPSEHeaderAvailable", LYRCommandHeader::GetHeaderFromList("LYRPSEHeader", 1) ? "1" : "0");
  LYRAfrAccessServices::CleanSeparators(this);
  UpdateTables(GetName());
  if (_uiClass >= 2 && isWanted("PowerInput.Display") && LYRCommandHeader::GetHeaderFromList("AnalyserCmd", 0))
    _powerInput = LYRNew<LYRFrmPowerInput>();
  if (_statusToolbarShown) LoadRAZToolbarAddins();
  if (_topBar) _topBar->Init();

  // Reading the user's toolbars also merges them into this frame, so the standard toolbars and
  // those of the add-ins must be in place by now.
  ReadPreferences();
  if (!LYRMessages::GetMessages()) new LYRMessages;  // until the frame ends
  if (!_application) return;
  new LYRApplicationDocument(_application, this);  // makes itself known by SetMainWindow
  // GetApplicationDocument can answer here because the document made on the line before has
  // registered itself.
  if (!_statusToolbarShown && !_topBar) AddEmptyStatusToolbar(GetApplicationDocument());
}

void l_LYRApplicationFrame::LoadSignatureMenu() {
  constexpr char kTopBar[] = "AfrRAZBar", kInterface[] = "LYRIAfrGeneralWksAddin";
  if (!LYRWhen::BringsTopBar() || !LYRAfrAddins(*this, kInterface, GetName(), "", this).IsTopBarAuthorized()) return;
  const LYRDAfrLoader file(kTopBar, LYRDAfrLoader::BuildPathDAfrV1(kTopBar), "Creation of the top bar", LYRDAfrLoader::V1);
  file.LoadCommandHeaders();
  // Adopt takes over the reference that LoadAddin hands out. If the loaded object is not a
  // LYRAfrBottomToolbar, the cast gives null, and the frame goes on as if there were no top bar.
  const auto bar = LYRHandle<LYRCmdContainer>::Adopt(file.LoadAddin());
  _topBar = LYRSysDynamicCast<LYRAfrBottomToolbar>(bar.Get());
  if (!_topBar) return;
  _topBar->AddRef();  // SetSignatureBarMenu takes over a reference
  SetSignatureBarMenu(_topBar.Get());
}

LYRAfrBottomToolbar* l_LYRApplicationFrame::GetSignatureBar() const { return _topBar.Get(); }
LYRAfrDialogDisplayManager* l_LYRApplicationFrame::GetDisplayManager() const { return _displayManager.Get(); }

void l_LYRApplicationFrame::LoadRAZToolbarAddins() {
  GetStatusBarAddinHeaders();
  // Commands are created in either case, but their toolbars only while the new signature is not
  // active.
  if (!LYRAfrBottomToolbar::IsNewSignatureActive()) GetStatusBarAddinsToobarComponents();
}

void l_LYRApplicationFrame::GetStatusBarAddinHeaders() {
  // A name for which no extension is found is passed over, so an add-in that is not installed does
  // no harm to the others.
  for (const LYRString& name : GetStatusBarAddins())
    if (const LYRIAfrStatusBarAddin_var addin = LYRExtensionOf<LYRIAfrStatusBarAddin>(name))
      LYRAfrBuild({name, ""}, [&] { addin->CreateCommands(); });
}

void l_LYRApplicationFrame::GetStatusBarAddinsToobarComponents() {
  LYRHandle<LYRAfrBottomToolbar> toolbar;
  for (const LYRString& name : GetStatusBarAddins()) {
    const LYRIAfrStatusBarAddin_var addin = LYRExtensionOf<LYRIAfrStatusBarAddin>(name);
    LYRCmdAccess* chain = nullptr;
    if (addin) LYRAfrBuild({name, ""}, [&] { chain = addin->CreateToolbars(); });
    if (!chain) continue;
    // Made only when the first add-in delivers a chain, so that no empty toolbar appears if none
    // of them does. All chains share this one toolbar.
    if (!toolbar) toolbar = LYRNew<LYRAfrBottomToolbar>();
    toolbar->InsertBefore(chain, nullptr);
  }
  // Detach gives the handle's reference to the frame. Otherwise the handle would release the
  // toolbar at the end of the function.
  if (toolbar) InsertBefore(toolbar.Detach(), nullptr);
}
