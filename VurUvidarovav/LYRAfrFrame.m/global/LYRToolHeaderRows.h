// Rows of the commands for printing, images, help, settings, undo, workbenches, apps, and of the tools of developers.
// A new table needs a HeaderGroup in LYRAfrGlobalHeaders.cpp: without one, its headers are not made.
#pragma once

#include "LYRAfrDialogHeaders.h"
#include "LYRAfrGraphViewpointHeader.h"
#include "LYRAfrStatusHeader.h"
#include "LYRCommandOptionsHeader.h"
#include "LYREditPropertiesHeader.h"
#include "LYRFileAndSelectionHeaderRows.h"
#include "LYRLastCommandHeader.h"
#include "LYRMessageLogHeader.h"
#include "LYRRedoOrRepeatHeader.h"
#include "LYRToolbarsHeader.h"
#include "LYRUndoHeaders.h"
#include "LYRUndoRedoHistoryHeader.h"
#include "LYRWorkbenchListHeaders.h"
#include "LYRWorkButtonHeader.h"

// A kind is a function that takes a row and returns a new header; Of supplies one for a given
// class. A row picks the class of its header by naming a kind in its second place, so a class that
// needs other constructor arguments gets a function of its own, as Gauge and WorkButton show.
inline constexpr HeaderKind Debug = Of<LYRDebugHeader>, Printer = Of<LYRPrintPermanentHeader>,
                            GraphViewpoint = Of<LYRAfrGraphViewpointHeader>;
// The mode is a template parameter because a kind is called with the row alone. Each mode thus
// gives a separate function that fits the second place of a row: MemoryReport names Gauge with the
// Memory mode, DbgICPrototype the one with the Time mode.
template <int mode>
LYRCommandHeader* Gauge(const HeaderRow& row) {
  return new LYRAfrStatusHeader(row.id, row.library, row.command, ArgumentOf(row), 1, mode);
}

// Strings that rows share. A misspelt constant stops the build, while a misspelt literal in a row
// would compile and could only show when the program runs. kFrameCatalog differs from the others
// in its place: it goes into the seventh value of a row, after the argument, and the others into
// the fourth.
inline constexpr char kPublish[] = "LYRPubControllers", kProperties[] = "LYRAfrProperties", kCustomize[] = "LYRAfrCustomize",
                      kImmersive[] = "LYRAfrImmersive", kTools[] = "AFrameCommands", kDebugVisu[] = "DebugVisu",
                      kGlider[] = "Glider", kFrameCatalog[] = "LYRFrameHeader";
// The same combination as kObserved in LYRViewHeaderRows.h. They are separate constants, so a
// change to the rule for observers of a co-review has to be made in both.
inline constexpr Settings kAlsoObserving = Always | On(Mode::CoReviewObserver);
// Always is already part of kAlsoObserving, so rows with this constant need not add it. Rows that
// say just Hidden, such as MemoryDump, have neither Always nor the observer mode.
inline constexpr Settings kHiddenTool = Hidden | kAlsoObserving;
// Equal to kUnlessLeading in LYRViewHeaderRows.h; keep the two in step.
inline constexpr Settings kNotLeading = Always | Off(Mode::CoReviewLeader);

inline constexpr HeaderRow kAudio[] = {{"MMUIAudio", Frame, "LYRMMUIAudioCmd", "LYRMMediaUI", Always}};
// ImmediatePrint ends after its fourth value. Values left out at the end of a row take their
// defaults, so this row does not get the Always that Print states.
inline constexpr HeaderRow kPrint[] = {
    {"Print", WithEditor, "Print", kPublish, Always},
    {"ImmediatePrint", WithEditor, "ImmediatePrint", kPublish},
};
// Unlike the rows of kPrint, this one is also on for the observer of a co-review.
inline constexpr HeaderRow kLightPrint[] = {{"LightPrint", WithEditor, "LYRLightPrintCmd", "LYRLightPrint", kAlsoObserving}};
inline constexpr HeaderRow kImage[] = {
    {"Album", Printer, "Album", kPublish, kAlsoObserving},
    {"Capture", Printer, "Capture", kPublish, kAlsoObserving},
    {"Video", Printer, "Video", kPublish, kAlsoObserving},
};
inline constexpr HeaderRow kLightCapture[] = {
    {"AfrLightCaptureHdr", Printer, "LYRLightCaptureCmd", "LYRPubControllersLightCapture", kAlsoObserving},
};
// Two headers with a command each, not two ways to one command. Of the two, CAfrCommandList is the
// hidden one, and it has Always, which CommandsList leaves out.
inline constexpr HeaderRow kCommandList[] = {
    {"CommandsList", Frame, "LYRCommandsList", kFrame},
    {"CAfrCommandList", Frame, "LYRCAfrCommandList", kFrame, Hidden | Always},
};
// The eighth value is the condition for a row, and a row has to fill the argument and the seventh
// value to reach it. InteractionCostPrototype stops at its settings and so has no condition,
// though it stands among tools that do. Several rows share a command and differ in the text they
// pass: LYRListCommands gets "Search" from SearchCommand and "Start" from StartCommand, and
// LYRDebugVisManager gets "TableRep", "GlobalHSO" or "GlobalPSO". Such a text is part of the
// agreement with the command, so change it only together with the command.
inline constexpr HeaderRow kDevelopment[] = {
    {"SaveAsWorkshop", Frame, "SaveAsWorkshop", "CfgSave", None, Text("Workshop"), "", InAdvancedDevelopment},
    {"SaveAsWorkbench", Frame, "SaveAsWorkshop", "CfgSave", None, Text("Workbench"), "", InAdvancedDevelopment},
    {"AddIn", Frame, "LYRSaveAddin", kTools, None, {}, "", InAdvancedDevelopment},
    {"SearchCommand", Frame, "LYRListCommands", kTools, Hidden, Text("Search"), "", InAdvancedDevelopment},
    {"ViewToolBars", Frame, "LYRViewToolBars", kTools, kHiddenTool, {}, "", InAdvancedDevelopment},
    {"SaveWorkshop", Frame, "LYRSaveWorkshop", kTools, Hidden, Text("Save"), "", InAdvancedDevelopment},
    {"RestoreWorkshop", Frame, "LYRRestoreToolBar", kCustomize, Hidden, Text("Restore"), "", InAdvancedDevelopment},
    {"StartCommand", Frame, "LYRListCommands", kTools, Hidden, Text("Start"), "", InDevelopment},
    {"Traces", Named<LYRFrameHeader>, "KB08TRA", "", kHiddenTool, {}, "", InDevelopment},
    {"MemoryDump", Debug, "LYRPhysicalMemoryDumpCmd", "LYRPhysicalMemoryDump", Hidden, {}, "", InDevelopment},
    {"StartSpecEditor", Debug, "LYRBSpecStartCmd", "RU8BLOK", None, {}, "", InDevelopment},
    {"StartMMI", Debug, "LYRStartSpecMMICmd", "RU8BLOK", None, {}, "", InDevelopment},
    {"DebugSO", Select, "LYRDebugSO", "DebugSO", kHiddenTool, {}, "", InDevelopment},
    {"DebugSO2", Select, "LYRDebugSO2", "DebugSO2", kHiddenTool, {}, "", InDevelopment},
    {"CmdAccessGraph", Select, "LYRCmdAccessGraph", "AccessGraph", kHiddenTool, {}, "", InDevelopment},
    {"CmdAccessHeaderIdGraph", Select, "LYRCmdAccessHeaderIdGraph", "AccessGraph", kHiddenTool, {}, "", InDevelopment},
    {"StateCommandViewer", Select, "LYRDegCmdDbgStarter", "LYRDegDebugger", kHiddenTool, {}, "", InDevelopment},
    {"DE2DumpCmd", Select, "LYRDE2DumpCppStateCommand", "DE2Samples", kHiddenTool, {}, "", InDevelopment},
    {"DialogEngineChecker", Debug, "LYRDegCheckerCmd", "DegTest", kHiddenTool, {}, "", InDevelopment},
    {"OldDebugRepTree", Select, "LYRDbgVisCmdRepTree", kDebugVisu, Hidden, {}, "", InDevelopment},
    {"DebugRepInstance", Select, "LYRDebugRepInstance", kDebugVisu, Hidden, {}, "", InDevelopment},
    {"DebugSaveAsVMX", Select, "LYRDebugSaveAsVMX", kDebugVisu, Hidden, {}, "", InDevelopment},
    {"DebugViewTriangles", Select, "LYRDebugViewTriangles", kDebugVisu, Hidden, {}, "", InDevelopment},
    {"DebugViewBE", Select, "LYRDebugViewBE", kDebugVisu, Hidden, {}, "", InDevelopment},
    {"DebugViewTC", Select, "LYRDebugViewTC", kDebugVisu, Hidden, {}, "", InDevelopment},
    {"DebugViewGA", Select, "LYRDebugViewGA", kDebugVisu, Hidden, {}, "", InDevelopment},
    {"DebugViewFace", Select, "LYRDebugViewFACE", kDebugVisu, Hidden, {}, "", InDevelopment},
    {"DebugCheckUp", Select, "LYRVisCheckUpCmd", kDebugVisu, Hidden, {}, "", InDevelopment},
    {"DebugVisuManager", Debug, "LYRDebugVisManager", kDebugVisu, Hidden, Text("TableRep"), "", InDevelopment},
    {"DebugGlobalHSO", Debug, "LYRDebugVisManager", kDebugVisu, Hidden, Text("GlobalHSO"), "", InDevelopment},
    {"DebugGlobalPSO", Debug, "LYRDebugVisManager", kDebugVisu, Hidden, Text("GlobalPSO"), "", InDevelopment},
    {"PWVSnapshot", Select, "LYRDebugSnapShot", kDebugVisu, Hidden, {}, "", IsRecordedInDevelopment},
    {"AsmLoadMode", Debug, "LYRAsmCmdLoadMode", "LYRAssCommands", Hidden, {}, "", InDevelopment},
    {"SelectFeature", Debug, "LYRSelectFeatureCmd", "MechUICom", Hidden, {}, "", InDevelopment},
    {"DebugPart", Debug, "DebugPanel", "PW5LnkChk", Hidden, {}, "", InDevelopment},
    {"CompassChecker", Debug, "LYRCompassCheckerCmd", kGlider, Hidden, {}, "", InDevelopment},
    {"ViewpointChecker", Debug, "LYRViewpointCheckerCmd", kGlider, Hidden, {}, "", InDevelopment},
    {"CSOChecker", Debug, "LYRCSOCheckerCmd", kGlider, Hidden, {}, "", InDevelopment},
    {"KeyboardEmulator", Debug, "LYRKeyboardEmulator", kGlider, Hidden, {}, "", InDevelopment},
    {"InteractionCostPrototype", Frame, "LYRCafTimerCmd", "LYRCafSoftKeyboard", Hidden},
    {"MemoryReport", Gauge<LYRAfrStatusHeader::Memory>, "MemoryReport", "MemoryReport", None, {}, "", HasSystemToolbar},
    {"DbgICPrototype", Gauge<LYRAfrStatusHeader::Time>, "LYRCmdICProto", "MemoryReport", None, {}, "", HasSystemToolbar},
};

// Settings are joined with |, so a row can extend a shared constant: here the UWP mode is turned
// on over Always without the leader of a co-review.
inline constexpr HeaderRow kPropertiesRows[] = {
    {"OpenProperty", Of<LYREditPropertiesHeader>, "OpenProperty", kProperties, kNotLeading | On(Mode::UWP)},
};
inline constexpr HeaderRow kOptions[] = {
    {"OpenSettings", Frame, "OpenSettings2", kProperties, Always},
    {"LYRAfrCommandOptionsHdr", Of<LYRCommandOptionsHeader>, "", "", Hidden | Always},
};
inline constexpr HeaderRow kStandard[] = {{"OpenStandard", Frame, "LYRStdEditorCommand", "LYRFecStandardEditor", XScale}};

inline constexpr HeaderRow kHelpContextual[] = {
    {"LYRContextualHelpCommand", Frame, "LYRContextualHelpCommand", kFrame, kAlsoObserving},
};
inline constexpr HeaderRow kHelpOnCurrentCommand[] = {
    {"LYRHelpOnCurrentCommand", Frame, "LYRHelpOnCurrentCommand", kFrame, kAlsoObserving},
};
// HasIntroduction governs the second row alone, so LYRHelpAboutCommand does not depend on it. The
// second row also lacks the observer mode that the first has.
inline constexpr HeaderRow kHelpAbout[] = {
    {"LYRHelpAboutCommand", Frame, "LYRHelpAboutCommand", kFrame, kAlsoObserving},
    {"AfrGetStartedHelpHdr", Frame, "LYRAfrGetStartedHelpCommand", kFrame, Always, {}, "", HasIntroduction},
};
inline constexpr HeaderRow kHelpTopics[] = {
    {"HelpTopics", Frame, "LYRHtmlHelpCommand", kFrame, kAlsoObserving, Text("LYRFrame.HelpTopics")},
};

// Four IDs lead to one command, LYRDnDCustomize, which can tell them apart by the number: kOne for
// direct access, kTwo for the action pad, kThree for the commands, and no number for
// DragDropCustomize, the only one not hidden. Number takes an address, so the constant behind it
// must live as long as the table; a local variable would not do.
inline constexpr HeaderRow kCustomizeRows[] = {
    {"DragDropCustomizeDirectAccess", Frame, "LYRDnDCustomize", kCustomize, Hidden | Always, Number(&kOne)},
    {"DragDropCustomize", Frame, "LYRDnDCustomize", kCustomize, Always},
    {"DragDropCustomizeActionPad", Frame, "LYRDnDCustomize", kCustomize, Hidden | Always, Number(&kTwo)},
    {"DragDropCustomizeCommands", Frame, "LYRDnDCustomize", kCustomize, Hidden | Always, Number(&kThree)},
};
inline constexpr HeaderRow kBatchMonitor[] = {{"LYRBatchMonitorCmd", Frame, "LYRBatchMonitorCmd", "BatchMonitorUI", Always}};
// The kind Named also serves the Traces row of kDevelopment. Here the ID and the third value are
// equal, but they need not be: Traces has "KB08TRA" in third place.
inline constexpr HeaderRow kNamedOnly[] = {
    {"NoCmd", Named<LYRFrameHeader>, "NoCmd", "", Hidden},
    {"UserCmd", Named<LYRFrameHeader>, "UserCmd", "", Hidden},
};
inline constexpr HeaderRow kMessageLog[] = {{"MessageLog", Of<LYRMessageLogHeader>, "", "", Always}};
inline constexpr HeaderRow kViewToolbars[] = {{"ViewToolbars", Of<LYRToolbarsHeader>, "", "", Hidden | Always}};
// The first five rows are off for the leader of a co-review, LastCommand being hidden as well.
// EmptyUndoRedoStacks does not follow that rule: it has Always and needs a document instead.
inline constexpr HeaderRow kUndoRedo[] = {
    {"Undo", Of<LYRUndoHeader>, "", "", kNotLeading},
    {"Redo", Of<LYRRedoHeader>, "", "", kNotLeading},
    {"LastCommand", Of<LYRLastCommandHeader>, "LYRLastCommand", kFrame, Hidden | kNotLeading},
    {"RedoOrRepeat", Of<LYRRedoOrRepeatHeader>, "", "", kNotLeading},
    {"UndoRedoHistory", Of<LYRUndoRedoHistoryHeader>, "", "", kNotLeading},
    {"EmptyUndoRedoStacks", Plain, "LYRAfrEmptyUndoRedoStacksCmd", kFrame, Always | NeedsDocument, {}, kFrameCatalog},
};

// Passes on the ID and nothing else from the row, so a command or an argument written into such a
// row would not reach the constructor.
inline LYRCommandHeader* FavouriteList(const HeaderRow& row) { return new LYRWorkbenchHeader(row.id, nullptr); }
// The row's ID is not handed to the constructor, only the library and the command. Changing the ID
// in kQuickStart therefore changes nothing in this call.
inline LYRCommandHeader* QuickStart(const HeaderRow& row) { return new LYRQuickStartHeader(row.library, row.command); }
// Of builds the header as for an ordinary row, and the repeatability is then set on the finished
// object. A row that named Of<LYRWorkButtonHeader> directly would get the same class without this
// setting, and a double click would no longer act as described below.
inline LYRCommandHeader* WorkButton(const HeaderRow& row) {
  LYRCommandHeader* header = Of<LYRWorkButtonHeader>(row);
  header->SetRepeatability(0);  // the first click of a double click opens the panel, the second one closes it
  return header;
}
inline constexpr HeaderRow kFavoriteWorkbenches[] = {
    {"Workbenches", FavouriteList, "", "", Hidden | Always},
    {"LYRAfrWorkbenchesTlbHdr", Of<LYRWorkbenchTlbHeader>, "", "", Hidden | Always},
};
inline constexpr HeaderRow kQuickStart[] = {
    {"LYRAfrQuickStartHdr", QuickStart, "LYRYVXQuickStartCmd", "YVXImmersiveQuickStart", Hidden | Always}};
// Both rows have the same ID, so their conditions must exclude each other. If both held, two
// headers would claim "CurrentWorkbench"; if neither did, there would be none. Whoever changes one
// condition has to change the other to match. WorkButton makes the header in either case, so the
// handling of double clicks is the same.
inline constexpr HeaderRow kCurrentWorkbench[] = {
    {"CurrentWorkbench", WorkButton, "LYRFrmWorkbenchPanel", kFrame, Hidden | Always, {}, "", HasWorkbenchPanel},
    {"CurrentWorkbench", WorkButton, "", "", Hidden | Always, {}, "", HasNoWorkbenchPanel},
};
inline constexpr HeaderRow kUserCategories[] = {{"UserCategories", Of<LYRUserCategoryHeader>, "", "", Hidden | Always}};
inline constexpr HeaderRow kMarketSolutions[] = {{"MarketSolutions", Of<LYRMarketSolutionHeader>, "", "", Hidden | Always}};

// PurgesParts applies to MmuPurgePart alone. ResetSelectionFilter gives no settings and takes the
// default, so it is neither declared Hidden nor Always.
inline constexpr HeaderRow kLateFrame[] = {
    {"LYRAfrWksExpositionHdr", Frame, "LYRAfrWksExpositionCmd", kFrame, Hidden | Always},
    {"MmuPurgePart", Frame, "LYRMmuPurgePartCom", "LYRMmuCommands", Hidden, {}, "", PurgesParts},
    {"ResetSelectionFilter", Frame, "LYRSelectionFilterResetCmd", kEngine},
    {"RecordInfo", Frame, "LYRRecordInfoCmd", kFrame, Hidden},
};
// Takes the Editability mode out of Always. Starting an app or a workbench uses it, while
// AfrStartCommand keeps plain Always and so stays on in that mode.
inline constexpr Settings kNotEditing = Always | Off(Mode::Editability);
// The four rows with Check are switches that show a state, and each has a condition: three depend
// on HasOneActionBar, and the one for the labels of sections on NamesSections.
// AfrGraphViewpointHdr is the only one of them that needs a document and has a kind of its own.
// DAfrDumpToDeclarativeFileHdr differs from the whole table in its seventh value, which is not
// kFrameCatalog, and in its settings, None, so it has no Always.
inline constexpr HeaderRow kStart[] = {
    {"AfrStartApp", Plain, "LYRAfrStartAppCmd", kFrame, kNotEditing, {}, kFrameCatalog},
    {"AfrStartWorkbench", Plain, "LYRAfrStartWorkbenchCmd", kFrame, kNotEditing, {}, kFrameCatalog},
    {"AfrStartCommand", Plain, "LYRAfrStartCommandCmd", kFrame, Always, {}, kFrameCatalog},
    {"AfrQueryAccel", Plain, "LYRAfrQueryAccelCmd", kFrame, Hidden | Always, {}, kFrameCatalog},
    {"AfrCheckCurrentWorkbench", Plain, "LYRAfrCheckCurrentWorkbench", "AfrUnitTestsServices", Always, {}, kFrameCatalog},
    {"AfrActionBarCustomizationHdr",
     Plain,
     "AfrActionBarCustomizationCmd",
     kImmersive,
     Check | Always,
     {},
     kFrameCatalog,
     HasOneActionBar},
    {"AfrActionBarIconsLabelHdr",
     Plain,
     "AfrActionBarIconsLabelCmd",
     kImmersive,
     Check | Always,
     {},
     kFrameCatalog,
     HasOneActionBar},
    {"AfrActionBarSectionsLabelHdr",
     Plain,
     "AfrActionBarSectionsLabelCmd",
     kImmersive,
     Check | Always,
     {},
     kFrameCatalog,
     NamesSections},
    {"AfrGraphViewpointHdr",
     GraphViewpoint,
     "LYRAfrGraphViewpointCmd",
     kFrame,
     Check | Always | NeedsDocument,
     {},
     kFrameCatalog,
     HasOneActionBar},
    {"DAfrDumpToDeclarativeFileHdr",
     Plain,
     "LYRAfrDumpToDeclarativeCmd",
     "LYRAfrCommands",
     None,
     {},
     "LYRDAfrDumpElementHeader",
     WritesTemplates},
};
// LYRAfrCreateGlobalWorkshopHeaders makes these headers after those of all other tables.
inline constexpr HeaderRow kLast[] = {
    {"LYRUNILoadInSceneFromWebCmdHdr", Plain, "LYRUNILoadInSceneFromWebCmd", "LYRUNICmds", kAlsoObserving},
    {"LYRUNILoadFromWebCmdHdr", Plain, "LYRUNILoadFromWebCmd", "LYRUNIAccessCmds", kAlsoObserving},
    {"ActionPadShow", Frame, "LYRAfrActionPadCommand", kFrame, Check | Always},
    {"ActionPadShowVolatile", Frame, "LYRAfrActionPadCommand", kFrame, Always},
    {"ActionPadHideVolatile", Frame, "LYRAfrActionPadCommand", kFrame, Hidden | Always},
    {"ActionPadPin", Frame, "LYRAfrActionPadCommand", kFrame, Hidden | Always},
    {"MDIGatherAllTabs", Plain, "LYRDlgMDIGatherAllTabs", "LYRDialogs", Always, {}, "Dialog", HasTabbedWindows},
    {"MDIGlobalTile", Plain, "LYRDlgMDIGlobalTile", "LYRDialogs", Always, {}, "Dialog", HasTabbedWindows},
    {"LYRAfrMenuBarCmdHdr", Plain, "LYRAfrMenuBarCmd", kFrame, Always, {}, "LYRAfrMenuBarCmdHdr"},
    {"SwitchActionBarDisplayHdr", Plain, "LYRAfrDisplayActionBarCmd", "AfrVIDWindowManager", Always, {}, "", InImmersiveFrame},
    {"AfrDumpAppCmdsHdr", Plain, "LYRAfrDumpAppCmdsCmd", kFrame, Hidden | Always, {}, kFrameCatalog},
    {"AfrCompassDataDumpHdr", Plain, "LYRAfrCompassDataDumpCmd", kFrame, Hidden | Always, {}, kFrameCatalog},
    {"MePrefPWVCheckerHdr", Plain, "LYRAfrMePrefPWVCheckerCmd", "LYRAfrPreferenceModel", Always, {}, "", ChecksPreferences},
    {"AfrResetActionBarSectionViewVisibilityHdr",
     Plain,
     "AfrResetActionBarSectionViewVisibilityCmd",
     kImmersive,
     Always,
     {},
     kFrameCatalog},
};
