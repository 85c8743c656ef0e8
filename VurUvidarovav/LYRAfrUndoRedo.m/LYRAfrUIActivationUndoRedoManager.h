#pragma once

#include "LYRActivationUndoBase.h"

// Makes it a step of the undo history when the user enters an object of an editor, or leaves it. The changes of the path come in
// two halves: whoever activates an object opens a transaction for it (SetFirstUIActionTransaction), and the step follows when the
// editor announces that the change is complete.
class LYRAfrUIActivationUndoRedoManager : public LYRActivationUndoBase {
  LYR_CLASS(LYRAfrUIActivationUndoRedoManager)
 public:
  explicit LYRAfrUIActivationUndoRedoManager(LYRFrmEditor* editor);

  void Plug() { _plugged = true; }  // a switch, not a count
  void Unplug() { _plugged = false; }
  void SetFirstUIActionTransaction(int transaction);  // the first one counts, until 0 forgets it

  // 1 while an object is stacked in the editor: these changes are no steps.
  unsigned char IsWorkbenchStacked() const { return _stackedWorkbench; }
  void NotifyStackingWorkbench() { _stackedWorkbench = 1; }
  void NotifyUnstackingWorkbench() { _stackedWorkbench = 0; }

 private:
  void ChangeCompleted(LYRFrmEditor* editor) override;

  LYRPathElement _former{nullptr};  // the UI-active path when the last change was complete
  int _firstTransaction = 0;
  bool _plugged = true;
  unsigned char _stackedWorkbench = 0;
};
