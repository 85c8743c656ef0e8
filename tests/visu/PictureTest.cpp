/*
 * Checks what a viewer's picture looks like by grabbing the drawing area as an image and comparing
 * single pixels, mostly against the same pixel before a change rather than a fixed colour. Each
 * test starts from the fixture's view straight down, shows boxes or lines, changes one setting and
 * looks again at model points that At turns into pixels. Where notifications matter, a VisuEar
 * writes them into the fixture's command, and Take reads and empties that record between steps.
 * The later tests turn to settings, repaint requests, full screen, panels and the destruction of a
 * viewer.
 */
#include <QApplication>
#include <QImage>
#include <QPixmap>
#include <QWindow>

#include "LYRDlgButtons.h"
#include "LYRDlgDocument.h"
#include "LYRDlgPlainControls.h"
#include "LYRSupport.h"
#include "LYRVisAmbiences.h"
#include "LYRVisualizationRepository.h"
#include "LYRVizDisplayContext.h"
#include "LYRVizPicture.h"
#include "ViewerFixture.h"

namespace {

struct PictureTest : ViewerTest {
  // Grabbing renders the widget at once, so a test sees its last change without waiting for a
  // paint event. Each Colour call grabs anew; tests that compare several pixels of one state keep
  // the image instead.
  QImage Grab() const { return Area()->grab().toImage(); }
  QRgb Colour(double x, double y) const { return Grab().pixel(At(x, y)); }
  // The ear hears only as long as the returned handle lives, so a test has to keep it. It listens
  // to the inner viz viewer; events of the viewer itself need a VisuEar made by hand.
  LYRHandle<VisuEar> Listen(std::initializer_list<LYRCallbackEvent> events) {
    return LYRNew<VisuEar>(command.Get(), viewer->GetVizViewer(), events);
  }
};

}  // namespace

TEST_F(PictureTest, ViewModesReadBackAndAreAnnouncedOncePerChange) {
  const LYRHandle<VisuEar> ear = Listen({LYRVizViewer::VIEWER_VIEWMODE_CHANGED()});
  const std::string changed = "LYRVizViewerVIEWER_VIEWMODE_CHANGED";
  struct Row {
    int mask, on, read;
    bool announced;
  };
  // A mask of -1 asks for the whole mode; a fresh viewer starts with 0x3.
  EXPECT_EQ(viewer->ViewMode(-1), 0x3);
  // The rows build on each other. 0x1003 is announced although -1 still reads 0x3, and 0x2001 also
  // brings in 0x2, so 0x2003 is read. Switching 0x2 off takes 0x2000 with it and leaves 0x1.
  // Clearing everything is not announced, and coming back to 0x1 afterwards is silent too, because
  // 0x1 was the last mode announced.
  const Row rows[] = {{0x1003, 1, 0x3, true},       {-1, 0, 0, false}, {0x2001, 1, 0x2003, true},
                      {0x2, 0, 0x1, true},          {-1, 0, 0, false}, {0x1, 1, 0x1, false},  // as it was announced last
                      {0x200009, 1, 0x200009, true}};
  for (const Row& row : rows) {
    viewer->SetViewMode(row.mask, row.on);
    EXPECT_EQ(viewer->ViewMode(-1), row.read) << std::hex << row.mask;
    EXPECT_EQ(command->Take(), row.announced ? changed : "") << std::hex << row.mask;
  }
  // Bit 0x1000 is left out when the whole mode is read with -1, but shows when the mask names it:
  // with 0x1 still set from the last row, the answer is 0x1001.
  viewer->SetViewMode(0x1000, 1);
  EXPECT_EQ(viewer->ViewMode(0x1003), 0x1001);
}

TEST_F(PictureTest, EachViewModeShowsItsFacesAndEdges) {
  // Two plates over each other, the lower one sticks out on the left; its hidden right edge runs at x = 0.
  Show({-10, -10, 10}, {20, 20, 1}, 0xFF0000);
  // Spans x from -20 to 0 at height 0 to 1, while the plate above begins at x = -10 and height 10.
  // So the edge at x = -20 is open to the eye and the one at x = 0 is covered.
  Show({-20, -5, 0}, {20, 10, 1}, 0xFF0000);
  viewer->SetBackgroundColor(1, 1, 1);
  struct Row {
    int mode;
    bool face, edge, hiddenEdge;  // hidden: somewhere along it
  };
  const Row rows[] = {{0x1, true, false, false},  {0x3, true, true, false},  {0x2, false, true, true},
                      {0x10, false, true, false}, {0x20, false, true, true}, {0x43, true, true, true}};
  for (const Row& row : rows) {
    // Switching a mode on adds its bits to those already set, so the former row has to be cleared
    // first.
    viewer->SetViewMode(-1, 0);
    viewer->SetViewMode(row.mode, 1);
    const QImage image = Grab();
    // Walks 12 pixels from a point and looks one pixel to either side of the walk, since a line
    // may land beside the computed pixel. The swapped step gives that sideways direction: {0, 1}
    // walks down and looks left and right. One dark pixel is enough, so a dashed line counts as
    // well.
    const auto dark = [&](QPoint from, QPoint step) {
      bool found = false;
      for (int i = 0; i < 12; ++i, from += step)
        for (int off : {-1, 0, 1}) found |= qRed(image.pixel(from + QPoint(step.y(), step.x()) * off)) < 100;
      return found;
    };
    // Red plates and white ground both have much red and differ in green. Low green therefore
    // tells a face, and low red, as in dark, tells a line.
    EXPECT_EQ(qGreen(image.pixel(At(5, 5))) < 100, row.face) << std::hex << row.mode;
    EXPECT_EQ(dark(At(-20, 2), {0, 1}), row.edge) << std::hex << row.mode;
    EXPECT_EQ(dark(At(0, 2), {0, 1}), row.hiddenEdge) << std::hex << row.mode;
  }
}

TEST_F(PictureTest, PaintsWhatIsInAnyLivingSetAndStopsWithIt) {
  const LYRHandle<VisuBox> document = Show({-20, -20, 0}, {10, 10, 1}, 0x0000FF);
  const LYRHandle<VisuBox> box = LYRNew<VisuBox>(LYRMathPointf(0, 0, 0), LYRMathPointf(10, 10, 1), 0x0000FF);
  document->Dispatch(LYRCreate(box.Get(), document.Get()));
  const QRgb plain = Colour(5, 5), other = Colour(-15, -15);
  LYRHandle<LYRHSO> set = LYRNew<LYRHSO>();
  // The path runs from the document over the box to an object that has nothing to draw. The box is
  // then the last element that can be coloured, and the second box of the same document must keep
  // its colour.
  const LYRHandle<LYRPathElement> path = LYRNew<LYRPathElement>(document.Get());
  path->AddChildElement(box.Get());
  path->AddChildElement(LYRNew<LYRSO>().Get());  // without a representation
  set->AddElement(path.Get());
  EXPECT_NE(Colour(5, 5), plain);
  EXPECT_EQ(Colour(-15, -15), other);
  // Drops the only handle without emptying the set first; the end of the set alone has to bring
  // the plain colour back.
  set = nullptr;
  EXPECT_EQ(Colour(5, 5), plain);
}

TEST_F(PictureTest, WhatIsSelectedIsColouredAndWhatLiesUnderThePointerOnlyEdged) {
  const LYRHandle<VisuBox> box = Show({0, 0, 0}, {10, 10, 1}, 0x0000FF);
  // At(0, 5) lies on the left edge of the box and At(5, 5) in the middle of its face, so the two
  // highlights can be told apart.
  const QRgb face = Colour(5, 5), edge = Colour(0, 5);
  const auto pointed = LYRNew<LYRPSO>();
  pointed->AddElement(box.Get());
  EXPECT_EQ(Colour(5, 5), face);
  EXPECT_NE(Colour(0, 5), edge);
  const auto selected = LYRNew<LYRHSO>();
  selected->AddElement(box.Get());
  const QImage both = Grab();
  EXPECT_NE(both.pixel(At(5, 5)), face);
  EXPECT_GT(qBlue(both.pixel(At(5, 5))), 2 * qRed(both.pixel(At(5, 5)))) << "its own colour can still be told";
  // Removal is given in two steps, the elements first and then the end of the removal. The picture
  // with both sets must equal the one with the selection alone, pixel by pixel.
  pointed->RemoveElements(box.Get());
  pointed->EndRemoveElements();
  EXPECT_EQ(Grab(), both) << "the selection does not change when the pointer comes";
}

TEST_F(PictureTest, ABackgroundMayTurnDarkWithTheDesktop) {
  viewer->SetBackgroundColor(1, 1, 1);
  viewer->DarkenWithDesktop();
  for (const bool dark : {true, false}) {
    // The palette belongs to the whole application, not to this viewer, so the default one is put
    // back at the end; otherwise later tests would run with the last one set here.
    QApplication::setPalette(dark ? Qt::black : Qt::white);
    EXPECT_EQ(qGray(Colour(5, 5)) < 128, dark);
  }
  QApplication::setPalette(QPalette());
}

TEST_F(PictureTest, AFrameShowsWhereTheKeysAreToWhoUsesThem) {
  // The corner pixel is taken once, when the lambda is made and before anything is clicked, and
  // serves as the picture without a frame. Focus is asked for as well, so a changed corner alone
  // does not count.
  const auto hasFrame = [this, plain = Grab().pixel(0, 0)] { return Area()->hasFocus() && Grab().pixel(0, 0) != plain; };
  QWidget* const button = LYRDlgWidget(new LYRDlgPushButton(window, "Button"));
  QTest::mouseClick(Area(), Qt::LeftButton);
  EXPECT_FALSE(hasFrame());
  QTest::keyClick(Area(), Qt::Key_Tab);
  ASSERT_TRUE(button->hasFocus());
  // The button is the other stop for the Tab key, so a second Tab leads back to the picture. Now
  // the focus has come by key and the frame appears, whereas the click before gave focus without
  // one.
  QTest::keyClick(button, Qt::Key_Tab);
  EXPECT_TRUE(hasFrame());
  QTest::mouseClick(Area(), Qt::LeftButton);
  EXPECT_FALSE(hasFrame());
}

TEST_F(PictureTest, WhatLiesPartlyBesideThePictureShows) {
  LYR3DViewpoint& view = *viewer->GetMain3DViewpoint();
  // The picture reaches from -50 to 50 in x and y, the box from -500 to 500. Leaving out whatever
  // has no corner in view would lose it.
  Show({-500, -500, 0}, {1000, 1000, 1}, 0x0000FF);  // no corner of it is in the picture
  for (int conic : {0, 1}) {
    view.SetProjectionType(conic);
    EXPECT_GT(qBlue(Colour(5, 5)), qRed(Colour(5, 5)) + 50) << conic;
  }
  // The box is 1 high from z = 0, so the eye now stands in its middle. The loop has left the
  // projection at 1, so this is tried with that one.
  view.SetOrigin({0, 0, 0.5f});  // from inside
  EXPECT_GT(qBlue(Colour(5, 5)), qRed(Colour(5, 5)) + 50);
}

TEST_F(PictureTest, WhatIsMadeToFitFillsThePictureAlsoWhenThatIsResized) {
  // Without edges, so that the measured rectangle comes from the black faces and not from lines
  // drawn along their border.
  viewer->SetViewMode(0x2, 0);
  viewer->SetBackgroundColor(1, 1, 1);
  Show({100, 0, 0}, {80, 50, 3}, 0);
  Show({100, 0, -40}, {5, 5, 40}, 0);
  LYR3DViewpoint& view = *viewer->GetMain3DViewpoint();
  // Joins all dark pixels into one rectangle and gives its larger share of the picture. A model
  // 270 pixels wide in a picture of 300 gives 0.9, whatever its height, as long as that fills
  // less.
  const auto filled = [this] {  // of width or height, whichever is more
    const QImage image = Grab();
    QRect model;
    for (int y = 0; y < image.height(); ++y)
      for (int x = 0; x < image.width(); ++x)
        if (qRed(image.pixel(x, y)) < 200) model |= QRect(x, y, 1, 1);
    return std::max(double(model.width()) / image.width(), double(model.height()) / image.height());
  };
  struct Row {
    int conic;
    float zoom;
    LYRMathDirectionf sight;
  };
  // The zooms range from 0.0001 to 10000000 to show that Reframe does not depend on the zoom it
  // finds. The sights include looking along an axis, where the model shows a quite different
  // outline.
  const Row rows[] = {
      {0, 0.02f, {-1, -1, -1}}, {1, 0.02f, {-1, -1, -1}}, {1, 0.02f, {0, 1, 0}}, {0, 1e7f, {-1, -1, -1}}, {0, 1e-4f, {1, 0, 0}}};
  for (const Row& row : rows) {
    view.SetProjectionType(row.conic);
    view.SetSightDirection(row.sight);
    view.SetZoom(row.zoom);
    viewer->Reframe();
    // The model must be fitted again after each resize without another Reframe. The last size
    // equals the first, so the way back from a narrow picture is tried too.
    for (const QSize& size : {QSize(300, 300), QSize(300, 120), QSize(150, 300), QSize(300, 300)}) {
      Area()->resize(size);
      EXPECT_NEAR(filled(), 0.9, 0.03) << &row - rows << ' ' << size.width() << ' ' << size.height();
    }
  }
  // Zooming by hand ends the automatic fitting: the resize that follows may not touch the focus
  // distance. Grab makes sure the picture has been drawn at the new size before the value is
  // compared.
  viewer->ZoomIn();
  const float focus = view.GetFocusDistance();
  Area()->resize(200, 200);
  Grab();
  EXPECT_EQ(view.GetFocusDistance(), focus) << "his own view stays";
}

TEST_F(PictureTest, IsAlsoDrawnWithoutAViewer) {
  // The fixture's view ends at 50, so a box at 500 is found in the middle of the image only if the
  // drawing fits the model itself. Being selected must not tint it: red stays 0 there.
  const LYRHandle<VisuBox> box = Show({500, 500, 0}, {10, 10, 1}, 0x0000FF);  // out of view, and selected
  const LYRHandle<LYRHSO> set = LYRNew<LYRHSO>();
  set->AddElement(LYRNew<LYRPathElement>(box.Get()).Get());
  const auto draw = [&](int width, int height) {
    const LYRBinary png = LYRDrawPicture(*viewer->GetMain3DViewpoint(), width, height);
    return QImage::fromData(QByteArray(png.GetData(), int(png.GetSize())), "PNG");
  };
  const QImage image = draw(200, 100);
  ASSERT_EQ(image.size(), QSize(200, 100));
  // The ground is transparent, so the corner has alpha 0 instead of a background colour.
  EXPECT_EQ(qAlpha(image.pixel(2, 2)), 0);
  EXPECT_EQ(qRed(image.pixel(100, 50)), 0);
  EXPECT_GT(qBlue(image.pixel(100, 50)), 100);
  // An empty side, a negative side and 2^30 by 2^30, whose 2^60 pixels exceed an int, must all end
  // in no image.
  for (const QSize& size : {QSize(0, 10), QSize(10, -1), QSize(1 << 30, 1 << 30)})
    EXPECT_TRUE(draw(size.width(), size.height()).isNull());
}

TEST_F(PictureTest, SetsOffWhatIsLighterOrInTheBackground) {
  const LYRHandle<VisuBox> box = Show({0, 0, 0}, {10, 10, 1}, 0x404040);
  const int plain = qRed(Colour(5, 5));
  LYRGraphicAttributeSet attributes;
  attributes.words[0] += 2 << 8;
  box->GetRep()->SetGraphicAttributeSet(attributes);
  EXPECT_GT(qRed(Colour(5, 5)), plain);
  // Back to plain attributes, so that what follows measures the background alone. Marking the box
  // changes nothing until the viewer's support switches the mode on.
  box->GetRep()->SetGraphicAttributeSet({});
  box->GetRep()->SetIn3DBackground(1);
  EXPECT_EQ(qRed(Colour(5, 5)), plain);
  viewer->GetSupport()->SetBackground3DViewMode(1);
  EXPECT_GT(qRed(Colour(5, 5)), plain + 50);

  const LYRHandle<VisuBox> below = LYRNew<VisuBox>(LYRMathPointf(-20, -20, 0), LYRMathPointf(10, 10, 1), 0x404040);
  // The new box is created inside the first one and has no background setting of its own, so it
  // follows its father. InFront takes it out of the background, and AsFather lets it follow again.
  box->Dispatch(LYRCreate(below.Get(), box.Get()));
  EXPECT_GT(qRed(Colour(-15, -15)), plain + 50) << "what is in it is pale, too";
  below->GetRep()->SetIn3DBackground(LYRRep::InFront);
  EXPECT_EQ(qRed(Colour(-15, -15)), plain);
  below->GetRep()->SetIn3DBackground(LYRRep::AsFather);
  EXPECT_GT(qRed(Colour(-15, -15)), plain + 50);
}

TEST_F(PictureTest, TheUserTurnsTheLight) {
  Show({-10, -10, 0}, {20, 20, 1}, 0xC0C0C0);
  const int before = qRed(Colour(0, 0));
  viewer->SetLightSourcesEditor(1);
  viewer->SetLightSourcesEditor(1);  // the same box
  QWidget* ball = nullptr;
  // The ball has no accessor here, so it is found among all widgets by its open hand cursor; this
  // needs the box to be visible.
  for (QWidget* widget : QApplication::allWidgets())
    if (widget->isVisible() && widget->cursor().shape() == Qt::OpenHandCursor) ball = widget;
  ASSERT_TRUE(ball);
  QTest::mousePress(ball, Qt::LeftButton, {}, ball->rect().center());
  EXPECT_GT(qRed(Colour(0, 0)), before) << "from the eye";
  // The middle of the ball puts the light at the eye, and its upper left corner puts it far to the
  // side. The face on top looks straight at the eye, so it darkens. The Right key then moves the
  // light back towards the middle.
  QTest::mousePress(ball, Qt::LeftButton, {}, {1, 1});
  const int side = qRed(Colour(0, 0));
  EXPECT_LT(side, before) << "from the side";
  for (int i = 0; i < 5; ++i) QTest::keyClick(ball, Qt::Key_Right);
  EXPECT_GT(qRed(Colour(0, 0)), side) << "back by keys";
}

TEST_F(PictureTest, WhatIsFarFadesUnlessItStandsOut) {
  const LYRHandle<VisuBox> near = Show({-20, 0, 40}, {10, 10, 1}, 0x0000FF), far = Show({10, 0, -40}, {10, 10, 1}, 0x0000FF);
  viewer->SetBackgroundColor(1, 1, 1);
  for (int conic : {0, 1}) {
    viewer->GetMain3DViewpoint()->SetProjectionType(conic);
    viewer->SetDepthEffect(0);
    // In perspective the near box spreads outwards and the far one shrinks towards the middle, so
    // the points move with them: -15 becomes -24, and (15, 5) becomes (10.5, 3).
    const double inNear = conic ? -24 : -15, inFar = conic ? 10.5 : 15;
    const QRgb clear = Colour(inNear, 5), farClear = Colour(inFar, conic ? 3 : 5);
    viewer->SetDepthEffect(1);
    EXPECT_EQ(Colour(inNear, 5), clear) << conic;
    EXPECT_GT(qRed(Colour(inFar, conic ? 3 : 5)), qRed(farClear) + 100) << conic;
    // Made inside the loop, so the selection is gone before the second projection is tried, which
    // again needs the far box to fade first.
    const LYRHandle<LYRHSO> set = LYRNew<LYRHSO>();
    set->AddElement(far.Get());
    EXPECT_LT(qRed(Colour(inFar, conic ? 3 : 5)), qRed(farClear) + 50) << conic;
  }
}

TEST_F(PictureTest, LinesAreAsThickAndBrokenAsTheirTablesSay) {
  const LYRHandle<LYRFacesRep> line = LYRFacesRep::CreateRep({{-40, 0, 0}, {40, 0, 0}}, {{0, 1}}, 0);
  viewer->GetMain3DViewpoint()->GetRepList().Append(line.Get());
  viewer->SetBackgroundColor(1, 1, 1);
  const auto context = LYRNew<LYRVizDisplayContext>();
  // Attributes count from 1 and 0 means none: thickness 2 reads the second entry, 5 pixels, and
  // line type 2 the second pattern. 0xFF00 has 8 of its 16 bits set, so half of the 220 pixels
  // looked at, about 110, should be dark.
  unsigned short pixels[55] = {1, 5}, available[55] = {1, 1};
  const float mm[55] = {};
  context->SetThicknessTable(pixels, mm, available);
  unsigned pattern[64] = {0xFFFF, 0xFF00}, ratio[64] = {}, kind[64] = {};
  unsigned short known[64] = {1, 1};
  context->SetLineTypeTable(pattern, ratio, kind, known);
  viewer->SetDisplayContext(context.Get());
  const auto look = [&](int thickness, int lineType) {
    LYRGraphicAttributeSet attributes;
    attributes.thickness = thickness;
    attributes.lineType = lineType;
    line->SetGraphicAttributeSet(attributes);
    viewer->Draw();
    const QImage image = Grab();
    int height = 0, length = 0;
    for (int y = 140; y < 160; ++y) height += qRed(image.pixel(At(-39, 0).x(), y)) < 128;
    // The line runs from pixel 30 to 270, so 40 to 259 stays clear of its ends. Two rows are read
    // because a line one pixel thick may fall on either.
    for (int x = 40; x < 260; ++x) length += qRed(image.pixel(x, 150)) < 128 || qRed(image.pixel(x, 149)) < 128;
    return std::pair(height, length);
  };
  EXPECT_EQ(look(0, 0), std::pair(1, 220));
  EXPECT_EQ(look(2, 1), std::pair(5, 220));
  EXPECT_NEAR(look(1, 2).second, 110, 10);

  // Lets paints still under way finish before the ear starts to listen; otherwise one of them
  // could pass for the answer to the call below.
  QTest::qWait(20);
  const LYRHandle<VisuEar> ear = Listen({LYRVizViewer::VIEWER_UPDATE()});
  viewer->SetDisplayContext(context.Get());
  EXPECT_TRUE(QTest::qWaitFor([this] { return !command->heard.empty(); }, 10000)) << "its tables may have changed";
}

TEST_F(PictureTest, ASetBehindEverythingIsCoveredByWhatIsDeeper) {
  const LYRHandle<VisuBox> box = Show({0, 0, -50}, {10, 10, 1}, 0xFF0000);
  const LYRHandle<LYRISO3DBagRep> layer = LYRISO3DBagRep::CreateRep(0);
  // This plate is at z = 20 and the box at z = -50, so by depth green would cover red. In the
  // layer it has to give way where both lie, at (5, 5), and shows only beside the box, at (15,
  // 15).
  layer->AddChild(LYRFacesRep::CreateBox({0, 0, 20}, {20, 20, 1}, 0x00FF00).Get());
  viewer->GetMain3DViewpoint()->GetRepList().Append(layer.Get());
  viewer->Draw();
  EXPECT_GT(qRed(Colour(5, 5)), qGreen(Colour(5, 5)));
  EXPECT_GT(qGreen(Colour(15, 15)), qRed(Colour(15, 15)));
}

TEST_F(PictureTest, BackgroundsComeFromTheColourOrTheAmbience) {
  const LYRHandle<VisuEar> ear = Listen({LYRVizViewer::VIEWER_BACKGROUND_CHANGED()});
  viewer->SetBackgroundColor(1, 0, 0);
  EXPECT_EQ(command->Take(), "LYRVizViewerVIEWER_BACKGROUND_CHANGED");
  EXPECT_EQ(Colour(-40, 40), qRgb(255, 0, 0));
  viewer->SetBackgroundMode(1);
  // Mode 1 makes a gradient: the bottom, y = -49, has more green than the top, y = 49.
  EXPECT_GT(qGreen(Colour(0, -49)), qGreen(Colour(0, 49)));
  viewer->SetInfiniteEnvironment("DarkBlue");
  EXPECT_EQ(viewer->GetInfiniteEnvironmentRootName(), "DarkBlue");
  EXPECT_GT(qBlue(Colour(-40, 40)), qRed(Colour(-40, 40)));
  // An unknown name does not keep the former ambience; the root name comes back empty.
  viewer->SetInfiniteEnvironment("Unheard of");
  EXPECT_EQ(viewer->GetInfiniteEnvironmentRootName(), "");

  EXPECT_EQ(LYRVisInfiniteEnvironmentFactory::GetPredefinedList("").Size(), 4);
  EXPECT_EQ(LYRVisInfiniteEnvironmentFactory::GetPredefinedList("VORNAWork")[1], "LightBlue");
  EXPECT_EQ(LYRVisInfiniteEnvironmentFactory::GetPredefinedList("VORNALive").Size(), 0);
  EXPECT_EQ(LYRVisStyleFactory::GetPredefinedList("VORNA"), (LYRListValLYRString{"None", "Flat"}));
}

TEST_F(PictureTest, ModeAndAppearanceComeBackFromTheSettings) {
  LYRSupport* const support = viewer->GetSupport();
  // With nothing written yet, the default mode gives back the fallback passed in, here 7, while
  // the custom mode gives 0. Custom modes are kept by name, so writing one leaves "Other" at 0.
  EXPECT_EQ(VisViewModeServices::ReadDefaultViewModeFromSettings(support, 7), 7);
  EXPECT_EQ(VisViewModeServices::ReadCustomViewModeFromSettings(support, ""), 0);
  VisViewModeServices::WriteDefaultViewModeToSettings(0x43, support);
  VisViewModeServices::WriteCustomViewModeToSettings(0x9, support, "");
  EXPECT_EQ(VisViewModeServices::ReadDefaultViewModeFromSettings(support, 7), 0x43);
  EXPECT_EQ(VisViewModeServices::ReadCustomViewModeFromSettings(support, ""), 0x9);
  EXPECT_EQ(VisViewModeServices::ReadCustomViewModeFromSettings(support, "Other"), 0);

  viewer->SetInfiniteEnvironment("Shiny");
  VisViewModeServices::WriteDefaultAppearance(viewer->GetVizViewer());
  // Switches to something else after writing, so that "Shiny" can only come back from the
  // settings.
  viewer->SetInfiniteEnvironment("None");
  VisViewModeServices::ApplyDefaultAppearance(viewer->GetVizViewer());
  EXPECT_EQ(viewer->GetInfiniteEnvironmentRootName(), "Shiny");
}

TEST_F(PictureTest, ManyRequestsAreOnePaintAndNoneComesInsideAChange) {
  const LYRHandle<VisuEar> ear = Listen({LYRVizViewer::VIEWER_UPDATE()});
  // Runs the event loop several times, because handling one event may post the next, and then
  // returns and clears what was heard. The first call throws away the updates left from setting
  // up.
  const auto settle = [this] {
    for (int i = 0; i < 5; ++i) QCoreApplication::processEvents();
    return command->Take();
  };
  settle();
  for (int i = 0; i < 5; ++i) viewer->Draw();
  EXPECT_EQ(settle(), "LYRVizViewerVIEWER_UPDATE");
  LYR3DViewpoint& view = *viewer->GetMain3DViewpoint();
  // Changes between BeginChange and EndChange are held back, even while events are processed; the
  // one update comes after the end.
  view.BeginChange();
  view.SetFocus(3);
  EXPECT_EQ(settle(), "");
  view.EndChange(0);
  EXPECT_EQ(settle(), "LYRVizViewerVIEWER_UPDATE");
}

TEST_F(PictureTest, TheFullScreenEndsByEscapeAndPutsTheSceneBack) {
  auto* const panel = new LYRDlgFrame(viewer->GetVizViewer(), "Panel");
  panel->SetRectDimensions({0, 0, 50, 300});
  viewer->SetFullScreen(1);
  EXPECT_TRUE(Area()->isWindow() && Area()->isVisible());
  // Full screen 1 hides panels lying in the viewer, while 2, tried below, leaves them visible.
  EXPECT_FALSE(LYRDlgWidget(panel)->isVisible());
  QTest::keyClick(Area(), Qt::Key_Escape);
  QCoreApplication::processEvents();
  EXPECT_FALSE(viewer->IsFullScreen());
  EXPECT_FALSE(Area()->isWindow());
  EXPECT_EQ(Area()->size(), QSize(300, 300));
  EXPECT_TRUE(Area()->isVisible() && LYRDlgWidget(panel)->isVisible());
  // Gives the panel something that can take the keys, so that the last check means something: the
  // picture must still get the focus.
  new LYRDlgPushButton(panel, "Button");
  viewer->SetFullScreen(2);
  EXPECT_TRUE(LYRDlgWidget(panel)->isVisible());
  QCoreApplication::processEvents();
  EXPECT_EQ(QApplication::focusWidget(), Area());
}

TEST_F(PictureTest, BoxesStandOverTheFullScreenAndComeBackFromIt) {
  auto* const main = new LYRDlgDocument(nullptr, "Main", 0x10000);
  auto* const box = new LYRDlgDialog(main, "Box");
  // Both have to be shown first, since a widget has a window handle to ask only once its native
  // window exists.
  for (LYRDialog* shown : std::initializer_list<LYRDialog*>{main, box}) shown->SetVisibility(LYRDlgShown);
  const auto getBelow = [box] { return LYRDlgWidget(box)->windowHandle()->transientParent(); };
  viewer->SetFullScreen(1);
  EXPECT_EQ(getBelow(), Area()->windowHandle());
  viewer->SetFullScreen(0);
  EXPECT_EQ(getBelow(), LYRDlgWidget(main)->windowHandle());
  main->RequestDelayedDestruction();
}

TEST_F(PictureTest, PanelsThatCoverAWholeSideLeaveTheRestUsable) {
  const auto panel = [this](int x, int y, int width, int height) {
    (new LYRDlgFrame(viewer->GetVizViewer(), "Panel"))->SetRectDimensions({x, y, width, height});
  };
  panel(0, 0, 50, 300);
  panel(0, 260, 300, 40);
  // Covers no side from end to end, so it takes nothing away. The left panel takes 50 columns and
  // the bottom one the rows from 260 on, which leaves 250 by 260 from (50, 0).
  panel(200, 0, 100, 100);  // a corner
  int x, y, width, height;
  viewer->GetVizViewer()->GetUsableArea(x, y, width, height);
  EXPECT_EQ(QRect(x, y, width, height), QRect(50, 0, 250, 260));
}

TEST_F(PictureTest, EverythingWorksWhileAViewerIsBeingDestroyed) {
  LYRViewer::SetCurrentViewer(viewer);
  LYRHandle<LYRVizViewer> viz = viewer->GetVizViewer();
  bool whole = false;
  const LYRHandle<VisuEar> ear =
      LYRNew<VisuEar>(command.Get(), viewer, std::initializer_list{LYRViewer::VIEWER_DESTROYED(), LYRCommand::Delete()}, [&] {
        float width, height;
        viewer->GetGraphicSize(width, height);
        whole = width == 300 && viewer->GetVizViewer() == viz.Get() && viewer->GetMain3DViewpoint();
      });
  LYRDialogProtected::Deletion(window);
  EXPECT_EQ(command->Take(), "LYRViewerVIEWER_DESTROYED, LYRCommandDeleteEvt");
  EXPECT_TRUE(whole);
  EXPECT_EQ(LYRViewer::GetCurrentViewer(), nullptr);
}
