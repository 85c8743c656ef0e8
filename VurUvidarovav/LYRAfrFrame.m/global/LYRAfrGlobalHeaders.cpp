/*
 * Creates the command headers that the frame itself offers. Tables of HeaderGroup list the groups
 * in a fixed order; a group can also name a function that makes further headers or completes
 * existing ones. LYRAfrCreateGlobalWorkshopHeaders passes the tables to Make in stages and may
 * stop between them, depending on the application's catalog and the start mode. The functions look
 * headers up by ID through Find and must cope with null, because the application may refuse a
 * group. One LYRAfrConditionList goes through the stages and carries the questions to the
 * application.
 */
#include "GetNLSMessage.h"
#include "l_LYRApplicationFrame.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrGlobalConfig.h"
#include "LYRAfrGlobalWorkshop.h"
#include "LYRAfrGraphicProperties.h"
#include "LYRAfrLevels.h"
#include "LYRAfrRadioGroup.h"
#include "LYRApplicationFrame.h"
#include "LYRBoxedValue.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeaderVisibilityGuard.h"
#include "LYRDAfrLoader.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRFrmAmbianceManager.h"
#include "LYRInteractiveApplication.h"
#include "LYRSettingRepository.h"
#include "LYRToolHeaderRows.h"
#include "LYRViewHeaderRows.h"
#include "LYRVisualizationRepository.h"

namespace {

LYRCommandHeader* Find(const LYRString& id) { return LYRCommandHeader::GetHeaderFromList(id, 0); }

// Sets named arguments on a header that exists already. An ID that is not in the list is passed
// over, so callers need not know whether its group was made.
void SetArguments(const char* id, std::initializer_list<std::pair<const char*, LYRBaseUnknown_var>> arguments) {
  if (LYRCommandHeader* header = Find(id))
    for (const auto& [name, value] : arguments) header->GetArgs()->Set(name, value);
}

// The selection filters that the user has defined: each is a command, with a shortcut.
void MakeFilterHeaders(LYRAfrConditionList&) {
  const LYRSettingRepository* settings = LYRSettingRepository::GetRepository("CustomFiltersConfig");
  // The smaller number wins, so that no more names are read than are stored: NbFilters 5 with
  // three names gives 3.
  const int count = std::min(settings->Get("NbFilters", 0), settings->GetCount("FilterNamesList"));
  // Must come before the vectors: a negative count would turn into a huge size.
  if (count <= 0) return;
  std::vector<LYRUnicodeString> names(count), shortcuts(count);
  settings->ReadSetting("FilterNamesList", names.data(), count);
  settings->ReadSetting("FilterAccelList", shortcuts.data(), count);
  for (int i = 0; i < count; ++i) {
    // The filter's name serves as the ID of the header. The filters share one command class, so
    // the argument set below is what tells the command which filter is meant.
    auto* header = new LYRCommandHeader(LYRString(names[i]), "LYRAfrCustomize", "LYRAfrAcceleratorImplCmd", nullptr, 1);
    header->SetArgument(LYRString(names[i]));
    header->SetAccelerator(shortcuts[i]);
  }
}

// Select, SelectAndMakeDirty and SelectRotate get the same two arguments from here, so a change
// applies to the three of them.
void SetSelectArguments(const char* id) { SetArguments(id, {{"CmdName", LYRBox("Select")}, {"DE2Xml", LYRBox("LYRSelect")}}); }
void FinishSelect(LYRAfrConditionList&) { SetSelectArguments("Select"); }
void FinishSelectAndMakeDirty(LYRAfrConditionList&) { SetSelectArguments("SelectAndMakeDirty"); }

void MakeTrapModes(LYRAfrConditionList&) {
  SetSelectArguments("SelectRotate");
  // Added to the arguments set above: SelectRotate also carries Rotate as its target.
  SetArguments("SelectRotate", {{"TargetArg", LYRBox("Rotate")}});
  auto* manager = new LYRTrapSelectionManagerHeader("TrapSelectionManager");
  Apply(Hidden, manager);
  // Each row makes one trap mode and registers it with the manager by ID. The level chooses
  // between two header classes, which take the same five values, so one table serves both.
  for (const TrapRow& row : kTrapModes) {
    if (LYRAfrGetLevel("LYRSYPProject_AFR_APPOPTIONS_CID"))
      Apply(NeedsDocument, new LYRTrapSelectionCommandHeader(row.id, row.command, row.picking, row.trap, row.aboveObjects));
    else
      Apply(NeedsDocument, new LYRTrapSelectionHeader(row.id, row.command, row.picking, row.trap, row.aboveObjects));
    manager->AddTrapHeader(row.id);
  }
  // The default is named by ID, after the loop has registered the modes. If that ID changes in the
  // table, it must change here too.
  manager->SetDefaultTrapHeader("TrapSelectModeInside");
}

// Gives the header the title under `key`, with the parameter put in. Without such a text it keeps the title of its resources.
void SetTitle(const char* id, const char* catalog, const char* key, const LYRUnicodeString* parameter = nullptr) {
  // The count must match the parameter: 1 with one, 0 without.
  const LYRUnicodeString title = LYRMsgCatalog::BuildMessage(catalog, key, parameter, parameter ? 1 : 0);
  LYRCommandHeader* header = Find(id);
  if (header && !title.IsEmpty()) header->SetTitle(title);
}

void SetHelpTitle(LYRAfrConditionList&) {
  LYRUnicodeString application;
  // Without a frame the name stays empty, and the title is still built with that empty text.
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) frame->GetReleaseName(application);
  SetTitle("LYRHelpOnCurrentCommand", "LYRFrameHeader", "LYRFrameHeader.LYRHelpOnCurrentCommand.PartialTitle", &application);
}

void SetAboutTitle(LYRAfrConditionList&) { SetTitle("LYRHelpAboutCommand", "LYRHelpAboutCommand", "TitleKORVPlatform"); }

// The render styles: one list to choose from, and one group of which a single one is on.
void ListRenderStyles(LYRAfrConditionList& conditions) {
  auto* list = new LYRVisuModeHeader("ViewModeOption");
  auto* group = LYRSysDynamicCast<LYRAfrMigrationRadioGroup>(
      CreateMigrationRadioGroup("NewRadioHeaderViewMode", "ViewModeOption", LYR_FRAMEWORK));
  // Adds a style to both the list and the group, so that they offer the same styles in the same
  // order. A style added to one of them alone would make them differ.
  const auto add = [&](const char* id) {
    list->AddItem(id);
    group->AddItem(LYRString(id));
  };
  Apply(Always | Off(Mode::CoReviewObserver), list);
  Apply(Always | Off(Mode::CoReviewObserver), group);
  group->SetNoUncheck(1);
  for (const char* style : kRenderStyles) add(style);
  const bool forList = conditions.Wants("CustomizeViewMode", "Customize Views");
  if (conditions.Wants("CustomizeViewMode", "Customize Views") && forList) add("CustomizeViewMode");
  add("RayTracingWithMaterial");
  add("RayTracingWithMaterialAndEdges");
  // Hides the list alone. The group keeps what was applied to it above.
  Apply(Hidden, list);
}

constexpr HeaderGroup kOverloader[] = {{"VisAmbianceOverloader", "Ambiance overloader", kAmbienceOverloader}};
void FinishVisuCommands(LYRAfrConditionList& conditions) {
  // The list of styles is made only while the viewers have no appearance panel, where the user
  // would choose the style instead.
  if (HasOwnViewModes()) ListRenderStyles(conditions);
  auto* navigation = new LYRFrmRadioHeader("NavigationMode");
  Apply(Hidden | Always, navigation);
  navigation->BeginItem("Examine");
  LYRFrmAmbianceManager::CreateCommandHeaders();
  Make(kOverloader, conditions);
}

constexpr HeaderGroup kNewQuality[] = {{"VisQualityManagement", "Visual Quality", kVisualQuality}};
constexpr HeaderGroup kOldQuality[] = {{"GraphicsOptimizer", "Graphics Optimizer tool", kGraphicsOptimizer}};
void MakeVisualQuality(LYRAfrConditionList& conditions) {
  // Just one of the two groups is offered to the application, so a session with the new quality
  // management never asks about GraphicsOptimizer. The entry in kAll that calls this has no name,
  // because the name depends on this choice.
  if (LYRVisBaseEnv::IsNewQualityMgtActive())
    Make(kNewQuality, conditions);
  else
    Make(kOldQuality, conditions);
}

void ListViews(LYRAfrConditionList&) {
  // When the user can choose the projection, the two projection commands become check headers.
  // Either may be missing, hence the test of each.
  if (ChoosesProjection())
    for (const char* id : {"ConicView", "CylindricView"})
      if (LYRCommandHeader* header = Find(id)) header->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck);
  // The order of the IDs is the order in which the views are added.
  if (auto* views = LYRSysDynamicCast<LYRFrmNamedViewsRadioHeader>(Find("QuickView")))
    for (const char* id : {"IsoView", "FrontView", "BackView", "LeftView", "RightView", "TopView", "BottomView"})
      if (Find(id)) views->AddItem(id);  // the application may leave it out
  if (auto* projections = LYRSysDynamicCast<LYRFrmRadioHeader>(Find("ProjectionType")))
    for (const char* id : {"ConicView", "CylindricView"}) projections->AddItem(id);
}

constexpr HeaderGroup kNewDocuments[] = {{"RAZNew", "New command", kNew}};
void MakeFileHeaders(LYRAfrConditionList& conditions) {
  // RAZNew is asked about only if the frame saves documents one by one; otherwise the question
  // does not reach the application at all.
  if (SavesOneByOne()) Make(kNewDocuments, conditions);
}

void MakePreferredWorkbenches(LYRAfrConditionList&) {
  // Makes one header for each preferred workbench; with an empty list nothing is made.
  for (const LYRString& workbench : LYRAfrGetPreferredWorkbenches())
    Apply(Hidden | Always, new LYRPreferredWorkbenchHeader(workbench));
}

// Gives LYRAfrTOLVCOMPASSHdr the address of the platform's page, from the catalog of the application.
void SetPlatformPage(LYRAfrConditionList&) {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  LYRCommandHeader* header = Find("LYRAfrTOLVCOMPASSHdr");
  // Without a frame the address is empty, which the last line treats like a catalog without an
  // address.
  const LYRString address = frame ? GetRSCMessage(frame->GetApplicationResourceFile(), "Platform.Address") : LYRString();
  if (!header) return;
  header->SetCharArgument(address);
  // Without an address the command stays in place but cannot be used.
  header->SetAvailable(!address.IsEmpty());
}

// Declares the commands of an XML file in the folder CAfrComponents, which stands beside the message catalogs.
void LoadDeclaredHeaders(LYRAfrConditionList&) {
  constexpr char kList[] = "LYRYVXImmersiveLYRCmdHeadersList";
  // The folder is derived from the catalog path: /app/msgcatalog becomes /app/CAfrComponents. This
  // depends on the folder name msgcatalog being part of the path.
  LYRString folders = LYRGetEnv("LYRMsgCatalogPath");
  folders.ReplaceSubString("msgcatalog", "CAfrComponents");
  const LYRString file(LYRFindPath(LYRString(kList) + ".xml", folders));
  // A missing file is no error: no commands are declared then. The loader is a temporary and is
  // gone after this statement.
  if (!file.IsEmpty()) LYRDAfrLoader(kList, file, "Log", LYRDAfrLoader::V1).LoadCommandHeaders();
}

void MakeDisplayHeaders(LYRAfrConditionList&) {
  const LYRAfrDialogDisplayArg properties{"LYRString", "AfrObjectPropertiesPanel"}, options{"LYRString", "AfrAppModePanel"};
  const struct {
    const char* id;
    const char* type;
    const LYRAfrDialogDisplayArg* panel;
    const char *catalog, *title;
  } rows[] = {
      {"ObjectProperties_AfrDialogDisplayCheckHeader", "CAfr", &properties, "General", "ObjectProperties.Title"},
      {"AppMode_AfrDialogDisplayCheckHeader", "CAfr", &options, "General", "AppMode.Title"},
      {"StatusBar_AfrDialogDisplayCheckHeader", "", nullptr, "Dravo", "StatusBar.Name"},
  };
  // Rows with a panel are hidden for good unless there is one action bar, and they start
  // unavailable. The status bar row has no panel, so it gets Always in both cases and its
  // availability is not touched.
  for (const auto& row : rows) {
    auto* header = new LYRAfrDialogDisplayCheckHeader(row.id, nullptr, row.type, row.panel);
    header->SetTitle(LYRMsgCatalog::BuildMessage(row.catalog, row.title));
    Apply(row.panel && !HasOneActionBar() ? kAlwaysHidden : Always, header);
    if (row.panel) header->SetAvailable(0);  // until the panel has content, also for copies in documents
  }
  // Show and hide share the argument VolatileMode and differ in its value, 1 or 0.
  SetArguments("ActionPadShowVolatile", {{"VolatileMode", LYRBox(1)}});
  SetArguments("ActionPadHideVolatile", {{"VolatileMode", LYRBox(0)}});
  SetArguments("ActionPadPin", {{"PinMode", LYRBox(1)}});
}

// The groups, in the order in which their headers are made and the application is asked whether it wants them.
constexpr HeaderGroup kFirst[] = {
    // made even when the application switches "StandardConfig" off
    {nullptr, "", kTopBarHeaders, SetPlatformPage},
    {"AutoInit", "Register Application to Automation infrastructure", kAutomation},
    {nullptr, "", kFilters, MakeFilterHeaders},
    {"PowerInput", "PowerInput entry survey and analyze", kPowerInput},
    {nullptr, "", kSearchAndNew},
    {nullptr, "", kCloseAndExit},
};
// These two groups are made before the start mode is tested, so they exist even when
// LYRApplicationStartMode ends the work early. A command needed in that mode belongs here or in
// kFirst, not in kAll.
constexpr HeaderGroup kAlsoWithoutWorkshops[] = {
    {"Quadrix", "Commands relative to 3D robot", kCompass},
    {"Select", "Select command", kSelect, FinishSelect},
};
// Some entries without a name have a function that asks about groups of its own, such as
// MakeFileHeaders with RAZNew. SelectAndMakeDirty stands apart from Select in the table above, so
// it is missing when the start mode ends the work early.
constexpr HeaderGroup kAll[] = {
    {nullptr, "", kSelectAndMakeDirty, FinishSelectAndMakeDirty},
    {"UnstackWorkbench", "Command to leave a stacked workshop; for example return from Sketcher to Part", kUnstackWorkbench},
    {"TrapSelect", "Trap selection mechanisms", kTrapSelect, MakeTrapModes},
    {nullptr, "", kSelectActiveObject},
    {"CenterGraph", "Center Graph mechanisms", kCenterGraph},
    {"InsertObject", "OLE insert", kInsertObject},
    {"OpenInNewWindow", "Open in new window command", kOpenInNewWindow},
    {"OpenNewSubTree", "Open in new subtree command", kOpenNewSubTree},
    {"TreeBackground", "Set/Unset an opaque background on the Tree Window", kTreeBackground},
    {"HideShow", "Hide/Show mechanism", kHideShow},
    {nullptr, "", kAudio},
    {"Print", "Print commands", kPrint},
    {"LightPrint", "Light Print command", kLightPrint},
    {"Image", "Image management commands", kImage},
    {"LightCapture", "Image Light Capture", kLightCapture},
    {"CommandList", "Command List command", kCommandList},
    {nullptr, "", kDevelopment},
    {"Properties", "Properties on selected object", kPropertiesRows},
    {"Options", "Settings customization", kOptions},
    {"Standard", "Standard management", kStandard},
    {"HelpContextual", "Contextual help", kHelpContextual},
    {"HelpOnCurrentCommand", "Help On Current Command", kHelpOnCurrentCommand, SetHelpTitle},
    {"HelpAbout", "Help about application", kHelpAbout, SetAboutTitle},
    {"HelpTopics", "Help contents and index", kHelpTopics},
    {"EditObject", "selected object edition / ui-activation", kEditObject},
    {"WindowCommands", "commands for windows management", kWindowCommands},
    {"GraphicProperties", "graphic properties management", kGraphicProperties},
    {"VisuCommands", "Misc visualization commands", kVisuCommands, FinishVisuCommands},
    {nullptr, "", {}, MakeVisualQuality},
    {"ViewCommands", "Views / Cameras management", kViewCommands, ListViews},
    {"P3Commands", "P3 Commands", kGroundCommands},
    {"NavigationCommands", "Review / Navigation Commands", kNavigationCommands},
    {"GraphCommands", "Graph / Specs tree Commands", kGraphCommands},
    {"Customize", "User interface Customization", kCustomizeRows},
    {"BatchMonitor", "Batch Monitor", kBatchMonitor},
    {nullptr, "", kNamedOnly},
    {"MessageLog", "Message Log", kMessageLog},
    {"OtherSelections", "Other Selections dialog", kOtherSelections},
    {"SelectionSets", "Selection Sets management", kSelectionSets},
    {"Find", "Edit | Find command", kFind},
    {"VisuFilters", "Visualization Filters management", kVisuFilters},
    {"VisPerfoWizard", "Visu Performance Wizard", kVisPerfoWizard},
    {"ViewToolbars", "Toolbar list", kViewToolbars},
    {"UndoRedo", "Undo/Redo management", kUndoRedo},
    {"FavoriteWorkbenches", "Favorite Workbenches presentation", kFavoriteWorkbenches},
    {"PreferredWorkbench", "Preferred Workbench presentation", {}, MakePreferredWorkbenches},
    {"QuickStart", "Quick Start page access", kQuickStart},
    {"CurrentWorkbench", "Current Workbench presentation", kCurrentWorkbench},
    {nullptr, "", kEditTranslation},
    {"UserCategories", "User Workbenches presentation", kUserCategories},
    {"MarketSolutions", "Market Solutions presentation", kMarketSolutions},
    {"VRCommands", "Virtual Reality Commands", kVirtualReality},
    {nullptr, "", kLateFrame},
    {nullptr, "", kLogin, MakeFileHeaders},
    {nullptr, "", kFiles},
    {nullptr, "", kStart},
};
// Both entries have no name and are made after the log is closed. A named group placed here could
// still be answered by the catalog, but its question would not be written down.
constexpr HeaderGroup kBehindTheList[] = {{nullptr, "", {}, LoadDeclaredHeaders}, {nullptr, "", kLast, MakeDisplayHeaders}};

}  // namespace

void LYRAfrCreateGlobalWorkshopHeaders() {
  // Lives until the function returns, so it also covers the two early returns.
  const LYRCommandHeaderVisibilityGuard makingHeaders;
  LYRAfrConditionList conditions(LYRAfrConditionList::Headers);
  Make(kFirst, conditions);
  // With StandardConfig off, only the groups of kFirst are made. The destructor of conditions
  // closes the log on this path and on the next return.
  if (!LYRAfrReadGlobalHeaderStandardConfig()) return;
  Make(kAlsoWithoutWorkshops, conditions);
  if (LYRApplicationStartMode()) return;
  Make(kAll, conditions);
  // Ends the log before the last table. The object remains usable for the call below.
  conditions.Close();
  Make(kBehindTheList, conditions);
}

// Makes the rows of the GraphicProperties group on their own, with no condition list handed over.
void LYRAfrCreateGraphicPropertiesHeaders() { Make(kGraphicProperties); }
