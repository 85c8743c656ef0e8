#pragma once

#include "LYRBase.h"

// While an LYRUndoStep exists, all changes of documents and of the selection become one step of the undo history. The user sees
// its title: "Undo Pad".
//   const LYRUndoStep step("Pad");
//   document->SetHeight(20);  // by LYRDocument::Change
// Without a change of a document there is no step. An LYRUndoStep inside another adds to that one. A change without an
// LYRUndoStep is undone with the step before it. Make the LYRUndoStep a local variable, and no member of a command that waits for
// the user: what other commands change meanwhile would belong to the step.
class LYRUndoStep {
 public:
  explicit LYRUndoStep(const LYRUnicodeString& title);
  ~LYRUndoStep();
  LYRUndoStep(const LYRUndoStep&) = delete;
  LYRUndoStep& operator=(const LYRUndoStep&) = delete;

 private:
  const LYRUnicodeString _title;
};
