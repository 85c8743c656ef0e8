// Notifications that carry one fact from a sender to its subscribers.
#pragma once

#include "LYRBase.h"

class LYRCommand;
class LYRCommandHeader;

class LYRAfrCommandActivateNotification : public LYRNotification {
  LYR_CLASS(LYRAfrCommandActivateNotification)
 public:
  enum ActivationNotifType { Activated, Deactivated };
  LYRAfrCommandActivateNotification(ActivationNotifType type, LYRCommand* command)
      : LYRNotification(-1), _type(type), _command(command) {}
  ActivationNotifType GetActivationType() const { return _type; }
  LYRCommand* GetActivatedCommand() const { return _command; }

 private:
  ActivationNotifType _type;
  LYRCommand* _command;
};

class LYRAfrPaletteDynamicNotification : public LYRNotification {
  LYR_CLASS(LYRAfrPaletteDynamicNotification)
 public:
  explicit LYRAfrPaletteDynamicNotification(const LYRList<LYRCommandHeader*>& headers) : LYRNotification(-1), _headers(headers) {}
  LYRList<LYRCommandHeader*>& GetHeaderList() { return _headers; }

 private:
  LYRList<LYRCommandHeader*> _headers;
};

// Saved in a record when a contextual menu opens: its replay waits there for the answer of the menu.
class LYRAfrReplaySemaphoreNotification : public LYRNotification {
  LYR_CLASS(LYRAfrReplaySemaphoreNotification)
};

class LYRAfrListOfStringNotification : public LYRNotification {
  LYR_CLASS(LYRAfrListOfStringNotification)
 public:
  LYRListValLYRString strings;
};
