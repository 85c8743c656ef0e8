/*
 * Opens menus by clicks and events on the Qt widgets and checks what their entries tell, how they
 * look and when they end. Small helpers find an entry's place through its QAction, so the clicks
 * take the same way as a user's. Much of it concerns what a listener may do during a notification:
 * rebuild the menu, set the state again, add entries or run an inner event loop. Contextual menus
 * announce both opening and closing through their visibility, so one opening that ends gives two
 * notifications.
 */
#include <gtest/gtest.h>

#include <QContextMenuEvent>
#include <QMenu>
#include <QMenuBar>
#include <QStatusBar>
#include <QTest>
#include <QTimer>

#include "Ear.h"
#include "LYRDlgButtons.h"
#include "LYRDlgDialog.h"
#include "LYRDlgDocument.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgMenus.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgQt.h"
#include "LYRDlgStatusBar.h"
#include "LYRDlgToolBar.h"
#include "LYRNotifier.h"
#include "PrintTexts.h"

namespace {

// The fixed size matters to tests that click the middle of the window, which is at (300, 200).
LYRDlgDocument* MainWindow() {
  auto* window = new LYRDlgDocument(nullptr, "Main", 0x10000);
  window->SetRectDimensions({0, 0, 600, 400});
  window->SetVisibility(LYRDlgShown);
  return window;
}

// Clicks an entry of the open menu. QAction::trigger would not close the menu.
void Choose(const LYRDialog* menu, const LYRDialog* item) {
  // The menu must be open, since the place of the entry is taken from its layout on the screen.
  auto* widget = static_cast<QMenu*>(LYRDlgWidget(menu));
  QTest::mouseClick(widget, Qt::LeftButton, {}, widget->actionGeometry(LYRDlgAction(item)).center());
}

void OpenFromBar(const LYRDialog* bar, const LYRDialog* menu) {
  // In the bar a menu is itself an entry, so the menu's own action gives the place to click.
  auto* widget = static_cast<QMenuBar*>(LYRDlgWidget(bar));
  QTest::mouseClick(widget, Qt::LeftButton, {}, widget->actionGeometry(LYRDlgAction(menu)).center());
}

void RightClick(const LYRDialog* dialog) {
  QWidget* widget = LYRDlgWidget(dialog);
  const QPoint place = widget->rect().center();
  // This is the event by which Qt asks for a contextual menu. Qt offers it to the parent widgets
  // when a widget ignores it.
  QContextMenuEvent event(QContextMenuEvent::Mouse, place, widget->mapToGlobal(place));
  QCoreApplication::sendEvent(widget, &event);
}

// Counts the ends of the commands that it watches.
class Mourner : public LYRCommand {
 public:
  Mourner() : LYRCommand(nullptr, "Mourner") {}
  void Watch(LYRCommand* command) { AddCallback(this, command, LYRCommand::Delete(), &Mourner::Ended); }
  int ends = 0;

 private:
  void Ended(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ++ends; }
};

TEST(Menus, AChoiceMayRebuildTheWholeMenu) {
  Ear ear;
  Mourner mourner;
  auto* bar = new LYRDlgBarMenu(MainWindow(), "Bar");
  LYRDlgSubMenu* menu = nullptr;
  LYRDlgPushItem* item = nullptr;
  // A std::function and not auto, because the lambda passes itself on as the callback. It captures
  // by reference, so the test always sees the latest menu and item.
  const std::function<void()> build = [&] {
    // When a click has led here, this ends the menu together with the item whose notification is
    // still being handled.
    if (menu) LYRDialogProtected::Deletion(menu);
    menu = new LYRDlgSubMenu(bar, "File");
    menu->SetTitle("File");
    item = new LYRDlgPushItem(menu, "Again");
    item->SetTitle("Again");
    mourner.Watch(menu);
    mourner.Watch(item);
    ear.Listen(item, {LYRDlgPushItem::GetMenuIActivateNotification()}, build);
  };
  build();
  for (int click = 1; click <= 2; ++click) {
    // Gives the bar a chance to take in the new menu before its entry is looked for and clicked.
    QCoreApplication::processEvents();
    OpenFromBar(bar, menu);
    Choose(menu, item);
    EXPECT_EQ(ear.Take(), "Again MenuIActivate");
    // Each rebuild ends one menu and one item, so 2 ends are expected after the first click and 4
    // after the second.
    EXPECT_EQ(mourner.ends, 2 * click);
    EXPECT_EQ(bar->GetChildCount(), 1);
  }
}

TEST(Menus, ACheckItemHasChangedBeforeItNotifiesOnce) {
  Ear ear;
  auto* menu = new LYRDlgSubMenu(new LYRDlgBarMenu(MainWindow(), "Bar"), "View");
  auto* item = new LYRDlgCheckItem(menu, "Grid");
  int told = 0;
  ear.Listen(item, {LYRDlgCheckItem::GetChkIModifyNotification()}, [&] {
    // Read inside the notification, to prove that the item has its new state before anybody is
    // told.
    told = item->GetState();
    item->SetState(LYRDlgCheckOn);  // headers do so: they set all their widgets
  });
  // Stands for the user's choice, which notifies. SetState further down comes from the program and
  // must stay silent.
  LYRDlgAction(item)->trigger();
  EXPECT_EQ(ear.Take(), "Grid ChkIModify");
  EXPECT_EQ(told, LYRDlgCheckOn);
  item->SetState(LYRDlgCheckOff);
  EXPECT_FALSE(LYRDlgAction(item)->isChecked());
  EXPECT_EQ(ear.Take(), "");
}

TEST(Menus, RadioItemsOfOneFatherExcludeEachOther) {
  Ear ear, first, second;
  auto* menu = new LYRDlgSubMenu(new LYRDlgBarMenu(MainWindow(), "Bar"), "View");
  std::vector<LYRDlgRadioItem*> items;
  for (const char* name : {"a", "b", "A", "B"}) {
    items.push_back(new LYRDlgRadioItem(menu, name));
    // The size is already 1 to 4 here, so a and b get the first father, A and B the second. All
    // four are in one menu, which shows that the father makes the group and not the menu.
    items.back()->SetFather(items.size() <= 2 ? &first : &second);
    ear.Listen(items.back(), {LYRDlgRadioItem::GetRadIModifyNotification()});
  }
  // Gives one sign for each item, * for on, and checks on the way that Qt's action agrees with the
  // state.
  const auto marks = [&] {
    std::string text;
    for (LYRDlgRadioItem* item : items) {
      EXPECT_EQ(LYRDlgAction(item)->isChecked(), item->GetState() == LYRDlgCheckOn);
      text += item->GetState() == LYRDlgCheckOn ? '*' : '.';
    }
    return text;
  };
  items[0]->SetState(LYRDlgCheckOn);
  items[2]->SetState(LYRDlgCheckOn);
  // Both a and A are on, because they have different fathers.
  EXPECT_EQ(marks(), "*.*.");
  EXPECT_EQ(ear.Take(), "");
  LYRDlgAction(items[1])->trigger();
  // Choosing b turns off a and leaves A alone. The item that goes off tells nothing, but b tells
  // each of its two choices.
  EXPECT_EQ(marks(), ".**.");
  LYRDlgAction(items[1])->trigger();  // a second choice leaves it on
  EXPECT_EQ(marks(), ".**.");
  EXPECT_EQ(ear.Take(), "b RadIModify, b RadIModify");
}

TEST(Menus, TextsShowAsWritten) {
  // An ampersand in a title is doubled for Qt, and the mnemonic puts a single one before its
  // letter, whatever the case: "R&D" with d becomes "R&&&D". A letter that the title lacks is
  // added in brackets. Keys follow after a tab, and none are shown for blanks or for LYRAFRNULL.
  const struct {
    const char *title, *mnemonic, *keys, *shown;
  } cases[] = {
      {"R&D <b>x</b>", "", "", "R&&D <b>x</b>"}, {"Save", "a", "Ctrl+S", "S&ave\tCtrl+S"},
      {"Save", "S", " LYRAFRNULL ", "&Save"},    {"R&D", "d", "", "R&&&D"},
      {"Save", "x", "  ", "Save (&x)"},
  };
  auto* menu = new LYRDlgSubMenu(new LYRDlgBarMenu(MainWindow(), "Bar"), "File");
  for (const auto& c : cases) {
    auto* item = new LYRDlgPushItem(menu, "Item");
    item->SetTitle(c.title);
    if (*c.mnemonic) item->SetMnemonic(LYRUnicodeChar(*c.mnemonic));
    item->SetAcceleratorString(c.keys);
    EXPECT_EQ(LYRDlgAction(item)->text().toStdString(), c.shown);
  }
}

// A contextual menu is filled when it shows. It closes when the choice has been carried out, and the entries made for it end.
TEST(ContextualMenus, CloseWhenTheChoiceHasBeenDealtWith) {
  Ear ear;
  auto* window = MainWindow();
  auto* menu = new LYRDlgContextualMenu(window, "Menu");
  auto* lasting = new LYRDlgPushItem(menu, "Lasting");
  LYRDlgPushItem* made = nullptr;
  // Runs an inner event loop for 20 milliseconds while the choice is being handled. The menu must
  // not close during it, so "box closed" has to come before the second "Menu Visibility".
  const auto loop = [&] {  // plays a modal box
    const LYRNestedLoop scope;
    QEventLoop events;
    QTimer::singleShot(20, &events, &QEventLoop::quit);
    events.exec();
    ear.Note("box closed");
  };
  ear.Listen(menu, {LYRDialog::GetVisibilityNotification()}, [&] {
    ear.Note(std::to_string(menu->GetVisibility()));
    // Closing is announced by the same notification, with 4 instead of 2, and must not add another
    // entry.
    if (menu->GetVisibility() != LYRDlgShown) return;
    made = new LYRDlgPushItem(menu, "Made");
    ear.Listen(made, {LYRDlgPushItem::GetMenuIActivateNotification()}, loop);
  });
  for (int opening = 0; opening < 2; ++opening) {
    RightClick(window);
    EXPECT_EQ(ear.Take(), "Menu Visibility, 2");
    RightClick(window);  // changes nothing, since the menu is open
    menu->SetVisibility(LYRDlgShown);
    // The lasting entry and the one just made. A second fill would give three.
    EXPECT_EQ(menu->GetChildCount(), 2);
    EXPECT_EQ(menu->GetMenuOrigin(), window);
    Choose(menu, made);
    QCoreApplication::processEvents();
    EXPECT_EQ(ear.Take(), "Made MenuIActivate, box closed, Menu Visibility, 4");
    // The made entry has ended with the closing, so each opening starts from one entry again.
    // `made` must not be used until the next opening sets it.
    EXPECT_EQ(menu->GetChildCount(), 1);
    EXPECT_EQ(menu->GetChild(0), lasting);
  }
}

TEST(ContextualMenus, WithoutAChoiceOrEntriesTheyCloseAllTheSame) {
  Ear ear;
  auto* window = MainWindow();
  auto* bar = new LYRDlgToolBar(window, "Bar");
  auto* button = new LYRDlgPushButton(bar, "Button");
  auto* menu = new LYRDlgContextualMenu(bar, "Menu");
  ear.Listen(menu, {LYRDialog::GetVisibilityNotification()});
  QCoreApplication::processEvents();
  RightClick(button);  // the menu is empty
  // With nothing to choose, the menu opens and closes within the click, before further events are
  // processed.
  EXPECT_EQ(ear.Take(), "Menu Visibility, Menu Visibility");
  EXPECT_FALSE(LYRDlgWidget(menu)->isVisible());

  new LYRDlgPushItem(menu, "Item");
  RightClick(button);
  // The menu belongs to the bar, but its origin is the widget that was clicked.
  EXPECT_EQ(menu->GetMenuOrigin(), button);
  QTest::keyClick(LYRDlgWidget(menu), Qt::Key_Escape);
  QCoreApplication::processEvents();
  EXPECT_EQ(ear.Take(), "Menu Visibility, Menu Visibility");
  RightClick(window);  // has no menu
  EXPECT_EQ(ear.Take(), "");
}

TEST(ContextualMenus, TheNearestOneUpwardsOpens) {
  Ear ear;
  auto* window = MainWindow();
  auto* document = new LYRDlgDialog(window, "Document", 0x24000);
  document->SetRectDimensions({0, 0, 200, 150});  // the middle of the main window stays free
  auto* plain = new LYRDlgLabel(document, "Plain");
  auto* button = new LYRDlgPushButton(document, "Button");
  document->SetVisibility(LYRDlgShown);
  for (LYRDialog* owner : {static_cast<LYRDialog*>(window), static_cast<LYRDialog*>(document), static_cast<LYRDialog*>(button)}) {
    // Each owner gets a menu named after it, so the text tells which one opened: Main gives
    // "MainMenu".
    auto* menu = new LYRDlgContextualMenu(owner, owner->GetName() + "Menu");
    ear.Listen(menu, {LYRDialog::GetVisibilityNotification()});
  }
  ear.Listen(button, {LYRDlgPushButton::GetPushBActivateNotification()});
  QCoreApplication::processEvents();
  // Takes the kind of click as an argument, so left and right clicks are checked alike. The menus
  // are empty, so each one opens and closes within the click and is heard twice.
  const auto click = [&](auto press, LYRDialog* where) {
    press(where);
    return ear.Take();
  };
  // The label has no menu, so that of the document around it opens. The button has its own, which
  // comes first.
  EXPECT_EQ(click(RightClick, plain), "DocumentMenu Visibility, DocumentMenu Visibility");
  EXPECT_EQ(click(RightClick, button), "ButtonMenu Visibility, ButtonMenu Visibility");
  EXPECT_EQ(click(RightClick, window), "MainMenu Visibility, MainMenu Visibility");
  auto* box = new LYRDlgDialog(window, "Box");
  box->SetVisibility(LYRDlgShown);
  EXPECT_EQ(click(RightClick, box), "") << "a window of its own";
  const auto leftClick = [](LYRDialog* dialog) { QTest::mouseClick(LYRDlgWidget(dialog), Qt::LeftButton); };
  EXPECT_EQ(click(leftClick, button), "Button PushBActivate");
  // From here on, a left click opens the button's menu and no longer activates the button.
  LYRDlgPushButtonProtected::SetContextualMenuActiveUnderLeftButton(button, 1);
  EXPECT_EQ(click(leftClick, button), "ButtonMenu Visibility, ButtonMenu Visibility");
}

TEST(ContextualMenus, ShowTheHelpOfTheirEntriesInTheStatusBar) {
  auto* window = MainWindow();
  auto* bar = static_cast<QStatusBar*>(LYRDlgWidget(new LYRDlgStatusBar(window, "Status")));
  auto* menu = new LYRDlgContextualMenu(window, "Menu");
  (new LYRDlgPushItem(menu, "Copy"))->SetHelp("Copies the selection");
  QCoreApplication::processEvents();
  RightClick(window);
  // Moves to the first entry without choosing it, which is enough to show its help.
  QTest::keyClick(LYRDlgWidget(menu), Qt::Key_Down);
  EXPECT_EQ(bar->currentMessage(), "Copies the selection");
  QTest::keyClick(LYRDlgWidget(menu), Qt::Key_Escape);
  QCoreApplication::processEvents();
  // Closing the menu must also take its help out of the status bar.
  EXPECT_EQ(bar->currentMessage(), "");
}

}  // namespace
