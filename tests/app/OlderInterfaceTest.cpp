// The older interface, which shows where the variable KMR_PWV_UUID is set.
#include <gmock/gmock.h>

#include "User.h"

namespace {

TEST(OlderInterface, MakesSavesAndEnds) {
  const ProgramHome home;
  User user(home, {"KMR_PWV_UUID=1"});  // it begins with a document
  user.Key("Ctrl+B");
  user.Click("File", "New...");
  user.Click("File", "Save All As...");
  for (const char* name : {"bolt", "nut"}) {
    user.Type(home.folder.path + "/" + name);
    user.Key("Return");
  }
  EXPECT_THAT(home.folder.Read("bolt.LYRPart"), testing::HasSubstr("Box 1"));
  EXPECT_THAT(user.Titles(), testing::HasSubstr("nut - "));
  user.Click("File", "Exit");
  EXPECT_EQ(user.Wait().code, 0);
}

}  // namespace
