/*
 * Acts at random on the program until the time is up or something fails, and checks the
 * confinement that keeps these acts inside the home folder. Each round has a new home, a new
 * program and its own seed, which is printed with the deeds of a failed round. Both tests are
 * skipped without confinement.
 */
#include <algorithm>
#include <deque>
#include <random>

#include "Confined.h"
#include "User.h"

namespace {

// Thousands of random clicks and keys. DRAVO_ROAM=SECONDS sets for how long, DRAVO_ROAM_SEED=NUMBER the first random sequence.
TEST(Roaming, NothingThatAUserDoesEndsTheProgram) {
  if (!IsConfined()) GTEST_SKIP() << "This kernel has no Landlock: the clicks could delete files of this machine.";
  const auto number = [](const char* variable, int otherwise) { return getenv(variable) ? atoi(getenv(variable)) : otherwise; };
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(number("DRAVO_ROAM", 60));
  for (int seed = number("DRAVO_ROAM_SEED", 1); std::chrono::steady_clock::now() < end && !HasFailure(); ++seed) {
    const ProgramHome home;
    User user(home, {"LYRAfrLevels=Look=" + std::to_string((seed + 1) % 2)});  // the classic and the new look take turns
    std::mt19937 random(seed);
    std::deque<std::string> deeds;
    for (int i = 0; i < 500 && user.IsThere() && std::chrono::steady_clock::now() < end; ++i) {
      deeds.push_back(user.Roam(random()));
      // Keeps the last 25 deeds, the ones that led up to a failure.
      if (deeds.size() > 25) deeds.pop_front();
    }
    for (const std::string& deed : HasFailure() ? deeds : std::deque<std::string>()) std::cout << seed << ": " << deed << "\n";
  }
}

TEST(Roaming, ChangesNothingOutsideOfItsFolder) {
  if (!IsConfined()) GTEST_SKIP();
  const ProgramHome home;
  const std::string inside = home.folder.path + "/file", outside = "/dravo-test-file";
  // The exclamation mark turns the refusal into success, so the status is 0 only if the inner file
  // was made and the outer one was not.
  EXPECT_EQ(system(("touch " + inside + " && ! touch " + outside + " 2>/dev/null").c_str()), 0);
  EXPECT_NE(access(outside.c_str(), F_OK), 0);
}

}  // namespace
