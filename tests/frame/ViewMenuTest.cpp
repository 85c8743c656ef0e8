// Entries that a document window adds to the menus of the frame while it is the current window.
#include "EditorTest.h"
#include "FrameTest.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeaderList.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgMenus.h"
#include "LYRFrmAmbianceManager.h"
#include "LYRFrmCheckHeader.h"
#include "LYRFrmObjectEditor.h"
#include "LYRFrmWindow.h"
#include "LYRFrmWindowCommand.h"
#include "LYRNavigation2DViewer.h"
#include "LYRNavigation3DViewer.h"

namespace {

// Compares the entries of the frame's View menu, written out as one string of names, with what the
// current window should add to it. The fixture gives the frame a layout, and MakeWindow builds a
// window round a 3D or a 2D viewer. Making that window current through the layout brings its
// entries into the menu and takes out those of the window before. Some tests also change the
// global workshop or the list of command headers; these do not belong to the fixture, whose
// destructor just closes the editors and lets the notifier settle.
class ViewMenuTest : public FrameTest, public TestModel {
 protected:
  // The initialisers of layout and menu run before this body, and FrameTest is built before them,
  // so frame() can be used there and layout exists here.
  ViewMenuTest() { frame()->SetViewer(layout); }
  ~ViewMenuTest() override {
    for (LYRFrmEditor* editor : LYRFrmContext::GetActiveEditorList()) editor->Close();
    LYRNotifier::Settle();
  }
  template <class Viewer>
  static LYRFrmWindow* MakeWindow() {
    auto* window = new LYRFrmWindow("w", new LYRFrmObjectEditor(MakeDocument()));
    // The viewer needs the window's own frame as its parent. InitViewCommand comes last because
    // the entries depend on the kind of viewer.
    window->SetViewer(new Viewer(window->GetViewerFrame(), "Viewer", 0, 50, 50));
    window->InitViewCommand();
    return window;
  }
  // Follows GetNext through the children and goes into each one that has children itself, so
  // Modify with two commands becomes "Modify(ZoomIn ZoomOut)". An empty submenu looks like a plain
  // command.
  static std::string NamesIn(LYRCmdContainer* container) {
    std::string names;
    for (LYRCmdAccess* child = container->GetChild(); child; child = child->GetNext()) {
      names += std::string(names.empty() ? "" : " ") + child->GetName().CastToCharPtr();
      if (child->GetChild()) names += "(" + NamesIn(static_cast<LYRCmdContainer*>(child)) + ")";
    }
    return names;
  }
  LYRFrmLayout* layout = new LYRFrmLayout(frame()->GetViewerFrame());
  LYRCmdContainer* menu = static_cast<LYRCmdContainer*>(LYRCmdWorkshop::GetGlobalMenu()->GetChild("VIEW"));
};

TEST_F(ViewMenuTest, EntriesComeAndGoWithTheWindow) {
  LYRFrmWindow *deep = MakeWindow<LYRNavigation3DViewer>(), *flat = MakeWindow<LYRNavigation2DViewer>();
  const std::string own = "Toolbars(Tlbs LYRAfrVCustoS) CommandsList VisuGraphicsOptimizer";
  const std::string onDeep = own +
                             " ReframeSeparator Reframe Recenter ZoomArea Zoom Translate Rotate Modify(DirectFly DirectWalk "
                             "PreviousView NextView LookAt TurnHead ZoomIn ZoomOut NormalViewHeader) AmbienceSeparator Ambience("
                             "WorkAmbience(ModifyVisuEnvCheckLightBlue ModifyVisuEnvCheckDarkBlue ModifyVisuEnvCheckShiny "
                             "ModifyVisuEnvCheckNone)) Style(ModifyVisuStyleCheckNone ModifyVisuStyleCheckFlat) "
                             "Render_Style(ViewModeOption "
                             "CustomizeViewParametersSeparator CustomizeViewParameters ProjectionTypeSeparator ProjectionType) "
                             "Lighting DepthEffect Ground Magnifier Hide_Show(SwapHideShow SeeShown) VisAmbianceOverloaderHdr "
                             "FScreen FScreenForDesign";
  // Both windows exist by now, but neither is current, so making them must not have added
  // anything.
  EXPECT_EQ(NamesIn(menu), own);
  // The second round would show entries that were left behind, or added twice, by the first.
  for (int again = 0; again < 2; ++again) {
    layout->SetCurrentWindow(deep);
    EXPECT_EQ(NamesIn(menu), onDeep) << "commands that exist, each once";
    layout->SetCurrentWindow(flat);
    EXPECT_EQ(NamesIn(menu), own +
                                 " ReframeSeparator Reframe Recenter ZoomArea Zoom Translate Modify(ZoomIn ZoomOut) Magnifier "
                                 "Hide_Show(SwapHideShow SeeShown) FScreen FScreenForDesign");
  }
  flat->GetEditor()->Close();
  LYRNotifier::Settle();
  EXPECT_EQ(NamesIn(menu), onDeep);
  // Only the lengths are compared, so the entries may come back in another order. That is also why
  // the text is read anew below instead of using onDeep.
  deep->InitViewCommand();
  EXPECT_EQ(NamesIn(menu).size(), onDeep.size()) << "made anew while it is current";

  const std::string without = NamesIn(menu);
  LYRFrmWindowCommand undo("Undo", "VIEW", "Steps", 0), redo("Redo", "VIEW", "Steps", 0);  // in the submenu "Steps"
  for (LYRFrmWindowCommand* entry : {&undo, &redo}) entry->AddToMenu();
  // The submenu has to stay as long as Redo is in it and go with its last entry; otherwise a bare
  // "Steps" would remain at the end.
  undo.RemoveFromMenu();
  EXPECT_EQ(NamesIn(menu), without + " Steps(Redo)");
  redo.RemoveFromMenu();
  EXPECT_EQ(NamesIn(menu), without);
}

TEST_F(ViewMenuTest, LightEntriesStandLastInAToolbar) {
  auto* toolbar = new LYRCmdContainer("Views", LYRCmdAccess::Code);
  LYRCmdWorkshop::GetGlobal()->AddChild(toolbar);
  LYRFrmWindowCommand light("Undo", "VIEW", "", 0), heavy("Redo", "VIEW", "", 0), placed("Cut", "VIEW", "", 0);
  for (LYRFrmWindowCommand* entry : {&light, &heavy, &placed}) entry->SetAsToolsBarItem("Views", 0);
  light.SetSecondaryCommand();
  // Undo is added first but is the secondary one, so Redo and Cut, added later, both go in front
  // of it and keep their own order.
  light.AddToMenu();
  heavy.AddToMenu();
  const LYRString inMenu = "Modify";
  placed.AddToMenu(&inMenu);
  EXPECT_EQ(NamesIn(toolbar), "Redo Cut Undo");
  LYRCmdWorkshop::GetGlobal()->RemoveChild("Views");
}

TEST_F(ViewMenuTest, AToolbarThatTheUserHasArrangedStays) {
  LYRCmdWorkshop* global = LYRCmdWorkshop::GetGlobal();
  for (const auto persistence : {LYRCmdAccess::User, LYRCmdAccess::Default}) {  // the user's copy, then the original
    auto* toolbar = new LYRCmdContainer("Tools", persistence);
    toolbar->AddChild(new LYRCmdStarter("Undo", persistence));
    // The second toolbar lands behind the first. GetContainer below therefore finds the user's
    // copy, and its GetNext is the original.
    global->InsertBefore(toolbar, nullptr);
  }
  LYRFrmWindowCommand undo("Undo", "VIEW", "", 0), redo("Redo", "VIEW", "", 0);
  for (LYRFrmWindowCommand* entry : {&undo, &redo}) entry->SetAsToolsBarItem("Tools", 0);
  // This Undo was never added by its entry; a starter of the same name was put in by hand. It
  // leaves the original and stays in the user's copy.
  undo.RemoveFromMenu();
  redo.AddToMenu();
  LYRCmdContainer* users = global->GetContainer("Tools");
  EXPECT_EQ(NamesIn(users), "Undo");
  EXPECT_EQ(NamesIn(static_cast<LYRCmdContainer*>(users->GetNext())), "Redo");
}

// The ambience and style of a window are checked in the View menu and in the window's contextual menu.
TEST_F(ViewMenuTest, EachWindowHasAnAmbienceOfItsOwn) {
  // Lists the checked headers in the order of this array, not in the order of checking, and
  // without the common beginning "ModifyVisu".
  const auto getChecked = [] {
    std::string checked;
    for (const char* name : {"EnvCheckLightBlue", "EnvCheckDarkBlue", "EnvCheckNone", "StyleCheckNone", "StyleCheckFlat"}) {
      auto* header = static_cast<LYRCheckHeader*>(LYRCommandHeader::GetHeaderFromList(LYRString("ModifyVisu") + name, 0));
      if (header->IsChecked()) checked += std::string(checked.empty() ? "" : " ") + name;
    }
    return checked;
  };
  LYRFrmWindow *first = MakeWindow<LYRNavigation3DViewer>(), *second = MakeWindow<LYRNavigation3DViewer>();
  layout->SetCurrentWindow(first);
  EXPECT_EQ(getChecked(), "EnvCheckNone StyleCheckNone");
  first->ExecuteCommand("ModifyVisuEnvDarkBlue");
  first->ExecuteCommand("ModifyVisuStyleFlat");
  EXPECT_EQ(first->GetViewer()->GetInfiniteEnvironmentRootName(), "DarkBlue");
  EXPECT_EQ(getChecked(), "EnvCheckDarkBlue StyleCheckFlat");
  // Nothing was chosen in the second window, so the same headers must now show its state and not
  // the last command.
  layout->SetCurrentWindow(second);
  EXPECT_EQ(getChecked(), "EnvCheckNone StyleCheckNone");
  layout->SetCurrentWindow(first);
  EXPECT_EQ(getChecked(), "EnvCheckDarkBlue StyleCheckFlat");

  auto* contextual = new LYRDlgContextualMenu(first, "Menu");
  LYRFrmAmbianceManager::CreateContextualMenu(contextual, first->GetViewer());
  ASSERT_EQ(contextual->GetChildCount(), 2) << "for work and for styles: there are no live ones";
  // The first submenu holds the work ambiences in the order of the View menu, light blue before
  // dark blue, hence index 1.
  auto* darkBlue = static_cast<LYRDlgCheckItem*>(contextual->GetChild(0)->GetChild(1));
  EXPECT_EQ(darkBlue->GetState(), LYRDlgCheckOn);
}

TEST_F(ViewMenuTest, MenusWithoutACommandStayAway) {
  LYRCommandHeaderList* headers = LYRCommandHeaderList::GetCurrentList();
  std::vector<LYRCommandHeader*> missing;
  for (const char* id : {"SwapHideShow", "SeeShown", "SetNoGround", "ModifyVisuEnvCheckLightBlue", "ModifyVisuEnvCheckDarkBlue",
                         "ModifyVisuEnvCheckShiny", "ModifyVisuEnvCheckNone"}) {
    // The pointer is fetched before the header leaves the list, as it is needed again to put the
    // header back at the end.
    missing.push_back(headers->GetHeader(id, 0));
    headers->Unsubscribe(missing.back());
  }
  LYRFrmWindow* window = MakeWindow<LYRNavigation3DViewer>();
  layout->SetCurrentWindow(window);
  EXPECT_FALSE(menu->GetChild("Hide_Show"));
  EXPECT_FALSE(menu->GetChild("Ambience")) << "the menu in it is empty";
  EXPECT_FALSE(menu->GetChild("Ground")) << "one of the commands between which it switches";
  EXPECT_TRUE(menu->GetChild("Modify"));
  auto* contextual = new LYRDlgContextualMenu(window, "Menu");
  LYRFrmAmbianceManager::CreateContextualMenu(contextual, window->GetViewer());
  EXPECT_EQ(contextual->GetChildCount(), 1) << "styles alone";
  // The checks above are all EXPECT, so the test reaches this line even if one of them fails.
  for (LYRCommandHeader* header : missing) headers->Subscribe(header);
}

}  // namespace
