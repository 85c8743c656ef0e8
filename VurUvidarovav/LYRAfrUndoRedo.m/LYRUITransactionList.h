#pragma once

#include <deque>
#include <memory>

#include "LYRAfrUITransaction.h"

// The transactions by number, from 1. Numbers are not used again until Empty ends all transactions: then a new set begins.
class LYRUITransactionList {
 public:
  // kept: see LYRAfrUITransaction::IsPassing.
  int Open(const LYRAfrUITransaction::Models& models, OmbUndoRedoContext& context, const LYRUnicodeString& title, bool kept);
  void Delete(int number);  // its changes stay, and cannot be undone any more
  void Empty();
  int GetSet() const { return _set; }

  LYRAfrUITransaction* Find(int number) const;  // null: there is none of that number
  int GetLength() const { return _last; }       // the last number that was given
  int GetCurrent() const;                       // the last one that is not undone; 0: none
  int GetFirst() const;                         // the lowest number; GetLength() + 1: there are no transactions
  int GetBelow(int number) const;               // the next lower number that exists; 0: none
  int GetFreeBelow(int number) const;           // like GetBelow, but passes over undone transactions that a step can redo

  // Undoes the transaction. First merges the later ones into it, but stops at one held by a step. 0: undone already, or unknown.
  int Undo(int number);
  int Redo(int number);    // 0: not undone, or unknown
  void Hold(int number);   // for a step of the undo history that needs the transaction
  void LetGo(int number);  // when that step ends. An undone transaction ends with it: nobody can redo it
  // Merges the transaction into the one before it, and answers the number of that one. 0: there was none to take it, and its
  // changes cannot be undone any more. Do not call it for an undone transaction.
  int Merge(int number);
  void Commit(int from, int to);  // merges these into the one before `from`. Deletes the undone ones, unless a step can redo them
  void RemoveManager(const LYRIModelUndoRedoManager* model);

 private:
  typedef std::shared_ptr<LYRAfrUITransaction> Transaction;  // shared: a model that is called by a transaction may end it
  struct Entry {
    int number;
    Transaction transaction;
  };
  struct Entries : std::deque<Entry> {          // ascending
    const_iterator From(int number) const;      // the first entry with this number or a higher one
    const Transaction* Find(int number) const;  // null: not here
    Transaction Take(int number);               // null: not here
    int GetBelow(int number) const;
  };
  Transaction Share(int number) const;
  void Sort(int number);
  template <class F>
  int Change(int number, F change);
  int FindPredecessor(int number);  // 0: a step can redo the one before, or there is none

  // _redoable: undone transactions that a step can redo. They may be many, and loops over _free do not pass them.
  Entries _free, _redoable;
  int _last = 0, _set = 1;
};
