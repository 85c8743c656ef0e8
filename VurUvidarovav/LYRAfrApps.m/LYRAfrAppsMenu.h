#pragma once
#include "LYRBase.h"

// What the user can do with an app or a role of the compass, in a menu at the pointer. An app is an l_LYRAfrApp that has an
// LYRAfrApp, a role an LYRAfrRole; anything else is ignored.
void LYRAfrOpenAppsMenu(const LYRBaseUnknown_var& appOrRole);

// An app or role was dragged and dropped on `list`. On the favourites it becomes one; from them to another list, it is removed.
// The path ends with the list that it comes from, and the app or role itself.
void LYRAfrDropApp(LYRBaseUnknown* list, const LYRListValLYRBaseUnknown_var& pathOfAppOrRole);
