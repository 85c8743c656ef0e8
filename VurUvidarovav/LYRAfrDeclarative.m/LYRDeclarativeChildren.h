#pragma once

#include "LYRBase.h"

class LYRCmdAccess;
class LYRCmdContainer;

// Containers of these names are no toolbars, but the menus of the workshop, workbench or add-in that they stand in.
inline constexpr char kDeclarativeMenuBar[] = "LYRDAfrMenuBar", kSignatureMenuBar[] = "LYRAfrSignatureMenuBar";

bool LYRIsExactly(const LYRBaseUnknown_var& object, const char* className);  // not of a derived class; false for an empty handle

// Makes the container a classic toolbar, with its position and visibility, unless its GetRepresentationType is set.
void LYRAddDeclaredView(LYRCmdContainer* toolbar);
void LYRAddDeclaredViews(LYRCmdAccess* first);  // for `first` and its next siblings, up to one that is no container
