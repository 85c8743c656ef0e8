#pragma once

#include "LYRAfrUndoServices.h"
#include "LYRUIActivationLevels.h"

class LYRFrmEditor;
class LYRUndoRequest;

// What both ways share that make it a step when the user enters an object of an editor: they follow that editor, and know what
// runs.
class LYRActivationUndoBase : public LYREventSubscriber {
 public:
  void SetUndoRedoMode(LYRAfrUndoRedoMode mode) { _mode = mode; }  // what runs while an object is entered or left
  void SetGlobalUndo(LYRUndoRequest* step);                        // of the edition that ends; absorbs those since the one before

 protected:
  explicit LYRActivationUndoBase(LYRFrmEditor* editor);
  virtual void ChangeCompleted(LYRFrmEditor* editor) = 0;  // its UI-active object has changed

  LYRWeak<LYRFrmEditor> _editor;
  LYRUIActivationLevels _levels;
  LYRWeak<LYRUndoRequest> _globalUndo;
  LYRAfrUndoRedoMode _mode = LYRAfrNoUndoRedo;

 private:
  void UIActiveChangeCompletedCB(LYRCallbackEvent event, void* editor, LYRNotification* n, void* clientData, LYRCallback id);
};
