/*
 * Free functions that reach the frame, its bars, its settings and its command headers for callers
 * that hold none of these objects. They look the objects up when called and do nothing, or answer
 * null, 0 or an empty list, when the one they need is absent. Between calls they keep only two
 * flags: that an exit is in progress, and that availability is being announced. The strings that
 * GetAvailableCommandSets makes are the ones that GetAccessCommandHeaders takes apart again.
 */
#include "LYRAfrFrameServices.h"

#include <cstdio>

#include "l_LYRApplicationFrame.h"
#include "LYRActiveObject.h"
#include "LYRAfrAvailabilityMode.h"
#include "LYRAfrBarInterfaces.h"
#include "LYRAfrCodeFactory.h"
#include "LYRAfrContextBarManager.h"
#include "LYRAfrHomeFrmWin.h"
#include "LYRAfrUserCommands.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRApplicationDocument.h"
#include "LYRBoxedValue.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"
#include "LYRCSO.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRHeaderAttributes.h"
#include "LYRIAfrWindowManager.h"
#include "LYRInteractiveApplication.h"
#include "LYRRecord.h"
#include "LYRScopedValue.h"
#include "LYRSettingRepository.h"

namespace {

// In modes below kFirstModeOfWorkshops, headers and selection are announced even when the workshop stays as it was.
constexpr unsigned kFirstModeOfWorkshops = LYRAfrAvailabilityMode::CoReviewLeader;
constexpr unsigned kLastMode = LYRAfrAvailabilityMode::SchematicView;

// True: this has changed the mode of the workshop.
bool Restrict(LYRCmdWorkshop* workshop, unsigned mode, unsigned char restricted) {
  // A workshop that already has the wanted status counts as unchanged: with status 1 and
  // `restricted` 1 the answer is false, and for workshop modes the caller then announces nothing.
  if (!workshop || workshop->GetAvailabilityStatus(mode) == restricted) return false;
  if (restricted)
    workshop->RequireAvailabilityModes(mode);
  else
    workshop->LiftAvailabilityModes(mode);
  return true;
}

// Sets the availability of the headers again, to what it is: they announce it then, and so the buttons follow the workshop.
void AnnounceAvailability(LYRCommandHeaderList& table, unsigned mode) {
  std::vector<LYRHandle<LYRCommandHeader>> headers;  // a subscriber may end some of them
  for (LYRCommandHeader* header : table.GetHeaderTable()->GetAll()) headers.push_back(header);
  for (const auto& header : headers) {
    const bool available = header->GetAvailability(mode);
    // In a workshop mode an unavailable header goes to 1 and then back to 0, while an available
    // one is only set to 1. In lower modes just the unavailable ones are set, to 0 again. Either
    // way a header ends with the value read above, which must therefore be read before the first
    // call of SetAvailability.
    if (mode >= kFirstModeOfWorkshops) header->SetAvailability(mode, 1);
    if (!available) header->SetAvailability(mode, 0);
  }
}

}  // namespace

void LYRAfrApplyHeaderAvailability(unsigned mode, unsigned char restricted, LYRFrmEditor* editor, const LYRString& workshopName) {
  // Setting the environment variable turns the whole function off, the change of the workshop's
  // mode included.
  if (LYRGetEnv("RirivedIrure_InactivateIconDisabling") || mode > kLastMode) return;
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  if (!frame || !context) return;
  LYRCommandHeaderList* table = nullptr;
  bool changed = false;
  if (editor) {
    // `workshopName` counts only together with an editor. When it is empty, the workshop of the
    // editor's active object is taken.
    const LYRString name = workshopName.IsEmpty() ? editor->InternalGetActiveObject()->GetWorkshop() : workshopName;
    if (name.IsEmpty()) return;
    table = editor->GetHeaderList(name);
    changed = Restrict(l_LYRApplicationFrame::GetWorkshop(frame->GetFirstWorkshop(), name), mode, restricted);
  } else {
    table = LYRCommandHeaderList::GetCurrentList();
    // Without an editor the current workshop takes the mode, or the frame itself while there is no
    // workshop.
    changed = Restrict(context->GetWorkshop() ? context->GetWorkshop() : frame, mode, restricted);
  }
  static bool running = false;  // a subscriber may call this function again
  // The workshop has its new mode by now, so a nested call still restricts or lifts; it only skips
  // the announcement, which would otherwise recurse. Workshop modes are announced only after a
  // real change, lower modes at each call.
  if (!table || running || (mode >= kFirstModeOfWorkshops && !changed)) return;
  const LYRScopedValue<bool> announcing(running, true);
  AnnounceAvailability(*table, mode);
  // Only the lower modes go on to announce the selection, that of the current editor if the caller
  // gave none.
  if (mode >= kFirstModeOfWorkshops) return;
  if (!editor) editor = LYRFrmEditor::GetCurrentEditor();
  if (LYRCSO* selection = editor ? editor->GetCSO() : nullptr) selection->Announce(LYRNew<LYRCSOChangeNotification>().Get());
}

void LYRAfrApplyApplicativeHeaderAvailability(unsigned char restricted, LYRFrmEditor* editor) {
  LYRAfrApplyHeaderAvailability(LYRAfrAvailabilityMode::Editability, restricted, editor, "");
}

static bool exitInProgress = false;

void LYRAfrBeginExitTransaction() {
  // The flag is set before the manager is told, so code that runs in ExitBegins already sees the
  // exit in progress.
  exitInProgress = true;
  if (LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetInstance()) manager->ExitBegins();
}
void LYRAfrEndExitTransaction() { exitInProgress = false; }
unsigned char LYRAfrIsExitInProgress() { return exitInProgress; }

// Automated tests get no start window, unless they ask for one.
void LYRAfrCreateorGetStartWindow(LYRFrmWindow*& window, const unsigned char& coachMark, const unsigned char& closesWhenLeft) {
  // A window that exists is handed back even in a test; coachMark and closesWhenLeft matter only
  // for a new one. Where a test gets no window, `window` is null afterwards.
  window = LYRAfrHomeFrmWin::Find();
  const bool isTest = LYRGetEnv("KMR_PWV_REF") && !LYRRecord::GetMain()->IsReplay() && !LYRRecord::GetMain()->IsCapture();
  if (window || (isTest && !LYRGetEnv("STARTWND_IN_BATCH"))) return;
  LYRAfrCreateHomeWindow(window, coachMark, closesWhenLeft);
}

// Looked up at each call and not kept. When it is null, the questions below answer 0, registering
// gives the id 0, and showing or unregistering does nothing.
static LYRIAfrActionBarServices_var GetActionBar() {
  return LYRExtensionOf<LYRIAfrActionBarServices>("AfrActionBarServicesImpl_latetype");
}

int LYRAfrIsActionBarDisplayed() {
  const LYRIAfrActionBarServices_var bar = GetActionBar();
  return bar ? bar->IsDisplayed() : 0;
}

int LYRAfrIsActionBarExpanded() {
  const LYRIAfrActionBarServices_var bar = GetActionBar();
  return bar ? bar->IsExpanded() : 0;
}

void LYRAfrShowActionBar(bool show) {
  if (const LYRIAfrActionBarServices_var bar = GetActionBar()) bar->Show(show);
}

LYRCallback LYRAfrRegisterToActionBarExpandStateChanged(LYRBaseUnknown* subscriber, LYRSubscriberMethod method) {
  const LYRIAfrActionBarServices_var bar = GetActionBar();
  return bar ? bar->Register(subscriber, method) : 0;
}

void LYRAfrUnregisterToActionBarExpandStateChanged(LYRBaseUnknown* subscriber, LYRCallback id) {
  if (const LYRIAfrActionBarServices_var bar = GetActionBar()) bar->Unregister(subscriber, id);
}

void LYRAfrSetApplicationEndTitle(const LYRUnicodeString& text, unsigned char add) {
  if (LYRApplicationDocument* window = LYRApplicationFrame::FindApplicationDocument()) window->SetEndTitle(text, add);
}

LYRBaseUnknown_var RetrieveSetting(const AfrTypeSetting& setting) {
  const LYRSettingRepository* settings = LYRSettingRepository::GetRepository("FrameGeneral");
  // Null tells the caller that the setting is unknown or was never stored, which differs from a
  // stored 0.
  if (setting != ShowLabel || !settings->IsPresent("ShowLabel", "int")) return nullptr;
  return LYRBox(settings->Get("ShowLabel", 0));
}

void SaveSetting(const AfrTypeSetting& setting, const LYRBaseUnknown_var& value) {
  int on = 0;
  // A value that does not unbox to an int leaves the settings as they were.
  if (setting != ShowLabel || FAILED(LYRUnbox(value, on))) return;
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("FrameGeneral");
  settings->Set("ShowLabel", on);
  settings->SaveRepository();
}

HRESULT LYRAfrRemoveRunTimeHeaderFromSettings(const LYRUnicodeString& title) {
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  // Add accepts a title that is already in use, so several records may have this one; the first in
  // the chain is taken. From here on its ID identifies it, not the title.
  const LYRHeaderAttributes* record = frame ? frame->GetUserHeaders() : nullptr;
  while (record && record->GetTitle() != title) record = record->GetNext();
  return record && LYRAfrUserCommands(*frame).Remove(LYRString(record->GetID()));
}

LYRString GetLogonIconName() {
  LYRString name;
  if (auto* application = LYRInteractiveApplication::Get()) name = application->GetApplicationName();
  // The catalog is asked with the first word of the name: "Alpha Beta" has its blank at 5 and
  // gives "Alpha". A name without a blank, or with one at the start, is used whole.
  const int blank = name.SearchSubString(" ");
  const LYRString icon = LYRRscCatalog::BuildResource(blank > 0 ? name.SubString(0, blank) : name, "LogonImage.Name");
  return icon.IsEmpty() ? "Logon-QXS" : icon;
}

// Detach keeps the temporary from releasing its reference when the statement ends. That reference
// passes to the caller, who has to release it.
LYRIAfrCtxBarManager* GetAfrCtxBarManager() { return LYRIAfrCtxBarManager_var(LYRAfrContextBarManager::GetInstance()).Detach(); }

// Command sets, for the tools of customisation

LYRListValLYRUnicodeString GetAddinNames(const char* interfaceName) {
  LYRListValLYRString classes;
  LYRMetaClass::ListOfSupportedClass(interfaceName, classes);
  LYRListValLYRUnicodeString names;
  for (const LYRString& name : classes) names.Append(name);
  return names;
}

LYRListValLYRUnicodeString GetAvailableCommandSets() {
  LYRListValLYRUnicodeString sets;
  LYRCmdWorkshop* global = LYRCmdWorkshop::GetGlobal();
  if (!global) return sets;
  // Makes one entry for each class that implements the interface: a class "AbcAddin" of the
  // workshop becomes "AbcAddin|Workshop Addin". A workshop or workbench may name no interface,
  // hence the test for null.
  const auto addAddins = [&](const char* interfaceName, const char* kind) {
    if (!interfaceName) return;
    for (const LYRUnicodeString& name : GetAddinNames(interfaceName)) sets.Append(name + kind);
  };
  sets.Append(global->GetTitle() + "|Global Workshop");
  addAddins("LYRIAfrGeneralWksAddin", "|Global Addin");

  const LYRFrmContext* context = LYRFrmContext::GetContext();
  LYRCmdWorkshop* workshop = context ? context->GetWorkshop() : nullptr;
  if (!workshop) return sets;
  sets.Append(workshop->GetTitle() + "|Current Workshop");
  // An object is created from code just to ask for its add-in interface. If none can be created,
  // the workshop is still listed, but without add-ins.
  if (const LYRIWorkshop_var code = LYRAfrCreateFromCode(workshop->GetName(), "LYRIWorkshop"))
    addAddins(code->GetAddinInterface(), "|Workshop Addin");
  LYRCmdWorkbench* workbench = context->GetWorkbench();
  // The current workbench can be the workshop itself, which must not be listed twice.
  if (!workbench || workbench == workshop) return sets;
  sets.Append(workbench->GetTitle() + "|Current Workbench");
  if (const LYRIWorkbench_var code = LYRAfrCreateFromCode(workbench->GetName(), "LYRIWorkbench"))
    addAddins(code->GetAddinInterface(), "|Workbench Addin");
  return sets;
}

LYRList<LYRCommandHeader*> GetAccessCommandHeaders(const LYRUnicodeString& set) {
  // "Sketch|Current Workshop" has its bar at 6, so `name` is "Sketch" and `kind` is "Current
  // Workshop". A set without a bar has an empty kind, which matches none of those below.
  const int bar = set.SearchSubString("|");
  const LYRString name(set.SubString(0, bar)), kind(bar < 0 ? LYRUnicodeString() : set.SubString(bar + 1));
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  LYRCommandHeaderList* table = LYRCommandHeaderList::GetCurrentList();
  LYRString origin;
  LYRList<LYRCommandHeader*> headers;
  if (kind == "Global Workshop") {
    // The global set has a table of its own and needs no context, so it is tested before the
    // context is. "Global" is also what LYRAfrUnderConstruction answers while nothing else is
    // built, and thus the origin of these headers.
    table = LYRFrmHeaderList;
    origin = "Global";
  } else if (!context) {
    return headers;
  } else if (kind == "Current Workshop") {
    // The title in the set is not used here. Headers know their origin by name, and the workshop
    // meant is the one current at this call, which may have changed since the set was listed.
    origin = context->GetWorkshopName();
  } else if (kind == "Current Workbench") {
    origin = context->GetWorkbenchName();
  } else if (kind == "Global Addin" || kind == "Workshop Addin" || kind == "Workbench Addin") {
    // An add-in's class name is what stands as the origin in the headers made while it is built,
    // so it can be compared as it is.
    origin = name;
  } else {
    std::printf("ERROR in GetAccessCommandHeaders : type %s is unknown (ignored).\n", kind.CastToCharPtr());
  }
  if (!table) return headers;
  for (LYRCommandHeader* header : table->GetHeaderTable()->GetAll())
    if (header->GetOrigin() == origin) headers.Append(header);
  return headers;
}
