/*
 * Converts between world, view and screen for one viewpoint and one picture size. The constructor
 * works out the right-hand axis, the scale and the nearest distance, and the methods only read
 * them. A line goes through ToView, then Cut, then ToScreen, because a conic ToScreen divides by
 * the distance.
 */
#include "LYRVizLens.h"

#include <algorithm>
#include <limits>

static constexpr double kWidestTangent = 11.430052302761343;  // 85 degrees: beyond it a conic picture means nothing

LYRVizLens::LYRVizLens(const LYRViewNumbers& numbers, double width, double height)
    : _origin(numbers.origin),
      _up(numbers.up),
      _sight(numbers.sight),
      _centreX(width / 2),
      _centreY(height / 2),
      _focus(numbers.flat ? 0 : numbers.focus),
      _conic(!numbers.flat && numbers.conic) {
  _right = Cross(_sight, _up);
  const double tangent = _conic ? std::min(double(numbers.tangent), kWidestTangent) : numbers.tangent;
  // Half the shorter side of the picture spans focus * tangent at the target: 800 by 600 pixels,
  // focus 100 and tangent 0.5 give 300 / 50 = 6 pixels per unit.
  _scale = numbers.flat ? numbers.zoom : std::max(std::min(width, height), 1.0) / 2 / (_focus * tangent);
  _nearest = _conic ? _focus / 1000 : -std::numeric_limits<double>::max();
}

LYRMathPoint LYRVizLens::ToView(const LYRMathPoint& world) const {
  const LYRMathVector v = world - _origin;
  return {Dot(v, _right), Dot(v, _up), Dot(v, _sight)};
}

// Undoes ToView, provided that up and sight are unit vectors at right angles.
LYRMathPoint LYRVizLens::ToWorld(const LYRMathPoint& view) const {
  return _origin + _right * view.x + _up * view.y + _sight * view.z;
}

LYRVizLens::Pixel LYRVizLens::ToScreen(const LYRMathPoint& view) const {
  const double scale = _conic ? _scale * _focus / view.z : _scale;
  return {_centreX + view.x * scale, _centreY - view.y * scale, _conic ? _focus / view.z : _focus - view.z};
}

bool LYRVizLens::Cut(LYRMathPoint& from, LYRMathPoint& to) const {
  if (from.z < _nearest && to.z < _nearest) return false;
  // At most one end is still too near here. With _nearest 1, from.z -1 and to.z 3, the share is 2
  // / 4, so from moves halfway.
  if (from.z < _nearest) from = from + (to - from) * ((_nearest - from.z) / (to.z - from.z));
  if (to.z < _nearest) to = to + (from - to) * ((_nearest - to.z) / (from.z - to.z));
  return true;
}

// Compares without dividing by the distance, so it also holds for what lies behind the eye.
int LYRVizLens::GetBordersPassed(const LYRMathPoint& view) const {
  // Both sides of each comparison are multiplied by view.z. This makes each border a plane through
  // the eye, so a face whose points all lie beyond one border lies beyond it entirely.
  const double scale = _conic ? _scale * _focus : _scale, distance = _conic ? view.z : 1;
  const double x = view.x * scale, y = view.y * scale, right = _centreX * distance, top = _centreY * distance;
  return (x < -right) | (x > right) << 1 | (y < -top) << 2 | (y > top) << 3 | (view.z < _nearest) << 4;
}

double LYRVizLens::GetDistance(double depth) const { return _conic ? _focus / depth : _focus - depth; }

LYRMathPoint LYRVizLens::FromScreen(double x, double y) const {
  return {(x - _centreX) / _scale, (_centreY - y) / _scale, _focus};
}

LYRMathDirection LYRVizLens::GetSight(const LYRMathPoint& view) const {
  return _conic ? Normalized(view) : LYRMathDirection(0, 0, 1);
}
