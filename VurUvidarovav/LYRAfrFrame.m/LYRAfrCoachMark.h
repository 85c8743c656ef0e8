#pragma once

#include "LYRCodes.h"

// Shows the page that introduces the application. There is none.
inline HRESULT LYRAfrDisplayCoachMark(const unsigned char& /*force*/) { return E_FAIL; }
