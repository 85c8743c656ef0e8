#pragma once

#include <vector>

#include "LYRMath.h"
#include "LYRViewer.h"

class LYR3DViewer : public LYRViewer {
  LYR_CLASS(LYR3DViewer)
 public:
  using LYRViewer::LYRViewer;
  std::vector<LYRMathPoint> GetFaceUnder(int x, int y) const;  // corners, in the world, of the face that a click there selects
};
