#include <span>

#include "l_LYRApplicationFrame.h"
#include "LYRAfrAccessFactory.h"
#include "LYRAfrConditionList.h"
#include "LYRAfrGlobalConfig.h"
#include "LYRAfrGlobalWorkshop.h"
#include "LYRAfrLevels.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrUILevelManager.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYREnvironment.h"
#include "LYRInteractiveApplication.h"

namespace {

// An entry of a menu or toolbar. Entries that follow each other with the same gate are asked for once.
struct Entry {
  const char* name;
  const char* header = nullptr;  // without one it is a separator, or a submenu when it has entries of its own
  const char* gate = nullptr;
  const char* description = "";
  bool (*before)() = nullptr;  // where it is false, the application is not even asked
  bool (*when)() = nullptr;
  std::span<const Entry> entries = {};
  const char* customerName = "";
};

bool HasMenus() { return !LYRAfrIsMenuRemovalOn(); }
bool KeepsSearch() { return !LYRAfrGetLevel("LYRAfrMenuRemoval"); }
bool KeepsSelectionSets() { return KeepsSearch() && !LYRGetEnv("MoveButtonsToApplicativeWorkshop"); }
bool KeepsFilters() { return HasMenus() && !LYRGetEnv("MoveButtonsToApplicativeWorkshop"); }
bool KeepsStandards() { return !LYRGetEnv("MoveButtonsToApplicativeWorkshop"); }
bool PrintsLightly() { return !LYRAfrIsGlobalAccessAuthorized("RAZPrint"); }
bool EditsObjects() { return !LYRAfrGetLevel("AfrEditObject", 1); }
bool ListsToolbars() { return !LYRAfrGetLevel("NewInfraCtxMenu"); }
bool HasInsertedObjects() { return HasMenus() && !LYRAfrGetLevel("InsertObjetRemoveFromMenu"); }
bool HasWindows() { return HasMenus() && LYRAfrSwitchLevel("LYRDlgTabbedMDI") <= 0; }
bool HasClassicBar() {  // with commands for documents; the interface of class 3 has them elsewhere
  auto* application = LYRSysDynamicCast<LYRInteractiveApplication>(LYRApplication::MainApplication());
  return !application || application->GetUIClass() <= 2;
}
bool PrintsLightlyFromBar() { return HasClassicBar() && !LYRAfrIsGlobalAccessAuthorized("StandardPrint"); }

constexpr Entry kFile[] = {
    {"RAZ30", "RAZNew", "RAZNew", "New in RAZ menu", nullptr, HasMenus},
    {"RAZ12", "FileClose", "RAZClose", "Close in RAZ menu", nullptr, HasMenus},
    {"PLMSEARCHSEP", nullptr, "RAZSearch", "Search in RAZ menu", nullptr, HasMenus},
    {"RAZ10", "RAZToolbarSearch5", "RAZSearch", "", nullptr, HasMenus},
    {"RAZ13", nullptr, "RAZSeparator1", "First separator in RAZ menu"},
    {"RAZ16", "RazPropagateAddin4", "RAZSave", "Save in RAZ menu", nullptr, HasMenus},
    {"RAZ166", "RazPropagateAll", "RAZSave", "", nullptr, HasMenus},
    {"RAZ08", nullptr, "RAZSeparator2", "Second separator in RAZ menu"},
    {"RAZ09", "Print", "RAZPrint", "Print in RAZ menu", nullptr, HasMenus},
    {"PLMLIGHTPRINT", "LightPrint", "RAZLightPrint", "Print in RAZ menu", PrintsLightly},
    {"PLMLIGHTCAPTURE", "AfrLightCaptureHdr", "RazLightCapture", "Capture in RAZ menu"},
    {"PLMPRINTSEP"},
    {"EXIT", "FileExit"},
};

constexpr Entry kDebug[] = {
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

constexpr Entry kEdit[] = {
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

constexpr Entry kToolbars[] = {
    {"Tlbs", "ViewToolbars", "ViewToolbars", "Toolbars in View menu"},
    {"LYRAfrVCustoS", "DragDropCustomizeDirectAccess", "ViewCustomize", "Customize in View menu"},
};
constexpr Entry kView[] = {
    {"Toolbars", nullptr, "ViewToolbarsAndCustomize", "Toolbars and Customize in View menu", nullptr, ListsToolbars, kToolbars,
     "TOOLBARS"},
    {"CommandsList", "CommandsList", "ViewCommandList", "Command List in View menu", nullptr, HasMenus},
    {"VisuGraphicsOptimizer", "GraphicsOptimizer", "ViewGraphicsOptimizer", "Graphics Optimizer in View menu", nullptr, HasMenus},
};

constexpr Entry kInsert[] = {{"Object", "Object", "InsertObject", "Object in Insert menu", HasInsertedObjects}};

constexpr Entry kImage[] = {{"Capture", "Capture"}, {"Album", "Album"}, {"Video", "Video"}};
constexpr Entry kTools[] = {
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

constexpr Entry kWindow[] = {
    {"NewWindow", "NewWindow", "NewWindow", "New Window in Window menu", HasMenus},
    {"TileWinH", "TileWinH", nullptr, "", nullptr, HasWindows},
    {"TileWinV", "TileWinV", nullptr, "", nullptr, HasWindows},
    {"CascadeWin", "CascadeWin", nullptr, "", nullptr, HasWindows},
    {"WindowList", "WindowList", nullptr, "", nullptr, HasMenus},
};

constexpr Entry kHelp[] = {
    {"LYRHelpOnCurrentCommand", "LYRHelpOnCurrentCommand", "HelpOnCurrentCommand", "Help on current command in Help menu",
     HasMenus},
    {"HelpSeparator1", nullptr, "HelpSeparator1", "First separator in Help menu", HasMenus},
    {"HELPTOPICS", "HelpTopics", "HelpTopics", "Contents and index in Help menu", HasMenus},
    {"HelpSeparator2", nullptr, "HelpSeparator2", "Second separator in Help menu", HasMenus},
    {"LYRHelpAboutCommand", "LYRHelpAboutCommand", "HelpAbout", "About application in Help menu", HasMenus},
};

// A menu that has lost its place is still asked for, with all its entries: the list of conditions stays whole.
bool KeepsEmptyMenus() { return HasMenus() || !LYRAfrGetLevel("LYRAfrMenuRemovalVersioning2"); }
struct Menu {
  Entry head;  // when: the menu is made
  std::span<const Entry> entries;
};
constexpr Menu kMenus[] = {
    {{"RAZ", nullptr, "RAZ", "RAZ menu", nullptr, KeepsEmptyMenus, {}, "RAZ"}, kFile},
    {{"RAZDebug", nullptr, nullptr, "", [] { return LYRAfrUILevelManager::IsRAZDebugToolsOn() != 0; }}, kDebug},
    {{"EDIT", nullptr, "EDIT", "Edit menu", nullptr, KeepsEmptyMenus, {}, "EDIT"}, kEdit},
    {{"VIEW", nullptr, "VIEW", "View menu", nullptr, KeepsEmptyMenus, {}, "VIEW"}, kView},
    {{"INSERT", nullptr, "INSERT", "Insert menu", nullptr, KeepsEmptyMenus, {}, "INSERT"}, kInsert},
    {{"TOOLS", nullptr, "TOOLS", "Tools menu", nullptr, KeepsEmptyMenus}, kTools},
    {{"WINDOW", nullptr, "WINDOW", "Window menu", KeepsSearch, nullptr, {}, "WINDOW"}, kWindow},
    {{"HELP", nullptr, "HELP", "Help menu", nullptr, HasMenus}, kHelp},
};

constexpr Entry kStandardBar[] = {
    {"RAZStart01", "RAZNew", "StandardRAZNew", "New in Standard toolbar", HasClassicBar},
    {"RAZStart07", "ImmediatePrint", "StandardPrint", "Print in Standard toolbar", HasClassicBar, HasMenus},
    {"RAZStart07", "LightPrint", "StandardLightPrint", "Print in Standard toolbar", PrintsLightlyFromBar},
    {"RAZStart08", "Cut", "StandardCutCopyPaste", "CCP in Standard toolbar", HasClassicBar},
    {"RAZStart09", "Copy", "StandardCutCopyPaste", "", HasClassicBar},
    {"RAZStart10", "Paste", "StandardCutCopyPaste", "", HasClassicBar},
    {"RAZStart501", "CCPClipboardCmd", "StandardCutCopyPaste", "", HasClassicBar},
    {"Undo", "Undo", "StandardUndoRedo", "Undo | Redo in Standard toolbar"},
    {"Redo", "Redo", "StandardUndoRedo", ""},
    {"UndoRedoHistory", "UndoRedoHistory", "StandardUndoRedo", ""},
    {"LYRContextualHelpCommand", "LYRContextualHelpCommand", "StandardContextualHelp", "Help in Standard toolbar", HasClassicBar},
};
constexpr Entry kWorkbenchBar[] = {
    {"Welcome", "CurrentWorkbench", "WorkbenchCurrent", "Current workbench icon"},
    {"UnstackWorkbench", "UnstackWorkbench", "WorkbenchUnstack", "Workbench Unstack in Current workbench toolbar"},
};
constexpr Entry kViewBar[] = {{"Reframe", "Reframe", "ViewReframe", "Reframe in View toolbar"}};
constexpr Entry kFeatureBar[] = {{"SelectButton", "SelectFeature"}, {"Debug", "DebugPart"}};
constexpr Entry kTimerBar[] = {{"Timer", "JT01PERF"}};
constexpr Entry kFavouritesBar[] = {{"LYRAfrWbStr", "LYRAfrWorkbenchesTlbHdr"}};
constexpr Entry kSystemBar[] = {{"SysMem", "MemoryReport"}, {"SysIntCost", "DbgICPrototype"}};

struct Toolbar {
  Entry head;  // before: as for its entries
  std::span<const Entry> entries;
  int columns;  // -1: hidden until the user wants it
  LYRCmdContainer::ComponentPosition position;
  bool fixed = false;  // the user cannot rearrange it
};
constexpr Toolbar kToolbarsOfTheFrame[] = {
    {{"Standard", nullptr, "StandardToolbar", "Standard toolbar"}, kStandardBar, 0, LYRCmdContainer::Bottom},
    {{"WebBrowser", nullptr, "WorkbenchToolbar", "Current workbench toolbar"}, kWorkbenchBar, 0, LYRCmdContainer::Right},
    {{"VIEW", nullptr, "ViewToolbar", "View toolbar"}, kViewBar, 0, LYRCmdContainer::Bottom, true},
    {{"SelectFeature", nullptr, nullptr, "", [] { return LYRDevelopmentStage() && LYRGetEnv("RECORDTOOLBAR"); }},
     kFeatureBar,
     0,
     LYRCmdContainer::Bottom},
    {{"TimerToolbar", nullptr, nullptr, "", [] { return LYRGetEnv("TEST_INDUS_PERFO") || LYRGetEnv("TIMERTOOLBAR"); }},
     kTimerBar,
     0,
     LYRCmdContainer::Bottom},
    {{"LYRAfrWorkbenchesTlb", nullptr, "FavoriteWorkbenchesToolbar", "Favorite workbenches toolbar"},
     kFavouritesBar,
     -1,
     LYRCmdContainer::Bottom,
     true},
    {{"SysInfToolbar", nullptr, nullptr, "", [] { return LYRDevelopmentStage() && LYRGetEnv("LYRSysToolbar"); }},
     kSystemBar,
     0,
     LYRCmdContainer::Bottom},
};

class Builder {
 public:
  explicit Builder(LYRAfrConditionList& conditions) : _conditions(conditions) {}

  // Null: not wanted, or it has no place. wanted tells the two apart.
  LYRCmdContainer* MakeContainer(const Entry& head, bool& wanted) {
    wanted = (!head.before || head.before()) && (!head.gate || _conditions.Wants(head.gate, head.description));
    if (!wanted || (head.when && !head.when())) return nullptr;
    auto* container = new LYRCmdContainer(head.name, LYRCmdAccess::Default);
    if (*head.customerName) container->SetCustomerName(head.customerName);
    return container;
  }

  // Without a container the entries are only asked for.
  void Fill(LYRCmdContainer* containerOrNull, std::span<const Entry> entries) {
    const char* gate = nullptr;
    bool wanted = true;
    for (const Entry& entry : entries) {
      if (entry.before && !entry.before()) continue;
      if (!entry.gate)
        wanted = true;
      else if (!gate || LYRString(gate) != entry.gate)
        wanted = _conditions.Wants(entry.gate, entry.description);
      gate = entry.gate;
      if (!wanted || (entry.when && !entry.when())) continue;
      LYRCmdAccess* access = Make(entry);
      if (!containerOrNull || !containerOrNull->AddChild(access)) access->Release();
    }
  }

 private:
  LYRCmdAccess* Make(const Entry& entry) {
    if (entry.entries.size()) {
      auto* container = new LYRCmdContainer(entry.name, LYRCmdAccess::Default);
      if (*entry.customerName) container->SetCustomerName(entry.customerName);
      Fill(container, entry.entries);
      return container;
    }
    if (!entry.header) return new LYRCmdSeparator(entry.name, LYRCmdAccess::Default);
    auto* starter = new LYRCmdStarter(entry.name, LYRCmdAccess::Default);
    starter->SetCommand(entry.header);
    return starter;
  }

  LYRAfrConditionList& _conditions;
};

void MakeMenuBar(LYRCmdWorkshop* global, LYRAfrConditionList& conditions) {
  if (!conditions.Wants("MenuBar", "Menu bar creation")) return;
  auto* bar = new LYRCmdContainer("MenuBar", LYRCmdAccess::Default);
  Builder builder(conditions);
  for (const Menu& menu : kMenus) {
    bool wanted;
    LYRCmdContainer* container = builder.MakeContainer(menu.head, wanted);
    if (!wanted) continue;
    builder.Fill(container, menu.entries);
    if (container) bar->AddChild(container);
  }
  global->SetMenu(bar);
}

void MakeToolbars(LYRCmdWorkshop* global, LYRAfrConditionList& conditions) {
  Builder builder(conditions);
  for (const Toolbar& toolbar : kToolbarsOfTheFrame) {
    bool wanted;
    LYRCmdContainer* container = builder.MakeContainer(toolbar.head, wanted);
    if (!container) continue;
    container->AddView(toolbar.columns, toolbar.position);
    builder.Fill(container, toolbar.entries);
    if (toolbar.fixed) container->NoCusto();
    global->AddChild(container);
  }
}

}  // namespace

void LYRAfrCreateGlobalWorkshopAccesses() {
  LYRAfrConditionList conditions(LYRAfrConditionList::Accesses);
  LYRCmdWorkshop* global = LYRCmdWorkshop::GetGlobal();
  if (LYRApplicationStartMode() || !global) return;
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (!frame || frame->IsMenuEnabled()) MakeMenuBar(global, conditions);
  if (!LYRAfrIsGlobalWksSignatureOn()) MakeToolbars(global, conditions);
}
