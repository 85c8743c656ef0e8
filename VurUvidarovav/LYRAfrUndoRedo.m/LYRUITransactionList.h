#pragma once

#include <deque>
#include <memory>

#include "LYRAfrUITransaction.h"

// The transactions by number, from 1. Numbers are not used again until all transactions end at once: then a new set begins.
class LYRUITransactionList {
 public:
  int Open(const LYRAfrUITransaction::Models& models, OmbUndoRedoContext& context, const LYRUnicodeString& title, bool kept);
  void Delete(int number);
  void Empty();
  int GetSet() const { return _set; }

  LYRAfrUITransaction* Find(int number) const;  // null: there is none of that number
  int GetLength() const { return _last; }       // the last number that was given
  int GetCurrent() const;                       // the last one that is not undone; 0: none, here and below
  int GetFirst() const;
  int GetBelow(int number) const;      // the next one before that number
  int GetFreeBelow(int number) const;  // likewise, leaving out those that a step can redo

  int Undo(int number);  // with what follows it up to the transaction of the next step
  int Redo(int number);
  void Hold(int number);
  void LetGo(int number);  // one that is undone ends: nobody can redo it
  // Makes one that is not undone a part of the one before, and answers that. 0: there is none, the changes are permanent now.
  int Merge(int number);
  void Commit(int from, int to);  // all of them so, the last first; what a step can redo stays
  void RemoveManager(const LYRIModelUndoRedoManager* model);

 private:
  typedef std::shared_ptr<LYRAfrUITransaction> Transaction;  // what a model does in one may end it
  struct Entry {
    int number;
    Transaction transaction;
  };
  struct Entries : std::deque<Entry> {          // ascending
    const_iterator From(int number) const;      // the first one that is not below
    const Transaction* Find(int number) const;  // null: not here
    Transaction Take(int number);               // likewise
    int GetBelow(int number) const;
  };
  Transaction Share(int number) const;
  void Sort(int number);
  template <class F>
  int Change(int number, F change);
  int FindPredecessor(int number);  // 0: a step must be redone first, or there is none

  // After many undos most transactions wait for a redo. They stand apart, where nobody has to pass them.
  Entries _free, _redoable;
  int _last = 0, _set = 1;
};
