// Workbenches that an add-on brings while the program runs (LYRIDeployedWorkbenchesManager). One class makes them all.
#include "BarTest.h"
#include "FrameTest.h"
#include "LYRAfrFrameInterfaces.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRApplicationDocument.h"
#include "LYRCommandHeader.h"
#include "LYRDlgMenus.h"
#include "LYRFactory.h"
#include "LYRWorkbenchListHeaders.h"
#include "LYRWorkbenchServices.h"

namespace {

// Category makes one Deployed for each name at each call, so a change here shows only after the
// next LYRDwbUpdateDeployedWorkbenches(). The list outlives a single test, so a test that adds a
// name has to take it out again.
std::vector<const char*> handedOut = {"Crane", "Lift"};

// What it makes is named after GetCommandEnvironment(), so that one class can serve many
// workbenches without a clash: for "Crane" the header is "CraneCommand" and the container
// "CraneTools". ExpectEntered relies on these two endings.
class RentedBench : public LYRIWorkbench {
  LYR_CLASS(RentedBench)
 public:
  void CreateCommands() override { new LYRCommandHeader(GetCommandEnvironment() + "Command", 1); }
  LYRCmdWorkbench* CreateWorkbench() override {
    auto* workbench = new LYRCmdWorkbench(GetCommandEnvironment(), LYRCmdAccess::Code);
    workbench->AddChild(new LYRCmdContainer(GetCommandEnvironment() + "Tools", LYRCmdAccess::Code));
    return workbench;
  }
};
LYR_DEFINE_CLASS(RentedBench, LYRIWorkbench)
LYR_ADAPTER(LYRIWorkbench, RentedBench)
LYR_FACTORY(RentedBench)

class Deployed : public LYRIDeployedWorkbench {
  LYR_CLASS(Deployed)
 public:
  explicit Deployed(const LYRString& name) : _name(name) {}
  HRESULT GetName(LYRString& name) override { return name = _name, S_OK; }
  HRESULT GetTitle(LYRUnicodeString& title) override { return title = "Rented " + LYRUnicodeString(_name), S_OK; }
  // The answer is the same for each name, so workbenches differ only in name and title.
  HRESULT GetFactoryId(LYRString& id) override { return id = "RentedBenchFactory", S_OK; }
  // It has to be the workshop that the fixture opens, since the tests look for the workbenches
  // there.
  HRESULT GetWorkshopName(LYRString& workshop) override { return workshop = "BoxWorkshop", S_OK; }

 private:
  const LYRString _name;
};
LYR_DEFINE_CLASS(Deployed, LYRIDeployedWorkbench)
LYR_ADAPTER(LYRIDeployedWorkbench, Deployed)

class Category : public LYRIUserCategory {
  LYR_CLASS(Category)
 public:
  HRESULT GetName(LYRString& name) override { return name = "For a day", S_OK; }
  // The list is added to, not emptied, and gets new objects at each call.
  HRESULT GetDeployedWorkbenches(LYRListValLYRBaseUnknown_var& workbenches) override {
    for (const char* name : handedOut) workbenches.Append(LYRNew<Deployed>(name));
    return S_OK;
  }
};
LYR_DEFINE_CLASS(Category, LYRIUserCategory)
LYR_ADAPTER(LYRIUserCategory, Category)

class Rental : public LYRIDeployedWorkbenchesManager {
  LYR_CLASS(Rental)
 public:
  HRESULT GetDeployedWorkbenches(LYRListValLYRBaseUnknown_var& workbenches) override {
    // While closed it succeeds and adds nothing, so the extension, which is registered for the
    // whole program, does not change what other tests see.
    return isOpen ? LYRNew<Category>()->GetDeployedWorkbenches(workbenches) : S_OK;
  }
  HRESULT GetUserCategories(LYRListValLYRBaseUnknown_var& categories) override {
    if (isOpen) categories.Append(LYRNew<Category>());
    return S_OK;
  }
  static inline bool isOpen = false;
};
LYR_DEFINE_EXTENSION(Rental, LYRIDeployedWorkbenchesManager, "LYRApplicationFrame", "l_LYRApplicationFrame")
LYR_ADAPTER(LYRIDeployedWorkbenchesManager, Rental)

class DeployedWorkbenchTest : public FrameTest {
 protected:
  DeployedWorkbenchTest() {
    // The flag comes before the update: the other way round the manager would still answer with an
    // empty list.
    Rental::isOpen = true;
    LYRDwbUpdateDeployedWorkbenches();
    frame()->SetCurrentWorkshop("BoxWorkshop");
  }
  ~DeployedWorkbenchTest() override {
    // Closed first, so that this update finds nothing handed out and the next test starts without
    // them.
    Rental::isOpen = false;
    LYRDwbUpdateDeployedWorkbenches();
  }
  // The name shows that the right workbench is current, the container that CreateWorkbench ran for
  // it, and the header that CreateCommands did. A failed ASSERT leaves only this helper, and the
  // calling test goes on.
  void ExpectEntered(const LYRString& name) {
    const LYRCmdWorkbench* current = frame()->GetCurrentWorkshop()->GetCurrentWorkbench();
    ASSERT_TRUE(current);
    EXPECT_EQ(current->GetName(), name);
    EXPECT_TRUE(current->GetChild(name + "Tools"));
    EXPECT_TRUE(LYRCommandHeader::GetHeaderFromList(name + "Command", 0));
  }
};

TEST_F(DeployedWorkbenchTest, TheyStandInTheMenuByTheNameOfTheirCategory) {
  (new LYRUserCategoryHeader("Rented"))->SetAvailability(~0u, 1);
  const auto start = MakeContainer("Start", {"Rented", "Box"});
  start->CreateMenuRep(new LYRDlgContextualMenu(frame()->GetApplicationDocument(), "Menu"));
  LYRDialog* category = start->GetRep()->GetDialog()->GetChild(0);
  ASSERT_TRUE(category);
  EXPECT_EQ(category->GetTitle(), "For a day");
  // GetTitle puts "Rented " before each name, and the order is that of handedOut, on which the
  // positions in the loop below depend too.
  EXPECT_EQ(TitlesIn(category), "Rented Crane Rented Lift");
  for (const auto& [position, name] : {std::pair(0, "Crane"), {1, "Lift"}}) {
    Click(category->GetChild(position));
    ExpectEntered(name);
  }
  start->DestroyMenuRep();
}

TEST_F(DeployedWorkbenchTest, OneHandedOutWhileItsWorkshopIsOpenCanBeEntered) {
  // The fixture has already updated and opened BoxWorkshop with the first two names, so "Winch"
  // comes as a late addition.
  handedOut.push_back("Winch");
  LYRDwbUpdateDeployedWorkbenches();
  EXPECT_EQ(LYRAfrLoadWorkbench("Winch"), S_OK);
  EXPECT_EQ(LYRAfrStartWorkbench("Winch"), S_OK);
  ExpectEntered("Winch");
  // It runs even if a check above fails, as none of them leaves the test, and it comes before the
  // destructor updates again.
  handedOut.pop_back();
}

TEST_F(DeployedWorkbenchTest, OneMadeLaterIsBuiltByItsFactory) {
  // "Hoist" is not in handedOut, so it does not come from the manager: the container is made
  // directly from the id of the factory, and then has to be appended and made current by hand.
  LYRCmdWorkbench* container = CreateDeployedWorkbench("Hoist", "Hoist", "BoxWorkshop", "RentedBenchFactory");
  ASSERT_TRUE(container);
  frame()->GetCurrentWorkshop()->AppendWorkbench(container);
  frame()->GetCurrentWorkshop()->SetCurrentWorkbench(container);
  ExpectEntered("Hoist");
}

}  // namespace
