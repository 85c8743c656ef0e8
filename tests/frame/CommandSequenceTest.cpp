/*
 * Runs chains of command headers through LYRAfrCommandSequence and reads from the event log in
 * which order commands are made, activated and cancelled. Begin creates the one sequence there can
 * be, listens for its end, appends a step for each word and starts it; Continue then moves it on
 * by hand. A sequence has to end, complete or interrupted, before Begin can create another.
 */
#include "LYRAfrCommandSequence.h"
#include "LYRBoxedValue.h"
#include "LYRCreation.h"
#include "RecordingCommand.h"

namespace {

using Mode = LYRAfrCommandHeaderArg::ArgumentMode;

class HastyCommand : public BackgroundRecordingCommand {  // calls Continue in its constructor
  LYR_CLASS(HastyCommand)
 public:
  // The sequence is told to go on while it is still making this command, before it can hold the
  // finished object.
  explicit HastyCommand(LYRString* argument) : BackgroundRecordingCommand(argument) { LYRAfrCommandSequence::Continue(); }
};
LYR_DEFINE_CLASS(HastyCommand, BackgroundRecordingCommand)
LYR_CREATOR(HastyCommand, LYRString*)

class EndEar : public LYRBaseUnknown {
 public:
  void EndedCB(LYRCallbackEvent, void* complete, LYRNotification*, void*, LYRCallback) {
    EventLog::Note(complete ? "complete" : "interrupted");
  }
};

class CommandSequenceTest : public HeaderTest {
 protected:
  // Makes a sequence of these headers, "Line Circle", and starts it.
  std::string Begin(const std::string& headers) {
    EXPECT_EQ(LYRAfrCommandSequence::Create(), S_OK);
    EXPECT_EQ(LYRAfrCommandSequence::GetSequence(sequence), S_OK);
    // Added before Start, because an empty sequence or one whose first step fails ends within that
    // call.
    LYRBaseUnknown::AddCallback(&_ear, sequence, LYRAfrCommandSequence::SEQUENCE_ENDED(), &EndEar::EndedCB);
    std::istringstream words(headers);
    for (std::string id; words >> id;) {
      LYRAfrCommandHeaderStartInfo step;
      step.SetHeaderID(id.c_str());
      sequence->Append(step);
    }
    return After([] { LYRAfrCommandSequence::Start(); });
  }
  static std::string Continue() {
    return After([] { LYRAfrCommandSequence::Continue(); });
  }

  LYRAfrCommandSequence* sequence = nullptr;

 private:
  EndEar _ear;
};

TEST_F(CommandSequenceTest, GoesFromHeaderToHeader) {
  MakeHeader("Line");
  MakeHeader("Count", "BackgroundRecordingCommand");
  MakeHeader("Hasty", "HastyCommand");
  EXPECT_EQ(Begin("Line Line Hasty Hasty Line"), "made, Activate");
  EXPECT_EQ(LYRAfrCommandSequence::Create(), E_FAIL) << "there is one";
  EXPECT_EQ(Continue(), "made, Cancel, Activate") << "the end of the first one does not count";
  // Both Hasty steps move on while they are made, so one call makes three commands. The old Line
  // is cancelled only when the last Line is there to take over.
  EXPECT_EQ(Continue(), "made, made, made, Cancel, Activate");
  EXPECT_EQ(Continue(), "Cancel, complete");
  EXPECT_EQ(LYRAfrCommandSequence::Continue(), E_FAIL);
  EXPECT_EQ(Begin("Hasty"), "made, complete");
}

TEST_F(CommandSequenceTest, IsInterrupted) {
  MakeHeader("Line");
  MakeHeader("Count", "BackgroundRecordingCommand");
  MakeHeader("Broken", "NoClass");
  EXPECT_EQ(Begin(""), "interrupted");
  EXPECT_EQ(Begin("Unknown Line"), "interrupted");
  EXPECT_EQ(Begin("Broken Line"), "interrupted");
  EXPECT_EQ(Begin("Count Line"), "made, interrupted") << "it ended without a word";
  EXPECT_EQ(Begin("Line Line"), "made, Activate");
  // Stopping the command from outside is no Continue, so the sequence ends although a step is
  // left.
  EXPECT_EQ(After([] { LYRCommandHeader::StopCommand("Line"); }), "Cancel, interrupted");

  MakeHeader("Thrower", "RecordingCommand", "throw");
  EXPECT_EQ(Begin("Thrower Line"), "made (throw), interrupted");
  EXPECT_EQ(Begin("Line"), "made, Activate") << "it does not block the next one";
}

// An output argument of a step becomes the input argument of that name in the next one.
TEST_F(CommandSequenceTest, HandsResultsOn) {
  // The result 1 arrives only if the first step gives it out and the next one takes it in;
  // otherwise Line keeps its own 2.
  const struct {
    Mode from, to;
    int value;
  } cases[] = {{Mode::Out, Mode::In, 1}, {Mode::InOut, Mode::InOut, 1}, {Mode::In, Mode::In, 2}, {Mode::Out, Mode::Out, 2}};
  LYRCommandHeader* line = MakeHeader("Line");
  MakeHeader("Start");
  for (const auto& row : cases) {
    Begin("Start Line");
    sequence->GetCommandHeaderStartInfo(0).GetArgumentList().Set("Length", LYRBox(1), row.from);
    // There are two steps, and an index past the end reaches the last one, as the expected 2
    // shows.
    sequence->GetCommandHeaderStartInfo(7).GetArgumentList().Set("Length", LYRBox(2), row.to);
    EXPECT_EQ(Continue(), "made Length=" + std::to_string(row.value) + ", Cancel, Activate");
    // The header keeps its arguments between commands, so the next row would find the old Length.
    line->GetArgs()->RemoveAll();
    // Ends the sequence, without which the next Begin could not create one.
    Continue();
  }
}

}  // namespace
