// The top bar of the new look. Add-ons fill its menus.
#include <gmock/gmock.h>

#include <QComboBox>
#include <QLabel>
#include <QTest>

#include "FrameTest.h"
#include "LYR3DViewer.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRAfrLevels.h"
#include "LYRAfrModelView.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRApplicationDocument.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCAfrMenu.h"
#include "LYRCAfrSearchSignatureControllerBase.h"
#include "LYRCmdRep.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"
#include "LYRDlgIconBox.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgQt.h"
#include "LYRFrmContext.h"
#include "LYRFrmLayout.h"
#include "LYRRadioHeader.h"
#include "LYRWorkButtonHeader.h"
#include "PlainWindowManager.h"
#include "TestCatalogs.h"

namespace {

// Tests the top bar: what add-ins put into its menus, where a window manager places it, and how
// its buttons, choices, title and search field follow the current state. The two add-ins implement
// one interface, by whose name the frame finds them, and bring a menu and a toolbar. The tests
// about documents share a pattern: a header list is made current, headers created after that
// belong to it, and FillViews() lets the bar look them up again. Those lists are local variables,
// so each test sets the current list back to null before they go.
class LYRITopBarAddin : public LYRIAfrAddin {};
LYR_INTERFACE(LYRITopBarAddin)

class TopBarAddin : public LYRITopBarAddin {  // brings one entry for the Help menu, and no toolbar
  LYR_CLASS(TopBarAddin)
 public:
  void CreateCommands() override { new LYRCommandHeader("Tour", 1); }
  LYRCmdAccess* CreateToolbars() override {
    // This is the name of a menu that the bar already has. InsertMenus() matches by name, so Tour
    // ends up in that menu and not in a second one.
    auto* help = new LYRCmdContainer("LYRAfrTopBarHelpMenu", LYRCmdAccess::Code);
    auto* tour = new LYRCmdStarter("Tour", LYRCmdAccess::Code);
    tour->SetCommand("Tour");
    help->AddChild(tour);
    auto* menus = new LYRCmdContainer("LYRAfrSignatureMenuBar", LYRCmdAccess::Code);
    menus->AddChild(help);
    // The container names itself as the menu for the bar. That keeps it from being treated as a
    // toolbar of the workshop.
    menus->SetSignatureBarMenu(menus);
    return menus;
  }
};
LYR_DEFINE_EXTENSION(TopBarAddin, LYRITopBarAddin, "TopBarAddinObject")
LYR_ADAPTER(LYRITopBarAddin, TopBarAddin)

#undef LYR_FRAMEWORK
#define LYR_FRAMEWORK "External"
class OutsideAddin : public LYRITopBarAddin {  // of another framework; brings a toolbar, not a menu
  LYR_CLASS(OutsideAddin)
 public:
  void CreateCommands() override {}
  LYRCmdAccess* CreateToolbars() override {
    auto* bolts = new LYRCmdContainer("Bolts", LYRCmdAccess::Code);
    // The view makes this a toolbar, in contrast to the container of TopBarAddin.
    bolts->AddView(0, LYRCmdContainer::Top);
    return bolts;
  }
};
LYR_DEFINE_EXTENSION(OutsideAddin, LYRITopBarAddin, "OutsideAddinObject")
LYR_ADAPTER(LYRITopBarAddin, OutsideAddin)

struct NewLook {
  NewLook() { LYRAfrSetLevel("Look", 1); }
  ~NewLook() { LYRResetFrameitf(); }
};
// Bases are built in the order in which they are listed and destroyed in reverse. NewLook must
// stay first, so that the level is set before the frame exists and is reset only after the frame
// is gone.
class TopBarTest : public NewLook, public FrameTest {};

TEST_F(TopBarTest, EntriesOfAnAddinComeAndGoWithItsWorkshop) {
  LYRAfrBottomToolbar* bar = LYRAfrBottomToolbar::GetSignatureBar();
  ASSERT_TRUE(bar);
  const auto workshop = LYRNew<LYRCmdWorkshop>("BoxWorkshop", LYRCmdAccess::Code);
  // Collects what the add-ins of this interface bring. The toolbar becomes a child of the
  // workshop; the menu is kept apart until InsertMenus().
  frame()->GetAddins("BoxWorkshop", "LYRITopBarAddin", workshop.Get(), nullptr);
  EXPECT_FALSE(workshop->GetChild("LYRAfrSignatureMenuBar")) << "it is no toolbar";
  ASSERT_TRUE(workshop->GetChild("Bolts"));
  // The qualified call asks the base class directly and passes by whatever the container itself
  // would answer.
  EXPECT_EQ(workshop->GetChild("Bolts")->LYRAfrModelBase::GetRepresentationType(), "AfrDialogRepType") << "it keeps its window";
  auto* help = static_cast<LYRCmdContainer*>(bar->GetChild("LYRAfrTopBarHelpMenu"));
  workshop->InsertMenus(bar);
  EXPECT_TRUE(help->GetChild("Tour"));
  // Only the entry of the add-in leaves. The Help menu is the bar's own and has to survive, as the
  // last check shows.
  workshop->ExtractMenus(bar);
  EXPECT_FALSE(help->GetChild("Tour"));
  EXPECT_TRUE(bar->GetChild("LYRAfrTopBarHelpMenu"));
}

// A window manager with places of its own for the bars.
class PlacingManager : public PlainWindowManager {
 public:
  explicit PlacingManager(LYRDialog* window)
      : place(new LYRDlgFrame(window, "Place")), viewer(new LYR3DViewer(window, "Viewer", 0, 300, 200)) {}
  LYRBaseUnknown* GetTopBarViewParent() override { return place; }
  LYRViewer* GetMainViewer() override { return viewer; }
  // Just keeps the view, so that the test can see that the manager was asked to place it.
  void PlaceContainerView(LYRFrmWindow*, const LYRBaseUnknown_var& view) override { placed = view; }
  LYRDlgFrame* const place;
  LYR3DViewer* const viewer;
  LYRBaseUnknown_var placed;
};

TEST_F(TopBarTest, StandsWhereTheWindowManagerWantsIt) {
  const ImmersiveFrame immersive;
  LYRDialog* window = frame()->GetApplicationDocument();
  const auto manager = LYRNew<PlacingManager>(window);
  const auto bar = LYRNew<LYRAfrBottomToolbar>();
  // The bar is given the window, yet its view has to land in the frame that GetTopBarViewParent()
  // returns.
  bar->FillViews(window);
  EXPECT_EQ(manager->place->GetChildCount(), 1);
  EXPECT_EQ(LYRAfrBottomToolbar::GetTopBarViewer(), manager->viewer);
  float width = 0, height = 0;
  manager->viewer->GetGraphicSize(width, height);
  // The height is asked of the viewer and not assumed. With 200, for example, 155 would be left.
  EXPECT_EQ(bar->GetBandAppsHeight(), int(height) - 45) << "the viewer without the bar above it";

  new LYRFrmLayout(frame()->GetViewerFrame());
  const auto actionBar = LYRNew<LYRCmdContainer>("AfrActionBarCtn", LYRCmdAccess::Code);
  actionBar->SetRepresentationType("AfrActionBarV3_MainView");
  EXPECT_FALSE(actionBar->FillViews(window)) << "it stands in document windows, and there is none";
  // Makes the view directly, without looking for a document window as FillViews() does, and so
  // reaches PlaceContainerView().
  actionBar->GenericRepCreation(window);
  EXPECT_TRUE(manager->placed);
  // Both containers belong to this test and stand in no tree of the frame, so their views are
  // taken down by hand.
  actionBar->GenericRepDeletion();
  bar->GenericRepDeletion();
}

TEST_F(TopBarTest, SeveralAddonsFillOneSubmenu) {
  const auto menu = LYRNew<LYRCAfrMenu>();
  for (const char* addon : {"Paper", "Film"}) {
    auto* submenu = new LYRCAfrMenu;
    submenu->SetName("Export");
    submenu->AddChild(new LYRCmdStarter(addon, LYRCmdAccess::Code));
    // The second Export is not put beside the first. Its entries join the submenu that is already
    // there, so the menu keeps one child with both starters in it.
    EXPECT_EQ(menu->AddChildElement(submenu), S_OK);
  }
  const auto* submenu = static_cast<LYRCmdContainer*>(menu->GetChild("Export"));
  EXPECT_EQ(menu->GetNumberOfChildren(), 1);
  EXPECT_TRUE(submenu->GetChild("Paper") && submenu->GetChild("Film"));
}

// The bar stays when another document becomes current. Its buttons then start the headers of that document.
TEST_F(TopBarTest, ItsCommandsAreThoseOfTheCurrentDocument) {
  LYRAfrBottomToolbar* bar = LYRAfrBottomToolbar::GetSignatureBar();
  ASSERT_TRUE(bar);
  const auto declare = [](const char* id, int available) {
    auto* header = new LYRCommandHeader(id, available);
    header->SetResourceFile("TestHeaders");
    header->SetAvailability(~1u, 1);
  };
  // This header lies outside the lists made below and stays unavailable, so a button that becomes
  // usable later must have found another one.
  declare("Share", 0);
  auto* menu = new LYRCAfrMenu;
  menu->SetName("Sharing");
  menu->SetContainerCommand("Share");
  auto* button = new LYRCmdStarter("Share", LYRCmdAccess::Code);
  button->SetRepresentationType("AfrTopBarMenu");
  bar->AddChild(menu);
  bar->AddChild(button);
  // Gives the menu first and the button second. The views are asked for at each call, so the
  // answer does not rest on a view from before a refill.
  const auto usable = [&] {
    const LYRAfrModelView* views[] = {menu->GetModelView(), button->GetModelView()};
    return std::pair(views[0]->GetWidget()->GetSensitivity() == LYRDlgSensitive,
                     views[1]->GetWidget()->GetSensitivity() == LYRDlgSensitive);
  };
  EXPECT_EQ(usable(), std::pair(false, false));

  LYRCommandHeaderList ofDocument(1);
  // This has to come before the declarations, since a new header goes into the list that is
  // current at that moment.
  LYRCommandHeaderList::SetCurrentList(&ofDocument);
  declare("Share", 1);
  declare("Send", 0);
  bar->FillViews(frame()->GetApplicationDocument());
  EXPECT_EQ(usable(), std::pair(true, true));
  // A new command takes effect at once, without FillViews(). Send is unavailable, so the menu is
  // greyed while the button keeps Share.
  menu->SetContainerCommand("Send");
  EXPECT_EQ(usable(), std::pair(false, true));

  // Neither Share nor Send exists in this list. For a menu a missing header is no obstacle, for a
  // button it is.
  LYRCommandHeaderList withoutCommands(1);
  LYRCommandHeaderList::SetCurrentList(&withoutCommands);
  bar->FillViews(frame()->GetApplicationDocument());
  EXPECT_EQ(usable(), std::pair(true, false)) << "the menu opens, the button has nothing to start";
  LYRCommandHeaderList::SetCurrentList(nullptr);
}

TEST_F(TopBarTest, StatusAndPictureAreThoseOfTheCurrentDocument) {
  const auto declare = [] { (new LYRCommandHeader("Share", 1))->SetIconName("#ffff00"); };
  // Setting fails as long as the header has no resource of that name, and only then is it added.
  // The same call thus serves for the first value and for later ones.
  const auto give = [](const char* resource, const char* type, const LYRBaseUnknown_var& value) {
    const LYRIAfrCommandHeaderResources_var share = LYRCommandHeader::GetHeaderFromList("Share", 0);
    if (FAILED(share->SetResourceValue(resource, value))) share->AddResource(resource, type, value);
  };
  const auto setStatus = [&](const char* icon) { give("StatusIcon", "LYRUnicodeString", LYRBox(LYRUnicodeString(icon))); };
  declare();
  setStatus("#ff0000");
  auto* button = new LYRCmdStarter("Share", LYRCmdAccess::Code);
  button->SetRepresentationType("AfrTopBarMenu");
  LYRAfrBottomToolbar::GetSignatureBar()->AddChild(button);
  // The view is fetched once and used after each refill, so FillViews() must keep this object and
  // only change the header it shows.
  const auto* view = LYRSysDynamicCast<LYRAfrSYPStarterView>(button->GetModelView());
  ASSERT_TRUE(view);
  // Looks for pixels of exactly these colors in a picture of the widget. RGB32 has no padding
  // between rows and full opacity, so the pixels can be counted in one run and compared with
  // QColor::rgb(). The names come out in the order of the loop, wherever the colors stand; pure
  // green is "lime" in Qt.
  const auto colors = [&] {
    const QImage picture = LYRDlgWidget(view->GetWidget())->grab().toImage().convertToFormat(QImage::Format_RGB32);
    const auto* pixels = reinterpret_cast<const QRgb*>(picture.constBits());
    std::string seen;
    for (const char* color : {"yellow", "red", "lime", "blue"})
      if (std::count(pixels, pixels + picture.width() * picture.height(), QColor(color).rgb())) seen += std::string(color) + " ";
    return seen;
  };
  EXPECT_EQ(colors(), "yellow red ");

  LYRCommandHeaderList ofDocument(1), ofNewDocument(1);
  LYRCommandHeaderList::SetCurrentList(&ofDocument);
  declare();
  setStatus("#00ff00");
  // The Image resource takes precedence over the icon name: the yellow of declare() is gone from
  // the next result.
  give("Image", "LYRPixelImage", LYRCAfrComponentServices::GetPixelImage("#0000ff"));
  LYRAfrBottomToolbar::GetSignatureBar()->FillViews(frame()->GetApplicationDocument());
  EXPECT_EQ(colors(), "lime blue ");
  // No FillViews() follows, as the view hears of changes to its header by itself.
  setStatus("");
  EXPECT_EQ(colors(), "blue ");
  LYRCommandHeaderList::SetCurrentList(nullptr);
  // With the list reset, this reaches the first Share, while the bar still shows the one of
  // ofDocument.
  setStatus("#00ff00");
  EXPECT_EQ(colors(), "blue ") << "that is another document's";

  LYRCommandHeaderList::SetCurrentList(&ofNewDocument);
  declare();
  LYRAfrBottomToolbar::GetSignatureBar()->FillViews(frame()->GetApplicationDocument());
  EXPECT_EQ(colors(), "yellow ") << "it has neither yet";
  LYRCommandHeaderList::SetCurrentList(nullptr);
}

TEST_F(TopBarTest, AChoiceIsThatOfTheCurrentDocument) {
  const auto declare = [](int chosen) { (new LYRRadioHeader("Paper", 3))->SetSelected(chosen, 0); };
  declare(1);
  auto* paper = new LYRCmdStarter("Paper", LYRCmdAccess::Code);
  paper->SetRepresentationType("AfrTopBarMenu");
  LYRAfrBottomToolbar::GetSignatureBar()->AddChild(paper);
  // The icon box counts from 0 and the header from 1, so index 2 reads as 3. The result is 0 if
  // there is no icon box at all.
  const auto shown = [&] {
    const auto* choices = LYRSysDynamicCast<LYRDlgIconBox>(paper->GetRep() ? paper->GetRep()->GetDialog() : nullptr);
    return choices ? choices->GetSelect() + 1 : 0;
  };
  EXPECT_EQ(shown(), 1);

  LYRCommandHeaderList ofDocument(1);
  LYRCommandHeaderList::SetCurrentList(&ofDocument);
  declare(3);
  LYRAfrBottomToolbar::GetSignatureBar()->FillViews(frame()->GetApplicationDocument());
  EXPECT_EQ(shown(), 3);
  // The weak reference turns null when the control is deleted, which tells a control that was kept
  // from one that was built again.
  const LYRWeak<LYRCmdRep> control = paper->GetRep();
  LYRAfrBottomToolbar::GetSignatureBar()->FillViews(frame()->GetApplicationDocument());
  EXPECT_TRUE(control) << "it stays while the document does";
  // Changes the header behind the bar's back; the control must follow without a refill.
  static_cast<LYRRadioHeader*>(ofDocument.GetHeader("Paper", 0))->SetSelected(2, 0);
  EXPECT_EQ(shown(), 2);
  LYRCommandHeaderList::SetCurrentList(nullptr);
}

TEST_F(TopBarTest, AWorkshopThatNobodyIsOfferedShowsItsTitle) {
  TestCatalogs catalogs;
  catalogs.Write("Cellar.msg", "Cellar.Title = Wine\n");
  const auto cellar = LYRNew<LYRCmdWorkshop>("Cellar", LYRCmdAccess::Code);
  for (const auto& [brand, shown] : {std::pair("North", "Wine"), {"Acme", "ACME Wine"}}) {
    // The catalog is written before the workshop is set and the button made, so that each round
    // sees its own brand.
    catalogs.Write("Cellar.rsc", std::string("Cellar.Brand = ") + brand + "\n");
    LYRFrmContext::GetContext()->SetWorkshop(cellar.Get(), 0);
    const auto button = LYRNew<LYRWorkButtonHeader>("Button", "", "");
    std::vector<std::string> texts;
    // Searches all labels below the window, so the check holds wherever the title is shown.
    for (const QLabel* label : LYRDlgWidget(frame()->GetApplicationDocument())->findChildren<QLabel*>())
      texts.push_back(label->text().toStdString());
    EXPECT_THAT(texts, testing::Contains(shown));
    // The workshop has to leave before the next round, so that it is entered anew with the changed
    // catalog, and before its handle goes at the end.
    LYRFrmContext::GetContext()->SetWorkshop(nullptr, 0);
  }
}

class Searcher : public LYRCAfrSearchSignatureControllerBase {  // an add-on's
 public:
  Searcher() : LYRCAfrSearchSignatureControllerBase("Nothing") {}
  HRESULT OnEditorModified(const LYRUnicodeString& text) override { return Note("typed ", text); }
  HRESULT OnEditorActivated(const LYRUnicodeString& text) override { return Note("search ", text); }
  std::vector<std::string> heard;

 private:
  // Both kinds of calls go into one list, so the test can check their order too.
  HRESULT Note(const std::string& what, const LYRUnicodeString& text) {
    heard.push_back(what + text.ConvertToChar());
    return S_OK;
  }
};

TEST_F(TopBarTest, ItsSearchFieldShowsWithWhoSearches) {
  LYRAfrBottomToolbar* bar = LYRAfrBottomToolbar::GetSignatureBar();
  LYRCmdAccess* field = bar->GetChild("LYRAfrSearchFieldMenu");
  ASSERT_TRUE(field);
  EXPECT_FALSE(field->GetVisibility());
  const auto searcher = LYRNew<Searcher>();
  EXPECT_EQ(searcher->SetEditorText("early"), E_FAIL);
  // The second call must succeed without making a second field; the count of combo boxes below
  // depends on that.
  for (int i = 0; i < 2; ++i) EXPECT_EQ(searcher->InitEditor(), S_OK);
  EXPECT_TRUE(field->GetVisibility());

  const auto combos = LYRDlgWidget(bar->GetMenuRow())->findChildren<QComboBox*>("LYRAfrSearchFieldMenu");
  ASSERT_EQ(combos.size(), 1);
  QTest::keyClicks(combos[0], "nut");
  QTest::keyClick(combos[0], Qt::Key_Return);
  // Text set by the program is shown but not reported to the searcher: the list below ends with
  // what the user typed.
  searcher->SetEditorText("bolt");
  EXPECT_EQ(combos[0]->currentText(), "bolt");
  EXPECT_THAT(searcher->heard, testing::ElementsAre("typed n", "typed nu", "typed nut", "search nut"));
}

}  // namespace
