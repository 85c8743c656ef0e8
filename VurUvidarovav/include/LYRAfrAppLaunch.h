// How a request to start an app travels: as a notification, which other libraries may send and hear too.
#pragma once

#include "LYRCommand.h"

class LYRAfrAppLaunchNotification : public LYRNotification {
  LYR_CLASS(LYRAfrAppLaunchNotification)
 public:
  LYRAfrAppLaunchNotification() = default;
  // The second one, when there is one: the app as the page of the compass writes it, a boxed JSON text.
  explicit LYRAfrAppLaunchNotification(const LYRListValLYRBaseUnknown_var& arguments) : _arguments(arguments) {}
  void GetArguments(LYRListValLYRBaseUnknown_var& arguments) const { arguments = _arguments; }

 private:
  LYRListValLYRBaseUnknown_var _arguments;
};

// Starts the app that the page has just chosen, as a command.
class LYRAfrAppLaunchFromWebCompassCmd : public LYRCommand {
  LYR_CLASS(LYRAfrAppLaunchFromWebCompassCmd)
 public:
  LYRAfrAppLaunchFromWebCompassCmd();

 private:
  void NotifCB(LYRCommand* from, LYRNotification*, void* clientData);
};
