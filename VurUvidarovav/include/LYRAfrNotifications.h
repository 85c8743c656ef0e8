// Notifications that carry one fact from a sender to its subscribers.
#pragma once

#include "LYRBase.h"

class LYRCommand;
class LYRCommandHeader;
class LYRDialogState;
class LYRDialogTransition;
class LYRStateCommand;

// Marks where a web page asked for a menu while the session was captured. A replay has to wait there until the page asks again.
class LYRAfrReplaySemaphoreNotification : public LYRNotification {
  LYR_CLASS(LYRAfrReplaySemaphoreNotification)
};

// IDs of the commands that the user has chosen in an LYRCAfrCommandList.
class LYRAfrListOfStringNotification : public LYRNotification {
  LYR_CLASS(LYRAfrListOfStringNotification)
 public:
  LYRListValLYRString strings;
};

// The frame sends none of the notifications below. They are for add-ons that talk to each other.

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

class LYRDialogAgentsBeginActivationNotification : public LYRNotification {
  LYR_CLASS(LYRDialogAgentsBeginActivationNotification)
 public:
  LYRDialogAgentsBeginActivationNotification() : LYRNotification(-1) {}
};

class LYRDialogAgentsEndActivationNotification : public LYRNotification {
  LYR_CLASS(LYRDialogAgentsEndActivationNotification)
 public:
  LYRDialogAgentsEndActivationNotification() : LYRNotification(-1) {}
};

class LYRStateChangeNotification : public LYRNotification {  // a command goes from one of its states to another
  LYR_CLASS(LYRStateChangeNotification)
 public:
  LYRStateChangeNotification(LYRStateCommand* parent, LYRDialogTransition* transition, LYRDialogState* origin,
                             LYRDialogState* final)
      : LYRNotification(-1), _parent(parent), _transition(transition), _origin(origin), _final(final) {}
  LYRStateCommand* GetParent() const { return _parent; }
  LYRDialogTransition* GetTransition() const { return _transition; }
  LYRDialogState* GetOrigin() const { return _origin; }
  LYRDialogState* GetFinal() const { return _final; }

 private:
  LYRStateCommand* _parent;
  LYRDialogTransition* _transition;
  LYRDialogState *_origin, *_final;
};

// The mode is a number by which add-ons tell each other how the session is recorded in a journal. The frame does not use it.
// Subscribe to the object of GetJournalMode.
class LYRJournalMode : public LYRCallbackManager {
  LYR_CLASS(LYRJournalMode)
 public:
  typedef int Mode;  // add-ons agree on what the numbers mean
  static LYRJournalMode& GetJournalMode();
  static Mode GetMode() { return GetJournalMode()._mode; }
  static void SetMode(Mode mode);  // always announces ModeChanged
  LYR_EVENT(ModeChanged)

 private:
  Mode _mode = 1;
};
