#include "LYREAfrModelUndoRedoManagerForCSO.h"

#include <algorithm>
#include <iterator>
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
  auto copy = LYRNew<LYRSO>();
  const LYRCSO* selection = GetSelection();
  for (int i = 1; i <= selection->GetSize(); ++i) copy->AddElement(selection->GetElement(i), 0);
  return copy;
}

// By value: whoever hears the change may end the transaction that holds it.
void Manager::Restore(LYRHandle<LYRSO> former) {
  LYRCSO* selection = GetSelection();
  if (!former->GetSize()) return selection->Empty(1);
  std::unordered_set<const LYRBaseUnknown*> missing;
  for (int i = 0; i < former->GetSize(); ++i) missing.insert((*former.Get())[i]);
  for (int i = 1; i <= selection->GetSize(); ++i) missing.erase(selection->GetElement(i));
  if (!missing.empty() || former->GetSize() != selection->GetSize()) selection->AddSO(former.Get(), LYRCSO::Replace);
}

// Its transactions

Manager::Transaction* Manager::Find(unsigned transaction, bool undone) {
  const auto found = _transactions.find(transaction);
  return found != _transactions.end() && found->second.undone == undone ? &found->second : nullptr;
}

// What was selected when it ended; now, for the one that is open.
LYRHandle<LYRSO> Manager::GetEnd(unsigned transaction) { return transaction == _last ? Copy() : _transactions[transaction].end; }

int Manager::NewTransaction(OmbUndoRedoContext&, OmbUndoRedoErrorId&) {
  const LYRHandle<LYRSO> now = Copy();
  if (Transaction* open = Find(_last, false)) open->end = now;
  _transactions[++_last].begin = now;
  return int(_last);
}

HRESULT Manager::UndoTransactions(unsigned transaction, unsigned, OmbUndoRedoErrorId&) {
  Transaction* undone = Find(transaction, false);
  if (!undone) return E_FAIL;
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
  if (from >= to) _transactions.erase(_transactions.lower_bound(to), _transactions.upper_bound(from));
  return S_OK;
}

HRESULT Manager::ConcatenateTransactions(unsigned later, unsigned, OmbUndoRedoErrorId&) {
  if (!Find(later, false)) return E_FAIL;
  const auto merged = _transactions.find(later);
  const auto isAlive = [](const auto& entry) { return !entry.second.undone; };
  const auto receiver = std::find_if(std::make_reverse_iterator(merged), _transactions.rend(), isAlive);
  if (receiver != _transactions.rend()) {
    receiver->second.end = GetEnd(later);
    _transactions.erase(merged);
  } else {
    _transactions.erase(_transactions.begin(), std::next(merged));
    if (_transactions.empty()) _last = 0;
  }
  return S_OK;
}

unsigned char Manager::IsEmptyTransaction(unsigned transaction) {
  if (!LYRDiaNoEngine::_EmptyLocalTrans && !LYRAfrUIUndoRedoManager::_EmptyLocalTrans) return 1;
  const auto found = _transactions.find(transaction);
  if (found == _transactions.end()) return 1;
  const LYRHandle<LYRSO> begin = found->second.begin, end = GetEnd(transaction);
  int same = 0;
  while (same < begin->GetSize() && (*begin.Get())[same] == (*end.Get())[same]) ++same;
  return same == begin->GetSize() && same == end->GetSize();
}
