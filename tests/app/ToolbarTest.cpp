/*
 * Checks that toolbars keep the state the user gave them and act on the right document. The first
 * tests send commands to the program and read its report, and the others work it by mouse and
 * keys. Changes are looked at again after another start on the same home, because only then is it
 * clear that they were stored and not just shown.
 */
#include <gmock/gmock.h>

#include "User.h"

namespace {

using testing::HasSubstr;
using testing::Not;

TEST(Toolbars, WhatTheUserClosesStaysHidden) {
  const ProgramHome home;
  // Report is added after the words of the caller, so it shows their effect, and FileExit ends the
  // run in the ordinary way, which gives the settings a chance to be saved.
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
  // No word of this run touches the toolbar: it is hidden only because the run before closed it.
  EXPECT_THAT(run({}), Not(HasSubstr("TestToolbar@"))) << "after the next start";
}

TEST(Toolbars, StayWhereTheUserDragsThem) {
  const ProgramHome home;
  const auto report = [&](std::vector<std::string> words) {
    words.insert(words.begin(), "-ZazEdods");
    words.insert(words.end(), {"-e", "Report", "-e", "FileExit"});
    const std::string out = home.Run(words, {"QT_LOGGING_RULES=default.warning=false"}).out;
    // Cuts out the text from "toolbars " up to "other windows". If "toolbars " is missing, find
    // gives npos and min turns it into the size of the output; the result is then empty, where
    // substr would otherwise throw.
    return out.substr(std::min(out.size(), out.find("toolbars ")), out.find("other windows") - out.find("toolbars "));
  };
  // The declarations are carried out from left to right, so the first report is made before
  // anything is dragged.
  const std::string first = report({}), dragged = report({"-e", "DragTools"});
  EXPECT_THAT(first, HasSubstr("TestToolbar@0,"));
  EXPECT_THAT(dragged, Not(HasSubstr("TestToolbar@0,")));
  // A plain start must give exactly the places that the dragging left, for all toolbars.
  EXPECT_EQ(report({}), dragged);
}

TEST(Toolbars, OneThatGoesLeavesTheDocumentInFront) {
  const ProgramHome home;
  User user(home);
  for (const char* keys : {"Ctrl+N", "Ctrl+B", "Ctrl+N", "Ctrl+B"}) user.Key(keys);
  user.Click("View", "Toolbars");
  user.Click("Status Bar");
  user.Click("Find a box");  // this field of the toolbar "Find" has the focus when the toolbar is hidden
  user.Click("View", "Toolbars");
  user.Click("Find");
  // Part2 was made last and must stay in front. "Part1" here would mean that hiding the focused
  // field had brought another document forward.
  EXPECT_EQ(user.Titles(), "*Part2 - Dravo");
}

TEST(Toolbars, ABoxIsFoundAmongOthersOfItsName) {
  const ProgramHome home;
  // Two boxes share the name "Leg", each within a different parent, so the name alone does not say
  // which one is meant.
  home.folder.Write("shelf.LYRPart", R"({"root": {"boxes": [{"name": "Left", "boxes": [{"name": "Leg"}]},
                                                            {"name": "Right", "boxes": [{"name": "Leg"}]}]}})");
  User user(home, {}, {"-KRVMLOpen", home.folder.path + "/shelf.LYRPart"});
  user.Click("Boxes of the part");
  std::this_thread::sleep_for(std::chrono::milliseconds(500));  // a list takes no click right after the one that opened it
  user.Click("Leg");
  user.Point(2, 2);  // selects nothing
  user.Click("Selects the box of this name");
  user.Key("Delete");
  EXPECT_THAT(user.Names(), testing::AllOf(HasSubstr("Undo Delete"), HasSubstr("Leg"))) << "the other one stays";
  user.Click("Find a box");
  // Small letters find "Right" as well.
  user.Type("right");
  user.Key("Return");
  user.Key("Delete");
  EXPECT_THAT(user.Names(), testing::AllOf(HasSubstr("Left"), Not(HasSubstr("Right"))));
}

TEST(Toolbars, ChangesStayWhenTheProgramIsEndedWhileTheUserCustomises) {
  const ProgramHome home;
  User user(home);
  for (const char* keys : {"Ctrl+N", "Ctrl+B"}) user.Key(keys);
  user.Click("Tools", "Customize...");
  user.Carry("Undo New Box", "Box Design");
  constexpr int kSave = 1;
  // The part has no file yet, so the answer to save it leads to the box "Save As", which holds up
  // the end that the first signal asked for.
  user.Answer(kSave);
  user.Signal(SIGTERM);
  EXPECT_THAT(user.TitlesWith("Save As"), HasSubstr("Save As"));
  usleep(600000);
  user.Signal(SIGTERM);  // the second signal ends the program: nobody has chosen a file
  // SIGTERM is 15 on Linux, so the code is 1015: the program ended by the signal and not by an
  // ordinary exit.
  EXPECT_EQ(user.Wait().code, 1000 + SIGTERM);

  User next(home);
  for (const char* keys : {"Ctrl+N", "Ctrl+B"}) next.Key(keys);
  // The two names stand side by side only if the button was carried there, so the change has
  // outlived the signal.
  EXPECT_THAT(next.Names(), HasSubstr("Undo New Box, Box Design"));
}

// The sanitizer reports what the program has not freed at its end.
TEST(Toolbars, TheProgramEndsWellWhileTheUserCustomisesTheNewBars) {
  const ProgramHome home;
  User user(home, {"LYRAfrLevels=Look=1"});
  user.Key("Ctrl+N");
  user.Click("Me", "Customize...");
  user.Key("Ctrl+Q");
  const ProgramResult result = user.Wait();
  EXPECT_EQ(result.code, 0);
  EXPECT_EQ(result.err, "");
}

TEST(Toolbars, ChangesAreTakenBackOnlyWhenTheUserReallyWantsIt) {
  const ProgramHome home;
  User user(home);
  for (const char* keys : {"Ctrl+N", "Ctrl+B"}) user.Key(keys);
  user.Click("Tools", "Customize...");
  user.Carry("Undo New Box", "Box Design");
  constexpr int kRestore = 1, kCancel = 2;
  // Cancel has to come first. It leaves the changed toolbars as they are, so that there is still
  // something to restore in the second round.
  for (const int answer : {kCancel, kRestore}) {
    user.Answer(answer);
    user.Click("Restore Toolbars");
    // The button must still be in its new place after Cancel, and gone from there after Restore.
    EXPECT_EQ(user.Names().find("Undo New Box, Box Design") != std::string::npos, answer == kCancel);
  }
}

TEST(Toolbars, GraphicPropertiesAreThoseOfTheSelection) {
  const ProgramHome home;
  User user(home);
  const char* colour = "Changes the color of the selection";
  const auto paint = [&](const char* name) {
    user.Click(colour);
    std::this_thread::sleep_for(std::chrono::milliseconds(500));  // a list takes no click right after the one that opened it
    user.Click(name);
    return user.View();
  };
  user.Click("New...");
  user.Click("View", "Toolbars");
  user.Click("Graphic Properties");
  EXPECT_THAT(user.Names(), Not(HasSubstr(colour))) << "nothing is selected";
  user.Click("Boxes", "Box");
  // The order counts: the box is grey, then red, then green, and it stays green for the last
  // check.
  const std::string grey = user.View(), red = paint("Red"), green = paint("Green");
  EXPECT_NE(grey, red);
  EXPECT_NE(red, green);

  user.Click("New...");
  user.Click("Boxes", "Box");
  // Both parts hold one box, so equal colors give equal views.
  EXPECT_EQ(paint("Red"), red) << "each document has its own selection";
  user.Click("Window", "1 *Part1");
  // Painting the box of the second part red must not have touched the first one.
  EXPECT_EQ(user.View(), green);
}

}  // namespace
