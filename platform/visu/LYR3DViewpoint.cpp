/*
 * Describes a camera by its eye (origin), sight, up, distance to the target (focus) and the
 * tangent of its half angle. Setters of the view change a copy of these numbers and pass it to
 * Change in one piece. Turn and Upright keep sight and up perpendicular. Zoom is not stored but
 * follows from focus and tangent, while both reframing functions choose a focus and place the eye
 * that far before the target.
 */
#include "LYR3DViewpoint.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "LYRVizLens.h"
#include "LYRVizTree.h"

LYR_DEFINE_CLASS(LYR3DViewpoint, LYRViewpoint)

namespace {

// The direction perpendicular to the sight that is nearest to `up`; when `up` lies along the sight, nearest to `otherwise`.
LYRMathDirectionf Upright(const LYRMathDirection& up, const LYRMathDirection& sight, const LYRMathDirection& otherwise) {
  for (const LYRMathDirection& wished : {Normalized(up), otherwise}) {
    // Subtracts the part of the wish that lies along the sight; what remains is perpendicular.
    // Near zero, it has no usable direction and the next wish is tried.
    const LYRMathDirection across = wished - sight * Dot(wished, sight);
    if (Dot(across, across) > 1e-10) return LYRMathDirectionf(Normalized(across));
  }
  // Both wishes lie along the sight, so an axis is taken that does not: x, unless the sight is
  // nearly parallel to it.
  return LYRMathDirectionf(
      Normalized(Cross(sight, std::abs(sight.x) < 0.9 ? LYRMathDirection(1, 0, 0) : LYRMathDirection(0, 1, 0))));
}

// Turns the sight to another direction. Right stays right as far as it can, so looking straight down is no special case.
void Turn(LYRViewNumbers& numbers, const LYRMathDirection& direction) {
  // Must be computed from the old sight and up. From sight (1,0,0) and up (0,0,1), right is
  // (0,-1,0); after turning to (0,0,-1) the old up is useless, and Cross(right, sight) gives
  // (1,0,0) as the new one.
  const LYRMathDirection right = Cross(LYRMathDirection(numbers.sight), LYRMathDirection(numbers.up));
  const LYRMathDirection sight = Normalized(direction);
  numbers.up = Upright(LYRMathDirection(numbers.up), sight, Cross(right, sight));
  numbers.sight = LYRMathDirectionf(sight);
}

// The angle for fitting something into the picture. Without perspective the present one may be anything: a wide one would leave
// the object tiny, and for a narrow one the eye would go so far away that a float is not exact enough.
float UsableTangent(const LYRViewNumbers& numbers) {
  constexpr float kNarrowest = 0.0174551f;  // 1 degree
  return std::clamp(numbers.tangent, kNarrowest, numbers.conic ? std::numeric_limits<float>::max() : 1);
}

LYRViewNumbers FirstNumbers() {
  LYRViewNumbers numbers;
  const LYRMathDirection sight = Normalized(LYRMathDirection(-1, -1, -1));
  numbers.sight = LYRMathDirectionf(sight);
  numbers.up = Upright({0, 0, 1}, sight, {0, 0, 1});
  numbers.origin = LYRMathPointf(sight * -100.0);
  return numbers;
}

}  // namespace

LYR3DViewpoint::LYR3DViewpoint() : LYRViewpoint(FirstNumbers()) {}

LYRMathPointf LYR3DViewpoint::GetOrigin() const { return _numbers.origin; }

void LYR3DViewpoint::SetOrigin(const LYRMathPointf& origin) {
  LYRViewNumbers numbers = _numbers;
  numbers.origin = origin;
  Change(numbers);
}

LYRMathPointf LYR3DViewpoint::GetTarget() const { return _numbers.origin + _numbers.sight * _numbers.focus; }

void LYR3DViewpoint::SetTarget(const LYRMathPointf& target) {
  const LYRMathVector way = LYRMathPoint(target) - LYRMathPoint(_numbers.origin);
  const double distance = std::sqrt(Dot(way, way));
  if (!(distance > 0)) return;
  LYRViewNumbers numbers = _numbers;
  Turn(numbers, way);
  numbers.focus = float(distance);
  Change(numbers);
}

LYRMathDirectionf LYR3DViewpoint::GetSightDirection() const { return _numbers.sight; }

void LYR3DViewpoint::SetSightDirection(const LYRMathDirectionf& sight) {
  LYRViewNumbers numbers = _numbers;
  Turn(numbers, LYRMathDirection(sight));
  Change(numbers);
}

LYRMathDirectionf LYR3DViewpoint::GetUpDirection() const { return _numbers.up; }

void LYR3DViewpoint::SetUpDirection(const LYRMathDirectionf& up) {
  LYRViewNumbers numbers = _numbers;
  // An up direction along the sight changes nothing, since the present one is the second wish.
  numbers.up = Upright(LYRMathDirection(up), LYRMathDirection(_numbers.sight), LYRMathDirection(_numbers.up));
  Change(numbers);
}

float LYR3DViewpoint::GetFocusDistance() const { return _numbers.focus; }

void LYR3DViewpoint::SetFocus(float distance) {
  if (!(distance > 0)) return;
  LYRViewNumbers numbers = _numbers;
  numbers.focus = distance;
  Change(numbers);
}

float LYR3DViewpoint::GetAngle() const { return float(std::atan(_numbers.tangent) * LYRRadianToDegree); }

void LYR3DViewpoint::SetAngle(float degrees) {
  // The angle runs from the sight to the picture's border, so 45 gives tangent 1; at 90 the
  // tangent has no finite value.
  if (!(degrees > 0 && degrees < 90)) return;
  LYRViewNumbers numbers = _numbers;
  numbers.tangent = float(std::tan(degrees * LYRDegreeToRadian));
  Change(numbers);
}

// Focus times tangent is half the picture's shorter side at the target, in model units: with 100
// and 0.5 it is 50, and the zoom 0.02. SetZoom(0.04) then sets the tangent to 0.25 without moving
// the eye.
float LYR3DViewpoint::GetZoom() const { return 1 / (_numbers.focus * _numbers.tangent); }

void LYR3DViewpoint::SetZoom(float zoom) {
  if (!(zoom > 0)) return;
  LYRViewNumbers numbers = _numbers;
  numbers.tangent = 1 / (_numbers.focus * zoom);
  Change(numbers);
}

int LYR3DViewpoint::GetProjectionType() const { return _numbers.conic; }

void LYR3DViewpoint::SetProjectionType(int type) {
  LYRViewNumbers numbers = _numbers;
  numbers.conic = type != 0;
  Change(numbers);
}

int LYR3DViewpoint::IsProjectionLocked() const { return _projectionLocked; }

void LYR3DViewpoint::SetProjectionLocked(int locked) {
  if (_projectionLocked == (locked != 0)) return;
  _projectionLocked = locked != 0;
  TransformationsChanged();
}

int LYR3DViewpoint::IsProjectionDirection() const { return 0; }

LYRMathDirectionf LYR3DViewpoint::GetProjectionDirection() const { return _numbers.sight; }

void LYR3DViewpoint::ResetProjectionDirection() {}

void LYR3DViewpoint::GetViewportSize(float& width, float& height) const { width = height = 0; }

LYRBoundingSphere LYR3DViewpoint::GetBoundingSphere() const { return LYRVizTree(*this).GetBounds().GetSphere(); }

void LYR3DViewpoint::Reframe(float, float, const LYRBoundingSphere& sphere) {
  if (!(sphere.radius > 0)) return;
  LYRViewNumbers numbers = _numbers;
  numbers.tangent = UsableTangent(numbers);
  // The sine makes the picture's border touch the sphere in a perspective: radius 10 at 45 degrees
  // needs 14.1, where the tangent would give 10 and put the eye on the sphere.
  numbers.focus = sphere.radius / std::sin(std::atan(numbers.tangent));
  numbers.origin = sphere.centre - numbers.sight * numbers.focus;
  Change(numbers);
}

namespace {

// How far points reach to the two sides of the picture's middle. GetMiddle is where they reach equally far. `slope` is that of
// the picture's border: in a perspective, near points reach further.
struct Extent {
  double low = -std::numeric_limits<double>::max(), high = low;
  // A point is inside the border when its place differs from the middle by at most slope * (focus
  // + distance); moving slope * distance to the other side leaves one bound for all points.
  // Without perspective, places -2 and 6 give high 6 and low 2: middle 2, half 4.
  void Add(double place, double distance, double slope) {
    high = std::max(high, place - slope * distance);
    low = std::max(low, -place - slope * distance);
  }
  double GetMiddle() const { return (high - low) / 2; }
  double GetHalf() const { return (high + low) / 2; }
};

}  // namespace

void LYR3DViewpoint::ReframeOn(const std::vector<LYRMathPoint>& points, float width, float height) {
  const LYRVizBounds bounds(points);
  if (!(bounds.radius > 0)) return;
  LYRViewNumbers numbers = _numbers;
  numbers.tangent = UsableTangent(numbers);

  constexpr double kFilled = 0.9;
  const bool hasSize = width > 0 && height > 0;
  const double shorter = std::min(width, height), tangent = numbers.tangent;
  // The tangent belongs to the shorter side: at 800 by 400, across is twice upwards.
  const double across = tangent * kFilled * (hasSize ? width / shorter : 1),
               upwards = tangent * kFilled * (hasSize ? height / shorter : 1);
  const LYRMathDirection sight(numbers.sight), up(numbers.up), right = Cross(sight, up);
  Extent x, y;
  double nearest = 0;
  for (const LYRMathPoint& point : points) {
    const LYRMathVector way = point - bounds.GetMiddle();
    const double distance = Dot(way, sight);
    x.Add(Dot(way, right), distance, numbers.conic ? across : 0);
    y.Add(Dot(way, up), distance, numbers.conic ? upwards : 0);
    nearest = std::min(nearest, distance);
  }
  // A line that is seen from its end has no extent.
  const double least = bounds.radius / 100 / tangent - (numbers.conic ? nearest : 0);
  // The largest distance wins, so that width and height both fit.
  numbers.focus = float(std::max({x.GetHalf() / across, y.GetHalf() / upwards, least}));
  const LYRMathPoint target = bounds.GetMiddle() + right * x.GetMiddle() + up * y.GetMiddle();
  numbers.origin = LYRMathPointf(target - sight * double(numbers.focus));
  Change(numbers);
}

void LYR3DViewpoint::SetNearFar() {}

LYRMathPointf LYR3DViewpoint::GetPointUnderPixel(float x, float y) const {
  float width, height;
  GetArea(width, height);
  const LYRVizLens lens(_numbers, width, height);
  return LYRMathPointf(lens.ToWorld(lens.FromScreen(x, y)));
}
