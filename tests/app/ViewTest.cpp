#include "User.h"

namespace {

TEST(View, TurnsStraightToTheFaceThatIsPicked) {
  const ProgramHome home;
  User user(home);
  user.Click("New...");
  user.Click("Boxes", "Box");
  const auto lookAt = [&](int x, int y) {
    user.Click("Normal View");
    user.Point(5, 5);  // nothing there: it waits
    user.Point(x, y);
    user.Point(5, 5);  // takes the selection away
    return user.View();
  };
  const std::string before = user.View(), top = lookAt(50, 35);
  EXPECT_NE(top, before);
  EXPECT_EQ(lookAt(50, 50), top) << "it looks there already";
  user.Click("View", "Modify");
  user.Click("Previous View");
  EXPECT_NE(lookAt(45, 55), top) << "a side has another shade";
}

TEST(View, KeysWorkOnTheWholeScreenToo) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  const std::string small = user.View();
  user.Key("F11");
  EXPECT_NE(user.View(), small);
  user.Key("Ctrl+N");  // which ends here, in the middle of its key
  EXPECT_EQ(user.Titles(), "Part2 - Dravo");
}

TEST(View, ColoursAndShadesAreChosenInTheMenu) {
  const ProgramHome home;
  User user(home);
  user.Click("New...");
  user.Click("Boxes", "Box");
  user.Point(5, 5);
  const auto choose = [&](std::initializer_list<const char*> entries) {
    user.Click("View");
    for (const char* entry : entries) user.Click(entry);
    return user.View();
  };
  const std::string before = user.View(), dark = choose({"Ambience", "Work Ambiences", "Dark Blue"});
  EXPECT_NE(dark, before);
  EXPECT_NE(choose({"Style", "Flat"}), dark);
  EXPECT_EQ(choose({"Style", "None"}), dark);
  EXPECT_EQ(choose({"Ambience", "Work Ambiences", "None"}), before);
}

}  // namespace
