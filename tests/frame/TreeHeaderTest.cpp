// Headers of the tree of a document.
#include "EditorTest.h"
#include "LYRCenterGraphHeader.h"
#include "LYRFrmTreeBackgroundHeader.h"
#include "LYRSettingRepository.h"
#include "LYRSO.h"

namespace {

// Starts two headers in an editor and reads the result from the event log. The ear listens to the
// editor's notifications of one class and logs their type, the created commands log what they were
// given, and After returns the entries of a start, so one expected string covers both. Each test
// also clones a header to see which state the copies share: every copy keeps its own position
// among the highlighted objects, but the background is one setting for all.
class CenterGraphEar : public LYRBaseUnknown {
 public:
  explicit CenterGraphEar(LYRFrmEditor* editor) {
    AddCallback(this, editor, LYRCenterGraphNotification::ClassName(), &CenterGraphEar::OnEvent);
  }

 private:
  void OnEvent(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
    EventLog::Note(static_cast<LYRCenterGraphNotification*>(n)->GetType().CastToCharPtr());
  }
};

TEST_F(EditorTest, TheTreeIsCenteredOnOneHighlightedObjectAfterTheOther) {
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  const CenterGraphEar ear(editor);
  LYRString highlighted = "OnHSO", selected = "OnCSO";
  const auto make = [](const char* id, LYRString* mode) {
    auto* header = new LYRCenterGraphHeader(id, "", "BackgroundRecordingCommand", mode);
    header->SetAvailability(~0u, 1);
    return header;
  };
  LYRCommandHeader* center = make("CenterGraph", &highlighted);
  const auto start = [](LYRCommandHeader* header) { return After([=] { header->StartCommand(); }); };
  LYRHSO* set = editor->GetHSO();
  for (const char object : {'p', 'q'}) set->AddElement(Path(std::string(1, object)).Get());
  EXPECT_EQ(start(center), "OnHSO, made (OnHSO,0)");
  LYRCommandHeader* copy = center->Clone();
  // The clone goes on from the position of its original: center has used 0, so the copy uses 1 and
  // then wraps to 0, as two objects are highlighted. Its starts do not move center, which still
  // comes to 1.
  EXPECT_EQ(start(copy), "OnHSO, made (OnHSO,1)");
  EXPECT_EQ(start(copy), "OnHSO, made (OnHSO,0)");
  EXPECT_EQ(start(center), "OnHSO, made (OnHSO,1)") << "each goes its own way";
  // With one object left, 0 is the only position that center can use after 1.
  set->RemoveElements(Path("q").Get());
  set->EndRemoveElements();
  EXPECT_EQ(start(center), "OnHSO, made (OnHSO,0)");
  EXPECT_EQ(highlighted, "OnHSO") << "which the table of commands still needs";

  EXPECT_EQ(start(make("OnSelection", &selected)), "OnCSO, made (OnCSO)");
  EXPECT_EQ(start(make("Plain", nullptr)), "OnHSO, made");
}

// Writes down its argument: the background setting before this start.
class BackgroundCommand : public LYRCommand {
  LYR_CLASS(BackgroundCommand)
 public:
  explicit BackgroundCommand(int* before) : LYRCommand(nullptr, ClassName()) {
    EventLog::Note(std::to_string(*before));
    RequestDelayedDestruction();
  }
};
LYR_DEFINE_CLASS(BackgroundCommand, LYRCommand)
LYR_CREATOR(BackgroundCommand, int*)

TEST_F(HeaderTest, TheBackgroundOfTreesIsOneSettingForAll) {
  auto* header = new LYRFrmTreeBackgroundHeader("TreeBackground", "", "BackgroundCommand", nullptr);
  header->SetAvailability(~0u, 1);
  LYRCommandHeader* other = header->Clone();
  const LYRSettingRepository* settings = LYRSettingRepository::GetRepository("FrameGeneral");
  for (const int state : {0, 3, 0, 3}) {  // 3, opaque, is the default
    LYRCommandHeader* started = state ? header : other;
    // The states alternate between 0 and 3, so the setting before a start is the other of the two:
    // for state 0 the command logs 3.
    EXPECT_EQ(After([&] { started->StartCommand(); }), std::to_string(3 - state));
    EXPECT_EQ(header->GetCmdState(), state);
    EXPECT_EQ(other->GetCmdState(), state);
    EXPECT_EQ(settings->Get("TreeBackground.Default", -1), state);
  }
}

}  // namespace
