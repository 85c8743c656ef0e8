/*
 * Checks the containers that hold workbenches and their menus: how they are copied, filtered,
 * replaced, merged and stripped of forbidden commands. Small trees are built in code and handed to
 * a workshop or workbench, and the tests then read back names, pointers and dumps. Much of it is
 * about ownership, so originals are let go on purpose and the rest is inspected afterwards. The
 * last test goes through the settings and a table of command headers instead, which has to be the
 * current list while headers are made.
 */
#include "LYRAfrUnavailableCommands.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeaderList.h"
#include "LYRSettingRepository.h"
#include "RecordingCommand.h"
#include "ShippedFiles.h"

namespace {

typedef LYRHandle<LYRCmdWorkbench> Workbench;
typedef LYRHandle<LYRCmdWorkshop> Workshop;

// Builds a bar with one menu that has one entry, all with Code access. The caller gets a bare
// pointer and passes it on to SetMenu.
LYRCmdContainer* MakeMenuBar(const char* menu) {
  auto* bar = new LYRCmdContainer("MenuBar", LYRCmdAccess::Code);
  auto* container = new LYRCmdContainer(menu, LYRCmdAccess::Code);
  container->AddChild(new LYRCmdStarter("Entry", LYRCmdAccess::Code));
  bar->AddChild(container);
  return bar;
}

// A workshop that has workbenches with these names.
Workshop MakeWorkshop(const char* name, std::initializer_list<const char*> workbenches) {
  auto workshop = Workshop::Adopt(new LYRCmdWorkshop(name, LYRCmdAccess::Code));
  for (const char* workbench : workbenches) workshop->AppendWorkbench(new LYRCmdWorkbench(workbench, LYRCmdAccess::Code));
  return workshop;
}
// Follows the chain of GetNext, so the text also shows the order, as in "A B C".
std::string GetNames(const LYRCmdWorkshop& workshop) {
  std::string names;
  for (const LYRCmdAccess* workbench = workshop.GetWorkbench(); workbench; workbench = workbench->GetNext())
    names += std::string(names.empty() ? "" : " ") + workbench->GetName().CastToCharPtr();
  return names;
}

TEST(WorkbenchContainerTest, LaterPairOfInterfacesCounts) {
  constexpr IID a = LYRIdOfName("a"), b = LYRIdOfName("b"), x = LYRIdOfName("x"), y = LYRIdOfName("y");
  const Workbench workbench = LYRNew<LYRCmdWorkbench>("Saw", LYRCmdAccess::Code);
  EXPECT_EQ(workbench->GetCustomIID(a), a);
  // The lists are read as pairs: a to x, b to y, a to y. The later pair for a counts, and x, which
  // is no key, is answered with itself.
  workbench->SetIIDList({a, b, a}, {x, y, y});
  EXPECT_EQ(workbench->GetCustomIID(a), y);
  EXPECT_EQ(workbench->GetCustomIID(x), x);
  // Three keys with two values make no pairs. The earlier ones are gone too, as a no longer leads
  // to y.
  workbench->SetIIDList({a, b, a}, {x, y});
  EXPECT_EQ(workbench->GetCustomIID(a), a);
}

TEST(WorkbenchContainerTest, CopiesOutliveTheOriginal) {
  Workbench original = LYRNew<LYRCmdWorkbench>("Saw", LYRCmdAccess::Code);
  original->SetMenu(MakeMenuBar("Cut"));
  original->AddChild(new LYRCmdContainer("Blades", LYRCmdAccess::Code));
  // The copy constructor shares the menu with the original, while Clone makes a menu of its own.
  const auto sharing = Workbench::Adopt(new LYRCmdWorkbench(*original.Get()));
  const auto clone = Workbench::Adopt(static_cast<LYRCmdWorkbench*>(original->Clone(1)));
  EXPECT_EQ(sharing->GetMenu(), original->GetMenu());
  EXPECT_NE(clone->GetMenu(), original->GetMenu());
  const LYRString dump = original->GetDump(LYRCmdAccess::StandardOutput, 0);
  // Lets the original go. The dump was taken before, so the clone can be compared with it, and the
  // menu must still be alive for the copy that shares it.
  original = nullptr;
  EXPECT_EQ(clone->GetDump(LYRCmdAccess::StandardOutput, 0), dump);
  EXPECT_NE(sharing->GetMenu()->GetChild(), nullptr);
}

TEST(WorkbenchContainerTest, MenuThatIsFilteredEmptyGoes) {
  const Workbench workbench = LYRNew<LYRCmdWorkbench>("Saw", LYRCmdAccess::User);
  workbench->SetMenu(MakeMenuBar("Cut"));
  // The workbench has User access, but its bar, menu and entry have Code access. Once they are
  // filtered out, the menu is null and not an empty bar.
  workbench->FilterPersistence(LYRCmdAccess::Code, 0, 5);
  EXPECT_EQ(workbench->GetMenu(), nullptr);
}

TEST(WorkshopContainerTest, ReplacedWorkbenchKeepsItsPlace) {
  // Replaces the first, a middle and the last link of the chain, each in a fresh workshop.
  for (const char* name : {"A", "B", "C"}) {
    const Workshop workshop = MakeWorkshop("Shop", {"A", "B", "C"});
    // A weak reference, which reads null once the workshop has let the replaced workbench go. The
    // new one has the same name, so it is told apart by its pointer.
    const LYRWeak<LYRCmdWorkbench> former = workshop->FindWorkbench(name);
    auto* by = new LYRCmdWorkbench(name, LYRCmdAccess::User);
    workshop->ReplaceWorkbench(former.Get(), by);
    EXPECT_EQ(GetNames(*workshop.Get()), "A B C");
    EXPECT_EQ(workshop->FindWorkbench(name), by);
    EXPECT_EQ(former.Get(), nullptr);
  }
}

TEST(WorkshopContainerTest, MergeBringsWhatIsMissing) {
  const Workshop mine = MakeWorkshop("Shop", {"A"}), theirs = MakeWorkshop("Shop", {"A", "B"});
  // Both have an A, which is not doubled; B is added behind it. B was made with Code access and
  // arrives with User access.
  mine->Merge(theirs.Get(), 0);
  EXPECT_EQ(GetNames(*mine.Get()), "A B");
  EXPECT_EQ(mine->FindWorkbench("B")->GetPersistence(), LYRCmdAccess::User);
}

TEST(WorkshopContainerTest, ModesInForceHaveTheirBitCleared) {
  const Workshop workshop = MakeWorkshop("Shop", {});
  // A cleared bit means that the mode is in force, so 0xFFFFFFFC has the two lowest modes on.
  // Setting 0x20 clears that bit too: FC becomes DC.
  EXPECT_EQ(workshop->GetAvailabilitiesStatus(), 0xFFFFFFFC);
  workshop->SetAvailabilityStatus(0x20, 1);
  EXPECT_EQ(workshop->GetAvailabilitiesStatus(), 0xFFFFFFDC);
  EXPECT_TRUE(workshop->GetAvailabilityStatus(0x20));
  // 0x60 asks for 0x20 and 0x40 together, and 0x40 is not in force, so the answer is no.
  EXPECT_FALSE(workshop->GetAvailabilityStatus(0x60));
  workshop->SetAvailabilityStatus(0x20, 0);
  EXPECT_FALSE(workshop->GetAvailabilityStatus(0x20));
}

class ForbiddenHeadersTest : public ShippedFiles {};

TEST_F(ForbiddenHeadersTest, LeaveTheTable) {
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("AfrDeclUnavailableCommands");
  const LYRUnicodeString ids[] = {"Cut", "Unknown", "Cut"};
  settings->WriteSetting("SawWorkbench", ids, 3);
  // The array and its length are separate settings, and both are needed to read it back. The list
  // has a double and a command that does not exist, and neither may disturb the removal.
  settings->Set("SawWbLength", 3);
  LYRCommandHeaderList table(1);
  // Must come before the headers are made, since they enter themselves in the current list. "Cut"
  // is entered twice and both have to go, which leaves a table of one.
  LYRCommandHeaderList::SetCurrentList(&table);
  for (const char* id : {"Cut", "Cut", "Sharpen"}) new LYRCommandHeader(id, 1);
  const Workbench workbench = LYRNew<LYRCmdWorkbench>("Saw", LYRCmdAccess::Code);
  workbench->MergeAdminSettings();
  EXPECT_EQ(table.GetHeader("Cut", 0), nullptr);
  EXPECT_NE(table.GetHeader("Sharpen", 0), nullptr);
  EXPECT_EQ(table.GetHeaderTable()->Size(), 1);
  // The table is a local variable, so it must not stay the current list after this test.
  LYRCommandHeaderList::SetCurrentList(nullptr);

  const LYRUnicodeString everywhere[] = {"Print"};
  settings->WriteSetting("l_LYRApplicationFrameGlobalWorkshop", everywhere, 1);
  settings->Set("l_LYRApplicationFrameGWsLength", 1);
  LYRListValLYRString forbidden;
  EXPECT_EQ(LYRAfrReadUnavailableCommands(LYRAfrOfGlobalWorkshop, "", forbidden), S_OK);
  EXPECT_EQ(Joined(forbidden), "Print");
}

}  // namespace
