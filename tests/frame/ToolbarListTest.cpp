// The list of toolbars in the View menu.
#include <QMenu>
#include <QTest>

#include "BarTest.h"
#include "FrameTest.h"
#include "LYRAfrAccessFactory.h"
#include "LYRApplicationDocument.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgQt.h"
#include "LYRFrameCtxMenu.h"
#include "LYRFrmToolBar.h"
#include "LYRPalette.h"
#include "LYRSettingRepository.h"
#include "LYRToolbarsHeader.h"
#include "TestCatalogs.h"

namespace {

// Checks that the list of toolbars in a menu agrees with the toolbars themselves while these are
// closed, toggled, added, removed or unwanted by a workbench. The fixture hangs a menu with the
// ViewToolbars header into the global menu and gives the frame one toolbar. Read() flattens the
// menu into a string and Toggle() clicks an entry, while IsShown() asks the window of a toolbar,
// so a test can compare both sides. The global menu and the settings are shared by the tests, so
// the destructor has to undo what was put there.
class ToolbarListTest : public FrameTest {
 protected:
  ToolbarListTest() {
    (new LYRToolbarsHeader("ViewToolbars"))->SetAvailability(~0u, 1);
    (new LYRCommandHeader("Behind", 1))->SetTitle("Behind");
    AddToolbar("Views");
    // Behind comes after the list, so each string from the View menu ends in "- +" and shows that
    // the list stays in its place.
    for (const char* entry : {"ViewToolbars", "Behind"}) menu->AddChild(MakeEntry(entry));
    LYRCmdWorkshop::GetGlobalMenu()->AddChild(menu);
  }
  ~ToolbarListTest() override {
    frame()->SetCurrentWorkshop(nullptr, 0);
    frame()->RemoveChild("Views");
    LYRCmdWorkshop::GetGlobalMenu()->RemoveChild("Lists");
    // What a test stores under these names would otherwise decide what the next test starts with.
    for (const char* name : {"Views", "BoxTools", "BoxLinesTools", "BoxFacesTools", "Statusbar_Visibility"})
      LYRSettingRepository::GetRepository("AfrToolbarVisibility")->DeleteAttr(name);
  }
  void AddToolbar(const char* name) {
    // Detach() takes the container out of its handle, which would otherwise release it at the end
    // of the statement; the frame's tree gets it below.
    LYRCmdContainer* toolbar = MakeContainer(name, {"Behind"}).Detach();
    LYRAfrAccessFactory::AddToolbarView(toolbar, 0, LYRCmdContainer::Top);
    frame()->AddChild(toolbar);
  }
  // Null means either that no entry has this name or that the entry is no check item. Toggle()
  // passes the result straight on, so the name must be in the list.
  static LYRDlgCheckItem* Item(LYRDialog* menu, const char* name) {
    for (int i = 0; LYRDialog* item = menu->GetChild(i); ++i) {
      if (item->GetName() == name) return LYRSysDynamicCast<LYRDlgCheckItem>(item);
    }
    return nullptr;
  }
  // The frame has toolbars of its own, which are listed too. Read() skips them, so that the
  // expected strings hold just what the tests care about.
  static bool IsOfTheFrame(const LYRString& toolbar) {
    for (const char* name : {"GraphicProperties", "LYRAfrWorkbenchesTlb", "Standard", "VIEW", "WebBrowser"})
      if (toolbar == name) return true;
    return false;
  }
  static std::string Read(LYRDialog* menu) {  // "*BoxTools Views": the star stands before those that are checked
    std::string names;
    for (int i = 0; LYRDialog* item = menu->GetChild(i); ++i) {
      if (IsOfTheFrame(item->GetName())) continue;
      const auto* check = LYRSysDynamicCast<LYRDlgCheckItem>(item);
      const std::string mark = check && check->GetState() == LYRDlgCheckOn ? "*" : "";
      // Entries that are no check items go by their title: "-" without one, as for a separator,
      // and "+" with one, as for Behind.
      names += (names.empty() ? "" : " ") + mark +
               (check                        ? item->GetName().CastToCharPtr()
                : item->GetTitle().IsEmpty() ? "-"
                                             : "+");
    }
    return names;
  }
  std::string Read() const { return Read(menu->GetRep()->GetDialog()); }
  void Toggle(const char* name) { Click(Item(menu->GetRep()->GetDialog(), name)); }
  // Searches from the frame down to the workbench and takes the first child of that name. The
  // workbench is reached through the current workshop, so one has to be current.
  LYRPalette* Palette(const char* toolbar) {
    for (LYRCmdWorkbench* owner :
         {static_cast<LYRCmdWorkbench*>(frame()), static_cast<LYRCmdWorkbench*>(frame()->GetCurrentWorkshop()),
          frame()->GetCurrentWorkshop()->GetCurrentWorkbench()}) {
      if (LYRCmdAccess* found = owner->GetChild(toolbar)) return static_cast<LYRCmdContainer*>(found)->GetPalette();
    }
    return nullptr;
  }
  bool IsShown(const char* toolbar) { return Palette(toolbar)->GetToolbarFromWeakRef()->GetVisibility() == LYRDlgShown; }

  LYRCmdContainer* menu = new LYRCmdContainer("Lists", LYRCmdAccess::Code);
};

TEST_F(ToolbarListTest, BringsClosedToolbarsBack) {
  EXPECT_EQ(Read(), "*LYRAfrStatusBarCheck - *Views - +");
  frame()->SetCurrentWorkshop("BoxWorkshop");
  // BoxTools comes with the workshop and BoxLinesTools with its workbench; Views is the frame's
  // and was there before.
  constexpr char kAll[] = "*LYRAfrStatusBarCheck - *BoxLinesTools *BoxTools *Views - +";
  EXPECT_EQ(Read(), kAll);

  LYRFrmToolBar* toolbar = Palette("BoxTools")->GetToolbarFromWeakRef();
  // Acts as if the user had closed the window of the toolbar, without touching the menu. The list
  // must notice by itself.
  toolbar->SendNotification(toolbar, LYRDlgToolBar::GetWindCloseNotification());
  EXPECT_EQ(Read(), "*LYRAfrStatusBarCheck - *BoxLinesTools BoxTools *Views - +");
  EXPECT_FALSE(IsShown("BoxTools"));
  Toggle("BoxTools");
  EXPECT_TRUE(IsShown("BoxTools"));
  EXPECT_EQ(Read(), kAll);

  // BoxLinesTools has not been touched by the user yet, so its model still decides. BoxTools would
  // not do here, as it was closed and toggled above.
  for (const int shown : {0, 1}) {
    Palette("BoxLinesTools")->GetModel()->SetVisibility(shown);  // counts until the user chooses himself
    EXPECT_EQ(IsShown("BoxLinesTools"), shown);
    EXPECT_EQ(Read(), shown ? kAll : "*LYRAfrStatusBarCheck - BoxLinesTools *BoxTools *Views - +");
  }

  Toggle("LYRAfrStatusBarCheck");
  EXPECT_EQ(frame()->GetPermanentDialogArea()->GetVisibility(), LYRDlgHidden);
  EXPECT_EQ(LYRSettingRepository::GetRepository("AfrToolbarVisibility")->Get("Statusbar_Visibility", 0), 2);
  // The status bar comes back, because the strings below expect its star.
  Toggle("LYRAfrStatusBarCheck");

  AddToolbar("Apps");  // last in the tree, but the list is sorted
  EXPECT_EQ(Read(), "*LYRAfrStatusBarCheck - *Apps *BoxLinesTools *BoxTools *Views - +");
  frame()->RemoveChild("Apps");
  EXPECT_EQ(Read(), kAll);
}

TEST_F(ToolbarListTest, FollowsTheWishesOfWorkbenches) {
  frame()->SetCurrentWorkshop("BoxWorkshop");
  // Cuts off the part about the status bar, which is the same in each case. The sizeof counts the
  // closing null as well, 23 + 1 = 24, and that makes up for the space after the "-".
  const auto enter = [&](const char* workbench) {
    frame()->GetCurrentWorkshop()->SetCurrentWorkbench(workbench);
    return Read().substr(sizeof "*LYRAfrStatusBarCheck -");
  };
  enter("BoxFaces");
  LYRCmdWorkbench* faces = frame()->GetCurrentWorkshop()->GetCurrentWorkbench();
  // The cases build on one another and must stay in this order: the user overrules the hiding of
  // the case before, and a removed toolbar is still missing in the next one.
  const struct {
    const char* wish;
    std::function<void()> express;
    const char* list;
    bool viewsShown, boxToolsShown;
  } cases[] = {
      {"none", [] {}, "*BoxFacesTools *BoxTools *Views - +", true, true},
      {"one hidden at first", [&] { faces->HideToolbar("Views"); }, "*BoxFacesTools *BoxTools Views - +", false, true},
      {"the user wants it", [&] { Toggle("Views"); }, "*BoxFacesTools *BoxTools *Views - +", true, true},
      {"one removed", [&] { faces->RemoveToolbar("BoxTools"); }, "*BoxFacesTools *Views - +", true, false},
      {"its own only", [&] { faces->SetToolbarsExclusive(1); }, "*BoxFacesTools - +", false, false},
  };
  for (const auto& [wish, express, list, viewsShown, boxToolsShown] : cases) {
    // Each wish is made in BoxFaces, which is then left and entered again. BoxLines in between
    // must still list everything, since a wish binds only the workbench that made it.
    enter("BoxFaces");
    express();
    EXPECT_EQ(enter("BoxLines"), "*BoxLinesTools *BoxTools *Views - +") << "behind: " << wish;
    EXPECT_EQ(enter("BoxFaces"), list) << wish;
    EXPECT_EQ(IsShown("Views"), viewsShown) << wish;
    EXPECT_EQ(IsShown("BoxTools"), boxToolsShown) << wish;
  }
  // BoxFaces leaves BoxTools out anyway, so the closing can be seen only in BoxLines, where the
  // entry returns without its star.
  Palette("BoxTools")->GetModel()->Hide(LYRPalette::HiddenByUser);
  EXPECT_EQ(enter("BoxLines"), "*BoxLinesTools BoxTools *Views - +") << "what the user closed stays closed";
}

// The catalog of a workshop can remove a command from all toolbars while the workshop is current.
TEST_F(ToolbarListTest, AToolbarHasTheEntriesThatTheWorkshopWants) {
  TestCatalogs catalogs;
  catalogs.Write("BoxWorkshop.rsc", "CommandAccess.Arc = False\n");
  for (const char* id : {"Line", "Arc"}) (new LYRCommandHeader(id, 1))->SetTitle(id);
  const auto add = [this](const char* name) {
    LYRCmdContainer* toolbar = MakeContainer(name, {"Line", "Arc"}).Detach();
    LYRAfrAccessFactory::AddToolbarView(toolbar, 0, LYRCmdContainer::Top);
    frame()->AddChild(toolbar);
    toolbar->FillViews(frame()->GetApplicationDocument());
    return toolbar->GetPalette();
  };
  const auto shown = [](LYRPalette* toolbar) { return TitlesIn(toolbar->GetToolbarFromWeakRef()); };
  // One toolbar is filled before the workshop is entered and has to lose Arc; the other is filled
  // inside it and must not get Arc until the workshop is left.
  LYRPalette *before = add("Before"), *inside = nullptr;
  // The second visit shows that Arc goes again after it has come back.
  for (int visit = 0; visit < 2; ++visit) {
    EXPECT_EQ(shown(before), "Line Arc");
    frame()->SetCurrentWorkshop("BoxWorkshop");
    if (!inside) inside = add("Inside");
    EXPECT_EQ(shown(before), "Line");
    EXPECT_EQ(shown(inside), "Line");
    frame()->SetCurrentWorkshop(nullptr, 0);
    EXPECT_EQ(shown(inside), "Line Arc");
  }
  for (const char* name : {"Before", "Inside"}) frame()->RemoveChild(name);
}

TEST_F(ToolbarListTest, OpensWithARightClickToo) {
  LYRFrameCtxMenu* contextual = frame()->GetApplicationDocument()->GetStatusBarFrmCtxMenu();
  // The first click hides Views and the second one shows it again, so the rounds depend on their
  // order.
  for (const bool shown : {true, false}) {
    LYRDlgOpenContextualMenu(contextual, 1, 1);
    EXPECT_EQ(Read(contextual), std::string("*LYRAfrStatusBarCheck - ") + (shown ? "*Views" : "Views") + " - + MessageLog");
    // The click goes to the middle of the entry in the real menu widget, so it takes the same way
    // as that of a user.
    const QRect place = static_cast<QMenu*>(LYRDlgWidget(contextual))->actionGeometry(LYRDlgAction(Item(contextual, "Views")));
    QTest::mouseClick(LYRDlgWidget(contextual), Qt::LeftButton, {}, place.center());
    LYRNotifier::Settle();
    // The menu is emptied once it has closed and is filled anew at the next opening, so it cannot
    // show an old state.
    EXPECT_EQ(contextual->GetChildCount(), 0);
    EXPECT_EQ(Read(), std::string("*LYRAfrStatusBarCheck - ") + (shown ? "Views - +" : "*Views - +")) << "in the View menu";
  }
}

}  // namespace
