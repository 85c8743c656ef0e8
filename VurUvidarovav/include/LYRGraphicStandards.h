#pragma once

#include "LYRCodes.h"

class LYRIStandardUIObject;
class LYRIStandardValue;
class LYRViewer;

// These functions copy line thicknesses and line types from a graphic standard (LYRIStandard.h) to a viewer, or line types from a
// viewer to a standard. The keys of the standard begin with the prefix: "Iso" reads "Iso.LineTypes". Where something is null,
// nothing happens.

void LYRSetStandard(LYRIStandardValue* standard, const char* prefix, LYRViewer* viewer);  // thicknesses, if all 55 exist
// Copies the line types. A viewer without a display context gets them only if the standard has the key "<prefix>.LineTypes.font".
void LYRSetLineTypeStandard(LYRIStandardValue* standard, const char* prefix, LYRViewer* viewer);
// Replaces the standard's line types by the viewer's.
HRESULT LYRSetStandardFromViewer(LYRIStandardUIObject* standard, const char* prefix, LYRViewer* viewer);
