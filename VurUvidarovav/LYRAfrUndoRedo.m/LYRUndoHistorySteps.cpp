// The steps of the undo history: their two stacks, and how many are kept.
#include <algorithm>

#include "LYRActiveObjectUndo.h"
#include "LYROmbUndoRedoController.h"
#include "LYRScopedValue.h"
#include "LYRUndoBoxes.h"
#include "LYRUndoCommand.h"
#include "LYRUndoNotifications.h"
#include "LYRUndoState.h"

// Keeps the undo and redo steps in two stacks of slots, all held in the shared LYRUndoState, and
// announces changes to listeners by notifications. StackUndo pushes a step and, once the limit is
// reached, lets MakeRoomFor drop the oldest ones, which commits their transactions for good. The
// functions that unstack or remove a step hand its reference to the caller, who must release or
// adopt it. A stack may have empty slots, so searches skip them. Much of the code does nothing, or
// answers null or -1, while the state does not serve.
typedef LYROmbTransactionsStatsMakerAccess Statistics;

namespace {

void AnnounceStatus() {
  const LYRUndoState& state = LYRUndoState::Get();
  LYRAnnounceUndo<LYRChangeStackStatusNotif>(state.status, state.stepRemoved, state.flushedWithoutSave);
}

// The first call at the limit sets status 2 and may warn; the next one sets 3 without a warning.
// From 3 on, nothing changes here, so the user is not warned again at each step.
void LimitReached() {
  LYRUndoState& state = LYRUndoState::Get();
  if (state.status >= 3) return;
  state.status = state.status == 2 ? 3 : 2;
  if (state.status == 2 && state.warning) LYRWarnUndoLimitReached(state.warning, state.stepRemoved || state.flushedWithoutSave);
}

// Forgets the oldest step. Its changes, and all before them, become permanent.
void DropOldest() {
  LYRUndoState& state = LYRUndoState::Get();
  auto step = LYRHandle<LYRUndoRequest>::Adopt(state.undo.Take(state.undo.GetFirstSlot()));
  // A step that kept its slot number would send a second unstack notice from its destructor.
  step->ResetNumInStack();
  LYRAnnounceUndo<LYRUnstackUndoNotif>(step.Get());
  // Read this before the handle lets go: the destructor of the step clears its transaction number.
  const int transaction = step->GetFirstTransaction();
  step = nullptr;
  state.stepRemoved = 1;
  state.status = state.limit ? 3 : 4;
  state.transactions.Commit(1, transaction);
}

// StackUndo calls this when the whole stack has at least as many steps as the limit, but only
// droppable ones count here. With a limit of 20, the 20th droppable step only calls LimitReached;
// the 21st makes DropOldest run until 20 are left.
void MakeRoomFor(LYRUndoRequest* newest) {
  LYRUndoState& state = LYRUndoState::Get();
  const int droppable = state.undo.CountPurgeable();
  if (droppable && droppable == state.limit) {
    LimitReached();
  } else if (droppable > state.limit && state.limit) {
    while (state.undo.CountPurgeable() > state.limit) DropOldest();
  } else if (droppable > state.limit) {  // no step is kept but the last one, in the first slot
    while (state.undo.GetCount() > 1) DropOldest();
    // The step must learn its new slot. IsInHistory looks it up by that number, and would
    // otherwise take the step for a dropped one.
    if (const int slot = state.undo.Find(newest); slot > 0) newest->InStack(state.undo.Push(state.undo.Take(slot)));
    state.stepRemoved = 1;
    state.status = 4;
  } else if (state.undo.GetCount() <= state.limit) {
    // The stack is not over its limit, so there is no status to announce. If it is over the limit
    // only because too few steps may be dropped, it stays that long and the unchanged status is
    // announced.
    return;
  }
  AnnounceStatus();
}

// While an undo runs, its step must not go: then `waits` is set, and UndoLast deletes the steps at its end.
template <class N>
void DeleteAll(bool& waits, LYRUndoRequest* (*unstack)()) {
  LYRUndoState& state = LYRUndoState::Get();
  if (!state.Serves()) return;
  // This also clears the flag of an earlier call once no undo runs.
  waits = state.mode == LYRAfrUndoRuns;
  if (waits) return;
  while (LYRUndoRequest* step = unstack()) {
    // Release may destroy the step, and its number with it, so the number is read first.
    const int transaction = step->GetFirstTransaction();
    step->Release();
    History::DeleteTransaction(transaction);
  }
  LYRAnnounceUndo<N>();
}

// Searches from the newest step down and passes over steps of other classes.
template <class T>
T* FindLast() {
  const LYRUndoState& state = LYRUndoState::Get();
  for (int slot = state.undo.GetSlotCount() - 1; state.Serves() && slot >= 0; --slot) {
    if (T* step = LYRSysDynamicCast<T>(state.undo.Get(slot))) return step;
  }
  return nullptr;
}

}  // namespace

// Looking at steps

LYRUndoRequest* History::GetUndoByNum(int slot) {
  const LYRUndoState& state = LYRUndoState::Get();
  return state.Serves() ? state.undo.Get(slot) : nullptr;
}
LYRUndoRequest* History::GetRedoByNum(int slot) {
  const LYRUndoState& state = LYRUndoState::Get();
  return state.Serves() ? state.redo.Get(slot) : nullptr;
}
int History::GetUndoNumber(const LYRUndoRequest* step) {
  const LYRUndoState& state = LYRUndoState::Get();
  return state.Serves() && step ? state.undo.Find(step) : -1;
}
int History::GetRedoNumber(const LYRUndoRequest* step) {
  const LYRUndoState& state = LYRUndoState::Get();
  return state.Serves() && step ? state.redo.Find(step) : -1;
}

// An empty stack makes this ask for slot -1, just as GetPenultimateUndoRequest does when it finds
// nothing.
LYRUndoRequest* History::GetLastUndoRequest() { return GetUndoByNum(LYRUndoState::Get().undo.GetSlotCount() - 1); }
LYRUndoRequest* History::GetLastRedoRequest() { return GetRedoByNum(LYRUndoState::Get().redo.GetSlotCount() - 1); }

LYRUndoRequest* History::GetPenultimateUndoRequest() {
  int slot = LYRUndoState::Get().undo.GetSlotCount() - 2;
  while (slot >= 0 && !GetUndoByNum(slot)) --slot;
  return GetUndoByNum(slot);
}

LYRUndoRequest* History::GetLastUndoCommand() { return FindLast<LYRUndoCommand>(); }
LYRActiveObjectUndo* History::GetLastActiveObjectUndo() { return FindLast<LYRActiveObjectUndo>(); }
bool History::HadSteps() { return LYRUndoState::Get().hadSteps; }
int History::GetUndoCount() { return LYRUndoState::Get().undo.GetCount(); }

LYRUnicodeString History::GetUndoTitle() {
  const LYRUndoRequest* step = GetLastUndoRequest();
  return step ? step->GetUndoTitle() : LYRUnicodeString();
}
LYRUnicodeString History::GetRedoTitle() {
  const LYRUndoRequest* step = GetLastRedoRequest();
  return step ? step->GetRedoTitle() : LYRUnicodeString();
}

// Putting steps in and taking them out

void History::StackUndo(LYRUndoRequest* step) {
  LYRUndoState& state = LYRUndoState::Get();
  if (!state.Serves()) return;
  // The stack may give up its reference while room is made, yet the step is still needed for the
  // notice at the end.
  const LYRHandle<LYRUndoRequest> alive(step);
  state.hadSteps = true;
  state.endsWithUndo = false;
  // The slot must be set before MakeRoomFor runs, since that may move the step and give it another
  // one.
  step->InStack(state.undo.Push(step));
  if (!state.infinite && state.undo.GetCount() >= state.limit) MakeRoomFor(step);
  LYRAnnounceUndo<LYRStackUndoNotif>(step);
}

void History::StackRedo(LYRUndoRequest* step) {
  step->InRedoStack(LYRUndoState::Get().redo.Push(step));
  LYRAnnounceUndo<LYRStackRedoNotif>();
}

// Takes the newest step out and gives its reference to the caller. The number is reset before the
// notice, so the step no longer claims a slot when listeners see it.
LYRUndoRequest* History::UnstackUndo() {
  LYRUndoState& state = LYRUndoState::Get();
  LYRUndoRequest* step = state.Serves() ? state.undo.TakeLast() : nullptr;
  if (!step) return nullptr;
  step->ResetNumInStack();
  LYRAnnounceUndo<LYRUnstackUndoNotif>(step);
  return step;
}

LYRUndoRequest* History::UnstackRedo() {
  LYRUndoState& state = LYRUndoState::Get();
  LYRUndoRequest* step = state.Serves() ? state.redo.TakeLast() : nullptr;
  if (!step) return nullptr;
  Statistics::UnstackRedo(step->GetUndoTitle());
  step->ResetNumInRedoStack();
  LYRAnnounceUndo<LYRUnstackRedoNotif>();
  return step;
}

// Unlike UnstackUndo, this leaves the slot number in the step. Absorb sets a new one right after,
// and a step in its destructor needs none.
LYRUndoRequest* History::RemoveUndo(int slot) {
  LYRUndoState& state = LYRUndoState::Get();
  LYRUndoRequest* step = state.Serves() ? state.undo.Take(slot) : nullptr;
  if (!step) return nullptr;
  Statistics::RemoveUndo(step->GetUndoTitle());
  LYRAnnounceUndo<LYRUnstackUndoNotif>(step);
  return step;
}

LYRUndoRequest* History::RemoveRedo(int slot) {
  LYRUndoState& state = LYRUndoState::Get();
  LYRUndoRequest* step = state.Serves() ? state.redo.Take(slot) : nullptr;
  if (!step) return nullptr;
  Statistics::RemoveRedo(step->GetUndoTitle());
  LYRAnnounceUndo<LYRUnstackRedoNotif>();
  return step;
}

void History::DeleteAllUndo() {
  Statistics::DeleteAllUndo();
  DeleteAll<LYRDeleteAllUndoNotif>(LYRUndoState::Get().undoClearingWaits, &UnstackUndo);
}

void History::DeleteAllRedo() {
  Statistics::DeleteAllRedo();
  DeleteAll<LYRDeleteAllRedoNotif>(LYRUndoState::Get().redoClearingWaits, &UnstackRedo);
}

// Clears both stacks at once, without waiting for a running undo as DeleteAllUndo does.
void History::Empty() {
  LYRUndoState& state = LYRUndoState::Get();
  if (!state.Serves()) return;
  Statistics::Empty();
  // This needs the old value of `saved`, which the next line resets. After a save, both flags end
  // up 0; without one, flushedWithoutSave is set and stepRemoved keeps its value.
  state.flushedWithoutSave = !state.saved;
  if (std::exchange(state.saved, false)) state.stepRemoved = 0;
  state.status = state.limit ? 0 : 4;
  AnnounceStatus();
  // Steps are taken directly from the stack, not by UnstackUndo, so listeners get one notice for
  // each stack at the end instead of one for each step.
  while (LYRUndoRequest* step = state.undo.TakeLast()) {
    step->ResetNumInStack();
    step->Release();
  }
  while (LYRUndoRequest* step = state.redo.TakeLast()) {
    step->ResetNumInRedoStack();
    step->Release();
  }
  // The steps go first, because their destructors still unset their busy transactions.
  state.transactions.Empty();
  LYRAnnounceUndo<LYRDeleteAllUndoNotif>();
  LYRAnnounceUndo<LYRDeleteAllRedoNotif>();
}

// How many steps are kept

int History::GetCmdUndoMax() { return LYRUndoState::Get().limit; }
// A negative limit counts as 0. Without `apply`, steps beyond the new limit stay until a later
// check or a new step.
void History::SetCmdUndoMax(int limit, unsigned char apply) {
  LYRUndoState::Get().limit = std::max(limit, 0);
  if (apply) CheckStackSize();
}
void History::SetStackFullWarningRequestedByUser(int warning) { LYRUndoState::Get().warning = warning; }

HRESULT History::EnableInfiniteStack() {
  LYRUndoState::Get().infinite = true;
  return S_OK;
}
HRESULT History::DisableInfiniteStack() {
  LYRUndoState::Get().infinite = false;
  return S_OK;
}

void History::PurgeableChanged() { LYRUndoState::Get().undo.PurgeableChanged(); }

// Applies the limit to the present stack, even while the stack is set to be infinite. With limit 0
// it goes on until no droppable step is left, whereas MakeRoomFor keeps the newest.
void History::CheckStackSize() {
  LYRUndoState& state = LYRUndoState::Get();
  const int droppable = state.undo.CountPurgeable();
  if (droppable && droppable == state.limit) {
    LimitReached();
  } else if (droppable > state.limit) {
    while (state.undo.CountPurgeable() > state.limit) DropOldest();
  } else {
    state.status = droppable ? 1 : 0;
  }
  DumpHistory();
  AnnounceStatus();
}

void History::FlushPurgeableUndoSteps() {
  Statistics::StartUndoStepsFlush();
  {
    // A limit of 0 for this block makes the check drop all droppable steps, which leaves status 4.
    const LYRScopedValue none(LYRUndoState::Get().limit, 0);
    CheckStackSize();
  }
  // With the real limit back and nothing left to drop, this second check brings the status from 4
  // to 0.
  CheckStackSize();
  Statistics::EndUndoStepsFlush();
}

// Whether the user may undo

void History::HideUndoStack(const LYRBaseUnknown* who) {
  std::vector<LYRUndoState::HiddenSteps>& hidden = LYRUndoState::Get().hidden;
  std::erase_if(hidden, [who](const auto& steps) { return steps.who == who; });
  const LYRUndoRequest* last = GetLastUndoRequest();
  // Hides the steps that exist now; later ones have a higher age and stay visible. Age 0, for an
  // empty stack, hides nothing.
  hidden.push_back({who, last ? last->GetAge() : 0});
  LYRAnnounceUndo<LYRChangeDoAvailabilityNotif>();
}

void History::ShowUndoStack(const LYRBaseUnknown* who) {
  std::erase_if(LYRUndoState::Get().hidden, [who](const auto& steps) { return steps.who == who; });
  LYRAnnounceUndo<LYRChangeDoAvailabilityNotif>();
}

// Finds the newest hidden step; the highest age of all hiders decides. With hiders at ages 5 and 8
// and steps of ages 3, 7, 9 and 12, it passes 12 and 9 and returns 7.
LYRUndoRequest* History::GetFirstHiddenUndo() {
  const LYRUndoState& state = LYRUndoState::Get();
  int age = 0;
  for (const LYRUndoState::HiddenSteps& steps : state.hidden) age = std::max(age, steps.age);
  for (int slot = state.undo.GetSlotCount() - 1; age && slot >= 0; --slot) {
    LYRUndoRequest* step = state.undo.Get(slot);
    if (step && step->GetAge() <= age) return step;
  }
  return nullptr;
}

unsigned char History::GetAvailability() { return LYRUndoState::Get().availability; }
void History::SetAvailability(unsigned char available) {
  if (std::exchange(LYRUndoState::Get().availability, available) != available) LYRAnnounceUndo<LYRChangeDoAvailabilityNotif>();
}

void History::ChangeUndoRedoTitle() {
  if (LYRUndoState::Get().Serves()) LYRAnnounceUndo<LYRChangeDoTitleNotif>();
}
