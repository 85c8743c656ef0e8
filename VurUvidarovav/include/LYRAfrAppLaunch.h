#pragma once

#include "LYRCommand.h"

// Request to start an app, which LYRAfrListAppsController sends to itself in LaunchApp.
class LYRAfrAppLaunchNotification : public LYRNotification {
  LYR_CLASS(LYRAfrAppLaunchNotification)
 public:
  LYRAfrAppLaunchNotification() = default;
  // `arguments` holds the name and the JSON text of a message from the page of the compass, both boxed. Only the text is read:
  // its "id" is the name of the app.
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
