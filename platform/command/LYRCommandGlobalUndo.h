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
  // Asked before the undo. Null: a step that changes no document cannot be redone. Any object will do; it is not owned.
  virtual void* GetRedoObject();
  void SetRedoObject(void*);

 private:
  void* _redoObject = nullptr;
};
