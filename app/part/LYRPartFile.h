#pragma once
#include "LYRPart.h"

// The file of a part:
// {"format": 1, "root": {"workshop": "BoxWorkshop", "command": "Select", "boxes": [
//   {"name": "Base", "position": [0, 0, 0], "size": [4, 2, 1], "colour": "#8090a0", "boxes": []}]},
//  "views": [{"name": "Lid", "projection": "parallel", "eye": [9, 0, 9], "target": [0, 0, 0], "up": [-1, 0, 1],
//             "angle": 13.5, "zoom": 1}]}
// A missing key takes its default, an unknown one is skipped; a value of another kind or a higher format fails the whole reading.
// A view that cannot be used is only left out, when reading and when writing.
// "command" is "Select", "SelectHeader" or empty; any other one is read as "Select".
struct LYRPartFile {
  static LYRPartBoxValues GetRootDefaults();
  // Writes `boxes` below a root with the values `root`. Each box stays where it is in space, whichever father it had. Copy passes
  // the part's display name as `root.name`, and LYRPartPlaces::CountCrossings as `crossings`: Paste reads both.
  static LYRBinary ToBytes(const LYRPartBoxValues& root, const LYRList<LYRHandle<LYRPartBox>>& boxes,
                           const LYRPart::Views& views = {}, int crossings = 0);
  // Answers the root, with all boxes below it; null on failure. They are made for `part`, which does not change.
  static LYRHandle<LYRPartBox> FromBytes(LYRPart& part, const LYRBinary& bytes, LYRPart::Views* viewsOrNull = nullptr,
                                         int* crossingsOrNull = nullptr);

 private:
  struct Reader;
};
