/*
 * Checks which sections of the action bar are open, and how that is chosen, saved, brought back
 * and shown. The fixture hangs a container named AfrActionBarCtn with test sections into a running
 * frame; tests change it through the access services or directly and often read the outcome with
 * Open(). Show() can replace the bar in the middle of a test, so that what comes back must have
 * been saved outside the old objects. The last test merges containers that do not belong to the
 * frame.
 */
#include <gtest/gtest.h>

#include "AccessTree.h"
#include "LYRAfrAccessFactory.h"
#include "LYRAfrAccessServices.h"
#include "LYRAfrFlags.h"
#include "LYRAfrFrameServices.h"
#include "LYRAfrLevels.h"
#include "LYRAfrModelView.h"
#include "LYRCAfrPlayer.h"
#include "LYRCmdWorkbench.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRScopedValue.h"
#include "LYRSYP.h"
#include "RunningFrame.h"
#include "TestCatalogs.h"

namespace {

class SectionTest : public testing::Test {
 protected:
  // The member frame is built before this body runs, so there is a frame for the bar. The level
  // and the variable are set before the sections are made.
  SectionTest() {
    LYRAfrSetLevel("ActionBarV2", 1);
    LYRPutEnv("ACTIONBAR_V2=1");
    Show("Empty{group{}} Draw{group{Line}} Measure{group{Length}}");
  }
  // This body runs before the frame is destroyed, so the bar can still be taken out of it. The
  // variable belongs to the process and would otherwise reach later tests.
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
  // Empty comes first but holds no command, so Draw is opened. With a section open already, the
  // second call below changes nothing.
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
  // Closes Draw, so that the saved choice differs from what is opened without one.
  static_cast<LYRCmdContainer*>(LYRAfrAccessServices::GetActionBarRootContainer()->GetChild("Draw"))->SetActive(0);
  LYRAfrAccessServices::SaveSectionStates();
  Show("Draw{group{Line}} Measure{group{Length}}");
  EXPECT_EQ(Open(), "");
  LYRAfrAccessServices::ApplyStatePreferencesOnABSections("Global");
  EXPECT_EQ(Open(), "Measure ");
}

class ExpansionEar : public LYRBaseUnknown {
 public:
  void OnEvent(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ++heard; }
  int heard = 0;
};

TEST_F(SectionTest, AddOnsHideAndFollowTheBar) {
  LYRCmdContainer* root = LYRAfrAccessServices::GetActionBarRootContainer();
  // The path is section, group, starter; the group of Empty has no child and is passed over.
  for (LYRCmdAccess* section = root->GetChild(); section; section = section->GetNext())
    if (LYRCmdAccess* starter = section->GetChild()->GetChild()) static_cast<LYRCmdStarter*>(starter)->SetCommand("Undo");
  root->SetRepresentationType("ProtoActionBarMain2");
  root->GenericRepCreation(frame->GetApplicationDocument());
  EXPECT_TRUE(LYRAfrIsActionBarExpanded());
  ExpansionEar ear;
  const LYRCallback id =
      LYRAfrRegisterToActionBarExpandStateChanged(&ear, static_cast<LYRSubscriberMethod>(&ExpansionEar::OnEvent));
  // The bar was expanded before and still is, so there is nothing to announce. Closing Measure
  // then collapses the bar, which is heard once.
  LYRAfrAccessFactory::LYRAfrSetActiveSection("Measure");
  EXPECT_EQ(ear.heard, 0) << "another one is open now";
  static_cast<LYRCmdContainer*>(root->GetChild("Measure"))->SetActive(0);
  EXPECT_EQ(ear.heard, 1);
  EXPECT_FALSE(LYRAfrIsActionBarExpanded());
  LYRAfrUnregisterToActionBarExpandStateChanged(&ear, id);
  LYRAfrAccessFactory::LYRAfrSetActiveSection("Draw");
  EXPECT_EQ(ear.heard, 1);

  EXPECT_TRUE(LYRAfrIsActionBarDisplayed());
  LYRAfrShowActionBar(false);
  EXPECT_FALSE(LYRAfrIsActionBarDisplayed());
  EXPECT_EQ(root->GetModelView()->GetWidget()->GetVisibility(), LYRDlgHidden);
  root->GenericRepDeletion();
}

// The catalogs of the workbench and the workshop can hide sections and groups of the action bar.
TEST_F(SectionTest, WorkbenchesDoWithoutSectionsAndGroups) {
  LYRAfrSetLevel("Look", 1);
  TestCatalogs catalogs;
  frame->SetCurrentWorkshop("BoxWorkshop");
  // The name is read once the workshop is set, for it gives the catalog file to write: the name
  // plus ".rsc".
  const std::string workbench = LYRFrmContext::GetContext()->GetWorkbenchName().CastToCharPtr();
  LYRCmdContainer* root = LYRAfrAccessServices::GetActionBarRootContainer();
  // Makes Measure belong to the workshop, so rules under Toolbars.BoxWorkshop concern it and those
  // under Toolbars.Global concern Empty and Draw. The clone is made afterwards and shares this.
  root->GetChild("Measure")->MakeLocal(LYRCmdAccess::Workshop, 1);
  auto* changed = static_cast<LYRCmdContainer*>(root->GetChild("Measure")->Clone(1));
  changed->SetPersistence(LYRCmdAccess::User);  // a copy that the user has changed stands before its original
  root->InsertBefore(changed, root->GetChild("Measure"));
  const struct {
    std::string catalog;
    const char *rules, *left;
  } cases[] = {
      {workbench, "", "Empty Draw Measure Measure "},
      {workbench, "Toolbars.Global = False", "Measure Measure "},
      {"BoxWorkshop", "Toolbars.BoxWorkshop = False", "Empty Draw "},
      {"BoxWorkshop", "Toolbars.Global = Restricted\nToolbars.Global.Draw = False", "Empty Measure Measure "},
      {workbench, "Toolbars.BoxWorkshop = Restricted\nToolbars.BoxWorkshop.Measure = False", "Empty Draw "},
      {"BoxWorkshop", "CommandAccess.Draw = False", "Empty Measure Measure "},
  };
  for (const auto& [catalog, rules, left] : cases) {
    // Both catalogs are emptied first, or the rule of the former case would still hold when the
    // next one writes the other file.
    catalogs.Write((workbench + ".rsc").c_str(), "");
    catalogs.Write("BoxWorkshop.rsc", "");
    catalogs.Write((catalog + ".rsc").c_str(), rules);
    std::string shown;
    for (LYRCmdAccess* section = root->GetChild(); section; section = section->GetNext()) {
      if (section->GenericRepCreation(frame->GetApplicationDocument()))
        shown += section->GetName().CastToCharPtr() + std::string(" ");
      section->GenericRepDeletion();
    }
    EXPECT_EQ(shown, left) << catalog << ": " << rules;
  }
}

TEST_F(SectionTest, ThePlayerHasAChoiceOfItsOwn) {
  LYRAfrSetLevel("LYRSYPProject_PLAYER_AB", 1);
  auto* player = new LYRCAfrPlayer;
  player->SetName("AfrPlayerContainer");
  LYRAfrAccessServices::GetActionBarRootContainer()->AddChild(player);
  frame->SetCurrentWorkshop("BoxWorkshop");
  ASSERT_FALSE(LYRFrmContext::GetContext()->GetWorkbenchName().IsEmpty());
  // Opens the named section, closes the other and saves, as the state to be found again.
  const auto leave = [](const char* open) {
    for (const char* name : {"Draw", "Measure"}) {
      auto* section = static_cast<LYRCmdContainer*>(LYRAfrAccessServices::GetActionBarRootContainer()->GetChild(name));
      section->SetActive(LYRString(name) == open);
    }
    LYRAfrAccessServices::SaveSectionStates();
  };
  LYRSYP::Set(player, "Visibility", 0);
  leave("Draw");
  LYRSYP::Set(player, "Visibility", 1);
  leave("Measure");
  // Changing the visibility is enough to bring the choice back: 0 gives Draw, saved while the
  // player was hidden, and 1 gives Measure.
  LYRSYP::Set(player, "Visibility", 0);
  EXPECT_EQ(Open(), "Draw ");
  LYRSYP::Set(player, "Visibility", 1);
  EXPECT_EQ(Open(), "Measure ");
}

TEST_F(SectionTest, ThoseOfAWorkbenchJoinTheBar) {
  LYRAfrSetLevel("Look", 1);
  const LYRScopedValue inserting(_insertingWorkbenchToolbars, true);
  const auto workbench = LYRNew<LYRCmdWorkbench>("Workbench", LYRCmdAccess::Code);
  workbench->SetChild(AccessTree::ReadChain("First{group{a}} Second{group{b}} +Mine{group{c}}"));
  for (LYRCmdAccess* section = workbench->GetChild(); section; section = section->GetNext())
    section->SetRepresentationType("AfrActionBarSection");
  const auto target = AccessTree::Read("Toolbar{d}");
  target->AddChild(new LYRCmdContainer("AfrActionBarCtn", LYRCmdAccess::Code));
  auto* bar = static_cast<LYRCmdContainer*>(target->GetChild("AfrActionBarCtn"));
  bar->SetChild(AccessTree::ReadChain("Old{group{e}}"));
  target->Merge(workbench.Get(), 0);
  std::string order;
  for (LYRCmdAccess* section = bar->GetChild(); section; section = section->GetNext())
    order += section->GetName().CastToCharPtr() + std::string(" ");
  // First and Second go before Old, and Mine, which was written with a plus, goes after it. The
  // two children of target are d and the bar, so no section landed beside the bar.
  EXPECT_EQ(order, "First Second Old Mine ");
  EXPECT_EQ(target->GetNumberOfChildren(), 2);
}

}  // namespace
