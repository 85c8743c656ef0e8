#pragma once

#include "LYRBase.h"

// What a command changes in documents, and selects, while this exists becomes one step of the undo history. The user sees the
// title: "Undo Pad".
//   const LYRUndoStep step("Pad");
//   document->SetHeight(20);  // by LYRDocument::Change
// Nothing has changed: no step. One inside another is a part of it. What changes while there is none of these goes with the step
// before: undo takes back both. So keep it in a function, not in a command that waits for the user: what others do meanwhile
// would be a part of it.
class LYRUndoStep {
 public:
  explicit LYRUndoStep(const LYRUnicodeString& title);
  ~LYRUndoStep();
  LYRUndoStep(const LYRUndoStep&) = delete;
  LYRUndoStep& operator=(const LYRUndoStep&) = delete;

 private:
  const LYRUnicodeString _title;
};
