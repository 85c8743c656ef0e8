#pragma once
#include "LYRPart.h"

// The file of a part:
// {"format": 1, "root": {"workshop": "BoxWorkshop", "command": "Select", "boxes": [
//   {"name": "Base", "position": [0, 0, 0], "size": [4, 2, 1], "colour": "#8090a0", "boxes": []}]}}
// A missing key takes its default, an unknown one is skipped; a value of another kind or a higher format fails the whole reading.
// The command can only be one that selects.
struct LYRPartFile {
  static LYRPartBoxValues GetRootDefaults();
  static LYRBinary ToBytes(const LYRPartBoxValues& root, const LYRList<LYRHandle<LYRPartBox>>& boxes);
  static LYRHandle<LYRPartBox> FromBytes(LYRPart& part, const LYRBinary& bytes);  // the root; empty on failure

 private:
  struct Reader;
};
