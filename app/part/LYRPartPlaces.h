#pragma once
#include "LYRPartBox.h"

// Where new boxes stand, and what they are called.
struct LYRPartPlaces {
  static constexpr double kSize = 10, kGap = 5;  // of a new box, and between two of them

  // The free place nearest to the middle of the assembly, or else one behind all others: what is new can be seen.
  static void FindPlace(const LYRPartBox& assembly, LYRPartBoxValues& values);
  static LYRUnicodeString FindName(const LYRPartBox& assembly, const LYRString& kind);  // "Box 3"; the kinds: "Box", "Assembly"
};
