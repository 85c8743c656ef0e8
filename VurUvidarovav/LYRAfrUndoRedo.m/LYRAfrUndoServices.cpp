/*
 * Offers the undo history as free functions that answer an HRESULT and hand values out through
 * reference arguments. Many only forward to History by way of three helpers: one stores a value,
 * one runs a call without arguments, one turns a truth value into S_OK or S_FALSE. Others add
 * rules of their own, such as checks of transaction numbers, a new transaction after an undo, and
 * the handling of model errors in a fixed order. S_FALSE counts as success for SUCCEEDED, so
 * callers that want yes or no must compare with S_OK.
 */
#include "LYRAfrUndoServices.h"

#include "LYRAfrUIUndoRedoManager.h"
#include "LYRUndoBoxes.h"
#include "LYRUndoRequest.h"
#include "LYRUndoState.h"

namespace {

// T is deduced from both arguments, so their types must match exactly: an unsigned char `out` with
// a bool value does not compile.
template <class T>
HRESULT Answer(T& out, T value) {
  out = value;
  return S_OK;
}
HRESULT Done(void (*operation)()) {
  operation();
  return S_OK;
}
HRESULT YesOrNo(bool yes) { return yes ? S_OK : S_FALSE; }

}  // namespace

// Undo and redo

HRESULT LYRAfrExecuteUndo(unsigned char clean, unsigned char keepRedo) {
  History::ExecuteUndo(clean, keepRedo);
  return S_OK;
}
HRESULT LYRAfrExecuteRedo() { return Done(&History::ExecuteRedo); }
// The HRESULT is S_OK either way; the answer is in `requested`.
HRESULT LYRAfrIsUndoRequested(unsigned char& requested) { return Answer(requested, History::IsUndoPending()); }
HRESULT LYRAfrIsRedoRequested(unsigned char& requested) { return Answer(requested, History::IsRedoPending()); }
// Here the HRESULT itself is the answer.
HRESULT LYRAfrUndoPerformedSinceLastIdle() { return YesOrNo(History::IsUndoPerformedSinceLastIdle()); }
HRESULT LYRAfrGetUndoRedoMode(LYRAfrUndoRedoMode& mode) { return Answer(mode, History::GetUndoRedoMode()); }
HRESULT LYRAfrGetUndoTempCommand(LYRUndoTempCommand*& command) {
  command = History::GetUndoTempCommand();
  return YesOrNo(command);
}

// Steps

HRESULT LYRAfrGetLastUndoRequest(LYRUndoRequest*& request) { return Answer(request, History::GetLastUndoRequest()); }
HRESULT LYRAfrGetLastRedoRequest(LYRUndoRequest*& request) { return Answer(request, History::GetLastRedoRequest()); }
HRESULT LYRAfrGetPenultimateUndoRequest(LYRUndoRequest*& request) {
  return Answer(request, History::GetPenultimateUndoRequest());
}
HRESULT LYRAfrGetLastUndoCommand(LYRUndoRequest*& request) { return Answer(request, History::GetLastUndoCommand()); }
HRESULT LYRAfrGetUndoRequest(int slot, LYRUndoRequest*& request) {
  request = History::GetUndoByNum(slot);
  return request ? S_OK : E_FAIL;
}
// Not a bound for slots: with steps in slots 0 and 2 and slot 1 empty, the count is 2, yet slot 2
// is in use.
HRESULT LYRAfrGetUndoRequestCount(int& count) { return Answer(count, History::GetUndoCount()); }
HRESULT LYRAfrGetUndoRequestIndex(LYRUndoRequest* request, int& slot) {
  // Is -1 when the call fails.
  slot = History::GetUndoNumber(request);
  return slot >= 0 ? S_OK : E_FAIL;
}
// Adopt takes over the reference that UnstackUndo hands out and releases it at the end of the
// statement. The changes of the step stay. S_FALSE: there was no step.
HRESULT LYRAfrDeleteLastUndo() { return YesOrNo(bool(LYRHandle<LYRUndoRequest>::Adopt(History::UnstackUndo()))); }
HRESULT LYRAfrEmptyUndoStack() { return Done(&History::DeleteAllUndo); }
HRESULT LYRAfrEmptyRedoStack() { return Done(&History::DeleteAllRedo); }
// Forgets the transactions, too, and opens none: the caller has to do that next.
HRESULT LYRAfrEmptyUndoRedoStacks() { return Done(&History::Empty); }

// How many steps are kept, and whether the user may undo

HRESULT LYRAfrCheckUIUndoStackSize() { return Done(&History::CheckStackSize); }
HRESULT LYRAfrFlushPurgeableUndoSteps() { return Done(&History::FlushPurgeableUndoSteps); }
HRESULT LYRAfrEnableInfiniteStack() { return History::EnableInfiniteStack(); }
HRESULT LYRAfrDisableInfiniteStack() { return History::DisableInfiniteStack(); }
HRESULT LYRAfrGetUIUndoStackCapacity(int& limit) { return Answer(limit, History::GetCmdUndoMax()); }
HRESULT LYRAfrSetUIUndoStackCapacity(int limit, unsigned char apply) {
  History::SetCmdUndoMax(limit, apply);
  return S_OK;
}
HRESULT LYRAfrHideUndoStack(const LYRBaseUnknown* who) {
  History::HideUndoStack(who);
  return S_OK;
}
HRESULT LYRAfrShowUndoStack(const LYRBaseUnknown* who) {
  History::ShowUndoStack(who);
  return S_OK;
}
HRESULT LYRAfrGetUndoAvailability(unsigned char& available) { return Answer(available, History::GetAvailability()); }
HRESULT LYRAfrSetUndoAvailability(unsigned char available) {
  History::SetAvailability(available);
  return S_OK;
}

// Transactions

HRESULT LYRAfrNewTransaction(const LYRUnicodeString& title, OmbUndoRedoContext& context, unsigned char forced,
                             unsigned char checkErrors, int& transaction) {
  // S_OK even if no model takes part; `transaction` is 0 then.
  return Answer(transaction, History::NewTransaction(title, context, forced, checkErrors));
}
HRESULT LYRAfrNewTransaction(const LYRUnicodeString& title, int& transaction) {
  OmbUndoRedoContext context;
  // The short form is always forced, so it does not settle for an empty last transaction, and it
  // checks for errors.
  return LYRAfrNewTransaction(title, context, 1, 1, transaction);
}
HRESULT LYRAfrGetCurrentTransaction(int& transaction) { return Answer(transaction, History::GetCurrentTransaction()); }
HRESULT LYRAfrGetCurrentTransaction(LYRIModelUndoRedoManager* model, int& transaction) {
  // Without a model, `transaction` keeps the value that it had.
  return model ? Answer(transaction, History::GetCurrentTransaction(model)) : S_FALSE;
}
HRESULT LYRAfrGetCurrentTransactionSet(int& set) { return Answer(set, History::GetCurrentTransactionSet()); }
HRESULT LYRAfrCommitTransaction(int transaction) {
  if (transaction < 1) return E_FAIL;
  // The range is this one transaction: 5 is merged into the one before it.
  History::CommitTransaction(transaction, transaction);
  return S_OK;
}
HRESULT LYRAfrMergeTransactions(int first, int last) {
  if (first < 1 || last <= first) return E_FAIL;
  // CommitTransaction merges into the one before its range, so the range begins after `first`:
  // with 3 and 6, transactions 4 to 6 go into 3. Equal numbers are refused, as nothing would be
  // left to merge.
  History::CommitTransaction(first + 1, last);
  return S_OK;
}
HRESULT LYRAfrUndoTransaction(int transaction) {
  // Opens nothing if nothing was undone, or while an undo or redo runs. The answer is S_OK in each
  // case, so a caller cannot tell whether the transaction was undone.
  if (!History::UndoTransaction(transaction) || History::GetUndoRedoMode()) return S_OK;
  // Without an open transaction, documents would forget how to undo the next change.
  OmbUndoRedoContext context;
  History::NewTransaction("LYRAfrUndoTransaction", context, 0, 1);
  return S_OK;
}
HRESULT LYRAfrRedoTransaction(int transaction) {
  History::RedoTransaction(transaction);
  return S_OK;
}
HRESULT LYRAfrSetBusyTransaction(int transaction) {
  History::SetBusyTransaction(transaction);
  return S_OK;
}
HRESULT LYRAfrIsAliveTransaction(int transaction) { return YesOrNo(History::IsAliveTransaction(transaction)); }
HRESULT LYRAfrIsAvailableTransaction(int transaction) { return YesOrNo(History::IsAvailableTransaction(transaction)); }
HRESULT LYRAfrIsEmptyTransaction(int transaction) { return YesOrNo(History::IsEmptyTransaction(transaction)); }
HRESULT LYRAfrIsEmptyLocalTransaction(int transaction) { return YesOrNo(History::IsEmptyLocalTransaction(transaction)); }
HRESULT LYRAfrEnableNewTransaction() { return Done(&History::EnableNewTransaction); }
HRESULT LYRAfrDisableNewTransaction() { return Done(&History::DisableNewTransaction); }
// S_FALSE: the user has refused, or an undo or redo runs.
HRESULT LYRAfrLockUndoRedoTransactions(unsigned char confirm) { return YesOrNo(History::LockTransactions(confirm)); }
HRESULT LYRAfrUnlockUndoRedoTransactions() { return Done(&History::UnlockTransactions); }
HRESULT LYRAfrIsUndoRedoLocked(unsigned char& locked) { return Answer(locked, History::IsLocked()); }

// Errors

HRESULT LYRAfrManageUndoErrorCaught(LYRError* errorOrNull) {
  History::ManageUndoErrorCaught(errorOrNull);
  return S_OK;
}
HRESULT LYRAfrManageRedoErrorCaught(LYRError* errorOrNull) {
  History::ManageRedoErrorCaught(errorOrNull);
  return S_OK;
}
HRESULT LYRAfrPullUndoRedoError(OmbUndoRedoErrorId& error) { return Answer(error, History::PullError()); }

// `error` is only an output: the value passed in is overwritten. S_OK means that there was no
// error, S_FALSE that one was found and shown.
HRESULT LYRAfrManageUndoRedoError(OmbUndoRedoErrorId& error) {
  OmbUndoRedoContext context;
  // checkErrors is 0, so that NewTransaction leaves an irreversible error to the code below.
  History::NewTransaction("LYRAfrCheckAndRaiseUndoErrors before Pull", context, 1, 0);
  LYRAfrPullUndoRedoError(error);
  if (!error) return S_OK;
  int transaction = 0;
  // After an irreversible error the older steps cannot be relied on to undo, so they go before the
  // box appears.
  if (error == OMBUNDO_IRREVERSIBLE_OPERATION || error == OMBUNDO_IRREVERSIBLE_EDITABILITY_ERROR) History::Empty();
  if (error == OMBUNDO_IRREVERSIBLE_OPERATION) {
    // The error has been pulled above, so the check in this call does not meet it again.
    LYRAfrNewTransaction("LYRAfrCheckAndRaiseUndoErrors after IRREVERSIBLE_OPERATION", transaction);
  }
  const bool reversible = error == OMBUNDO_REVERSIBLE_ERROR || error == OMBUNDO_EDITABILITY_ERROR;
  // A second undo here would take back the step before the failed one, which is why only a box is
  // shown.
  if (reversible && LYRUndoState::Get().endsWithUndo) {  // the failed step is undone already, and no other must be
    LYRShowUndoError(LYRAfrUndoRuns, nullptr);
    return S_FALSE;
  }
  LYRShowModelError(error);
  // Takes back the failed step after the user has seen the error. It can be redone, and if it is
  // exclusive the undo waits for the end of the click.
  if (reversible) History::ExecuteUndo(1, 1);
  return S_FALSE;
}

// Who takes part

unsigned char LYRAfrIsSessionUndoActive() { return History::IsActive(); }
unsigned char LYRAfrIsOldUIActivationManagementActive() { return History::FoldsEditions(); }
HRESULT LYRAfrAddToUndoRedoManagement(LYRBaseUnknown* client, const LYRUnicodeString& name, unsigned char asModel,
                                      unsigned char beforeModels) {
  return History::AddToUndoRedoManagement(client, name, asModel, beforeModels);
}
HRESULT LYRAfrRemoveFromUndoRedoManagement(LYRBaseUnknown* client) { return History::RemoveFromUndoRedoManagement(client); }
HRESULT LYRAfrGetUIUndoRedoCallbackManager(LYRCallbackManager*& manager) {
  // Null with S_OK while there is no history.
  return Answer(manager, History::GetUIUndoRedoCallbackManager());
}
