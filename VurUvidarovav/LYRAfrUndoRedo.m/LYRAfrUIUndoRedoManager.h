#pragma once

#include "LYRAfrUndoServices.h"

class LYRActiveObjectUndo;
class LYRDiaNoEngine;
class LYRDocument;
class LYRError;
class LYRFrmEditor;
class LYRUndoTempCommand;

// The one undo history of the session, for all documents.
//
// The work of the user goes into the open transaction, which spans all models. A command that has changed something leaves a
// step; the step names that transaction, and the next one opens. Undo takes the transaction of the last step back. Transactions
// without a step become parts of those before them.
//
// It serves from the first request on when the modeler runs undo (see LYRSession), until the process ends. While it does not, or
// is locked, its operations do nothing and answer null, 0 or -1.
class LYRAfrUIUndoRedoManager : public LYRBaseUnknown {
  LYR_CLASS(LYRAfrUIUndoRedoManager)
 public:
  typedef LYRAfrUndoRedoMode UndoRedoMode;

  static unsigned char IsActive();
  static LYRCallbackManager* GetUIUndoRedoCallbackManager();  // announces LYRUndoNotifications; null while inactive
  static void DispatchNotification(LYRNotification* notification);

  // Undo and redo. clean 1: the running command ends first, when the step asks for that; the step is then undone in the next
  // turn. keepRedo 0: it cannot be done again.
  static void ExecuteUndo(unsigned char clean, unsigned char keepRedo);
  static void ExecuteRedo();
  static UndoRedoMode GetUndoRedoMode();
  static unsigned char IsUndoPending();  // asked for, and has not begun
  static unsigned char IsRedoPending();
  static unsigned char IsUndoPerformedSinceLastIdle();
  static LYRUndoTempCommand* GetUndoTempCommand();  // that will undo; null: none waits

  // Steps. Slots are numbers from 0, the oldest first; some are empty.
  static LYRUndoRequest* GetLastUndoRequest();
  static LYRUndoRequest* GetLastRedoRequest();
  static LYRUndoRequest* GetPenultimateUndoRequest();
  static LYRUndoRequest* GetLastUndoCommand();
  static LYRActiveObjectUndo* GetLastActiveObjectUndo();
  static LYRUndoRequest* GetUndoByNum(int slot);
  static LYRUndoRequest* GetRedoByNum(int slot);
  static int GetUndoNumber(const LYRUndoRequest* step);  // -1: not there
  static int GetRedoNumber(const LYRUndoRequest* step);
  static int GetUndoCount();
  static bool HadSteps();                  // since the program has begun
  static LYRUnicodeString GetUndoTitle();  // of the last step
  static LYRUnicodeString GetRedoTitle();

  static LYRUndoRequest* UnstackUndo();  // these four take a step out and hand its reference to the caller
  static LYRUndoRequest* UnstackRedo();
  static LYRUndoRequest* RemoveUndo(int slot);
  static LYRUndoRequest* RemoveRedo(int slot);
  static void DeleteAllUndo();  // these two wait for the end of a running undo. What was done stays done
  static void DeleteAllRedo();
  static void Empty();  // both, and all transactions, at once

  // How many steps are kept
  static int GetCmdUndoMax();
  static void SetCmdUndoMax(int limit, unsigned char apply);
  static void SetStackFullWarningRequestedByUser(int warning);
  static HRESULT EnableInfiniteStack();  // new steps take no others away
  static HRESULT DisableInfiniteStack();
  static void CheckStackSize();           // applies the limit
  static void FlushPurgeableUndoSteps();  // forgets all that may be forgotten

  // Whether the user may undo
  static void HideUndoStack(const LYRBaseUnknown* who);  // not the steps that are there now, until the same one shows them
  static void ShowUndoStack(const LYRBaseUnknown* who);
  static LYRUndoRequest* GetFirstHiddenUndo();  // the latest of the hidden ones
  static unsigned char GetAvailability();
  static void SetAvailability(unsigned char available);

  // Transactions, by number from 1. What a number meant ends with its set.
  static int NewTransaction(const LYRUnicodeString& title, OmbUndoRedoContext& context, unsigned char forced,
                            unsigned char checkErrors);  // the number that takes the changes from now on; 0: no model takes part
  static void CommitLastTransactions(UndoRedoMode mode);
  static void CommitTransaction(int from, int to);
  static void DeleteTransaction(int number);
  static int UndoTransaction(int number);
  static int RedoTransaction(int number);
  static void SetBusyTransaction(int number);  // held by a step: no part of another one
  static void UnsetBusyTransaction(int number);
  static int IsAliveTransaction(int number);  // not undone
  static int IsAvailableTransaction(int number);
  static int IsEmptyTransaction(int number);
  static int IsEmptyLocalTransaction(int number);
  static int GetCurrentTransaction();
  static int GetCurrentTransaction(const LYRIModelUndoRedoManager* model);  // the model's own number
  static int GetCurrentTransactionSet();
  static void EnableNewTransaction();
  static void DisableNewTransaction();  // the open one takes all changes

  // Who takes part
  static HRESULT AddToUndoRedoManagement(LYRBaseUnknown* client, const LYRUnicodeString& id, unsigned char asModel,
                                         unsigned char beforeModels);
  static HRESULT RemoveFromUndoRedoManagement(const LYRBaseUnknown* client);

  static unsigned char FoldsEditions();  // see LYRAfrIsOldUIActivationManagementActive; decided once

  // The last error that a model reported
  static void PushError(OmbUndoRedoErrorId error);
  static OmbUndoRedoErrorId PullError();
  static void ManageUndoErrorCaught(LYRError* errorOrNull);  // shown to the user, and released
  static void ManageRedoErrorCaught(LYRError* errorOrNull);

  static unsigned char LockTransactions(unsigned char confirm);  // empties the history and switches it off. 0: refused
  static void UnlockTransactions();
  static unsigned char IsLocked();

  // While raised, models that take part without being one (the selection) tell whether they have changed, too.
  static inline unsigned char _EmptyLocalTrans = 0;

  static void DumpHistory();  // on the undo trace
  static void Reset();        // for tests: as at the start of the process

  // Only for steps, engines and the command that undoes
  static void StackUndo(LYRUndoRequest* step);  // takes over one reference
  static void StackRedo(LYRUndoRequest* step);  // likewise
  static void PurgeableChanged();
  static void ChangeUndoRedoTitle();
  static void AddDiaNoEngine(LYRDiaNoEngine* engine);
  static void RemoveDiaNoEngine(LYRDiaNoEngine* engine);
  static void ExecuteExclusive(LYRUndoTempCommand* command);
  // The one in whose document the transaction has changed something: the current one when that is so, or when there is no such
  // document. A command that ends because the user goes to another window has changed the document of the former one.
  static LYRFrmEditor* FindEditorOfChanges(int transaction);

 private:
  static void Init();
  static void End();
  static void FollowSession();
  static void ForgetDocument(LYRDocument* document);
  static void OnIdle(LYRBaseUnknown* manager, void* data);

  void SettingsCB(LYRCallbackEvent event, void* repository, LYRNotification* n, void* clientData, LYRCallback id);
  void StartSaveCB(LYRCallbackEvent event, void* session, LYRNotification* n, void* clientData, LYRCallback id);
  void RemoveDocumentCB(LYRCallbackEvent event, void* session, LYRNotification* n, void* clientData, LYRCallback id);
};

typedef LYRAfrUIUndoRedoManager History;
