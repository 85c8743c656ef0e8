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
  // While GetRedoObject answers null, a step that has changed no document cannot be redone. To allow that, call
  // SetRedoObject(this) in your constructor.
  virtual void* GetRedoObject();
  void SetRedoObject(void*);

 private:
  void* _redoObject = nullptr;
};
