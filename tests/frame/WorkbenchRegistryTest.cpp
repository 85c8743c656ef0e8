/*
 * Checks the registry of workshops and workbenches from the installed files to the favourites,
 * titles, menus and messages that come out of it. A test writes declarations, catalogs and
 * settings, calls StartAgain to have everything read anew, and compares the result as one line of
 * text. Several tests start more than once, to tell what is stored from what was held in memory.
 * The registry is built again on each start, so workbenches are looked up by name afterwards and
 * not kept as pointers.
 */
#include "LYRAfrLevels.h"
#include "LYRCmdStarter.h"
#include "LYRDlgDocument.h"
#include "LYRDlgMenus.h"
#include "LYRNotifier.h"
#include "LYRSettingRepository.h"
#include "LYRWorkbenchListHeaders.h"
#include "LYRWorkbenchServices.h"
#include "LYRWorkbenchSubcategory.h"
#include "ShippedFiles.h"

namespace {

class WorkbenchRegistryTest : public ShippedFiles {
 protected:
  // "Shop: Drill Saw; Yard: ", without what the test program registers in code
  static std::string GetTree() {
    std::string text;
    for (LYRWorkbench* workshop = LYRWorkbench::GetFirstWorkbench(); workshop; workshop = workshop->GetNext()) {
      if (workshop->GetFW() == "Tests") continue;
      text += std::string(text.empty() ? "" : "; ") + workshop->GetName().CastToCharPtr() + ":";
      for (LYRWorkbench* workbench = workshop->GetChild(); workbench; workbench = workbench->GetNext()) {
        // Stands in the helper so that every comparison of a tree also checks the way back from
        // child to parent.
        EXPECT_EQ(workbench->GetFather(), workshop);
        text += std::string(" ") + workbench->GetName().CastToCharPtr();
      }
    }
    return text;
  }
  // Gives each favourite with its shortcut in brackets, as in "Saw(F6) Drill()".
  static std::string GetFavourites() {
    std::string text;
    for (LYRWorkbench* favourite : LYRWorkbench::GetFavWorkbenches())
      text += std::string(text.empty() ? "" : " ") + favourite->GetName().CastToCharPtr() + "(" +
              favourite->GetAccelerator().CastToCharPtr() + ")";
    return text;
  }
  static std::string GetOffered() {  // with the categories
    std::string text;
    for (LYRWorkbench* workbench : LYRWorkbench::GetWorkbenches())
      text += std::string(text.empty() ? "" : " ") + workbench->GetName().CastToCharPtr() + "(" +
              workbench->GetCategory().CastToCharPtr() + ")";
    return text;
  }
  // Works like GetTree but for menus of any depth: the entries of a submenu follow its name in
  // brackets.
  static std::string NamesIn(LYRDialog* menu) {
    std::string names;
    for (int i = 0; LYRDialog* item = menu->GetChild(i); ++i) {
      names += std::string(i ? " " : "") + item->GetName().CastToCharPtr();
      if (item->GetChildCount()) names += " (" + NamesIn(item) + ")";
    }
    return names;
  }
  // A category is what makes a workbench appear among the offered ones. The further lines come
  // after it, so a second Category among them replaces Tools.
  void DeclareOffered(const char* workbench, const char* more = "") const {
    const std::string name = workbench;
    Declare("AfrWorkshop/Shop/AfrWorkbench/" + name);
    WriteCatalog(name + ".rsc", name + ".Category = Tools\n" + more);
  }
};

TEST_F(WorkbenchRegistryTest, IsBuiltFromWhatIsInstalled) {
  // Hidden is a workbench and Cellar a workshop. Neither appears in the tree, and Press goes with
  // its workshop, though both workbenches can still be asked for their workshop.
  WriteCatalog("LYRWorkbenchTransient.rsc", "Hidden.Transient = TRUE\nCellar.Transient = TRUE\n");
  for (const char* path :
       {"AfrWorkshop/Shop", "AfrWorkshop/Yard", "AfrWorkshop/Cellar", "AfrWorkshop/Shop/AfrWorkbench/Saw",
        "AfrWorkshop/Shop/AfrWorkbench/Hidden", "AfrWorkshop/Shop/AfrWorkbench/Drill", "AfrWorkshop/Cellar/AfrWorkbench/Press",
        "AfrMultiWorkshopWorkbench/Lamp", "AfrMultiWorkshopWorkbench/Lost"})
    Declare(path);
  // Lamp belongs to two workshops and is shown under Yard, since Cellar is hidden. Lost has Cellar
  // alone and so appears nowhere. The list of workshops of Lamp still names both.
  WriteCatalog("Lamp.rsc", "Lamp.MultiWorkshop.1 = Cellar\nLamp.MultiWorkshop.2 = Yard\n");
  WriteCatalog("Lost.rsc", "Lost.MultiWorkshop.1 = Cellar\n");
  StartAgain();
  EXPECT_EQ(GetTree(), "Shop: Drill Saw; Yard: Lamp");
  EXPECT_EQ(Joined(LYRWorkbench::GetWorkbench("Lamp")->GetListOfWorkshops()), "Cellar Yard");
  EXPECT_EQ(LYRWorkbench::GetWorkshopForTransientWorkbench("Hidden"), "Shop");
  EXPECT_EQ(LYRWorkbench::GetWorkshopForTransientWorkbench("Press"), "Cellar");
  EXPECT_EQ(LYRWorkbench::GetWorkbench("Hidden"), nullptr);
  EXPECT_EQ(LYRWorkbench::GetWorkbench(""), nullptr);

  // Added without a new start. Chisel takes its place by name, before Drill, and what was there
  // stays.
  Declare("AfrWorkshop/Shop/AfrWorkbench/Chisel");
  LYRWorkbench::AddWorkbenches();
  EXPECT_EQ(GetTree(), "Shop: Chisel Drill Saw; Yard: Lamp");
}

TEST_F(WorkbenchRegistryTest, ForbiddenWorkshopTakesItsWorkbenchesAlong) {
  for (const char* path : {"AfrWorkshop/Shop", "AfrWorkshop/Yard", "AfrWorkshop/Yard/AfrWorkbench/Spade"}) Declare(path);
  // The title differs from the name, and the setting below forbids the workshop by its name.
  WriteCatalog("English/Yard.msg", "Yard.Title = The Yard\n");
  const LYRString forbidden[] = {"Yard"};
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("AfrCustomizeStartMenu");
  settings->Set("NbForbiddenWkbs", 2000000000);  // a damaged number: there is only one
  settings->WriteSetting("ForbiddenWorkbenches", forbidden, 1);
  // Saved at once, so that the new start finds the settings.
  settings->SaveRepository();
  StartAgain();
  EXPECT_EQ(GetTree(), "Shop:");
}

TEST_F(WorkbenchRegistryTest, TransienceFollowsResources) {
  // The common catalog counts before the workbench's own: TRUE over False gives 1, False over TRUE
  // gives 0. Any other word is taken as a variable of the environment, and the workbench is
  // transient while that is not set: HOME gives 0, LYRTestUnset gives 1.
  const struct {
    const char *common, *own;
    int transient;
  } cases[] = {{"", "", 0},     {"TRUE", "False", 1}, {"", "true", 1},        {"False", "TRUE", 0}, {"LYRTestUnset", "", 1},
               {"HOME", "", 0}, {"", "HOME", 0},      {"", "LYRTestUnset", 1}};
  for (const auto& c : cases) {
    WriteCatalog("LYRWorkbenchTransient.rsc", std::string("Bench.Transient = ") + c.common + "\n");
    WriteCatalog("Bench.rsc", std::string("Bench.Transient = ") + c.own + "\n");
    // Both catalogs are written again under the same names in each round, so what was read from
    // them before has to go.
    LYRResetBase();
    EXPECT_EQ(LYRWorkbench::IsTransient("Bench"), c.transient) << c.common << "|" << c.own;
  }
  EXPECT_EQ(LYRWorkbench::IsTransient(nullptr), 0);
}

TEST_F(WorkbenchRegistryTest, MissingTextsAndIconsComeFromTheOnesBefore) {
  for (const char* path : {"AfrWorkshop/Shop", "AfrWorkshop/Shop/AfrWorkbench/Saw", "AfrWorkshop/Shop/AfrWorkbench/Plain"})
    Declare(path);
  WriteCatalog("English/Saw.msg", "Saw.Title = Saws\nSaw.ShortHelp = Cuts\n");
  WriteCatalog("Saw.rsc", "Saw.Icon.NormalCtx = blade\nSaw.Icon.FocusRep = glow\n");
  StartAgain();
  LYRWorkbench* saw = LYRWorkbench::GetWorkbench("Saw");
  EXPECT_EQ(saw->GetTitle(), "Saws");
  // The catalog has no such text, so the title stands in. The long help falls back to the title as
  // well, and not to the short help "Cuts".
  EXPECT_EQ(saw->GetHelp(), "Saws");
  EXPECT_EQ(saw->GetShortHelp(), "Cuts");
  EXPECT_EQ(saw->GetLongHelp(), "Saws");
  // There is no icon for this state, so the normal contextual one is used. The next one has its
  // own, and a number outside the range gives an empty name.
  EXPECT_EQ(saw->GetIconName(LYRWorkbench::FocusedContextual), "blade");
  EXPECT_EQ(saw->GetIconName(LYRWorkbench::FocusedRep), "glow");
  EXPECT_EQ(saw->GetIconName(99), "");
  // Without a catalog the name serves as the title, but it is not used as help.
  EXPECT_EQ(LYRWorkbench::GetWorkbench("Plain")->GetTitle(), "Plain");
  EXPECT_EQ(LYRWorkbench::GetWorkbench("Plain")->GetHelp(), "");
}

TEST_F(WorkbenchRegistryTest, BrandTellsTheQuadrant) {
  Declare("AfrWorkshop/Shop");
  // Each part between bars gives one side of the compass, whatever its case. Two parts that mean
  // the same side give it twice, as in "West West". An unknown brand is kept but has no side, and
  // a bar at the end adds nothing.
  const struct {
    const char *value, *brand, *quadrants;
  } cases[] = {{"west", "", "West"},
               {"vorna | tessel", "VORNA | TESSEL", "West North"},
               {"WEST|VORNA", "WEST|VORNA", "West West"},
               {"Acme", "ACME", ""},
               {"OKTAV|", "OKTAV|", "South"}};
  for (const auto& c : cases) {
    WriteCatalog("Shop.rsc", std::string("Shop.Brand = ") + c.value + "\n");
    // The quadrants and the brand belong to a registry that is already built, so each value needs
    // a start of its own.
    StartAgain();
    LYRWorkbench* shop = LYRWorkbench::GetWorkbench("Shop");
    EXPECT_EQ(Joined(shop->GetQuadrantPositions()), c.quadrants) << c.value;
    EXPECT_EQ(shop->GetBrand(), c.brand);
  }
}

TEST_F(WorkbenchRegistryTest, ThoseOfOthersHaveASideOfTheCompass) {
  Declare("AfrWorkshop/Shop");
  // One stands under a workshop and one serves several. Both state the framework External and no
  // brand, and both must be given one.
  Declare("AfrWorkshop/Shop/AfrWorkbench/Saw", 1, "External");
  Declare("AfrMultiWorkshopWorkbench/Lamp", 1, "External");
  WriteCatalog("Lamp.rsc", "Lamp.MultiWorkshop.1 = Shop\n");
  StartAgain();
  for (const char* name : {"Saw", "Lamp"}) {
    LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(name);
    // Ends the test here if a workbench is missing, as the next lines use the pointer.
    ASSERT_TRUE(workbench) << name;
    EXPECT_EQ(workbench->GetWorkbenchType(), LYRWorkbench::External) << name;
    EXPECT_EQ(workbench->GetBrand(), "VORNA") << name;
  }
}

TEST_F(WorkbenchRegistryTest, FavouritesLastOverStarts) {
  Declare("AfrWorkshop/Shop");
  DeclareOffered("Saw", "Saw.Accelerator = Ctrl+1\n");
  DeclareOffered("Drill");
  Declare("AfrWorkshop/Shop/AfrWorkbench/NotOffered");
  StartAgain();
  // Nothing has been chosen yet, so the offered workbenches are the favourites, by name and with
  // the shortcuts of their catalogs. NotOffered has no category and is left out.
  EXPECT_EQ(GetFavourites(), "Drill() Saw(Ctrl+1)");  // at the first start

  LYRWorkbench *saw = LYRWorkbench::GetWorkbench("Saw"), *drill = LYRWorkbench::GetWorkbench("Drill");
  // Saw is given twice and is kept once, at its first place.
  LYRWorkbench::SetFavWorkbenches({saw, drill, saw});
  saw->SetAccelerator("F6", 1);
  StartAgain();
  LYRWorkbench::GetWorkbench("Drill")->SetAccelerator("F7", 1);  // before the favourites were read
  StartAgain();
  EXPECT_EQ(GetFavourites(), "Saw(F6) Drill(F7)");
  // Taking a shortcut away is a choice too and must be stored as one. Otherwise Saw would have
  // Ctrl+1 from its catalog again after the next start.
  LYRWorkbench::GetWorkbench("Drill")->SetAccelerator("", 1);
  LYRWorkbench::GetWorkbench("Saw")->SetAccelerator("", 1);
  StartAgain();
  EXPECT_EQ(GetFavourites(), "Saw() Drill()") << "none, though its catalog has one";
  LYRWorkbench::GetWorkbench("Saw")->SetAccelerator("F6", 1);

  const std::string installed = files.path + "/1/ApplicationFrame/AfrWorkshop/Shop/AfrWorkbench/Saw";
  // A workbench that is not installed drops out of the favourites, but its place and shortcut stay
  // in the settings. When the folder is back, Saw is first again with F6.
  std::filesystem::rename(installed, files.path + "/away");
  StartAgain();
  EXPECT_EQ(GetFavourites(), "Drill()");
  std::filesystem::rename(files.path + "/away", installed);
  StartAgain();
  EXPECT_EQ(GetFavourites(), "Saw(F6) Drill()") << "where the user has put it";
  LYRDwbUpdateDeployedWorkbenches();
  EXPECT_EQ(GetFavourites(), "Saw(F6) Drill()");
  // Leaving the favourites costs Saw the shortcut F6 of the user, and the one of its catalog
  // applies at once.
  LYRWorkbench::SetFavWorkbenches({LYRWorkbench::GetWorkbench("Drill")});
  EXPECT_EQ(LYRWorkbench::GetWorkbench("Saw")->GetAccelerator(), "Ctrl+1") << "as at the next start";
}

TEST_F(WorkbenchRegistryTest, AWorkbenchHasItsShortcutForItselfAlone) {
  Declare("AfrWorkshop/Shop");
  DeclareOffered("Saw", "Saw.Accelerator = Ctrl+1\n");
  // Banana is no key, so the whole shortcut is dropped and Drill has none.
  DeclareOffered("Drill", "Drill.Accelerator = Ctrl+Banana\n");
  StartAgain();
  EXPECT_EQ(GetFavourites(), "Drill() Saw(Ctrl+1)");
  const LYRHandle<LYRCommandHeader> header = LYRNew<LYRCommandHeader>("CutBoard", 1);  // in the catalog of "Saw"
  // The command reads its texts from the catalog of Saw, where the one shortcut belongs to the
  // workbench. The command must not pick it up.
  header->SetResourceFile("Saw");
  EXPECT_EQ(header->GetAccelerator(), "");
}

TEST_F(WorkbenchRegistryTest, ThereAreFavouritesHoweverManyWorkbenchesThereAre) {
  Declare("AfrWorkshop/Shop");
  // Thirteen are offered and the favourites stop at twelve, so M is missing.
  for (const char* name : {"A", "B", "C", "D", "E", "F", "G", "H", "I", "J", "K", "L", "M"}) DeclareOffered(name);
  StartAgain();
  EXPECT_EQ(GetFavourites(), "A() B() C() D() E() F() G() H() I() J() K() L()");
}

// A choice of the user counts more than that of the administrator, also when it is the default again.
TEST_F(WorkbenchRegistryTest, WhatTheUserChoosesWinsOverTheAdministrator) {
  // Holds settings as an administrator would prepare them: one favourite and one user workbench.
  const TestFolder prepared;
  prepared.Write("AfrCustomizeStartMenu.json",
                 R"({"nb_fav": 1, "fav1": "WOOD", "favWorkbench1": "Saw", "favAccel1": "Ctrl+Banana"})");
  prepared.Write("AfrCustomizeUserWorkbenches.json",
                 R"({"nb_userWkb": 1, "userWorkName1": "Mine", "userWorkTitle1": "Mine", "userWorkFather1": "Shop"})");
  // Has to be set before the start that reads the settings, and is unset at the end so that other
  // tests do not see the folder.
  setenv("LYRReferenceSettingPath", prepared.path.c_str(), 1);
  Declare("AfrWorkshop/Shop");
  DeclareOffered("Saw");
  DeclareOffered("Drill");
  StartAgain();
  EXPECT_EQ(GetFavourites(), "Saw()") << "there are no such keys";
  EXPECT_EQ(GetTree(), "Shop: Drill Saw Mine");
  // The prepared files still name Mine and Saw. After the next start the user's removal and new
  // favourite must win over them.
  LYRWorkbench::DestroyUserWorkbench("Mine");
  LYRWorkbench::SetFavWorkbenches({LYRWorkbench::GetWorkbench("Drill")});
  StartAgain();
  EXPECT_EQ(GetFavourites(), "Drill()");
  EXPECT_EQ(GetTree(), "Shop: Drill Saw");
  unsetenv("LYRReferenceSettingPath");
}

TEST_F(WorkbenchRegistryTest, UserWorkbenchesLastOverStarts) {
  Declare("AfrWorkshop/Shop");
  StartAgain();
  // The second Mine changes nothing. Of the next two, one names a workshop that does not exist and
  // the other a workbench as its workshop, so neither is made.
  for (const char* name : {"Mine", "Yours", "Mine"}) LYRWorkbench::CreateUserItfWorkbench(name, "My bench", "Shop");
  LYRWorkbench::CreateUserItfWorkbench("Lost", "Lost", "Unknown");
  LYRWorkbench::CreateUserItfWorkbench("Inside", "Inside", "Mine");
  LYRWorkbench::CreateDeployedWorkbench("Lent", "Lent", "Shop", "LYRIKwdGenericWkBenchFactory");
  EXPECT_EQ(GetTree(), "Shop: Mine Yours Lent");
  // Mine was made by the user and is not deployed, so the call fails. Lent can be removed once;
  // asking again gives S_FALSE, as there is nothing left to do.
  EXPECT_EQ(LYRWorkbench::DestroyDeployedWorkbench("Mine"), E_FAIL);
  EXPECT_EQ(LYRWorkbench::DestroyDeployedWorkbench("Lent"), S_OK);
  EXPECT_EQ(LYRWorkbench::DestroyDeployedWorkbench("Lent"), S_FALSE);
  StartAgain();
  EXPECT_EQ(GetTree(), "Shop: Mine Yours");
  EXPECT_EQ(LYRWorkbench::GetWorkbench("Yours")->GetTitle(), "My bench");
  LYRSettingRepository* sections = LYRSettingRepository::GetRepository("AfrOpenSections");
  // The open sections are stored under the name of a workbench. Removing Mine must take its entry
  // along and leave that of Yours, which differs in name but not in title.
  for (const char* key : {"Mine.View.Active", "Yours.View.Active"}) sections->Set(key, 1);
  LYRWorkbench::DestroyUserWorkbench("Mine");  // "Yours" has the same title
  EXPECT_EQ(Joined(sections->GetAttributeNames()), "Yours.View.Active");
  EXPECT_EQ(GetFavourites(), "Yours()");
  StartAgain();
  EXPECT_EQ(GetTree(), "Shop: Yours");
  LYRWorkbench::CreateUserItfWorkbench("Third", "Not now", "Shop");
  LYRWorkbench::CreateUserItfWorkbench("Fourth", "Shop", "Shop");  // has the title of its workshop
  // The list holds titles here. "Shop" hides the workbench Fourth, while the workshop of that
  // title stays, as the tree shows.
  LYRWorkbench::SetCurrentListOfForbiddenWkbs({"Not now", "Shop"});
  // The list is held in memory until it is written, and the new start reads what was written.
  LYRWorkbench::WriteForbiddenWkbsInSettings();
  StartAgain();
  EXPECT_EQ(GetTree(), "Shop: Yours");
  for (const LYRListValLYRUnicodeString& hidden : {LYRListValLYRUnicodeString(), {"Not now"}}) {  // shows all, then hides one
    LYRWorkbench::SetCurrentListOfForbiddenWkbs(hidden);
    LYRWorkbench::WriteForbiddenWkbsInSettings();
  }
  // What is written last counts: Fourth is back, and Third stays hidden because of its title "Not
  // now".
  StartAgain();
  EXPECT_EQ(GetTree(), "Shop: Yours Fourth");
}

TEST_F(WorkbenchRegistryTest, OwnOnesStandWhereTheHiddenOnesWould) {
  Declare("AfrWorkshop/Shop");
  Declare("AfrWorkshop/Yard");
  // Gives the workshop itself a category, so it is offered like a workbench while it has none of
  // its own.
  WriteCatalog("Yard.rsc", "Yard.Category = Outside\n");
  DeclareOffered("Saw");
  StartAgain();
  EXPECT_EQ(GetOffered(), "Saw(Tools) Yard(Outside)");
  LYRWorkbench::CreateUserItfWorkbench("Mine", "Mine", "Shop");
  LYRWorkbench::CreateUserItfWorkbench("Yours", "Yours", "Yard");
  LYRWorkbench::SetCurrentListOfForbiddenWkbs({"Saw"});
  LYRWorkbench::WriteForbiddenWkbsInSettings();
  // The user's workbenches have no catalogs. Mine gets Tools from Saw, although Saw is hidden, and
  // Yours gets Outside from its workshop. Yard is no longer offered now that it has a workbench.
  StartAgain();
  EXPECT_EQ(GetOffered(), "Mine(Tools) Yours(Outside)");
}

TEST_F(WorkbenchRegistryTest, WhatAnAddOnRegistersLaterStandsInTheMenus) {
  Declare("AfrWorkshop/Shop");
  DeclareOffered("Saw");
  // These catalogs alone do not install anything, so the first list has Saw only.
  for (const char* name : {"Drill", "Chisel"})
    WriteCatalog(name + std::string(".rsc"), name + std::string(".Category = Tools\n"));
  StartAgain();
  EXPECT_EQ(GetOffered(), "Saw(Tools)");
  // The same workbench twice gives one, and an unknown workshop gives none. Nor can a workbench
  // such as Drill take in another, as the next line tries.
  for (const char* workshop : {"Shop", "Shop", "Unknown"}) LYRAfrRegisterDynamicWorkbench("Drill", workshop, "SomeFramework");
  LYRAfrRegisterDynamicWorkbench("Inside", "Drill", "SomeFramework");
  LYRAfrRegisterDynamicWorkbench("", "Shop", "SomeFramework");
  Declare("AfrWorkshop/Shop/AfrWorkbench/Chisel");
  LYRWorkbench::AddWorkbenches();
  // The two orders differ. In the tree Chisel is sorted in by name and Drill, registered by call,
  // stands last. The offered list keeps what it had and adds newcomers at the end.
  EXPECT_EQ(GetTree(), "Shop: Chisel Saw Drill");
  EXPECT_EQ(GetOffered(), "Saw(Tools) Drill(Tools) Chisel(Tools)");
}

TEST_F(WorkbenchRegistryTest, TheAuthorHearsWhyAWorkbenchDoesNotShow) {
  // Good has this category and a side of the compass, so it causes no message. Lists has a
  // category that is not in the file, Measure has no side, and Lamp names a workshop that does not
  // exist.
  files.Write("1/ApplicationFrame/ExperienceCategories.txt", "Tools\n");
  Declare("AfrWorkshop/Shop");
  DeclareOffered("Good", "Good.Brand = West\n");
  DeclareOffered("Lists", "Lists.Category = Lists\nLists.Brand = East\n");
  DeclareOffered("Measure");
  Declare("AfrMultiWorkshopWorkbench/Lamp");
  WriteCatalog("Lamp.msg", "Lamp.Title = Lamp\n");
  WriteCatalog("Lamp.rsc", "Lamp.MultiWorkshop.1 = Shed\n");
  for (const int look : {0, 1}) {
    LYRAfrSetLevel("Look", look);
    StartAgain();
    // Begins after the start, so that what is captured comes from GetWorkbenches, the first call
    // that makes the list.
    testing::internal::CaptureStderr();
    LYRWorkbench::GetWorkbenches();
    EXPECT_EQ(testing::internal::GetCapturedStderr(),
              std::string("Workbench Lamp is not offered: Lamp.rsc names no workshop that there is, as Lamp.MultiWorkshop.1\n"
                          "Workbench Lists is not in the menu Start: ExperienceCategories.txt has no line Lists, which is its "
                          "category\n") +
                  (look ? "Workbench Measure is not among the apps: Measure.rsc names no side of the compass, as Measure.Brand = "
                          "West\n"
                        : ""));
  }
  // The level applies to the whole program, so it is put back for the tests that follow.
  LYRAfrSetLevel("Look", 0);
}

TEST_F(WorkbenchRegistryTest, MarketsListByPosition) {
  // The space behind Tools is ignored. Empty stays in the list of markets without any workbench,
  // while Debug is left out.
  files.Write("1/ApplicationFrame/ExperienceCategories.txt", "Tools \nEmpty\nDebug\n");
  Declare("AfrWorkshop/Shop");
  DeclareOffered("A");
  DeclareOffered("B", "B.Position = 9\n");
  DeclareOffered("C", "C.Position = zebra\n");
  DeclareOffered("D", "D.Position = 10\n");
  DeclareOffered("E", "E.Subcategory = Sharp\n");
  DeclareOffered("F", "F.Subcategory = Sharp\n");
  // A subcategory takes a position among the workbenches. Positions are compared as text, not as
  // numbers: "10" comes before "5", then "9", then "zebra", and A without a position is last. E
  // and F are listed inside Sharp.
  WriteCatalog("Sharp.rsc", "Sharp.Position = 5\n");
  StartAgain();
  EXPECT_EQ(Joined(LYRWorkbench::GetMarketList()), "Tools Empty");
  const LYRList<LYRListValLYRString>& markets = LYRWorkbench::GetMarketAndWorkbenches();
  // Checked first because an element is read next. The index starts at 1, so that element is
  // Tools.
  ASSERT_EQ(markets.Size(), 2);
  EXPECT_EQ(Joined(markets[1]), "D " + std::string(LYRWorkbenchSubcategory::SubcategoryMarker.CastToCharPtr()) + "Sharp B C A");
  EXPECT_EQ(Joined(LYRWorkbench::GetWorkbenchesForSubmarket("Sharp")), "E F");
  LYRWorkbench::CleanStaticList();  // the menu below lists all anew

  auto* window = new LYRDlgDocument(nullptr, "Main", 0);
  auto* menu = new LYRDlgContextualMenu(window, "Start");
  // Made before the starter, which refers to it by the name "Solutions" when the menu is built.
  auto* header = new LYRMarketSolutionHeader("Solutions");
  const auto starter = LYRNew<LYRCmdStarter>("Solutions", LYRCmdAccess::Code);
  starter->CreateMenuRep(menu);
  // Empty has no submenu, since there is nothing to put in it.
  EXPECT_EQ(NamesIn(menu), "MarketSubMenuTools (D Sharp (E F) B C A)");
  starter->DestroyMenuRep();
  EXPECT_EQ(menu->GetChildCount(), 0);
  header->Release();
  // The window is destroyed later, when Settle runs, and takes its menu along.
  window->RequestDelayedDestruction();
  LYRNotifier::Settle();
}

}  // namespace
