/*
 * Takes the frame through changes of workshop, workbench and editor and checks which menus,
 * toolbars and command headers are there afterwards. The tests go from frame() to the current
 * LYRCmdWorkshop and on to its workbenches and containers, or choose entries such as
 * "GoToBoxFaces" in the menu bar. Dump() gives a text that can be compared before and after a
 * switch. Header lists follow the current editor, so the tests that make an editor also close it
 * and let LYRNotifier::Settle() finish the work. Bare and BareTools form a workshop with an add-in
 * but without a workbench, for the test of the message about that.
 */
#include "FrameTest.h"
#include "LYRAfrFrameServices.h"
#include "LYRApplicationDocument.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRFrmToolBar.h"
#include "LYRFrmWindowCommand.h"
#include "LYRPalette.h"
#include "LYRToolWorkbench.h"
#include "LYRWorkbench.h"
#include "PrintTexts.h"
#include "RecordingCommand.h"
#include "TestCatalogs.h"

namespace {

// Holds the level "Look" for the life of one test: the constructor sets it from the test
// parameter, the destructor resets the levels so that the next test starts without it.
struct Look : testing::WithParamInterface<int> {
  Look() { LYRAfrSetLevel("Look", GetParam()); }
  ~Look() { LYRResetFrameitf(); }
};
// The order of the bases matters. Look is constructed before FrameTest, so the level is set before
// the fixture builds anything, and it is destroyed after FrameTest, so the level holds until the
// fixture is gone.
class WorkshopSwitchTest : public Look, public FrameTest {};
// Each TEST_P below runs twice, once with the level "Look" at 0 and once at 2.
INSTANTIATE_TEST_SUITE_P(WithMenuBar, WorkshopSwitchTest, testing::Values(0, 2));

// Each click is in a menu that the switch deletes. The command "Box" runs all the time.
TEST_P(WorkshopSwitchTest, AHundredSwitchesOfTheWorkbenchLeaveNothingBehind) {
  // The workshop opens with the workbench "BoxLines"; the first round of the loop relies on that.
  frame()->SetCurrentWorkshop("BoxWorkshop");
  ASSERT_EQ(frame()->GetCurrentWorkshopName(), "BoxWorkshop");
  LYRApplication::RunEvent([] { LYRCommandHeader::StartCommand("Box"); });
  LYRNotifier::Settle();
  // Empties the log of what starting "Box" has written, so that the check after the loop sees only
  // events that the switches caused.
  EventLog::Take();

  LYRString dumps[2];
  int headers = 0;
  for (int i = 0; i < 100; ++i) {
    // Even rounds go from BoxLines to BoxFaces, odd ones back. So dumps[0] belongs to BoxLines and
    // dumps[1] to BoxFaces, and each round begins in the workbench that the round before chose.
    const LYRString from = i % 2 ? "BoxFaces" : "BoxLines", to = i % 2 ? "BoxLines" : "BoxFaces";
    ASSERT_EQ(LYRFrmContext::GetContext()->GetWorkbenchName(), from);
    // Rounds 0 to 3 overwrite the expected values and so compare them with themselves. What counts
    // later is the dump of round 2 for BoxLines, that of round 3 for BoxFaces, and the header
    // count of round 3; the real comparison starts with round 4.
    if (i < 4) {  // after the fourth switch both workbenches are built, and nothing may change any more
      dumps[i % 2] = Dump();
      headers = LYRCommandHeader::GetHeaderCount(0);
    }
    ASSERT_EQ(Dump(), dumps[i % 2]) << "switch " << i;
    ASSERT_EQ(LYRCommandHeader::GetHeaderCount(0), headers) << "switch " << i;
    // A fatal failure inside a helper leaves just the helper. The macro ends the test here too,
    // instead of going on with a switch that did not happen.
    ASSERT_NO_FATAL_FAILURE(Choose(Find(l_LYRApplicationFrame::GetFrameMenu(), "GoTo" + to)));
  }
  // The running command has heard nothing of a hundred switches, and its header still has the
  // state 1.
  EXPECT_EQ(EventLog::Take(), "");
  EXPECT_EQ(LYRCommandHeader::GetHeaderFromList("Box", 0)->GetCmdState(), 1);

  // Without a workshop the entries "GoToBoxLines" and "GoToBoxFaces" must be gone; a search that
  // finds nothing gives a negative position.
  frame()->SetCurrentWorkshop(nullptr, 0);
  EXPECT_LT(Dump().SearchSubString("GoToBox"), 0) << "nothing of the workshop stays in the menu bar";
}

// In the new look, too, where the frame shows copies of all that are no sections of its bar.
TEST_P(WorkshopSwitchTest, AnExclusiveWorkbenchShowsItsOwnToolbars) {
  frame()->SetCurrentWorkshop("BoxWorkshop");
  LYRCmdWorkshop* workshop = frame()->GetCurrentWorkshop();
  LYRCmdWorkbench* workbench = workshop->GetCurrentWorkbench();
  // Gives the owner a toolbar with one button for "Undo". The button gets its command and the
  // toolbar its view before the owner takes it, so the owner receives a finished toolbar.
  const auto add = [](LYRCmdWorkbench* owner, const char* name) {
    auto* button = new LYRCmdStarter("Undo", LYRCmdAccess::Code);
    button->SetCommand("Undo");
    auto* toolbar = new LYRCmdContainer(name, LYRCmdAccess::Code);
    toolbar->AddChild(button);
    toolbar->AddView(1, LYRCmdContainer::Top);
    toolbar->SetRepresentationType("AfrDialogRepType");
    owner->AddChild(toolbar);
    return toolbar;
  };
  // One toolbar for each level: the frame, the workshop and the workbench BoxLines, which is
  // current here. The last two are made local to their level.
  add(frame(), "OfFrame");
  add(workshop, "OfWorkshop")->MakeLocal(LYRCmdAccess::Workshop, 1);
  add(workbench, "OfWorkbench")->MakeLocal(LYRCmdAccess::Config, 1);
  // The toolbars were added while the workshop was already open. Leaving and entering it again
  // runs a whole switch with them in place.
  frame()->SetCurrentWorkshop("");
  frame()->SetCurrentWorkshop("BoxWorkshop");
  // Indexed by the exclusivity: 0 shows the toolbars of all three owners, 1 those of the workbench
  // alone, 2 those of the workshop and the workbench.
  constexpr const char* kShown[] = {"OfFrame OfWorkshop OfWorkbench ", "OfWorkbench ", "OfWorkshop OfWorkbench "};
  for (int exclusivity = 0; exclusivity < 3; ++exclusivity) {
    workbench->SetToolbarsExclusive(exclusivity);
    // Goes away to BoxFaces and comes back to BoxLines, so that the new exclusivity is applied by
    // entering the workbench it was set on.
    for (const char* name : {"BoxFaces", "BoxLines"}) workshop->SetCurrentWorkbench(name);
    std::string shown;
    // The outer loop fixes the order of the names, whatever the order in which the frame visits
    // its toolbars. A toolbar that is shown twice would put its name into the text twice and fail
    // the comparison.
    for (const char* name : {"OfFrame", "OfWorkshop", "OfWorkbench"}) {
      frame()->ForAllToolbars([&](LYRCmdContainer& toolbar) {
        // A toolbar may have no palette, and a palette no window; both count as not shown.
        const LYRFrmToolBar* window = toolbar.GetPalette() ? toolbar.GetPalette()->GetToolbarFromWeakRef() : nullptr;
        if (toolbar.GetName() == name && window && window->GetVisibility() == LYRDlgShown) shown += name + std::string(" ");
      });
    }
    EXPECT_EQ(shown, kShown[exclusivity]) << exclusivity;
  }
}

// Each editor has headers of its own; the menus and toolbars follow the current one.
TEST_F(FrameTest, EditorsOfOneWorkshopHaveTheirOwnHeaders) {
  // The cast says which constructor is meant, as a bare nullptr has no type of its own. The
  // editors are made without a document.
  LYRFrmEditor* editors[] = {new LYRFrmEditor(static_cast<LYRDocument*>(nullptr)),
                             new LYRFrmEditor(static_cast<LYRDocument*>(nullptr))};
  // The editor must become current before the workshop is set, because the header that is looked
  // up afterwards is the one in the list of the current editor.
  const auto enter = [this](LYRFrmEditor* editor) {
    LYRFrmEditor::SetCurrentEditor(editor);
    frame()->SetCurrentWorkshop("BoxWorkshop");
    return LYRCommandHeader::GetHeaderFromList("Box", 0);
  };
  LYRCommandHeader* first = enter(editors[0]);
  LYRCommandHeader* second = enter(editors[1]);
  ASSERT_TRUE(first && second);
  EXPECT_NE(first, second);
  // Coming back finds the very same header, not a new one with the same name. Pointers are
  // compared for that reason.
  EXPECT_EQ(enter(editors[0]), first);
  // The workshop is already the current one of this editor, and the answer 0 tells that nothing
  // was switched.
  EXPECT_EQ(frame()->SetCurrentWorkshopFromContext("BoxWorkshop"), 0) << "nothing to do";

  // Closing the first editor must leave the headers and the menu of the second intact: its header
  // is still the same, and its menu entry still switches the workbench.
  editors[0]->Close();
  LYRNotifier::Settle();
  EXPECT_EQ(enter(editors[1]), second);
  Choose(Find(l_LYRApplicationFrame::GetFrameMenu(), "GoToBoxFaces"));
  EXPECT_EQ(LYRFrmContext::GetContext()->GetWorkbenchName(), "BoxFaces");
  editors[1]->Close();
  LYRNotifier::Settle();
}

class Bare : public LYRToolWorkshop {  // no workbench names it, as if its author had forgotten that line
  LYR_CLASS(Bare)
};
LYR_WORKSHOP(Bare)

class LYRIBareAddin : public LYRIAfrAddin {};
LYR_INTERFACE(LYRIBareAddin)
class BareTools : public LYRIBareAddin {  // an add-in is no workbench
  LYR_CLASS(BareTools)
 public:
  void CreateCommands() override {}
  // The frame gets a toolbar from this add-in, and yet the workshop must be reported as having no
  // workbench.
  LYRCmdAccess* CreateToolbars() override { return new LYRCmdContainer("BareTools", LYRCmdAccess::Code); }
};
// Ties the add-in to LYRIBareAddin, the interface whose name is formed from that of the workshop
// Bare.
LYR_DEFINE_EXTENSION(BareTools, LYRIBareAddin, "BareTools")
LYR_ADAPTER(LYRIBareAddin, BareTools)

TEST_F(FrameTest, TheAuthorHearsThatHisWorkshopIsEmpty) {
  // The whole of stderr is compared, so a second message, or the same one twice, fails the test as
  // well.
  testing::internal::CaptureStderr();
  frame()->SetCurrentWorkshop("Bare");
  EXPECT_EQ(testing::internal::GetCapturedStderr(),
            "The workshop Bare has no workbench. Has the class of one the line LYR_WORKBENCH(..., LYRIBareConfiguration)?\n");
}

// An unknown name still gives a workshop, with neither children nor a workbench. Both entries lie
// within one capture of stderr, so the single message expected at the end shows that the second
// entry found the object again instead of making another.
TEST_F(FrameTest, AWorkshopThatNobodyDefinesIsEmptyAndMadeOnce) {
  testing::internal::CaptureStderr();
  frame()->SetCurrentWorkshop("Nowhere");
  LYRCmdWorkshop* workshop = frame()->GetCurrentWorkshop();
  ASSERT_TRUE(workshop);
  EXPECT_EQ(workshop->GetName(), "Nowhere");
  EXPECT_FALSE(workshop->GetChild() || workshop->GetWorkbench());
  // An empty name leaves the workshop without entering another, and the current one is then null.
  // The object itself lives on, as the comparison of pointers below shows.
  frame()->SetCurrentWorkshop("");
  EXPECT_EQ(frame()->GetCurrentWorkshop(), nullptr);
  frame()->SetCurrentWorkshop("Nowhere");
  EXPECT_EQ(frame()->GetCurrentWorkshop(), workshop);
  EXPECT_EQ(testing::internal::GetCapturedStderr(),
            "There is no workshop Nowhere. Has its class a line LYR_WORKSHOP(Nowhere)?\n");
}

// Reloading has two outcomes. If the new workshop can be built, it replaces the old one, which is
// destroyed; if not, the answer is null and the old one stays in use with its commands.
TEST_F(FrameTest, AReloadedWorkshopTakesThePlaceOfTheFormerOne) {
  auto* editor = new LYRFrmEditor(static_cast<LYRDocument*>(nullptr));
  LYRFrmEditor::SetCurrentEditor(editor);
  frame()->SetCurrentWorkshop("BoxWorkshop");
  // Chooses the workbench that is not the first one, so that the check after the reload can tell a
  // kept choice from a fresh start in BoxLines.
  Choose(Find(l_LYRApplicationFrame::GetFrameMenu(), "GoToBoxFaces"));
  const LYRString before = Dump();
  // A weak reference does not keep the old workshop alive and becomes null with its end, which is
  // how the test sees that the reload has deleted it.
  const LYRWeak<LYRCmdWorkshop> former = frame()->GetCurrentWorkshop();

  LYRCmdWorkshop* workshop = frame()->ReloadWorkshop(former.Get());
  ASSERT_TRUE(workshop);
  EXPECT_FALSE(former.Get());
  EXPECT_EQ(frame()->GetCurrentWorkshop(), workshop);
  EXPECT_EQ(workshop->GetCurrentWorkbenchName(), "BoxFaces");
  EXPECT_EQ(Dump(), before);
  // BoxFaces is current, but after this call the headers of BoxLines can be found too.
  workshop->LoadWorkbenches();
  EXPECT_TRUE(LYRCommandHeader::GetHeaderFromList("BoxLinesCommand", 0)) << "lists of commands name those of all workbenches";
  Choose(Find(l_LYRApplicationFrame::GetFrameMenu(), "GoToBoxLines"));
  EXPECT_EQ(workshop->GetCurrentWorkbenchName(), "BoxLines");

  // From here building the workshop fails until the flag is taken back. The flag must be off again
  // before the test goes on to enter workshops.
  LetWorkshopFail(true);
  EXPECT_EQ(frame()->ReloadWorkshop(workshop), nullptr);
  LetWorkshopFail(false);
  EXPECT_EQ(frame()->GetCurrentWorkshop(), workshop);
  // After the failed reload the headers of the old workshop must not merely be found but still
  // start their commands.
  for (const char* id : {"Box", "BoxLinesCommand"}) {
    LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 1);
    ASSERT_TRUE(header) << id;
    EXPECT_TRUE(header->StartCommand()) << id;
  }
  LYRNotifier::Settle();
  Choose(Find(l_LYRApplicationFrame::GetFrameMenu(), "GoToBoxFaces"));
  EXPECT_EQ(workshop->GetCurrentWorkbenchName(), "BoxFaces");

  // A workshop that no class defines has nothing to be rebuilt from, so the reload gives null and
  // the same object stays current.
  frame()->SetCurrentWorkshop("Nowhere");
  LYRCmdWorkshop* empty = frame()->GetCurrentWorkshop();
  EXPECT_EQ(frame()->ReloadWorkshop(empty), nullptr);
  EXPECT_EQ(frame()->GetCurrentWorkshop(), empty) << "what cannot be built anew stays";
  editor->Close();
  LYRNotifier::Settle();
}

// LYRAfrRepCreation(false) holds back the making of representations, and LYRAfrForceRepCreation()
// makes up for what came in between. Three cases follow: a starter added to an open workshop, one
// added while the workshop is left, and a workbench entered meanwhile.
TEST_F(FrameTest, WhatComesWhileNothingMayBeShownIsShownAfterwards) {
  frame()->SetCurrentWorkshop("BoxWorkshop");
  LYRCmdContainer* toolbar = frame()->GetCurrentWorkshop()->GetContainer("BoxTools");
  const auto add = [&](const char* name) {
    auto* starter = new LYRCmdStarter(name, LYRCmdAccess::Code);
    starter->SetCommand("Box");
    toolbar->AddChild(starter);
    return starter;
  };
  LYRAfrRepCreation(false);
  const LYRCmdStarter* here = add("Here");
  LYRAfrForceRepCreation();
  EXPECT_TRUE(here->GetRep());

  // The toolbar pointer stays valid while the workshop is not current, so a starter can be added
  // to it from outside. It must get its representation once the workshop is back.
  LYRAfrRepCreation(false);
  frame()->SetCurrentWorkshop("");
  const LYRCmdStarter* elsewhere = add("Elsewhere");
  frame()->SetCurrentWorkshop("BoxWorkshop");
  LYRAfrForceRepCreation();
  EXPECT_TRUE(elsewhere->GetRep());

  // Here nothing is added by hand: the menu that comes with BoxFaces must be made up for.
  LYRAfrRepCreation(false);
  LYRWorkbench::DoTransition("BoxFaces");
  LYRAfrForceRepCreation();
  EXPECT_TRUE(l_LYRApplicationFrame::GetFrameMenu()->GetChild("BoxFacesMenu")->GetRep());
}

TEST_F(FrameTest, ToolbarsCanBeHiddenUntilTheUserAsksForThem) {
  TestCatalogs catalogs;
  // The catalog is written before the workshop is entered, so its settings are there when the
  // toolbars are made. The two spellings, False and FALSE, must mean the same.
  catalogs.Write("BoxWorkshop.rsc",
                 "CommandAccess.BoxTools.Visibility = False\nCommandAccess.BoxLinesTools.Visibility = FALSE\n");
  frame()->SetCurrentWorkshop("BoxWorkshop");
  LYRCmdWorkshop* workshop = frame()->GetCurrentWorkshop();
  // The workshop is passed here as well as workbenches. The cast is unchecked, so the name must be
  // that of a container.
  const auto shows = [](LYRCmdWorkbench* owner, const char* toolbar) {
    return static_cast<LYRCmdContainer*>(owner->GetChild(toolbar))->GetVisibility();
  };
  EXPECT_FALSE(shows(workshop, "BoxTools"));
  EXPECT_FALSE(shows(workshop->FindWorkbench("BoxLines"), "BoxLinesTools"));
  // BoxFacesTools has no line in the catalog and is therefore visible.
  workshop->SetCurrentWorkbench("BoxFaces");
  EXPECT_TRUE(shows(workshop->FindWorkbench("BoxFaces"), "BoxFacesTools"));
}

TEST_F(FrameTest, AnEmptyToolbarWaitsForAButtonAndForItsWorkshop) {
  auto* toolbar = new LYRCmdContainer("Late", LYRCmdAccess::Code);
  // A starter without a command does not count as a button, so the toolbar is still empty for the
  // frame.
  toolbar->AddChild(new LYRCmdStarter("Nobodys", LYRCmdAccess::Code));
  toolbar->AddView(1, LYRCmdContainer::Left);
  // Reads the palette anew at each call; it may be asked only when the toolbar has one.
  const auto isShown = [toolbar] { return toolbar->GetPalette()->IsReallyDisplayed() != 0; };
  frame()->SetCurrentWorkshop("BoxWorkshop");
  frame()->GetCurrentWorkshop()->AddChild(toolbar);
  // The toolbar was added to a workshop that is already open, so its views are filled by hand.
  frame()->GetCurrentWorkshop()->FillViews(frame()->GetApplicationDocument());
  EXPECT_FALSE(isShown());

  frame()->SetCurrentWorkshop("");
  auto* button = new LYRCmdStarter("Everywhere", LYRCmdAccess::Code);
  button->SetCommand("Everywhere");
  // Now the toolbar has a real button, but its workshop is not current. Both conditions must hold:
  // it appears only with the return to the workshop.
  toolbar->AddChild(button);
  EXPECT_FALSE(isShown()) << "the user is elsewhere";
  frame()->SetCurrentWorkshop("BoxWorkshop");
  EXPECT_TRUE(isShown());
}

TEST_F(FrameTest, AMenuComesWithTheFirstEntryOfAWindowAndGoesWithTheLast) {
  LYRCmdContainer* menuBar = l_LYRApplicationFrame::GetFrameMenu();
  // The menu is empty, and an empty menu has no representation even after the workshop is entered.
  menuBar->AddChild(new LYRCmdContainer("Doors", LYRCmdAccess::Code), "TOOLS");
  frame()->SetCurrentWorkshop("BoxWorkshop");
  EXPECT_FALSE(menuBar->GetChild("Doors")->GetRep());
  LYRFrmWindowCommand entry("Box", "Doors", LYRFrmCommandItem, 0);
  // The entry is the only one in "Doors", so adding it brings the menu and removing it takes the
  // menu away. The container itself stays a child of the menu bar throughout.
  entry.AddToMenu();
  EXPECT_TRUE(menuBar->GetChild("Doors")->GetRep());
  entry.RemoveFromMenu();
  EXPECT_FALSE(menuBar->GetChild("Doors")->GetRep());
}

}  // namespace
