/*
 * Checks which command header a table finds for an ID, where the header gets its texts, icons and
 * shortcuts, and which header a key combination starts. Tests that need catalogs write them into a
 * folder that the fixture has put into LYRMsgCatalogPath, and headers made afterwards read them
 * from there. What the user changes goes into setting repositories instead and outlives the
 * header. The accelerator manager serves the whole process, so the fixture destroys it after the
 * test. Order counts: catalogs are written before the headers that read them, and idle work runs
 * before a test relies on bindings.
 */
#include "LYRAfrAcceleratorManager.h"
#include "LYRAfrDialogHeaders.h"
#include "LYRAfrHeaderServices.h"
#include "LYRByUser.h"
#include "LYRFrmContext.h"
#include "LYRReset.h"
#include "LYRScopedValue.h"
#include "LYRSettingRepository.h"
#include "PrintTexts.h"
#include "PrivateHome.h"
#include "RecordingCommand.h"

namespace {

// Each test has catalogs of its own.
class HeaderResourceTest : public HeaderTest {
 protected:
  // The old path is copied into a string, because a later setenv may invalidate what getenv
  // returned. An unset variable gives an empty string, as a string cannot be built from null.
  HeaderResourceTest() : _pathBefore(getenv("LYRMsgCatalogPath") ? getenv("LYRMsgCatalogPath") : "") {
    setenv("LYRMsgCatalogPath", catalogs.path.c_str(), 1);
    // Comes after the variable is set, so that whatever is read anew from here on is looked for
    // under the new path.
    LYRResetBase();
  }
  ~HeaderResourceTest() override {
    setenv("LYRMsgCatalogPath", _pathBefore.c_str(), 1);
    LYRResetBase();
    // Bindings of this test must not reach the next one. GetAcceleratorManager makes a new manager
    // when it is next asked.
    LYRAfrAcceleratorManager::Destroy();
  }
  // The catalog name and the ID together form the key of a text: Make("A", "Common") looks for
  // Common.A.Title. If the ID is declared already, this returns the new copy, which need not be
  // the header that the table keeps.
  static LYRCommandHeader* Make(const char* id, const char* catalog) {
    auto* header = new LYRCommandHeader(id, "", "RecordingCommand", nullptr, 1);
    header->SetResourceFile(catalog);
    return header;
  }
  // The table leaves some work for idle time: there it drops the copies of a header and binds the
  // shortcuts of new ones.
  static void RunIdle() { LYRApplication::MainApplication()->RunIdle(); }
  // While LYRByUser is true, a change counts as the user's own choice and is stored in the
  // settings. The flag gets its old value back at the end of the scope, so later calls count as
  // the program's.
  static void Choose(LYRCommandHeader* header, const char* keys) {
    const LYRScopedValue<bool> byUser(LYRByUser, true);
    header->SetAccelerator(keys);
  }
  // Gives an empty string if the keys start nothing. The manager is fetched on each call, so this
  // also works after a test has destroyed the old one.
  static LYRString FindByKeys(const char* workshop, const char* keys) {
    int position = 0;
    return LYRAfrAcceleratorManager::GetAcceleratorManager()->GetHeaderFromAccelerator(workshop, keys, position);
  }

  // Members are constructed before the constructor body and destroyed after the destructor body,
  // so the path is valid for as long as the variable names it.
  TestFolder catalogs;

 private:
  std::string _pathBefore;
};

TEST_F(HeaderTest, FindsByIdAndPosition) {
  LYRCommandHeader* first = MakeHeader("Twice");
  MakeHeader("Other");
  // No idle work runs in this test, so the second header of this ID is still in the table and is
  // counted.
  MakeHeader("Twice");
  EXPECT_EQ(GetCmdHdr("Twice"), first) << "of several the oldest";
  EXPECT_EQ(GetCmdHdr("Missing"), nullptr);
  EXPECT_EQ(GetCmdHdr(""), nullptr);
  EXPECT_EQ(LYRCommandHeader::GetHeaderCount(0), 3);
  // Positions start at 1: with three headers, 1 to 3 are valid, while 0 and 4 give null.
  EXPECT_EQ(LYRCommandHeader::GetHeaderFromList(1), first);
  EXPECT_EQ(LYRCommandHeader::GetHeaderFromList(0), nullptr);
  EXPECT_EQ(LYRCommandHeader::GetHeaderFromList(4), nullptr);

  // The call reaches each header of the ID, here positions 1 and 3, and not just the one that
  // GetCmdHdr finds. An unknown ID is an error.
  EXPECT_EQ(LYRAfrSetCHAvailability("Twice", 0), S_OK);
  EXPECT_FALSE(first->IsAvailable() || LYRCommandHeader::GetHeaderFromList(3)->IsAvailable()) << "both";
  EXPECT_EQ(LYRAfrSetCHAvailability("Missing", 0), E_FAIL);
}

// A workbench declares its headers each time it is entered. The table keeps the first header of a command.
TEST_F(HeaderTest, DeclaredAgain) {
  LYRCommandHeader* old = MakeHeader("Line");
  After([&] { old->StartCommand(); });
  // Four headers of this ID are in the table after the loop, and the idle run leaves one of them.
  for (int entry = 0; entry < 3; ++entry) MakeHeader("Line");
  LYRApplication::MainApplication()->RunIdle();
  EXPECT_EQ(LYRCommandHeader::GetHeaderCount(0), 1) << "the copies have gone";
  EXPECT_EQ(GetCmdHdr("Line"), old);
  // The header that started the command is the one that stays, so its state survives the three
  // declarations.
  EXPECT_EQ(old->GetCmdState(), 1);

  // The weak pointer tells whether the header still exists. The plain pointer must not be used
  // after the next line, for a header with the same ID and another command replaces the old one
  // without waiting for idle time.
  const LYRWeak<LYRCommandHeader> gone = old;
  LYRCommandHeader* other = MakeHeader("Line", "BackgroundRecordingCommand");
  EXPECT_EQ(GetCmdHdr("Line"), other) << "another command takes the ID over";
  EXPECT_FALSE(gone);

  for (const char* id : {"Trowel", "Scales"}) new LYRCommandHeader(id, 1);  // empty headers, as entries make them
  // An empty header only holds the place. The next header with its ID takes over, be it a command
  // header or a control, whereas a repeated declaration of "Line" above left the first one in
  // place.
  LYRCommandHeader* command = new LYRCommandHeader("Trowel", "Trowel", "", 1);
  LYRCommandHeader* control = new LYRAfrDialogCommandHeader("Scales", 1);
  EXPECT_EQ(GetCmdHdr("Trowel"), command);
  EXPECT_EQ(GetCmdHdr("Scales"), control);
}

// A template may release a header that has an ID but no table yet. The other headers of the process keep their texts.
TEST_F(HeaderTest, SharesItsTextsWhileItLives) {
  MakeHeader("Line")->SetTitle("Title");
  // The pointer is a temporary, so the header is released at the end of this statement, just after
  // it got its ID.
  LYRNew<LYRCommandHeader>()->SetID("Other");
  EXPECT_EQ(MakeHeader("Line")->GetTitle(), "Title");
}

TEST_F(HeaderResourceTest, TableCopyLeavesOutWhatTheWorkshopHides) {
  // FALSE hides a header, in either spelling. "Hidden" is hidden by its ID. "Named" is allowed by
  // its ID, but its alias "word" is then looked up too and hides it. "Shown" has the same alias,
  // but no line of its own, so the alias is not looked up and it is the one header left.
  catalogs.Write("BoxWorkshop.rsc", "CommandHeader.Hidden = FALSE\nCommandHeader.Named = True\nCommandHeader.word = False\n");
  LYRCommandHeader* shown = MakeHeader("Shown");
  shown->SetUserAlias("word");
  MakeHeader("Hidden");
  MakeHeader("Named")->SetUserAlias("word");
  shown->SetLockUnavailable(1);
  shown->SetTitle("Title");

  // The filter is static and is read while the copy is made. It is cleared right after that, or
  // later copies would leave out headers too.
  LYRCommandHeaderList::Filter() = "BoxWorkshop";
  LYRCommandHeaderList copy(table, 1);
  LYRCommandHeaderList::Filter() = "";
  // Making a copy does not make it the current list.
  EXPECT_EQ(LYRCommandHeaderList::GetCurrentList(), &table);
  EXPECT_EQ(copy.GetCount(0), 1) << "the word counts only for an ID that the catalog names";
  LYRCommandHeader* clone = copy.GetHeader("Shown", 0);
  ASSERT_NE(clone, nullptr);
  EXPECT_TRUE(clone->IsAvailable()) << "a lock is not copied";
  EXPECT_EQ(clone->GetTitle(), "Title");
  clone->SetTitle("New");
  EXPECT_EQ(shown->GetTitle(), "New") << "all headers of an ID share their texts";
}

TEST_F(HeaderResourceTest, AliasStandsForTheHeader) {
  // The key holds the present ID and the value the old one. The name works both ways: a search for
  // OldLine finds Line, and a header declared as OldLine gets the ID Line.
  catalogs.Write("defaultAlias.rsc", "Line.Header = OldLine\n");
  LYRCommandHeader* line = MakeHeader("Line");
  EXPECT_EQ(GetCmdHdr("OldLine"), line);
  EXPECT_STREQ(line->GetAlias(), "OldLine");
  EXPECT_STREQ(MakeHeader("OldLine")->GetID(), "Line");
}

// Tables are copied for each document, and workbenches declare headers again and again. Catalogs are read only for the first one.
TEST_F(HeaderResourceTest, ReadsCatalogsOnce) {
  catalogs.Write("English/Common.msg", "Common.A.Title = First\n");
  catalogs.Write("English/Other.msg", "Other.A.Title = Other\n");
  EXPECT_EQ(Make("A", "Common")->GetTitle(), "First");
  // The file now says "Second" and the reset drops what the base keeps, so a header that read its
  // catalog again would show that title.
  catalogs.Write("English/Common.msg", "Common.A.Title = Second\n");
  LYRResetBase();
  LYRCommandHeaderList copy(table, 1);
  EXPECT_EQ(copy.GetHeader("A", 0)->GetTitle(), "First");
  EXPECT_EQ(Make("A", "Common")->GetTitle(), "First");
  // What is kept belongs to a catalog as well as to an ID: with another catalog name, the same ID
  // is read from that catalog.
  EXPECT_EQ(Make("A", "Other")->GetTitle(), "Other");
}

// The name of the class is also the name of a catalog, which is searched before the one given to
// SetResourceFile.
class LYRSpecialHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRSpecialHeader, LYRCommandHeader)
 public:
  explicit LYRSpecialHeader(const LYRString& id) : LYRCommandHeader(id, 1) {}
};
LYR_DEFINE_CLASS(LYRSpecialHeader, LYRCommandHeader)

TEST_F(HeaderResourceTest, ReadsItsTextsAndIcons) {
  // This catalog has a title for A but no short help. So the title comes from here, and the short
  // help from Common, which is searched next.
  catalogs.Write("English/LYRSpecialHeader.msg", "LYRSpecialHeader.A.Title = Special A\nLYRSpecialHeader.Category = Special\n");
  catalogs.Write(
      "English/Common.msg",
      "Common.A.Title = Common A\nCommon.A.ShortHelp = Help of A\nCommon.B.Title = Common B\nCommon.Category = Common\n");
  // HelpRsc and HelpId send B to TopicB in the catalog Help for its help texts, while its title
  // still comes from Common.
  catalogs.Write("Common.rsc", "Common.A.Icon.Normal = I_A\nCommon.B.HelpRsc = Help\nCommon.B.HelpId = TopicB\n");
  catalogs.Write("English/Help.msg",
                 "TopicB.ShortHelp = Short B\nTopicB.WebHelp = doc\\page??x\nTopicB.ShortHelpImageWidth = 299\n"
                 "TopicB.ShortHelpImageHeight = 999\n");
  // Make creates plain headers, so this kind is created by hand and then told its catalog.
  auto* a = new LYRSpecialHeader("A");
  a->SetResourceFile("Common");
  LYRCommandHeader* b = Make("B", "Common");
  const struct {
    const char* what;
    LYRUnicodeString value;
    const char* expected;
  } cases[] = {
      {"title", a->GetTitle(), "Special A"},
      {"category, of the kind before the common one", a->GetCategory2(), "Special"},
      {"short help", a->GetShortHelp(), "Help of A"},
      {"icon", a->GetIconName(0), "I_A"},
      {"title beside a help catalog", b->GetTitle(), "Common B"},
      {"short help from there", b->GetShortHelp(), "Short B"},
      {"help", b->GetHelp(), "Short B"},
      {"help topic", b->GetContextualHelp(), ":HelpRsc:Help:ID:TopicB:WHURL:doc/page/px"},
      {"picture", LYRUnicodeString().Append(int(b->GetShortHelpIconWidth())).Append(int(b->GetShortHelpIconHeight())), "29975"},
      {"nothing", Make("C", "Common")->GetTitle(), ""}};
  for (const auto& [what, value, expected] : cases) EXPECT_EQ(value, expected) << what;

  // The title was asked for before the header knew its catalog.
  auto* late = new LYRCommandHeader("B2", 1);
  EXPECT_EQ(late->GetTitle(), "");
  catalogs.Write("English/Late.msg", "Late.B2.Title = Late\n");
  // An empty title found without a catalog is not final. Once the header has a catalog, it looks
  // again.
  late->SetResourceFile("Late");
  EXPECT_EQ(late->GetTitle(), "Late");
}

TEST_F(HeaderResourceTest, TellsWritersWhereItsHelpComesFrom) {
  // A has just a LongHelpId and is reported as not migrated. B names a catalog and a topic, so its
  // report lists both, along with the panel page of the topic.
  catalogs.Write("Common.rsc", "Common.A.LongHelpId = Topic\nCommon.B.HelpRsc = Help\nCommon.B.HelpId = TopicB\n");
  catalogs.Write("English/Common.msg", "Common.A.ShortHelp = Short A\n");
  catalogs.Write("English/Help.msg", "TopicB.ShortHelp = Short B\nTopicB.PanelHelp = b.htm\n");
  // With this variable set, the short help begins with a report of its sources, followed by a line
  // of dashes and the usual text.
  setenv("LYRAfrHelpUA", "1", 1);
  const LYRUnicodeString line = "\n         ----------------------\n";
  EXPECT_EQ(Make("A", "Common")->GetShortHelp(),
            "!! Not Migrated !!\n  ID: A\n  RscFileName: Common\n  LongHelpId: Topic" + line + "Short A");
  EXPECT_EQ(Make("B", "Common")->GetShortHelp(),
            "ID:B\n  RscFileName: Common\n  HelpRsc: Help\n  HelpId: TopicB\n  PanelHelp: b.htm" + line + "Short B");
  unsetenv("LYRAfrHelpUA");
}

TEST_F(HeaderResourceTest, KeepsWhatTheUserChanged) {
  catalogs.Write("English/Common.msg", "Common.A.Title = Shipped\n");
  catalogs.Write("Common.rsc", "Common.A.Accelerator = Ctrl+A\nCommon.A.Icon.Normal = I_A\n");
  LYRCommandHeader* header = Make("A", "Common");
  header->GetTitle();
  {
    const LYRScopedValue<bool> byUser(LYRByUser, true);
    header->SetTitle("Mine");
    // Empty keys are a choice as well: they are stored and keep the shipped Ctrl+A from coming
    // back.
    header->SetAccelerator("");
    header->SetIconName("I_Mine");
  }
  // This comes from the program, so it changes the default and not what the user sees: the title
  // stays "Mine".
  header->SetTitle("Of the program");
  header->SetAccelerator("Ctrl+P");
  EXPECT_EQ(header->GetDefaultTitle(), "Of the program");
  header->Release();  // no header of this ID is left, so the next one reads catalogs and settings
  header = Make("A", "Common");
  EXPECT_EQ(header->GetTitle(), "Mine");
  EXPECT_EQ(header->GetAccelerator(), "");
  // The user set one name, and the other states derive theirs from its prefix: I_Mine becomes
  // IP_Mine for state 2.
  EXPECT_EQ(header->GetIconName(2), "IP_Mine");
  EXPECT_EQ(header->GetDefaultIconName(0), "I_A");
  // The settings outlive the headers, so they are deleted here, or a later header "A" would start
  // with them.
  for (const char* name : {"AfrCommandsTitles", "AfrCommandsAccelerators", "AfrCommandsIcons"}) {
    LYRSettingRepository::GetRepository(name)->DeleteAttr("A");
  }
}

// Shortcuts

TEST(Accelerators, CompareAsKeys) {
  const struct {
    const char *a, *b;
    bool same;
  } cases[] = {{"Ctrl+Shift+F1", "shift+ctrl+f1", true}, {"Ctrl+F1", "Ctrl+Shift+F1", false}, {"", "", false}, {"", "a", false}};
  for (const auto& [a, b, same] : cases) EXPECT_EQ(LYRAfrAcceleratorManager::CheckAccelCompatibility(a, b), same ? S_OK : E_FAIL);
}

TEST_F(HeaderResourceTest, KeysThatNobodyCanPressAreNone) {
  catalogs.Write("Common.rsc", "Common.Peel.Accelerator = Ctrl+Shift+Banana\nCommon.Cut.Accelerator = shift+ctrl+x\n");
  LYRSettingRepository::GetRepository("AfrCommandsAccelerators")->Set("Press", LYRString("Ctrl+Juice"));
  LYRAfrAcceleratorManager::Destroy();  // one of another test may have read the settings
  testing::internal::CaptureStderr();
  EXPECT_EQ(Make("Peel", "Common")->GetAccelerator(), "");
  // Valid keys come back as the catalog spells them, neither sorted nor capitalized.
  EXPECT_EQ(Make("Cut", "Common")->GetAccelerator(), "shift+ctrl+x");
  EXPECT_EQ(Make("Press", "Common")->GetAccelerator(), "");
  // Press is reported first although Peel is asked first: the new manager goes through the stored
  // settings before it looks at the catalog of a header.
  EXPECT_EQ(testing::internal::GetCapturedStderr(),
            "Press has no shortcut: there are no keys Ctrl+Juice\nPeel has no shortcut: there are no keys Ctrl+Shift+Banana\n");
}

TEST_F(HeaderResourceTest, ShortcutsOfAWorkshopHideGlobalOnes) {
  LYRAfrAcceleratorManager* manager = LYRAfrAcceleratorManager::GetAcceleratorManager();
  EXPECT_EQ(manager->AddWorkshop("Global"), S_OK);
  EXPECT_EQ(manager->AddWorkshop("Box"), S_OK);
  // S_FALSE tells that the workshop is known already, which is no error.
  EXPECT_EQ(manager->AddWorkshop("Box"), S_FALSE);
  for (const char* id : {"Save", "Box", "Other"}) MakeHeader(id);
  const auto find = [&](const char* workshop, const char* keys) {
    int position = 0;
    return manager->GetHeaderFromAccelerator(workshop, keys, position);
  };
  // An empty result means that the keys are bound. Otherwise the result is the ID of the header
  // that has them in this workshop.
  EXPECT_EQ(manager->AddAccelerator("Global", "Save", "Ctrl+K"), "");
  EXPECT_EQ(manager->AddAccelerator("Global", "Save", "ctrl+k"), "") << "the same again";
  EXPECT_EQ(find("Box", "Ctrl+K"), "Save");
  testing::internal::CaptureStderr();
  // A clash with a global shortcut is no refusal: the workshop's own binding hides the global one,
  // and a message says so.
  EXPECT_EQ(manager->AddAccelerator("Box", "Box", "Ctrl+K"), "");
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "In Box, Ctrl+K starts Box and no longer Save\n");
  EXPECT_EQ(find("Box", "Ctrl+K"), "Box");
  EXPECT_TRUE(manager->IsTaken("Box", "Save", "Ctrl+K")) << "Save shows them no longer";
  EXPECT_FALSE(manager->IsTaken("Elsewhere", "Save", "Ctrl+K"));
  // A workshop that was never added has no bindings to hide the global ones.
  EXPECT_EQ(find("Elsewhere", "Ctrl+K"), "Save");
  EXPECT_EQ(manager->AddAccelerator("Box", "Other", "Ctrl+K"), "Box") << "taken";
  // A header has one shortcut in a workshop, so Ctrl+L replaces Ctrl+K, and the global Ctrl+K
  // shows through again.
  EXPECT_EQ(manager->AddAccelerator("Box", "Box", "Ctrl+L"), "");
  EXPECT_EQ(find("Box", "Ctrl+K"), "Save");
  EXPECT_EQ(manager->AddAccelerator("Box", "Save", "Ctrl+S"), "");
  EXPECT_EQ(find("Elsewhere", "Ctrl+S"), "Save") << "it stays where it was bound";
  // The one binding of Save is global, yet a call for Box removes it. The second call finds
  // nothing to remove.
  EXPECT_EQ(manager->RemoveAccelerator("Box", "Save"), S_OK);
  EXPECT_EQ(manager->RemoveAccelerator("Box", "Save"), E_FAIL);
}

TEST_F(HeaderResourceTest, TheUsersShortcutWinsEverywhere) {
  catalogs.Write("Common.rsc", "Common.Rename.Accelerator = F2\nCommon.Center.Accelerator = F9\n");
  LYRAfrAcceleratorManager* manager = LYRAfrAcceleratorManager::GetAcceleratorManager();
  manager->AddWorkshop("Global");
  manager->AddWorkshop("Box");
  LYRCommandHeader *rename = Make("Rename", "Common"), *center = Make("Center", "Common");
  RunIdle();
  manager->AddAccelerator("Box", "Rename", "F2");
  // Joins the stored shortcuts as "ID=keys ", so that one comparison also reveals entries that
  // should not be there.
  const auto stored = [] {
    std::string text;
    const LYRSettingRepository* settings = LYRSettingRepository::GetRepository("AfrCommandsAccelerators");
    for (const LYRString& id : settings->GetAttributeNames())
      text += std::string(id.CastToCharPtr()) + "=" + settings->Get(id, LYRString()).CastToCharPtr() + " ";
    return text;
  };
  // F2 belongs to Rename both by its catalog and by a binding in Box. The user's choice overrides
  // both, and frees F9.
  Choose(center, "F2");
  EXPECT_EQ(FindByKeys("Box", "F2"), "Center");
  EXPECT_EQ(FindByKeys("Box", "F9"), "");
  EXPECT_EQ(rename->GetAccelerator(), "") << "it shows no keys that start another command";
  EXPECT_EQ(stored(), "Center=F2 ") << "one choice, one line";
  LYRAfrAcceleratorManager::Destroy();  // as after the next start, before a workshop is entered
  EXPECT_EQ(FindByKeys("Global", "F2"), "Center");
  EXPECT_EQ(center->GetAccelerator(), "F2");

  // The pointer fetched at the beginning died with the old manager, so the new one is asked for
  // each time.
  LYRAfrAcceleratorManager::GetAcceleratorManager()->AddWorkshop("Global");
  LYRAfrAcceleratorManager::GetAcceleratorManager()->AddAccelerator("Global", "Rename", "F2");
  Choose(rename, "F2");
  // F2 is what Rename was shipped with. Center loses it and falls back to its own F9, so neither
  // header differs from its catalog and no setting is kept.
  EXPECT_EQ(center->GetAccelerator(), "F9");
  EXPECT_EQ(stored(), "") << "all is as it was at first";
}

// Their documents are never current at the same time. A command of the whole program loses the shortcut.
TEST_F(HeaderResourceTest, CommandsOfDifferentDocumentsMayHaveTheSameShortcut) {
  LYRCommandHeaderList program(1);
  // Declared after the list, so the global pointer gets its old value back before the list is
  // destroyed.
  const LYRScopedValue<LYRCommandHeaderList*> ofFrame(LYRFrmHeaderList, &program);
  Choose(Make("Paint", "Common"), "F7");
  {
    LYRCommandHeaderList other(1);
    for (const auto& [list, id] : {std::pair(&other, "Count"), {&program, "Help"}}) {
      // A new header goes into the current list, so the switch comes before Make.
      LYRCommandHeaderList::SetCurrentList(list);
      Choose(Make(id, "Common"), "F7");
      EXPECT_EQ(FindByKeys("Global", "F7"), id);
    }
    // The current list must not be the inner one when that goes out of scope.
    LYRCommandHeaderList::SetCurrentList(&table);
  }
  LYRCommandHeader* help = Make("Help", "Common");
  EXPECT_EQ(FindByKeys("Global", "F7"), "Paint");
  EXPECT_EQ(help->GetAccelerator(), "");
}

TEST_F(HeaderResourceTest, TheUsersShortcutGoesBeforeThatOfTheAdministrator) {
  const TestFolder prepared;
  // The file is named after the repository and maps header IDs to keys.
  prepared.Write("AfrCommandsAccelerators.json", R"({"Front": "Ctrl+T"})");
  setenv("LYRReferenceSettingPath", prepared.path.c_str(), 1);
  LYRResetBase();
  LYRCommandHeader *front = Make("Front", "Common"), *top = Make("Top", "Common");
  EXPECT_EQ(FindByKeys("Global", "Ctrl+T"), "Front");
  Choose(top, "Ctrl+T");
  EXPECT_EQ(FindByKeys("Global", "Ctrl+T"), "Top");
  EXPECT_EQ(front->GetAccelerator(), "");
  // Top has no shipped shortcut, so it ends up without one, and the administrator's choice for
  // Front counts again.
  Choose(top, "");
  EXPECT_EQ(FindByKeys("Global", "Ctrl+T"), "Front");
  EXPECT_EQ(front->GetAccelerator(), "Ctrl+T");
  unsetenv("LYRReferenceSettingPath");
}

// TRACK_HEADER_ACCELERATOR names a shortcut: the program prints which headers get it, and from where.
TEST_F(HeaderResourceTest, TellsWhereAShortcutComesFrom) {
  catalogs.Write("Common.rsc", "Common.Front.Accelerator = Ctrl+T\n");
  LYRSettingRepository::GetRepository("AfrCommandsAccelerators")->Set("Top", LYRString("Ctrl+T"));
  setenv("TRACK_HEADER_ACCELERATOR", "Ctrl+T", 1);
  testing::internal::CaptureStdout();
  // Each header is asked right after it is made, which sets the order of the printed lines.
  for (const char* id : {"Front", "Top"}) Make(id, "Common")->GetAccelerator();
  EXPECT_EQ(testing::internal::GetCapturedStdout(),
            "Ctrl+T accelerator set for Front command header, accelerator read from resource file.\n"
            "Ctrl+T accelerator set for Top command header, accelerator read from customization.\n");
  unsetenv("TRACK_HEADER_ACCELERATOR");
  LYRSettingRepository::GetRepository("AfrCommandsAccelerators")->DeleteAttr("Top");
}

TEST_F(HeaderResourceTest, WorkbenchReplacesShortcutsWhileItIsCurrent) {
  catalogs.Write("Common.rsc",
                 "Common.New.Accelerator = Ctrl+N\nCommon.Line.Accelerator = Ctrl+L\n"
                 "Common.Arc.Accelerator = Ctrl+A\nCommon.Info.Accelerator = F1\n");
  // New takes F1 from Info, while Line and Arc swap their keys. There is no number 4, so entry 5
  // is not read.
  catalogs.Write(
      "Sketch.rsc",
      "Sketch.Accelerator.1 = New\nSketch.Accelerator.2 = Line\nSketch.Accelerator.3 = Arc\nSketch.Accelerator.5 = Info\n"
      "Sketch.Accelerator.New = F1\nSketch.Accelerator.Line = Ctrl+A\nSketch.Accelerator.Arc = Ctrl+L\n");
  LYRAfrAcceleratorManager* manager = LYRAfrAcceleratorManager::GetAcceleratorManager();
  for (const char* workshop : {"Global", "Shop"}) manager->AddWorkshop(workshop);
  LYRCommandHeader* make = Make("New", "Common");
  LYRCommandHeader* info = Make("Info", "Common");
  RunIdle();  // now the shortcuts are bound
  // New and Info are bound globally by now. Line and Arc are made while the context names "Shop",
  // so they are bound there.
  const auto context = LYRNew<LYRFrmContext>();
  context->SetWorkshopName("Shop");
  Make("Line", "Common");
  Make("Arc", "Common");
  RunIdle();
  // Gives one name and a space for each key, in the order of the list. A free key leaves just its
  // space, so "New  Line" means that F7 starts nothing.
  const auto findAll = [&](const char* workshop) {
    std::string found;
    for (const char* keys : {"Ctrl+N", "F7", "Ctrl+L", "Ctrl+A", "F1"}) {
      int position = 0;
      found += std::string(manager->GetHeaderFromAccelerator(workshop, keys, position).CastToCharPtr()) + " ";
    }
    return found;
  };
  const std::string atFirst = "New  Line Arc Info ";
  EXPECT_EQ(findAll("Shop"), atFirst);
  manager->WbOverloadsWsAccels("Sketch");
  EXPECT_EQ(findAll("Shop"), "  Arc Line New ") << "the list ends where a number is missing";
  EXPECT_EQ(findAll("Global"), "New    Info ") << "it counts in its workshop alone";
  EXPECT_EQ(make->GetAccelerator(), "F1");
  EXPECT_EQ(info->GetAccelerator(), "") << "it shows keys that start another command";

  // The workbench is left while another document is current, with another table and workshop.
  LYRCommandHeaderList other(1);
  LYRCommandHeaderList::SetCurrentList(&other);
  context->SetWorkshopName("Elsewhere");
  // Undoes what was changed on entry, in "Shop", although the context now names another workshop.
  manager->WbRestoresWsAccels("Sketch");
  LYRCommandHeaderList::SetCurrentList(&table);
  context->SetWorkshopName("Shop");
  EXPECT_EQ(findAll("Shop"), atFirst);
  EXPECT_EQ(findAll("Global"), "New    Info ");
  EXPECT_EQ(make->GetAccelerator(), "Ctrl+N");
  EXPECT_EQ(info->GetAccelerator(), "F1");

  // No idle run follows: a header that is bound already moves to its new keys at once.
  make->SetAccelerator("F7");  // an add-on may do so at any time
  EXPECT_EQ(findAll("Global"), " New   Info ");
  make->SetAccelerator("Ctrl+L");  // in "Shop" another command has this shortcut
  EXPECT_EQ(findAll("Shop"), "  Line Arc Info ");
  EXPECT_EQ(findAll("Global"), "  New  Info ");
}

}  // namespace
