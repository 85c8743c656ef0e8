#pragma once

#include "LYRViewpoint.h"

class LYR2DViewpoint;
class LYR3DViewpoint;
class LYRSupport;
class LYRVizViewer;
class LYRXSO;
struct LYRClippingPlane;

void LYRReframe(LYRVizViewer* viewer, LYRViewpoint* viewpoint, int animationMode);  // on all that shows
void LYRReframeOn(LYRXSO* set, LYRViewer* viewer);                                  // at once
void LYRBringIntoView(const LYRXSO& set, LYRViewer* viewer);  // shows all, unless the whole set can be seen already
// As they do, for a viewpoint that may be a copy, in a viewer of that size. Null: all that shows.
void LYRFitInto(LYR3DViewpoint& viewpoint, const LYRXSO* setOrNull, float width, float height);
// 0: nothing of it shows.
int Get2DBoundingBoxOn(LYRXSO* set, LYR2DViewpoint* viewpoint, float& xFrom, float& xTo, float& yFrom, float& yTo);
LYRBoundingSphere Get3DBoundingSphereOn(LYRXSO* set, LYR3DViewpoint* viewpoint);
LYRBoundingSphere GetClippedBoundingSphere(const LYRBoundingSphere& sphere, const LYRClippingPlane* planes, int count);

class LYRVisReframeHelper {  // tight: the sphere just fits the usable area; all 0 is the whole viewer
 public:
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
  static void SetAnimationMode(int mode);  // 1: animations that start now turn about the target; 0: straight
};
