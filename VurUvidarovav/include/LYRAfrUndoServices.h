// The undo history of the session, for code outside of the folder LYRAfrUndoRedo.m. LYRAfrUIUndoRedoManager, in that folder, has
// these functions under similar names, and explains them. A function LYRAfrGet... that finds nothing sets its last argument to
// null or 0. Questions without an argument for the answer, like LYRAfrIsEmptyTransaction, return S_OK (yes) or S_FALSE.
#pragma once

#include "LYRBase.h"
#include "LYRIModelUndoRedoManager.h"

class LYRUndoRequest;
class LYRUndoTempCommand;

enum LYRAfrUndoRedoMode { LYRAfrNoUndoRedo, LYRAfrUndoRuns, LYRAfrRedoRuns };

// Undo and redo
HRESULT LYRAfrExecuteUndo(unsigned char clean, unsigned char keepRedo);
HRESULT LYRAfrExecuteRedo();
HRESULT LYRAfrIsUndoRequested(unsigned char& requested);  // 1: an LYRUndoTempCommand waits to undo, or is doing it
HRESULT LYRAfrIsRedoRequested(unsigned char& requested);
HRESULT LYRAfrUndoPerformedSinceLastIdle();
HRESULT LYRAfrGetUndoRedoMode(LYRAfrUndoRedoMode& mode);
HRESULT LYRAfrGetUndoTempCommand(LYRUndoTempCommand*& command);  // S_FALSE: none waits

// Steps. Do not release the pointers.
HRESULT LYRAfrGetLastUndoRequest(LYRUndoRequest*& request);
HRESULT LYRAfrGetLastRedoRequest(LYRUndoRequest*& request);
HRESULT LYRAfrGetPenultimateUndoRequest(LYRUndoRequest*& request);
HRESULT LYRAfrGetLastUndoCommand(LYRUndoRequest*& request);        // the last step of a command, not of another kind
HRESULT LYRAfrGetUndoRequest(int slot, LYRUndoRequest*& request);  // E_FAIL: the slot is empty, or does not exist
HRESULT LYRAfrGetUndoRequestCount(int& count);
HRESULT LYRAfrGetUndoRequestIndex(LYRUndoRequest* request, int& slot);  // E_FAIL and -1: the history does not hold it
HRESULT LYRAfrDeleteLastUndo();  // forgets the step, not its changes. S_FALSE: there is none
HRESULT LYRAfrEmptyUndoStack();
HRESULT LYRAfrEmptyRedoStack();
HRESULT LYRAfrEmptyUndoRedoStacks();  // call LYRAfrNewTransaction next: changes before that call cannot be undone

// How many steps are kept, and whether the user may undo
HRESULT LYRAfrCheckUIUndoStackSize();  // forgets the oldest steps beyond the limit
HRESULT LYRAfrFlushPurgeableUndoSteps();
HRESULT LYRAfrEnableInfiniteStack();
HRESULT LYRAfrDisableInfiniteStack();
HRESULT LYRAfrGetUIUndoStackCapacity(int& limit);
HRESULT LYRAfrSetUIUndoStackCapacity(int limit, unsigned char apply);
HRESULT LYRAfrHideUndoStack(const LYRBaseUnknown* who = nullptr);  // hides the present steps, until the same `who` shows them
HRESULT LYRAfrShowUndoStack(const LYRBaseUnknown* who = nullptr);
HRESULT LYRAfrGetUndoAvailability(unsigned char& available);
HRESULT LYRAfrSetUndoAvailability(unsigned char available);

// Transactions
HRESULT LYRAfrNewTransaction(const LYRUnicodeString& title, OmbUndoRedoContext& context, unsigned char forced,
                             unsigned char checkErrors, int& transaction);
HRESULT LYRAfrNewTransaction(const LYRUnicodeString& title, int& transaction);  // forced 1, checkErrors 1
HRESULT LYRAfrGetCurrentTransaction(int& transaction);
// The model's own number for the current transaction. S_FALSE: the model is null, and `transaction` stays as it is.
HRESULT LYRAfrGetCurrentTransaction(LYRIModelUndoRedoManager* model, int& transaction);
HRESULT LYRAfrGetCurrentTransactionSet(int& set);
HRESULT LYRAfrCommitTransaction(int transaction);      // the transaction becomes a part of the one before it
HRESULT LYRAfrMergeTransactions(int first, int last);  // all become parts of the first
HRESULT LYRAfrUndoTransaction(int transaction);
HRESULT LYRAfrRedoTransaction(int transaction);
HRESULT LYRAfrSetBusyTransaction(int transaction);
HRESULT LYRAfrIsAliveTransaction(int transaction);
HRESULT LYRAfrIsAvailableTransaction(int transaction);
HRESULT LYRAfrIsEmptyTransaction(int transaction);
HRESULT LYRAfrIsEmptyLocalTransaction(int transaction);
HRESULT LYRAfrEnableNewTransaction();
HRESULT LYRAfrDisableNewTransaction();
HRESULT LYRAfrLockUndoRedoTransactions(unsigned char confirm);  // S_FALSE: the user has refused, or an undo or redo runs
HRESULT LYRAfrUnlockUndoRedoTransactions();  // call LYRAfrNewTransaction next: changes before that call cannot be undone
HRESULT LYRAfrIsUndoRedoLocked(unsigned char& locked);

// Errors
HRESULT LYRAfrManageUndoErrorCaught(LYRError* errorOrNull);
HRESULT LYRAfrManageRedoErrorCaught(LYRError* errorOrNull);
HRESULT LYRAfrPullUndoRedoError(OmbUndoRedoErrorId& error);
// Tells the user of the last error, and undoes the step that has failed. After an irreversible error it empties the history
// instead. S_OK: there was no error.
HRESULT LYRAfrManageUndoRedoError(OmbUndoRedoErrorId& error);

// Who takes part
unsigned char LYRAfrIsSessionUndoActive();  // 1: there is a history, though it may be locked
// 1: entering an object and all that is done inside becomes one step. This is so only in replays of old records, and with the
// environment variable LYRAfrOldUIActivationManagementActive.
unsigned char LYRAfrIsOldUIActivationManagementActive();
// asModel 1: a document takes part: `client` or, if that is no document, the one whose displayName is `name`.
// asModel 0: `client` itself takes part, by its LYRIModelUndoRedoManager. The history keeps it alive until
// LYRAfrRemoveFromUndoRedoManagement, and undoes and redoes its changes before those of the documents (beforeModels 1) or after
// them (0). S_FALSE: it takes part already.
HRESULT LYRAfrAddToUndoRedoManagement(LYRBaseUnknown* client, const LYRUnicodeString& name, unsigned char asModel,
                                      unsigned char beforeModels);
HRESULT LYRAfrRemoveFromUndoRedoManagement(LYRBaseUnknown* client);
HRESULT LYRAfrGetUIUndoRedoCallbackManager(LYRCallbackManager*& manager);  // announces what LYRUndoNotifications.h declares
