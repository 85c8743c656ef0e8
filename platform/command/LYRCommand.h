#pragma once

#include "LYRBase.h"

struct LYRCommandProcess;
class LYRCommandReactions;
class LYRCommandSelector;
class LYRRecord;

typedef int LYRNotifPropagationMode;  // 0 not handled, goes on to the father; 1 handled
typedef int LYRStatusChangeRC;        // 0 done. If Activate answers anything else, the command is cancelled

enum LYRCommandMode {
  LYRCommandExclusive = 0,  // requests LYRCommandTakeOver when it is constructed
  LYRCommandShared = 1,     // requests LYRCommandActivate when it is constructed; 2 means the same
  LYRCommandBackground = 3  // requests nothing, and runs beside the others; every widget, representation and editor
};
// What a command tells its selector. LYRCommandActivate: activate me, and suspend the running command. LYRCommandTakeOver:
// activate me, and cancel the running command and the suspended ones. Only the frame sends LYRCommandEnded, when a command gives
// up its place, and LYRCommandDeactivated, when it is suspended.
enum LYRCommandMsg { LYRCommandActivate = 0, LYRCommandTakeOver = 1, LYRCommandEnded = 2, LYRCommandDeactivated = 3 };

class LYRCommand;
// A method for AddAnalyseNotificationCB, which takes &X::OnFoo without a cast.
typedef void (LYRCommand::*LYRCommandMethod)(LYRCommand* from, LYRNotification*, void* clientData);

// A node of the command tree. Its maker owns it and ends it by RequestDelayedDestruction; a father owns nothing.
// A class that overrides Activate hides the event of that name: write LYRCommand::Activate().
class LYRCommand : public LYREventSubscriber {
  LYR_CLASS(LYRCommand)
 public:
  // father null: the default selector becomes its father. To have no father, a derived class passes its own `this` here.
  explicit LYRCommand(LYRCommand* father, const LYRString& name = LYRString(), int mode = LYRCommandBackground);

  // Announced after the function of the same name; Activate only when that answered 0. LogicalDeath announces Delete.
  LYR_EVENT(Activate)
  LYR_EVENT(Desactivate)
  LYR_EVENT(Cancel)
  LYR_EVENT(Delete)

  const LYRString& GetName() const { return _name; }
  void SetName(const LYRString& name) { _name = name; }
  LYRCommand* GetFather() const { return _father; }
  virtual void SetFather(LYRCommand* orNull);  // keeps status and subscriptions. Null: no father, and no default selector
  int GetStartMode() const { return _startMode; }

  // The selector calls them when the status changes, and destroys the command after Cancel. The base versions answer 0; only the
  // answer of Activate counts.
  virtual LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification*);
  virtual LYRStatusChangeRC Desactivate(LYRCommand* from, LYRNotification*);
  virtual LYRStatusChangeRC Cancel(LYRCommand* from, LYRNotification*);
  void RequestStatusChange(int message);  // LYRCommandActivate or LYRCommandTakeOver; served later, never inside the call

  // Calls all subscriptions that match. If none does, calls AnalyseNotification of `to` and its fathers until one answers 1.
  // `to` null: calls nobody.
  void SendNotification(LYRCommand* to, LYRNotification*);
  virtual LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification*);  // the base answers 0

  // Calls the method for notifications of that class, and of derived ones, that `sender` sends; sender null: that any command
  // sends. A null class or prototype subscribes to nothing, and the answer is 0.
  template <class M>
  LYRCallback AddAnalyseNotificationCB(LYRCommand* sender, const char* notificationClass, M method, void* clientData = nullptr) {
    return Listen(sender, notificationClass, static_cast<LYRCommandMethod>(method), clientData);
  }
  template <class M>
  LYRCallback AddAnalyseNotificationCB(LYRCommand* sender, LYRNotification* prototype, M method, void* clientData = nullptr) {
    return Listen(sender, prototype ? prototype->IsA() : nullptr, static_cast<LYRCommandMethod>(method), clientData);
  }
  void RemoveAnalyseNotificationCB(LYRCallback id);
  void RemoveAnalyseNotificationCB(LYRCommand* sender, LYRNotification* prototype);

  // Ends the command once the event loop has control again. May be called anywhere. Neither Desactivate nor Cancel is called
  // then, so tidy up in the destructor.
  virtual void RequestDelayedDestruction();
  int LogicalDeath() override;  // announces Delete, leaves the tree, and requests the destruction if nobody has
  unsigned Release() override;

  // "Which object of that class belongs to this notification?" One reference for the caller; the base answers null.
  virtual LYRBaseUnknown* SendCommandSpecificObject(const char* className, LYRNotification*);
  // While a session is captured, LYRRecord::SaveState calls SaveState. The notification says which state to save. Nobody calls
  // RestoreState: there is no player for captured sessions.
  virtual int SaveState(LYRNotification*, LYRRecord*);     // 1 saved, 2 not concerned (base)
  virtual int RestoreState(LYRNotification*, LYRRecord*);  // 3 restored, 4 not concerned (base)
  int IsCapture() const;                                   // 1: this session is being captured
  int IsReplay() const;                                    // 1: this session is the replay of a captured one

 protected:
  ~LYRCommand() override;

 private:
  friend class LYRCommandReactions;
  friend class LYRCommandSelector;
  friend struct LYRCommandProcess;
  friend void LYRCommandDeletion(LYRCommand*);

  LYRCallback Listen(LYRCommand* sender, const char* notificationClass, LYRCommandMethod, void* clientData);
  void EnterTree(LYRCommand* father);
  void LeaveTree();
  LYRNotifPropagationMode Receive(LYRCommand* from, LYRNotification*);
  LYRCommandSelector* FindSelector() const;                                               // nearest one above
  bool RunsBeside() const { return _startMode == LYRCommandBackground && !_isSelector; }  // takes no place in its selector

  // Change the status: call the virtual function, announce the event and tell the selector. takesPlace false: the command runs
  // beside the activated one.
  void BecomeActive(LYRCommand* from, LYRNotification*, bool takesPlace = true);
  void BecomeSuspended(LYRCommand* from, LYRNotification*);
  void BecomeCancelled(LYRCommand* from, LYRNotification*);
  void TellDesactivate(LYRCommand* from, LYRNotification*);
  template <class F>
  bool CallStatus(F&& call);                    // false when it threw
  void AnnounceStatus(LYRCallbackEvent event);  // an error of a subscriber does not stop the change of status
  void StopHearing();                           // ends its subscriptions to notifications and events
  void Destroy();                               // at once: LogicalDeath, then the maker's reference is given back

  // Answer: made by a subscriber of NoMoreActivatedLYRCommand. MadeByAnswer: made by the Activate of an Answer command.
  enum Birth : unsigned char { Ordinary, Answer, MadeByAnswer };

  LYRString _name;
  LYRCommand* _father = nullptr;
  LYRCommand* _firstChild = nullptr;
  LYRCommand* _lastChild = nullptr;
  LYRCommand* _previous = nullptr;
  LYRCommand* _next = nullptr;
  LYRCommandSelector* _place = nullptr;  // the selector in which it is active or suspended
  LYRCommandReactions* _reactions = nullptr;
  int _statusCalls = 0;            // Activate, Desactivate, Cancel on the stack
  unsigned _destructionAsked = 0;  // its number in the queue; 0: not asked
  unsigned _bornIn;                // number of the event in which it was made
  int _startMode;
  Birth _birth = Ordinary;
  bool _isSelector = false;
  bool _waiting = false;    // its request is not served yet
  bool _tookPlace = false;  // was ever the activated command of a selector
  bool _wasActive = false;
  bool _cancelled = false;
  bool _makerGone = false;  // the maker's reference is given back, or about to be
  bool _dead = false;       // LogicalDeath has begun
};

void LYRCommandDeletion(LYRCommand*);       // destroys it at once; does nothing for null
LYRCommand* LYRSysGetLastActiveCommand();   // the command that was activated last, never a selector; null when it has died
LYRCommand* LYRSysGetLastStoppedCommand();  // the command that was suspended or cancelled last; null when it has died
