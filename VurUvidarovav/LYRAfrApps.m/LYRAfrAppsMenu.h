#pragma once
#include "LYRBase.h"

// Opens the menu of an app or a role of the compass, at the pointer. An app is an l_LYRAfrApp whose GetApp is not null, a role
// an LYRAfrRole; anything else is ignored.
void LYRAfrOpenAppsMenu(const LYRBaseUnknown_var& appOrRole);

// An app or role was dropped on `list`. On the favourites: adds the app, or all apps of the role. From the favourites to another
// list: removes the app. The path ends with the list of origin, then the app or role.
void LYRAfrDropApp(LYRBaseUnknown* list, const LYRListValLYRBaseUnknown_var& pathOfAppOrRole);
