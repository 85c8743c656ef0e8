/*
 * Releases given-away notifications when the outermost transaction closes, or in a later turn if
 * none is open. The count of transactions and the list belong to the innermost loop, so a nested
 * loop leaves those of the outer one alone.
 */
#include "LYRNotifier.h"

#include "LYRCommandProcess.h"

LYRNotifierTransaction::LYRNotifierTransaction() { LYRNotifierTransactionMode(-1); }

LYRNotifierTransaction::~LYRNotifierTransaction() { LYRNotifierTransactionMode(0); }

void LYRNotifierTransactionMode(int mode) {
  LYRCommandProcess& process = LYRCommandProcess::Get();
  int& open = process.loops.back().transactions;
  if (mode == -1) {
    // Two openings count to 2; the first close leaves 1, the second reaches 0 and releases. A
    // close without an opening does nothing.
    ++open;
  } else if (open > 0 && --open == 0) {
    process.ReleaseGivenAway();
  }
}

void LYRCommandProcess::ReleaseGivenAway() {
  std::vector<LYRNotification*>& here = loops.back().givenAway;
  while (!here.empty()) {
    // The list is emptied before the releases, because a release may give away more; the outer
    // loop takes those.
    for (LYRNotification* n : std::exchange(here, {})) {
      givenAway.erase(n);
      n->Release();
    }
  }
}

int LYRNotifier::AmIInTransaction() { return LYRCommandProcess::Get().loops.back().transactions > 0; }

void LYRNotifier::Settle() {
  LYRCommandProcess& process = LYRCommandProcess::Get();
  // A turn can make another one due. After 100 the rest is left to the event loop, so that a chain
  // without end cannot hang the caller.
  for (int turn = 0; turn < 100 && process.turnDue; ++turn) process.Turn();
  if (process.turnDue) process.WakeTurn();
  process.ScheduleCalls();
}

void LYRCleaner::DeleteOnTransactionEnd(LYRNotification* n) {
  LYRCommandProcess& process = LYRCommandProcess::Get();
  if (!n || !process.givenAway.insert(n).second) return;
  process.loops.back().givenAway.push_back(n);
  if (!LYRNotifier::AmIInTransaction()) process.WakeTurn();
}

LYRNestedLoop::LYRNestedLoop() { LYRCommandProcess::Get().EnterLoop(); }

LYRNestedLoop::~LYRNestedLoop() { LYRCommandProcess::Get().LeaveLoop(); }

int LYRNestedLoop::Depth() { return LYRCommandProcess::Get().Depth(); }
