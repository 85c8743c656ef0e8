#pragma once

#include "LYRCommandHeader.h"

// Shows and hides the box with all steps to undo or redo. Its button is pressed while the box shows.
class LYRUndoRedoHistoryHeader : public LYRCommandHeader {
  LYR_CLASS(LYRUndoRedoHistoryHeader)
 public:
  explicit LYRUndoRedoHistoryHeader(const LYRString& id);
  ~LYRUndoRedoHistoryHeader() override;
  LYRCommandHeader* Clone() override { return new LYRUndoRedoHistoryHeader(*this); }
  LYRString GetResourceFile(int level) override;
  using LYRCommandHeader::GetResourceFile;

 private:
  LYRUndoRedoHistoryHeader(const LYRUndoRedoHistoryHeader& source);
  void Register();
};
