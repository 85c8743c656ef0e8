/*
 * Works the running program by keys and clicks and compares what it then shows: the view before
 * and after a step, the names on the screen, the window titles or the status text. An answer is
 * set before the step that raises the question, and it holds for later questions until another is
 * set. A second User on the same home is a second start of the program, which shows what was
 * stored.
 */
#include <gmock/gmock.h>

#include <algorithm>

#include "User.h"

namespace {

// Opens Tools > Customize..., selects the command there and goes to the field for its shortcut.
void Choose(User& user, const char* command) {
  user.Click("Tools", "Customize...");
  user.Click(command);
  // Two Tabs lead from the command in the list to its shortcut, past the help field. The box stays
  // open, so the caller presses the new key and then clicks "Close".
  for (const char* field : {"help", "shortcut"}) {
    SCOPED_TRACE(field);
    user.Key("Tab");
  }
}

TEST(Shortcuts, AreChangedByTheUserAndStay) {
  const ProgramHome home;
  {
    // Lives in a block of its own, so that this program is gone before the next one starts on the
    // same home.
    User user(home);
    user.Key("Ctrl+N");
    const std::string empty = user.View();
    Choose(user, "Box");
    user.Key("Ctrl+K");
    user.Click("Close");
    user.Key("Ctrl+B");
    // Comparing views tells whether a box was made: a part without boxes looks the same as before.
    EXPECT_EQ(user.View(), empty) << "the former shortcut";
    user.Key("Ctrl+K");
    EXPECT_NE(user.View(), empty);

    // Takes the shortcut of another command. Answer 2 refuses that, 1 agrees.
    Choose(user, "Box");
    // Ctrl+N is refused and so still makes a new part after the restart. Ctrl+S is given up by its
    // former command and makes a box from then on.
    user.Answer(2);
    user.Key("Ctrl+N");
    user.Answer(1);
    user.Key("Ctrl+S");
    user.Click("Close");
    Choose(user, "Red");  // belongs to a workbench that the user does not enter
    user.Key("Ctrl+O");
    user.Click("Close");
    user.Answer(2);
    user.Click("File", "Exit");
    EXPECT_EQ(user.Wait().code, 0);
  }
  User again(home);
  again.Key("Ctrl+N");
  const std::string empty = again.View();
  again.Key("Ctrl+S");
  const std::string box = again.View();
  EXPECT_NE(box, empty);
  // Ctrl+O now belongs to "Red", which must work although its workbench was not entered. The view
  // has to change, and no box "Open" may appear.
  again.Key("Ctrl+O");
  EXPECT_NE(again.View(), box);
  EXPECT_THAT(again.Titles(), testing::Not(testing::HasSubstr("Open")));
  again.Key("Ctrl+Z");
  EXPECT_EQ(again.View(), box);
  Choose(again, "Box");
  // Reset gives the command its first shortcut back, so Ctrl+B makes the box again at the end.
  again.Click("Reset");
  again.Click("Close");
  again.Key("Ctrl+Z");
  EXPECT_EQ(again.View(), empty);
  again.Key("Ctrl+B");
  EXPECT_EQ(again.View(), box);
}

TEST(Shortcuts, AWorkbenchTakesThemFromACommandAndBack) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  user.Answer(1);
  user.Click("Tools", "Customize...");
  user.Click("Workbenches...");
  user.Click("Box Style");
  // The shortcut of a workbench is four Tabs away from the list, not two as for a command in
  // Choose.
  for (int field = 0; field < 4; ++field) user.Key("Tab");
  user.Key("Ctrl+B");
  // One Escape for each of the two boxes: "Workbenches..." stands on top of "Customize...".
  user.Key("Escape");
  user.Key("Escape");
  user.Key("Ctrl+B");
  // Ctrl+B must enter the workbench and must not make a box as well.
  EXPECT_THAT(user.Names(), testing::AllOf(testing::HasSubstr("Style, Tools"), testing::Not(testing::HasSubstr("Box 1"))));

  user.Click("Start", "Box Design");
  Choose(user, "Box");
  user.Key("Ctrl+B");
  user.Click("Close");
  user.Key("Ctrl+B");
  EXPECT_THAT(user.Names(), testing::HasSubstr("Box 1"));

  user.Click("Tools", "Customize...");
  user.Click("Workbenches...");
  user.Click("Box Style");
  for (int field = 0; field < 4; ++field) user.Key("Tab");
  // F6 is first given to the workbench and then removed within the same visit. If the removal
  // failed, F6 would leave Box Design and "Box 1" would no longer be listed.
  user.Key("F6");
  user.Key("Tab");  // to the button "Remove"
  user.Key("Space");
  user.Key("Escape");
  user.Key("Escape");
  user.Key("F6");
  EXPECT_THAT(user.Names(), testing::HasSubstr("Box 1")) << "still in Box Design";
}

TEST(CommandsList, StartsTheCommandThatWasFound) {
  const ProgramHome home;
  User user(home);
  user.Click("New...");
  const std::string empty = user.View();
  user.Click("View", "Commands List...");
  // The names are joined by commas, so their number stands for the length of the list without any
  // need to know its entries.
  const auto count = [&] {
    const std::string names = user.Names();
    return std::count(names.begin(), names.end(), ',');
  };
  const auto all = count();
  // Capitals find "Assembly" too: the case of the letters does not matter.
  user.Type("ASSEM");
  EXPECT_LT(count(), all / 2);
  user.Click("Assembly");
  user.Click("OK");
  EXPECT_NE(user.View(), empty);
  EXPECT_EQ(user.Titles(), "*Part1 - Dravo");
}

TEST(CommandField, StartsWhatItProposesOrSaysWhyNot) {
  const ProgramHome home;
  User user(home);
  // Whatever is typed goes through the same steps as for a user. Ctrl+K leads to the field, and
  // Return starts the first proposal or brings the answer in the status bar.
  const auto run = [&user](const char* typed) {
    user.Key("Ctrl+K");
    user.Type(typed);
    user.Click("Type the name of a command");  // without a desktop, the field loses the focus when its proposals close
    user.Key("Return");
  };
  const auto has = [](const char* text) { return testing::HasSubstr(text); };
  run("new part");
  run("box chair");
  EXPECT_THAT(user.Names(), testing::AllOf(has("chair 1"), has("Undo New Box")));
  run("named");
  EXPECT_THAT(user.Titles(), has("Named Views"));
  user.Key("Escape");
  run("mov");  // starts "Move...", though other titles contain "mov", too, and a hidden command has the same title
  EXPECT_THAT(user.Titles(), testing::AnyOf(has("Move, "), has(", Move")));
  user.Key("Escape");
  run("box style");
  EXPECT_THAT(user.Names(), has("Green"));
  const std::string chair = user.View();
  // None of these may start anything, which the view proves after the loop. The last two do match
  // a command, but one that cannot be undone, so a part of its name is not enough.
  for (const auto& [typed, answer] :
       {std::pair("nonsense", "There is no command \"nonsense\""), std::pair("undo box", "There is no command \"undo box\""),
        std::pair("delete undo history", "There is no command \"undo history\""),
        std::pair("red boxes", "\"boxes\" is not a color: type one such as A0522D"),
        std::pair("paste", "Paste is not possible now"), std::pair("other", "There is nothing to select instead"),
        std::pair("saving", "Close Without Saving cannot be undone: type its whole name, or choose it"),
        std::pair("clear", "Clear Undo History cannot be undone: type its whole name, or choose it")}) {
    run(typed);
    EXPECT_EQ(user.Status(), answer);
  }
  EXPECT_EQ(user.View(), chair);
  // The answer takes a moment to show after the command's prompt. Without a desktop the key may be lost: so it is tried again.
  for (int i = 0; i < 100 && user.Status().find("chair") == std::string::npos; ++i) {
    // Tries again at every 20th round, so at 0, 20, 40, 60 and 80. With pauses of 20 ms that is
    // about 0.4 seconds for each of five tries.
    if (i % 20 == 0) run("new chair");
    usleep(20000);
  }
  EXPECT_EQ(user.Status(), "There are no documents of the type \"chair\"");
}

}  // namespace
