/*
 * Runs a list of commands one after another and hands the results of each on to the next. Create
 * makes the sequence, Append fills it, Start launches the first step, and a call of Continue drops
 * the finished step and launches the one after it. The pointer current links these static calls to
 * the object; End clears it, tells the subscribers by SEQUENCE_ENDED and has the object destroyed
 * later. A running command that is cancelled or deleted from elsewhere interrupts the whole
 * sequence.
 */
#include "LYRAfrCommandSequence.h"

#include <algorithm>

#include "LYRAfrTraces.h"
#include "LYRAfrUndoServices.h"
#include "LYRCommandHeader.h"
#include "LYRCommandStandardMsg.h"
#include "LYRUndoNotifications.h"

LYR_DEFINE_CLASS(LYRAfrCommandHeaderStartInfo, LYRBaseUnknown)
LYR_DEFINE_CLASS(LYRAfrCommandSequence, LYRCommand)
LYR_DEFINE_EVENT(LYRAfrCommandSequence, SEQUENCE_ENDED)

namespace {

LYRAfrCommandSequence* current = nullptr;

// Traces the reason and hands back rc, so that callers can fail in one return statement.
HRESULT Fail(const char* reason, HRESULT rc = E_FAIL) {
  LYRAfrCommandSequenceTrace.Print("Error: %s\n", reason);
  return rc;
}

}  // namespace

// Making and finding the sequence: there is one at a time

HRESULT LYRAfrCommandSequence::Create() {
  if (current) return Fail("a sequence already exists.");
  current = new LYRAfrCommandSequence;
  return S_OK;
}

HRESULT LYRAfrCommandSequence::GetSequence(LYRAfrCommandSequence*& sequence) {
  sequence = current;
  return current ? S_OK : Fail("no current sequence.");
}

HRESULT LYRAfrCommandSequence::Start() {
  if (!current) return Fail("no current sequence.");
  LYRCallbackManager* history = nullptr;
  LYRAfrGetUIUndoRedoCallbackManager(history);
  for (const char* event : {LYRBeforeUndoNotif::ClassName(), LYRAfterUndoNotif::ClassName()})
    if (history) AddCallback(current, history, event, &LYRAfrCommandSequence::UndoCB);
  return current->StartNextCommand({});
}

HRESULT LYRAfrCommandSequence::Continue() { return current ? current->DoContinue() : Fail("no current sequence."); }

LYRAfrCommandSequence::~LYRAfrCommandSequence() {
  // The test keeps a late destruction from clearing the pointer to a newer sequence, since End
  // frees the place before this object dies.
  if (current == this) current = nullptr;
}

// Steps

HRESULT LYRAfrCommandSequence::Append(const LYRAfrCommandHeaderStartInfo& step) {
  _steps.Append(LYRNew<LYRAfrCommandHeaderStartInfo>(step));
  return S_OK;
}

HRESULT LYRAfrCommandSequence::RemovePosition(int position) {
  // Positions count from 1: with three steps, 1 to 3 pass, while 0 and 4 give E_INVALIDARG.
  if (position < 1 || position > _steps.Size()) return Fail("index out of bounds.", E_INVALIDARG);
  _steps.RemovePosition(position);
  return S_OK;
}

HRESULT LYRAfrCommandSequence::GetSize(int& count) const {
  count = _steps.Size();
  return S_OK;
}

HRESULT LYRAfrCommandSequence::GetCommandHeaderStartInfo(int position, LYRAfrCommandHeaderStartInfo& step) const {
  if (position < 1 || position > _steps.Size()) return Fail("index out of bounds.", E_INVALIDARG);
  step = *_steps[position].Get();
  return S_OK;
}

LYRAfrCommandHeaderStartInfo& LYRAfrCommandSequence::GetCommandHeaderStartInfo(int position) {
  // Clamps instead of failing: with three steps, position 0 gives step 1 and position 7 gives step
  // 3.
  return *_steps[std::max(1, std::min(position, _steps.Size()))].Get();
}

// Running the steps

HRESULT LYRAfrCommandSequence::DoContinue() {
  // The step in position 1 is the one that is running, so a size of 1 means that nothing follows
  // it.
  if (_steps.Size() <= 1) {
    End(true);
    return S_OK;
  }
  // Taken before the step leaves the list, because the next step may need its results.
  const LYRAfrCommandHeaderArgs previous = _steps[1]->GetArgumentList();
  _steps.RemovePosition(1);
  return StartNextCommand(previous);
}

HRESULT LYRAfrCommandSequence::StartNextCommand(const LYRAfrCommandHeaderArgs& previous) {
  const auto interrupt = [this](const char* reason) {
    End(false);
    return Fail(reason);
  };
  if (_steps.Size() == 0) return interrupt("Sequence is empty.");
  const LYRHandle<LYRAfrCommandHeaderStartInfo> step = _steps[1];
  LYRAfrCommandSequenceTrace.Print("Sequence running to command header %s\n", step->GetHeaderID().CastToCharPtr());
  LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(step->GetHeaderID(), 1);
  if (!header) return interrupt("command header was not found in current environment.");

  const auto arguments = step->GetArgumentList().CreateIterator();
  for (LYRAfrCommandHeaderArg* argument = arguments->First(); argument; argument = arguments->Next()) {
    const LYRAfrCommandHeaderArg* result = previous.Find(argument->GetID());
    // A result passes on when the IDs match, it is not pure input and the receiving argument is
    // not pure output. If the finished step has an Out value 5 and this step an In value 2 under
    // the same ID, 5 replaces 2 before the command gets its arguments.
    if (result && result->GetMode() != LYRAfrCommandHeaderArg::In && argument->GetMode() != LYRAfrCommandHeaderArg::Out)
      arguments->Set(result->GetValue());
    if (FAILED(header->GetArgs()->Set(argument->GetID(), argument->GetValue(), argument->GetMode())))
      LYRAfrCommandSequenceTrace.Print("Warning: argument was not transmitted to command. Argument ID:%s\n",
                                       argument->GetID().CastToCharPtr());
  }

  // Remembers which start this is. A Continue called from the command's constructor comes back
  // into this method and raises _started, which the comparison after StartCommand then shows.
  const int number = ++_started;
  const LYRWeak<LYRCommand> before = std::exchange(_command, nullptr);  // when it ends now, the sequence goes on
  if (before) RemoveSubscriberCallbacks(this, before.Get());
  LYRCommand* command = nullptr;
  try {
    command = header->StartCommand();
  } catch (...) {
    End(false);  // else `current` would stay, and no other sequence could be made
    throw;
  }
  EndCommand(before.Get());
  if (number != _started || current != this) {  // the command has called Continue in its constructor
    EndCommand(command);
    return S_OK;
  }
  if (!command) return interrupt("command could not be started. Check class and library.");
  _command = command;
  AddCallback(this, command, LYRCommand::Cancel(), &LYRAfrCommandSequence::CommandEndedCB);
  AddCallback(this, command, LYRCommand::Delete(), &LYRAfrCommandSequence::CommandEndedCB);
  return S_OK;
}

void LYRAfrCommandSequence::EndCommand(LYRCommand* command) {
  if (!command) return;
  if (command->GetStartMode() == LYRCommandBackground)
    command->RequestDelayedDestruction();
  else
    command->SendNotification(command, new LYRNotifyCancel);
}

void LYRAfrCommandSequence::End(bool complete) {
  // Ending the command below can call CommandEndedCB, which calls End again; as current is cleared
  // before that, this test stops the second run.
  if (current != this) return;
  LYRAfrCommandSequenceTrace.Print("Command Sequence %s\n", complete ? "Ends" : "Interrupt");
  current = nullptr;  // a subscriber may begin the next one
  EndCommand(_command.Get());
  RequestDelayedDestruction();
  // The data pointer carries the outcome: non-null for a completed sequence, null for an
  // interrupted one.
  GetCallbackManager()->DispatchCallbacks(SEQUENCE_ENDED(), nullptr, reinterpret_cast<void*>(complete));
}

void LYRAfrCommandSequence::CommandEndedCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { End(false); }

void LYRAfrCommandSequence::UndoCB(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {
  LYRAfrCommandSequenceTrace.Print("%s detected.\n", event);
}
