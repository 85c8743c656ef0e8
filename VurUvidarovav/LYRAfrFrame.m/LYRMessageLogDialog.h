#pragma once

#include "LYRFrmDialogs.h"

class LYRDlgEditor;
class LYRMessages;

// The last lines of the log. There is one, and a check header "MessageLog" in each document.
class LYRMessageLogDialog : public LYRFrmDialog {
  LYR_CLASS(LYRMessageLogDialog)
 public:
  LYR_EVENT(SHOWN_OR_HIDDEN)  // on the frame

  LYRMessageLogDialog(LYRDialog* parent, LYRMessages* messages, int lineLimit);
  void Toggle();  // shows or hides it

 private:
  void OnLog(LYRCallbackEvent event, void* publisher, LYRNotification* notification, void* clientData, LYRCallback id);
  void OnClose(LYRCommand* from, LYRNotification* notification, void* clientData);

  void ShowLastLine();

  LYRDlgEditor* _lines;
  int _lineLimit;
};
