// Parts: their tree, their named views, and what the panels change.
#include <gmock/gmock.h>

#include "User.h"

namespace {

using testing::HasSubstr;
using testing::Not;

// The prompt for the file name takes the typed path only while no other dialog or menu has the
// keyboard. Callers pass the path without an extension and read the file back as .LYRPart, so the
// program has to add that itself.
void Save(User& user, const std::string& path) {
  user.Click("File", "Save");
  user.Type(path);
  user.Key("Return");
}

// Tells which box is selected by comparing views: `second` was taken with Box 2 selected, so
// getting the same view back means that Box 2 is selected again.
TEST(Part, TheTreeLeadsTheSelectionAndFollowsIt) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  user.Key("Ctrl+B");
  const std::string first = user.View();  // with the selected box
  user.Key("Ctrl+B");
  const std::string second = user.View();
  user.Click("Box 1");
  EXPECT_NE(user.View(), second);
  user.Key("Down");
  EXPECT_EQ(user.View(), second) << "by keyboard alone";
  // The box that goes is the one that the Down key reached, so moving through the tree has changed
  // the real selection.
  user.Key("Delete");
  EXPECT_THAT(user.Names(), AllOf(HasSubstr("Box 1"), Not(HasSubstr("Box 2"))));
  user.Key("Ctrl+Z");
  EXPECT_EQ(user.View(), second);
  user.OpenMenu("Box 1");
  user.Click("Delete");
  EXPECT_THAT(user.Names(), AllOf(HasSubstr("Box 2"), Not(HasSubstr("Box 1"))));
  user.Key("Ctrl+Z");
  // The undo has brought Box 1 back, so its missing name means that F3 has taken away the tree and
  // not the box.
  user.Key("F3");
  EXPECT_THAT(user.Names(), Not(HasSubstr("Box 1")));
  user.Key("Ctrl+N");
  user.Key("Ctrl+B");
  EXPECT_THAT(user.Names(), Not(HasSubstr("Box 1"))) << "further windows do the same";
  user.Key("F3");
  EXPECT_THAT(user.Names(), HasSubstr("Box 1"));
  constexpr int kNo = 2;
  // The answer is given ahead of the clicks that bring the question. Both documents have unsaved
  // changes: one goes with Close, the other with Exit.
  user.Answer(kNo);
  user.Click("File", "Close");  // while something is selected: the editor empties the selection as it closes
  user.Click("File", "Exit");
  EXPECT_EQ(user.Wait().code, 0);
}

// Ctrl+K asks for a command and F6 for an object, each in a field that takes the keyboard. The
// Delete after each Return removes a box only if the keys go to the document again, and it must
// hit the box just made or found.
TEST(Part, WhatWasFoundOrStartedByItsNameGetsTheNextKeys) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  for (int box = 0; box < 2; ++box) {
    user.Key("Ctrl+K");
    user.Type("Box");
    user.Key("Return");
  }
  // Box 2 was made last and is therefore the selected one. A Delete that stayed in the field would
  // leave both names.
  user.Key("Delete");
  EXPECT_THAT(user.Names(), AllOf(HasSubstr("Box 1"), Not(HasSubstr("Box 2"))));
  user.Key("Ctrl+Z");
  user.Key("F6");
  user.Type("Box 1");
  user.Key("Return");
  user.Key("Delete");
  EXPECT_THAT(user.Names(), AllOf(HasSubstr("Box 2"), Not(HasSubstr("Box 1"))));
  user.Key("Ctrl+Z");
  EXPECT_THAT(user.Names(), HasSubstr("Box 1"));
}

// The title of the dialog depends on how it was opened: the double click brings one with
// "Definition", the menu one with "Properties". Escape closes the first before the second is asked
// for.
TEST(Part, TheSizeOfABoxIsAskedForUnderTheNameOfTheCommand) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  user.Click("Boxes", "Box");
  user.Click("Start", "Box Style");  // this workbench has no command for the size alone
  user.Point(50, 50, "double");
  EXPECT_THAT(user.Titles(), HasSubstr("Definition"));
  user.Key("Escape");
  user.Click("Edit", "Properties...");
  EXPECT_THAT(user.Titles(), HasSubstr("Properties"));
}

// Box 1 gets the width 20 and becomes 20, 10, 10, while Box 2 stays 10, 10, 10. Then both are
// selected and only the third field is filled in. The widths differ and must survive, which gives
// 20, 10, 7.5 and 10, 10, 7.5.
TEST(Part, SizeChangesOnlyWhatWasTyped) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  user.Click("Edit");
  EXPECT_THAT(user.Names(), Not(HasSubstr("Properties..."))) << "of nothing";
  // Closes the menu, so that Ctrl+B goes to the document.
  user.Key("Escape");
  user.Key("Ctrl+B");
  user.Click("Edit", "Properties...");
  user.Type("20");
  user.Key("Return");
  user.Key("Ctrl+B");
  user.Click("Box 1");
  // Extends the selection from Box 1 to the next row of the tree, so the dialog now stands for
  // both boxes.
  user.Key("Shift+Down");
  user.Click("Edit", "Properties...");
  // Two tabs pass the first two fields without typing in them, which must leave their values alone
  // in each box.
  user.Key("Tab");
  user.Key("Tab");
  user.Type("7.5");
  user.Key("Return");
  Save(user, home.folder.path + "/sizes");
  EXPECT_EQ(user.Titles(), "sizes - Dravo");
  std::string text = home.folder.Read("sizes.LYRPart");
  // Without white space the comparison does not depend on how the file is laid out. It also turns
  // "Box 1" into "Box1", so the texts expected in these tests have no spaces in names either.
  std::erase_if(text, [](char c) { return isspace(c); });
  EXPECT_THAT(text, AllOf(HasSubstr("[20,10,7.5]"), HasSubstr("[10,10,7.5]")));
}

// Paints the box green twice, but only the first time changes it. The steps are therefore New Box
// and Color, and a single undo must bring New Box to the top. A second Color step would still be
// offered here.
TEST(Part, TypedCommandsNeedNoVisitToTheirWorkbench) {
  const ProgramHome home;
  User user(home);
  for (const char* keys : {"Ctrl+N", "Ctrl+B"}) user.Key(keys);
  for (int i = 0; i < 2; ++i) {
    user.Click("Type the name of a command");
    user.Type("Green");
    user.Key("Return");
  }
  user.Click("Edit");
  EXPECT_THAT(user.Names(), HasSubstr("Undo Color"));
  user.Key("Escape");
  user.Key("Ctrl+Z");
  user.Click("Edit");
  EXPECT_THAT(user.Names(), HasSubstr("Undo New Box")) << "a box that is green already has not changed";
}

TEST(Part, PanelsFollowTheSelection) {
  const ProgramHome home;
  User user(home);
  for (const char* keys : {"Ctrl+N", "Ctrl+B", "Ctrl+B"}) user.Key(keys);
  user.Click("Boxes", "Size...");
  user.Click("Box 1");
  user.Type("20");
  // Apply keeps the panel open, so Box 2 can be chosen under it. The panel must then forget the 20
  // typed for Box 1, or OK would give it to Box 2.
  user.Click("Apply");
  user.Click("Box 2");
  user.Click("OK");  // nothing was typed, so Box 2 keeps its size
  user.Click("Boxes", "Move...");
  user.Type("7");  // the new place of the box, not a distance
  user.Key("Return");
  user.Click("Boxes", "Move...");
  // The field of the panel has the keyboard, so this key edits its text and the box stays. The
  // menu command below is what deletes the box, and one undo is enough to bring it back.
  user.Key("Delete");
  user.Click("Edit", "Delete");
  EXPECT_THAT(user.Titles(), Not(HasSubstr("Move"))) << "nothing is left to move";
  user.Key("Ctrl+Z");
  Save(user, home.folder.path + "/followed");
  std::string text = home.folder.Read("followed.LYRPart");
  std::erase_if(text, [](char c) { return isspace(c); });
  EXPECT_THAT(text, AllOf(HasSubstr("\"size\":[20,10,10]"), HasSubstr("\"name\":\"Box2\",\"position\":[7,")));
  // This is Box 2, whose size has not taken over anything from Box 1.
  EXPECT_THAT(text, HasSubstr("\"size\":[10,10,10]"));
}

// New, pasted and renamed boxes get names that no other box has, in each workbench.
TEST(Part, EveryBoxGetsANameOfItsOwn) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  user.Click("Start"), user.Click("Boxes", "Box Style");
  // Starts a new document in this workbench. Its first box is Box 1, and the pasted copy must
  // become Box 2.
  for (const char* keys : {"Ctrl+N", "Ctrl+B", "Ctrl+C", "Ctrl+V"}) user.Key(keys);
  EXPECT_THAT(user.Names(), AllOf(HasSubstr("Box 1"), HasSubstr("Box 2")));
  user.Click("Start"), user.Click("Boxes", "Box Design");
  // The pasted box is still selected, so Box 2 is the one renamed. The two pastes that follow
  // count on from its new name and give Left leg 2 and Left leg 3.
  user.Key("F2");
  user.Type("Left leg");
  for (const char* keys : {"Return", "Ctrl+C", "Ctrl+V", "Ctrl+V"}) user.Key(keys);
  // Names are joined by a comma and a space, so "Left leg, " matches only the name without a
  // number.
  EXPECT_THAT(user.Names(),
              AllOf(HasSubstr("Left leg, "), HasSubstr("Left leg 2"), HasSubstr("Left leg 3"), Not(HasSubstr("Box 2"))));
}

// The top spans x from -5 to 115, y from -5 to 75 and z from 70 to 74. A new box hidden behind it
// would leave the view as it was, so each one must change the picture.
TEST(Part, NewBoxesShowInFrontOfATableTop) {
  const ProgramHome home;
  home.folder.Write("table.LYRPart", R"({"root": {"workshop": "BoxWorkshop", "command": "Select", "boxes": [
      {"name": "Top", "position": [-5, -5, 70], "size": [120, 80, 4]}]}})");
  User user(home, {}, {"-KRVMLOpen", home.folder.path + "/table.LYRPart"});
  // Empties the selection, so that the views differ by the boxes and not by what is highlighted.
  user.Point(1, 1);
  std::string before = user.View();
  for (int i = 1; i <= 4; ++i) {
    user.Key("Ctrl+B");
    user.Point(1, 1);  // nothing is there, so nothing is selected
    EXPECT_NE(user.View(), before) << i;
    // The next box is compared with the view that has this one in it, so a box hidden by an
    // earlier new box fails as well.
    before = user.View();
  }
}

// Cuts and pastes two stacked boxes, then copies and pastes them. The cut ones return to 0,0,0 and
// 0,0,10. The copies must stand elsewhere, yet one still 10 above the other.
TEST(Part, WhatIsPastedKeepsItsShape) {
  const ProgramHome home;
  home.folder.Write("tower.LYRPart", R"({"root": {"boxes": [{"name": "Low"}, {"name": "High", "position": [0, 0, 10]}]}})");
  User user(home);
  user.Click("File", "Open...");
  user.Type(home.folder.path + "/tower.LYRPart");
  user.Key("Return");
  user.Click("Low");
  user.Key("Shift+Down");
  EXPECT_THAT(user.Names(), Not(HasSubstr("Paste"))) << "nothing has been copied";
  for (const char* keys : {"Ctrl+X", "Ctrl+V", "Ctrl+C", "Ctrl+V", "Ctrl+S"}) user.Key(keys);  // the cut boxes come back
  std::vector<std::string> places;
  std::string text = home.folder.Read("tower.LYRPart");
  std::erase_if(text, [](char c) { return isspace(c); });
  const std::string key = "\"position\":[";
  // The key has 12 characters: if it is found at 100, the numbers start at 112, and a bracket at
  // 117 gives the five characters "0,0,0". Adding one to `at` keeps the search from finding the
  // same key again.
  for (size_t at = 0; (at = text.find(key, at)) != std::string::npos; ++at)
    places.push_back(text.substr(at + key.size(), text.find(']', at) - at - key.size()));
  ASSERT_EQ(places.size(), 5u) << text;  // the fifth is that of the root
  // Keeps x and y of the first copy, without its z. Where the copies go is left open, except that
  // it is not the old place and that both share it.
  const std::string copy = places[2].substr(0, places[2].rfind(','));
  EXPECT_NE(copy, "0,0");
  EXPECT_THAT(places, testing::ElementsAre("0,0,0", "0,0,10", copy + ",0", copy + ",10", "0,0,0"));
}

// Low stands at x = 0 and the rack at x = 50. Positions count from the assembly that holds the
// box, so inside the rack the same place is 0 - 50 = -50.
TEST(Part, WhatIsCutComesIntoAnAssemblyWhereItStood) {
  const ProgramHome home;
  home.folder.Write("rack.LYRPart", R"({"root": {"workshop": "BoxWorkshop", "command": "Select", "boxes": [{"name": "Low"},
      {"name": "Rack", "position": [50, 0, 0], "size": [9, 9, 1], "workshop": "BoxWorkshop", "command": "Select"}]}})");
  User user(home, {}, {"-KRVMLOpen", home.folder.path + "/rack.LYRPart"});
  user.Click("Low");
  user.Key("Ctrl+X");
  // With Low cut, only the rack is left to fit, which brings it under the double click in the
  // middle that enters it.
  user.Click("Fit All In");
  user.View();
  user.Point(50, 50, "double");
  user.Key("Ctrl+V");
  user.Key("Ctrl+S");
  std::string text = home.folder.Read("rack.LYRPart");
  std::erase_if(text, [](char c) { return isspace(c); });
  EXPECT_THAT(text, HasSubstr("\"name\":\"Low\",\"position\":[-50,0,0]"));
}

// Sunk stands at 1, 2, 3 in a rack at 10, 0, 0, which is 11, 2, 3 seen from the root. Pasting puts
// it into the root and must write that sum. Other is in the root already and keeps its numbers.
TEST(Part, BoxesOfSeveralAssembliesAreCutAndPastedWithoutMoving) {
  const ProgramHome home;
  home.folder.Write("racks.LYRPart", R"({"root": {"boxes": [
      {"name": "Rack", "position": [10, 0, 0], "size": [9, 9, 9], "workshop": "BoxWorkshop", "boxes": [
          {"name": "Sunk", "position": [1, 2, 3]}]},
      {"name": "Other", "position": [50, 0, 0]}]}})");
  User user(home, {}, {"-KRVMLOpen", home.folder.path + "/racks.LYRPart"});
  user.Click("Sunk");
  // Shift+Down adds Other, the next row in the tree, so the cut takes boxes from two assemblies at
  // once.
  for (const char* keys : {"Shift+Down", "Ctrl+X", "Ctrl+V", "Ctrl+S"}) user.Key(keys);
  std::string text = home.folder.Read("racks.LYRPart");
  std::erase_if(text, [](char c) { return isspace(c); });
  EXPECT_THAT(text, HasSubstr("\"name\":\"Sunk\",\"position\":[11,2,3]")) << "also inside another box";
  EXPECT_THAT(text, HasSubstr("\"name\":\"Other\",\"position\":[50,0,0]"));
}

// The crane itself is only 5 by 5, but its arm reaches 60 by 60. A copy at -30, -60 covers y from
// -60 to 0 and just touches the first one. Measured by the crane alone, it could stand much closer
// and the arms would overlap.
TEST(Part, WhatIsPastedLeavesRoomForOthers) {
  const ProgramHome home;
  home.folder.Write("crane.LYRPart", R"({"root": {"boxes": [
      {"name": "Crane", "size": [5, 5, 2], "workshop": "BoxWorkshop", "boxes": [
          {"name": "Arm", "position": [0, 0, 2], "size": [60, 60, 2]}]}]}})");
  User user(home, {}, {"-KRVMLOpen", home.folder.path + "/crane.LYRPart"});
  const auto save = [&] {
    user.Key("Ctrl+S");
    std::string text = home.folder.Read("crane.LYRPart");
    std::erase_if(text, [](char c) { return isspace(c); });
    return text;
  };
  user.Click("Crane");
  for (const char* keys : {"Ctrl+C", "Ctrl+V"}) user.Key(keys);
  EXPECT_THAT(save(), HasSubstr("\"name\":\"Crane2\",\"position\":[-30,-60,0]")) << "beside all of the first one";
  // A cut object normally returns to its old place. Here a new box is made in between, so the
  // crane has to move on to -60, 0, where it covers x from -60 to 0 beside the first one.
  for (const char* keys : {"Ctrl+X", "Ctrl+B", "Ctrl+V"}) user.Key(keys);
  EXPECT_THAT(save(), HasSubstr("\"name\":\"Crane2\",\"position\":[-60,0,0]")) << "a new box has come to its place";
}

// The jar in the shelf stands at 100 - 105 = -5 in x and at -5 in y, seen from the root. A new box
// must keep clear of it although the jar belongs to another assembly.
TEST(Part, BoxesOfAllAssembliesAreSeenWhereTheyStand) {
  const ProgramHome home;
  home.folder.Write("shop.LYRPart", R"({"root": {"boxes": [
      {"name": "Shelf", "position": [100, 0, 0], "workshop": "BoxWorkshop", "boxes": [
          {"name": "Jar", "position": [-105, -5, 0], "size": [10, 10, 10]}]},
      {"name": "Jar", "position": [200, 0, 0]}]}})");
  User user(home, {}, {"-KRVMLOpen", home.folder.path + "/shop.LYRPart"});
  user.Key("Ctrl+B");
  user.Click("Shelf");
  // Selects everything, so the shelf and the jar inside it are painted in one step.
  user.Key("Ctrl+A");
  user.Key("Ctrl+K");
  user.Type("Green");
  for (const char* keys : {"Return", "Ctrl+S"}) user.Key(keys);
  std::string text = home.folder.Read("shop.LYRPart");
  std::erase_if(text, [](char c) { return isspace(c); });
  EXPECT_THAT(text, HasSubstr("\"colour\":\"#60a060\",\"name\":\"Box1\""));
  EXPECT_THAT(text, Not(HasSubstr("\"name\":\"Box1\",\"position\":[-5,-5,0]"))) << "the jar of the shelf stands there";
  EXPECT_THAT(text, Not(HasSubstr("\"colour\":\"#8090a0\",\"name\"")))
      << "what is selected together with its assembly is green, too";
}

TEST(Part, NamedViewsAreStepsAndLast) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  user.Key("Ctrl+B");
  user.Click("View", "Named Views...");
  user.Click("Add");
  const std::string name = "Camera 1";
  EXPECT_THAT(user.Names(), HasSubstr(name));
  user.Click("Undo New View");
  EXPECT_THAT(user.Names(), Not(HasSubstr(name)));
  user.Click("Redo New View");
  EXPECT_THAT(user.Names(), HasSubstr(name));
  user.Click("Add");
  // Deletes the view added last, so Camera 1 is left to be chosen.
  user.Click("Delete");
  user.Click(name);
  user.Click("Properties...");
  user.Key("Return");  // the name is the same, so there is no step to undo
  user.Click("Properties...");
  EXPECT_THAT(user.Titles(), HasSubstr("Camera Properties"));
  // That the button offers the deletion shows that confirming the same name has added no step.
  user.Click("Undo Delete View");
  EXPECT_THAT(user.Titles(), Not(HasSubstr("Camera Properties"))) << "undo makes all views anew";
  user.Click("Close");  // closes the panel, so that its field does not take the next keys
  // Named views belong to the document: they are written to its file and must be there when it is
  // opened again.
  Save(user, home.folder.path + "/views");
  user.Click("File", "Close");
  user.Click("File", "Open...");
  user.Type(home.folder.path + "/views.LYRPart");
  user.Key("Return");
  user.Click("View", "Named Views...");
  EXPECT_THAT(user.Names(), HasSubstr(name));
}

// When the user deletes the assembly that he has entered, he goes on outside of it. Undo brings it back, and him into it.
TEST(Part, NobodyStaysInADeletedAssembly) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  user.Click("Boxes", "Assembly");
  user.Point(50, 50, "double");
  user.Click("Edit");
  EXPECT_THAT(user.Names(), Not(HasSubstr("Delete"))) << "nothing in it is selected yet";
  user.Key("Escape");
  // The assembly is chosen in the tree while the user is still inside it.
  user.Click("Assembly 1");
  user.Key("Delete");
  user.Key("Ctrl+B");
  EXPECT_THAT(user.Names(), AllOf(HasSubstr("Box 1"), Not(HasSubstr("Assembly 1"))));
  // The first undo takes back Box 1, the second the deletion. The redo and undo after them go
  // through the deletion once more, and the user must again end up inside.
  user.Key("Ctrl+Z");
  user.Key("Ctrl+Z");
  user.Click("Redo Delete");
  user.Key("Ctrl+Z");
  user.Key("Ctrl+B");
  Save(user, home.folder.path + "/inside");
  const std::string text = home.folder.Read("inside.LYRPart");
  EXPECT_LT(text.find("Box 1"), text.find("Assembly 1")) << "what is in an object is written before its name";
}

TEST(Part, WhatIsEnteredStandsOutInAllItsWindows) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  user.Key("Ctrl+B");
  user.Click("Boxes", "Assembly");
  user.Click("Tools"), user.Click("Material", "Wood");
  // A click on nothing empties the selection, so that its highlight is not part of the compared
  // picture.
  user.Point(5, 5);
  const std::string outside = user.View();
  user.Key("Ctrl+Z");  // undoes the color
  user.Point(40, 60, "double");
  const std::string inside = user.View();
  user.Click("Window", "New Window");
  EXPECT_EQ(user.View(), inside);
  user.Click("Assembly 1");
  // Paints the assembly while it is entered. The color must show after leaving as it did in
  // `outside`, where it was painted from without.
  user.Click("Tools"), user.Click("Material", "Wood");
  user.Click("Return");
  user.Point(5, 5);
  EXPECT_EQ(user.View(), outside) << "also when it was painted while somebody was in it";
}

TEST(Part, WhatHoldsTheSelectionCanBeSelectedInstead) {
  const ProgramHome home;
  User user(home);
  user.Key("Ctrl+N");
  user.Click("Boxes", "Assembly");
  user.Point(50, 50, "double");
  user.Key("Ctrl+B");
  // The dialog offers what holds the selected box, and OK takes the assembly. That choice must
  // outlast leaving the assembly, since Delete is meant to remove the whole of it.
  user.Click("Edit", "Other Selections...");
  user.Click("OK");
  user.Click("Return");
  user.Click("Edit", "Delete");
  EXPECT_THAT(user.Names(), Not(HasSubstr("Assembly 1")));
}

// An add-on may close the document when it hears of the step of a command that still runs.
TEST(Part, MayCloseInTheMiddleOfACommand) {
  const ProgramHome home;
  home.folder.Write("table.LYRPart", R"({"root": {"boxes": [{"name": "Lid"}]}})");
  // Each command gets a program of its own, because the add-on closes the document at the first
  // step it hears of. Lid is selected so that painting has something to change. A title without a
  // document name shows that the document has gone and the program still answers.
  for (const char* command : {"AddBox", "PaintRed"}) {
    User user(home, {}, {"-KRVMLOpen", "table.LYRPart", "-e", "CloseAtNextStep"});
    user.Click("Lid");
    user.Click("Type the name of a command");
    user.Type(std::string("c:") + command);
    user.Key("Return");
    EXPECT_EQ(user.Titles(), "Dravo") << command;
  }
}

}  // namespace
