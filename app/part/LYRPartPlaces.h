#pragma once
#include <unordered_map>
#include <unordered_set>

#include "LYRPartBox.h"

// Where new boxes stand, and what they are called.
struct LYRPartPlaces {
  static constexpr double kSize = 10, kGap = 5;  // of a new box, and between two of them

  // Sets the position for a new box of the size in `values`: free, near the middle of the assembly, and if possible where no
  // other box hides it in a new window. When there is no free place, the new box comes after all others along x.
  static void FindPlace(const LYRPartBox& assembly, LYRPartBoxValues& values);

  // GetBounds and CountCrossings include all boxes below the given ones.
  typedef LYRList<LYRHandle<LYRPartBox>> Boxes;
  // One box around them, in the axes of their father, which has to be the same for all. Give at least one.
  static LYRPartBoxValues GetBounds(const Boxes& boxes);
  // Counts the overlaps in space between `boxes` and the other boxes below `root`. `boxes` may be of another part. None of them
  // may be a root.
  static int CountCrossings(const LYRPartBox& root, const Boxes& boxes);
};

// Gives out names that no box directly in an assembly has, each only once.
class LYRPartNames {
 public:
  explicit LYRPartNames(const LYRPartBox& assembly);
  LYRUnicodeString MakeNew(const LYRString& kind);          // "Box 3"; the kinds: "Box", "Assembly"
  LYRUnicodeString MakeCopy(const LYRUnicodeString& name);  // the name itself when it is free, or else with the next number

 private:
  std::unordered_set<LYRUnicodeString> _names;
  std::unordered_map<LYRUnicodeString, int> _next;  // for each name without its number
};
