// A web page asks for a menu, and hears what the user chooses. There is no real page: the test sends and reads its messages.
#include <QApplication>
#include <QMenu>

#include "FrameTest.h"
#include "LYRAfrNotifications.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrAdapterCAfrComponentController.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCommandHeader.h"
#include "LYRNotifier.h"
#include "LYRRecord.h"

namespace {

// Bears the name under which the test registers its viewer, and keeps the last result of
// SaveState, so that a test can tell whether a menu was recorded.
class PageController : public LYRCAfrAdapterCAfrComponentController {
 public:
  PageController() : LYRCAfrAdapterCAfrComponentController(nullptr) {
    SetCAfrCefComponentName("TestPage");
    SetCAfrControllerBehavior(MenusOfPage);
  }
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override { return ComponentActionOnDisplayMenu(argument); }
  int SaveState(LYRNotification* notification, LYRRecord* record) override {
    return saved = LYRCAfrAdapterCAfrComponentController::SaveState(notification, record);
  }
  int saved = 0;
};

// Writes a menu as one line: - is a separator, * means checked, ! means disabled, and a submenu
// follows in brackets by recursion. Each entry ends with a space, so More with a checked Beta
// gives "More(Beta* ) ".
std::string Describe(const QMenu* menu) {
  std::string text;
  for (const QAction* action : menu->actions()) {
    text += action->isSeparator() ? "-" : action->text().section('\t', 0, 0).toStdString();  // without the shortcut
    if (action->isChecked()) text += "*";
    if (!action->isEnabled()) text += "!";
    if (action->menu()) text += "(" + Describe(action->menu()) + ")";
    text += " ";
  }
  return text;
}

TEST_F(FrameTest, PageGetsItsMenuAndHearsTheChoice) {
  const auto viewer = LYRNew<LYRCAfrUrlViewer>();
  LYRCAfrComponentServices::RegisterComponent(viewer.Get(), "TestPage");
  auto *controller = new PageController, *other = new PageController;
  LYRCommandDeletion(other);  // the end of a controller leaves the menus of others
  const LYRUnicodeString ownTitle = LYRCommandHeader::GetHeaderFromList("FileExit", 0)->GetTitle();
  // Sends what a page would send: the name of the message, then the menu as JSON.
  const auto ask = [&](const char* name, const char* menu) {
    const auto argument = LYRNew<LYRCAfrComponentControllerArg>("JSMessage", viewer.Get());
    argument->SetItems({LYRBox(LYRUnicodeString(name)), LYRBox(LYRUnicodeString(menu))});
    return controller->ComponentAction(argument.Get());
  };
  EXPECT_EQ(ask("other", "{}"), E_FAIL);
  // Text that is no JSON still gives S_OK, so only the missing popup shows that no menu came of
  // it.
  EXPECT_EQ(ask("displayMenu", "no menu"), S_OK);
  EXPECT_FALSE(QApplication::activePopupWidget());
  // The name may have more in front of displayMenu. The menu id holds a quote, which must come
  // back escaped in the scripts.
  EXPECT_EQ(ask("my displayMenu", R"({"menuId": "M\"1", "children": [
      {"id": "a", "type": "command", "label": "Alpha"}, {"id": "s", "type": "separator"},
      {"id": "sub", "label": "More", "children": [{"id": "b", "type": "command", "label": "Beta", "checked": true}]},
      {"id": "c", "type": "command", "label": "Gamma", "disabled": true}, {"id": "d", "type": "Command", "label": "Delta"},
      {"id": "e", "type": "command", "label": "Gift", "lyrcommand": "NoSuchHeader"},
      {"id": "f", "type": "command", "label": "Gift", "lyrcommand": "FileExit"}]})"),
            S_OK);
  auto* menu = qobject_cast<QMenu*>(QApplication::activePopupWidget());
  ASSERT_TRUE(menu);
  // Delta is left out, as its type is written Command with a capital, and so is the Gift whose
  // header does not exist. The other Gift takes the title of FileExit in place of its own label.
  EXPECT_EQ(Describe(menu), "Alpha - More(Beta* ) Gamma! " + std::string(ownTitle.ConvertToChar()) + " ");
  EXPECT_FALSE(LYRCommandHeader::GetHeaderFromList("NoSuchHeader", 0));
  // Entry 2 is More, after Alpha and the separator. Beta was checked, so the trigger unchecks it
  // and the page hears false.
  menu->actions()[2]->menu()->actions()[0]->trigger();
  menu->close();
  // Lets pending work run before the scripts are read. The page must hear the choice before the
  // exit.
  LYRNotifier::Settle();
  std::string heard;
  for (const LYRUnicodeString& script : viewer->TakeScripts(true)) heard += script.ConvertToChar() + std::string("\n");
  EXPECT_EQ(heard, R"(
var d  = { "menuId" : "M\u00221", "id" : "b", "checked" : false} ;d  = JSON.stringify(d);)"
                   R"(require(['QV/CefCommunication/CefCommunication'], function () { window.CefCallback('commandFacet',d);});
var c  = { "menuId" : "M\u00221"} ;c  = JSON.stringify(c);window.CefCallback('exitMenu',c);
)");

  // The header with the id of Alpha outlives the closed menu. It is gone once the next menu has
  // come and closed, as checked below.
  EXPECT_TRUE(LYRCommandHeader::GetHeaderFromList("a_AfrHdr", 0));
  std::string many;
  for (int i = 0; i < 2000; ++i)
    many += (i ? "," : "") + (R"({"type": "command", "label": "x", "id": "n)" + std::to_string(i)) + "\"}";
  EXPECT_EQ(ask("displayMenu", (R"({"children": [)" + many + "]}").c_str()), S_OK);
  menu = qobject_cast<QMenu*>(QApplication::activePopupWidget());
  ASSERT_TRUE(menu);
  EXPECT_EQ(menu->actions().size(), 300) << "nobody reads more, and each takes its time";
  menu->close();
  LYRNotifier::Settle();
  EXPECT_FALSE(LYRCommandHeader::GetHeaderFromList("a_AfrHdr", 0)) << "gone with its menu";
  LYRCommandDeletion(controller);
}

// When a replay comes to the menu before the page has asked for it, the replay waits.
TEST_F(FrameTest, RecordsHoldTheMenusOfAPage) {
  LYRRecord* record = LYRRecord::GetMain();
  auto* controller = new PageController;
  controller->DisplayContextualMenuFromCef("{}");
  EXPECT_EQ(controller->saved, 0) << "nobody records";
  record->SetMode(1);
  controller->DisplayContextualMenuFromCef("{}");
  // The main record is not the test's own, so recording is turned off again before anything is
  // checked.
  record->SetMode(0);
  EXPECT_EQ(controller->saved, 1);
  EXPECT_EQ(controller->RestoreState(LYRNew<LYRAfrReplaySemaphoreNotification>().Get(), record), 3);
  EXPECT_EQ(controller->RestoreState(LYRNew<LYRAfrListOfStringNotification>().Get(), record), 4);
  LYRCommandDeletion(controller);
}

}  // namespace
