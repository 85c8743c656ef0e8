// The global data of this library. At the end of an event, commands get the status that they have requested. Soon after that, the
// event loop calls Turn, which destroys the commands for which RequestDelayedDestruction was called. Private to the library.
#pragma once

#include <chrono>
#include <deque>
#include <map>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <vector>

#include "LYRApplication.h"
#include "LYRCommandSelector.h"
#include "LYRNotifier.h"
#include "LYRRecord.h"
#include "LYRScopedValue.h"

struct LYRCommandProcess {
  static LYRCommandProcess& Get();  // made on first use, never destroyed

  // One for the main loop and one for each loop that runs inside an event. Requests and destructions are served in the loop in
  // which they were asked for.
  struct Loop {
    int events = 0;        // how many are on the stack
    unsigned event = 0;    // number of the latest one
    int transactions = 0;  // LYRNotifierTransactions that are open
    std::vector<LYRNotification*> givenAway;
    LYRCommand::Birth births = LYRCommand::Ordinary;  // the _birth of commands made now
  };
  std::deque<Loop> loops{1};
  int Depth() const { return int(loops.size()) - 1; }
  void EnterLoop();
  void LeaveLoop();
  std::unordered_set<LYRNotification*> givenAway;  // in all loops
  void ReleaseGivenAway();

  // What waits for the end of the event or for the turn.
  struct Request {
    LYRCommand* command;
    int message;  // LYRCommandActivate or LYRCommandTakeOver
    int loop;
  };
  struct Destruction {
    LYRCommand* command;
    int loop;
  };
  struct Ended {  // a command of this selector has ended
    LYRCommandSelector* selector;
    bool announces;  // the selector may announce NoMoreActivatedLYRCommand
    int loop;
  };
  std::vector<Request> requests;
  std::map<unsigned, Destruction> destructions;  // in the order in which they were asked for
  unsigned lastDestruction = 0;
  unsigned lastEvent = 0;
  std::vector<Ended> ended;
  bool turnDue = false;  // there is work for a turn. False also when all that waits cannot be served yet

  void DropRequest(LYRCommand* command);
  bool HasRequestBelow(const LYRCommandSelector* selector) const;
  void NoteEnd(LYRCommandSelector* selector, bool announces, int loop);
  void ServeRequests();
  // True: the event that made the command still runs in an outer loop, so it must not be destroyed yet.
  bool MayBeInConstructor(const LYRCommand* command) const;
  void Turn();
  void WakeTurn();  // asks the event loop for one

  // Who analyses which notifications.
  struct Listening {
    LYRCommand* who;
    LYRCommand* sender;  // null: any
    LYRString notificationClass;
    LYRCommandMethod method;
    void* clientData;
  };
  std::unordered_map<LYRCallback, Listening> listenings;
  std::unordered_map<LYRCommand*, std::vector<LYRCallback>> listenedTo;  // by sender, in order of subscription
  std::unordered_map<LYRCommand*, std::vector<LYRCallback>> listensBy;   // by who
  LYRCallback lastListening = 0;

  struct Analysis {  // a notification on its way
    LYRNotification* notification;
    int loop;
    Analysis* outer;
    std::vector<LYRCommand*> receivers;
    std::vector<LYRCallback> ownSeen;
    std::vector<LYRCallback>* seen = &ownSeen;  // subscriptions that have got it; shared when a receiver sends it on
  };
  Analysis* analysis = nullptr;  // the innermost

  void StopListening(LYRCallback id);
  void StopListening(LYRCommand* command);                   // ends its subscriptions, and those on it
  bool CallListeners(LYRCommand* from, LYRNotification* n);  // true: a subscription that had not got it yet has got it now
  bool HasReceived(const LYRCommand* command, const LYRNotification* n) const;

  LYRCommandSelector* processSelector = nullptr;  // above all others; null: not made yet
  LYRCommandSelector* defaultSelector = nullptr;  // set by SetDefaultCommandSelectorInstance; null: processSelector is used
  LYRWeak<LYRCommand> lastActive, lastStopped;

  // Idle functions and time-outs.
  struct Call {
    int id;
    int kind;  // 0: a time-out; 1 and 2: idle functions, in each idle round first those of kind 1
    LYRBaseUnknown* client;
    LYRBaseUnknown_WR life;
    LYRIdleFunction function;
    void* data;
    std::chrono::steady_clock::time_point due;
    bool IsAlive() const { return !client || life; }
  };
  std::vector<Call> calls;  // in order of subscription
  int lastCall = 0;
  bool inCall = false;
  int AddCall(int kind, LYRBaseUnknown* client, LYRIdleFunction function, void* data, int milliseconds = 0);
  void RemoveTimeOut(int id);
  void RunCalls(std::vector<Call> round);  // does nothing inside another call or a nested loop
  void RunIdle();
  void RunTimeOuts();
  void ScheduleCalls();  // sets the timers of the event loop

  // What the event loop calls.
  void OnTurn();
  void OnIdle();
  void OnTimeOut();

  // An error is written at once, and announced when the work in hand is done.
  int errorsToAnnounce = 0;
  bool announcesError = false;
  void KeepError();  // call it in a catch (...)
  void AnnounceErrors();
  template <class F>
  bool Try(F&& body) {  // false when it threw
    try {
      body();
      return true;
    } catch (...) {
      KeepError();
      return false;
    }
  }

  LYRApplication* mainApplication = nullptr;
  int startMode = 0;  // see LYRApplicationStartMode
  LYRHandle<LYRRecord> record;
};

// Makes a notification that is released when the transaction ends.
template <class N, class... A>
N* LYRMakeGivenAway(A... arguments) {
  N* n = new N(arguments...);
  LYRCleaner::DeleteOnTransactionEnd(n);
  return n;
}
