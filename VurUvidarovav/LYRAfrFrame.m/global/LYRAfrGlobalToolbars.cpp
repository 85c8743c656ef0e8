/*
 * Makes the global toolbars in one of two layouts: classic toolbars around the window, or an
 * action bar whose sections hold groups of commands. Constant tables describe both, with
 * predicates as conditions, and several gates recur in both so that one authorization governs a
 * command in either layout. LYRAfrCreateGlobalToolbars first adds the graphic properties and
 * palette toolbars, then picks MakeActionBar or MakeClassicToolbars. In the action bar the
 * sections are created empty, filled by name, and only then are single groups looked up and
 * adjusted.
 */
#include <algorithm>

#include "LYRAccessRows.h"
#include "LYRAfrGlobalConditions.h"
#include "LYRAfrGlobalConfig.h"
#include "LYRAfrGlobalWorkshop.h"
#include "LYRAfrGraphicProperties.h"
#include "LYRAfrHeaderServices.h"
#include "LYRAfrLevels.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrUILevelManager.h"
#include "LYRApplicationFrame.h"
#include "LYRCAfrPlayer.h"
#include "LYRCatalogs.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeader.h"
#include "LYRIAfrPaletteSingleton.h"
#include "LYRVisualizationRepository.h"

using namespace LYRWhen;

namespace {

// The reverse of the gate on the ImmediatePrint row in kStandard. Both rows are named RAZStart07,
// and the opposite conditions keep them from claiming that name together.
bool HasLightPrintButton() { return HasDocumentButtons() && !LYRAfrIsGlobalAccessAuthorized("StandardPrint"); }
bool OffersClipboard() { return LYRAfrIsGlobalAccessAuthorized("EditClipboard"); }  // its buttons go with its menu entry
bool HasOldQuality() { return !LYRVisBaseEnv::IsNewQualityMgtActive(); }
// Moves the image commands: when true they are a subgroup of the General group, otherwise a group
// of their own beside it. The Knowledge Calculator button is offered only when this is false.
bool Converges() { return LYRAfrGetLevel("ActionBarConvergence"); }
bool DoesNotConverge() { return !Converges(); }
// The button that opens the menu bar is offered when menu removal is on, unless the legacy level
// is nonzero.
bool OffersMenuBar() { return LYRAfrIsMenuRemovalOn() && !LYRAfrGetLevel("LegacyMenuFromFixedSectionToTools"); }
bool HasOptionsOfApps() { return LYRAfrGetLevel("LYRSYPProject_AFR_APPOPTIONS_CID"); }
// This predicate and the next three come in pairs split by HasOptionsOfApps, so at most one of
// each pair is true. That matters in kOptions, where both rows of a pair have the same container
// name.
bool SelectsInPanel() { return LYRAfrGetLevel("SelectInAppMode") && !HasOptionsOfApps(); }
bool SelectsInOptions() { return LYRAfrGetLevel("SelectInAppMode") && HasOptionsOfApps(); }
bool FiltersInPanel() { return LYRAfrGetLevel("FilterVarientsInAppMode") && !HasOptionsOfApps(); }
bool FiltersInOptions() { return LYRAfrGetLevel("FilterVarientsInAppMode") && HasOptionsOfApps(); }

// True: the header is declared, and an add-on brings its command. A button that starts nothing is not shown.
bool IsThere(const char* headerId) { return GetCmdHdr(headerId) && LYRAfrIsBrought(headerId); }
// HasOneActionBar is tested first, so the header is looked up only in that mode.
bool BringsBarTools() { return HasOneActionBar() && IsThere("AfrActionBarCustomizationHdr"); }
bool BringsFilters() { return IsThere("FilterVarientsCommand"); }

// Entries that only developers see. kMipMip also has a toolbar of its own, while the performance is measured.
constexpr AccessRow kMipMip = {.name = "MipMip", .header = "qvMMCmd", .title = "MipMip", .icon = "I_WkCircuitBoardDesign"};
// Used by the classic QVDebug toolbar, by the debug section of the action bar, by
// BringsDevelopment and, through GetDevelopmentRows, by callers outside. A row added here
// therefore shows up in both layouts and can by itself make the group appear.
constexpr AccessRow kDevelopment[] = {
    {.name = "qvTraces", .header = "Traces", .icon = "I_Preview"},
    {.name = "CmdMemory", .header = "MemoryDump", .icon = "I_KnowledgeInspector"},
    kMipMip,
    {"CmdStart", "StartCommand"},
    {.name = "SpecEditor", .header = "StartSpecEditor", .title = "SpecEditor", .icon = "I_DrwDitto"},
    {.name = "MMI", .header = "StartMMI", .when = NewInterface},
    {"SpecChecker", "SpecChecker"},
    {.name = "DebugSO", .header = "DebugSO", .icon = "I_KnowledgeInspector"},
    {.name = "StateCommandViewer", .header = "StateCommandViewer", .title = "StateCommandViewer", .icon = "I_StateCommandViewer"},
    {.name = "DE2DumpCmd", .header = "DE2DumpCmd", .when = NewInterface, .title = "DE2DumpCmd", .icon = "I_DumpDE2"},
    {"DumpCmd", "DumpCommandsState"},
    {.name = "GenXmlWorkshop", .header = "GenXmlWorkshop", .title = "GenXmlWorkshop"},
    {.name = "AccessGraph", .header = "CmdAccessGraph", .title = "AccessGraph", .icon = "I_RelatedObjects"},
    {.name = "AccessHeaderIdGraph", .header = "CmdAccessHeaderIdGraph", .title = "AccessHeaderIdGraph"},
    {.name = "RepTree", .header = "OldDebugRepTree", .title = "RepTree"},
    {.name = "RepInstance", .header = "DebugRepInstance", .title = "RepInstance"},
    {.name = "SaveAsVMX", .header = "DebugSaveAsVMX", .title = "SaveAsVMX"},
    {.name = "ViewTriangles", .header = "DebugViewTriangles", .title = "ViewTriangles"},
    {.name = "ViewBE", .header = "DebugViewBE", .title = "ViewBE"},
    {.name = "ViewTC", .header = "DebugViewTC", .title = "ViewTC"},
    {.name = "ViewGA", .header = "DebugViewGA", .title = "ViewGA"},
    {.name = "ViewNormals", .header = "NormalDisplay", .title = "NormalDisplay"},
    {.name = "VisuManager", .header = "DebugVisuManager", .title = "VisuManager"},
    {.name = "GlobalHSO", .header = "DebugGlobalHSO", .title = "GlobalHSO"},
    {.name = "GlobalPSO", .header = "DebugGlobalPSO", .title = "GlobalPSO"},
    {.name = "PWVSnap", .header = "PWVSnapshot", .when = IsRecorded, .title = "PWVSnap"},
    {"Contents", "Contents"},
};
// Keeps an empty development toolbar from appearing: one row whose command is really brought is
// enough to make it. The when conditions of the rows play no part in this test.
bool BringsDevelopment() {
  const auto isBrought = [](const AccessRow& row) {
    // The header of the row is passed on without a check, so each row of kDevelopment has to name
    // one. The lookup itself may find nothing, hence the null test that follows.
    LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(row.header, 0);
    return header && !header->GetClass().IsEmpty() && header->IsBrought();
  };
  // Outside development the rows are not searched at all, because the first operand already
  // decides.
  return InDevelopment() && std::ranges::any_of(kDevelopment, isBrought);
}
constexpr AccessRow kPerformance[] = {kMipMip};
constexpr AccessRow kTimer[] = {{"Timer", "JT01PERF"}};

// Classic toolbars.
constexpr AccessRow kStandard[] = {
    {"RAZStart01", "RAZNew", "StandardRAZNew", "New in Standard toolbar", HasDocumentButtons},
    {"RAZStart07", "ImmediatePrint", "StandardPrint", "Print in Standard toolbar", HasDocumentButtons, HasMenus},
    {"RAZStart07", "LightPrint", "StandardLightPrint", "Print in Standard toolbar", HasLightPrintButton},
    {"RAZStart08", "Cut", "StandardCutCopyPaste", "CCP in Standard toolbar", HasDocumentButtons},
    {"RAZStart09", "Copy", "StandardCutCopyPaste", "", HasDocumentButtons},
    {"RAZStart10", "Paste", "StandardCutCopyPaste", "", HasDocumentButtons},
    {"RAZStart501", "CCPClipboardCmd", "StandardCutCopyPaste", "", HasDocumentButtons, OffersClipboard},
    {"Undo", "Undo", "StandardUndoRedo", "Undo | Redo in Standard toolbar"},
    {"Redo", "Redo", "StandardUndoRedo"},
    {"UndoRedoHistory", "UndoRedoHistory", "StandardUndoRedo"},
    {"LYRContextualHelpCommand", "LYRContextualHelpCommand", "StandardContextualHelp", "Help in Standard toolbar",
     HasDocumentButtons},
};
constexpr AccessRow kWorkbench[] = {
    {"Welcome", "CurrentWorkbench", "WorkbenchCurrent", "Current workbench icon"},
    {"UnstackWorkbench", "UnstackWorkbench", "WorkbenchUnstack", "Workbench Unstack in Current workbench toolbar"},
};
constexpr AccessRow kView[] = {{"Reframe", "Reframe", "ViewReframe", "Reframe in View toolbar"}};
constexpr AccessRow kFeatures[] = {{.name = "SelectButton", .header = "SelectFeature", .icon = "I_Select"},
                                   {"Debug", "DebugPart"}};
constexpr AccessRow kFavourites[] = {{"LYRAfrWbStr", "LYRAfrWorkbenchesTlbHdr"}};
constexpr AccessRow kSystem[] = {{"SysMem", "MemoryReport"}, {"SysIntCost", "DbgICPrototype"}};

// Values for the columns of a toolbar. MakeClassicToolbars overwrites that field for one toolbar,
// and LYRAfrAddPaletteToolbar passes kHidden straight to AddView.
constexpr int kHidden = ToolbarRow::kHidden, kShown = ToolbarRow::kShown;
using enum LYRCmdContainer::ComponentPosition;
// Each row gives the access row of the bar, its columns and its docking place; the toolbars are
// added to the workshop in this order. QVDebug stands here twice, once for development and once
// for measuring performance, each under its own condition.
constexpr ToolbarRow kClassic[] = {
    {{.name = "Standard", .gate = "StandardToolbar", .description = "Standard toolbar", .entries = kStandard}, kShown, Bottom},
    {{.name = "WebBrowser", .gate = "WorkbenchToolbar", .description = "Current workbench toolbar", .entries = kWorkbench},
     kShown,
     Right},
    {{.name = "QVDebug", .before = BringsDevelopment, .entries = kDevelopment}, kHidden, UnDock},
    {{.name = "QVDebug", .before = MeasuresPerformance, .entries = kPerformance}, kHidden, Bottom},
    {{.name = "VIEW", .gate = "ViewToolbar", .description = "View toolbar", .entries = kView}, kShown, Bottom, true},
    {{.name = "SelectFeature", .before = RecordsFeatures, .entries = kFeatures}, kShown, Bottom},
    {{.name = "TimerToolbar", .before = MeasuresTime, .entries = kTimer}, kShown, Bottom},
    {{.name = "LYRAfrWorkbenchesTlb",
      .gate = "FavoriteWorkbenchesToolbar",
      .description = "Favorite workbenches toolbar",
      .entries = kFavourites},
     kHidden,
     Bottom,
     true},
    {{.name = "SysInfToolbar", .before = ShowsSystem, .entries = kSystem}, kShown, Bottom},
};

// The action bar: sections, and in them the groups.
constexpr AccessRow kSelector[] = {
    {"Perspective", "CylindricView"},
    {"ViewAngle", "ViewAngle"},
    {"Parallel", "ConicView"},
};
// VisuFilters and VisuGraphicsOptimizer reuse the gates of their entries in the Tools and View
// menus, so refusing such a gate takes away the menu entry and the button together. VIEWSELECTOR
// has no header, as it only holds the kSelector entries.
constexpr AccessRow kViewGroup[] = {
    {"Reframe", "Reframe", "ViewReframe", "Reframe in View toolbar"},
    {.name = "VIEWSELECTOR", .entries = kSelector},
    {.name = "VisuFilters",
     .header = "VisuFilters",
     .gate = "ToolsVisuFilters",
     .description = "Visualization Filters in View toolbar",
     .weight = 0},
    {.name = "VisuGraphicsOptimizer",
     .header = "GraphicsOptimizer",
     .gate = "ViewGraphicsOptimizer",
     .description = "Graphics Optimizer in View toolbar",
     .before = HasOldQuality,
     .weight = 0},
};
constexpr AccessRow kBarCommands[] = {
    {"ABCusto", "AfrActionBarCustomizationHdr"},
    {.name = "ABSectionsLabel", .header = "AfrActionBarSectionsLabelHdr", .when = NamesSections},
    {"ABIconsLabel", "AfrActionBarIconsLabelHdr"},
};
constexpr AccessRow kImages[] = {{"Video", "Video"}, {"Album", "Album"}, {"Capture", "Capture"}};
// The same commands as kImages, but with weight 0, for the subgroup in kGeneralGroup. A command
// added to one of the two tables is needed in the other too, or it vanishes when Converges
// changes.
constexpr AccessRow kSecondaryImages[] = {{.name = "Video", .header = "Video", .weight = 0},
                                          {.name = "Album", .header = "Album", .weight = 0},
                                          {.name = "Capture", .header = "Capture", .weight = 0}};
// An extra level for the separate image group: IMAGE holds IMAGE_popover, which holds the
// commands.
constexpr AccessRow kImagePopover[] = {{.name = "IMAGE_popover", .entries = kImages}};
// The first three starters need the single action bar. The escaped quotes around RAZDatalumeStr
// are characters of the name itself, so a search by name has to include them. The IMAGE row here
// and the one in kGeneralSection have opposite conditions, which leaves one place for the images.
constexpr AccessRow kGeneralGroup[] = {
    {.name = "AppModeStarter", .header = "AppMode_AfrDialogDisplayCheckHeader", .when = HasOneActionBar},
    {.name = "ObjectPropertiesStarter", .header = "ObjectProperties_AfrDialogDisplayCheckHeader", .when = HasOneActionBar},
    {.name = "ActionPadStarter", .header = "ActionPadShow", .when = HasOneActionBar},
    {"\"RAZDatalumeStr\"", "LYRAfrLegacyCompassHeaderHdr"},
    {"Knowledge", "Calculator", "ToolsCalculator", "Knowledge Calculator in Tools menu", DoesNotConverge},
    {"Links", "RAZEditRelationHdr", "EditLinks", "Links in Edit menu"},
    {.name = "UTILITY",
     .header = "LYRBatchMonitorCmd",
     .gate = "ToolsUtility",
     .description = "Utility in Tools menu",
     .weight = 0},
    {.name = "ABCommandsGroup", .when = BringsBarTools, .entries = kBarCommands},
    {.name = "IMAGE",
     .gate = "ToolsImage",
     .description = "Image in Tools menu",
     .before = Converges,
     .entries = kSecondaryImages,
     .weight = 0},
};
// Paste itself has no gate because the PasteFlyOut row around it already carries
// StandardCutCopyPaste. PasteSpecial and the clipboard add their own restrictions, tied to the
// Edit menu gates.
constexpr AccessRow kPaste[] = {
    {"RAZStart10", "Paste"},
    {"PasteSpecial", "PasteSpecial", "EditPasteSpecial", "Paste special in Edit menu"},
    {.name = "RAZStart501", .header = "CCPClipboardCmd", .when = OffersClipboard},
};
// The gate and description stand once on UndoFlyOut, whereas kStandard repeats the gate on each of
// its three rows.
constexpr AccessRow kUndo[] = {{"Undo", "Undo"}, {"UndoRedoHistory", "UndoRedoHistory"}, {"Redo", "Redo"}};
// Cut, Copy and the paste flyout share the gate StandardCutCopyPaste and so disappear together, as
// they do in the classic Standard toolbar.
constexpr AccessRow kStandardGroup[] = {
    {.name = "\"MenuBar\"", .header = "LYRAfrMenuBarCmdHdr", .when = OffersMenuBar},
    {"RAZStart08", "Cut", "StandardCutCopyPaste", "CCP in Standard toolbar"},
    {"RAZStart09", "Copy", "StandardCutCopyPaste"},
    {.name = "PasteFlyOut", .gate = "StandardCutCopyPaste", .entries = kPaste},
    {.name = "UndoFlyOut", .gate = "StandardUndoRedo", .description = "Undo | Redo in Standard toolbar", .entries = kUndo},
};
constexpr AccessRow kTouch[] = {{"AfrGraphViewpoint", "AfrGraphViewpointHdr"}};

// MakeActionBar looks this group up by the names AfrViewSection and VIEW after filling; renaming
// either one means changing that lookup as well.
constexpr AccessRow kViewSection[] = {
    {.name = "VIEW", .gate = "ViewToolbar", .description = "View toolbar", .entries = kViewGroup}};
constexpr AccessRow kGeneralSection[] = {
    {.name = "General", .gate = "GeneralToolbar", .description = "General toolbar", .entries = kGeneralGroup},
    {.name = "IMAGE",
     .gate = "ToolsImage",
     .description = "Image in Tools menu",
     .before = DoesNotConverge,
     .entries = kImagePopover},
};
constexpr AccessRow kReturn[] = {{"AfrUnstackWorkbench", "UnstackWorkbench"}};
// AfrContainerUnstackTlb is found again by name at the end of MakeActionBar, which hides it at
// first.
constexpr AccessRow kFixedSection[] = {
    {.name = "Standard", .gate = "StandardToolbar", .description = "Standard toolbar", .entries = kStandardGroup},
    {.name = "AfrContainerUnstackTlb",
     .gate = "WorkbenchUnstack",
     .description = "Workbench Unstack in Current workbench toolbar",
     .entries = kReturn},
};
// Shares its entry tables with the classic toolbars of the same names, so a change to kDevelopment
// or kTimer reaches both layouts.
constexpr AccessRow kDebugSection[] = {
    {.name = "QVDebug", .before = BringsDevelopment, .entries = kDevelopment},
    {.name = "QVDebug", .before = MeasuresPerformance, .entries = kPerformance},
    {.name = "TimerToolbar", .before = MeasuresTime, .entries = kTimer},
};
constexpr AccessRow kTouchSection[] = {{.name = "LYRVisTouchGroup", .entries = kTouch}};

struct Section {
  const char* name;
  // May stay empty, as for AfrVRSection, which is created but gets no groups from here.
  std::span<const AccessRow> groups = {};
  bool isFixed = false;          // always open
  bool isClosedToUsers = false;  // they cannot rearrange it
};
// The order in which sections are attached to the root. Exactly one is fixed, and the player may
// be attached right behind it; a second fixed section would bring a second player. A new section
// with groups also has to be named in the fill loop of MakeActionBar, otherwise it stays empty.
constexpr Section kSections[] = {
    {.name = "AfrActionBarFixedSection", .groups = kFixedSection, .isFixed = true},
    {.name = "AfrViewSection", .groups = kViewSection, .isClosedToUsers = true},
    {"AfrVRSection"},
    {"AfrGeneralSection", kGeneralSection},
    {"AfrDebugSection", kDebugSection},
    {"LYRVisTouchSection", kTouchSection},
};

constexpr AccessRow kSelect[] = {{"SelectStarter", "SelectHeader"}};
// The order of the rows differs from the numbers in the names: Select9Starter stands between 4 and
// 5.
constexpr AccessRow kSelectModes[] = {
    {"Select1Starter", "Select"},
    {"Select2Starter", "TrapSelectionOnGeometry"},
    {"Select3Starter", "TrapSelectModeInside"},
    {"Select4Starter", "TrapSelectModeInsideIntersecting"},
    {"Select9Starter", "TrapSelectModeInsideDual"},
    {"Select5Starter", "TrapSelectModePolygon"},
    {"Select6Starter", "TrapSelectModeFreeHand"},
    {"Select7Starter", "TrapSelectModeOutside"},
    {"Select8Starter", "TrapSelectModeOutsideIntersecting"},
};
constexpr AccessRow kSelectPopover[] = {{.name = "SelectContainerPopover", .entries = kSelectModes}};
// Reuses the name Select1Starter from kSelectModes; the two stay apart because they sit in
// different containers.
constexpr AccessRow kFilters[] = {{"Select1Starter", "FilterVarientsCommand"}};
// These rows go directly under the global workshop, not into a section. Each container is listed
// twice under one name, once shown as AppModeRepType and once as AfrAppMode, and the paired before
// conditions let at most one of them through. The select container also changes its content: one
// starter in the first form, a popover with all modes in the second.
constexpr AccessRow kOptions[] = {
    {.name = "SelectContainer", .before = SelectsInPanel, .entries = kSelect, .shownAs = "AppModeRepType"},
    {.name = "SelectContainer",
     .gate = "StandardSelect",
     .description = "Select in App Options",
     .before = SelectsInOptions,
     .entries = kSelectPopover,
     .shownAs = "AfrAppMode"},
    {.name = "FVContainer",
     .gate = "StandardFV",
     .description = "Filter Varients in App Options",
     .before = FiltersInPanel,
     .when = BringsFilters,
     .entries = kFilters,
     .shownAs = "AppModeRepType"},
    {.name = "FVContainer",
     .gate = "StandardFV",
     .description = "Filter Varients in App Options",
     .before = FiltersInOptions,
     .when = BringsFilters,
     .entries = kFilters,
     .shownAs = "AfrAppMode"},
};

void MakeClassicToolbars(LYRCmdWorkshop* global, LYRAccessRowBuilder& builder) {
  // Each row is copied on purpose: the table is constant, and the columns may be changed below for
  // this run only.
  for (ToolbarRow toolbar : kClassic) {
    if (!builder.Wants(toolbar.bar)) continue;
    // Wrapping the name in LYRString compares the text; comparing the bare pointers would not.
    // With 3DRAZNav on, the Standard toolbar is still created, but starts hidden.
    if (LYRString(toolbar.bar.name) == "Standard" && LYRAfrUILevelManager::Is3DRAZNavOn()) toolbar.columns = kHidden;
    global->AddChild(builder.MakeToolbar(toolbar));
  }
}

// The root that holds the sections: a container of its own, or the global workshop.
LYRCmdContainer* MakeActionBarRoot(LYRCmdWorkshop* global) {
  // Without the single action bar no container is added: the global workshop itself takes the
  // representation and is returned, so the sections become its direct children.
  if (!HasOneActionBar()) {
    global->SetRepresentationType("AfrActionBar");
    return global;
  }
  auto* root = new LYRCmdContainer("AfrActionBarCtn", LYRCmdAccess::Default);
  root->SetRepresentationType(IsThirdActionBar() ? "AfrActionBarV3_MainView" : "ProtoActionBarMain2");
  global->AddChild(root);
  return root;
}

// Makes the player, as one of the sections or in a panel of its own.
LYRCmdContainer* MakePlayer(bool amongSections) {
  // Both forms get the same name and start hidden, so they can be found alike wherever they are
  // placed. They differ in class and in representation type.
  LYRCmdContainer* player = amongSections ? new LYRCAfrPlayer : new LYRCmdContainer(LYRCmdAccess::Default);
  player->SetName("AfrPlayerContainer");
  static_cast<LYRAfrModelBase*>(player)->SetVisibility(0);
  player->SetRepresentationType(amongSections ? "ProtoActionBarPlayerSection" : "AfrPlayerPanel");
  return player;
}

// Works in a fixed order: player panel, root, empty sections, their groups, the options, and last
// the changes to single groups, which need the filled sections.
void MakeActionBar(LYRCmdWorkshop* global, LYRAccessRowBuilder& builder) {
  // Only level 1 puts the player among the sections. With any other value it becomes a panel under
  // the global workshop, added ahead of the root.
  const bool playsInBar = LYRAfrGetLevel("LYRSYPProject_PLAYER_AB") == 1;
  if (!playsInBar) global->AddChild(MakePlayer(false));

  LYRCmdContainer* root = MakeActionBarRoot(global);
  for (const Section& section : kSections) {
    auto* container = new LYRCmdContainer(section.name, LYRCmdAccess::Default);
    container->SetRegisteredFlag(1);
    if (section.isClosedToUsers) container->NoCusto();
    // Special looks for the fixed section exist only with the single action bar, and the title
    // only with the third one. Otherwise the section keeps the representation it was created with.
    if (section.isFixed && HasOneActionBar()) {
      if (IsThirdActionBar()) container->SetTitle(LYRMsgCatalog::BuildMessage("General", "AfrActionBarFixedSectionABV3.Title"));
      container->SetRepresentationType(IsThirdActionBar() ? "AfrActionBarV3_Section" : "ProtoActionBarFixedSection2");
    }
    root->AddChild(container);
    // The player follows the fixed section directly, so the root then starts with the fixed
    // section, the player and the view section.
    if (playsInBar && section.isFixed) root->AddChild(MakePlayer(true));
  }
  // Not the order of kSections: in this one the application is asked for groups, and the file of LYRAfrConditionList names them.
  for (const char* name :
       {"AfrViewSection", "AfrGeneralSection", "AfrActionBarFixedSection", "AfrDebugSection", "LYRVisTouchSection"})
    for (const Section& section : kSections)
      if (LYRString(section.name) == name) builder.Fill(static_cast<LYRCmdContainer*>(root->GetChild(name)), section.groups);
  builder.Fill(global, kOptions);

  // The section is used without a null check, which holds because the loop above creates all
  // sections unconditionally. The group may be missing, since its gate can refuse it, so callers
  // test the result.
  const auto find = [root](const char* section, const char* group) {
    return LYRSysDynamicCast<LYRCmdContainer>(static_cast<LYRCmdContainer*>(root->GetChild(section))->GetChild(group));
  };
  // Closes the VIEW group to customizing as well; the flag in kSections did this for the section
  // around it only.
  if (LYRCmdContainer* view = find("AfrViewSection", "VIEW")) view->NoCusto();
  // LYRUnstackWorkbenchHeader shows the way out when there is a workbench to leave.
  if (LYRAfrModelBase* wayOut = find("AfrActionBarFixedSection", "AfrContainerUnstackTlb")) wayOut->SetVisibility(0);
}

}  // namespace

// The span points at a constant table with static lifetime, so callers may keep it.
std::span<const AccessRow> GetDevelopmentRows() { return kDevelopment; }

void LYRAfrAddPaletteToolbar(LYRCmdWorkshop* global) {
  // A missing frame, or one without the palette interface, gives a null palette; the next line
  // turns that into a null container and the function leaves without adding anything.
  const LYRIAfrPaletteSingleton_var palette = LYRApplicationFrame::GetFrame();
  LYRCmdContainer* container = palette ? palette->GetPaletteContainer() : nullptr;
  if (!container) return;
  // The palette starts hidden and undocked, like the classic development toolbar.
  container->AddView(kHidden, UnDock);
  container->SetRepresentationType("AfrDialogRepType");
  global->AddChild(container);
}

// The graphic properties and palette toolbars belong to both layouts and are therefore added
// before the choice between them. The builder uses the caller's list of conditions, the same one
// the menu bar was built with.
void LYRAfrCreateGlobalToolbars(LYRCmdWorkshop* global, LYRAfrConditionList& conditions) {
  LYRAccessRowBuilder builder(&conditions);
  if (conditions.Wants("GraphicPropertiesToolbar", "Graphic Properties toolbar"))
    global->AddChild(LYRAfrCreateGraphicPropertiesToolbar());
  if (conditions.Wants("PaletteToolbar", "Tools Palette toolbar")) LYRAfrAddPaletteToolbar(global);
  // Exactly one layout is built, so names such as Standard and VIEW that occur in both tables do
  // not meet.
  if (LYRAfrIsGlobalWksSignatureOn())
    MakeActionBar(global, builder);
  else
    MakeClassicToolbars(global, builder);
}
