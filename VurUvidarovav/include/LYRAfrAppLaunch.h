#pragma once

#include "LYRCommand.h"

// Request to start an app, which LYRAfrListAppsController sends to itself in LaunchApp.
class LYRAfrAppLaunchNotification : public LYRNotification {
  LYR_CLASS(LYRAfrAppLaunchNotification)
 public:
  LYRAfrAppLaunchNotification() = default;
  // The second argument describes the app, as a boxed JSON text from the page of the compass. The others are not read.
  explicit LYRAfrAppLaunchNotification(const LYRListValLYRBaseUnknown_var& arguments) : _arguments(arguments) {}
  void GetArguments(LYRListValLYRBaseUnknown_var& arguments) const { arguments = _arguments; }

 private:
  LYRListValLYRBaseUnknown_var _arguments;
};

// The command that starts the app which the user has just chosen on the page of the compass.
class LYRAfrAppLaunchFromWebCompassCmd : public LYRCommand {
  LYR_CLASS(LYRAfrAppLaunchFromWebCompassCmd)
 public:
  LYRAfrAppLaunchFromWebCompassCmd();

 private:
  void NotifCB(LYRCommand* from, LYRNotification*, void* clientData);
};
