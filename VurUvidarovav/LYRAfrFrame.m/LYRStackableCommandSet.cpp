/*
 * Keeps a set of command IDs in a sorted vector without duplicates and answers whether a command
 * belongs to it. The default constructor fills the set from a built-in word list and the
 * predefined environments; the other constructor copies an existing set. Contains, AddCommand and
 * RemoveCommand rely on the sorted place that Find gives, so _ids must stay in strcmp order.
 * LYRECommandSet answers its two calls with nothing: no topics and no set.
 */
#include "LYRStackableCommandSet.h"

#include <algorithm>
#include <cstring>
#include <sstream>

#include "LYRCommandHeader.h"
#include "LYRVisAmbiences.h"

LYR_DEFINE_CLASS(LYRStackableCommandSet, LYRBaseUnknown)
LYR_DEFINE_CLASS(LYRECommandSet, LYRICommandSet)

// clang-format off
static constexpr char kStackable[] =
    "ActionPadShow ActionPadShowVolatile ActionPadHideVolatile ActionPadPin Album AfrActionBarCustomizationHdr "
    "AfrActionBarIconsLabelHdr AfrActionBarSectionsLabelHdr AnalyserCmd AppMode_AfrDialogDisplayCheckHeader BKGColor "
    "BackView BottomView LYRAfrTBMeMenuMyPreferencesHdr LYRAfrWorkbenchesTlbHdr LYRCrDViewSelectionHdr LYRCrDViewAngleHdr "
    "LYRContextualHelpCommand LYRHelpAboutCommand LYRHelpOnCurrentCommand Capture CenterGraph LYRCafCenterGraphOnCSOHdr "
    "LYRCafCenterGraphOnPSOHdr ChangeColor ChangeDashed ChangeLayer ChangeOpacity ChangeStandardType ChangeSymbol "
    "ChangeWeight CommandsList CompassDisplay CompassDisplayOff CompassDisplayOn CompassReset ConicView CurrentWorkbench "
    "CustomerViewOption CustomizeViewMode CustomizeViewParameters CylindricView DepthEffect DirectFly DirectWalk Directory "
    "DragDropCustomize DragDropCustomizeActionPad DragDropCustomizeCommands DragDropCustomizeDirectAccess EditCompass "
    "EditTranslation Examine FScreen FScreenForDesign Fly FrmActivate FrontView GeometryDisplay GeometryDisplayOff "
    "GeometryDisplayOn GraphicsOptimizer GrilleFixe Ground HSOViewer Hlr Hrd ImmediatePrint IsoView LeftView LessSpeed "
    "Lighting LockParamAll LookAt MPConfig Magnifier Mail MarketSolutions MessageLog MiniMapDisplay MirrorDisplay "
    "MirrorDisplayOff MirrorDisplayOn ModifyVisuEnvDarkBlue MoreSpeed MultiViewpoint Navig2DOverview Navig2DOverviewOff "
    "Navig2DOverviewOn NavigationMode NextView Nhr NoCmd NormalDisplay NormalDisplayOff NormalDisplayOn NormalViewHeader "
    "ObjectProperties_AfrDialogDisplayCheckHeader OpenSettings OtherSelectionHeader OtherSelections Overview3D "
    "Overview3DOff Overview3DOn PerpendicularView RAZCompassHeader PreviousView Print PrinterManager ProjectionType "
    "QuickView Recenter RecordInfo Redo RedoOrRepeat Reframe ReframeOnHSO ResetSelectionFilter ResetViewpoint ReverseView "
    "RightView Rotate RotateAroundAxis Search SeeShown Select SelectAndMakeDirty SelectionLoad SelectionSave SetCuboidRoom "
    "SetHorizontalGround SetNoGround Shading ShadingWithEdges ShadingWithEdgesWithoutSmoothEdges "
    "ShadingWithEdgesAndHiddenEdges ShadingWithTexture ShadingWithTextureAndEdges RayTracingWithMaterial "
    "RayTracingWithMaterialAndEdges SpeechEnd Stereoscopic StopViewpointChange SwapHideShow TopView Translate TrapSelect "
    "TrapSelectIntersect TrapSelectLasso TrapSelectPolygon TrapSelectOutside TrapSelectNoInside TrapSelectionOnGeometry "
    "TrapSelectModeInside TrapSelectModeInsideIntersecting TrapSelectModeLive TrapSelectModeOutside "
    "TrapSelectModeOutsideIntersecting TrapSelectModeFreeHand TrapSelectModePolygon TrapSelectModeInsideDual TreeDisplay "
    "TreeDisplayOff TreeDisplayOn SubTreeDisplay SubTreeDisplayOff SubTreeDisplayOn TurnHead UnLockParamAll Undo "
    "UndoRedoHistory UnstackWorkbench UserCmd VRFly VRStart Video ViewModeOption ViewToolBars ViewToolbars Viewpoint "
    "VisuFilters VisPerfoWizard VisuSpeed Walk WebBrowser WindowList WindowMode Workbenches Zoom ZoomArea ZoomIn ZoomOut "
    "SpaceTranslationToggle SpaceRotationToggle SpaceDominantToggle SpaceSensitivityIncrease SpaceSensitivityDecrease "
    "SpaceSensitivityReset SpaceFastZoomToggle ViewpointToggle ViewpointToggle3Dx LYRAfrStatusBarSeeShownHdr "
    "AfrGetStartedHelpHdr AfrContextualHelpHdr AfrDocumentationHdr AfrTutorialsHdr AfrUserCompanionHdr "
    "SpecificationsLevelOnNode1 SpecificationsLevelOnNode2 SpecificationsLevelOnNode3 SpecificationsLevelOnNodeAll "
    "SpecificationsLevelOnNodeSelect MoreAmbiancesHeader AfrDumpAppCmdsHdr";
// clang-format on

LYRStackableCommandSet::LYRStackableCommandSet() {
  // The list is split at white space, so each literal of kStackable but the last must end with a
  // space; without it, the IDs on both sides of the line break would become one. The order of the
  // words is free, as AddCommand sorts them in.
  std::istringstream words(kStackable);
  for (std::string id; words >> id;) AddCommand(id.c_str());
  for (const LYRString& environment : LYRVisInfiniteEnvironmentFactory::GetPredefinedList("")) {
    // Two IDs for each environment: one named X gives ModifyVisuEnvX and ModifyVisuEnvCheckX.
    for (const char* command : {"ModifyVisuEnv", "ModifyVisuEnvCheck"}) AddCommand((command + environment).CastToCharPtr());
  }
}

LYRStackableCommandSet::LYRStackableCommandSet(const LYRStackableCommandSet* other) {
  // A null pointer gives an empty set, not the built-in list.
  if (other) _ids = other->_ids;
}

// Gives the place of the first ID that is not less than id. In {Fly, Print, Zoom}, Print gives 1,
// Redo gives 2, and an ID behind Zoom gives 3, the size. strcmp tells upper from lower case, so
// ViewToolBars and ViewToolbars are two entries.
size_t LYRStackableCommandSet::Find(const char* id) const {
  const auto isBefore = [](const LYRString& known, const char* id) { return strcmp(known.CastToCharPtr(), id) < 0; };
  return std::lower_bound(_ids.begin(), _ids.end(), id, isBefore) - _ids.begin();
}

unsigned char LYRStackableCommandSet::Contains(const LYRString& id, unsigned* position) const {
  const size_t place = Find(id.CastToCharPtr());
  // Find gives a place for absent IDs too, so the end is excluded first and then the ID found
  // there is compared. When the ID is absent, position keeps its old value.
  if (place == _ids.size() || _ids[place] != id) return 0;
  if (position) *position = static_cast<unsigned>(place);
  return 1;
}

bool LYRStackableCommandSet::Allows(const LYRCommandHeader& header) const {
  return Contains(header.GetID()) || Contains(header.GetAlias());
}

unsigned char LYRStackableCommandSet::AddCommand(const char* id) {
  if (!id || Contains(id)) return 0;
  // Find gives the one place that keeps the order. The check above has already turned away null
  // and known IDs.
  _ids.insert(_ids.begin() + Find(id), id);
  return 1;
}

unsigned char LYRStackableCommandSet::AddSet(const LYRStackableCommandSet& other) {
  // Known IDs are skipped one by one, and the result is 1 even when nothing was added. The loop
  // runs over a copy, so insertions into _ids cannot disturb it.
  for (const LYRString& id : std::vector<LYRString>(other._ids)) AddCommand(id.CastToCharPtr());
  return 1;
}

unsigned char LYRStackableCommandSet::RemoveCommand(const LYRString& id) {
  unsigned position = 0;
  if (!Contains(id, &position)) return 0;
  _ids.erase(_ids.begin() + position);
  return 1;
}

unsigned char LYRStackableCommandSet::FirstCommand(unsigned* iterator) const {
  // Starts a pass but gives no ID yet: NextCommand gives the first one.
  if (!iterator || _ids.empty()) return 0;
  *iterator = 0;
  return 1;
}

unsigned char LYRStackableCommandSet::NextCommand(LYRString& id, unsigned* iterator) const {
  if (!iterator || *iterator >= _ids.size()) return 0;
  // Gives the ID at the position and then moves on: with three IDs, the fourth call returns 0.
  // Removing the ID just given moves the following one into its place, and the pass then skips it.
  id = _ids[(*iterator)++];
  return 1;
}

HRESULT LYRECommandSet::EnumTopics(LYRListValLYRString& topics) {
  topics.RemoveAll();
  return S_OK;
}

HRESULT LYRECommandSet::GetCommandSet(const LYRString&, LYRStackableCommandSet*& set) {
  // Success comes with a null set, so callers must test the pointer as well as the result.
  set = nullptr;
  return S_OK;
}
