// Menus of the newer bars, which add-ons fill by files.
#include "BarTest.h"
#include "LYRAfrBarInterfaces.h"
#include "LYRCAfrComponentController.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCAfrMenu.h"
#include "LYRCmdStarter.h"
#include "LYRComponentEvents.h"
#include "LYRICAfrComponent.h"
#include "LYRMenuFiles.h"
#include "LYRReset.h"
#include "PrivateHome.h"
#include "ShippedFiles.h"

namespace {

class SecondFile : public LYRCAfrMenuEntryPointAdapter {  // the code behind "Second.xml"
  LYR_CLASS(SecondFile)
 public:
  HRESULT OnMenuDeployed(LYRICAfrComponent* menu) override {
    menu->RemoveAll();  // what this file brought
    menu->AddElement("LYRCmdStarter", "Fresh");
    menu->AddElement("LYRCAfrToolbar", "Panel");
    return S_OK;
  }
};
LYR_DEFINE_EXTENSION(SecondFile, LYRCAfrMenuEntryPointAdapter, "Second")
LYR_ADAPTER(LYRICAfrMenuEntryPoint, SecondFile)

class MenuFileTest : public BarTest {
 protected:
  static void Write(const char* place, const char* name, const std::string& elements) {
    const std::string path = std::string(place) + "/resources/ApplicationFrame/AfrMenus/TestHelp/" + name + ".xml";
    folder->Write(path.c_str(), "<Styles xmlns:syp='urn:lyr:templates'><Template syp:name='" + std::string(name) +
                                    "HeadersList' Target='LYRCmdHeadersList'><LYRCmdHeadersList><LYRCommandHeader ID='" + place +
                                    name + "' ClassName='RecordingCommand'/></LYRCmdHeadersList></Template><Template syp:name='" +
                                    name + "Elements' Target='LYRCAfrMenu'><LYRCAfrGroup>" + elements +
                                    "</LYRCAfrGroup></Template></Styles>");
  }
  static void SetUpTestSuite() {  // the files are looked for once
    folder = new TestFolder;
    Write("1", "First",
          "<LYRCmdSeparator Name='-'/><LYRCmdStarter Name='A' Command='1First'/><LYRCmdSeparator Name='--'/>"
          "<LYRCmdSeparator Name='---'/><LYRCmdStarter Name='B' Command='1First'/><LYRCmdStarter Name='WithoutCommand'/>");
    Write("2", "First", "<LYRCmdStarter Name='Hidden'/>");
    Write("2", "Second",
          "<LYRCmdStarter Name='C' Command='1First'/><LYRCmdStarter Name='A' Command='1First'/>"
          "<LYRCmdStarter Name='D' Command='1First'/><LYRCmdSeparator Name='----'/>");
    folder->Write("1/resources/ApplicationFrame/AfrMenus/TestHelp/Order.txt", "C\r\nMissing\n\nB\n");
    former = getenv("LYRInstallPath");
    setenv("LYRInstallPath", (former + ";" + folder->path + "/1;" + folder->path + "/2").c_str(), 1);
    LYRResetBase();
  }
  static void TearDownTestSuite() {
    setenv("LYRInstallPath", former.c_str(), 1);
    LYRResetBase();
    delete folder;
  }
  static inline TestFolder* folder = nullptr;
  static inline std::string former;
};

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
  EXPECT_EQ(ChildrenOf(*menu.Get()), "C B A -- D") << "in the order of the file; one separator between two entries";
  for (int times = 0; times < 2; ++times) menu->OnOpen();
  EXPECT_EQ(ChildrenOf(*menu.Get()), "B A -- Fresh");
  ASSERT_TRUE(menu->GetFirstComponent());
  EXPECT_FALSE(menu->GetFirstComponent()->GetNextElement()) << "a component is brought anew, not once more";
  EXPECT_EQ(LYRICAfrComponent_var(static_cast<LYRBaseUnknown*>(menu.Get()))->RemoveElement("Panel"), S_OK);
  EXPECT_FALSE(menu->GetFirstComponent());
  menu->GenericRepDeletion();
}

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
  panel->AddRef();  // the menu's
  ASSERT_EQ(menu->AddChildElement(panel.Get()), S_OK);
  EXPECT_FALSE(panel->GetVisibility()) << "a component shows while the menu is open";
  const auto controller = LYRNew<Refusing>();
  const LYRICAfrComponent_var component = static_cast<LYRBaseUnknown*>(menu.Get());
  component->RegisterController(LYRICAfrComponentController_var(controller).Get());
  menu->OnOpen();
  EXPECT_FALSE(panel->GetVisibility());
  controller->refuses = false;
  menu->OnOpen();
  EXPECT_TRUE(panel->GetVisibility());
  menu->OnClose();
  EXPECT_FALSE(panel->GetVisibility());
  EXPECT_EQ(controller->heard, "ComponentRegistered MenuDeployed MenuDeployed ContentVisible MenuHidden ");
}

TEST_F(MenuFileTest, AnAddOnsViewDrivesIt) {
  const auto menu = LYRNew<LYRCAfrMenu>();
  menu->AddChild(MakeEntry("Line"));
  const auto controller = LYRNew<Refusing>();
  controller->refuses = false;
  const LYRICAfrComponent_var component = static_cast<LYRBaseUnknown*>(menu.Get());
  component->RegisterController(LYRICAfrComponentController_var(controller).Get());
  menu->GenericRepCreation(window);
  const auto view = LYRNew<LYRSYPDataBlock>();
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
  component->SetVisibility(0);
  EXPECT_FALSE(menu->GetContentVisibleFlag());
  controller->heard = "";
  menu->GenericRepDeletion();
  EXPECT_EQ(controller->heard, "MenuDeleted ");
}

TEST_F(MenuFileTest, AChoiceClosesAllMenusAbove) {
  const auto outer = LYRNew<LYRCAfrMenu>();
  auto* inner = new LYRCAfrMenu;
  inner->SetName("Inner");
  outer->AddChild(inner);
  auto* starter = MakeEntry("Line");
  inner->AddChild(starter);
  for (LYRCAfrMenu* menu : {outer.Get(), inner}) menu->OnOpen();
  EXPECT_TRUE(outer->GetContentVisibleFlag() && inner->GetContentVisibleFlag());
  LYRChooseElement(starter);
  EXPECT_FALSE(outer->GetContentVisibleFlag() || inner->GetContentVisibleFlag());
}

}  // namespace
