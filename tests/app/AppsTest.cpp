// Lists of apps that stand beside the other resources.
#include <gmock/gmock.h>

#include "BuildPaths.h"
#include "User.h"

namespace {

constexpr int kNo = 2;  // answer to the question whether to save

// One app names a workbench and no type, the other a type and no workbench. Planner stands second
// here but first in the expected dump, so the order of the file is not the order of the list.
constexpr char kList[] = R"(<?xml version="1.0"?>
<CompassRich>
  <app><id>BOX_AP</id><title>Carpentry</title><quadrant>West</quadrant><workbench>BoxWorkbench</workbench></app>
  <app><id>PLAN_AP</id><title>Planner</title><type>Web</type><quadrant>North</quadrant></app>
</CompassRich>)";

TEST(Apps, AreOfferedUnderTheirTitles) {
  const ProgramHome home;
  home.folder.Write("resources/Apps/0-company.xml", kList);
  // Two folders, parted by a semicolon: the program's own resources and the home of this test,
  // which adds its list to them. That is why the dump also names Box Style, which kList does not
  // contain.
  const std::vector<std::string> variables = {"LYRInstallPath=" DRAVO_SOURCE_DIR "/app;" + home.folder.path};

  const ProgramResult result =
      home.Run({"-ZazEdods", "-App", "Nothing", "-e", "AfrCompassDataDumpHdr", "received.xml", "-e", "Stop"}, variables);
  EXPECT_EQ(result.out,
            " --- List of supported Apps ---\nPlanner(Web)\nCarpentry\nBox Style\n --- End of list of supported Apps ---\n");
  EXPECT_EQ(result.err, "");
  // The dump must hand on the list as it was written, to the last character, not a text rebuilt
  // from the parsed apps.
  EXPECT_EQ(home.folder.Read("received.xml"), kList);

  User user(home, variables);
  user.Click("Start", "Boxes");
  user.Click("Carpentry");
  user.Click("Boxes", "Box");  // the menu of the started app
  // Set before the exit, since the new box is an unsaved change and the exit will ask about it.
  user.Answer(kNo);
  user.Click("File", "Exit");
  EXPECT_EQ(user.Wait().code, 0);
}

TEST(Apps, ADamagedListLeavesTheWorkbenches) {
  const ProgramHome home;
  home.folder.Write("resources/Apps/0-company.xml", "<CompassRich>\n<app>");
  User user(home, {"LYRInstallPath=" DRAVO_SOURCE_DIR "/app;" + home.folder.path, "LYRAfrLevels=Look=1"});
  user.Click("Apps", "Design");
  user.Click("Box Style");
  user.Answer(kNo);
  user.Key("Ctrl+Q");
  // The whole error output is compared, so the damage must be reported once and nothing else may
  // be.
  EXPECT_EQ(user.Wait().err, "A list of apps is damaged in line 2: Premature end of document.\n");
}

TEST(Apps, AreStartedFromTheCompass) {
  const ProgramHome home;
  home.folder.Write("resources/Apps/0-company.xml", kList);
  // This app has no title. It must appear as Box Style, the name of its workbench, and not under
  // its id.
  home.folder.Write("resources/Apps/0-untitled.xml",
                    "<CompassRich><app><id>STYLE_AP</id><quadrant>West</quadrant><workbench>BoxStyleWorkbench</workbench></app>"
                    "</CompassRich>");
  User user(home, {"LYRInstallPath=" DRAVO_SOURCE_DIR "/app;" + home.folder.path, "LYRAfrLevels=Look=2"});
  EXPECT_THAT(user.Names(), testing::HasSubstr("Box Style")) << "as its workbench is called";
  // Carpentry is started twice, first from the home page and then from the compass, which is
  // opened by name through the list of commands. The Boxes menu must work after each start.
  user.Click("Carpentry");  // on the home page
  user.Click("Boxes", "Box");
  user.Click("View", "Commands List...");
  user.Type("Compass");
  user.Click("Compass");
  user.Click("OK");
  user.Click("Carpentry");
  user.Click("Boxes", "Box");
  user.Answer(kNo);
  user.Click("File", "Exit");
  EXPECT_EQ(user.Wait().code, 0);
}

// The command for roles, like all commands, exists once for each document: all of them show the chosen role.
TEST(Apps, ARoleIsChosenInAllDocuments) {
  const ProgramHome home;
  home.folder.Write("resources/Apps/0-company.xml",
                    "<CompassRich><roles><title>Roles</title><role><id>BUYER</id><title>Buyer</title><granted>true</granted>"
                    "</role></roles></CompassRich>");
  User user(home, {"LYRInstallPath=" DRAVO_SOURCE_DIR "/app;" + home.folder.path, "LYRAfrLevels=Look=2"});
  user.Click("Me", "Roles");  // the title until the submenu was opened for the first time
  // Two levels of menu are open, Me and Roles within it, so it takes two keys to leave them.
  for (const char* key : {"Escape", "Escape"}) user.Key(key);
  // Each pass chooses the role from a new document and so switches it over: on, off, on. If the
  // command of the second document did not know what was chosen in the first, it would switch the
  // role on again and "false" would not be written.
  for (const char* chosen : {"true", "false", "true"}) {
    user.Key("Ctrl+N");
    user.Click("View", "Commands List...");
    user.Type("Buyer");
    user.Click("Buyer");
    user.Click("OK");
    user.Click("View");
    user.Key("Escape");
    EXPECT_THAT(home.folder.Read(".config/Dravo/LYRAfrPreferenceAppsSections.json"), testing::HasSubstr(chosen));
  }
  user.Click("File", "Exit");
  EXPECT_EQ(user.Wait().code, 0);
}

}  // namespace
