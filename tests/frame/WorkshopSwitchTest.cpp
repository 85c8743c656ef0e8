#include "FrameTest.h"
#include "LYRCommandHeader.h"
#include "LYRFrmContext.h"
#include "PrintTexts.h"
#include "RecordingCommand.h"

namespace {

// Each click is in a menu that goes with the workbench, and another command runs throughout.
TEST_F(FrameTest, AHundredSwitchesOfTheWorkbenchLeaveNothingBehind) {
  frame()->SetCurrentWorkshop("BoxWorkshop");
  ASSERT_EQ(frame()->GetCurrentWorkshopName(), "BoxWorkshop");
  LYRApplication::RunEvent([] { LYRCommandHeader::StartCommand("Box"); });
  LYRNotifier::Settle();
  EventLog::Take();

  LYRString dumps[2];
  int headers = 0;
  for (int i = 0; i < 100; ++i) {
    const LYRString from = i % 2 ? "BoxFaces" : "BoxLines", to = i % 2 ? "BoxLines" : "BoxFaces";
    ASSERT_EQ(LYRFrmContext::GetContext()->GetWorkbenchName(), from);
    if (i < 4) {  // both have been there
      dumps[i % 2] = Dump();
      headers = LYRCommandHeader::GetHeaderCount(0);
    }
    ASSERT_EQ(Dump(), dumps[i % 2]) << "switch " << i;
    ASSERT_EQ(LYRCommandHeader::GetHeaderCount(0), headers) << "switch " << i;
    ASSERT_NO_FATAL_FAILURE(Choose(Find(l_LYRApplicationFrame::GetFrameMenu(), "GoTo" + to)));
  }
  EXPECT_EQ(EventLog::Take(), "");
  EXPECT_EQ(LYRCommandHeader::GetHeaderFromList("Box", 0)->GetCmdState(), 1);

  frame()->SetCurrentWorkshop(nullptr, 0);
  EXPECT_LT(Dump().SearchSubString("Starter"), 0) << "nothing of the workshop stays in the menu bar";
}

}  // namespace
