#pragma once

#include <vector>

#include "LYRIModelUndoRedoManager.h"

// One numbered span of the user's work: a transaction of every model that takes part in the undo history. What ends with it
// cannot be undone any more; the models stay as they are.
class LYRAfrUITransaction {
 public:
  typedef std::vector<LYRIModelUndoRedoManager_var> Models;

  // Opens a transaction in each model. One that answers no number is left out, and leaves the undo history.
  LYRAfrUITransaction(const Models& models, OmbUndoRedoContext& context, const LYRUnicodeString& title, bool kept);
  ~LYRAfrUITransaction();
  LYRAfrUITransaction(const LYRAfrUITransaction&) = delete;
  LYRAfrUITransaction& operator=(const LYRAfrUITransaction&) = delete;

  int GetModelTransaction(const LYRIModelUndoRedoManager* model) const;  // 0: it takes no part
  int IsEmpty() const;                                                   // no model has changed
  int IsUsable(const Models& models) const;  // can take the next changes, so that no other need be opened for these models
  void RemoveManager(const LYRIModelUndoRedoManager* model);

  int UndoTransaction();  // 0, here and below: in this state already
  int RedoTransaction();
  void CommitTransaction(LYRAfrUITransaction& previous);  // hands all changes over to the one before

  int IsUndone() const { return _undone; }
  int IsBusy() const { return _holds > 0; }  // a step names it
  void Hold();
  void LetGo() { --_holds; }
  // Was never a step's, and is not the first one after a pause: it becomes a part of the one before when the next one opens.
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
