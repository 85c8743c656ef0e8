// From one active path to another: who is entered and left, in which order, and what stays.
#include "EditorTest.h"
#include "LYRActiveObject.h"
#include "LYRAfrFlags.h"
#include "LYRCSO.h"
#include "LYRFrmActivateHeader.h"
#include "LYRScopedValue.h"

namespace {

class ActivationTest : public EditorTest {};

TEST_F(ActivationTest, WalksFromPathToPath) {
  constexpr HRESULT kRefused = -2;
  const struct {
    const char *from, *to;
    HRESULT result;
    const char *calls, *active, *uiActive;
  } cases[] = {
      {"", "u", 0, "enter u", "u", "u"},                // the document is the site of all
      {"", "up", 0, "enter u", "up", "u"},              // the deepest object need not be one that can be entered
      {"au", "av", 0, "leave u, enter v", "av", "av"},  // what both paths share stays
      {"a", "ab", 0, "enter b", "ab", "ab"},            // one inside the other
      {"ab", "a", 0, "leave b", "a", "a"},              // the site brings back what was active before
      {"abu", "v", 0, "leave u, leave b, leave a, enter v", "v", "v"},
      {"u", "uv", 0, "", "uv", "u"},        // nothing above v holds it: it is not entered
      {"uv", "s", 0, "", "uv", "u"},        // nothing to enter: all stays
      {"su", "sp", 0, "", "su", "su"},      // likewise
      {"a", "tu", kRefused, "", "a", "a"},  // a site says no
      {"ap", "a", 0, "", "a", "a"},         // only plain objects are left
  };
  for (const auto& [from, to, result, calls, active, uiActive] : cases) {
    LYRFrmEditor* editor = MakeEditor();
    LYRFrmEditor::SetCurrentEditor(editor);
    editor->SetActivePath(Path(from).Get(), 1);
    EventLog::Take();
    EXPECT_EQ(editor->SetActivePath(Path(to).Get(), 1), result) << from << " to " << to;
    EXPECT_EQ(EventLog::Take(), calls) << from << " to " << to;
    EXPECT_EQ(NamesIn(editor->GetActivePath()), active) << from << " to " << to;
    EXPECT_EQ(NamesIn(editor->GetUIActiveObject()), uiActive) << from << " to " << to;
    EXPECT_EQ(LYRAfrGetPathBeingActivated().GetSize(), 0);
    Close(editor);
  }
}

TEST_F(ActivationTest, NoSiteRefusesWhatTheLayoutActivatesAgain) {
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  const LYRScopedValue<bool> again(EditorReactivationFlag, true);
  EXPECT_EQ(editor->SetActivePath(Path("tsu").Get(), 1), 0);
  EXPECT_EQ(NamesIn(editor->GetActivePath()), "tsu");
}

TEST_F(ActivationTest, OnlyTheCurrentEditorCanEnterObjects) {
  LYRFrmEditor *other = MakeEditor(), *current = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(current);
  current->SetActivePath(Path("v").Get(), 1);
  EventLog::Take();
  EXPECT_NE(other->SetActivePath(Path("au").Get(), 1), S_OK);
  EXPECT_EQ(EventLog::Take(), "");
  EXPECT_EQ(NamesIn(current->GetActivePath()), "v");
}

TEST_F(ActivationTest, CompletionIsAnnouncedOnceWhenTheCommandEnds) {
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  LYRNotifier::Settle();
  const EventEar ear(editor, [](const std::string& event) {
    return event == LYRFrmEditor::UIACTIVEOBJECT_CHANGECOMPLETED() ? "completed" : "";
  });
  EventLog::Take();
  editor->SetActivePath(Path("au").Get(), 1);
  EXPECT_EQ(EventLog::Take(), "enter a, enter u");
  auto* running = new LYRCommand(nullptr, "Activate", LYRCommandExclusive);
  running->RequestDelayedDestruction();
  LYRNotifier::Settle();
  EXPECT_EQ(EventLog::Take(), "completed");
}

TEST_F(ActivationTest, ObjectIsEditedInOneEditorOnlyWhereThatIsWatched) {
  setenv("ENABLE_SAFE_UIACTIVATION", "1", 1);
  LYRFrmEditor *first = MakeEditor(), *second = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(first);
  EXPECT_EQ(first->SetActivePath(Path("au").Get(), 1), 0);
  LYRFrmEditor::SetCurrentEditor(second);
  EXPECT_EQ(second->SetActivePath(Path("au").Get(), 1), -3);
  EXPECT_EQ(second->SetActivePath(Path("av").Get(), 1), 0);
  Close(first);
  EXPECT_EQ(second->SetActivePath(Path("au").Get(), 1), 0);
  unsetenv("ENABLE_SAFE_UIACTIVATION");
}

TEST_F(ActivationTest, CommandEntersWhatIsSelected) {
  const struct {
    const char *selected, *heard;
  } cases[] = {{"ap", ""},          // a is active already
               {"abp", "enter b"},  // the deepest one that can be entered
               {"abup", "enter u"},
               {"q", ""}};
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  auto* header = new LYRFrmActivateHeader("FrmActivate");
  editor->SetActivePath(Path("a").Get(), 1);
  for (const auto& [selected, heard] : cases) {
    editor->GetCSO()->Empty(1);
    editor->GetCSO()->AddElement(Path(selected).Get(), 1);
    EXPECT_EQ(bool(header->IsAvailable()), *heard != 0) << selected;
    EXPECT_EQ(After([&] { header->StartCommand(); }), heard) << selected;
  }
}

TEST_F(ActivationTest, AFailedStartIsNoStart) {
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  auto* header = new LYRFrmActivateHeader("FrmActivate");
  editor->SetActivePath(Path("a").Get(), 1);
  editor->GetCSO()->AddElement(Path("ab").Get(), 1);
  header->SetClassName("NobodyHasThisClass");
  const HeaderEar ear(header);
  EXPECT_EQ(After([&] { EXPECT_EQ(header->StartCommand(), nullptr); }), "header CommandFailed, header BecomeAvailableEvent");
  EXPECT_TRUE(header->IsAvailable()) << "the user can try again";
}

}  // namespace
