#pragma once

#include "LYR2DViewer.h"

class LYRNavigation2DViewer : public LYR2DViewer {
  LYR_CLASS(LYRNavigation2DViewer)
 public:
  using LYR2DViewer::LYR2DViewer;
  LYR_EVENT(NAVIGATION_VIEWPOINT_ACTION_ENDED)  // once for each action of SetNavigationAction, also when the viewer dies
  // Sets what the next click or drag with the left button does: 1 recenter, 2 translate, 3 zoom, 4 zoom to an area; 0: none of
  // these. An action that was set before ends.
  void SetNavigationAction(int action);
};
