/*
 * Checks what is found about workshops, workbenches and add-ins from folders and catalogs alone.
 * Each test writes declarations into numbered places with Declare, then asks the static functions
 * of Discovery for names, for the place that decides or for the framework. The places have an
 * order, and the lower number comes first.
 */
#include "LYRAfrWorkbenchPrivateServices.h"
#include "ShippedFiles.h"

namespace {

typedef LYRAfrWorkbenchPrivateServices Discovery;

class WorkbenchDiscoveryTest : public ShippedFiles {};

// Shop is declared in both places and listed once. NoFile has a folder, but the file in it has
// another name, so it is not a workshop.
TEST_F(WorkbenchDiscoveryTest, ListsWhatIsDeclared) {
  Declare("AfrWorkshop/Shop", 1);
  Declare("AfrWorkshop/Shop", 2);
  Declare("AfrWorkshop/Yard", 2);
  files.Write("1/ApplicationFrame/AfrWorkshop/NoFile/Other.safr", "x");
  Declare("AfrWorkshop/Shop/AfrWorkbench/Saw", 2);
  Declare("AfrWorkshop/Shop/AfrWorkbench/Drill", 1);
  Declare("AfrMultiWorkshopWorkbench/Lamp", 1);
  // The file A.safr and the folder A give one add-in. B.safr.bak is listed as B, and C needs no
  // ending.
  for (const char* addin : {"A.safr", "A/x", "B.safr.bak", "C"})
    files.Write((std::string("1/ApplicationFrame/AfrWorkshop/Shop/AfrAddin/") + addin).c_str(), "x");

  LYRListValLYRString workshops, workbenches, multi, addins;
  Discovery::GetListOfDeclarativeWorkshops(workshops);
  EXPECT_EQ(Joined(workshops), "Shop Yard");
  Discovery::GetListOfDeclarativeWorkbenches("Shop", workbenches);
  EXPECT_EQ(Joined(workbenches), "Drill Saw");
  Discovery::GetListOfDeclarativeMultiWksWorkbenches(multi);
  EXPECT_EQ(Joined(multi), "Lamp");
  Discovery::GetListOfDeclarativeAddins("Shop", addins);
  EXPECT_EQ(Joined(addins), "A B C");
}

TEST_F(WorkbenchDiscoveryTest, FirstPlaceOfTwoDecides) {
  // Covers each way in which one name can be declared under a workshop, for several workshops, or
  // both. "Later" has 2 and 1, so the folder for several comes first; "Earlier" has 1 and 2, so
  // the one under the workshop does. Both in place 2 is a case of its own.
  const struct {
    const char* name;
    int underWorkshop, forSeveral;  // which folder has the file, see ShippedFiles::Declare; 0: none
    Discovery::DeclarativeWorkbenchOccurrence expected;
  } cases[] = {{"Nowhere", 0, 0, Discovery::None},
               {"Own", 2, 0, Discovery::UnderWorkshop},
               {"Several", 0, 1, Discovery::MultiWorkshop},
               {"Same", 2, 2, Discovery::InSameFolder},
               {"Later", 2, 1, Discovery::MultiWorkshopFirst},
               {"Earlier", 1, 2, Discovery::UnderWorkshopFirst}};
  // The declarations pile up in the same folders, which is why each case has its own name.
  for (const auto& c : cases) {
    if (c.underWorkshop) Declare(std::string("AfrWorkshop/Shop/AfrWorkbench/") + c.name, c.underWorkshop);
    if (c.forSeveral) Declare(std::string("AfrMultiWorkshopWorkbench/") + c.name, c.forSeveral);
    EXPECT_EQ(Discovery::GetDeclarativeWorkbenchOccurrence(c.name, "Shop"), c.expected) << c.name;
  }
}

TEST_F(WorkbenchDiscoveryTest, NamesTheFramework) {
  Declare("AfrWorkshop/Shop", 1, "Shops");
  Declare("AfrWorkshop/School", 1, "Lessons.edu");
  Declare("AfrWorkshop/Nameless", 1, "");
  // The third argument of Declare is the framework that the file states. "Shops" comes back as it
  // is, while "Lessons.edu" is reported as External. A workshop in code whose class is unknown has
  // no framework to name.
  const struct {
    Discovery::WWAInfo workshop;
    const char* framework;
  } cases[] = {{{"Shop", "", Discovery::WWAInfo::Declarative}, "Shops"},
               {{"School", "", Discovery::WWAInfo::Declarative}, "External"},
               {{"Nameless", "", Discovery::WWAInfo::Declarative}, "NoSuchFramework"},
               {{"NoClass", "LYRIWorkshop", Discovery::WWAInfo::InCode}, "NoSuchFramework"}};
  for (const auto& c : cases) {
    LYRString framework;
    Discovery::GetFrameworkForWorkshop(c.workshop, framework);
    EXPECT_EQ(framework, c.framework) << c.framework;
  }
}

TEST_F(WorkbenchDiscoveryTest, WorkshopsOfOneForSeveral) {
  // The second entry is left out because its variable is not set, but reading goes on to the
  // third. There is no fourth, which ends the list, so Lost at 5 is not reached.
  WriteCatalog(
      "Lamp.rsc",
      "Lamp.MultiWorkshop.1 = Shop\nLamp.MultiWorkshop.2 = Yard\n"
      "Lamp.MultiWorkshop.2.EnvVarCondition = LYRTestNeverSet\nLamp.MultiWorkshop.3 = Hall\nLamp.MultiWorkshop.5 = Lost\n");
  EXPECT_EQ(Joined(Discovery::GetWbMultiWsWorkshopList("Lamp")), "Shop Hall");
  EXPECT_EQ(Joined(Discovery::GetWbMultiWsWorkshopList("Unknown")), "");
}

}  // namespace
