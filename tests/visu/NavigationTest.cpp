/*
 * Drives viewers with synthetic mouse and wheel events and with direct calls, and checks where the
 * viewpoint goes and which events announce it. A VisuEar writes the names of the events it
 * subscribed to into the command's log. Take returns that log and clears it, so a comparison
 * covers just what happened since the last Take. Manipulations are started by number and then act
 * on the following drag or press, while animation, history, zoom steps and reframing are called
 * directly.
 */
#include "LYR2DViewpoint.h"
#include "LYRNavigation2DViewer.h"
#include "LYRVisualizationRepository.h"
#include "ViewerFixture.h"

namespace {

typedef LYRNavigation3DViewer Viewer3D;

// The pixel at which the point (x, y, 0) of the model shows.
QPointF PlaceOf(const LYR3DViewpoint& view, float x, float y) {
  // The distance between the model points under two neighbouring pixels gives the model units per
  // pixel. With 0.5 units to a pixel and the middle at 0, the point (10, 10) shows at (170, 130):
  // y is turned round because pixels count downwards.
  const LYRMathPointf middle = view.GetPointUnderPixel(150, 150), right = view.GetPointUnderPixel(151, 150);
  const float unit = Distance(middle, right);
  return {150 + (x - middle.x) / unit, 150 - (y - middle.y) / unit};
}

}  // namespace

TEST_F(ViewerTest, OneEndedEventForEachManipulation) {
  Show({0, 0, 0}, {10, 10, 10});
  const LYRHandle<VisuEar> ear =
      LYRNew<VisuEar>(command.Get(), viewer, std::initializer_list{Viewer3D::NAVIGATION_VIEWPOINT_ACTION_ENDED()});
  const std::string ended = "LYRNavigation3DViewerNAVIGATION_VIEWPOINT_ACTION_ENDED";
  struct Row {
    const char* how;
    std::function<void()> end;
  };
  // The row that deletes the window stands last, because the loop needs the viewer again for the
  // other rows.
  const Row rows[] = {{"dragged", [this] { Drag(At(5, 5), At(20, 20)); }},
                      {"stopped", [this] { viewer->StopViewpointManipulation(); }},
                      {"stopped in the middle of a drag",
                       [this] {
                         QTest::mousePress(Area(), Qt::LeftButton, {}, At(5, 5));
                         Move(At(9, 9), Qt::LeftButton);
                         // The end is announced here; the release that follows must not announce
                         // it a second time.
                         viewer->StopViewpointManipulation();
                         QTest::mouseRelease(Area(), Qt::LeftButton, {}, At(9, 9));
                       }},
                      {"replaced", [this] { viewer->StartViewpointManipulation(4); }},
                      {"its viewer dies", [this] { LYRDialogProtected::Deletion(window); }}};
  for (const Row& row : rows) {
    // The row before may have left a manipulation running, as "replaced" does. It is stopped and
    // its event thrown away, so that the row starts with an empty log.
    viewer->StopViewpointManipulation();
    command->Take();
    viewer->StartViewpointManipulation(0);
    EXPECT_EQ(command->Take(), "");
    row.end();
    EXPECT_EQ(command->Take(), ended) << row.how;
  }
}

TEST_F(ViewerTest, AManipulationMovesTheViewpointAndTheNextClickPicksAgain) {
  Show({0, 0, 0}, {10, 10, 10});
  const LYR3DViewpoint& view = *viewer->GetMain3DViewpoint();
  viewer->StartViewpointManipulation(4);
  Drag(At(0, 0), At(10, 0));
  // The model follows the pointer, so a drag by 10 to the right takes the target 10 to the left.
  EXPECT_NEAR(view.GetTarget().x, -10, 0.01);
  EXPECT_EQ(command->Take(), "");
  Click(15, 5);
  EXPECT_EQ(command->Take(), "LYRActivate");

  viewer->StartViewpointManipulation(7);  // 7: zooms to the dragged rectangle
  const float zoom = view.GetZoom();
  Drag(At(0, 0), At(10, 10));
  EXPECT_NEAR(view.GetZoom() / zoom, 10, 0.1);

  viewer->StartViewpointManipulation(0);
  const LYRMathPointf target = view.GetTarget();
  Drag(At(0, 0), At(30, 10));
  // The view turns about its target: the target stays, while the sight direction tilts by more
  // than about 8 degrees from straight down.
  EXPECT_LT(Distance(view.GetTarget(), target), 0.01f);
  EXPECT_GT(view.GetSightDirection().z, -0.99f);
}

TEST_F(ViewerTest, FlyAndWalkLastUntilStopped) {
  const LYR3DViewpoint& view = *viewer->GetMain3DViewpoint();
  // The view looks obliquely down, so plain movement along the sight direction would lose height
  // and the comparison of z below would notice it.
  viewer->GetMain3DViewpoint()->SetSightDirection({1, 0, -1});
  const LYRHandle<VisuEar> ear =
      LYRNew<VisuEar>(command.Get(), viewer, std::initializer_list{Viewer3D::NAVIGATION_VIEWPOINT_ACTION_ENDED()});
  viewer->StartViewpointManipulation(9);
  EXPECT_EQ(viewer->GetVizViewer()->GetWalkFlyActivated(), 1);
  const LYRMathPointf before = view.GetOrigin();
  QTest::mousePress(Area(), Qt::LeftButton, {}, QPoint(150, 150));
  // The viewpoint moves by itself while the button is held, so the test has to let events run
  // until it has gone far enough.
  EXPECT_TRUE(QTest::qWaitFor([&] { return view.GetOrigin().x > before.x + 1; }, 5000));
  EXPECT_EQ(view.GetOrigin().z, before.z);  // walking keeps the height
  QTest::mouseRelease(Area(), Qt::LeftButton, {}, QPoint(150, 150));
  EXPECT_EQ(command->Take(), "");
  viewer->StopViewpointManipulation();
  EXPECT_EQ(viewer->GetVizViewer()->GetWalkFlyActivated(), 0);
  EXPECT_NE(command->Take(), "");
}

TEST_F(ViewerTest, TheWheelZoomsAtThePointerAndTheMiddleButtonTurns) {
  LYR3DViewpoint& view = *viewer->GetMain3DViewpoint();
  for (int conic = 0; conic < 2; ++conic) {
    view.SetProjectionType(conic);
    const float zoom = view.GetZoom();
    // The pointer is away from the middle, where a zoom about the centre of the view would shift
    // the point under it.
    const QPoint pointer = At(20, 10);
    const LYRMathPointf under = view.GetPointUnderPixel(float(pointer.x()), float(pointer.y()));
    // 240 stands for two notches of a usual wheel, at 120 each.
    QWheelEvent wheel(pointer, Area()->mapToGlobal(pointer), {}, {0, 240}, Qt::NoButton, Qt::NoModifier, Qt::NoScrollPhase,
                      false);
    QCoreApplication::sendEvent(Area(), &wheel);
    EXPECT_GT(view.GetZoom(), zoom * 1.2f);
    EXPECT_LT(Distance(under, view.GetPointUnderPixel(float(pointer.x()), float(pointer.y()))), 0.01f);
  }
  const LYRHandle<VisuEar> ear =
      LYRNew<VisuEar>(command.Get(), &view, std::initializer_list{LYRViewpoint::VIEWPOINT_ACTION_ENDED()});
  viewer->EndNavigation();
  EXPECT_EQ(command->Take(), "LYRViewpointVIEWPOINT_ACTION_ENDED");  // a wheel has no release that could announce this
  const LYRMathDirectionf sight = view.GetSightDirection();
  Drag({100, 100}, {150, 120}, Qt::MiddleButton);
  EXPECT_NE(view.GetSightDirection(), sight);
  EXPECT_EQ(command->Take(), "LYRViewpointVIEWPOINT_ACTION_ENDED");
}

TEST_F(ViewerTest, AnAnimatedViewpointHasItsNumbersAtOnce) {
  const LYRHandle<VisuEar> ear =
      LYRNew<VisuEar>(command.Get(), viewer, std::initializer_list{LYRViewer::VIEWER_END_VIEWPOINT_ANIMATION()});
  const std::string ended = "LYRViewerVIEWER_END_VIEWPOINT_ANIMATION";
  LYR3DViewpoint& view = *viewer->GetMain3DViewpoint();
  const float focus = view.GetFocusDistance();
  // The second pass copies the view while the first animation of 10 seconds still runs. It gets a
  // quarter of the focus only because AnimateViewpoint gives the view its final numbers at once
  // and animates just the picture. The replaced animation announces its end, the new one not yet.
  for (int i = 0; i < 2; ++i) {  // two quick zooms multiply
    LYR3DViewpoint copy(view);
    copy.SetFocus(copy.GetFocusDistance() / 2);
    viewer->AnimateViewpoint(copy, 10000);
  }
  EXPECT_FLOAT_EQ(view.GetFocusDistance(), focus / 4);
  EXPECT_EQ(command->Take(), ended);
  view.SetFocus(focus);
  viewer->AnimateViewpoint(view, 20);
  EXPECT_EQ(command->Take(), ended);
  EXPECT_TRUE(QTest::qWaitFor([&] { return !command->heard.empty(); }, 5000));
  // The extra time would reveal a second end event of the same animation.
  QTest::qWait(50);
  EXPECT_EQ(command->Take(), ended);

  LYRSetViewpointAnimationMode(0);
  viewer->AnimateViewpoint(view, 10000);
  EXPECT_EQ(command->Take(), ended);
  LYRSetViewpointAnimationMode(1);

  viewer->AnimateViewpoint(LYR2DViewpoint(), 10000);
  EXPECT_EQ(command->Take(), ended) << "a 3D view does not move to a 2D one, and nobody waits for it";

  auto* unseen = new LYRNavigation3DViewer(window, "Unseen", 0, 100, 100);
  const LYRHandle<VisuEar> other =
      LYRNew<VisuEar>(command.Get(), unseen, std::initializer_list{LYRViewer::VIEWER_END_VIEWPOINT_ANIMATION()});
  unseen->AnimateViewpoint(view, 10000);
  EXPECT_EQ(command->Take(), ended) << "its first picture is the right one";
}

TEST_F(ViewerTest, HistoryGoesBackOverEndedChanges) {
  LYR3DViewpoint& view = *viewer->GetMain3DViewpoint();
  const auto change = [&](float x) {
    view.BeginChange();
    view.SetOrigin({x, 0, 100});
    view.EndChange(1);
  };
  EXPECT_FALSE(viewer->IsPreviousViewpoint());
  change(1);
  change(2);
  viewer->DisplayPreviousViewpoint();
  EXPECT_EQ(view.GetOrigin().x, 1);
  EXPECT_TRUE(viewer->IsNextViewpoint());
  // A new change cuts off what lay ahead: the origins 0, 1, 2 with the place at 1 become 0, 1, 3.
  // Two steps back therefore reach 0, and one step forward 1.
  change(3);
  EXPECT_FALSE(viewer->IsNextViewpoint());
  viewer->DisplayPreviousViewpoint();
  viewer->DisplayPreviousViewpoint();
  EXPECT_EQ(view.GetOrigin().x, 0);
  EXPECT_FALSE(viewer->IsPreviousViewpoint());
  viewer->DisplayNextViewpoint();
  EXPECT_EQ(view.GetOrigin().x, 1);

  // When the viewpoint has changed before AnimateViewpoint, the previous one is that of the last picture.
  QCoreApplication::processEvents();
  // The picture just drawn has x = 1. The 7 is set without BeginChange and EndChange, so it is
  // AnimateViewpoint that makes it a step of the history.
  view.SetOrigin({7, 0, 100});
  viewer->AnimateViewpoint(view, 0);
  viewer->DisplayPreviousViewpoint();
  EXPECT_EQ(view.GetOrigin().x, 1);
}

TEST_F(ViewerTest, ZoomsByTheSquareRootOfTwoAndReframesOnAllThatShows) {
  LYR3DViewpoint& view = *viewer->GetMain3DViewpoint();
  viewer->ZoomIn();
  EXPECT_FLOAT_EQ(view.GetFocusDistance(), float(100 / std::sqrt(2.0)));
  viewer->ZoomOut();
  EXPECT_FLOAT_EQ(view.GetFocusDistance(), 100);
  EXPECT_LT(Distance(view.GetTarget(), LYRMathPointf()), 1e-4f);
  // Without a lower limit the focus would be 100 / 2^300, which is zero in a float, and no zooming
  // out could bring it back. Even in exact numbers, 300 steps back would leave it far below 1.
  for (int i = 0; i < 600; ++i) viewer->ZoomIn();
  for (int i = 0; i < 300; ++i) viewer->ZoomOut();
  EXPECT_GT(view.GetFocusDistance(), 1) << "there is a way back from the nearest place";
  view.SetOrigin(LYRMathPointf(view.GetSightDirection() * -100.0f));
  view.SetFocus(100);

  viewer->Reframe();  // nothing shows
  EXPECT_EQ(view.GetFocusDistance(), 100);
  // A box of practically no extent: the zoom that fits it must stay finite.
  const LYRHandle<VisuBox> point = Show({40, 0, 0}, {0, 0, 1e-30f});
  viewer->Reframe();
  EXPECT_TRUE(std::isfinite(view.GetZoom()) && std::isfinite(view.GetOrigin().x));
  Show({40, 0, 0}, {4, 4, 4});
  viewer->Reframe();
  EXPECT_NEAR(view.GetTarget().x, 42, 0.01);
  EXPECT_LT(PlaceOf(view, 44, 4).x(), 300);
}

TEST(Viewer2D, ReframesOnItsContentAndMovesWithTheMiddleButton) {
  auto* const window = new LYRDlgDialog(nullptr, "Window");
  auto* const viewer = new LYRNavigation2DViewer(window, "Viewer", 0, 0, 0);
  EXPECT_EQ(viewer->GetMain3DViewpoint(), nullptr);
  LYR2DViewpoint& view = *viewer->GetMain2DViewpoint();
  EXPECT_EQ(viewer->GetMainViewpoint(), &view);
  viewer->Reframe(0, 10, 0, 10);  // the viewer has no size yet
  EXPECT_TRUE(std::isfinite(view.GetZoom()));
  viewer->SetRectDimensions({0, 0, 200, 200});
  window->SetVisibility(LYRDlgShown);
  QCoreApplication::processEvents();
  viewer->Reframe(0, 10, 0, 10);
  // The zoom is in pixels per unit: 10 units take 180 of the 200 pixels, which leaves a margin of
  // 10 on each side.
  EXPECT_FLOAT_EQ(view.GetZoom(), 18);
  QWidget* const area = LYRDlgWidget(viewer->GetVizViewer());
  QTest::mousePress(area, Qt::MiddleButton, {}, {100, 100});
  QMouseEvent move(QEvent::MouseMove, QPointF(118, 100), QPointF(118, 100), Qt::NoButton, Qt::MiddleButton, Qt::NoModifier);
  QCoreApplication::sendEvent(area, &move);
  QTest::mouseRelease(area, Qt::MiddleButton, {}, {118, 100});
  // 18 pixels at zoom 18 are one unit, so the origin goes from the middle of the content, 5, to 4.
  EXPECT_FLOAT_EQ(view.GetOrigin().x, 4);
}
