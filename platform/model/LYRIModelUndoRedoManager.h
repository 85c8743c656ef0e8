#pragma once
#include "LYRBase.h"

// Errors that a model reports to the undo manager. OMBUNDO_REVERSIBLE_ERROR and OMBUNDO_EDITABILITY_ERROR: the last step is
// undone. The irreversible ones: all steps are forgotten.
enum OmbUndoRedoErrorId {
  OMBUNDO_NO_ERROR = 0,
  OMBUNDO_IRREVERSIBLE_OPERATION = 6,
  OMBUNDO_REVERSIBLE_ERROR = 7,
  OMBUNDO_EDITABILITY_ERROR = 8,
  OMBUNDO_IRREVERSIBLE_EDITABILITY_ERROR = 9
};
typedef int OmbUndoRedoMode;
struct OmbUndoRedoContext {
  LYRUnicodeString _name;
};

// What the undo manager asks of a model that takes part in undo and redo. To add an object with this interface, call
// LYRAfrAddToUndoRedoManagement with asModel 0. The frame adds documents itself. Models report errors by `err`: nobody reads the
// HRESULT. UndoTransactions, RedoTransactions and DeleteTransactions get one transaction at a time: `from` and `to` are the same.
class LYRIModelUndoRedoManager : public LYRBaseUnknown {
 public:
  // Begins a transaction and answers its number, from 1; 0: from now on, this model takes no part in undo.
  virtual int NewTransaction(OmbUndoRedoContext& context, OmbUndoRedoErrorId& err) = 0;
  virtual HRESULT UndoTransactions(unsigned from, unsigned to, OmbUndoRedoErrorId& err) = 0;
  virtual HRESULT RedoTransactions(unsigned from, unsigned to, OmbUndoRedoErrorId& err) = 0;
  virtual HRESULT DeleteTransactions(unsigned from, unsigned to, OmbUndoRedoErrorId& err) = 0;
  // Adds what `later` holds to `earlier`, and forgets `later`.
  virtual HRESULT ConcatenateTransactions(unsigned later, unsigned earlier, OmbUndoRedoErrorId& err) = 0;
  virtual unsigned char IsEmptyTransaction(unsigned id) = 0;
  // The undo manager calls none of the functions from here on.
  virtual unsigned char SetMode(OmbUndoRedoMode mode) {
    _mode = mode;
    return 1;
  }
  virtual OmbUndoRedoMode GetMode() { return _mode; }
  virtual void* GetReportedError() { return nullptr; }
  virtual void* GetModelUndoRedoManager() { return nullptr; }

 private:
  OmbUndoRedoMode _mode = 0;
};
LYR_INTERFACE(LYRIModelUndoRedoManager)
