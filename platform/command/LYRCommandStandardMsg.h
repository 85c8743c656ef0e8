#pragma once

#include "LYRBase.h"

// Codes of LYRCommandStandardMsg, beside those of LYRCommandMsg (0 to 3).
enum { LYRNotifyActivateCode = 4, LYRNotifyDesactivateCode = 5, LYRNotifyCancelCode = 6, LYRNotifyAnalyseCode = 7 };

// What commands and selectors tell each other. LYRNotifyActivate, LYRNotifyDesactivate and LYRNotifyCancel change the status of
// the command that they are sent to. LYRCommand::SendNotification releases every LYRCommandStandardMsg that it is given. The
// methods of AddAnalyseNotificationCB never get one.
class LYRCommandStandardMsg : public LYRNotification {
  LYR_CLASS(LYRCommandStandardMsg)
 public:
  explicit LYRCommandStandardMsg(int code);
  int GetCode() const { return _code; }

 private:
  int _code;
};
class LYRNotifyActivate : public LYRCommandStandardMsg {
  LYR_CLASS(LYRNotifyActivate)
 public:
  LYRNotifyActivate();
};
class LYRNotifyDesactivate : public LYRCommandStandardMsg {
  LYR_CLASS(LYRNotifyDesactivate)
 public:
  LYRNotifyDesactivate();
};
class LYRNotifyCancel : public LYRCommandStandardMsg {
  LYR_CLASS(LYRNotifyCancel)
 public:
  LYRNotifyCancel();
};
class LYRNotifyAnalyse : public LYRCommandStandardMsg {  // changes no status: AnalyseNotification gets it
  LYR_CLASS(LYRNotifyAnalyse)
 public:
  LYRNotifyAnalyse();
};
