/*
 * Checks the windows of the dialog library: main windows, boxes, document windows in an MDI area,
 * and messages. A typical test builds a few windows, acts through Qt events as a user or through
 * calls as the program, and compares what Qt shows with what the library reports. Notifications
 * are gathered by an Ear, whose Take returns those heard since the last call as text, so an empty
 * string means silence. Activation, layout and focus partly settle in posted events, which is why
 * the calls of processEvents between the steps matter. Focus is compared by object name, which is
 * the name that the control was made with.
 */
#include <gtest/gtest.h>

#include <QAccessible>
#include <QApplication>
#include <QDialog>
#include <QMainWindow>
#include <QMdiArea>
#include <QMdiSubWindow>
#include <QPointer>
#include <QPushButton>
#include <QTest>
#include <QToolButton>
#include <QWindow>

#include "Ear.h"
#include "LYRDlgButtons.h"
#include "LYRDlgDecorator.h"
#include "LYRDlgDialog.h"
#include "LYRDlgDocument.h"
#include "LYRDlgEditor.h"
#include "LYRDlgKeysQt.h"
#include "LYRDlgLists.h"
#include "LYRDlgMenus.h"
#include "LYRDlgNotify.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgQt.h"
#include "LYRDlgToolBar.h"
#include "LYRDlgWindowFaceQt.h"
#include "LYRInteractiveApplication.h"
#include "LYRSettingRepository.h"
#include "PrintTexts.h"
#include "TestCatalogs.h"

// Googletest finds PrintTo through the namespace of the type, so it stands outside the unnamed
// namespace. A failed comparison then shows "10 20 900x700" instead of raw bytes.
static void PrintTo(const LYRDlgRect& r, std::ostream* out) { *out << r.x << ' ' << r.y << ' ' << r.width << 'x' << r.height; }

namespace {

// Returns a window that is shown and laid out. Tests that must add something before the window
// first appears build their own.
LYRDlgDocument* MainWindow() {
  auto* window = new LYRDlgDocument(nullptr, "Main", 0x10000);
  window->SetRectDimensions({10, 20, 900, 700});
  window->SetVisibility(LYRDlgShown);
  QCoreApplication::processEvents();
  return window;
}

// Dialogs made with this style are the ones that Active finds among the sub windows of the MDI
// area. The title equals the name, on which the checks of window titles rely.
LYRDlgDialog* DocumentWindow(LYRDialog* parent, const char* name) {
  auto* window = new LYRDlgDialog(parent, name, 0x24000);
  window->SetTitle(name);
  window->SetVisibility(LYRDlgShown);
  return window;
}

// Tells what Qt really shows, which includes the state of the parents. GetVisibility gives what
// was asked for, and the two may differ.
bool OnScreen(const LYRDialog* dialog) { return LYRDlgWidget(dialog)->isVisible(); }

// Plays the close button of the window. The library may treat this as a mere request, so the
// window can still be there afterwards.
void Close(const LYRDialog* dialog) { LYRDlgWidget(dialog)->close(); }

TEST(Windows, PlaceAndSizeComeBackAfterARestart) {
  const LYRDlgRect asked = {100, 120, 640, 480};
  LYRDlgRect last = {};
  for (int start = 0; start < 2; ++start) {
    auto* window = new LYRDlgDocument(nullptr, "Main", 0x10000);
    // The second round asks for what the first one measured. If the window frame were counted in
    // one direction only, the rectangle would drift from start to start.
    window->SetRectDimensions(start ? last : asked);
    window->SetVisibility(LYRDlgShown);
    QCoreApplication::processEvents();
    last = window->GetRectDimensions();
    // The handle keeps the object itself past its deletion, so that its rectangle can still be
    // read.
    const LYRHandle<LYRDlgDocument> alive = window;
    LYRDialogProtected::Deletion(window);
    EXPECT_EQ(alive->GetRectDimensions(), asked) << "after the end";
  }
}

TEST(Windows, APlaceThatNoScreenShowsIsMovedOntoOne) {
  auto* box = new LYRDlgDialog(nullptr, "Box");
  box->SetRectDimensions({5000, -900, 200, 100});
  box->SetVisibility(LYRDlgShown);
  // Looks at the middle of the top edge, 100 pixels into a box 200 wide, so a box brought back by
  // no more than its left corner would fail.
  EXPECT_TRUE(LYRDlgWidget(box)->screen()->geometry().contains({box->GetRectDimensions().x + 100, box->GetRectDimensions().y}));
}

TEST(Windows, AHiddenBoxHasItsRealSizeOneTurnLater) {
  Ear ear;
  auto* box = new LYRDlgDialog(nullptr, "Box", LYRDlgOK | LYRDlgCancel | LYRDlgApply);
  ear.Listen(box, {LYRDlgWindow::GetWindSizeNotification(), LYRDlgWindow::GetWindMoveNotification()});
  // The box is never shown here. One turn of the event loop must give it its size, and a
  // notification of the size but none of a move.
  QCoreApplication::processEvents();
  EXPECT_EQ(ear.Take(), "Box WindSize");
  // Three buttons side by side, each taken to be as wide as OK, are the least that a box with its
  // real layout can measure.
  const int buttons = 3 * LYRDlgWidget(box)->findChild<QPushButton*>("OK")->width();
  EXPECT_GT(box->GetRectDimensions().width, buttons);
  EXPECT_FALSE(OnScreen(box));
}

TEST(Windows, EditorsTakeTheirBoxesAlongButNotTheirDocuments) {
  auto* main = MainWindow();
  struct Editor {
    LYRDlgDecorator* decorator;
    LYRDlgDialog *document, *shown, *hidden;
  };
  const auto make = [main](const char* name) {
    auto* decorator = new LYRDlgDecorator(main, name);
    Editor editor = {decorator, DocumentWindow(decorator, name), new LYRDlgDialog(decorator, "Shown"),
                     new LYRDlgDialog(decorator, "Hidden")};
    // Three windows for each editor: a document, a box that is asked to show, and a box that is
    // not. The last one must stay away whatever the decorator does.
    editor.shown->SetVisibility(LYRDlgShown);  // appears only when its decorator shows
    return editor;
  };
  const Editor a = make("A"), b = make("B");
  // One character for each window, first those of A and then those of B, in the order document,
  // shown, hidden. "##.#.." means that A has its document and its box on the screen, and B its
  // document alone.
  const auto look = [&] {
    std::string seen;
    for (const Editor& editor : {a, b}) {
      for (LYRDlgDialog* window : {editor.document, editor.shown, editor.hidden}) seen += OnScreen(window) ? '#' : '.';
    }
    return seen;
  };
  EXPECT_EQ(look(), "#..#..");
  a.decorator->SetVisibility(LYRDlgShown);
  EXPECT_EQ(look(), "##.#..");
  a.decorator->SetVisibility(LYRDlgHidden);
  b.decorator->SetVisibility(LYRDlgShown);
  EXPECT_EQ(look(), "#..##.");
  // Hiding the decorator takes the box off the screen but leaves what was asked of it. That is how
  // the box can return below without another call.
  EXPECT_EQ(a.shown->GetVisibility(), LYRDlgShown);
  b.decorator->SetVisibility(LYRDlgHidden);
  a.decorator->SetVisibility(LYRDlgShown);
  EXPECT_EQ(look(), "##.#..");
}

TEST(Windows, BoxesAboutADocumentDoNotCoverEachOther) {
  auto* main = MainWindow();
  LYRDlgWidget(main)->resize(700, 500);
  auto* decorator = new LYRDlgDecorator(main, "Editor");
  decorator->SetVisibility(LYRDlgShown);
  const auto show = [&](const char* name) {
    auto* box = new LYRDlgDialog(decorator, name, LYRDlgClose);
    box->SetVisibility(LYRDlgShown);
    // The geometry with the window frame is compared, since a covered title bar would count as
    // overlapping too.
    return LYRDlgWidget(box)->frameGeometry();
  };
  const QRect first = show("First"), second = show("Second");
  EXPECT_FALSE(first.intersects(second));
  EXPECT_TRUE(LYRDlgWidget(main)->frameGeometry().contains(second));
}

TEST(Windows, ABoxCoversNoBar) {
  auto* main = MainWindow();
  auto* bar = new LYRDlgToolBar(main, "Bar", LYRDlgLeft);
  auto* box = new LYRDlgDialog(main, "Bars", LYRDlgClose);
  const LYRUnicodeString text = "A title that makes the bar and the box wide";  // a centered box would cover the bar
  (new LYRDlgLabel(bar, "Label"))->SetTitle(text);
  (new LYRDlgLabel(box, "Label"))->SetTitle(text);
  bar->SetVisibility(LYRDlgShown);
  // The bar must have its room before the box appears, because the box looks for its place in what
  // is left.
  QCoreApplication::processEvents();
  box->SetVisibility(LYRDlgShown);
  const auto* area = LYRDlgWidget(main)->findChild<QMdiArea*>();
  // The MDI area is what the bars leave free. It is mapped to the screen, as the frame geometry of
  // a window is given in screen coordinates.
  const QRect free(area->mapToGlobal(QPoint()), area->size());
  EXPECT_TRUE(free.contains(LYRDlgWidget(box)->frameGeometry()));
}

TEST(Windows, ABoxThatGetsMoreInsideStaysOnTheScreen) {
  auto* box = new LYRDlgDialog(MainWindow(), "Box", LYRDlgPanel);
  auto* label = new LYRDlgLabel(box, "Label");
  box->SetVisibility(LYRDlgShown);
  QWidget* widget = LYRDlgWidget(box);
  const QRect screen = widget->screen()->availableGeometry();
  // The right edge of a QRect is left + width - 1, so the bottom right of a rectangle at the
  // origin is its size less one. The box thus ends on the last pixel of the screen: with a width
  // of 200 and a screen that ends at 1919, it starts at 1720. Growth in either direction would
  // then push it out.
  widget->move(screen.bottomRight() - QRect({}, widget->frameGeometry().size()).bottomRight());
  label->SetTitle("It needs\nmuch more room than before");
  QCoreApplication::processEvents();
  EXPECT_TRUE(screen.contains(widget->frameGeometry()));
}

// The stored place of the box is outside of the screen, as after a change to a smaller one.
TEST(Windows, ABoxThatComesBackOntoTheScreenIsSeenAsAWhole) {
  constexpr int kBeyond[] = {5000, 300};
  // The key ends in the name of the dialog, and the place is written before the dialog is made, so
  // that the dialog can find it.
  LYRSettingRepository::GetRepository("Dialog")->WriteSetting("Box.Pad", kBeyond, 2);
  auto* box = new LYRDlgDialog(MainWindow(), "Pad", LYRDlgClose);
  QCoreApplication::processEvents();
  // Added after the box has had a turn to settle, so the place must suit the size at the moment of
  // showing and not the earlier one.
  new LYRDlgEditor(box, "Late");
  box->SetVisibility(LYRDlgShown);
  EXPECT_TRUE(LYRDlgWidget(box)->screen()->availableGeometry().contains(LYRDlgWidget(box)->frameGeometry()));
}

TEST(Windows, BoxesOpenOnTheScreenWhereverTheMainWindowStands) {
  auto* main = MainWindow();
  const QRect screen = LYRDlgWidget(main)->screen()->availableGeometry();
  // At the right, about 200 of the 900 pixels of the main window stay on the screen. At the left,
  // 300 of them are beyond the edge.
  for (const int x : {screen.right() - 200, screen.left() - 300}) {
    LYRDlgWidget(main)->move(x, screen.top());
    std::vector<LYRDlgDialog*> boxes;
    for (const char* name : {"First", "Second", "Third"}) {
      boxes.push_back(new LYRDlgDialog(main, name, LYRDlgOK));
      new LYRDlgEditor(boxes.back(), "Field");
      boxes.back()->SetVisibility(LYRDlgShown);
      EXPECT_TRUE(screen.contains(LYRDlgWidget(boxes.back())->frameGeometry())) << name << " " << x;
    }
    // The next round uses the same names and must start without boxes again.
    for (LYRDlgDialog* box : boxes) LYRDialogProtected::Deletion(box);
  }
}

TEST(Windows, APanelStaysAtHand) {
  Ear ear;
  auto* main = MainWindow();
  auto* panel = new LYRDlgDialog(main, "Panel", LYRDlgPanel);
  ear.Listen(panel, {LYRDlgWindow::GetWindCloseNotification(), LYRDlgDialog::GetMDIMinimizeNotification()});
  new LYRDlgEditor(panel, "InPanel");
  new LYRDlgEditor(new LYRDlgToolBar(main, "Bar"), "InBar");
  panel->SetVisibility(LYRDlgShown);
  // Activates the window in use before it minimizes the others, because that decides the meaning:
  // with the main window in use the panel just goes along, with the panel in use its own button
  // was pressed.
  const auto minimize = [](QWidget* used, std::initializer_list<QWidget*> minimized) {
    used->activateWindow();
    QCoreApplication::processEvents();
    for (QWidget* window : minimized) window->setWindowState(Qt::WindowMinimized);
    QCoreApplication::processEvents();
  };
  QWidget *tools = LYRDlgWidget(panel), *frame = LYRDlgWidget(main);
  minimize(frame, {frame, tools});
  EXPECT_EQ(ear.Take(), "") << "it goes with the main window";
  EXPECT_TRUE(frame->isMinimized() && tools->isMinimized());
  frame->showNormal();
  tools->showNormal();
  minimize(tools, {tools});
  EXPECT_EQ(ear.Take(), "Panel MDIMinimize");
  // A panel minimized by itself tells the program about the wish and comes back instead of going
  // away.
  EXPECT_FALSE(tools->isMinimized());
  QTest::keyClick(tools, Qt::Key_Escape);
  QCoreApplication::processEvents();
  EXPECT_EQ(ear.Take(), "") << "the keyboard goes back, the tools stay";
  EXPECT_TRUE(frame->isActiveWindow());
  std::string order;
  for (int i = 0; i < 4; ++i) {
    // F6 is sent to whichever window is active at that moment, since the focus moves between two
    // windows: the main window with its bar, and the panel.
    QTest::keyClick(QApplication::activeWindow(), Qt::Key_F6);
    QCoreApplication::processEvents();
    order += QApplication::focusWidget()->objectName().toStdString() + " ";
  }
  EXPECT_EQ(order, "InBar InPanel InBar InPanel ");
}

TEST(Windows, ClosingAndKeysOfABoxAreRequests) {
  Ear ear;
  auto* box = new LYRDlgDialog(nullptr, "Box", LYRDlgOK | LYRDlgCancel);
  auto* plain = new LYRDlgDialog(nullptr, "Plain");
  // One box has the buttons OK and Cancel, the other has none. The same keys therefore lead to
  // different notifications.
  for (LYRDlgDialog* sender : {box, plain}) {
    ear.Listen(sender, {LYRDlgDialog::GetDiaOKNotification(), LYRDlgDialog::GetDiaCANCELNotification(),
                        LYRDlgWindow::GetWindCloseNotification()});
    sender->SetVisibility(LYRDlgShown);
  }
  // The four actions and the four notifications match in order: closing, Escape, Return, and the
  // click on Cancel.
  Close(box);
  QTest::keyClick(LYRDlgWidget(box), Qt::Key_Escape);
  QTest::keyClick(LYRDlgWidget(box), Qt::Key_Return);
  QTest::mouseClick(LYRDlgWidget(box)->findChild<QPushButton*>("Cancel"), Qt::LeftButton);
  EXPECT_EQ(ear.Take(), "Box WindClose, Box DiaCANCEL, Box DiaOK, Box DiaCANCEL");
  // Without a Cancel button Escape asks for closing, and without an OK button Return does nothing.
  // Three actions therefore give two notifications.
  QTest::keyClick(LYRDlgWidget(plain), Qt::Key_Escape);
  QTest::keyClick(LYRDlgWidget(plain), Qt::Key_Return);
  Close(plain);
  EXPECT_EQ(ear.Take(), "Plain WindClose, Plain WindClose");
  // None of these requests closes a box. That is left to the program.
  EXPECT_TRUE(OnScreen(box) && OnScreen(plain));

  auto* list = new LYRDlgSelectorList(box, "List");
  list->SetLine("Line");
  list->SetSelect(0);
  // A line is selected, so Return could also activate it. Listening for that as well proves that
  // the key reaches the box alone.
  ear.Listen(list, {LYRDlgSelectorList::GetListActivateNotification()});
  QTest::keyClick(LYRDlgWidget(list), Qt::Key_Return);
  EXPECT_EQ(ear.Take(), "Box DiaOK") << "the list keeps nothing of that key";

  box->SetOKSensitivity(LYRDlgInsensitive);
  QTest::keyClick(LYRDlgWidget(box), Qt::Key_Return);
  EXPECT_EQ(ear.Take(), "");

  // A QPointer turns null when its widget is deleted. The assertion below makes sure that there
  // still is a widget to get the key, from which the released box must send nothing.
  const QPointer<QWidget> widget = LYRDlgWidget(box);  // Qt still sends it keys
  box->Release();
  ASSERT_TRUE(widget);
  QTest::keyClick(widget, Qt::Key_Escape);
  EXPECT_EQ(ear.Take(), "");
}

TEST(Windows, EnterPressesTheButtonToWhichTabHasLed) {
  Ear ear;
  auto* box = new LYRDlgDialog(nullptr, "Box", LYRDlgOK | LYRDlgCancel);
  auto* add = new LYRDlgPushButton(box, "Add");
  ear.Listen(box, {LYRDlgDialog::GetDiaOKNotification(), LYRDlgDialog::GetDiaCANCELNotification()});
  ear.Listen(add, {LYRDlgPushButton::GetPushBActivateNotification()});
  box->SetVisibility(LYRDlgShown);
  QCoreApplication::processEvents();
  const auto* ok = LYRDlgWidget(box)->findChild<QPushButton*>("OK");
  // Sends Return to the control that has the focus and tells who answered. The addition says
  // whether OK is the default button afterwards; if it is missing, the mark has moved to another
  // button.
  const auto pressEnter = [&] {
    QTest::keyClick(LYRDlgWidget(box)->focusWidget(), Qt::Key_Return);
    return ear.Take() + (ok->isDefault() ? ", OK is marked" : "");
  };
  EXPECT_EQ(pressEnter(), "Box DiaOK, OK is marked") << "not the first button";
  const auto tab = [&](int times) {
    for (int i = 0; i < times; ++i) QTest::keyClick(LYRDlgWidget(box)->focusWidget(), Qt::Key_Tab);
  };
  tab(2);  // from OK over Cancel to Add
  EXPECT_EQ(pressEnter(), "Add PushBActivate");
  // The round has three stations, so two steps lead from Add over OK to Cancel.
  tab(2);
  EXPECT_EQ(pressEnter(), "Box DiaCANCEL");
  QWidget other;
  other.show();
  // Leaves the box for another window and comes back. The focus must still count as led there by
  // the keyboard, so that Enter presses Cancel again.
  for (QWidget* window : {&other, LYRDlgWidget(box)}) {
    window->activateWindow();
    QCoreApplication::processEvents();
  }
  EXPECT_EQ(pressEnter(), "Box DiaCANCEL") << "who comes back goes on there";
  QTest::mouseClick(LYRDlgWidget(add), Qt::LeftButton);
  EXPECT_EQ(ear.Take(), "Add PushBActivate");
  EXPECT_EQ(pressEnter(), "Box DiaOK, OK is marked") << "a click leads nowhere";
}

TEST(Windows, EnterPressesTheButtonsOfToolbarsToo) {
  Ear ear;
  auto* main = MainWindow();
  auto* add = new LYRDlgPushButton(new LYRDlgToolBar(main, "Bar"), "Add");
  ear.Listen(add, {LYRDlgPushButton::GetPushBActivateNotification()});
  QCoreApplication::processEvents();
  LYRDlgWidget(add)->setFocus();
  // Qt sets this attribute on a window when the focus is moved by a key. setFocus does not, so the
  // test sets it to play the use of Tab.
  LYRDlgWidget(main)->setAttribute(Qt::WA_KeyboardFocusChange);
  // Return and the Enter key of the number pad are different keys for Qt, and the second one comes
  // with a modifier.
  for (const QKeyCombination key : {QKeyCombination(Qt::Key_Return), Qt::KeypadModifier | Qt::Key_Enter}) {
    QTest::keyClick(LYRDlgWidget(add), key.key(), key.keyboardModifiers());
    EXPECT_EQ(ear.Take(), "Add PushBActivate") << key.key();
  }
}

TEST(Windows, ABoxMayEndInItsOwnClick) {
  Ear ear;
  auto* box = new LYRDlgDialog(nullptr, "Box", LYRDlgOK);
  // The callback ends the box while Qt is still delivering the click to its button, so the code
  // behind the click must not use the box afterwards.
  ear.Listen(box, {LYRDlgDialog::GetDiaOKNotification()}, [box] { LYRDialogProtected::Deletion(box); });
  box->SetVisibility(LYRDlgShown);
  // A weak reference answers null once the box has ended. The plain pointer could not tell.
  const LYRWeak<LYRDlgDialog> alive(box);
  QTest::mouseClick(LYRDlgWidget(box)->findChild<QPushButton*>("OK"), Qt::LeftButton);
  EXPECT_EQ(alive.Get(), nullptr);
  EXPECT_EQ(ear.Take(), "Box DiaOK");
}

// Document windows

LYRDlgDialog* Active(LYRDlgDocument* main) {
  // Asks Qt and not the library which window is in front. The cast is unchecked, so it holds only
  // as long as the sub windows of the area are dialogs, as they are in these tests. Without an
  // active window the result is null.
  QMdiSubWindow* active = LYRDlgWidget(main)->findChild<QMdiArea*>()->activeSubWindow();
  return active ? static_cast<LYRDlgDialog*>(LYRDlgFromWidget(active)) : nullptr;
}

// Listens to everything that these tests expect from a document window, so an empty Take rules out
// all five notifications at once.
void ListenToDocument(Ear& ear, LYRDlgDialog* window) {
  ear.Listen(window, {LYRDlgDialog::GetMDIActivateNotification(), LYRDlgDialog::GetMDIMaximizeNotification(),
                      LYRDlgDialog::GetMDIMinimizeNotification(), LYRDlgDialog::GetMDIRestoreNotification(),
                      LYRDlgWindow::GetWindCloseNotification()});
}

TEST(Documents, OnlyTheUserIsNotified) {
  Ear ear;
  auto* main = MainWindow();
  LYRDlgDialog* windows[] = {DocumentWindow(main, "A"), DocumentWindow(main, "B"), DocumentWindow(main, "C")};
  const auto [a, b, c] = windows;
  for (LYRDlgDialog* window : windows) ListenToDocument(ear, window);
  main->MDITile(1);
  EXPECT_EQ(Active(main), c);
  main->MDIActivate(a);
  EXPECT_EQ(Active(main), a);
  EXPECT_EQ(ear.Take(), "");
  // With MDIActivate the caller names the window and hears nothing. Here the library picks the
  // neighbour, so the program is told which one it was.
  main->MDINext(a);
  EXPECT_EQ(ear.Take(), "B MDIActivate");
  main->MDIPrevious(b);
  EXPECT_EQ(ear.Take(), "A MDIActivate");
  // Hits the title bar, half way across and 8 pixels down, away from the buttons at its ends.
  QTest::mouseClick(LYRDlgWidget(c), Qt::LeftButton, {}, {LYRDlgWidget(c)->width() / 2, 8});
  EXPECT_EQ(ear.Take(), "C MDIActivate");
  EXPECT_EQ(Active(main), c);

  // Closing is a request, and this listener answers by hiding the window. C still exists, but the
  // step from it has to pass on to A.
  ear.Listen(c, {}, [c] { c->SetVisibility(LYRDlgHidden); });
  Close(c);
  EXPECT_EQ(ear.Take(), "C WindClose");
  main->MDINext(c);
  EXPECT_EQ(ear.Take(), "A MDIActivate") << "hidden windows are passed over";
}

TEST(Documents, ANewOneTakesTheFirstFreePlace) {
  auto* main = MainWindow();
  const auto open = [main](const char* name) {
    LYRDlgDialog* window = DocumentWindow(main, name);
    // Lets the window settle, so that the next one sees which places are taken.
    QCoreApplication::processEvents();
    return window;
  };
  LYRDlgDialog* first = open("A");
  const QPoint place = LYRDlgWidget(first)->pos();
  LYRDlgDialog* second = open("B");
  EXPECT_NE(LYRDlgWidget(second)->pos(), place);
  // Frees the first place while B keeps the second. A place chosen by the number of windows would
  // be the second one again, on top of B.
  LYRCommandDeletion(first);
  EXPECT_EQ(LYRDlgWidget(open("C"))->pos(), place) << "not on top of the second";
}

TEST(Documents, MaximizedMeansAllOfThem) {
  auto* main = MainWindow();
  // In a window title Qt takes [*] as the place for its mark of unsaved changes, and a doubled
  // [*][*] as the plain text. The widget must therefore have it doubled, while GetTitle returns it
  // as it was set.
  main->SetTitle("Dravo [*]");
  auto* a = DocumentWindow(main, "A");
  auto* b = DocumentWindow(main, "B");
  // Maximizing a window that is already maximized must change nothing.
  for (int again = 0; again < 2; ++again) main->MDIMaximize(a);
  EXPECT_TRUE(LYRDlgWidget(a)->isMaximized());
  main->MDIActivate(b);
  EXPECT_TRUE(LYRDlgWidget(b)->isMaximized());
  auto* c = DocumentWindow(main, "C");
  EXPECT_TRUE(LYRDlgWidget(c)->isMaximized()) << "a new one too";

  main->SetTitle(main->GetTitle() + " - Part");
  EXPECT_EQ(main->GetTitle(), "Dravo [*] - Part") << "no trace of the documents' titles";
  // C was opened last and gives its title to the main window. Minimizing and coming back must
  // neither lose that title nor add it a second time.
  for (const auto state : {Qt::WindowNoState, Qt::WindowMinimized, Qt::WindowNoState}) {
    LYRDlgWidget(main)->setWindowState(state);
    QCoreApplication::processEvents();
    EXPECT_EQ(LYRDlgWidget(main)->windowTitle(), "C - Dravo [*][*] - Part");
  }

  // Restoring one document takes all three out of the maximized state, and each has its own title
  // again.
  main->MDIRestore(b);
  EXPECT_EQ(LYRDlgWidget(main)->windowTitle(), "Dravo [*][*] - Part");
  for (LYRDlgDialog* window : {a, b, c}) {
    EXPECT_FALSE(LYRDlgWidget(window)->isMaximized());
    EXPECT_EQ(LYRDlgWidget(window)->windowTitle().toStdString(), window->GetName().CastToCharPtr());
  }
  main->MDIMinimize(b);
  // Arranging the windows must not open one that is minimized.
  main->MDICascade(0);
  EXPECT_TRUE(LYRDlgWidget(b)->isMinimized());
  main->MDIRestore(b);
  EXPECT_FALSE(LYRDlgWidget(b)->isMinimized());
}

TEST(Documents, LeaveTheLogoOfTheApplicationAsItWas) {
  TestCatalogs catalogs;
  // Twice as wide as high, so that a logo squeezed into a square icon would be noticed.
  catalogs.Write("Wide.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='80' height='40'><circle r='40'/></svg>");
  LYRInteractiveApplication::Get()->SetLogo("Wide");
  LYRDlgDocument* main = MainWindow();
  new LYRDlgBarMenu(main, "Menus");
  const auto* logo = LYRDlgWidget(main)->findChild<QToolButton*>("Logo");
  ASSERT_TRUE(logo);
  EXPECT_EQ(logo->iconSize().width(), 2 * logo->iconSize().height());

  LYRDlgDialog* first = DocumentWindow(main, "A");
  main->MDIMaximize(first);
  EXPECT_FALSE(logo->isVisible()) << "the buttons of the document stand there";
  LYRDlgDialog* second = DocumentWindow(main, "B");
  QCoreApplication::processEvents();
  main->MDIActivate(first);
  // The maximized document in front ends first, so the other one can take its place before it ends
  // too. The logo has to be back after both.
  for (LYRDlgDialog* document : {first, second}) LYRDialogProtected::Deletion(document);
  QCoreApplication::processEvents();
  EXPECT_TRUE(logo->isVisible());
}

TEST(Documents, TilesFillTheArea) {
  auto* main = MainWindow();
  LYRDlgDialog* windows[] = {DocumentWindow(main, "A"), DocumentWindow(main, "B"), DocumentWindow(main, "C")};
  const QSize area = LYRDlgWidget(main)->findChild<QMdiArea*>()->viewport()->size();
  // 0 puts the windows one above the other, 1 side by side. Each must begin where the sum of the
  // earlier ones ends, and the full sum must equal the area. A width of 1000 does not divide by
  // three, so the odd pixel must go to one of the windows and not be left over.
  for (int sideBySide : {0, 1}) {
    main->MDITile(sideBySide);
    int length = 0;
    for (LYRDlgDialog* window : windows) {
      const LYRDlgRect rect = window->GetRectDimensions();
      EXPECT_EQ(sideBySide ? rect.x : rect.y, length);
      EXPECT_EQ(sideBySide ? rect.height : rect.width, sideBySide ? area.height() : area.width());
      length += sideBySide ? rect.width : rect.height;
    }
    EXPECT_EQ(length, sideBySide ? area.width() : area.height());
  }
  constexpr int kGrid = 2;
  main->MDITile(kGrid);
  const int half = area.height() / 2;
  // Two windows share the upper row, and the third has the whole lower one. The second width is a
  // difference because of odd sizes: 901 splits into 450 and 451.
  EXPECT_EQ(windows[1]->GetRectDimensions(), (LYRDlgRect{area.width() / 2, 0, area.width() - area.width() / 2, half}));
  EXPECT_EQ(windows[2]->GetRectDimensions(), (LYRDlgRect{0, half, area.width(), area.height() - half}));
}

TEST(Documents, TilesFollowTheSizeOfTheArea) {
  auto* main = MainWindow();
  LYRDlgDialog* windows[] = {DocumentWindow(main, "A"), DocumentWindow(main, "B")};
  const auto* documents = LYRDlgWidget(main)->findChild<QMdiArea*>();
  main->MDITile(1);
  // The united rectangle of two QRects is the smallest one around both, so equality with the
  // viewport does not rule out overlapping. The second condition does.
  const auto fill = [&] {
    QCoreApplication::processEvents();
    const QRect both = LYRDlgWidget(windows[0])->geometry() | LYRDlgWidget(windows[1])->geometry();
    return both == documents->viewport()->rect() &&
           !LYRDlgWidget(windows[0])->geometry().intersects(LYRDlgWidget(windows[1])->geometry());
  };
  EXPECT_TRUE(fill());
  auto* bar = new LYRDlgToolBar(main, "Bar");
  new LYRDlgPushButton(bar, "Add");
  EXPECT_TRUE(fill()) << "beside a new bar";

  // Tiled with three windows, of which one then ends. At the next change of the area the two that
  // remain must share all of it.
  LYRDlgDialog* third = DocumentWindow(main, "C");
  main->MDITile(1);
  LYRDialogProtected::Deletion(third);
  bar->SetVisibility(LYRDlgHidden);
  EXPECT_TRUE(fill()) << "when another one has closed";
  bar->SetVisibility(LYRDlgShown);

  // The area changes while one document is maximized, so restoring it must use the new size and
  // not the tile from before.
  main->MDIMaximize(windows[0]);
  bar->SetVisibility(LYRDlgHidden);
  QCoreApplication::processEvents();
  main->MDIRestore(windows[0]);
  EXPECT_TRUE(fill()) << "one had the whole area meanwhile";

  // Moving a window by hand ends the tiling. From then on a change of the area must leave the
  // window where it was put.
  LYRDlgWidget(windows[0])->move(20, 20);
  const QRect place = LYRDlgWidget(windows[0])->geometry();
  bar->SetVisibility(LYRDlgShown);
  EXPECT_FALSE(fill());
  EXPECT_EQ(LYRDlgWidget(windows[0])->geometry(), place) << "the user has chosen it";
}

TEST(Boxes, KeysGoToTheFieldsFirst) {
  auto* box = new LYRDlgDialog(nullptr, "Box", LYRDlgOK | LYRDlgCancel);
  new LYRDlgLabel(box, "Label");
  for (const char* name : {"First", "Second"}) new LYRDlgEditor(box, name);
  box->SetVisibility(LYRDlgShown);
  QCoreApplication::processEvents();
  std::string order;
  // Notes the name of the focused control before it sends Tab. The label is missing in the result,
  // as it takes no keys.
  for (int i = 0; i < 4; ++i) {
    QWidget* focused = LYRDlgWidget(box)->focusWidget();
    order += focused->objectName().toStdString() + " ";
    QTest::keyClick(focused, Qt::Key_Tab);
  }
  EXPECT_EQ(order, "First Second OK Cancel ");
  // The four steps have led round to First again. One more leads to Second, so the last check
  // cannot pass merely because nothing has changed.
  QTest::keyClick(LYRDlgWidget(box)->focusWidget(), Qt::Key_Tab);
  for (const int visibility : {LYRDlgHidden, LYRDlgShown}) box->SetVisibility(visibility);
  EXPECT_EQ(LYRDlgWidget(box)->focusWidget()->objectName(), "First") << "when it opens again, too";
}

TEST(Boxes, KeysGoToFieldsThatComeAfterTheBox) {
  auto* box = new LYRDlgDialog(MainWindow(), "Box", LYRDlgOK);
  auto* frame = new LYRDlgFrame(box, "Frame");
  // The first editor of the box, but in a hidden frame, so the keys must pass it over.
  new LYRDlgEditor(frame, "Hidden");
  frame->SetVisibility(LYRDlgHidden);
  box->SetVisibility(LYRDlgShown);
  // These fields come after the box is shown, when it held no visible field. The focus has to be
  // decided again in the event loop.
  auto* field = new LYRDlgEditor(box, "Field");
  (new LYRDlgEditor(box, "Fixed"))->SetSensitivity(LYRDlgInsensitive);
  new LYRDlgEditor(box, "Next");
  QCoreApplication::processEvents();
  EXPECT_EQ(LYRDlgWidget(box)->focusWidget()->objectName(), "Field");
  box->SetVisibility(LYRDlgHidden);
  // Hidden while the box is closed. Fixed is insensitive, so Next is the first field that can take
  // the keys.
  field->SetVisibility(LYRDlgHidden);
  box->SetVisibility(LYRDlgShown);
  EXPECT_EQ(LYRDlgWidget(box)->focusWidget()->objectName(), "Next");

  auto* chosen = new LYRDlgDialog(MainWindow(), "Chosen", LYRDlgOK);
  chosen->SetVisibility(LYRDlgShown);
  new LYRDlgEditor(chosen, "First");
  (new LYRDlgEditor(chosen, "Second"))->Edit();
  QCoreApplication::processEvents();
  EXPECT_EQ(LYRDlgWidget(chosen)->focusWidget()->objectName(), "Second") << "the program wants it there";
}

TEST(Boxes, ThatNeedMoreRoomThanThereIsScrollAndKeepTheirButtonsInSight) {
  auto* box = new LYRDlgDialog(MainWindow(), "Box", LYRDlgOK);
  auto* field = new LYRDlgEditor(box, "Field");
  const QRect place = LYRDlgWidget(box)->screen()->availableGeometry();
  const QSize screen = place.size();
  // Twice the height of the screen cannot fit, while three quarters of its width can, so the box
  // needs to scroll in one direction only.
  LYRDlgWidget(field)->setMinimumSize(screen.width() * 3 / 4, 2 * screen.height());
  box->SetVisibility(LYRDlgShown);
  QCoreApplication::processEvents();
  EXPECT_TRUE(place.contains(LYRDlgWidget(box)->frameGeometry()));
  auto* ok = LYRDlgWidget(box)->findChild<QPushButton*>("OK");
  EXPECT_TRUE(LYRDlgWidget(box)->rect().contains(ok->geometry()));
  EXPECT_EQ(LYRDlgWidget(box)->focusWidget(), LYRDlgWidget(field));
  // The visible part is as wide as the whole field, so nothing is cut off at the side, not even by
  // a scroll bar.
  EXPECT_EQ(LYRDlgWidget(field)->visibleRegion().boundingRect().width(), LYRDlgWidget(field)->width()) << "upwards only";

  ok->setMinimumWidth(2 * screen.width());  // what does not scroll is too large, too
  QCoreApplication::processEvents();
  // Hides and shows the box so that it chooses its size anew, with a button that no screen can
  // hold.
  box->SetVisibility(LYRDlgHidden);
  box->SetVisibility(LYRDlgShown);
  EXPECT_TRUE(LYRDlgWidget(field)->isVisible());
}

TEST(Boxes, StandOverAViewThatHasTheWholeScreen) {
  auto* main = MainWindow();
  auto* box = new LYRDlgDialog(main, "Box", LYRDlgOK);
  // The transient parent is the window over which the window system keeps another one. Visibility
  // alone would not tell whether the box stands over the right window.
  const auto isOver = [box](QWidget* below) {
    return LYRDlgWidget(box)->isVisible() && LYRDlgWidget(box)->windowHandle()->transientParent() == below->windowHandle();
  };
  auto* question = new LYRDlgDialog(box, "Question", LYRDlgOK);
  QWidget view;
  // In the first round the box opens while the view fills the screen. In the second it is open
  // already, so nothing but the call can bring it over the view.
  for (const bool wasOpen : {false, true}) {
    view.showFullScreen();
    wasOpen ? LYRDlgTakeBoxesAlong() : box->SetVisibility(LYRDlgShown);
    EXPECT_TRUE(isOver(&view));
    question->SetVisibility(LYRDlgShown);
    // A box opened from another box stays over that one, not directly over the view.
    EXPECT_EQ(LYRDlgWidget(question)->windowHandle()->transientParent(), LYRDlgWidget(box)->windowHandle());
    view.hide();
    // With the view gone, the same call leads the box back to its main window.
    LYRDlgTakeBoxesAlong();
    EXPECT_TRUE(isOver(LYRDlgWidget(main)));
  }
}

// When a message closes, the desktop gives the focus to the window below. That must be the box that had it, not the document,
// where the next key might delete something.
TEST(Boxes, AMessageStandsOverTheBoxThatHasTheKeys) {
  auto* main = MainWindow();
  auto* box = new LYRDlgDialog(main, "Box", LYRDlgOK);
  box->SetVisibility(LYRDlgShown);
  // The list needs its type spelled out, since the pointers to a dialog and to a document would
  // not agree on one by themselves.
  for (LYRDialog* asker : std::initializer_list<LYRDialog*>{box, main}) {
    // The message belongs to the main window in both rounds. That it stands over the box in the
    // first one must come from the choice below.
    QWidget message(LYRDlgWidget(main), Qt::Dialog);
    LYRDlgChooseWindowBelow(message, LYRDlgWidget(asker));
    message.show();
    EXPECT_EQ(message.windowHandle()->transientParent(), LYRDlgWidget(asker)->windowHandle());
  }
}

TEST(Boxes, FieldsAreReadOutByTheLabelsBeforeThem) {
  auto* box = new LYRDlgDialog(nullptr, "Box", LYRDlgOK);
  std::vector<LYRDialog*> controls;
  const auto addLabel = [box](const char* title) {
    auto* label = new LYRDlgLabel(box, "Label");
    label->SetTitle(title);
    return label;
  };
  constexpr const char* kInRows[] = {"From:", "To:"};  // here both labels are made before the fields
  // Label and field share a grid row here, and the row must join them: by order of creation, "To:"
  // would stand before both fields.
  for (int row : {0, 1}) addLabel(kInRows[row])->SetGridConstraints(row, 0, 1, 1, 0);
  for (int row : {0, 1}) {
    controls.push_back(new LYRDlgEditor(box, "Field"));
    controls.back()->SetGridConstraints(row, 1, 1, 1, 0);
  }
  // These have no place in the grid, so the label made just before a field names it. The & must be
  // read as plain text and not vanish as the mark of a shortcut key.
  for (const char* title : {"A:", "B & C:"}) {
    addLabel(title);
    controls.push_back(new LYRDlgEditor(box, "Field"));
  }
  auto* icon = new LYRDlgPushButton(box, "Clear");
  icon->SetIconName("I_Undo");
  // The button shows an icon and has no title, so its short help has to serve as its name.
  icon->SetShortHelp("Clears both");
  controls.push_back(icon);
  box->SetVisibility(LYRDlgShown);
  QCoreApplication::processEvents();
  std::string names;
  for (const LYRDialog* control : controls)
    names += QAccessible::queryAccessibleInterface(LYRDlgWidget(control))->text(QAccessible::Name).toStdString() + " ";
  EXPECT_EQ(names, "From: To: A: B & C: Clears both ");
}

TEST(Documents, TabLeavesTheOneInFrontAndEntersNoneBehind) {
  auto* main = new LYRDlgDocument(nullptr, "Main", 0x10000);
  main->SetRectDimensions({10, 20, 900, 700});
  new LYRDlgEditor(new LYRDlgToolBar(main, "Bar"), "InBar");
  LYRDlgDialog* window = nullptr;
  // Afterwards window points to the one made last, Front, which is then maximized and gets the
  // keys.
  for (const char* name : {"Behind", "Front"}) {
    window = new LYRDlgDialog(main, name, 0x24000);
    for (const char* field : {"First", "Second"}) new LYRDlgEditor(window, LYRString(name) + field);
    window->SetVisibility(LYRDlgShown);
  }
  main->SetVisibility(LYRDlgShown);
  main->MDIMaximize(window);
  QCoreApplication::processEvents();
  LYRDlgWidget(window->GetChild(0))->setFocus();
  std::string order;
  // The name is noted before the key is sent. Three Tabs lead from FrontFirst over FrontSecond and
  // InBar back to FrontFirst, then F6 leads to InBar. The goal of the last F6 is not noted. No
  // field of Behind may turn up.
  for (const Qt::Key key : {Qt::Key_Tab, Qt::Key_Tab, Qt::Key_Tab, Qt::Key_F6, Qt::Key_F6}) {
    QWidget* focused = LYRDlgWidget(main)->focusWidget();
    order += focused->objectName().toStdString() + " ";
    QTest::keyClick(focused, key);
  }
  EXPECT_EQ(order, "FrontFirst FrontSecond InBar FrontFirst InBar ");

  LYRDlgShowKeys(LYRDlgWidget(main), false);  // hides the focus frame, as a click does
  QTest::keyClick(LYRDlgWidget(main)->focusWidget(), Qt::Key_F6);
  EXPECT_TRUE(LYRDlgWidget(main)->testAttribute(Qt::WA_KeyboardFocusChange)) << "F6 shows where it leads, without Tab";
}

TEST(Documents, TakeTheKeysFromTheMenuBar) {
  auto* main = MainWindow();
  auto* menus = new LYRDlgBarMenu(main, "Menus");
  LYRDlgWidget(new LYRDlgEditor(DocumentWindow(main, "Document"), "Field"))->setFocus();
  QCoreApplication::processEvents();
  LYRDlgWidget(menus)->setFocus();  // as from a floating toolbar: Qt knows no former focus in this window
  QTest::keyClick(LYRDlgWidget(menus), Qt::Key_Escape);
  EXPECT_EQ(LYRDlgWidget(main)->focusWidget()->objectName(), "Field");
}

TEST(Documents, LeaveTheKeysWhereTheyWereWhenTheUserComesBackFromAnotherProgram) {
  auto* main = MainWindow();
  auto* field = new LYRDlgEditor(new LYRDlgToolBar(main, "Bar"), "InBar");
  for (const char* name : {"First", "Second"}) {
    LYRDlgDialog* document = DocumentWindow(main, name);
    new LYRDlgEditor(document, LYRString("Beside") + name);
    // Each document has a plain field and a viewer. The viewer gets the keys when its document
    // comes to the front, which explains InSecond before any call of setFocus.
    LYRDlgDialogProtected::SetViewer(document, new LYRDlgEditor(document, LYRString("In") + name));
  }
  QCoreApplication::processEvents();
  QWidget other;
  other.show();
  const auto goAndComeBack = [&] {
    other.activateWindow();
    QCoreApplication::processEvents();
    // Both windows belong to this process, so Qt sees no change of program when one is activated
    // after the other. The two events are sent by hand to play it.
    for (const QEvent::Type type : {QEvent::ApplicationDeactivate, QEvent::ApplicationActivate}) {
      QEvent event(type);
      QCoreApplication::sendEvent(qApp, &event);
    }
    LYRDlgWidget(main)->activateWindow();
    QCoreApplication::processEvents();
    return LYRDlgWidget(main)->focusWidget()->objectName().toStdString();
  };
  EXPECT_EQ(goAndComeBack(), "InSecond");
  LYRDlgWidget(main)->findChild<QWidget*>("BesideSecond")->setFocus();
  EXPECT_EQ(goAndComeBack(), "BesideSecond");
  LYRDlgWidget(field)->setFocus();
  EXPECT_EQ(goAndComeBack(), "InBar");
  // The keys were in the toolbar before this. A change of documents must still take them to the
  // viewer of the new one.
  LYRDlgWidget(main)->findChild<QMdiArea*>()->activateNextSubWindow();
  QCoreApplication::processEvents();
  EXPECT_EQ(LYRDlgWidget(main)->focusWidget()->objectName(), "InFirst") << "another document takes them";
}

TEST(Documents, TheProgramHearsWhichOneComesBackToTheFront) {
  Ear ear;
  auto* main = MainWindow();
  LYRDlgDialog* documents[] = {DocumentWindow(main, "A"), DocumentWindow(main, "B")};
  for (LYRDlgDialog* document : documents) {
    LYRDlgDialogProtected::SetViewer(document, new LYRDlgEditor(document, "Viewer"));
    ListenToDocument(ear, document);
  }
  QWidget other, view;  // `view` plays the view of B, which comes back from the whole screen later
  // Through the proxy, a request for the focus on this viewer goes to view, which is a window of
  // its own. The main window cannot give the keys to B in this way.
  LYRDlgWidget(documents[1])->findChild<QWidget*>("Viewer")->setFocusProxy(&view);
  other.show();
  other.activateWindow();
  QCoreApplication::processEvents();
  // The other window is active during these calls, and B is the last one asked for. The calls
  // themselves must stay silent.
  for (LYRDlgDialog* document : documents) main->MDIActivate(document);
  EXPECT_EQ(ear.Take(), "");
  LYRDlgWidget(main)->activateWindow();
  QCoreApplication::processEvents();
  EXPECT_EQ(Active(main), documents[0]) << "the keys were there";
  // The program had asked for B, so it has to be told that A is in front.
  EXPECT_EQ(ear.Take(), "A MDIActivate");
}

TEST(Documents, TheLastOneClosedBehindABoxLeavesItsKeysToNoBar) {
  auto* main = MainWindow();
  new LYRDlgEditor(new LYRDlgToolBar(main, "Bar"), "InBar");
  auto* document = DocumentWindow(main, "Last");
  LYRDlgWidget(new LYRDlgEditor(document, "Field"))->setFocus();
  auto* box = new LYRDlgDialog(main, "Box", LYRDlgOK);
  box->SetVisibility(LYRDlgShown);
  LYRDlgWidget(box)->activateWindow();
  // The document ends while the box is the active window, and the box one turn later. Each request
  // takes effect in the event loop, hence the events before each one and after the loop.
  for (LYRDlgDialog* closed : {document, box}) {
    QCoreApplication::processEvents();
    closed->RequestDelayedDestruction();
  }
  QCoreApplication::processEvents();
  LYRDlgWidget(main)->activateWindow();
  QCoreApplication::processEvents();
  const QWidget* focused = LYRDlgWidget(main)->focusWidget();
  // No focus at all is accepted too. What must not happen is that the bar inherits the keys.
  EXPECT_TRUE(!focused || focused->objectName() != "InBar");
}

TEST(Documents, EscapeLeadsBackToAViewThatHasTheWholeScreen) {
  auto* main = MainWindow();
  QWidget* inBar = LYRDlgWidget(new LYRDlgEditor(new LYRDlgToolBar(main, "Bar"), "InBar"));
  auto* document = DocumentWindow(main, "Document");
  LYRDlgWidget(new LYRDlgEditor(document, "Field"))->setFocus();
  auto* viewer = new LYRDlgFrame(document, "Viewer");
  LYRDlgDialogProtected::SetViewer(document, viewer);
  QWidget view;
  view.setFocusPolicy(Qt::StrongFocus);
  // The keys of the viewer go to the view, which fills the screen as a window apart from the main
  // window.
  LYRDlgWidget(viewer)->setFocusProxy(&view);
  view.showFullScreen();
  LYRDlgWidget(main)->activateWindow();
  QCoreApplication::processEvents();
  inBar->setFocus();
  QTest::keyClick(inBar, Qt::Key_Escape);
  QCoreApplication::processEvents();
  EXPECT_EQ(QApplication::focusWidget(), &view);
  // The main window keeps its own note of the last focused child, even while another window has
  // the keys. That note must have left the bar as well.
  EXPECT_NE(LYRDlgWidget(main)->focusWidget(), inBar) << "nor has the bar the keys when the screen is given back";
}

TEST(Documents, ShowAsAskedWhenTheMainWindowComesBack) {
  auto* main = MainWindow();
  auto* a = DocumentWindow(main, "A");
  auto* b = DocumentWindow(main, "B");
  b->SetVisibility(LYRDlgHidden);
  main->SetVisibility(LYRDlgHidden);
  // While the main window is hidden, both documents are switched to the opposite of what they
  // showed before. Bringing back the old picture would therefore fail both checks.
  a->SetVisibility(LYRDlgHidden);
  b->SetVisibility(LYRDlgShown);
  main->SetVisibility(LYRDlgShown);
  EXPECT_FALSE(OnScreen(a));
  EXPECT_TRUE(OnScreen(b));
}

static void MinimizeForAMoment(LYRDlgDocument* main) {
  for (const auto state : {Qt::WindowMinimized, Qt::WindowNoState}) {  // the main window keeps the focus all the time
    QWindow* window = LYRDlgWidget(main)->windowHandle();
    // The event carries the state from before, so it has to be built before the state changes. It
    // is sent by hand in place of the window system.
    QWindowStateChangeEvent event(window->windowStates());
    window->setWindowStates(state);
    QCoreApplication::sendEvent(window, &event);
    QCoreApplication::processEvents();
  }
}

TEST(Documents, OneStaysInFrontWhenTheMainWindowIsMinimizedForAMoment) {
  auto* main = MainWindow();
  DocumentWindow(main, "A");
  auto* b = DocumentWindow(main, "B");
  MinimizeForAMoment(main);
  EXPECT_EQ(Active(main), b);
}

TEST(Boxes, OpenAlsoWhenTheMainWindowHasBeenMinimized) {
  auto* main = MainWindow();
  auto* box = new LYRDlgDialog(main, "Box");
  LYRDlgWidget(box)->winId();  // as a message that blocks the other windows does
  MinimizeForAMoment(main);
  box->SetVisibility(LYRDlgShown);
  EXPECT_TRUE(LYRDlgWidget(box)->isVisible());
}

TEST(Documents, StandWhereTheirRectanglesSay) {
  auto* main = new LYRDlgDocument(nullptr, "Main", 0x10000);
  main->SetRectDimensions({0, 0, 900, 700});
  const LYRDlgRect rect = {30, 40, 300, 200};
  // One document is placed before the main window first appears, the other afterwards. Both have
  // to report exactly the rectangle that they were given.
  auto* before = new LYRDlgDialog(main, "Before", 0x24000);
  before->SetRectDimensions(rect);
  before->SetVisibility(LYRDlgShown);
  main->SetVisibility(LYRDlgShown);
  auto* after = new LYRDlgDialog(main, "After", 0x24000);
  after->SetRectDimensions(rect);
  after->SetVisibility(LYRDlgShown);
  QCoreApplication::processEvents();
  for (LYRDlgDialog* window : {before, after}) EXPECT_EQ(window->GetRectDimensions(), rect) << window->GetName().CastToCharPtr();
}

// Messages

TEST(Messages, BlockedOnesAnswerWithoutBeingSeen) {
  {
    // While this object exists, messages are answered with 1 and recorded. The block ends it, so
    // the cases below find no answer prepared.
    LYRDlgNotifyAnswer yes(1);
    EXPECT_EQ(LYRMessageBox("R&D <b>x</b>", "Title", LYRDlgYesNo | LYRDlgOKCancel), 1);
    ASSERT_EQ(yes.shown.Size(), 1);
    // The list counts from 1. The text must arrive as it was given, with its markup characters
    // untouched.
    EXPECT_EQ(yes.shown[1].text, "R&D <b>x</b>");
  }
  // Answers count the buttons from 1, and the last one is expected: 1 for a single button, 2 for
  // No or for Cancel after OK, 3 for Cancel after Yes and No.
  struct {
    LYRDlgStyle style;
    int closed;
  } const cases[] = {{0, 1}, {LYRDlgOKCancel, 2}, {LYRDlgYesNo, 2}, {LYRDlgYesNo | LYRDlgOKCancel, 3}};
  for (const auto& [style, closed] : cases) {
    // Capturing starts before the call, because an unanswered message writes its title and text to
    // the standard error stream at once.
    testing::internal::CaptureStderr();
    EXPECT_EQ(LYRMessageBox("Overwrite?", "Save", style), closed) << "nobody there, nobody consents";
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "Save: Overwrite?\n");
  }
}

TEST(Messages, ShownBesideTheProgramTheyNotify) {
  Ear ear;
  auto* message = new LYRDlgNotify(nullptr, "Message", LYRDlgYesNo);
  ear.Listen(message, {LYRDlgNotify::GetNotifyYesNotification(), LYRDlgNotify::GetNotifyNoNotification(),
                       LYRDlgWindow::GetWindCloseNotification()});
  message->SetVisibility(LYRDlgShown);
  // The message stays open after the first button, so the second can be pressed too. Escape and
  // closing then both arrive as a request to close, as there is no Cancel button.
  for (const char* button : {"Yes", "No"}) {
    QTest::mouseClick(LYRDlgWidget(message)->findChild<QPushButton*>(button), Qt::LeftButton);
  }
  QTest::keyClick(LYRDlgWidget(message), Qt::Key_Escape);
  Close(message);
  EXPECT_EQ(ear.Take(), "Message NotifyYes, Message NotifyNo, Message WindClose, Message WindClose");
  EXPECT_TRUE(OnScreen(message));
}

TEST(Messages, ButtonsSayWhatTheyDo) {
  auto* message = new LYRDlgNotify(nullptr, "Message", LYRDlgYesNo | LYRDlgOKCancel);
  // The semicolon separates the titles, which go to the buttons in order. The third button gets
  // none and keeps its own. The 2 makes the second button the default one.
  message->SetButtons("Write Over;Other Name", 2);
  message->SetVisibility(LYRDlgShown);
  std::string seen;
  for (const char* name : {"Yes", "No", "Cancel"}) {
    // Buttons are found by their fixed names, which stay the same when their titles change.
    const auto* button = LYRDlgWidget(message)->findChild<QPushButton*>(name);
    seen += button->text().toStdString() + (button->isDefault() ? " (Enter), " : ", ");
  }
  EXPECT_EQ(seen, "&Write Over, &Other Name (Enter), Cancel, ");
}

}  // namespace
