#pragma once

#include "LYR3DViewer.h"

class LYRNavigation3DViewer : public LYR3DViewer {
  LYR_CLASS(LYRNavigation3DViewer)
 public:
  using LYR3DViewer::LYR3DViewer;
  // The manipulation that StartViewpointManipulation started has ended. This event also comes when another manipulation replaces
  // it, and when the viewer dies.
  LYR_EVENT(NAVIGATION_VIEWPOINT_ACTION_ENDED)

  // 0 rotate, 2 look at, 3 recenter, 4 translate, 5 zoom, 6 turn head, 7 zoom area, 8 fly, 9 walk. The next click or drag
  // with the left button does the manipulation and ends it; fly and walk last until StopViewpointManipulation.
  void StartViewpointManipulation(int type);
  void StopViewpointManipulation();
  int GetNavigationStyle() const;  // 0 examine, 1 walk, 2 fly. Decides which commands are available, not what the mouse does
  void SetNavigationStyle(int style);
  void ChangeFlySpeed(int step);  // 1: faster; -1: slower
  int GetGroundStyle() const;     // a grid under the model. 0: none; 1 and 3: a floor; 2: a floor and two walls
  void SetGroundStyle(int style);
  void* GetP3GroundPilot() const;      // null: no ground shows. The pointer has no other use
  void SetLightSourcesEditor(int on);  // the box in which the user turns the light
  void SetDepthEffect(int on);         // what is far fades into the background, and the box for its limits opens
  int GetSynchronisationMode() const;  // always -1: it follows no other viewer
};
