/*
 * Starts the program again and again in one home folder and checks the list of recent files that
 * each start hands on to the next. The newest file has number 1, and opening a file moves it to
 * the front. A file that cannot be found is left out of the menu but comes back when it is there
 * again.
 */
#include <gmock/gmock.h>

#include "User.h"

namespace {

using testing::HasSubstr;
using testing::Not;

TEST(RecentFiles, OpenByAClickAlsoAfterTheNextStart) {
  const ProgramHome home;
  {
    User user(home);
    for (const char* name : {"First", "Second", "Third"}) {
      user.Click("New...");
      user.Click("File", "Save");
      user.Type(home.folder.path + "/" + name);
      user.Click("Save");
      user.Click("File", "Close");
    }
    // Saved in the order First, Second, Third, the oldest has number 3. Opening it puts it in
    // front of Third and Second.
    user.Click("File", "3 First.LYRPart");
    EXPECT_EQ(user.Titles(), "First - Dravo");
    user.Click("File", "Exit");
    EXPECT_EQ(user.Wait().code, 0);
  }
  std::filesystem::remove(home.folder.path + "/Third.LYRPart");
  User again(home);
  again.Click("File");
  EXPECT_THAT(again.Names(), Not(HasSubstr("Third")));
  // Without Third the list is First, Second. Opening Second turns that round, which is why First
  // is number 2 further below.
  again.Click("2 Second.LYRPart");
  EXPECT_EQ(again.Titles(), "Second - Dravo");
  again.Click("File");
  EXPECT_THAT(again.Names(), HasSubstr("1 Second.LYRPart"));
  again.Click("Exit");
  EXPECT_EQ(again.Wait().code, 0);

  User withNewBars(home, {"LYRAfrLevels=Look=1"});
  withNewBars.Click("Apps");  // this menu lists no recent files
  for (const char* key : {"Down", "Right"}) withNewBars.Key(key);
  EXPECT_THAT(withNewBars.Names(), Not(HasSubstr("First.LYRPart")));
  for (int i = 0; i < 2; ++i) withNewBars.Key("Escape");
  for (const char* key : {"F10", "Down", "Down", "Right"}) withNewBars.Key(key);
  EXPECT_THAT(withNewBars.Names(), HasSubstr("2 First.LYRPart, Exit"));

  withNewBars.Click("Exit");
  EXPECT_EQ(withNewBars.Wait().code, 0);
  // Notes the names before it clicks on Recent, so the effect of the click is seen only at the
  // next start.
  const auto foldInHome = [&home] {
    User user(home, {"LYRAfrLevels=Look=1"});
    const std::string names = user.Names();
    user.Click("Recent");
    user.Key("Ctrl+Q");
    EXPECT_EQ(user.Wait().code, 0);
    return names;
  };
  EXPECT_THAT(foldInHome(), HasSubstr("First"));
  EXPECT_THAT(foldInHome(), Not(HasSubstr("First"))) << "as the user has left it";
}

TEST(RecentFiles, WaitForADriveThatIsNotHere) {
  const ProgramHome home;
  const std::string drive = home.folder.path + "/drive", away = home.folder.path + "/away";
  std::filesystem::create_directory(drive);
  const auto save = [&home](const std::string& path) {
    User user(home);
    user.Click("New...");
    user.Click("File", "Save");
    user.Type(path);
    user.Click("Save");
    user.Click("File");
    const std::string names = user.Names();
    user.Click("Exit");
    EXPECT_EQ(user.Wait().code, 0);
    return names;
  };
  save(drive + "/There");
  std::filesystem::rename(drive, away);
  EXPECT_THAT(save(home.folder.path + "/Here"), Not(HasSubstr("There.LYRPart")));
  std::filesystem::rename(away, drive);
  // Third and Here were saved later, so the file on the returned drive is number 3.
  EXPECT_THAT(save(home.folder.path + "/Third"), HasSubstr("3 There.LYRPart"));
}

}  // namespace
