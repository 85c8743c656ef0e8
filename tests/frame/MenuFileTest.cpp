// Menus of the new bars. Add-ons fill them by XML files.
#include <gmock/gmock.h>

#include <QAbstractButton>
#include <QApplication>
#include <QMenu>
#include <QTest>

#include "BarTest.h"
#include "LYRAfrBarInterfaces.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrLevels.h"
#include "LYRAfrModelView.h"
#include "LYRAfrPropertyBundle.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentController.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCAfrMenu.h"
#include "LYRComponentEvents.h"
#include "LYRDlgQt.h"
#include "LYRICAfrComponent.h"
#include "LYRReset.h"
#include "PrivateHome.h"
#include "ShippedFiles.h"

namespace {

class SecondFile : public LYRCAfrMenuEntryPointAdapter {  // the code behind "Second.xml"
  LYR_CLASS(SecondFile)
 public:
  // Shared by all objects of the class and by all tests of the program, so a test that compares it
  // has to set it to 0 first.
  static inline int created = 0;
  HRESULT OnMenuCreated(LYRICAfrComponent*) override {
    ++created;
    return S_OK;
  }
  // Clearing before adding keeps repeated openings from piling up entries: after two of them there
  // is still one Fresh and one Panel.
  HRESULT OnMenuDeployed(LYRICAfrComponent* menu) override {
    menu->RemoveAll();  // removes the entries of this file
    LYRAfrPropertyBundle command;
    command.PutLYRString("Command", "Line");
    menu->AddElement("LYRCmdStarter", "Fresh", "", 0, &command);
    menu->AddElement("LYRCAfrToolbar", "Panel");
    return S_OK;
  }
};
// The last argument is the name of the XML file without its ending; it ties the class to the file.
LYR_DEFINE_EXTENSION(SecondFile, LYRCAfrMenuEntryPointAdapter, "Second")
LYR_ADAPTER(LYRICAfrMenuEntryPoint, SecondFile)

class MenuFileTest : public BarTest {
 protected:
  // Writes a file with two templates: NameHeadersList declares one command header, and
  // NameElements holds the entries. The ID of the header is the place followed by the name, such
  // as "1First", so a test can tell from the header table which of two files with the same name
  // was read.
  static void Write(const char* place, const char* name, const std::string& elements) {
    const std::string path = std::string(place) + "/resources/ApplicationFrame/AfrMenus/TestHelp/" + name + ".xml";
    folder->Write(path.c_str(), "<Styles xmlns:syp='urn:lyr:templates'><Template syp:name='" + std::string(name) +
                                    "HeadersList' Target='LYRCmdHeadersList'><LYRCmdHeadersList><LYRCommandHeader ID='" + place +
                                    name + "' ClassName='RecordingCommand'/></LYRCmdHeadersList></Template><Template syp:name='" +
                                    name + "Elements' Target='LYRCAfrMenu'><LYRCAfrGroup>" + elements +
                                    "</LYRCAfrGroup></Template></Styles>");
  }
  static void SetUpTestSuite() {  // before all tests, for the program looks for the files only once
    folder = new TestFolder;
    Write("1", "First",
          "<LYRCmdSeparator Name='-'/><LYRCmdStarter Name='A' Command='1First'/><LYRCmdSeparator Name='--'/>"
          "<LYRCmdSeparator Name='---'/><LYRCmdStarter Name='B' Command='1First'/><LYRCmdStarter Name='WithoutCommand'/>");
    // Has the same name as the file in folder 1, which comes earlier in the path, so neither its
    // entry nor its header "2First" may appear.
    Write("2", "First", "<LYRCmdStarter Name='Hidden'/>");
    Write("2", "Second",
          "<LYRCmdStarter Name='C' Command='1First'/><LYRCmdStarter Name='A' Command='1First'/>"
          "<LYRCmdStarter Name='D' Command='1First'/><LYRCmdSeparator Name='----'/>");
    // Holds what a hand-written list may contain: a blank and a carriage return behind a name, a
    // name that no entry has, and an empty line. None of them may disturb the order C, B.
    folder->Write("1/resources/ApplicationFrame/AfrMenus/TestHelp/Order.txt", "C \r\nMissing\n\nB\n");
    // The variable has to be set before the tests run, because a std::string cannot be made from a
    // null pointer.
    former = getenv("LYRInstallPath");
    // Folder 1 stands before folder 2, and that order decides which First.xml counts. Each change
    // of the path in these tests is followed by LYRResetBase.
    setenv("LYRInstallPath", (former + ";" + folder->path + "/1;" + folder->path + "/2").c_str(), 1);
    LYRResetBase();
  }
  // The path is put back before the folder object goes, so that it no longer names that folder.
  static void TearDownTestSuite() {
    setenv("LYRInstallPath", former.c_str(), 1);
    LYRResetBase();
    delete folder;
  }
  static inline TestFolder* folder = nullptr;
  static inline std::string former;
};

// Walks the chain of siblings. Components such as the Panel are not in it; they are reached by
// GetFirstComponent.
std::string ChildrenOf(LYRCmdContainer& menu) {
  std::string names;
  for (LYRCmdAccess* child = menu.GetChild(); child; child = child->GetNext())
    names += (names.empty() ? "" : " ") + std::string(child->GetName().CastToCharPtr());
  return names;
}

TEST_F(MenuFileTest, FillMenusInOrder) {
  LYRCAfrMenu::LoadMenuHeader();
  EXPECT_TRUE(table.GetHeader("1First", 0));
  EXPECT_TRUE(table.GetHeader("2Second", 0));
  EXPECT_FALSE(table.GetHeader("2First", 0)) << "the first file of a name counts";

  const auto menu = LYRNew<LYRCAfrMenu>();
  menu->SetName("TestHelp");
  menu->SetRegisteredFlag(1);
  menu->GenericRepCreation(window);
  // Order.txt puts C and B in front, and the others follow as they were read. The second A is
  // dropped as a duplicate, and WithoutCommand because it starts nothing. Of the separators only
  // "--" stays, between A and D: "-" would stand at the beginning, "---" beside another one and
  // "----" at the end.
  EXPECT_EQ(ChildrenOf(*menu.Get()), "C B A -- D") << "in the order of the file; one separator between two entries";
  for (int times = 0; times < 2; ++times) menu->OnOpen();
  // C and D came from Second.xml and are gone, while B and A from First.xml stay. The separator
  // stays too, since Fresh now follows it.
  EXPECT_EQ(ChildrenOf(*menu.Get()), "B A -- Fresh");
  ASSERT_TRUE(menu->GetFirstComponent());
  EXPECT_FALSE(menu->GetFirstComponent()->GetNextElement()) << "a component is brought anew, not once more";
  EXPECT_EQ(LYRICAfrComponent_var(static_cast<LYRBaseUnknown*>(menu.Get()))->RemoveElement("Panel"), S_OK);
  EXPECT_FALSE(menu->GetFirstComponent());
  menu->GenericRepDeletion();
}

TEST_F(MenuFileTest, AuthorsReadWhatIsFoundAndWhatItLacks) {
  const TestFolder place;
  for (const char* file : {"Stray.xml", "TestTour/Tour.xml"})
    place.Write((std::string("resources/ApplicationFrame/AfrMenus/") + file).c_str(), "<Styles/>");
  // The link points to nothing, so the search finds its name but cannot read the file info. That
  // brings the message about the file info below.
  std::filesystem::create_symlink("nowhere", place.path + "/resources/ApplicationFrame/AfrMenus/TestTour/Lost.xml");
  // Keeps the path that SetUpTestSuite made, with folders 1 and 2, for the tests that run after
  // this one.
  const std::string installed = getenv("LYRInstallPath");
  // The former install path is left out here. The output is compared as a whole, and files from
  // elsewhere would add lines to it.
  setenv("LYRInstallPath", (place.path + ";" + folder->path + "/1;" + folder->path + "/2").c_str(), 1);
  LYRResetBase();
  LYRAfrSetLevel("MenuDebug", 1);
  testing::internal::CaptureStdout();
  testing::internal::CaptureStderr();
  LYRCAfrMenu::LoadMenuHeader();
  const auto menu = LYRNew<LYRCAfrMenu>();
  menu->SetName("TestTour");
  menu->SetRegisteredFlag(1);
  menu->OnOpen();
  // Both captures end before the first check, so that the messages of a failed check are not
  // swallowed.
  const std::string found = testing::internal::GetCapturedStdout(), lacking = testing::internal::GetCapturedStderr();
  LYRAfrSetLevel("MenuDebug", 0);
  setenv("LYRInstallPath", installed.c_str(), 1);
  LYRResetBase();

  const auto tell = [](const char* what, const std::string& where) {
    return std::string(what) + "  \nin the directory :\n" + where + "/resources/ApplicationFrame\n\n";
  };
  const std::string next = "#################  Next PreReq ##############\n";
  // The folders are told in the order of the path, with the "Next PreReq" line between two of
  // them. The second First.xml is reported as EXISTED, because folder 1 has brought that name
  // already.
  EXPECT_EQ(found, tell("** [AfrMenus/TestTour/] - Tour.xml", place.path) + next +
                       tell("** [AfrMenus/TestHelp/] - First.xml", folder->path + "/1") + next +
                       tell("**EXISTED  [AfrMenus/TestHelp/] - First.xml", folder->path + "/2") +
                       tell("** [AfrMenus/TestHelp/] - Second.xml", folder->path + "/2"));
  // Only parts are looked for, so other messages may stand between them. Stray.xml lies directly
  // in AfrMenus, and Tour.xml has neither of the two templates.
  for (const char* text : {"AfrMenus/Stray.xml is not in a folder that is named like its menu",
                           " Can't retrieve file info at path : ", "Error when try to load template Name TourHeadersList\n",
                           "Tour.xml adds nothing to the menu TestTour: it has no template TourElements\n"})
    EXPECT_THAT(lacking, testing::HasSubstr(text));
}

// Notes the ID of every event it gets, each followed by a blank, so that a test can compare the
// whole sequence. While refuses is set it fails MenuDeployed and accepts the rest; tests in which
// the menu should open clear the flag first.
class Refusing : public LYRAdapterCAfrComponentController {
  LYR_CLASS(Refusing)
 public:
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override {
    heard += argument->GetEventID() + " ";
    return refuses && argument->GetEventID() == "MenuDeployed" ? E_FAIL : S_OK;
  }
  LYRString heard;
  bool refuses = true;
};
LYR_DEFINE_CLASS(Refusing, LYRAdapterCAfrComponentController)
LYR_ADAPTER(LYRICAfrComponentController, Refusing)

TEST_F(MenuFileTest, ItsControllerMayKeepItClosed) {
  const auto menu = LYRNew<LYRCAfrMenu>();
  const auto panel = LYRNew<LYRCAfrToolbar>();
  panel->AddRef();  // AddChildElement takes a reference over
  ASSERT_EQ(menu->AddChildElement(panel.Get()), S_OK);
  EXPECT_FALSE(panel->GetVisibility()) << "a component shows while the menu is open";
  const auto controller = LYRNew<Refusing>();
  const LYRICAfrComponent_var component = static_cast<LYRBaseUnknown*>(menu.Get());
  // Registering is itself an event: the controller hears ComponentRegistered at once.
  component->RegisterController(LYRICAfrComponentController_var(controller).Get());
  // The controller is asked with MenuDeployed before anything shows. It refuses, so the panel
  // stays hidden and no ContentVisible follows.
  menu->OnOpen();
  EXPECT_FALSE(panel->GetVisibility());
  controller->refuses = false;
  menu->OnOpen();
  EXPECT_TRUE(panel->GetVisibility());
  menu->OnClose();
  EXPECT_FALSE(panel->GetVisibility());
  // Of the two MenuDeployed the first was refused and the second accepted, which is why only one
  // ContentVisible stands behind them.
  EXPECT_EQ(controller->heard, "ComponentRegistered MenuDeployed MenuDeployed ContentVisible MenuHidden ");
}

// "A, More(B, C)"
std::string Read(const QMenu* menu) {
  // Takes the entries as they are at this moment and opens nothing, so a submenu shows here only
  // what it has been filled with already. Submenus are read by recursion, and separators are left
  // out.
  std::string text;
  for (const QAction* entry : menu->actions())
    if (!entry->isSeparator())
      text += (text.empty() ? "" : ", ") + entry->text().toStdString() + (entry->menu() ? "(" + Read(entry->menu()) + ")" : "");
  return text;
}

// Notes the name of the selected item at each choice. It asks the menu during the callback, so the
// selection must be set before the event is sent.
class ChoiceListener : public LYREventSubscriber {
 public:
  explicit ChoiceListener(LYRCAfrMenu* menu) : _menu(menu) {
    AddCallback(this, menu, LYRAfrModelRoot::ItemSelected(), &ChoiceListener::Chosen);
  }
  void Chosen(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
    const LYRAfrModelBase* item = _menu->GetSelectedItem();
    heard += std::string(item ? item->GetName().CastToCharPtr() : "nothing") + " ";
  }
  std::string heard;

 private:
  // No reference is held, so the menu has to live as long as its choices are listened to.
  LYRCAfrMenu* const _menu;
};

// A copy of the submenu shows. Code that fills the submenu, or finds it by its name, changes the original, and the copy follows.
TEST_F(MenuFileTest, SubmenusAreFilledAsTheyOpen) {
  LYRCAfrMenu::LoadMenuHeader();
  MakeHeader("Line")->SetTitle("Line");
  // No library brings this class. Its entry must therefore be missing from "More" below, which
  // shows Line alone.
  new LYRCommandHeader("Nobodys", "NoLibrary", "ClassOfNobody", nullptr, 1);
  const auto menu = LYRNew<LYRCAfrMenu>();
  menu->SetName("Outer");
  menu->SetRepresentationType("AfrTopBarMenu");
  auto* filled = new LYRCAfrMenu;
  filled->SetName("TestHelp");
  filled->SetRegisteredFlag(1);
  // Detach gives up the reference of the handle, and AddChild takes it over.
  LYRCmdContainer* deeper = MakeContainer("Deeper", {}).Detach();
  deeper->AddChild(filled);
  menu->AddChild(deeper);
  menu->AddChild(MakeContainer("More", {"Line", "Nobodys"}).Detach());
  const auto controller = LYRNew<Refusing>();
  controller->refuses = false;
  LYRICAfrComponent_var(static_cast<LYRBaseUnknown*>(filled))
      ->RegisterController(LYRICAfrComponentController_var(controller).Get());
  menu->GenericRepCreation(window);
  auto* button = LYRDlgWidget(window)->findChild<QAbstractButton*>("Outer");
  ASSERT_TRUE(button);
  // One listens to the outermost menu and one to the original of the innermost, to see that a
  // choice made in the shown copy reaches both.
  const ChoiceListener outer(menu.Get()), inner(filled);
  SecondFile::created = 0;
  // ComponentRegistered is heard in the first round only, for the controller is registered once,
  // before the loop.
  for (const char* heard : {"ComponentRegistered MenuDeployed ContentVisible ", "MenuDeployed ContentVisible "}) {
    LYRApplication::RunEvent([&] { button->click(); });
    LYRNotifier::Settle();
    const auto* popup = qobject_cast<QMenu*>(QApplication::activePopupWidget());
    ASSERT_TRUE(popup);
    // In TestHelp, B and A both start "1First", which has no title, and Fresh starts Line. The
    // submenus are filled by the time the outer menu is up, without being opened one by one.
    EXPECT_EQ(Read(popup), "Deeper(TestHelp(1First, 1First, Line)), More(Line)") << "without a text it shows its ID";
    // The exchange empties the record too, so the next comparison sees only newer events.
    EXPECT_EQ(std::exchange(controller->heard, ""), heard);
    // Goes through Deeper and TestHelp to the last entry there, Fresh.
    popup->actions().first()->menu()->actions().first()->menu()->actions().last()->trigger();
    QApplication::activePopupWidget()->close();
    // Lets the event loop run, so that the closing has been reported when MenuHidden is looked
    // for.
    QTest::qWait(50);
    EXPECT_EQ(std::exchange(controller->heard, ""), "MenuHidden ");
  }
  // The menu opened twice, but OnMenuCreated ran once: the creation belongs to the menu and not to
  // an opening.
  EXPECT_EQ(SecondFile::created, 1);
  EXPECT_EQ(outer.heard, "Fresh Fresh ");
  EXPECT_EQ(inner.heard, "Fresh Fresh ");
  controller->refuses = true;
  LYRApplication::RunEvent([&] { button->click(); });
  LYRNotifier::Settle();
  // The refused menu is left out, and Deeper with it, since it holds nothing else.
  EXPECT_EQ(Read(qobject_cast<QMenu*>(QApplication::activePopupWidget())), "More(Line)");
  QApplication::activePopupWidget()->close();
  LYRNotifier::Settle();
  menu->GenericRepDeletion();
}

TEST_F(MenuFileTest, TheClassicMenuBarTellsThemToo) {
  MakeHeader("Line")->SetTitle("Line");
  const auto original = LYRNew<LYRCAfrMenu>();
  original->SetName("List");
  const auto controller = LYRNew<Refusing>();
  controller->refuses = false;
  const LYRICAfrComponent_var component = static_cast<LYRBaseUnknown*>(original.Get());
  component->RegisterController(LYRICAfrComponentController_var(controller).Get());
  // Clone returns a reference that belongs to the caller. Adopt takes it without adding another,
  // which would never be released.
  const auto shown = LYRHandle<LYRCmdAccess>::Adopt(original->Clone(1));
  auto* menu = static_cast<QMenu*>(LYRDlgWidget(shown->RepCreation(menuBar, LYRCmdAccess::MenuRep)->GetDialog()));
  // The entry goes into the original after the copy has its menu, and the Qt menu of the copy must
  // show it all the same.
  component->AddElement("LYRCmdStarter", "Line");
  EXPECT_EQ(Read(menu), "Line");
  menu->popup({});
  EXPECT_EQ(controller->heard, "ComponentRegistered MenuDeployed ContentVisible ");
  menu->close();
  EXPECT_EQ(controller->heard, "ComponentRegistered MenuDeployed ContentVisible MenuHidden ");
  shown->RepDeletion(LYRCmdAccess::MenuRep);
}

TEST_F(MenuFileTest, ASubmenuStaysInTheClassicMenuBarWhileItIsFilled) {
  LYRCAfrMenu::LoadMenuHeader();
  MakeHeader("Line")->SetTitle("Line");
  const auto original = LYRNew<LYRCAfrMenu>();
  original->SetName("Outer");
  LYRCAfrMenu *deeper = new LYRCAfrMenu, *filled = new LYRCAfrMenu;
  deeper->SetName("Deeper");
  filled->SetName("TestHelp");
  filled->SetRegisteredFlag(1);
  deeper->AddChild(filled);
  original->AddChild(deeper);
  const auto shown = LYRHandle<LYRCmdAccess>::Adopt(original->Clone(1));
  // A QPointer turns null when Qt deletes the menu. If filling the submenu replaced the shown one,
  // the loop would end and the check behind it would fail, instead of using a dead pointer.
  QPointer<QMenu> menu = static_cast<QMenu*>(LYRDlgWidget(shown->RepCreation(menuBar, LYRCmdAccess::MenuRep)->GetDialog()));
  // Level 0 opens Outer, level 1 Deeper and level 2 TestHelp. After each of the first two, the
  // menu of the first entry is the next to open; value(0) gives null for an empty menu, where
  // first() would not be allowed.
  for (int level = 0; level < 3 && menu; ++level) {
    menu->popup({});
    LYRNotifier::Settle();
    if (menu && level < 2) menu = menu->actions().value(0) ? menu->actions().value(0)->menu() : nullptr;
  }
  ASSERT_TRUE(menu);
  EXPECT_TRUE(menu->isVisible());
  EXPECT_EQ(menu->actions().value(menu->actions().size() - 1)->text(), "Line");  // was added when the menu opened
  shown->RepDeletion(LYRCmdAccess::MenuRep);
}

// Bars show copies of the toolbars of workbenches. Code that finds a group by its name changes the original; the copies follow.
TEST_F(MenuFileTest, CopiesFollowWhatCodeAdds) {
  const auto group = MakeContainer("Group", {"Line", "Arc"});
  group->SetRegisteredFlag(1);
  const auto copy = LYRHandle<LYRCmdContainer>::Adopt(static_cast<LYRCmdContainer*>(group->Clone(1)));
  // A copy of the copy, made before Merged is added to the first one, so it shows whether changes
  // of the original reach it as well.
  const auto second = LYRHandle<LYRCmdContainer>::Adopt(static_cast<LYRCmdContainer*>(copy->Clone(1)));
  copy->AddChild(MakeEntry("Merged"));
  const LYRICAfrComponent_var component = group.Get();
  // The last argument names the entry behind which the new one goes. Without it, as in the test
  // below, the entry is added behind the entries of the group.
  component->AddElement("LYRCmdStarter", "Circle", "Line");
  EXPECT_EQ(ChildrenOf(*group.Get()), "Line Circle Arc") << "behind the one that it is to follow";
  EXPECT_EQ(ChildrenOf(*copy.Get()), "Line Circle Arc Merged");
  component->RemoveElement("Arc");
  EXPECT_EQ(ChildrenOf(*copy.Get()), "Line Circle Merged");
  // Circle came and Arc went here too. Merged belongs to the first copy alone and is not handed
  // on.
  EXPECT_EQ(ChildrenOf(*second.Get()), "Line Circle");
  // From here on the copy counts as arranged by the user and no longer follows the original. The
  // second copy was made from it but still follows, and ends up empty.
  copy->SetPersistence(LYRCmdAccess::User);
  component->RemoveAll();
  EXPECT_EQ(ChildrenOf(*copy.Get()), "Line Circle Merged") << "the user has arranged it";
  EXPECT_EQ(ChildrenOf(*second.Get()), "");
}

TEST_F(MenuFileTest, WhatOthersPutIntoACopiedGroupStays) {
  const auto section = MakeContainer("Section", {}), group = MakeContainer("Group", {"Line"});
  section->SetRegisteredFlag(1);
  group->SetRegisteredFlag(1);
  group->AddRef();  // AddChild takes a reference over
  section->AddChild(group.Get());
  const auto shown = LYRHandle<LYRCmdContainer>::Adopt(static_cast<LYRCmdContainer*>(section->Clone(1)));
  // Looks the group up by its name at each call, so no pointer is kept over a change that might
  // replace the copied group.
  const auto shownGroup = [&] { return static_cast<LYRCmdContainer*>(shown->GetChild("Group")); };
  shownGroup()->AddChild(MakeEntry("Merged"));
  LYRICAfrComponent_var(group)->AddElement("LYRCmdStarter", "Arc");
  // Arc goes behind Line, the last entry that the copy has from the original, and so before
  // Merged.
  EXPECT_EQ(ChildrenOf(*shownGroup()), "Line Arc Merged");
}

TEST_F(MenuFileTest, AnAddOnsViewDrivesIt) {
  const auto menu = LYRNew<LYRCAfrMenu>();
  menu->AddChild(MakeEntry("Line"));
  const auto controller = LYRNew<Refusing>();
  controller->refuses = false;
  const LYRICAfrComponent_var component = static_cast<LYRBaseUnknown*>(menu.Get());
  component->RegisterController(LYRICAfrComponentController_var(controller).Get());
  menu->GenericRepCreation(window);
  // Stands in for the view of an add-on: it announces events, and the connected handlers of the
  // menu react.
  const auto view = LYRNew<LYRSYPDataBlock>();
  // The rows run in order on one menu, and the flag changes with each of them, so every handler
  // has to open or close the menu by itself. The choice of an item closes it without a word to the
  // controller.
  const struct {
    const char *handler, *heard;
    bool open;
  } kCases[] = {{"HandleEventMenuDeployed", "MenuDeployed ContentVisible ", true},
                {"HandleEventMenuHidden", "MenuHidden ", false},
                {"HandleEventTextActivated", "TextActivated ", true},
                {"HandleActionEvent", "MenuAction ", false},
                {"HandleEventSelectText", "SelectText ", true},
                {"HandleEventItemSelected", "", false}};
  for (const auto& [handler, heard, open] : kCases) {
    controller->heard = "";
    LYRSYP::Connect(view.Get(), handler, menu.Get(), handler);
    view->Announce(LYRSYP::GetEvent(view.Get(), handler));
    EXPECT_EQ(controller->heard, heard);
    EXPECT_EQ(menu->GetContentVisibleFlag(), open) << handler;
  }
  menu->OnOpen();
  // Hiding the component closes the open menu as well.
  component->SetVisibility(0);
  EXPECT_FALSE(menu->GetContentVisibleFlag());
  controller->heard = "";
  menu->GenericRepDeletion();
  EXPECT_EQ(controller->heard, "MenuDeleted ");
}

// A component's file can offer commands without any code: its controller hears of them.
TEST_F(MenuFileTest, AButtonTellsTheControllerOfItsComponent) {
  // The command carries the ID of the event as an argument; the controller hears just that,
  // "Told". No class of the add-on is needed.
  MakeHeader("Tell", "LYRCAfrSynchToControllerCmd")->GetArgs()->Set("EventID", LYRBox(LYRUnicodeString("Told")));
  const auto bar = LYRNew<LYRCAfrToolbar>();
  LYRCAfrComponentServices::RegisterComponent(bar.Get(), "Tellers");
  LYRCmdAccess* button = MakeEntry("Tell");
  bar->AddChildElement(button);
  const LYRICAfrComponent_var component = bar;
  const auto controller = LYRNew<Refusing>();
  component->RegisterController(LYRICAfrComponentController_var(controller).Get());
  // The entry gets its view only with a parent, and the click below needs the widget of that view.
  component->SetViewParent(window);
  ASSERT_TRUE(button->GetModelView());
  Click(button->GetModelView()->GetWidget());
  EXPECT_EQ(controller->heard, "ComponentRegistered Told ");
  // The component was registered under a name, so it is deleted by that name.
  LYRCAfrComponentServices::LYRCAfrDeleteComponent("Tellers");
}

TEST_F(MenuFileTest, AChoiceClosesAllMenusAbove) {
  const auto outer = LYRNew<LYRCAfrMenu>();
  auto* inner = new LYRCAfrMenu;
  inner->SetName("Inner");
  outer->AddChild(inner);
  auto* starter = MakeEntry("Line");
  inner->AddChild(starter);
  auto* panel = new LYRCAfrToolbar;
  inner->AddChildElement(panel);
  const auto inPanel = LYRNew<LYRAfrListItem>();
  panel->Append(inPanel.Get());
  // Both ways into the inner menu are tried: an entry that is its child, and a list item inside a
  // panel that is its component. Their types differ, so the list names the common base.
  for (LYRAfrModelBase* chosen : std::initializer_list<LYRAfrModelBase*>{starter, inPanel.Get()}) {
    // Opened anew in each round, because the choice before has closed both menus.
    for (LYRCAfrMenu* menu : {outer.Get(), inner}) menu->OnOpen();
    EXPECT_TRUE(outer->GetContentVisibleFlag() && inner->GetContentVisibleFlag());
    LYRChooseElement(chosen);
    EXPECT_FALSE(outer->GetContentVisibleFlag() || inner->GetContentVisibleFlag()) << chosen->IsA();
  }
}

// Counts the choices that reach one menu, so that a choice reported twice, or to the wrong menu,
// is noticed.
class ChoiceCounter : public LYRBaseUnknown {
  LYR_CLASS(ChoiceCounter)
 public:
  explicit ChoiceCounter(LYRCAfrMenu* menu) {
    AddCallback(this, menu, LYRAfrModelRoot::ItemSelected(), &ChoiceCounter::OnChoice);
  }
  int choices = 0;

 private:
  void OnChoice(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ++choices; }
};
LYR_DEFINE_CLASS(ChoiceCounter, LYRBaseUnknown)

TEST_F(MenuFileTest, APanelIsThatOfTheMenuInWhichItStandsNow) {
  const LYRHandle<LYRCAfrMenu> menus[] = {LYRNew<LYRCAfrMenu>(), LYRNew<LYRCAfrMenu>()};
  const LYRHandle<ChoiceCounter> counters[] = {LYRNew<ChoiceCounter>(menus[0].Get()), LYRNew<ChoiceCounter>(menus[1].Get())};
  const auto panel = LYRNew<LYRCAfrToolbar>();
  const auto inPanel = LYRNew<LYRAfrListItem>();
  panel->Append(inPanel.Get());
  menus[0]->AddChild(MakeEntry("Line"));
  // The panel goes into the first menu twice and then into the second. Putting it back must not
  // leave a second connection behind, and moving it must end the one with the first menu.
  for (const int now : {0, 0, 1}) {
    panel->Remove();
    panel->AddRef();  // AddChildElement takes a reference over
    EXPECT_EQ(menus[now]->AddChildElement(panel.Get()), S_OK);
  }
  for (const LYRHandle<LYRCAfrMenu>& menu : menus) menu->OnOpen();
  // The panel is visible afterwards because it follows the second menu, which is still open;
  // closing its former menu must not hide it.
  menus[0]->OnClose();
  EXPECT_TRUE(panel->GetVisibility());
  LYRChooseElement(inPanel.Get());
  EXPECT_EQ(counters[0]->choices, 0);
  EXPECT_EQ(counters[1]->choices, 1);
}

}  // namespace
