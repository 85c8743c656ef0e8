#pragma once

#include "LYRBase.h"

// What commands and selectors tell each other. All of them are given away when sent, and never reach subscriptions.
class LYRCommandStandardMsg : public LYRNotification {
  LYR_CLASS(LYRCommandStandardMsg)
 public:
  explicit LYRCommandStandardMsg(int code);
  int GetCode() const { return _code; }  // LYRCommandMsg, or 4 to 7: the classes below

 private:
  int _code;
};
class LYRNotifyActivate : public LYRCommandStandardMsg {
  LYR_CLASS(LYRNotifyActivate)
 public:
  LYRNotifyActivate();  // code 4
};
class LYRNotifyDesactivate : public LYRCommandStandardMsg {
  LYR_CLASS(LYRNotifyDesactivate)
 public:
  LYRNotifyDesactivate();  // code 5
};
class LYRNotifyCancel : public LYRCommandStandardMsg {
  LYR_CLASS(LYRNotifyCancel)
 public:
  LYRNotifyCancel();  // code 6
};
class LYRNotifyAnalyse : public LYRCommandStandardMsg {
  LYR_CLASS(LYRNotifyAnalyse)
 public:
  LYRNotifyAnalyse();  // code 7
};
