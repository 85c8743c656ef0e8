#pragma once

#include "LYRBase.h"

class LYRAfrUIActivationUndoRedoManager;
class LYRFrmEditor;

// What an editor has to do with the undo history of the session.
class LYRDiaNoEngine : public LYRBaseUnknown {
 public:
  explicit LYRDiaNoEngine(LYRFrmEditor*) {}
  void End() {}  // by the editor's destructor; no manager from then on
  LYRAfrUIActivationUndoRedoManager* GetUIActivationUndoRedoManager() const { return nullptr; }
};
