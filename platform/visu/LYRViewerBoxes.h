#pragma once

struct LYRViewerInside;

// Two dialogs of a viewer. In the first, the user sets where the light comes from; in the second, at which distance objects fade
// into the background. LYRNavigation3DViewer::SetDepthEffect switches the fading on, and opens this dialog. Both close when the
// viewer dies.
void LYRShowLightBox(LYRViewerInside& inside, bool on);
void LYRShowFadingBox(LYRViewerInside& inside, bool on);
