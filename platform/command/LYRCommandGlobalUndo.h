#pragma once

#include "LYRBase.h"

// Undo of what is not in the model. The steps do nothing here.
class LYRCommandGlobalUndo : public LYRBaseUnknown {
  LYR_CLASS(LYRCommandGlobalUndo)
 public:
  virtual void BeforeUndo();
  virtual void AfterUndo();
  virtual void BeforeRedo();
  virtual void AfterRedo();
  // Null at first. With one, the step can be redone although its transaction is empty; it is only named, not owned.
  virtual void* GetRedoObject();
  void SetRedoObject(void*);

 private:
  void* _redoObject = nullptr;
};
