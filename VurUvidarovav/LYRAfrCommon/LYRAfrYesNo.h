#pragma once

#include "LYRString.h"

// Yes and no as resource catalogs write them. Any other text, the empty one too, leaves the question open.
inline bool LYRAfrIsOff(const LYRString& value) { return value == "False" || value == "FALSE"; }
inline bool LYRAfrIsOn(const LYRString& value) { return value == "True" || value == "TRUE"; }
