/*
 * Keeps numbered transactions of undo and redo functions for one document. NewTransaction opens
 * one, Record adds steps to it, and the other calls run, merge or drop transactions that Find has
 * approved. _open points to the transaction being recorded, so whatever undoes, merges or deletes
 * that one must also correct the pointer.
 */
#include "LYRModelUndoLog.h"

#include <algorithm>

#include "LYRFirstError.h"
#include "LYROmbUndoRedoController.h"
#include "LYRScopedValue.h"

LYR_DEFINE_EXTENSION(LYRModelUndoLog, LYRIModelUndoRedoManager, "LYRDocument")
LYR_ADAPTER(LYRIModelUndoRedoManager, LYRModelUndoLog)

int LYRModelUndoLog::NewTransaction(OmbUndoRedoContext& /*context*/, OmbUndoRedoErrorId& err) {
  err = OMBUNDO_NO_ERROR;
  // Numbers only grow, so the end is the right place to insert, and the number of a deleted
  // transaction is not given out again.
  _open = &_transactions.try_emplace(_transactions.end(), ++_last)->second;
  return int(_last);
}

void LYRModelUndoLog::Record(std::function<void()> redo, std::function<void()> undo) {
  // With no open transaction the step is dropped, for example after the open one was undone.
  if (_open) _open->steps.push_back({std::move(redo), std::move(undo)});
}

// `undone` is 0 for transactions in effect, 1 for undone ones and -1 for both. The answer is the
// whole range or an empty one, and it is always empty while steps are running, so a step cannot
// start another undo.
LYRModelUndoLog::Range LYRModelUndoLog::Find(unsigned from, unsigned to, int undone) {
  const Range none{_transactions.end(), _transactions.end()};
  const auto [low, high] = std::minmax(from, to);
  const Range range{_transactions.lower_bound(low), _transactions.upper_bound(high)};
  const auto wanted = [undone](const auto& entry) { return undone < 0 || entry.second.undone == (undone == 1); };
  // No number may be absent: from 3 to 5 needs three entries, and if 4 was deleted only two are
  // found.
  const bool whole = size_t(std::distance(range.first, range.second)) == size_t(high - low) + 1;
  return !_running && whole && std::all_of(range.first, range.second, wanted) ? range : none;
}

void LYRModelUndoLog::SetController(LYROmbUndoRedoController* controller) { _controller = controller; }

void LYRModelUndoLog::PurgeHistory() {
  // The purge must come first, or it would take the new transaction with it.
  for (const int type : {OmbPurgeUndoRedoLog, OmbNewTransaction}) {
    LYROmbUndoRedoAction action{type};
    if (_controller) static_cast<LYROmbUndoRedoController*>(_controller.Get())->PerformAction(&action);
  }
}

HRESULT LYRModelUndoLog::UndoTransactions(unsigned from, unsigned to, OmbUndoRedoErrorId& err) {
  err = OMBUNDO_NO_ERROR;
  const Range range = Find(from, to, 0);
  if (range.first == range.second) return E_FAIL;
  const LYRScopedValue running(_running, true);
  LYRFirstError error;
  // Transactions and their steps run from last to first, as each step expects the state that it
  // left behind. An error is kept until all have run.
  for (auto transaction = range.second; transaction != range.first;) {
    --transaction;
    if (&transaction->second == _open) _open = nullptr;
    transaction->second.undone = true;
    auto& steps = transaction->second.steps;
    for (auto step = steps.rbegin(); step != steps.rend(); ++step) error.Try(step->undo);
  }
  error.Throw();
  return S_OK;
}

HRESULT LYRModelUndoLog::RedoTransactions(unsigned from, unsigned to, OmbUndoRedoErrorId& err) {
  err = OMBUNDO_NO_ERROR;
  const Range range = Find(from, to, 1);
  if (range.first == range.second) return E_FAIL;
  const LYRScopedValue running(_running, true);
  LYRFirstError error;
  // Forward, in the order of recording. The transaction is not opened again, so new steps need
  // NewTransaction.
  for (auto transaction = range.first; transaction != range.second; ++transaction) {
    transaction->second.undone = false;
    for (const Step& step : transaction->second.steps) error.Try(step.redo);
  }
  error.Throw();
  return S_OK;
}

HRESULT LYRModelUndoLog::DeleteTransactions(unsigned from, unsigned to, OmbUndoRedoErrorId& err) {
  err = OMBUNDO_NO_ERROR;
  const Range range = Find(from, to, -1);
  if (range.first == range.second) return E_FAIL;
  Transactions forgotten;  // ends last: the functions let go of objects, which may ask the log again
  for (auto transaction = range.first; transaction != range.second;) {
    if (&transaction->second == _open) _open = nullptr;
    // The iterator moves on before its entry is taken out, as it could not be advanced afterwards.
    forgotten.insert(_transactions.extract(transaction++));
  }
  return S_OK;
}

HRESULT LYRModelUndoLog::ConcatenateTransactions(unsigned later, unsigned earlier, OmbUndoRedoErrorId& err) {
  err = OMBUNDO_NO_ERROR;
  const Range end = Find(later, later, 0), begin = Find(earlier, earlier, 0);
  if (later == earlier || end.first == end.second || begin.first == begin.second) return E_FAIL;
  std::vector<Step>& steps = begin.first->second.steps;
  // Merging 4 into 3 puts the steps of 4 behind those of 3, so undo still meets the later ones
  // first.
  std::ranges::move(end.first->second.steps, std::back_inserter(steps));
  // Recording goes on in the merged transaction; the pointer must move before the entry is erased.
  if (_open == &end.first->second) _open = &begin.first->second;
  _transactions.erase(end.first);
  return S_OK;
}

unsigned char LYRModelUndoLog::IsEmptyTransaction(unsigned id) {
  // An unknown number counts as empty.
  const auto found = _transactions.find(id);
  return found == _transactions.end() || found->second.steps.empty();
}
