#pragma once

#include "LYRCommandHeader.h"

// Redoes the last undone step, or else repeats the last command.
class LYRRedoOrRepeatHeader : public LYRCommandHeader {
  LYR_CLASS(LYRRedoOrRepeatHeader)
 public:
  void UpdateAvailability();
};
