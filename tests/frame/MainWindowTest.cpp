/*
 * Drives the main window from outside: keys, messages, typed text and dropped files go in, and the
 * title, the labels, the status bar or the event log tell what came of them. MainWindowTest takes
 * its window from the frame that FrameTest provides, and After cuts out of the shared event log
 * just what one event caused. TypedText listens to the power input. The status bar has a fixture
 * of its own, because its settings must be in place before the frame is built.
 */
#include <QLabel>
#include <QLineEdit>
#include <QPlainTextEdit>
#include <QTest>

#include "EditorTest.h"
#include "FrameTest.h"
#include "LYRAfrAcceleratorManager.h"
#include "LYRApplicationDocument.h"
#include "LYRCheckHeader.h"
#include "LYRDlgQt.h"
#include "LYRDlgStatusBar.h"
#include "LYRFrmPowerInput.h"
#include "LYRRecord.h"
#include "LYRSettingRepository.h"
#include "RecordingCommand.h"

namespace {

class MainWindowTest : public FrameTest {
 protected:
  LYRApplicationDocument* window = frame()->GetApplicationDocument();
  QWidget* widget = LYRDlgWidget(window);

  // What earlier steps left in the log is thrown away first. The notifier has to settle before the
  // log is read, or events that are delivered late would be missing here and turn up in the next
  // call.
  template <class F>
  static std::string After(F&& event) {
    EventLog::Take();
    event();
    LYRNotifier::Settle();
    return EventLog::Take();
  }
  // The whole text must match. A label inside a hidden parent does not count, since isVisible
  // looks at the ancestors too.
  bool Shows(const char* text) const {
    for (const QLabel* label : widget->findChildren<QLabel*>())
      if (label->text() == text && label->isVisible()) return true;
    return false;
  }
  static LYRCommandHeader* MakeHeader(const char* id) {
    auto* header = new LYRCommandHeader(id, "RecordingCommand", "", 1);
    header->SetResourceFile("TestHeaders");
    header->SetAvailability(~0u, 1);
    return header;
  }
  // The key goes to the window and not to a chosen widget, so it takes the way of a real key press
  // by way of the focus.
  void Press(Qt::Key key, Qt::KeyboardModifiers modifiers = Qt::NoModifier) {
    QTest::keyClick(widget->windowHandle(), key, modifiers);
  }
};

// The steps build on each other, so their order matters. The title is the application, then " - "
// and the context, then the end title: "Dravo", "Bolt" and " [a]" give "Dravo - Bolt [a]".
// Removing "a]" changes nothing although the title ends in it, for only the exact end title that
// was set can go. "vo" is not added, because "Dravo" ends in it already.
TEST_F(MainWindowTest, ComposesItsTitle) {
  LYRApplicationFrame::GetFrame()->SetReleaseName("Dravo");
  const struct {
    const char* deed;
    std::function<void()> run;
    const char* title;
  } steps[] = {
      {"application", [&] { window->SetAppliTitle(); }, "Dravo"},
      {"end title", [&] { window->SetEndTitle(" [a]", 1); }, "Dravo [a]"},
      {"a second one is refused", [&] { window->SetEndTitle(" [b]", 1); }, "Dravo [a]"},
      {"context", [&] { window->SetContextTitle("Bolt", 1); }, "Dravo - Bolt [a]"},
      {"another end title cannot be removed", [&] { window->SetEndTitle("a]", 0); }, "Dravo - Bolt [a]"},
      {"no context", [&] { window->SetContextTitle("Bolt", 0); }, "Dravo [a]"},
      {"no end title", [&] { window->SetEndTitle(" [a]", 0); }, "Dravo"},
      {"the end is there already", [&] { window->SetEndTitle("vo", 1); }, "Dravo"},
  };
  for (const auto& step : steps) {
    step.run();
    EXPECT_EQ(window->GetTitle(), step.title) << step.deed;
  }
}

TEST_F(MainWindowTest, OffersNoBeginningThatNobodyBrings) {
  EXPECT_TRUE(LYRCommandHeader::GetHeaderFromList("RAZToolbarSearch5", 0)) << "the menu has an entry for it";
  EXPECT_EQ(window->GetOffersWhenEmpty().Size(), 0);
  EXPECT_EQ(window->GetTextWhenEmpty(), "");
}

// A prompt and an information replace each other in the same label, while a short prompt goes to
// the tooltip of the status bar.
TEST_F(MainWindowTest, ShowsMessages) {
  frame()->SetMessage(LYRApplicationFrame::Prompt, "pick a point");
  EXPECT_TRUE(Shows("pick a point"));
  frame()->SetMessage(LYRApplicationFrame::Information, "a box was made");
  EXPECT_TRUE(Shows("a box was made"));
  EXPECT_FALSE(Shows("pick a point")) << "they share one place";
  frame()->SetMessage(LYRApplicationFrame::ShortPrompt, "point");
  EXPECT_TRUE(LYRDlgWidget(window->GetStatusBar())->toolTip().contains("point"));
}

TEST_F(MainWindowTest, KeepsALogOfMessages) {
  for (int i = 0; i < 130; ++i) frame()->SetMessage(LYRApplicationFrame::Log, LYRUnicodeString("line ").Append(i));
  EXPECT_FALSE(window->IsMessageLogVisible());
  frame()->ToggleMessageLog();
  EXPECT_TRUE(window->IsMessageLogVisible());
  const QPlainTextEdit* log = nullptr;
  // The log is a window of its own and no child of the main window, so it is looked for among the
  // top-level widgets.
  for (const QWidget* box : QApplication::topLevelWidgets())
    if (box->objectName() == "MessageLog") log = box->findChild<QPlainTextEdit*>();
  ASSERT_TRUE(log);
  const QStringList lines = log->toPlainText().split('\n');
  EXPECT_EQ(lines.size(), 100);
  EXPECT_EQ(lines.first(), "line 30");
  EXPECT_EQ(lines.last(), "line 129");
  frame()->ToggleMessageLog();
  EXPECT_FALSE(window->IsMessageLogVisible());
}

TEST_F(MainWindowTest, StartsCommandsByTheirKeys) {
  LYRCommandHeader* line = MakeHeader("Line");
  LYRAfrAcceleratorManager::GetAcceleratorManager()->AddAccelerator("Global", "Line", "Ctrl+Shift+L");
  EXPECT_EQ(After([&] { Press(Qt::Key_L, Qt::ControlModifier | Qt::ShiftModifier); }), "made, Activate");
  // The accelerator stays registered; the state of the header alone decides that the same keys now
  // start nothing.
  line->BecomeUnavailable();
  EXPECT_EQ(After([&] { Press(Qt::Key_L, Qt::ControlModifier | Qt::ShiftModifier); }), "");
  EXPECT_EQ(After([&] { Press(Qt::Key_L, Qt::ControlModifier); }), "");

  (new LYRCommandHeader("Plane", "", "BroughtByNobody", nullptr, 1))->SetAvailability(~0u, 1);
  LYRAfrAcceleratorManager::GetAcceleratorManager()->AddAccelerator("Global", "Plane", "Ctrl+Shift+P");
  // Put there as a marker: information messages share one label, so a complaint about the command
  // that cannot be made would push this text out.
  frame()->SetMessage(LYRApplicationFrame::Information, "a box was made");
  Press(Qt::Key_P, Qt::ControlModifier | Qt::ShiftModifier);
  EXPECT_TRUE(Shows("a box was made")) << "keys of a command that no add-on brings say nothing";
}

// One press of Escape ends one thing, the innermost first. The trap is checked while the command
// runs: the first press unchecks it and leaves the command alone, the second cancels the command,
// and the third finds nothing to end.
TEST_F(MainWindowTest, EscapeEndsTheTrapOrTheCommand) {
  auto* trap = LYRSysDynamicCast<LYRCheckHeader>(LYRCommandHeader::GetHeaderFromList("TrapSelectModePolygon", 0));
  ASSERT_TRUE(trap);
  trap->SetAvailability(~0u, 1);
  After([&] { MakeHeader("Line")->StartCommand(); });
  trap->SetCheck(1, 0);
  EXPECT_EQ(After([&] { Press(Qt::Key_Escape); }), "");
  EXPECT_FALSE(trap->IsChecked());
  EXPECT_EQ(After([&] { Press(Qt::Key_Escape); }), "Cancel");
  EXPECT_EQ(After([&] { Press(Qt::Key_Escape); }), "");
}

class TypedText : public LYRBaseUnknown {
 public:
  TypedText() { AddCallback(this, LYRFrmPowerInput::GetFrmPowerInput(), LYRFrmPowerInput::PowerInputEvent(), &TypedText::Hear); }
  LYRUnicodeString text;

 private:
  // The event hands over a pointer to two strings in a row, the label and then the typed text.
  // They are joined with "|" so that one comparison checks both.
  void Hear(LYRCallbackEvent, void* labelAndText, LYRNotification*, void*, LYRCallback) {
    text += static_cast<const LYRUnicodeString*>(labelAndText)[0] + "|" + static_cast<const LYRUnicodeString*>(labelAndText)[1];
  }
};

TEST_F(MainWindowTest, AnnouncesWhatIsTyped) {
  const auto typed = LYRNew<TypedText>();
  // The blanks around the label are there on purpose: listeners get it without them, as "c:Line".
  window->GetStatusBar()->SetPowerInputLabel(" c:Line ");
  auto* field = LYRDlgWidget(window->GetStatusBar())->findChild<QLineEdit*>();
  ASSERT_TRUE(field);
  QTest::keyClicks(field, "c:Undo");
  QTest::keyClick(field, Qt::Key_Return);
  EXPECT_EQ(typed->text, "c:Line|c:Undo");
}

TEST_F(MainWindowTest, TellsThatAFileWasDropped) {
  const EventEar ear(window, [](const std::string& event) { return event.starts_with("FILE") ? event : ""; });
  EXPECT_EQ(After([this] {
              // The notification lives on the stack, so it is valid only until this lambda
              // returns, before After lets the notifier settle.
              LYRDlgDropFileNotification file("/a.part");
              window->SendNotification(window, &file);
            }),
            "FILE DROPPED ON APPLICATION");
  const auto labels = widget->findChildren<QLabel*>();
  // The message names the file without its folder, "a.part" for "/a.part". Only the end is
  // compared, so other text may stand before it.
  EXPECT_TRUE(std::any_of(labels.begin(), labels.end(),
                          [](const QLabel* label) { return label->text().endsWith("cannot open a.part"); }));
}

// Whether there is a status bar

struct StatusBarCase {
  int preference, recordMode, recordLevel;
  const char* variable;
  bool shown;
};

// Sets the preference, the record mode and the variable in its constructor and puts them back in
// its destructor, so that a case does not change the next one.
struct StatusBarSettings : testing::WithParamInterface<StatusBarCase> {
  StatusBarSettings() {
    LYRSettingRepository::GetRepository("AfrToolbarVisibility")->Set("Statusbar_Visibility", GetParam().preference);
    LYRRecord::GetMain()->SetMode(GetParam().recordMode);
    LYRRecord::GetMain()->SetSoftwareRecordLevel("Q3AfrUserInterface", GetParam().recordLevel);
    LYRRecord::GetMain()->SetSoftwareRecordLevel("RAZRecordLevel", 2);
    if (GetParam().variable) setenv(GetParam().variable, "", 1);
  }
  ~StatusBarSettings() {
    if (GetParam().variable) unsetenv(GetParam().variable);
    LYRRecord::GetMain()->SetMode(0);
    LYRSettingRepository::GetRepository("AfrToolbarVisibility")->Set("Statusbar_Visibility", 1);
  }
};

// The order of the bases matters: StatusBarSettings is constructed before FrameTest and destroyed
// after it, so the settings hold for the whole life of the frame.
class StatusBarTest : public StatusBarSettings, public FrameTest {};

TEST_P(StatusBarTest, ShowsWhenWanted) {
  EXPECT_EQ(frame()->GetApplicationDocument()->GetStatusBar()->GetVisibility() == LYRDlgShown, GetParam().shown);
}

// Preference 1 shows the bar and 2 hides it. The variable, or a record mode of 1 or 2, shows it in
// spite of preference 2.
INSTANTIATE_TEST_SUITE_P(Cases, StatusBarTest,
                         testing::Values(StatusBarCase{1, 0, 0, nullptr, true}, StatusBarCase{2, 0, 0, nullptr, false},
                                         StatusBarCase{2, 0, 0, "LYRAfrStatusBarVisible", true},
                                         StatusBarCase{2, 1, 0, nullptr, true}, StatusBarCase{2, 2, 0, nullptr, true}));

}  // namespace
