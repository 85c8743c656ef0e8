#pragma once

#include "LYRCommand.h"

// The floating bar beside the pointer that offers what fits the selection.
class LYRAfrContextBarManager : public LYRCommand {
 public:
  static LYRAfrContextBarManager* GetInstance() { return nullptr; }  // null: no bar floats over the documents
  static void Kill() {}

  void SetContextBarVisibility(unsigned char) {}
};
