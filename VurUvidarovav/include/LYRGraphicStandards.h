#pragma once

#include "LYRCodes.h"

class LYRIStandardUIObject;
class LYRIStandardValue;
class LYRViewer;

// These functions copy line thicknesses and line types from the graphic standard of an office to a viewer, and back. The prefix
// is the name of the standard's settings. Where something is null, nothing happens.

void LYRSetStandard(LYRIStandardValue* standard, const char* prefix, LYRViewer* viewer);  // thicknesses, unless one is missing
void LYRSetLineTypeStandard(LYRIStandardValue* standard, const char* prefix, LYRViewer* viewer);  // line types and their font
HRESULT LYRSetStandardFromViewer(LYRIStandardUIObject* standard, const char* prefix, LYRViewer* viewer);  // line types, back
