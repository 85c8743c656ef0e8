// Rows of the commands for documents, the session, selecting and objects.
// A new table needs a HeaderGroup in LYRAfrGlobalHeaders.cpp: without one, its headers are not made.
#pragma once

#include "LYRAfrGlobalConditions.h"
#include "LYRCenterGraphHeader.h"
#include "LYRCommandHeaderWithCSO.h"
#include "LYRCommandHeaderWithEditor.h"
#include "LYRFileMRUHeader.h"
#include "LYRFrmActivateHeader.h"
#include "LYRFrmTreeBackgroundHeader.h"
#include "LYRHeaderFamilies.h"
#include "LYRHeaderRows.h"
#include "LYROtherSelectionHeader.h"
#include "LYRPLMConnectedHeader.h"
#include "LYRSelectionHeaders.h"
#include "LYRTrapSelectionHeaders.h"
#include "LYRUnstackWorkbenchHeader.h"

using namespace LYRWhen;

// Libraries that several rows share, given as the fourth value of a row, after the command's
// class.
inline constexpr char kFrame[] = "LYRVurUvidarovav", kApplication[] = "VORNAApplicationFrame", kClose[] = "LYRPLMCloseExit",
                      kFileMenu[] = "LYRFileMenu", kNavigator[] = "LYRAfrNavigator", kEngine[] = "LYRDialogEngine",
                      kTraps[] = "LYRAfrSelection";
// Short names for instances of Of, which picks the constructor that the class has when the program
// is compiled. A row therefore looks the same whether its header takes a command and an argument
// or just an ID.
inline constexpr HeaderKind WithEditor = Of<LYRCommandHeaderWithEditor>, Frame = Of<LYRFrameHeader>, File = Of<LYRFileHeader>,
                            Select = Of<LYRSelectHeader>, ForSave = Of<LYRCommandHeaderForSave>;
inline constexpr HeaderKind CenterGraph = Of<LYRCenterGraphHeader>, TreeBackground = Of<LYRFrmTreeBackgroundHeader>,
                            OtherSelection = Of<LYROtherSelectionHeader>, RecentFiles = Of<LYRFileMRUHeader>;

inline constexpr char kTopBar[] = "LYRAfrStatusBarHdr", kLegacyCompass[] = "LYRAfrLegacyCompassHeaderCmd";
// Each row is Plain and so has to name its catalog to have texts. None calls nothing on the
// header, which keeps the availability that its constructor gave it, whereas Always switches on a
// list of modes.
inline constexpr HeaderRow kTopBarHeaders[] = {
    {"RAZBarSignatureBrandLogoHdr", Plain, "", "", None, {}, kTopBar, HasTopBar},
    {"LYRAfrRAZBarHomeHdr", Plain, "LYRAfrHomePageCmd", kFrame, Always, {}, kTopBar, HasTopBar},
    {"AfrCmpRAZBarUserHdr", Plain, "", "", None, {}, kTopBar, HasTopBar},
    {"LYRAfrTOLVCOMPASSHdr", Plain, "LYRAfrLauncherURLCmd", kFrame, None, {}, kTopBar, HasTopBar},
    {"LYRAfrLegacyCompassHeaderHdr", Plain, "LYRPLMDatalumeCmd", "LYRPLMCompassUI", Always, {}, kLegacyCompass, HasTopBar},
    {"LYRAfrPanelioHdr", Plain, "LYRAfrPanelioCmd", kFrame, None, {}, kLegacyCompass, HasTopBar},
};
inline constexpr HeaderRow kAutomation[] = {
    {"AutoInit", Frame, "RegisterVORNAApplicationCmd", "OrvAutoRegImpl", Hidden | Always},
};
inline constexpr HeaderRow kFilters[] = {
    {"FilterVarientsCommand", Frame, "LYRAfrCustomFiltersCmd", "LYRAfrCustomize", Always, {}, "LYRAfrCustomFiltersCmd"},
};
// Same ID, library and command as the header that LYRAfrCreateGlobalWorkshopHeaders makes. Here it
// is also hidden and gets the modes of Always.
inline constexpr HeaderRow kPowerInput[] = {
    {"AnalyserCmd", Frame, "LYRAnalyserCommand", kApplication, Hidden | Always},
};
inline constexpr HeaderRow kSearchAndNew[] = {
    {"SearchWPF", Frame, "LYRAfrSearchCmd", "LYRCafSearchCommand", Hidden | Always},
    {"AfrNew", Frame, "LYRAfrNewDocument", kFrame, Hidden},
};
// FileClose and FileExit have two rows each, one per interface. Make does not look for duplicate
// IDs, so this relies on NewInterface and OldInterface not being true together. In the last two
// rows the order of the settings matters: Always switches Offline on, and the Off after it takes
// it out again.
inline constexpr HeaderRow kCloseAndExit[] = {
    {"FileClose1", WithEditor, "LYRPLMCloseCmd", kClose, Always},
    {"FileClose", WithEditor, "LYRPLMCloseCmd", kClose, Always | On(Mode::RAZTimeMachine), {}, "", NewInterface},
    {"FileClose", WithEditor, "LYRCloseBox", kFileMenu, Always, {}, "", OldInterface},
    {"FileCloseNoSave", WithEditor, "RAZBusCloseCmd", kClose, Always},
    {"FileExit", File, "LYRPLMExitCmd", kClose, Always | On(Mode::CoReviewObserver | Mode::RAZTimeMachine), {}, "", NewInterface},
    {"FileExit", File, "LYRExitBox", kFileMenu, Always, {}, "", OldInterface},
    {"RazPropagateAddin4", WithEditor, "LYRImmRAZSaveCmd", "LYRImmPLMWED", Always | Off(Mode::Offline), {}, "", SavesOneByOne},
    {"RazPropagateAll",
     WithEditor,
     "LYRImmRAZPropagateAllCmd",
     "LYRImmPLMWED",
     Always | Off(Mode::Offline),
     {},
     "",
     SavesOneByOne},
};

// The two SelectHeader rows differ in class and must have conditions that exclude each other, as
// both would otherwise be made under one ID.
inline constexpr HeaderRow kSelect[] = {
    {"SelectHeader", Of<LYRSelectBoxHeader2>, "", "", NeedsDocument, {}, "", IsNotRecorded},
    {"SelectHeader", Of<LYRSelectBoxHeader>, "", "", NeedsDocument, {}, "", IsRecorded},
    {"Select", Of<LYRSelectArrowHeader>, "LYRDE2Manager", kEngine,
     Hidden | Always | On(Mode::CoReviewObserver | Mode::AsyncTask) | RarelyUsed | NeedsDocument},
};
// Runs the same command as Select, but names fewer modes: XScale, CoReviewLeader and Offline.
// Modes such as Editability and ReviewMode are not touched by Apply and stay as the constructor
// set them.
inline constexpr HeaderRow kSelectAndMakeDirty[] = {
    {"SelectAndMakeDirty", Select, "LYRDE2Manager", kEngine,
     Hidden | XScale | On(Mode::CoReviewLeader | Mode::Offline) | RarelyUsed},
};
// The WebBrowser toolbar of the older interface starts this header by its ID.
inline constexpr HeaderRow kUnstackWorkbench[] = {
    {"UnstackWorkbench", Of<LYRUnstackWorkbenchHeader>, "", "", XScale | On(Mode::Offline)},
};
// kTrapModes refers to the first seven rows by ID, so a renamed one must be changed there, too.
// SelectRotate runs the same command as Select, under its own ID.
inline constexpr HeaderRow kTrapSelect[] = {
    {"TrapSelect", Select, "LYRTrapSelect", kTraps, Hidden | RarelyUsed},
    {"TrapSelectIntersect", Select, "LYRTrapSelectIntersect", kTraps, Hidden | RarelyUsed},
    {"TrapSelectPolygon", Select, "LYRPolygonSelect", kTraps, Hidden | RarelyUsed},
    {"TrapSelectLasso", Select, "LYRLassoSelect", kTraps, Hidden | RarelyUsed},
    {"TrapSelectOutside", Select, "LYRTrapSelectOutside", kTraps, Hidden | RarelyUsed},
    {"TrapSelectNoInside", Select, "LYRTrapSelectNoInside", kTraps, Hidden | RarelyUsed},
    {"TrapSelectInsideDual", Select, "LYRTrapSelectInsideDual", kTraps, Hidden | RarelyUsed},
    {"SelectRotate", Of<LYRSelectArrowHeader>, "LYRDE2Manager", kEngine, RarelyUsed | NeedsDocument},
    {"TrapSelectionOnGeometry", Of<LYRTrapOnGeometryHeader>, "", "", NeedsDocument},
};
// A selection trap is a shape that the user draws around objects. Each row is a mode: which shape, and which objects it selects.
struct TrapRow {
  const char* id;
  const char* command;  // an ID of kTrapSelect
  int picking, trap;    // GetMultiSelBehavior and GetTrapStyle, see LYRVizViewer.h
  bool aboveObjects;    // its traps may begin above an object
};
// Modes can share a command: TrapSelectModeInside and TrapSelectModeLive both use TrapSelect with
// trap 1, and differ in picking, 1 against 6. TrapSelectModeFreeHand has the picking of
// TrapSelectModeInside, 1, but trap 3. Only the polygon may begin above an object.
inline constexpr TrapRow kTrapModes[] = {
    {"TrapSelectModeInside", "TrapSelect", 1, 1, false},
    {"TrapSelectModeInsideIntersecting", "TrapSelectIntersect", 2, 1, false},
    {"TrapSelectModeOutside", "TrapSelectOutside", 3, 1, false},
    {"TrapSelectModeOutsideIntersecting", "TrapSelectNoInside", 4, 1, false},
    {"TrapSelectModeFreeHand", "TrapSelectLasso", 1, 3, false},
    {"TrapSelectModePolygon", "TrapSelectPolygon", 1, 2, true},
    {"TrapSelectModeLive", "TrapSelect", 6, 1, false},
    {"TrapSelectModeInsideDual", "TrapSelectInsideDual", 9, 4, false},
};

inline constexpr HeaderRow kSelectActiveObject[] = {{"SelectActiveObjectBatch", Frame, "LYRSelActObjCmd", kFrame, Hidden}};
// Shared by the three rows below, so that they are available in the same modes. Being a Settings
// value, it can be combined further, as Hidden | kInTree does.
inline constexpr Settings kInTree = On(Mode::Offline | Mode::Editability) | NeedsDocument;
// One command serves all three headers, and the text tells it which one was used. ArgumentOf turns
// "OnPSO", for example, into an LYRString and passes its address.
inline constexpr HeaderRow kCenterGraph[] = {
    {"CenterGraph", CenterGraph, "LYRCenterGraphCmd", kApplication, kInTree, Text("OnHSO")},
    {"LYRCafCenterGraphOnPSOHdr", CenterGraph, "LYRCenterGraphCmd", kApplication, Hidden | kInTree, Text("OnPSO")},
    {"LYRCafCenterGraphOnCSOHdr", CenterGraph, "LYRCenterGraphCmd", kApplication, kInTree, Text("OnCSO")},
};
inline constexpr HeaderRow kInsertObject[] = {{"Object", Of<LYRCommandHeaderForInsert>, "LYRInsertCmd", "LYRFecOLEInsert"}};
// OwnId is an empty text, which ArgumentOf replaces with the row's ID: the first command gets
// "RAZOpenInNewWnd", the second "OpenInNewWnd". Unlike FileClose, the ID depends on the interface,
// so a menu has to name the right one.
inline constexpr HeaderRow kOpenInNewWindow[] = {
    {"RAZOpenInNewWnd", File, "LYRPLMOpenInNewWndCmd", "LYRPLMUIOpenCmds", On(Mode::Offline), OwnId, "", NewInterface},
    {"OpenInNewWnd", File, "LYRFmuOpenInNewWndCmd", kFileMenu, On(Mode::Offline), OwnId, "", OldInterface},
};
inline constexpr HeaderRow kOpenNewSubTree[] = {{"OpenNewSubTree", Frame, "LYRSubTreeCmd", kNavigator, Hidden}};
// Number takes an address, so these have to be objects that outlive the headers, not literals.
// ArgumentOf casts the const away, but a command must only read them, as writing to a const object
// is undefined.
inline constexpr int kZero = 0, kOne = 1, kTwo = 2, kThree = 3;
// The command gets a pointer to 0, not a null pointer: ArgumentOf tests the address, not the
// number behind it.
inline constexpr HeaderRow kTreeBackground[] = {
    {"TreeBackground", TreeBackground, "LYRFrmTreeBackgroundCmd", kNavigator, NeedsDocument, Number(&kZero)},
};
inline constexpr Settings kShow = XScale | On(Mode::CoReviewLeader | Mode::Offline);
// The first two rows run the same command. The hidden one passes "contextual", while the other has
// no argument and passes null, which is how the command can tell them apart.
inline constexpr HeaderRow kHideShow[] = {
    {"ImmediatSwapHideShow", Frame, "LYRCmdShow", "LYRVisCommands", Hidden | kShow, Text("contextual")},
    {"SwapHideShow", Frame, "LYRCmdShow", "LYRVisCommands", kShow},
    {"SeeShown", Of<LYRFrmCmdHeader>, "LYRCmdSwapShowSpace", "LYRVisCommands", kShow},
};
// The EDIT menu of the older interface shows this header as UIActivation. AsyncTask is not part of
// Always and has to be added.
inline constexpr HeaderRow kEditObject[] = {
    {"FrmActivate", Of<LYRFrmActivateHeader>, "", "", Hidden | Always | On(Mode::AsyncTask)},
};
inline constexpr HeaderRow kOtherSelections[] = {
    {"OtherSelections", Of<LYRCommandHeaderWithCSO>, "LYROtherSelections", kApplication, Hidden | Always},
    {"OtherSelectionHeader", OtherSelection, "LYROtherSelectionHeader", kFrame, Hidden | Always},
};
// Off(Mode::Normal) is not the opposite of Always: it switches off that one mode for SelectionSave
// and leaves the others as constructed.
inline constexpr HeaderRow kSelectionSets[] = {
    {"SelectionSave", WithEditor, "LYRFecSetEditorCmd", "LYRFecGroupSelection", Off(Mode::Normal)},
    {"SelectionLoad", WithEditor, "LYRFecSetSelectorCmd", "LYRFecGroupSelection", Always},
    {"SelectionSetOwner", WithEditor, "LYRFecSetOwnerCmd", "LYRFecGroupSelection", Always},
};
inline constexpr HeaderRow kFind[] = {{"Search", WithEditor, "LYRSearchDialog", "LYRCafSearchUI", Always}};

inline constexpr HeaderRow kLogin[] = {
    {"SSOAuthenticationPanel", Of<LYRPLMSSOLoginHeader>, "LYRPLMAuthenticationAtStartupCmd", "LYRPLMLogonManagerUI", Hidden},
    {"RAZInitSession", Of<LYRPLMInitSessionHeader>, "LYRPLMInitSessionCmd", "LYRPLMIntegrationCmd", Hidden},
};
// Of passes at most one number after the argument, and this constructor takes two, so the class
// needs a kind of its own. Settings and catalog are still applied by Make.
inline LYRCommandHeader* AlwaysConnected(const HeaderRow& row) {  // available without a connection, too
  return new LYRPLMConnectedHeader(row.id, row.library, row.command, ArgumentOf(row), 1, 1);
}
inline constexpr HeaderRow kNew[] = {
    {"RAZNew", AlwaysConnected, "LYRPLMNewCmd", "LYRPLMNewDlg", Always | On(Mode::Offline)},
};
// FileMRU and FileOpen name the same command, OpenBox, but make headers of different classes.
// FileSaveAs is the one save command here without a condition, so it is made in either interface.
inline constexpr HeaderRow kFiles[] = {
    {"RAZEditRelationHdr", WithEditor, "LYRPLMLinksCommand", "LYRPLMLinksUI", Always, {}, "", NewInterface},
    {"FileMRU", RecentFiles, "OpenBox", kFileMenu, Hidden, {}, "", OldInterface},
    {"FileOpen", File, "OpenBox", kFileMenu, None, {}, "", OldInterface},
    {"FileSave", ForSave, "SaveBox", kFileMenu, None, {}, "", OldInterface},
    {"FileSaveAs", ForSave, "SavAsBox", kFileMenu, Always},
    {"FileSaveAll", ForSave, "LYRSaveAllCmd", kFileMenu, None, {}, "", OldInterface},
    {"FileSaveAllAs", ForSave, "LYRSaveAllAsCmd", kFileMenu, None, {}, "", OldInterface},
    {"FileNew", File, "NewBox", kFileMenu, None, {}, "", OldInterface},
};
