/*
 * Drives buttons, icon boxes, bars, editors, combos and lists through the Qt widgets behind them
 * and checks what the program gets to hear. Most tests build a window or box, connect a control to
 * an Ear, send mouse, key, focus or accessibility events to the widget from LYRDlgWidget, and
 * compare the text from Ear::Take. Take also empties the record, so an expectation covers just
 * what happened since the Take before it, and the order of steps matters. A recurring rule is that
 * a user's change is told while the same change by the program mostly stays silent. Some tests
 * change state of the whole process, such as the default locale or a setting, and set it again at
 * their end.
 */
#include <gtest/gtest.h>

#include <QAbstractItemView>
#include <QAccessible>
#include <QCheckBox>
#include <QComboBox>
#include <QCompleter>
#include <QHelpEvent>
#include <QLabel>
#include <QLineEdit>
#include <QListWidget>
#include <QMainWindow>
#include <QPlainTextEdit>
#include <QStatusBar>
#include <QTest>
#include <QTextDocumentFragment>
#include <QToolBar>
#include <QToolButton>
#include <QToolTip>
#include <QTreeWidget>

#include "Ear.h"
#include "LYRDlgButtons.h"
#include "LYRDlgCombo.h"
#include "LYRDlgDialog.h"
#include "LYRDlgDocument.h"
#include "LYRDlgEditor.h"
#include "LYRDlgIconBox.h"
#include "LYRDlgLists.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgQt.h"
#include "LYRDlgStatusBar.h"
#include "LYRDlgToolBar.h"
#include "LYRSettingRepository.h"
#include "PrintTexts.h"

namespace {

// The size is set before the visibility, so the window has its final rectangle when it first
// shows. Passing LYRDlgHidden lets a test look at bars before their window is on the screen.
LYRDlgDocument* MainWindow(int visibility = LYRDlgShown) {
  auto* window = new LYRDlgDocument(nullptr, "Main", 0x10000);
  window->SetRectDimensions({0, 0, 600, 400});
  window->SetVisibility(visibility);
  return window;
}

// The box shows while it is still empty, so controls added to it join a visible dialog. A test
// that needs its controls in place before the box appears has to build the LYRDlgDialog itself.
LYRDlgDialog* Box() {
  auto* box = new LYRDlgDialog(nullptr, "Box");
  box->SetVisibility(LYRDlgShown);
  return box;
}

// QTest presses and releases in the middle of the widget when no position is given. On an icon box
// that hits the shown button and not the arrow at its edge, which the tests press by an explicit
// position.
void Click(const LYRDialog* dialog) { QTest::mouseClick(LYRDlgWidget(dialog), Qt::LeftButton); }

// Buttons

TEST(Buttons, AClickMayRebuildTheWholeToolBar) {
  Ear ear;
  auto* window = MainWindow();
  LYRDlgToolBar* bar = nullptr;
  LYRDlgPushButton* button = nullptr;
  // A std::function with a name is needed because the lambda hands itself to Listen, so that the
  // new button rebuilds the bar as well. On the first call bar is null and nothing is deleted.
  const std::function<void()> build = [&] {
    if (bar) LYRDialogProtected::Deletion(bar);
    bar = new LYRDlgToolBar(window, "Bar");
    button = new LYRDlgPushButton(bar, "Button");
    ear.Listen(button, {LYRDlgPushButton::GetPushBActivateNotification()}, build);
  };
  build();
  for (int i = 0; i < 2; ++i) {
    Click(button);
    EXPECT_EQ(ear.Take(), "Button PushBActivate");
    // One child means that the old bar has left the window before the check. Were it kept, the
    // count would be 2 after the first click and 3 after the second.
    EXPECT_EQ(window->GetChildCount(), 1);
  }
}

TEST(Buttons, TheSecondClickOfADoubleClickRepeats) {
  Ear ear;
  LYRDialog* const bar = new LYRDlgToolBar(MainWindow(), "Bar");
  // The same rule is checked for a button in a toolbar and for a draggable one in a box.
  for (auto* button : {new LYRDlgCheckButton(bar, "Button"), new LYRDlgCheckButton(Box(), "Button", LYRDlgDraggable)}) {
    ear.Listen(button, {LYRDlgCheckButton::GetChkBModifyNotification(), LYRDlgCheckButton::GetChkBDoubleClickNotification()});
    Click(button);
    // The first click has switched the button on. The second must tell ChkBDoubleClick instead of
    // switching again, or a second ChkBModify would appear and the state would be off. The release
    // is sent separately to complete the click before the results are read.
    QTest::mouseDClick(LYRDlgWidget(button), Qt::LeftButton);
    QTest::mouseRelease(LYRDlgWidget(button), Qt::LeftButton);
    EXPECT_EQ(ear.Take(), "Button ChkBModify, Button ChkBDoubleClick");
    EXPECT_EQ(button->GetState(), LYRDlgCheckOn);
  }
}

// The click opens a box from the listener. Then the main window becomes active again and the
// second click arrives at the button, after which the box must still end up as the active window.
// Events are processed after both steps because activation passes through the event queue.
TEST(Buttons, ABoxKeepsTheKeyboardWhenItsButtonIsClickedTwice) {
  Ear ear;
  auto* window = MainWindow();
  auto* button = new LYRDlgCheckButton(new LYRDlgToolBar(window, "Bar"), "Button");
  const LYRDialog* box = nullptr;
  ear.Listen(button, {LYRDlgCheckButton::GetChkBModifyNotification()}, [&] { box = Box(); });
  Click(button);
  LYRDlgWidget(window)->activateWindow();  // the desktop does so before the second click
  QCoreApplication::processEvents();
  QTest::mouseDClick(LYRDlgWidget(button), Qt::LeftButton);
  QCoreApplication::processEvents();
  EXPECT_EQ(QApplication::activeWindow(), LYRDlgWidget(box));
}

TEST(Buttons, RadioButtonsOfOneParentExcludeEachOther) {
  Ear ear;
  auto* box = Box();
  std::vector<LYRDlgRadioButton*> buttons;
  for (const char* name : {"a", "b"}) {
    buttons.push_back(new LYRDlgRadioButton(box, name));
    // The index is captured by copy and the vector by reference, so each listener finds its own
    // button even after the vector has grown.
    ear.Listen(buttons.back(), {LYRDlgRadioButton::GetRadBModifyNotification()},
               [&, i = buttons.size() - 1] { ear.Note(buttons[i]->GetState() == LYRDlgCheckOn ? "on" : "off"); });
  }
  // Switching a button on by the program is not told, but it gives the next click a button to
  // switch off.
  buttons[0]->SetState(LYRDlgCheckOn);
  EXPECT_EQ(ear.Take(), "");
  static_cast<QAbstractButton*>(LYRDlgWidget(buttons[1]))->click();
  // The button that goes off is told first and already reports off when its listener runs. The one
  // that was clicked follows and reports on.
  EXPECT_EQ(ear.Take(), "a RadBModify, off, b RadBModify, on");
  // A radio button that is on stays on when it is clicked again, and as nothing changes nothing is
  // told.
  static_cast<QAbstractButton*>(LYRDlgWidget(buttons[1]))->click();
  EXPECT_EQ(ear.Take(), "");
  EXPECT_EQ(buttons[1]->GetState(), LYRDlgCheckOn);
}

TEST(Buttons, AssistiveTechnologySwitchesThemAsAClickDoes) {
  Ear ear;
  auto* check = new LYRDlgCheckButton(new LYRDlgToolBar(MainWindow(), "Bar"), "Check");
  auto* box = Box();
  auto* first = new LYRDlgRadioButton(box, "First");
  auto* second = new LYRDlgRadioButton(box, "Second");
  first->SetState(LYRDlgCheckOn);
  ear.Listen(check, {LYRDlgCheckButton::GetChkBModifyNotification()});
  for (LYRDialog* radio : {first, second}) ear.Listen(radio, {LYRDlgRadioButton::GetRadBModifyNotification()});
  // Performs the toggle action that a screen reader would use, then processes events before it
  // reads the record, so a notification that waits in the queue is counted too.
  const auto toggle = [&ear](const LYRDialog* button) {
    QAccessible::queryAccessibleInterface(LYRDlgWidget(button))
        ->actionInterface()
        ->doAction(QAccessibleActionInterface::toggleAction());
    QCoreApplication::processEvents();
    return ear.Take();
  };
  EXPECT_EQ(toggle(check), "Check ChkBModify");
  EXPECT_EQ(check->GetState(), LYRDlgCheckOn);
  EXPECT_EQ(toggle(check), "Check ChkBModify");
  EXPECT_EQ(check->GetState(), LYRDlgCheckOff);
  // Toggling the second radio button tells both, in the order in which a click tells them: first
  // the one that goes off, then the one that goes on.
  EXPECT_EQ(toggle(second), "First RadBModify, Second RadBModify");
  EXPECT_EQ(second->GetState(), LYRDlgCheckOn);

  static_cast<QAbstractButton*>(LYRDlgWidget(check))->click();  // Enter and icon boxes do so
  QCoreApplication::processEvents();
  EXPECT_EQ(ear.Take(), "Check ChkBModify");

  // Being read out as a push button must not make the program's own SetState look like a user's
  // toggle. The queue is emptied before the check so that a late notification would be caught.
  check->ReadOutAsPushButton();
  check->SetState(LYRDlgCheckOn);
  QCoreApplication::processEvents();
  EXPECT_EQ(ear.Take(), "") << "by the program";
}

TEST(Buttons, WithoutAPictureTheyShowATitle) {
  auto* bar = new LYRDlgToolBar(MainWindow(), "Bar");
  // Without a usable picture a button shows its title, or its name when no title was set. The
  // ampersand of "R&D" is doubled because Qt takes a single one in a button text as the mark of a
  // shortcut key. With a picture the text stays empty unless LYRDlgWithText asks for it.
  const struct {
    const char *icon, *title;
    LYRDlgStyle style;
    const char* shown;
  } cases[] = {{"", nullptr, 0, "Button"},
               {"no such picture", "R&D <b>", 0, "R&&D <b>"},
               {"document-open", "Open", 0, ""},
               {"document-open", "Open", LYRDlgWithText, "Open"}};
  for (const auto& c : cases) {
    auto* button = new LYRDlgPushButton(bar, "Button", c.style);
    button->SetIconName(c.icon);
    // A null title means that SetTitle is not called at all, which differs from setting an empty
    // one and is what lets the name show.
    if (c.title) button->SetTitle(c.title);
    EXPECT_EQ(static_cast<QToolButton*>(LYRDlgWidget(button))->text().toStdString(), c.shown);
  }
}

TEST(Buttons, OfAToolbarComeBackAsUnusableAsTheyWent) {
  auto* button = new LYRDlgPushButton(new LYRDlgToolBar(MainWindow(), "Bar"), "Button");
  button->SetSensitivity(LYRDlgInsensitive);
  // The button is made insensitive first, so showing it again is the step that could enable it by
  // mistake.
  for (const int visibility : {LYRDlgHidden, LYRDlgShown}) button->SetVisibility(visibility);
  EXPECT_FALSE(LYRDlgWidget(button)->isEnabled());
}

// The listeners of the children note GetSelect while they run. The 1 between the two notifications
// therefore proves that the box had its new selection before the child was told, and that the box
// itself is told last.
TEST(IconBoxes, AClickSelectsThenTellsTheChildThenTheBox) {
  Ear ear;
  auto* box = new LYRDlgIconBox(new LYRDlgToolBar(MainWindow(), "Bar"), "IconBox");
  const auto noteSelection = [&] { ear.Note(std::to_string(box->GetSelect())); };
  std::vector<LYRDlgPushButton*> buttons;
  for (const char* name : {"a", "b", "c"}) {
    buttons.push_back(new LYRDlgPushButton(box, name));
    ear.Listen(buttons.back(), {LYRDlgPushButton::GetPushBActivateNotification()}, noteSelection);
  }
  ear.Listen(box, {LYRDlgIconBox::GetIBoxSelectNotification()});
  EXPECT_EQ(box->GetSelect(), -1);

  Click(buttons[1]);  // in the open list
  EXPECT_EQ(ear.Take(), "b PushBActivate, 1, IconBox IBoxSelect");
  Click(box);  // starts the shown button again
  EXPECT_EQ(ear.Take(), "b PushBActivate, 1, IconBox IBoxSelect");
  // Row 1 is the selected button, so its new title must reach the box at once. Its sensitivity
  // counts as well: once it is insensitive, a click on the box starts nothing.
  buttons[1]->SetTitle("new");
  EXPECT_EQ(static_cast<QToolButton*>(LYRDlgWidget(box))->text(), "new");
  buttons[1]->SetSensitivity(LYRDlgInsensitive);
  Click(box);
  EXPECT_EQ(ear.Take(), "");

  // The second argument decides whether the box tells the selection: 0 keeps it silent. An unknown
  // name tells nothing even with 1 and leaves "c", index 2, selected.
  box->SetSelect("c", 0);
  box->SetSelect("unknown", 1);
  EXPECT_EQ(ear.Take(), "");
  // Selecting the current index again with 1 is still told, although the selection does not
  // change.
  box->SetSelect(box->GetSelect(), 1);
  EXPECT_EQ(ear.Take(), "IconBox IBoxSelect");
  EXPECT_EQ(box->GetSelect(), 2);

  // The child's listener deletes the box in the middle of the click. The record ends after "c
  // PushBActivate, 2" because a deleted box must not go on to send its own IBoxSelect.
  ear.Listen(buttons[2], {}, [box] { LYRDialogProtected::Deletion(box); });
  Click(box);
  EXPECT_EQ(ear.Take(), "c PushBActivate, 2");
}

// The box takes over the checked state of the button it shows. Its one accessible child is the
// list, whose parent must lead back to the box and whose children are the buttons, so index 1
// there is "Other".
TEST(IconBoxes, TellWhoCannotSeeThemWhatTheyHoldAndOpenForHim) {
  auto* box = new LYRDlgIconBox(new LYRDlgToolBar(MainWindow(), "Bar"), "IconBox");
  auto* shown = new LYRDlgCheckButton(box, "Shown");
  auto* other = new LYRDlgPushButton(box, "Other");
  shown->SetState(LYRDlgCheckOn);
  QAccessibleInterface* told = QAccessible::queryAccessibleInterface(LYRDlgWidget(box));
  EXPECT_TRUE(told->state().hasPopup && told->state().checked);
  ASSERT_EQ(told->childCount(), 1);
  EXPECT_EQ(told->child(0)->parent(), told);
  EXPECT_EQ(told->child(0)->child(1)->text(QAccessible::Name), "Other");

  shown->SetSensitivity(LYRDlgInsensitive);  // other buttons can still be chosen
  // With the shown button insensitive, pressing is no longer offered, but opening the list is.
  EXPECT_EQ(told->actionInterface()->actionNames(), QStringList(QAccessibleActionInterface::showMenuAction()));
  told->actionInterface()->doAction(QAccessibleActionInterface::showMenuAction());
  EXPECT_TRUE(LYRDlgWidget(other)->isVisible());
  // An open popup takes the mouse input of the whole application, so it is closed before the next
  // test begins.
  LYRDlgWidget(other)->window()->close();
}

TEST(IconBoxes, IconsOpenInARowAndTitlesInAColumn) {
  for (const char* icon : {"document-open", ""}) {
    auto* box = new LYRDlgIconBox(new LYRDlgToolBar(MainWindow(), "Bar"), "IconBox");
    QWidget* buttons[2];
    for (QWidget*& widget : buttons) {
      auto* button = new LYRDlgPushButton(box, "Button");
      button->SetIconName(icon);
      widget = LYRDlgWidget(button);
    }
    QWidget* shown = LYRDlgWidget(box);
    // The press below is aimed by the width of the box, so the box gets its proper size first. Two
    // pixels from the right edge lies on the arrow, whereas the middle would start the shown
    // button.
    shown->adjustSize();
    QTest::mousePress(shown, Qt::LeftButton, {}, {shown->width() - 2, shown->height() / 2});  // on the arrow
    ASSERT_TRUE(buttons[0]->isVisible());
    // The expected value comes from the icon name. A name that is not empty gives true, and
    // buttons in one row have the same y; the empty name gives false, and buttons in a column
    // differ in y.
    EXPECT_EQ(buttons[0]->y() == buttons[1]->y(), *icon != 0);
    buttons[0]->window()->close();
  }
}

TEST(IconBoxes, OpenOverTheDocumentNotOverTheirBar) {
  for (const LYRDlgStyle place : {LYRDlgTop, LYRDlgBottom, LYRDlgLeft, LYRDlgRight}) {
    LYRDialog* window = MainWindow();
    window->SetRectDimensions({100, 100, 500, 400});
    auto* bar = new LYRDlgToolBar(window, "Bar", place);
    auto* box = new LYRDlgIconBox(bar, "IconBox");
    auto* button = new LYRDlgPushButton(box, "Button");
    button->SetIconName("document-open");
    QTest::qWait(10);  // the main window lays its bars out
    QWidget *shown = LYRDlgWidget(box), *document = static_cast<QMainWindow*>(LYRDlgWidget(window))->centralWidget();
    // The point near the lower right corner is on the arrow for bars at all four sides, upright
    // ones included.
    QTest::mousePress(shown, Qt::LeftButton, {}, {shown->width() - 2, shown->height() - 2});  // on the arrow
    QWidget* popup = LYRDlgWidget(button)->window();
    ASSERT_TRUE(popup->isVisible());
    // Both rectangles are compared in screen coordinates, since the popup is a window of its own.
    // Its centre has to lie over the document, so a popup that sticks out a little still passes.
    EXPECT_TRUE(QRect(document->mapToGlobal(QPoint()), document->size()).contains(popup->geometry().center())) << place;
    popup->close();
  }
}

// An icon box whose list is open has the pointer. It is left when the list closes, and only then its help goes.
TEST(IconBoxes, AreLeftWhenTheirListCloses) {
  auto* window = MainWindow();
  auto* bar = static_cast<QStatusBar*>(LYRDlgWidget(new LYRDlgStatusBar(window, "Status")));
  auto* box = new LYRDlgIconBox(new LYRDlgToolBar(window, "Bar"), "IconBox");
  QWidget* buttons[2];
  for (QWidget*& widget : buttons) {
    auto* button = new LYRDlgPushButton(box, "Button");
    // The loop variable is a reference into the array, so its address equals the start of the
    // array just for the first button.
    button->SetHelp(&widget == buttons ? "First" : "Second");
    widget = LYRDlgWidget(button);
  }
  QWidget* shown = LYRDlgWidget(box);
  shown->adjustSize();
  // Sends the enter event straight to the widget, so the test does not depend on where the real
  // pointer is.
  const auto enter = [](QWidget* widget) {
    QEnterEvent event({}, {}, {});
    QCoreApplication::sendEvent(widget, &event);
  };
  enter(shown);
  EXPECT_EQ(bar->currentMessage(), "First");
  QTest::mousePress(shown, Qt::LeftButton, {}, {shown->width() - 2, shown->height() / 2});  // on the arrow
  enter(buttons[1]);
  EXPECT_EQ(bar->currentMessage(), "Second");
  buttons[0]->window()->close();
  EXPECT_EQ(bar->currentMessage(), "");
  // The test sends no leave event to the box. Closing the list has to clear both the help text and
  // the box's own hover state.
  EXPECT_FALSE(shown->underMouse());
}

// Toolbars and the status bar

TEST(Bars, OnlyTheUserClosesThem) {
  Ear ear;
  // In a hidden window the two queries differ: GetVisibility gives what the bar was set to, shown,
  // while IsActuallyVisible gives 0 until the window itself is on the screen.
  auto* window = MainWindow(LYRDlgHidden);
  auto* bar = new LYRDlgToolBar(window, "Bar", LYRDlgFloating);
  auto* docked = new LYRDlgToolBar(window, "Docked", LYRDlgLeft);
  for (LYRDlgToolBar* each : {bar, docked}) {
    ear.Listen(each, {LYRDlgToolBar::GetWindCloseNotification(), LYRDlgToolBar::GetWindDockNotification()});
    EXPECT_EQ(each->GetVisibility(), LYRDlgShown);
    EXPECT_EQ(LYRDlgToolBarProtected::IsActuallyVisible(each), 0);
  }
  window->SetVisibility(LYRDlgShown);
  EXPECT_EQ(LYRDlgToolBarProtected::IsActuallyVisible(bar), 1);
  EXPECT_EQ(LYRDlgToolBarProtected::IsActuallyVisible(docked), 1);
  EXPECT_EQ(bar->GetDockState(), LYRDlgFloating);
  EXPECT_EQ(docked->GetDockState(), LYRDlgLeft);

  // Minimizing hides the bars and restoring shows them again. Neither may be taken for the user
  // closing or docking a bar.
  LYRDlgWidget(window)->showMinimized();
  QCoreApplication::processEvents();
  LYRDlgWidget(window)->showNormal();
  QCoreApplication::processEvents();
  EXPECT_EQ(ear.Take(), "");
  LYRDlgWidget(bar)->close();
  EXPECT_EQ(ear.Take(), "Bar WindClose");
  EXPECT_EQ(LYRDlgToolBarProtected::IsActuallyVisible(bar), 1);  // the bar only asks: its listener hides it

  // Looks the button up anew at each call, so the test holds no pointer across changes of the
  // settings or of the docking.
  const auto closeButton = [bar] { return LYRDlgWidget(bar)->findChild<QToolButton*>("Close"); };
  EXPECT_TRUE(closeButton()->isVisible());
  auto* settings = LYRSettingRepository::GetRepository("Dialog");
  // The lock takes effect with Commit, with no events processed in between. The attribute is
  // deleted afterwards because the repository outlives this test, and a lock left behind would
  // hide the close button from others.
  settings->Set("ToolBarsLocked", 1);
  settings->Commit();
  EXPECT_FALSE(closeButton()->isVisible());
  settings->DeleteAttr("ToolBarsLocked");
  settings->Commit();
  // A docked bar shows no close button even when it is not locked. The empty record below also
  // shows that docking by the program is not told as WindDock.
  bar->SetDockState(LYRDlgBottom);
  QCoreApplication::processEvents();
  EXPECT_FALSE(closeButton()->isVisible());
  EXPECT_EQ(bar->GetDockState(), LYRDlgBottom);
  EXPECT_EQ(ear.Take(), "");
}

TEST(Bars, ButtonsLeaveAndComeBack) {
  auto* window = MainWindow(LYRDlgHidden);
  auto* bar = new LYRDlgToolBar(window, "Bar");
  auto* button = new LYRDlgPushButton(bar, "Button");
  auto* hidden = new LYRDlgPushButton(bar, "Hidden");
  // The window is still hidden here. The button already reports its preferred width, and the bar
  // must be wider than two of them, as it holds two buttons of its own besides its frame.
  const int width = LYRDlgWidget(button)->sizeHint().width();
  EXPECT_EQ(button->GetRectDimensions().width, width);
  EXPECT_GT(bar->GetRectDimensions().width, 2 * width) << "toolbars are arranged before they show";
  window->SetVisibility(LYRDlgShown);
  hidden->SetVisibility(LYRDlgHidden);
  // Processes events first because a bar arranges its buttons again through the queue, then
  // returns whether "Button" and "Hidden" can be seen, in that order.
  const auto onScreen = [&] {
    QCoreApplication::processEvents();
    return std::pair(LYRDlgWidget(button)->isVisible(), LYRDlgWidget(hidden)->isVisible());
  };
  EXPECT_EQ(onScreen(), std::pair(true, false));
  button->Reparent(nullptr);
  EXPECT_EQ(onScreen(), std::pair(false, false));
  // The count is 1 because the hidden button is still a child; only the one that was moved away
  // has left. Back in the bar, that one shows again without a call of SetVisibility.
  EXPECT_EQ(bar->GetChildCount(), 1);
  button->Reparent(bar);
  hidden->SetVisibility(LYRDlgShown);
  EXPECT_EQ(onScreen(), std::pair(true, true));
}

TEST(StatusBars, ShowHelpInPlaceOfTheirTexts) {
  auto* window = MainWindow();
  auto* status = new LYRDlgStatusBar(window, "Status");
  status->SetTitle("Welcome");
  status->SetStatusBarText("Ready");
  auto* button = new LYRDlgPushButton(new LYRDlgToolBar(window, "Bar"), "Button");
  button->SetHelp("Opens R&D");
  // This button is in a dialog that belongs to the window, so its help has to find the way to the
  // status bar of that window. The dialog is never shown; the events are sent to the button
  // directly.
  auto* inBox = new LYRDlgPushButton(new LYRDlgDialog(window, "Box"), "InBox");
  inBox->SetHelp("In a window of its own");
  auto* bar = static_cast<QStatusBar*>(LYRDlgWidget(status));
  QCoreApplication::processEvents();
  for (LYRDlgPushButton* each : {button, inBox}) {
    QEvent leave(QEvent::Leave);
    QEnterEvent enter({}, {}, {});
    QCoreApplication::sendEvent(LYRDlgWidget(each), &enter);
    EXPECT_EQ(bar->currentMessage(), LYRDlgWidget(each)->statusTip());
    // Without this check, two empty texts would pass the comparison above.
    EXPECT_FALSE(bar->currentMessage().isEmpty());
    // A label counts just when it is visible, since the status bar may keep its text in a label
    // that is hidden while help shows.
    const auto shows = [bar](const char* text) {
      return std::ranges::any_of(bar->findChildren<QLabel*>(), [&](QLabel* l) { return l->text() == text && l->isVisible(); });
    };
    window->SetStatusBarText("Pick a point");  // shows after the help
    // Adding a control makes the status bar arrange its contents again, which must not bring the
    // texts out from behind the help.
    new LYRDlgPushButton(status, "New");
    QCoreApplication::processEvents();
    EXPECT_FALSE(shows("Ready") || shows("Pick a point"));
    QCoreApplication::sendEvent(LYRDlgWidget(each), &leave);
    EXPECT_EQ(bar->currentMessage(), "");
    EXPECT_TRUE(shows("Pick a point"));
    QCoreApplication::sendEvent(LYRDlgWidget(each), &enter);
    // Unlike the window's text above, which waits for the help to go, a text set on the status bar
    // itself pushes the help aside. "Ready" is then set again for the next pass.
    status->SetStatusBarText("Opened");  // replaces the help at once
    EXPECT_TRUE(shows("Opened"));
    status->SetStatusBarText("Ready");
  }
}

#if QT_VERSION >= QT_VERSION_CHECK(6, 8, 0)
TEST(StatusBars, TellWhoCannotSeeThemTheMessageThatStays) {
  // The handler is a plain function pointer, so its lambda cannot capture anything and has to
  // write to a static. It is cleared first in case the test runs more than once in a process.
  static std::string told;
  told.clear();
  auto* window = MainWindow();
  auto* status = new LYRDlgStatusBar(window, "Status");
  const auto before = QAccessible::installUpdateHandler([](QAccessibleEvent* event) {
    if (event->type() == QAccessible::Announcement)
      told += static_cast<QAccessibleAnnouncementEvent*>(event)->message().toStdString() + ";";
  });
  // Each pass announces "Pick a point" and "Saved", which have 300 ms to stand. "Select something"
  // is replaced at once and stays untold, as do empty texts. The second pass shows that the same
  // message is announced again once it has been cleared.
  for (int i = 0; i < 2; ++i) {
    window->SetStatusBarText("Pick a point");
    QTest::qWait(300);
    window->SetStatusBarText("Select something");
    window->SetStatusBarText("");
    status->SetStatusBarText("Saved");
    QTest::qWait(300);
    status->SetStatusBarText("");
  }
  // The handler serves the whole process, so the previous one is put back before the result is
  // checked.
  QAccessible::installUpdateHandler(before);
  EXPECT_EQ(told, "Pick a point;Saved;Pick a point;Saved;");
}
#endif

TEST(StatusBars, PowerInputTellsFinishedEntries) {
  Ear ear;
  auto* window = MainWindow();
  LYRDlgWidget(window)->activateWindow();
  auto* status = new LYRDlgStatusBar(window, "Status");
  ear.Listen(status, {LYRDlgStatusBar::GetEditModifyNotification()},
             [&] { ear.Note(status->GetPowerInputText().ConvertToChar()); });
  status->SetPowerInputMode(1);
  status->SetPowerInputLabel(" Line ");
  EXPECT_EQ(status->GetPowerInputLabel(), " Line ");
  QCoreApplication::processEvents();
  auto* field = LYRDlgWidget(status)->findChild<QLineEdit*>();
  QTest::keyClicks(field, "c:Line");
  EXPECT_EQ(ear.Take(), "");
  for (int i = 0; i < 2; ++i) {  // the same command again
    QTest::keyClick(field, Qt::Key_Return);
    EXPECT_EQ(ear.Take(), "Status EditModify, c:Line");
  }
  // Clicking into the field after it lost the focus must mark the old entry, so that typing
  // replaces it. Otherwise "x" would be added to "c:Line" rather than be told alone.
  for (const char* entry : {"x", "y"}) {
    field->clearFocus();
    QTest::mouseClick(field, Qt::LeftButton);
    QCoreApplication::processEvents();
    QTest::keyClicks(field, entry);
    QTest::keyClick(field, Qt::Key_Return);
    EXPECT_EQ(ear.Take(), std::string("Status EditModify, ") + entry) << "in place of the last one";
  }
  status->SetPowerInputProposals(
      [] {
        return LYRListValLYRUnicodeString{"Lines Removed", "Move Tree", "Remove"};
      },
      [](const LYRUnicodeString& text) { return text == "Move Tree"; });
  // Leaves the field and enters it again to begin a fresh entry, types, and reads the rows from
  // the popup's model. The result is thus what the user sees, in its order, and not the list that
  // was handed over.
  const auto propose = [field](const char* typed) {
    field->clearFocus();
    field->setFocus();
    field->clear();
    QTest::keyClicks(field, typed);
    QStringList texts;
    const QAbstractItemModel* proposals = field->completer()->popup()->model();
    for (int row = 0; row < proposals->rowCount(); ++row) texts += proposals->index(row, 0).data().toString();
    return texts.join(", ").toStdString();
  };
  // "mov" is found in all three texts regardless of case, also inside "Removed" and "Remove", but
  // just "Move Tree" begins with it. "remo" leaves "Move Tree" out and puts "Remove" ahead of
  // "Lines Removed".
  EXPECT_EQ(propose("mov"), "Move Tree, Lines Removed, Remove") << "what begins so comes first";
  EXPECT_EQ(propose("remo"), "Remove, Lines Removed");
  QCoreApplication::processEvents();
  EXPECT_EQ(field->completer()->popup()->currentIndex().data().toString(), "Remove") << "what Enter means";
  EXPECT_EQ(field->text(), "remo");
  for (const char* typed : {"mov", "lines "}) {  // no proposal is chosen beforehand
    propose(typed);
    QCoreApplication::processEvents();
    EXPECT_FALSE(field->completer()->popup()->currentIndex().isValid()) << typed;
  }
  // With nothing to propose, no popup can take the Escape key or the focus, so the loop below
  // tests the field alone.
  status->SetPowerInputProposals([] { return LYRListValLYRUnicodeString(); });
  // Without Enter, nothing is started.
  for (const bool byEscape : {true, false}) {
    EXPECT_TRUE(status->EnterPowerInput());
    QTest::keyClicks(field, "Delete");
    byEscape ? QTest::keyClick(field, Qt::Key_Escape) : field->clearFocus();
    EXPECT_FALSE(field->hasFocus());
    EXPECT_EQ(ear.Take(), "");
  }
}

// Fields

TEST(Editors, TellEachChangeAndEachFinishedEntry) {
  // Runs once for the field of one line and once for the one of several lines, which must tell the
  // same things except for the Enter key.
  for (const LYRDlgStyle style : {LYRDlgStyle(0), LYRDlgLines}) {
    Ear ear;
    auto* box = Box();
    auto* editor = new LYRDlgEditor(box, "Editor", style);
    auto* other = new LYRDlgEditor(box, "Other");
    // Qt gives the keyboard focus to widgets of the active window, and the finished entry is
    // recognized by the focus leaving the field.
    LYRDlgWidget(box)->activateWindow();
    QCoreApplication::processEvents();
    QWidget* field = LYRDlgWidget(editor);
    ear.Listen(editor, {LYRDlgEditor::GetEditModifyNotification(), LYRDlgEditor::GetEditModifyExtNotification()});
    const auto leave = [&] { LYRDlgWidget(other)->setFocus(Qt::TabFocusReason); };

    field->setFocus();
    // EditModifyExt follows a change of the text, even one by the program. EditModify stands for
    // an entry finished by the user, so leaving after SetText alone does not send it.
    editor->SetText("12");
    EXPECT_EQ(ear.Take(), "Editor EditModifyExt");
    leave();
    EXPECT_EQ(ear.Take(), "") << "only SetText has changed it";
    field->setFocus();
    // Marks "12" so that the typed "7" replaces it.
    editor->SelectAll();
    QTest::keyClicks(field, "7");
    leave();
    EXPECT_EQ(ear.Take(), "Editor EditModifyExt, Editor EditModify");
    EXPECT_EQ(editor->GetText(), "7");
    if (style) continue;  // Enter begins a new line there
    // Enter tells EditModify again although the text is the same "7" that was already told on
    // leaving the field.
    QTest::keyClick(field, Qt::Key_Return);
    EXPECT_EQ(ear.Take(), "Editor EditModify");
  }
}

TEST(Texts, LongerOnesOfOtherLanguagesAreNotCutOff) {
  const LYRUnicodeString text = "Schreiben Sie hier den Namen eines Befehls";
  auto* status = new LYRDlgStatusBar(MainWindow(), "Status");
  status->SetPowerInputMode(1);
  status->SetPowerInputHint(text);
  const auto* field = LYRDlgWidget(status)->findChild<QLineEdit*>();
  EXPECT_GT(field->width(), field->fontMetrics().horizontalAdvance(field->placeholderText()));

  auto* list = new LYRDlgMultiList(Box(), "List", 0, 1, &text);
  // The program asks for three characters, but the column must still grow to hold its longer
  // heading.
  list->SetColumnTextWidth(0, 3);
  const auto* tree = static_cast<QTreeWidget*>(LYRDlgWidget(list));
  EXPECT_GE(tree->columnWidth(0), tree->fontMetrics().horizontalAdvance(tree->headerItem()->text(0)));
}

TEST(Editors, NumbersAsPeopleWriteThemHere) {
  auto* editor = new LYRDlgEditor(Box(), "Editor");
  // The editor follows the default locale of the moment: a comma for de_DE, a point for en_US. For
  // ar_EG it writes Western digits and a point, and each text must read back as the same number.
  for (const auto& [place, text] : {std::pair("de_DE", "-2,5"), std::pair("en_US", "-2.5"), std::pair("ar_EG", "-2.5")}) {
    QLocale::setDefault(QLocale(place));
    editor->SetFloatValue(-2.5);
    EXPECT_EQ(editor->GetText(), text) << place;
    EXPECT_EQ(editor->GetFloatValue(), -2.5) << place;
  }
  // The default is still ar_EG from the loop above. Arabic and Persian digits are read with their
  // decimal sign, and so is that sign between Western digits.
  for (const char* typed : {"-٢٫٥", "-۲٫۵", "-2٫5"}) {
    editor->SetText(typed);
    EXPECT_EQ(editor->GetFloatValue(), -2.5) << typed;
  }
  // The default locale holds for the whole process, and tests after this one expect a decimal
  // point.
  QLocale::setDefault(QLocale::c());
}

TEST(Editors, NumbersLinesAndLongestText) {
  auto* editor = new LYRDlgEditor(Box(), "Editor", LYRDlgLines);
  // The number must come out with no group separators and with all its decimals. 0.125 is an
  // eighth and exact in binary, so comparing without a tolerance is sound.
  editor->SetFloatValue(1234567.125);
  EXPECT_EQ(editor->GetText(), "1234567.125");
  EXPECT_EQ(editor->GetFloatValue(), 1234567.125);
  // Text after the number makes the whole entry invalid: the value is 0 and not 12.
  editor->SetText("12 mm");
  EXPECT_EQ(editor->GetFloatValue(), 0);

  editor->SetText("");
  EXPECT_EQ(editor->GetLineCount(), 0);
  // Without an index a line is appended, so the text goes from "b", "c" to "a", "b", "c" by the
  // insertion at 0. Clearing index 2 removes "c", and index 7 is past the end and changes nothing.
  for (const char* line : {"b", "c"}) editor->SetLine(line);
  editor->SetLine("a", 0);
  editor->ClearLine(2);
  editor->ClearLine(7);
  EXPECT_EQ(editor->GetText(), "a\nb");

  for (const LYRDlgStyle style : {LYRDlgStyle(0), LYRDlgLines}) {
    auto* limited = new LYRDlgEditor(Box(), "Limited", style);
    limited->SetMaxCharacterWidth(3);
    QTest::keyClicks(LYRDlgWidget(limited), "abcde");
    EXPECT_EQ(limited->GetText(), "abc");
    // The limit of three characters holds for typing and does not cut a text set by the program.
    limited->SetText("by program");
    EXPECT_EQ(limited->GetText(), "by program");
  }
}

// A plain QComboBox selects the first line it is given and moves to a neighbour when the current
// line is removed. The combo has to undo both, whether it is editable or not.
TEST(Combos, LinesSelectNothingByThemselves) {
  for (const LYRDlgStyle style : {LYRDlgStyle(0), LYRDlgEditable}) {
    auto* combo = new LYRDlgCombo(Box(), "Combo", style);
    LYRUnicodeString field;
    EXPECT_EQ(combo->SetLine("b"), 0);
    EXPECT_EQ(combo->GetSelect(), -1);
    combo->GetField(field);
    EXPECT_EQ(field, "");
    // An index past the end appends and 0 inserts in front, which gives a, b, c. "b" is then at 1.
    // The unknown "x" returns -1 and leaves that selection alone.
    combo->SetLine("c", 99);
    combo->SetLine("a", 0);
    EXPECT_EQ(combo->SetSelect("b"), 0);
    EXPECT_EQ(combo->SetSelect("x"), -1);
    EXPECT_EQ(combo->GetSelect(), 1);
    combo->ClearLine(1);
    EXPECT_EQ(combo->GetSelect(), -1) << "no neighbour takes its place";
    EXPECT_EQ(combo->GetLine(field, 1), 0);
    EXPECT_EQ(field, "c");
    EXPECT_EQ(combo->GetLine(field, 2), -1);
    combo->ClearLine();
    EXPECT_EQ(combo->GetLineCount(), 0);
  }
}

TEST(Combos, TellWhatWasTypedAndWhatWasChosen) {
  Ear ear;
  auto* combo = new LYRDlgCombo(Box(), "C", LYRDlgEditable);
  ear.Listen(combo, {LYRDlgCombo::GetComboSelectNotification(), LYRDlgCombo::GetComboModifyNotification(),
                     LYRDlgCombo::GetComboModifyExtNotification(), LYRDlgCombo::GetComboEditModifyNotification()});
  for (const char* line : {"one", "two"}) combo->SetLine(line);
  auto* box = static_cast<QComboBox*>(LYRDlgWidget(combo));
  QTest::keyClick(box, Qt::Key_Down);
  EXPECT_EQ(ear.Take(), "") << "the list has opened";
  QTest::keyClick(box->view(), Qt::Key_Down);
  QTest::keyClick(box->view(), Qt::Key_Return);
  EXPECT_EQ(ear.Take(), "C ComboSelect");

  // Emptying the field by the program is not told: the record below holds just one ComboEditModify
  // for each of the two typed characters.
  combo->SetField("");
  QTest::keyClicks(box, "tw");
  EXPECT_EQ(ear.Take(), "C ComboEditModify, C ComboEditModify");
  // Enter takes the text as typed. "tw" is not completed to "two", does not become a third line,
  // and selects nothing.
  QTest::keyClick(box, Qt::Key_Return);
  EXPECT_EQ(ear.Take(), "C ComboModify, C ComboModifyExt");
  LYRUnicodeString field;
  combo->GetField(field);
  EXPECT_EQ(field, "tw");
  EXPECT_EQ(combo->GetLineCount(), 2);
  EXPECT_EQ(combo->GetSelect(), -1);

  // Returns 1 to accept a text of fewer than four characters and 0 to refuse it. "tw" with "oooo"
  // has six, so Enter tells nothing and the field goes back to the last accepted "tw".
  const auto refuseLong = [](const LYRUnicodeString& text, void*) { return int(text.GetLengthInChar() < 4); };
  combo->SetInputCallback(refuseLong, nullptr);
  QTest::keyClicks(box, "oooo");
  // Drops the notifications of the typing, so that the next Take shows the effect of Enter alone.
  ear.Take();
  QTest::keyClick(box, Qt::Key_Return);
  EXPECT_EQ(ear.Take(), "");
  combo->GetField(field);
  EXPECT_EQ(field, "tw");
}

TEST(Lists, OnlyTheUserIsTold) {
  Ear ear;
  const LYRUnicodeString titles[] = {"Name", "Keys"};
  auto* box = Box();
  // Both kinds of list pass through the same steps by their common base. The cast gives the two
  // elements one type, which the braced list needs.
  for (LYRDlgSelectorList* list : {new LYRDlgSelectorList(box, "L", LYRDlgSeveral),
                                   static_cast<LYRDlgSelectorList*>(new LYRDlgMultiList(box, "L", LYRDlgSeveral, 2, titles))}) {
    ear.Listen(list, {LYRDlgSelectorList::GetListSelectNotification(), LYRDlgSelectorList::GetListActivateNotification()});
    for (const char* line : {"b", "c", "d"}) list->SetLine(line);
    list->SetLine("a", 0);
    LYRRawCollint rows;
    // The lines are a, b, c, d, so row 9 does not exist and is dropped. The others come back in
    // ascending order. Rows count from 0, whereas the collection counts its elements from 1.
    for (int row : {3, 1, 9}) rows.Append(row);
    list->SetSelect(rows);
    EXPECT_EQ(ear.Take(), "");
    ASSERT_EQ(list->GetSelect().Size(), 2);
    EXPECT_EQ(list->GetSelect()[1], 1);
    EXPECT_EQ(list->GetSelect()[2], 3);

    // The view has to be laid out before visualRect can give the place of a line.
    QCoreApplication::processEvents();
    auto* view = static_cast<QAbstractItemView*>(LYRDlgWidget(list));
    const QPoint third = view->visualRect(view->model()->index(2, 0)).center();
    EXPECT_EQ(view->model()->index(2, 0).data().toString(), "c");
    QTest::mouseClick(view->viewport(), Qt::LeftButton, {}, third);
    EXPECT_EQ(ear.Take(), "L ListSelect");
    QTest::mouseDClick(view->viewport(), Qt::LeftButton, {}, third);
    EXPECT_EQ(ear.Take(), "L ListActivate");
    list->ClearSelect();
    // ClearSelect leaves "c", row 2, as the current line. The first Down therefore selects row 2
    // and the second moves on to row 3.
    for (int row : {2, 3}) {  // the first Down selects the current line itself
      QTest::keyClick(view, Qt::Key_Down);
      EXPECT_EQ(ear.Take(), "L ListSelect");
      EXPECT_EQ(list->GetSelect()[1], row);
    }
    QTest::keyClick(view, Qt::Key_Return);
    EXPECT_EQ(ear.Take(), "L ListActivate") << "no button of the box takes that key";
    list->ClearLine();
    EXPECT_EQ(ear.Take(), "");
    delete view;  // a box ends its widgets first
  }
}

// The first click of a double click may open a box with a list below the pointer. The second click must choose nothing there.
TEST(Lists, IgnoreTheRestOfADoubleClickThatBeganElsewhere) {
  Ear ear;
  auto* box = Box();
  auto* button = new LYRDlgPushButton(box, "B");
  auto* list = new LYRDlgSelectorList(box, "L");
  list->SetLine("a");
  ear.Listen(list, {LYRDlgSelectorList::GetListSelectNotification(), LYRDlgSelectorList::GetListActivateNotification()});
  QCoreApplication::processEvents();
  auto* view = static_cast<QAbstractItemView*>(LYRDlgWidget(list));
  const QPointF line = view->visualRect(view->model()->index(0, 0)).center();
  // Builds the mouse events by hand because QTest does not let a test choose such time stamps, and
  // here the time between presses decides what belongs to one double click.
  const auto send = [&](QWidget* widget, QEvent::Type type, ulong time) {
    QMouseEvent event(type, line, view->viewport()->mapToGlobal(line), Qt::LeftButton, Qt::LeftButton, {});
    event.setTimestamp(time);
    QCoreApplication::sendEvent(widget, &event);
  };
  constexpr ulong kStart = 1'000'000'000;
  // The first press goes to the button and the rest reaches the list 100 ms later. In the first
  // pass the list gets the second press too, in the second it sees just what follows it. Neither
  // may select or activate the line.
  for (const bool hasSecondPress : {true, false}) {  // the list may appear before or after the second press
    send(LYRDlgWidget(button), QEvent::MouseButtonPress, kStart);
    if (hasSecondPress) send(view->viewport(), QEvent::MouseButtonPress, kStart + 100);
    for (const QEvent::Type type : {QEvent::MouseButtonDblClick, QEvent::MouseMove, QEvent::MouseButtonRelease})
      send(view->viewport(), type, kStart + 100);
    EXPECT_EQ(ear.Take(), "") << hasSecondPress;
  }
  // Ten seconds after the first press a new click has begun, so the list must react again, and it
  // does so on the press.
  send(view->viewport(), QEvent::MouseButtonPress, kStart + 10'000);
  EXPECT_EQ(ear.Take(), "L ListSelect");
  box->RequestDelayedDestruction();
}

TEST(Lists, ShowThatTheyHaveTheKeys) {
  // The OK button gives the Tab key a second place to go. Two Tabs then yield one picture of the
  // list without the focus and one with it.
  auto* box = new LYRDlgDialog(nullptr, "Box", LYRDlgOK);
  auto* list = new LYRDlgSelectorList(box, "List");
  box->SetVisibility(LYRDlgShown);
  QCoreApplication::processEvents();
  QColor edge[2];  // without the focus, and with it
  for (QColor& color : edge) {
    QTest::keyClick(LYRDlgWidget(box)->focusWidget(), Qt::Key_Tab);
    // The point is at the left edge, a little below the corner, where the frame shows the focus.
    color = LYRDlgWidget(list)->grab().toImage().pixelColor(0, 5);
  }
  EXPECT_NE(edge[0], edge[1]);
}

// Each column counts its own rows. "Ctrl+A" goes beside "a" although "b" came before it, and
// "Ctrl+D" makes the list grow to row 3 without moving column 0 on, so "c" still goes to row 2.
// Cells never filled read as empty.
TEST(Lists, EachColumnFillsItsNextFreeRow) {
  const LYRUnicodeString titles[] = {"Name", "Keys"};
  auto* list = new LYRDlgMultiList(Box(), "List", 0, 2, titles);
  list->SetColumnItem(0, "a");
  list->SetColumnItem(0, "b");
  list->SetColumnItem(1, "Ctrl+A");
  list->SetColumnItem(1, "Ctrl+D", 3);
  list->SetColumnItem(0, "c");
  const QAbstractItemModel* model = static_cast<QAbstractItemView*>(LYRDlgWidget(list))->model();
  std::string text;
  for (int row = 0; row < model->rowCount(); ++row) {
    for (int column : {0, 1}) text += model->index(row, column).data().toString().toStdString() + (column ? ";" : ",");
  }
  EXPECT_EQ(text, "a,Ctrl+A;b,;c,;,Ctrl+D;");
}

TEST(Lists, TellWhereALineOfATreeStands) {
  auto* list = new LYRDlgMultiList(Box(), "List", 0, 1, nullptr);
  // Each number is the depth of its line: b and d are below a, c is below b, and e stands at the
  // top again. The model keeps all five as plain rows, so the parent has to be told as a
  // description.
  constexpr std::pair<const char*, int> kLines[] = {{"a", 0}, {"b", 1}, {"c", 2}, {"d", 1}, {"e", 0}};
  for (int row = 0; row < int(std::size(kLines)); ++row) {
    list->SetColumnItem(0, kLines[row].first);
    if (kLines[row].second) list->SetLevel(row, kLines[row].second);
  }
  // Given a row that exists, SetColumnItem replaces the text and inserts nothing. "a" becomes
  // "new", and the descriptions of b and d must follow the new name.
  list->SetColumnItem(0, "new", 0);
  const QAbstractItemModel* model = static_cast<QAbstractItemView*>(LYRDlgWidget(list))->model();
  std::string told;
  for (int row = 0; row < model->rowCount(); ++row) {
    for (int role : {Qt::DisplayRole, Qt::AccessibleDescriptionRole})
      told += model->index(row, 0).data(role).toString().toStdString() + (role == Qt::DisplayRole ? ":" : " ");
  }
  EXPECT_EQ(told, "new: b:new c:b d:new e: ");
}

TEST(Lists, ATextThatIsCutShowsWhole) {
  const LYRUnicodeString titles[] = {"Name"};
  auto* list = new LYRDlgMultiList(Box(), "List", 0, 1, titles);
  list->SetVisibleTextWidth(12);
  for (const char* text : {"short", "<b>much longer</b> than the list is wide"}) list->SetColumnItem(0, text);
  list->GetFatherWindow()->SetVisibility(LYRDlgShown);
  auto* tree = static_cast<QTreeWidget*>(LYRDlgWidget(list));
  // Asks for the help of a line as a resting pointer would and turns the tool tip back into plain
  // text. Had the tags not been escaped, "<b>" would be taken as markup and be missing from the
  // result.
  const auto point = [&](int line) {
    const QPoint place = tree->visualItemRect(tree->topLevelItem(line)).center();
    QHelpEvent event(QEvent::ToolTip, place, tree->viewport()->mapToGlobal(place));
    QCoreApplication::sendEvent(tree->viewport(), &event);
    return QTextDocumentFragment::fromHtml(QToolTip::text()).toPlainText();
  };
  // "short" fits into the twelve characters, so no tool tip appears for it.
  EXPECT_EQ(point(0), "");
  EXPECT_EQ(point(1), "<b>much longer</b> than the list is wide") << "a document may come from anywhere";
}

TEST(PlainControls, TextsShowAsWritten) {
  auto* box = Box();
  auto* label = new LYRDlgLabel(box, "Label");
  label->SetTitle("R&D <b>x</b>");
  label->SetShortHelp("a < b");
  EXPECT_EQ(static_cast<QLabel*>(LYRDlgWidget(label))->text(), "R&D <b>x</b>");
  EXPECT_EQ(static_cast<QLabel*>(LYRDlgWidget(label))->textFormat(), Qt::PlainText);
  // A tool tip may be read as rich text, so its "<" must be escaped, whereas the label is set to
  // plain text and keeps its characters as they are.
  EXPECT_TRUE(LYRDlgWidget(label)->toolTip().contains("a &lt; b"));
  // An empty help must leave the tool tip truly empty, without any markup around it, or Qt would
  // still have something to show.
  label->SetShortHelp("");
  EXPECT_EQ(LYRDlgWidget(label)->toolTip(), "");
}

}  // namespace
