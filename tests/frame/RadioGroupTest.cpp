/*
 * Checks that a radio group keeps at most one of its headers on, and that an
 * LYRAfrMigrationRadioGroup and the LYRFrmRadioHeader it names agree whichever of them is changed.
 * The fixture builds both over the same three headers, and State() puts what they answer into one
 * string. Tests cause an event, mostly through After(), which also answers the log of the commands
 * that were made, and then compare the log, State() or the buttons.
 */
#include "BarTest.h"
#include "LYRAfrAccessChangedNotification.h"
#include "LYRAfrAvailabilityMode.h"
#include "LYRAfrRadioGroup.h"
#include "LYRCheckHeader.h"
#include "LYRDlgButtons.h"
#include "LYRFrmCheckHeader.h"
#include "LYRFrmLayout.h"
#include "LYRFrmRadioHeader.h"
#include "LYRPalette.h"
#include "LYRSYP.h"
#include "LYRSYPCollections.h"

namespace {

class RadioGroupTest : public BarTest {
 protected:
  // Wire and Shaded start a command that ends as soon as it is made, so what stays on is the
  // header and not a running command. Hidden is a check header without a command, which is why its
  // steps log nothing.
  RadioGroupTest() {
    for (const char* id : {"Wire", "Shaded"})
      MakeHeader(id, "BackgroundRecordingCommand", id)->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck);
    (new LYRCheckHeader("Hidden"))->SetAvailability(~0u, 1);
    auto* old = new LYRFrmRadioHeader("Old");
    auto* group = new LYRAfrMigrationRadioGroup("Group", "Old");
    // Both get the same IDs in the same order, so item 3 of the old header, counted from 1, is
    // Hidden in the group too.
    for (const char* id : {"Wire", "Shaded", "Hidden"}) old->AddItem(id), group->AddItem(LYRString(id));
    group->SetNoUncheck(1);
  }
  void Available(const char* id, bool available) { table.GetHeader(id, 0)->SetAvailable(available); }
  // The members that are on, then the active one of the group and the selected one of the LYRFrmRadioHeader: "Wire (Wire, Wire)".
  static std::string State() {
    // The lookup goes through the current list and not through table, so the same function reads a
    // copied table once that is current.
    auto* group = static_cast<LYRAfrRadioGroup*>(LYRCommandHeader::GetHeaderFromList("Group", 0));
    std::string state;
    group->InitToFirst();
    while (LYRCommandHeader* member = group->Next())
      if (member->IsSwitchedOn()) state += std::string(member->GetID()) + " ";
    const char* active = group->GetActiveCmdHdr() ? group->GetActiveCmdHdr()->GetID() : "none";
    auto* old = static_cast<LYRFrmRadioHeader*>(LYRCommandHeader::GetHeaderFromList("Old", 0));
    return state + "(" + active + ", " + old->GetSelectedHeader().CastToCharPtr() + ")";
  }
};

TEST_F(RadioGroupTest, OneMemberIsOn) {
  const auto views = MakeContainer("Views", {"Wire", "Shaded", "Hidden"});
  views->AddView(new LYRPalette(0, LYRCmdContainer::Top));
  views->FillViews(window);
  // The ID is copied, for the step runs after this lambda has returned; the button is looked up at
  // that time.
  const auto click = [&](const char* id) { return [&, id] { Click(WidgetOf(views.Get(), id)); }; };
  const auto start = [](const char* id) { return [id] { LYRCommandHeader::StartCommand(LYRString(id)); }; };
  const auto choose = [](int item) {
    return [item] { static_cast<LYRFrmRadioHeader*>(LYRCommandHeader::GetHeaderFromList("Old", 0))->SetSelected(item, 1); };
  };
  // The steps build on one another, so their order matters. An empty log means that no command was
  // made, as when Shaded is clicked while it is on. Wire stays unavailable from its step on, and
  // starting it must not switch Hidden off.
  const struct {
    const char* deed;
    std::function<void()> event;
    const char *log, *state;
  } steps[] = {
      {"at first", [] {}, "", "(none, Wire)"},
      {"click", click("Shaded"), "made (Shaded) LYRAfrCheckState=1", "Shaded (Shaded, Shaded)"},
      {"a check header", click("Hidden"), "", "Hidden (Hidden, Hidden)"},
      {"again: it stays on", click("Hidden"), "", "Hidden (Hidden, Hidden)"},
      {"back", click("Shaded"), "made (Shaded) LYRAfrCheckState=1", "Shaded (Shaded, Shaded)"},
      {"again", click("Shaded"), "", "Shaded (Shaded, Shaded)"},
      {"again, by its shortcut", start("Shaded"), "", "Shaded (Shaded, Shaded)"},
      {"in the old header", choose(1), "made (Wire) LYRAfrCheckState=1", "Wire (Wire, Wire)"},
      {"again there", choose(1), "", "Wire (Wire, Wire)"},
      {"a check header there", choose(3), "", "Hidden (Hidden, Hidden)"},
      {"again, by its shortcut", start("Hidden"), "", "Hidden (Hidden, Hidden)"},
      {"one that is unavailable", [&] { Available("Wire", false), start("Wire")(); }, "", "Hidden (Hidden, Hidden)"},
      {"back", click("Shaded"), "made (Shaded) LYRAfrCheckState=1", "Shaded (Shaded, Shaded)"},
      {"the active one, unavailable", [&] { Available("Shaded", false), start("Shaded")(); }, "", "Shaded (Shaded, Shaded)"},
  };
  for (const auto& [deed, event, log, state] : steps) {
    EXPECT_EQ(After(event), log) << deed;
    EXPECT_EQ(State(), state) << deed;
    for (const char* id : {"Wire", "Shaded", "Hidden"})
      EXPECT_EQ(static_cast<LYRDlgCheckButton*>(WidgetOf(views.Get(), id))->GetState() == LYRDlgCheckOn,
                table.GetHeader(id, 0)->IsSwitchedOn())
          << deed << ": " << id;
  }
}

TEST_F(RadioGroupTest, AClickDoesNotEndTheCommandThatIsOn) {
  // This command is exclusive and goes on running, unlike those of the fixture, so ending it would
  // show in the log.
  LYRCommandHeader* draw = MakeHeader("Draw", "RecordingCommand", "Draw");
  auto* group = static_cast<LYRAfrRadioGroup*>(table.GetHeader("Group", 0));
  group->AddItem(draw);
  const auto views = MakeContainer("Views", {"Draw"});
  views->AddView(new LYRPalette(0, LYRCmdContainer::Top));
  views->FillViews(window);
  auto* button = static_cast<LYRDlgCheckButton*>(WidgetOf(views.Get(), "Draw"));
  After([&] { Click(button); });
  // The order matters: with true the click must leave the command running, so that with false
  // there is still one to end. Then the log is no longer empty, the command state is 0 and the
  // button is off.
  for (const bool staysOn : {true, false}) {
    group->SetNoUncheck(staysOn);
    EXPECT_EQ(After([&] { Click(button); }) == "", staysOn);
    EXPECT_EQ(draw->GetCmdState(), int(staysOn));
    EXPECT_EQ(button->GetState() == LYRDlgCheckOn, staysOn);
  }
}

TEST_F(RadioGroupTest, AMemberMayBeOnFromTheBeginning) {
  for (LYRCheckHeader* first : {new LYRCheckHeader("First"), static_cast<LYRCheckHeader*>(new LYRFrmCheckHeader("Framed"))}) {
    first->SetAvailability(~0u, 1);
    auto* group = new LYRAfrRadioGroup(LYRString("GroupOf") + first->GetID());
    // The ID is chosen before the member joins; once added, the member is on without a click.
    group->InitSelectedHdr(first->GetID());
    group->AddItem(first);
    EXPECT_TRUE(first->IsChecked());
    group->SetNoUncheck(1);
    first->StartCommand();
    EXPECT_TRUE(first->IsChecked());
    group->SetNoUncheck(0);
    first->StartCommand();
    EXPECT_FALSE(first->IsChecked());
  }
}

TEST_F(RadioGroupTest, ACopiedTableHasAGroupOfItsOwn) {
  After([&] { table.GetHeader("Shaded", 0)->StartCommand(); });
  // Shaded is on when the copy is made, so the copy has to bring that state along, and later
  // changes in it must not reach table.
  LYRCommandHeaderList copy(table, 1);
  LYRCommandHeaderList::SetCurrentList(&copy);
  EXPECT_EQ(State(), "Shaded (Shaded, Shaded)");
  static_cast<LYRFrmRadioHeader*>(copy.GetHeader("Old", 0))->SetSelected(1, 0);
  EXPECT_EQ(State(), "Wire (Wire, Wire)");
  LYRCommandHeaderList::SetCurrentList(&table);
  EXPECT_EQ(State(), "Shaded (Shaded, Shaded)");
}

TEST_F(RadioGroupTest, FollowsAnOldHeaderThatAWorkbenchBrings) {
  LYRFrmLayout* layout = new LYRFrmLayout(window);
  auto* group = new LYRAfrMigrationRadioGroup("Late", "Workbench's");
  for (const char* id : {"Wire", "Shaded"}) group->AddItem(LYRString(id));
  group->SetActiveCmdHdr(LYRString("Wire"));
  auto* old = new LYRFrmRadioHeader("Workbench's");
  for (const char* id : {"Wire", "Shaded"}) old->AddItem(id);
  // Item 2 is Shaded, but the group made earlier stays at Wire until the change of workbench is
  // announced; from then on it follows at once.
  old->SetSelected(2, 0);
  EXPECT_STREQ(group->GetActiveCmdHdr()->GetID(), "Wire");
  LYRFrmLayout::AnnounceOnLayout(LYRWorkbenchChanged::ClassName());
  EXPECT_STREQ(group->GetActiveCmdHdr()->GetID(), "Shaded");
  old->SetSelected(1, 0);
  EXPECT_STREQ(group->GetActiveCmdHdr()->GetID(), "Wire");
  LYRCommandDeletion(layout);
}

TEST_F(RadioGroupTest, TakesMembersFromATemplate) {
  const LYRHandle<LYRAfrRadioGroup> group = LYRSYP::Create("LYRAfrRadioGroup");
  group->Initialize("Declared", "", "");
  LYRSYP::SetText(group.Get(), "NoUncheck", "1");
  const auto member = LYRNew<LYRCommandHeader>();
  member->SetID("Member");
  const LYRISYPCollection_var items = group;
  ASSERT_TRUE(items);
  EXPECT_EQ(items->Append(member), S_OK);
  // A header without an ID is refused, and the list below still holds Member alone.
  EXPECT_NE(items->Append(LYRNew<LYRCheckHeader>()), S_OK);
  EXPECT_EQ(group->GetHdrList(), LYRListValLYRString({"Member"}));
  EXPECT_EQ(table.GetHeader("Member", 0)->GetRGID(), "Declared");
  EXPECT_FALSE(table.GetHeader("Member", 0)->GetAvailability(LYRAfrAvailabilityMode::ReviewMode)) << "nobody said so";
  EXPECT_EQ(group->GetNoUncheck(), 1);
}

}  // namespace
