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

// Starts headers one after the other. A step's command that has done its work notes its results in the arguments of step 1, then
// calls Continue: what goes out of it under a name goes into the next step under the same name. A command that ends without
// Continue interrupts the sequence.
//
//   LYRAfrCommandSequence* sequence;
//   if (SUCCEEDED(LYRAfrCommandSequence::Create()) && SUCCEEDED(LYRAfrCommandSequence::GetSequence(sequence))) {
//     sequence->Append(step) ...
//     LYRAfrCommandSequence::Start();
//   }
class LYRAfrCommandSequence : public LYRCommand {
  LYR_CLASS(LYRAfrCommandSequence)
 public:
  LYR_EVENT(SEQUENCE_ENDED)  // without a notification; in place of the publisher 1, or null when it was interrupted

  // There is one at a time, until it has ended. Without one these answer E_FAIL.
  static HRESULT Create();
  static HRESULT GetSequence(LYRAfrCommandSequence*& sequence);
  static HRESULT Start();
  static HRESULT Continue();

  // Positions begin with 1, which is the step that runs or comes next. E_INVALIDARG: there is no such step.
  HRESULT Append(const LYRAfrCommandHeaderStartInfo& step);  // a copy of it
  HRESULT RemovePosition(int position);
  HRESULT GetSize(int& count) const;
  HRESULT GetCommandHeaderStartInfo(int position, LYRAfrCommandHeaderStartInfo& step) const;  // a copy
  LYRAfrCommandHeaderStartInfo& GetCommandHeaderStartInfo(int position);  // the nearest there is; only when there are steps

 private:
  LYRAfrCommandSequence() : LYRCommand(nullptr, "AfrCommandSequence") {}
  ~LYRAfrCommandSequence() override;

  HRESULT DoContinue();
  HRESULT StartNextCommand(const LYRAfrCommandHeaderArgs& previous);
  void EndCommand(LYRCommand* command);
  void End(bool complete);
  void CommandEndedCB(LYRCallbackEvent event, void* command, LYRNotification* n, void* clientData, LYRCallback id);
  void UndoCB(LYRCallbackEvent event, void* history, LYRNotification* n, void* clientData, LYRCallback id);

  LYRList<LYRHandle<LYRAfrCommandHeaderStartInfo>> _steps;
  LYRWeak<LYRCommand> _command;  // of step 1
  int _started = 0;              // steps so far
};
