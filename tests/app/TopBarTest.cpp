// The new look, by mouse alone.
#include <gmock/gmock.h>

#include "User.h"

namespace {

using testing::AllOf;
using testing::HasSubstr;
using testing::Not;

TEST(TopBar, LeadsFromNothingToASavedPartAndBack) {
  const ProgramHome home;
  const std::vector<std::string> look = {"LYRAfrLevels=Look=1"};
  {
    User user(home, look);
    const std::string blanks = user.Blanks();  // those of the panels; the menus have none
    for (const char* menu : {"File", "Me", "Help", "Apps"}) {
      user.Click(menu);
      EXPECT_EQ(user.Blanks(), blanks) << menu;
      user.Key("Escape");
    }
    user.Click("File", "New...");
    const std::string empty = user.View();
    user.Click("Box");
    EXPECT_NE(user.View(), empty);
    EXPECT_THAT(user.Titles(), HasSubstr("*Part1 - Dravo")) << "not saved yet";
    user.Click("File", "Save");
    user.Type(home.folder.path + "/road");
    user.Click("Save");
    EXPECT_THAT(user.Titles(), AllOf(HasSubstr("road - Dravo"), Not(HasSubstr("*"))));

    user.Click("Apps", "Design");
    user.Click("Box Style");
    EXPECT_THAT(user.Names(), HasSubstr("Yellow")) << "the tools of the other workbench";
    user.Click("File", "Exit");
    const ProgramResult end = user.Wait();
    EXPECT_EQ(end.code, 0);
    EXPECT_EQ(end.err, "");
  }
  User again(home, look);
  again.Click("road");  // on the page Home
  EXPECT_THAT(again.Titles(), HasSubstr("road - Dravo"));
  again.Key("Ctrl+N");
  again.Click("Home", "1 road");
  EXPECT_THAT(again.Titles(), HasSubstr("road - Dravo")) << "back from another document";
  again.Key("F11");  // the compass moves into the view, and must not be deleted together with the view
  again.Click("Apps");
  again.Key("Escape");
  again.Click("Close");  // the button in the bar closes the window
  again.Click("Apps");
  again.Key("Escape");
  again.Click("File", "Exit");
  const ProgramResult end = again.Wait();
  EXPECT_EQ(end.code, 0);
  EXPECT_EQ(end.err, "");
}

}  // namespace
