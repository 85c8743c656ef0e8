#pragma once

#include <map>
#include <memory>
#include <set>

#include "LYRAfrUITransaction.h"

// The transactions by number, from 1. Numbers are not used again until all transactions end at once: then a new set begins.
class LYRUITransactionList {
 public:
  typedef std::shared_ptr<LYRAfrUITransaction> Transaction;  // what a model does in one may end it

  int Open(const LYRAfrUITransaction::Models& models, OmbUndoRedoContext& context, const LYRUnicodeString& title, bool kept);
  void Delete(int number);
  void Empty();
  int GetSet() const { return _set; }

  Transaction Find(int number) const;                                      // null: there is none of that number
  int GetLength() const { return _last; }                                  // the last number that was given
  int GetCurrent() const;                                                  // the last one that is not undone; 0: none
  int GetFirst() const { return _all.empty() ? 0 : _all.begin()->first; }  // 0: none, here and below
  int GetBelow(int number) const;                                          // the next one before that number
  int GetFreeBelow(int number) const;                                      // likewise, leaving out those that a step can redo

  int Undo(int number);  // with what follows it up to the transaction of the next step
  int Redo(int number);
  void Hold(int number);
  void LetGo(int number);  // one that is undone ends: nobody can redo it
  // Makes them, the last first, a part of the one before. The first of all has none: its changes become permanent.
  void Commit(int from, int to);
  void RemoveManager(const LYRIModelUndoRedoManager* model);

 private:
  void Sort(int number, const LYRAfrUITransaction& transaction);
  int FindPredecessor(int number);

  std::map<int, Transaction> _all;
  std::set<int> _free;                         // all but those that a step can redo; after many undos these are most
  std::weak_ptr<LYRAfrUITransaction> _latest;  // in which the user works; none after its undo
  int _last = 0, _set = 1;
};
