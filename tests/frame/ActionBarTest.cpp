// The action bar of the new look: its sections are tabs, and above them stands what the open section holds.
#include <QAbstractButton>
#include <QApplication>
#include <QMainWindow>
#include <QStatusBar>
#include <QStatusTipEvent>
#include <QTest>
#include <QToolBar>

#include "BarTest.h"
#include "LYRAfrModelView.h"
#include "LYRAfrRadioGroup.h"
#include "LYRAfrViewFactories.h"
#include "LYRBoxedValue.h"
#include "LYRCheckHeader.h"
#include "LYRDlgButtons.h"
#include "LYRDlgQt.h"
#include "LYRDlgStatusBar.h"
#include "LYREAfrDynamicCreationContainer.h"
#include "LYRICAfrComponent.h"
#include "LYRPalette.h"
#include "LYRReset.h"
#include "LYRSettingRepository.h"

namespace {

// Shows starters by a view of its own, as an add-on may.
class OwnStarterView : public LYRAfrStarterView {
 public:
  using LYRAfrStarterView::LYRAfrStarterView;
  // The view keeps its state as a word and draws nothing. The word is empty until the first call,
  // which tells "never told" apart from "rests".
  void SetActivationWidget(int pressed) override { _state = pressed ? "runs" : "rests"; }
  int GetActivationWidget() const override { return _state == "runs"; }
  // The boxed 7 goes along when the command starts and turns up in the log as XAfrArgument=7.
  LYRBaseUnknown* GetArgument() const override { return _argument.Get(); }
  const std::string& GetState() const { return _state; }

 protected:
  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override {
    auto* button = new LYRDlgPushButton(parent, name);
    // A click passes from the button through OnClick to whoever listens to the view. The view does
    // not switch its own state; that changes only through SetActivationWidget.
    AddAnalyseNotificationCB(button, LYRDlgPushButton::GetPushBActivateNotification(), &OwnStarterView::OnClick);
    return button;
  }

 private:
  void OnClick(LYRCommand*, LYRNotification*, void*) { Tell(LYRNew<LYRAfrStartCommandNotification>().Get()); }
  std::string _state;
  const LYRBaseUnknown_var _argument = LYRBox(7);
};
// Makes an OwnStarterView for every starter whose representation type is "TestOwnStarter", the
// name under which it is registered below.
class OwnStarterViews : public LYRIAfrStarterViewFactory {
  LYR_CLASS(OwnStarterViews)
 public:
  LYRAfrStarterView* CreateView(LYRAfrModelBase* element) override {
    auto* view = new OwnStarterView;
    // Ties the view to its element before it is handed out.
    view->SetElement(element);
    return view;
  }
};
LYR_DEFINE_EXTENSION(OwnStarterViews, LYRIAfrStarterViewFactory, "TestOwnStarter")
LYR_ADAPTER(LYRIAfrStarterViewFactory, OwnStarterViews)

// Opens a panel of its own for a section, as an add-on may.
class OwnPanelView : public LYRAfrContainerView {
 public:
  // The panel is no more than a flag, so a test can see whether the bar opens and closes it
  // without any widget being involved.
  void ShowWidgetsPanel() override { _open = 1; }
  void HideWidgetsPanel(int) override { _open = 0; }
  int GetWidgetsPanelVisibility() const override { return _open; }

 private:
  int _open = 0;
};
// Registered below for "TestOwnPanel", so a section with that representation type gets an
// OwnPanelView.
class OwnPanelViews : public LYRIAfrContainerViewFactory {
  LYR_CLASS(OwnPanelViews)
 public:
  LYRAfrModelView* CreateView(LYRAfrModelBase* element) override {
    auto* view = new OwnPanelView;
    view->SetElement(element);
    return view;
  }
};
LYR_DEFINE_EXTENSION(OwnPanelViews, LYRIAfrContainerViewFactory, "TestOwnPanel")
LYR_ADAPTER(LYRIAfrContainerViewFactory, OwnPanelViews)

// Fills a panel when it is first opened, as an add-on may.
class LateChildren : public LYREAfrDynamicCreationContainer {
  LYR_CLASS(LateChildren)
 public:
  // Returns the same container on every call and keeps its own handle on it, so the pointer stays
  // valid as long as this extension lives.
  LYRCmdAccess* CreateNewChilds() override { return _made.Get(); }

 private:
  const LYRHandle<LYRCmdContainer> _made = MakeContainer("Made", {"Arc"});
};
// Applies to containers of the type "AfrSubBalloonQ3", which the test of late filling gives to its
// section.
LYR_DEFINE_EXTENSION(LateChildren, LYRIAfrDynamicCreationContainer, "AfrSubBalloonQ3")
LYR_ADAPTER(LYRIAfrDynamicCreationContainer, LateChildren)

class ActionBarTest : public BarTest {
 protected:
  // Builds Shapes{Line Arc}, Tools{Save More{Open Missing Line}} and an empty section Nothing.
  // Missing has no header, so it never shows as a button. Detach gives up the handle of each
  // container, which then passes to its parent through AddChild.
  ActionBarTest() {
    for (const char* id : {"Line", "Arc", "Save", "Open"}) MakeHeader(id)->SetTitle(id);
    auto* shapes = MakeContainer("Shapes", {"Line", "Arc"}).Detach();
    auto* tools = MakeContainer("Tools", {"Save"}).Detach();
    tools->AddChild(MakeContainer("More", {"Open", "Missing", "Line"}).Detach());
    for (LYRCmdContainer* section : {shapes, tools, MakeContainer("Nothing", {}).Detach()}) {
      section->SetTitle(section->GetName());
      bar->AddChild(section);
    }
    // Must be set before Create, as the type decides which kind of bar is made.
    bar->SetRepresentationType("AfrActionBarV3_MainView");
    Create();
  }
  // Also called by tests that have deleted the representation and want the same containers shown
  // in a new bar.
  void Create() const {
    bar->GenericRepCreation(window);
    QTest::qWait(10);  // until the main window has laid out its bars
  }
  // Runs before the destructor of the base class, so the widgets of the bar go while the window
  // member is still there.
  ~ActionBarTest() override { bar->GenericRepDeletion(); }

  std::string Shown() const {  // buttons in order of creation, pressed ones in brackets: "[Shapes] Tools Line"
    std::string text;
    for (const auto* button : LYRDlgWidget(window)->findChildren<QAbstractButton*>()) {
      // Buttons of closed sections and panels still exist as children of the window, and are left
      // out here.
      if (!button->isVisible()) continue;
      const std::string name = button->objectName().toStdString();
      // Only check buttons can be on; any other button is written without brackets.
      const auto* check = LYRSysDynamicCast<LYRDlgCheckButton>(LYRDlgFromWidget(button));
      text += (text.empty() ? "" : " ") + (check && check->GetState() == LYRDlgCheckOn ? "[" + name + "]" : name);
    }
    return text;
  }
  // Clicks the first visible button of that name and settles, so that the caller sees the finished
  // state. While a panel is open, the flyout's own button and one in the panel may share a name;
  // then the one found first is clicked. If none is visible, the test fails and lists what is.
  void Press(const char* name) const {
    for (auto* button : LYRDlgWidget(window)->findChildren<QAbstractButton*>(name))
      if (button->isVisible()) return button->click(), LYRNotifier::Settle();
    ADD_FAILURE() << name << " is not there, but " << Shown();
  }

  // The cast needs every child of the bar to be a container, which holds for all sections made
  // here.
  LYRCmdContainer* Section(const char* name) const { return static_cast<LYRCmdContainer*>(bar->GetChild(name)); }
  // Works only while Tools is in the bar, since the result of Section is used unchecked.
  LYRCmdContainer* More() const { return static_cast<LYRCmdContainer*>(Section("Tools")->GetChild("More")); }

  LYRHandle<LYRCmdContainer> bar = LYRNew<LYRCmdContainer>("Bar", LYRCmdAccess::Code);
};

// More is the arrow of the flyout, and the name after it is the command that its button currently
// shows.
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
  // Both positions are relative to the main window, so the bar must begin at or below the lower
  // edge of the central widget.
  EXPECT_GE(toolbar->y(), documents->y() + documents->height());
}

// Pressing the tab of the open section closes it and leaves none open, while pressing another one
// moves the active state there.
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
  // Opened and closed again with no settling in between: only the last state counts.
  shapes->SetActive(1);
  shapes->SetActive(0);
  EXPECT_EQ(Shown(), "Shapes Tools");
  tools->SetActive(1);
  // The active state lives in the container and not in the widgets. The new bar therefore opens
  // Tools, although Shapes comes first.
  bar->GenericRepDeletion();
  Create();
  EXPECT_EQ(Shown(), "Shapes [Tools] Save More Open") << "in a bar that is made anew, too";
}

TEST_F(ActionBarTest, APanelIsFilledWhenItOpens) {
  auto* late = MakeContainer("Late", {}).Detach();
  late->SetRepresentationType("AfrSubBalloonQ3");
  bar->AddChild(late);
  // The bar takes up a new child only when it settles.
  LYRNotifier::Settle();
  // Late has a tab although it is still empty, unlike Nothing: its type says that it is filled on
  // opening.
  EXPECT_EQ(Shown(), "[Shapes] Tools Late Line Arc");
  Press("Late");
  EXPECT_TRUE(late->GetChild("Made"));
  Press("Shapes");
  Press("Late");
  // The section has been opened twice, yet Made was added only once.
  EXPECT_EQ(late->GetNumberOfChildren(), 1);
}

TEST_F(ActionBarTest, AClickClosesTheFlyoutBesideIt) {
  Press("Tools");
  Press("More");
  EXPECT_NE(Shown().find("[More]"), std::string::npos) << Shown();
  Press("Save");
  // More has lost its brackets, which means that its panel is closed; Save is on because its
  // command runs.
  EXPECT_EQ(Shown(), "Shapes [Tools] [Save] More Open");
}

TEST_F(ActionBarTest, EnterPressesTheButtonOfAFlyoutToWhichTabHasLed) {
  Press("Tools");
  Press("More");
  QWidget* flyout = QApplication::activePopupWidget();
  // The first Tab goes to the panel itself and gives it a focus widget. The second, sent to that
  // widget, moves on from Open to Line, and Return presses Line. The focus widget is asked for
  // again before each key because Tab changes it.
  QTest::keyClick(flyout, Qt::Key_Tab);
  for (const Qt::Key key : {Qt::Key_Tab, Qt::Key_Return}) QTest::keyClick(flyout->focusWidget(), key);
  LYRNotifier::Settle();
  EXPECT_EQ(Shown(), "Shapes [Tools] Save More [Line]");
}

TEST_F(ActionBarTest, AFlyoutShowsTheHelpOfItsButtons) {
  const auto* status = static_cast<QStatusBar*>(LYRDlgWidget(new LYRDlgStatusBar(window, "Status")));
  Press("Tools");
  Press("More");
  QStatusTipEvent help("Opens a document");
  // Searched within the panel, because the flyout's button in the bar may have the same name.
  QCoreApplication::sendEvent(QApplication::activePopupWidget()->findChild<QAbstractButton*>("Open"), &help);
  EXPECT_EQ(status->currentMessage(), "Opens a document");
  // Starting the command closes the panel, and the help text must go with it.
  Press("Open");
  EXPECT_EQ(status->currentMessage(), "");
}

TEST_F(ActionBarTest, SectionsAreShownAndHiddenByTheProgram) {
  auto* tools = static_cast<LYRCmdContainer*>(bar->GetChild("Tools"));
  EXPECT_FALSE(tools->IsDisplayed());
  EXPECT_TRUE(tools->Show(window));
  EXPECT_TRUE(tools->IsDisplayed());
  EXPECT_EQ(Shown(), "Shapes [Tools] Save More Open");
  // Hiding the open section opens no other one in its place.
  tools->Hide(0);
  EXPECT_FALSE(tools->IsDisplayed());
  EXPECT_EQ(Shown(), "Shapes Tools");
}

// Uses a container with an ordinary toolbar view through the component interface, and checks each
// call on the widget itself.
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
  // A choice stored by the user under the toolbar's name outweighs the program: the call fails and
  // the toolbar stays visible.
  choices->Set("Classic", int(LYRPalette::Shown));
  EXPECT_EQ(component->SetVisibility(0), E_FAIL) << "the user wants it";
  EXPECT_EQ(component->GetVisibility(), 1);
  // Taken out again, as the repository is found by name and may outlive this toolbar.
  choices->DeleteAttr("Classic");
}

// Neither AddView nor GenericRepCreation has been called here, so DisplayView has to make the
// representation itself, for a plain container as well as for an action bar.
TEST_F(ActionBarTest, AContainerThatWasNeverPlacedCanBeDisplayed) {
  for (const char* type : {"", "AfrActionBarV3_MainView"}) {
    const auto container = MakeContainer("Unplaced", {"Line"});
    container->SetRepresentationType(type);
    const LYRICAfrComponent_var component = container.Get();
    EXPECT_EQ(component->DisplayView(), S_OK) << type;
    ASSERT_TRUE(container->GetRep()) << type;
    component->SetVisibility(0);
    container->ClearViews(1);
  }
}

TEST_F(ActionBarTest, FlyoutShowsWhatWasUsedLast) {
  Press("Tools");
  Press("More");
  Press("Line");
  EXPECT_EQ(Shown(), "Shapes [Tools] Save More [Line]");
  bar->GenericRepDeletion();
  LYRNotifier::Settle();
  // Sets the selection in the container back to Open. If Line shows up in the new bar
  // nevertheless, it can only come from the stored choice.
  More()->SetSelect(1, 0);
  LYRResetBase();  // the choice is read from its file, as in the next session
  Create();
  EXPECT_EQ(Shown(), "Shapes [Tools] Save More [Line]");
  More()->SetSelect(1, 0);
  EXPECT_EQ(Shown(), "Shapes [Tools] Save More Open") << "the program may choose, too";
  Press("More");
  // Line was still running, so this click ends it. The flyout takes it as last used but shows it
  // as off.
  Press("Line");
  EXPECT_EQ(Shown(), "Shapes [Tools] Save More Line") << "a click that ends a command closes the panel, too";
}

// The button of a closed flyout shows the mode that is on, also one that was started elsewhere. A click does not switch it off.
TEST_F(ActionBarTest, AFlyoutShowsTheModeThatIsOn) {
  auto* group = new LYRAfrRadioGroup("Modes");
  // A click on the mode that is on leaves it on, which the second step checks.
  group->SetNoUncheck(1);
  for (const char* id : {"Open", "Line"}) {
    LYRCommandHeader* mode = MakeHeader(id, "BackgroundRecordingCommand");
    mode->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck);
    group->AddItem(mode);
  }
  auto* list = new LYRCheckHeader("History");
  list->SetAvailability(~0u, 1);
  // Makes History an entry that never becomes the command shown by the flyout, although a click
  // does check it.
  list->SetOnlyOpensList();
  More()->AddChild(MakeEntry("History"));
  // Started before the bar is made anew, so the new flyout must find out by itself which mode is
  // on, and show Line and not its first entry.
  LYRCommandHeader::StartCommand(LYRString("Line"));
  bar->GenericRepDeletion();
  Create();
  Press("Tools");
  const auto start = [](const char* id) { return [id] { LYRCommandHeader::StartCommand(LYRString(id)); }; };
  const auto click = [this](const char* name) { return [this, name] { Press(name); }; };
  // Each step starts from the state the previous one left. With the panel open, Open appears
  // twice: once as the flyout's button and once in the panel.
  const struct {
    const char* deed;
    std::function<void()> event;
    const char* shown;
  } steps[] = {
      {"from the beginning", [] {}, "Shapes [Tools] Save More [Line]"},
      {"clicked once more", click("Line"), "Shapes [Tools] Save More [Line]"},
      {"started elsewhere", start("Open"), "Shapes [Tools] Save More [Open]"},
      {"its panel", click("More"), "Shapes [Tools] Save [More] [Open] [Open] Line History"},
      {"clicked there", click("Open"), "Shapes [Tools] Save More [Open]"},
      {"its panel", click("More"), "Shapes [Tools] Save [More] [Open] [Open] Line History"},
      {"what only opens a list", click("History"), "Shapes [Tools] Save More [Open]"},
  };
  for (const auto& [deed, event, shown] : steps) {
    // The deed runs as an event of the application, and settling afterwards lets the bar catch up
    // before it is read.
    LYRApplication::RunEvent(event);
    LYRNotifier::Settle();
    EXPECT_EQ(Shown(), shown) << deed;
  }
  EXPECT_TRUE(list->IsChecked());
}

TEST_F(ActionBarTest, AFlyoutFollowsItsEntries) {
  Press("Tools");
  LYRCmdContainer* more = More();
  // The steps build on each other. The shown command stays when others come or go: Arc in front
  // moves Line from third to fourth place, and Line still shows. When the shown one is removed,
  // the first remaining entry takes over. With a single entry the arrow disappears, and with none
  // the whole flyout does.
  const struct {
    const char* deed;
    std::function<void()> change;
    const char* shown;  // "More" is the arrow
  } steps[] = {
      {"choose the last", [&] { more->SetSelect(3, 0); }, "More Line"},
      {"one comes in front", [&] { more->AddChild(MakeEntry("Arc"), "Open"); }, "More Line"},
      {"choose it", [&] { more->SetSelect(1, 0); }, "More Arc"},
      {"take it out", [&] { more->RemoveChild("Arc"); }, "More Open"},
      {"leave one", [&] { more->RemoveChild("Missing"), more->RemoveChild("Open"); }, "Line"},
      {"one more", [&] { more->AddChild(MakeEntry("Arc")); }, "More Line"},
      {"the shown one goes", [&] { more->RemoveChild("Line"); }, "Arc"},
      {"all", [&] { more->RemoveChild("Arc"); }, ""},
      {"and one again", [&] { more->AddChild(MakeEntry("Open")); }, "Open"},
  };
  for (const auto& [deed, change, shown] : steps) {
    LYRApplication::RunEvent(change);
    LYRNotifier::Settle();
    // The blank is added only if something is expected, as an empty flyout leaves no trace behind
    // Save.
    EXPECT_EQ(Shown(), std::string("Shapes [Tools] Save") + (*shown ? " " : "") + shown) << deed;
  }
}

TEST_F(ActionBarTest, OneSectionStaysOpenWhateverComesAndGoes) {
  Press("Tools");
  // Returns a closure that makes a new section on each run and puts it in front of the named one.
  const auto add = [this](const char* name, const char* before) {
    return [this, name, before] {
      auto* section = MakeContainer(name, {"Arc"}).Detach();
      section->SetTitle(name);
      bar->AddChild(section, before);
    };
  };
  // When the open section is hidden or removed, another one opens; one that comes back or comes
  // new does not take over. Once the user has closed the last open section, none opens by itself,
  // not even for a newcomer.
  const struct {
    const char* deed;
    std::function<void()> change;
    const char *open, *commands;
  } steps[] = {
      {"one comes in front", add("New", "Shapes"), "Tools", "Save"},
      {"and goes", [&] { bar->RemoveChild("New"); }, "Tools", "Save"},
      {"one comes between", add("Middle", "Tools"), "Tools", "Save"},
      {"and goes", [&] { bar->RemoveChild("Middle"); }, "Tools", "Save"},
      {"it is set active, and is", [&] { Section("Tools")->SetActive(1); }, "Tools", "Save"},
      {"it is hidden", [&] { Section("Tools")->SetVisibility(0); }, "Shapes", "Line"},
      {"it comes back", [&] { Section("Tools")->SetVisibility(1); }, "Shapes", "Line"},
      {"the open one goes", [&] { bar->RemoveChild("Shapes"); }, "Tools", "Save"},
      {"the user closes it", [&] { Press("Tools"); }, "", ""},
      {"one comes", add("New", "Tools"), "", ""},
  };
  for (const auto& [deed, change, open, commands] : steps) {
    LYRApplication::RunEvent(change);
    LYRNotifier::Settle();
    // Collects the names of all active sections, so two open at once would give a joined name and
    // fail the comparison.
    std::string active;
    for (const LYRCmdAccess* section = bar->GetChild(); section; section = section->GetNext())
      if (static_cast<const LYRCmdContainer*>(section)->GetActive()) active += section->GetName().CastToCharPtr();
    EXPECT_EQ(active, open) << deed;
    // The blanks at both ends let a command be found as a whole word, even in first or last place.
    const std::string shown = " " + Shown() + " ";
    // Both commands are looked for each time: the expected one must be there and the other must
    // not. An empty expectation means that neither shows.
    for (const char* command : {"Save", "Line"})
      EXPECT_EQ(shown.find(std::string(" ") + command + " ") != std::string::npos, !strcmp(command, commands))
          << deed << ":" << shown;
  }
}

TEST_F(ActionBarTest, AnAddOnsOwnViewFollowsTheCommand) {
  LYRCommandHeader* header = MakeHeader("Own");
  LYRCmdAccess* starter = MakeEntry("Own");
  starter->SetRepresentationType("TestOwnStarter");
  Section("Shapes")->AddChild(starter);
  LYRNotifier::Settle();
  // The static cast relies on the registration for "TestOwnStarter", which makes every such view
  // an OwnStarterView.
  const auto* view = static_cast<OwnStarterView*>(LYRSysDynamicCast<LYRAfrStarterView>(starter->GetModelView()));
  ASSERT_TRUE(view);
  // The first click starts the command with the argument of the view, the second cancels it.
  // Availability changes only whether the widget can be used; it adds nothing to the log and
  // leaves the state alone.
  const struct {
    const char* deed;
    std::function<void()> event;
    const char *log, *state;
    bool usable;
  } steps[] = {
      {"click", [&] { Press("Own"); }, "made XAfrArgument=7, Activate", "runs", true},
      {"and again", [&] { Press("Own"); }, "Cancel", "rests", true},
      {"unavailable", [&] { header->BecomeUnavailable(); }, "", "rests", false},
      {"available", [&] { header->BecomeAvailable(); }, "", "rests", true},
  };
  for (const auto& [deed, event, log, state, usable] : steps) {
    EXPECT_EQ(After(event), log) << deed;
    EXPECT_EQ(view->GetState(), state) << deed;
    EXPECT_EQ(view->GetWidget()->GetSensitivity() == LYRDlgSensitive, usable) << deed;
  }
}

TEST_F(ActionBarTest, AnAddOnsOwnPanelOpensAndClosesLikeTheOthers) {
  auto* own = MakeContainer("Own", {"Arc"}).Detach();
  own->SetRepresentationType("TestOwnPanel");
  bar->AddChild(own);
  LYRNotifier::Settle();
  EXPECT_FALSE(own->IsDisplayed());
  // Own is opened, closed by its own tab and opened again; then the tab of Tools closes it, as
  // only one section may be open.
  for (const auto& [pressed, isOpen] : {std::pair("Own", true), {"Own", false}, {"Own", true}, {"Tools", false}}) {
    Press(pressed);
    // The view has no panel on screen, so this answer must come from its own visibility flag.
    EXPECT_EQ(own->IsDisplayed() != 0, isOpen) << pressed;
    EXPECT_EQ(own->GetActive() != 0, isOpen) << pressed;
  }
}

// The starter is entered while only the first header for Late exists, and the second is declared
// afterwards. A title set on the header found in the table must reach the widget that already
// exists, and a click must start the command.
TEST_F(ActionBarTest, ShowsWhatIsDeclaredLater) {
  new LYRCommandHeader("Late", 1);
  auto* starter = MakeEntry("Late");
  Section("Shapes")->AddChild(starter);
  MakeHeader("Late");
  LYRApplication::MainApplication()->RunIdle();
  table.GetHeader("Late", 0)->SetTitle("Declared");
  EXPECT_EQ(starter->GetModelView()->GetWidget()->GetTitle(), "Declared");
  EXPECT_EQ(After([&] { Press("Late"); }), "made, Activate");
}

}  // namespace
