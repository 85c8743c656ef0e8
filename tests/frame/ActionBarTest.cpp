// The bar of the new look: sections as tabs, and above them what the open one holds.
#include <QAbstractButton>
#include <QMainWindow>
#include <QTest>
#include <QToolBar>

#include "BarTest.h"
#include "LYRAfrModelView.h"
#include "LYRCmdContainerViewRep.h"
#include "LYRDlgQt.h"
#include "LYREAfrDynamicCreationContainer.h"
#include "LYRICAfrComponent.h"
#include "LYRPalette.h"
#include "LYRSettingRepository.h"

namespace {

// An add-on whose panels are filled when they are first opened.
class LateChildren : public LYREAfrDynamicCreationContainer {
  LYR_CLASS(LateChildren)
 public:
  LYRCmdAccess* CreateNewChilds() override { return _made.Get(); }

 private:
  const LYRHandle<LYRCmdContainer> _made = MakeContainer("Made", {"Arc"});
};
LYR_DEFINE_EXTENSION(LateChildren, LYRIAfrDynamicCreationContainer, "AfrSubBalloonQ3")
LYR_ADAPTER(LYRIAfrDynamicCreationContainer, LateChildren)

class ActionBarTest : public BarTest {
 protected:
  ActionBarTest() {
    for (const char* id : {"Line", "Arc", "Save", "Open"}) MakeHeader(id)->SetTitle(id);
    auto* shapes = MakeContainer("Shapes", {"Line", "Arc"}).Detach();
    auto* tools = MakeContainer("Tools", {"Save"}).Detach();
    tools->AddChild(MakeContainer("More", {"Open", "Missing", "Line"}).Detach());
    for (LYRCmdContainer* section : {shapes, tools, MakeContainer("Nothing", {}).Detach()}) {
      section->SetTitle(section->GetName());
      bar->AddChild(section);
    }
    bar->SetRepresentationType("AfrActionBarV3_MainView");
    Create();
  }
  void Create() const {
    bar->GenericRepCreation(window);
    QTest::qWait(10);  // the main window lays its bars out
  }
  ~ActionBarTest() override { bar->GenericRepDeletion(); }

  std::string Shown() const {  // in order of creation: "[Shapes] Tools Line Arc"; what is pressed in brackets
    std::string text;
    for (const auto* button : LYRDlgWidget(window)->findChildren<QAbstractButton*>()) {
      if (!button->isVisible()) continue;
      const std::string name = button->objectName().toStdString();
      text += (text.empty() ? "" : " ") + (button->isChecked() ? "[" + name + "]" : name);
    }
    return text;
  }
  void Press(const char* name) const {
    for (auto* button : LYRDlgWidget(window)->findChildren<QAbstractButton*>(name))
      if (button->isVisible()) return button->click(), LYRNotifier::Settle();
    ADD_FAILURE() << name << " is not there, but " << Shown();
  }

  LYRHandle<LYRCmdContainer> bar = LYRNew<LYRCmdContainer>("Bar", LYRCmdAccess::Code);
};

TEST_F(ActionBarTest, OneSectionIsOpen) {
  EXPECT_EQ(Shown(), "[Shapes] Tools Line Arc") << "the first one; a section without commands does not show";
  Press("Tools");
  EXPECT_EQ(Shown(), "Shapes [Tools] Save More Open") << "a flyout shows one of its commands";
  EXPECT_EQ(After([&] { Press("Save"); }), "made, Activate");
}

TEST_F(ActionBarTest, StandsBelowTheDocuments) {
  const auto* toolbar = LYRDlgWidget(window)->findChild<QToolBar*>("Bar");
  ASSERT_TRUE(toolbar);
  EXPECT_FALSE(toolbar->isMovable());
  const QWidget* documents = static_cast<QMainWindow*>(LYRDlgWidget(window))->centralWidget();
  EXPECT_GE(toolbar->y(), documents->y() + documents->height());
}

TEST_F(ActionBarTest, SectionsObeyTheirState) {
  auto* shapes = static_cast<LYRCmdContainer*>(bar->GetChild("Shapes"));
  auto* tools = static_cast<LYRCmdContainer*>(bar->GetChild("Tools"));
  tools->SetActive(1);
  EXPECT_EQ(Shown(), "Shapes [Tools] Save More Open");
  EXPECT_FALSE(shapes->GetActive());
  Press("Shapes");
  EXPECT_TRUE(shapes->GetActive());
  EXPECT_FALSE(tools->GetActive());
  Press("Shapes");
  EXPECT_EQ(Shown(), "Shapes Tools");
  EXPECT_FALSE(shapes->GetActive());
  shapes->SetActive(1);
  shapes->SetActive(0);
  EXPECT_EQ(Shown(), "Shapes Tools");
  tools->SetActive(1);
  bar->GenericRepDeletion();
  Create();
  EXPECT_EQ(Shown(), "Shapes [Tools] Save More Open") << "in a bar that is made anew, too";
}

TEST_F(ActionBarTest, APanelIsFilledWhenItOpens) {
  auto* late = MakeContainer("Late", {}).Detach();
  late->SetRepresentationType("AfrSubBalloonQ3");
  bar->AddChild(late);
  LYRNotifier::Settle();
  EXPECT_EQ(Shown(), "[Shapes] Tools Late Line Arc");
  Press("Late");
  EXPECT_TRUE(late->GetChild("Made"));
  Press("Shapes");
  Press("Late");
  EXPECT_EQ(late->GetNumberOfChildren(), 1);
}

TEST_F(ActionBarTest, AClickClosesTheFlyoutBesideIt) {
  Press("Tools");
  Press("More");
  EXPECT_NE(Shown().find("[More]"), std::string::npos) << Shown();
  Press("Save");
  EXPECT_EQ(Shown(), "Shapes [Tools] [Save] More Open");
}

TEST_F(ActionBarTest, SectionsAreShownAndHiddenByTheProgram) {
  auto* tools = static_cast<LYRCmdContainer*>(bar->GetChild("Tools"));
  EXPECT_FALSE(tools->IsDisplayed());
  EXPECT_TRUE(tools->Show(window));
  EXPECT_TRUE(tools->IsDisplayed());
  EXPECT_EQ(Shown(), "Shapes [Tools] Save More Open");
  tools->Hide(0);
  EXPECT_FALSE(tools->IsDisplayed());
  EXPECT_EQ(Shown(), "Shapes Tools");
}

TEST_F(ActionBarTest, AClassicToolbarIsAComponentToo) {
  const auto toolbar = MakeContainer("Classic", {"Line"});
  toolbar->AddView(0, LYRCmdContainer::Top);
  const LYRICAfrComponent_var component = toolbar.Get();
  component->SetViewParent(window);
  const LYRDialog* widget = toolbar->GetRep()->GetDialog();
  EXPECT_TRUE(component->GetViewParent() == window);
  component->SetVisibility(0);
  EXPECT_EQ(widget->GetVisibility(), LYRDlgHidden);
  component->SetVisibility(1);
  EXPECT_EQ(widget->GetVisibility(), LYRDlgShown);
  component->SetTitle("Renamed");
  EXPECT_EQ(widget->GetTitle(), "Renamed");
  auto* choices = LYRSettingRepository::GetRepository("AfrToolbarVisibility");
  choices->Set("Classic", int(LYRPalette::Shown));
  EXPECT_EQ(component->SetVisibility(0), E_FAIL) << "the user wants it";
  EXPECT_EQ(component->GetVisibility(), 1);
  choices->DeleteAttr("Classic");
}

TEST_F(ActionBarTest, FlyoutShowsWhatWasUsedLast) {
  Press("Tools");
  Press("More");
  Press("Line");
  EXPECT_EQ(Shown(), "Shapes [Tools] Save More [Line]");
  bar->GenericRepDeletion();
  LYRNotifier::Settle();
  Create();
  EXPECT_EQ(Shown(), "Shapes [Tools] Save More [Line]");
  static_cast<LYRCmdContainer*>(static_cast<LYRCmdContainer*>(bar->GetChild("Tools"))->GetChild("More"))->SetSelect(1, 0);
  EXPECT_EQ(Shown(), "Shapes [Tools] Save More Open") << "the program may choose, too";
}

}  // namespace
