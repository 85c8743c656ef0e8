#pragma once

#include "LYRBase.h"

class LYRCommandHeader;

// Puts a header that was made from a declarative file into the current table. Its availability modes stay as the file gave them.
// E_FAIL: null.
HRESULT InitHeaderInList(LYRCommandHeader* header);
