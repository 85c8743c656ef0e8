/*
 * Arbitrates among the commands below a selector: one at most is activated, and others that held
 * the seat wait in a list of suspended ones. Requests arrive in SelectorReceiveNotification as
 * standard messages and are carried out through the Become methods of LYRCommand. When a command
 * ends, this is noted in LYRCommandProcess, and EndTurn later resumes a suspended command. Seat,
 * StepBack and Free keep _active, _suspended and the _place of a command in agreement. Calls into
 * a command can end it or the selector, so the state is tested again after them.
 */
#include "LYRCommandSelector.h"

#include <algorithm>

#include "LYRCommandProcess.h"

LYR_DEFINE_CLASS(LYRCommandSelector, LYRCommand)
LYR_DEFINE_EVENT(LYRCommandSelector, NoMoreActivatedLYRCommand)

LYRCommandSelector::LYRCommandSelector(LYRCommand* father, const LYRString& name) : LYRCommand(father, name) {
  _isSelector = true;
}

LYRCommandSelector::~LYRCommandSelector() {
  _makerGone = true;
  if (!_dead) {  // as in ~LYRCommand
    StopHearing();
    LYRCommandSelector::LogicalDeath();
  }
}

// Finding a selector, and its mode

LYRCommandSelector* LYRCommandSelector::GetCommandSelectorInstance(LYRCommand* below) {
  if (below) return below->FindSelector();
  struct ProcessSelector : LYRCommandSelector {
    ProcessSelector() : LYRCommandSelector(this, "CommandSelector") {}  // its own father: it has none
  };
  // A reference, so that the new selector is stored in the process and the next call finds it.
  LYRCommandSelector*& selector = LYRCommandProcess::Get().processSelector;
  if (!selector) selector = new ProcessSelector;
  return selector;
}

LYRCommandSelector* LYRCommandSelector::GetDefaultCommandSelectorInstance() {
  LYRCommandSelector* chosen = LYRCommandProcess::Get().defaultSelector;
  return chosen ? chosen : GetCommandSelectorInstance();
}

void LYRCommandSelector::SetDefaultCommandSelectorInstance(LYRCommandSelector* selector) {
  // A dead selector counts as null, which brings back the selector of the process.
  LYRCommandProcess::Get().defaultSelector = selector && !selector->_dead ? selector : nullptr;
}

LYRCommand* LYRCommandSelector::GetActivatedCommand() const { return _active; }
int LYRCommandSelector::GetSelectorMode() const { return _mode; }

void LYRCommandSelector::SetSelectorMode(int mode) {
  if (_dead || mode == _mode) return;
  _mode = mode;
  LYRCommandProcess& process = LYRCommandProcess::Get();
  process.NoteEnd(this, false, process.Depth());  // what had to wait may go on
  process.WakeTurn();
}

// The activated and the suspended commands

void LYRCommandSelector::Seat(LYRCommand* command) {
  if (_dead) return;
  if (_active && _active != command) {
    if (_active->_destructionAsked) {
      Free(_active);
    } else {
      _active->BecomeSuspended(this, LYRMakeGivenAway<LYRNotifyDesactivate>());
    }
    // Desactivate and the subscribers to its event may have ended the selector or the command;
    // then no seat is given.
    if (_dead || command->_dead || command->_cancelled) return;
    // Still set if another command was seated during the call above: that one steps back too.
    // Should it be `command` itself, the erase below takes it off the list again.
    if (_active) StepBack(_active);
  }
  // A command has a seat in one selector at most, so it leaves the old one first.
  if (command->_place && command->_place != this) command->_place->Free(command);
  std::erase(_suspended, command);
  _active = command;
  command->_place = this;
  command->_tookPlace = true;
}

void LYRCommandSelector::StepBack(LYRCommand* command) {
  if (_active != command) return;
  _active = nullptr;
  // Appending keeps the order of suspension: when A and then B step back, EndTurn looks at B
  // first.
  _suspended.push_back(command);
}

void LYRCommandSelector::Free(LYRCommand* command) {
  // A command seated elsewhere, or nowhere, is left alone, so a second call does no harm.
  if (command->_place != this) return;
  command->_place = nullptr;
  if (_active == command) _active = nullptr;
  std::erase(_suspended, command);
}

bool LYRCommandSelector::IsBusyBelow() const {
  auto busy = [](const LYRCommand* command) {
    return command->_statusCalls > 0 || (command->_isSelector && static_cast<const LYRCommandSelector*>(command)->IsBusyBelow());
  };
  // A selector in mode 2 answers false whatever runs below it: it does not pass a cancellation on
  // to its commands.
  return _mode != 2 && ((_active && busy(_active)) || std::any_of(_suspended.begin(), _suspended.end(), busy));
}

bool LYRCommandSelector::MustWait(const LYRCommand* command, int message) const {
  if (_mode == 0 || command->_statusCalls > 0) return true;
  // A command that runs beside the others takes no seat, so it suspends and cancels none of them.
  if (command->RunsBeside()) return false;
  if (_mode == 2 && command->_place == this && !command->_destructionAsked) return true;
  // An activation is held up by the active command, which it would suspend; a takeover also by the
  // suspended ones, which it would cancel. In mode 1 such a command is in the way while one of its
  // status methods is on the stack, or, for a takeover, if it is a selector with a busy command
  // below.
  auto inTheWay = [&](const LYRCommand* other) {
    if (other == command || other->_destructionAsked) return false;
    if (_mode == 2 || other->_statusCalls > 0) return true;
    return message == LYRCommandTakeOver && other->_isSelector && static_cast<const LYRCommandSelector*>(other)->IsBusyBelow();
  };
  return (_active && inTheWay(_active)) ||
         (message == LYRCommandTakeOver && std::any_of(_suspended.begin(), _suspended.end(), inTheWay));
}

void LYRCommandSelector::CancelAll(LYRCommand* butThis) {
  // The handles keep the commands alive while cancelling changes _suspended. If A and then B were
  // suspended and C is active, the order is C, B, A.
  std::vector<LYRHandle<LYRCommand>> all(_suspended.rbegin(), _suspended.rend());
  if (_active) all.insert(all.begin(), _active);
  for (const LYRHandle<LYRCommand>& each : all) {
    LYRCommand* const command = each.Get();
    // Cancelling an earlier one may have freed or moved this command.
    if (command == butThis || command->_place != this) continue;
    if (command == _active && !command->_destructionAsked) {
      command->TellDesactivate(this, LYRMakeGivenAway<LYRNotifyDesactivate>());
    }
    // Tested again, since Desactivate may have asked for the destruction of the command.
    if (command->_destructionAsked) {
      Free(command);  // it ends by itself
    } else {
      command->BecomeCancelled(this, LYRMakeGivenAway<LYRNotifyCancel>());
    }
  }
}

// Notifications

int LYRCommandSelector::SelectorReceiveNotification(LYRCommand* sender, LYRNotification* n) {
  const auto* standard = LYRSysDynamicCast<LYRCommandStandardMsg>(n);
  LYRCommandProcess& process = LYRCommandProcess::Get();
  // Notifications that are no standard message get -1 and, like codes without a case, go on to the
  // activated command below.
  switch (standard ? standard->GetCode() : -1) {
    case LYRCommandActivate:
    case LYRCommandTakeOver: {
      const bool takesPlace = !sender->RunsBeside();
      // The others go before the sender is seated, so that Seat does not suspend what is to be
      // cancelled.
      if (takesPlace && standard->GetCode() == LYRCommandTakeOver) CancelAll(sender);
      sender->BecomeActive(this, LYRMakeGivenAway<LYRNotifyActivate>(), takesPlace);
      return 1;
    }
    case LYRCommandEnded:
      Free(sender);
      process.NoteEnd(this, sender->_isSelector, process.Depth());
      process.WakeTurn();
      return 1;
    case LYRCommandDeactivated:
      StepBack(sender);
      return 1;
    case LYRNotifyActivateCode:
      AnnounceStatus(LYRCommand::Activate());
      return 1;
    case LYRNotifyDesactivateCode:
      AnnounceStatus(LYRCommand::Desactivate());
      return 1;
    case LYRNotifyCancelCode:
      if (_mode != 2) CancelAll(nullptr);
      AnnounceStatus(LYRCommand::Cancel());
      return 1;
  }

  if (!n || !_active || _active == sender || _mode == 2) return -1;
  // A notification can climb to this selector through the activated command, which must not get it
  // a second time.
  if (process.HasReceived(_active, n)) return -1;
  return _active->Receive(sender, n) == 1 ? 1 : -1;
}

LYRNotifPropagationMode LYRCommandSelector::AnalyseNotification(LYRCommand* from, LYRNotification* n) {
  return SelectorReceiveNotification(from, n) == 1;
}

// The end of a turn, and of the selector

void LYRCommandSelector::EndTurn(bool announces) {
  if (_dead || _active) return;
  LYRCommandProcess& process = LYRCommandProcess::Get();
  // A waiting request goes first: a command resumed now might have to be suspended again at once.
  if (process.HasRequestBelow(this)) {
    process.NoteEnd(this, announces, process.Depth());  // looks again when the request is served
    return;
  }
  if (_suspended.empty()) {
    if (!announces) return;
    LYRScopedValue<Birth> births(process.loops.back().births, Answer);
    Announce(NoMoreActivatedLYRCommand());
    return;
  }
  // Suspended commands are resumed in mode 1 alone. SetSelectorMode notes an end, so that a change
  // to mode 1 leads back here.
  if (_mode != 1) return;
  for (auto last = _suspended.rbegin(); last != _suspended.rend(); ++last) {
    LYRCommand* const command = *last;
    if (command->_destructionAsked) continue;
    if (command->_statusCalls > 0) {
      // At depth 2 this is noted for depth 1; at depth 0 it stays 0.
      process.NoteEnd(this, announces, std::max(0, process.Depth() - 1));  // its code is on the stack: the outer loop resumes it
    } else {
      command->BecomeActive(this, LYRMakeGivenAway<LYRNotifyActivate>());
    }
    return;
  }
}

int LYRCommandSelector::LogicalDeath() {
  if (_dead) return 0;
  LYRHandle<LYRCommandSelector> alive = this;
  LYRCommandProcess& process = LYRCommandProcess::Get();
  // Collected before CancelAll, which takes the commands out of _suspended and _active.
  std::vector<LYRHandle<LYRCommand>> running(_suspended.begin(), _suspended.end()), waiting;
  if (_active) running.push_back(_active);
  for (const LYRCommandProcess::Request& request : process.requests) {
    if (request.command->FindSelector() == this) waiting.push_back(request.command);
  }
  // Holds back the release of given-away notifications until this method is done with them.
  LYRNotifierTransaction transaction;
  CancelAll(nullptr);
  for (const LYRHandle<LYRCommand>& command : running) {
    if (!command->_isSelector) LYRCommandDeletion(command.Get());
  }
  // Waiting commands die at the next turn: one of them may have closed the editor from its constructor.
  for (const LYRHandle<LYRCommand>& command : waiting) command->BecomeCancelled(this, LYRMakeGivenAway<LYRNotifyCancel>());

  LYRCommand::LogicalDeath();
  // Subscribers of the events above may have activated a command here once more.
  while (!_suspended.empty()) Free(_suspended.back());
  if (_active) Free(_active);
  // The process must not go on naming a dead selector. Afterwards the default falls back to the
  // selector of the process, and GetCommandSelectorInstance makes a new one if that was this one.
  if (process.defaultSelector == this) process.defaultSelector = nullptr;
  if (process.processSelector == this) process.processSelector = nullptr;
  std::erase_if(process.ended, [this](const LYRCommandProcess::Ended& end) { return end.selector == this; });
  return 0;
}
