#pragma once
#include "LYRBase.h"

// What the user can do with an app or a role of the compass, in a menu at the pointer.
void LYRAfrOpenAppsMenu(const LYRBaseUnknown_var& appOrRole);
