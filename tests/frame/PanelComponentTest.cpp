// The panels of the new look: when they show, and where their boxes stand.
#include <QTest>
#include <QWidget>

#include "LYRAfrPanel.h"
#include "LYRAfrToolbarsBoxManager.h"
#include "LYRApplicationDocument.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCAfrModesAndPropertiesController.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgQt.h"
#include "LYRSettingRepository.h"
#include "LYRSYP.h"
#include "RunningFrame.h"
#include "ShippedFiles.h"

namespace {

TEST_F(ShippedFiles, APanelShowsAsTheUserHasLeftIt) {
  const RunningFrame frame;
  const LYRAfrPanel& panel = LYRAfrPanel::kAll[0];
  const auto window = LYRNew<LYRCAfrWindow>();
  // The section is named but not appended yet, so the tree in the window is empty at the first
  // Show.
  const auto tree = LYRNew<LYRCAfrTree>(), section = LYRNew<LYRCAfrTree>();
  window->SetName(panel.component);
  tree->SetName(LYRString(panel.component) + "_Tree");
  section->SetName("Filters");
  window->Append(tree.Get());
  LYRCAfrComponentServices::RegisterComponent(window.Get(), panel.component);
  const LYRICAfrComponent_var component = window;
  component->SetVisibility(0);
  component->RegisterController(LYRICAfrComponentController_var(LYRNew<LYRCAfrModesAndPropertiesController>()).Get());

  panel.Show(true);
  EXPECT_FALSE(panel.IsShown()) << "there is nothing in it";
  tree->Append(section.Get());
  panel.Show(true);
  EXPECT_TRUE(panel.IsShown());

  const LYRICAfrTree_var title = section;
  title->ToggleExpanded();
  EXPECT_FALSE(title->IsExpanded());
  // The program opens the section here, not the user. EnterNewApp then has to bring back the
  // collapsed state that ToggleExpanded left.
  LYRSYP::Set(section.Get(), "ExpandedFlag", 1);
  LYRCAfrComponentServices::SendAction(window.Get(), "EnterNewApp");
  EXPECT_FALSE(title->IsExpanded()) << "as the user has left it";
  EXPECT_TRUE(panel.IsShown());

  LYRCAfrComponentServices::SendAction(window.Get(), "PanelClosed");
  EXPECT_FALSE(panel.IsShown() || panel.IsWanted());
  // Undoes the registrations above, so that a later test does not meet this window under the
  // panel's name.
  component->RegisterController(nullptr);
  LYRCAfrComponentServices::LYRCAfrDeleteComponent(panel.component);
}

// A box that only the desktop has moved or maximized goes back to its edge: that was no choice of the user.
TEST_F(ShippedFiles, ABoxStaysAtTheEdgeUntilTheUserMovesIt) {
  const RunningFrame frame;
  const LYRAfrPanel& panel = LYRAfrPanel::kAll[1];
  LYRDialog* mainWindow = frame->GetApplicationDocument();
  mainWindow->SetRectDimensions({10, 10, 1000, 700});
  LYRAfrToolbarsBoxManager* box = LYRAfrToolbarsBoxManager::Get(panel);
  new LYRDlgLabel(new LYRDlgFrame(box, "Toolbar"), "Button");
  panel.SetWanted(true);
  // kSettled is a wait in milliseconds. kFromRight runs from the right edge of the main window to
  // the left edge of the box: with the main window at 10 and 1000 wide, the box stands at 10 +
  // 1000 - 275 = 735.
  constexpr int kSettled = 600, kFromRight = 275;
  const auto show = [&] {
    box->ContentChanged();
    QTest::qWait(kSettled);
  };
  const auto fromRight = [&] {
    const LYRDlgRect main = mainWindow->GetRectDimensions();
    return main.x + main.width - box->GetRectDimensions().x;
  };
  show();
  ASSERT_EQ(box->GetVisibility(), LYRDlgShown);
  EXPECT_EQ(fromRight(), kFromRight);
  box->ContentChanged();
  QTest::qWait(50);
  // The move comes 50 ms after ContentChanged, well before kSettled has passed, and does not count
  // as the user's. With the main window 800 wide, the box must go to 10 + 800 - 275 = 535.
  LYRDlgWidget(box)->move(LYRDlgWidget(box)->pos() + QPoint(1, 20));  // makes room for a title bar
  mainWindow->SetRectDimensions({10, 10, 800, 600});
  QTest::qWait(kSettled);
  EXPECT_EQ(fromRight(), kFromRight);
  LYRDlgWidget(box)->setGeometry(0, 0, 1200, 800);
  QTest::qWait(50);
  show();
  EXPECT_EQ(fromRight(), kFromRight) << "it was only maximized";
  // The right edge of the main window is now at 410. A distance of zero or less means that the box
  // starts there or further right.
  mainWindow->SetRectDimensions({10, 10, 400, 600});
  QTest::qWait(kSettled);
  EXPECT_LE(fromRight(), 0) << "there is room beside the main window";

  // This move comes after the box has settled, and counts as the user's. The edge would put the
  // box at 10 + 900 - 275 = 635, but it stays at 300.
  LYRDlgWidget(box)->move(300, 200);
  QTest::qWait(50);
  mainWindow->SetRectDimensions({10, 10, 900, 600});
  show();
  EXPECT_EQ(box->GetRectDimensions().x, 300);
  EXPECT_EQ(box->GetRectDimensions().y, 200);
  LYRSettingRepository::GetRepository("DialogBox")->DeleteAttr("Object properties.path");
}

}  // namespace
