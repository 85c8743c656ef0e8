/*
 * Drives the real program and checks that undo, redo and repeat lead back to known states. The
 * first test passes its deeds on the command line and compares the files they save. The others
 * work through User with keys and clicks, and compare the names that can be clicked, the window
 * titles or the fingerprint of the picture.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <sstream>

#include "User.h"

namespace {

// After each undo and redo the saved file is the same as before, also when another document was closed together with its steps.
TEST(Undo, BringsTheDocumentBack) {
  std::istringstream deeds(
      "LYRAfrNewDocument LYRPart, SaveAs 0, LYRAddBoxCmd Box, SaveAs 1, LYRAddBoxCmd Assembly, SaveAs 2, LYRPaintBoxesCmd "
      "ff0000, "
      "SaveAs 3, LYREditSelectionCmd Delete, SaveAs 4, UndoSteps 4, SaveAs undone0, RedoSteps 4, SaveAs redone4, "
      "UndoSteps 1, SaveAs undone3, LYRAfrNewDocument LYRPart, LYRAddBoxCmd Box, CloseDocument, UndoSteps 1, SaveAs undone2, "
      "Stop");
  // Each deed between two commas becomes the argument -e followed by its words: "SaveAs 0" gives
  // -e, SaveAs and 0. Reading with >> drops the blank after the comma.
  std::vector<std::string> words = {"-ZazEdods"};
  for (std::string deed; std::getline(deeds, deed, ',');) {
    words.push_back("-e");
    std::istringstream parts(deed);
    for (std::string word; parts >> word;) words.push_back(word);
  }
  const ProgramHome home;
  const ProgramResult result = home.Run(words);
  EXPECT_EQ(result.code, 0);
  EXPECT_EQ(result.out + result.err, "");
  const auto read = [&](const std::string& name) { return home.folder.Read((name + ".LYRPart").c_str()); };
  for (int step = 1; step <= 4; ++step) EXPECT_NE(read(std::to_string(step)), read(std::to_string(step - 1))) << step;
  // Both prefixes have six letters, so substr(6) leaves the number of the state to compare with.
  // Four undos lead to 0, four redos to 4, one undo to 3; once the other document is closed, one
  // more undo leads to 2.
  for (const std::string name : {"undone0", "redone4", "undone3", "undone2"}) EXPECT_EQ(read(name), read(name.substr(6))) << name;
}

TEST(Undo, DeletedBoxesComeBackToTheirPlaces) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  for (int boxes = 0; boxes < 4; ++boxes) user.Key("Ctrl+B");
  user.Click("Box 2");
  user.Key("Shift+Down");
  // Round 0 deletes Box 2 and Box 3 with the key, round 1 deletes them again by redo.
  for (int round = 0; round < 2; ++round) {
    user.Key(round ? "Ctrl+Y" : "Delete");
    EXPECT_THAT(user.Names(), testing::HasSubstr("Box 1, Box 4"));
    user.Key("Ctrl+Z");
    EXPECT_THAT(user.Names(), testing::HasSubstr("Box 1, Box 2, Box 3, Box 4"));
  }
}

TEST(Undo, TheLastCommandIsRepeatedWhereItIsPossible) {
  const ProgramHome home;
  User user(home);
  user.Answer(2);
  for (const char* keys : {"Ctrl+N", "Ctrl+B", "Ctrl+N", "Ctrl+Y"}) user.Key(keys);
  // There is nothing to redo here, so Ctrl+Y repeats the last command: after two new documents it
  // opens the third.
  EXPECT_THAT(user.Titles(), testing::HasSubstr("Part3"));
  for (const char* keys : {"Ctrl+B", "Ctrl+W", "Ctrl+W", "Ctrl+W"}) user.Key(keys);
  user.Click("Edit");
  EXPECT_THAT(user.Names(), testing::Not(testing::HasSubstr("Repeat"))) << "there is nothing that could get a box";
}

TEST(Undo, SeveralStepsAtOnce) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  for (int boxes = 0; boxes < 3; ++boxes) user.Key("Ctrl+B");
  const std::string lastSelected = user.View();
  for (const char* command : {"Delete", "Cut"}) {
    user.Click("Edit", command);
    user.Click(std::string("Undo ") + command);
    EXPECT_EQ(user.View(), lastSelected) << "the deleted box is selected again";
  }
  user.Key("Ctrl+C");
  EXPECT_THAT(user.Names(), testing::HasSubstr("Redo Cut"));

  user.Click("Undo History...");
  user.Click("-2.New Box");
  user.Click("Undo");
  user.Click("+2.New Box");  // waits until both are there
  user.Point(5, 5);
  // One box of three is left. The click into the corner comes first, so that no selection shows in
  // the picture.
  const std::string one = user.View();
  user.Click("Redo");
  user.Click("-3.New Box");
  user.Point(5, 5);
  EXPECT_NE(user.View(), one);
  user.Click("Close");
  user.Key("Ctrl+Z");
  user.Key("Ctrl+Z");
  user.Point(5, 5);
  EXPECT_EQ(user.View(), one);
}

}  // namespace
