#pragma once
#include <unordered_map>
#include <unordered_set>

#include "LYRPartBox.h"

// Where new boxes stand, and what they are called.
struct LYRPartPlaces {
  static constexpr double kSize = 10, kGap = 5;  // of a new box, and between two of them

  // The free place nearest to the middle of the assembly that nothing hides, or else one behind all others: what is new can be
  // seen.
  static void FindPlace(const LYRPartBox& assembly, LYRPartBoxValues& values);

  // The next two are about boxes with all that is below them.
  typedef LYRList<LYRHandle<LYRPartBox>> Boxes;
  static LYRPartBoxValues GetBounds(const Boxes& boxes);  // one box around them, in their axes. There is at least one
  // How often they go through other boxes of a part, which may be another than theirs.
  static int CountCrossings(const LYRPartBox& root, const Boxes& boxes);
};

// Gives out names that no box of an assembly has.
class LYRPartNames {
 public:
  explicit LYRPartNames(const LYRPartBox& assembly);
  LYRUnicodeString MakeNew(const LYRString& kind);          // "Box 3"; the kinds: "Box", "Assembly"
  LYRUnicodeString MakeCopy(const LYRUnicodeString& name);  // the name itself when it is free, or else with the next number

 private:
  std::unordered_set<LYRUnicodeString> _names;
  std::unordered_map<LYRUnicodeString, int> _next;  // for each name without its number
};
