#pragma once

#include "LYRBase.h"

// Derive from it to undo and redo what is not in the model, and hand a new object to LYRUndoCommand::Create, which takes over
// your reference. The functions Before... and After... are empty: override those that you need.
class LYRCommandGlobalUndo : public LYRBaseUnknown {
  LYR_CLASS(LYRCommandGlobalUndo)
 public:
  virtual void BeforeUndo();
  virtual void AfterUndo();
  virtual void BeforeRedo();
  virtual void AfterRedo();
  // Called before the undo. Null, the default: the step can be redone only if it has changed a document. After
  // SetRedoObject(this) it can always be redone.
  virtual void* GetRedoObject();
  void SetRedoObject(void*);

 private:
  void* _redoObject = nullptr;
};
