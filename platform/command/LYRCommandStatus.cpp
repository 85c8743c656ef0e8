// The life of a command: active, suspended, cancelled.
#include <algorithm>

#include "LYRCommandProcess.h"
#include "LYRCommandStandardMsg.h"

void LYRCommand::RequestStatusChange(int message) {
  if (!LYR_CHECK(message == LYRCommandActivate || message == LYRCommandTakeOver, "LYRCommand::RequestStatusChange")) return;
  if (_dead || _cancelled) return;
  LYRCommandProcess& process = LYRCommandProcess::Get();
  // A command has one entry at most in the queue. A repeated request changes that entry, which
  // keeps its position and the depth at which it was first made.
  auto mine = std::find_if(process.requests.begin(), process.requests.end(), [this](auto& r) { return r.command == this; });
  if (mine != process.requests.end()) {
    // The higher code stays, so a later request cannot lower an earlier one.
    mine->message = std::max(mine->message, message);
  } else {
    process.requests.push_back({this, message, process.Depth()});
  }
  _waiting = true;
  process.WakeTurn();
}

// Runs a status method while _statusCalls is raised, which tells selectors that code of this
// command is on the stack. It is a count because status methods can nest. The answer is false if
// Try reports that the call failed.
template <class F>
bool LYRCommand::CallStatus(F&& call) {
  LYRScopedValue<int> onStack(_statusCalls, _statusCalls + 1);
  return LYRCommandProcess::Get().Try(call);
}

void LYRCommand::AnnounceStatus(LYRCallbackEvent event) {
  LYRCommandProcess::Get().Try([&] { Announce(event); });
}

void LYRCommand::BecomeActive(LYRCommand* from, LYRNotification* n, bool takesPlace) {
  if (_dead || _cancelled) return;
  LYRHandle<LYRCommand> alive = this;
  if (LYRHandle<LYRCommandSelector> selector = takesPlace ? FindSelector() : nullptr) {
    selector->Seat(this);
    if (_place != selector.Get()) return;  // the command or the selector has ended meanwhile
  }
  if (_isSelector) {
    // A selector takes a seat like other commands but has no Activate to run: it announces the
    // status instead.
    static_cast<LYRCommandSelector*>(this)->SelectorReceiveNotification(from, n);
    return;
  }

  LYRCommandProcess& process = LYRCommandProcess::Get();
  process.lastActive = this;
  LYRStatusChangeRC rc = 0;
  {
    // Holds for the time of Activate and then returns to the former value, so commands made later
    // are not marked by it.
    LYRScopedValue<Birth> births(process.loops.back().births, _birth == Answer ? MadeByAnswer : Ordinary);
    if (!CallStatus([&] { rc = Activate(from, n); })) rc = E_FAIL;
  }
  if (_dead || _cancelled) return;
  // Any result but 0 is a failure, a positive one too: the command is cancelled and its activation
  // is not announced.
  if (rc != 0) {
    BecomeCancelled(from, LYRMakeGivenAway<LYRNotifyCancel>());
    return;
  }
  _wasActive = true;
  if (_birth == Answer && !_destructionAsked) _birth = Ordinary;  // it goes on running, and its end counts as any other
  AnnounceStatus(LYRCommand::Activate());
}

void LYRCommand::TellDesactivate(LYRCommand* from, LYRNotification* n) {
  if (_isSelector) {
    static_cast<LYRCommandSelector*>(this)->SelectorReceiveNotification(from, n);
    return;
  }
  LYRCommandProcess::Get().lastStopped = this;
  CallStatus([&] { Desactivate(from, n); });
  if (!_dead) AnnounceStatus(LYRCommand::Desactivate());
}

void LYRCommand::BecomeSuspended(LYRCommand* from, LYRNotification* n) {
  // Only the activated command of a selector can be suspended.
  if (_destructionAsked || !_place || _place->_active != this) return;
  LYRHandle<LYRCommand> alive = this;
  TellDesactivate(from, n);
  // Desactivate may have cost the command its seat, or given that to another, so both are tested
  // again.
  if (_place && _place->_active == this) _place->StepBack(this);
}

void LYRCommand::BecomeCancelled(LYRCommand* from, LYRNotification* n) {
  // A command whose destruction was asked for ends by itself, but if it still waits for a status
  // it gets its Cancel here.
  if (_dead || _cancelled || (_destructionAsked && !_waiting)) return;
  LYRHandle<LYRCommand> alive = this;
  LYRCommandProcess& process = LYRCommandProcess::Get();
  // Dropped first, so that the request is not served after the cancellation.
  process.DropRequest(this);
  if (_isSelector) {
    static_cast<LYRCommandSelector*>(this)->SelectorReceiveNotification(from, n);
  } else {
    // Set before Cancel runs: a nested call then returns at the test above, and
    // RequestStatusChange refuses requests made from inside Cancel.
    _cancelled = true;
    process.lastStopped = this;
    CallStatus([&] { Cancel(from, n); });
    if (!_dead) AnnounceStatus(LYRCommand::Cancel());
  }
  if (_dead) return;
  if (LYRHandle<LYRCommandSelector> selector = _place ? _place : FindSelector()) {
    selector->SelectorReceiveNotification(this, LYRMakeGivenAway<LYRCommandStandardMsg>(LYRCommandEnded));
    // Frees the seat even if an override of SelectorReceiveNotification has not done so.
    if (_place) _place->Free(this);
  }
  if (!_isSelector) RequestDelayedDestruction();  // a selector lives on: its owner destroys it
}

LYRCommand* LYRSysGetLastActiveCommand() { return LYRCommandProcess::Get().lastActive.Get(); }
LYRCommand* LYRSysGetLastStoppedCommand() { return LYRCommandProcess::Get().lastStopped.Get(); }
