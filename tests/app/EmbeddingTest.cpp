// Documents that are embedded in the document of another program. library/Container.cpp plays that program, the container.
#include <gmock/gmock.h>

#include "Program.h"

namespace {

const std::vector<std::string> kOffered = {"REGISTER_CLASS_FACTORIES=TRUE"};

// Runs the program with these commands. "FileSaveAs x.LYRPart", with a capital, is a command of the program and its argument; the
// others, such as "new open", are steps of the container.
ProgramResult Play(const ProgramHome& home, const std::vector<std::string>& commands,
                   const std::vector<std::string>& variables = kOffered) {
  std::vector<std::string> words = {"-embedding", "-ZazEdods"};
  for (const std::string& command : commands) {
    const size_t blank = command.find(' ');
    const bool hasArgument = isupper(command[0]) && blank != command.npos;
    words.push_back("-e");
    if (!isupper(command[0])) words.push_back("Container");
    words.push_back(command.substr(0, hasArgument ? blank : command.npos));
    if (hasArgument) words.push_back(command.substr(blank + 1));
  }
  words.insert(words.end(), {"-e", "Stop"});
  return home.Run(words, variables);
}

// Whether the container or the user closes the document last: nothing is left that would keep the program running.
TEST(Embedding, NobodyHoldsTheProgramInTheEnd) {
  const ProgramHome home;
  home.folder.Write("bolt.LYRPart", "{}");
  const std::vector<std::string> sequences[] = {
      {"new open", "release", "CloseDocument"},
      {"new open", "CloseDocument", "release"},
      {"new open", "close", "release"},
      {"new", "release"},
      {"new save copy", "close release", "load count", "release"},
      {"link running", "open", "close running", "release"},
  };
  std::vector<std::string> all;
  for (const auto& sequence : sequences) {
    all.insert(all.end(), sequence.begin(), sequence.end());
    all.push_back("count");
  }
  const ProgramResult result = Play(home, all);
  EXPECT_EQ(result.code, 0) << result.err;
  const std::string end = "0 holders, 0 documents\n";
  EXPECT_EQ(result.out,
            end + end + end + end + "copy: 0, written\n1 holders, 1 documents\n" + end + "running\nnot running\n" + end);
}

TEST(Embedding, TheUserEditsAndSavesIntoTheContainer) {
  const ProgramHome home;
  const ProgramResult result = Play(home, {"new picture", "open", "AddBox", "changed saveas copy changed", "RazPropagateAddin4",
                                           "changed picture", "close release", "load picture", "release"});
  EXPECT_EQ(result.code, 0) << result.err;
  EXPECT_EQ(result.out,
            "picture 600 x 400, empty\n"
            "changed\nno save as\ncopy: 0, written\nchanged\n"
            "the user saves\nas saved\npicture 600 x 400, drawn\n"
            "picture 600 x 400, drawn\n");
}

// When the container has gone, the user's work cannot be saved in it any more.
TEST(Embedding, AnAbandonedDocumentCanBeSavedAsAFile) {
  const ProgramHome home;
  const ProgramResult result =
      Play(home, {"new open", "AddBox", "saveas release saveas", "RazPropagateAddin4", "FileSaveAs rescued.LYRPart", "AddBox",
                  "RazPropagateAddin4", "CloseDocument", "count"});
  EXPECT_EQ(result.code, 0) << result.err;
  EXPECT_EQ(result.out, "no save as\nsave as\n0 holders, 0 documents\n");
  EXPECT_THAT(result.err, testing::HasSubstr("The document that contains it is closed"));
  EXPECT_THAT(home.folder.Read("rescued.LYRPart"), testing::HasSubstr("Box 2"));
}

// A file that the user has opened stays open when a container that links to it lets go.
TEST(Embedding, WhatTheUserHasOpenedStaysHis) {
  const ProgramHome home;
  home.folder.Write("bolt.LYRPart", "{}");
  const std::string file = home.folder.path + "/bolt.LYRPart";
  const ProgramResult result =
      home.Run({"-ZazEdods", "-e", "OpenBox", file, "-e", "Container", "link", "-e", "Container", "close release", "-e", "Report",
                "-e", "CloseDocument", "-e", "Container", "count", "-e", "Stop"},
               kOffered);
  EXPECT_EQ(result.code, 0) << result.err;
  EXPECT_THAT(result.out, testing::HasSubstr("title bolt - "));
  EXPECT_THAT(result.out, testing::EndsWith("0 holders, 0 documents\n"));
}

TEST(Embedding, IsOfferedOnlyWhenAskedFor) {
  const ProgramHome home;
  for (const char* choice : {"REGISTER_CLASS_FACTORIES=true", "REGISTER_CLASS_FACTORIES=TRUE1"})
    EXPECT_EQ(Play(home, {"offer"}, {choice}).out, "nothing is offered\n") << choice;
}

}  // namespace
