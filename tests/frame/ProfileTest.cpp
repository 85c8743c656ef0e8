/*
 * Checks how profiles are listed, how their values reach the settings, and how failures are
 * reported. Each test writes XML files below the install path and then calls the services. The
 * text has two halves: Master lists the profiles and the items that say where and as what type a
 * setting is stored, and Profile gives the variables with their values. An item and a variable
 * meet by name. ProfileTest points LYRInstallPath at its own files for the life of a test.
 */
#include "LYRAfrFrameInterfaces.h"
#include "LYRDlgNotify.h"
#include "LYRPAfrProfileServices.h"
#include "LYRSettingRepository.h"
#include "ShippedFiles.h"

namespace {

// Shared by the whole process and not reset between tests. ReportsWhatFailed expects 0 at first,
// so no other test may run the step before it.
int stepsDone;
class CountingStep : public LYRIProfile {
  LYR_CLASS(CountingStep)
 public:
  HRESULT Apply() override {
    ++stepsDone;
    return S_OK;
  }
};
// The item Step in ReportsWhatFailed finds this class by its name with UP_ in front.
LYR_DEFINE_EXTENSION(CountingStep, LYRIProfile, "UP_Step")
LYR_ADAPTER(LYRIProfile, CountingStep)

class ProfileTest : public ShippedFiles {
 protected:
  // _installed is initialized before this body runs, so it still holds the value from outside.
  ProfileTest() { setenv("LYRInstallPath", files.path.c_str(), 1); }
  ~ProfileTest() override {
    if (_installed.empty())
      unsetenv("LYRInstallPath");
    else
      setenv("LYRInstallPath", _installed.c_str(), 1);
  }

  // Writes the same text to two folders, so that the result does not depend on which of them is
  // read.
  void WriteProfile(const std::string& name, const std::string& templates) const {
    const std::string text = "<Styles xmlns:syp='urn:lyr:templates'>" + templates + "</Styles>";
    files.Write(("1/Profile/" + name + ".xml").c_str(), text);
    files.Write(("resources/Profile/" + name + ".xml").c_str(), text);
  }
  static std::string Master(const std::string& profiles, const std::string& items = "") {
    return "<Template syp:name='MasterProfile' Target='LYRPAfrMasterProfile'><LYRPAfrMasterList>"
           "<LYRPAfrMasterProfileList Profiles='" +
           profiles + "'/>" + items + "</LYRPAfrMasterList></Template>";
  }
  static std::string Profile(const std::string& name, const std::string& variables) {
    return "<Template syp:name='" + name + "' Target='LYRPAfrProfile'><LYRPAfrVariableList>" + variables +
           "</LYRPAfrVariableList></Template>";
  }

  LYRPAfrProfileServices services;

 private:
  const std::string _installed = getenv("LYRInstallPath") ? getenv("LYRInstallPath") : "";
};

TEST_F(ProfileTest, ListsWhatIsInstalled) {
  // Empty names and Missing, which has no file, drop out, and so does the path, although it leads
  // to a real file. An empty list gives Default with E_FAIL, while a list with only Missing gives
  // no names and S_OK.
  const struct {
    const char *declared, *listed;
    HRESULT rc;
  } cases[] = {{"Office;Workshop;", "Office Workshop", S_OK},
               {";Office;;Missing;../Profile/Office", "Office", S_OK},
               {"Missing", "", S_OK},
               {"", "Default", E_FAIL}};
  WriteCatalog("General.msg", "Profile.Default = Default\n");
  WriteProfile("Office", "");
  WriteProfile("Workshop", "");
  for (const auto& row : cases) {
    WriteProfile("Profile", Master(row.declared));
    LYRListValLYRUnicodeString names;
    EXPECT_EQ(services.GetProfileList(names), row.rc) << row.declared;
    EXPECT_EQ(Joined(names), row.listed) << row.declared;
  }
}

// A value is written to the setting, and with the type, that the element of its variable names.
TEST_F(ProfileTest, WritesEachType) {
  // Type names are matched with their case, so Boolean fails. A number is read as far as it goes:
  // 1,5 gives 1, but twelve has no digits and fails. 40000 does not fit a short and wraps to 40000
  // - 65536 = -25536, and a char keeps the code of its first letter, 121 for y.
  const struct {
    const char *type, *value, *read;  // read: as a double or a text; null: it fails
  } cases[] = {{"boolean", "false", "0"},  {"boolean", "true", "1"},        {"int", "-12", "-12"},   {"int", "twelve", nullptr},
               {"int", " +5", "5"},        {"uint", "3000000000", "3e+09"}, {"uint", "-1", nullptr}, {"float", "1.5", "1.5"},
               {"float", "1,5", "1"},      {"double", "1e-3", "0.001"},     {"long", "7", "7"},      {"short", "40000", "-25536"},
               {"text", "Größe", "Größe"}, {"textUS", "Größe", "Größe"},    {"char", "yes", "121"},  {"integer", "1", nullptr},
               {"Boolean", "1", nullptr}};
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("Shop");
  for (const char* kind : {"LYRPAfrSettings", "LYRPAfrPreferences"}) {
    for (const auto& row : cases) {
      // Without this, a row that fails would read the value of the row before, and not "absent".
      settings->DeleteAttr("Size");
      WriteProfile("Profile",
                   Master("Profile", std::string("<") + kind + " syp:name='Size' file='Shop' type='" + row.type + "'/>") +
                       Profile("Profile", std::string("<LYRPAfrVariable vname='Size' default='") + row.value + "'/>"));
      LYRDlgNotifyAnswer box(1);
      // A bad value does not fail the call; the box tells of it.
      EXPECT_EQ(services.ApplyProfile("Profile", 0, 0), S_OK);
      const LYRUnicodeString read = settings->IsPresent("Size", "double")
                                        ? LYRUnicodeString::BuildFromNum(settings->Get("Size", 0.0))
                                        : settings->Get("Size", LYRUnicodeString("absent"));
      EXPECT_EQ(read, row.read ? row.read : "absent") << row.type << " " << row.value;
      EXPECT_EQ(box.shown.Size(), row.read ? 0 : 1) << row.type << " " << row.value;
    }
  }
}

TEST_F(ProfileTest, ChoosesTheNearestValue) {
  // The variable goes before the item, and in each the platform goes before the default. In the
  // third row the variable has a value for linux_a64 only, so win_b64 of the item gives 3.
  const struct {
    const char *variable, *item, *chosen;
  } cases[] = {{"win_b64='1' default='2'", "win_b64='3' default='4'", "1"},
               {"linux_a64='1' default='2'", "win_b64='3' default='4'", "2"},
               {"linux_a64='1'", "win_b64='3' default='4'", "3"},
               {"", "ios='3' default='4'", "4"},
               {"", "", ""}};
  for (const auto& row : cases) {
    WriteProfile("Profile",
                 Master("Profile", std::string("<LYRPAfrSettings syp:name='Size' file='Shop' type='text' ") + row.item + "/>") +
                     Profile("Profile", std::string("<LYRPAfrVariable vname='Size' ") + row.variable + "/>"));
    EXPECT_EQ(services.ApplyProfile("Profile", 1, 1), S_OK);
    EXPECT_EQ(LYRSettingRepository::GetRepository("Shop")->Get("Size", LYRUnicodeString("absent")), row.chosen) << row.variable;
  }
}

// The profile "Office" has a file of its own. Variables that cannot be applied are reported, and the others are applied.
TEST_F(ProfileTest, ReportsWhatFailed) {
  WriteCatalog("General.msg", "Profile.Error.Title = Profile\nProfile.Error.Message = Not applied:\n");
  WriteProfile("Profile", Master("Office"));
  // Nowhere names no file and NoStep has no class behind it, so both fail. Undeclared has no item
  // and is passed over without a report. Size comes last, and shows that the failures do not stop
  // the rest.
  WriteProfile("Office", Master("",
                                "<LYRPAfrSettings syp:name='Nowhere' type='int'/><LYRPAfrIProfile syp:name='Step'/>"
                                "<LYRPAfrIProfile syp:name='NoStep'/><LYRPAfrSettings syp:name='Size' file='Shop' type='int'/>") +
                             Profile("Office",
                                     "<LYRPAfrVariable vname='Nowhere' default='1'/><LYRPAfrVariable vname='Undeclared'/>"
                                     "<LYRPAfrVariable vname='NoStep'/><LYRPAfrVariable vname='Step'/>"
                                     "<LYRPAfrVariable vname='Size' default='5'/>"));
  EXPECT_EQ(services.ApplyProfile("Office", 1, 0), E_FAIL) << "a later start";
  EXPECT_EQ(services.ApplyProfile("Unlisted", 0, 1), E_FAIL);
  EXPECT_EQ(stepsDone, 0);

  LYRDlgNotifyAnswer box(1);
  EXPECT_EQ(services.ApplyProfile("Office", 0, 0), S_OK);
  EXPECT_EQ(stepsDone, 1);
  EXPECT_EQ(LYRSettingRepository::GetRepository("Shop")->Get("Size", 0), 5);
  ASSERT_EQ(box.shown.Size(), 1);
  // This list counts from 1, unlike the array of names below.
  EXPECT_EQ(box.shown[1].text, "Not applied:\nNowhere\nNoStep\n");

  // The failed names and the name of the profile must still be in the settings after a new start.
  StartAgain();
  const LYRSettingRepository* record = LYRSettingRepository::GetRepository("UserProfilePreferences");
  LYRUnicodeString names[3];
  EXPECT_EQ(record->ReadSetting("ErrorList", names, 3), 2);
  EXPECT_EQ(names[1], "NoStep");
  EXPECT_EQ(record->Get("ProfileName", LYRUnicodeString()), "Office");
}

}  // namespace
