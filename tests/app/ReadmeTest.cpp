// The add-ons that README.md and docs/add-ons.md show: the build takes their sources from these texts.
#include <gmock/gmock.h>

#include "User.h"

using testing::HasSubstr;
using testing::Not;

namespace {

constexpr int kNo = 2;  // answer to the question whether to save

// The variables for a start with this add-on. own: a folder whose catalogs come before those of the add-on.
std::vector<std::string> With(const std::string& addon, const std::string& own = "") {
  // Without `own` the list of catalogs begins with an empty entry.
  return {"TestAddon=" DRAVO_BINARY_DIR "/readme/lib" + addon + ".so",
          "LYRMsgCatalogPath=" + own +
              ";" DRAVO_BINARY_DIR "/readme/app/resources/msgcatalog;" DRAVO_SOURCE_DIR
              "/app/resources/msgcatalog;" DRAVO_BINARY_DIR "/declared/msgcatalog"};
}

TEST(Readme, ADocumentTypeHasAllThatTheFrameBrings) {
  const ProgramHome home;
  User user(home, With("Tally"));
  user.Click("New...");
  user.Click("Part");
  user.Click("OK");
  // Puts a box on the clipboard and shows that a part would take it. Otherwise the missing Paste
  // in the tally below could simply mean an empty clipboard.
  for (const char* keys : {"Ctrl+B", "Ctrl+C"}) user.Key(keys);
  EXPECT_THAT(user.Names(), HasSubstr("Paste"));
  user.Click("File", "Save");
  user.Type(home.folder.path + "/copied");
  user.Key("Return");
  user.Click("File", "Close");

  user.Click("New...");
  user.Click("Tally");
  user.Click("OK");
  const std::string zero = user.View();
  user.Click("Count One");
  const std::string one = user.View();
  EXPECT_NE(one, zero);
  EXPECT_THAT(user.Names(), Not(HasSubstr("Paste"))) << "a tally takes nothing from the clipboard";
  user.Click("Count One");
  user.Click("Undo Count");
  EXPECT_EQ(user.View(), one);
  user.Click("Window", "New Window");
  EXPECT_EQ(user.View(), one);
  // The star marks unsaved changes and the 2 behind the colon the second window of the document.
  EXPECT_EQ(user.Titles(), "*Tally1:2 - Dravo");

  user.Click("File", "Save");
  user.Type(home.folder.path + "/Monday");
  user.Key("Return");
  user.Click("File", "Close");
  // Two counts and one undo leave 1, which is also the whole content of the file.
  EXPECT_EQ(home.folder.Read("Monday.Tally"), "1");
  user.Click("File", "Open...");
  user.Type(home.folder.path + "/Monday.Tally");
  user.Key("Return");
  EXPECT_EQ(user.View(), one);

  user.Click("File", "Close");
  user.Click("Start", "Tally");  // opens a new document
  EXPECT_EQ(user.View(), zero);
  user.Click("File", "Exit");
  const ProgramResult result = user.Wait();
  EXPECT_EQ(result.code, 0);
  EXPECT_EQ(result.err, "");
}

// The tally is opened last and so is in front, while the part behind it is what the command could
// change. The command must therefore offer no OK until the window of the part is brought to the
// front.
TEST(Readme, CommandsThatChangeAViewNeedADocumentWithOne) {
  const ProgramHome home;
  User user(home, With("Tally"));
  const auto choose = [&user] {
    user.Click("View", "Commands List...");
    user.Type("View Angle");
    user.Click("View Angle...");
  };
  for (const char* type : {"Part", "Tally"}) {
    user.Click("New...");
    user.Click(type);
    user.Click("OK");
  }
  choose();
  EXPECT_THAT(user.Names(), Not(HasSubstr("OK"))) << "it would change the part";
  user.Click("Cancel");
  user.Click("Window", "1 Part1");
  choose();
  user.Click("OK");
  EXPECT_THAT(user.Titles(), HasSubstr("View Angle"));
}

// The catalog written here comes before that of the add-on, so the Counting workbench now claims
// the workshops of both boxes and tallies. A new tally must still open with its own workbench,
// which the click on Count One shows, and Counting must still work when it is chosen.
TEST(Readme, AWorkbenchOfAnotherAddOnDoesNotTakeThePlaceOfItsOwn) {
  const ProgramHome home;
  home.folder.Write("CountingWorkbench.rsc",
                    "CountingWorkbench.Category = Boxes\nCountingWorkbench.MultiWorkshop.1 = BoxWorkshop\n"
                    "CountingWorkbench.MultiWorkshop.2 = TallyWorkshop\n");
  User user(home, With("Tally", home.folder.path));
  user.Click("New...");
  user.Click("Tally");
  user.Click("OK");
  user.Click("Count One");
  user.Click("Start", "Counting");
  user.Click("Count Selection");
  user.Answer(kNo);
  user.Click("File", "Exit");
  EXPECT_EQ(user.Wait().err, "");
}

TEST(Readme, ObjectsInAViewCanBeDraggedAndDeleted) {
  const ProgramHome home;
  User user(home, With("Map"));
  user.Click("New...");
  user.Click("Map");
  user.Click("OK");
  const std::string empty = user.View();
  user.Click("Add Note");
  const std::string first = user.View();
  EXPECT_NE(first, empty);
  // The new note lies in the middle of the view. Selecting it changes the picture, which is why
  // the selected state is kept apart from `first`.
  user.Point(50, 50);
  const std::string selected = user.View();
  EXPECT_NE(selected, first);
  user.Drag(50, 50, 70, 70);
  const std::string moved = user.View();
  EXPECT_NE(moved, selected);
  // The first click, beside the note, gives up the selection, and the second can select it again
  // only if the note really is at 70, 70.
  user.Point(10, 10);
  user.Point(70, 70);
  EXPECT_EQ(user.View(), moved) << "it is where it was dropped";
  user.Click("Undo Move Note");
  // The undo must restore the old place and leave the note selected.
  EXPECT_EQ(user.View(), selected);

  user.Key("Delete");
  EXPECT_EQ(user.View(), empty);
  EXPECT_THAT(user.Names(), Not(HasSubstr("Copy"))) << "what has gone is selected no longer";
  user.Click("Undo Delete");
  EXPECT_EQ(user.View(), selected);
  for (const char* keys : {"Ctrl+C", "Ctrl+V"}) user.Key(keys);
  // The pasted note must be visible and not lie exactly as the picture was before.
  EXPECT_NE(user.View(), selected);
  user.Answer(kNo);
  user.Click("File", "Exit");
  const ProgramResult result = user.Wait();
  EXPECT_EQ(result.code, 0);
  EXPECT_EQ(result.err, "");
}

// In a batch run, and from a toolbar that the user has made, a command of an add-on may start without a document of its type.
TEST(Readme, CommandsDoNothingInOtherDocumentsAndWithoutOne) {
  for (const auto& [addon, command] : {std::pair("Tally", "CountSelection"), {"Tally", "CountOne"}, {"Map", "AddNote"}}) {
    const ProgramHome home;
    // The command runs twice, first with no document and then with a new part in front. Either way
    // the program must reach FileExit and write no error.
    const ProgramResult result =
        home.Run({"-ZazEdods", "-batch", "-e", command, "-e", "LYRAfrNewDocument", "LYRPart", "-e", command, "-e", "FileExit"},
                 With(addon));
    EXPECT_EQ(result.code, 0) << command;
    EXPECT_EQ(result.err, "") << command;
  }
}

// No answer is prepared for the question whether to save, because the command is not expected to
// change a document here.
TEST(Readme, AWorkbenchWithOneCommand) {
  const ProgramHome home;
  User user(home, With("Tally"));
  user.Click("Start", "Counting");
  user.Click("Count Selection");
  user.Click("File", "Exit");
  const ProgramResult result = user.Wait();
  EXPECT_EQ(result.code, 0);
  EXPECT_EQ(result.err, "");
}

}  // namespace
