#pragma once

#include "LYRViewpoint.h"

class LYR2DViewpoint;
class LYR3DViewpoint;
class LYRSupport;
class LYRVizViewer;
class LYRXSO;
struct LYRClippingPlane;

// Moves the viewpoint so that all that it shows fits into the viewer. animationMode 0: at once.
void LYRReframe(LYRVizViewer* viewer, LYRViewpoint* viewpoint, int animationMode);
void LYRReframeOn(LYRXSO* set, LYRViewer* viewer);            // fits the set into the viewer, at once
void LYRBringIntoView(const LYRXSO& set, LYRViewer* viewer);  // calls LYRReframe if a part of the set is out of view. 3D only
// Moves the viewpoint so that the set fits into a viewer of this size. Without a set, all that shows is fitted.
void LYRFitInto(LYR3DViewpoint& viewpoint, const LYRXSO* setOrNull, float width, float height);
// Answers 0 when nothing of the set shows.
int Get2DBoundingBoxOn(LYRXSO* set, LYR2DViewpoint* viewpoint, float& xFrom, float& xTo, float& yFrom, float& yTo);
LYRBoundingSphere Get3DBoundingSphereOn(LYRXSO* set, LYR3DViewpoint* viewpoint);
// The sphere around the part of `sphere` that the planes do not cut off. Radius 0: nothing is left.
LYRBoundingSphere GetClippedBoundingSphere(const LYRBoundingSphere& sphere, const LYRClippingPlane* planes, int count);

// Finds where the eye must be so that all that a viewpoint shows fits into the usable width and height of a viewer. `point` is
// what the eye looks at, and `focus` is the distance between the eye and `point`. To move the eye there, call SetFocus(focus) on
// the viewpoint, and then SetOrigin(point - GetSightDirection() * focus). If usableWidth or usableHeight is 0, the whole viewer
// is usable. usableX and usableY have no effect: the model comes to the middle of the viewer, and the caller moves it into the
// usable area.
class LYRVisReframeHelper {
 public:
  // hasClippingPlanes 1: what the clipping planes of the support cut off does not count.
  LYRVisReframeHelper(LYRSupport* support, LYR3DViewpoint* viewpoint, int hasClippingPlanes);
  void GetReframeDetails(float width, float height, int usableX, int usableY, int usableWidth, int usableHeight,
                         LYRMathPointf& point, float& focus);

 private:
  LYRBoundingSphere _sphere;
  LYRMathPointf _point;  // the answer when nothing shows: the present target and focus
  float _focus = 1, _tangent = 1;
  bool _conic = true;
};

struct LYRVisu3DViewpointAnimation {
  static void SetAnimationMode(int mode);  // in later animations the eye turns about the target (1) or moves straight (0)
};
