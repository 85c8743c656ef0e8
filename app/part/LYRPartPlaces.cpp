#include "LYRPartPlaces.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "LYRCatalogs.h"

static bool Overlap(const LYRPartBoxValues& a, const LYRPartBoxValues& b) {  // seen from above
  const auto along = [&](int axis) {
    return a.position[axis] < b.position[axis] + b.size[axis] && b.position[axis] < a.position[axis] + a.size[axis];
  };
  return along(0) && along(1);
}

void LYRPartPlaces::FindPlace(const LYRPartBox& assembly, LYRPartBoxValues& values) {
  constexpr double kPitch = kSize + kGap;
  const bool isRoot = !assembly.GetFather();  // shows nothing itself: its boxes stand around the middle of the axes
  const double* floor = assembly.GetValues().size;
  const int columns = isRoot ? 21 : std::clamp(int(std::min(floor[0], 1e3) / kPitch), 1, 21);
  const double middle = isRoot ? 0 : floor[0] / 2, height = isRoot ? 0 : floor[2];
  const auto& boxes = assembly.GetBoxes();
  LYRPartBoxValues place = values;
  double nearest = std::numeric_limits<double>::max();
  for (int cell = columns * columns - 1; cell >= 0; --cell) {
    const double x = (cell / columns - (columns - 1) / 2.0) * kPitch, y = (cell % columns - (columns - 1) / 2.0) * kPitch;
    const double corner[3] = {middle + x - place.size[0] / 2, middle + y - place.size[1] / 2, height};
    std::copy_n(corner, 3, place.position);
    const auto isInTheWay = [&](const auto& box) { return Overlap(place, box->GetValues()); };
    if (std::hypot(x, y) >= nearest || std::any_of(boxes.begin(), boxes.end(), isInTheWay)) continue;
    nearest = std::hypot(x, y);
    std::copy_n(corner, 3, values.position);
  }
}

LYRUnicodeString LYRPartPlaces::FindName(const LYRPartBox& assembly, const LYRString& kind) {
  const LYRUnicodeString word = LYRMsgCatalog::BuildMessage("BoxWorkshop", "New" + kind, nullptr, 0, kind);
  const auto& boxes = assembly.GetBoxes();
  for (int number = 1;; ++number) {
    const LYRUnicodeString name = word + " " + LYRUnicodeString::BuildFromNum(number);
    if (std::none_of(boxes.begin(), boxes.end(), [&](const auto& box) { return box->GetValues().name == name; })) return name;
  }
}
