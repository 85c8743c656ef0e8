/*
 * Checks how commands in the P3 selector share an editor with commands in the editor's own
 * selector. Each test makes an editor, starts P3Command objects in it, and compares the text that
 * After returns with the expected events. P3Command notes its activations and clicks in EventLog,
 * and in the first test an EventEar adds what the P3 editor announces, so the order of both
 * matters.
 */
#include "EditorTest.h"
#include "LYRP3Editor.h"
#include "LYRSelectionNotification.h"

namespace {

class P3Command : public LYRCommand {
 public:
  P3Command(LYRP3Editor* editor, const char* name) : LYRCommand(editor->GetP3CommandSelector(), name, LYRCommandExclusive) {}
  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override {
    EventLog::Note(std::string("activate ") + GetName().CastToCharPtr());
    return 0;
  }
  LYRNotifPropagationMode AnalyseNotification(LYRCommand*, LYRNotification* n) override {
    if (!LYRSysDynamicCast<LYRActivate>(n)) return 0;
    EventLog::Note(std::string("click for ") + GetName().CastToCharPtr());
    return 1;
  }
};

// P3 commands of an add-on run in a selector of their own. An exclusive command of the editor disables them until GrabFocus.
TEST_F(EditorTest, P3CommandsRunInASelectorOfTheirOwn) {
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  editor->SetDefaultCommand("Select");
  LYRP3Editor* p3 = editor->GetP3Editor();
  EXPECT_EQ(editor->GetP3Editor(), p3);
  // Cuts 11 characters from the front and 3 from the end, 14 in all, which leaves the bare name of
  // the event.
  const EventEar ear(p3, [](const std::string& event) { return event.substr(11, event.size() - 14); });
  const auto start = [p3](const char* name) { return [=] { new P3Command(p3, name); }; };
  EXPECT_EQ(After(start("one")), "activate one, EnableP3Commands");
  EXPECT_EQ(After(start("two")), "activate two, EnableP3Commands");
  EXPECT_EQ(*editor->GetDefaultCommand(), "Select");

  LYRCommand* other = nullptr;
  EXPECT_EQ(After([&] { other = new LYRCommand(editor->GetCommandSelector(), "other", LYRCommandExclusive); }),
            "DisableP3Commands");
  EXPECT_EQ(*editor->GetDefaultCommand(), "LYRP3DefaultCmd");
  // Draw is set while the P3 commands are disabled. It does not show yet, but GrabFocus below
  // brings back Draw and not Select.
  editor->SetDefaultCommand("Draw");  // an object that the user enters may do so
  editor->Announce(LYRFrmEditor::UIACTIVEOBJECT_CHANGECOMPLETED());
  EXPECT_EQ(*editor->GetDefaultCommand(), "LYRP3DefaultCmd");
  EXPECT_EQ(After([&] { p3->GrabFocus(); }), "activate two, EnableP3Commands");
  EXPECT_EQ(*editor->GetDefaultCommand(), "Draw");
  EXPECT_EQ(After([&] { Close(editor); }), "DestroyP3Commands, DisableP3Commands");
}

TEST_F(EditorTest, WhenAP3CommandEndsTheOneThatRunsGetsClicksAndFocus) {
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  LYRP3Editor* p3 = editor->GetP3Editor();
  LYRCommand *two = nullptr, *three = nullptr;
  After([&] { new P3Command(p3, "one"); });
  After([&] { two = new P3Command(p3, "two"); });
  After([&] { three = new P3Command(p3, "three"); });
  // Clicks go to the editor's own selector, and still reach the P3 command that runs.
  const auto click = [&] { window->SendNotification(editor->GetCommandSelector(), LYRNew<LYRActivate>().Get()); };

  EXPECT_EQ(After([&] { window->SendNotification(two, new LYRNotifyCancel); }), "") << "it was suspended";
  EXPECT_EQ(After(click), "click for three");
  // Two was cancelled while suspended, so the end of three goes back past it to one.
  EXPECT_EQ(After([&] { three->RequestDelayedDestruction(); }), "activate one");
  EXPECT_EQ(After(click), "click for one");
  After([&] { new LYRCommand(editor->GetCommandSelector(), "other", LYRCommandExclusive); });
  // No ear listens here, so only the command's own note is seen, without EnableP3Commands.
  EXPECT_EQ(After([&] { p3->GrabFocus(); }), "activate one");
}

}  // namespace
