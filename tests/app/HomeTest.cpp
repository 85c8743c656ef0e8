// The window that shows while there is no document, in the new look.
#include <gmock/gmock.h>

#include "BuildPaths.h"
#include "User.h"

namespace {

using testing::HasSubstr;
using testing::Not;

// The typed text narrows the list, so that the entry can be clicked. OK then starts the command.
void Start(User& user, const char* command) {
  user.Click("View", "Commands List...");
  user.Type(command);
  user.Click(command);
  user.Click("OK");
}
void OpenHome(User& user) { Start(user, "Home"); }

TEST(Home, LeavesWhenADocumentComesAndGivesBackTheOneBehindIt) {
  const ProgramHome home;
  home.folder.Write("resources/Apps/readme.txt", "no lists yet: the workbenches are the apps");
  User user(home, {"LYRAfrLevels=Look=2", "LYRInstallPath=" DRAVO_SOURCE_DIR "/app;" + home.folder.path});
  EXPECT_EQ(user.Titles(), "Home - Dravo");
  EXPECT_THAT(user.Names(), Not(HasSubstr("Favorites"))) << "they are all apps";
  user.OpenMenu("Box Style");
  // At first every app is a favorite, and a heading would set nothing apart. With one app removed
  // there are two groups, so the heading has to come.
  user.Click("Remove from Favorites");
  EXPECT_THAT(user.Names(), HasSubstr("Favorites"));
  user.OpenMenu("Box Style");
  user.Click("Add to Favorites");
  EXPECT_THAT(user.Names(), HasSubstr("Favorites")) << "they do not vanish while he arranges them";
  user.Click("Box Design");
  EXPECT_THAT(user.Titles(), HasSubstr("Part1 - Dravo"));

  OpenHome(user);
  EXPECT_EQ(user.Titles(), "Home - Dravo");
  EXPECT_THAT(user.Names(), Not(HasSubstr("Assembly"))) << "tools of the part behind it";
  user.Key("Ctrl+N");
  EXPECT_THAT(user.Titles(), HasSubstr("Part2 - Dravo"));
  user.Click("Boxes", "Box");
  // Part2 has a new box, so closing it brings up a question. The answer must be set before the
  // step that asks.
  user.Answer(2);
  user.Click("File", "Close");
  // Home was in front when Part2 was made, yet Part1 comes forward now: Home left for good when
  // the new document came.
  EXPECT_THAT(user.Titles(), HasSubstr("Part1 - Dravo"));
  user.Click("View", "Zoom");
  user.Click("Zoom Area");  // only Home has no views
  user.Click("Boxes", "Box");

  // Gives the status line right after the start, so that two starts can be compared by their text.
  const auto fly = [&user] {
    Start(user, "Fly");
    return user.Status();
  };
  const std::string flying = fly();
  EXPECT_THAT(flying, HasSubstr("Flies"));
  // Home comes in front while the flight is on, which has to end it. A start after that must then
  // give the same text as the first one.
  OpenHome(user);
  user.Key("Ctrl+F4");
  EXPECT_THAT(user.Titles(), HasSubstr("Part1 - Dravo")) << "its close button";
  EXPECT_EQ(fly(), flying) << "it had ended, and begins again";
  user.Click("File", "Exit");
  const ProgramResult end = user.Wait();
  EXPECT_EQ(end.code, 0);
  EXPECT_EQ(end.err, "");
}

TEST(Home, ShowsFavoritesThatAreOtherAppsThanThoseOfTheLists) {
  const ProgramHome home;
  home.folder.Write("resources/Apps/0-company.xml",
                    "<CompassRich><app><id>PLAN</id><title>Planner</title><type>Web</type><quadrant>North</quadrant></app>"
                    "</CompassRich>");
  // This favorite is missing from the list above, which names the Planner alone. Both must show.
  home.folder.Write(".config/Dravo/AfrCustomizeStartMenu.json", R"({"nb_fav": 1, "fav1": "BoxStyleWorkbench"})");
  User user(home, {"LYRAfrLevels=Look=2", "LYRInstallPath=" DRAVO_SOURCE_DIR "/app;" + home.folder.path});
  EXPECT_THAT(user.Names(), testing::AllOf(HasSubstr("Planner"), HasSubstr("Favorites"), HasSubstr("Box Style")));
}

}  // namespace
