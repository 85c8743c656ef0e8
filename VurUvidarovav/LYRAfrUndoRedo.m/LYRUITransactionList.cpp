#include "LYRUITransactionList.h"

#include <algorithm>

int LYRUITransactionList::Open(const LYRAfrUITransaction::Models& models, OmbUndoRedoContext& context,
                               const LYRUnicodeString& title, bool kept) {
  const int number = ++_last;
  const auto opened = std::make_shared<LYRAfrUITransaction>(models, context, title, kept);
  if (const Transaction former = _latest.lock()) former->EndsHere();
  _latest = opened;
  _all[number] = opened;
  _free.insert(number);
  return number;
}

void LYRUITransactionList::Delete(int number) {
  const Transaction ended = Find(number);  // goes when it is not in the list any more
  _all.erase(number);
  _free.erase(number);
}

void LYRUITransactionList::Empty() {
  while (!_all.empty()) Delete(_all.rbegin()->first);
  _last = 0;
  ++_set;
}

// Looking up

LYRUITransactionList::Transaction LYRUITransactionList::Find(int number) const {
  const auto found = _all.find(number);
  return found == _all.end() ? nullptr : found->second;
}

int LYRUITransactionList::GetCurrent() const {
  const auto isAlive = [this](int number) { return !Find(number)->IsUndone(); };
  const auto found = std::find_if(_free.rbegin(), _free.rend(), isAlive);
  return found == _free.rend() ? 0 : *found;
}

int LYRUITransactionList::GetBelow(int number) const {
  const auto above = _all.lower_bound(number);
  return above == _all.begin() ? 0 : std::prev(above)->first;
}

int LYRUITransactionList::GetFreeBelow(int number) const {
  const auto above = _free.lower_bound(number);
  return above == _free.begin() ? 0 : *std::prev(above);
}

// Changing them

void LYRUITransactionList::Sort(int number, const LYRAfrUITransaction& transaction) {
  if (transaction.IsUndone() && transaction.IsBusy()) {
    _free.erase(number);
  } else {
    _free.insert(number);
  }
}

void LYRUITransactionList::Hold(int number) {
  const Transaction held = Find(number);
  if (!held) return;
  held->Hold();
  Sort(number, *held);
}

void LYRUITransactionList::LetGo(int number) {
  const Transaction held = Find(number);
  if (!held) return;
  held->LetGo();
  if (held->IsUndone()) Delete(number);
}

int LYRUITransactionList::Undo(int number) {
  const Transaction undone = Find(number);
  if (!undone || undone->IsUndone()) return 0;
  const auto isStep = [this](int other) { return Find(other)->IsBusy(); };
  const auto next = std::find_if(_free.upper_bound(number), _free.end(), isStep);
  Commit(number + 1, (next == _free.end() ? _last + 1 : *next) - 1);
  if (_latest.lock() == undone) _latest.reset();
  const int done = undone->UndoTransaction();
  if (Find(number) == undone) Sort(number, *undone);
  return done;
}

int LYRUITransactionList::Redo(int number) {
  const Transaction redone = Find(number);
  const int done = redone ? redone->RedoTransaction() : 0;
  if (done && Find(number) == redone) Sort(number, *redone);
  return done;
}

void LYRUITransactionList::Commit(int from, int to) {
  if (from < 1 || from > to || to > _last) return;
  for (int number = GetBelow(to + 1); number >= from;) {
    const Transaction merged = Find(number);
    if (merged->IsUndone()) {
      if (merged->IsBusy()) return;
      Delete(number);
      number = GetBelow(number);
      continue;
    }
    const int previous = FindPredecessor(number);
    if (!previous) return Delete(number);
    merged->CommitTransaction(*Find(previous));
    if (_latest.lock() == merged) _latest = Find(previous);
    Delete(number);
    number = previous;
  }
}

// The next one below that is not undone. Those that are and that nobody can redo end on the way; one that a step can redo ends
// the search.
int LYRUITransactionList::FindPredecessor(int number) {
  for (int previous = GetBelow(number); previous; previous = GetBelow(number)) {
    const Transaction candidate = Find(previous);
    if (!candidate->IsUndone()) return previous;
    if (candidate->IsBusy()) return 0;
    Delete(previous);
  }
  return 0;
}

void LYRUITransactionList::RemoveManager(const LYRIModelUndoRedoManager* model) {
  for (const auto& [number, transaction] : _all) transaction->RemoveManager(model);
}
