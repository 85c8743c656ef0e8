#pragma once

#include <deque>

#include "LYRIModelUndoRedoManager.h"
#include "LYRSO.h"

class LYRCSO;

// Extends LYRCSO, so that the selection takes part in the undo of the session: an undo brings back what was selected when the
// step began, a redo what was when it ended.
class LYREAfrModelUndoRedoManagerForCSO : public LYRIModelUndoRedoManager {
  LYR_CLASS(LYREAfrModelUndoRedoManagerForCSO)
 public:
  int NewTransaction(OmbUndoRedoContext& context, OmbUndoRedoErrorId& err) override;
  HRESULT UndoTransactions(unsigned transaction, unsigned, OmbUndoRedoErrorId& err) override;
  HRESULT RedoTransactions(unsigned transaction, unsigned, OmbUndoRedoErrorId& err) override;
  HRESULT DeleteTransactions(unsigned from, unsigned to, OmbUndoRedoErrorId& err) override;
  // Joins `later` to the last transaction before it that is not undone. If there is none, `later` cannot be undone any more.
  HRESULT ConcatenateTransactions(unsigned later, unsigned, OmbUndoRedoErrorId& err) override;
  // 1 (empty) even if the selection has changed, unless _EmptyLocalTrans of LYRDiaNoEngine or LYRAfrUIUndoRedoManager is set.
  unsigned char IsEmptyTransaction(unsigned transaction) override;

 private:
  struct Transaction {
    LYRHandle<LYRSO> begin, end;  // what was selected. The last transaction is open, and has no end yet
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
  unsigned _first = 1;                    // the number of _transactions.front()
  const LYRHandle<LYRSO> _nothing = LYRNew<LYRSO>();
};
