/*
 * Keeps what was selected at the borders of numbered transactions. NewTransaction ends the open
 * one and begins the next with the same copy of the selection; an undo restores the copy from the
 * begin, a redo the one from the end. The number of a transaction is its place in _transactions
 * plus _first, so a forgotten one stays as a gap until it reaches the front.
 */
#include "LYREAfrModelUndoRedoManagerForCSO.h"

#include <algorithm>
#include <unordered_set>

#include "LYRAfrUIUndoRedoManager.h"
#include "LYRCSO.h"
#include "LYRDiaNoEngine.h"

typedef LYREAfrModelUndoRedoManagerForCSO Manager;

LYR_DEFINE_EXTENSION(LYREAfrModelUndoRedoManagerForCSO, LYRIModelUndoRedoManager, "LYRCSO")
LYR_ADAPTER(LYRIModelUndoRedoManager, LYREAfrModelUndoRedoManagerForCSO)

// The selection

LYRCSO* Manager::GetSelection() { return LYRSysDynamicCast<LYRCSO>(GetImpl(0)); }

LYRHandle<LYRSO> Manager::Copy() {
  // An empty selection is always answered with the shared _nothing, so a null handle can mean "no
  // begin" or "no end".
  const LYRCSO* selection = GetSelection();
  if (!selection->GetSize()) return _nothing;
  auto copy = LYRNew<LYRSO>();
  for (int i = 1; i <= selection->GetSize(); ++i) copy->AddElement(selection->GetElement(i), 0);
  return copy;
}

// `former` comes by value: a subscriber that hears of the change may end the transaction that holds it.
void Manager::Restore(LYRHandle<LYRSO> former) {
  LYRCSO* selection = GetSelection();
  if (!former->GetSize()) return selection->Empty(1);
  // The order does not matter here. Former {A, B} against selected {B, A} leaves nothing missing
  // and the sizes agree, so nobody is notified. Against {A, B, C} nothing is missing either, but
  // the sizes 2 and 3 differ, and the selection is replaced.
  std::unordered_set<const LYRBaseUnknown*> missing;
  for (int i = 0; i < former->GetSize(); ++i) missing.insert((*former.Get())[i]);
  for (int i = 1; i <= selection->GetSize(); ++i) missing.erase(selection->GetElement(i));
  if (!missing.empty() || former->GetSize() != selection->GetSize()) selection->AddSO(former.Get(), LYRCSO::Replace);
}

// The transactions of the selection

Manager::Transaction* Manager::Find(unsigned transaction) {
  const size_t place = transaction - _first;  // for a number below _first this wraps around, to a very large one
  return place < _transactions.size() && _transactions[place].begin ? &_transactions[place] : nullptr;
}

Manager::Transaction* Manager::Find(unsigned transaction, bool undone) {
  Transaction* found = Find(transaction);
  return found && found->undone == undone ? found : nullptr;
}

void Manager::Forget(unsigned transaction) {
  if (Transaction* found = Find(transaction)) *found = {};
  // Only gaps at the front are removed, so that the other numbers stay valid. With 3, 4 and 5
  // held, forgetting 4 leaves a gap; forgetting 3 then removes both, and _first becomes 5.
  for (; !_transactions.empty() && !_transactions.front().begin; ++_first) _transactions.pop_front();
}

unsigned Manager::GetLast() const { return _first + unsigned(_transactions.size()) - 1; }

// What was selected when the transaction ended. For the last one, which is open: what is selected now.
LYRHandle<LYRSO> Manager::GetEnd(unsigned transaction) { return transaction == GetLast() ? Copy() : Find(transaction)->end; }

int Manager::NewTransaction(OmbUndoRedoContext&, OmbUndoRedoErrorId&) {
  const LYRHandle<LYRSO> now = Copy();
  // An undone transaction keeps the end that UndoTransactions gave it, for a redo needs it.
  if (Transaction* open = Find(GetLast(), false)) open->end = now;
  _transactions.push_back({now, nullptr});
  return int(GetLast());
}

HRESULT Manager::UndoTransactions(unsigned transaction, unsigned, OmbUndoRedoErrorId&) {
  Transaction* undone = Find(transaction, false);
  if (!undone) return E_FAIL;
  // Has to come before Restore: for the open transaction, GetEnd copies the present selection,
  // which Restore changes.
  undone->end = GetEnd(transaction);
  undone->undone = true;
  Restore(undone->begin);
  return S_OK;
}

HRESULT Manager::RedoTransactions(unsigned transaction, unsigned, OmbUndoRedoErrorId&) {
  Transaction* redone = Find(transaction, true);
  if (!redone) return E_FAIL;
  redone->undone = false;
  Restore(redone->end);
  return S_OK;
}

HRESULT Manager::DeleteTransactions(unsigned from, unsigned to, OmbUndoRedoErrorId&) {
  // Runs downwards, so `from` is the higher number. _first is at least 1 and so is the lower
  // limit, which stops the unsigned counter before it could pass 0. Forget may raise _first, so
  // the limit is computed anew each time.
  for (unsigned transaction = std::min(from, GetLast()); transaction >= std::max(to, _first); --transaction) Forget(transaction);
  return S_OK;
}

HRESULT Manager::ConcatenateTransactions(unsigned later, unsigned, OmbUndoRedoErrorId&) {
  if (!Find(later, false)) return E_FAIL;
  unsigned earlier = later - 1;
  while (earlier >= _first && !Find(earlier, false)) --earlier;
  // If `later` was open, its end is the present selection. Its gap stays at the back, so the
  // receiver does not become the open transaction again and keeps this end.
  if (Transaction* receiver = Find(earlier)) receiver->end = GetEnd(later);
  Forget(later);
  return S_OK;
}

unsigned char Manager::IsEmptyTransaction(unsigned transaction) {
  if (!LYRDiaNoEngine::_EmptyLocalTrans && !LYRAfrUIUndoRedoManager::_EmptyLocalTrans) return 1;
  const Transaction* found = Find(transaction);
  if (!found) return 1;
  const LYRHandle<LYRSO> begin = found->begin, end = GetEnd(transaction);
  int same = 0;
  while (same < begin->GetSize() && (*begin.Get())[same] == (*end.Get())[same]) ++same;
  // Unlike in Restore, the order counts: {A, B} against {B, A} stops with same at 0, so the
  // transaction is not empty.
  return same == begin->GetSize() && same == end->GetSize();
}
