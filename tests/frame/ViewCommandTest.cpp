// The commands of the View menu: what they change in the viewer, and what their headers show.
#include <QLocale>
#include <QMouseEvent>
#include <QTest>

#include "BarTest.h"
#include "EditorTest.h"
#include "LYR3DViewpoint.h"
#include "LYRCreation.h"
#include "LYRDlgEditor.h"
#include "LYRDlgLists.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgQt.h"
#include "LYRExtIUIActivate.h"
#include "LYRFrmAuxWindow.h"
#include "LYRFrmCameraServices.h"
#include "LYRFrmCheckHeader.h"
#include "LYRFrmMenuManager.h"
#include "LYRFrmObjectEditor.h"
#include "LYRFrmRadioHeader.h"
#include "LYRFrmViewManager.h"
#include "LYRFrmWindow.h"
#include "LYRNavigation3DViewer.h"
#include "LYRSO.h"
#include "LYRVisManager.h"
#include "LYRVisualizationRepository.h"
#include "LYRVizViewer.h"
#include "LYRWindowChooser.h"
#include "VORNAAutomation.h"

namespace {

// Gives each test a window with one 3D viewer, made current so that commands and headers work on
// it. Tests either run a command by name or go through a header, then read the result from the
// viewer or its viewpoint.
class ViewCommandTest : public EditorTest {
 protected:
  ViewCommandTest() {
    // The mode is set without naming a viewer, so it outlasts this fixture; the destructor puts 1
    // back for the tests that follow.
    LYRSetViewpointAnimationMode(0);
    document->SetViewer(viewer);
    document->SetViewerSelectable(viewer);
    layout->SetCurrentWindow(document);
  }
  ~ViewCommandTest() override { LYRSetViewpointAnimationMode(1); }

  // The headers are not kept here. Tests get them back by id through Header, so an id has to be
  // made here before a test asks for it.
  static void MakeViewHeaders(std::initializer_list<const char*> ids) {
    for (const char* id : ids) (new LYRWindowHeader(id, id, 1))->SetAvailability(~0u, 1);
  }
  // Items count from 1 in the order given: with {"Examine", "Walk", "Fly"}, SetSelected(2, 1)
  // chooses Walk.
  static LYRFrmRadioHeader* MakeRadio(const char* id, std::initializer_list<const char*> items) {
    auto* radio = new LYRFrmRadioHeader(id);
    for (const char* item : items) radio->AddItem(item);
    return radio;
  }
  // Needs no header, so a test can run commands for which it made none.
  void Execute(const char* name) { LYRFrmMenuManager::ExecuteCommand(viewer, name); }
  static LYRCommandHeader* Header(const char* id) { return LYRCommandHeader::GetHeaderFromList(id, 0); }

  // The order of these three matters: members are initialized as declared, the viewer needs the
  // frame of the document window, and the viewpoint is taken from the viewer.
  LYRFrmWindow* document = new LYRFrmWindow("a", new LYRFrmObjectEditor(MakeDocument()));
  LYRNavigation3DViewer* viewer = new LYRNavigation3DViewer(document->GetViewerFrame(), "Viewer", 0, 300, 300);
  LYR3DViewpoint& viewpoint = *viewer->GetMain3DViewpoint();
};

TEST_F(ViewCommandTest, ZoomKeepsTheTarget) {
  // ZoomOut undoes ZoomIn, so the second round, with animation, starts from the same view. A focus
  // distance of 100 becomes about 70.7 and then 100 again. As the target stays, it is the eye that
  // moves.
  for (const int animation : {0, 1}) {
    LYRSetViewpointAnimationMode(animation);
    const float focus = viewpoint.GetFocusDistance();
    const LYRMathPointf target = viewpoint.GetTarget();
    Execute("ZoomIn");
    EXPECT_NEAR(viewpoint.GetFocusDistance(), focus / std::sqrt(2), 1e-3);
    EXPECT_NEAR(Distance(viewpoint.GetTarget(), target), 0, 1e-3);
    Execute("ZoomOut");
    EXPECT_NEAR(viewpoint.GetFocusDistance(), focus, 1e-3);
  }
}

TEST_F(ViewCommandTest, TheMouseLeavesAViewToGoBackTo) {
  MakeViewHeaders({"PreviousView", "NextView"});
  // Changing to another window on the same editor and back must not count as a change of view, so
  // both headers are still unavailable afterwards.
  layout->SetCurrentWindow(new LYRFrmWindow("b", document->GetEditor()));
  layout->SetCurrentWindow(document);
  // Packs both answers into one number: the units digit is PreviousView, the tens digit NextView.
  // So 1 means that one can only go back, and 10 that one can only go forward.
  const auto available = [] { return Header("PreviousView")->GetAvailability(1) + 10 * Header("NextView")->GetAvailability(1); };
  EXPECT_EQ(available(), 0);
  const LYRMathPointf origin = viewpoint.GetOrigin();
  QWidget* area = LYRDlgWidget(viewer->GetVizViewer());
  QTest::mousePress(area, Qt::MiddleButton, {}, {100, 100});
  // Built by hand so that it looks like a drag: no button changes with the move itself, but the
  // middle one is reported as held. The pointer goes 50 pixels to the right.
  QMouseEvent move(QEvent::MouseMove, QPointF(150, 100), QPointF(150, 100), Qt::NoButton, Qt::MiddleButton, Qt::NoModifier);
  QCoreApplication::sendEvent(area, &move);
  QTest::mouseRelease(area, Qt::MiddleButton, {}, {150, 100});
  EXPECT_EQ(available(), 1);
  Execute("PreviousView");
  EXPECT_EQ(available(), 10);
  EXPECT_NEAR(Distance(viewpoint.GetOrigin(), origin), 0, 1e-3);
}

TEST_F(ViewCommandTest, StylesAndTheirHeader) {
  MakeViewHeaders({"Shading", "ShadingWithEdges", "ShadingWithEdgesWithoutSmoothEdges", "ShadingWithEdgesAndHiddenEdges",
                   "ShadingWithTexture", "Nhr", "CustomizeViewMode", "ShadingWithTextureAndEdges", "Hlr", "CustomerViewOption"});
  // These three stand next to the radio header as check headers of their own, so they show by
  // themselves whether their style is on.
  for (const char* beside : {"ShadingWithTextureAndEdges", "Hlr", "CustomerViewOption"})
    Header(beside)->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck);
  LYRFrmRadioHeader* styles =
      MakeRadio("ViewModeOption", {"Shading", "ShadingWithEdges", "ShadingWithEdgesWithoutSmoothEdges",
                                   "ShadingWithEdgesAndHiddenEdges", "ShadingWithTexture", "Nhr", "CustomizeViewMode"});
  // Modes are sets of bits: 0x3 is the 0x1 of Shading together with the 0x2 of Nhr. Styles that
  // are no item of the radio header, such as Hlr with 0x10, make it show CustomizeViewMode.
  const struct {
    const char* name;
    int mode;
    const char* selected;
  } cases[] = {{"Shading", 0x1, "Shading"},
               {"ShadingWithEdges", 0x3, "ShadingWithEdges"},
               {"ShadingWithEdgesWithoutSmoothEdges", 0x2003, "ShadingWithEdgesWithoutSmoothEdges"},
               {"ShadingWithEdgesAndHiddenEdges", 0x43, "ShadingWithEdgesAndHiddenEdges"},
               {"ShadingWithTexture", 0x9, "ShadingWithTexture"},
               {"ShadingWithTextureAndEdges", 0xb, "CustomizeViewMode"},
               {"Nhr", 0x2, "Nhr"},
               {"Hlr", 0x10, "CustomizeViewMode"}};
  for (const auto& [name, mode, selected] : cases) {
    Execute(name);
    // The argument -1 asks for all bits, so a bit left over from the style before would make the
    // comparison fail.
    EXPECT_EQ(viewer->ViewMode(-1), mode) << name;
    EXPECT_EQ(styles->GetSelectedHeader(), selected) << name;
    // One side has to be a LYRString, since comparing two const char pointers would compare
    // addresses and not the text.
    for (const char* beside : {"ShadingWithTextureAndEdges", "Hlr"})
      EXPECT_EQ(Header(beside)->IsSwitchedOn(), beside == LYRString(name)) << name;
  }
  // The last case left Hlr on. With 0x4 switched on as well, the mode matches no row of the table.
  viewer->SetViewMode(0x4, 1);
  EXPECT_TRUE(Header("CustomerViewOption")->IsSwitchedOn()) << "no style has this mode";
  // Clears all bits first, as SetViewMode only switches the given ones; then 0x1 alone remains,
  // which is Shading.
  viewer->SetViewMode(-1, 0);
  viewer->SetViewMode(0x1, 1);  // the header follows changes that others make
  EXPECT_EQ(styles->GetSelectedHeader(), "Shading");
  EXPECT_FALSE(Header("CustomerViewOption")->IsSwitchedOn());
  // Without this item there is nothing left to stand for the styles that the radio header does not
  // list.
  styles->RemoveItem("CustomizeViewMode");
  Execute("Hlr");
  EXPECT_EQ(styles->GetSelectedHeader(), "") << "none of them";
}

TEST_F(ViewCommandTest, AViewThatIsReachedAtOnceCanBeLeftAgain) {
  MakeViewHeaders({"PreviousView", "NextView", "Reframe"});
  // ReframeOnHSO needs something to frame: the box is attached to the viewpoint to be seen there
  // and added to the HSO of the editor. Otherwise the last round could leave the origin where it
  // was.
  const LYRHandle<LYRPathElement> box = Path("p");
  LYRVisManager::GetVisManager()->AttachTo(*box.Get(), &viewpoint, {IID_LYRI3DGeoVisu}, nullptr);
  document->GetEditor()->GetHSO()->AddElement(box.Get());
  // Each round ends with PreviousView, so the next change starts from the first view again. The
  // origin has to differ in between, or coming back to it would prove nothing.
  for (const char* change : {"ZoomIn", "ResetViewpoint", "ReframeOnHSO"}) {
    const LYRMathPointf before = viewpoint.GetOrigin();
    Execute(change);
    EXPECT_TRUE(Header("PreviousView")->GetAvailability(1)) << change;
    EXPECT_NE(viewpoint.GetOrigin(), before) << change;
    Execute("PreviousView");
    EXPECT_NEAR(Distance(viewpoint.GetOrigin(), before), 0, 1e-3) << change;
  }
}

TEST_F(ViewCommandTest, ShowWhatTheCurrentDocumentHasWhileAnotherOneChanges) {
  MakeViewHeaders({"Shading", "Nhr", "ConicView", "CylindricView"});
  LYRFrmRadioHeader* styles = MakeRadio("ViewModeOption", {"Shading", "Nhr"});
  LYRFrmRadioHeader* projection = MakeRadio("ProjectionType", {"ConicView", "CylindricView"});
  Execute("Shading");
  Execute("ConicView");
  auto* other = new LYRFrmWindow("b", new LYRFrmObjectEditor(MakeDocument()));
  auto* behind = new LYRNavigation3DViewer(other->GetViewerFrame(), "Viewer", 0, 300, 300);
  other->SetViewer(behind);
  other->SetViewerSelectable(behind);
  // The viewer in the background gets the opposite of the current one: cylindric (type 0) against
  // conic, and 0x2 against Shading. A header that listened to the wrong viewer would show it at
  // once.
  behind->GetMain3DViewpoint()->SetProjectionType(0);
  behind->SetViewMode(-1, 0);
  behind->SetViewMode(0x2, 1);
  EXPECT_EQ(styles->GetSelectedHeader(), "Shading");
  EXPECT_EQ(projection->GetSelectedHeader(), "ConicView");
  // Nothing changes in either viewer here; the headers have to read the state anew because the
  // window is another one.
  layout->SetCurrentWindow(other);
  EXPECT_EQ(styles->GetSelectedHeader(), "Nhr");
  EXPECT_EQ(projection->GetSelectedHeader(), "CylindricView");
}

TEST_F(ViewCommandTest, ProjectionAndWhatNeedsIt) {
  MakeViewHeaders({"ConicView", "CylindricView", "Examine", "Walk", "Fly", "MoreSpeed"});
  for (const char* id : {"ConicView", "CylindricView"}) Header(id)->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck);
  LYRFrmRadioHeader* projection = MakeRadio("ProjectionType", {"ConicView", "CylindricView"});
  LYRFrmRadioHeader* navigation = MakeRadio("NavigationMode", {"Examine", "Walk", "Fly"});
  // The 1 makes the selection act on the viewer, unlike the 0 in RadioHeaderTest, where the header
  // only marks the item.
  const auto choose = [](LYRFrmRadioHeader* radio, int item) { After([=] { radio->SetSelected(item, 1); }); };

  // Item 2 is Walk, which is navigation style 1 and makes MoreSpeed available.
  choose(navigation, 2);
  EXPECT_EQ(viewer->GetNavigationStyle(), 1);
  EXPECT_TRUE(Header("MoreSpeed")->GetAvailability(1));
  // Item 2 is CylindricView, projection type 0. This also ends walking, sets the style back to 0
  // and makes the navigation header unavailable.
  choose(projection, 2);
  EXPECT_EQ(viewpoint.GetProjectionType(), 0);
  EXPECT_TRUE(Header("CylindricView")->IsSwitchedOn());
  EXPECT_EQ(Header("ConicView")->GetCmdState(), 0);
  EXPECT_EQ(viewer->GetNavigationStyle(), 0) << "one walks with a perspective only";
  EXPECT_FALSE(navigation->GetAvailability(1));
  // Run by name, so the unavailable header does not stand in the way; even so the style must not
  // change yet.
  Execute("Fly");
  EXPECT_EQ(viewer->GetNavigationStyle(), 0) << "it asks first";
  Execute("ConicView");
  EXPECT_EQ(projection->GetSelectedHeader(), "ConicView");
  EXPECT_TRUE(navigation->GetAvailability(1));
  // The command takes no argument and switches to the other projection. ConicView came last, so
  // three runs give 0, 1, 0.
  for (const int type : {0, 1, 0}) {
    After([] { LYRCreateExternalObject("LYRParallelPerspectiveCmd", "", nullptr); });
    EXPECT_EQ(viewpoint.GetProjectionType(), type) << "the other one than the view shows";
  }
}

TEST_F(ViewCommandTest, RunsAsLongAsTheUserTurnsTheView) {
  MakeViewHeaders({"Rotate", "Reframe", "ResetViewpoint"});
  // Returns the state of the header after the start: 1 while the command is still running, 0 if it
  // has already ended.
  const auto start = [](const char* id) {
    After([=] { LYRCommandHeader::StartCommand(id); });
    return Header(id)->GetCmdState();
  };
  EXPECT_EQ(start("Reframe"), 0);
  EXPECT_EQ(start("ResetViewpoint"), 0) << "starts another one";
  EXPECT_EQ(start("Rotate"), 1);
  // The viewer ends the turning by itself here, without a call to the command or the header, and
  // the header has to notice.
  After([this] { viewer->StopViewpointManipulation(); });
  EXPECT_EQ(Header("Rotate")->GetCmdState(), 0);

  auto* auxiliary = new LYRFrmAuxWindow(document, "b");
  auto* inside = new LYRNavigation3DViewer(auxiliary->GetViewerFrame(), "Viewer", 0, 300, 300);
  auxiliary->SetViewer(inside);
  // Once the auxiliary window is active, Rotate belongs to the viewer inside it, so stopping that
  // one is enough to end the command.
  auxiliary->Activate();
  EXPECT_EQ(start("Rotate"), 1);
  After([=] { inside->StopViewpointManipulation(); });
  EXPECT_EQ(Header("Rotate")->GetCmdState(), 0) << "in an auxiliary window";
  // Removed before the next start, so that Rotate goes to the viewer of the document again.
  auxiliary->DeleteWindow();

  EXPECT_EQ(start("Rotate"), 1);
  // Has to be the last step: the viewer and viewpoint of the fixture must not be used after this.
  After([this] { LYRDialogProtected::Deletion(viewer); });
  EXPECT_EQ(Header("Rotate")->GetCmdState(), 0) << "its viewer has gone";
}

TEST_F(ViewCommandTest, FlyIsOffWhenTheFlightEndsAndWhenItNeverBegan) {
  MakeViewHeaders({"DirectFlyOn"});
  auto* fly = new LYRFrmCheckHeader("DirectFly");
  fly->SetAvailability(~0u, 1);
  fly->SetCheckCommand("DirectFlyOn");
  After([=] { fly->StartCommand(); });
  EXPECT_TRUE(fly->IsChecked());
  After([this] { viewer->StopViewpointManipulation(); });
  EXPECT_FALSE(fly->IsChecked());
  // Start and stop share one event, so the flight is called off before it gets going. In two calls
  // of After this would only repeat the case above.
  After([=] {
    fly->StartCommand();
    LYRCommandHeader::StopCommand("DirectFlyOn");
  });
  EXPECT_FALSE(fly->IsChecked());
}

class LYRDMUWindow : public LYRDlgDialog {  // a window of an add-on; the frame knows it by the name of its class
  LYR_CLASS(LYRDMUWindow)
 public:
  explicit LYRDMUWindow(LYRDialog* parent) : LYRDlgDialog(parent, "MockUp", LYRDlgMDIChild) {}
  // Initialized after the base class, so this window can already serve as the parent of the frame.
  // It is public because the test reads the mode from it.
  LYRNavigation3DViewer* viewer = new LYRNavigation3DViewer(new LYRDlgFrame(this, "Frame"), "Viewer", 0, 100, 100);
};
LYR_DEFINE_CLASS(LYRDMUWindow, LYRDlgDialog)

TEST_F(ViewCommandTest, AMockUpInFrontTakesTheCommands) {
  window->SetVisibility(LYRDlgShown);
  auto* mockUp = new LYRDMUWindow(window);
  mockUp->SetVisibility(LYRDlgShown);
  window->MDIActivate(mockUp);
  // The command is given to the document both times. What decides is the active MDI child: Hlr
  // lands in the mock-up, and after the change Nhr lands in the viewer of the document, while the
  // mock-up keeps 0x10.
  document->ExecuteCommand("Hlr");
  EXPECT_EQ(mockUp->viewer->ViewMode(-1), 0x10);
  window->MDIActivate(document);
  document->ExecuteCommand("Nhr");
  EXPECT_EQ(viewer->ViewMode(-1), 0x2);
  EXPECT_EQ(mockUp->viewer->ViewMode(-1), 0x10);
}

class LYRPart : public LYRDocument {  // the panel works only with this document type
  LYR_CLASS(LYRPart)
};
// The type is also referred to by the string "LYRPart": in PartActivation, in PartJournal and
// where NamedViewsTest makes the document. A new name has to be changed in all of them.
LYR_DEFINE_CLASS(LYRPart, LYRDocument)
LYR_CREATOR(LYRPart)
class PartActivation : public LYRExtIUIActivate {
  LYR_CLASS(PartActivation)
};
LYR_DEFINE_EXTENSION(PartActivation, LYRExtIUIActivate, "LYRPart")
LYR_ADAPTER(LYRIUIActivate, PartActivation)

// Widgets of the panel, by name.
template <class T>
T* Find(LYRDialog* in, const char* name) {
  // Searches depth first: a child is compared before its own children, and the first match wins.
  // The result is null if no widget has the name.
  for (int i = 0; i < in->GetChildCount(); ++i) {
    LYRDialog* child = in->GetChild(i);
    // The cast is not checked, so the caller has to ask for the type that the widget really has,
    // or for a base of it such as LYRDialog.
    if (child->GetName() == name) return static_cast<T*>(child);
    if (T* found = Find<T>(child, name)) return found;
  }
  return nullptr;
}

// Shows a part in a second window that takes over the viewer of the base fixture, and opens the
// panel with the Viewpoint command. The panel and its widgets are looked up by the member
// initializers, before the constructor body runs, so they have to exist before the panel is shown.
class NamedViewsTest : public ViewCommandTest {
 protected:
  NamedViewsTest() {
    // Fills in part, which the editor of the window and CountViews need.
    LYRDocumentServices::New("LYRPart", part);
    shown = new LYRFrmWindow("part", new LYRFrmObjectEditor(part));
    shown->SetViewer(viewer);
    layout->SetCurrentWindow(shown);
    Execute("Viewpoint");
  }
  // Like the two helpers below, returns what was logged meanwhile; the journal test compares it,
  // the other test ignores it.
  std::string ClickOn(const char* button) {
    return After([&] { Click(Find<LYRDialog>(panel, button)); });
  }
  std::string DoubleClickLine() {
    return After([&] { list->SendNotification(list, list->GetListActivateNotification()); });
  }
  std::string Type(const char* text) {
    // The panel learns of the text through the notification. It may put the old name back, so
    // GetName tells afterwards whether the new one was accepted.
    return After([&] {
      name->SetText(text);
      name->SendNotification(name, name->GetEditModifyNotification());
    });
  }
  std::string GetName() const { return name->GetText().ConvertToChar(); }
  // Counts only the cameras stored in the document; the standard views in the list are not among
  // them.
  int CountViews() const { return LYRITemporaryCamera_var(static_cast<LYRBaseUnknown*>(part))->GetCameras().Size(); }

  LYRDocument* part = nullptr;
  LYRFrmWindow* shown = nullptr;
  LYRFrmViewManager* panel = layout->GetViewManager();
  LYRDlgSelectorList* list = Find<LYRDlgSelectorList>(panel, "viewList");
  LYRDlgEditor* name = Find<LYRDlgEditor>(panel, "viewEdit");
};

TEST_F(NamedViewsTest, AreAddedChangedAndDeleted) {
  ASSERT_EQ(panel->GetVisibility(), LYRDlgShown);
  const auto click = [this](const char* button) { ClickOn(button); };
  const auto type = [this](const char* text) {
    Type(text);
    return GetName();
  };

  const LYRMathPointf origin = viewpoint.GetOrigin();
  click("addBtn");
  EXPECT_EQ(GetName(), "Camera   1");
  // The second view becomes the current one, so the names typed below are for it, and "Camera   1"
  // is already in use by the first.
  click("addBtn");
  EXPECT_EQ(type("Corner"), "Corner");
  EXPECT_EQ(type("Camera   1"), "Corner") << "taken";
  EXPECT_EQ(type("* mine"), "Corner") << "the standard views are called so";
  // Moves the view away first, so that the double click has something to bring back.
  viewpoint.SetOrigin({1, 2, 3});
  DoubleClickLine();
  EXPECT_NEAR(Distance(viewpoint.GetOrigin(), origin), 0, 1e-3);

  click("propertiesBtn");
  LYRDialog* properties = Find<LYRDialog>(LYRFrmLayout::applicationWindow, "CameraPropertiesPanel");
  ASSERT_EQ(properties->GetVisibility(), LYRDlgShown);
  auto* target = Find<LYRDlgEditor>(properties, "tZEdit");
  auto* angle = Find<LYRDlgEditor>(properties, "angleEdit");
  const LYRI3DCamera_var camera = panel->GetCurrentCamera();
  // Kept from before the first edit, to be compared after Cancel.
  const LYRMathDirection up = camera->GetZenith();
  const LYRMathPoint seen = camera->GetTarget();
  const double former = camera->GetViewAngle();
  // One good and one bad entry: Apply must take both or neither, so the valid target is not
  // written either.
  After([&] {
    target->SetFloatValue(seen.z + 50);
    angle->SetText("wide");
  });
  const auto press = [&](LYRNotification* button) { After([&] { properties->SendNotification(properties, button); }); };
  press(LYRDlgDialog::GetDiaAPPLYNotification());
  EXPECT_EQ(camera->GetTarget().z, seen.z) << "an angle is missing";
  // Now the angle is good and the target is not: 1e200 fits a double but is far above the largest
  // float, about 3.4e38.
  After([&] {
    angle->SetText("30");
    target->SetText("1e200");
  });
  press(LYRDlgDialog::GetDiaAPPLYNotification());
  EXPECT_EQ(camera->GetTarget().z, seen.z) << "no viewer could show that";
  // The angle field still holds 30, so both entries are valid now and Apply writes them to the
  // camera and the view.
  After([&] { target->SetFloatValue(seen.z + 50); });
  press(LYRDlgDialog::GetDiaAPPLYNotification());
  EXPECT_NEAR(camera->GetTarget().z, seen.z + 50, 1e-3);
  EXPECT_NEAR(viewpoint.GetAngle(), 30, 1e-3) << "in the view too, without animation";
  // Cancel also takes back what Apply has already written, down to the zenith and the angle.
  press(LYRDlgDialog::GetDiaCANCELNotification());
  EXPECT_EQ(properties->GetVisibility(), LYRDlgHidden);
  EXPECT_NEAR(camera->GetTarget().z, seen.z, 1e-3);
  EXPECT_NEAR(Distance(camera->GetZenith(), up), 0, 1e-6);
  EXPECT_EQ(camera->GetViewAngle(), former);

  // A default-constructed QLocale copies the present default, so it has to be taken before
  // setDefault. It is put back below, or later tests would read numbers the German way.
  const QLocale usual;
  QLocale::setDefault(QLocale::German);
  click("propertiesBtn");
  // With a decimal comma this is 30.5.
  After([&] { angle->SetText("30,5"); });
  press(LYRDlgDialog::GetDiaOKNotification());
  QLocale::setDefault(usual);
  EXPECT_EQ(camera->GetViewAngle(), 30.5);

  click("propertiesBtn");
  // Row 0 is a standard view. Selecting it while the properties are open has to close them, and
  // the buttons that would change the view are switched off.
  After([&] { list->SetSelect(0, 1); });
  EXPECT_EQ(properties->GetVisibility(), LYRDlgHidden) << "standard views are the same for all";
  EXPECT_TRUE(panel->IsStdCamera(panel->GetCurrentCamera().Get()));
  EXPECT_EQ(type("Mine"), panel->GetCurrentCamera()->GetName().ConvertToChar()) << "they keep their names";
  for (const char* button : {"modifyBtn", "deleteBtn", "propertiesBtn"})
    EXPECT_EQ(Find<LYRDialog>(panel, button)->GetSensitivity(), LYRDlgInsensitive) << button;
  // Row 8 is a view of the document itself, so it can be deleted; one of the two added views
  // remains and none is current.
  After([&] { list->SetSelect(8, 1); });
  click("deleteBtn");
  EXPECT_FALSE(panel->GetCurrentCamera());
  EXPECT_EQ(CountViews(), 1);
  After([&] { shown->GetEditor()->Close(); });
  EXPECT_EQ(panel->GetVisibility(), LYRDlgHidden);
}

// The classes ...Journal play an add-on that records a journal: they write each action down, and do it.

class ViewpointJournal : public VORNAViewpoint3D {
 public:
  // Holds the camera itself and not a copy, so each Put method changes the named view directly.
  // The member is public for ViewerJournal, which reads it in PutViewpoint3D.
  explicit ViewpointJournal(LYRBaseUnknown* camera) : camera(camera) {}
  // Here 0 is conic and anything else cylindric, the reverse of GetProjectionType of the
  // viewpoint, where cylindric is 0.
  HRESULT PutProjectionMode(int mode) override { return camera->SetType(mode ? LYRCameraCylindric : LYRCameraConic), S_OK; }
  HRESULT PutOrigin(const double* v) override { return camera->SetOrigin({v[0], v[1], v[2]}), S_OK; }
  HRESULT PutSightDirection(const double* v) override { return camera->SetDirection({v[0], v[1], v[2]}), S_OK; }
  HRESULT PutUpDirection(const double* v) override { return camera->SetZenith({v[0], v[1], v[2]}), S_OK; }
  HRESULT PutFocusDistance(double d) override {
    // Works from the origin and direction the camera has at this moment, so those have to be put
    // first. From origin (0, 0, 0) along (0, 0, 1), a distance of 50 gives the target (0, 0, 50).
    return camera->SetTarget(camera->GetOrigin() + camera->GetDirection() * d), S_OK;
  }
  HRESULT PutFieldOfView(double angle) override { return camera->SetViewAngle(angle), S_OK; }
  HRESULT PutZoom(double zoom) override { return camera->SetZoom(zoom), S_OK; }
  const LYRI3DCamera_var camera;
};

class CameraJournal : public VORNACamera3D {
  LYR_CLASS(CameraJournal)
 public:
  HRESULT PutName(const LYRUnicodeString& name) override {
    // Noted before the check, so a refused name appears in the log too. The failure is what makes
    // the panel go back to the former name.
    EventLog::Note(std::string("name ") + name.ConvertToChar());
    if (name == "Refused") return E_FAIL;
    LYRICamera_var(GetImpl(0))->SetName(name);
    return S_OK;
  }
  HRESULT GetViewpoint3D(VORNAViewpoint3D*& viewpoint) override {
    EventLog::Note("viewpoint");
    // A new object for each call, but always on the same camera; the Put methods note nothing, so
    // only this request shows up in the log.
    viewpoint = new ViewpointJournal(GetImpl(0));
    return S_OK;
  }
};
// Both adapters are needed: CreateCamera in ViewerJournal hands the camera out as VORNACamera,
// while its viewpoint comes from VORNACamera3D.
LYR_DEFINE_EXTENSION(CameraJournal, VORNACamera3D, "LYRFrm3DCamera")
LYR_ADAPTER(VORNACamera, CameraJournal)
LYR_ADAPTER(VORNACamera3D, CameraJournal)

class PartJournal : public VORNACameras {
  LYR_CLASS(PartJournal)
 public:
  HRESULT Remove(const LYRUnicodeString& name) override {
    EventLog::Note(std::string("remove ") + name.ConvertToChar());
    const LYRITemporaryCamera_var cameras = GetImpl(0);
    // The name only goes into the log; what is removed is entry 1, counted from 1. The journal
    // test has a single camera, so that is the one called Corner.
    cameras->RemoveCamera(cameras->GetCameras()[1].Get());
    return S_OK;
  }
};
LYR_DEFINE_EXTENSION(PartJournal, VORNACameras, "LYRPart")
LYR_ADAPTER(VORNACameras, PartJournal)

class ViewerJournal : public VORNAViewer3D {
  LYR_CLASS(ViewerJournal)
 public:
  HRESULT PutFullScreen(bool) override { return Note("full screen"); }
  HRESULT Reframe() override { return Note("reframe"); }
  HRESULT ZoomIn() override { return Note("in"); }
  HRESULT ZoomOut() override { return Note("out"); }
  // These numbers are not the bits of ViewMode: Hlr arrives here as 3, while the viewer calls it
  // 0x10.
  HRESULT PutRenderingMode(int mode) override { return Note("style " + std::to_string(mode)); }
  HRESULT GetViewpoint3D(VORNAViewpoint3D*&) override { return E_NOTIMPL; }
  HRESULT CreateCamera(VORNACamera*& created) override {
    // Takes the camera from what the viewer shows and stores it in the document of the current
    // editor, so the window of the part has to be current.
    const LYRICamera_var camera = CreateCameraFromViewer(static_cast<LYRViewer*>(GetImpl(0)));
    LYRITemporaryCamera_var(static_cast<LYRBaseUnknown*>(LYRFrmEditor::GetCurrentEditor()->GetDocument()))
        ->AddCamera(camera.Get());
    // Detach passes the reference on to the caller; otherwise the temporary would release it at
    // the end of the line.
    created = VORNACamera_var(camera).Detach();
    return Note("add");
  }
  HRESULT PutViewpoint3D(VORNAViewpoint3D* viewpoint) override {
    // The cast holds only because the viewpoints in this test come from CameraJournal, which makes
    // nothing but ViewpointJournal objects.
    ApplyCameraToViewer(static_cast<LYRViewer*>(GetImpl(0)), static_cast<ViewpointJournal*>(viewpoint)->camera.Get());
    return Note("apply");
  }

 private:
  static HRESULT Note(const std::string& action) { return EventLog::Note(action), S_OK; }
};
LYR_DEFINE_EXTENSION(ViewerJournal, VORNAViewer3D, "LYRNavigation3DViewer")
LYR_ADAPTER(VORNAViewer, ViewerJournal)
LYR_ADAPTER(VORNAViewer3D, ViewerJournal)

TEST_F(NamedViewsTest, GoThroughTheJournalWhileItIsWritten) {
  // Switches the log off again however the test ends, so that later tests do not run through the
  // journal.
  struct Writing {
    Writing() { LYRIExecLogEnv::SetLogActive(1); }
    ~Writing() { LYRIExecLogEnv::SetLogActive(0); }
  } writing;
  EXPECT_EQ(ClickOn("addBtn"), "add");
  // The camera was made by CreateCamera, not by the panel, so it has another name than "Camera
  // 1".
  EXPECT_EQ(GetName(), "camera");
  EXPECT_EQ(Type("Corner"), "name Corner");
  EXPECT_EQ(Type("Refused"), "name Refused");
  EXPECT_EQ(GetName(), "Corner");
  viewpoint.SetOrigin({1, 2, 3});
  const LYRMathPointf target = viewpoint.GetTarget();
  // Stores the view from (1, 2, 3) in the camera. After the move to (4, 5, 6), the double click
  // fetches that viewpoint and applies it, which brings the target back.
  EXPECT_EQ(ClickOn("modifyBtn"), "viewpoint");
  viewpoint.SetOrigin({4, 5, 6});
  EXPECT_EQ(DoubleClickLine(), "viewpoint, apply");
  EXPECT_NEAR(Distance(viewpoint.GetTarget(), target), 0, 1e-3);
  EXPECT_EQ(ClickOn("deleteBtn"), "remove Corner");
  EXPECT_EQ(CountViews(), 0);
  EXPECT_EQ(After([this] {
              for (const char* command : {"FScreen", "Reframe", "ZoomIn", "ZoomOut", "Hlr"}) Execute(command);
            }),
            "full screen, reframe, in, out, style 3");
}

class RadioHeaderTest : public BarTest {};

TEST_F(RadioHeaderTest, ItemsStartTheirHeaders) {
  for (const char* id : {"A", "B", "C"}) MakeHeader(id, "BackgroundRecordingCommand", id)->SetTitle(id);
  auto* radio = new LYRFrmRadioHeader("Choice");
  // BeginItem starts a new list and EndItem adds the last item. No header is called "unknown", so
  // that item gets neither an entry nor a number, and C is the third.
  radio->BeginItem("A");
  radio->AddItem("B");
  radio->AddItem("unknown");
  radio->EndItem("C");
  radio->SetAvailability(~0u, 1);
  LYRCommandHeader::GetHeaderFromList("B", 0)->BecomeUnavailable();
  const LYRHandle<LYRCmdContainer> entries = MakeContainer("Entries", {"Choice"});
  auto* menu = new LYRFrmSubMenu(menuBar, "Menu");
  entries->GetChild("Choice")->RepCreation(menu, LYRCmdAccess::MenuRep);
  ASSERT_EQ(TitlesIn(menu), "A B C");
  EXPECT_EQ(menu->GetChild(1)->GetSensitivity(), LYRDlgInsensitive);
  // Children of the menu count from 0 and items from 1: child 2 is item 3.
  EXPECT_EQ(After([&] { Click(menu->GetChild(2)); }), "made (C)");
  EXPECT_EQ(radio->GetSelected(), 3);
  radio->SetSelected(1, 0);
  EXPECT_EQ(static_cast<LYRDlgRadioItem*>(menu->GetChild(0))->GetState(), LYRDlgCheckOn);
  EXPECT_EQ(static_cast<LYRDlgRadioItem*>(menu->GetChild(2))->GetState(), LYRDlgCheckOff);
  // B is selected as item 2. Removing A makes it item 1, and the selection goes with it.
  radio->SetSelected(2, 0);
  radio->RemoveItem("A");
  EXPECT_EQ(radio->GetSelectedHeader(), "B") << "as before";
  EXPECT_EQ(radio->GetTitle(1), "B") << "the texts move up";
  // The list is B, C now, so this selects C. The new list C, A then keeps the position and not the
  // header, which makes it A.
  radio->SetSelected(2, 0);
  radio->BeginItem("C");
  radio->EndItem("A");
  EXPECT_EQ(radio->GetSelectedHeader(), "A") << "the second is still selected";
  entries->GetChild("Choice")->RepDeletion(LYRCmdAccess::MenuRep);
  EXPECT_EQ(menu->GetChildCount(), 0);
}

}  // namespace
