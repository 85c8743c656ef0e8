#pragma once
#include <functional>
#include <map>
#include <vector>

#include "LYRIModelUndoRedoManager.h"

class LYROmbUndoRedoController;

// The changes of one document, by transaction; every document has such a log. A function that gets an unknown number, or finds
// nothing to undo or redo, answers E_FAIL and does nothing. The user sees no error: err is OMBUNDO_NO_ERROR.
class LYRModelUndoLog : public LYRIModelUndoRedoManager {
  LYR_CLASS(LYRModelUndoLog)
 public:
  int NewTransaction(OmbUndoRedoContext& context, OmbUndoRedoErrorId& err) override;  // from 1, never used twice
  HRESULT UndoTransactions(unsigned from, unsigned to, OmbUndoRedoErrorId& err) override;
  HRESULT RedoTransactions(unsigned from, unsigned to, OmbUndoRedoErrorId& err) override;
  // Forgets the transactions; the document stays as it is.
  HRESULT DeleteTransactions(unsigned from, unsigned to, OmbUndoRedoErrorId& err) override;
  HRESULT ConcatenateTransactions(unsigned later, unsigned earlier, OmbUndoRedoErrorId& err) override;
  unsigned char IsEmptyTransaction(unsigned id) override;  // 1 for an unknown number, too

  void Record(std::function<void()> redo, std::function<void()> undo);  // adds a change to the open transaction, if there is one

  void SetController(LYROmbUndoRedoController* controller);  // called by GetUndoRedoClient; PurgeHistory needs the controller
  void PurgeHistory();                                       // asks the undo manager to forget all steps

 private:
  struct Step {
    std::function<void()> redo, undo;
  };
  struct Transaction {
    std::vector<Step> steps;
    bool undone = false;
  };
  typedef std::map<unsigned, Transaction> Transactions;

  struct Range {
    Transactions::iterator first, second;
  };
  // The transactions `from` to `to`; empty when one is missing or not in the wanted state (1 undone, 0 not, -1 either).
  Range Find(unsigned from, unsigned to, int undone);

  Transactions _transactions;
  LYRBaseUnknown_WR _controller;
  unsigned _last = 0;
  Transaction* _open = nullptr;
  bool _running = false;  // undo or redo functions are being called: until they return, Find answers an empty range
};
