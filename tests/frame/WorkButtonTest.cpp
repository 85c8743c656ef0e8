// The button that shows the current workbench, its menu, and the panel that it opens.
#include <QMenu>
#include <QTest>

#include "BarTest.h"
#include "EditorTest.h"
#include "FrameTest.h"
#include "LYRAfrAccessFactory.h"
#include "LYRDlgButtons.h"
#include "LYRDlgLists.h"
#include "LYRDlgQt.h"
#include "LYRFrmObjectEditor.h"
#include "LYRFrmWindow.h"
#include "LYRSettingRepository.h"
#include "LYRWorkbench.h"

namespace {

class WorkButtonTest : public FrameTest, public TestModel {
 protected:
  // The member initialisers of layout and toolbar have run before this body, so both can be used
  // at once. AddWorkbenches comes before SetFavWorkbenches, as the favourites are looked up by
  // name with GetWorkbench.
  WorkButtonTest() {
    frame()->SetViewer(layout);
    LYRCommandHeader::GetHeaderFromList("CurrentWorkbench", 0)->SetAvailability(~0u, 1);
    LYRAfrAccessFactory::AddToolbarView(toolbar, 0, LYRCmdContainer::Top);
    frame()->AddChild(toolbar);
    toolbar->FillViews(frame()->GetMainWindow());
    LYRWorkbench::AddWorkbenches();
    LYRWorkbench::SetFavWorkbenches({LYRWorkbench::GetWorkbench("BoxLines"), LYRWorkbench::GetWorkbench("BoxFaces")});
  }
  // Editors are closed and the pending work settled while the toolbar is still in the frame. The
  // favourites are static and would otherwise be left for the next test.
  ~WorkButtonTest() override {
    for (LYRFrmEditor* editor : LYRFrmContext::GetActiveEditorList()) editor->Close();
    LYRNotifier::Settle();
    frame()->RemoveChild("Bench");
    LYRWorkbench::SetFavWorkbenches({});
  }
  // Opens a further window on a document of its own and makes it current. Settle lets the button
  // follow, so that State can be read straight afterwards.
  LYRFrmWindow* Open(const char* name) {
    TestDocument* document = MakeDocument();
    document->opensWith = *Path("w").Get();  // edited in "BoxWorkshop"
    auto* window = new LYRFrmWindow(name, new LYRFrmObjectEditor(document));
    layout->SetCurrentWindow(window);
    LYRNotifier::Settle();
    return window;
  }
  LYRDialog* Button() { return toolbar->GetChild("CurrentWorkbench")->GetRep()->GetDialog(); }

  // Goes down into submenus by calling itself and puts their titles in brackets, as in "BoxLines
  // (First, In This Window or a New One)". The first null child ends a menu.
  static std::string Read(LYRDialog* menu) {
    std::string titles;
    for (int i = 0; LYRDialog* item = menu->GetChild(i); ++i) {
      titles += (i ? ", " : "") + std::string(item->GetTitle().ConvertToChar());
      if (LYRSysDynamicCast<LYRDlgMenu>(item)) titles += " (" + Read(item) + ")";
    }
    return titles;
  }
  // Chooses an entry of the contextual menu, by the titles of its submenus and its own. Answers what the menu has offered.
  std::string Choose(std::initializer_list<const char*> titles) {
    LYRDlgContextualMenu* contextual = Button()->GetContextualMenu();
    LYRDlgOpenContextualMenu(contextual, 1, 1);
    // Read before anything is triggered, since a choice can change the windows that the menu is
    // about.
    const std::string offered = Read(contextual);
    QMenu* menu = static_cast<QMenu*>(LYRDlgWidget(contextual));
    for (const char* title : titles) {
      for (QAction* action : menu->actions()) {
        if (action->text() != title) continue;
        // A title with a submenu moves the search one level down for the next title; one without
        // is carried out. A title that is not found is passed over, so the checks on State have to
        // notice it.
        action->menu() ? static_cast<void>(menu = action->menu()) : action->trigger();
        break;
      }
    }
    // By now menu may point to a submenu, so the outermost one is fetched again to be closed.
    static_cast<QMenu*>(LYRDlgWidget(contextual))->close();
    LYRNotifier::Settle();
    return offered;
  }
  std::string State() {
    LYRFrmWindow* window = layout->GetCurrentWindow();
    return std::string(window ? window->GetTitle().ConvertToChar() : "none") + " in " + Button()->GetTitle().ConvertToChar();
  }

  LYRFrmLayout* layout = new LYRFrmLayout(frame()->GetViewerFrame());
  LYRCmdContainer* toolbar = MakeContainer("Bench", {"CurrentWorkbench"}).Detach();
};

TEST_F(WorkButtonTest, ItsMenuLeadsToWorkbenchesAndTheirWindows) {
  EXPECT_EQ(State(), "none in Workbench");
  Open("First");
  EXPECT_EQ(State(), "First in BoxLines");
  EXPECT_EQ(Choose({"BoxFaces"}), "BoxLines, BoxFaces");
  EXPECT_EQ(State(), "First in BoxFaces");
  // With a second window the entries become submenus. They list First but not Second, which is the
  // current window.
  Open("Second");
  EXPECT_EQ(Choose({"BoxLines", "First"}),
            "BoxLines (First, In This Window or a New One), BoxFaces (First, In This Window or a New One)");
  EXPECT_EQ(State(), "First in BoxLines");

  // Makes twelve windows in all, too many for the submenu, which now ends in "More Windows...".
  for (int i = 0; i < 10; ++i) Open("More");
  EXPECT_TRUE(
      Choose({"BoxFaces", "More Windows..."}).ends_with(", First, Second, More Windows..., In This Window or a New One)"));
  LYRDialog* box = LYRFrmLayout::applicationWindow;
  // Ends when box has become the selector, or at the first null child with box still the
  // application window.
  for (int i = 0; box->GetName() != "WindowSelector" && box->GetChild(i); ++i)
    if (box->GetChild(i)->GetName() == "WindowSelector") box = box->GetChild(i);
  auto* list = LYRSysDynamicCast<LYRDlgSelectorList>(box->GetChild(0));
  ASSERT_TRUE(list);
  // Second is the window longest out of use: First was chosen after it, and ten more were opened
  // since. So it is expected far down, at 11.
  list->SetSelect(11);
  list->SendNotification(list, list->GetListActivateNotification());
  LYRNotifier::Settle();
  EXPECT_EQ(State(), "Second in BoxFaces");
}

TEST_F(WorkButtonTest, OpensThePanelOfFavourites) {
  Open("First");
  // Looks the panel up at each call, because it is gone after a choice and a kept pointer would
  // dangle.
  const auto panel = [&]() -> LYRDialog* {
    LYRDialog* parent = frame()->GetMainWindow();
    for (int i = 0; LYRDialog* child = parent->GetChild(i); ++i)
      if (child->GetName() == "WorkbenchPanel") return child;
    return nullptr;
  };
  Click(Button());
  ASSERT_TRUE(panel());
  EXPECT_EQ(panel()->GetVisibility(), LYRDlgShown);
  LYRDialog *favourites = panel()->GetChild(0), *foot = panel()->GetChild(1);
  EXPECT_EQ(static_cast<LYRDlgCheckButton*>(favourites->GetChild(0))->GetState(), LYRDlgCheckOn) << "the current one";
  // Ticked before the favourite is clicked, as that click closes the panel and the box with it.
  static_cast<LYRDlgCheckButton*>(foot->GetChild(0))->SetState(LYRDlgCheckOn);
  Click(favourites->GetChild(1));
  EXPECT_EQ(State(), "First in BoxFaces");
  EXPECT_FALSE(panel());
  EXPECT_EQ(LYRSettingRepository::GetRepository("FrameGeneral")->Get("WorkbenchPanel_NoShowAtStart", 0), 1);

  // The setting just stored does not keep the button from opening the panel. The second child of
  // its foot closes it without choosing a workbench.
  Click(Button());
  ASSERT_TRUE(panel()) << "it can be opened again";
  Click(panel()->GetChild(1)->GetChild(1));
  EXPECT_FALSE(panel());
}

}  // namespace
