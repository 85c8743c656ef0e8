// Rows of the commands for views, rendering, the look of objects, windows and the tree.
#pragma once

#include "LYREditTranslateHeader.h"
#include "LYRFileAndSelectionHeaderRows.h"
#include "LYRFrmCheckHeader.h"
#include "LYRFrmRadioHeader.h"
#include "LYRHeaderGraphicProperties.h"
#include "LYRWindowChooser.h"

// Kinds for the rows below. View and Navigation differ in the class of the header, not in the
// library: rows of kGraphCommands use View with commands from kNavigator, while those of kCompass
// use Navigation with the same library.
inline constexpr HeaderKind View = Of<LYRFrmCmdHeader>, Navigation = Of<LYRFrmNavigHeader>, NamedView = Of<LYRStandardNamedViews>,
                            Radio = Of<LYRFrmRadioHeader>;
// Gives a check header the IDs of the two headers it starts, one for each direction, and returns
// the same object as the base type, so that a kind can end in one statement. The header must not
// be null. The IDs are plain text that nothing checks here, so both have to match rows that exist
// under exactly these names.
inline LYRCommandHeader* Switching(LYRFrmCheckHeader* header, const LYRString& on, const LYRString& off) {
  header->SetCheckCommand(on);
  header->SetUncheckCommand(off);
  return header;
}
// For the row "TreeDisplay" the result starts "TreeDisplayOn" when it is checked and
// "TreeDisplayOff" when it is unchecked; both are rows of kNavigationCommands. Only the ID of the
// row is read here, so a command or library written into a row of this kind has no effect on the
// header. To rename such a row, rename its two partners as well.
inline LYRCommandHeader* Pair(const HeaderRow& row) {  // a check header, which starts the headers "<ID>On" and "<ID>Off"
  return Switching(new LYRFrmCheckHeader(row.id), LYRString(row.id) + "On", LYRString(row.id) + "Off");
}
// The two IDs are fixed because the partners do not follow the "<ID>On" pattern: Pair would look
// for "GroundOn" and "GroundOff". They are rows of kGroundCommands, where their names must stay
// the same as here.
inline LYRCommandHeader* Ground(const HeaderRow& row) {
  return Switching(new LYRGroundHeader(row.id), "SetHorizontalGround", "SetNoGround");
}

inline constexpr char kVisu[] = "LYRVisCommandsUI", kQuadrix[] = "LYRAfrQuadrixUI", kGrounds[] = "P3Frame";
// Suits headers that other headers start by ID. CompassDisplayOn and CompassDisplayOff have it,
// for example, while CompassDisplay, the check header that starts them, is not hidden.
inline constexpr Settings kAlwaysHidden = Hidden | Always;
// The counterpart of kAlsoObserving in LYRToolHeaderRows.h, with the same value.
inline constexpr Settings kObserved = Always | On(Mode::CoReviewObserver);
inline constexpr Settings kUnlessLeading = Always | Off(Mode::CoReviewLeader);  // not for who leads a co-review
// Check is here because a render style shows whether it is the one in use. The observer mode is
// turned off, the opposite of kObserved, so the two constants should not be joined in one row.
// CustomizeViewMode and CustomizeViewParameters turn the same mode off but leave out Check, as
// they are not styles.
inline constexpr Settings kRenderStyle = Always | Check | Off(Mode::CoReviewObserver);

// The first three rows name one command, LYRFrmStWinCmd, and pass OwnId, so the ID tells the
// command what to do and is more than a label. CompassDisplay has no command of its own in this
// table: Pair points it at the two rows above it.
inline constexpr HeaderRow kCompass[] = {
    {"CompassDisplayOn", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"CompassDisplayOff", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"CompassReset", Navigation, "LYRFrmStWinCmd", kNavigator, Always, OwnId},
    {"CompassDisplay", Pair, "", "", Always},
    {"EditCompass", Frame, "LYRCompassPanel", kQuadrix, kAlwaysHidden},
};

inline constexpr char kWindow[] = "LYRFrmWindowCmd";
// The rows from DeleteWin to RestoreWin share LYRFrmWindowCmd and are told apart by OwnId alone. A
// renamed ID therefore changes what the command receives, not just how the header is found.
// WindowList and WindowMode stand apart: their kinds make a chooser and a radio header.
inline constexpr HeaderRow kWindowCommands[] = {
    {"DeleteWin", View, kWindow, kFrame, kAlwaysHidden, OwnId},
    {"NewWindow", View, kWindow, kFrame, kUnlessLeading, OwnId},
    {"CascadeWin", View, kWindow, kFrame, kAlwaysHidden, OwnId},
    {"TileWinH", View, kWindow, kFrame, kObserved, OwnId},
    {"TileWinV", View, kWindow, kFrame, kObserved, OwnId},
    {"TileWinG", View, kWindow, kFrame, kObserved, OwnId},
    {"MaximizeWidget", View, kWindow, kFrame, kObserved, OwnId},
    {"MoveIntoNewTab", View, kWindow, kFrame, kObserved, OwnId},
    {"NewHorizontalTabGroup", View, kWindow, kFrame, Always, OwnId},
    {"NewVerticalTabGroup", View, kWindow, kFrame, kObserved, OwnId},
    {"ArrangeIcon", View, kWindow, kFrame, kAlwaysHidden, OwnId},
    {"MaximizeWin", View, kWindow, kFrame, kAlwaysHidden, OwnId},
    {"MinimizeWin", View, kWindow, kFrame, kAlwaysHidden, OwnId},
    {"RestoreWin", View, kWindow, kFrame, kAlwaysHidden, OwnId},
    {"WindowList", Of<LYRWindowChooserHeader>, "", "", kAlwaysHidden},
    {"WindowMode", Radio, "", "", Hidden},
};

// Makes the same class as GraphicCommand but by a constructor that takes only the ID. Use
// GraphicCommand for a row that names a command and a library, since this function would drop
// both.
inline LYRCommandHeader* GraphicProperty(const HeaderRow& row) { return new LYRHeaderGraphicProperties(row.id); }
inline constexpr HeaderKind GraphicCommand = Of<LYRHeaderGraphicProperties>;
// The two IDs are constants because they occur twice, as the IDs of rows in kGraphicProperties and
// as the partners that DefaultLook sets. One definition keeps both uses equal.
inline constexpr char kDefaultLook[] = "LYRCmdDefaultVPActivation", kDefaultLookOn[] = "LYRCmdDefaultVPActivationOnHdr",
                      kDefaultLookOff[] = "LYRCmdDefaultVPActivationOffHdr", kLooks[] = "LYRIAApplicationFrame";
// Pair cannot serve here. From "LYRDefaultVPActivationHdr" it would form
// "LYRDefaultVPActivationHdrOn", while the partner is called "LYRCmdDefaultVPActivationOnHdr",
// with On in the middle.
inline LYRCommandHeader* DefaultLook(const HeaderRow& row) {
  return Switching(new LYRFrmCheckHeader(row.id), kDefaultLookOn, kDefaultLookOff);
}
// The last three rows belong together: a check header and the two headers it starts. All have the
// condition HasDefaultLook, so the check header does not appear without its partners; give a
// change of the condition to all three. Both partners run the same command, and the argument sets
// the direction: kOne for on, none for off.
inline constexpr HeaderRow kGraphicProperties[] = {
    {"LYRChangeColorHdr", GraphicProperty},
    {"LYRChangeDashedHdr", GraphicProperty},
    {"LYRChangeWeightHdr", GraphicProperty},
    {"LYRChangeOpacityHdr", GraphicProperty},
    {"LYRChangeSymbolHdr", GraphicProperty},
    {"LYRChangeRenderingStyleHdr", GraphicProperty},
    {"LYRPainterHdr", GraphicCommand, "LYRCmdVPPainter", kLooks},
    {"ChangeLayer", GraphicProperty},
    {"LYRGraphicPropertiesWizardHdr", GraphicCommand, "LYRGraphicPropertiesWizardCmd", "GraphicPropertiesWizard"},
    {"LYRDefaultVPActivationHdr", DefaultLook, "", "", None, {}, "", HasDefaultLook},
    {kDefaultLookOn, Of<LYRCommandHeader>, kDefaultLook, kLooks, Hidden, Number(&kOne), "", HasDefaultLook},
    {kDefaultLookOff, Of<LYRCommandHeader>, kDefaultLook, kLooks, Hidden, {}, "", HasDefaultLook},
};

// Commands that call LYRFrmWindow::ExecuteCommand with the header's ID. To let a command of kView wait
// for the user to drag, add its ID to LYRFrmViewCmd::IsDrag.
inline constexpr char kView[] = "LYRFrmViewCmd", kUnknown[] = "LYRFrmUndefCmd";
// The partners of a Pair row may be in this table or another. ScalePlane and DirectFly find theirs
// here, TreeDisplay and ViewpointSnap in kNavigationCommands. MultiViewpoint starts
// "MultiViewpointOn" from that table too; ViewpointOn at the top of this one is a separate header
// with a similar name. Rows with kUnknown, such as Lighting and Magnifier, run LYRFrmUndefCmd, so
// what is said above about kView and dragging does not apply to them. The two styles for ray
// tracing depend on HasRayTracing, while the other styles have no condition.
inline constexpr HeaderRow kVisuCommands[] = {
    {"PerformanceGauge", Frame, "LYRCmdGauge", kVisu},
    {"ViewpointOn", Frame, "LYRCmdMultiViewpointOn", kVisu},
    {"ViewpointOff", Frame, "LYRCmdMultiViewpointOff", kVisu},
    {"SeeThru", Frame, "LYRSeeThruCmd", kVisu},
    {"TrianglesCount", Frame, "LYRCmdTrianglesCount", kVisu},
    {"ScalePlaneOn", Frame, "LYRCmdScalePlane", kVisu, kAlwaysHidden, Text("vNULL")},
    {"ScalePlaneOff", Frame, "LYRCmdScalePlane", kVisu, kAlwaysHidden, Text("vNULL")},
    {"ScalePlane", Pair, "", "", Always},
    {"Ground", Ground, "", "", kAlwaysHidden},
    {"Navig2DOverview", Pair, "", "", Always},
    {"Overview3D", Pair, "", "", Always},
    {"TreeDisplay", Pair, "", "", kObserved | NeedsDocument},
    {"SubTreeDisplay", Pair, "", "", Always},
    {"NormalDisplay", Pair, "", "", Always},
    {"ViewpointSnap", Pair, "", "", Always},
    {"DirectFly", Pair, "", "", Always | NeedsDocument},
    {"DirectWalk", Pair, "", "", Always | NeedsDocument},
    {"MultiViewpoint", Pair, "", "", kUnlessLeading},
    {"GeometryDisplay", Pair, "", "", Always},
    {"MiniMapDisplay", Pair, "", "", Always},
    {"PlaneAcquisition", View, "LYRPlaneAcquisitionCmd", kVisu, kAlwaysHidden, OwnId},
    {"FScreen", View, kView, kFrame, Always | On(Mode::Play), OwnId},
    {"FScreenForDesign", View, kView, kFrame, Always | On(Mode::Play), OwnId},
    {"Reframe", View, kView, kFrame, Always, OwnId},
    {"Recenter", View, kView, kFrame, Always, OwnId},
    {"ReframeOnHSO", View, kView, kFrame, Always, OwnId},
    {"LYRAfrReframeOnPSOHdr", WithEditor, "LYRFrmReframeOnPSO", kFrame, kAlwaysHidden},
    {"ResetViewpoint", View, kView, kFrame, kAlwaysHidden, OwnId},
    {"ZoomIn", View, kView, kFrame, Always, OwnId},
    {"ZoomOut", View, kView, kFrame, Always, OwnId},
    {"Translate", View, kView, kFrame, Always, OwnId},
    {"Rotate", View, kView, kFrame, Always, OwnId},
    {"RotateAroundAxis", View, "LYRRotateAroundAxisCmd", kVisu, Always, OwnId},
    {"DirectFlyOn", View, kView, kFrame, kAlwaysHidden, OwnId},
    {"DirectFlyOff", View, kView, kFrame, kAlwaysHidden, OwnId},
    {"DirectWalkOn", View, kView, kFrame, kAlwaysHidden, OwnId},
    {"DirectWalkOff", View, kView, kFrame, kAlwaysHidden, OwnId},
    {"MoreSpeed", View, kView, kFrame, Always, OwnId},
    {"LessSpeed", View, kView, kFrame, Always, OwnId},
    {"Viewpoint", View, kUnknown, kFrame, kAlwaysHidden, OwnId},
    {"LookAt", View, kView, kFrame, Always, OwnId},
    {"TurnHead", View, kView, kFrame, Always, OwnId},
    {"Zoom", View, kView, kFrame, Always, OwnId},
    {"ZoomArea", View, kView, kFrame, Always, OwnId},
    {"Hlr", View, kView, kFrame, kRenderStyle, OwnId},
    {"Nhr", View, kView, kFrame, kRenderStyle, OwnId},
    {"Hrd", View, kView, kFrame, kRenderStyle, OwnId},
    {"VisViewModePanelHdr",
     Plain,
     "VisViewModePanelCommand",
     kVisu,
     Always | Off(Mode::CoReviewObserver),
     {},
     "VisViewModePanel",
     HasAppearancePanel},
    {"Shading", View, kView, kFrame, kRenderStyle, OwnId},
    {"ShadingWithEdges", View, kView, kFrame, kRenderStyle, OwnId},
    {"ShadingWithEdgesAndHiddenEdges", View, kView, kFrame, kRenderStyle, OwnId},
    {"ShadingWithTexture", View, kView, kFrame, kRenderStyle, OwnId},
    {"ShadingWithTextureAndEdges", View, kView, kFrame, kRenderStyle, OwnId},
    {"ShadingWithEdgesWithoutSmoothEdges", View, kView, kFrame, kRenderStyle, OwnId},
    {"RayTracingWithMaterial", View, kView, kFrame, kRenderStyle, OwnId, "", HasRayTracing},
    {"RayTracingWithMaterialAndEdges", View, kView, kFrame, kRenderStyle, OwnId, "", HasRayTracing},
    {"CustomerViewOption", View, kView, kFrame, kRenderStyle, OwnId},
    {"CustomizeViewMode", View, kView, kFrame, Always | Off(Mode::CoReviewObserver), OwnId},
    {"CustomizeViewParameters", View, kView, kFrame, Always | Off(Mode::CoReviewObserver), OwnId},
    {"Lighting", View, kUnknown, kFrame, Always, OwnId},
    {"VisuSpeed", View, kView, kFrame, Always, OwnId},
    {"DepthEffect", View, kUnknown, kFrame, Always, OwnId},
    {"Magnifier", View, kUnknown, kFrame, Always, OwnId},
    {"PreviousView", View, kView, kFrame, Always, OwnId},
    {"NextView", View, kView, kFrame, Always, OwnId},
    {"Examine", View, kView, kFrame, Always, OwnId},
    {"TestVisuPerfoDraw", View, kUnknown, kFrame, kAlwaysHidden, OwnId},
    {"visuProfiler", View, kUnknown, kFrame, kAlwaysHidden, OwnId},
};
// What the frame's list of render styles offers. ListRenderStyles, which makes the list, adds others.
inline constexpr const char* kRenderStyles[] = {
    "Shading", "ShadingWithEdges", "ShadingWithEdgesWithoutSmoothEdges", "ShadingWithEdgesAndHiddenEdges", "ShadingWithTexture",
    "Nhr"};

inline constexpr HeaderRow kAmbienceOverloader[] = {
    {"VisAmbianceOverloaderHdr", Plain, "VisAmbianceOverloaderCommand", kVisu, XScale, {}, "VisAmbianceOverloader"},
};
// The seventh value is the header's own here, where many rows of the tools use kFrameCatalog. It
// is the last one given, so the row has no condition.
inline constexpr HeaderRow kVisualQuality[] = {
    {"VisQualityManagementHdr",
     Plain,
     "VisQualityMgtCommand",
     "VisQualityManagementCommands",
     Always,
     {},
     "VisQualityManagement"},
};
inline constexpr HeaderRow kGraphicsOptimizer[] = {
    {"GraphicsOptimizer", Frame, "LYRCmdGraphicsOptimizer", kVisu, Hidden | XScale},
};
inline constexpr HeaderRow kVisuFilters[] = {{"VisuFilters", WithEditor, "LYRVisuFilters", kApplication, XScale}};
// The command and the library have the same name, so the repeated string is intended.
inline constexpr HeaderRow kVisPerfoWizard[] = {
    {"VisPerfoWizardHdr", WithEditor, "VisPerfoWizardCommand", "VisPerfoWizardCommand", XScale},
};

// The eight rows of the kind NamedView all need a document, which the other rows of the table do
// not ask for. They run the same LYRFrmViewCmd as RollLeft and other plain views; only the class
// of the header differs. NormalViewHeader and PerpendicularView share LYRNormalViewCmd, which can
// tell them apart by OwnId, and the first is off in the Normal mode.
inline constexpr HeaderRow kViewCommands[] = {
    {"IsoView", NamedView, kView, kFrame, Always | NeedsDocument, OwnId},
    {"FrontView", NamedView, kView, kFrame, Always | NeedsDocument, OwnId},
    {"BackView", NamedView, kView, kFrame, Always | NeedsDocument, OwnId},
    {"LeftView", NamedView, kView, kFrame, Always | NeedsDocument, OwnId},
    {"RightView", NamedView, kView, kFrame, Always | NeedsDocument, OwnId},
    {"TopView", NamedView, kView, kFrame, Always | NeedsDocument, OwnId},
    {"BottomView", NamedView, kView, kFrame, Always | NeedsDocument, OwnId},
    {"Iso2View", NamedView, kView, kFrame, kAlwaysHidden | NeedsDocument, OwnId},
    {"RollLeft", View, kView, kFrame, kAlwaysHidden, OwnId},
    {"RollRight", View, kView, kFrame, kAlwaysHidden, OwnId},
    {"CustomizeStdView", View, kView, kFrame, kAlwaysHidden, OwnId},
    {"MultiViewWizard", View, kView, kFrame, kUnlessLeading, OwnId},
    {"StopViewpointChange", View, kView, kFrame, kAlwaysHidden, OwnId},
    {"ConicView", View, kView, kFrame, Always, OwnId},
    {"CylindricView", View, kView, kFrame, Always, OwnId},
    {"ParallelPerspective", View, "LYRParallelPerspectiveCmd", kFrame, Always, OwnId},
    {"ReverseView", View, kView, kFrame, Always, OwnId},
    {"NormalViewHeader", View, "LYRNormalViewCmd", kVisu, Always | Off(Mode::Normal), OwnId},
    {"PerpendicularView", View, "LYRNormalViewCmd", kVisu, Always, OwnId},
    {"QuickView", Of<LYRFrmNamedViewsRadioHeader>, "", "", kAlwaysHidden},
    {"ProjectionType", Radio, "", "", kAlwaysHidden},
};

// SetHorizontalGround and SetNoGround are the partners that the kind Ground names, so their IDs
// cannot be changed here alone. HasFullSetOfGrounds covers the first five rows; the two for the
// grid have no condition and do not depend on it.
inline constexpr HeaderRow kGroundCommands[] = {
    {"SetNoGround", View, kView, kFrame, kAlwaysHidden, OwnId, "", HasFullSetOfGrounds},
    {"SetHorizontalGround", View, kView, kFrame, kAlwaysHidden, OwnId, "", HasFullSetOfGrounds},
    {"SetCuboidRoom", View, kView, kFrame, kAlwaysHidden, OwnId, "", HasFullSetOfGrounds},
    {"P3On", View, "LYRP3OnOffCmd", kGrounds, kAlwaysHidden, OwnId, "", HasFullSetOfGrounds},
    {"P3Off", View, "LYRP3OnOffCmd", kGrounds, kAlwaysHidden, OwnId, "", HasFullSetOfGrounds},
    {"P3GridOn", View, "LYRP3GridOnOffCmd", kGrounds, kAlwaysHidden, OwnId},
    {"P3GridOff", View, "LYRP3GridOnOffCmd", kGrounds, kAlwaysHidden, OwnId},
};

// Most of these are started by headers of the kind Pair.
inline constexpr HeaderRow kNavigationCommands[] = {
    {"Navig2DOverviewOn", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"Navig2DOverviewOff", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"Overview3DOn", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"Overview3DOff", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"HSOViewer", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"NormalDisplayOn", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"NormalDisplayOff", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"ViewpointSnapOn", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"ViewpointSnapOff", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"MultiViewpointOn", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"MultiViewpointOff", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"TreeDisplayOn", Navigation, "LYRFrmStWinCmd", kNavigator, Hidden | kObserved, OwnId},
    {"TreeDisplayOff", Navigation, "LYRFrmStWinCmd", kNavigator, Hidden | kObserved, OwnId},
    {"SubTreeDisplayOn", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"SubTreeDisplayOff", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"GeometryDisplayOn", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"GeometryDisplayOff", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"MiniMapDisplayOn", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
    {"MiniMapDisplayOff", Navigation, "LYRFrmStWinCmd", kNavigator, kAlwaysHidden, OwnId},
};

// Shared by the five rows for levels in menus; the rows for a node have a command each instead.
inline constexpr char kLevels[] = "LYRCafSpecificationsLevelCmd";
// Two sets of headers for expanding the tree, one under TreeExpandsInContext and one under
// TreeExpandsInMenus. The first has a command for each level and passes no argument. The second
// shares one command and passes the level as a number: kOne, kTwo or kThree, with kZero meaning
// all levels. SpecificationsLevelSelect passes no number at all, which is not the same as kZero,
// and has another kind. The two rows for reordering have no condition, so they belong to neither
// set.
inline constexpr HeaderRow kGraphCommands[] = {
    {"SpecificationsLevelOnNode1",
     View,
     "LYRCafSpecificationsLevelOnNode1Cmd",
     kApplication,
     kUnlessLeading,
     {},
     "",
     TreeExpandsInContext},
    {"SpecificationsLevelOnNode2",
     View,
     "LYRCafSpecificationsLevelOnNode2Cmd",
     kApplication,
     kUnlessLeading,
     {},
     "",
     TreeExpandsInContext},
    {"SpecificationsLevelOnNode3",
     View,
     "LYRCafSpecificationsLevelOnNode3Cmd",
     kApplication,
     kUnlessLeading,
     {},
     "",
     TreeExpandsInContext},
    {"SpecificationsLevelOnNodeAll",
     View,
     "LYRCafSpecificationsLevelOnNodeAllCmd",
     kApplication,
     kUnlessLeading,
     {},
     "",
     TreeExpandsInContext},
    {"SpecificationsLevelOnNodeSelect",
     View,
     "LYRCafSpecificationsLevelOnNodeSelectCmd",
     kApplication,
     kUnlessLeading,
     {},
     "",
     TreeExpandsInContext},
    {"SpecificationsLevel1", View, kLevels, kNavigator, Always, Number(&kOne), "", TreeExpandsInMenus},
    {"SpecificationsLevel2", View, kLevels, kNavigator, Always, Number(&kTwo), "", TreeExpandsInMenus},
    {"SpecificationsLevel3", View, kLevels, kNavigator, Always, Number(&kThree), "", TreeExpandsInMenus},
    {"SpecificationsLevelAll", View, kLevels, kNavigator, Always, Number(&kZero), "", TreeExpandsInMenus},
    {"SpecificationsLevelSelect", Of<LYRCommandHeaderWithCSO>, kLevels, kNavigator, Always, {}, "", TreeExpandsInMenus},
    {"ReorderChildren", Of<LYRCommandHeaderWithCSOSimple>, "LYRReorderChildrenGraphCmd", kNavigator, Always},
    {"ReorderElement", View, "LYRReorderElementGraphCmd", kNavigator, Always},
};
// Has Hidden without Always, unlike EditCompass in kCompass, which comes from the same library.
inline constexpr HeaderRow kEditTranslation[] = {
    {"EditTranslation", Of<LYREditTranslateHeader>, "LYRManipPanel", kQuadrix, Hidden},
};
// ViewAngle and ViewSelector need a document; the other three do not ask for one. In
// VisViewRotation the third and the seventh value are the same string, and its spelling has to
// stay as it is in both, since the compiler does not check names in strings.
inline constexpr HeaderRow kVirtualReality[] = {
    {"ViewAngle", Frame, "LYRFsCmdViewAngleManip", kVisu, Always | NeedsDocument},
    {"ViewSelector", Frame, "LYRCafCmdViewSelector", kVisu, Always | NeedsDocument},
    {"ViewAlignment", Frame, "LYRCmdQuickSnapView", "LYRVisCommands", Always},
    {"VisViewRotation", Plain, "LYRVisViewSelctorCmd", "LYRVisViewRotation", Always, {}, "LYRVisViewSelctorCmd"},
    {"LuxaraClusterMonitor", Plain, "ClusterMonitorCmd", "ClusterMonitorCommand", Always},
};
