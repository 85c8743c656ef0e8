#pragma once

#include "LYRAfrUndoServices.h"

// Makes the changes of an editor's UI-active object steps of the undo history.
class LYRAfrUIActivationUndoRedoManager : public LYREventSubscriber {
 public:
  void Plug() {}
  void Unplug() {}
  void SetUndoRedoMode(LYRAfrUndoRedoMode) {}
  void SetFirstUIActionTransaction(int /*transaction*/) {}

  // 1 while a workbench is being stacked: these changes are no steps.
  static unsigned char IsWorkbenchStacked() { return 0; }
  static void NotifyStackingWorkbench() {}
  static void NotifyUnstackingWorkbench() {}
};
