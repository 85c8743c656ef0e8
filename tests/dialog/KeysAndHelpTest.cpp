/*
 * Checks where keys and clicks go in a main window with fields, boxes, tool bars and menus. The
 * fixture shows the window, and Press gives keys to the native window, so Qt passes them to the
 * widget that has the focus. EarlyKeys hears the combinations that the program may take first and
 * answers whether each is consumed. The other tests cover help mode, in which a click asks and
 * does not act, and the rules for which keys make a shortcut.
 */
#include <gtest/gtest.h>

#include <QApplication>
#include <QMenu>
#include <QTest>
#include <QWhatsThis>
#include <QWindow>

#include "Ear.h"
#include "LYRDlgButtons.h"
#include "LYRDlgDialog.h"
#include "LYRDlgDocument.h"
#include "LYRDlgEditor.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgMenus.h"
#include "LYRDlgQt.h"
#include "LYRDlgShortcut.h"
#include "LYRDlgToolBar.h"

namespace {

struct KeysAndHelp : testing::Test {
  LYRDlgDocument* main = new LYRDlgDocument(nullptr, "Main", 0x10000);
  KeysAndHelp() {
    main->SetRectDimensions({0, 0, 700, 500});
    main->SetVisibility(LYRDlgShown);
  }
  // Keys go to the native window and not to a chosen widget, so a test must set the focus first.
  // The window must have been shown, since windowHandle gives null before it exists.
  void Press(LYRDialog* window, Qt::Key key, Qt::KeyboardModifiers modifiers = {}) {
    QTest::keyClick(LYRDlgWidget(window)->window()->windowHandle(), key, modifiers);
  }
};

// Writes down the keys that the main window announces before they reach a field, and consumes the key `consumed`.
class EarlyKeys : public LYRCommand {
 public:
  EarlyKeys(LYRDlgDocument* window, const char* consumed) : LYRCommand(nullptr, "Keys"), _window(window), _consumed(consumed) {
    AddAnalyseNotificationCB(window, LYRDlgDocumentProtected::GetKeyboardEarlyNotification(window), &EarlyKeys::Hear);
  }
  // Hands out the text and leaves an empty one, so each call tells what came since the call
  // before.
  std::string Take() { return std::exchange(_heard, {}); }

 private:
  void Hear(LYRCommand*, LYRNotification*, void*) {
    // The keys are asked from the window, while the notification is being handled.
    const LYRUnicodeString keys = LYRDlgDocumentProtected::GetCurrentKeyboardCombination(_window);
    _heard += keys.ConvertToChar() + std::string(" ");
    // Answers for each combination, yes or no, so that a yes for one key does not stay in force
    // for the next.
    LYRDlgDocumentProtected::SetKeyboardEventConsumedStatus(_window, keys == _consumed);
  }

  LYRDlgDocument* _window;
  LYRUnicodeString _consumed;
  std::string _heard;
};

TEST_F(KeysAndHelp, TheProgramSeesKeysBeforeTheFieldThatDoesNotEditWithThem) {
  auto* bar = new LYRDlgBarMenu(main, "Bar");
  auto* item = new LYRDlgPushItem(new LYRDlgSubMenu(bar, "File"), "Save");
  item->SetAcceleratorString("Ctrl+S");
  auto* document = new LYRDlgDialog(main, "Part", 0x24000);
  auto* field = new LYRDlgEditor(document, "Field");
  document->SetVisibility(LYRDlgShown);
  // The window has to be active for its field to get the keyboard focus.
  LYRDlgWidget(main)->activateWindow();
  LYRDlgWidget(field)->setFocus();

  Ear ear;
  ear.Listen(item, {LYRDlgPushItem::GetMenuIActivateNotification()});
  ear.Listen(main, {LYRDlgDocument::GetEscapeNotification()});
  EarlyKeys early(main, "Ctrl+S");
  Press(main, Qt::Key_A);
  Press(main, Qt::Key_B);
  Press(main, Qt::Key_S, Qt::ControlModifier);
  Press(main, Qt::Key_Backspace);
  // A and B are typed and Backspace removes the B. These three edit the field, so the program does
  // not see them early, while Ctrl+S is announced.
  EXPECT_EQ(field->GetText(), LYRUnicodeString("a"));
  EXPECT_EQ(early.Take(), "Ctrl+S ");
  EXPECT_EQ(ear.Take(), "") << "the item only shows its keys";

  // Without a field in focus, Delete and the other keys are announced as well. Control alone is
  // not, since it is no complete combination.
  LYRDlgWidget(main)->setFocus();
  for (Qt::Key key : {Qt::Key_Delete, Qt::Key_Insert, Qt::Key_Escape, Qt::Key_Control}) Press(main, key);
  Press(main, Qt::Key_F5, Qt::ControlModifier | Qt::AltModifier | Qt::ShiftModifier);
  EXPECT_EQ(early.Take(), "Delete Insert Escape Ctrl+Alt+Shift+F5 ");
  // Escape was not consumed early, so it also arrives as the window's own notification.
  EXPECT_EQ(ear.Take(), "Main Escape");
}

// Shortcuts also work while the focus is in a box that stays open. Keys that edit its fields stay there.
TEST_F(KeysAndHelp, OnlyShortcutsLeaveBoxes) {
  EarlyKeys early(main, "");
  auto* box = new LYRDlgDialog(main, "Box", LYRDlgOK);
  auto* field = new LYRDlgEditor(box, "Field");
  box->SetVisibility(LYRDlgShown);
  LYRDlgWidget(box)->activateWindow();
  LYRDlgWidget(field)->setFocus();
  // Lets the box become the active window before the keys are sent.
  QCoreApplication::processEvents();
  // Delete is announced while the main window has the focus, but here it edits the field and stays
  // there, as A and Ctrl+Z do. F5 and Ctrl+B mean nothing to the field and are passed on.
  for (Qt::Key key : {Qt::Key_F5, Qt::Key_Delete, Qt::Key_A}) Press(box, key);
  for (Qt::Key key : {Qt::Key_Z, Qt::Key_B}) Press(box, key, Qt::ControlModifier);
  EXPECT_EQ(early.Take(), "F5 Ctrl+B ") << "the field undoes its own typing";
}

TEST_F(KeysAndHelp, InHelpModeAClickAsksAndDoesNotAct) {
  auto* bar = new LYRDlgToolBar(main, "Tools");
  // Plain has no help id of its own, so a question about it must be answered with the id of the
  // bar around it: "tools".
  bar->SetLongHelpId("tools");
  auto* plain = new LYRDlgPushButton(bar, "Plain");
  auto* known = new LYRDlgPushButton(bar, "Known");
  known->SetLongHelpId("known");
  known->SetLongHelp("All about it");
  QCoreApplication::processEvents();

  struct Help : LYRCommand {
    Help() : LYRCommand(nullptr, "Help") {}
    void Hear(LYRCommand*, LYRNotification* n, void*) {
      ids += static_cast<LYRDlgContextHelpNotification*>(n)->GetLongHelpId().ConvertToChar() + std::string(" ");
    }
    std::string ids;
  } help;
  help.AddAnalyseNotificationCB(main, LYRDlgWindow::GetContextHelpNotification(), &Help::Hear);
  Ear ear;
  for (LYRDlgPushButton* button : {plain, known}) {
    ear.Listen(button, {LYRDlgPushButton::GetPushBActivateNotification()});
    // Help mode lasts for one click, so it is entered again for each button, and the check after
    // the click expects it to be over.
    main->QueryHelpOnContext();
    QTest::mouseClick(LYRDlgWidget(button), Qt::LeftButton);
    QCoreApplication::processEvents();
    EXPECT_FALSE(QWhatsThis::inWhatsThisMode());
  }
  auto* menu = new LYRDlgSubMenu(new LYRDlgBarMenu(main, "Bar"), "File");
  auto* item = new LYRDlgPushItem(menu, "Save");
  item->SetTitle("Save");
  item->SetLongHelpId("save");
  ear.Listen(item, {LYRDlgPushItem::GetMenuIActivateNotification()});
  main->QueryHelpOnContext();
  auto* popup = static_cast<QMenu*>(LYRDlgWidget(menu));
  // Opens the menu without a click, so the one click of this round falls on the item.
  popup->popup({50, 50});
  QTest::mouseClick(popup, Qt::LeftButton, {}, popup->actionGeometry(LYRDlgAction(item)).center());
  QCoreApplication::processEvents();
  EXPECT_FALSE(QWhatsThis::inWhatsThisMode());

  EXPECT_EQ(help.ids, "tools known save ");
  // Three clicks were made in help mode, two on buttons and one on an item, and none of them may
  // act.
  EXPECT_EQ(ear.Take(), "");
  // A help text that is still open could take the next click. That click shows that the button
  // works again once help mode is over.
  QWhatsThis::hideText();
  QTest::mouseClick(LYRDlgWidget(plain), Qt::LeftButton);
  EXPECT_EQ(ear.Take(), "Plain PushBActivate");
}

TEST(Shortcuts, AreKeysThatSomebodyCanPress) {
  // The order and the case of the modifiers do not matter. In "Ctrl++" the last plus is the key
  // itself, while "Ctrl+Alt+" names no key. Delete must be written out, since "Del" is refused,
  // and two combinations in a row are not one shortcut.
  const struct {
    const char* keys;
    bool possible;
  } cases[] = {{"Ctrl+Shift+S", true},
               {"shift+ctrl+s", true},
               {"F11", true},
               {"Alt+Return", true},
               {"Delete", true},
               {"Ctrl++", true},
               {"Ctrl+É", true},
               {"Ctrl+PgUp", true},
               {"", false},
               {"Ctrl+Shift+Banana", false},
               {"Strg+Q", false},
               {"Ctrl+Alt+", false},
               {"Del", false},
               {"Ctrl+K, Ctrl+C", false}};
  for (const auto& [keys, possible] : cases) EXPECT_EQ(LYRDlgIsShortcut(keys), possible) << keys;
}

TEST_F(KeysAndHelp, AShortcutIsPressedIntoItsField) {
  auto* box = new LYRDlgDialog(main, "Box", LYRDlgOK);
  auto* field = new LYRDlgShortcut(box, "Shortcut");
  Ear ear;
  ear.Listen(field, {LYRDlgShortcut::GetEditModifyNotification()});
  box->SetVisibility(LYRDlgShown);
  QWidget* widget = LYRDlgWidget(field);
  widget->activateWindow();
  widget->setFocus();
  // The cases build on each other, because the field keeps its last valid keys: a plain A and
  // Control alone leave F7 in place. Tab is not recorded either, since it moves the focus.
  const struct {
    Qt::Key key;
    Qt::KeyboardModifiers modifiers;
    const char* expected;
  } cases[] = {{Qt::Key_S, Qt::ControlModifier | Qt::ShiftModifier, "Ctrl+Shift+S"},
               {Qt::Key_F7, {}, "F7"},
               {Qt::Key_A, {}, "F7"},
               {Qt::Key_Control, Qt::ControlModifier, "F7"},
               {Qt::Key_Delete, {}, "Delete"},
               {Qt::Key_Tab, {}, "Delete"}};
  for (const auto& c : cases) {
    QTest::keyClick(widget, c.key, c.modifiers);
    EXPECT_EQ(field->GetKeys(), c.expected) << c.key;
  }
  EXPECT_NE(QApplication::focusWidget(), widget) << "Tab moves on";
  // Six keys were pressed, but only three changed the field, and each change is told once.
  EXPECT_EQ(ear.Take(), "Shortcut EditModify, Shortcut EditModify, Shortcut EditModify");
}

}  // namespace
