#include "LYRICamera.h"

#include <cmath>

bool LYRIsUsableView(const LYRMathPoint& origin, const LYRMathPoint& target, const LYRMathDirection& zenith, double viewAngle,
                     double zoom) {
  constexpr double kLeast = 1e-9, kMost = 1e15;  // viewers reckon in single precision, also with squares
  const auto isLength = [](double length) { return length > kLeast && length < kMost; };  // false for what is no number
  return isLength(Distance(origin, target)) && Distance(origin, {}) < kMost && isLength(Distance(zenith, {})) && viewAngle > 0 &&
         std::isfinite(viewAngle) && zoom > 0 && std::isfinite(zoom);
}
