#include "LYR3DViewpoint.h"

#include <algorithm>
#include <cmath>

#include "LYRVizLens.h"
#include "LYRVizTree.h"

LYR_DEFINE_CLASS(LYR3DViewpoint, LYRViewpoint)

namespace {

// Perpendicular to the sight, as near to `up` as can be; when that lies along the sight, to `otherwise`.
LYRMathDirectionf Upright(const LYRMathDirection& up, const LYRMathDirection& sight, const LYRMathDirection& otherwise) {
  for (const LYRMathDirection& wished : {Normalized(up), otherwise}) {
    const LYRMathDirection across = wished - sight * Dot(wished, sight);
    if (Dot(across, across) > 1e-10) return LYRMathDirectionf(Normalized(across));
  }
  return LYRMathDirectionf(
      Normalized(Cross(sight, std::abs(sight.x) < 0.9 ? LYRMathDirection(1, 0, 0) : LYRMathDirection(0, 1, 0))));
}

// Turned to another direction, one keeps the right hand where it is: so looking straight down is no special case.
void Turn(LYRViewNumbers& numbers, const LYRMathDirection& direction) {
  const LYRMathDirection right = Cross(LYRMathDirection(numbers.sight), LYRMathDirection(numbers.up));
  const LYRMathDirection sight = Normalized(direction);
  numbers.up = Upright(LYRMathDirection(numbers.up), sight, Cross(right, sight));
  numbers.sight = LYRMathDirectionf(sight);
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
  if (!(degrees > 0 && degrees < 90)) return;
  LYRViewNumbers numbers = _numbers;
  numbers.tangent = float(std::tan(degrees * LYRDegreeToRadian));
  Change(numbers);
}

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
  // Without perspective the angle may be anything, and a wide one would leave the sphere tiny.
  if (!numbers.conic) numbers.tangent = std::min(numbers.tangent, 1.0f);
  numbers.focus = sphere.radius / std::sin(std::atan(numbers.tangent));
  numbers.origin = sphere.centre - numbers.sight * numbers.focus;
  Change(numbers);
}

void LYR3DViewpoint::SetNearFar() {}

LYRMathPointf LYR3DViewpoint::GetPointUnderPixel(float x, float y) const {
  float width, height;
  GetArea(width, height);
  const LYRVizLens lens(_numbers, width, height);
  return LYRMathPointf(lens.ToWorld(lens.FromScreen(x, y)));
}
