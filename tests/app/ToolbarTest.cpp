#include <gmock/gmock.h>

#include "Program.h"

namespace {

using testing::HasSubstr;
using testing::Not;

TEST(Toolbars, WhatTheUserClosesStaysHidden) {
  const ProgramHome home;
  const auto run = [&](std::vector<std::string> words) {
    words.insert(words.begin(), "-ZazEdods");
    words.insert(words.end(), {"-e", "Report", "-e", "FileExit"});
    const ProgramResult result = home.Run(words);
    EXPECT_EQ(result.code, 0);
    EXPECT_EQ(result.err, "");
    return result.out;
  };
  const std::string first = run({"-e", "ClickTool", "Morning", "-e", "ClickTool", "Dravo"});
  EXPECT_THAT(first, testing::StartsWith("Morning\nDravo\n"));
  EXPECT_THAT(first, HasSubstr("TestToolbar@"));
  EXPECT_THAT(run({"-e", "CloseTools"}), Not(HasSubstr("TestToolbar@")));
  EXPECT_THAT(run({}), Not(HasSubstr("TestToolbar@"))) << "after the next start";
}

TEST(Toolbars, StayWhereTheUserDragsThem) {
  const ProgramHome home;
  const auto report = [&](std::vector<std::string> words) {
    words.insert(words.begin(), "-ZazEdods");
    words.insert(words.end(), {"-e", "Report", "-e", "FileExit"});
    const std::string out = home.Run(words, {"QT_LOGGING_RULES=default.warning=false"}).out;
    return out.substr(std::min(out.size(), out.find("toolbars ")), out.find("other windows") - out.find("toolbars "));
  };
  const std::string first = report({}), dragged = report({"-e", "DragTools"});
  EXPECT_THAT(first, HasSubstr("TestToolbar@0,"));
  EXPECT_THAT(dragged, Not(HasSubstr("TestToolbar@0,")));
  EXPECT_EQ(report({}), dragged);
}

}  // namespace
