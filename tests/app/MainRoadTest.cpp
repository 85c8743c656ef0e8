/*
 * Takes one part through a whole session: make, select, undo, redo, save, close and open again,
 * then a second start with the same home. Most steps are judged by comparing pictures of the view,
 * so each picture is taken in a known state of selection and zoom.
 */
#include <gmock/gmock.h>

#include "User.h"

namespace {

using testing::HasSubstr;
using testing::Not;

TEST(MainRoad, FromTheFirstStartToTheSecond) {
  const ProgramHome home;
  User user(home);
  EXPECT_EQ(user.Blanks(), "");
  user.Key("Ctrl+N");
  EXPECT_EQ(user.Blanks(), "");
  const std::string empty = user.View();
  user.Click("Boxes", "Box");
  const std::string selected = user.View();
  EXPECT_NE(selected, empty);
  // A click beside the box clears the selection, and one in the middle selects the box again. The
  // picture changes both times.
  user.Point(5, 5);
  const std::string box = user.View();
  EXPECT_NE(box, selected);
  user.Point(50, 50);
  EXPECT_NE(user.View(), box);

  user.Key("Ctrl+Z");
  EXPECT_EQ(user.View(), empty);
  user.Key("Ctrl+Y");
  EXPECT_EQ(user.View(), selected);
  user.Point(5, 5);
  EXPECT_EQ(user.View(), box);

  user.Click("File", "Save");
  user.Type(home.folder.path + "/road");
  user.Key("Return");
  EXPECT_EQ(user.Titles(), "road - Dravo");

  EXPECT_THAT(user.Names(), HasSubstr("Assembly"));
  user.Click("Start", "Box Style");
  EXPECT_THAT(user.Names(), AllOf(Not(HasSubstr("Assembly")), HasSubstr("Box Style")));
  EXPECT_EQ(user.Blanks(), "");
  // The part is shown with another viewpoint after it is opened again. Fitting before both
  // pictures makes them comparable.
  user.Click("Fit All In");
  const std::string fitted = user.View();

  user.Click("File", "Close");
  EXPECT_EQ(user.Titles(), "Dravo");
  user.Click("File", "Open...");
  user.Type(home.folder.path + "/road.LYRPart");
  user.Key("Return");
  EXPECT_EQ(user.Titles(), "road - Dravo");
  EXPECT_THAT(user.Names(), HasSubstr("Box Style")) << "the workbench that was left";
  user.Click("Fit All In");
  EXPECT_EQ(user.View(), fitted);
  user.Click("File", "Exit");
  const ProgramResult end = user.Wait();
  EXPECT_EQ(end.code, 0);
  EXPECT_EQ(end.err, "");

  // Has the same home as the first program, and so finds the settings that it left.
  User again(home);
  again.Key("Ctrl+N");
  EXPECT_THAT(again.Names(), HasSubstr("Box Style")) << "still";
  again.Click("File", "Exit");
  EXPECT_EQ(again.Wait().code, 0);
}

}  // namespace
