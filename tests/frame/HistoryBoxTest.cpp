// The box with all steps of the undo history, and the button that shows it.
#include "FrameTest.h"
#include "LYRAfrUIUndoRedoManager.h"
#include "LYRApplication.h"
#include "LYRCommandHeader.h"
#include "LYRNotifier.h"
#include "LYRScopedValue.h"
#include "LYRSession.h"

namespace {

struct OwnHistory {
  OwnHistory() { History::Reset(); }
  ~OwnHistory() { History::Reset(); }
  const LYRScopedValue<int> running{LYRSessionUndoRunning, 1};
};
class HistoryBoxTest : public OwnHistory, public FrameTest {};

TEST_F(HistoryBoxTest, ItsButtonIsPressedWhileItShows) {
  LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("UndoRedoHistory", 1);
  auto* copy = new LYRCommandHeader("Copy", "LYRVurUvidarovav", "LYRUndoRedoHistoryCmd", nullptr, 1);  // a copy by the user
  std::string states;
  for (LYRCommandHeader* started : {copy, header, header, copy}) {
    started->SetAvailability(~0u, 1);
    LYRApplication::RunEvent([started] { started->StartCommand(); });
    LYRNotifier::Settle();
    states += std::to_string(header->GetCmdState());
  }
  EXPECT_EQ(states, "3030");
}

}  // namespace
