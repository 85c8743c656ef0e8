/*
 * Drives workbench switches in a running frame and checks what they change: the current workbench,
 * menus, shortcuts, known headers, remembered settings and help. The add-ons behind TestShop write
 * their steps into a shared log, which Take returns and empties, so a test drains it before the
 * action it measures. TestShop also holds the switches that make an add-on refuse or fail.
 * Fixtures write their catalogs before they make the frame, and tests settle the notifier where
 * they depend on what follows a switch.
 */
#include <QMenu>
#include <QMenuBar>
#include <QTest>

#include "LYRAfrFlags.h"
#include "LYRAfrHelpServices.h"
#include "LYRAfrLevels.h"
#include "LYRAfrUserCommands.h"
#include "LYRCmdRep.h"
#include "LYRDlgQt.h"
#include "LYRFrmContext.h"
#include "LYRScopedValue.h"
#include "LYRSettingRepository.h"
#include "LYRWorkbenchServices.h"
#include "RecordingCommand.h"
#include "RunningFrame.h"
#include "ShippedFiles.h"
#include "TestShop.h"

namespace {

class WorkbenchSwitchTest : public ShippedFiles {
 protected:
  // The body runs once the members are built, so the frame already knows the catalogs when the
  // workshop opens. Tests of this fixture begin in ShopSaw.
  WorkbenchSwitchTest() {
    frame->SetCurrentWorkshop("TestShopWorkshop");
    LYRNotifier::Settle();
  }
  // The log and the refusal are static and would reach the next test. The `failing` switch is not
  // reset here, so a test that sets it has to clear it itself.
  ~WorkbenchSwitchTest() override {
    TestShop::Take();
    TestShop::refused.clear();
  }

  LYRCmdWorkshop* GetWorkshop() const { return frame->GetCurrentWorkshop(); }
  std::string GetCurrent() const { return GetWorkshop()->GetCurrentWorkbenchName().CastToCharPtr(); }

  // Opens the menu of the current workbench and chooses the entry, as a user does.
  void Choose(const std::string& workbench) const {
    // The names are built from the workbench that is current before the click. Going from ShopSaw
    // to ShopDrill opens ShopSawMenu and picks ShopSawToShopDrill, so the current menu must hold
    // an entry for the target.
    const std::string current = GetCurrent();
    LYRCmdContainer* menuBar = l_LYRApplicationFrame::GetFrameMenu();
    auto* menu = static_cast<LYRCmdContainer*>(menuBar->GetChild((current + "Menu").c_str()));
    ASSERT_NE(menu, nullptr);
    LYRDialog* subMenu = menu->GetRep()->GetDialog();
    auto* bar = static_cast<QMenuBar*>(LYRDlgWidget(menuBar->GetRep()->GetDialog()));
    // Real mouse events at the centre of the drawn entry make the switch start inside the menu's
    // own event handling, which a direct call would not cover. The bar has to be clicked first,
    // because the second click needs the opened popup.
    QTest::mouseClick(bar, Qt::LeftButton, {}, bar->actionGeometry(LYRDlgAction(subMenu)).center());
    LYRDialog* item = menu->GetChild((current + "To" + workbench).c_str())->GetRep()->GetDialog();
    auto* popup = static_cast<QMenu*>(LYRDlgWidget(subMenu));
    QTest::mouseClick(popup, Qt::LeftButton, {}, popup->actionGeometry(LYRDlgAction(item)).center());
    // Callers compare the current workbench and the menus right after this, so the notifier is
    // settled first.
    LYRNotifier::Settle();
  }
  std::string GetTrees() const {
    return std::string(l_LYRApplicationFrame::GetFrameMenu()->GetDump().CastToCharPtr()) + "\n" +
           GetWorkshop()->GetDump().CastToCharPtr();
  }

  bool WriteCatalogs() const {  // before `frame` is made, since catalogs are read only once
    WriteCatalog("ShopHammer.rsc", "ShopHammer.MultiWorkshop.1 = TestShopWorkshop\nShopHammer.MultiWorkshop.2 = BoxWorkshop\n");
    WriteCatalog("ShopSaw.rsc", "ShopSaw.Accelerator.1 = ShopInfo\nShopSaw.Accelerator.ShopInfo = F7\n");
    WriteCatalog("ShopDrill.rsc", "ShopDrill.Accelerator.1 = ShopInfo\nShopDrill.Accelerator.ShopInfo = F8\n");
    WriteCatalog("UAPanel.rsc", "TestShopWorkshop.AppPanelHelp = shop.htm\n");
    return true;
  }

  // Members are initialised in the order of their declaration, so this one must stay above
  // `frame`. Its value is of no interest; the initialiser is there to run the writing.
  const bool _written = WriteCatalogs();
  RunningFrame frame;
};

TEST_F(WorkbenchSwitchTest, AHundredTimesFromInsideTheMenuThatGoes) {
  ASSERT_EQ(GetCurrent(), "ShopSaw");
  LYRCommandHeader* running = LYRCommandHeader::GetHeaderFromList("ShopInfo", 0);
  running->SetAvailability(~0u, 1);
  // The weak handle does not keep the command alive, so the check at the end shows that the
  // command survived the switches without help from the test.
  const LYRWeak<LYRCommand> command = running->StartCommand();
  LYRNotifier::Settle();
  // Both workbenches are entered once before anything is recorded, so the stored trees describe a
  // repeated visit and not a first one.
  Choose("ShopDrill");
  Choose("ShopSaw");
  std::map<std::string, std::string> trees;
  for (int i = 0; i < 100; ++i) {
    const std::string target = GetCurrent() == "ShopSaw" ? "ShopDrill" : "ShopSaw";
    Choose(target);
    ASSERT_EQ(GetCurrent(), target);
    // The first visit to a target stores its dump, and try_emplace hands back that stored dump on
    // later visits. Round 0 records ShopDrill and round 1 ShopSaw; the other 98 rounds must match
    // them, so a menu or toolbar that grows or changes order shows at once.
    ASSERT_EQ(trees.try_emplace(target, GetTrees()).first->second, GetTrees());
  }
  EXPECT_NE(command.Get(), nullptr);
  EXPECT_EQ(running->GetCmdState(), 1);
}

TEST_F(WorkbenchSwitchTest, ARefusedStartIsAFailureAndForgotten) {
  TestShop::refused = "ShopDrill";
  EXPECT_EQ(LYRAfrStartWorkbench("ShopDrill"), E_FAIL);
  EXPECT_EQ(GetCurrent(), "ShopSaw");
  LYRString workshop, workbench;
  LYRWorkbench::GetNextWorkbench(workshop, workbench);
  EXPECT_EQ(workbench, "") << "it must not come with the next document";
}

// An administrator forbids a command of the workshop in one workbench.
TEST_F(WorkbenchSwitchTest, ACommandForbiddenHereIsThereAgainElsewhere) {
  const LYRUnicodeString ids[] = {"ShopInfo", "ShopDrillToShopSaw"};
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("AfrDeclUnavailableCommands");
  settings->WriteSetting("ShopDrillWorkbench", ids, 2);
  // The list and its length are kept under separate keys, both made from the workbench name. The 2
  // must match the number of ids written above.
  settings->Set("ShopDrillWbLength", 2);
  LYRAfrUserCommands users(*frame.Get());
  const auto copy = [&](const LYRString& id) {
    return LYRString(users.Add(*LYRCommandHeader::GetHeaderFromList(id, 0), "Twin of " + LYRUnicodeString(id), "")->GetID());
  };
  // The second twin copies the first, so the check also covers a header that reaches ShopInfo
  // through another user command.
  const LYRString twin = copy("ShopInfo"), twinOfTwin = copy(twin);
  const auto isThereIn = [&](const char* target) {
    LYRAfrStartWorkbench(target);
    LYRNotifier::Settle();
    LYRCommandHeaderList::SetCurrentList(LYRCommandHeaderList::GetCurrentList());  // as after another document
    const bool isThere = LYRCommandHeader::GetHeaderFromList("ShopInfo", 0);
    // A copy must come and go with its original: it may not stay usable where ShopInfo is
    // forbidden, nor be lost where ShopInfo is back.
    for (const LYRString& id : {twin, twinOfTwin}) EXPECT_EQ(LYRCommandHeader::GetHeaderFromList(id, 0) != nullptr, isThere);
    return isThere;
  };
  // The second round returns to workbenches that have been entered before, where the ban and its
  // end must work just as on the first visit.
  for (int visit = 0; visit < 2; ++visit) {
    EXPECT_FALSE(isThereIn("ShopDrill"));
    EXPECT_EQ(LYRAfrLoadWorkbench("ShopDrill"), S_OK);
    EXPECT_FALSE(LYRCommandHeader::GetHeaderFromList("ShopDrillToShopSaw", 0)) << "though it was declared again";
    EXPECT_TRUE(isThereIn("ShopSaw"));
  }
}

// Gives ShopDrill a priority, so the workshop opens there and not in ShopSaw as with the fixture
// above. Opening the workshop is left to the tests, since some must store a choice or register a
// workbench beforehand.
class WorkbenchPriorityTest : public ShippedFiles {
 protected:
  bool WriteCatalogs() const {
    WriteCatalog("LYRWorkbenchPriority.rsc", "ShopDrill.Priority = 1\n");
    return true;
  }

  // The key is the name of a workshop and the value the name of the workbench chosen in it.
  static LYRSettingRepository* Remembered() { return LYRSettingRepository::GetRepository("AfrWorkbenches"); }

  const bool _written = WriteCatalogs();
  RunningFrame frame;
};

TEST_F(WorkbenchPriorityTest, AChosenWorkbenchWaitsForItsAddOn) {
  Remembered()->Set("TestShopWorkshop", LYRString("ShopPlane"));
  frame->SetCurrentWorkshop("TestShopWorkshop");
  LYRNotifier::Settle();
  EXPECT_EQ(frame->GetCurrentWorkshop()->GetCurrentWorkbenchName(), "ShopDrill");
  // The remembered ShopPlane cannot be entered here, so the workshop falls back to ShopDrill. That
  // fallback must not be stored, or the user's choice would be gone by the time its add-on is
  // present.
  EXPECT_EQ(Remembered()->Get("TestShopWorkshop", LYRString()), "ShopPlane");
  // The next test expects to find nothing remembered for this workshop.
  Remembered()->DeleteAttr("TestShopWorkshop");
  TestShop::Take();
}

TEST_F(WorkbenchPriorityTest, TheFirstChoiceStaysTheFirstOnceItIsLoaded) {
  frame->SetCurrentWorkshop("TestShopWorkshop");
  LYRNotifier::Settle();
  // The default "none" tells a missing entry apart from one that holds an empty name.
  const auto remembered = [] { return Remembered()->Get("TestShopWorkshop", LYRString("none")); };
  EXPECT_EQ(frame->GetCurrentWorkshop()->GetCurrentWorkbenchName(), "ShopDrill");
  EXPECT_EQ(remembered(), "none") << "nobody has chosen it";
  EXPECT_EQ(LYRAfrStartWorkbench("ShopSaw"), S_OK);
  EXPECT_EQ(remembered(), "ShopSaw");
  TestShop::Take();
}

TEST_F(WorkbenchPriorityTest, OneRegisteredBeforeItsWorkshopOpensCanBeEntered) {
  // Unlike the fixture above, this one writes no ShopHammer.rsc. The workshop is named here
  // instead, before it opens.
  LYRAfrRegisterDynamicWorkbench("ShopHammer", "TestShopWorkshop", "Tests");
  frame->SetCurrentWorkshop("TestShopWorkshop");
  EXPECT_EQ(LYRAfrLoadWorkbench("ShopHammer"), S_OK);
  EXPECT_EQ(LYRAfrStartWorkbench("ShopHammer"), S_OK);
  EXPECT_EQ(frame->GetCurrentWorkshop()->GetCurrentWorkbenchName(), "ShopHammer");
  TestShop::Take();
}

TEST_F(WorkbenchPriorityTest, ATransientWorkbenchIsNotRemembered) {
  frame->SetCurrentWorkshop("TestShopWorkshop");
  LYRCmdWorkshop* workshop = frame->GetCurrentWorkshop();
  LYRNotifier::Settle();
  workshop->FindWorkbench("ShopDrill")->SetTransient(1);
  // The workshop opens in ShopDrill, so ShopSaw goes first to make both calls real switches. After
  // them ShopDrill is current, but being transient it leaves ShopSaw as both the last and the
  // remembered workbench.
  for (const char* workbench : {"ShopSaw", "ShopDrill"}) EXPECT_EQ(LYRAfrStartWorkbench(workbench), S_OK);
  EXPECT_EQ(workshop->GetCurrentWorkbenchName(), "ShopDrill");
  EXPECT_EQ(workshop->GetLastWorkbench(), "ShopSaw");
  EXPECT_EQ(Remembered()->Get("TestShopWorkshop", LYRString("none")), "ShopSaw");
  TestShop::Take();
}

// With the level AfrNoMoreLoadWorkbenches 0, as in former versions, the search for a header loads workbenches not entered yet.
TEST_F(WorkbenchSwitchTest, LoadsWorkbenchesToFindAHeader) {
  const auto find = [](const char* id) {
    // Old notes are thrown away first, so the result holds just the steps this search caused.
    // "found, " in front means that a header came back; an empty result means neither a header nor
    // any loading.
    TestShop::Take();
    return LYRCommandHeader::GetHeaderFromList(id, 1) ? "found, " + TestShop::Take() : TestShop::Take();
  };
  EXPECT_EQ(find("ShopDrillToShopSaw"), "");
  LYRAfrSetLevel("AfrNoMoreLoadWorkbenches", 0);
  {
    // While this value is 1 the search loads nothing, even at level 0. The inner block ends the
    // scope, which puts the old value back before the next search.
    const LYRScopedValue<unsigned char> contextualMenu(LYRFrmCtxMenu, 1);
    EXPECT_EQ(find("ShopDrillToShopSaw"), "");
  }
  EXPECT_EQ(find("ShopDrillToShopSaw"), "found, commands ShopDrill, build ShopDrill");
  EXPECT_EQ(find("Missing"), "") << "they are loaded once";
  LYRResetFrameitf();
}

// Writes down steps of the switch in which no add-on is called: new shortcuts, menus and settings.
class StepEar : public LYREventSubscriber {
 public:
  explicit StepEar(LYRCommandHeader* header) : _header(header) {
    AddCallback(this, header, LYRCommandHeader::SetAcceleratorEvent(), &StepEar::OnKeys);
    // Only menus that stand in the bar now are heard. A workbench whose menu is to be followed
    // must therefore have been entered before this object is made.
    for (LYRCmdAccess* menu = l_LYRApplicationFrame::GetFrameMenu()->GetChild(); menu; menu = menu->GetNext())
      AddCallback(this, menu, LYRCmdContainer::SetChildEvent(), &StepEar::OnMenu);
    AddCallback(this, LYRSettingRepository::GetRepository("AfrWorkbenches"), LYRSettingRepository::Updated(), &StepEar::OnSaved);
    // This listens to the rep the first menu has at this moment, not to one made later, so "hide
    // menu" can be noted for one switch away from it.
    AddCallback(this, l_LYRApplicationFrame::GetFrameMenu()->GetChild()->GetRep(), LYRCommand::Delete(), &StepEar::OnHidden);
  }

 private:
  void OnKeys(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
    // When the shortcut is taken away the name is empty and the note is "keys " with nothing
    // behind it. That is the `keys ,` in the expected steps.
    TestShop::Note("keys " + std::string(_header->GetAccelerator().ConvertToChar()));
  }
  void OnHidden(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { TestShop::Note("hide menu"); }
  void OnMenu(LYRCallbackEvent, void* publisher, LYRNotification*, void*, LYRCallback) {
    const auto* menu = static_cast<const LYRCmdContainer*>(publisher);
    // The same event comes when children are added and when they are removed. Whether a first
    // child is left tells the two apart.
    TestShop::Note((menu->GetChild() ? "fill " : "empty ") + std::string(menu->GetName().CastToCharPtr()));
  }
  void OnSaved(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
    const LYRCmdContainer* menuBar = l_LYRApplicationFrame::GetFrameMenu();
    // Showing a menu is not heard by itself, so it is read off when the settings are saved: a rep
    // at that time proves that the menu was shown before the save. ShopDrillMenu must already
    // stand in the bar for this lookup.
    TestShop::Note(menuBar->GetChild("ShopDrillMenu")->GetRep() ? "show ShopDrillMenu, save" : "save");
  }
  LYRCommandHeader* _header;
};

TEST_F(WorkbenchSwitchTest, StepsFollowInOrder) {
  // Entering ShopDrill and going back puts both menus into the bar, where StepEar can subscribe to
  // them.
  GetWorkshop()->SetCurrentWorkbench("ShopDrill");
  GetWorkshop()->SetCurrentWorkbench("ShopSaw");
  LYRNotifier::Settle();
  StepEar ear(LYRCommandHeader::GetHeaderFromList("ShopInfo", 0));
  TestShop::Take();
  GetWorkshop()->SetCurrentWorkbench("ShopDrill");
  // The add-on is asked before anything changes. The old shortcut goes before ShopSaw is left, and
  // F8 comes after ShopDrill is entered, so neither add-on sees a shortcut of the other. The menus
  // are exchanged next, and the choice is saved once the new menu is up.
  EXPECT_EQ(
      TestShop::Take(),
      "may ShopDrill, keys , leave ShopSaw without keys, commands ShopDrill, enter ShopDrill without keys, keys F8, hide menu, "
      "empty ShopSawMenu, fill ShopDrillMenu, show ShopDrillMenu, save, refresh customisation");

  TestShop::refused = "ShopSaw";
  GetWorkshop()->SetCurrentWorkbench("ShopSaw");
  // The ear is still listening, so this single note also shows that a refusal touches no shortcut,
  // menu or setting.
  EXPECT_EQ(TestShop::Take(), "may ShopSaw");
  EXPECT_EQ(GetCurrent(), "ShopDrill");
}

// A workbench that stands in two workshops stays the current one when the user goes from one to the other.
TEST_F(WorkbenchSwitchTest, SharedWorkbenchIsNotLeftWithItsWorkshop) {
  // ShopHammer.rsc, written by the fixture, puts this workbench into both TestShopWorkshop and
  // BoxWorkshop.
  GetWorkshop()->SetCurrentWorkbench("ShopHammer");
  TestShop::Take();
  frame->SetCurrentWorkshop("BoxWorkshop");
  EXPECT_EQ(GetCurrent(), "ShopHammer");
  EXPECT_EQ(TestShop::Take(), "refresh customisation, refresh customisation") << "neither left nor entered";
}

TEST_F(WorkbenchSwitchTest, WorkbenchThatFailedIsTriedAgain) {
  TestShop::failing = true;
  GetWorkshop()->SetCurrentWorkbench("ShopDrill");
  EXPECT_EQ(GetCurrent(), "ShopDrill");
  EXPECT_EQ(l_LYRApplicationFrame::GetFrameMenu()->GetChild("ShopDrillMenu"), nullptr);
  TestShop::failing = false;
  // ShopDrill is already the current name although its menu was never made. Asking for it again
  // must start a new attempt and not end early because the name is the same.
  GetWorkshop()->SetCurrentWorkbench("ShopDrill");
  EXPECT_EQ(GetCurrent(), "ShopDrill");
  ASSERT_NE(l_LYRApplicationFrame::GetFrameMenu()->GetChild("ShopDrillMenu"), nullptr);
  Choose("ShopSaw");
  EXPECT_EQ(GetCurrent(), "ShopSaw");
}

TEST_F(WorkbenchSwitchTest, UserWorkbenchCanBeEntered) {
  LYRCmdWorkbench* mine = CreateUserWorkbench("Mine", "My bench", "", "");
  ASSERT_NE(mine, nullptr);
  // A name that is taken and an empty name both give null, and the first workbench stays usable.
  EXPECT_EQ(CreateUserWorkbench("Mine", "My bench", "", ""), nullptr);
  EXPECT_EQ(CreateUserWorkbench("", "Without a name", "", ""), nullptr);
  // After the creation the current workshop is one of User persistence, and the one declared in
  // code follows it in the chain.
  EXPECT_EQ(GetWorkshop()->GetPersistence(), LYRCmdAccess::User);
  EXPECT_EQ(GetWorkshop()->GetNext()->GetPersistence(), LYRCmdAccess::Code);
  EXPECT_EQ(LYRAfrStartWorkbench("Mine"), S_OK);
  EXPECT_EQ(GetWorkshop()->GetCurrentWorkbench(), mine);
  LYRUnicodeString page, panel;
  LYRAfrGetWbHelpPreference(page, panel);
  // UAPanel.rsc has an entry for TestShopWorkshop but none for Mine, so the panel of the workshop
  // is used.
  EXPECT_EQ(panel, "shop.htm") << "no catalog can speak of the user's own one";
}

TEST_F(WorkbenchSwitchTest, WhoDeletesAWorkbenchOfAnotherWorkshopStaysWhereHeIs) {
  frame->SetCurrentWorkshop("BoxWorkshop");
  ASSERT_NE(CreateUserWorkbench("Mine", "My bench", "", ""), nullptr);
  LYRAfrStartWorkbench("Mine");
  frame->SetCurrentWorkshop("TestShopWorkshop");
  TestShop::Take();
  // Mine is the current workbench of BoxWorkshop, but the user is in TestShopWorkshop by now.
  // Deleting it must not disturb the workbench he is working in.
  LYRWorkbench::DestroyUserWorkbench("Mine");
  EXPECT_EQ(TestShop::Take(), "") << "neither left nor entered";
  EXPECT_EQ(LYRFrmContext::GetContext()->GetWorkbenchName(), "ShopSaw");
  frame->SetCurrentWorkshop("BoxWorkshop");
  // The workbench that BoxWorkshop was left with no longer exists, so coming back lands in
  // BoxLines.
  EXPECT_EQ(GetCurrent(), "BoxLines");
}

TEST_F(WorkbenchSwitchTest, WhoComesToAWorkshopGetsWhatWasChosenForIt) {
  LYRCmdWorkshop* shop = GetWorkshop();
  frame->SetCurrentWorkshop("BoxWorkshop");
  // On a workshop that is not the current one this call records a choice without moving the user.
  // The choice takes effect when the frame comes back to that workshop.
  shop->SetCurrentWorkbench(shop->FindWorkbench("ShopDrill"));
  EXPECT_EQ(LYRFrmContext::GetContext()->GetWorkshopName(), "BoxWorkshop");
  frame->SetCurrentWorkshop("TestShopWorkshop");
  EXPECT_EQ(GetCurrent(), "ShopDrill");
}

TEST_F(WorkbenchSwitchTest, ATransitionThatNamesNoStartBeginsWhereTheUserIs) {
  // The empty names leave start and target workshop open; both are taken from where the user is,
  // so he stays in TestShopWorkshop.
  LYRWorkbenchServices::DoTransition("", "", "", "ShopDrill");
  ASSERT_EQ(GetWorkshop()->GetName(), "TestShopWorkshop");
  EXPECT_EQ(GetCurrent(), "ShopDrill");
}

// Has no frame of its own, because the test must write its catalog and make one check before a
// frame exists.
class RestrictedWorkbenchesTest : public ShippedFiles {};

TEST_F(RestrictedWorkbenchesTest, ApplicationListsThoseItWants) {
  WriteCatalog("Dravo_GlobalConfig.rsc",
               "Workbenches.Access = Restricted\nWorkbenches.Yes = True\nWorkbenches.No = FALSE\nWorkbenches.IfSet = HOME\n"
               "Workbenches.IfUnset = !HOME\nWorkbenches.LowerCase = true\n"
               "Workbenches.TestShopWorkshop = True\nWorkbenches.ShopDrill = True\n");
  EXPECT_FALSE(LYRWorkbench::IsTransient("Unnamed"));  // the frame is not made yet, so no catalog counts
  const RunningFrame frame;
  // Under restricted access a workbench counts as transient unless its entry allows it. An unnamed
  // one is therefore transient, and so is LowerCase, since `true` is not taken for `True`. A
  // variable name allows it when that variable is set and `!` turns this round, so these two cases
  // need HOME in the environment.
  const std::pair<const char*, int> cases[] = {{"Yes", 0},   {"No", 1},      {"Unnamed", 1},
                                               {"IfSet", 0}, {"IfUnset", 1}, {"LowerCase", 1}};
  for (const auto& [name, transient] : cases) EXPECT_EQ(LYRWorkbench::IsTransient(name), transient) << name;
  frame->SetCurrentWorkshop("TestShopWorkshop");
  // ShopSaw has no entry in the catalog and is transient, so the workshop opens in ShopDrill.
  EXPECT_EQ(frame->GetCurrentWorkshop()->GetCurrentWorkbenchName(), "ShopDrill");
}

}  // namespace
