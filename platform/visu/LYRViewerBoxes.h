#pragma once

struct LYRViewerInside;

// Two dialogs, in which the user sets the light and the fading of a viewer. They close when the viewer dies.
void LYRShowLightBox(LYRViewerInside& inside, bool on);
void LYRShowFadingBox(LYRViewerInside& inside, bool on);
