/*
 * Brackets the code of events and calls the idle functions and time-outs, all on the state of the
 * one LYRCommandProcess. RunEvent catches errors, announces them and, at the outermost level,
 * serves the status requests. Idle functions (kinds 1 and 2) and time-outs (kind 0) stand in one
 * list, `calls`. ScheduleCalls derives from that list what LYRCommandLoop has to wait for, so it
 * must run after each change of the list. A round of calls runs each function as an event of its
 * own.
 */
#include "LYRApplication.h"

#include <algorithm>
#include <cstdio>

#include "LYRCommandLoop.h"
#include "LYRCommandProcess.h"

LYR_DEFINE_CLASS(LYRApplication, LYRCommand)
LYR_DEFINE_CLASS(LYRUnhandledErrorNotif, LYRNotification)

LYRApplication::LYRApplication(LYRCommand* father, const LYRString& name) : LYRCommand(father, name) {
  LYRCommandProcess& process = LYRCommandProcess::Get();
  // The first application stays the main one; a later one does not replace it.
  if (!process.mainApplication) process.mainApplication = this;
}

LYRApplication::~LYRApplication() {
  LYRCommandProcess& process = LYRCommandProcess::Get();
  if (process.mainApplication != this) return;
  process.mainApplication = nullptr;
  // With the list empty, ScheduleCalls switches off both idle calls and time-outs. The end of an
  // application that is not the main one leaves them alone.
  process.calls.clear();
  process.ScheduleCalls();
}

LYRApplication* LYRApplication::MainApplication() { return LYRCommandProcess::Get().mainApplication; }

int LYRApplicationStartMode() { return LYRCommandProcess::Get().startMode; }
void LYRSetApplicationStartMode(int mode) { LYRCommandProcess::Get().startMode = mode; }

// Events, and errors in them

void LYRApplication::RunEvent(const std::function<void()>& body) {
  LYRCommandProcess& process = LYRCommandProcess::Get();
  LYRCommandProcess::Loop& loop = process.loops.back();
  {
    LYRNotifierTransaction transaction;
    // Only the outermost event draws a new number; events nested in it in the same loop share that
    // number.
    if (loop.events == 0) loop.event = ++process.lastEvent;
    LYRScopedValue<int> event(loop.events, loop.events + 1);
    process.Try(body);
    process.AnnounceErrors();
    // The count is 1 in the outermost event. Errors are announced first, so requests made by those
    // who hear of them are served in the same event.
    if (loop.events == 1) process.ServeRequests();
  }
  // The block has ended, so the count is back at its old value and the transaction is closed. Only
  // the outermost event goes on to set the timers.
  if (loop.events > 0) return;
  if (process.turnDue) process.WakeTurn();
  if (!process.calls.empty()) process.ScheduleCalls();
}

bool LYRApplication::Try(const std::function<void()>& body) { return LYRCommandProcess::Get().Try(body); }

void LYRCommandProcess::KeepError() {
  const LYRString text = LYRTakeError();
  std::fprintf(stderr, "Unhandled error: %s\n", text.CastToCharPtr());
  if (announcesError) return;  // a view that fails at each painting would open box upon box
  ++errorsToAnnounce;
  WakeTurn();
}

void LYRCommandProcess::AnnounceErrors() {
  if (announcesError) return;
  // While this is set, KeepError writes an error but does not count it, so the loop ends even if
  // each announcement fails. Three counted errors give three notifications; without a main
  // application they are just counted down.
  LYRScopedValue<bool> announcing(announcesError, true);
  for (; errorsToAnnounce > 0; --errorsToAnnounce) {
    if (mainApplication) Try([this] { mainApplication->Announce(LYRNew<LYRUnhandledErrorNotif>().Get()); });
  }
}

// Idle functions and time-outs

void LYRApplication::Subscribe(int kind, LYRBaseUnknown* client, LYRIdleFunction function, void* data) {
  if (!LYR_CHECK(function && (kind == 1 || kind == 2), "LYRApplication::Subscribe")) return;
  LYRCommandProcess& process = LYRCommandProcess::Get();
  for (const LYRCommandProcess::Call& call : process.calls) {
    // A dead client's entry does not count as the same subscription, because a new object may have
    // got the same address.
    if (call.kind == kind && call.client == client && call.function == function && call.data == data && call.IsAlive()) return;
  }
  process.AddCall(kind, client, function, data);
}

void LYRApplication::RemoveSubscribe(int kind, LYRBaseUnknown* client, LYRIdleFunction function, void* data) {
  LYRCommandProcess& process = LYRCommandProcess::Get();
  std::erase_if(process.calls, [&](const LYRCommandProcess::Call& call) {
    return call.kind == kind && call.client == client && (!function || call.function == function) && (!data || call.data == data);
  });
  process.ScheduleCalls();
}

int LYRApplication::AddTimeOut(int milliseconds, LYRBaseUnknown* client, LYRIdleFunction function, void* data) {
  if (!LYR_CHECK(function, "LYRApplication::AddTimeOut")) return 0;
  return LYRCommandProcess::Get().AddCall(0, client, function, data, milliseconds);
}

void LYRApplication::RemoveTimeOut(int id) { LYRCommandProcess::Get().RemoveTimeOut(id); }

void LYRApplication::RunIdle() { LYRCommandProcess::Get().RunIdle(); }

int LYRCommandProcess::AddCall(int kind, LYRBaseUnknown* client, LYRIdleFunction function, void* data, int milliseconds) {
  // The steady clock keeps a time-out unaffected when somebody sets the system time.
  const auto due = std::chrono::steady_clock::now() + std::chrono::milliseconds(milliseconds);
  calls.push_back({++lastCall, kind, client, client, function, data, due});
  ScheduleCalls();
  return lastCall;
}

void LYRCommandProcess::RemoveTimeOut(int id) {
  std::erase_if(calls, [id](const Call& call) { return call.id == id && call.kind == 0; });
  ScheduleCalls();
}

void LYRCommandProcess::RunCalls(std::vector<Call> round) {
  // A function that brings the program back here, by an event loop for instance, must not start a
  // second round inside the first.
  if (inCall || Depth() > 0) return;
  {
    LYRScopedValue<bool> calling(inCall, true);
    for (const Call& call : round) {
      // `round` is a copy, so the functions may change `calls` freely. Each entry is looked up
      // again by its id, since an earlier function of the round may have removed it. What is added
      // during the round waits for a later one.
      const auto current = std::find_if(calls.begin(), calls.end(), [&](const Call& other) { return other.id == call.id; });
      if (current == calls.end() || !call.IsAlive()) continue;
      // Removed before the call, so that it runs once even if the function throws. `call` refers
      // to the copy in `round` and stays good.
      if (call.kind == 0) calls.erase(current);
      LYRApplication::RunEvent([&call] { call.function(call.client, call.data); });
    }
  }
  // Stands outside the block because ScheduleCalls sets no timer while inCall is true.
  ScheduleCalls();
}

void LYRCommandProcess::RunIdle() {
  std::vector<Call> round;
  std::copy_if(calls.begin(), calls.end(), std::back_inserter(round), [](const Call& call) { return call.kind != 0; });
  // Stable, so that functions of the same kind keep the order in which they were subscribed.
  std::stable_sort(round.begin(), round.end(), [](const Call& a, const Call& b) { return a.kind < b.kind; });
  RunCalls(std::move(round));
}

void LYRCommandProcess::RunTimeOuts() {
  const auto now = std::chrono::steady_clock::now();
  std::vector<Call> round;
  std::copy_if(calls.begin(), calls.end(), std::back_inserter(round),
               [now](const Call& call) { return call.kind == 0 && call.due <= now; });
  // The longest overdue comes first. With time-outs due at 40, 10 and 25 ms, a round at 30 ms runs
  // those of 10 and 25 and leaves the third.
  std::stable_sort(round.begin(), round.end(), [](const Call& a, const Call& b) { return a.due < b.due; });
  RunCalls(std::move(round));
}

void LYRCommandProcess::ScheduleCalls() {
  std::erase_if(calls, [](const Call& call) { return !call.IsAlive(); });
  const bool may = !inCall && Depth() == 0;
  bool idle = false;
  int next = -1;
  const auto now = std::chrono::steady_clock::now();
  for (const Call& call : calls) {
    if (call.kind != 0) {
      idle = true;
    } else {
      // Rounded up, since a timer that fires too early would find nothing due: 2.3 ms left become
      // 3. A time-out that is overdue gives 0.
      const int left = std::max(0, int(std::chrono::ceil<std::chrono::milliseconds>(call.due - now).count()));
      next = next < 0 ? left : std::min(next, left);
    }
  }
  // Idle functions stand back while a turn is due, but time-outs do not. -1 stands for no
  // time-out.
  LYRCommandLoop::SetIdle(may && idle && !turnDue);
  LYRCommandLoop::SetTimeOut(may ? next : -1);
}

// OnIdle and OnTimeOut find an event on the stack only when somebody runs an event loop without LYRNestedLoop. The end of that
// event sets the timers again.

void LYRCommandProcess::OnIdle() {
  if (turnDue || loops.back().events > 0) {
    LYRCommandLoop::SetIdle(false);
  } else {
    RunIdle();
  }
}

void LYRCommandProcess::OnTimeOut() {
  if (loops.back().events == 0) RunTimeOuts();
}

void LYRResetCommand() {
  LYRCommandProcess& process = LYRCommandProcess::Get();
  LYRNotifier::Settle();
  // The commands have to end before the tables below are emptied, since LogicalDeath still looks
  // up requests and listenings in them. What their end leaves behind, such as errors or a due
  // turn, is then cleared as well.
  LYRCommandDeletion(process.processSelector);
  LYRNotifier::Settle();
  while (!process.requests.empty()) process.DropRequest(process.requests.back().command);
  process.listenings.clear();
  process.listenedTo.clear();
  process.listensBy.clear();
  process.calls.clear();
  process.ended.clear();
  process.errorsToAnnounce = 0;
  process.turnDue = false;
  process.startMode = 0;
  process.record = nullptr;
  LYRCommandLoop::Reset();
}
