#pragma once

#include "LYRViewer.h"

class LYR3DViewer : public LYRViewer {
  LYR_CLASS(LYR3DViewer)
 public:
  using LYRViewer::LYRViewer;
};
