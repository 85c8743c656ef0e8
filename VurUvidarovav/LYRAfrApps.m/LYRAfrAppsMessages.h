#pragma once

#include "LYRUnicodeString.h"

// What the compass tells the user while it starts an app, or loads the pictures of many.
enum LYRAfrAppsMessage {
  LYRAfrLaunchingMessage,  // "Started: ", to be followed by the title of the app
  LYRAfrErrorMessage,      // an app could not be started
  LYRAfrWaitingMessage     // the pictures are being loaded
};
const LYRUnicodeString& LYRAfrGetAppsMessage(int message);  // "" for any other number
void LYRAfrSayAppNotStarted();                              // in the status bar: for callers without a panel of the compass
