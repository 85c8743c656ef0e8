/*
 * Hands the requests made to a 3D viewer on to the state that LYRViewerInside keeps for it:
 * navigation, ground and fading. The getters for style and ground read that same state back.
 * Ground and depth effect cause a new painting, while a new navigation style is only announced to
 * listeners.
 */
#include "LYRNavigation3DViewer.h"

#include "LYRViewerBoxes.h"
#include "LYRViewerInside.h"

LYR_DEFINE_CLASS(LYRNavigation3DViewer, LYR3DViewer)
LYR_DEFINE_EVENT(LYRNavigation3DViewer, NAVIGATION_VIEWPOINT_ACTION_ENDED)

void LYRNavigation3DViewer::StartViewpointManipulation(int type) {
  typedef LYRViewerNavigation N;
  // The type is the index: 4 gives Translate. Type 1 has no manipulation, so it gives None, as
  // does a number outside 0 to 9.
  constexpr N::Action kActions[] = {N::Rotate, N::None,     N::LookAt,   N::Recenter, N::Translate,
                                    N::Zoom,   N::TurnHead, N::ZoomArea, N::Fly,      N::Walk};
  LYRViewerInside::Of(this).navigation.Ask(type >= 0 && type < int(std::size(kActions)) ? kActions[type] : N::None);
}

void LYRNavigation3DViewer::StopViewpointManipulation() { LYRViewerInside::Of(this).navigation.Ask(LYRViewerNavigation::None); }

int LYRNavigation3DViewer::GetNavigationStyle() const { return LYRViewerInside::Of(this).navigation.style; }

void LYRNavigation3DViewer::SetNavigationStyle(int style) {
  LYRViewerInside& inside = LYRViewerInside::Of(this);
  // Setting the same style again sends no event. The new style is stored before the event goes
  // out, so a callback that calls GetNavigationStyle gets the new one.
  if (style == inside.navigation.style) return;
  inside.navigation.style = style;
  GetVizViewer()->Announce(LYRVizViewer::VIEWER_TRANSFO_MODE_CHANGED(), LYRVizViewer::GetSharedVIEWER_TRANSFO_MODE_CHANGEDEvt());
}

void LYRNavigation3DViewer::ChangeFlySpeed(int step) { LYRViewerInside::Of(this).navigation.ChangeSpeed(step); }

int LYRNavigation3DViewer::GetGroundStyle() const { return LYRViewerInside::Of(this).groundStyle; }

void LYRNavigation3DViewer::SetGroundStyle(int style) {
  LYRViewerInside::Of(this).groundStyle = style;
  LYRViewerInside::Of(this).PaintAgain();
}

void* LYRNavigation3DViewer::GetP3GroundPilot() const {
  return GetGroundStyle() ? &LYRViewerInside::Of(this).groundStyle : nullptr;
}

void LYRNavigation3DViewer::SetLightSourcesEditor(int on) { LYRShowLightBox(LYRViewerInside::Of(this), on != 0); }

void LYRNavigation3DViewer::SetDepthEffect(int on) {
  LYRViewerInside& inside = LYRViewerInside::Of(this);
  inside.fading.on = on != 0;
  inside.Draw();
  LYRShowFadingBox(inside, on != 0);
}

int LYRNavigation3DViewer::GetSynchronisationMode() const { return -1; }
