#include "FrameTest.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"
#include "LYRFrmContext.h"
#include "PrintTexts.h"
#include "RecordingCommand.h"

namespace {

// The workbench is left by a click in its own menu, which goes in the same moment.
TEST_F(FrameTest, AHundredSwitchesOfTheWorkbenchLeaveNothingBehind) {
  const LYRString empty = Dump();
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
    LYRString& dump = dumps[i % 2];
    if (dump.IsEmpty()) dump = Dump();
    ASSERT_EQ(Dump(), dump) << "switch " << i;
    if (i < 2) headers = LYRCommandHeader::GetHeaderCount(0);
    ASSERT_EQ(LYRCommandHeader::GetHeaderCount(0), headers) << "switch " << i;
    Choose(Find(l_LYRApplicationFrame::GetFrameMenu(), "GoTo" + to));
  }
  EXPECT_EQ(EventLog::Take(), "");
  EXPECT_EQ(LYRCommandHeader::GetHeaderFromList("Box", 0)->GetCmdState(), 1);

  frame()->SetCurrentWorkshop(nullptr, 0);
  EXPECT_EQ(Dump(), empty);
}

}  // namespace
