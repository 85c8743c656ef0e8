// What users make their own: commands and workbenches.
#include <gmock/gmock.h>

#include <filesystem>

#include "User.h"

namespace {

void Go(User& user, int fields) {  // by the Tab key
  for (int i = 0; i < fields; ++i) user.Key("Tab");
}

// Makes a command of the user in the open box Tools > Customize..., as a copy of "Red", and selects it there.
void CopyRed(User& user, const std::string& title, const std::string& colour) {
  user.Type("Red");  // into the search field, which has the focus
  user.Click("Red");
  Go(user, 3);
  user.Type(title);
  Go(user, 1);
  user.Type(colour);
  Go(user, 1);
  user.Key("Space");
  user.Click(title);
}

void MakeWorkbench(User& user, const std::string& title) {
  user.Click("Workbenches...");
  Go(user, 1);
  user.Type(title);
  Go(user, 1);
  user.Key("Space");
  user.Click(title);
  user.Key("Escape");
}

void RemoveWorkbench(User& user, const std::string& title) {  // and closes both boxes
  user.Click("Workbenches...");
  user.Click(title);
  Go(user, 6);
  user.Key("Space");
  user.Key("Escape");
  user.Key("Escape");
}

std::string AllSettings(const ProgramHome& home) {
  std::string text;
  for (const auto& file : std::filesystem::directory_iterator(home.folder.path + "/.config/Dravo"))
    text += home.folder.Read((".config/Dravo/" + file.path().filename().string()).c_str());
  return text;
}

TEST(Own, ACommandAndAWorkbenchStayUntilTheUserDeletesThem) {
  const ProgramHome home;
  {
    User user(home);
    user.Key("Ctrl+N");
    user.Click("Start", "Box Style");
    user.Click("Tools", "Customize...");
    CopyRed(user, "Oak", "A0522D");
    Go(user, 2);
    user.Key("F6");
    MakeWorkbench(user, "Mine");
    EXPECT_THAT(user.Names(), testing::HasSubstr("No Command")) << "where he can drop some";
    user.Key("Escape");
    EXPECT_THAT(user.Names(), testing::Not(testing::HasSubstr("No Command")));
    user.Click("View", "Commands List...");
    user.Type("Show Action Pad");
    for (const char* name : {"Show Action Pad", "OK", "Choose...", "Oak", "OK"}) user.Click(name);
    user.Key("Ctrl+Q");
    EXPECT_EQ(user.Wait().code, 0);
  }
  const std::string settings = AllSettings(home);
  EXPECT_THAT(settings, testing::AllOf(testing::HasSubstr("\"UserCommand1\": \"F6\""), testing::HasSubstr("\"Mine\"")));
  {
    User user(home);
    user.Key("Ctrl+N");
    user.Click("Start", "Box Design");
    user.Key("Ctrl+B");
    const std::string plain = user.View();
    user.Click("Start", "Mine");
    EXPECT_THAT(user.Blanks(), testing::Not(testing::HasSubstr("Mine")));
    user.Key("Ctrl+A");
    user.Key("F6");
    EXPECT_NE(user.View(), plain);

    user.Answer(1);
    user.Click("Tools", "Customize...");
    user.Type("Oak");
    user.Click("Oak");
    Go(user, 7);
    user.Key("Space");
    RemoveWorkbench(user, "Mine");
    user.Answer(2);
    user.Key("Ctrl+Q");
    EXPECT_EQ(user.Wait().code, 0);
  }
  for (const char* trace : {"UserCommand", "UserWorkbench", "Mine", "FrameConfiguration", "nb_"})
    EXPECT_THAT(AllSettings(home), testing::Not(testing::HasSubstr(trace)));
}

// Each document has a table of commands of its own.
TEST(Own, CommandsOfAllWorkbenchesAreListedInEachPart) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  user.Key("Ctrl+N");
  for (const char* part : {"the second one", "the first one"}) {
    user.Click("Tools", "Customize...");
    user.Type("Red");
    EXPECT_THAT(user.Names(), testing::HasSubstr(", Red, ")) << part;
    user.Key("Escape");
    user.Key("Ctrl+Tab");
  }
}

// A user who changes nothing gets no copy of what the administrator has prepared, and so sees later changes of that, too.
TEST(Own, WhatAnAdministratorPreparesBecomesNobodysOwn) {
  const ProgramHome administrator, home;
  const std::string prepared = "LYRReferenceSettingPath=" + administrator.folder.path + "/site";
  {
    User user(administrator, {prepared}, {"-admin"});
    user.Key("Ctrl+N");
    user.Key("Ctrl+B");
    user.Click("Tools", "Customize...");
    user.Carry("Undo New Box", "Box Design");
    MakeWorkbench(user, "Mine");
    user.Key("Escape");
    user.Answer(2);
    user.Key("Ctrl+Q");
    EXPECT_EQ(user.Wait().code, 0);
  }
  EXPECT_THAT(administrator.folder.Read("site/FrameConfig.json"), testing::HasSubstr("FrameConfiguration"));
  User user(home, {prepared, "LYRAfrLevels=Look=1"});
  user.Key("Ctrl+N");
  user.Key("Ctrl+Q");
  EXPECT_EQ(user.Wait().code, 0);
  EXPECT_FALSE(std::filesystem::exists(home.folder.path + "/.config/Dravo/FrameConfig.json"));
}

// A command for parts stays in the action pad when the user changes the pad while no part is open.
TEST(Own, TheActionPadKeepsWhatIsNotHereNow) {
  const ProgramHome home;
  const auto choose = [](User& user, const char* command) {
    user.Click("View", "Commands List...");
    user.Type("Action Pad");
    for (const char* name : {"Action Pad", "OK", "Choose...", command, "OK"}) user.Click(name);
  };
  {
    User user(home);
    user.Key("Ctrl+N");
    choose(user, "Assembly");
    user.Answer(2);
    user.Key("Ctrl+Q");
    EXPECT_EQ(user.Wait().code, 0);
  }
  User user(home);
  choose(user, "About Dravo");
  EXPECT_THAT(user.Names(), testing::Not(testing::HasSubstr("Assembly")));
  user.Key("Ctrl+N");
  EXPECT_THAT(user.Names(), testing::HasSubstr("About Dravo, Assembly, Choose..."));
}

// The button "Redo or Repeat" has a title and a picture, also while it would repeat the last command.
TEST(Own, RedoOrRepeatSaysWhatItDoes) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  user.Click("View", "Commands List...");
  user.Type("Action Pad");
  for (const char* name : {"Action Pad", "OK", "Choose...", "Redo or Repeat", "OK"}) user.Click(name);
  user.Key("Ctrl+B");
  EXPECT_EQ(user.Blanks(), "");
}

// Only a command that is started with a text, or with nothing, can be copied: other arguments would be missing in the copy.
TEST(Own, OnlyCommandsThatDoTheSameAreCopied) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  user.Click("Tools", "Customize...");
  const auto choose = [&user](const char* command) {
    user.Click("Find a command");
    user.Type(command);
    user.Click(command);
  };
  choose("Fit All In");
  Go(user, 3);
  user.Type("Mine");
  for (const auto& [command, possible] : {std::pair("Back View", false),
                                          {"New Window", false},
                                          {"Select and Rotate", false},
                                          {"Fit All In", true},
                                          {"Wood", true},
                                          {"Undo History...", true}}) {
    choose(command);
    EXPECT_EQ(user.Names().find("Copy, Restore Toolbars") != std::string::npos, possible) << command;
  }
}

// The panels of the new bars stay open while the user customises. They must show nothing of the former workbench afterwards.
TEST(Own, AWorkbenchIsMadeWithTheNewBars) {
  const ProgramHome home;
  User user(home, {"LYRAfrLevels=Look=1"});
  user.Key("Ctrl+N");
  user.Key("Ctrl+B");
  const auto showsSize = testing::HasSubstr("Size...");  // the panel of properties does, in Box Design
  EXPECT_THAT(user.Names(), showsSize);
  user.Click("Me", "Customize...");
  MakeWorkbench(user, "Mine");
  user.Key("Escape");
  EXPECT_THAT(user.Names(), testing::Not(showsSize));
  user.Key("Ctrl+K");
  user.Type("mine");
  user.Click("Type the name of a command");
  user.Key("Return");
  EXPECT_THAT(AllSettings(home), testing::Not(testing::HasSubstr("UserWorkbench1Toolbar"))) << "its toolbar has the same title";
  for (const char* workbench : {"Box Design", "Mine"}) {
    user.Click("Menu", "Start");
    user.Click(workbench);
  }

  user.Answer(1);
  user.Click("Me", "Customize...");
  user.Type("nothing");  // empties the list, which has a command "Mine", too
  RemoveWorkbench(user, "Mine");
  EXPECT_THAT(user.Names(), showsSize) << "he is in the former workbench again";
  user.Answer(2);
  user.Key("Ctrl+Q");
  EXPECT_EQ(user.Wait().code, 0);
}

TEST(Own, WhatTwoProgramsMakeAtTheSameTimeIsThereAtTheNextStart) {
  const ProgramHome home;
  {
    User first(home), second(home);
    for (User* user : {&first, &second}) {
      user->Key("Ctrl+N");
      user->Click("Start", "Box Style");
      user->Click("Tools", "Customize...");
    }
    CopyRed(first, "Oak", "A0522D");
    CopyRed(second, "Ash", "B2BEB5");
    MakeWorkbench(second, "Yours");
    MakeWorkbench(first, "Mine");
    for (User* user : {&second, &first}) {
      user->Key("Escape");
      user->Answer(2);
      user->Key("Ctrl+Q");
      EXPECT_EQ(user->Wait().code, 0);
    }
  }
  {
    User user(home);
    user.Key("Ctrl+N");
    for (const auto& [workbench, command] :  // "Assembly" belongs to a workbench that the user has not entered
         {std::pair("Mine", "Ash"), std::pair("Yours", "Oak"), std::pair("Yours", "Assembly")}) {
      user.Click("Start", workbench);
      user.Click("Tools", "Customize...");
      user.Type(command);
      user.Click(command);
      user.Key("Escape");
    }
    user.Click("Tools", "Customize...");
    user.Key("Ctrl+N");
    EXPECT_THAT(user.Titles(), testing::HasSubstr("Customize")) << "the toolbars of the next document start nothing either";
    user.Answer(2);
    user.Key("Ctrl+Q");
    EXPECT_EQ(user.Wait().code, 0);
  }
  User user(home);  // deletes both workbenches while no part is open
  user.Answer(1);
  user.Click("Tools", "Customize...");
  user.Click("Workbenches...");
  for (const char* workbench : {"Mine", "Yours"}) {
    user.Click(workbench);
    Go(user, 6);
    user.Key("Space");
  }
  user.Key("Escape");
  user.Key("Escape");
  user.Key("Ctrl+Q");
  EXPECT_EQ(user.Wait().code, 0);
  EXPECT_THAT(AllSettings(home), testing::Not(testing::HasSubstr("FrameConfiguration")));
}

}  // namespace
