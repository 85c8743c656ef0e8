#pragma once

#include <vector>

#include "LYRIModelUndoRedoManager.h"

// One numbered span of the user's work: it holds a transaction of every model that takes part in the undo history. The destructor
// deletes these: their changes stay, and cannot be undone any more.
class LYRAfrUITransaction {
 public:
  typedef std::vector<LYRIModelUndoRedoManager_var> Models;

  // Opens a transaction in each model. A model that answers 0 takes no part in undo any more. kept: see IsPassing.
  LYRAfrUITransaction(const Models& models, OmbUndoRedoContext& context, const LYRUnicodeString& title, bool kept);
  ~LYRAfrUITransaction();
  LYRAfrUITransaction(const LYRAfrUITransaction&) = delete;
  LYRAfrUITransaction& operator=(const LYRAfrUITransaction&) = delete;

  int GetModelTransaction(const LYRIModelUndoRedoManager* model) const;  // the model's own number; 0: it takes no part
  int IsEmpty() const;                                                   // no model has changed
  int IsUsable(const Models& models) const;  // 1: it is empty and has just these models, so no other one needs to be opened
  void RemoveManager(const LYRIModelUndoRedoManager* model);  // forgets the transaction of the model, and does not delete it

  int UndoTransaction();                                  // 0: it is undone already
  int RedoTransaction();                                  // 0: it is not undone
  void CommitTransaction(LYRAfrUITransaction& previous);  // hands all changes over to `previous`

  int IsUndone() const { return _undone; }
  int IsBusy() const { return _holds > 0; }  // 1: a step holds it
  void Hold();
  void LetGo() { --_holds; }
  // True: no step has held it, and it is not `kept`. LYRAfrUIUndoRedoManager::NewTransaction merges it into the one before when
  // forced is 1. Kept are the first one since the program was idle, and those with a title that begins with "KEEP ".
  bool IsPassing() const { return !_kept && !_everHeld; }

  void Dump(int number) const;  // a line on the undo trace

 private:
  struct Part {
    LYRIModelUndoRedoManager_var model;
    int id;
  };

  void CallAll(HRESULT (LYRIModelUndoRedoManager::*operation)(unsigned, unsigned, OmbUndoRedoErrorId&));

  std::vector<Part> _parts;
  LYRUnicodeString _title;
  int _holds = 0;
  bool _undone = false, _kept, _everHeld = false, _lostModel = false;
};
