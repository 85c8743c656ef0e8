/*
 * Builds menus and toolbars from small trees of entries, acts on them as a user or a program
 * would, and compares titles, button states and the log of what the commands did. A container
 * becomes a toolbar through FillViews and a menu through RepCreation, and its entries find their
 * headers by id in the current header list, which some tests exchange. Many tests walk through a
 * table of steps that share one toolbar or setting, so a step starts from what the one before it
 * left, and the order of the rows matters.
 */
#include "BarTest.h"

#include <QAction>
#include <QTest>

#include "LYRAfrBottomToolbar.h"
#include "LYRAfrLevels.h"
#include "LYRAfrRAZCompassServices.h"
#include "LYRByUser.h"
#include "LYRCheckHeader.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRDlgButtons.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgQt.h"
#include "LYRDrag.h"
#include "LYRFrameDnDNotification.h"
#include "LYRFrmToolBar.h"
#include "LYRPalette.h"
#include "LYRReset.h"
#include "LYRScopedValue.h"
#include "LYRSettingRepository.h"

// The id serves both as the name of the entry in its container and as the command it starts, so
// one string finds the entry and its header. A later SetCommand changes the second and leaves the
// first.
LYRCmdAccess* MakeEntry(const char* id) {
  if (!strcmp(id, "-")) return new LYRCmdSeparator(LYRCmdAccess::Code);
  auto* starter = new LYRCmdStarter(id, LYRCmdAccess::Code);
  starter->SetCommand(id);
  return starter;
}

// Keeps the order of ids and allows an empty list. A test that puts the result into another
// container gives its handle up with Detach, since AddChild takes a plain pointer.
LYRHandle<LYRCmdContainer> MakeContainer(const char* name, std::initializer_list<const char*> ids) {
  auto container = LYRNew<LYRCmdContainer>(name, LYRCmdAccess::Code);
  for (const char* id : ids) container->AddChild(MakeEntry(id));
  return container;
}

// A menu item has an action, which is triggered directly, so the menu need not be open on the
// screen. A widget without one gets a real mouse click. Settle comes last, so that the caller can
// compare states right after the call.
void Click(LYRDialog* itemOrButton) {
  if (QAction* item = LYRDlgAction(itemOrButton))
    item->trigger();
  else
    QTest::mouseClick(LYRDlgWidget(itemOrButton), Qt::LeftButton);
  LYRNotifier::Settle();
}

// Goes through the children up to the first null one and joins the titles with single spaces. A
// shown widget without a title still adds its space: Line, a separator and Grid give "Line  Grid"
// with two spaces.
std::string TitlesIn(LYRDialog* menuOrToolbar) {
  std::string titles;
  for (int i = 0; LYRDialog* widget = menuOrToolbar->GetChild(i); ++i) {
    // Hidden widgets and contextual menus are left out, so an expected string tells what stands in
    // the bar itself.
    if (widget->GetVisibility() == LYRDlgShown && !LYRSysDynamicCast<LYRDlgContextualMenu>(widget))
      titles += (titles.empty() ? "" : " ") + std::string(widget->GetTitle().ConvertToChar());
  }
  return titles;
}

namespace {

// With the id as title, the expected strings of the tests can be read as lists of ids. Returns its
// argument, so that it can wrap MakeHeader.
LYRCommandHeader* Titled(LYRCommandHeader* header) {
  header->SetTitle(header->GetID());
  return header;
}

// Runs on beside other commands, like a box that stays open.
class LastingRecordingCommand : public RecordingCommand {
  LYR_CLASS(LastingRecordingCommand)
 public:
  explicit LastingRecordingCommand(LYRString* argument) : RecordingCommand(argument, LYRCommandBackground) {}
};
LYR_DEFINE_CLASS(LastingRecordingCommand, RecordingCommand)
LYR_CREATOR(LastingRecordingCommand, LYRString*)

TEST_F(BarTest, AToolbarButtonFollowsItsCommand) {
  // Line and Pan take turns: starting Pan sends Desactivate to Line, and ending Pan sends it
  // Activate again. Fit has a class of its own because it must run without disturbing the others.
  LYRCommandHeader* line = Titled(MakeHeader("Line"));
  LYRCommandHeader* pan = Titled(MakeHeader("Pan", "SharedRecordingCommand"));
  Titled(MakeHeader("Fit", "LastingRecordingCommand"));
  const auto draw = MakeContainer("Draw", {"Line", "Pan", "Fit"});
  draw->AddView(new LYRPalette(0, LYRCmdContainer::Left));
  ASSERT_EQ(draw->FillViews(window), 1);
  LYRFrmToolBar* toolbar = draw->GetPalette()->GetToolbarFromWeakRef();
  EXPECT_EQ(TitlesIn(toolbar), "Line Pan Fit");
  EXPECT_EQ(toolbar->GetDockState(), LYRDlgLeft);

  auto* button = LYRSysDynamicCast<LYRDlgCheckButton>(WidgetOf(draw.Get(), "Line"));
  // pressed and usable are checked apart because they can differ: while Pan runs, the button of
  // Line stays pressed but cannot be used. The rows build on each other; "clicked off" works only
  // because Line was started by the first one and has been active again since Pan ended.
  const struct {
    const char* deed;
    std::function<void()> event;
    const char* log;
    bool pressed, usable;
  } steps[] = {
      {"click", [&] { Click(button); }, "made, Activate", true, true},
      {"another command beside", [&] { Click(WidgetOf(draw.Get(), "Pan")); }, "made, Desactivate, Activate", true, false},
      {"that one is clicked off", [&] { Click(WidgetOf(draw.Get(), "Pan")); }, "Cancel, Activate", true, true},
      {"clicked off", [&] { Click(button); }, "Cancel", false, true},
      {"unavailable", [&] { line->BecomeUnavailable(); }, "", false, false},
      {"available", [&] { line->BecomeAvailable(); }, "", false, true},
      {"started elsewhere", [&] { line->StartCommand(); }, "made, Activate", true, true},
      {"ends by itself", [&] { LYRSysGetLastActiveCommand()->RequestDelayedDestruction(); }, "", false, true},
      {"no such command", [&] { line->SetClassName("Missing"), Click(button); }, "", false, true},
  };
  for (const auto& step : steps) {
    EXPECT_EQ(After(step.event), step.log) << step.deed;
    EXPECT_EQ(button->GetState() == LYRDlgCheckOn, step.pressed) << step.deed;
    EXPECT_EQ(button->GetSensitivity() == LYRDlgSensitive, step.usable) << step.deed;
  }
  // Clicks switch Fit on and off in turn. Its end leaves nothing in the log, so the state of the
  // button is what shows that the second and fourth click worked.
  auto* fit = LYRSysDynamicCast<LYRDlgCheckButton>(WidgetOf(draw.Get(), "Fit"));
  for (const bool runs : {true, false, true, false}) {
    EXPECT_EQ(After([&] { Click(fit); }), runs ? "made" : "");
    EXPECT_EQ(fit->GetState() == LYRDlgCheckOn, runs);
  }
  // Changes the title of a header whose button already exists. The entry is still named Pan, and
  // the accelerator must not turn up in the title.
  pan->SetTitle("Move");
  pan->SetAccelerator("Ctrl+M");
  EXPECT_EQ(TitlesIn(toolbar), "Line Move Fit");
}

TEST_F(BarTest, AMenuShowsAndStartsItsHeaders) {
  Titled(MakeHeader("Line"));
  // Grid is a check header by its class, while Snap is an ordinary header with a command that is
  // given the check behaviour. Both kinds must act alike in the loop below.
  auto* grid = new LYRCheckHeader("Grid");
  grid->SetAvailability(~0u, 1);
  Titled(grid);
  LYRCommandHeader* snap = Titled(MakeHeader("Snap", "BackgroundRecordingCommand"));
  snap->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck);
  // Grid and Snap stand in the menu and in the toolbar, so that one header has two widgets to keep
  // in step.
  const auto menu = MakeContainer("Insert", {"Line", "-", "Grid", "Snap"});
  const auto toolbar = MakeContainer("View", {"Grid", "Snap"});
  toolbar->AddView(new LYRPalette(0, LYRCmdContainer::Top));
  toolbar->FillViews(window);
  LYRCmdRep* rep = menu->RepCreation(menuBar, LYRCmdAccess::MenuRep);
  ASSERT_TRUE(rep);
  EXPECT_EQ(TitlesIn(rep->GetDialog()), "Line  Grid Snap");

  // Menu items and toolbar buttons are of different classes, so the item is tried first. What is
  // neither must not be passed in, as the result of the second cast is used unchecked.
  const auto on = [](LYRDialog* widget) {
    if (auto* item = LYRSysDynamicCast<LYRDlgCheckItem>(widget)) return item->GetState() == LYRDlgCheckOn;
    return LYRSysDynamicCast<LYRDlgCheckButton>(widget)->GetState() == LYRDlgCheckOn;
  };
  for (const char* id : {"Grid", "Snap"}) {  // each click in the menu or toolbar switches once
    LYRDialog *item = WidgetOf(menu.Get(), id), *button = WidgetOf(toolbar.Get(), id);
    LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 0);
    // The order covers both ways across: on by the menu and off by the toolbar, then on by the
    // toolbar and off by the menu. Four clicks bring the header back to where it began.
    for (LYRDialog* clicked : {item, button, button, item}) {
      const bool before = header->IsSwitchedOn();
      Click(clicked);
      EXPECT_EQ(header->IsSwitchedOn(), !before) << id;
      EXPECT_EQ(on(item), !before) << id;
      EXPECT_EQ(on(button), !before) << id;
    }
  }
  EXPECT_EQ(After([&] { Click(WidgetOf(menu.Get(), "Line")); }), "made, Activate");
  EXPECT_EQ(After([&] { Click(WidgetOf(menu.Get(), "Line")); }), "Cancel");

  // Deleting the menu must empty the menu bar and also take the reps from the container and its
  // entries, though the entries themselves stay in the tree.
  menu->RepDeletion(LYRCmdAccess::MenuRep);
  EXPECT_EQ(menuBar->GetChildCount(), 0);
  EXPECT_FALSE(menu->GetRep() || menu->GetChild("Grid")->GetRep() || menu->GetChild("Line")->GetRep());
}

// A check header that also starts a command. refuses: a click changes nothing.
class CommandingCheckHeader : public LYRCheckHeader {
 public:
  explicit CommandingCheckHeader(const char* id) : LYRCheckHeader(id) {
    SetAvailability(~0u, 1);
    SetClassName("BackgroundRecordingCommand");
  }
  // The check is switched before the command starts, so it is already the new one when the command
  // is made. A refusal returns null and leaves the check as it was.
  LYRCommand* StartCommand() override {
    if (refuses) return nullptr;
    SetCheck(!IsChecked(), 0);
    return LYRCommandHeader::StartCommand();
  }
  bool refuses = false;
};

TEST_F(BarTest, AClickLeavesWhatTheCheckHeaderSays) {
  auto* grid = new CommandingCheckHeader("Grid");
  const auto menu = MakeContainer("Menu", {"Grid"}), toolbar = MakeContainer("Bar", {"Grid"});
  menu->RepCreation(menuBar, LYRCmdAccess::MenuRep);
  toolbar->AddView(new LYRPalette(0, LYRCmdContainer::Top));
  toolbar->FillViews(window);
  auto* item = static_cast<LYRDlgCheckItem*>(WidgetOf(menu.Get(), "Grid"));
  auto* button = static_cast<LYRDlgCheckButton*>(WidgetOf(toolbar.Get(), "Grid"));
  for (LYRDialog* clicked : std::initializer_list<LYRDialog*>{item, button}) {
    // Starting unchecked, the clicks give 1, then 1 again as it is refused, then 0, then 0 again.
    // So the round ends unchecked, and the button starts from the same state as the item did. The
    // refused clicks matter most: a widget that simply flipped on a click would then differ from
    // its header.
    for (const auto& [refuses, checked] : {std::pair(false, 1), {true, 1}, {false, 0}, {true, 0}}) {
      grid->refuses = refuses;
      Click(clicked);
      EXPECT_EQ(grid->IsChecked(), checked);
      EXPECT_EQ(item->GetState() == LYRDlgCheckOn, checked) << clicked->IsA() << (refuses ? ", refused" : "");
      EXPECT_EQ(button->GetState() == LYRDlgCheckOn, checked) << clicked->IsA() << (refuses ? ", refused" : "");
    }
  }
  menu->RepDeletion(LYRCmdAccess::MenuRep);
}

TEST_F(BarTest, MenusAndToolbarsFollowTheirTree) {
  // D and E get headers although the first tree has no entries for them, so that entries added
  // later find their commands.
  for (const char* id : {"A", "B", "D", "E"}) Titled(MakeHeader(id, "BackgroundRecordingCommand"));
  Titled(new LYRCheckHeader("C"));
  for (const bool inMenu : {true, false}) {
    const auto container = MakeContainer("Tools", {"A", "B", "C"});
    // Taken once and kept through all steps, so the changes have to reach this very menu or
    // toolbar and not a new one.
    LYRDialog* shown;
    if (inMenu) {
      shown = container->RepCreation(menuBar, LYRCmdAccess::MenuRep)->GetDialog();
    } else {
      container->AddView(new LYRPalette(0, LYRCmdContainer::Top));
      container->FillViews(window);
      shown = container->GetPalette()->GetToolbarFromWeakRef();
    }
    // The second argument of AddChild names the entry that the new one goes in front of: D before
    // "B" turns A B C into A D B C. Names stay when commands change, so after "another command"
    // the entry titled E is still found as "D".
    const struct {
      const char* deed;
      std::function<void()> change;
      const char* titles;
    } steps[] = {
        {"put one in the middle", [&] { container->AddChild(MakeEntry("D"), "B"); }, "A D B C"},
        {"in front", [&] { container->AddChild(MakeEntry("E"), "A"); }, "E A D B C"},
        {"take the first out", [&] { container->RemoveChild("E"); }, "A D B C"},
        {"the last", [&] { container->RemoveChild("C"); }, "A D B"},
        {"the first goes by itself", [&] { container->GetChild("A")->Remove(); }, "D B"},
        {"and comes back", [&] { container->AddChild(MakeEntry("A"), "D"); }, "A D B"},
        {"another command", [&] { static_cast<LYRCmdStarter*>(container->GetChild("D"))->SetCommand("E"); }, "A E B"},
        {"many at once",
         [&] {
           // Two changes in one transaction: from A E B, taking A out leaves E B, and C in front
           // of the entry named D gives C E B.
           container->BeginTransaction();
           container->RemoveChild("A");
           container->AddChild(MakeEntry("C"), "D");
           container->EndTransaction();
         },
         "C E B"},
        {"all of them",
         [&] {
           while (container->GetChild()) container->RemoveChild(container->GetChild()->GetName());
         },
         ""},
        {"and one again", [&] { container->AddChild(MakeEntry("A")); }, "A"},
    };
    for (const auto& step : steps) {
      // The change runs as an event of the application, so the titles are compared after the tree
      // has been followed.
      LYRApplication::RunEvent(step.change);
      EXPECT_EQ(TitlesIn(shown), step.titles) << step.deed << (inMenu ? " of a menu" : " of a toolbar");
    }
    // The last step put A back into an emptied tree, so this click shows that an entry which came
    // later also starts its command.
    EXPECT_EQ(After([&] { Click(WidgetOf(container.Get(), "A")); }), "made");
    // The kind of rep must be the one that was made for this round.
    container->RepDeletion(inMenu ? LYRCmdAccess::MenuRep : LYRCmdAccess::ToolbarRep);
  }
}

TEST_F(BarTest, AToolbarStandsWhereItIsPut) {
  MakeHeader("Line");
  // asked is the position set, found the one the container reports afterwards. With no compass
  // present, CompassWest becomes UnDock and the toolbar floats.
  const struct {
    LYRCmdContainer::ComponentPosition asked, found;
    unsigned long dock;
  } cases[] = {{LYRCmdContainer::Right, LYRCmdContainer::Right, LYRDlgRight},
               {LYRCmdContainer::UnDock, LYRCmdContainer::UnDock, LYRDlgFloating},
               {LYRCmdContainer::CompassWest, LYRCmdContainer::UnDock, LYRDlgFloating}};
  for (const auto& [asked, found, dock] : cases) {
    // Runs each position twice: set before there is a toolbar, and set when one already stands at
    // the top and has to move.
    for (const bool shown : {false, true}) {
      // Doubling the position and adding shown keeps the names apart: a position with the value n
      // gives Draw followed by 2n when not shown before, and by 2n + 1 when it was.
      const auto draw = MakeContainer(("Draw" + std::to_string(2 * asked + shown)).c_str(), {"Line"});
      if (shown) draw->AddView(0, LYRCmdContainer::Top), draw->FillViews(window);
      draw->SetPosition(asked);
      draw->FillViews(window);
      EXPECT_EQ(draw->GetPalette()->GetToolbarFromWeakRef()->GetDockState(), dock) << asked;
      EXPECT_EQ(draw->GetPosition(), found) << asked;
    }
  }
}

// While an add-on's compass lives, the toolbars beside it have views of their own.
class Compass : public LYRIAfrVIDCompass {
  LYR_CLASS(Compass)
 public:
  HRESULT ShowToolbar() override { return S_OK; }
  void RemoveFromWindow(LYRFrmWindow*) override {}
  // Gives up a reference, so whoever calls Clean must not use the pointer afterwards.
  void Clean() override { Release(); }
};
LYR_DEFINE_CLASS(Compass, LYRIAfrVIDCompass)

TEST_F(BarTest, ToolbarsBesideTheCompassAreItsViews) {
  // The container needs no entries, as only the type reported after AddView matters. There is no
  // palette in either case, so the type alone tells whether a compass is there.
  const auto typeOf = [](const char* name) {
    const auto toolbar = MakeContainer(name, {});
    toolbar->AddView(0, LYRCmdContainer::CompassWest);
    EXPECT_FALSE(toolbar->GetPalette());
    return toolbar->GetRepresentationType();
  };
  EXPECT_EQ(typeOf("Without"), "");
  // The maker must be set before CreateRAZCompass is called. It ignores its arguments, which is
  // why nulls will do there.
  LYRAfrRAZCompassServices::SetMaker(
      [](LYRFrmWindow*, LYRVizViewer*, const char*, LYRCSO*, LYRBaseUnknown*, int) -> LYRIAfrVIDCompass* { return new Compass; });
  LYRIAfrVIDCompass* compass = LYRAfrRAZCompassServices::CreateRAZCompass(nullptr, nullptr, "Compass", nullptr, nullptr, 0);
  EXPECT_EQ(typeOf("With"), "AfrRAZCompassWestToolbar");
  compass->Clean();
  LYRResetFrameitf();
}

// Closes a toolbar as the user does.
void Close(LYRDialog* toolbar) { toolbar->SendNotification(toolbar, LYRDlgToolBar::GetWindCloseNotification()); }

// LYRByUser stays true until the function returns, so both the showing and the saving count as the
// user's wish. The same Show without it brings the toolbar back for now but leaves it hidden next
// time.
void ShowByHand(LYRPalette& bar, LYRDialog* window) {
  const LYRScopedValue<bool> byUser(LYRByUser, true);
  bar.GetModel()->Show(window);
  bar.SavePreferences();
}

TEST_F(BarTest, OnlyTheUserHidesAToolbarForGood) {
  MakeHeader("Line");
  typedef LYRPalette* P;
  // hidden is what IsHidden gives after the event: 0 for shown, 1 for closed by the user, 2 for
  // hidden by the system. hiddenNextTime is what a new toolbar of the same name starts with.
  const struct {
    const char* deed;
    std::function<void(P)> event;
    int hidden, hiddenNextTime;
  } cases[] = {
      {"nothing", [](P) {}, 0, 0},
      {"closed", [](P bar) { Close(bar->GetToolbarFromWeakRef()); }, 1, 1},
      {"still closed, and shown by the program", [&](P bar) { bar->GetModel()->Show(window); }, 0, 1},
      {"still closed, and asked for again", [&](P bar) { ShowByHand(*bar, window); }, 0, 0},
      {"hidden by the system", [](P bar) { bar->GetModel()->Hide(2); }, 2, 0},
      {"that twice", [](P bar) { bar->GetModel()->Hide(2), bar->GetModel()->Hide(2); }, 2, 0},
      {"minimised main window", [&](P) { LYRDlgWidget(window)->showMinimized(); }, 0, 0},
      {"closed once more", [](P bar) { Close(bar->GetToolbarFromWeakRef()); }, 1, 1},
  };
  // Carries the result of a row over to the next. After "closed" the new toolbar starts with 1;
  // the program's Show makes it 0, yet the one after starts with 1 again, until ShowByHand ends
  // that.
  int hidden = 0;
  for (const auto& [deed, event, expected, next] : cases) {
    {
      // The name must be the same in all rows, as the setting has to find its way from one toolbar
      // to the next.
      const auto draw = MakeContainer("Draw", {"Line"});
      draw->AddView(new LYRPalette(0, LYRCmdContainer::Top));
      draw->FillViews(window);
      LYRPalette* bar = draw->GetPalette();
      EXPECT_EQ(bar->IsHidden(), hidden) << "before: " << deed;
      EXPECT_EQ(bar->GetToolbarFromWeakRef()->GetVisibility(), hidden ? LYRDlgHidden : LYRDlgShown) << "before: " << deed;
      event(bar);
      EXPECT_EQ(bar->IsHidden(), expected) << deed;
      bar->SavePreferences();
    }  // here the container is released, and its toolbar ends
    LYRNotifier::Settle();
    // Has to come before the reset: the file must hold the new value by the time the setting is
    // read again.
    LYRSettingRepository::GetRepository("AfrToolbarVisibility")->SaveRepository();
    LYRResetBase();  // the next toolbar reads the setting from its file
    hidden = next;
  }
}

TEST_F(BarTest, AToolbarPassesOnToTheNextTable) {
  LYRCommandHeaderList other(1);
  const auto makeHeaders = [](std::initializer_list<const char*> ids) {
    for (const char* id : ids) Titled(MakeHeader(id));
  };
  makeHeaders({"Line", "Arc"});
  table.GetHeader("Arc", 0)->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck);
  // Gives Arc a state of its own, which has to show on its button again after the toolbar has been
  // with the other table and come back.
  table.GetHeader("Arc", 0)->SetCmdState(3);
  const auto draw = MakeContainer("Draw", {"Line", "Arc", "-", "Nobody"});
  draw->AddView(new LYRPalette(0, LYRCmdContainer::Top));
  // Clears the views while the old table is still current, then exchanges the table and fills. The
  // parameter hides the table of the fixture inside the lambda.
  const auto change = [&](LYRCommandHeaderList* table) {
    draw->ClearViews(0);
    LYRCommandHeaderList::SetCurrentList(table);
    draw->FillViews(window);
    draw->FillViews(window);  // a second call changes nothing
    return TitlesIn(draw->GetPalette()->GetToolbarFromWeakRef());
  };
  draw->FillViews(window);
  // Kept to compare later: the toolbar and the button of Line must be the same objects after the
  // change, not equal new ones.
  LYRDialog *toolbar = draw->GetPalette()->GetToolbarFromWeakRef(), *button = WidgetOf(draw.Get(), "Line");
  // The other list must be current before the headers are made, since they go into the current
  // one. It gets a Line but no Arc.
  LYRCommandHeaderList::SetCurrentList(&other);
  makeHeaders({"Line"});
  other.GetHeader("Line", 0)->BecomeUnavailable();
  // The two spaces at the end are two shown widgets without a title. Arc is missing because this
  // table has no header for it.
  EXPECT_EQ(change(&other), "Line  ");
  EXPECT_EQ(toolbar, draw->GetPalette()->GetToolbarFromWeakRef());
  EXPECT_EQ(button, WidgetOf(draw.Get(), "Line"));
  EXPECT_EQ(button->GetSensitivity(), LYRDlgInsensitive);
  // The counts prove that the button has really moved: the old header has let go of it, and the
  // new one holds it just once in spite of the second FillViews.
  EXPECT_EQ(table.GetHeader("Line", 0)->NbRep(), 0);
  EXPECT_EQ(other.GetHeader("Line", 0)->NbRep(), 1);
  EXPECT_EQ(change(&table), "Line Arc  ");
  EXPECT_EQ(static_cast<LYRDlgCheckButton*>(WidgetOf(draw.Get(), "Arc"))->GetState(), LYRDlgCheckOn);
  // Line was made unavailable in the other table only, so its button can be used again here.
  EXPECT_EQ(button->GetSensitivity(), LYRDlgSensitive);

  // The button of a check header cannot pass on to another header, so the toolbar is made anew.
  auto* grid = new LYRCheckHeader("Grid");
  grid->SetTitle("Grid");
  draw->AddChild(MakeEntry("Grid"), "Arc");
  // From here on toolbar and button must not be used, as they belong to the toolbar that was
  // replaced. The click below therefore looks its widget up again.
  EXPECT_EQ(change(&table), "Line Grid Arc  ");
  EXPECT_EQ(After([&] { Click(WidgetOf(draw.Get(), "Line")); }), "made, Activate");
}

TEST_F(BarTest, AGroupInAToolbarComesWithTheFirstOfItsCommands) {
  LYRCommandHeaderList other(1);
  MakeHeader("Line");
  const auto draw = MakeContainer("Draw", {"Line"});
  // Neither Arc nor Spline has a header in the first table, so the group has nothing to show and
  // gets no rep.
  auto* curves = new LYRCmdContainer("Curves", LYRCmdAccess::Code);
  for (const char* id : {"Arc", "Spline"}) curves->AddChild(MakeEntry(id));
  draw->AddChild(curves);
  draw->AddView(new LYRPalette(0, LYRCmdContainer::Top));
  draw->FillViews(window);
  EXPECT_FALSE(curves->GetRep());
  LYRCommandHeaderList::SetCurrentList(&other);
  // Spline still has no header: one usable entry is enough to bring the group in.
  for (const char* id : {"Line", "Arc"}) MakeHeader(id);
  draw->FillViews(window);
  EXPECT_TRUE(curves->GetRep());
}

// Makes the menu and toolbar anew while it starts, as a switch of the workbench does.
class RebuildingCommand : public LYRCommand {
  LYR_CLASS(RebuildingCommand)
 public:
  // rebuild runs inside the constructor, and so in the middle of the click that starts the
  // command. The header and the widget of that click are gone before the click has been dealt
  // with. The command then asks for its own delayed end, as it cannot be deleted while it is being
  // made.
  explicit RebuildingCommand(LYRString*) : LYRCommand(nullptr, "Rebuilding") {
    rebuild();
    RequestDelayedDestruction();
  }
  // Static because the creator passes nothing but a string. It must be set before the command is
  // first started, as calling an empty std::function throws.
  static inline std::function<void()> rebuild;
};
LYR_DEFINE_CLASS(RebuildingCommand, LYRCommand)
LYR_CREATOR(RebuildingCommand, LYRString*)

TEST_F(BarTest, AClickMayEndWhatWasClicked) {
  const auto menu = MakeContainer("Menu", {"Plain", "Switched"}), toolbar = MakeContainer("Bar", {"Plain", "Switched"});
  toolbar->AddView(new LYRPalette(0, LYRCmdContainer::Top));
  std::unique_ptr<LYRCommandHeaderList> headers;
  // The call by hand below makes it 0, so that from then on it counts clicks.
  int rebuilt = -1;
  RebuildingCommand::rebuild = [&] {
    ++rebuilt;
    // The order matters: menu and toolbar let go of the headers and the current list is unset
    // before the assignment to headers deletes the old list. Only then are new headers made, and
    // the views filled from them last.
    menu->RepDeletion(LYRCmdAccess::MenuRep);
    toolbar->ClearViews(1);
    LYRCommandHeaderList::SetCurrentList(nullptr);
    headers = std::make_unique<LYRCommandHeaderList>(1);  // the document is closed, and its table deleted
    LYRCommandHeaderList::SetCurrentList(headers.get());
    MakeHeader("Plain", "RebuildingCommand");
    MakeHeader("Switched", "RebuildingCommand")->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck);
    menu->RepCreation(menuBar, LYRCmdAccess::MenuRep);
    toolbar->FillViews(window);
  };
  RebuildingCommand::rebuild();
  for (int round = 1; round <= 3; ++round) {
    // Widgets are looked up for each click, since the click before has replaced them. Two ids with
    // two widgets each make four rebuilds a round: 4, 8, 12.
    for (const char* id : {"Plain", "Switched"}) {
      Click(WidgetOf(menu.Get(), id));
      Click(WidgetOf(toolbar.Get(), id));
    }
    EXPECT_EQ(rebuilt, 4 * round);
  }
  // The button can go while the rest of the double click is still to come. Nothing is compared
  // here; coming through it is the test.
  QTest::mouseDClick(LYRDlgWidget(WidgetOf(toolbar.Get(), "Plain")), Qt::LeftButton);
  menu->RepDeletion(LYRCmdAccess::MenuRep);
}

TEST_F(BarTest, AnIconBoxShowsWhatCanBeUsed) {
  LYRCommandHeader *line = Titled(MakeHeader("Line")), *arc = Titled(MakeHeader("Arc"));
  Titled(MakeHeader("Point"));
  line->BecomeUnavailable();
  const auto draw = MakeContainer("Draw", {"Point"});
  auto shapes = MakeContainer("Shapes", {"Line", "Arc"});
  // The tree takes over the inner container, and shapes is empty from here on. That is why it is
  // fetched again by name below.
  draw->AddChild(shapes.Detach());
  draw->AddView(new LYRPalette(0, LYRCmdContainer::Top));
  draw->FillViews(window);
  auto* container = static_cast<LYRCmdContainer*>(draw->GetChild("Shapes"));
  auto* box = LYRSysDynamicCast<LYRFrmIBox>(WidgetOf(draw.Get(), "Shapes"));
  ASSERT_TRUE(box);
  // shown is the index in the box, 0 for Line and 1 for Arc. The box follows the command started
  // last and leaves one that becomes unavailable if another can be used. When neither can, it
  // stays where it is, as "nor can Line" shows.
  const struct {
    const char* deed;
    std::function<void()> event;
    int shown;
  } steps[] = {{"only Arc can be used", [&] {}, 1},
               {"Line is started", [&] { line->BecomeAvailable(), line->StartCommand(); }, 0},
               {"then Arc", [&] { arc->StartCommand(); }, 1},
               {"Arc cannot be used any more", [&] { arc->StopCommand(), arc->BecomeUnavailable(); }, 0},
               {"nor can Line", [&] { line->BecomeUnavailable(); }, 0},
               {"Arc again, started", [&] { arc->BecomeAvailable(), arc->StartCommand(); }, 1}};
  for (const auto& [deed, event, shown] : steps) {
    After(event);
    EXPECT_EQ(box->GetSelect(), shown) << deed;
  }
  EXPECT_EQ(container->GetRep()->ContextCanChange(), 1);
}

// Hears what reps tell their toolbar window.
class DragEar : public LYRCommand {
 public:
  // Listens to one sender only, so a step in the log also proves which rep has sent it.
  explicit DragEar(LYRCommand* sender) : LYRCommand(nullptr, "DragEar") {
    AddAnalyseNotificationCB(sender, LYRFrameDnDNotification::ClassName(), &DragEar::Hear);
  }

 private:
  void Hear(LYRCommand*, LYRNotification* n, void*) {
    EventLog::Note("step " + std::to_string(static_cast<LYRFrameDnDNotification*>(n)->GetType()));
  }
};

TEST_F(BarTest, ADraggedButtonCarriesItsCommand) {
  Titled(MakeHeader("Line"));
  // Made just like Line, so its id alone sets it apart; a drag of it carries nothing.
  Titled(MakeHeader("NoCmd"));
  Titled(MakeHeader("Gone"))->BecomeUnavailable();
  const auto draw = MakeContainer("Draw", {"Line", "NoCmd", "Gone"});
  draw->AddChild(MakeContainer("Shapes", {"Line"}).Detach());
  draw->AddView(new LYRPalette(0, LYRCmdContainer::Top));
  draw->FillViews(window);
  auto* box = static_cast<LYRCmdContainer*>(draw->GetChild("Shapes"));
  // A button inside an icon box is spoken for by the rep of the box, with steps 7 and 8 in place
  // of 1 and 2. Entries with nothing to carry send no first step, just the 2 at the end.
  const struct {
    LYRCmdAccess* entry;
    LYRCmdRep* teller;
    const char *steps, *data;
  } cases[] = {{draw->GetChild("Line"), draw->GetChild("Line")->GetRep(), "step 1, step 2", "Line"},
               {box->GetChild("Line"), box->GetRep(), "step 7, step 8", "Line"},
               {draw->GetChild("NoCmd"), draw->GetChild("NoCmd")->GetRep(), "step 2", ""},
               {draw->GetChild("Gone"), draw->GetChild("Gone")->GetRep(), "step 2", ""}};
  for (const auto& [entry, teller, steps, data] : cases) {
    auto* ear = new DragEar(teller);
    LYRDialog* button = entry->GetRep()->GetDialog();
    LYRString dragged;
    EXPECT_EQ(After([&] {
                button->SendNotification(button, LYRDialog::GetDragButtonNotification());
                // Read between the start and the end of the drag, because afterwards there is
                // nothing left to get. Without data the string stays empty, which is what the last
                // two cases expect.
                if (const LYRIText_var text = LYRGetDrag(CommandBindNativeFormat)) text->GetText(dragged);
                button->SendNotification(button, LYRDialog::GetEndDropNotification());
              }),
              steps);
    EXPECT_EQ(dragged, data);
    EXPECT_FALSE(LYRGetDrag(CommandBindNativeFormat));
    // Ends the ear of this case before the next one is made.
    LYRCommandDeletion(ear);
  }
}

TEST_F(BarTest, TheBottomToolbarHasLogosOnBothEnds) {
  // The id is also given as the argument, so the log can tell which header was started: "made
  // (SeeShown)".
  for (const char* id : {"Line", "Arc", "SeeShown"}) MakeHeader(id, "BackgroundRecordingCommand", id);
  const auto bottom = LYRNew<LYRAfrBottomToolbar>();
  for (const char* id : {"Line", "Arc"}) bottom->AddChild(MakeEntry(id));
  ASSERT_EQ(bottom->FillViews(window), 1);
  const LYRDialog* toolbar = bottom->GetPalette()->GetToolbarFromWeakRef();
  // Two entries become seven widgets: two in front, Line and Arc with a small space between them,
  // and two behind. The count is asserted first, so the loop cannot run past the names.
  const char* const names[] = {"AfrLogoQ3LABEL", "AfrLogoQXSLABEL", "Line", "AfrPLMsmallspace", "Arc", "AfrLogo", "AfrCorner"};
  ASSERT_EQ(toolbar->GetChildCount(), int(std::size(names)));
  for (int i = 0; i < toolbar->GetChildCount(); ++i) EXPECT_EQ(toolbar->GetChild(i)->GetName(), names[i]);
  // Child 6 is AfrCorner. It starts SeeShown although no entry for that command was added, so the
  // toolbar itself makes the link.
  EXPECT_EQ(After([&] { Click(toolbar->GetChild(6)); }), "made (SeeShown)");
}

}  // namespace
