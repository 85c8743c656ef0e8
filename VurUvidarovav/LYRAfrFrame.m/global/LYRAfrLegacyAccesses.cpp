// Menus and toolbars of the older interface, which test runs and old records expect.
#include "LYRAccessRows.h"
#include "LYRAfrGlobalConditions.h"
#include "LYRAfrGlobalWorkshop.h"
#include "LYRAfrGraphicProperties.h"
#include "LYRApplication.h"
#include "LYRCmdWorkshop.h"
#include "LYREnvironment.h"
#include "LYRRecord.h"

using namespace LYRWhen;

namespace {

// In a normal session IsReplay already fails, so the record level counts during a replay only.
bool ReplaysOldRecord() {
  const LYRRecord* record = LYRRecord::GetMain();
  return record->IsReplay() && record->GetSoftwareRecordLevel("IADRecordLevel") == 0;
}
// Both must hold, so a developer's normal session has no Configurations entry in the VIEW menu.
bool HasConfigurations() { return InDevelopment() && ReplaysOldRecord(); }
bool HasUndoHistory() { return LYRGetEnv("LYRRecordUndoHistory"); }

// A row of two strings gives the name of the entry and the ID of the header that it starts. A row
// with one string, such as WMRUSeparator, starts nothing.
constexpr AccessRow kStart[] = {
    {"Work", "Workbenches"}, {"UcDwb", "UserCategories"}, {"Sol", "MarketSolutions"}, {"Windows", "WindowList"},
    {"WMRUSeparator"},       {"WMRU", "FileMRU"},         {"EXIT", "FileExit"},
};
// In kFiles, the rows for FileNew, FileOpen, FileSave, FileSaveAll, FileSaveAllAs and FileMRU need
// OldInterface, while FileSaveAs has no condition.
constexpr AccessRow kFile[] = {
    {"NEW", "FileNew"},
    {"OPEN", "FileOpen"},
    {"FileClose", "FileClose"},
    {"FileSaveSeparator"},
    {"FileSave", "FileSave"},
    {"FileSaveAs", "FileSaveAs"},
    {"FileSaveAll", "FileSaveAll"},
    {"FileSaveAllAs", "FileSaveAllAs"},
    {"PrtSeparator"},
    {"print", "Print"},
    {.name = "ExitSeparator", .title = " "},
    {"MRU", "FileMRU"},
    {"EXIT", "FileExit"},
};
// Name and header can differ: UIActivation starts FrmActivate, which has its row in kEditObject.
// If the ID of a header changes, the second string must change with it.
constexpr AccessRow kEdit[] = {
    {"Undo", "Undo"},
    {"Redo", "RedoOrRepeat"},
    {.name = "NewSeparator001", .title = " "},
    {"Cut", "Cut"},
    {"Copy", "Copy"},
    {"Paste", "Paste"},
    {.name = "NewSeparator002", .title = " "},
    {"Delete", "Delete"},
    {"SaveSeparator"},
    {"Search", "Search"},
    {"SearchSeparator"},
    {"SelectionLoad", "SelectionLoad"},
    {"SelectionSave", "SelectionSave"},
    {"SelectionSetOwner", "SelectionSetOwner"},
    {"SetsSeparator"},
    {"Property", "OpenProperty"},
    {"OtherSelections", "OtherSelections"},
    {"UIActivation", "FrmActivate"},
};
constexpr AccessRow kToolbars[] = {{"Tlbs", "ViewToolbars"}, {"LYRAfrViewTlbCustomizeStr", "DragDropCustomizeDirectAccess"}};
// Toolbars has entries in place of a header, so it holds the rows of kToolbars one level down.
constexpr AccessRow kView[] = {
    {.name = "Toolbars", .entries = kToolbars, .customerName = "TOOLBARS"},
    {"CommandsList", "CommandsList"},
    {.name = "Configurations", .header = "ViewConfigurations", .when = HasConfigurations},
};
constexpr AccessRow kInsert[] = {{"Object", "Object"}};
constexpr AccessRow kImage[] = {{"Capture", "Capture"}, {"Album", "Album"}, {"Video", "Video"}};
constexpr AccessRow kTools[] = {
    {.name = "IMAGE", .entries = kImage},
    {"AlbumSeparator"},
    {"UTILITY", "LYRBatchMonitorCmd"},
    {"CUSTOMIZE", "DragDropCustomize"},
    {"VisuFilters", "VisuFilters"},
    {.name = "Options", .header = "OpenSettings", .customerName = "NewButton001"},
    {.name = "Standards", .header = "OpenStandard", .customerName = "NewButton002"},
};
constexpr AccessRow kWindow[] = {
    {"NewWindow", "NewWindow"},
    {"TileWinH", "TileWinH"},
    {"TileWinV", "TileWinV"},
    {"WindowList", "WindowList"},
};
constexpr AccessRow kHelp[] = {
    {"LYRHelpOnCurrentCommand", "LYRHelpOnCurrentCommand"},   {"HelpSeparator1"}, {"HELPTOPICS", "HelpTopics"},
    {"LYRContextualHelpCommand", "LYRContextualHelpCommand"}, {"HelpSeparator2"}, {"LYRHelpAboutCommand", "LYRHelpAboutCommand"},
};
// Row order is menu order, from START to HELP. The loop that reads this table does not call Wants,
// unlike the one for toolbars, so a condition added to a row here would not be tested by that
// loop.
constexpr AccessRow kMenus[] = {
    {.name = "START", .entries = kStart},
    {.name = "FILE", .entries = kFile},
    {.name = "EDIT", .entries = kEdit, .customerName = "EDIT"},
    {.name = "VIEW", .entries = kView, .customerName = "VIEW"},
    {.name = "INSERT", .entries = kInsert, .customerName = "INSERT"},
    {.name = "TOOLS", .entries = kTools},
    {.name = "WINDOW", .entries = kWindow, .customerName = "WINDOW"},
    {.name = "HELP", .entries = kHelp},
};

// Undo and Redo have no condition and stay when HasDocumentButtons is false. Redo starts the
// header Redo here, but RedoOrRepeat in the EDIT menu.
constexpr AccessRow kStandard[] = {
    {.name = "New", .header = "FileNew", .when = HasDocumentButtons},
    {.name = "Open", .header = "FileOpen", .when = HasDocumentButtons},
    {.name = "save", .header = "FileSave", .when = HasDocumentButtons},
    {.name = "print", .header = "ImmediatePrint", .when = HasDocumentButtons},
    {.name = "Cut", .header = "Cut", .when = HasDocumentButtons},
    {.name = "Copy", .header = "Copy", .when = HasDocumentButtons},
    {.name = "Paste", .header = "Paste", .when = HasDocumentButtons},
    {"Undo", "Undo"},
    {"Redo", "Redo"},
    {.name = "UndoRedoHistory", .header = "UndoRedoHistory", .when = HasUndoHistory},
    {.name = "LYRContextualHelpCommand", .header = "LYRContextualHelpCommand", .when = HasDocumentButtons},
};
constexpr AccessRow kWorkbench[] = {{"Welcome", "CurrentWorkbench"}, {"UnstackWorkbench", "UnstackWorkbench"}};
constexpr AccessRow kPerformance[] = {
    {.name = "MipMip", .header = "qvMMCmd", .title = "MipMip", .icon = "I_WkCircuitBoardDesign"}};
constexpr AccessRow kReframe[] = {{"Reframe", "Reframe"}};
constexpr AccessRow kFeatures[] = {{.name = "SelectButton", .header = "SelectFeature", .icon = "I_Select"},
                                   {"Debug", "DebugPart"}};
constexpr AccessRow kTimer[] = {{"Timer", "JT01PERF"}};
constexpr AccessRow kFavourites[] = {{"LYRAfrWbStr", "LYRAfrWorkbenchesTlbHdr"}};
constexpr AccessRow kSystem[] = {{"SysMem", "MemoryReport"}, {"SysIntCost", "DbgICPrototype"}};

using enum LYRCmdContainer::ComponentPosition;
constexpr int kHidden = ToolbarRow::kHidden, kShown = ToolbarRow::kShown;
// The toolbars are split into several tables because others, which no row describes, are added
// between them. Moving a row to another table changes the order in which the workshop gets its
// toolbars.
constexpr ToolbarRow kBeforeProperties[] = {
    {{.name = "Standard", .entries = kStandard}, kShown, Bottom},
    {{.name = "WebBrowser", .entries = kWorkbench}, kShown, Right},
};
// This QVDebug holds the performance command. In development another toolbar of that name is made
// from GetDevelopmentRows, so the name alone does not tell the two apart.
constexpr ToolbarRow kAfterProperties[] = {
    {{.name = "QVDebug", .before = MeasuresPerformance, .entries = kPerformance}, kHidden, Bottom},
    {{.name = "VIEW", .entries = kReframe}, kShown, Bottom, true},
    {{.name = "SelectFeature", .before = RecordsFeatures, .entries = kFeatures}, kShown, Bottom},
    {{.name = "TimerToolbar", .before = MeasuresTime, .entries = kTimer}, kShown, Bottom},
    {{.name = "LYRAfrWorkbenchesTlb", .entries = kFavourites}, kHidden, Bottom, true},
};
// A table of its own, since it comes after the palette toolbar.
constexpr ToolbarRow kSystemToolbar[] = {{{.name = "SysInfToolbar", .before = ShowsSystem, .entries = kSystem}, kShown, Bottom}};

// Adds the toolbars in table order. Wants is asked before MakeToolbar, so an unwanted toolbar is
// never made and needs no cleaning up.
void Add(LYRCmdWorkshop* global, std::span<const ToolbarRow> toolbars) {
  LYRAccessRowBuilder builder(nullptr);
  for (const ToolbarRow& toolbar : toolbars)
    if (builder.Wants(toolbar.bar)) global->AddChild(builder.MakeToolbar(toolbar));
}

}  // namespace

// Builds the whole menu bar first, then adds the toolbars one at a time: Standard and WebBrowser,
// graphic properties, the development one, those of kAfterProperties, the palette and the system
// one. The sequence of calls is what fixes this order.
void LYRAfrCreateLegacyGlobalWorkshopAccesses() {
  LYRCmdWorkshop* global = LYRCmdWorkshop::GetGlobal();
  // Leaves before the first `new`, so nothing is allocated when there is a start mode or no global
  // workshop.
  if (LYRApplicationStartMode() || !global) return;
  auto* menuBar = new LYRCmdContainer("MenuBar", LYRCmdAccess::Default);
  LYRAccessRowBuilder builder(nullptr);
  for (const AccessRow& row : kMenus) {  // an empty menu is made, too: workshops may fill it
    LYRCmdContainer* menu = builder.MakeContainer(row);
    builder.Fill(menu, row.entries);
    menuBar->AddChild(menu);
  }
  // The bar is handed over once its menus are filled, so the workshop does not get a half-built
  // one.
  global->SetMenu(menuBar);

  Add(global, kBeforeProperties);
  global->AddChild(LYRAfrCreateGraphicPropertiesToolbar());
  // The row exists just for this statement. That is enough because Add reads the span at once and
  // does not keep it.
  if (InDevelopment()) Add(global, {{{{.name = "QVDebug", .entries = GetDevelopmentRows()}, kHidden, UnDock}}});
  Add(global, kAfterProperties);
  LYRAfrAddPaletteToolbar(global);
  Add(global, kSystemToolbar);
}
