/*
 * Turns the numbers 0 to 4 into actions for the viewer's navigation; a number outside that range
 * asks for None, just as 0 does.
 */
#include "LYRNavigation2DViewer.h"

#include "LYRViewerInside.h"

LYR_DEFINE_CLASS(LYRNavigation2DViewer, LYR2DViewer)
LYR_DEFINE_EVENT(LYRNavigation2DViewer, NAVIGATION_VIEWPOINT_ACTION_ENDED)

void LYRNavigation2DViewer::SetNavigationAction(int action) {
  typedef LYRViewerNavigation N;
  constexpr N::Action kActions[] = {N::None, N::Recenter, N::Translate, N::Zoom, N::ZoomArea};
  LYRViewerInside::Of(this).navigation.Ask(action >= 0 && action < int(std::size(kActions)) ? kActions[action] : N::None);
}
