#pragma once

#include "LYRCommand.h"
#include "LYRList.h"

class LYRCAfrComponentControllerArg;

// Lets the user choose commands, without starting them. Apply and OK announce the event
// LYRAfrListOfStringNotification::ClassName() on this command, with the IDs of the chosen commands. When none is chosen, there is
// no event. The header's argument "DialogButtons" = "Accept;Reject" leaves out Apply.
class LYRCAfrCommandList : public LYRCommand {
  LYR_CLASS(LYRCAfrCommandList)
 public:
  LYRCAfrCommandList();
  int LogicalDeath() override;
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument);  // called by its dialog

 private:
  HRESULT ReadSelection(const LYRBaseUnknown_var& list);
  void TellSelection();
  HRESULT CloseDialog();

  LYRListValLYRString _shown, _selected;  // IDs
  bool _hasDialog = false;
};
