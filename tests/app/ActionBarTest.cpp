// The bar at the foot of the new look, with the mouse.
#include <gmock/gmock.h>

#include "User.h"

namespace {

using testing::HasSubstr;
using testing::Not;

// Both runs share one home, so the second can learn which section to open only from what the first
// left there.
TEST(ActionBar, BeginsWithTheSectionThatTheUserLeftOpen) {
  const ProgramHome home;
  const auto inANewPart = [&home](auto&& play) {
    User user(home, {"LYRAfrLevels=Look=1"});
    user.Key("Ctrl+N");
    play(user);
    // The answer is set before the click that may raise the question. The second run makes a box,
    // so its exit has a change to ask about.
    user.Answer(2);
    user.Click("File", "Exit");
    const ProgramResult end = user.Wait();
    EXPECT_EQ(end.code, 0);
    EXPECT_EQ(end.err, "");
  };
  inANewPart([](User& user) {
    user.Click("Assembly");
    EXPECT_THAT(user.Names(), Not(HasSubstr("Fit All In")));
    EXPECT_EQ(user.Blanks(), "");
    user.Click("View");
    EXPECT_THAT(user.Names(), HasSubstr("Fit All In"));
    EXPECT_EQ(user.Blanks(), "");
  });
  // Nothing is clicked before this check: the names of View show at once because the first run
  // ended with View open.
  inANewPart([](User& user) {
    EXPECT_THAT(user.Names(), HasSubstr("Fit All In"));
    user.Click("Named Views...");
    user.Click("Close");
    user.Click("Box Design");
    user.Click("Box");
  });
}

TEST(ActionBar, KeepsUndoAtHand) {
  const ProgramHome home;
  User user(home, {"LYRAfrLevels=Look=1"});
  // The second "Undo New Box" has a step to undo only because "Redo New Box" brought the box back.
  for (const char* name : {"Box Design", "Box", "Undo New Box", "Undo and Redo", "Redo New Box", "Undo New Box"})
    user.Click(name);
}

}  // namespace
