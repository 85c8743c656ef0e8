// The classes that other libraries make by name, and the interfaces that classes of the frame answer. No compiler checks these
// names: without this test, a lost one would show only as a command that does not start.
#include <gtest/gtest.h>

#include <sstream>

#include "LYRBase.h"

namespace {

// clang-format off
constexpr char kMadeByName[] =
    "AfrLoadProductFromWebCmd LYRAfrAppLaunchFromWebCompassCmd LYRAfrRoleCmd LYRAfrActionPadCommand "
    "LYRAfrCompassDataDumpCmd LYRAfrDialogDisplayCmd LYRAfrDumpAppCmdsCmd LYRAfrDumpToDeclarativeCmd "
    "LYRAfrGenericCefCtxCmd LYRAfrGraphViewpointCmd LYRAfrNewDocument LYRAfrQueryAccelCmd LYRAfrSetCommandHeaderData "
    "LYRAfrStartAppCmd LYRAfrStartCommandCmd LYRAfrStartCommandHeaderCmd LYRAfrStartWorkbenchCmd "
    "LYRAfrViewModeCAfrListCmd LYRAfrWksExpositionCmd LYRCAfrCommandList LYRCommandsList LYRFrmUndefCmd "
    "LYRLastCommand LYRRecordInfoCmd LYRSelActObjCmd LYRTrapOnGeometryCmd LYRTrapSelectionCmd LYRAfrBalloonItem "
    "LYRAfrBalloonSubFamily LYRCAfrSynchToControllerCmd LYRCommandHeaderArg LYRWorkbenchOptions LYRFrmActivateCommand "
    "LYRFrmDeactivateCommand LYRAfrMenuBarCmd LYRAfrRAZBarStartMenuCmd LYRDebugHeader LYRFileHeader LYRFrameHeader "
    "LYRPLMInitSessionHeader LYRPLMSSOLoginHeader LYRPrintPermanentHeader LYRRuntimeHeader LYRSelectHeader "
    "LYRStandardNamedViews LYRWebTopInitSSO LYRAfrCommandHeaderArgs LYRCommandHeader LYRAfrGetStartedHelpCommand "
    "LYRAfrHelpCommand LYRAfrHelpMenuBadgeUpdateCmd LYRContextualHelpCommand LYRHelpAboutCommand "
    "LYRHelpOnCurrentCommand LYRHtmlHelpCommand LYRAfrBottomToolbar LYRAfrTouchAwareCmd LYRCmdAccess LYRCmdContainer "
    "LYRCmdSeparator LYRCmdStarter LYRCmdWorkButtonStarter LYRAfrHomePageCmd LYRAfrEmptyUndoRedoStacksCmd "
    "LYRUndoRedoHistoryCmd LYRFrmReframeOnPSO LYRFrmViewCmd LYRFrmWindowCmd LYRParallelPerspectiveCmd LYRCmdWorkbench "
    "LYRCmdWorkshop LYRFrmWorkbenchPanel";

// Here a name stands for a second class: the test adds "SYPMetaClassBuilder" to it, so
// LYRCmdAccess asks for the creator of LYRCmdAccessSYPMetaClassBuilder. Several names also stand
// in kMadeByName, where the class itself is meant. The literals are joined into one string, so a
// line that is followed by another must end in a space; without it two names would run together
// and be reported as one missing name.
constexpr char kWithMembers[] =  // their properties can be read and written by name
    "l_LYRAfrApp LYRAfrAbstractApps LYRAfrAppPlatform LYRAfrRole LYRCAfrPanelApps LYRAfrBalloonItem "
    "LYRAfrBalloonSubFamily LYRAfrBottomToolbar LYRAfrCommandHeaderResource LYRAfrRAZBarStarterView LYRCmdAccessChain "
    "LYRCmdAccess LYRCmdAddin LYRCmdContainer LYRCmdHeadersList LYRCmdInterface LYRCmdMenuBar LYRCmdSeparator "
    "LYRCmdStarter LYRCmdToolbars LYRCmdWorkbench LYRCmdWorkshop LYRCode LYRCommandHeaderArg "
    "LYRCommandHeaderFromFactory LYRCommandHeader LYRDE2CommandHeader LYRDll LYRWorkbenchOptions LYRAfrCommandHeaderArgs "
    "LYRAfrMigrationRadioGroup LYRAfrRadioGroup LYRCheckHeader LYRFrmCheckHeader LYRCAfrMenu LYRCAfrPlayer "
    "LYRCmdWorkButtonStarter LYRPAfrIProfile LYRPAfrItem LYRPAfrMasterList LYRPAfrMasterProfileList LYRPAfrMasterProfile "
    "LYRPAfrPreferences LYRPAfrProfile LYRPAfrSettings LYRPAfrVariableList LYRPAfrVariable";

// A row names an interface and the types that must answer it, parted by spaces as above. The test
// asks in one direction: a type that answers without being listed does not fail it. A type that
// answers several interfaces stands in several rows, as LYRCommandHeader does for
// LYRIAfrCommandHeader and LYRIHelp.
constexpr struct {
  const char *interface, *types;
} kAnswered[] = {
    {"LYRI2DCamera", "LYRFrm2DCamera"},
    {"LYRI2DGeoVisu", "LYRISO"},
    {"LYRI3DCamera", "LYRFrm3DCamera"},
    {"LYRI3DGeoVisu", "LYRISO"},
    {"LYRIAfrAppsOption", "l_LYRAfrApp"},
    {"LYRIAfrAppsRole", "LYRAfrRole"},
    {"LYRIAfrBottomToolbarHeaderArgument", "LYRAfrBottomToolbarHeader"},
    {"LYRIAfrButtonWrapper", "LYRAfrRAZBarDlgLateType"},
    {"LYRIAfrComboWrapper", "LYRAfrRAZBarDlgLateType"},
    {"LYRIAfrCommandHeader", "LYRCommandHeader"},
    {"LYRIAfrCommandHeaderRep", "LYRAfrBottomToolbarHeader"},
    {"LYRIAfrCommandHeaderResources", "LYRCommandHeader"},
    {"LYRIAfrContainerViewFactory", "AppModeRepType ObjectPropertiesRepType"},
    {"LYRIAfrCtxBar", "AfrGenericCefActor_AfrCtxBar"},
    {"LYRIAfrCtxBarManager", "LYRAfrContextBarManager"},
    {"LYRIAfrCtxMenuToNewInfra", "LYRAfrContextBarManager"},
    {"LYRIAfrEditor", "LYRFrmEditor"},
    {"LYRIAfrGlobalWidgetsAccess", "LYRCmdStarter"},
    {"LYRIAfrRAZBarStarterFactory", "LYRAfrRAZBarVidView"},
    {"LYRICAfrComponent", "LYRCmdContainer"},
    {"LYRICAfrComponentController", "LYRCAfrCommandList LYRCAfrModesAndPropertiesController "
      "LYRAfrCoachMarkController"},
    {"LYRICAfrDumpCallback", "LYRCAfrMenu"},
    {"LYRICAfrMenuEntryPoint", "AfrRolesMenu AfrHelpStandard"},
    {"LYRICCHelp", "LYRCommand"},
    {"LYRIConnectionPointContainerInit", "LYRCSO"},
    {"LYRIFrameController", "LYRApplicationFrame"},
    {"LYRIHelp", "LYRCommandHeader LYRCommand"},
    {"LYRIInteractiveCommand", "LYRCommand"},
    {"LYRIMessageReceiver", "LYRSimpleCommandMessageHandler"},
    {"LYRIModelEvents", "LYRISO"},
    {"LYRIModelUndoRedoManager", "LYRAfrModelUndoRedoManagerForJournaling LYRCSO"},
    {"LYRIObjectSet", "LYRCSO"},
    {"LYRIReframeCamera", "LYRFrm2DCamera LYRFrm3DCamera LYRCameraFeat"},
    {"LYRISYPCollection", "LYRCmdAccessChain LYRCmdAddin LYRCmdHeadersList LYRCmdToolbars LYRAfrCommandHeaderArgs "
      "LYRCmdContainer LYRAfrMigrationRadioGroup LYRAfrRadioGroup LYRPAfrMasterList LYRPAfrVariableList"},
    {"LYRISYPPresenter", "LYRCmdMenuBar LYRCmdAccess LYRCommandHeader "
      "LYRPAfrMasterProfile LYRPAfrProfile"},
    {"LYRISYPTemplate", "LYRDAfrTemplateObject LYRPAfrMasterProfile LYRPAfrProfile"},
    {"LYRIStreamMsg", "LYRSimpleCommandMessage"},
    {"LYRITemporaryCamera", "LYRDrawing LYRPart LYRShape cgm fit tif vmx rgc aec TestGraph3D inplace model"},
    {"LYRInPlaceSite", "LYRDocument"},
    {"LYRMarshallableCorba", "LYRHeaderAttributes LYRCmdAccess LYRCmdContainer LYRCmdGhostStarter LYRCmdSeparator LYRCmdStarter "
      "LYRCmdWorkbench LYRCmdWorkshop LYRPalette"},
};
// clang-format on

template <class F>
std::string ListMissing(const char* names, F&& isThere) {
  // Collects the names for which isThere says no, with a space after each. For "A B" with B
  // unknown the result is "B "; an empty result means that nothing is missing, and an empty list
  // of names gives the same.
  std::string missing;
  std::istringstream words(names);
  // Reading by >> skips the spaces, however many, and fails at the end of the text, which ends the
  // loop.
  for (std::string name; words >> name;)
    if (!isThere(name)) missing += name + " ";
  return missing;
}

// The creators are looked up but not called, so no object is made. Comparing the whole list with
// "" rather than stopping at the first gap makes a failure print the missing names together.
TEST(RegisteredClasses, CanBeMadeByName) {
  const auto isMade = [](const std::string& name) { return LYRFindCreator(name.c_str()) != nullptr; };
  EXPECT_EQ(ListMissing(kMadeByName, isMade), "");
  // The lambda reuses isMade with the longer name; the report still shows the short one from the
  // list.
  EXPECT_EQ(ListMissing(kWithMembers, [&](const std::string& name) { return isMade(name + "SYPMetaClassBuilder"); }), "");
}

TEST(RegisteredClasses, AnswerTheirInterfaces) {
  for (const auto& [interface, types] : kAnswered) {
    // A new list for each row, so that types found for the former interface cannot hide a gap in
    // this one.
    LYRListValLYRString answering;
    // The question is put to the meta classes by the name of the interface, so no object of a type
    // is needed.
    LYRMetaClass::ListOfSupportedClass(interface, answering);
    // A result of 0 from Locate counts as missing. The expectation does not stop the loop, so
    // later rows are still checked, and the interface in the message tells which row failed.
    EXPECT_EQ(ListMissing(types, [&](const std::string& type) { return answering.Locate(type.c_str()); }), "") << interface;
  }
}

}  // namespace
