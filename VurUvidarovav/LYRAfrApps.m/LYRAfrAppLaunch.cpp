#include "LYRAfrAppLaunch.h"

#include "LYRAfrListAppsController.h"
#include "LYRCreation.h"

LYR_DEFINE_CLASS(LYRAfrAppLaunchNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRAfrAppLaunchFromWebCompassCmd, LYRCommand)
LYR_CREATOR(LYRAfrAppLaunchFromWebCompassCmd)

LYRAfrAppLaunchFromWebCompassCmd::LYRAfrAppLaunchFromWebCompassCmd() : LYRCommand(nullptr, ClassName()) {
  RequestDelayedDestruction();
  AddAnalyseNotificationCB(this, LYRAfrAppLaunchNotification::ClassName(), &LYRAfrAppLaunchFromWebCompassCmd::NotifCB);
  SendNotification(this, LYRNew<LYRAfrAppLaunchNotification>().Get());
}

void LYRAfrAppLaunchFromWebCompassCmd::NotifCB(LYRCommand*, LYRNotification*, void*) {
  LYRAfrListAppsController::LaunchSelectedApp();
}
