// The list that lets users pick commands without starting them.
#include <QApplication>
#include <QPushButton>
#include <QTest>
#include <QTreeWidget>

#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrNotifications.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentServices.h"
#include "RecordingCommand.h"

namespace {

class CommandPickerTest : public HeaderTest {
 protected:
  CommandPickerTest() {
    for (const char* id : {"Line", "Arc", "Fit"}) MakeHeader(id)->SetTitle(id);
    MakeHeader("Hidden")->SetVisibility(0);
    pick->SetVisibility(0);
  }
  ~CommandPickerTest() override { LYRCAfrComponentServices::CleanComponents(); }
  void Open() {
    command = pick->StartCommand();
    // No notification is named here, so Hear gets others as well and picks out the lists of
    // strings by their type.
    LYRBaseUnknown::AddCallback(ear.Get(), command.Get(), nullptr, &Ear::Hear);
    LYRNotifier::Settle();
    // The dialog is reached through Qt alone: it is the visible top-level window that has a tree
    // in it.
    for (QWidget* window : QApplication::topLevelWidgets())
      if (auto* found = window->isVisible() ? window->findChild<QTreeWidget*>() : nullptr) rows = found;
    ASSERT_TRUE(rows);
  }
  void Choose(int row, Qt::KeyboardModifiers keys = {}) {
    QTest::mouseClick(rows->viewport(), Qt::LeftButton, keys, rows->visualItemRect(rows->topLevelItem(row)).center());
  }
  void Press(const char* button) {
    QTest::mouseClick(rows->window()->findChild<QPushButton*>(button), Qt::LeftButton);
    // The choice is logged only once pending notifications are delivered.
    LYRNotifier::Settle();
  }

  class Ear : public LYREventSubscriber {
   public:
    void Hear(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
      if (const auto* chosen = LYRSysDynamicCast<LYRAfrListOfStringNotification>(n))
        for (const LYRString& id : chosen->strings) EventLog::Note(id.CastToCharPtr());
    }
  };
  LYRHandle<Ear> ear = LYRNew<Ear>();
  // Member initialisers run before the constructor's body, which already hides this header.
  LYRCommandHeader* pick = MakeHeader("Pick", "LYRCAfrCommandList");
  // Weak, so that it turns null when the command dies; the tests read the end of the command from
  // it.
  LYRWeak<LYRCommand> command;
  QTreeWidget* rows = nullptr;
};

TEST_F(CommandPickerTest, TellsWhatTheUserChooses) {
  Open();
  ASSERT_EQ(rows->topLevelItemCount(), 3);
  Press("Apply");
  EXPECT_EQ(EventLog::Take(), "") << "nothing is selected";
  Choose(0);
  Choose(2, Qt::ControlModifier);
  Press("Apply");
  EXPECT_EQ(EventLog::Take(), "Arc, Line");
  // A plain click replaces the selection, so OK tells Fit alone.
  Choose(1);
  Press("OK");
  EXPECT_EQ(EventLog::Take(), "Fit");
  EXPECT_FALSE(command);

  Open();
  Choose(1);
  const LYRWeak<LYRCommand> former = command;
  // The argument removes OK but leaves Cancel, which ends the command without telling the selected
  // row.
  pick->GetArgs()->Set("DialogButtons", LYRBox(LYRUnicodeString("Reject")));
  Open();
  EXPECT_FALSE(former) << "there is one list at a time";
  EXPECT_FALSE(rows->window()->findChild<QPushButton*>("OK"));
  Choose(1);
  Press("Cancel");
  EXPECT_EQ(EventLog::Take(), "");
  EXPECT_FALSE(command);

  Open();
  pick->StopCommand();
  LYRNotifier::Settle();
  EXPECT_FALSE(LYRCAfrComponentServices::LYRCAfrGetComponent("LYRCAfrCommandListInDialog")) << "nobody would hear its buttons";
  EXPECT_FALSE(command);
}

}  // namespace
