/*
 * Checks where the level of a name comes from: a value set by the program, the variable
 * LYRAfrLevels, a built-in value, or the default of the caller. Switches add a variable of their
 * own and a level that serves as lever, and a record can fix the versions that were valid when it
 * was made. Environment and levels belong to the whole process, so the fixture clears both after
 * each test.
 */
#include <gtest/gtest.h>

#include <cstdlib>

#include "LYRAfrLevels.h"
#include "LYRApplication.h"
#include "LYRRecord.h"

namespace {

// Levels can be asked for before main begins: headers and accesses may be made while libraries load.
struct Early {
  // Runs while static objects are constructed, before any test, so the answers are only stored
  // here and checked later. The variable has broken entries on purpose: one without a name, one
  // without a value, one that is no number, and empty ones.
  Early() {
    setenv("LYRAfrLevels", "EarlyVariable=3;AfrEditObject=4;=1;Look;Look=x;;", 1);
    LYRAfrSetLevel("EarlySet", 5);
    LYRAfrSetLevel("AfrEditObject", 6);
    for (const char* name : {"EarlySet", "EarlyVariable", "ProjTypeBehaviourVersion", "Nobody", "AfrEditObject", "Look"})
      *next++ = LYRAfrGetLevel(name, 9);
    unsetenv("LYRAfrLevels");
    LYRResetFrameitf();
  }
  // The initializer of next runs before the body of the constructor, so the first answer goes to
  // answers[0].
  int answers[6], *next = answers;
} early;

class Levels : public testing::Test {
 protected:
  void TearDown() override {
    for (const char* name : {"LYRAfrLevels", "LYRAfrToolLine", "LYRAfrMenuRemoval", "LYRTestSwitch"}) unsetenv(name);
    LYRResetFrameitf();
  }
};

TEST_F(Levels, TheFirstThatKnowsTheNameAnswers) {
  // In the order of the names above: 5 was set, 3 comes from the variable, 2 is built in, 9 is the
  // caller's default, 6 was set and beats the 4 of the variable, and Look stays 0.
  const int expected[] = {5, 3, 2, 9, 6, 0};
  for (int i = 0; i < 6; ++i) EXPECT_EQ(early.answers[i], expected[i]) << i;
  // The reset at the end of Early has dropped the level set there, so the default answers.
  EXPECT_EQ(LYRAfrGetLevel("EarlySet", 9), 9);
}

TEST_F(Levels, ASwitchWeighsItsVariableAgainstTheLever) {
  // The three columns stand for lever 0, 1 and 2. At 0 only the variable "1" switches on, at 1 a
  // variable that is unset or "1" does, and at 2 the switch is on whatever the variable says. "1x"
  // and the empty text do not count as "1".
  const struct {
    const char* variable;
    int on[3];
  } table[] = {{nullptr, {0, 1, 1}}, {"1", {1, 1, 1}}, {"0", {0, 0, 1}}, {"2", {0, 0, 1}}, {"", {0, 0, 1}}, {"1x", {0, 0, 1}}};
  for (const auto& row : table) {
    unsetenv("LYRTestSwitch");
    if (row.variable) setenv("LYRTestSwitch", row.variable, 1);
    for (int lever = 0; lever < 3; ++lever) {
      LYRAfrSetLevel("ZNY_PRJ_LA_ISACTIVE_Q3Signature", lever);
      EXPECT_EQ(LYRAfrSwitchLevel("LYRTestSwitch"), row.on[lever]) << (row.variable ? row.variable : "unset") << lever;
    }
  }
  LYRAfrSetLevel("EnableSearchInPWV", 2);
  // With a lever named by the caller the answer is the level itself, 2, and not just 1.
  EXPECT_EQ(LYRAfrSwitchLevel("LYRTestSwitch", "EnableSearchInPWV"), 2);
}

TEST_F(Levels, TheLookDecides) {
  const int expected[3][3] = {{0, 0, 0}, {1, 1, 1}, {1, 0, 1}};  // tool line, menu removal, action bar with one root
  for (int look = 0; look < 3; ++look) {
    LYRAfrSetLevel("Look", look);
    EXPECT_EQ(LYRAfrSwitchLevel("LYRAfrToolLine"), expected[look][0]) << look;
    EXPECT_EQ(LYRAfrSwitchLevel("LYRAfrMenuRemoval"), expected[look][1]) << look;
    EXPECT_EQ(LYRAfrGetLevel("ActionBarV2"), expected[look][2]) << look;
  }
  // Look 0 with "1" gives a tool line, look 1 with "0" gives none. The menu removal has no
  // variable here and still follows the look.
  for (int look : {0, 1}) {  // a variable decides against the look
    LYRAfrSetLevel("Look", look);
    setenv("LYRAfrToolLine", look ? "0" : "1", 1);
    EXPECT_EQ(LYRAfrSwitchLevel("LYRAfrToolLine"), !look);
    EXPECT_EQ(LYRAfrSwitchLevel("LYRAfrMenuRemoval"), look);
  }
}

// In mode 1 the record notes the versions asked for, in mode 2 it answers from its notes. So the
// first replay says no, as nothing is noted yet, and the second says yes. Version 2 of
// AFR_TAB_NAME is refused at the end, because only a lower one was noted.
TEST_F(Levels, ARecordKeepsTheVersionsOfItsTime) {
  LYRRecord* record = LYRRecord::GetMain();
  EXPECT_TRUE(IsNewRecordVersion("AFR_TAB_NAME"));
  record->SetMode(2);
  EXPECT_FALSE(IsNewRecordVersion("AFR_TAB_NAME"));
  record->SetMode(1);
  EXPECT_TRUE(IsNewRecordVersion("AFR_TAB_NAME"));
  EXPECT_TRUE(IsNewRecordVersion("MigrationToDecl3LvlCascade", 2));
  record->SetMode(2);
  EXPECT_TRUE(IsNewRecordVersion("AFR_TAB_NAME"));
  EXPECT_TRUE(IsNewRecordVersion("MigrationToDecl3LvlCascade", 2));
  EXPECT_FALSE(IsNewRecordVersion("AFR_TAB_NAME", 2));
  LYRResetCommand();
}

}  // namespace
