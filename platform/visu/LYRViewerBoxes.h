#pragma once

struct LYRViewerInside;

// The boxes in which the user sets how a viewer paints. One of each kind for a viewer; they go with it.
void LYRShowLightBox(LYRViewerInside& inside, bool on);
void LYRShowFadingBox(LYRViewerInside& inside, bool on);
