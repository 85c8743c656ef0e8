#pragma once

#include "LYRActivationUndoBase.h"

// Adds a step to the undo history when the user enters an object of an editor, or leaves it. LYRExtIUIActivate opens an
// undo transaction and passes it to SetFirstUIActionTransaction. The step is made when the editor announces
// UIACTIVEOBJECT_CHANGECOMPLETED.
class LYRAfrUIActivationUndoRedoManager : public LYRActivationUndoBase {
  LYR_CLASS(LYRAfrUIActivationUndoRedoManager)
 public:
  explicit LYRAfrUIActivationUndoRedoManager(LYRFrmEditor* editor);

  // After Unplug, no steps are added until Plug. When the user enters an object, LYRExtIUIActivate calls Unplug if the frame has
  // called ObjectEdition(0) on the object, else Plug.
  void Plug() { _plugged = true; }
  void Unplug() { _plugged = false; }
  void SetFirstUIActionTransaction(int transaction);  // the number that LYRAfrNewTransaction gave

  // 1: an object is stacked (LYRActiveObject::StackObject). Entering or leaving it makes no step.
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
