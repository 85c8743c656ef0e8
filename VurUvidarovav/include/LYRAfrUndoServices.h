// The undo history of the session for code that does not know its manager (LYRAfrUIUndoRedoManager, which says more). Answers are
// written in any case; what the history does not know is null or 0. A question answers S_OK for yes and S_FALSE for no.
#pragma once

#include "LYRBase.h"
#include "LYRIModelUndoRedoManager.h"

class LYRUndoRequest;
class LYRUndoTempCommand;

enum LYRAfrUndoRedoMode { LYRAfrNoUndoRedo, LYRAfrUndoRuns, LYRAfrRedoRuns };

// Undo and redo
HRESULT LYRAfrExecuteUndo(unsigned char clean, unsigned char keepRedo);
HRESULT LYRAfrExecuteRedo();
HRESULT LYRAfrIsUndoRequested(unsigned char& requested);
HRESULT LYRAfrIsRedoRequested(unsigned char& requested);
HRESULT LYRAfrUndoPerformedSinceLastIdle();
HRESULT LYRAfrGetUndoRedoMode(LYRAfrUndoRedoMode& mode);
HRESULT LYRAfrGetUndoTempCommand(LYRUndoTempCommand*& command);  // S_FALSE: none waits

// Steps
HRESULT LYRAfrGetLastUndoRequest(LYRUndoRequest*& request);
HRESULT LYRAfrGetLastRedoRequest(LYRUndoRequest*& request);
HRESULT LYRAfrGetPenultimateUndoRequest(LYRUndoRequest*& request);
HRESULT LYRAfrGetLastUndoCommand(LYRUndoRequest*& request);
HRESULT LYRAfrGetUndoRequest(int slot, LYRUndoRequest*& request);  // E_FAIL: an empty slot, or none
HRESULT LYRAfrGetUndoRequestCount(int& count);
HRESULT LYRAfrGetUndoRequestIndex(LYRUndoRequest* request, int& slot);  // E_FAIL and -1: not there
HRESULT LYRAfrDeleteLastUndo();                                         // S_FALSE: there is none
HRESULT LYRAfrEmptyUndoStack();
HRESULT LYRAfrEmptyRedoStack();
HRESULT LYRAfrEmptyUndoRedoStacks();

// How many are kept, and whether the user may undo
HRESULT LYRAfrCheckUIUndoStackSize();
HRESULT LYRAfrFlushPurgeableUndoSteps();
HRESULT LYRAfrEnableInfiniteStack();
HRESULT LYRAfrDisableInfiniteStack();
HRESULT LYRAfrGetUIUndoStackCapacity(int& limit);
HRESULT LYRAfrSetUIUndoStackCapacity(int limit, unsigned char apply);
HRESULT LYRAfrHideUndoStack(const LYRBaseUnknown* who = nullptr);  // several can hide steps; each shows its own again
HRESULT LYRAfrShowUndoStack(const LYRBaseUnknown* who = nullptr);
HRESULT LYRAfrGetUndoAvailability(unsigned char& available);
HRESULT LYRAfrSetUndoAvailability(unsigned char available);

// Transactions
HRESULT LYRAfrNewTransaction(const LYRUnicodeString& title, OmbUndoRedoContext& context, unsigned char forced,
                             unsigned char checkErrors, int& transaction);
HRESULT LYRAfrNewTransaction(const LYRUnicodeString& title, int& transaction);
HRESULT LYRAfrGetCurrentTransaction(int& transaction);
HRESULT LYRAfrGetCurrentTransaction(LYRIModelUndoRedoManager* model, int& transaction);  // the model's. S_FALSE: no model
HRESULT LYRAfrGetCurrentTransactionSet(int& set);
HRESULT LYRAfrCommitTransaction(int transaction);      // a part of the one before
HRESULT LYRAfrMergeTransactions(int first, int last);  // into the first
HRESULT LYRAfrUndoTransaction(int transaction);
HRESULT LYRAfrRedoTransaction(int transaction);
HRESULT LYRAfrSetBusyTransaction(int transaction);
HRESULT LYRAfrIsAliveTransaction(int transaction);
HRESULT LYRAfrIsAvailableTransaction(int transaction);
HRESULT LYRAfrIsEmptyTransaction(int transaction);
HRESULT LYRAfrIsEmptyLocalTransaction(int transaction);
HRESULT LYRAfrEnableNewTransaction();
HRESULT LYRAfrDisableNewTransaction();
HRESULT LYRAfrLockUndoRedoTransactions(unsigned char confirm);  // S_FALSE: refused
HRESULT LYRAfrUnlockUndoRedoTransactions();
HRESULT LYRAfrIsUndoRedoLocked(unsigned char& locked);

// Errors
HRESULT LYRAfrManageUndoErrorCaught(LYRError* errorOrNull);
HRESULT LYRAfrManageRedoErrorCaught(LYRError* errorOrNull);
HRESULT LYRAfrPullUndoRedoError(OmbUndoRedoErrorId& error);
// Tells the user, and undoes the step that failed, unless it was the undo that did. S_OK: no error.
HRESULT LYRAfrManageUndoRedoError(OmbUndoRedoErrorId& error);

// Who takes part
unsigned char LYRAfrIsSessionUndoActive();  // 1: steps are kept
// 1: entering an object and all that is done in it becomes one step. So for records that were made so, and when the variable
// LYRAfrOldUIActivationManagementActive asks for it.
unsigned char LYRAfrIsOldUIActivationManagementActive();
// asModel 1: the undo of the document of that name; 0: the client answers LYRIModelUndoRedoManager itself. S_FALSE: it is in
// already.
HRESULT LYRAfrAddToUndoRedoManagement(LYRBaseUnknown* client, const LYRUnicodeString& name, unsigned char asModel,
                                      unsigned char beforeModels);
HRESULT LYRAfrRemoveFromUndoRedoManagement(LYRBaseUnknown* client);
HRESULT LYRAfrGetUIUndoRedoCallbackManager(LYRCallbackManager*& manager);  // announces what stands in LYRUndoNotifications.h
