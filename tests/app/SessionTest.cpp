#include <gmock/gmock.h>

#include "Program.h"

namespace {

using testing::HasSubstr;

TEST(Session, AnswersTheLauncher) {
  const ProgramHome home;
  const struct {
    std::vector<std::string> words, variables;
    int code;
    const char *out, *err;
  } cases[] = {
      {{"-h"}, {}, 0, "", "Usage: KORVANE [OPTIONS]"},
      {{"-regserver", "-h"}, {}, 0, "", ""},
      {{"-batch", "-e", "NoSuchCommand"}, {}, 0, "", "NoSuchCommand is an unaccessible command."},
      {{"-batch", "-ZazEdods", "-e", "Say", "two", "words", "-e", "Stop"}, {}, 0, "two words\n", ""},
      {{"-ZazEdods", "-App", "Nothing", "-unknown", "x", "-e", "Stop"},
       {},
       0,
       " --- List of supported Apps ---\n --- End of list of supported Apps ---\n",
       ""},
      {{"-ZazEdods", "-workbench", "Nothing", "-c", "Other", "-e", "Stop"}, {}, 0, "", ""},
  };
  for (const auto& row : cases) {
    const ProgramResult result = home.Run(row.words, row.variables);
    const std::string words = testing::PrintToString(row.words);
    EXPECT_EQ(result.code, row.code) << words << result.err;
    EXPECT_EQ(result.out, row.out) << words;
    EXPECT_THAT(result.err, HasSubstr(row.err)) << words;
    EXPECT_EQ(result.err.empty(), !*row.err) << words << result.err;
  }
}

}  // namespace
