#pragma once
#include "LYRPart.h"

// The file of a part:
// {"format": 1, "root": {"workshop": "BoxWorkshop", "command": "Select", "boxes": [
//   {"name": "Base", "position": [0, 0, 0], "size": [4, 2, 1], "colour": "#8090a0", "boxes": []}]},
//  "views": [{"name": "Lid", "projection": "parallel", "eye": [9, 0, 9], "target": [0, 0, 0], "up": [-1, 0, 1],
//             "angle": 13.5, "zoom": 1}]}
// A missing key takes its default, an unknown one is skipped; a value of another kind or a higher format fails the whole reading,
// but for views: those that cannot be used are left out, also when it is written.
// The command can only be one that selects.
struct LYRPartFile {
  static LYRPartBoxValues GetRootDefaults();
  // Boxes of another assembly get their places in the axes of the root. What is copied also tells how often it goes through
  // others, for it comes back there when it was cut.
  static LYRBinary ToBytes(const LYRPartBoxValues& root, const LYRList<LYRHandle<LYRPartBox>>& boxes,
                           const LYRPart::Views& views = {}, int crossings = 0);
  // The root; empty on failure. Views are read for a whole document only, not for what is pasted into one.
  static LYRHandle<LYRPartBox> FromBytes(LYRPart& part, const LYRBinary& bytes, LYRPart::Views* viewsOrNull = nullptr,
                                         int* crossingsOrNull = nullptr);

 private:
  struct Reader;
};
