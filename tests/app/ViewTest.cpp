/*
 * Works in the view of a document as a user would and judges the result by the fingerprint of its
 * picture, which User::View gives once the picture stands still. Most checks compare a fingerprint
 * with one taken earlier: a setting must change the picture, and taking it back must bring the
 * same picture again. Clicks at 5, 5 hit the empty corner and clear the selection, which would
 * otherwise show in the fingerprint. Each test has a home folder of its own, so settings do not
 * pass from one test to the next.
 */
#include "User.h"

namespace {

TEST(View, TurnsStraightToTheFaceThatIsPicked) {
  const ProgramHome home;
  User user(home);
  user.Click("New...");
  user.Click("Boxes", "Box");
  const auto lookAt = [&](int x, int y) {
    user.Click("Look at Face");
    user.Point(5, 5);  // no face is there: the command goes on waiting for one
    user.Point(x, y);
    user.Point(5, 5);  // empties the selection
    return user.View();
  };
  // The variables of one declaration are initialised from left to right, so the first picture is
  // taken before lookAt turns the view.
  const std::string before = user.View(), top = lookAt(50, 35);
  EXPECT_NE(top, before);
  EXPECT_EQ(lookAt(50, 50), top) << "it looks there already";
  user.Click("View", "Modify");
  user.Click("Previous View");
  // Previous View has turned away from the top, so this point now lies on a side of the box. If
  // the view still looked at the top, the picture would be the same as before.
  EXPECT_NE(lookAt(45, 55), top) << "a side has another shade";
}

TEST(View, KeysWorkOnTheWholeScreenToo) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  const std::string small = user.View();
  user.Key("F11");
  EXPECT_NE(user.View(), small);
  user.Key("F11");
  EXPECT_EQ(user.View(), small) << "and back";
  user.Key("F11");
  user.Key("Ctrl+N");  // the whole screen ends while this key is being handled
  EXPECT_EQ(user.Titles(), "Part2 - Dravo");
}

TEST(View, ColoursAndShadesAreChosenInTheMenu) {
  const ProgramHome home;
  User user(home);
  user.Click("New...");
  user.Click("Boxes", "Box");
  user.Point(5, 5);
  // Clicks one entry after the other. Click repeats its order until the entry can be clicked, so a
  // submenu has time to open.
  const auto choose = [&](std::initializer_list<const char*> entries) {
    user.Click("View");
    for (const char* entry : entries) user.Click(entry);
    return user.View();
  };
  const std::string before = user.View(), dark = choose({"Ambience", "Work Ambiences", "Dark Blue"});
  EXPECT_NE(dark, before);
  EXPECT_NE(choose({"Style", "Flat"}), dark);
  // The style goes back to None while the ambience stays dark, and only the next step takes the
  // ambience away: the two settings do not touch each other.
  EXPECT_EQ(choose({"Style", "None"}), dark);
  EXPECT_EQ(choose({"Ambience", "Work Ambiences", "None"}), before);
}

// The command "Polygon" goes on after a polygon, and a polygon may begin above an object.
TEST(View, PolygonsAreDrawnOneAfterTheOther) {
  const ProgramHome home;
  User user(home);
  user.Click("New...");
  user.Click("Boxes", "Box");
  user.Point(5, 5);
  const std::string one = user.View();
  user.Click("Boxes", "Box");
  user.Point(5, 5);
  const std::string two = user.View();
  user.Click("View", "Commands List...");
  user.Type("Polygon");
  user.Click("Polygon");
  user.Click("OK");
  // Clicks the corners, then ends the polygon with a double click 13 per cent to the left of the
  // first corner, at height 25. A first corner at 58, 40 gives the end 45, 25.
  const auto draw = [&](std::initializer_list<std::pair<int, int>> corners) {
    for (const auto& [x, y] : corners) user.Point(x, y);
    user.Point(corners.begin()->first - 13, 25, "double");
  };
  for (int time = 1; time <= 2; ++time) {
    draw({{58, 40}, {58, 90}, {10, 90}, {10, 25}});  // from the first box around the second one
    user.Key("Delete");
    EXPECT_EQ(user.View(), one) << time;
    // Undo brings the box back, but the picture equals the earlier one only without a selection.
    // The polygon around nothing clears it.
    user.Key("Ctrl+Z");
    draw({{20, 5}, {30, 5}});  // around nothing
    EXPECT_EQ(user.View(), two) << time;
  }
  // The next command has to end this polygon. Otherwise the click at 35, 65 would add a corner
  // instead of selecting the second box, and Delete would not remove that box.
  user.Point(58, 40);  // a polygon that is not ended
  user.Click("View", "Commands List...");
  user.Type("Free Hand");
  user.Click("Free Hand");
  user.Click("OK");
  user.Point(35, 65);
  user.Key("Delete");
  EXPECT_EQ(user.View(), one) << "clicks select again";
}

TEST(View, ToolsOfAView) {
  const ProgramHome home;
  User user(home);
  user.Click("New...");
  user.Click("Boxes", "Box");
  user.Point(5, 5);
  const std::string before = user.View();
  user.Click("View", "Depth Effect...");
  EXPECT_NE(user.View(), before);
  user.Click("Distant objects fade into the background");
  EXPECT_EQ(user.View(), before);
  user.Click("Close");
  user.Click("View", "Magnifier...");
  EXPECT_NE(user.Titles().find("Magnifier"), std::string::npos);
  user.Point(50, 50);
  user.Click("View", "Magnifier...");
  EXPECT_EQ(user.Titles().find("Magnifier"), std::string::npos);

  user.Point(5, 5);
  user.Click("View", "Render Style");
  user.Click("Customize View Mode...");
  user.Click("Hidden edges");
  // Keeps the picture of the user's own mode. A ready-made style replaces that mode below, and
  // Custom View must bring it back unchanged.
  const std::string own = user.View();
  EXPECT_NE(own, before);
  user.Click("Close");
  user.Click("View", "Render Style");
  user.Click("Shading with Edges");
  EXPECT_EQ(user.View(), before);
  user.Click("View", "Commands List...");
  user.Click("Custom View");
  user.Click("OK");
  EXPECT_EQ(user.View(), own) << "as it was put together";
}

TEST(View, ShowsTheTreeAloneWhileItsButtonIsPressed) {
  const ProgramHome home;
  User user(home, {"LYRAfrLevels=Look=1"});
  const auto showsTree = [&] { return user.Names().find("Box 1") != std::string::npos; };
  for (const char* name : {"Box Design", "Box", "Touch", "Tree Alone"}) user.Click(name);
  user.Key("F3");
  // F3 has hidden the tree. The button shows it all the same, and releasing the button must lead
  // back to the hidden tree, not to a visible one.
  EXPECT_FALSE(showsTree());
  user.Click("Tree Alone");
  EXPECT_TRUE(showsTree());
  user.Click("Tree Alone");
  EXPECT_FALSE(showsTree()) << "he had hidden it";
}

TEST(View, ANewPartShowsInTheStyleThatTheUserChoseLast) {
  const ProgramHome home;
  // Lets the program quit by itself and checks its exit code. The destructor of User would kill
  // it, and then it could not do what it does at its end. Wait also clears the process, so the
  // destructor has nothing left to kill.
  const auto end = [](User& user) {
    user.Answer(2);
    user.Key("Ctrl+Q");
    EXPECT_EQ(user.Wait().code, 0);
  };
  std::string wires;
  {
    User user(home);
    for (const char* keys : {"Ctrl+N", "Ctrl+B"}) user.Key(keys);
    const std::string shaded = user.View();
    user.Click("View", "Render Style");
    user.Click("Wireframe");
    wires = user.View();
    EXPECT_NE(wires, shaded);
    end(user);
  }
  // A second run of the program in the same home folder: only what the first run left there can
  // make the new part show as wires.
  User user(home);
  for (const char* keys : {"Ctrl+N", "Ctrl+B"}) user.Key(keys);
  EXPECT_EQ(user.View(), wires);
  end(user);
}

}  // namespace
