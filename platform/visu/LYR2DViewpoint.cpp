/*
 * Treats the view as a flat picture with an origin and a zoom. Setters change a copy of the
 * numbers and pass it to Change; the pixel conversion reads the same numbers through an
 * LYRVizLens.
 */
#include "LYR2DViewpoint.h"

#include <algorithm>

#include "LYRVizLens.h"
#include "LYRVizTree.h"

LYR_DEFINE_CLASS(LYR2DViewpoint, LYRViewpoint)

static LYRViewNumbers FlatNumbers() {
  LYRViewNumbers numbers;
  numbers.flat = true;
  return numbers;
}

LYR2DViewpoint::LYR2DViewpoint() : LYRViewpoint(FlatNumbers()) {}

LYRMathPoint2Df LYR2DViewpoint::GetOrigin() const { return {_numbers.origin.x, _numbers.origin.y}; }

void LYR2DViewpoint::SetOrigin(const LYRMathPoint2Df& origin) {
  LYRViewNumbers numbers = _numbers;
  numbers.origin = {origin.x, origin.y, 0};
  Change(numbers);
}

float LYR2DViewpoint::GetZoom() const { return _numbers.zoom; }

void LYR2DViewpoint::SetZoom(float zoom) {
  // Written this way, the test refuses NaN as well as zero and negative values.
  if (!(zoom > 0)) return;
  LYRViewNumbers numbers = _numbers;
  numbers.zoom = zoom;
  Change(numbers);
}

LYRMathPoint2Df LYR2DViewpoint::GetPointUnderPixel(float x, float y) const {
  float width, height;
  GetArea(width, height);
  const LYRVizLens lens(_numbers, width, height);
  const LYRMathPoint point = lens.ToWorld(lens.FromScreen(x, y));
  return {float(point.x), float(point.y)};
}

void LYR2DViewpoint::GetBoundingBox(float& xFrom, float& xTo, float& yFrom, float& yTo) const {
  const LYRVizBounds bounds = LYRVizTree(*this).GetBounds();
  xFrom = float(bounds.low.x);
  xTo = float(bounds.high.x);
  yFrom = float(bounds.low.y);
  yTo = float(bounds.high.y);
}

void LYR2DViewpoint::ReframeOn(float x1, float x2, float y1, float y2, float width, float height) {
  LYRViewNumbers numbers = _numbers;
  numbers.origin = {(x1 + x2) / 2, (y1 + y2) / 2, 0};
  const float boxWidth = std::abs(x2 - x1), boxHeight = std::abs(y2 - y1);
  // The side that needs the smaller zoom decides, and a tenth stays free: a box of 200 by 50 in
  // 400 by 400 gets 0.9 * 400 / 200 = 1.8. Comparing products avoids dividing by a side of 0.
  if (width > 0 && height > 0 && (boxWidth > 0 || boxHeight > 0))
    numbers.zoom = 0.9f * (boxWidth * height > boxHeight * width ? width / boxWidth : height / boxHeight);
  Change(numbers);
}
