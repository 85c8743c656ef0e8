/*
 * Checks that a favourites header placed in a menu or a toolbar shows the favourite workbenches in
 * its own place, in the order of the list. Both containers are built once and the list changes
 * while they stand, so the later expectations prove that existing widgets follow it. Clicks then
 * show that these widgets enter the workbenches they are named after.
 */
#include "BarTest.h"
#include "FrameTest.h"
#include "LYRApplicationDocument.h"
#include "LYRDlgMenus.h"
#include "LYRFrmToolBar.h"
#include "LYRWorkbench.h"
#include "LYRWorkbenchListHeaders.h"

namespace {

void SetFavourites(std::initializer_list<const char*> names) {
  LYRList<LYRWorkbench*> favourites;
  for (const char* name : names) favourites.Append(LYRWorkbench::GetWorkbench(name));
  LYRWorkbench::SetFavWorkbenches(favourites);
}

TEST_F(FrameTest, FavouriteWorkbenchesStandInMenusAndToolbars) {
  frame()->SetCurrentWorkshop("BoxWorkshop");
  LYRDialog* window = frame()->GetApplicationDocument();
  (new LYRWorkbenchHeader("Favourites", nullptr))->SetAvailability(~0u, 1);
  (new LYRWorkbenchTlbHeader("FavouriteButtons"))->SetAvailability(~0u, 1);
  SetFavourites({"BoxLines"});

  const auto menu = MakeContainer("Menu", {"Favourites", "Box"}), bar = MakeContainer("Bar", {"FavouriteButtons", "Box"});
  const auto shown = [](const LYRHandle<LYRCmdContainer>& container) {
    std::string names;
    const LYRDialog* widget = container->GetRep()->GetDialog();
    // The index runs until GetChild gives null, so the names are joined in display order without a
    // count.
    for (int i = 0; const LYRDialog* child = widget->GetChild(i); ++i)
      names += std::string(i ? " " : "") + child->GetName().CastToCharPtr();
    return names;
  };
  menu->CreateMenuRep(new LYRDlgContextualMenu(window, "Parent"));
  bar->CreateToolbarRep(new LYRFrmToolBar(window, "Parent"));
  EXPECT_EQ(shown(menu), "BoxLines Box");
  SetFavourites({"BoxFaces", "BoxLines"});
  EXPECT_EQ(shown(menu), "BoxFaces BoxLines Box");
  EXPECT_EQ(shown(bar), "BoxFaces BoxLines Box");

  for (const auto& [container, position, workbench] :
       {std::tuple(&menu, 0, "BoxFaces"), {&menu, 1, "BoxLines"}, {&bar, 0, "BoxFaces"}}) {
    // One header now covers positions 0 and 1, so both are clicked in the menu.
    Click((*container)->GetRep()->GetDialog()->GetChild(position));
    EXPECT_EQ(frame()->GetCurrentWorkshop()->GetCurrentWorkbenchName(), workbench);
  }
  menu->DestroyMenuRep();
  bar->DestroyToolbarRep();
  // The list is set through a static call, not on the frame, so it is emptied here lest it outlive
  // the test.
  SetFavourites({});
}

}  // namespace
