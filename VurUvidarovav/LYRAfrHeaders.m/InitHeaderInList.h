#pragma once

#include "LYRBase.h"

class LYRCommandHeader;

// Puts a header that was made from a declarative file into the current header table (LYRCommandHeaderList). Its availability
// modes stay as the file gave them. E_FAIL: `header` is null.
HRESULT InitHeaderInList(LYRCommandHeader* header);
