// The bar of the new look: sections as tabs, and above them what the open one holds.
#include <QAbstractButton>

#include "BarTest.h"
#include "LYRAfrModelView.h"
#include "LYRCmdContainerViewRep.h"
#include "LYRDlgQt.h"

namespace {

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
    bar->GenericRepCreation(window);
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

TEST_F(ActionBarTest, FlyoutShowsWhatWasUsedLast) {
  Press("Tools");
  Press("More");
  Press("Line");
  Press("More");
  EXPECT_EQ(Shown(), "Shapes [Tools] Save More [Line]");
  bar->GenericRepDeletion();
  LYRNotifier::Settle();
  bar->GenericRepCreation(window);
  Press("Tools");
  EXPECT_EQ(Shown(), "Shapes [Tools] Save More [Line]");
}

}  // namespace
