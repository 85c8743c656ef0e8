#pragma once

#include <vector>

#include "LYRMath.h"
#include "LYRViewer.h"

// For the window of a document, make an LYRNavigation3DViewer: the frame's commands Rotate, Zoom and others need one.
class LYR3DViewer : public LYRViewer {
  LYR_CLASS(LYR3DViewer)
 public:
  using LYRViewer::LYRViewer;
  // Corners, in the world, of the face that a click at that pixel selects; empty when there is none.
  std::vector<LYRMathPoint> GetFaceUnder(int x, int y) const;
};
