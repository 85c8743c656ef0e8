#include <gmock/gmock.h>

#include "User.h"

namespace {

using testing::HasSubstr;
using testing::Not;

// Two documents with a box each, closed in either order. The first change of each can be undone, also once the other is gone.
TEST(Documents, EachHasItsOwnStepsUntilItCloses) {
  for (const bool firstCloses : {true, false}) {
    const ProgramHome home;
    User user(home);
    std::string empty;
    for (const char* name : {"First", "Second"}) {
      user.Click("New...");
      empty = user.View();
      user.Click("Boxes", "Box");
      user.Point(5, 5);
      const std::string box = user.View();
      EXPECT_NE(box, empty) << name;
      user.Click("Undo New Box");
      EXPECT_EQ(user.View(), empty) << name;
      user.Click("Redo New Box");
      EXPECT_EQ(user.View(), box) << name;
      user.Click("File", "Save");  // a document with changes would ask before it closes
      user.Type(home.folder.path + "/" + name);
      user.Key("Return");
    }
    if (firstCloses) user.Click("Window", "1 First");
    user.Click("File", "Close");
    EXPECT_EQ(user.Titles(), firstCloses ? "Second - Dravo" : "First - Dravo");
    user.Point(5, 5);
    user.Click("Undo New Box");
    EXPECT_EQ(user.View(), empty);
    user.Click("File", "Save");
    user.Click("File", "Close");
    EXPECT_EQ(user.Titles(), "Dravo");
    user.Click("File", "Exit");
    EXPECT_EQ(user.Wait().code, 0);
  }
}

TEST(Documents, SavingAsksBeforeItWritesOverTheWorkOfOthers) {
  const ProgramHome home;
  const std::string file = home.folder.path + "/shared.LYRPart";
  User user(home);
  user.Click("New...");
  user.Click("File", "Save");
  user.Type(file);
  user.Key("Return");
  user.Click("Boxes", "Box");
  const std::string others = "{\"root\": {}}";
  home.folder.Write("shared.LYRPart", others);
  constexpr int kWriteOver = 1, kCancel = 3;
  user.Answer(kCancel);
  user.Click("File", "Save");
  EXPECT_EQ(user.Titles(), "*shared - Dravo");
  EXPECT_EQ(home.folder.Read("shared.LYRPart"), others);
  user.Answer(kWriteOver);
  user.Click("File", "Save");
  user.Click("File", "Close");
  EXPECT_EQ(user.Titles(), "Dravo");
  EXPECT_THAT(home.folder.Read("shared.LYRPart"), HasSubstr("\"boxes\""));
}

TEST(Documents, TheExitAsksForEachThatHasChanges) {
  const ProgramHome home;
  User user(home);
  for (int i = 0; i < 3; ++i) {
    user.Click("New...");
    if (i != 1) user.Click("Boxes", "Box");
  }
  constexpr int kNo = 2, kCancel = 3;
  user.Answer(kCancel);
  user.Click("File", "Exit");
  EXPECT_EQ(user.Titles(), "*Part3 - Dravo");
  user.Answer(kNo);
  user.Click("File", "Exit");
  EXPECT_EQ(user.Wait().code, 0);
}

// The exit asks for all documents, and saves them, before it closes the first.
TEST(Documents, WhoCancelsTheExitFindsAllOpen) {
  const ProgramHome home;
  User user(home);
  for (int i = 0; i < 2; ++i) {
    user.Key("Ctrl+N");
    user.Key("Ctrl+B");
  }
  constexpr int kYes = 1, kNo = 2;
  user.Answer(kYes);
  user.Key("Ctrl+Q");
  user.Key("Ctrl+W");
  const std::string titles = user.Titles();
  EXPECT_THAT(titles, HasSubstr("Save As"));
  EXPECT_EQ(titles.find("Save As"), titles.rfind("Save As")) << "one box at a time";
  user.Key("Escape");
  user.Key("Ctrl+Q");
  user.Type(home.folder.path + "/one");
  user.Key("Return");
  user.Click("Cancel");
  user.Click("Window", "1 one");
  EXPECT_EQ(user.Titles(), "one - Dravo");
  user.Key("Ctrl+B");
  user.Answer(kNo);
  user.Key("Ctrl+Q");
  EXPECT_EQ(user.Wait().code, 0);
}

// The command that asks for a file is suspended while a command of the view runs. It must not open a second box when it goes on.
TEST(Documents, OneBoxAsksForAFileThoughTheViewChangesMeanwhile) {
  const ProgramHome home;
  User user(home);
  for (const char* keys : {"Ctrl+N", "Ctrl+B"}) user.Key(keys);
  constexpr int kSave = 1;
  user.Answer(kSave);
  for (const char* entry : {"Save As...", "Open...", "Close"}) {
    user.Click("File", entry);
    user.Click("View", "Fit All In");
    user.Click("Cancel");
    EXPECT_EQ(user.Titles(), "*Part1 - Dravo") << entry;
  }
}

// While the exit waits for the name of a new file, the user may open another document, undo his changes, or close the document
// that is asked about. That neither ends the program nor keeps the next exit from ending it.
TEST(Documents, AnExitThatWaitsForANameCanBeAnsweredOrIsOver) {
  const ProgramHome home;
  User user(home);
  for (const char* keys : {"Ctrl+N", "Ctrl+B"}) user.Key(keys);
  constexpr int kSave = 1, kNo = 2;
  user.Answer(kSave);
  user.Click("File", "Exit");
  user.Click("File", "New...");
  user.Click("Cancel");
  user.Click("File", "Close");
  user.Click("File", "Exit");
  user.Click("Undo New Box");
  user.Click("Cancel");
  user.Click("Redo New Box");
  user.Click("File", "Exit");
  user.Answer(kNo);
  user.Click("File", "Close");
  EXPECT_EQ(user.Titles(), "Dravo");
  user.Click("File", "Exit");
  EXPECT_EQ(user.Wait().code, 0);
}

// The user may work on while the exit asks for a file name. A second exit continues the first.
TEST(Documents, TheNextExitLeadsToTheQuestionThatWaits) {
  const ProgramHome home;
  User user(home);
  for (const char* keys : {"Ctrl+N", "Ctrl+B"}) user.Key(keys);
  constexpr int kSave = 1;
  user.Answer(kSave);
  user.Key("Ctrl+Q");
  user.Key("Ctrl+N");
  user.Key("Ctrl+Q");
  user.Type(home.folder.path + "/kept");
  user.Key("Return");
  EXPECT_EQ(user.Wait().code, 0);
  EXPECT_THAT(home.folder.Read("kept.LYRPart"), HasSubstr("Box 1"));
}

// While the exit asks for the name of a new file, the user may change a document again that the exit has just saved.
TEST(Documents, TheExitAsksAgainAboutWhatChangedSinceItWasSaved) {
  const ProgramHome home;
  User user(home);
  for (const char* keys : {"Ctrl+N", "Ctrl+B", "Ctrl+S"}) user.Key(keys);
  user.Type(home.folder.path + "/first");
  user.Key("Return");
  for (const char* keys : {"Ctrl+B", "Ctrl+N", "Ctrl+B"}) user.Key(keys);
  constexpr int kSave = 1;
  user.Answer(kSave);
  user.Key("Ctrl+Q");
  user.Click("Window", "1 first");
  user.Key("Ctrl+B");
  user.Key("Ctrl+Q");
  user.Type(home.folder.path + "/second");
  user.Key("Return");
  EXPECT_EQ(user.Wait().code, 0);
  EXPECT_THAT(home.folder.Read("first.LYRPart"), HasSubstr("Box 3"));
}

// While the question whether to save a document is open, a logout or signal does not open another one over it.
TEST(Documents, AnEndFromOutsideWaitsForTheQuestionThatStands) {
  const ProgramHome home;
  User user(home, {"QT_QPA_PLATFORM=minimal"});  // on this platform questions show
  for (const char* keys : {"Ctrl+N", "Ctrl+B", "Ctrl+N", "Ctrl+B"}) user.Key(keys);
  for (const char* keys : {"Ctrl+Q", "Ctrl+W"}) {
    user.Key(keys);
    EXPECT_FALSE(user.LogOut());
    user.Click("Cancel");
    user.Key("Ctrl+B");
    EXPECT_EQ(user.Titles(), "*Part2 - Dravo") << keys;
  }
  user.Key("Ctrl+W");
  user.Signal(SIGTERM);
  for (int i = 0; i < 200 && home.folder.Read("Part2 (rescued).LYRPart").empty(); ++i) usleep(50000);
  user.Click("Don't Save");
  user.Click("Save");  // the other document
  user.Type(home.folder.path + "/kept");
  user.Key("Return");
  EXPECT_EQ(user.Wait().code, 0);
  EXPECT_THAT(home.folder.Read("kept.LYRPart"), HasSubstr("Box 1"));
}

// A box that is open already moves to the current document, for nobody would see it over another one.
TEST(Documents, ABoxOpensOnceAndWhereTheUserIs) {
  const ProgramHome home;
  User user(home);
  for (int i = 0; i < 2; ++i) {
    user.Key("Ctrl+N");
    for (int j = 0; j < 2; ++j) user.Click("View", "Commands List...");
    const std::string titles = user.Titles();
    EXPECT_THAT(titles, HasSubstr("Commands List"));
    EXPECT_EQ(titles.find("Commands List"), titles.rfind("Commands List"));
  }
}

// Ctrl+Y repeats the last command, but must not close another document. A click on the current workbench must not make a new one.
TEST(Documents, NoneComesOrGoesUnasked) {
  const ProgramHome home;
  User user(home);
  for (int i = 0; i < 3; ++i) user.Key("Ctrl+N");
  user.Key("Ctrl+W");
  user.Key("Ctrl+Y");
  user.Click("Start", "Boxes");
  user.Click("Box Design");
  EXPECT_EQ(user.Titles(), "Part2 - Dravo");
  user.Click("Window", "1 Part1");
  EXPECT_EQ(user.Titles(), "Part1 - Dravo");
}

// The immersive frame has tabs in place of document windows. A click on a tab shows its document.
TEST(Documents, HaveTabsInTheImmersiveFrame) {
  const ProgramHome home;
  User user(home, {"LYRAfrLevels=ImmersiveFrame=1"});
  std::string views[2];
  for (std::string& view : views) {
    user.Key("Ctrl+N");
    user.Key("Ctrl+B");
    if (&view == &views[0]) user.Key("Delete");
    view = user.View();
  }
  EXPECT_NE(views[0], views[1]);
  user.Click("Part1");
  EXPECT_EQ(user.View(), views[0]);
  user.Click("Part2");
  EXPECT_EQ(user.View(), views[1]);
  constexpr int kNo = 2;
  user.Answer(kNo);
  user.Key("Ctrl+W");
  EXPECT_EQ(user.View(), views[0]);
}

// LogOut answers false: the session of the desktop goes on, and the user is asked as at the exit.
TEST(Documents, ChangesStopTheDesktopFromEndingTheSession) {
  const ProgramHome home;
  User user(home);
  user.Click("New...");
  EXPECT_TRUE(user.LogOut());
  user.Click("Boxes", "Box");
  constexpr int kNo = 2, kCancel = 3;
  user.Answer(kCancel);
  EXPECT_FALSE(user.LogOut());
  EXPECT_EQ(user.Titles(), "*Part1 - Dravo");
  user.Answer(kNo);
  EXPECT_FALSE(user.LogOut());
  EXPECT_EQ(user.Wait().code, 0);
}

// When the machine shuts down, nobody may answer in time: all changes are saved in rescue copies, which the next start offers.
TEST(Documents, ASignalAsksAndLosesNothing) {
  const ProgramHome home;
  home.folder.Write("kept/table.LYRPart", R"({"root": {"boxes": [{"name": "Lid"}]}})");
  const std::string copy = "kept/table (rescued).LYRPart", copyOfNew = "Part1 (rescued).LYRPart";
  User user(home, {}, {"-KRVMLOpen", home.folder.path + "/kept/table.LYRPart"});
  user.Click("Lid");
  user.Key("Ctrl+B");
  constexpr int kSave = 1, kCancel = 3;
  user.Answer(kCancel);
  user.Signal(SIGTERM);
  user.Key("Ctrl+N");  // the program goes on
  user.Key("Ctrl+B");
  EXPECT_EQ(home.folder.Read(copy.c_str()), "") << "answered";
  user.Answer(kSave);
  user.Signal(SIGHUP);
  user.Signal(SIGHUP);  // a terminal that closes sends two
  EXPECT_THAT(user.TitlesWith("Save As"), HasSubstr("Save As"));
  user.Key("Ctrl+B");  // while the box is open
  usleep(600000);
  user.Signal(SIGTERM);
  EXPECT_EQ(user.Wait().code, 1000 + SIGTERM);
  EXPECT_THAT(home.folder.Read(copy.c_str()), HasSubstr("Box 1"));
  EXPECT_THAT(home.folder.Read(copyOfNew.c_str()), HasSubstr("Box 2"));

  EXPECT_EQ(home.Run({"-batch", "-e", "FileExit"}).code, 0);  // a batch run must not use up the message about the copies
  User next(home);
  for (int i = 0; i < 200 && next.Status() == "Welcome to Dravo"; ++i) usleep(50000);
  EXPECT_THAT(next.Status(), HasSubstr("rescued"));
  next.Click("File");
  EXPECT_THAT(next.Names(), HasSubstr("1 table (rescued).LYRPart, 2 Part1 (rescued).LYRPart, 3 table.LYRPart"));
  next.Click("1 table (rescued).LYRPart");
  next.Click("File");
  EXPECT_THAT(next.Names(), HasSubstr("1 Part1 (rescued).LYRPart, 2 table (rescued).LYRPart, 3 table.LYRPart"));
}

TEST(Documents, WorkSavedUnderTheNameOfARescueCopyStays) {
  const ProgramHome home;
  std::filesystem::create_directory(home.folder.path + "/users");
  std::filesystem::create_directory_symlink("users", home.folder.path + "/me");
  User user(home, {"HOME=" + home.folder.path + "/me"});
  for (const char* keys : {"Ctrl+N", "Ctrl+B", "Ctrl+B"}) user.Key(keys);
  constexpr int kSave = 1;
  user.Answer(kSave);
  user.Signal(SIGHUP);
  const std::string copy = "users/Part1 (rescued).LYRPart";
  EXPECT_THAT(user.TitlesWith("Save As"), HasSubstr("Save As"));
  EXPECT_THAT(home.folder.Read(copy.c_str()), HasSubstr("Box 2"));
  user.Type(home.folder.path + "/" + copy);
  user.Key("Return");
  EXPECT_EQ(user.Wait().code, 0);
  EXPECT_THAT(home.folder.Read(copy.c_str()), HasSubstr("Box 2"));
}

TEST(Documents, ARescueCopyThatAnotherProgramHasOpenedStays) {
  const ProgramHome home;
  User first(home), second(home);
  for (const char* keys : {"Ctrl+N", "Ctrl+B"}) first.Key(keys);
  constexpr int kSave = 1;
  first.Answer(kSave);
  first.Signal(SIGTERM);
  const std::string copy = "Part1 (rescued).LYRPart";
  EXPECT_THAT(first.TitlesWith("Save As"), HasSubstr("Save As"));
  second.DropFile(home.folder.path + "/" + copy);
  EXPECT_EQ(second.Titles(), "Part1 (rescued) - Dravo");
  first.Type(home.folder.path + "/own");
  first.Key("Return");
  EXPECT_EQ(first.Wait().code, 0);
  EXPECT_THAT(home.folder.Read(copy.c_str()), HasSubstr("Box 1"));
}

TEST(Documents, OpeningShowsWhatTheFileHolds) {
  const ProgramHome home;
  const auto write = [&home](const char* box) {
    home.folder.Write("table.LYRPart", std::string(R"({"root": {"boxes": [{"name": ")") + box + "\"}]}}");
  };
  write("Lid");
  const std::string file = home.folder.path + "/table.LYRPart";
  User user(home, {}, {"-KRVMLOpen", file});
  user.Click("Lid");
  write("Drawer");
  user.DropFile(file);
  EXPECT_EQ(user.Titles(), "table - Dravo");
  EXPECT_THAT(user.Names(), testing::AllOf(HasSubstr("Drawer"), Not(HasSubstr("Lid"))));
  home.folder.Write("table.LYRPart", "{");
  user.DropFile(file);
  user.Click("Drawer");
  user.Key("Ctrl+B");
  write("Handle");
  user.DropFile(file);
  EXPECT_EQ(user.Titles(), "*table - Dravo");
  EXPECT_THAT(user.Names(), testing::AllOf(HasSubstr("Drawer"), Not(HasSubstr("Handle")))) << "his own changes stay";
}

TEST(Documents, SavingAsksForTheFileThatItWouldWriteOver) {
  const ProgramHome home;
  home.folder.Write("other.LYRPart", "somebody's");
  User user(home, {}, {"-e", "LYRAfrNewDocument", "LYRPart", "-e", "FileSaveAs", "other"});
  EXPECT_THAT(user.TitlesWith("Save As"), HasSubstr("Save As"));
  EXPECT_EQ(home.folder.Read("other.LYRPart"), "somebody's");
  constexpr int kReplace = 1;
  user.Answer(kReplace);
  user.Key("Return");  // the box proposes that file
  EXPECT_THAT(user.TitlesWith("other"), HasSubstr("other - Dravo"));
}

TEST(Documents, AssembliesAreEnteredByADoubleClickAndLeftByReturn) {
  const ProgramHome home;
  User user(home);
  user.Click("New...");
  EXPECT_THAT(user.Names(), Not(HasSubstr("Return")));
  user.Click("Boxes", "Assembly");
  user.Point(5, 5);
  const std::string outside = user.View();
  user.Point(50, 50, "double");
  user.View();  // the box is entered when the picture stands still
  user.Point(5, 5);
  const std::string inside = user.View();
  EXPECT_NE(inside, outside) << "what was entered stands out";
  user.Click("Return");
  EXPECT_THAT(user.Names(), Not(HasSubstr("Return")));
  EXPECT_EQ(user.View(), outside);
  user.Key("Ctrl+Z");
  EXPECT_EQ(user.View(), inside);
  user.Key("Ctrl+Y");
  EXPECT_EQ(user.View(), outside);
}

TEST(Documents, FilesAndCommandsAreDroppedOnThem) {
  const ProgramHome home;
  User user(home);
  user.Click("New...");
  const std::string empty = user.View();
  user.Click("Boxes", "Box");
  user.Click("File", "Save");
  user.Type(home.folder.path + "/car");
  user.Key("Return");
  user.Click("File", "Close");
  EXPECT_EQ(user.Titles(), "Dravo");
  user.DropFile(home.folder.path + "/car.LYRPart");
  EXPECT_EQ(user.Titles(), "car - Dravo");
  user.Point(50, 50);
  user.Carry("Cut", 50, 50);
  EXPECT_EQ(user.View(), empty);
}

// Each choice deletes the menu that was clicked, and builds the menus and toolbars anew.
TEST(Workbenches, ChangeByAClickAsOftenAsOneLikes) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  std::multiset<std::string> names[2];
  const auto look = [&user] {  // toolbars are made anew, so that their order says nothing
    std::multiset<std::string> seen;
    std::istringstream text(user.Names());
    for (std::string name; std::getline(text, name, ',');) seen.insert(name);
    return seen;
  };
  for (int i = 0; i < 20; ++i) {
    user.Click("Start", "Boxes");
    user.Click(i % 2 ? "Box Design" : "Box Style");
    if (i < 2) names[i] = look();
    EXPECT_EQ(look(), names[i % 2]) << i;
  }
  EXPECT_NE(names[0], names[1]);
  user.Click("File", "Exit");
  EXPECT_EQ(user.Wait().code, 0);
}

}  // namespace
