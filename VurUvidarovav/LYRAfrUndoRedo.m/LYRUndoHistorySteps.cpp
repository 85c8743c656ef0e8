// The steps of the undo history: their two stacks, and how many are kept.
#include <algorithm>

#include "LYRActiveObjectUndo.h"
#include "LYROmbUndoRedoController.h"
#include "LYRScopedValue.h"
#include "LYRUndoBoxes.h"
#include "LYRUndoCommand.h"
#include "LYRUndoHistory.h"
#include "LYRUndoNotifications.h"

typedef LYRAfrUIUndoRedoManager Manager;
typedef LYROmbTransactionsStatsMakerAccess Statistics;

namespace {

void AnnounceStatus() {
  const LYRUndoHistory& history = LYRUndoHistory::Get();
  LYRAnnounceUndo<LYRChangeStackStatusNotif>(history.status, history.stepRemoved, history.flushedWithoutSave);
}

void LimitReached() {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  if (history.status >= 3) return;
  history.status = history.status == 2 ? 3 : 2;
  if (history.status == 2 && history.warning)
    LYRWarnUndoLimitReached(history.warning, history.stepRemoved || history.flushedWithoutSave);
}

// Its changes, and all before them, become permanent.
void DropOldest() {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  auto step = LYRHandle<LYRUndoRequest>::Adopt(history.undo.Take(history.undo.GetFirstSlot()));
  step->ResetNumInStack();
  LYRAnnounceUndo<LYRUnstackUndoNotif>(step.Get());
  const int transaction = step->GetFirstTransaction();
  step = nullptr;
  history.stepRemoved = 1;
  history.status = history.limit ? 3 : 4;
  history.transactions.Commit(1, transaction);
}

void MakeRoomFor(LYRUndoRequest* newest) {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  const int droppable = history.undo.CountPurgeable();
  if (droppable && droppable == history.limit) {
    LimitReached();
  } else if (droppable > history.limit && history.limit) {
    while (history.undo.CountPurgeable() > history.limit) DropOldest();
  } else if (droppable > history.limit) {  // no step is kept but the last one, in the first slot
    while (history.undo.GetCount() > 1) DropOldest();
    if (const int slot = history.undo.Find(newest); slot > 0) newest->InStack(history.undo.Push(history.undo.Take(slot)));
    history.stepRemoved = 1;
    history.status = 4;
  } else if (history.undo.GetCount() <= history.limit) {
    return;
  }
  AnnounceStatus();
}

// While an undo runs, its step must not go: the flag asks for it afterwards.
template <class N>
void DeleteAll(bool& waits, LYRUndoRequest* (*unstack)()) {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  if (!history.Serves()) return;
  waits = history.mode == LYRAfrUndoRuns;
  if (waits) return;
  while (LYRUndoRequest* step = unstack()) {
    const int transaction = step->GetFirstTransaction();
    step->Release();
    Manager::DeleteTransaction(transaction);
  }
  LYRAnnounceUndo<N>();
}

template <class T>
T* FindLast() {
  const LYRUndoHistory& history = LYRUndoHistory::Get();
  for (int slot = history.undo.GetSlotCount() - 1; history.Serves() && slot >= 0; --slot) {
    if (T* step = LYRSysDynamicCast<T>(history.undo.Get(slot))) return step;
  }
  return nullptr;
}

}  // namespace

// Looking at them

LYRUndoRequest* Manager::GetUndoByNum(int slot) {
  const LYRUndoHistory& history = LYRUndoHistory::Get();
  return history.Serves() ? history.undo.Get(slot) : nullptr;
}
LYRUndoRequest* Manager::GetRedoByNum(int slot) {
  const LYRUndoHistory& history = LYRUndoHistory::Get();
  return history.Serves() ? history.redo.Get(slot) : nullptr;
}
int Manager::GetUndoNumber(const LYRUndoRequest* step) {
  const LYRUndoHistory& history = LYRUndoHistory::Get();
  return history.Serves() && step ? history.undo.Find(step) : -1;
}
int Manager::GetRedoNumber(const LYRUndoRequest* step) {
  const LYRUndoHistory& history = LYRUndoHistory::Get();
  return history.Serves() && step ? history.redo.Find(step) : -1;
}

LYRUndoRequest* Manager::GetLastUndoRequest() { return GetUndoByNum(LYRUndoHistory::Get().undo.GetSlotCount() - 1); }
LYRUndoRequest* Manager::GetLastRedoRequest() { return GetRedoByNum(LYRUndoHistory::Get().redo.GetSlotCount() - 1); }

LYRUndoRequest* Manager::GetPenultimateUndoRequest() {
  int slot = LYRUndoHistory::Get().undo.GetSlotCount() - 2;
  while (slot >= 0 && !GetUndoByNum(slot)) --slot;
  return GetUndoByNum(slot);
}

LYRUndoRequest* Manager::GetLastUndoCommand() { return FindLast<LYRUndoCommand>(); }
LYRActiveObjectUndo* Manager::GetLastActiveObjectUndo() { return FindLast<LYRActiveObjectUndo>(); }
bool Manager::HadSteps() { return LYRUndoHistory::Get().hadSteps; }
int Manager::GetUndoCount() { return LYRUndoHistory::Get().undo.GetCount(); }

LYRUnicodeString Manager::GetUndoTitle() {
  const LYRUndoRequest* step = GetLastUndoRequest();
  return step ? step->GetUndoTitle() : LYRUnicodeString();
}
LYRUnicodeString Manager::GetRedoTitle() {
  const LYRUndoRequest* step = GetLastRedoRequest();
  return step ? step->GetRedoTitle() : LYRUnicodeString();
}

// Putting them in and taking them out

void Manager::StackUndo(LYRUndoRequest* step) {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  if (!history.Serves()) return;
  const LYRHandle<LYRUndoRequest> alive(step);
  history.hadSteps = true;
  step->InStack(history.undo.Push(step));
  if (!history.infinite && history.undo.GetCount() >= history.limit) MakeRoomFor(step);
  LYRAnnounceUndo<LYRStackUndoNotif>(step);
}

void Manager::StackRedo(LYRUndoRequest* step) {
  step->InRedoStack(LYRUndoHistory::Get().redo.Push(step));
  LYRAnnounceUndo<LYRStackRedoNotif>();
}

LYRUndoRequest* Manager::UnstackUndo() {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  LYRUndoRequest* step = history.Serves() ? history.undo.TakeLast() : nullptr;
  if (!step) return nullptr;
  step->ResetNumInStack();
  LYRAnnounceUndo<LYRUnstackUndoNotif>(step);
  return step;
}

LYRUndoRequest* Manager::UnstackRedo() {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  LYRUndoRequest* step = history.Serves() ? history.redo.TakeLast() : nullptr;
  if (!step) return nullptr;
  Statistics::UnstackRedo(step->GetUndoTitle());
  step->ResetNumInRedoStack();
  LYRAnnounceUndo<LYRUnstackRedoNotif>();
  return step;
}

LYRUndoRequest* Manager::RemoveUndo(int slot) {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  LYRUndoRequest* step = history.Serves() ? history.undo.Take(slot) : nullptr;
  if (!step) return nullptr;
  Statistics::RemoveUndo(step->GetUndoTitle());
  LYRAnnounceUndo<LYRUnstackUndoNotif>(step);
  return step;
}

LYRUndoRequest* Manager::RemoveRedo(int slot) {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  LYRUndoRequest* step = history.Serves() ? history.redo.Take(slot) : nullptr;
  if (!step) return nullptr;
  Statistics::RemoveRedo(step->GetUndoTitle());
  LYRAnnounceUndo<LYRUnstackRedoNotif>();
  return step;
}

void Manager::DeleteAllUndo() {
  Statistics::DeleteAllUndo();
  DeleteAll<LYRDeleteAllUndoNotif>(LYRUndoHistory::Get().undoClearingWaits, &UnstackUndo);
}

void Manager::DeleteAllRedo() {
  Statistics::DeleteAllRedo();
  DeleteAll<LYRDeleteAllRedoNotif>(LYRUndoHistory::Get().redoClearingWaits, &UnstackRedo);
}

void Manager::Empty() {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  if (!history.Serves()) return;
  Statistics::Empty();
  history.flushedWithoutSave = !history.saved;
  if (std::exchange(history.saved, false)) history.stepRemoved = 0;
  history.status = history.limit ? 0 : 4;
  AnnounceStatus();
  while (LYRUndoRequest* step = history.undo.TakeLast()) {
    step->ResetNumInStack();
    step->Release();
  }
  while (LYRUndoRequest* step = history.redo.TakeLast()) {
    step->ResetNumInRedoStack();
    step->Release();
  }
  history.transactions.Empty();
  LYRAnnounceUndo<LYRDeleteAllUndoNotif>();
  LYRAnnounceUndo<LYRDeleteAllRedoNotif>();
}

// How many are kept

int Manager::GetCmdUndoMax() { return LYRUndoHistory::Get().limit; }
void Manager::SetCmdUndoMax(int limit, unsigned char apply) {
  LYRUndoHistory::Get().limit = std::max(limit, 0);
  if (apply) CheckStackSize();
}
void Manager::SetStackFullWarningRequestedByUser(int warning) { LYRUndoHistory::Get().warning = warning; }

HRESULT Manager::EnableInfiniteStack() {
  LYRUndoHistory::Get().infinite = true;
  return S_OK;
}
HRESULT Manager::DisableInfiniteStack() {
  LYRUndoHistory::Get().infinite = false;
  return S_OK;
}

void Manager::PurgeableChanged() { LYRUndoHistory::Get().undo.PurgeableChanged(); }

void Manager::CheckStackSize() {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  const int droppable = history.undo.CountPurgeable();
  if (droppable && droppable == history.limit) {
    LimitReached();
  } else if (droppable > history.limit) {
    while (history.undo.CountPurgeable() > history.limit) DropOldest();
  } else {
    history.status = droppable ? 1 : 0;
  }
  DumpHistory();
  AnnounceStatus();
}

void Manager::FlushPurgeableUndoSteps() {
  Statistics::StartUndoStepsFlush();
  {
    const LYRScopedValue none(LYRUndoHistory::Get().limit, 0);
    CheckStackSize();
  }
  CheckStackSize();
  Statistics::EndUndoStepsFlush();
}

// What the user sees of them

void Manager::HideUndoStack(const LYRBaseUnknown* who) {
  std::vector<LYRUndoHistory::HiddenSteps>& hidden = LYRUndoHistory::Get().hidden;
  std::erase_if(hidden, [who](const auto& steps) { return steps.who == who; });
  hidden.push_back({who, GetLastUndoRequest()});
  LYRAnnounceUndo<LYRChangeDoAvailabilityNotif>();
}

void Manager::ShowUndoStack(const LYRBaseUnknown* who) {
  std::erase_if(LYRUndoHistory::Get().hidden, [who](const auto& steps) { return steps.who == who; });
  LYRAnnounceUndo<LYRChangeDoAvailabilityNotif>();
}

LYRUndoRequest* Manager::GetFirstHiddenUndo() {
  LYRUndoRequest* latest = nullptr;
  for (const LYRUndoHistory::HiddenSteps& steps : LYRUndoHistory::Get().hidden) {
    if (GetUndoNumber(steps.last.Get()) > GetUndoNumber(latest)) latest = steps.last.Get();
  }
  return latest;
}

unsigned char Manager::GetAvailability() { return LYRUndoHistory::Get().availability; }
void Manager::SetAvailability(unsigned char available) {
  if (std::exchange(LYRUndoHistory::Get().availability, available) != available) LYRAnnounceUndo<LYRChangeDoAvailabilityNotif>();
}

void Manager::ChangeUndoRedoTitle() {
  if (LYRUndoHistory::Get().Serves()) LYRAnnounceUndo<LYRChangeDoTitleNotif>();
}
