#pragma once

#include "LYRAfrUndoServices.h"
#include "LYRUIActivationLevels.h"

class LYRFrmEditor;
class LYRUndoRequest;

// Base of LYRAfrUIActivationUndoRedoManager and LYRUIActiveUndoManager, which add undo steps when the user enters or leaves an
// object of an editor. The LYRDiaNoEngine of each editor makes and holds one of the two.
class LYRActivationUndoBase : public LYREventSubscriber {
 public:
  // mode: whether an undo or redo is about to enter or leave an object. Then no step is added.
  void SetUndoRedoMode(LYRAfrUndoRedoMode mode) { _mode = mode; }
  // LYREditionUndo calls it when the user leaves an object: `step` undoes what he did inside. When he leaves several at once,
  // their steps become one.
  void SetGlobalUndo(LYRUndoRequest* step);

 protected:
  explicit LYRActivationUndoBase(LYRFrmEditor* editor);
  virtual void ChangeCompleted(LYRFrmEditor* editor) = 0;  // the UI-active object of the editor has changed

  LYRWeak<LYRFrmEditor> _editor;
  LYRUIActivationLevels _levels;
  LYRWeak<LYRUndoRequest> _globalUndo;
  LYRAfrUndoRedoMode _mode = LYRAfrNoUndoRedo;

 private:
  void UIActiveChangeCompletedCB(LYRCallbackEvent event, void* editor, LYRNotification* n, void* clientData, LYRCallback id);
};
