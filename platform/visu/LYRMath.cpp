#include "LYRMath.h"

constinit const LYRMathAxis LYRMathOIJK;  // ready before any static initialiser runs

void LYRMathAxis::SetDirections(const LYRMathDirection& first, const LYRMathDirection& second, const LYRMathDirection& third) {
  _first = first;
  _second = second;
  _third = third;
}

void LYRMathAxis::GetDirections(LYRMathDirection& first, LYRMathDirection& second, LYRMathDirection& third) const {
  first = _first;
  second = _second;
  third = _third;
}

void LYRMathAxis2D::SetDirections(const LYRMathPoint2D& first, const LYRMathPoint2D& second) {
  _first = first;
  _second = second;
}

void LYRMathAxis2D::GetDirections(LYRMathPoint2D& first, LYRMathPoint2D& second) const {
  first = _first;
  second = _second;
}

// A point p of `from` has the coordinates c with F c = p - origin; it goes to the point of `to` that has the same ones. F may
// have any three independent directions, so c comes from Cramer's rule. Directions in one plane give no coordinates: every point
// goes to the origin of `to`.
LYRMathTransformation::LYRMathTransformation(const LYRMathAxis& from, const LYRMathAxis& to) {
  LYRMathDirection f[3], t[3];
  from.GetDirections(f[0], f[1], f[2]);
  to.GetDirections(t[0], t[1], t[2]);
  const double volume = Dot(f[0], Cross(f[1], f[2]));
  const double scale = volume == 0 ? 0 : 1 / volume;
  const LYRMathVector rows[3] = {Cross(f[1], f[2]) * scale, Cross(f[2], f[0]) * scale, Cross(f[0], f[1]) * scale};
  _columns[0] = t[0] * rows[0].x + t[1] * rows[1].x + t[2] * rows[2].x;
  _columns[1] = t[0] * rows[0].y + t[1] * rows[1].y + t[2] * rows[2].y;
  _columns[2] = t[0] * rows[0].z + t[1] * rows[1].z + t[2] * rows[2].z;
  _translation = to.GetOrigin() - MoveDirection(from.GetOrigin());
}

LYRMathTransformation LYRMathTransformation::operator*(const LYRMathTransformation& local) const {
  LYRMathTransformation both;
  for (int i = 0; i < 3; ++i) both._columns[i] = MoveDirection(local._columns[i]);
  both._translation = MovePoint(local._translation);
  return both;
}

LYRMathPoint LYRMathTransformation::MovePoint(const LYRMathPoint& point) const { return MoveDirection(point) + _translation; }

LYRMathDirection LYRMathTransformation::MoveDirection(const LYRMathDirection& direction) const {
  return _columns[0] * direction.x + _columns[1] * direction.y + _columns[2] * direction.z;
}

LYRMathAxis LYRMathTransformation::MoveAxis(const LYRMathAxis& axis) const {
  LYRMathDirection first, second, third;
  axis.GetDirections(first, second, third);
  LYRMathAxis moved;
  moved.SetOrigin(MovePoint(axis.GetOrigin()));
  moved.SetDirections(MoveDirection(first), MoveDirection(second), MoveDirection(third));
  return moved;
}

void LYR4x4Matrix::GetMatrixInFloat(float m[16]) const {
  const LYRMathVector columns[4] = {_from._columns[0], _from._columns[1], _from._columns[2], _from._translation};
  for (int i = 0; i < 4; ++i) {
    m[i] = float(columns[i].x);
    m[4 + i] = float(columns[i].y);
    m[8 + i] = float(columns[i].z);
    m[12 + i] = i == 3 ? 1.0f : 0.0f;
  }
}
