// The commands that the boxes "Commands List" and "Customize" list.
#include "LYRAfrBottomToolbarHeader.h"
#include "LYRListedCommands.h"
#include "RecordingCommand.h"
#include "TestCatalogs.h"

namespace {

TEST_F(HeaderTest, EachCommandIsListedOnceByItsTitle) {
  const TestCatalogs none;
  // Against the rows already listed under the same title, a header is left out if its class and
  // argument agree (SameArc) or its help does (OtherArc). BigArc and SharedArc differ from Arc in
  // both respects and stay.
  const struct {
    const char *id, *className, *argument, *title, *help;
  } rows[] = {{"Rotate", "RecordingCommand", "", "Rotate", "Turns"},
              {"Arc", "RecordingCommand", "", "Arc", "Draws"},
              {"SameArc", "RecordingCommand", "", "Arc", "Draws again"},
              {"OtherArc", "SharedRecordingCommand", "", "Arc", "Draws"},
              {"BigArc", "RecordingCommand", "big", "Arc", "Draws a big one"},
              {"SharedArc", "SharedRecordingCommand", "", "Arc", "Draws another"},
              {"Untitled", "RecordingCommand", "", "", "Draws"},
              {"Hidden", "RecordingCommand", "", "Hidden", "Draws"},
              {"Missing", "NobodyHasThis", "", "Missing", "Draws"},
              {"Twin", "RecordingCommand", "", "Save", "Saves"},
              {"OfTheMenu", "RecordingCommand", "", "Save", "Saves"}};
  for (const auto& row : rows) {
    auto* header = new LYRCommandHeader(row.id, "NoLibrary", row.className, nullptr, 1);
    header->SetArgument(row.argument);
    header->SetTitle(row.title);
    header->SetDialogLongHelp(row.help);
  }
  (new LYRAfrBottomToolbarHeader("Field"))->SetTitle("Find");
  table.GetHeader("Hidden", 0)->SetVisibility(0);
  // Twin and OfTheMenu agree in everything but this shortcut, and it makes the later one win.
  table.GetHeader("OfTheMenu", 0)->SetAccelerator("Ctrl+K");
  testing::internal::CaptureStdout();
  // Set before the reset and the call of Collect, so that the left-out headers are reported on the
  // captured stdout.
  setenv("LYRCommandHeaderDuplicates", "1", 1);
  LYRResetBase();
  std::string listed;
  for (const LYRString& id : LYRListedCommands::Collect()) listed += id.CastToCharPtr() + std::string(" ");
  unsetenv("LYRCommandHeaderDuplicates");
  // The order is that of the titles, Arc, Rotate, Save, although Rotate was made first.
  EXPECT_EQ(listed, "Arc BigArc SharedArc Rotate OfTheMenu ");
  EXPECT_EQ(
      testing::internal::GetCapturedStdout(),
      "\n---> Tracking command headers with same title :\n\nTitle : Arc\n    IDs : SameArc ; OtherArc ; \nTitle : Save\n    "
      "IDs : Twin ; \nEnd of tracking <---\n");
}

TEST(CommandList, IsSearchedWithoutCaseAndAccents) {
  const struct {
    const char *language, *title, *search;
    bool found;
  } cases[] = {{"C", "Box Design", " dESIGN ", true}, {"C", "Box Design", "", true},
               {"C", "Box Design", "boxes", false},   {"C", "Fenêtre", "fenetre", false},
               {"fr_FR", "Fenêtre", "fenetre", true}, {"fr_FR", "FENETRE", "fenêtre", true},
               {"fr_FR", "Œuvre", "oeuv", true},      {"de_DE", "Größe", "groesse", true}};
  // The search is trimmed and may match any part of the title. Only a real language folds accents:
  // "Œuvre" contains "oeuv" in fr_FR, while "fenetre" misses "Fenêtre" in C.
  for (const auto& [language, title, search, found] : cases) {
    setenv("LC_ALL", (std::string(language) + ".UTF-8").c_str(), 1);
    LYRResetBase();
    EXPECT_EQ(LYRListedCommands::Matches(title, search), found) << title << " " << search;
  }
  // The locale belongs to the whole process, so later tests would otherwise run in German.
  setenv("LC_ALL", "C.UTF-8", 1);
  LYRResetBase();
}

}  // namespace
