#pragma once

#include <deque>

#include "LYRIModelUndoRedoManager.h"
#include "LYRSO.h"

class LYRCSO;

// The selection takes part in the undo of the session: an undo brings back what was selected when the step began, a redo what was
// when it ended. It answers E_FAIL for a transaction that it does not know, or that is in this state already.
class LYREAfrModelUndoRedoManagerForCSO : public LYRIModelUndoRedoManager {
  LYR_CLASS(LYREAfrModelUndoRedoManagerForCSO)
 public:
  int NewTransaction(OmbUndoRedoContext& context, OmbUndoRedoErrorId& err) override;
  HRESULT UndoTransactions(unsigned transaction, unsigned, OmbUndoRedoErrorId& err) override;
  HRESULT RedoTransactions(unsigned transaction, unsigned, OmbUndoRedoErrorId& err) override;
  HRESULT DeleteTransactions(unsigned from, unsigned to, OmbUndoRedoErrorId& err) override;  // from the later one
  // Into the one before that is not undone; without such a one, the selection does not go back to it any more.
  HRESULT ConcatenateTransactions(unsigned later, unsigned, OmbUndoRedoErrorId& err) override;
  // A selection alone makes no step: 0 only when asked about local changes, see _EmptyLocalTrans of LYRDiaNoEngine and
  // LYRAfrUIUndoRedoManager. Another order is a change, too.
  unsigned char IsEmptyTransaction(unsigned transaction) override;

 private:
  struct Transaction {
    LYRHandle<LYRSO> begin, end;  // the last one is open, and has no end yet
    bool undone = false;
  };

  LYRCSO* GetSelection();
  LYRHandle<LYRSO> Copy();
  LYRHandle<LYRSO> GetEnd(unsigned transaction);
  void Restore(LYRHandle<LYRSO> former);
  Transaction* Find(unsigned transaction);  // null: unknown
  Transaction* Find(unsigned transaction, bool undone);
  void Forget(unsigned transaction);
  unsigned GetLast() const;

  std::deque<Transaction> _transactions;  // forgotten ones have no begin
  unsigned _first = 1;                    // the number of the first of them
  const LYRHandle<LYRSO> _nothing = LYRNew<LYRSO>();
};
