#include <QMenu>
#include <QMenuBar>
#include <QTest>

#include "LYRCmdRep.h"
#include "LYRCmdStarter.h"
#include "LYRDlgQt.h"
#include "RecordingCommand.h"
#include "RunningFrame.h"
#include "ShippedFiles.h"
#include "TestShop.h"

namespace {

class WorkbenchSwitchTest : public ShippedFiles {
 protected:
  WorkbenchSwitchTest() {
    frame->SetCurrentWorkshop("TestShopWorkshop");
    LYRNotifier::Settle();
  }
  ~WorkbenchSwitchTest() override { TestShop::Take(); }

  LYRCmdWorkshop* GetWorkshop() const { return frame->GetCurrentWorkshop(); }
  std::string GetCurrent() const { return GetWorkshop()->GetCurrentWorkbenchName().CastToCharPtr(); }

  // Opens the menu of the current workbench and chooses the entry, as a user does.
  void Choose(const std::string& workbench) const {
    const std::string current = GetCurrent();
    LYRCmdContainer* menuBar = l_LYRApplicationFrame::GetFrameMenu();
    auto* menu = static_cast<LYRCmdContainer*>(menuBar->GetChild((current + "Menu").c_str()));
    ASSERT_NE(menu, nullptr);
    LYRDialog* subMenu = menu->GetRep()->GetDialog();
    auto* bar = static_cast<QMenuBar*>(LYRDlgWidget(menuBar->GetRep()->GetDialog()));
    QTest::mouseClick(bar, Qt::LeftButton, {}, bar->actionGeometry(LYRDlgAction(subMenu)).center());
    LYRDialog* item = menu->GetChild((current + "To" + workbench).c_str())->GetRep()->GetDialog();
    auto* popup = static_cast<QMenu*>(LYRDlgWidget(subMenu));
    QTest::mouseClick(popup, Qt::LeftButton, {}, popup->actionGeometry(LYRDlgAction(item)).center());
    LYRNotifier::Settle();
  }
  std::string GetTrees() const {
    return std::string(l_LYRApplicationFrame::GetFrameMenu()->GetDump().CastToCharPtr()) + "\n" +
           GetWorkshop()->GetDump().CastToCharPtr();
  }

  RunningFrame frame;
};

TEST_F(WorkbenchSwitchTest, AHundredTimesFromInsideTheMenuThatGoes) {
  ASSERT_EQ(GetCurrent(), "ShopDrill");
  LYRCommandHeader* running = LYRCommandHeader::GetHeaderFromList("ShopInfo", 0);
  running->SetAvailability(~0u, 1);
  const LYRWeak<LYRCommand> command = running->StartCommand();
  LYRNotifier::Settle();
  Choose("ShopSaw");
  Choose("ShopDrill");
  std::map<std::string, std::string> trees;
  for (int i = 0; i < 100; ++i) {
    const std::string target = GetCurrent() == "ShopSaw" ? "ShopDrill" : "ShopSaw";
    Choose(target);
    ASSERT_EQ(GetCurrent(), target);
    ASSERT_EQ(trees.try_emplace(target, GetTrees()).first->second, GetTrees());
  }
  EXPECT_NE(command.Get(), nullptr);
  EXPECT_EQ(running->GetCmdState(), 1);
}

}  // namespace
