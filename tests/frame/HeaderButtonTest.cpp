/*
 * Clicks real toolbar buttons through Qt and checks that button, starter and header agree. A test
 * declares a header under an identifier, Show makes a starter for it with a button, and Click
 * returns what the commands recorded meanwhile. Since starters know their header by identifier,
 * several tests declare the same one again and expect existing buttons to follow. Each starter
 * gives its button back with DestroyToolbarRep before the test ends, which also lowers the count
 * of the header.
 */
#include <QAbstractButton>
#include <QAccessible>
#include <QtTest/QTest>
#include <QWidget>

#include "LYRCheckHeader.h"
#include "LYRCmdStarter.h"
#include "LYRCmdStarterRep.h"
#include "LYRDlgButtons.h"
#include "LYRDlgDocument.h"
#include "LYRDlgQt.h"
#include "LYRFrmCheckHeader.h"
#include "LYRFrmRadioHeader.h"
#include "LYRFrmToolBar.h"
#include "LYRInteractiveApplication.h"
#include "LYRToolbarsHeader.h"
#include "PrintTexts.h"
#include "RecordingCommand.h"

namespace {

// A toolbar of the frame with a button for each starter.
class HeaderButtonTest : public HeaderTest {
 protected:
  HeaderButtonTest()
      : window(new LYRDlgDocument(LYRInteractiveApplication::Get(), "Window", 0)),
        toolbar(new LYRFrmToolBar(window, "Toolbar", 0)) {
    window->SetVisibility(LYRDlgShown);
  }
  // The header has to be declared before. The caller keeps the handle and has to call
  // DestroyToolbarRep on it.
  LYRHandle<LYRCmdStarter> Show(const char* id) {
    auto starter = LYRNew<LYRCmdStarter>(LYRString(id) + "Starter", LYRCmdAccess::Code);
    starter->SetCommand(id);
    EXPECT_NE(starter->CreateToolbarRep(toolbar), nullptr);
    return starter;
  }
  std::string Click(LYRCmdStarter* starter) {
    return After([&] { QTest::mouseClick(LYRDlgWidget(starter->GetRep()->GetDialog()), Qt::LeftButton); });
  }
  // The cast is unchecked, so this is only for starters whose button is a check button, not for
  // the group of a radio header.
  static bool IsPressed(LYRCmdStarter* starter) {
    return static_cast<LYRDlgCheckButton*>(starter->GetRep()->GetDialog())->GetState() == LYRDlgCheckOn;
  }

  // Members are initialized in the order of their declaration, and the toolbar takes the window as
  // its parent, so the window has to stay first.
  LYRDlgDocument* window;
  LYRFrmToolBar* toolbar;
};

TEST_F(HeaderButtonTest, StartsAndStopsByClick) {
  MakeHeader("Line");
  const auto starter = Show("Line");
  EXPECT_EQ(Click(starter.Get()), "made, Activate");
  EXPECT_TRUE(IsPressed(starter.Get()));
  // The command is still active, so the second click ends it instead of making another.
  EXPECT_EQ(Click(starter.Get()), "Cancel");
  EXPECT_FALSE(IsPressed(starter.Get()));
  starter->DestroyToolbarRep();
}

TEST_F(HeaderButtonTest, IsReadOutAsACheckBoxWhenItSwitches) {
  MakeHeader("Line");
  MakeHeader("Grid")->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck);
  for (const auto& [id, role] : {std::pair("Line", QAccessible::Button), std::pair("Grid", QAccessible::CheckBox)}) {
    const auto starter = Show(id);
    EXPECT_EQ(QAccessible::queryAccessibleInterface(LYRDlgWidget(starter->GetRep()->GetDialog()))->role(), role) << id;
    starter->DestroyToolbarRep();
  }
}

TEST_F(HeaderButtonTest, IsNotThereWhenTheHeaderMayNotShow) {
  MakeHeader("Line")->SetRepEnabler([] { return 0; });
  const auto starter = LYRNew<LYRCmdStarter>("LineStarter", LYRCmdAccess::Code);
  starter->SetCommand("Line");
  EXPECT_EQ(starter->CreateToolbarRep(toolbar), nullptr);
  EXPECT_EQ(starter->GenericRepCreation(toolbar), nullptr) << "in the new bars";
  // The enabler is replaced on the header already declared, and the same starter is tried again:
  // the answer is asked for at each creation, not kept from the first.
  table.GetHeader("Line", 0)->SetRepEnabler([] { return 1; });
  EXPECT_NE(starter->CreateToolbarRep(toolbar), nullptr);
  // The two refused attempts must not count, so the header has one rep and not three.
  EXPECT_EQ(table.GetHeader("Line", 0)->NbRep(), 1);
  starter->DestroyToolbarRep();
}

TEST_F(HeaderButtonTest, AHeaderThatMakesNoneIsNotCounted) {
  auto* toolbars = new LYRToolbarsHeader("Toolbars");  // shows in menus only
  const auto starter = LYRNew<LYRCmdStarter>("ToolbarsStarter", LYRCmdAccess::Code);
  starter->SetCommand("Toolbars");
  EXPECT_EQ(starter->CreateToolbarRep(toolbar), nullptr);
  // No button was made, so this must not lower the count, which would otherwise end at -1.
  starter->DestroyToolbarRep();
  EXPECT_EQ(toolbars->NbRep(), 0);
}

TEST_F(HeaderButtonTest, StaysWhenTheIdIsDeclaredForAnotherCommand) {
  MakeHeader("Line");
  const auto first = Show("Line"), second = Show("Line");
  Click(first.Get());

  // Takes over the identifier while the first command is still active and two buttons show the
  // former header. Both have to move to the new one, hence the count of 2.
  LYRCommandHeader* newer = MakeHeader("Line", "SharedRecordingCommand", "new");
  EXPECT_EQ(newer->NbRep(), 2);
  EXPECT_FALSE(IsPressed(first.Get())) << "the new command does not run";
  // The new command is made first, then the former one is deactivated, then the new one becomes
  // active.
  EXPECT_EQ(Click(first.Get()), "made (new), Desactivate, Activate");
  EXPECT_TRUE(IsPressed(first.Get()) && IsPressed(second.Get()));
  first->DestroyToolbarRep();
  second->DestroyToolbarRep();
  EXPECT_EQ(newer->NbRep(), 0);
  EXPECT_EQ(toolbar->GetChildCount(), 0);
}

// The title comes from the override and not from SetTitle, so the button shows "Named" only if it
// asks the new header itself.
class LYRNamedHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRNamedHeader, LYRCommandHeader)
 public:
  explicit LYRNamedHeader(const LYRString& id) : LYRCommandHeader(id, "RecordingCommand", 1) {}
  const LYRUnicodeString& GetTitle() override { return _title; }

 private:
  LYRUnicodeString _title = "Named";
};
LYR_DEFINE_CLASS(LYRNamedHeader, LYRCommandHeader)

// An entry whose command is not declared yet has an empty header. The button follows the header that is declared later.
TEST_F(HeaderButtonTest, ShowsWhatIsDeclaredLater) {
  new LYRCommandHeader("Late", 1);
  const auto starter = Show("Late");
  new LYRNamedHeader("Late");
  // The button catches up in idle time; without this call the title would be read too early.
  LYRApplication::MainApplication()->RunIdle();
  EXPECT_EQ(starter->GetRep()->GetDialog()->GetTitle(), "Named");
  starter->DestroyToolbarRep();
}

TEST_F(HeaderButtonTest, StaysWhenTheIdIsDeclaredForAnotherKind) {
  (new LYRCheckHeader("Grid"))->SetAvailability(~0u, 1);
  auto* views = new LYRFrmRadioHeader("Views");
  MakeHeader("Wire");
  views->AddItem("Wire");
  const auto grid = Show("Grid"), radio = Show("Views");
  // A check header and then a radio header are replaced by plain ones while their buttons exist.
  // The button of "Grid" has to start a command afterwards instead of switching a state.
  MakeHeader("Grid");
  MakeHeader("Views");  // its event BecomeAvailable reaches the buttons of the items, too
  EXPECT_EQ(Click(grid.Get()), "made, Activate");
  grid->DestroyToolbarRep();
  radio->DestroyToolbarRep();
}

TEST_F(HeaderButtonTest, CheckHeaderShowsItsStateEverywhere) {
  auto* grid = new LYRCheckHeader("Grid");
  grid->SetAvailability(~0u, 1);
  const auto first = Show("Grid"), second = Show("Grid");
  Click(first.Get());
  EXPECT_TRUE(grid->IsChecked() && IsPressed(first.Get()) && IsPressed(second.Get()));
  first->DestroyToolbarRep();
  // Lets the removal of the first button finish, so that the next change of state reaches the
  // second one alone.
  LYRNotifier::Settle();
  grid->SetCheck(0, 0);
  EXPECT_FALSE(IsPressed(second.Get()));
  Click(second.Get());
  EXPECT_TRUE(grid->IsChecked());
  grid->BecomeUnavailable();
  for (const int checked : {0, 1}) {  // code may switch it while the user cannot
    grid->SetCheck(checked, 0);
    EXPECT_EQ(second->GetRep()->GetDialog()->GetSensitivity(), LYRDlgInsensitive) << checked;
  }
  second->DestroyToolbarRep();
}

// The state lives in the setting and not in the base class. StartCommand flips it, passes it on to
// the buttons and returns null, as no command stays active.
class SettingHeader : public LYRCheckHeader {  // for a setting, which counts in all documents
 public:
  using LYRCheckHeader::LYRCheckHeader;
  int IsChecked() override { return setting; }
  LYRCommand* StartCommand() override {
    setting = !setting;
    SetCheck(setting, 0);
    return nullptr;
  }
  bool setting = false;
};

TEST_F(HeaderButtonTest, ADoubleClickSwitchesOnce) {
  // One header keeps its own state and the other asks a setting. The cast gives both elements the
  // same type, which the braced list needs.
  for (LYRCheckHeader* header : {new LYRCheckHeader("Own"), static_cast<LYRCheckHeader*>(new SettingHeader("Setting"))}) {
    header->SetAvailability(~0u, 1);
    const auto starter = Show(header->GetID());
    QWidget* button = LYRDlgWidget(starter->GetRep()->GetDialog());
    // A click and the double click that follows count as one switch: the first round goes from off
    // to on, the second back to off.
    for (const int on : {1, 0}) {
      Click(starter.Get());
      After([&] { QTest::mouseDClick(button, Qt::LeftButton); });
      EXPECT_EQ(header->IsChecked(), on) << header->GetID();
      EXPECT_EQ(IsPressed(starter.Get()), on) << header->GetID();
    }
    starter->DestroyToolbarRep();
  }
}

class PlaceHeader : public LYRCheckHeader {  // leads to a place, and is on while the user is there
 public:
  using LYRCheckHeader::LYRCheckHeader;
  int IsChecked() override { return current == this; }
  // Going to a place is no toggle: a second start leaves the user there, and a place goes off only
  // when another one becomes current.
  LYRCommand* StartCommand() override {
    current = this;
    SetCheck(1, 0);
    return nullptr;
  }
  static inline PlaceHeader* current = nullptr;
};

TEST_F(HeaderButtonTest, EachClickStartsAlsoWhenTheButtonShowsAFormerState) {
  std::vector<LYRHandle<LYRCmdStarter>> starters;
  for (const char* id : {"Here", "There"}) {
    (new PlaceHeader(id))->SetAvailability(~0u, 1);
    starters.push_back(Show(id));
  }
  // At the third click the button of "Here" may still look pressed from the first, although
  // "There" is current. The click has to start the header all the same, whatever the button shows.
  for (const char* id : {"Here", "There", "Here"}) {  // nobody tells the first button that the user has left
    // The comparison yields 0 or 1 and serves as the index: "Here" is 0, "There" is 1.
    Click(starters[id[0] == 'T'].Get());
    EXPECT_STREQ(PlaceHeader::current->GetID(), id);
  }
  for (const auto& starter : starters) starter->DestroyToolbarRep();
}

TEST_F(HeaderButtonTest, AnItemThatIsSwitchedOffStaysOff) {
  auto* views = new LYRFrmRadioHeader("Views");
  views->SetAvailability(~0u, 1);
  for (const char* id : {"Wire", "Shaded", "Hidden"}) {
    MakeHeader(id);
    views->AddItem(id);
  }
  const auto radio = Show("Views");
  // Lists the usable items by position, counted from 1: "13" means that the first and third can be
  // used and the second cannot.
  const auto usable = [&] {
    std::string items;
    for (int i = 0; LYRDialog* button = radio->GetRep()->GetDialog()->GetChild(i); ++i)
      if (button->GetSensitivity() == LYRDlgSensitive) items += std::to_string(i + 1);
    return items;
  };
  // The steps build on each other, so their order matters. The lock and the state of each item are
  // separate: the second item, switched off before the lock, is still off after it, and switching
  // on the first does not break the lock. Freeing twice changes nothing.
  const struct {
    const char* deed;
    std::function<void()> event;
    const char* usable;
  } steps[] = {
      {"the second one off", [&] { views->SetSensitivity(2, LYRDlgInsensitive); }, "13"},
      {"locked", [&] { views->BecomeUnavailable(); }, ""},
      {"the first one on, in spite of the lock", [&] { views->SetSensitivity(1, LYRDlgSensitive); }, ""},
      {"free again", [&] { views->BecomeAvailable(); }, "13"},
      {"free already", [&] { views->BecomeAvailable(); }, "13"},
      {"on again", [&] { views->SetSensitivity(2, LYRDlgSensitive); }, "123"},
  };
  for (const auto& step : steps) {
    step.event();
    EXPECT_EQ(usable(), step.usable) << step.deed;
  }
  radio->DestroyToolbarRep();
}

TEST_F(HeaderButtonTest, TheIconOfASwitchIsThatOfItsState) {
  MakeHeader("Lock")->SetIconName("object-unlocked");
  MakeHeader("Unlock")->SetIconName("object-locked");
  auto* locked = new LYRFrmCheckHeader("Locked");
  locked->SetAvailability(~0u, 1);
  // Each state shows the icon of the command set for it. Unchecked, that is "Lock" with
  // "object-unlocked"; checked, it is "Unlock" with "object-locked". The icon thus tells the
  // present state, while the name of the command tells what it would do.
  locked->SetCheckCommand("Unlock");
  locked->SetUncheckCommand("Lock");
  const auto starter = Show("Locked");
  const auto icon = [&] {
    return qobject_cast<QAbstractButton*>(LYRDlgWidget(starter->GetRep()->GetDialog()))->icon().name().toStdString();
  };
  EXPECT_EQ(icon(), "object-unlocked");
  Click(starter.Get());
  EXPECT_EQ(icon(), "object-locked");
  starter->DestroyToolbarRep();
}

}  // namespace
