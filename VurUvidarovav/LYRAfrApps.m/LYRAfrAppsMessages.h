#pragma once

#include "LYRUnicodeString.h"

// What the views of apps say around a start.
enum LYRAfrAppsMessage { LYRAfrLaunchingMessage, LYRAfrErrorMessage, LYRAfrWaitingMessage };
const LYRUnicodeString& LYRAfrGetAppsMessage(int message);  // "" for any other number
void LYRAfrSayAppNotStarted();                              // in the status bar, for who has no view of apps
