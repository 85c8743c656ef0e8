// An add-on puts a section into the panel App Mode.
#include "LYRAfrPanel.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCAfrModesAndPropertiesController.h"
#include "LYRSYP.h"
#include "RunningFrame.h"
#include "ShippedFiles.h"

namespace {

TEST_F(ShippedFiles, APanelShowsAsTheUserHasLeftIt) {
  const RunningFrame frame;
  const LYRAfrPanel& panel = LYRAfrPanel::kAll[0];
  const auto window = LYRNew<LYRCAfrWindow>();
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
  LYRSYP::Set(section.Get(), "ExpandedFlag", 1);
  LYRCAfrComponentServices::SendAction(window.Get(), "EnterNewApp");
  EXPECT_FALSE(title->IsExpanded()) << "as the user has left it";
  EXPECT_TRUE(panel.IsShown());

  LYRCAfrComponentServices::SendAction(window.Get(), "PanelClosed");
  EXPECT_FALSE(panel.IsShown() || panel.IsWanted());
  component->RegisterController(nullptr);
  LYRCAfrComponentServices::LYRCAfrDeleteComponent(panel.component);
}

}  // namespace
