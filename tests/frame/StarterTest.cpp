#include "AccessTree.h"
#include "LYRAfrFlags.h"
#include "LYRScopedValue.h"
#include "RecordingCommand.h"
#include "RunningFrame.h"

namespace {

class StarterTest : public HeaderTest {
 protected:
  LYRHandle<LYRCmdStarter> starter = LYRNew<LYRCmdStarter>("Draw", LYRCmdAccess::Default);
};

TEST_F(StarterTest, AnnouncesANewCommand) {
  struct Ear : LYRBaseUnknown {
    void Hear(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) { EventLog::Note(event); }
  };
  MakeHeader("Line");
  MakeHeader("Arc");
  starter->SetTitle("Own");
  const auto ear = LYRNew<Ear>();
  LYRBaseUnknown::AddCallback(ear.Get(), starter.Get(), nullptr, &Ear::Hear);
  const struct {
    const char* id;
    int mode;
    const char *events, *title;
  } steps[] = {
      {"", LYRCmdStarter::KeepDisplay, "", "Own"},
      {"Line", LYRCmdStarter::KeepDisplay, "LYRCmdStarterSetCommandEventEvt", "Own"},
      {"Line", LYRCmdStarter::ResetDisplay, "", "Own"},
      {"Arc", LYRCmdStarter::ResetDisplay,
       "LYRCmdStarterSetCommandEventEvt, LYRCmdAccessSetTitleEventEvt, LYRCmdAccessSetIconEventEvt", "Arc title"},
  };
  table.GetHeader("Arc", 0)->SetTitle("Arc title");
  EXPECT_EQ(starter->GetCommand(), "Draw");
  for (const auto& step : steps) {
    starter->SetCommand(step.id, step.mode);
    EXPECT_EQ(EventLog::Take(), step.events) << step.id;
    EXPECT_EQ(starter->GetTitle(), step.title) << step.id;
  }
}

TEST_F(StarterTest, ShowsWhatItsHeaderShows) {
  LYRCommandHeader* line = MakeHeader("Line");
  line->SetTitle("Line");
  line->SetIconName("I_Line");
  EXPECT_EQ(starter->GetTitle(), "Draw");
  starter->SetCommand("Line");
  EXPECT_EQ(starter->GetTitle(), "Line");
  EXPECT_EQ(starter->GetIconName(), "I_Line");
  const auto copy = LYRHandle<LYRCmdAccess>::Adopt(starter->Clone(1));
  line->SetTitle("Straight line");
  line->SetIconName("I_Straight");
  EXPECT_EQ(copy->GetTitle(), "Straight line") << "still the header's";
  EXPECT_EQ(copy->GetIconName(), "I_Straight");
  starter->SetTitle("Draw a line");
  EXPECT_EQ(starter->GetTitle(), "Draw a line");
}

TEST_F(StarterTest, AnUnknownCommandGetsAnEmptyHeader) {
  const RunningFrame frame;
  LYRListValLYRString forbidden;
  forbidden.Append("Forbidden");
  frame->UpdateWksAdminForbiddenCommandHeaders(forbidden);
  const auto headersAfter = [this, before = table.GetCount(0)](const char* id) {
    LYRNew<LYRCmdStarter>("Entry", LYRCmdAccess::Default)->SetCommand(id);
    return table.GetCount(0) - before;
  };
  EXPECT_EQ(headersAfter("Forbidden"), 0);
  {
    const LYRScopedValue inserting(_insertingWorkbenchToolbars, true);  // headers follow the toolbars, so none is made
    EXPECT_EQ(headersAfter("Unknown"), 0);
  }
  EXPECT_EQ(headersAfter("Unknown"), 1);
  EXPECT_EQ(headersAfter("Unknown"), 1);
}

// The entries of a file are copied for each document. An entry with an unknown command is reported only once.
TEST_F(StarterTest, TheAuthorOfAMenuHearsOnceOfACommandThatNobodyDeclares) {
  const RunningFrame frame;
  LYRCommandHeaderList first(1), second(1);
  testing::internal::CaptureStderr();
  for (LYRCommandHeaderList* document : {&first, &second}) {
    LYRCommandHeaderList::SetCurrentList(document);
    for (const char* id : {"Misspelt", "RecordingCommand", "OfWorkbench"}) {  // "RecordingCommand" is a class: it needs no header
      const auto entry = LYRNew<LYRCmdStarter>(LYRString("My") + id, LYRCmdAccess::Default);
      entry->SetStoredCommand(id);
      LYRHandle<LYRCmdAccess>::Adopt(entry->Clone(1));
    }
    MakeHeader("OfWorkbench");  // declared after the menu was built, as by a workbench
    LYRApplication::MainApplication()->RunIdle();
  }
  EXPECT_EQ(testing::internal::GetCapturedStderr(),
            "The entry MyMisspelt does nothing as long as nobody declares its command Misspelt\n");
}

}  // namespace
