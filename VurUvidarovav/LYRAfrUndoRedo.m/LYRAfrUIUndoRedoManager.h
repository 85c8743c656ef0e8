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
// IsActive starts the history when LYRSession has undo, and it lasts until the process ends. Until it has started, and while it
// is locked, there are no steps and no transactions: functions that work on them do nothing.
class LYRAfrUIUndoRedoManager : public LYRBaseUnknown {
  LYR_CLASS(LYRAfrUIUndoRedoManager)
 public:
  typedef LYRAfrUndoRedoMode UndoRedoMode;

  static unsigned char IsActive();                                  // 1: there is a history, though it may be locked
  static LYRCallbackManager* GetUIUndoRedoCallbackManager();        // announces LYRUndoNotifications; null while inactive
  static void DispatchNotification(LYRNotification* notification);  // the reference stays the caller's

  // Undoes the last step at once. Exception: clean is 1 and the step is exclusive (LYRUndoRequest::IsExclusive). Then an
  // LYRUndoTempCommand waits for the end of the click, ends the running command and undoes the step.
  // keepRedo 0: the step cannot be redone.
  static void ExecuteUndo(unsigned char clean, unsigned char keepRedo);
  static void ExecuteRedo();  // redoes what was undone last. An LYRUndoTempCommand redoes an exclusive step after the click
  static UndoRedoMode GetUndoRedoMode();
  static unsigned char IsUndoPending();  // 1: an LYRUndoTempCommand waits to undo, or is doing it
  static unsigned char IsRedoPending();
  static unsigned char IsUndoPerformedSinceLastIdle();
  static LYRUndoTempCommand* GetUndoTempCommand();  // the one that waits to undo, or is doing it; null: none

  // Steps. Slots are numbers from 0, the oldest first; some are empty.
  static LYRUndoRequest* GetLastUndoRequest();
  static LYRUndoRequest* GetLastRedoRequest();
  static LYRUndoRequest* GetPenultimateUndoRequest();
  static LYRUndoRequest* GetLastUndoCommand();  // the last step that is an LYRUndoCommand
  static LYRActiveObjectUndo* GetLastActiveObjectUndo();
  static LYRUndoRequest* GetUndoByNum(int slot);
  static LYRUndoRequest* GetRedoByNum(int slot);
  static int GetUndoNumber(const LYRUndoRequest* step);  // its slot; -1: it is not in the history
  static int GetRedoNumber(const LYRUndoRequest* step);
  static int GetUndoCount();               // of steps, without empty slots
  static bool HadSteps();                  // since the program has begun
  static LYRUnicodeString GetUndoTitle();  // of the last step
  static LYRUnicodeString GetRedoTitle();

  // UnstackUndo and UnstackRedo take the last step out of the history, RemoveUndo and RemoveRedo the one in the slot. The
  // history's reference goes to the caller. Null: there is no such step.
  static LYRUndoRequest* UnstackUndo();
  static LYRUndoRequest* UnstackRedo();
  static LYRUndoRequest* RemoveUndo(int slot);
  static LYRUndoRequest* RemoveRedo(int slot);
  // Forget steps, not what they have changed. If an undo runs, DeleteAllUndo and DeleteAllRedo return at once, and the steps stay
  // until that undo has ended.
  static void DeleteAllUndo();
  static void DeleteAllRedo();
  static void Empty();  // forgets all steps and all transactions, even while an undo runs. Call NewTransaction next

  // How many steps are kept
  static int GetCmdUndoMax();
  static void SetCmdUndoMax(int limit, unsigned char apply);    // apply 1: calls CheckStackSize
  static void SetStackFullWarningRequestedByUser(int warning);  // not 0: a box tells the user that the limit is reached
  static HRESULT EnableInfiniteStack();  // steps beyond the limit stay until the next undo, or until CheckStackSize is called
  static HRESULT DisableInfiniteStack();
  static void CheckStackSize();           // forgets the oldest purgeable steps beyond the limit
  static void FlushPurgeableUndoSteps();  // forgets all steps up to the first that is not purgeable

  // Whether the user may undo. HideUndoStack keeps him from undoing the steps that exist now, until ShowUndoStack is called with
  // the same `who`.
  static void HideUndoStack(const LYRBaseUnknown* who);
  static void ShowUndoStack(const LYRBaseUnknown* who);
  static LYRUndoRequest* GetFirstHiddenUndo();  // the latest hidden step; null: none is hidden
  static unsigned char GetAvailability();       // what SetAvailability has set. HideUndoStack does not change it
  static void SetAvailability(unsigned char available);

  // Transactions, by number from 1. After Empty the numbers begin at 1 again, and GetCurrentTransactionSet changes.
  // A change that a document makes while no transaction is open cannot be undone.
  // NewTransaction answers the number of the transaction that takes the changes from now on; 0: no model takes part. forced 0: it
  // opens none if the last one is still empty and can take the changes. checkErrors 1: if a model has reported an irreversible
  // operation, the history is emptied. context may be an empty one.
  // A later call with forced 1 may merge this transaction into the one before it. Then UndoTransaction does not find its number
  // any more. To prevent that, begin the title of this transaction with "KEEP ".
  static int NewTransaction(const LYRUnicodeString& title, OmbUndoRedoContext& context, unsigned char forced,
                            unsigned char checkErrors);
  // Merges transactions that were opened since the last step, each into the one before it. mode says what runs next: an undo, a
  // redo or neither.
  static void CommitLastTransactions(UndoRedoMode mode);
  static void CommitTransaction(int from, int to);  // merges these two and all between them into the one before `from`
  static void DeleteTransaction(int number);
  static int UndoTransaction(int number);          // call NewTransaction next. 0: it is undone already, or does not exist
  static int RedoTransaction(int number);          // 0: it is not undone, or does not exist
  static void SetBusyTransaction(int number);      // a step holds it: NewTransaction opens another one for what follows
  static void UnsetBusyTransaction(int number);    // the step lets go of it. An undone transaction is deleted then
  static int IsAliveTransaction(int number);       // 1: it exists and is not undone
  static int IsAvailableTransaction(int number);   // 1: it exists, is not undone, and no step holds it
  static int IsEmptyTransaction(int number);       // 1: no model has changed in it, or it does not exist
  static int IsEmptyLocalTransaction(int number);  // 1: neither a model nor the selection has changed in it, or it does not exist
  static int GetCurrentTransaction();              // the last one that is not undone; 0: none
  static int GetCurrentTransaction(const LYRIModelUndoRedoManager* model);  // the model's own number
  static int GetCurrentTransactionSet();
  static void EnableNewTransaction();
  static void DisableNewTransaction();  // NewTransaction opens none from now on: the last one takes all changes

  // Who takes part. LYRAfrUndoServices.h explains the arguments.
  static HRESULT AddToUndoRedoManagement(LYRBaseUnknown* client, const LYRUnicodeString& id, unsigned char asModel,
                                         unsigned char beforeModels);
  static HRESULT RemoveFromUndoRedoManagement(const LYRBaseUnknown* client);  // S_FALSE: it took no part

  static unsigned char FoldsEditions();  // see LYRAfrIsOldUIActivationManagementActive; decided once

  // The last error that a model reported
  static void PushError(OmbUndoRedoErrorId error);
  static OmbUndoRedoErrorId PullError();
  static void ManageUndoErrorCaught(LYRError* errorOrNull);  // shows the error and releases it; null: says that it is unknown
  static void ManageRedoErrorCaught(LYRError* errorOrNull);

  // Empties the history and switches it off; confirm 1: asks the user first. 0: he has refused, or an undo or redo runs.
  static unsigned char LockTransactions(unsigned char confirm);
  static void UnlockTransactions();  // call NewTransaction next
  static unsigned char IsLocked();

  // 1: a transaction in which only the selection has changed is not empty.
  static inline unsigned char _EmptyLocalTrans = 0;

  static void DumpHistory();  // on the undo trace
  static void Reset();        // for tests: as at the start of the process

  // Only for steps, engines and the command that undoes
  static void StackUndo(LYRUndoRequest* step);         // takes over one reference, unless there is no history or it is locked
  static void StackRedo(LYRUndoRequest* step);         // takes over one reference
  static void PurgeableChanged();                      // to call when LYRUndoRequest::IsPurgeable of a step has changed
  static void ChangeUndoRedoTitle();                   // announces LYRChangeDoTitleNotif
  static void AddDiaNoEngine(LYRDiaNoEngine* engine);  // NewTransaction calls its CheckFirstTransaction. Takes no reference
  static void RemoveDiaNoEngine(LYRDiaNoEngine* engine);
  static void ExecuteExclusive(LYRUndoTempCommand* command);  // undoes or redoes the last step, as the command says
  // The current editor; but if only other documents have changed in the transaction, an editor of one of these.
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
