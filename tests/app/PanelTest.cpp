// The panels of the new look: what stands in them, and when they show.
#include <gmock/gmock.h>

#include "User.h"

namespace {

using testing::HasSubstr;
using testing::Not;

TEST(Panels, ChangeTheObjectsOfTheDocumentInFront) {
  const ProgramHome home;
  User user(home, {"LYRAfrLevels=Look=2"});
  const auto paint = [&](const char* name) {
    user.Click("Changes the color of the selection");
    std::this_thread::sleep_for(std::chrono::milliseconds(500));  // a list takes no click right after the one that opened it
    user.Click(name);
    return user.View();
  };
  user.Click("Box Design");
  EXPECT_THAT(user.Titles(), HasSubstr("Object Properties"));
  user.Click("Boxes", "Box");
  user.Click("View", "Fit All In");  // the bars came after the view
  const std::string red = paint("Red"), green = paint("Green");
  EXPECT_NE(red, green);

  user.Key("Ctrl+N");
  user.Click("Boxes", "Box");
  user.Click("View", "Fit All In");
  EXPECT_EQ(paint("Red"), red);
  user.Click("Window", "1 Part1");
  EXPECT_EQ(user.View(), green);
}

TEST(Panels, StayClosedInTheWorkbenchWhereTheUserClosedThem) {
  const ProgramHome home;
  const auto isOpenIn = [](User& user, const char* workbench) {
    for (const char* name : {"Start", "Boxes", workbench}) user.Click(name);
    return user.Titles().find("Object Properties") != std::string::npos;
  };
  {
    User user(home, {"LYRAfrLevels=Look=2"});
    user.Click("Box Design");
    user.Click("View", "Commands List...");
    user.Type("Object Prop");
    user.Click("Object Properties");
    user.Click("OK");
    EXPECT_THAT(user.Titles(), Not(HasSubstr("Object Properties")));
    EXPECT_TRUE(isOpenIn(user, "Box Style"));
    EXPECT_FALSE(isOpenIn(user, "Box Design"));
    user.Click("File", "Exit");
    EXPECT_EQ(user.Wait().code, 0);
  }
  User again(home, {"LYRAfrLevels=Look=2"});
  again.Click("Box Design");
  EXPECT_THAT(again.Titles(), Not(HasSubstr("Object Properties")));
  EXPECT_TRUE(isOpenIn(again, "Box Style"));
}

}  // namespace
