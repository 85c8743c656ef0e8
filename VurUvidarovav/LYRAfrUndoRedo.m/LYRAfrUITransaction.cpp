/*
 * Groups one transaction from each model into a single undoable unit. The constructor opens them
 * and keeps their ids in _parts; undo and redo flip _undone and pass each id to its model.
 * CommitTransaction moves the parts into an earlier transaction, and the destructor deletes from
 * the models what _parts still holds. Error ids that the models report go to
 * LYRAfrUIUndoRedoManager::PushError.
 */
#include "LYRAfrUITransaction.h"

#include <algorithm>

#include "LYRAfrTraces.h"
#include "LYRAfrUIUndoRedoManager.h"
#include "LYREnvironment.h"
#include "LYRFirstError.h"
#include "LYRProcess.h"
#include "LYRScopedValue.h"

namespace {

// Calls one operation of a model and hands on the error that it reports. The answers of these operations say nothing.
template <class... Arguments, class... Values>
void Call(LYRIModelUndoRedoManager* model, HRESULT (LYRIModelUndoRedoManager::*operation)(Arguments...), Values... values) {
  OmbUndoRedoErrorId error = OMBUNDO_NO_ERROR;
  (model->*operation)(values..., error);
  if (error) LYRAfrUIUndoRedoManager::PushError(error);
}

// A process that ends by an error leaves the models alone; test runs with a cache of their own do not.
bool MayDelete() {
  int code = 0;
  LYRGetExitCode(code);
  // Exit code 0 permits deletion; with any other code both variables must be set.
  return !code || (LYRGetEnv("KMR_PWV_IN") && LYRGetEnv("MC_CACHE"));
}

}  // namespace

LYRAfrUITransaction::LYRAfrUITransaction(const Models& models, OmbUndoRedoContext& context, const LYRUnicodeString& title,
                                         bool kept)
    : _title(title), _kept(kept) {
  for (const LYRIModelUndoRedoManager_var& model : models) {
    OmbUndoRedoErrorId error = OMBUNDO_NO_ERROR;
    const int id = model->NewTransaction(context, error);
    if (error) LYRAfrUIUndoRedoManager::PushError(error);
    // Only positive ids count as transactions, which leaves 0 free as "none" in
    // GetModelTransaction. A model that gives no id is taken out of the undo management.
    if (id > 0) {
      _parts.push_back({model, id});
    } else {
      LYRAfrUIUndoRedoManager::RemoveFromUndoRedoManagement(model.Get());
    }
  }
}

LYRAfrUITransaction::~LYRAfrUITransaction() {
  if (_parts.empty() || !MayDelete()) return;
  for (const Part& part : _parts) Call(part.model.Get(), &LYRIModelUndoRedoManager::DeleteTransactions, part.id, part.id);
}

int LYRAfrUITransaction::GetModelTransaction(const LYRIModelUndoRedoManager* model) const {
  const auto found = std::find_if(_parts.begin(), _parts.end(), [model](const Part& part) { return part.model == model; });
  return found == _parts.end() ? 0 : found->id;
}

int LYRAfrUITransaction::IsEmpty() const {
  // Without parts this is true, as all_of is for an empty range.
  return std::all_of(_parts.begin(), _parts.end(),
                     [](const Part& part) { return part.model->IsEmptyTransaction(unsigned(part.id)); });
}

int LYRAfrUITransaction::IsUsable(const Models& models) const {
  if (_undone || IsBusy() || _lostModel) return 0;
  if (_parts.empty()) return 1;
  const auto same = [](const Part& part, const LYRIModelUndoRedoManager_var& model) { return part.model == model; };
  // The models must be the same in the same order: parts for A and B do not fit the models B and
  // A, nor A alone.
  if (!std::equal(_parts.begin(), _parts.end(), models.begin(), models.end(), same)) return 0;
  const LYRScopedValue<unsigned char> local(LYRAfrUIUndoRedoManager::_EmptyLocalTrans, 1);
  return IsEmpty();
}

void LYRAfrUITransaction::RemoveManager(const LYRIModelUndoRedoManager* model) {
  // A transaction that has lost a model is never usable again, even if the remaining parts match.
  if (std::erase_if(_parts, [model](const Part& part) { return part.model == model; })) _lostModel = true;
}

void LYRAfrUITransaction::CallAll(HRESULT (LYRIModelUndoRedoManager::*operation)(unsigned, unsigned, OmbUndoRedoErrorId&)) {
  const std::vector<Part> parts = _parts;  // a model may withdraw while it works
  LYRFirstError error;
  // Each model gets its turn even if an earlier one throws; the error is thrown on after the loop,
  // so that the models do not end up half undone.
  for (const Part& part : parts) error.Try([&] { Call(part.model.Get(), operation, part.id, part.id); });
  error.Throw();
}

int LYRAfrUITransaction::UndoTransaction() {
  if (_undone) return 0;
  // Set before the models are called: a nested call of UndoTransaction returns 0 instead of
  // undoing twice.
  _undone = true;
  CallAll(&LYRIModelUndoRedoManager::UndoTransactions);
  return 1;
}

int LYRAfrUITransaction::RedoTransaction() {
  if (!_undone) return 0;
  _undone = false;
  CallAll(&LYRIModelUndoRedoManager::RedoTransactions);
  return 1;
}

void LYRAfrUITransaction::CommitTransaction(LYRAfrUITransaction& previous) {
  const std::vector<Part> parts = std::move(_parts);
  // Emptied, so that the destructor does not delete transactions that now belong to the previous
  // one.
  _parts.clear();
  for (const Part& part : parts) {
    // If previous holds 3 for model A, and this one holds 7 for A and 4 for B, then 7 is
    // concatenated with 3, while B's 4 moves over as it is.
    const int earlier = previous.GetModelTransaction(part.model.Get());
    if (!earlier) {
      previous._parts.push_back(part);
      continue;
    }
    OmbUndoRedoErrorId error = OMBUNDO_NO_ERROR;
    part.model->ConcatenateTransactions(unsigned(part.id), unsigned(earlier), error);
    if (!error) continue;
    LYRAfrUIUndoRedoManager::PushError(error);
    // The part is no longer in _parts, so it must be deleted here; the destructor would not find
    // it.
    Call(part.model.Get(), &LYRIModelUndoRedoManager::DeleteTransactions, part.id, part.id);
  }
}

void LYRAfrUITransaction::Hold() {
  ++_holds;
  _everHeld = true;
}

void LYRAfrUITransaction::Dump(int number) const {
  // An undone transaction shows as Aborted while busy, else as Died; one that is not undone shows
  // as Busy or as dots.
  const char* state = _undone ? (IsBusy() ? ".Aborted" : ".Died...") : IsBusy() ? ".Busy..." : "........";
  LYRAfrUndoTrace.Print(" %4d %s %s %s%s\n", number, state, IsEmpty() ? "Empty" : "Dirty", _kept ? "KEEP " : "",
                        _title.ConvertToChar());
}
