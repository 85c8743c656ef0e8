/*
 * Checks where a dialog library on top of Qt puts things: children inside a grid frame, and
 * toolbars around a main window. Two fixtures build the scene, and both boil a layout down to a
 * short string, so that an expectation such as "A B | C" shows rows and order without pixel
 * positions. A move by the user is played either by changing the Qt toolbar and then calling
 * Moved, or by mouse events sent to the window. SetDockState without Moved is a change by the
 * program, and several tests rest on that difference. A restart is played by LYRResetDialog and
 * RestoreState, after which the main window and the toolbars are made anew.
 */
#include <gtest/gtest.h>

#include <QApplication>
#include <QScreen>
#include <QTest>
#include <QToolBar>
#include <QToolButton>
#include <QWidget>
#include <QWindow>

#include "LYRDlgButtons.h"
#include "LYRDlgDialog.h"
#include "LYRDlgDocument.h"
#include "LYRDlgEditor.h"
#include "LYRDlgIconBox.h"
#include "LYRDlgMainWindowQt.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgQt.h"
#include "LYRDlgScrollFrame.h"
#include "LYRDlgToolBar.h"
#include "LYRDlgToolBarPlacesQt.h"
#include "LYRInteractiveApplication.h"
#include "LYRSettingRepository.h"

namespace {

// Children in a grid

struct Grid : testing::Test {
  LYRDlgDialog* box = new LYRDlgDialog(nullptr, "Box");
  // Has to stay below box: members are initialized in the order of their declaration, and the
  // frame takes box as its parent.
  LYRDlgFrame* frame = new LYRDlgFrame(box, "Frame");
  std::vector<LYRDialog*> children;

  Grid() { box->Attach4Sides(frame); }
  // Tests refer to children by the order in which they were added. The frame is read at each call,
  // so a test may put another one there first, as the test of the scrolled row does.
  LYRDialog* Add(int width = 50) {
    children.push_back(new LYRDlgFrame(frame, "Child"));
    children.back()->SetRectDimensions({0, 0, width, 20});
    return children.back();
  }
  // Row and column of each child: "00 10" is one child above another.
  std::string Cells() {
    // The edges of all children are gathered first, because the number of a row or column is the
    // rank of its edge among the distinct edges. With y edges 0, 26 and 26 the ranks are 0, 1 and
    // 1.
    std::vector<int> rows, columns;
    for (LYRDialog* child : children) {
      rows.push_back(child->GetRectDimensions().y);
      columns.push_back(child->GetRectDimensions().x);
    }
    // Takes its list by value, since sorting the original would break the match between rows[i]
    // and children[i]. Sorting must come before std::unique, which drops only equal neighbours.
    const auto rank = [](std::vector<int> all, int edge) {
      std::ranges::sort(all);
      all.erase(std::unique(all.begin(), all.end()), all.end());
      return std::to_string(std::ranges::find(all, edge) - all.begin());
    };
    std::string cells;
    for (size_t i = 0; i < children.size(); ++i) cells += (i ? " " : "") + rank(rows, rows[i]) + rank(columns, columns[i]);
    return cells;
  }
};

TEST_F(Grid, ChildrenFollowEachOther) {
  for (int i = 0; i < 3; ++i) Add();
  EXPECT_EQ(Cells(), "00 10 20");
  frame->SetDefaultOrientation(1);
  EXPECT_EQ(Cells(), "00 01 02");
  frame->SetDefaultOrientation(0);
  // Child 2 goes right below child 0 and pushes child 1 into the third row. The string still lists
  // the children as they were added, hence 00, 20, 10.
  frame->AttachUnder(children[2], children[0]);
  EXPECT_EQ(Cells(), "00 20 10");
}

TEST_F(Grid, ChildrenStandBetweenTheirLines) {
  for (int i = 0; i < 3; ++i) Add();
  children[0]->SetGridConstraints(0, 0, 2, 1, 126);  // fills the first row, two columns wide
  frame->SetHorizontalAttachment(1, 1, children[1]);
  frame->SetVerticalAttachment(1, 1, children[1]);
  frame->SetHorizontalAttachment(1, 4, children[2]);
  frame->SetVerticalAttachment(2, 4, children[2]);
  EXPECT_EQ(Cells(), "00 11 10");
  // It asked for a width of 50 itself. The two columns that it spans hold children of 50 each, so
  // it has to exceed 2 * 50.
  EXPECT_GT(children[0]->GetRectDimensions().width, 100);
}

TEST_F(Grid, OnlyResizableColumnsGrow) {
  Add()->SetGridConstraints(0, 0, 1, 1, 126);
  Add()->SetGridConstraints(0, 1, 1, 1, 126);
  // Both children have the same constraints apart from the column, so this call alone makes the
  // difference. Of 600 pixels the first column keeps 50, and the bound of 400 for the second
  // leaves room for margins.
  frame->SetGridColumnResizable(1, 1);
  box->SetRectDimensions({0, 0, 600, 200});
  EXPECT_EQ(children[0]->GetRectDimensions().width, 50);
  EXPECT_GT(children[1]->GetRectDimensions().width, 400);
}

TEST_F(Grid, ARowThatIsTooWideIsScrolled) {
  // Replaces the frame of the fixture, so that Add fills the row. Five children of 100 need 500
  // pixels, which fit into a box of 700 but not into one of 300.
  frame = new LYRDlgScrollRow(box, "Row");
  frame->SetDefaultOrientation(1);
  for (int i = 0; i < 5; ++i) Add(100);
  box->SetVisibility(LYRDlgShown);
  const auto arrows = [&] {  // the arrows that show: "<>"
    std::string text;
    // A button that does not point left counts as a right arrow, so the box must hold no other
    // tool buttons.
    for (const auto* arrow : LYRDlgWidget(box)->findChildren<QToolButton*>())
      if (arrow->isVisible()) text += arrow->arrowType() == Qt::LeftArrow ? "<" : ">";
    return text;
  };
  const auto scroll = [&](Qt::ArrowType to, int times) {
    for (auto* arrow : LYRDlgWidget(box)->findChildren<QToolButton*>())
      for (int i = 0; arrow->arrowType() == to && i < times; ++i) arrow->click();
  };
  const auto resize = [&](int width) {
    box->SetRectDimensions({0, 0, width, 100});
    QApplication::processEvents();
  };
  resize(700);
  EXPECT_EQ(arrows(), "");
  resize(300);
  EXPECT_EQ(arrows(), ">");
  EXPECT_EQ(children[4]->GetRectDimensions().width, 100) << "nothing is squeezed";
  scroll(Qt::RightArrow, 1);
  EXPECT_EQ(arrows(), "<>");
  // Far more clicks than the hidden part needs: the surplus must have no effect at the end of the
  // row.
  scroll(Qt::RightArrow, 20);
  EXPECT_EQ(arrows(), "<");
  scroll(Qt::LeftArrow, 20);
  EXPECT_EQ(arrows(), ">");

  LYRDlgWidget(new LYRDlgEditor(box, "Field"))->setFocus();
  // QWidget::focusWidget gives the child that last asked for the focus in this window, whether or
  // not the window is active. The check below tests the pointer too, because two null pointers
  // would compare equal.
  const QWidget* field = LYRDlgWidget(box)->focusWidget();
  QTest::mouseClick(LYRDlgWidget(children[0]), Qt::LeftButton);
  EXPECT_TRUE(field && LYRDlgWidget(box)->focusWidget() == field) << "a click in the row takes no keys";
}

// Toolbars

struct ToolBarPlaces : testing::Test {
  LYRDlgDocument* main = new LYRDlgDocument(nullptr, "Main", 0x10000);
  // Sorted by name, so the order of this map says nothing about the order on the screen.
  std::map<std::string, LYRDlgToolBar*> bars;

  ToolBarPlaces() {
    main->SetRectDimensions({0, 0, 500, 400});
    main->SetVisibility(LYRDlgShown);
  }
  // The width is approximate: 100 gives a title of ten letters, and the font decides the rest.
  void Make(std::initializer_list<const char*> names, int width = 100, LYRDlgStyle style = 0) {
    for (const char* name : names) {
      // A bar of the same name is overwritten in the map, so a test that makes the same names
      // again after a restart need not clear it.
      bars[name] = new LYRDlgToolBar(main, name, style);
      (new LYRDlgPushButton(bars[name], "Button"))->SetTitle(std::string(size_t(width / 10), 'm').c_str());
    }
  }
  // The entry goes together with the bar, as Rows would otherwise question a bar that has ended.
  void End(std::initializer_list<const char*> names) {
    for (const char* name : names) {
      LYRDialogProtected::Deletion(bars[name]);
      bars.erase(name);
    }
  }
  void ChangeContext(const char* context, std::vector<LYRDialog*> given) {
    LYRDlgDocumentProtected::ChangeToolBarContext(main, given.data(), int(given.size()), context);
  }
  // Moved turns the new place into a choice of the user, which is stored and carried into other
  // contexts. SetDockState alone does neither.
  void MoveByHand(const char* bar, unsigned long dock) {
    bars[bar]->SetDockState(dock);
    LYRDlgMainFace::Of(main)->toolBarPlaces->Moved(qobject_cast<QToolBar*>(LYRDlgWidget(bars[bar])));
  }
  // Moved comes last because it reports a change that Qt's layout already has. Both names must be
  // known, since looking up a missing one in the map would add a null pointer.
  void DropBefore(const char* bar, const char* next) {
    const auto widget = [this](const char* name) { return qobject_cast<QToolBar*>(LYRDlgWidget(bars[name])); };
    qobject_cast<QMainWindow*>(LYRDlgWidget(main))->insertToolBar(widget(next), widget(bar));
    widget(bar)->show();
    LYRDlgMainFace::Of(main)->toolBarPlaces->Moved(widget(bar));
  }
  void PullOut(const char* bar) {  // drags it out of its row, without releasing the mouse
    QWindow* window = LYRDlgWidget(main)->windowHandle();
    // Sent to the window and not to the toolbar, so Qt finds the widget under the mouse by itself.
    // The position therefore has to be mapped to the main window. The caller must send the
    // release, which lets a test change things in the middle of the drag.
    QTest::mousePress(window, Qt::LeftButton, {}, LYRDlgWidget(bars[bar])->mapTo(LYRDlgWidget(main), QPoint(4, 4)));
    for (const int y : {100, 200}) QTest::mouseMove(window, {200, y});
    EXPECT_EQ(bars[bar]->GetDockState(), LYRDlgFloating);
  }
  // The toolbars in their rows: "A B | C" are two rows.
  std::string Rows() {
    // Qt lays out toolbars through posted events, which have to run before positions are read.
    QCoreApplication::processEvents();
    // The key is (y, x), so the map runs from top to bottom and then from left to right. Bars at x
    // 0 and 100 in one row and a third at y 30 give "A B | C".
    std::map<std::pair<int, int>, std::string> places;
    for (const auto& [name, bar] : bars) {
      if (bar->GetVisibility() == LYRDlgShown) places[{bar->GetRectDimensions().y, bar->GetRectDimensions().x}] = name;
    }
    std::string rows;
    int row = -1;
    for (const auto& [place, name] : places) {
      // The first bar gets no separator, so the initial row of -1 is never compared.
      if (!rows.empty()) rows += place.first == row ? " " : " | ";
      rows += name;
      row = place.first;
    }
    return rows;
  }
};

TEST_F(ToolBarPlaces, BreakRowsByThemselves) {
  Make({"A", "B", "C", "D", "E"});
  // The bars ask for no break: three of about 100 fit into 500 pixels, and all five fit into 900.
  EXPECT_EQ(Rows(), "A B C | D E");
  main->SetRectDimensions({0, 0, 900, 400});
  EXPECT_EQ(Rows(), "A B C D E");
  EXPECT_EQ(main->GetRectDimensions().width, 900) << "bars do not widen the window";
}

TEST_F(ToolBarPlaces, MadeAnewTheyTakeTheirPlaces) {
  Make({"A", "B", "C", "D", "E"});
  const std::string before = Rows();
  // First two bars and then all five are made again in reverse order. The rows must not change, so
  // a place belongs to the name of a bar and not to its turn.
  End({"B", "D"});
  Make({"D", "B"});
  EXPECT_EQ(Rows(), before);
  End({"A", "B", "C", "D", "E"});
  Make({"E", "D", "C", "B", "A"});
  EXPECT_EQ(Rows(), before);
}

TEST_F(ToolBarPlaces, HaveAPlaceInEachContext) {
  Make({"General", "Sketch"});
  ChangeContext("Sketcher", {bars["General"], bars["Sketch"]});
  bars["Sketch"]->SetDockState(LYRDlgLeft);
  bars["Sketch"]->SetVisibility(LYRDlgHidden);
  ChangeContext("Drafting", {bars["General"]});
  // Sketch is not among the bars of Drafting. What happens to it there must not reach its place in
  // Sketcher, where it was docked at the left and hidden.
  bars["Sketch"]->SetDockState(LYRDlgBottom);
  ChangeContext("Sketcher", {bars["General"], bars["Sketch"]});
  EXPECT_EQ(bars["Sketch"]->GetDockState(), LYRDlgLeft);
  EXPECT_EQ(bars["Sketch"]->GetVisibility(), LYRDlgHidden);
}

TEST_F(ToolBarPlaces, ComeBackAtTheNextStart) {
  auto* application = LYRInteractiveApplication::Get();
  std::string before;
  LYRDlgRect floating = {};
  // The first round moves bars and notes the result. The other two only rebuild and compare, so
  // the places have to survive more than one restart.
  for (int start = 0; start < 3; ++start) {
    LYRResetDialog();
    application->RestoreState();
    bars.clear();
    main = new LYRDlgDocument(nullptr, "Main", 0x10000);
    main->SetRectDimensions({0, 0, 500, 400});
    Make({"A", "B", "C", "D", "E", "F", "G", "H"});
    if (start == 0) {
      MoveByHand("C", LYRDlgBottom);
      MoveByHand("F", LYRDlgFloating);
      bars["H"]->SetDockState(LYRDlgLeft);  // only places that the user chooses are kept
      bars["H"]->SetDockState(LYRDlgTop);
    }
    main->SetVisibility(LYRDlgShown);
    const std::string now = Rows();
    if (start == 0) {
      before = now;
      floating = bars["F"]->GetRectDimensions();
    }
    EXPECT_EQ(now, before);
    EXPECT_EQ(bars["C"]->GetDockState(), LYRDlgBottom);
    EXPECT_EQ(bars["F"]->GetRectDimensions(), floating);
  }
  const LYRSettingRepository* settings = LYRSettingRepository::GetRepository("Dialog");
  // The key holds the context and the name of the bar. No context was chosen here, and the places
  // are found under General.
  EXPECT_TRUE(settings->IsPresent("ToolBar.General.C") && settings->IsPresent("ToolBar.General.F"));
  EXPECT_FALSE(settings->IsPresent("ToolBar.General.H"));
}

TEST_F(ToolBarPlaces, StayInTheOrderThatTheUserLeft) {
  const auto start = [this](int width) {
    LYRResetDialog();
    LYRInteractiveApplication::Get()->RestoreState();
    bars.clear();
    main = new LYRDlgDocument(nullptr, "Main", 0x10000);
    main->SetRectDimensions({0, 0, width, 400});
    Make({"A", "B", "C", "D", "E"});
    main->SetVisibility(LYRDlgShown);
  };
  // A case holds the width of the window, the drops as pairs of a bar and the one before which it
  // lands, and the rows expected. In the second, D before C gives A B D C E, and then E before B
  // gives A E B D C.
  const std::tuple<int, std::vector<std::pair<const char*, const char*>>, std::string> cases[] = {
      {900, {{"A", "D"}}, "B C A D E"},
      {900, {{"D", "C"}, {"E", "B"}}, "A E B D C"},
      {400, {{"E", "D"}}, "A B | C E | D"},
      {350, {{"E", "D"}, {"A", "C"}}, "B | A C E | D"},
  };
  for (const auto& [width, drops, rows] : cases) {
    start(width);
    // Called for the events that it processes: the rows must have settled before a bar is dropped
    // among them.
    Rows();
    for (const auto& [bar, next] : drops) {
      DropBefore(bar, next);
      Rows();
    }
    EXPECT_EQ(Rows(), rows);
    // Repeated, because a start that stored altered places would show it only at the next one.
    for (int i = 0; i < 3; ++i) {
      start(width);
      EXPECT_EQ(Rows(), rows) << "at the next start";
    }
    // The cases use the same names, so places left in the settings would reach into the next case.
    for (const auto& [name, bar] : bars) bar->CleanSettings();
  }
}

TEST_F(ToolBarPlaces, ANewOneStandsWithThoseThatTheUserNeverMoved) {
  Make({"A", "B"});
  auto* dragged = qobject_cast<QToolBar*>(LYRDlgWidget(bars["B"]));
  qobject_cast<QMainWindow*>(LYRDlgWidget(main))->insertToolBarBreak(dragged);
  // Now B counts as moved by the user and A does not. C therefore joins A in the first row,
  // although B is the last bar.
  LYRDlgMainFace::Of(main)->toolBarPlaces->Moved(dragged);
  EXPECT_EQ(Rows(), "A | B");
  Make({"C"});
  EXPECT_EQ(Rows(), "A C | B");
  MoveByHand("A", LYRDlgBottom);
  EXPECT_EQ(Rows(), "C | B | A");
  LYRResetDialog();
  LYRInteractiveApplication::Get()->RestoreState();
  main = new LYRDlgDocument(nullptr, "Main", 0x10000);
  main->SetRectDimensions({0, 0, 500, 400});
  Make({"A", "B", "C"});
  main->SetVisibility(LYRDlgShown);
  EXPECT_EQ(Rows(), "C | B | A") << "at the next start";
  for (const auto& [name, bar] : bars) bar->CleanSettings();
}

TEST_F(ToolBarPlaces, ANewOneComesLastWhereTheUserHasMovedAll) {
  Make({"A", "B"});
  // The bars already stand at the top. Each goes to the end in turn, so the order stays A B, but
  // both now count as moved and C finds no unmoved bar to join.
  for (const char* bar : {"A", "B"}) MoveByHand(bar, LYRDlgTop);
  Make({"C"});
  EXPECT_EQ(Rows(), "A B C");
}

// The arrow of an icon box stands beside its icon in a horizontal toolbar, and in the corner of the icon in a vertical one.
TEST_F(ToolBarPlaces, GroupsFitIntoTheSideWhereTheyAreMoved) {
  Make({"Views"});
  auto* group = new LYRDlgIconBox(bars["Views"], "Group");
  new LYRDlgPushButton(group, "Front");
  // Measured while the bar is horizontal. The group must get narrower at the left and return to
  // exactly this width at the top.
  const int width = LYRDlgWidget(group)->sizeHint().width();
  MoveByHand("Views", LYRDlgLeft);
  EXPECT_LT(LYRDlgWidget(group)->sizeHint().width(), width);
  MoveByHand("Views", LYRDlgTop);
  EXPECT_EQ(LYRDlgWidget(group)->sizeHint().width(), width);
}

TEST_F(ToolBarPlaces, StandWhereTheUserHasPutThemLastUnlessHeHasPutThemElsewhereThere) {
  Make({"General"});
  const auto dockIn = [this](const char* context) {
    ChangeContext(context, {bars["General"]});
    return bars["General"]->GetDockState();
  };
  EXPECT_EQ(dockIn("Sketcher"), LYRDlgTop);
  dockIn("Drafting");
  // The user has moved the bar in Drafting only, so Sketcher follows, though it had the bar at the
  // top. After his move to the bottom in Sketcher, each of the two contexts keeps a choice of its
  // own.
  MoveByHand("General", LYRDlgLeft);
  EXPECT_EQ(dockIn("Sketcher"), LYRDlgLeft) << "also where it stood elsewhere before";
  MoveByHand("General", LYRDlgBottom);
  EXPECT_EQ(dockIn("Drafting"), LYRDlgLeft);
  LYRResetDialog();
  LYRInteractiveApplication::Get()->RestoreState();
  main = new LYRDlgDocument(nullptr, "Main", 0x10000);
  Make({"General"});
  EXPECT_EQ(bars["General"]->GetDockState(), LYRDlgBottom) << "at the next start";
  EXPECT_EQ(dockIn("Drafting"), LYRDlgLeft);
}

TEST_F(ToolBarPlaces, AFloatingOneComesBackWhereAScreenShowsIt) {
  Make({"Far"});
  bars["Far"]->SetDockState(LYRDlgFloating);
  ChangeContext("Sketcher", {bars["Far"]});
  bars["Far"]->SetRectPosition(5000, -900);  // on a screen that is no longer there
  // The bar is missing in Drafting and gets docked there, so that the return to Sketcher has to
  // bring back both the floating state and the position.
  ChangeContext("Drafting", {});
  bars["Far"]->SetDockState(LYRDlgTop);
  ChangeContext("Sketcher", {bars["Far"]});
  EXPECT_EQ(bars["Far"]->GetDockState(), LYRDlgFloating);
  const LYRDlgRect place = bars["Far"]->GetRectDimensions();
  EXPECT_TRUE(LYRDlgWidget(main)->screen()->geometry().contains({place.x, place.y})) << place.x << " " << place.y;
}

TEST_F(ToolBarPlaces, FloatingOnesLieFlat) {
  Make({"Side"}, 100, LYRDlgLeft);
  bars["Side"]->SetDockState(LYRDlgFloating);
  const LYRDlgRect place = bars["Side"]->GetRectDimensions();
  EXPECT_GT(place.width, place.height);
}

// A new floating toolbar is shown only once: window managers lose a window that is shown, hidden and shown again at once.
TEST_F(ToolBarPlaces, ANewFloatingOneComesOnce) {
  struct Eye : QObject {
    // Installed on the application, it sees the events of all its objects and counts those that
    // show a toolbar. Returning false lets the events go on to their receivers.
    bool eventFilter(QObject* object, QEvent* event) override {
      shown += event->type() == QEvent::Show && qobject_cast<QToolBar*>(object);
      return false;
    }
    int shown = 0;
  } eye;
  qApp->installEventFilter(&eye);
  Make({"Plain", "Filled"}, 100, LYRDlgFloating);
  bars["Filled"]->SetVisibility(LYRDlgHidden);
  // Neither bar has been shown so far. Asking for Filled shows it at once, which makes one; the
  // event loop then shows Plain, which makes two, and must not show Filled again.
  EXPECT_EQ(eye.shown, 0);
  bars["Filled"]->SetVisibility(LYRDlgShown);
  EXPECT_EQ(eye.shown, 1);
  QCoreApplication::processEvents();
  EXPECT_EQ(eye.shown, 2);
}

TEST_F(ToolBarPlaces, CloseUpWhenTheUserPullsOneOut) {
  Make({"A", "B", "C"});
  EXPECT_EQ(Rows(), "A B C");
  // C has to close the gap, so its left edge must end up where that of B was.
  const int place = bars["B"]->GetRectDimensions().x;
  PullOut("B");
  QTest::mouseRelease(LYRDlgWidget(main)->windowHandle(), Qt::LeftButton, {}, {200, 200});
  QCoreApplication::processEvents();
  EXPECT_EQ(bars["C"]->GetRectDimensions().x, place);
}

// The program may change the places during a drag. After the drag Qt lays out the window again, with the places from before.
TEST_F(ToolBarPlaces, ChangeWhileTheUserDragsOne) {
  Make({"A", "B", "C"});
  ChangeContext("Sketcher", {bars["A"], bars["B"], bars["C"]});
  QWindow* window = LYRDlgWidget(main)->windowHandle();
  const auto drag = [&] {
    bars["A"]->SetDockState(LYRDlgTop);  // becomes the last one at the top
    EXPECT_EQ(Rows(), "B C A");
    PullOut("A");
  };
  drag();
  // The first round changes the context while the mouse is still down. The bar must go on floating
  // although it is docked in the other context.
  ChangeContext("General", {bars["A"], bars["B"], bars["C"]});
  EXPECT_EQ(bars["A"]->GetDockState(), LYRDlgFloating) << "it stays in his hand";
  QTest::mouseRelease(window, Qt::LeftButton, {}, {200, 200});
  ChangeContext("Sketcher", {bars["A"], bars["B"], bars["C"]});
  drag();
  // The second round ends the bar during its drag. The release must not bring back a place for it,
  // and D simply follows B and C.
  End({"A"});
  QTest::mouseRelease(window, Qt::LeftButton, {}, {200, 200});
  Make({"D"});
  EXPECT_EQ(Rows(), "B C D");
}

// Switches to the context "Drafting" at each key: there the floating toolbar stands in the main window.
struct Drafting : LYRCommand {
  Drafting(LYRDlgDocument* window, LYRDialog* bar) : LYRCommand(nullptr, "Drafting"), main(window), toolBar(bar) {
    AddAnalyseNotificationCB(window, LYRDlgDocumentProtected::GetKeyboardEarlyNotification(window), &Drafting::Go);
  }
  void Go(LYRCommand*, LYRNotification*, void*) {
    for (int i = 0; i < 2; ++i)
      LYRDlgDocumentProtected::ChangeToolBarContext(main, &toolBar, 1, "Drafting");  // as the frame does
    LYRDlgDocumentProtected::SetKeyboardEventConsumedStatus(main, 1);
  }
  LYRDlgDocument* main;
  // Handed over by its address, as an array of one bar.
  LYRDialog* toolBar;
};

TEST_F(ToolBarPlaces, AKeyPressedInAFloatingOneMayDockIt) {
  Make({"General"});
  // Gives the bar a docked place in Drafting before it starts to float in Sketcher.
  ChangeContext("Drafting", {bars["General"]});
  ChangeContext("Sketcher", {bars["General"]});
  bars["General"]->SetDockState(LYRDlgFloating);
  QCoreApplication::processEvents();
  QWidget* window = LYRDlgWidget(bars["General"])->window();
  window->activateWindow();
  QCoreApplication::processEvents();
  const Drafting drafting(main, bars["General"]);
  // The key goes to the floating window, and the bar is docked while that key is still being
  // handled.
  QTest::keyClick(window->windowHandle(), Qt::Key_F6);
  QCoreApplication::processEvents();
  EXPECT_EQ(bars["General"]->GetDockState(), LYRDlgTop);
}

}  // namespace
