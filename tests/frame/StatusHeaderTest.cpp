#include "BarTest.h"
#include "LYRAfrStatusHeader.h"
#include "LYRPalette.h"

namespace {

// Replaces the measured time and memory of the process by given figures.
class Figures : public LYRAfrStatusCommand {
 public:
  void Set(float seconds, float percent) {
    elapsed = cpu = seconds;
    occupation = fragmentation = percent;
    RefreshStatus();
  }
};

TEST_F(BarTest, ButtonsShowTheFiguresOfTheProcess) {
  auto* time = new LYRAfrStatusHeader("Time", "", "", nullptr, 1, LYRAfrStatusHeader::Time);
  auto* memory = new LYRAfrStatusHeader("Memory", "", "", nullptr, 1, LYRAfrStatusHeader::Memory);
  auto* figures = new Figures;
  LYRSysStsBaseCmd::S_Command = figures;
  const auto buttons = MakeContainer("Buttons", {"Time", "Memory"});
  buttons->AddView(new LYRPalette(0, LYRCmdContainer::Top));
  buttons->FillViews(window);
  EXPECT_EQ(time->GetTitle(), "ela: 00.00 s cpu: 00.00 s");

  figures->Set(12.5f, 7);
  EXPECT_EQ(time->GetTitle(), "ela:12.50 s cpu:12.50 s");
  EXPECT_EQ(memory->GetTitle(), "occ:7.00% frg:7.00%");
  const struct {
    float percent;
    const char* icon;
  } gauges[] = {{0, "000"}, {6.2f, "000"}, {6.25f, "050"}, {50, "560"}, {99, "999"}, {100, "999"}, {140, "999"}, {10, "050"}};
  for (const auto& [percent, icon] : gauges) {
    figures->Set(12.5f, percent);
    EXPECT_EQ(memory->GetIconName(), LYRString("I_LYRDbgVM1_") + icon) << percent;
  }
  for (const int style : {2, 3}) {
    figures->SetGaugeStyle(style);
    EXPECT_EQ(memory->GetIconName(), "I_LYRDbgVM2_050") << style;
  }
  figures->SetGaugeStyle(1);

  buttons->ClearViews(1);
  EXPECT_EQ(LYRSysStsBaseCmd::S_Command, nullptr) << "nobody looks";
  buttons->FillViews(window);
  EXPECT_TRUE(LYRSysStsBaseCmd::S_Command);
}

}  // namespace
