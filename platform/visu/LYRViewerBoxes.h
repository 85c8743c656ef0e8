#pragma once

struct LYRViewerInside;

// Two dialogs of a viewer. In the first, the user sets where the light comes from; in the second, at which distance objects fade
// into the background. To open the second one, call LYRNavigation3DViewer::SetDepthEffect(1): it also switches the fading on.
// Both dialogs close when the viewer dies.
void LYRShowLightBox(LYRViewerInside& inside, bool on);
void LYRShowFadingBox(LYRViewerInside& inside, bool on);
