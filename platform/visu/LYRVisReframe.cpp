/*
 * Works out where a viewpoint must stand for the model, or a set of objects in it, to fit into a
 * viewer. The functions for viewpoints and viewers build a fresh LYRVizTree, mark the nodes of the
 * set if there is one, and pass on the points or bounds. LYRReframe leaves the numbers and bounds
 * of its fit in LYRViewerInside::fitted, and LYRReframeAgain fits anew only while both still hold.
 * LYRVisReframeHelper moves nothing: it calculates from a bounding sphere.
 */
#include "LYRVisReframe.h"

#include <algorithm>
#include <cmath>

#include "LYR2DViewpoint.h"
#include "LYR3DViewpoint.h"
#include "LYRSO.h"
#include "LYRSupport.h"
#include "LYRViewerInside.h"
#include "LYRVisuState.h"
#include "LYRVizLens.h"
#include "LYRVizTree.h"
#include "LYRVizViewer.h"

namespace {

constexpr int kAnimationTime = 800;  // milliseconds

// A 2D viewpoint gets only the box in x and y, a 3D one the points themselves. A viewpoint of
// neither kind stays as it is.
void ReframeOn(LYRViewpoint& viewpoint, const std::vector<LYRMathPoint>& points, const LYRViewer& viewer) {
  float width, height;
  viewer.GetGraphicSize(width, height);
  if (auto* flat = LYRSysDynamicCast<LYR2DViewpoint>(&viewpoint)) {
    const LYRVizBounds bounds(points);
    flat->ReframeOn(float(bounds.low.x), float(bounds.high.x), float(bounds.low.y), float(bounds.high.y), width, height);
  } else if (auto* space = LYRSysDynamicCast<LYR3DViewpoint>(&viewpoint)) {
    space->ReframeOn(points, width, height);
  }
}

// Fits a copy, so that the main viewpoint is still at the start when the animation begins. The
// template parameter makes the copy a whole 2D or 3D viewpoint.
template <class Viewpoint>
void MoveTo(const Viewpoint& main, const std::vector<LYRMathPoint>& points, LYRViewer& viewer) {
  Viewpoint target(main);
  ReframeOn(target, points, viewer);
  viewer.AnimateViewpoint(target, kAnimationTime);
}

}  // namespace

void LYRReframe(LYRVizViewer* viz, LYRViewpoint* viewpoint, int animationMode) {
  if (!viz || !viewpoint) return;
  LYRViewer& viewer = *viz->GetViewer();
  const LYRVizTree tree(*viewpoint);
  if (!tree.HasFaces()) return;
  const std::vector<LYRMathPoint> points = tree.GetPoints();
  const bool isMain = viewpoint == viewer.GetMainViewpoint();
  // Only the main viewpoint can be animated; another one jumps to its place whatever the mode.
  if (!animationMode || !isMain) {
    viewpoint->BeginChange();
    ReframeOn(*viewpoint, points, viewer);
    viewpoint->EndChange(1);
  } else if (auto* flat = LYRSysDynamicCast<LYR2DViewpoint>(viewpoint)) {
    MoveTo(*flat, points, viewer);
  } else if (auto* space = LYRSysDynamicCast<LYR3DViewpoint>(viewpoint)) {
    MoveTo(*space, points, viewer);
  }
  if (isMain) LYRViewerInside::Of(&viewer).fitted = {LYRViewerInside::GetNumbers(*viewpoint), LYRVizBounds(points)};
}

void LYRReframeAgain(LYRViewerInside& inside) {
  LYRViewpoint& main = inside.GetMain();
  // A viewpoint that has moved since the last fit is left where it is.
  if (!(LYRViewerInside::GetNumbers(main) == inside.fitted.numbers)) return;
  const std::vector<LYRMathPoint> points = LYRVizTree(main).GetPoints();
  if (!(LYRVizBounds(points) == inside.fitted.bounds)) return;
  ReframeOn(main, points, inside.viewer);
  // The bounds were just found equal, so only the numbers are new. Without this line the next call
  // would take this fit for a move and stop.
  inside.fitted.numbers = LYRViewerInside::GetNumbers(main);
}

void LYRReframeOn(LYRXSO* set, LYRViewer* viewer) {
  if (!set || !viewer) return;
  LYRViewpoint& main = *viewer->GetMainViewpoint();
  const LYRVizTree tree(main);
  const std::vector<char> marks = tree.Mark(*set);
  if (std::find(marks.begin(), marks.end(), 1) == marks.end()) return;
  main.BeginChange();
  ReframeOn(main, tree.GetPoints(&marks), *viewer);
  main.EndChange(1);
}

void LYRBringIntoView(const LYRXSO& set, LYRViewer* viewer) {
  auto* main = viewer ? LYRSysDynamicCast<LYR3DViewpoint>(viewer->GetMainViewpoint()) : nullptr;
  if (!main) return;
  const LYRVizTree tree(*main);
  const std::vector<char> marks = tree.Mark(set);
  float width, height;
  viewer->GetGraphicSize(width, height);
  const LYRVizLens lens(LYRViewerInside::GetNumbers(*main), width, height);
  const auto isBeside = [&](const LYRMathPoint& point) { return lens.GetBordersPassed(lens.ToView(point)) != 0; };
  // One point past a border is enough, and then the whole model is fitted, not just the set. When
  // nothing of the set shows, there are no points and the view stays.
  if (std::ranges::any_of(tree.GetPoints(&marks), isBeside)) LYRReframe(viewer->GetVizViewer(), main, 1);
}

void LYRFitInto(LYR3DViewpoint& viewpoint, const LYRXSO* setOrNull, float width, float height) {
  const LYRVizTree tree(viewpoint);
  if (!setOrNull) return viewpoint.ReframeOn(tree.GetPoints(), width, height);
  const std::vector<char> marks = tree.Mark(*setOrNull);
  viewpoint.ReframeOn(tree.GetPoints(&marks), width, height);
}

int Get2DBoundingBoxOn(LYRXSO* set, LYR2DViewpoint* viewpoint, float& xFrom, float& xTo, float& yFrom, float& yTo) {
  xFrom = xTo = yFrom = yTo = 0;
  if (!set || !viewpoint) return 0;
  const LYRVizTree tree(*viewpoint);
  const std::vector<char> marks = tree.Mark(*set);
  if (std::find(marks.begin(), marks.end(), 1) == marks.end()) return 0;
  const LYRVizBounds bounds = tree.GetBounds(&marks);
  xFrom = float(bounds.low.x);
  xTo = float(bounds.high.x);
  yFrom = float(bounds.low.y);
  yTo = float(bounds.high.y);
  return 1;
}

LYRBoundingSphere Get3DBoundingSphereOn(LYRXSO* set, LYR3DViewpoint* viewpoint) {
  if (!set || !viewpoint) return {};
  const LYRVizTree tree(*viewpoint);
  const std::vector<char> marks = tree.Mark(*set);
  return tree.GetBounds(&marks).GetSphere();
}

// Answers a sphere around what the planes leave. When a plane leaves more than half, that is still the whole sphere; around a
// smaller cap, it is one with the radius of the circle where the plane cuts.
LYRBoundingSphere GetClippedBoundingSphere(const LYRBoundingSphere& sphere, const LYRClippingPlane* planes, int count) {
  LYRBoundingSphere left = sphere;
  for (int i = 0; i < count && left.radius > 0; ++i) {
    const LYRMathDirectionf normal = Normalized(planes[i].normal);
    // The distance of the centre from the plane, negative on the side that is cut off. Example:
    // with radius 5 and height -3 the centre moves 3 along the normal onto the plane, and the
    // radius becomes 4, the root of 25 - 9. At height -5 or less the radius is 0 and the loop
    // ends. The next plane cuts what this one has left.
    const float height = Dot(left.centre - planes[i].point, normal);
    if (height >= 0) continue;
    left.centre = left.centre - normal * height;
    left.radius = -height >= left.radius ? 0 : std::sqrt(left.radius * left.radius - height * height);
  }
  return left;
}

// Copies all it needs, so later changes of the viewpoint do not reach GetReframeDetails.
LYRVisReframeHelper::LYRVisReframeHelper(LYRSupport* support, LYR3DViewpoint* viewpoint, int hasClippingPlanes) {
  if (!viewpoint) return;
  _sphere = viewpoint->GetBoundingSphere();
  if (support && hasClippingPlanes)
    _sphere = GetClippedBoundingSphere(_sphere, support->GetClippingPlanes(), support->GetClippingPlaneCount());
  _point = viewpoint->GetTarget();
  _focus = viewpoint->GetFocusDistance();
  _tangent = std::tan(viewpoint->GetAngle() * float(LYRDegreeToRadian));
  _conic = viewpoint->GetProjectionType() != 0;
}

void LYRVisReframeHelper::GetReframeDetails(float width, float height, int, int, int usableWidth, int usableHeight,
                                            LYRMathPointf& point, float& focus) {
  point = _point;
  focus = _focus;
  if (!(_sphere.radius > 0)) return;
  const float whole = std::min(width, height);
  const float usable = float(usableWidth && usableHeight ? std::min(usableWidth, usableHeight) : 0);
  // The angle from the middle to the border of what can be used.
  const float tangent = _tangent * (usable > 0 && whole > usable ? usable / whole : 1);
  point = _sphere.centre;
  // A cone touches the sphere at its side, not at its middle, so the eye must be farther away than
  // in a parallel view. Example: a usable 600 x 400 in a viewer of 1000 x 800 halves the tangent,
  // say from 1 to 0.5; for radius 10 the focus is then 20 in parallel and about 22.4 with a cone.
  focus = _sphere.radius / (_conic ? std::sin(std::atan(tangent)) : tangent);
}

void LYRVisu3DViewpointAnimation::SetAnimationMode(int mode) { LYRVisuState::Get().turnAboutTarget = mode != 0; }
