#pragma once
#include "LYRPartBox.h"

// Where new boxes stand, and what they are called.
struct LYRPartPlaces {
  static constexpr double kSize = 10, kGap = 5;  // of a new box, and between two of them

  // The free place nearest to the middle of the assembly: what is new shows beside the others. When none is free, it stays,
  // and the answer is false.
  static bool FindPlace(const LYRPartBox& assembly, LYRPartBoxValues& values);
  static LYRUnicodeString FindName(const LYRPartBox& assembly, const LYRString& kind);  // "Box 3"; the kinds: "Box", "Assembly"
};
