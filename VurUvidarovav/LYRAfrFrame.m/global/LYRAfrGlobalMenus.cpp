/*
 * Makes the global accesses of the application: the corner button, the menu bar and, through a
 * call into the toolbar code, the toolbars. The menus are constant tables of AccessRow, and small
 * predicates over levels, environment settings and authorizations sit in those tables as
 * conditions. LYRAfrCreateGlobalWorkshopAccesses is the way in: it chooses between the legacy
 * accesses and the tables, then passes one LYRAfrConditionList through all its steps. MakeMenuBar
 * walks kMenus, lets LYRAccessRowBuilder turn the rows into containers, and sets the finished bar
 * on the global workshop.
 */
#include "l_LYRApplicationFrame.h"
#include "LYRAccessRows.h"
#include "LYRAfrCtxMenuServices.h"
#include "LYRAfrGlobalConditions.h"
#include "LYRAfrGlobalConfig.h"
#include "LYRAfrGlobalWorkshop.h"
#include "LYRAfrLevels.h"
#include "LYRAfrUILevelManager.h"
#include "LYRApplication.h"
#include "LYRCmdWorkshop.h"
#include "LYREnvironment.h"

using namespace LYRWhen;

namespace {

// One environment setting governs this predicate and the next two: once
// MoveButtonsToApplicativeWorkshop is present, the selection sets leave the Edit menu, and the
// visualization filters and standards leave the Tools menu.
bool KeepsSelectionSets() { return KeepsSearch() && !LYRGetEnv("MoveButtonsToApplicativeWorkshop"); }
bool KeepsFilters() { return HasMenus() && !LYRGetEnv("MoveButtonsToApplicativeWorkshop"); }
bool KeepsStandards() { return !LYRGetEnv("MoveButtonsToApplicativeWorkshop"); }
// The reverse of the authorization that gates the Print row of kFile, so the light print entry
// steps in where RAZPrint is refused.
bool HasLightPrintEntry() { return !LYRAfrIsGlobalAccessAuthorized("RAZPrint"); }
bool EditsObjects() { return !LYRAfrGetLevel("AfrEditObject", 1); }
// Decides where Customize goes: with the level at zero it sits in the Toolbars submenu of View,
// otherwise MakeMenuBar offers it as a context menu button.
bool ListsToolbars() { return !LYRAfrGetLevel("NewInfraCtxMenu"); }
bool HasInsertedObjects() { return HasMenus() && !LYRAfrGetLevel("InsertObjetRemoveFromMenu"); }
// Zero and negative switch levels both count as off: with HasMenus true, a level of 0 or -1 keeps
// the tile and cascade entries, and 1 drops them.
bool HasWindows() { return HasMenus() && LYRAfrSwitchLevel("LYRDlgTabbedMDI") <= 0; }

// The positions are name, header, gate, description, before, when, entries and shownAs. The
// nullptr ahead of HasMenus is thus an unused before condition, and dropping it would give
// HasMenus another role. Rows that share a gate carry the description once, on the first of them.
constexpr AccessRow kFile[] = {
    {"RAZ30", "RAZNew", "RAZNew", "New in RAZ menu", nullptr, HasMenus},
    {"RAZ12", "FileClose", "RAZClose", "Close in RAZ menu", nullptr, HasMenus},
    {"PLMSEARCHSEP", nullptr, "RAZSearch", "Search in RAZ menu", nullptr, HasMenus},
    {"RAZ10", "RAZToolbarSearch5", "RAZSearch", "", nullptr, HasMenus},
    {"RAZ13", nullptr, "RAZSeparator1", "First separator in RAZ menu"},
    {"RAZ16", "RazPropagateAddin4", "RAZSave", "Save in RAZ menu", nullptr, HasMenus},
    {"RAZ166", "RazPropagateAll", "RAZSave", "", nullptr, HasMenus},
    {"RAZ08", nullptr, "RAZSeparator2", "Second separator in RAZ menu"},
    {"RAZ09", "Print", "RAZPrint", "Print in RAZ menu", nullptr, HasMenus},
    {"PLMLIGHTPRINT", "LightPrint", "RAZLightPrint", "Print in RAZ menu", HasLightPrintEntry},
    {"PLMLIGHTCAPTURE", "AfrLightCaptureHdr", "RazLightCapture", "Capture in RAZ menu"},
    {"PLMPRINTSEP"},
    {"EXIT", "FileExit"},
};

// The names are local to this menu: RAZ16 is FileClose here, while in kFile it is the Save entry.
constexpr AccessRow kDebug[] = {
    {"RAZ01", "RAZTestConnect"},
    {"RAZ02"},
    {"RAZ30", "NewRAZCreateNewProduct"},
    {"RAZ31", "NewRAZPart"},
    {"RAZ32", "NewRAZRepresentation"},
    {"RAZ33"},
    {"RAZ04", "RAZOpen"},
    {"RAZ17", "RAZSelectEnv"},
    {"RAZ16", "FileClose"},
    {"RAZ05"},
    {"RAZ06", "RAZSave"},
    {"RAZ07", "RAZSaveAll"},
    {"RAZ08"},
    {"RAZ09", "RAZBrowseMetadata"},
    {"RAZ20", "RAZStateCommand"},
    {"RAZ23", "Links"},
    {"RAZ24", "Desk"},
    {"RAZ25", "StartSpecEditor"},
    {"RAZ26", "SpecChecker"},
    {"RAZ11"},
    {"RAZ12", "FileProperties"},
    {"RAZ13"},
    {"RAZ14", "RAZTestDisconnect"},
    {"RAZ15", "FileExit"},
};

// HasMenus is the before condition of the editing rows, but the when condition of Links and
// Property; the two columns are not interchangeable. A separator repeats the gate and condition of
// the block it belongs to, as SetsSeparator does with KeepsSelectionSets, so that it goes when the
// block goes.
constexpr AccessRow kEdit[] = {
    {"Undo", "Undo", "EditUndoRedo", "Undo | Redo in Edit menu", HasMenus},
    {"Redo", "RedoOrRepeat", "EditUndoRedo", "", HasMenus},
    {"NewSeparator001", nullptr, "EditUndoRedo", "", HasMenus},
    {"Cut", "Cut", "EditCutCopyPaste", "CCP in Edit menu", HasMenus},
    {"Copy", "Copy", "EditCutCopyPaste", "", HasMenus},
    {"Paste", "Paste", "EditCutCopyPaste", "", HasMenus},
    {"PasteSpecial", "PasteSpecial", "EditPasteSpecial", "Paste special in Edit menu", HasMenus},
    {"Clipboard", "CCPClipboardCmd", "EditClipboard", "Clipboard in Edit menu", HasMenus},
    {"NewSeparator002", nullptr, "EditPasteSeparator", "Separator after CCP part in Edit menu", HasMenus},
    {"Delete", "Delete", "EditDelete", "Delete in Edit menu", HasMenus},
    {"SaveSeparator", nullptr, "EditDelete", "", HasMenus},
    {"Search", "Search", "EditFind", "Find in Edit menu", KeepsSearch},
    {"SelSetLoad", "SelectionLoad", "EditSelectionSets", "Selection Sets in Edit menu", KeepsSelectionSets},
    {"SelSetSave", "SelectionSave", "EditSelectionSets", "", KeepsSelectionSets},
    {"SelSetOwner", "SelectionSetOwner", "EditSelectionSets", "", KeepsSelectionSets},
    {"SetsSeparator", nullptr, "EditSelectionSets", "", KeepsSelectionSets},
    {"Links", "RAZEditRelationHdr", "EditLinks", "Links in Edit menu", nullptr, HasMenus},
    {"OtherSel", "OtherSelections", "EditOtherSelections", "Other Selections in Edit menu", HasMenus},
    {"UIActivation", "FrmActivate", "EditObject", "Object submenu in Edit menu", EditsObjects},
    {"Property", "OpenProperty", "EditProperties", "Properties in Edit menu", nullptr, HasMenus},
};

constexpr AccessRow kToolbars[] = {
    {"Tlbs", "ViewToolbars", "ViewToolbars", "Toolbars in View menu"},
    {"LYRAfrVCustoS", "DragDropCustomizeDirectAccess", "ViewCustomize", "Customize in View menu"},
};
// The Toolbars row has no header because it opens the submenu kToolbars. ListsToolbars stands on
// this parent row alone and so covers both entries below it.
constexpr AccessRow kView[] = {
    {"Toolbars", nullptr, "ViewToolbarsAndCustomize", "Toolbars and Customize in View menu", nullptr, ListsToolbars, kToolbars,
     "TOOLBARS"},
    {"CommandsList", "CommandsList", "ViewCommandList", "Command List in View menu", nullptr, HasMenus},
    {"VisuGraphicsOptimizer", "GraphicsOptimizer", "ViewGraphicsOptimizer", "Graphics Optimizer in View menu", nullptr, HasMenus},
};

constexpr AccessRow kInsert[] = {{"Object", "Object", "InsertObject", "Object in Insert menu", HasInsertedObjects}};

constexpr AccessRow kImage[] = {{"Capture", "Capture"}, {"Album", "Album"}, {"Video", "Video"}};
// AlbumSeparator has the gate and condition of the IMAGE submenu, so the two come and go together.
// Standards uses both condition columns: the environment setting as before, HasMenus as when.
constexpr AccessRow kTools[] = {
    {"Knowledge", "Calculator", "ToolsCalculator", "Knowledge Calculator in Tools menu", HasMenus},
    {"IMAGE", nullptr, "ToolsImage", "Image in Tools menu", HasMenus, nullptr, kImage},
    {"AlbumSeparator", nullptr, "ToolsImage", "", HasMenus},
    {"UTILITY", "LYRBatchMonitorCmd", "ToolsUtility", "Utility in Tools menu", HasMenus},
    {"Identify", "RQMNavIdentify", "ToolsIdentify", "Identify in Tools menu", HasMenus},
    {"CUSTOMIZE", "DragDropCustomize", "ToolsCustomize", "Customize in Tools menu", nullptr, KeepsSearch},
    {"VisuFilters", "VisuFilters", "ToolsVisuFilters", "Visualization Filters in Tools menu", KeepsFilters},
    {"Options", "OpenSettings", "ToolsOptions", "Options in Tools menu", nullptr, HasMenus},
    {"Standards", "OpenStandard", "ToolsStandard", "Standard in Tools menu", KeepsStandards, HasMenus},
};

// Tiling and cascading depend on HasWindows, while NewWindow and WindowList ask for HasMenus only,
// so these two remain when the switch level is above zero.
constexpr AccessRow kWindow[] = {
    {"NewWindow", "NewWindow", "NewWindow", "New Window in Window menu", HasMenus},
    {"TileWinH", "TileWinH", nullptr, "", nullptr, HasWindows},
    {"TileWinV", "TileWinV", nullptr, "", nullptr, HasWindows},
    {"CascadeWin", "CascadeWin", "WindowCascade", "Cascade in Window menu", nullptr, HasWindows},
    {"WindowList", "WindowList", nullptr, "", nullptr, HasMenus},
};

// GetStarted is the one row without a gate, and it follows HasIntroduction instead of HasMenus.
constexpr AccessRow kHelp[] = {
    {"LYRHelpOnCurrentCommand", "LYRHelpOnCurrentCommand", "HelpOnCurrentCommand", "Help on current command in Help menu",
     HasMenus},
    {"HelpSeparator1", nullptr, "HelpSeparator1", "First separator in Help menu", HasMenus},
    {"HELPTOPICS", "HelpTopics", "HelpTopics", "Contents and index in Help menu", HasMenus},
    {"GetStarted", "AfrGetStartedHelpHdr", nullptr, "", nullptr, HasIntroduction},
    {"HelpSeparator2", nullptr, "HelpSeparator2", "Second separator in Help menu", HasMenus},
    {"LYRHelpAboutCommand", "LYRHelpAboutCommand", "HelpAbout", "About application in Help menu", HasMenus},
};

// With HasMenus false and the level at zero this is still true: the containers of RAZ, EDIT, VIEW,
// INSERT and TOOLS are made although many of their rows ask for HasMenus.
bool KeepsEmptyMenus() { return HasMenus() || !LYRAfrGetLevel("LYRAfrMenuRemovalVersioning2"); }
struct Menu {
  AccessRow head;  // its condition `when` decides whether the menu is made
  std::span<const AccessRow> entries;
  // Null means that the entries are handed to the builder in any case. Only RAZ sets it: without
  // KeepsSearch its rows are skipped altogether, even if its container is made.
  bool (*hasEntries)() = nullptr;
};
// The array order is the order in the bar, since each container is appended in turn. RAZDebug and
// WINDOW have their condition in the before column and no when, so their container is made as soon
// as the builder wants the head.
constexpr Menu kMenus[] = {
    {{"RAZ", nullptr, "RAZ", "RAZ menu", nullptr, KeepsEmptyMenus, {}, "RAZ"}, kFile, KeepsSearch},
    {{"RAZDebug", nullptr, nullptr, "", [] { return LYRAfrUILevelManager::IsRAZDebugToolsOn() != 0; }}, kDebug},
    {{"EDIT", nullptr, "EDIT", "Edit menu", nullptr, KeepsEmptyMenus, {}, "EDIT"}, kEdit},
    {{"VIEW", nullptr, "VIEW", "View menu", nullptr, KeepsEmptyMenus, {}, "VIEW"}, kView},
    {{"INSERT", nullptr, "INSERT", "Insert menu", nullptr, KeepsEmptyMenus, {}, "INSERT"}, kInsert},
    {{"TOOLS", nullptr, "TOOLS", "Tools menu", nullptr, KeepsEmptyMenus}, kTools},
    {{"WINDOW", nullptr, "WINDOW", "Window menu", KeepsSearch, nullptr, {}, "WINDOW"}, kWindow},
    {{"HELP", nullptr, "HELP", "Help menu", nullptr, HasMenus}, kHelp},
};

// The button in the lower right corner of the main window. An add-on brings its command, and the view "AfrBottomRight".
constexpr AccessRow kSeeShown[] = {{"ShowNoShowStarter", "LYRAfrStatusBarSeeShownHdr"}};
constexpr AccessRow kCorner[] = {
    {.name = "AfrBottomRightCtn", .before = BringsTopBar, .entries = kSeeShown, .shownAs = "AfrBottomRight"}};

// The list of conditions is borrowed: the caller goes on using it for the toolbars afterwards.
void MakeMenuBar(LYRCmdWorkshop* global, LYRAfrConditionList& conditions) {
  // A refusal here also skips the Customize context button at the end.
  if (!conditions.Wants("MenuBar", "Menu bar creation")) return;
  auto* bar = new LYRCmdContainer("MenuBar", LYRCmdAccess::Default);
  LYRAccessRowBuilder builder(&conditions);
  for (const Menu& menu : kMenus) {
    if (!builder.Wants(menu.head)) continue;
    // A head without a when condition counts as true. If the condition fails, the container stays
    // null and is still passed to Fill.
    LYRCmdContainer* container = !menu.head.when || menu.head.when() ? builder.MakeContainer(menu.head) : nullptr;
    // Also without a container: the file of LYRAfrConditionList names the entries of menus that are not made, too.
    if (!menu.hasEntries || menu.hasEntries()) builder.Fill(container, menu.entries);
    if (container) bar->AddChild(container);
  }
  // The bar is handed over once all its menus are attached.
  global->SetMenu(bar);
  // No builder descends through the View menu for this button, so the gates on the way are
  // repeated by hand: VIEW for the menu, ViewToolbarsAndCustomize for the submenu, ViewCustomize
  // for the entry. Wants comes last and is asked only if the other checks pass.
  if (!ListsToolbars() && LYRAfrIsGlobalAccessAuthorized("VIEW") && LYRAfrIsGlobalAccessAuthorized("ViewToolbarsAndCustomize") &&
      conditions.Wants("ViewCustomize", "Customize in View menu"))
    LYRAfrCtxMenuServices::AddCtxButton("CustomizeCtxMenu_LYRCreateGlobalConfig", "DragDropCustomizeDirectAccess", nullptr, "",
                                        "Display_LYRAfrCtxMenuServices");
}

}  // namespace

void LYRAfrCreateGlobalWorkshopAccesses() {
  if (!LYRAfrUILevelManager::IsPhase2UILevelOn()) return LYRAfrCreateLegacyGlobalWorkshopAccesses();
  LYRAfrConditionList conditions(LYRAfrConditionList::Accesses);
  LYRCmdWorkshop* global = LYRCmdWorkshop::GetGlobal();
  // Nothing is made in a nonzero start mode or without a global workshop; the steps below rely on
  // global being there.
  if (LYRApplicationStartMode() || !global) return;
  LYRAccessRowBuilder(&conditions).Fill(global, kCorner);
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  // A missing frame does not prevent the menu bar, only a frame that reports its menu as disabled
  // does. The toolbars follow in either case.
  if (!frame || frame->IsMenuEnabled()) MakeMenuBar(global, conditions);
  LYRAfrCreateGlobalToolbars(global, conditions);
}
