/*
 * Supplies the arithmetic that places things in space, from coordinates up to a matrix of floats.
 * Triples and pairs carry the numbers, and an axis system groups an origin with directions. Two
 * axis systems make a transformation, which moves points, directions or further axis systems and
 * can be chained with others. LYR4x4Matrix comes last and writes the result out in single
 * precision.
 */
#pragma once

#include <cmath>

// Plain values for points, directions, axis systems and the transformations between them. Nothing here refuses a
// value: a direction holds what it is given, also zero.

template <class T>
struct LYRMathTriple {
  T x = 0, y = 0, z = 0;

  // constexpr, because LYRMathOIJK is constinit and its axis system must be built at compile time.
  constexpr LYRMathTriple() = default;
  constexpr LYRMathTriple(T x, T y, T z) : x(x), y(y), z(z) {}
  // Explicit, so that going from double to float, which loses digits, shows in the calling code.
  template <class U>
  explicit LYRMathTriple(const LYRMathTriple<U>& other) : x(T(other.x)), y(T(other.y)), z(T(other.z)) {}

  friend LYRMathTriple operator+(const LYRMathTriple& a, const LYRMathTriple& b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
  friend LYRMathTriple operator-(const LYRMathTriple& a, const LYRMathTriple& b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
  friend LYRMathTriple operator-(const LYRMathTriple& a) { return {-a.x, -a.y, -a.z}; }
  // As a friend inside the template it lets the factor convert to T: a float triple times 2.0
  // compiles.
  friend LYRMathTriple operator*(const LYRMathTriple& a, T factor) { return {a.x * factor, a.y * factor, a.z * factor}; }
  friend LYRMathTriple operator*(T factor, const LYRMathTriple& a) { return a * factor; }
  friend LYRMathTriple operator/(const LYRMathTriple& a, T divisor) { return {a.x / divisor, a.y / divisor, a.z / divisor}; }
  // Compares exactly, without tolerance: results that differ only by rounding are unequal, and a
  // triple with a NaN does not even equal itself.
  friend bool operator==(const LYRMathTriple& a, const LYRMathTriple& b) { return a.x == b.x && a.y == b.y && a.z == b.z; }
  friend bool operator!=(const LYRMathTriple& a, const LYRMathTriple& b) { return !(a == b); }
};
// Three names for one type: the compiler does not notice a point passed as a direction. That is
// why MovePoint and MoveDirection need different names.
typedef LYRMathTriple<double> LYRMathPoint, LYRMathVector, LYRMathDirection;
typedef LYRMathTriple<float> LYRMathPointf, LYRMathDirectionf;

template <class T>
struct LYRMathPair {
  T x = 0, y = 0;

  friend LYRMathPair operator+(const LYRMathPair& a, const LYRMathPair& b) { return {a.x + b.x, a.y + b.y}; }
  friend LYRMathPair operator-(const LYRMathPair& a, const LYRMathPair& b) { return {a.x - b.x, a.y - b.y}; }
  friend LYRMathPair operator-(const LYRMathPair& a) { return {-a.x, -a.y}; }
  friend LYRMathPair operator*(const LYRMathPair& a, T factor) { return {a.x * factor, a.y * factor}; }
  friend LYRMathPair operator*(T factor, const LYRMathPair& a) { return a * factor; }
  friend LYRMathPair operator/(const LYRMathPair& a, T divisor) { return {a.x / divisor, a.y / divisor}; }
  friend bool operator==(const LYRMathPair& a, const LYRMathPair& b) { return a.x == b.x && a.y == b.y; }
  friend bool operator!=(const LYRMathPair& a, const LYRMathPair& b) { return !(a == b); }
};
typedef LYRMathPair<double> LYRMathPoint2D;
typedef LYRMathPair<float> LYRMathPoint2Df;

template <class T>
T Dot(const LYRMathTriple<T>& a, const LYRMathTriple<T>& b) {
  return a.x * b.x + a.y * b.y + a.z * b.z;
}

// The order matters: x cross y gives z, y cross x gives -z. Parallel directions give zero.
template <class T>
LYRMathTriple<T> Cross(const LYRMathTriple<T>& a, const LYRMathTriple<T>& b) {
  return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

// The distance to {} is the length of a triple.
template <class T>
T Distance(const LYRMathTriple<T>& a, const LYRMathTriple<T>& b) {
  return std::sqrt(Dot(a - b, a - b));
}

// (3, 0, 4) has the square 25 and becomes (0.6, 0, 0.8). A zero triple becomes the x direction
// instead of a division by zero, so callers who must notice zero have to test before. A square of
// exactly 1 returns the value untouched, without new rounding.
template <class T>
LYRMathTriple<T> Normalized(const LYRMathTriple<T>& v) {
  const T squared = Dot(v, v);
  if (squared == T(1)) return v;
  if (squared == T(0)) return {1, 0, 0};
  return v / std::sqrt(squared);
}

constexpr double LYRDegreeToRadian = 0.017453292519943295, LYRRadianToDegree = 57.29577951308232;

// An axis system. A new one has the origin (0, 0, 0) and the directions x, y and z.
class LYRMathAxis {
 public:
  void SetOrigin(const LYRMathPoint& origin) { _origin = origin; }
  void SetDirections(const LYRMathDirection& first, const LYRMathDirection& second, const LYRMathDirection& third);
  const LYRMathPoint& GetOrigin() const { return _origin; }
  void GetDirections(LYRMathDirection& first, LYRMathDirection& second, LYRMathDirection& third) const;

 private:
  LYRMathPoint _origin;
  // Neither unit length nor right angles are enforced; LYRMathTransformation copes with skewed and
  // scaled directions.
  LYRMathDirection _first{1, 0, 0}, _second{0, 1, 0}, _third{0, 0, 1};
};

class LYRMathAxis2D {
 public:
  void SetOrigin(const LYRMathPoint2D& origin) { _origin = origin; }
  void SetDirections(const LYRMathPoint2D& first, const LYRMathPoint2D& second);
  const LYRMathPoint2D& GetOrigin() const { return _origin; }
  void GetDirections(LYRMathPoint2D& first, LYRMathPoint2D& second) const;

 private:
  LYRMathPoint2D _origin, _first{1, 0}, _second{0, 1};
};

extern const LYRMathAxis LYRMathOIJK;  // the absolute axis system

class LYRMathTransformation {
 public:
  LYRMathTransformation() = default;                                      // identity
  // With parallel unit axes, `from` at (1, 0, 0) and `to` at (5, 0, 0), the translation is (4, 0,
  // 0), and the point (2, 0, 0) goes to (6, 0, 0).
  LYRMathTransformation(const LYRMathAxis& from, const LYRMathAxis& to);  // moves what stands in `from` to the same place in `to`
  // If local doubles and the parent shifts by (1, 0, 0), the point (3, 0, 0) goes to (6, 0, 0) and
  // then to (7, 0, 0). The other order would give (8, 0, 0).
  LYRMathTransformation operator*(const LYRMathTransformation& local) const;  // parent * local: local acts first
  LYRMathPoint MovePoint(const LYRMathPoint& point) const;
  // The result is not normalised: going from unit axes to axes of length 2 doubles it.
  LYRMathDirection MoveDirection(const LYRMathDirection& direction) const;  // without the translation
  LYRMathAxis MoveAxis(const LYRMathAxis& axis) const;

 private:
  friend class LYR4x4Matrix;
  LYRMathVector _columns[3] = {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}};  // what MoveDirection makes of the directions x, y and z
  LYRMathVector _translation;
};

class LYR4x4Matrix {
 public:
  // Keeps a copy, so later changes to the transformation do not reach the matrix.
  explicit LYR4x4Matrix(const LYRMathTransformation& from = LYRMathTransformation()) : _from(from) {}
  // Fills all 16 floats; the last row is 0, 0, 0, 1. Code that expects column order must transpose
  // it.
  void GetMatrixInFloat(float m[16]) const;  // row by row; the translation is m[3], m[7], m[11]

 private:
  LYRMathTransformation _from;
};
