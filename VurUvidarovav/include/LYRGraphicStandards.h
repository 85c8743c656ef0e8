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
// Copies the line types. Nothing happens if the standard lacks the interface LYRIStandardManager. A viewer without a display
// context gets the line types only if the standard has the key "<prefix>.LineTypes.font".
void LYRSetLineTypeStandard(LYRIStandardValue* standard, const char* prefix, LYRViewer* viewer);
// Replaces the line types that the standard has by the viewer's. It adds none: an empty standard stays empty.
HRESULT LYRSetStandardFromViewer(LYRIStandardUIObject* standard, const char* prefix, LYRViewer* viewer);
