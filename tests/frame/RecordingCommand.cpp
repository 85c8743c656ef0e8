/*
 * Builds the log entry for a command that is made: its argument in brackets, then the named
 * arguments with their numbers, such as "made (Shaded) LYRAfrCheckState=1". The macros register
 * the classes so that headers can start them by name.
 */
#include "RecordingCommand.h"

#include <gtest/gtest.h>

#include "LYRAfrCommandHeaderArgs.h"
#include "LYRBoxedValue.h"

namespace {

// Empties EventLog before each test, for commands of the former one may have ended after it.
class EmptyLog : public testing::EmptyTestEventListener {
  void OnTestStart(const testing::TestInfo&) override { EventLog::Take(); }
};
// Its initialisation appends the listener before the tests run; the comma expression serves to
// give the constant a value.
const bool listens = (testing::UnitTest::GetInstance()->listeners().Append(new EmptyLog), true);

}  // namespace

LYR_DEFINE_CLASS(RecordingCommand, LYRCommand)
LYR_CREATOR(RecordingCommand, LYRString*)
LYR_DEFINE_CLASS(SharedRecordingCommand, RecordingCommand)
LYR_CREATOR(SharedRecordingCommand, LYRString*)
LYR_DEFINE_CLASS(BackgroundRecordingCommand, RecordingCommand)
LYR_CREATOR(BackgroundRecordingCommand, LYRString*)

RecordingCommand::RecordingCommand(LYRString* argument, int mode) : LYRCommand(nullptr, "Recording", mode) {
  std::string made = "made";
  if (argument && !argument->IsEmpty()) made += std::string(" (") + argument->CastToCharPtr() + ")";
  const auto walk = LYRAfrGetArguments().CreateIterator();
  for (LYRAfrCommandHeaderArg* named = walk->First(); named; named = walk->Next()) {
    int value = 0;
    LYRUnbox(named->GetValue(), value);
    made += std::string(" ") + named->GetID().CastToCharPtr() + "=" + std::to_string(value);
  }
  EventLog::Note(made);
  // The entry is noted before this, so a command that fails still shows in the log.
  if (argument && *argument == "throw") throw new LYRError("Test", 1, "as asked");
}
