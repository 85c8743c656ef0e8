#pragma once

#include "LYRFrmDialogs.h"

class LYRDlgEditor;
class LYRMessages;

// The window with the last lines of the log. Each document has a header "MessageLog" that shows and hides it.
class LYRMessageLogDialog : public LYRFrmDialog {
  LYR_CLASS(LYRMessageLogDialog)
 public:
  LYR_EVENT(SHOWN_OR_HIDDEN)  // announced on the l_LYRApplicationFrame

  LYRMessageLogDialog(LYRDialog* parent, LYRMessages* messages, int lineLimit);
  void Toggle();

 private:
  void OnLog(LYRCallbackEvent event, void* publisher, LYRNotification* notification, void* clientData, LYRCallback id);
  void OnClose(LYRCommand* from, LYRNotification* notification, void* clientData);

  void ShowLastLine();

  LYRDlgEditor* _lines;
  int _lineLimit;
};
