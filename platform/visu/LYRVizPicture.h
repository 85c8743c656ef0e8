#pragma once

#include "LYRBinary.h"

class LYR3DViewpoint;

// The whole of what shows in the viewpoint, seen from its direction, as PNG on nothing. It needs no viewer, and shows no
// selection. Empty for a size below 1 or above 8192.
LYRBinary LYRDrawPicture(const LYR3DViewpoint& viewpoint, int width, int height);
