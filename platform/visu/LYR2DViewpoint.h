#pragma once

#include "LYRViewpoint.h"

class LYR2DViewpoint : public LYRViewpoint {
  LYR_CLASS(LYR2DViewpoint)
 public:
  LYR2DViewpoint();
  LYR2DViewpoint(const LYR2DViewpoint& other) = default;
  LYR2DViewpoint& operator=(const LYR2DViewpoint& other) = default;

  LYRMathPoint2Df GetOrigin() const;  // what lies in the middle of the viewer
  void SetOrigin(const LYRMathPoint2Df& origin);
  float GetZoom() const;  // pixels for one unit
  void SetZoom(float zoom);
  LYRMathPoint2Df GetPointUnderPixel(float x, float y) const;  // from the viewer's top left corner
  // The box around all objects, except those attached by LYRVisManager::AttachTo with furtive 1. All 0: there are none.
  void GetBoundingBox(float& xFrom, float& xTo, float& yFrom, float& yTo) const;
  // Fits a box of the model into a viewer of that width and height. A box without size only changes the origin.
  void ReframeOn(float x1, float x2, float y1, float y2, float width, float height);
};
