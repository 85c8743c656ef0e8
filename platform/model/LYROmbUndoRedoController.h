#pragma once
#include "LYRIModelUndoRedoManager.h"

class LYROmxSharable : public LYRBaseUnknown {
 public:
  virtual int Hash() const;  // both by address
  virtual int Cmp(const LYROmxSharable* other) const;
};

enum { OmbPurgeUndoRedoLog, OmbPurgeUndoLog, OmbPurgeRedoLog, OmbNewTransaction, OmbConcatenateTransaction, OmbUndoTransaction };
struct LYROmbUndoRedoAction {
  int type;
};

// The frame derives from it; a model asks the undo manager for an action through it.
class LYROmbUndoRedoController : public LYROmxSharable {
 public:
  virtual int PerformAction(LYROmbUndoRedoAction* action) = 0;
  virtual void* GetAssociatedSubscriber() = 0;
};

// The undo of the open document with that display name; E_FAIL: the model takes no part.
HRESULT GetUndoRedoClient(LYROmbUndoRedoController* controller, LYRUnicodeString id, LYRIModelUndoRedoManager_var& out);

struct LYROmbTransactionsStatsMakerAccess {  // measurement points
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
