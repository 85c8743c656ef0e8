#pragma once

#include "LYRActivationUndoBase.h"

// The older way to add an undo step when the user enters an object, while LYRAfrIsOldUIActivationManagementActive answers 1.
// LYREditionUndo calls these functions. When the user leaves the object, it makes one step of the entering and of all that he has
// done inside.
class LYRUIActiveUndoManager : public LYRActivationUndoBase {
  LYR_CLASS(LYRUIActiveUndoManager)
 public:
  explicit LYRUIActiveUndoManager(LYRFrmEditor* editor);

  void Plug() { ++_plugs; }  // while Unplug was called more often than Plug, entering an object makes no undo step
  void Unplug() { --_plugs; }

  // The number of the transaction that was opened when the user entered the object. Negative: he is leaving the object.
  int GetFirstTransaction() const { return _firstTransaction; }
  void SetFirstTransaction(int transaction) { _firstTransaction = transaction; }
  // Workshop and name of the object that the user leaves, such as "Part Design Wheel". If he leaves several at once, it is the
  // innermost one with changes.
  const LYRUnicodeString& GetFirstUIDeactivatedObject() const { return _firstLeft; }
  void SetFirstUIDeactivatedObject(const LYRUnicodeString& title) { _firstLeft = title; }

 private:
  void ChangeCompleted(LYRFrmEditor* editor) override;
  void FollowHistory();
  void MakeStep();

  size_t _inEffect = 0;  // the user is in the first _inEffect of _levels. A redo can take him into the others again
  int _plugs = 0, _firstTransaction = 0;
  LYRUnicodeString _firstLeft;
};
