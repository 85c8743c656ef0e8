/*
 * Checks headers that are switched on and off: a plain one, one that starts another header's
 * command for each state, and an accessor that reaches such a header by its ID. The tests run a
 * deed inside After and compare the text of the events it logged, along with the state it left. An
 * empty text means that nothing was announced or started.
 */
#include "LYRAfrCheckHeaderAccessor.h"
#include "LYRFrmCheckHeader.h"
#include "LYRSYP.h"
#include "PrintTexts.h"
#include "RecordingCommand.h"

namespace {

template <class T>
T* MakeCheck(const char* id) {
  // Every mode bit is set, so that a mode does not make the header unavailable.
  T* header = new T(id);
  header->SetAvailability(~0u, 1);
  return header;
}

TEST_F(HeaderTest, CheckHeaderSwitches) {
  auto* grid = MakeCheck<LYRCheckHeader>("Grid");
  const auto ear = LYRNew<HeaderEar>(grid);
  // The steps build on each other. An event is logged only when the state changes, so setting 1 on
  // 1 is silent. The last step empties the log after BecomeUnavailable, and what remains is
  // SetCheck alone, which has to be refused.
  const struct {
    const char* deed;
    std::function<void()> event;
    int checked;
    const char* log;
  } steps[] = {{"start", [&] { grid->StartCommand(); }, 1, "header CheckedEvt"},
               {"the same state", [&] { grid->SetCheck(1, 0); }, 1, ""},
               {"start again", [&] { grid->StartCommand(); }, 0, "header CheckedEvt"},
               {"as the user does", [&] { grid->SetCheckFromRep(1, 1, 1); }, 1, "header CheckedEvt"},
               {"while it is unavailable", [&] { grid->BecomeUnavailable(), EventLog::Take(), grid->SetCheck(0, 1); }, 1, ""}};
  for (const auto& [deed, event, checked, log] : steps) {
    EXPECT_EQ(After(event), log) << deed;
    EXPECT_EQ(grid->IsChecked(), checked) << deed;
    EXPECT_EQ(grid->IsSwitchedOn(), checked == 1) << deed;
  }
  auto* clone = static_cast<LYRCheckHeader*>(grid->Clone());
  EXPECT_STREQ(clone->IsA(), "LYRCheckHeader");
  EXPECT_TRUE(clone->IsChecked() && clone->IsSwitchedOn());
}

TEST_F(HeaderTest, FrmCheckHeaderStartsACommandForEachState) {
  MakeHeader("On", "BackgroundRecordingCommand", "on")->SetIconName("I_On");
  MakeHeader("Off", "BackgroundRecordingCommand", "off")->SetIconName("I_Off");
  auto* both = MakeCheck<LYRFrmCheckHeader>("Both");
  both->SetCheckCommand("On");
  both->SetUncheckCommand("Off");
  // The icon is that of the header for the present state, so it changes with the switch.
  EXPECT_EQ(both->GetIconName(0), "I_Off");
  EXPECT_EQ(After([&] { both->StartCommand(); }), "made (on)");
  EXPECT_EQ(both->GetIconName(0), "I_On");
  EXPECT_EQ(After([&] { both->SetCheck(0, 1); }), "made (off)");
  // With 0 as the second argument the state changes but no command is started; the line before
  // passes 1 and starts one.
  EXPECT_EQ(After([&] { both->SetCheck(1, 0); }), "");
  EXPECT_TRUE(both->IsChecked() && both->IsBrought());

  auto* other = MakeCheck<LYRFrmCheckHeader>("Other");
  for (const char* source : {"Both", "Other"}) {  // headers that start themselves or each other: files may say so
    for (LYRFrmCheckHeader* header : {both, other}) {
      // Back to unchecked without a start, so that the next StartCommand switches to checked in
      // both rounds.
      header->SetCheck(0, 0);
      header->SetCheckCommand(source);
      header->SetUncheckCommand(source);
    }
    // The start has to return instead of going round in circles. The header still switches, but it
    // has no icon and does not count as brought.
    both->StartCommand();
    EXPECT_TRUE(both->IsChecked()) << source;
    EXPECT_EQ(both->GetIconName(0), "") << source;
    EXPECT_FALSE(both->IsBrought()) << source;
  }
  both->SetUncheckCommand("Off");

  auto* clone = static_cast<LYRFrmCheckHeader*>(both->Clone());
  EXPECT_EQ(clone->GetUncheckCommand(), "Off");
  EXPECT_EQ(clone->GetResourceFile(3), "LYRFrmCheckHeader");
}

struct CopiedWhileItStarts : LYRFrmCheckHeader {  // headers are copied when a document opens, which their command may do
  using LYRFrmCheckHeader::LYRFrmCheckHeader;
  // This runs in the midst of StartCommand, after the switch, so the copy is already checked.
  void SetChecked() override { copy = static_cast<LYRFrmCheckHeader*>(Clone()); }
  LYRFrmCheckHeader* copy = nullptr;
};
TEST_F(HeaderTest, FrmCheckHeaderWithoutCommandsOnlySwitches) {
  auto* grid = MakeCheck<CopiedWhileItStarts>("Grid");
  EXPECT_TRUE(grid->IsBrought()) << "else menus leave it out, and its keys do nothing";
  grid->StartCommand();
  ASSERT_TRUE(grid->copy && grid->copy->IsChecked());
  // The copy has to start on its own although its original was just starting when it was taken: it
  // goes from 1 to 0.
  grid->copy->StartCommand();
  EXPECT_FALSE(grid->copy->IsChecked());
}

TEST_F(HeaderTest, CheckHeaderIsMadeByATemplate) {
  {
    // The handle ends with this block, so the header can only be found below if something else
    // keeps it.
    const LYRHandle<LYRFrmCheckHeader> made = LYRSYP::Create("LYRFrmCheckHeader");
    LYRSYP::SetText(made.Get(), "CheckCommand", "On");
    made->Initialize("FromFile", "", "");
  }
  const LYRHandle<LYRFrmCheckHeader> header = LYRCommandHeader::GetHeaderFromList("FromFile", 0);
  ASSERT_TRUE(header) << "the table holds it";
  EXPECT_EQ(header->GetCheckCommand(), "On");
}

TEST_F(HeaderTest, AccessorStandsForACheckHeader) {
  const auto accessor = LYRNew<LYRAfrCheckHeaderAccessor>("Made");
  accessor->SetCheckCommand("On");
  accessor->SetCheck(1, 0);
  // The first accessor made the header, as no other had this ID; the second finds the same one
  // with its command and state.
  const auto second = LYRNew<LYRAfrCheckHeaderAccessor>("Made");
  EXPECT_EQ(second->GetCheckCommand(), "On");
  EXPECT_EQ(second->IsChecked(), 1);

  MakeHeader("Plain");
  // This header cannot be checked. The setters do nothing, and the getters answer with an empty
  // text and 0.
  const auto none = LYRNew<LYRAfrCheckHeaderAccessor>("Plain");
  none->SetCheckCommand("On");
  none->SetCheck(1, 1);
  EXPECT_EQ(none->GetCheckCommand(), "");
  EXPECT_EQ(none->IsChecked(), 0);

  // The accessor outlives its header and has to notice that, or it would read freed memory.
  LYRCommandHeader::GetHeaderFromList("Made", 0)->Release();
  EXPECT_EQ(accessor->GetCheckCommand(), "") << "the header has gone";
}

}  // namespace
