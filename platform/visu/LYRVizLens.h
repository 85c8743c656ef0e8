#pragma once

#include "LYRViewpoint.h"

// Takes points of the world to the view, and from there to the screen. The view has its 0 at LYRViewNumbers::origin, x to the
// right, y up and z away from the eye. Pixel::depth grows towards the eye. Over a flat face it is linear in Pixel::x and
// Pixel::y.
class LYRVizLens {
 public:
  struct Pixel {
    double x, y, depth;
  };

  LYRVizLens(const LYRViewNumbers& numbers, double width, double height);

  LYRMathPoint ToView(const LYRMathPoint& world) const;
  LYRMathPoint ToWorld(const LYRMathPoint& view) const;
  Pixel ToScreen(const LYRMathPoint& view) const;        // call it only when view.z is at least GetNearest
  LYRMathPoint FromScreen(double x, double y) const;     // in the view, on the plane through the target
  double GetDistance(double depth) const;                // the z in the view, from Pixel::depth
  double GetNearest() const { return _nearest; }         // what has a smaller z does not show
  bool Cut(LYRMathPoint& from, LYRMathPoint& to) const;  // shortens a line of the view to z >= GetNearest; false: none is left
  // Answers a bit for each side on which the point lies outside the picture: left, right, below, above, or nearer than
  // GetNearest. A face does not show when all its points have a bit in common.
  int GetBordersPassed(const LYRMathPoint& view) const;
  LYRMathDirection GetSight(const LYRMathPoint& view) const;  // in the view, from the eye to that point
  double GetPixelsPerUnit() const { return _scale; }          // at the target

 private:
  LYRMathPoint _origin;
  LYRMathDirection _right, _up, _sight;
  double _centreX, _centreY, _focus, _scale, _nearest;
  bool _conic;
};
