#pragma once

#include "LYRBinary.h"

class LYR3DViewpoint;

// Draws everything in the viewpoint from its direction, fitted into a PNG with a transparent background. Needs no viewer, and
// shows no selection. Empty for a width or height below 1 or above 8192.
LYRBinary LYRDrawPicture(const LYR3DViewpoint& viewpoint, int width, int height);
