// An add-on that tries each header which the program offers to add-ons, and which no add-on of its own uses. It is built like the
// add-ons of others: what it cannot include or link, they cannot either. The command TryOffers prints the headers that fail.
#include <cstdio>

#include "GetNLSMessage.h"
#include "l_LYRAfrApp.h"
#include "LYRActivationContext.h"
#include "LYRActiveObject.h"
#include "LYRAfrAbstractApps.h"
#include "LYRAfrApp.h"
#include "LYRAfrAppLaunch.h"
#include "LYRAfrAvailabilityMode.h"
#include "LYRAfrBasicAppsData.h"
#include "LYRAfrCommandHeaderRep.h"
#include "LYRAfrCompassService.h"
#include "LYRAfrCtxMenuServices.h"
#include "LYRAfrDialogHeaders.h"
#include "LYRAfrFrameUtilities.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRAfrHeaderServices.h"
#include "LYRAfrHelpServices.h"
#include "LYRAfrNotifications.h"
#include "LYRAfrRadioGroup.h"
#include "LYRAfrRAZHeaderManager.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCAfrCommandList.h"
#include "LYRCenterGraphHeader.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHelp.h"
#include "LYRCommandsList.h"
#include "LYRDiaNoEngine.h"
#include "LYRDlgCombo.h"
#include "LYRDlgNotifications.h"
#include "LYRDocViewQuery.h"
#include "LYRDragButtons.h"
#include "LYREAfrDnDExternalText.h"
#include "LYREnvironmentStatus.h"
#include "LYRExecLog.h"
#include "LYRExtIAfrCommandHeaderArgument.h"
#include "LYRExtIAfrDropOnApplication.h"
#include "LYRFrameDnDNotification.h"
#include "LYRFrmAuxWindow.h"
#include "LYRFrmCheckHeader.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmStream.h"
#include "LYRFrmViewManager.h"
#include "LYRHelpIdToURL.h"
#include "LYRIAfrPaletteSingleton.h"
#include "LYRIFrameController.h"
#include "LYRInteractiveApplication.h"
#include "LYRP3Editor.h"
#include "LYRPLMConnectedHeader.h"
#include "LYRSDO.h"
#include "LYRSessionNotifications.h"
#include "LYRStackableCommandSet.h"
#include "LYRUndoNotifications.h"
#include "LYRUndoTempCommand.h"
#include "LYRWorkbenchServices.h"
#include "LYRWorkbenchSubcategory.h"
#include "UndoJournal.h"

namespace {

// Takes text that is dragged into the window from a service of the platform.
class GuestText : public LYREAfrDnDExternalText {
  LYR_CLASS(GuestText)
 public:
  HRESULT ExternalTextDropped(const LYRUnicodeString&) override { return S_OK; }
};
LYR_DEFINE_EXTENSION(GuestText, LYREAfrDnDExternalText, "Vaultis_AfrDnDExternalText")
LYR_ADAPTER(LYRIAfrDnDExternalText, GuestText)

// Is asked about files that are dropped on the window.
class GuestFiles : public LYRExtIAfrDropExternalObject {
  LYR_CLASS(GuestFiles)
 public:
  // The comma counts the call first and then returns 0.
  int DropOnApplication(LYRNotification*, LYRUnicodeString&) override { return ++asked, 0; }
  // Static, because the program makes the object and the offer below has no pointer to it, only
  // the class.
  static inline int asked = 0;
};
LYR_DEFINE_EXTENSION(GuestFiles, LYRExtIAfrDropExternalObject, "Dravo_AfrDropOnApplication")
LYR_ADAPTER(LYRIAfrDropExternalObject, GuestFiles)

// A control of the add-on's own, a list of scales. GuestPalette shows it in the toolbar for the tools of running commands.
class ScaleList : public LYRAfrCommandHeaderRep {
 public:
  using LYRAfrCommandHeaderRep::LYRAfrCommandHeaderRep;
  ~ScaleList() override { LYRDialogProtected::Deletion(_list.Get()); }
  // The list is made here and not in the constructor. The result of SetLine is passed on, so the
  // caller learns when the line could not be set.
  HRESULT BuildRep() override {
    _list = new LYRDlgCombo(GetDialogParent(), "GuestScales");
    return _list.Get()->SetLine("1:10");
  }

 private:
  LYRWeak<LYRDlgCombo> _list;
};
// Makes the control where a toolbar asks for it. For menus and context menus it answers E_NOTIMPL
// and leaves rep untouched, so a caller must look at the result before it uses the pointer.
class ScaleLists : public LYRIAfrCommandHeaderRep {
  LYR_CLASS(ScaleLists)
 public:
  HRESULT CreateToolbarRep(LYRDialog* parent, LYRAfrCommandHeaderRep** rep) override {
    *rep = new ScaleList(parent, "ScaleList");
    return S_OK;
  }
  HRESULT CreateMenuRep(LYRDialog*, LYRAfrCommandHeaderRep**) override { return E_NOTIMPL; }
  HRESULT CreateCtxMenuRep(LYRDialog*, LYRAfrCommandHeaderRep**) override { return E_NOTIMPL; }
};
// The name ends in GuestScale, the same word that GetPaletteContainer gives to its dialog header.
// Change one only together with the other.
LYR_DEFINE_EXTENSION(ScaleLists, LYRIAfrCommandHeaderRep, "LYRAfrDialogHeaderRepGuestScale")
LYR_ADAPTER(LYRIAfrCommandHeaderRep, ScaleLists)

class GuestPalette : public LYRIAfrPaletteSingleton {
  LYR_CLASS(GuestPalette)
 public:
  // Creates the header first, then the container with a starter that refers to this header by its
  // id. The offer for LYRIAfrPaletteSingleton.h later looks up both by the names given here, so
  // these must stay the same.
  LYRCmdContainer* GetPaletteContainer() override {
    CreateDialogCmdHdrArgs("GuestScale", "", "GuestScale", "Guest", 1);
    auto* palette = new LYRCmdContainer("GuestPalette", LYRCmdAccess::Code);
    auto* scale = new LYRCmdStarter("GuestScale", LYRCmdAccess::Code);
    scale->SetCommand("GuestScale");
    palette->AddChild(scale);
    palette->AddChild(new LYRCmdSeparator);
    return palette;
  }
};
LYR_DEFINE_EXTENSION(GuestPalette, LYRIAfrPaletteSingleton, "LYRApplicationFrame")
LYR_ADAPTER(LYRIAfrPaletteSingleton, GuestPalette)

// Counts what it hears.
class Ear : public LYREventSubscriber {
 public:
  // Hears from its construction on, so an offer makes its Ear before it does what should be heard.
  // The offers ask for exactly 1, which also catches an event that is sent twice.
  Ear(LYRBaseUnknown* publisher, LYRCallbackEvent event) { AddCallback(this, publisher, event, &Ear::Hear); }
  int heard = 0;

 private:
  void Hear(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ++heard; }
};

// Nobody here deletes the header. It stays known under its id, and GetCmdHdr finds it again, as
// the radio group does with GuestRight. Ids should therefore differ between the offers.
LYRCommandHeader* MakeHeader(const LYRString& id) { return new LYRCommandHeader(id, 1); }
// The offers use the result without a check for null, so TryOffers has to run while a document is
// open.
LYRFrmEditor* Editor() { return LYRFrmEditor::GetCurrentEditor(); }
LYRDialog* Window() { return LYRFrmLayout::FindCurrentWindow(); }

struct Offer {
  const char* header;
  // A plain function pointer, so the lambdas in the tables cannot capture anything. Each one
  // fetches or makes what it needs, and this lets the tables be constexpr.
  bool (*works)();  // true, too, where there is no effect to check, and calling is all that can be tried
};

// Commands
constexpr Offer kCommands[] = {
    {"LYRStackableCommandSet.h",
     [] {
       const auto usable = LYRNew<LYRStackableCommandSet>();
       // The set takes the name before a header with this id exists. It must then recognise the
       // header by its id.
       return usable->AddCommand("GuestRuler") && usable->Allows(*MakeHeader("GuestRuler"));
     }},
    {"LYRAfrAvailabilityMode.h",
     [] {
       // The header starts without any limit; the mode object carries the rule, and only
       // ApplyAvailabilities writes it into the header.
       LYRCommandHeader* online = MakeHeader("GuestOnline");
       LYRAfrAvailabilityMode mode;
       mode.AddModeToDisable(LYRAfrAvailabilityMode::Offline);
       mode.ApplyAvailabilities(online);
       return !online->GetAvailability(LYRAfrAvailabilityMode::Offline);
     }},
    {"LYRAfrHeaderServices.h", [] { return LYRAfrSetCommandHeaderTitle("Undo", "Back") == S_OK && GetCmdHdr("Undo"); }},
    {"LYRExtIAfrCommandHeaderArgument.h",
     [] {
       // Starts with 0, so that a 7 can come only from the argument.
       int value = 0;
       const auto argument = LYRNew<LYRExtIAfrCommandHeaderArgument>();
       argument->SetIntegerArgument(7);
       return argument->GetIntegerArgument(value) == S_OK && value == 7;
     }},
    {"LYRCenterGraphHeader.h",
     [] {
       LYRString mode = "OnCSO";
       // The ear is there before StartCommand, because the count is read directly after it: the
       // notification has to arrive during the call.
       const auto ear = LYRNew<Ear>(Editor(), LYRCenterGraphNotification::ClassName());
       (new LYRCenterGraphHeader("GuestCenter", "", "TryNothing", &mode))->StartCommand();
       return ear->heard == 1;
     }},
    {"LYRRadioHeader.h",
     [] {
       auto* size = new LYRRadioHeader("GuestSize", 3);
       size->SetSelected(2, 0);
       return size->GetSelected() == 2;
     }},
    {"LYRFrmRadioHeader.h",
     [] {
       auto* tools = new LYRFrmRadioHeader("GuestTools");
       // The items count from 1 in the order in which they are added: GuestSaw is 1 and GuestDrill
       // is 2, so selecting 2 must give GuestDrill.
       tools->BeginItem(MakeHeader("GuestSaw")->GetID());
       tools->EndItem(MakeHeader("GuestDrill")->GetID());
       tools->SetSelected(2, 0);
       return tools->GetSelectedHeader() == "GuestDrill";
     }},
    {"LYRAfrRadioGroup.h",
     [] {
       auto* group = new LYRAfrRadioGroup("GuestGroup");
       for (const char* id : {"GuestLeft", "GuestRight"}) {
         LYRCommandHeader* member = MakeHeader(id);
         // A member becomes a check header before the group takes it, as the group shows its
         // active member by the check.
         member->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck);
         group->AddItem(member);
       }
       group->SetActiveCmdHdr(GetCmdHdr("GuestRight"));
       return group->GetActiveCmdHdr() == GetCmdHdr("GuestRight");
     }},
    {"LYRFrmCheckHeader.h",
     [] {
       auto* lamp = new LYRFrmCheckHeader("GuestLamp");
       lamp->SetCheckCommand(MakeHeader("GuestLampOn")->GetID());
       return lamp->IsBrought() == true;
     }},
    {"LYRAfrRAZHeaderManager.h, LYRPLMConnectedHeader.h",
     [] {
       auto* shared = new LYRPLMConnectedHeader("GuestShared", "", "TryNothing", nullptr, 1, 0);
       // Taken before the environment is added, since the offer is about the change: the header is
       // unavailable without a connection and available with one. The environment is not removed,
       // so later offers run with it.
       const bool before = shared->IsAvailable();
       LYRAfrRAZHeaderManager::GetRAZSessionPreferences()->AddEnvironment("Guest house", "guest", 0);
       return !before && shared->IsAvailable();
     }},
    {"LYRCommandsList.h",
     [] {
       LYRListValLYRString chosen;
       auto* list = new LYRCommandsList(1);
       list->ReturnSelectedNames(chosen);
       // The list is a command and ends by request, not by delete. Nobody has chosen anything in
       // it, so no names may come back.
       list->RequestDelayedDestruction();
       return !chosen.Size();
     }},
    {"LYRCAfrCommandList.h", [] { return (new LYRCAfrCommandList)->LogicalDeath(), true; }},
};

// The main window, its bars and menus
constexpr Offer kWindow[] = {
    {"LYRIFrameController.h",
     [] {
       LYRIFrameController* controller = nullptr;
       LYRDlgWindow* window = nullptr;
       // The order of the conditions matters: the controller is used only after S_OK, and the
       // window is looked at last. Adopt takes over the reference that the first call handed out,
       // so it is released at the end of the expression.
       return LYRAfrGetFrameController(&controller) == S_OK &&
              LYRIFrameController_var::Adopt(controller)->GetApplicationDocument(&window) == S_OK && window;
     }},
    {"LYREAfrDnDExternalText.h",
     [] { return LYRApplicationDocument::AnalyzeTextForDrop("{\"serviceId\":\"Vaultis\"}", 0, nullptr) == S_OK; }},
    {"LYRExtIAfrDropOnApplication.h",
     [] {
       LYRApplicationDocument* window = LYRApplicationFrame::FindApplicationDocument();
       // The notification lives on the stack, so the window has to deal with it before
       // SendNotification returns. GuestFiles has then been asked exactly once.
       LYRDlgDropFileNotification file("/house.guest");
       window->SendNotification(window, &file);
       return GuestFiles::asked == 1;
     }},
    {"LYRIAfrPaletteSingleton.h, LYRAfrCommandHeaderRep.h, LYRCmdSeparator.h",
     [] {
       // This offer does not build the palette; the program has done so through GuestPalette. A
       // control behind GuestScale shows that ScaleLists was found as well. The cast gives null if
       // there is no such container.
       auto* palette = LYRSysDynamicCast<LYRCmdContainer>(LYRCmdWorkshop::GetGlobal()->GetChild("GuestPalette"));
       return palette && palette->GetChild("GuestScale")->GetRep();
     }},
    {"LYRDragButtons.h",
     [] {
       auto* button = new LYRDragPushButton(Window(), "GuestButton");
       // The destruction is delayed, so the button is still alive when the next line reads from
       // it.
       button->RequestDelayedDestruction();
       return button->GetUserData() != nullptr;
     }},
    {"LYRAfrCtxMenuServices.h",
     [] {
       // Both calls answer 0 for success. The entry is taken out again, so the context menu stays
       // as it was.
       return LYRAfrCtxMenuServices::AddCtxButton("GuestEntry", "Undo") == 0 &&
              LYRAfrCtxMenuServices::RemoveCtxButton("GuestEntry") == 0;
     }},
    {"LYRFrameDnDNotification.h",
     [] { return LYRNew<LYRFrameDnDNotification>(LYRFrameDnDNotification::DragStarted)->GetType() == 1; }},
    {"LYRWorkbenchSubcategory.h",
     [] {
       LYRWorkbenchSubcategory::Create("GuestRoom");
       // No title is given for GuestRoom, so its name has to serve as the title.
       return LYRWorkbenchSubcategory::GetSubcategory("GuestRoom")->GetTitle() == "GuestRoom";
     }},
    {"LYRWorkbenchServices.h",
     [] {
       LYRString workshop;
       // Holds only while a document of the box workshop is active, so the command cannot be tried
       // in just any document.
       return LYRAfrLoaderUtils::GetContextFromLoader(workshop) == 0 && workshop == "BoxWorkshop";
     }},
    {"LYRAfrFrameUtilities.h",
     [] { return LYRAfrShortenMenuTitle("A bench for carpenters and their friends").SearchSubString("...") == 15; }},
    {"GetNLSMessage.h", [] { return GetNLSMessage("AppCommands", "AppCommands.Delete.Title") == "Delete"; }},
};

// What belongs to a document
constexpr Offer kDocument[] = {
    {"LYRActiveObject.h",
     [] {
       // Set to 0 first, because a 1 left over from an earlier call would hide a failure. The path
       // that is set is a copy of the active one, so the editor ends up where it was.
       __SetActivePath_RC = 0;
       Editor()->SetActivePath(LYRPathElement(Editor()->GetActivePath()));
       return __SetActivePath_RC == 1;
     }},
    {"LYRActivationContext.h",
     [] {
       const auto ear = LYRNew<Ear>(Editor(), LYRActivationContext::ObjectStacked());
       const LYRHandle<LYRPathElement> path = Editor()->GetUIActiveObject().Clone();
       const auto usable = LYRNew<LYRStackableCommandSet>();
       LYRActiveObject* active = Editor()->InternalGetActiveObject();
       active->StackObject(path.Get(), usable.Get(), "BoxStyleWorkbench");
       // Takes the object off again, so that the offers after this one find the editor as before.
       // The ear counts only the stacking.
       active->UnstackObject();
       return ear->heard == 1;
     }},
    {"LYRSDO.h",
     [] {
       const auto object = LYRNew<LYREventSubscriber>();
       Editor()->GetSDO()->AddElement(object.Get(), 1);
       // Read before the element is removed. The size is 1 only if the set was empty at the start,
       // so an offer that adds elements must also remove them.
       const bool isThere = Editor()->GetSDO()->GetSize() == 1;
       Editor()->GetSDO()->RemoveElement(object.Get(), 1);
       return isThere;
     }},
    {"LYRP3Editor.h", [] { return Editor()->GetP3Editor()->GetP3CommandSelector() != nullptr; }},
    {"LYRFrmAuxWindow.h",
     [] {
       auto* more = new LYRFrmAuxWindow(LYRFrmLayout::FindCurrentWindow(), "More");
       // Compared before DeleteWindow, since the window may not be used after it.
       const bool belongs = more->GetMainWindow() == LYRFrmLayout::FindCurrentWindow();
       more->DeleteWindow();
       return belongs;
     }},
    {"LYRFrmStream.h",
     [] {
       LYRFrmStream stream;
       // 2.5 has an exact binary form, so the comparison with == holds. The value is read from the
       // same stream without going back to its start.
       stream.WriteDouble(2.5);
       return stream.ReadDouble() == 2.5;
     }},
    {"LYRFrmViewManager.h", [] { return !LYRFrmLayout::GetCurrentLayout()->GetViewManager()->IsStdCamera(nullptr); }},
    {"UndoJournal.h",
     [] {
       const auto log = LYRNew<LYRExecLog>();
       UndoJournal::Begin(log.Get());
       // The answer is kept so that End can run before the return. The journal is thus closed
       // while the log still exists.
       const bool follows = UndoJournal::GetLog() == log.Get();
       UndoJournal::End();
       return follows;
     }},
};

// Apps, help and the session
constexpr Offer kSession[] = {
    {"LYRAfrBasicAppsData.h, LYRAfrAbstractApps.h, l_LYRAfrApp.h",
     [] {
       LYRAfrApp* design = l_LYRAfrApp::GetAppFromWorkbenchId("BoxWorkbench");
       // Without the app the next lines would follow a null pointer; this way the header is just
       // printed as failing.
       if (!design) return false;
       const LYRAfrAbstractApps* shown = design->GetLetter();
       LYRAfrBasicAppsData data;
       data.Add(design->GetQuadrant(), shown->GetType(), shown->GetTitle(), design->GetCurrentWorkbench());
       // The app was added under its own quadrant, so it is found here only if that is West.
       return data.GetApps(LYRAfrAppEnum::West).size() == 1;
     }},
    {"LYRAfrAppLaunch.h",
     [] {
       LYRListValLYRBaseUnknown_var arguments;
       // The list holds one element, a null. It still counts, so the size that comes back must be
       // 1 and not 0.
       LYRNew<LYRAfrAppLaunchNotification>(LYRListValLYRBaseUnknown_var{nullptr})->GetArguments(arguments);
       return arguments.Size() == 1;
     }},
    {"LYRAfrCompassService.h", [] { return LYRAfrCompassService::InitializeCompass(), true; }},
    {"LYRHelpIdToURL.h",
     [] {
       LYRHelpIdToURL::RegisterHelpId("id:Guest");
       const bool counts = LYRHelpIdToURL::GetRegisteredHelpId() == "id:Guest";
       // Runs whatever the comparison gave, so that no id stays registered after the offer.
       LYRHelpIdToURL::UnregisterHelpId("id:Guest");
       return counts;
     }},
    {"LYRCommandHelp.h",
     [] {
       const auto help = LYRNew<LYRCommandHelp>();
       help->SetContextualHelp("id:Guest");
       return help->GetContextualHelp() == "id:Guest";
     }},
    {"LYRDocViewQuery.h", [] { return !LYRDocViewQuery::GetOpen(); }},
    {"LYRAfrHelpServices.h", [] { return LYRAfrDisplayUpdateBadge(0), true; }},
    {"LYRAfrNotifications.h",
     [] {
       const auto ear = LYRNew<Ear>(&LYRJournalMode::GetJournalMode(), LYRJournalMode::ModeChanged());
       // The event is about a change, so the mode must not be 1 already. Nothing sets it back: the
       // offers after this one run in mode 1.
       LYRJournalMode::SetMode(1);
       return ear->heard == 1;
     }},
    {"LYRSessionNotifications.h",
     [] {
       const auto ear = LYRNew<Ear>(LYRApplication::MainApplication(), LYRPLMToolbarSearchNotif::ClassName());
       // The temporary notification lives until the end of this statement, and the ear must have
       // heard it by then.
       LYRApplication::MainApplication()->Announce(LYRNew<LYRPLMToolbarSearchNotif>().Get());
       return ear->heard == 1;
     }},
    {"LYREnvironmentStatus.h",
     [] {
       LYRUnicodeString name;
       // The result is a set of bits. Only the one for unusable user settings makes the offer
       // fail; other findings about the environment are let through.
       return !(LYREnvironmentStatus().CheckEnvironment(name) & LYREnvironmentStatus::UserSettingsUnusable);
     }},
};

class TryNothing : public LYRCommand {
  LYR_CLASS(TryNothing)
 public:
  // Ends as soon as it has begun, but by request, because the header that starts it still holds
  // the new object when the constructor returns. The unused parameter takes the argument that a
  // header passes to its command.
  explicit TryNothing(void*) : LYRCommand(nullptr, "TryNothing") { RequestDelayedDestruction(); }
};
LYR_DEFINE_CLASS(TryNothing, LYRCommand)
LYR_CREATOR(TryNothing, void*)

// Tries the headers one after the other. Then it undoes the last step, which is done only later: Undone hears of it.
class TryOffers : public LYRCommand {
  LYR_CLASS(TryOffers)
 public:
  TryOffers() : LYRCommand(nullptr, "TryOffers") {
    for (const Offer& offer : kCommands) Try(offer);
    for (const Offer& offer : kWindow) Try(offer);
    for (const Offer& offer : kDocument) Try(offer);
    for (const Offer& offer : kSession) Try(offer);
    // The callback has to be there before the undo is started in the next line, or Undone could
    // miss it.
    AddCallback(this, LYRDiaNoEngine::GetNoEngine(), LYRAfterUndoNotif::ClassName(), &TryOffers::Undone);
    new LYRUndoTempCommand(LYRAfrUndoRuns);
  }

 private:
  static void Try(const Offer& offer) {
    // Only failures are printed, and a failure does not stop the others, so one run names every
    // header that does not work.
    if (!offer.works()) std::printf("%s\n", offer.header);
  }
  void Undone(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
    // This line of output shows that the undo has really taken place. The command has stayed alive
    // only to hear of it and may go now.
    std::puts("undone");
    RequestDelayedDestruction();
  }
};
LYR_DEFINE_CLASS(TryOffers, LYRCommand)
LYR_CREATOR(TryOffers)

}  // namespace
