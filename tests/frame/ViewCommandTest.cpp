// View commands: what they do to the viewer, and what their headers show.
#include <QMouseEvent>
#include <QTest>

#include "BarTest.h"
#include "EditorTest.h"
#include "LYR3DViewpoint.h"
#include "LYRCheckHeader.h"
#include "LYRCmdStarter.h"
#include "LYRDlgButtons.h"
#include "LYRDlgEditor.h"
#include "LYRDlgLists.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgQt.h"
#include "LYRExtIUIActivate.h"
#include "LYRFrmAuxWindow.h"
#include "LYRFrmCameraServices.h"
#include "LYRFrmMenuManager.h"
#include "LYRFrmObjectEditor.h"
#include "LYRFrmRadioHeader.h"
#include "LYRFrmViewManager.h"
#include "LYRFrmWindow.h"
#include "LYRNavigation3DViewer.h"
#include "LYRVisualizationRepository.h"
#include "LYRVizViewer.h"
#include "LYRWindowChooser.h"

namespace {

class ViewCommandTest : public EditorTest {
 protected:
  ViewCommandTest() {
    LYRSetViewpointAnimationMode(0);
    document->SetViewer(viewer);
    document->SetViewerSelectable(viewer);
    layout->SetCurrentWindow(document);
  }
  ~ViewCommandTest() override { LYRSetViewpointAnimationMode(1); }

  static void MakeViewHeaders(std::initializer_list<const char*> ids) {
    for (const char* id : ids) (new LYRWindowHeader(id, id, 1))->SetAvailability(~0u, 1);
  }
  static LYRFrmRadioHeader* MakeRadio(const char* id, std::initializer_list<const char*> items) {
    auto* radio = new LYRFrmRadioHeader(id);
    for (const char* item : items) radio->AddItem(item);
    return radio;
  }
  void Execute(const char* name) { LYRFrmMenuManager::ExecuteCommand(viewer, name); }
  static LYRCommandHeader* Header(const char* id) { return LYRCommandHeader::GetHeaderFromList(id, 0); }

  LYRFrmWindow* document = new LYRFrmWindow("a", new LYRFrmObjectEditor(MakeDocument()));
  LYRNavigation3DViewer* viewer = new LYRNavigation3DViewer(document->GetViewerFrame(), "Viewer", 0, 300, 300);
  LYR3DViewpoint& viewpoint = *viewer->GetMain3DViewpoint();
};

TEST_F(ViewCommandTest, ZoomKeepsTheTarget) {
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
  layout->SetCurrentWindow(new LYRFrmWindow("b", document->GetEditor()));
  layout->SetCurrentWindow(document);
  const auto available = [] { return Header("PreviousView")->GetAvailability(1) + 10 * Header("NextView")->GetAvailability(1); };
  EXPECT_EQ(available(), 0);
  const LYRMathPointf origin = viewpoint.GetOrigin();
  QWidget* area = LYRDlgWidget(viewer->GetVizViewer());
  QTest::mousePress(area, Qt::MiddleButton, {}, {100, 100});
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
                   "ShadingWithTexture", "Nhr", "CustomizeViewMode"});
  LYRFrmRadioHeader* styles =
      MakeRadio("ViewModeOption", {"Shading", "ShadingWithEdges", "ShadingWithEdgesWithoutSmoothEdges",
                                   "ShadingWithEdgesAndHiddenEdges", "ShadingWithTexture", "Nhr", "CustomizeViewMode"});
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
    EXPECT_EQ(viewer->ViewMode(-1), mode) << name;
    EXPECT_EQ(styles->GetSelectedHeader(), selected) << name;
  }
  viewer->SetViewMode(-1, 0);
  viewer->SetViewMode(0x1, 1);  // by anybody
  EXPECT_EQ(styles->GetSelectedHeader(), "Shading");
  styles->RemoveItem("CustomizeViewMode");
  Execute("Hlr");
  EXPECT_EQ(styles->GetSelectedHeader(), "") << "none of them";
}

TEST_F(ViewCommandTest, AViewThatIsReachedAtOnceCanBeLeftAgain) {
  MakeViewHeaders({"PreviousView", "NextView", "Reframe"});
  for (const char* change : {"ZoomIn", "ResetViewpoint"}) {
    const LYRMathPointf before = viewpoint.GetOrigin();
    Execute(change);
    EXPECT_TRUE(Header("PreviousView")->GetAvailability(1)) << change;
    EXPECT_NE(viewpoint.GetOrigin(), before) << change;
    Execute("PreviousView");
    EXPECT_NEAR(Distance(viewpoint.GetOrigin(), before), 0, 1e-3) << change;
  }
}

TEST_F(ViewCommandTest, ProjectionAndWhatNeedsIt) {
  MakeViewHeaders({"ConicView", "CylindricView", "Examine", "Walk", "Fly", "MoreSpeed"});
  for (const char* id : {"ConicView", "CylindricView"}) Header(id)->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck);
  LYRFrmRadioHeader* projection = MakeRadio("ProjectionType", {"ConicView", "CylindricView"});
  LYRFrmRadioHeader* navigation = MakeRadio("NavigationMode", {"Examine", "Walk", "Fly"});
  const auto choose = [](LYRFrmRadioHeader* radio, int item) { After([=] { radio->SetSelected(item, 1); }); };

  choose(navigation, 2);
  EXPECT_EQ(viewer->GetNavigationStyle(), 1);
  EXPECT_TRUE(Header("MoreSpeed")->GetAvailability(1));
  choose(projection, 2);
  EXPECT_EQ(viewpoint.GetProjectionType(), 0);
  EXPECT_EQ(Header("CylindricView")->GetCmdState(), 3);
  EXPECT_EQ(Header("ConicView")->GetCmdState(), 0);
  EXPECT_EQ(viewer->GetNavigationStyle(), 0) << "one walks with a perspective only";
  EXPECT_FALSE(navigation->GetAvailability(1));
  Execute("Fly");
  EXPECT_EQ(viewer->GetNavigationStyle(), 0) << "it asks first";
  Execute("ConicView");
  EXPECT_EQ(projection->GetSelectedHeader(), "ConicView");
  EXPECT_TRUE(navigation->GetAvailability(1));
}

TEST_F(ViewCommandTest, RunsAsLongAsTheUserTurnsTheView) {
  MakeViewHeaders({"Rotate", "Reframe", "ResetViewpoint"});
  const auto start = [](const char* id) {
    After([=] { LYRCommandHeader::StartCommand(id); });
    return Header(id)->GetCmdState();
  };
  EXPECT_EQ(start("Reframe"), 0);
  EXPECT_EQ(start("ResetViewpoint"), 0) << "starts another one";
  EXPECT_EQ(start("Rotate"), 1);
  After([this] { viewer->StopViewpointManipulation(); });
  EXPECT_EQ(Header("Rotate")->GetCmdState(), 0);

  auto* auxiliary = new LYRFrmAuxWindow(document, "b");
  auto* inside = new LYRNavigation3DViewer(auxiliary->GetViewerFrame(), "Viewer", 0, 300, 300);
  auxiliary->SetViewer(inside);
  auxiliary->Activate();
  EXPECT_EQ(start("Rotate"), 1);
  After([=] { inside->StopViewpointManipulation(); });
  EXPECT_EQ(Header("Rotate")->GetCmdState(), 0) << "in an auxiliary window";
  auxiliary->DeleteWindow();

  EXPECT_EQ(start("Rotate"), 1);
  After([this] { LYRDialogProtected::Deletion(viewer); });
  EXPECT_EQ(Header("Rotate")->GetCmdState(), 0) << "its viewer has gone";
}

class LYRPart : public LYRDocument {  // the kind of document that the panel wants
  LYR_CLASS(LYRPart)
};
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
  for (int i = 0; i < in->GetChildCount(); ++i) {
    LYRDialog* child = in->GetChild(i);
    if (child->GetName() == name) return static_cast<T*>(child);
    if (T* found = Find<T>(child, name)) return found;
  }
  return nullptr;
}

TEST_F(ViewCommandTest, NamedViewsOfAPart) {
  LYRDocument* part = nullptr;
  ASSERT_EQ(LYRDocumentServices::New("LYRPart", part), S_OK);
  auto* shown = new LYRFrmWindow("part", new LYRFrmObjectEditor(part));
  shown->SetViewer(viewer);
  layout->SetCurrentWindow(shown);
  LYRFrmViewManager* panel = layout->GetViewManager();
  Execute("Viewpoint");
  ASSERT_EQ(panel->GetVisibility(), LYRDlgShown);
  auto* list = Find<LYRDlgSelectorList>(panel, "viewList");
  auto* name = Find<LYRDlgEditor>(panel, "viewEdit");
  const auto click = [&](const char* button) { After([&] { Click(Find<LYRDialog>(panel, button)); }); };
  const auto type = [&](const char* text) {
    After([&] {
      name->SetText(text);
      name->SendNotification(name, name->GetEditModifyNotification());
    });
    return std::string(name->GetText().ConvertToChar());
  };

  const LYRMathPointf origin = viewpoint.GetOrigin();
  click("addBtn");
  EXPECT_EQ(std::string(name->GetText().ConvertToChar()), "Camera   1");
  click("addBtn");
  EXPECT_EQ(type("Corner"), "Corner");
  EXPECT_EQ(type("Camera   1"), "Corner") << "taken";
  EXPECT_EQ(type("* mine"), "Corner") << "the standard views are called so";
  viewpoint.SetOrigin({1, 2, 3});
  After([&] { list->SendNotification(list, list->GetListActivateNotification()); });
  EXPECT_NEAR(Distance(viewpoint.GetOrigin(), origin), 0, 1e-3);

  click("propertiesBtn");
  LYRDialog* properties = Find<LYRDialog>(LYRFrmLayout::applicationWindow, "CameraPropertiesPanel");
  ASSERT_EQ(properties->GetVisibility(), LYRDlgShown);
  auto* target = Find<LYRDlgEditor>(properties, "tZEdit");
  auto* angle = Find<LYRDlgEditor>(properties, "angleEdit");
  const LYRI3DCamera_var camera = panel->GetCurrentCamera();
  const LYRMathDirection up = camera->GetZenith();
  const LYRMathPoint seen = camera->GetTarget();
  const double former = camera->GetViewAngle();
  After([&] {
    target->SetFloatValue(seen.z + 50);
    angle->SetText("wide");
  });
  const auto press = [&](LYRNotification* button) { After([&] { properties->SendNotification(properties, button); }); };
  press(LYRDlgDialog::GetDiaAPPLYNotification());
  EXPECT_EQ(camera->GetTarget().z, seen.z) << "an angle is missing";
  After([&] { angle->SetText("30"); });
  press(LYRDlgDialog::GetDiaAPPLYNotification());
  EXPECT_NEAR(camera->GetTarget().z, seen.z + 50, 1e-3);
  EXPECT_NEAR(viewpoint.GetAngle(), 30, 1e-3) << "in the view too, without animation";
  press(LYRDlgDialog::GetDiaCANCELNotification());
  EXPECT_EQ(properties->GetVisibility(), LYRDlgHidden);
  EXPECT_NEAR(camera->GetTarget().z, seen.z, 1e-3);
  EXPECT_NEAR(Distance(camera->GetZenith(), up), 0, 1e-6);
  EXPECT_EQ(camera->GetViewAngle(), former);

  click("propertiesBtn");
  After([&] { list->SetSelect(0, 1); });
  EXPECT_EQ(properties->GetVisibility(), LYRDlgHidden) << "standard views are the same for all";
  EXPECT_TRUE(panel->IsStdCamera(panel->GetCurrentCamera().Get()));
  EXPECT_EQ(type("Mine"), panel->GetCurrentCamera()->GetName().ConvertToChar()) << "they keep their names";
  EXPECT_EQ(Find<LYRDialog>(panel, "deleteBtn")->GetSensitivity(), LYRDlgInsensitive);
  After([&] { list->SetSelect(8, 1); });
  click("deleteBtn");
  EXPECT_FALSE(panel->GetCurrentCamera());
  EXPECT_EQ(LYRITemporaryCamera_var(static_cast<LYRBaseUnknown*>(part))->GetCameras().Size(), 1);
  After([&] { shown->GetEditor()->Close(); });
  EXPECT_EQ(panel->GetVisibility(), LYRDlgHidden);
}

class RadioHeaderTest : public BarTest {};

TEST_F(RadioHeaderTest, ItemsStartTheirHeaders) {
  for (const char* id : {"A", "B", "C"}) MakeHeader(id, "BackgroundRecordingCommand", id)->SetTitle(id);
  auto* radio = new LYRFrmRadioHeader("Choice");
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
  EXPECT_EQ(After([&] { Click(menu->GetChild(2)); }), "made (C)");
  EXPECT_EQ(radio->GetSelected(), 3);
  radio->SetSelected(1, 0);
  EXPECT_EQ(static_cast<LYRDlgRadioItem*>(menu->GetChild(0))->GetState(), LYRDlgCheckOn);
  EXPECT_EQ(static_cast<LYRDlgRadioItem*>(menu->GetChild(2))->GetState(), LYRDlgCheckOff);
  radio->SetSelected(2, 0);
  radio->RemoveItem("A");
  EXPECT_EQ(radio->GetSelectedHeader(), "B") << "as before";
  EXPECT_EQ(radio->GetTitle(1), "B") << "the texts move up";
  entries->GetChild("Choice")->RepDeletion(LYRCmdAccess::MenuRep);
  EXPECT_EQ(menu->GetChildCount(), 0);
}

}  // namespace
