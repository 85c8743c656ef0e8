#pragma once

#include "LYRBase.h"

class LYRCommandHeader;

// A header that a file declares enters the current table, with the modes that it was given.
HRESULT InitHeaderInList(LYRCommandHeader* header);
