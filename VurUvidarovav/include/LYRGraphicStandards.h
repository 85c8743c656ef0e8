#pragma once

#include "LYRCodes.h"

class LYRIStandardUIObject;
class LYRIStandardValue;
class LYRViewer;

// These functions copy line thicknesses and line types from a graphic standard (LYRIStandard.h) to a viewer, or line types from a
// viewer to a standard. The keys of the standard begin with the prefix: "Iso" reads "Iso.LineTypes". Where something is null,
// nothing happens.

// Copies the thicknesses, if the keys "Availability", "Pixel" and "mm" behind "<prefix>.LineThickness." have 55 values each.
void LYRSetStandard(LYRIStandardValue* standard, const char* prefix, LYRViewer* viewer);
// Copies the line types. The standard must answer LYRIStandardManager, too; otherwise nothing happens. A viewer
// without a display context gets them only if the standard has the key "<prefix>.LineTypes.font".
void LYRSetLineTypeStandard(LYRIStandardValue* standard, const char* prefix, LYRViewer* viewer);
// Replaces the line types that the standard has by the viewer's. It adds none: an empty standard stays empty.
HRESULT LYRSetStandardFromViewer(LYRIStandardUIObject* standard, const char* prefix, LYRViewer* viewer);
