#pragma once

#include "LYRActivationUndoBase.h"

// The older way to make it a step when the user enters an object: what was done inside is one step once the object is left. Only
// for records that were made so, and for who asks for it; see LYRAfrIsOldUIActivationManagementActive.
class LYRUIActiveUndoManager : public LYRActivationUndoBase {
  LYR_CLASS(LYRUIActiveUndoManager)
 public:
  explicit LYRUIActiveUndoManager(LYRFrmEditor* editor);

  void Plug() { ++_plugs; }  // counted: below 0, changes are no steps
  void Unplug() { --_plugs; }

  // The transaction with which the edition has begun; negative once the object is left.
  int GetFirstTransaction() const { return _firstTransaction; }
  void SetFirstTransaction(int transaction) { _firstTransaction = transaction; }
  // The object that was left first, when one change leaves several.
  const LYRUnicodeString& GetFirstUIDeactivatedObject() const { return _firstLeft; }
  void SetFirstUIDeactivatedObject(const LYRUnicodeString& title) { _firstLeft = title; }

 private:
  void ChangeCompleted(LYRFrmEditor* editor) override;
  void FollowHistory();
  void MakeStep();

  size_t _inEffect = 0;  // so many levels; those that an undo has left stay for its redo
  int _plugs = 0, _firstTransaction = 0;
  LYRUnicodeString _firstLeft;
};
