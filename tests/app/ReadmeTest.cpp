// The add-ons that the README shows, built from its text and used as it says.
#include <gmock/gmock.h>

#include "User.h"

using testing::HasSubstr;
using testing::Not;

namespace {

const std::vector<std::string> kWithItsFiles = {"TestAddon=" DRAVO_BINARY_DIR "/readme/libTally.so",
                                                "LYRMsgCatalogPath=" DRAVO_BINARY_DIR
                                                "/readme/app/resources/msgcatalog;" DRAVO_SOURCE_DIR
                                                "/app/resources/msgcatalog;" DRAVO_BINARY_DIR "/declared/msgcatalog"};

TEST(Readme, ADocumentTypeHasAllThatTheFrameBrings) {
  const ProgramHome home;
  User user(home, kWithItsFiles);
  user.Click("New...");
  user.Click("Part");
  user.Click("OK");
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
  EXPECT_EQ(user.Titles(), "*Tally1:2 - Dravo");

  user.Click("File", "Save");
  user.Type(home.folder.path + "/Monday");
  user.Key("Return");
  user.Click("File", "Close");
  EXPECT_EQ(home.folder.Read("Monday.Tally"), "1");
  user.Click("File", "Open...");
  user.Type(home.folder.path + "/Monday.Tally");
  user.Key("Return");
  EXPECT_EQ(user.View(), one);

  user.Click("File", "Close");
  user.Click("Start", "Tally");  // opens a new one
  EXPECT_EQ(user.View(), zero);
  user.Click("File", "Exit");
  const ProgramResult result = user.Wait();
  EXPECT_EQ(result.code, 0);
  EXPECT_EQ(result.err, "");
}

TEST(Readme, TheAuthorHearsWhyHisWorkbenchDoesNotShow) {
  const ProgramHome home;
  home.folder.Write("TallyWorkbench.rsc", "TallyWorkbench.MultiWorkshop.1 = TallyWorkshp\n");
  std::vector<std::string> variables = kWithItsFiles;
  variables[1].insert(variables[1].find('=') + 1, home.folder.path + ";");
  User user(home, variables);
  user.Click("New...");
  user.Click("Tally");
  user.Click("OK");
  user.Click("File", "Exit");
  EXPECT_EQ(user.Wait().err,
            "Workbench TallyWorkbench is not offered: TallyWorkbench.rsc names no workshop that there is, as "
            "TallyWorkbench.MultiWorkshop.1\n"
            "The workshop TallyWorkshop offers nothing: it has no workbench. Has the class of one the line LYR_WORKBENCH(...)?\n");
}

TEST(Readme, AWorkbenchWithOneCommand) {
  const ProgramHome home;
  User user(home, kWithItsFiles);
  user.Click("Start", "Counting");
  user.Click("Count Selection");
  user.Click("File", "Exit");
  const ProgramResult result = user.Wait();
  EXPECT_EQ(result.code, 0);
  EXPECT_EQ(result.err, "");
}

}  // namespace
