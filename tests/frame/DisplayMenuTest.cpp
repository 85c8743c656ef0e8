// The contextual menus of the main window. Where no other menu lists the toolbars, they have the entries that show and hide them.
#include <QApplication>
#include <QContextMenuEvent>
#include <QMenu>
#include <QTest>

#include "FrameTest.h"
#include "LYR3DViewer.h"
#include "LYRAfrCtxMenuServices.h"
#include "LYRAfrRAZBarData.h"
#include "LYRApplicationDocument.h"
#include "LYRCmdRep.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgQt.h"
#include "LYRFrameCtxMenu.h"
#include "LYRFrmToolBar.h"
#include "LYRNotifier.h"
#include "LYRPalette.h"
#include "LYRSelectionNotification.h"
#include "LYRSettingRepository.h"

namespace {

// "*Status Bar, Views, -, Tools(Line, Arc)": the star stands before what is checked.
std::string Read(LYRDialog* menu) {
  std::string text;
  for (int i = 0; LYRDialog* item = menu->GetChild(i); ++i) {
    const auto* check = LYRSysDynamicCast<LYRDlgCheckItem>(item);
    text += std::string(i ? ", " : "") + (check && check->GetState() == LYRDlgCheckOn ? "*" : "") +
            (LYRSysDynamicCast<LYRDlgSeparatorItem>(item) ? "-" : item->GetTitle().ConvertToChar());
    if (LYRSysDynamicCast<LYRDlgSubMenu>(item)) text += "(" + Read(item) + ")";
  }
  return text;
}

void Pick(LYRDlgContextualMenu* menu, const char* title) {
  for (int i = 0; LYRDialog* item = menu->GetChild(i); ++i) {
    if (item->GetTitle() != title) continue;
    const QRect place = static_cast<QMenu*>(LYRDlgWidget(menu))->actionGeometry(LYRDlgAction(item));
    QTest::mouseClick(LYRDlgWidget(menu), Qt::LeftButton, {}, place.center());
    return LYRNotifier::Settle();
  }
  FAIL() << title;
}

struct NoListOfToolbars {
  NoListOfToolbars() { LYRAfrSetLevel("NewInfraCtxMenu", 1); }
  ~NoListOfToolbars() { LYRResetFrameitf(); }
};

class DisplayMenuTest : NoListOfToolbars, public FrameTest {
 protected:
  ~DisplayMenuTest() override {
    for (const char* part : {"BoxTools", "Statusbar_Visibility"})
      LYRSettingRepository::GetRepository("AfrToolbarVisibility")->DeleteAttr(part);
  }
  std::string Open() {  // opens the menu; answers its entries up to those of the frame's own toolbars
    LYRDlgOpenContextualMenu(menu, 1, 1);
    std::string text = Read(menu);
    EXPECT_TRUE(text.ends_with(kRest)) << text;
    return text.substr(0, text.size() - std::min(text.size(), sizeof kRest - 1));
  }
  static bool IsChecked(const char* part) {
    return LYRCommandHeader::GetHeaderFromList(LYRString(part) + "_AfrDialogDisplayCheckHeader", 0)->IsSwitchedOn();
  }

  static constexpr char kRest[] =
      "Favorite Workbenches, Graphic Properties, *Standard, *View, *Workbench, -, Customize..., Message Log";
  LYRFrameCtxMenu* menu = frame()->GetApplicationDocument()->GetStatusBarFrmCtxMenu();
};

TEST_F(DisplayMenuTest, ShowsAndHidesThePartsOfTheMainWindow) {
  frame()->SetCurrentWorkshop("BoxWorkshop");
  LYRCmdWorkshop* workshop = frame()->GetCurrentWorkshop();
  auto* tools = static_cast<LYRCmdContainer*>(workshop->GetChild("BoxTools"));
  EXPECT_EQ(Open(), "*Status Bar, -, *BoxLinesTools, *BoxTools, ");
  Pick(menu, "BoxTools");
  EXPECT_EQ(tools->GetPalette()->GetToolbarFromWeakRef()->GetVisibility(), LYRDlgHidden);
  EXPECT_EQ(Open(), "*Status Bar, -, *BoxLinesTools, BoxTools, ");
  Pick(menu, "BoxTools");
  EXPECT_TRUE(IsChecked("BoxTools"));
  LYRFrmToolBar* toolbar = tools->GetPalette()->GetToolbarFromWeakRef();
  EXPECT_EQ(toolbar->GetVisibility(), LYRDlgShown);
  toolbar->SendNotification(toolbar, LYRDlgToolBar::GetWindCloseNotification());
  EXPECT_FALSE(IsChecked("BoxTools")) << "the user closed it";

  EXPECT_EQ(Open(), "*Status Bar, -, *BoxLinesTools, BoxTools, ");
  Pick(menu, "Status Bar");
  EXPECT_EQ(frame()->GetPermanentDialogArea()->GetVisibility(), LYRDlgHidden);
  EXPECT_EQ(LYRSettingRepository::GetRepository("AfrToolbarVisibility")->Get("Statusbar_Visibility", 0), 2);

  workshop->SetCurrentWorkbench("BoxFaces");
  workshop->GetCurrentWorkbench()->RemoveToolbar("BoxTools");
  EXPECT_EQ(Open(), "Status Bar, -, *BoxFacesTools, ");
  EXPECT_FALSE(LYRCommandHeader::GetHeaderFromList("BoxTools_AfrDialogDisplayCheckHeader", 0));
}

TEST_F(DisplayMenuTest, AnEmptyToolbarShowsWithItsFirstButton) {
  auto* toolbar = new LYRCmdContainer("Add-on", LYRCmdAccess::Code);
  toolbar->NoCusto();
  toolbar->AddView(0, LYRCmdContainer::Top);
  frame()->AddChild(toolbar);
  frame()->SetCurrentWorkshop("BoxWorkshop");
  EXPECT_EQ(Open(), "*Status Bar, -, *BoxLinesTools, *BoxTools, ");
  toolbar->AddChild(new LYRCmdContainer("Button", LYRCmdAccess::Code));
  EXPECT_EQ(toolbar->IsDisplayed(), 1);
}

// Entries of others

TEST_F(DisplayMenuTest, EntriesArePlacedByName) {
  typedef LYRAfrCtxMenuServices Menu;
  const auto add = [](const char* name, const char* before, const char* parent) {
    return Menu::AddCtxSeparator(name, nullptr, before, parent);
  };
  const auto remove = [](const char* name, const char*, const char*) { return Menu::RemoveCtxButton(name); };
  EXPECT_EQ(Menu::AddCtxSubMenu("Menu", "Menu"), 0);
  const struct {
    const char* what;
    std::function<int(const char*, const char*, const char*)> deed;
    const char *name, *before, *parent;
    int answer;
  } steps[] = {
      {"at the end", add, "A", "", "", 0},
      {"in a submenu", add, "B", "", "Menu", 0},
      {"before one that stands there", add, "C", "B", "", 0},
      {"before it, in its submenu", add, "D", "B", "Menu", 0},
      {"a name that is taken elsewhere", add, "B", "", "", 1},
      {"before one of another submenu", add, "E", "A", "Menu", 1},
      {"before nobody", add, "E", "Nobody", "", 1},
      {"in something that is no submenu", add, "E", "", "A", 1},
      {"a submenu with entries", remove, "Menu", "", "", 1},
      {"one of its entries", remove, "B", "", "", 0},
      {"it is gone", remove, "B", "", "", -1},
      {"another", remove, "C", "", "", 0},
      {"the last one", remove, "D", "", "", 0},
      {"the empty submenu", remove, "Menu", "", "", 0},
  };
  for (const auto& [what, deed, name, before, parent, answer] : steps) EXPECT_EQ(deed(name, before, parent), answer) << what;
}

class Listener : public LYREventSubscriber {
 public:
  void Hear(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
    auto* menu = static_cast<LYRAfrCtxMenuServices::AfrGlobalCtxMenuNotification*>(n)->GetCtxMenu();
    (new LYRDlgPushItem(menu, "Mine"))->SetTitle("Mine");
  }
};

TEST_F(DisplayMenuTest, TheTopBarShowsThemAll) {
  auto* topBar = new LYR3DViewer(frame()->GetViewerFrame(), "TopBar", 0, 100, 20);
  LYRAfrRAZBarData::_pRAZBarViewer = topBar;
  (new LYRCommandHeader("Search", 1))->SetTitle("Search");
  LYRAfrCtxMenuServices::AddCtxButton("Search", "Search");
  const auto listener = LYRNew<Listener>();
  LYRAfrCtxMenuServices::SubscribeToGlobalCtxMenuNotification(listener.Get(), &Listener::Hear);
  for (int opening = 0; opening < 2; ++opening) {
    topBar->Announce(LYRNew<LYRContext>().Get());
    EXPECT_EQ(Read(topBar->GetContextualMenu()),
              "Display(*Status Bar, -, Toolbars(Favorite Workbenches, Graphic Properties, *Standard, *View, *Workbench), "
              "Customize...), Search, Mine")
        << "opening " << opening;
    topBar->GetContextualMenu()->ClearItems();
  }
}

// The other contextual menus of the frame

class HeaderWithPage : public LYRCommandHeader {
 public:
  using LYRCommandHeader::LYRCommandHeader;
  const LYRString& GetOptionPage() override {
    static const LYRString page("LinePage");
    return page;
  }
};

LYRDialog* GetOpenMenu() { return LYRDlgFromWidget(QApplication::activePopupWidget()); }

typedef FrameTest FrameMenuTest;

TEST_F(FrameMenuTest, LeadsToTheSettingsOfTheCommandUnderThePointer) {
  (new HeaderWithPage("Line", 1))->SetTitle("Line");
  (new LYRCommandHeader("Unavailable", 0))->SetTitle("Unavailable");
  for (const char* name : {"Draw", "Sketch"}) {
    auto* toolbar = new LYRCmdContainer(name, LYRCmdAccess::Code);
    for (const char* id : {"Line", "FileExit", "Unavailable"}) {
      auto* button = new LYRCmdStarter(id, LYRCmdAccess::Code);
      button->SetCommand(id);
      toolbar->AddChild(button);
    }
    toolbar->AddView(0, LYRCmdContainer::Top);
    frame()->AddChild(toolbar);
  }
  frame()->SetCurrentWorkshop("BoxWorkshop");
  const struct {
    const char *toolbar, *button;
    const char* entry;
  } openings[] = {
      {"Draw", "FileExit", "none"},  // the entry is grey or not there, later, too
      {"Draw", "Line", "none"},       {"Sketch", "Line", "usable"},
      {"Sketch", "FileExit", "grey"}, {"Sketch", "Unavailable", "grey"},
  };
  for (const auto& [toolbar, button, entry] : openings) {
    auto* container = static_cast<LYRCmdContainer*>(frame()->GetChild(toolbar));
    QWidget* widget = LYRDlgWidget(container->GetChild(button)->GetRep()->GetDialog());
    QContextMenuEvent click(QContextMenuEvent::Mouse, {3, 3}, widget->mapToGlobal(QPoint(3, 3)));
    QApplication::sendEvent(widget, &click);
    LYRDialog* menu = GetOpenMenu();
    ASSERT_TRUE(menu);
    const LYRDialog* last = menu->GetChild(menu->GetChildCount() - 1);
    EXPECT_EQ(last->GetTitle() != "Command Options..."    ? "none"
              : last->GetSensitivity() == LYRDlgSensitive ? "usable"
                                                          : "grey",
              LYRString(entry))
        << toolbar << " " << button;
    menu->SetVisibility(LYRDlgHidden);
    LYRNotifier::Settle();
  }
}

TEST_F(FrameMenuTest, MenusPopUpOverTheViewer) {
  auto* viewer = new LYR3DViewer(frame()->GetViewerFrame(), "Viewer", 0, 100, 100);
  LYRViewer::SetCurrentViewer(viewer);
  const LYRDialog* own = viewer->GetContextualMenu();
  const struct {
    const char* command;
    std::string entries;
  } menus[] = {
      {"LYRAfrMenuBarCmd", Read(l_LYRApplicationFrame::GetFrameMenu()->GetRep()->GetDialog())},
      {"LYRAfrRAZBarStartMenuCmd", "Exit, -, -, "},  // the favourites follow
  };
  for (const auto& [command, entries] : menus) {
    (new LYRCommandHeader(command, command, 1))->StartCommand();
    LYRNotifier::Settle();
    const LYRWeak<LYRDialog> menu = GetOpenMenu();
    ASSERT_TRUE(menu) << command;
    EXPECT_TRUE(Read(menu.Get()).starts_with(entries)) << command << ": " << Read(menu.Get());
    menu.Get()->SetVisibility(LYRDlgHidden);
    EXPECT_TRUE(QTest::qWaitFor([&] { return !menu; }, 10000)) << command;
    EXPECT_EQ(viewer->GetContextualMenu(), own);
  }
}

}  // namespace
