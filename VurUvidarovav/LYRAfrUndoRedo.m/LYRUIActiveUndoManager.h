#pragma once

#include "LYRActivationUndoBase.h"

// The older way to add an undo step when the user enters an object, while LYRAfrIsOldUIActivationManagementActive answers 1.
// LYREditionUndo calls these functions, and makes a second step of all that the user does inside.
class LYRUIActiveUndoManager : public LYRActivationUndoBase {
  LYR_CLASS(LYRUIActiveUndoManager)
 public:
  explicit LYRUIActiveUndoManager(LYRFrmEditor* editor);

  void Plug() { ++_plugs; }  // counted: below 0, changes are no steps
  void Unplug() { --_plugs; }

  // The transaction with which the edition has begun; negative once the object is left.
  int GetFirstTransaction() const { return _firstTransaction; }
  void SetFirstTransaction(int transaction) { _firstTransaction = transaction; }
  // Workshop and name of the object that was left first, when one change leaves several.
  const LYRUnicodeString& GetFirstUIDeactivatedObject() const { return _firstLeft; }
  void SetFirstUIDeactivatedObject(const LYRUnicodeString& title) { _firstLeft = title; }

 private:
  void ChangeCompleted(LYRFrmEditor* editor) override;
  void FollowHistory();
  void MakeStep();

  size_t _inEffect = 0;  // number of levels that are entered now. An undo has left the others: they stay for its redo
  int _plugs = 0, _firstTransaction = 0;
  LYRUnicodeString _firstLeft;
};
