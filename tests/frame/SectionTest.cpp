#include <gtest/gtest.h>

#include "AccessTree.h"
#include "LYRAfrAccessFactory.h"
#include "LYRAfrAccessServices.h"
#include "LYRAfrLevels.h"
#include "LYREnvironment.h"
#include "RunningFrame.h"

namespace {

class SectionTest : public testing::Test {
 protected:
  SectionTest() {
    LYRAfrSetLevel("ActionBarV2", 1);
    LYRPutEnv("ACTIONBAR_V2=1");
    Show("Empty{group{}} Draw{group{Line}} Measure{group{Length}}");
  }
  ~SectionTest() override {
    frame->RemoveChild("AfrActionBarCtn");
    LYRPutEnv("ACTIONBAR_V2=");
    LYRResetFrameitf();
  }
  void Show(const char* sections) {
    frame->RemoveChild("AfrActionBarCtn");
    auto* root = new LYRCmdContainer("AfrActionBarCtn", LYRCmdAccess::Code);
    root->SetChild(AccessTree::ReadChain(sections));
    for (LYRCmdAccess* section = root->GetChild(); section; section = section->GetNext())
      section->SetRepresentationType("AfrActionBarSection");
    frame->AddChild(root);
  }
  static std::string Open() {
    LYRListValLYRString names;
    LYRAfrAccessFactory::LYRAfrGetActiveSections(names);
    std::string text;
    for (const LYRString& name : names) text += name.CastToCharPtr() + std::string(" ");
    return text;
  }
  const RunningFrame frame;
};

TEST_F(SectionTest, OneThatHoldsCommandsIsOpen) {
  EXPECT_EQ(Open(), "");
  LYRAfrAccessServices::EnsureOneActiveSection();
  EXPECT_EQ(Open(), "Draw ");
  LYRAfrAccessFactory::LYRAfrSetActiveSection("Measure");
  EXPECT_EQ(Open(), "Draw Measure ");
  LYRAfrAccessServices::EnsureOneActiveSection();
  EXPECT_EQ(Open(), "Draw Measure ");
  LYRAfrAccessServices::ResetActivePinnedStateOfSections();
  EXPECT_EQ(Open(), "Draw ");
}

TEST_F(SectionTest, TheUsersChoiceComesBack) {
  LYRAfrAccessServices::ApplyStatePreferencesOnABSections("Global");
  EXPECT_EQ(Open(), "Draw ");
  LYRAfrAccessFactory::LYRAfrSetActiveSection("Measure");
  static_cast<LYRCmdContainer*>(LYRAfrAccessServices::GetActionBarRootContainer()->GetChild("Draw"))->SetActive(0);
  Show("Draw{group{Line}} Measure{group{Length}}");
  EXPECT_EQ(Open(), "");
  LYRAfrAccessServices::ApplyStatePreferencesOnABSections("Global");
  EXPECT_EQ(Open(), "Measure ");
}

}  // namespace
