#pragma once
#include "LYRIModelUndoRedoManager.h"

class LYROmxSharable : public LYRBaseUnknown {
 public:
  virtual int Hash() const;  // by address, as Cmp is
  virtual int Cmp(const LYROmxSharable* other) const;
};

// The purges forget steps. OmbNewTransaction begins a transaction. OmbUndoTransaction undoes the current one, and
// OmbConcatenateTransaction makes it a part of the one before.
enum { OmbPurgeUndoRedoLog, OmbPurgeUndoLog, OmbPurgeRedoLog, OmbNewTransaction, OmbConcatenateTransaction, OmbUndoTransaction };
struct LYROmbUndoRedoAction {
  int type;
};

// The undo logs of documents (LYRModelUndoLog) call PerformAction to ask the undo manager for an action. All of them share one
// controller, which the frame makes. Add-ons call the functions of LYRAfrUndoServices.h instead.
class LYROmbUndoRedoController : public LYROmxSharable {
 public:
  virtual int PerformAction(LYROmbUndoRedoAction* action) = 0;  // answers 0
  // Answers the LYRIModelUndoRedoManager* of a document: the one for which LYRAfrAddToUndoRedoManagement was called last.
  virtual void* GetAssociatedSubscriber() = 0;
};

// Finds the undo log of the open document with the display name `id`, and gives it the controller. E_FAIL: no such document.
HRESULT GetUndoRedoClient(LYROmbUndoRedoController* controller, LYRUnicodeString id, LYRIModelUndoRedoManager_var& out);

struct LYROmbTransactionsStatsMakerAccess {  // the undo manager calls them all; they do nothing
  static void RecordCommandNamePair(const LYRUnicodeString& /*name*/, const LYRUnicodeString& /*title*/) {}
  static void UnstackRedo(const LYRUnicodeString& /*title*/) {}
  static void RemoveUndo(const LYRUnicodeString& /*title*/) {}
  static void RemoveRedo(const LYRUnicodeString& /*title*/) {}
  static void ExecuteUndo(const LYRUnicodeString& /*title*/) {}
  static void ExecuteRedo(const LYRUnicodeString& /*title*/) {}
  static void DeleteAllUndo() {}
  static void DeleteAllRedo() {}
  static void Empty() {}
  static void StartUndoStepsFlush() {}
  static void EndUndoStepsFlush() {}
};
