// The frame's own commands, menus and toolbars, for several applications and looks. The questions to the application and the
// accesses that follow are compared with the lists in expected/. DRAVO_STORE_EXPECTED=1 writes the lists anew: read the changes.
#include "BuildPaths.h"
#include "LYRAfrLevels.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRFiles.h"
#include "LYRFrmPowerInput.h"
#include "LYRFrmRadioHeader.h"
#include "LYRIAfrPaletteSingleton.h"
#include "LYRPalette.h"
#include "RunningFrame.h"
#include "ShippedFiles.h"

namespace {

// The name is also that of the file in expected/, so a new configuration needs a file of its own.
struct Configuration {
  const char* name;
  const char* catalog;
  int look;
};

class GlobalWorkshopTest : public ShippedFiles, public testing::WithParamInterface<Configuration> {
 protected:
  ~GlobalWorkshopTest() override {
    // The frame is a local of the test body and is gone by now, so the reset does not meet a live
    // one.
    unsetenv("LYRAfrGenerateConditionList");
    LYRResetFrameitf();
  }
  // A failed read is reported with its path but does not stop the test, as a function that returns
  // a value cannot use ASSERT.
  std::string Read(const std::string& path) const {
    LYRBinary content;
    EXPECT_EQ(LYRReadFile(path.c_str(), content), S_OK) << path;
    return std::string(content.GetData(), content.GetSize());
  }
};

TEST_P(GlobalWorkshopTest, HasWhatTheApplicationWants) {
  WriteCatalog("Dravo_GlobalConfig.rsc", GetParam().catalog);
  LYRAfrSetLevel("Look", GetParam().look);
  // The file names are appended directly below, so the slash has to be there.
  const std::string lists = files.path + "/";
  setenv("LYRAfrGenerateConditionList", lists.c_str(), 1);
  // The catalog, the look and the variable have to be set before this line, because the start of
  // the frame uses them and writes the two lists read next.
  const RunningFrame frame;

  std::string actual = Read(lists + "GlobalCommandHeaderIdentifiers.txt") + "\n" +
                       Read(lists + "GlobalCommandAccessIdentifiers.txt") + "\nHeaders";
  // The list counts from 1 and ends at the first null. Eight identifiers share a line: headers 1,
  // 9 and 17 each begin a new one.
  for (int i = 1; const LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(i); ++i)
    actual += std::string(i % 8 == 1 ? "\n" : " ") + header->GetID();
  const LYRCmdContainer* menu = l_LYRApplicationFrame::GetFrameMenu();
  actual += "\n\nMenu bar\n" + std::string(menu ? menu->GetDump().CastToCharPtr() : "none") + "\n\nToolbars\n" +
            frame.Get()->GetDump().CastToCharPtr() + "\n";

  const std::string stored = std::string(DRAVO_SOURCE_DIR) + "/tests/frame/expected/" + GetParam().name + ".txt";
  // Any value of the variable counts, even "0". The file is written before it is read back, so a
  // storing run compares the text with itself.
  if (getenv("DRAVO_STORE_EXPECTED")) LYRWriteFile(stored.c_str(), LYRBinary(actual.data(), actual.size()));
  EXPECT_EQ(actual, Read(stored));
}

class LeftOutTest : public ShippedFiles {};

TEST_F(LeftOutTest, CommandsLeaveNoBlankButtons) {
  WriteCatalog("Dravo_GlobalConfig.rsc",
               "CommandHeader.UndoRedo = False\nCommandHeader.GraphicProperties = False\nCommandHeader.MiniMapDisplay = False\n"
               "CommandHeader.IsoView = False\n");
  const RunningFrame frame;
  // A key may stand for several headers: UndoRedo covers the first three of these.
  for (const char* id : {"Undo", "Redo", "UndoRedoHistory", "LYRChangeColorHdr", "MiniMapDisplay"})
    EXPECT_FALSE(LYRCommandHeader::GetHeaderFromList(id, 0)) << id;
  EXPECT_TRUE(LYRCommandHeader::GetHeaderFromList("GeometryDisplay", 0)) << "of the same group";
  // The cast is unchecked and relies on "QuickView" being a radio header. IsoView has to be
  // missing from its items, while the others keep their order.
  const auto* views = static_cast<LYRFrmRadioHeader*>(LYRCommandHeader::GetHeaderFromList("QuickView", 0));
  EXPECT_EQ(Joined(views->GetCmdList()), "FrontView BackView LeftView RightView TopView BottomView");
}

TEST_F(LeftOutTest, EntriesLeaveNoEmptyMenus) {
  WriteCatalog("Dravo_GlobalConfig.rsc",
               "CommandHeader.Image = False\nCommandAccess.HelpOnCurrentCommand = False\n"
               "CommandAccess.HelpTopics = False\nCommandAccess.HelpAbout = False\n");
  const RunningFrame frame;
  // Without this call a null rep could simply mean that it had not been made yet.
  frame->CreateMissingReps();
  LYRCmdContainer* menuBar = l_LYRApplicationFrame::GetFrameMenu();
  auto* tools = LYRSysDynamicCast<LYRCmdContainer>(menuBar->GetChild("TOOLS"));
  // The menu that still has usable entries proves that reps were made. The accesses of the
  // left-out menus stay in the tree, and only their reps are missing.
  EXPECT_TRUE(tools->GetRep());
  EXPECT_FALSE(tools->GetChild("IMAGE")->GetRep());
  EXPECT_FALSE(menuBar->GetChild("HELP")->GetRep());  // separators alone
}

TEST_F(LeftOutTest, CommandsLeaveNoEmptyToolbars) {
  WriteCatalog("Dravo_GlobalConfig.rsc", "CommandHeader.CurrentWorkbench = False\nCommandHeader.UnstackWorkbench = False\n");
  const RunningFrame frame;
  // Asks for the toolbar and its palette anew at each call, so the last check sees what the added
  // starter has changed.
  const auto isShown = [&](const char* name) {
    const auto* toolbar = LYRSysDynamicCast<LYRCmdContainer>(frame->GetChild(name));
    return toolbar && toolbar->GetPalette()->IsReallyDisplayed();
  };
  EXPECT_TRUE(isShown("Standard"));
  EXPECT_FALSE(isShown("WebBrowser"));

  // Undo is not left out by this catalog, so its starter is something to show. The toolbar exists
  // although it is hidden, and it has to appear when the starter joins it after the start.
  auto* undo = new LYRCmdStarter("Late", LYRCmdAccess::Code);
  undo->SetCommand("Undo");
  static_cast<LYRCmdContainer*>(frame->GetChild("WebBrowser"))->AddChild(undo);
  EXPECT_TRUE(isShown("WebBrowser"));
}

TEST_F(LeftOutTest, PowerInputLeavesNoFieldThatDoesNothing) {
  WriteCatalog("Dravo_GlobalConfig.rsc", "CommandHeader.PowerInput = False\n");
  const RunningFrame frame;
  // The key in the catalog and the identifier of the header differ: PowerInput = False removes
  // "AnalyserCmd", and the input field has to go with it.
  EXPECT_FALSE(LYRCommandHeader::GetHeaderFromList("AnalyserCmd", 0));
  EXPECT_FALSE(LYRFrmPowerInput::GetFrmPowerInput());
}

TEST_F(LeftOutTest, OlderMenusOfferOnlyWhatSomebodyBrings) {
  setenv("KMR_PWV_UUID", "1", 1);
  const RunningFrame frame;
  // The frame has taken the variable into account by now; left set, it would change the frames of
  // later tests.
  unsetenv("KMR_PWV_UUID");
  const LYRString menus = l_LYRApplicationFrame::GetFrameMenu()->GetDump();
  // A negative result means that the text was not found. This first search shows that the dump is
  // that of the older menus, so the missing entries below mean something.
  EXPECT_GE(menus.SearchSubString("CommandsList"), 0);
  // The bracket closes the name: "Options(" does not match a longer name that merely begins with
  // Options.
  for (const char* entry : {"print(", "Search(", "IMAGE(", "Options("}) EXPECT_LT(menus.SearchSubString(entry), 0) << entry;
}

INSTANTIATE_TEST_SUITE_P(
    Looks, GlobalWorkshopTest,
    testing::Values(Configuration{"classic", "", 0},
                    Configuration{"restricted",
                                  "CommandHeader.StandardConfig = FALSE\nCommandAccess.StandardConfig = False\n"
                                  "CommandAccess.MenuBar = True\nCommandAccess.RAZ = True\n"
                                  "CommandAccess.StandardToolbar = TRUE\nCommandAccess.StandardUndoRedo = True\n",
                                  0},
                    Configuration{"new-bars", "CommandHeader.Print = False\nCommandAccess.EditLinks = False\n", 1}),
    [](const auto& info) {
      // Names of parameterized tests may hold only letters, digits and underscores, so "new-bars"
      // runs as "newbars", while its file keeps the hyphen. Two names that differ only in hyphens
      // would collide.
      std::string name = info.param.name;
      std::erase(name, '-');
      return name;
    });

// The extension is registered for the frame in the whole test program, not just for one test. The
// flag therefore starts as false, and the frames of other tests get no palette from it.
class ToolsPalette : public LYRIAfrPaletteSingleton {
  LYR_CLASS(ToolsPalette)
 public:
  static inline bool isThere = false;
  LYRCmdContainer* GetPaletteContainer() override {
    return isThere ? new LYRCmdContainer("ToolsPalette", LYRCmdAccess::Code) : nullptr;
  }
};
LYR_DEFINE_EXTENSION(ToolsPalette, LYRIAfrPaletteSingleton, "LYRApplicationFrame")
LYR_ADAPTER(LYRIAfrPaletteSingleton, ToolsPalette)

class AddOnsOfGlobalWorkshopTest : public ShippedFiles {
 protected:
  // Runs before the test body, so the flag is set when the frame is built there.
  AddOnsOfGlobalWorkshopTest() { ToolsPalette::isThere = true; }
  ~AddOnsOfGlobalWorkshopTest() override {
    ToolsPalette::isThere = false;
    LYRResetFrameitf();
  }
};

TEST_F(AddOnsOfGlobalWorkshopTest, BringCommandsAndAPaletteAndTakeOverTheFileMenu) {
  // The file has to be in place before the frame starts. It declares one header, "Immerse", which
  // no code here creates.
  files.Write("2/CAfrComponents/LYRYVXImmersiveLYRCmdHeadersList.xml",
              "<Styles xmlns:syp='urn:lyr:templates'><Template syp:name='LYRYVXImmersiveLYRCmdHeadersListHeaders' "
              "Target='LYRCmdHeadersList'><LYRCmdHeadersList><LYRCommandHeader ID='Immerse' ClassName='Immerse'/>"
              "</LYRCmdHeadersList></Template></Styles>");
  LYRAfrSetLevel("LYRAfrMenuRemoval", 1);
  const RunningFrame frame;
  EXPECT_TRUE(LYRCommandHeader::GetHeaderFromList("Immerse", 0));
  EXPECT_TRUE(frame->GetChild("ToolsPalette"));
  // The menu itself has to be found first, otherwise a missing "EXIT" would prove nothing.
  const auto* file = LYRSysDynamicCast<LYRCmdContainer>(l_LYRApplicationFrame::GetFrameMenu()->GetChild("RAZ"));
  ASSERT_TRUE(file);
  EXPECT_FALSE(file->GetChild("EXIT"));
}

}  // namespace
