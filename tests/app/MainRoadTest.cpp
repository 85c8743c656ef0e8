#include <gmock/gmock.h>

#include "User.h"

namespace {

TEST(MainRoad, FromTheFirstStartToTheSecond) {
  const ProgramHome home;
  User user(home);
  std::cout << user.Names() << "\n" << user.Documents() << "\n";
  user.Click("File", "Exit");
  const ProgramResult end = user.Wait();
  EXPECT_EQ(end.code, 0);
  EXPECT_EQ(end.err, "");
}

}  // namespace
