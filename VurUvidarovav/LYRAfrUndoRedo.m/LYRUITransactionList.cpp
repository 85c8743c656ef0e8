#include "LYRUITransactionList.h"

#include <algorithm>

#include "LYRFirstError.h"

typedef LYRUITransactionList List;

// The entries

// Nearly all calls look for one of the last two entries, in which the user works, or for the first, which the next redo needs.
List::Entries::const_iterator List::Entries::From(int number) const {
  if (empty() || back().number < number) return end();
  if (front().number >= number) return begin();
  if ((*this)[size() - 2].number < number) return end() - 1;
  return std::lower_bound(begin(), end(), number, [](const Entry& entry, int other) { return entry.number < other; });
}

const List::Transaction* List::Entries::Find(int number) const {
  const auto found = From(number);
  return found != end() && found->number == number ? &found->transaction : nullptr;
}

List::Transaction List::Entries::Take(int number) {
  const auto found = From(number);
  if (found == end() || found->number != number) return nullptr;
  const Transaction taken = found->transaction;
  erase(found);
  return taken;
}

int List::Entries::GetBelow(int number) const {
  const auto above = From(number);
  return above == begin() ? 0 : std::prev(above)->number;
}

int List::Open(const LYRAfrUITransaction::Models& models, OmbUndoRedoContext& context, const LYRUnicodeString& title, bool kept) {
  const int number = ++_last;
  _free.push_back({number, std::make_shared<LYRAfrUITransaction>(models, context, title, kept)});
  return number;
}

// Take answers the last reference, so the transaction is destroyed when the list does not hold it any more.
void List::Delete(int number) {
  if (!_free.Take(number)) _redoable.Take(number);
}

void List::Empty() {
  while (const int last = GetBelow(_last + 1)) Delete(last);
  _last = 0;
  ++_set;
}

// Looking up transactions

List::Transaction List::Share(int number) const {
  const Transaction* found = _free.Find(number);
  if (!found) found = _redoable.Find(number);
  return found ? *found : nullptr;
}

LYRAfrUITransaction* List::Find(int number) const { return Share(number).get(); }

int List::GetCurrent() const {
  const auto isAlive = [](const Entry& entry) { return !entry.transaction->IsUndone(); };
  const auto found = std::find_if(_free.rbegin(), _free.rend(), isAlive);
  return found == _free.rend() ? 0 : found->number;
}

int List::GetFirst() const {
  const int first = _free.empty() ? _last + 1 : _free.front().number;
  return _redoable.empty() ? first : std::min(first, _redoable.front().number);
}
int List::GetBelow(int number) const { return std::max(_free.GetBelow(number), _redoable.GetBelow(number)); }
int List::GetFreeBelow(int number) const { return _free.GetBelow(number); }

// Changing transactions

void List::Sort(int number) {
  Transaction sorted = _free.Take(number);
  if (!sorted) sorted = _redoable.Take(number);
  if (!sorted) return;
  Entries& place = sorted->IsUndone() && sorted->IsBusy() ? _redoable : _free;
  place.insert(place.From(number), {number, sorted});
}

void List::Hold(int number) {
  LYRAfrUITransaction* held = Find(number);
  if (!held) return;
  held->Hold();
  if (held->IsUndone()) Sort(number);
}

void List::LetGo(int number) {
  LYRAfrUITransaction* held = Find(number);
  if (!held) return;
  held->LetGo();
  if (held->IsUndone()) Delete(number);
}

// Makes a change after which the transaction may belong into the other one of _free and _redoable: also when it throws an error.
template <class F>
int List::Change(int number, F change) {
  int done = 0;
  LYRFirstError error;
  error.Try([&] { done = change(); });
  Sort(number);
  error.Throw();
  return done;
}

int List::Undo(int number) {
  const Transaction undone = Share(number);
  if (!undone || undone->IsUndone()) return 0;
  const auto isStep = [](const Entry& entry) { return entry.transaction->IsBusy(); };
  const auto next = std::find_if(_free.From(number + 1), _free.cend(), isStep);
  Commit(number + 1, (next == _free.cend() ? _last + 1 : next->number) - 1);
  return Change(number, [&] { return undone->UndoTransaction(); });
}

int List::Redo(int number) {
  const Transaction redone = Share(number);
  return Change(number, [&] { return redone ? redone->RedoTransaction() : 0; });
}

int List::Merge(int number) {
  const int previous = FindPredecessor(number);
  const Transaction merged = _free.Take(number);
  if (!previous) return 0;
  merged->CommitTransaction(*Share(previous));
  return previous;
}

void List::Commit(int from, int to) {
  if (from < 1 || from > to || to > _last) return;
  for (int number = GetFreeBelow(to + 1); number >= from; number = GetFreeBelow(number)) {
    if (Find(number)->IsUndone()) {
      Delete(number);
    } else {
      Merge(number);
    }
  }
}

// The nearest transaction below `number` that is not undone; 0 if an undone one that a step can redo lies between. Other undone
// ones on the way are deleted.
int List::FindPredecessor(int number) {
  for (int previous = GetBelow(number); previous; previous = GetBelow(number)) {
    const LYRAfrUITransaction* candidate = Find(previous);
    if (!candidate->IsUndone()) return previous;
    if (candidate->IsBusy()) return 0;
    Delete(previous);
  }
  return 0;
}

void List::RemoveManager(const LYRIModelUndoRedoManager* model) {
  for (const Entries* entries : {&_free, &_redoable}) {
    for (const Entry& entry : *entries) entry.transaction->RemoveManager(model);
  }
}
