#pragma once

#include "LYRViewer.h"

// For the window of a document, make an LYRNavigation2DViewer: the frame's commands Zoom, Translate and others need one.
class LYR2DViewer : public LYRViewer {
  LYR_CLASS(LYR2DViewer)
 public:
  using LYRViewer::LYRViewer;
  using LYRViewer::Reframe;
  void Reframe(float x1, float x2, float y1, float y2);  // fits that rectangle of the model into the viewer
};
