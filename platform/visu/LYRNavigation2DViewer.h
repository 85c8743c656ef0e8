#pragma once

#include "LYR2DViewer.h"

class LYRNavigation2DViewer : public LYR2DViewer {
  LYR_CLASS(LYRNavigation2DViewer)
 public:
  using LYR2DViewer::LYR2DViewer;
  // The action of SetNavigationAction has ended. This event also comes when another action replaces it, or the viewer dies.
  LYR_EVENT(NAVIGATION_VIEWPOINT_ACTION_ENDED)
  // Sets what the next click or drag with the left button does: 1 recenter, 2 translate, 3 zoom, 4 zoom to an area; 0: none of
  // these. An action that was set before ends.
  void SetNavigationAction(int action);
};
