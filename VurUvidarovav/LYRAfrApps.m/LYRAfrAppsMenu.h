#pragma once
#include "LYRBase.h"

// What the user can do with an app or a role of the compass, in a menu at the pointer.
void LYRAfrOpenAppsMenu(const LYRBaseUnknown_var& appOrRole);

// Onto the favourites: it becomes one. From them to another list: it is none any more.
void LYRAfrDropApp(LYRBaseUnknown* list, const LYRListValLYRBaseUnknown_var& pathOfAppOrRole);
