/*
 * Checks normalization and moves between axis systems against numbers that can be followed by
 * hand, with a tolerance of 1e-12 where rounding may enter.
 */
#include <gtest/gtest.h>

#include "LYRMath.h"

namespace {

void ExpectNear(const LYRMathPoint& expected, const LYRMathPoint& actual) { EXPECT_LT(Distance(expected, actual), 1e-12); }

}  // namespace

TEST(Math, NormalizedKeepsUnitVectorsAndGivesZeroADirection) {
  const LYRMathDirection unit(0.6, 0, 0.8);
  EXPECT_EQ(Normalized(unit), unit);
  EXPECT_EQ(Normalized(LYRMathDirection()), LYRMathDirection(1, 0, 0));
  ExpectNear({0, -1, 0}, Normalized(LYRMathDirection(0, -7, 0)));
}

TEST(Math, TransformationMovesWhatStandsInOneAxisSystemToTheOther) {
  LYRMathAxis from, to;
  from.SetOrigin({1, 2, 3});
  from.SetDirections({0, 2, 0}, {-1, 0, 0}, {0, 0, 1});  // turned, and twice as long in one direction
  to.SetOrigin({10, 0, 0});
  const LYRMathTransformation move(from, to);
  ExpectNear({10, 0, 0}, move.MovePoint({1, 2, 3}));
  // The offset (0, 2, 0) is once the first direction of `from`, whose length of 2 counts, so the
  // point lands one unit along x from the new origin: 10 + 1 = 11.
  ExpectNear({11, 0, 0}, move.MovePoint({1, 4, 3}));
  ExpectNear({0, 1, 0}, move.MoveDirection({-1, 0, 0}));

  const LYRMathTransformation back(to, from), both = back * move;
  ExpectNear({4, 5, 6}, both.MovePoint({4, 5, 6}));
  LYRMathDirection first, second, third;
  move.MoveAxis(from).GetDirections(first, second, third);
  ExpectNear({1, 0, 0}, first);

  float m[16];
  LYR4x4Matrix(LYRMathTransformation(LYRMathOIJK, to)).GetMatrixInFloat(m);
  // The matrix is written row by row, so the origin's x = 10 stands at index 3.
  const float expected[16] = {1, 0, 0, 10, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};
  for (int i = 0; i < 16; ++i) EXPECT_EQ(m[i], expected[i]) << i;
}
