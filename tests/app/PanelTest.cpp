// The panels of the new look: what stands in them, and when they show.
#include <gmock/gmock.h>

#include "User.h"

namespace {

using testing::HasSubstr;
using testing::Not;

void OpenList(User& user, const char* list) {
  user.Click(list);
  std::this_thread::sleep_for(std::chrono::milliseconds(500));  // a list takes no click right after the one that opened it
}

// Both parts hold the same box and are fitted in the same way, so equal colors give equal
// pictures. That allows pictures of different documents to be compared.
TEST(Panels, ChangeTheObjectsOfTheDocumentInFront) {
  const ProgramHome home;
  User user(home, {"LYRAfrLevels=Look=2"});
  // Paints what is selected, which is the box just made, and returns the picture that results.
  const auto paint = [&](const char* name) {
    OpenList(user, "Changes the color of the selection");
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
  // Part1 was painted green last. Had the panel still worked on Part1 after the new document came,
  // the red paint would have landed here.
  user.Click("Window", "1 *Part1");
  EXPECT_EQ(user.View(), green);
}

TEST(Panels, StayClosedInTheWorkbenchWhereTheUserClosedThem) {
  const ProgramHome home;
  // Enters the workbench through the Start menu before it looks, since whether the panel is open
  // is remembered for each workbench apart.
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
    // The panel was closed in Box Design, so it is open here, and closed again after the way back.
    // The second start must find the same state.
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

TEST(Panels, AreInTheFileOfTheAppsCommands) {
  const ProgramHome home;
  home.Run({"-e", "LYRAfrNewDocument", "LYRPart", "-e", "AfrDumpAppCmdsHdr", "app.xml", "-e", "FileExit"},
           {"LYRAfrLevels=Look=1"});
  const std::string written = home.folder.Read("app.xml");
  // Leaves out what stands before the options, where the same commands could appear for other
  // reasons. If the mark is missing, find gives npos, which substr would answer with an exception;
  // the size gives an empty text instead, and the checks below fail one by one.
  const std::string panels = written.substr(std::min(written.find("<AppOptions"), written.size()));
  for (const char* shown : {"SelectHeader", "ResizeBoxes", "LYRChangeColorHdr"})
    EXPECT_THAT(panels, HasSubstr("<CommandHeader ID=\"" + std::string(shown))) << shown;
}

// The first program puts Red into the pad and ends. The second one opens the pad before it makes
// another document, so the choice has to outlast the restart and also reach a document that came
// after the pad.
TEST(ActionPad, OffersWhatTheUserHasChosenInEachDocument) {
  const ProgramHome home;
  {
    User user(home, {"LYRAfrLevels=Look=2"});
    user.Click("Box Design");
    for (const char* name : {"View", "Commands List..."}) user.Click(name);
    user.Type("Action Pad");
    for (const char* name : {"Action Pad", "OK", "Choose...", "Red", "OK"}) user.Click(name);
    user.Click("File", "Exit");
    EXPECT_EQ(user.Wait().code, 0);
  }
  User again(home, {"LYRAfrLevels=Look=2"});
  again.Click("Box Design");
  for (const char* name : {"View", "Commands List..."}) again.Click(name);
  again.Type("Action Pad");
  for (const char* name : {"Action Pad", "OK"}) again.Click(name);
  again.Key("Ctrl+N");
  again.Click("Boxes", "Box");
  // The new box is still selected, so Red has something to paint and the picture must change.
  const std::string before = again.View();
  again.Click("Red");  // belongs to a workbench that the user has not entered
  EXPECT_NE(again.View(), before);
  EXPECT_THAT(again.Titles(), HasSubstr("Action Pad"));
  // The same steps that showed the pad now hide it, because the command switches between the two.
  for (const char* name : {"View", "Commands List..."}) again.Click(name);
  again.Type("Action Pad");
  for (const char* name : {"Action Pad", "OK"}) again.Click(name);
  EXPECT_THAT(again.Titles(), Not(HasSubstr("Action Pad"))) << "its command hides it, too";
}

TEST(ContextBar, OffersTheSameForABoxInEachWorkbench) {
  const ProgramHome home;
  User user(home, {"LYRAfrLevels=Look=1"});
  for (const char* name : {"Box Style", "Box"}) user.Click(name);
  // Clicks the box in the middle of the view, which brings up the bar with Size... although the
  // workbench is Box Style.
  user.Point(50, 50);
  user.Click("Size...");
  EXPECT_EQ(user.Blanks(), "");
  EXPECT_THAT(user.Titles(), HasSubstr("Size"));
}

// The box made last is selected, so the first picture shows Box 2 selected. Choosing Box 1 must
// change it, and choosing Box 2 must bring back exactly that picture.
TEST(BoxList, SelectsTheBoxThatIsChosen) {
  const ProgramHome home;
  User user(home);
  for (const char* keys : {"Ctrl+N", "Ctrl+B", "Ctrl+B"}) user.Key(keys);
  const std::string second = user.View();
  const auto choose = [&](const char* name) {
    OpenList(user, "Boxes of the part");
    user.Click(name);
    return user.View();
  };
  EXPECT_NE(choose("Box 1"), second);
  EXPECT_EQ(choose("Box 2"), second);
}

}  // namespace
