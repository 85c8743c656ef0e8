#pragma once

#include "LYRCommand.h"
#include "LYRCommandHeader.h"

// Starts the panel in which the user moves objects. Each document has its own header, which begins unavailable: the add-on that
// brings the panel makes each one available. Only this add-on calls the functions below. The "agents" are the objects to move.
class LYREditTranslateHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYREditTranslateHeader, LYRCommandHeader)
 public:
  LYREditTranslateHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument,
                         LYRFrmState state);

  LYR_EVENT(HoldManipPanelEvent)        // sent by HoldCommand
  LYR_EVENT(SelectCommandChangedEvent)  // sent by SetSelectCommand; not for null

  void HoldCommand();       // until the next SetSelectCommand, QueryStopCommand stops nothing
  void QueryStopCommand();  // stops the command that this header has started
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
