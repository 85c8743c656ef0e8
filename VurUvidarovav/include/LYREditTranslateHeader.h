#pragma once

#include "LYRCommand.h"
#include "LYRCommandHeader.h"

// Moves objects by a panel. The panel makes it available, tells it which objects it moves, and may hold it.
class LYREditTranslateHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYREditTranslateHeader, LYRCommandHeader)
 public:
  LYREditTranslateHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument,
                         LYRFrmState state);

  LYR_EVENT(HoldManipPanelEvent)  // both without a notification
  LYR_EVENT(SelectCommandChangedEvent)

  void HoldCommand();       // until the next SetSelectCommand, QueryStopCommand stops nothing
  void QueryStopCommand();  // stops the running command
  void SetSelectCommand(LYRCommand* commandOrNull);
  LYRCommand* GetSelectCommand() const { return _selectCommand.Get(); }
  void SetAgentList(LYRListPtrLYRBaseUnknown* agents) { _agents = agents; }  // stays the caller's
  LYRListPtrLYRBaseUnknown* GetAgentList() const { return _agents; }
  void SetSelectedAgentIndex(int index) { _selectedAgent = index; }
  int GetSelectedAgentIndex() const { return _selectedAgent; }

 protected:
  LYREditTranslateHeader(const LYREditTranslateHeader& source);

 private:
  LYRListPtrLYRBaseUnknown* _agents = nullptr;
  int _selectedAgent = 0;
  LYRWeak<LYRCommand> _selectCommand;
  bool _held = false;
};
