#pragma once

#include "LYRCodes.h"

class LYRIStandardUIObject;
class LYRIStandardValue;
class LYRViewer;

// Line thicknesses and line types between the graphic standard of an office and what a viewer draws with. The prefix is the name
// of the standard's settings. Where something is null, nothing happens.

void LYRSetStandard(LYRIStandardValue* standard, const char* prefix, LYRViewer* viewer);          // thicknesses: all or none
void LYRSetLineTypeStandard(LYRIStandardValue* standard, const char* prefix, LYRViewer* viewer);  // line types and their font
HRESULT LYRSetStandardFromViewer(LYRIStandardUIObject* standard, const char* prefix, LYRViewer* viewer);  // line types, back
