#include "LYRPartPlaces.h"

#include <algorithm>

#include "LYRCatalogs.h"

static bool Overlap(const LYRPartBoxValues& a, const LYRPartBoxValues& b) {  // seen from above
  const auto along = [&](int axis) {
    return a.position[axis] < b.position[axis] + b.size[axis] && b.position[axis] < a.position[axis] + a.size[axis];
  };
  return along(0) && along(1);
}

void LYRPartPlaces::FindPlace(const LYRPartBox& assembly, LYRPartBoxValues& values) {
  constexpr double kPitch = kSize + kGap;
  constexpr int kMostPlaces = 1000;           // one box may cover them all
  const bool isRoot = !assembly.GetFather();  // shows nothing itself: its boxes stand around the middle
  const double* floor = assembly.GetValues().size;
  const int columns = isRoot ? 4 : std::clamp(int(std::min(floor[0], 1e3) / kPitch), 1, 100);
  const double start = isRoot ? (kGap - columns * kPitch) / 2 : kGap / 2;
  const auto& boxes = assembly.GetBoxes();
  values.position[2] = isRoot ? 0 : floor[2];
  for (int place = 0; place < kMostPlaces; ++place) {
    values.position[0] = start + (place % columns) * kPitch;
    values.position[1] = start + (place / columns) * kPitch;
    if (std::none_of(boxes.begin(), boxes.end(), [&](const auto& box) { return Overlap(values, box->GetValues()); })) return;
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
