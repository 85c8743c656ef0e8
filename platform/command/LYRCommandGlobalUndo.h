#pragma once

#include "LYRBase.h"

// Derive from it to undo and redo what is not in the model, and hand a new object to LYRUndoCommand::Create, which takes over
// your reference. The functions Before... and After... do nothing here.
class LYRCommandGlobalUndo : public LYRBaseUnknown {
  LYR_CLASS(LYRCommandGlobalUndo)
 public:
  virtual void BeforeUndo();
  virtual void AfterUndo();
  virtual void BeforeRedo();
  virtual void AfterRedo();
  // Called before the undo. Null, as at first: only a step that has changed a document can be redone. Any other pointer will do.
  virtual void* GetRedoObject();
  void SetRedoObject(void*);

 private:
  void* _redoObject = nullptr;
};
