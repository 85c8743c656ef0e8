#pragma once

#include "LYRUnicodeString.h"

// What the compass tells the user while it starts an app.
enum LYRAfrAppsMessage { LYRAfrLaunchingMessage, LYRAfrErrorMessage, LYRAfrWaitingMessage };
const LYRUnicodeString& LYRAfrGetAppsMessage(int message);  // "" for any other number
void LYRAfrSayAppNotStarted();                              // in the status bar, when no panel of the compass can tell it
