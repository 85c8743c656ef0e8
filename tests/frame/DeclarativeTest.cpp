/*
 * Exercises user interfaces described in XML files: workshops, workbenches, add-ins, command
 * headers and editor menus must work as if they had been built in code. Small string builders
 * assemble the templates, the fixture writes a standing set of files before each of its tests, and
 * the tests then run a frame on them or call the loading classes directly. The tests on the other
 * fixture go the opposite way and write a workshop or workbench built in code to a file. The
 * current command header table is shared state, so a test that makes a local table current must
 * point elsewhere before that table is destroyed.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "BarTest.h"
#include "FrameTest.h"
#include "FullDisk.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrDumpToDeclarativeAlgo.h"
#include "LYRAfrWorkbenchPrivateServices.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeader.h"
#include "LYRDAfrLoader.h"
#include "LYRDAfrLogger.h"
#include "LYRDeclarUIParser.h"
#include "LYRDlgDialog.h"
#include "LYRDlgNotify.h"
#include "LYREFrmEditorCtxMenu.h"
#include "LYRPalette.h"
#include "LYRSYP.h"
#include "LYRToolWorkbench.h"
#include "PlainWindowManager.h"
#include "RecordingCommand.h"
#include "RunningFrame.h"
#include "ShippedFiles.h"
#include "TestCatalogs.h"

namespace {

// The target serves both as the Target attribute and as the inner element, so Access("Gate",
// "LYRCmdAddin", x) yields a template GateAccess holding a LYRCmdAddin element named Gate around
// x. Nothing is escaped: the content must be well-formed XML, and a name must not contain an
// apostrophe because the attributes are quoted with it.
std::string Access(const std::string& name, const std::string& target, const std::string& content) {
  return "<Template syp:name='" + name + "Access' Target='" + target + "'><" + target + " Name='" + name + "'>" + content + "</" +
         target + "></Template>";
}
// Every header made here uses the class RecordingCommand, whose activation the tests look for in
// the event log. The second parameter goes inside the element, which is where an argument block
// belongs.
std::string Header(const std::string& id, const std::string& more = "") {
  return "<LYRCommandHeader ID='" + id + "' ClassName='RecordingCommand' AvailabilityMode='Normal=YES Offline=NO'>" + more +
         "</LYRCommandHeader>";
}
// The button's name equals its command, so a test can look it up in the toolbar by the command's
// ID.
std::string Container(const std::string& name, const std::string& command) {
  return "<LYRCmdContainer Name='" + name + "' Position='Left'><LYRCmdStarter Name='" + command + "' Command='" + command +
         "'/></LYRCmdContainer>";
}

// A workshop with a workbench and an add-in, all written down in files.
class DeclarativeTest : public ShippedFiles {
 protected:
  DeclarativeTest() {
    // Later checks depend on two oddities in this file: two containers share the name YardToolbar,
    // and the default list has two entries (a;b) where the custom list has one (c).
    Declare("AfrWorkshop/Yard", 1, "Yards",
            "<Template syp:name='YardInterface' Target='LYRCmdInterface'><LYRCmdInterface WkbInterface='LYRIYardWorkbench' "
            "AdnWksInterface='LYRIYardAddin' WkbdefaultIIDList='a;b' WkbcustomIIDList='c'/></Template>" +
                Headers("Yard", Header("Dig") + Header("Fill")) +
                Access("Yard", "LYRCmdWorkshop",
                       Container("YardToolbar", "Dig") + Container("YardToolbar", "Fill") +
                           "<LYRCmdContainer Name='LYRDAfrMenuBar'>" + Container("YardMenu", "Fill") + "</LYRCmdContainer>"));
    DeclareSpade("Turn");
    DeclareFile("1/ApplicationFrame/AfrWorkshop/Yard/AfrAddin/Gate.safr", "Gates",  // an add-in without a toolbar
                Access("Gate", "LYRCmdAddin",
                       "<LYRCmdContainer Name='LYRDAfrMenuBar'>" + Container("GateMenu", "Dig") + "</LYRCmdContainer>"));
    // Gate borrows Dig from the workshop's headers, while Fence declares its own command, Paint,
    // and brings both a menu and a toolbar for it.
    DeclareFile(
        "1/ApplicationFrame/AfrWorkshop/Yard/AfrAddin/Fence.safr", "Fences",
        Headers("Fence", Header("Paint")) + Access("Fence", "LYRCmdAddin",
                                                   "<LYRCmdContainer Name='LYRDAfrMenuBar'>" + Container("FenceMenu", "Paint") +
                                                       "</LYRCmdContainer>" + Container("FenceToolbar", "Paint")));
  }
  // The destructor also runs when an ASSERT has ended the test body early, so the reset cannot be
  // skipped and the next test does not inherit this one's components.
  ~DeclarativeTest() override { LYRResetComponents(); }

  // The list may be empty: Headers("Trowel", "") still produces a complete template, just without
  // commands.
  static std::string Headers(const std::string& name, const std::string& headers) {
    return "<Template syp:name='" + name + "Headers' Target='LYRCmdHeadersList'><LYRCmdHeadersList>" + headers +
           "</LYRCmdHeadersList></Template>";
  }
  // Writes the Spade file again under the same name, so a second call replaces the first
  // description. The text becomes the value of AfrCurrentArg, which a test reads back with
  // GetArgument(), and the exclusive option is what GetToolbarsExclusivity() is checked against.
  void DeclareSpade(const std::string& command, const std::string& text = "") const {
    const std::string argument =
        "<LYRAfrCommandHeaderArgs><LYRCommandHeaderArg ID='AfrCurrentArg' Value='" + text + "'/></LYRAfrCommandHeaderArgs>";
    Declare("AfrWorkshop/Yard/AfrWorkbench/Spade", 1, "Yards",
            Headers("Spade", Header(command, argument)) +
                Access("Spade", "LYRCmdWorkbench",
                       Container("SpadeToolbar", command) + "<LYRWorkbenchOptions ToolbarsExclusive='1'/>"));
  }
  // Trowel declares no headers of its own, so its button must name a command known from another
  // file, such as Dig or Paint. The extra text lands inside the access element, so an unclosed tag
  // passed there spoils the whole file.
  void DeclareTrowel(const std::string& command, const std::string& more = "") const {
    Declare("AfrWorkshop/Yard/AfrWorkbench/Trowel", 1, "Yards",
            Headers("Trowel", "") + Access("Trowel", "LYRCmdWorkbench", Container("TrowelToolbar", command) + more));
  }
  // Empties the log before the command is started and settles the notifier before reading it, so
  // the returned text covers this command and not what happened earlier.
  static std::string Start(const char* id) {
    EventLog::Take();
    LYRApplication::RunEvent([id] { LYRCommandHeader::StartCommand(id); });
    LYRNotifier::Settle();
    return EventLog::Take();
  }
};

TEST_F(DeclarativeTest, AWorkshopOfFilesWorksAsOneOfCode) {
  DeclareTrowel("Paint");
  RunningFrame frame;
  frame->SetCurrentWorkshop("Yard");
  LYRCmdWorkshop* workshop = frame->GetCurrentWorkshop();
  ASSERT_TRUE(workshop);
  // Yard contributes one toolbar because its second YardToolbar is refused, Fence contributes one
  // and Gate none, which makes 2. The menu bars do not count as children of the workshop.
  EXPECT_EQ(workshop->GetNumberOfChildren(), 2) << "its toolbar, the second of that name is refused; and the add-in's";
  for (const char* toolbar : {"YardToolbar", "FenceToolbar"}) {
    auto* container = LYRSysDynamicCast<LYRCmdContainer>(workshop->GetChild(toolbar));
    ASSERT_TRUE(container) << toolbar;
    EXPECT_TRUE(container->GetPalette()) << toolbar;
    EXPECT_EQ(container->GetPosition(), LYRCmdContainer::Left);
  }
  // Containers inside LYRDAfrMenuBar end up in the frame's own menu, both those of the workshop
  // and those of its add-ins.
  EXPECT_TRUE(l_LYRApplicationFrame::GetFrameMenu()->GetChild("YardMenu"));
  EXPECT_TRUE(l_LYRApplicationFrame::GetFrameMenu()->GetChild("FenceMenu"));
  EXPECT_TRUE(l_LYRApplicationFrame::GetFrameMenu()->GetChild("GateMenu"));
  // These four commands come from three places: Dig and Fill from the workshop, Paint from the
  // add-in Fence and Turn from the workbench Spade.
  for (const char* command : {"Dig", "Fill", "Paint", "Turn"})
    EXPECT_NE(Start(command).find("Activate"), std::string::npos) << command;
  EXPECT_STREQ(LYRCommandHeader::GetHeaderFromList("Dig", 0)->GetFW(), "Yards");

  // No workbench was asked for, and Spade became the current one although Trowel is declared as
  // well.
  EXPECT_EQ(workshop->GetCurrentWorkbenchName(), "Spade");
  EXPECT_EQ(workshop->GetCurrentWorkbench()->GetToolbarsExclusivity(), 1);

  // A file that changes while the program runs is read again when the user enters its workbench.
  DeclareSpade("Rest");
  // Entering the workbench that is already current is enough to have its file read again. The
  // toolbar is fetched afterwards because the new description replaces the old one.
  workshop->SetCurrentWorkbench("Spade");
  const auto* toolbar = LYRSysDynamicCast<LYRCmdContainer>(workshop->GetCurrentWorkbench()->GetChild("SpadeToolbar"));
  ASSERT_TRUE(toolbar);
  EXPECT_TRUE(toolbar->GetChild("Rest"));
  // The file has not changed since the last entry, so the workbench must keep the very same
  // toolbar object. That is why pointers are compared here and not contents.
  workshop->SetCurrentWorkbench("Spade");
  EXPECT_EQ(workshop->GetCurrentWorkbench()->GetChild("SpadeToolbar"), toolbar) << "and only then";
  DeclareSpade("Rest", "an hour");
  workshop->SetCurrentWorkbench("Spade");
  EXPECT_EQ(LYRCommandHeader::GetHeaderFromList("Rest", 0)->GetArgument(), "an hour") << "commands are read again, too";

  LYRCommandHeaderList* const here = LYRCommandHeaderList::GetCurrentList();
  // The second table is made from the current one before the file changes, so both start with the
  // argument "an hour" and both have to be brought up to date.
  LYRCommandHeaderList otherDocument(*here, 1);
  DeclareSpade("Rest", "a day");
  // The file changes once but is visited under two tables. By the second round it is no longer new
  // to the program, so remembering that it was read is not enough: the headers must be refreshed
  // for each table.
  for (LYRCommandHeaderList* table : {here, &otherDocument}) {
    LYRCommandHeaderList::SetCurrentList(table);
    workshop->SetCurrentWorkbench("Trowel");
    workshop->SetCurrentWorkbench("Spade");
    EXPECT_EQ(LYRCommandHeader::GetHeaderFromList("Rest", 0)->GetArgument(), "a day") << "in every document";
  }
  // The other table is a local of this test and must not stay current when it is destroyed.
  LYRCommandHeaderList::SetCurrentList(here);

  // A file that could not be read is tried again at each visit, so a corrected one counts at once.
  const auto visit = [&] {
    // Enters Trowel, notes its first button and goes back to Spade, so that the next call is a
    // real entry again. The name is read only after leaving, so the button must outlive the
    // switch. A missing workbench, toolbar or button gives "nothing".
    workshop->SetCurrentWorkbench("Trowel");
    LYRCmdWorkbench* trowel = workshop->GetCurrentWorkbench();
    const auto* bar = trowel ? LYRSysDynamicCast<LYRCmdContainer>(trowel->GetChild("TrowelToolbar")) : nullptr;
    const LYRCmdAccess* button = bar ? bar->GetChild() : nullptr;
    workshop->SetCurrentWorkbench("Spade");
    return button ? button->GetName() : LYRString("nothing");
  };
  DeclareTrowel("Dig");
  EXPECT_EQ(visit(), "Dig") << "changed before the first visit";
  // The tag is never closed, so the file cannot be parsed. The workbench keeps its last good
  // description, and the button is still Dig, not Fill.
  DeclareTrowel("Fill", "<open>");
  EXPECT_EQ(visit(), "Dig") << "a file with a mistake";
  DeclareTrowel("Turn");
  EXPECT_EQ(visit(), "Turn");
  DeclareTrowel("Paint");
  // Loading all workbenches between the change and the visit must not use up the change: the visit
  // still has to show Paint in place of Turn.
  workshop->LoadWorkbenches();
  EXPECT_EQ(visit(), "Paint") << "a list of all commands was open between";
  // Leaves the workshop and settles the notifier while the frame still exists.
  frame->SetCurrentWorkshop(nullptr, 0);
  LYRNotifier::Settle();
}

// Adds no containers itself, so the toolbars this test looks for must come from the files.
class Quarry : public LYRToolWorkshop {
  LYR_CLASS(Quarry)
};
LYR_WORKSHOP(Quarry)
class LYRIQuarryConfiguration : public LYRIWorkbench {};
LYR_INTERFACE(LYRIQuarryConfiguration)
class Cutting : public LYRToolWorkbench<LYRIQuarryConfiguration> {
  LYR_CLASS(Cutting)
  const LYRTools& GetTools() const override {
    // Static because the function returns a reference, which would dangle if the list were an
    // ordinary local.
    static const LYRTools tools = {{"Cut", "RecordingCommand"}};
    return tools;
  }
};
LYR_WORKBENCH(Cutting, LYRIQuarryConfiguration)

TEST_F(DeclarativeTest, FilesAddToWhatAnAuthorWroteInCode) {
  // The folder decides what an add-in belongs to. The empty one places Crane under the workshop
  // itself, the other places Saw under its workbench Cutting. Both files declare the command Lift,
  // so the second declaration of it must do no harm.
  for (const auto& [folder, name] : {std::pair{"", "Crane"}, {"AfrWorkbench/Cutting/", "Saw"}})
    DeclareFile(std::string("1/ApplicationFrame/AfrWorkshop/Quarry/") + folder + "AfrAddin/" + name + ".safr", "",
                Headers(name, Header("Lift")) + Access(name, "LYRCmdAddin", Container(name + std::string("Toolbar"), "Lift")));
  RunningFrame frame;
  frame->SetCurrentWorkshop("Quarry");
  EXPECT_TRUE(frame->GetCurrentWorkshop()->GetChild("CraneToolbar"));
  EXPECT_TRUE(frame->GetCurrentWorkshop()->GetCurrentWorkbench()->GetChild("SawToolbar"));
  // No title was written for Lift, so the shown title falls back to the command's ID.
  EXPECT_EQ(LYRCommandHeader::GetHeaderFromList("Lift", 0)->GetShownTitle(), "Lift") << "its text was forgotten";
  frame->SetCurrentWorkshop(nullptr, 0);
  LYRNotifier::Settle();
}

TEST_F(DeclarativeTest, HeadersTakeTheirArguments) {
  // Needs no frame: the loader puts headers into whichever table is current, so an empty local one
  // shows exactly what the file brings.
  LYRCommandHeaderList table(1);
  LYRCommandHeaderList::SetCurrentList(&table);
  // Drop stands inside a group and Sink behind a separator, so the reader has to look into the one
  // and step over the other. Sink also names its visibility before its class.
  Declare("AfrWorkshop/Arguments", 1, "",
          Headers("Arguments", Header("Lift",
                                      "<LYRAfrCommandHeaderArgs><LYRCommandHeaderArg ID='AfrCurrentArg' Value='Part1'/>"
                                      "<LYRCommandHeaderArg ID='Height' Mode='InOut' Value='3'/></LYRAfrCommandHeaderArgs>") +
                                   "<LYRCAfrGroup>" + Header("Drop") +
                                   "</LYRCAfrGroup><LYRCmdSeparator/>"
                                   "<LYRCommandHeader ID='Sink' Visibility='0' ClassName='RecordingCommand'/>"));
  LYRDAfrLoader("Arguments", LYRDAfrLoader::BuildWorkshopPath("Arguments"), "", LYRDAfrLoader::V2).LoadCommandHeaders();
  LYRCommandHeader* lift = LYRCommandHeader::GetHeaderFromList("Lift", 0);
  ASSERT_TRUE(lift);
  EXPECT_TRUE(LYRCommandHeader::GetHeaderFromList("Drop", 0));
  EXPECT_FALSE(LYRCommandHeader::GetHeaderFromList("Sink", 0)->GetVisibility()) << "whatever the order of the attributes";
  // AfrCurrentArg becomes the header's own argument, while Height stays a named argument with its
  // mode.
  EXPECT_EQ(lift->GetArgument(), "Part1");
  const LYRAfrCommandHeaderArg* height = lift->GetArgs()->Find("Height");
  ASSERT_TRUE(height);
  EXPECT_EQ(height->GetMode(), LYRAfrCommandHeaderArg::InOut);
  // The table is about to go out of scope, so it must not remain the current one.
  LYRCommandHeaderList::SetCurrentList(nullptr);
}

// Add-ins of two workshops may have files of the same name. Reading them leaves nothing on the disk.
TEST_F(DeclarativeTest, AddinsOfOneNameAreToldApart) {
  // Both add-in files are called Common.safr but differ inside: one has NorthToolbar with
  // NorthPole, the other SouthToolbar with SouthPole. If add-ins were remembered by name alone,
  // the second workshop would show the toolbar of the first.
  for (const std::string shop : {"North", "South"}) {
    Declare("AfrWorkshop/" + shop, 1, "",
            "<Template syp:name='" + shop +
                "Interface' Target='LYRCmdInterface'><LYRCmdInterface AdnWksInterface='LYRIShopAddin'/>"
                "</Template>" +
                Headers(shop, "") + Access(shop, "LYRCmdWorkshop", ""));
    DeclareFile(
        "1/ApplicationFrame/AfrWorkshop/" + shop + "/AfrAddin/Common.safr", "",
        Headers("Common", Header(shop + "Pole")) + Access("Common", "LYRCmdAddin", Container(shop + "Toolbar", shop + "Pole")));
  }
  // Has to stand after the declarations, which still need to write their files, and before the
  // frame, whose reading is under test.
  const FullDisk disk(0);
  RunningFrame frame;
  for (const char* shop : {"North", "South"}) {
    frame->SetCurrentWorkshop(shop);
    ASSERT_TRUE(frame->GetCurrentWorkshop()) << shop;
    EXPECT_TRUE(frame->GetCurrentWorkshop()->GetChild(LYRString(shop) + "Toolbar")) << shop;
    EXPECT_NE(Start((std::string(shop) + "Pole").c_str()).find("Activate"), std::string::npos) << shop;
  }
  frame->SetCurrentWorkshop(nullptr, 0);
  LYRNotifier::Settle();
}

TEST_F(DeclarativeTest, TheImmersiveFrameHasATopBarOfItsOwn) {
  // Both templates bear the same name and differ in their variation, which also prefixes the menu:
  // an empty one gives "Menu", CID_FRAME gives "CID_FRAMEMenu". The menu's name therefore tells
  // which template was chosen.
  const auto bar = [](const std::string& variation) {
    return "<Template syp:name='AfrRAZBarAccess' syp:variation='" + variation + "' Target='LYRCmdAddin'><LYRCmdAddin>" +
           "<LYRCmdContainer Name='LYRDAfrMenuBar'><LYRCmdContainer Name='" + variation +
           "Menu'/></LYRCmdContainer></LYRCmdAddin></Template>";
  };
  files.Write("AfrRAZBar.xml", "<Styles xmlns:syp='urn:lyr:templates'>" + bar("") + bar("CID_FRAME") + "</Styles>");
  LYRDeclarUIParser::LoadFile((files.path + "/AfrRAZBar.xml").c_str());
  const auto load = [] {
    // The handle takes over the reference that LoadAddin returns, and the name is copied into a
    // string before the handle lets go. No result, or one without a child, gives an empty string.
    const auto loaded = LYRHandle<LYRCmdContainer>::Adopt(LYRDeclarUIParser::LoadAddin("AfrRAZBar"));
    return loaded && loaded->GetChild() ? std::string(loaded->GetChild()->GetName().CastToCharPtr()) : "";
  };
  EXPECT_EQ(load(), "Menu");
  // The frame counts as immersive as long as this object lives, so the same call now picks the
  // other variation.
  const ImmersiveFrame immersive;
  EXPECT_EQ(load(), "CID_FRAMEMenu");
}

TEST_F(DeclarativeTest, AWorkbenchOfSeveralWorkshopsHasAddinsOfItsOwn) {
  Declare("AfrMultiWorkshopWorkbench/Lamp", 1, "", Headers("Lamp", "") + Access("Lamp", "LYRCmdWorkbench", ""));
  // Lamp lies outside the folder of any workshop; this resource entry is what ties it to Yard.
  files.Write("1/msgcatalog/Lamp.rsc", "Lamp.MultiWorkshop.1 = Yard\n");
  DeclareFile("1/ApplicationFrame/AfrMultiWorkshopWorkbench/Lamp/AfrAddin/Shade.safr", "",
              Headers("Shade", Header("Dim")) + Access("Shade", "LYRCmdAddin", Container("ShadeToolbar", "Dim")));
  LYRListValLYRString addins;
  // The answer must be Shade alone. Gate and Fence belong to the workshop Yard itself and must not
  // appear among the add-ins of its workbench.
  LYRAfrWorkbenchPrivateServices::GetListOfDeclarativeAddins("Yard", "Lamp", addins);
  EXPECT_EQ(Joined(addins), "Shade");
}

// The log tells authors of files what was made of a file, and what was refused.
TEST_F(DeclarativeTest, TheLogTellsWhatAnAddinBringsAndWhatWasRefused) {
  // Replaces the fixture's Gate with one that has a valid toolbar and, directly under the add-in,
  // a separator that is not allowed there.
  DeclareFile("1/ApplicationFrame/AfrWorkshop/Yard/AfrAddin/Gate.safr", "",
              Access("Gate", "LYRCmdAddin", Container("GateToolbar", "Dig") + "<LYRCmdSeparator Name='Lost'/>"));
  setenv("DAFR_DEBUG", "1", 1);
  // LoadAddin returns an object the caller owns, so it is released at once; only the log matters
  // here.
  LYRDAfrLoader("Gate", LYRDAfrLoader::BuildAddinWorkshopPath("Gate", "Yard"), "An add-in", LYRDAfrLoader::V2)
      .LoadAddin()
      ->Release();
  unsetenv("DAFR_DEBUG");
  LYRDAfrLogger::DumpAllRecords((files.path + "/log").c_str());
  // Compares the end of the log, so records from earlier loading may precede it. The accepted
  // toolbar is logged with its button, and the refusal of the separator follows in a block of its
  // own without a name.
  EXPECT_THAT(
      files.Read("log"),
      testing::EndsWith(
          "Gate\nAn add-in\nBeginning of the creation of accesses for the add-in: Gate\n"
          "+++ [LYRCmdContainer] - GateToolbar\n   --- Creation of the access : Dig of type LYRCmdStarter\n"
          "--- [LYRCmdContainer] - GateToolbar\n+++ [LYRCmdContainer] for an Addin - \n"
          "The type LYRCmdSeparator can't be used here. A LYRCmdAddin tag can only have LYRCmdContainer tags as children to "
          "describe its toolbars and its menu-bar.\n--- [LYRCmdContainer] - \n"
          "End of the creation of accesses for the add-in: Gate\n\n\n"));
}

// A menu takes no separator before its first entry, also when it stands in another element of the file.
TEST_F(DeclarativeTest, AMenuInsideAnotherElementKeepsItsRules) {
  DeclareFile("1/ApplicationFrame/AfrWorkshop/Yard/AfrAddin/Gate.safr", "",
              Headers("Gate", Header("Open")) +
                  Access("Gate", "LYRCmdAddin",
                         "<LYRCmdContainer Name='GateToolbar'><LYRCAfrMenu Name='GateMenu'><LYRCmdSeparator Name='First'/>"
                         "<LYRCmdStarter Name='Open' Command='Open'/></LYRCAfrMenu></LYRCmdContainer>"));
  RunningFrame frame;
  frame->SetCurrentWorkshop("Yard");
  LYRCmdAccess* toolbar = frame->GetCurrentWorkshop()->GetChild("GateToolbar");
  ASSERT_TRUE(toolbar && toolbar->GetChild());
  // The separator First was dropped, so the menu's first child is the button Open.
  EXPECT_EQ(toolbar->GetChild()->GetChild()->GetName(), "Open");
  frame->SetCurrentWorkshop(nullptr, 0);
  LYRNotifier::Settle();
}

TEST_F(DeclarativeTest, AFileThatIsNoneDeclaresNothing) {
  // Plain and Cut are written directly, not through Declare, so that their contents can stop short
  // of a proper declaration. Older uses the other layout, an .xml file directly in
  // ApplicationFrame.
  files.Write("1/ApplicationFrame/AfrWorkshop/Plain/Plain.safr", "Framework\n<Styles/>");
  files.Write("1/ApplicationFrame/AfrWorkshop/Cut/Cut.safr", "Framework");
  Declare("AfrWorkshop/Torn", 1, "", "<Template>");
  files.Write("1/ApplicationFrame/Older.xml", "<Styles xmlns:syp='urn:lyr:templates'>" + Headers("Older", "") + "</Styles>");
  // Expects that no workshop is built in any of these cases and returns whether a declarative file
  // was found, since the two can differ: Older has a file with headers but no workshop in it.
  const auto load = [](const LYRString& name, const LYRString& path, int version) {
    const LYRDAfrLoader file(name, path, "", version);
    EXPECT_FALSE(file.LoadWorkshop());
    return file.HasDeclarativeFile();
  };
  EXPECT_FALSE(load("Plain", LYRDAfrLoader::BuildWorkshopPath("Plain"), LYRDAfrLoader::V2));
  EXPECT_FALSE(load("Cut", LYRDAfrLoader::BuildWorkshopPath("Cut"), LYRDAfrLoader::V2));
  // Capturing starts just before Torn is loaded, so the message checked below comes from that
  // file. It must name the file and the line.
  testing::internal::CaptureStderr();
  load("Torn", LYRDAfrLoader::BuildWorkshopPath("Torn"), LYRDAfrLoader::V2);
  EXPECT_NE(testing::internal::GetCapturedStderr().find("/Torn.safr: Start-end tags mismatch, line 1"), std::string::npos);
  EXPECT_TRUE(load("Older", LYRDAfrLoader::BuildPathDAfrV1("Older"), LYRDAfrLoader::V1));

  const LYRDAfrLoader yard("Yard", LYRDAfrLoader::BuildWorkshopPath("Yard"), "", LYRDAfrLoader::V2);
  EXPECT_EQ(yard.GetWorkbenchInterface(), "LYRIYardWorkbench");
  EXPECT_EQ(yard.GetAddinWksInterface(), "LYRIYardAddin");
  LYRListValLYRString defaults, customs;
  yard.GetCustomInterfaces(&defaults, &customs);
  // With two defaults and one custom name the lists cannot be paired, so both stay empty instead
  // of being filled in part.
  EXPECT_EQ(defaults.Size() + customs.Size(), 0) << "two names against one";
}

// A workshop that code has built is the same after it was written to a declarative file and read from it.
TEST_F(FrameTest, AWorkshopGoesToAFileAndBack) {
  const TestFolder folder;
  const LYRUnicodeString file = (folder.path + "/BoxWorkshop.xml").c_str();
  // Reads the file through a fresh loader, and the handle takes over the workshop it returns.
  const auto load = [&] {
    return LYRHandle<LYRCmdWorkshop>::Adopt(LYRDAfrLoader("BoxWorkshop", LYRString(file), "", LYRDAfrLoader::V1).LoadWorkshop());
  };
  frame()->SetCurrentWorkshop("BoxWorkshop");
  LYRCmdWorkshop* workshop = frame()->GetCurrentWorkshop();
  LYRAfrDumpToDeclarativeAlgo writer;
  ASSERT_TRUE(writer.DumpToDeclarativeFile(file, "BoxWorkshop", LYRAfrDumpToDeclarativeAlgo::Workshop, workshop));
  const LYRHandle<LYRCmdWorkshop> again = load();
  ASSERT_TRUE(again);
  // The dump gives the whole structure as text, so one comparison covers the workshop. The menu is
  // compared separately in the next step.
  EXPECT_EQ(again->GetDump(), workshop->GetDump(LYRCmdAccess::StandardOutput, 1));
  EXPECT_EQ(again->GetMenu()->GetChild()->GetDump(), workshop->GetMenu()->GetChild()->GetDump());
  // Walks the toolbars of the original and looks each one up by name in the copy, which must have
  // given it a palette.
  for (LYRCmdAccess* toolbar = workshop->GetChild(); toolbar; toolbar = toolbar->GetNext())
    EXPECT_TRUE(LYRSysDynamicCast<LYRCmdContainer>(again->GetChild(toolbar->GetName()))->GetPalette())
        << toolbar->GetName().CastToCharPtr();

  const LYRCheckReports reports;
  // The folder "none" does not exist, so the file cannot be created and the writer has to report
  // failure.
  EXPECT_FALSE(writer.DumpToDeclarativeFile((folder.path + "/none/x.xml").c_str(), "BoxWorkshop",
                                            LYRAfrDumpToDeclarativeAlgo::Workshop, workshop));
  // Here the path and the workshop are good, but the name fits no workshop, which must fail as
  // well.
  EXPECT_FALSE(writer.DumpToDeclarativeFile(file, "NobodysWorkshop", LYRAfrDumpToDeclarativeAlgo::Workshop, workshop));
  LYRResetComponents();
}

// A header of an add-on, whose texts stand in the catalog "SawHeader", the name of its kind.
class SawHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(SawHeader, LYRCommandHeader)
 public:
  using LYRCommandHeader::LYRCommandHeader;
};
LYR_DEFINE_CLASS(SawHeader, LYRCommandHeader)

TEST_F(FrameTest, CommandsGoToAFileAndBack) {
  TestCatalogs catalogs;
  catalogs.Write("SawHeader.msg", "SawHeader.Saw.Title = Saw Off\n");
  const TestFolder folder;
  const LYRUnicodeString file = (folder.path + "/BoxLines.xml").c_str();
  frame()->SetCurrentWorkshop("BoxWorkshop");
  LYRCmdWorkbench* workbench = frame()->GetCurrentWorkshop()->GetCurrentWorkbench();
  LYRCmdAccess* button = Find(workbench, workbench->GetChild()->GetChild()->GetName());
  // Held in a handle because it is still used after another table has become current.
  const LYRHandle<LYRCommandHeader> before = static_cast<LYRCmdStarter*>(button)->GetHeader(1);
  before->SetArgument("Oak");
  before->SetLockUnavailable(1);  // a lock is not written to the file
  new SawHeader("Saw", 1);
  // The writer is given the workbench, so Saw needs a button there for its header to be written
  // along.
  static_cast<LYRCmdContainer*>(workbench->GetChild())->AddChild(MakeEntry("Saw"));
  LYRAfrDumpToDeclarativeAlgo writer;
  ASSERT_TRUE(writer.DumpToDeclarativeFile(file, workbench->GetName(), LYRAfrDumpToDeclarativeAlgo::Workbench, workbench));
  // This table starts empty, so a header found in it must have come from the file. The former
  // table is kept to be restored at the end.
  LYRCommandHeaderList table(1);
  LYRCommandHeaderList* const current = LYRCommandHeaderList::GetCurrentList();
  LYRCommandHeaderList::SetCurrentList(&table);
  LYRDAfrLoader(workbench->GetName(), LYRString(file), "", LYRDAfrLoader::V1).LoadCommandHeaders();
  LYRCommandHeader* again = table.GetHeader(before->GetID(), 0);
  ASSERT_TRUE(again);
  EXPECT_EQ(again->GetArgument(), "Oak");
  // The original is locked at this point, yet the header read back is available.
  EXPECT_TRUE(again->GetAvailable());
  // The qualified call bypasses any override in the header's class and asks the base version
  // directly.
  EXPECT_EQ(again->GetResourceFile(), before->LYRCommandHeader::GetResourceFile(0));
  ASSERT_TRUE(table.GetHeader("Saw", 0));
  EXPECT_EQ(table.GetHeader("Saw", 0)->GetTitle(), "Saw Off") << "also for those who do not have its class";
  LYRCommandHeaderList::SetCurrentList(current);
  before->SetLockUnavailable(0);
  LYRResetComponents();
}

TEST_F(FrameTest, TheBoxWritesTheWorkshop) {
  const TestFolder folder;
  // The variable is needed only while the box is created and is removed right after, so it cannot
  // affect later tests.
  setenv("LYRAfrDeclarativeDumpFolder", folder.path.c_str(), 1);
  frame()->SetCurrentWorkshop("BoxWorkshop");
  auto* box = LYRSysDynamicCast<LYRDlgDialog>(LYRCreateExternalObject("LYRAfrDumpToDeclarativeCmd", "", nullptr));
  unsetenv("LYRAfrDeclarativeDumpFolder");
  ASSERT_TRUE(box);
  // The answer is prepared before OK is sent, so the question about an existing file is settled
  // without a user. Answer 2 leaves the file as it is, answer 1 overwrites it.
  const auto write = [box](int answered) {
    LYRDlgNotifyAnswer answer(answered);
    LYRApplication::RunEvent([box] { box->SendNotification(box, LYRDlgDialog::GetDiaOKNotification()); });
    LYRNotifier::Settle();
  };
  folder.Write("BoxWorkshop.xml", "the author's own work");
  write(2);
  EXPECT_EQ(folder.Read("BoxWorkshop.xml"), "the author's own work");
  write(1);
  EXPECT_NE(folder.Read("BoxWorkshop.xml").find("<Styles"), std::string::npos);
}

// Adds nothing to its base. What matters is its class name, because the menu's file is called
// after it: PlainEditorMenu_EditorCtxMenu.
class PlainEditorMenu : public LYREFrmEditorCtxMenu {
  LYR_CLASS(PlainEditorMenu)
};
LYR_DEFINE_CLASS(PlainEditorMenu, LYREFrmEditorCtxMenu)

TEST_F(DeclarativeTest, EditorsBringTheirContextualMenuInAFile) {
  const std::string name = "PlainEditorMenu_EditorCtxMenu";
  // The menu is a bare chain of entries without a container, so its template is spelled out here.
  // Weed is declared in this file, while Dig comes from Yard, which is why that workshop is made
  // current below.
  files.Write(("1/ApplicationFrame/" + name + ".xml").c_str(),
              "<Styles xmlns:syp='urn:lyr:templates'>" + Headers(name, Header("Weed")) + "<Template syp:name='" + name +
                  "Access' Target='LYRCmdAccessChain'><LYRCmdAccessChain><LYRCmdStarter Name='Weed' Command='Weed'/>"
                  "<LYRCmdStarter Name='Dig' Command='Dig'/></LYRCmdAccessChain></Template></Styles>");
  RunningFrame frame;
  frame->SetCurrentWorkshop("Yard");
  const auto menu = LYRNew<PlainEditorMenu>();
  LYRCmdAccess* first = menu->GetEditorContextualMenu();
  ASSERT_TRUE(first);
  EXPECT_EQ(first->GetName(), "Weed");
  EXPECT_EQ(first->GetNext()->GetName(), "Dig");
  EXPECT_NE(Start("Weed").find("Activate"), std::string::npos);
  // A second request returns the same chain and does not build it again.
  EXPECT_EQ(menu->GetEditorContextualMenu(), first);
  // Uses a fresh object, since the first one already has its menu. A name without a file gives a
  // null pointer, not an empty menu.
  const auto without = LYRNew<PlainEditorMenu>();
  without->SetEditorContextualName("Nowhere");
  EXPECT_EQ(without->GetEditorContextualMenu(), nullptr);
}

}  // namespace
