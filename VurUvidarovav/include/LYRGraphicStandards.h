#pragma once

#include "LYRCodes.h"

class LYRIStandardUIObject;
class LYRIStandardValue;
class LYRViewer;

// These functions copy line thicknesses and line types from the graphic standard of an office to a viewer, and back. The keys of
// the standard begin with the prefix: "Iso" reads "Iso.LineTypes". Where something is null, nothing happens.

void LYRSetStandard(LYRIStandardValue* standard, const char* prefix, LYRViewer* viewer);          // thicknesses, if all 55 exist
void LYRSetLineTypeStandard(LYRIStandardValue* standard, const char* prefix, LYRViewer* viewer);  // line types and their font
// Replaces the standard's line types by the viewer's.
HRESULT LYRSetStandardFromViewer(LYRIStandardUIObject* standard, const char* prefix, LYRViewer* viewer);
