#pragma once

struct LYRViewerInside;

// The boxes in which the user sets how a viewer paints. A viewer has at most one of each, and ends them with itself.
void LYRShowLightBox(LYRViewerInside& inside, bool on);
void LYRShowFadingBox(LYRViewerInside& inside, bool on);
