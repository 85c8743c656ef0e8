/*
 * Queues status requests, destructions and ended commands, and works them off in the loop to which
 * they belong. WakeTurn marks work as due and posts a turn; OnTurn then runs Turn, which serves
 * requests, destroys commands and finally calls EndTurn of the selectors concerned. Entries carry
 * the depth of their loop, so those of an outer loop wait while an inner one runs. Each LeaveLoop
 * must match an earlier EnterLoop.
 */
#include "LYRCommandProcess.h"

#include <algorithm>

#include "LYRCommandLoop.h"
#include "LYRCommandStandardMsg.h"

LYRCommandProcess& LYRCommandProcess::Get() {
  static LYRCommandProcess* const process = new LYRCommandProcess;
  return *process;
}

void LYRCommandProcess::EnterLoop() {
  loops.emplace_back();
  ScheduleCalls();
}

void LYRCommandProcess::LeaveLoop() {
  Loop inner = std::move(loops.back());
  loops.pop_back();
  std::vector<LYRNotification*>& givenAwayHere = loops.back().givenAway;
  givenAwayHere.insert(givenAwayHere.end(), inner.givenAway.begin(), inner.givenAway.end());

  // What the inner loop left undone is served in the outer one.
  for (Request& request : requests) request.loop = std::min(request.loop, Depth());
  // After leaving loop 2, Depth() is 1: an entry of loop 2 moves to 1, and one of loop 0 stays at
  // 0.
  for (auto& [number, destruction] : destructions) destruction.loop = std::min(destruction.loop, Depth());
  for (const Ended& end : std::exchange(ended, {})) NoteEnd(end.selector, end.announces, std::min(end.loop, Depth()));
  WakeTurn();
  ScheduleCalls();
}

void LYRCommandProcess::DropRequest(LYRCommand* command) {
  if (!std::exchange(command->_waiting, false)) return;
  std::erase_if(requests, [command](const Request& request) { return request.command == command; });
  // Turn passes over a command whose request is waiting, so its destruction may be possible only
  // now.
  WakeTurn();
}

bool LYRCommandProcess::HasRequestBelow(const LYRCommandSelector* selector) const {
  return std::any_of(requests.begin(), requests.end(),
                     [selector](const Request& request) { return request.command->FindSelector() == selector; });
}

// Keeps one entry per selector and loop; a single end that announces is enough to make the entry
// announce.
void LYRCommandProcess::NoteEnd(LYRCommandSelector* selector, bool announces, int loop) {
  if (selector->_dead) return;
  for (Ended& end : ended) {
    if (end.selector != selector || end.loop != loop) continue;
    end.announces |= announces;
    return;
  }
  ended.push_back({selector, announces, loop});
}

void LYRCommandProcess::ServeRequests() {
  std::vector<LYRCommand*> served;  // these wait for the next turn when they ask again
  for (size_t i = 0; i < requests.size();) {
    const auto [command, message, loop] = requests[i];
    LYRHandle<LYRCommandSelector> selector = command->FindSelector();
    bool waits = loop != Depth() || (selector ? selector->MustWait(command, message) : command->_statusCalls > 0);
    if (!waits && std::find(served.begin(), served.end(), command) != served.end()) {
      WakeTurn();
      waits = true;
    }
    if (waits) {
      ++i;
      continue;
    }
    requests.erase(requests.begin() + i);
    command->_waiting = false;
    served.push_back(command);

    // Keeps the command in existence until _destructionAsked has been read below.
    LYRHandle<LYRCommand> alive = command;
    LYRNotifierTransaction transaction;
    Try([&, command = command, message = message] {
      if (selector) {
        selector->SelectorReceiveNotification(command, LYRMakeGivenAway<LYRCommandStandardMsg>(message));
      } else {
        command->BecomeActive(nullptr, LYRMakeGivenAway<LYRNotifyActivate>(), false);
      }
    });
    if (command->_destructionAsked) WakeTurn();
    AnnounceErrors();
    // The call may have changed the queue or freed an earlier request from waiting, so the search
    // starts over. The list of served commands keeps this from going round forever.
    i = 0;
  }
}

bool LYRCommandProcess::MayBeInConstructor(const LYRCommand* command) const {
  // Leaves out the innermost loop, so with only the main loop the answer is false.
  return std::any_of(loops.begin(), loops.end() - 1, [command](const Loop& outer) { return outer.event == command->_bornIn; });
}

void LYRCommandProcess::Turn() {
  turnDue = false;
  // Destructions asked for during this turn get higher numbers and stay queued: with 7 here,
  // number 8 is not touched.
  const unsigned lastBefore = lastDestruction;
  LYRNotifierTransaction transaction;
  // Counts the turn as an event, so OnTurn returns at once if it is reached again in the same
  // loop.
  LYRScopedValue<int> event(loops.back().events, loops.back().events + 1);

  ServeRequests();

  for (auto next = destructions.begin(); next != destructions.end() && next->first <= lastBefore;) {
    const unsigned number = next->first;
    LYRCommand* const command = next->second.command;
    const bool isDue = next->second.loop == Depth() && !command->_waiting && !MayBeInConstructor(command);
    if (isDue) Try([command] { command->Destroy(); });
    // Destroy may remove entries from the map, so the next one is looked up by number instead of
    // advancing the iterator.
    next = destructions.upper_bound(number);
  }

  // Weak references, because EndTurn of one selector may end another in the list.
  std::vector<std::pair<LYRWeak<LYRCommandSelector>, bool>> selectors;
  for (const Ended& end : ended) {
    if (end.loop == Depth()) selectors.emplace_back(end.selector, end.announces);
  }
  std::erase_if(ended, [this](const Ended& end) { return end.loop == Depth(); });
  for (auto& [selector, announces] : selectors) {
    if (LYRHandle<LYRCommandSelector> alive = selector.Get()) Try([&, announces = announces] { alive->EndTurn(announces); });
  }
  AnnounceErrors();
}

void LYRCommandProcess::WakeTurn() {
  turnDue = true;
  LYRCommandLoop::PostTurn();
}

void LYRCommandProcess::OnTurn() {
  // An event is on the stack only when somebody runs an event loop without LYRNestedLoop. Its end asks for another turn.
  if (loops.back().events > 0) return;
  if (turnDue) Turn();
  if (turnDue) LYRCommandLoop::PostTurn();
  ScheduleCalls();
}
