/*
 * Checks how the frame loads the add-ins of a workshop by the name of their interface. Two test
 * add-ins each bring a toolbar under the workshop handed to GetAddins, so the children of that
 * workshop tell which were loaded and in which order. Catalogs written for each case switch
 * add-ins off or let in a few. One of them can also be made to throw, by a static name that a test
 * must set back.
 */
#include <stdexcept>

#include "FrameTest.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "PrintTexts.h"
#include "TestCatalogs.h"

namespace {

class LYRITestAddin : public LYRIAfrAddin {};
LYR_INTERFACE(LYRITestAddin)

// An add-in with a toolbar of its name, whose anchor is the toolbar of the other add-in: it wants to stand before that one.
class TestAddin : public LYRITestAddin {
 public:
  TestAddin(const char* name, const char* other) : _name(name), _other(other) {}
  void CreateCommands() override {
    if (failing == _name) throw std::runtime_error("as asked");
  }
  LYRCmdAccess* CreateToolbars() override {
    auto* toolbar = new LYRCmdContainer(_name, LYRCmdAccess::Code);
    // The two add-ins name each other as anchor, so both wishes cannot be met. Loading must still
    // come to an end.
    toolbar->SetAnchorName(_other);
    return toolbar;
  }
  static inline LYRString failing;

 private:
  const LYRString _name, _other;
};
class FirstAddin : public TestAddin {
  LYR_CLASS(FirstAddin)
 public:
  FirstAddin() : TestAddin("First", "Second") {}
};
LYR_DEFINE_EXTENSION(FirstAddin, LYRITestAddin, "First")
LYR_ADAPTER(LYRITestAddin, FirstAddin)
class SecondAddin : public TestAddin {
  LYR_CLASS(SecondAddin)
 public:
  SecondAddin() : TestAddin("Second", "First") {}
};
LYR_DEFINE_EXTENSION(SecondAddin, LYRITestAddin, "Second")
LYR_ADAPTER(LYRITestAddin, SecondAddin)

TEST_F(FrameTest, CatalogsDecideWhichAddinsAreLoaded) {
  // Rows name a catalog, its text and the toolbars expected. Under "Restricted" an add-in needs a
  // line of its own with True, so Second is loaded and First is not.
  const struct {
    const char *catalog, *text, *loaded;
  } cases[] = {
      {"Unrelated", "", "Second First "},  // each is the other's anchor: Second has moved before First, and stays
      {"Tests_GlobalConfig", "Addins.LYRITestAddin = FALSE", ""},
      {"Tests_GlobalConfig", "Addins.BoxWorkshop = False", ""},
      {"Tests_GlobalConfig", "Addins.LYRITestAddin = Restricted\nAddins.LYRITestAddin.Second = True", "Second "},
      {"First", "EnvVarCondition = NO_SUCH_VARIABLE", "Second "},
      {"First", "EnvVarCondition = HOME", "Second First "},
  };
  for (const auto& row : cases) {
    TestCatalogs catalogs;
    catalogs.Write((row.catalog + std::string(".rsc")).c_str(), row.text);
    const auto workshop = LYRNew<LYRCmdWorkshop>("BoxWorkshop", LYRCmdAccess::Code);
    frame()->GetAddins("BoxWorkshop", "LYRITestAddin", workshop.Get(), nullptr);
    LYRString loaded;
    for (LYRCmdAccess* toolbar = workshop->GetChild(); toolbar; toolbar = toolbar->GetNext()) loaded += toolbar->GetName() + " ";
    EXPECT_EQ(loaded, row.loaded) << row.catalog << ": " << row.text;
  }
}

TEST_F(FrameTest, AnAddinThatFailsIsNamedAndTheOthersAreLoaded) {
  TestAddin::failing = "First";
  const auto workshop = LYRNew<LYRCmdWorkshop>("BoxWorkshop", LYRCmdAccess::Code);
  testing::internal::CaptureStderr();
  frame()->GetAddins("BoxWorkshop", "LYRITestAddin", workshop.Get(), nullptr);
  // The name is static, so it is cleared before anything is expected.
  TestAddin::failing = "";
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "Error in First: as asked\n");
  EXPECT_TRUE(workshop->GetChild("Second"));
  // The exception must not leave the frame in the middle of building an access: it is back at
  // "Global".
  EXPECT_EQ(frame()->GetAccessUnderConstruction(), "Global");
}

}  // namespace
