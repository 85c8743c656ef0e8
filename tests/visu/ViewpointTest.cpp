/*
 * Checks the geometry of viewpoints: first with bare 2D and 3D ones, then with a fixture that
 * attaches a small model of boxes to a 3D view. There the bounding sphere of what is shown is the
 * input for reframing, so expected distances follow from the corners of the boxes. The last test
 * cuts a plain sphere with a plane and needs no view.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "LYR2DViewpoint.h"
#include "LYR3DViewpoint.h"
#include "LYRPathElement.h"
#include "LYRSO.h"
#include "LYRSupport.h"
#include "LYRVisReframe.h"
#include "LYRVisuStart.h"
#include "VisuModel.h"

namespace {

void ExpectNear(const LYRMathPointf& expected, const LYRMathPointf& actual) { EXPECT_LT(Distance(expected, actual), 1e-4f); }

}  // namespace

TEST(Viewpoint3D, ANewOneLooksAtTheOriginFromTheCorner) {
  const LYR3DViewpoint view;
  ExpectNear({0, 0, 0}, view.GetTarget());
  EXPECT_FLOAT_EQ(view.GetFocusDistance(), 100);
  EXPECT_FLOAT_EQ(view.GetAngle(), 13.5);
  EXPECT_EQ(view.GetProjectionType(), 1);
  EXPECT_GT(view.GetUpDirection().z, 0.8f);
  EXPECT_NEAR(Dot(view.GetUpDirection(), view.GetSightDirection()), 0, 1e-6);
}

TEST(Viewpoint3D, DirectionsStayPerpendicularAlsoLookingStraightDown) {
  LYR3DViewpoint view;
  view.SetSightDirection({0, 1, 0});
  // Only the part across the sight counts: {0, 5, 3} loses its y and is scaled to {0, 0, 1}.
  view.SetUpDirection({0, 5, 3});
  ExpectNear({0, 0, 1}, view.GetUpDirection());
  view.SetSightDirection({0, 0, -2});  // along the up direction
  ExpectNear({0, 0, -1}, view.GetSightDirection());
  // The old up direction now lies along the sight, so the former sight {0, 1, 0} takes its place.
  ExpectNear({0, 1, 0}, view.GetUpDirection());
  view.SetUpDirection({0, 0, 1});  // along the sight: keeps the one it has
  ExpectNear({0, 1, 0}, view.GetUpDirection());
}

TEST(Viewpoint3D, OnlyTheTargetTurnsTheSight) {
  LYR3DViewpoint view;
  const LYRMathDirectionf sight = view.GetSightDirection();
  view.SetOrigin({1, 2, 3});
  EXPECT_EQ(view.GetSightDirection(), sight);
  // The eye is at z = 3, so this target lies 10 straight below it.
  view.SetTarget({1, 2, -7});
  ExpectNear({0, 0, -1}, view.GetSightDirection());
  EXPECT_FLOAT_EQ(view.GetFocusDistance(), 10);
  // Gives no direction to look along, so sight and distance must not be computed from it.
  view.SetTarget({1, 2, 3});  // the eye itself
  EXPECT_FLOAT_EQ(view.GetFocusDistance(), 10);
}

TEST(Viewpoint3D, ZoomAndAngleAreOneValueInBothProjections) {
  LYR3DViewpoint view;
  const float zoom = view.GetZoom();
  // Zoom is 1 / (distance * tan(angle)), here about 0.042; 1 / zoom is thus half the extent seen
  // at the target.
  EXPECT_FLOAT_EQ(zoom, 1 / (100 * std::tan(13.5f * 3.14159265f / 180)));
  view.SetProjectionType(0);
  EXPECT_FLOAT_EQ(view.GetZoom(), zoom);
  view.SetFocus(50);
  EXPECT_FLOAT_EQ(view.GetZoom(), 2 * zoom);
  view.SetProjectionType(1);
  EXPECT_FLOAT_EQ(view.GetZoom(), 2 * zoom);
  // In perspective the angle has to follow: its tangent becomes 1 / (50 * 0.5) = 0.04, about 2.3
  // degrees.
  view.SetZoom(0.5);
  EXPECT_FLOAT_EQ(view.GetZoom(), 0.5);
  EXPECT_FLOAT_EQ(std::tan(view.GetAngle() * 3.14159265f / 180), 1 / (50 * 0.5f));

  view.SetProjectionLocked(1);
  view.SetProjectionType(0);
  EXPECT_EQ(view.GetProjectionType(), 1);
}

TEST(Viewpoint3D, ReframesOnASphereAndLeavesAnEmptyOneAlone) {
  LYR3DViewpoint view;
  const LYR3DViewpoint before(view);
  view.Reframe(0, 0, {{1, 1, 1}, 0});
  EXPECT_EQ(view.GetOrigin(), before.GetOrigin());
  view.Reframe(0, 0, {{5, 6, 7}, 3});
  ExpectNear({5, 6, 7}, view.GetTarget());
  // Sine, not tangent, because the cone of sight touches the sphere in front of its centre: 3 /
  // 0.2334 is about 12.85.
  EXPECT_NEAR(view.GetFocusDistance(), 3 / std::sin(13.5 * 3.14159265 / 180), 1e-4);

  // Without perspective a wide angle must not leave the sphere tiny.
  view.SetProjectionType(0);
  view.SetZoom(1e-4f);
  view.Reframe(0, 0, {{5, 6, 7}, 3});
  EXPECT_LT(1 / view.GetZoom(), 3 * 1.5f);
}

TEST(Viewpoint2D, ReframesOnABoxAndOnAPoint) {
  LYR2DViewpoint view;
  // The height decides: 20 units in 400 pixels allow a zoom of at most 20, and at least 15 keeps
  // the margin small.
  view.ReframeOn(0, 10, 0, 20, 400, 400);
  EXPECT_EQ(view.GetOrigin(), (LYRMathPoint2Df{5, 10}));
  EXPECT_LE(view.GetZoom() * 20, 400);
  EXPECT_GE(view.GetZoom() * 20, 300);
  const float zoom = view.GetZoom();
  // A point has no extent to derive a zoom from, nor has a window of size 0, so both calls only
  // move the origin.
  view.ReframeOn(3, 3, 4, 4, 400, 400);
  view.ReframeOn(3, 3, 4, 5, 0, 0);
  EXPECT_EQ(view.GetZoom(), zoom);
  EXPECT_EQ(view.GetOrigin(), (LYRMathPoint2Df{3, 4.5}));
}

namespace {

struct Shown : testing::Test {
  LYRHandle<LYR3DViewpoint> view = LYRNew<LYR3DViewpoint>();
  LYRHandle<VisuBox> document = LYRNew<VisuBox>(LYRMathPointf(), LYRMathPointf());
  LYRHandle<VisuBox> left = LYRNew<VisuBox>(LYRMathPointf(-20, 0, 0)), right = LYRNew<VisuBox>(LYRMathPointf(10, 0, 0));
  void SetUp() override {
    // The children must be in place before attaching, because BuildRep reads them when the
    // representation is built.
    document->children = {left, right};
    Attach(document.Get(), 0);
  }
  void TearDown() override { LYRResetVisu(); }
  void Attach(VisuBox* object, int furtive) {
    LYRVisManager::GetVisManager()->AttachTo(LYRPathElement(object), view.Get(), {IID_LYRI3DGeoVisu}, nullptr, furtive);
  }
};

}  // namespace

TEST_F(Shown, TheSphereHoldsAllButTheFurtive) {
  const LYRHandle<VisuBox> furtive = LYRNew<VisuBox>(LYRMathPointf(1000, 0, 0));
  Attach(furtive.Get(), 1);
  const LYRBoundingSphere sphere = view->GetBoundingSphere();
  // The boxes span x from -20 to 20 and y and z from 0 to 10, so the radius is sqrt(20² + 5² +
  // 5²). The furtive box at x = 1000 would shift the centre far away.
  ExpectNear({0, 5, 5}, sphere.centre);
  EXPECT_FLOAT_EQ(sphere.radius, std::sqrt(450.0f));
  EXPECT_FLOAT_EQ(LYR3DViewpoint(*view.Get()).GetBoundingSphere().radius, sphere.radius);  // a copy shows the same

  LYR3DViewpoint numbers;
  // Assignment, unlike the copy constructor above, leaves behind what the other view shows.
  numbers = *view.Get();
  EXPECT_TRUE(numbers.IsEmpty());
  EXPECT_FALSE(view->IsEmpty());
}

TEST_F(Shown, ASetsSphereIsThatOfItsDeepestObjectsThatShow) {
  const LYRHandle<LYRHSO> set = LYRNew<LYRHSO>();
  EXPECT_EQ(Get3DBoundingSphereOn(set.Get(), view.Get()).radius, 0);
  const LYRHandle<LYRPathElement> path = LYRNew<LYRPathElement>(document.Get());
  path->AddChildElement(left.Get());
  path->AddChildElement(LYRNew<LYRPathElement>().Get());  // has no representation
  set->AddElement(path.Get());
  const LYRBoundingSphere sphere = Get3DBoundingSphereOn(set.Get(), view.Get());
  // The path ends in an element that shows nothing, so the left box counts: half its diagonal is
  // sqrt(3 * 5²). The document would give sqrt(450).
  ExpectNear({-15, 5, 5}, sphere.centre);
  EXPECT_FLOAT_EQ(sphere.radius, std::sqrt(75.0f));
}

TEST_F(Shown, TightReframeFitsTheSphereIntoTheUsableArea) {
  LYRVisReframeHelper helper(nullptr, view.Get(), 0);
  LYRMathPointf point;
  float whole, half, narrow;
  helper.GetReframeDetails(400, 400, 0, 0, 0, 0, point, whole);
  ExpectNear({0, 5, 5}, point);
  EXPECT_FLOAT_EQ(whole, std::sqrt(450.0f) / std::sin(13.5f * 3.14159265f / 180));
  // The usable area is given as x, y, width and height, all 0 standing for the whole window. Half
  // the width needs about twice the distance; the ratio is not exactly 2 because halving a tangent
  // does not quite halve the sine.
  helper.GetReframeDetails(400, 400, 200, 0, 200, 400, point, half);
  EXPECT_NEAR(half / whole, 2, 0.05);
  helper.GetReframeDetails(800, 400, 100, 0, 700, 400, point, narrow);  // as high as before
  EXPECT_FLOAT_EQ(narrow, whole);
}

TEST(ClippedSphere, APlaneLeavesTheWholeACapOrNothing) {
  const LYRBoundingSphere sphere{{0, 0, 0}, 5};
  const auto clipped = [&](float height) {
    // The side the normal points to is kept. At -1 more than half remains and the sphere stays as
    // it is; at 3 the cap fits a sphere around its rim, of radius sqrt(25 - 9) = 4.
    const LYRClippingPlane plane{{0, 0, height}, {0, 0, 1}};
    return GetClippedBoundingSphere(sphere, &plane, 1);
  };
  EXPECT_EQ(clipped(-1).radius, 5);
  EXPECT_FLOAT_EQ(clipped(3).radius, 4);
  ExpectNear({0, 0, 3}, clipped(3).centre);
  EXPECT_EQ(clipped(6).radius, 0);
}
