// How what is written inside an element of a declarative file joins the element.
#pragma once

#include "LYRBase.h"

class LYRCmdAccess;
class LYRCmdContainer;

// Containers of these names are no toolbars, but the menus of the workshop, workbench or add-in that they stand in.
inline constexpr char kDeclarativeMenuBar[] = "LYRDAfrMenuBar", kSignatureMenuBar[] = "LYRAfrSignatureMenuBar";

bool LYRIsExactly(const LYRBaseUnknown_var& object, const char* className);  // of no derived class; false for an empty handle

// Makes it a classic toolbar, in its place and visible or not, unless it is to be shown in another way.
void LYRAddDeclaredView(LYRCmdContainer* toolbar);
void LYRAddDeclaredViews(LYRCmdAccess* first);  // of this one and the siblings that follow, up to the first that is no container
