#pragma once

#include "LYRPathElement.h"
#include "LYRUndoRequest.h"

class LYRDocument;

// The undo step for entering or leaving an object: it brings back the active path of the editor.
class LYRActiveObjectUndo : public LYRUndoRequest {
  LYR_CLASS(LYRActiveObjectUndo)
 public:
  static LYRUnicodeString Describe(LYRBaseUnknown* object);  // "Part Design Wheel": its workshop and its alias
  // Adds a step to the history, which owns it. Undo makes undoPath active, redo makes redoPath active. Null: undo is off.
  // context: a new OmbUndoRedoContext will do.
  static LYRActiveObjectUndo* Create(LYRFrmEditor* editor, const LYRPathElement& undoPath, const LYRPathElement& redoPath,
                                     OmbUndoRedoContext& context);

  void Undo() override;
  void Redo() override;
  int RedoRegistered() override { return 1; }  // the step can be redone even if it changed no document

  const LYRPathElement& GetActivePath() const { return _redoPath; }
  bool IsIn(const LYRDocument* document) const;  // true: undo or redo leads to an object in the document

 private:
  void SetActivePath(const LYRPathElement& path) const;
  LYRActiveObjectUndo(const LYRUnicodeString& title, const LYRPathElement& undoPath, const LYRPathElement& redoPath);

  LYRPathElement _undoPath, _redoPath;
};
