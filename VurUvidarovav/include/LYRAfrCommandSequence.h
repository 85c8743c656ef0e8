#pragma once

#include "LYRAfrCommandHeaderArgs.h"
#include "LYRCommand.h"

class LYRAfrCommandHeaderStartInfo : public LYRBaseUnknown {  // one step: a header, and what it is given
  LYR_CLASS(LYRAfrCommandHeaderStartInfo)
 public:
  const LYRString& GetHeaderID() const { return _headerID; }
  void SetHeaderID(const LYRString& id) { _headerID = id; }
  LYRAfrCommandHeaderArgs& GetArgumentList() { return _arguments; }

 private:
  LYRString _headerID;
  LYRAfrCommandHeaderArgs _arguments;
};

// Starts headers one after the other. A command that has done its work calls Continue. This ends the command and starts the next
// step. A command that ends without Continue interrupts the sequence.
//
// A command can hand results to the next step. Before it calls Continue, it sets them as Out arguments of its own step, which is
// GetCommandHeaderStartInfo(1). The next step gets a result when it has an In argument with the same ID. Add this
// argument before you append the step: step.GetArgumentList().Set("Length", nullptr).
//
//   LYRAfrCommandSequence* sequence;
//   if (SUCCEEDED(LYRAfrCommandSequence::Create()) && SUCCEEDED(LYRAfrCommandSequence::GetSequence(sequence))) {
//     sequence->Append(step) ...
//     LYRAfrCommandSequence::Start();
//   }
class LYRAfrCommandSequence : public LYRCommand {
  LYR_CLASS(LYRAfrCommandSequence)
 public:
  // Announced on the sequence. The callback's argument `publisher` is no pointer: 1, all steps are done; 0, it was interrupted.
  LYR_EVENT(SEQUENCE_ENDED)

  // There is one sequence at a time, until it has ended. Create answers E_FAIL while there is one, the others while there is
  // none. Start and Continue also answer E_FAIL when the next command does not start, which interrupts the sequence.
  static HRESULT Create();
  static HRESULT GetSequence(LYRAfrCommandSequence*& sequence);
  static HRESULT Start();
  static HRESULT Continue();

  // Position 1 is the step that runs, or comes next: steps that are done leave the list. E_INVALIDARG: there is no such step.
  HRESULT Append(const LYRAfrCommandHeaderStartInfo& step);  // a copy of it
  HRESULT RemovePosition(int position);
  HRESULT GetSize(int& count) const;
  HRESULT GetCommandHeaderStartInfo(int position, LYRAfrCommandHeaderStartInfo& step) const;  // a copy
  // Answers the step itself, no copy. A position out of range gives the first or the last step. The list must not be empty.
  LYRAfrCommandHeaderStartInfo& GetCommandHeaderStartInfo(int position);

 private:
  LYRAfrCommandSequence() : LYRCommand(nullptr, "AfrCommandSequence") {}
  ~LYRAfrCommandSequence() override;

  HRESULT DoContinue();
  HRESULT StartNextCommand(const LYRAfrCommandHeaderArgs& previous);
  void EndCommand(LYRCommand* command);
  void End(bool complete);
  void CommandEndedCB(LYRCallbackEvent event, void* command, LYRNotification* n, void* clientData, LYRCallback id);
  void UndoCB(LYRCallbackEvent event, void* history, LYRNotification* n, void* clientData, LYRCallback id);  // only traces

  LYRList<LYRHandle<LYRAfrCommandHeaderStartInfo>> _steps;
  LYRWeak<LYRCommand> _command;  // of step 1
  int _started = 0;              // steps so far
};
