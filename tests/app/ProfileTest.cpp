/*
 * Writes a site folder with a profile, starts the program several times in one home folder and
 * compares the reports that it prints. The first start of a user takes over the values of the
 * profile, and later ones must respect what has changed since. The order of the starts therefore
 * matters, as they share the settings kept in that home.
 */
#include <gmock/gmock.h>

#include "BuildPaths.h"
#include "Program.h"

namespace {

using testing::HasSubstr;
using testing::Not;

// An administrator hides a toolbar and gives a start value; what the user then changes stays.
TEST(Profile, IsAppliedAtTheFirstStart) {
  const ProgramHome home;
  home.folder.Write("site/resources/Profile/Office.xml", "<Styles/>");
  home.folder.Write("site/resources/Profile/Profile.xml", R"(
<Styles xmlns:syp="urn:lyr:templates">
  <Template syp:name="MasterProfile" Target="LYRPAfrMasterProfile">
    <LYRPAfrMasterList>
      <LYRPAfrMasterProfileList Profiles="Office"/>
      <LYRPAfrSettings syp:name="TestToolbar" file="AfrToolbarVisibility" type="int"/>
      <LYRPAfrPreferences syp:name="FrameWidth" file="FrameGeneral" type="int" default="700"/>
      <LYRPAfrSettings syp:name="FrameHeight" file="FrameGeneral" type="length"/>
    </LYRPAfrMasterList>
  </Template>
  <Template syp:name="Office" Target="LYRPAfrProfile">
    <LYRPAfrVariableList>
      <LYRPAfrVariable vname="TestToolbar" default="1"/>
      <LYRPAfrVariable vname="FrameWidth"/>
      <LYRPAfrVariable vname="FrameHeight" default="500"/>
    </LYRPAfrVariableList>
  </Template>
</Styles>)");
  const std::string site = ";" + home.folder.path + "/site";
  const std::vector<std::string> variables = {
      "LYRInstallPath=" DRAVO_SOURCE_DIR "/app" + site,
      "LYRMsgCatalogPath=" DRAVO_SOURCE_DIR "/app/resources/msgcatalog" + site + "/resources/msgcatalog",
      "LYRReferenceSettingPath=" + home.folder.path + "/site", "LYRPAfrDefaultProfile=Office"};
  const auto start = [&](std::vector<std::string> words) {
    // Every start gets its own words between these, then reports and exits by itself.
    words.insert(words.begin(), "-ZazEdods");
    words.insert(words.end(), {"-e", "Report", "-e", "FileExit"});
    const ProgramResult result = home.Run(words, variables);
    EXPECT_EQ(result.code, 0);
    EXPECT_EQ(result.err, "");
    return result.out;
  };
  start({"-admin"});  // a start of the administrator does not count as the first start of the users
  const std::string first = start({});
  EXPECT_THAT(first, Not(HasSubstr("TestToolbar@")));
  // Office gives no value for FrameWidth, so the 700 of the master list counts. Its 500 for
  // FrameHeight does not arrive.
  EXPECT_THAT(first, HasSubstr("700x700")) << "the variable that cannot be applied is left out";
  EXPECT_THAT(home.folder.Read(".config/Dravo/UserProfilePreferences.json"), HasSubstr("FrameHeight"));
  // If the profile were applied again, the next start would report a width of 700 instead of 800.
  start({"-e", "Place", "10,10,800,600"});
  EXPECT_THAT(start({}), HasSubstr("800x600"));
}

}  // namespace
