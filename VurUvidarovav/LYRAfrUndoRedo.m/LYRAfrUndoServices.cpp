#include "LYRAfrUndoServices.h"

#include "LYRAfrUIUndoRedoManager.h"
#include "LYRUndoBoxes.h"
#include "LYRUndoRequest.h"

typedef LYRAfrUIUndoRedoManager Manager;

namespace {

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
  Manager::ExecuteUndo(clean, keepRedo);
  return S_OK;
}
HRESULT LYRAfrExecuteRedo() { return Done(&Manager::ExecuteRedo); }
HRESULT LYRAfrIsUndoRequested(unsigned char& requested) { return Answer(requested, Manager::IsUndoPending()); }
HRESULT LYRAfrIsRedoRequested(unsigned char& requested) { return Answer(requested, Manager::IsRedoPending()); }
HRESULT LYRAfrUndoPerformedSinceLastIdle() { return YesOrNo(Manager::IsUndoPerformedSinceLastIdle()); }
HRESULT LYRAfrGetUndoRedoMode(LYRAfrUndoRedoMode& mode) { return Answer(mode, Manager::GetUndoRedoMode()); }
HRESULT LYRAfrGetUndoTempCommand(LYRUndoTempCommand*& command) {
  command = Manager::GetUndoTempCommand();
  return YesOrNo(command);
}

// Steps

HRESULT LYRAfrGetLastUndoRequest(LYRUndoRequest*& request) { return Answer(request, Manager::GetLastUndoRequest()); }
HRESULT LYRAfrGetLastRedoRequest(LYRUndoRequest*& request) { return Answer(request, Manager::GetLastRedoRequest()); }
HRESULT LYRAfrGetPenultimateUndoRequest(LYRUndoRequest*& request) {
  return Answer(request, Manager::GetPenultimateUndoRequest());
}
HRESULT LYRAfrGetLastUndoCommand(LYRUndoRequest*& request) { return Answer(request, Manager::GetLastUndoCommand()); }
HRESULT LYRAfrGetUndoRequest(int slot, LYRUndoRequest*& request) {
  request = Manager::GetUndoByNum(slot);
  return request ? S_OK : E_FAIL;
}
HRESULT LYRAfrGetUndoRequestCount(int& count) { return Answer(count, Manager::GetUndoCount()); }
HRESULT LYRAfrGetUndoRequestIndex(LYRUndoRequest* request, int& slot) {
  slot = Manager::GetUndoNumber(request);
  return slot >= 0 ? S_OK : E_FAIL;
}
HRESULT LYRAfrDeleteLastUndo() { return YesOrNo(bool(LYRHandle<LYRUndoRequest>::Adopt(Manager::UnstackUndo()))); }
HRESULT LYRAfrEmptyUndoStack() { return Done(&Manager::DeleteAllUndo); }
HRESULT LYRAfrEmptyRedoStack() { return Done(&Manager::DeleteAllRedo); }
HRESULT LYRAfrEmptyUndoRedoStacks() { return Done(&Manager::Empty); }

// How many are kept, and whether the user may undo

HRESULT LYRAfrCheckUIUndoStackSize() { return Done(&Manager::CheckStackSize); }
HRESULT LYRAfrFlushPurgeableUndoSteps() { return Done(&Manager::FlushPurgeableUndoSteps); }
HRESULT LYRAfrEnableInfiniteStack() { return Manager::EnableInfiniteStack(); }
HRESULT LYRAfrDisableInfiniteStack() { return Manager::DisableInfiniteStack(); }
HRESULT LYRAfrGetUIUndoStackCapacity(int& limit) { return Answer(limit, Manager::GetCmdUndoMax()); }
HRESULT LYRAfrSetUIUndoStackCapacity(int limit, unsigned char apply) {
  Manager::SetCmdUndoMax(limit, apply);
  return S_OK;
}
HRESULT LYRAfrHideUndoStack(const LYRBaseUnknown* who) {
  Manager::HideUndoStack(who);
  return S_OK;
}
HRESULT LYRAfrShowUndoStack(const LYRBaseUnknown* who) {
  Manager::ShowUndoStack(who);
  return S_OK;
}
HRESULT LYRAfrGetUndoAvailability(unsigned char& available) { return Answer(available, Manager::GetAvailability()); }
HRESULT LYRAfrSetUndoAvailability(unsigned char available) {
  Manager::SetAvailability(available);
  return S_OK;
}

// Transactions

HRESULT LYRAfrNewTransaction(const LYRUnicodeString& title, OmbUndoRedoContext& context, unsigned char forced,
                             unsigned char checkErrors, int& transaction) {
  return Answer(transaction, Manager::NewTransaction(title, context, forced, checkErrors));
}
HRESULT LYRAfrNewTransaction(const LYRUnicodeString& title, int& transaction) {
  OmbUndoRedoContext context;
  return LYRAfrNewTransaction(title, context, 1, 1, transaction);
}
HRESULT LYRAfrGetCurrentTransaction(int& transaction) { return Answer(transaction, Manager::GetCurrentTransaction()); }
HRESULT LYRAfrGetCurrentTransaction(LYRIModelUndoRedoManager* model, int& transaction) {
  return model ? Answer(transaction, Manager::GetCurrentTransaction(model)) : S_FALSE;
}
HRESULT LYRAfrGetCurrentTransactionSet(int& set) { return Answer(set, Manager::GetCurrentTransactionSet()); }
HRESULT LYRAfrCommitTransaction(int transaction) {
  if (transaction < 1) return E_FAIL;
  Manager::CommitTransaction(transaction, transaction);
  return S_OK;
}
HRESULT LYRAfrMergeTransactions(int first, int last) {
  if (first < 1 || last <= first) return E_FAIL;
  Manager::CommitTransaction(first + 1, last);
  return S_OK;
}
HRESULT LYRAfrUndoTransaction(int transaction) {
  Manager::UndoTransaction(transaction);
  return S_OK;
}
HRESULT LYRAfrRedoTransaction(int transaction) {
  Manager::RedoTransaction(transaction);
  return S_OK;
}
HRESULT LYRAfrSetBusyTransaction(int transaction) {
  Manager::SetBusyTransaction(transaction);
  return S_OK;
}
HRESULT LYRAfrIsAliveTransaction(int transaction) { return YesOrNo(Manager::IsAliveTransaction(transaction)); }
HRESULT LYRAfrIsAvailableTransaction(int transaction) { return YesOrNo(Manager::IsAvailableTransaction(transaction)); }
HRESULT LYRAfrIsEmptyTransaction(int transaction) { return YesOrNo(Manager::IsEmptyTransaction(transaction)); }
HRESULT LYRAfrIsEmptyLocalTransaction(int transaction) { return YesOrNo(Manager::IsEmptyLocalTransaction(transaction)); }
HRESULT LYRAfrEnableNewTransaction() { return Done(&Manager::EnableNewTransaction); }
HRESULT LYRAfrDisableNewTransaction() { return Done(&Manager::DisableNewTransaction); }
HRESULT LYRAfrLockUndoRedoTransactions(unsigned char confirm) { return YesOrNo(Manager::LockTransactions(confirm)); }
HRESULT LYRAfrUnlockUndoRedoTransactions() { return Done(&Manager::UnlockTransactions); }
HRESULT LYRAfrIsUndoRedoLocked(unsigned char& locked) { return Answer(locked, Manager::IsLocked()); }

// Errors

HRESULT LYRAfrManageUndoErrorCaught(LYRError* errorOrNull) {
  Manager::ManageUndoErrorCaught(errorOrNull);
  return S_OK;
}
HRESULT LYRAfrManageRedoErrorCaught(LYRError* errorOrNull) {
  Manager::ManageRedoErrorCaught(errorOrNull);
  return S_OK;
}
HRESULT LYRAfrPullUndoRedoError(OmbUndoRedoErrorId& error) { return Answer(error, Manager::PullError()); }

HRESULT LYRAfrManageUndoRedoError(OmbUndoRedoErrorId& error) {
  OmbUndoRedoContext context;
  Manager::NewTransaction("LYRAfrCheckAndRaiseUndoErrors before Pull", context, 1, 0);
  LYRAfrPullUndoRedoError(error);
  if (!error) return S_OK;
  int transaction = 0;
  if (error == OMBUNDO_IRREVERSIBLE_OPERATION || error == OMBUNDO_IRREVERSIBLE_EDITABILITY_ERROR) Manager::Empty();
  if (error == OMBUNDO_IRREVERSIBLE_OPERATION) {
    LYRAfrNewTransaction("LYRAfrCheckAndRaiseUndoErrors after IRREVERSIBLE_OPERATION", transaction);
  }
  LYRShowModelError(error);
  if (error == OMBUNDO_REVERSIBLE_ERROR || error == OMBUNDO_EDITABILITY_ERROR) Manager::ExecuteUndo(1, 1);
  return S_FALSE;
}

// Who takes part

unsigned char LYRAfrIsSessionUndoActive() { return Manager::IsActive(); }
unsigned char LYRAfrIsOldUIActivationManagementActive() { return Manager::FoldsEditions(); }
HRESULT LYRAfrAddToUndoRedoManagement(LYRBaseUnknown* client, const LYRUnicodeString& name, unsigned char asModel,
                                      unsigned char beforeModels) {
  return Manager::AddToUndoRedoManagement(client, name, asModel, beforeModels);
}
HRESULT LYRAfrRemoveFromUndoRedoManagement(LYRBaseUnknown* client) { return Manager::RemoveFromUndoRedoManagement(client); }
HRESULT LYRAfrGetUIUndoRedoCallbackManager(LYRCallbackManager*& manager) {
  return Answer(manager, Manager::GetUIUndoRedoCallbackManager());
}
