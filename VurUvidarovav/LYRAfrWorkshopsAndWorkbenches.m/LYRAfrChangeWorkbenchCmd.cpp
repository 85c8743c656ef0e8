/*
 * Switches a workshop to another workbench through a notification that the command sends to
 * itself; the callback must be registered before the sending.
 */
#include "LYRAfrChangeWorkbenchCmd.h"

#include "LYRCmdWorkshop.h"

LYRAfrChangeWorkbenchCmd::LYRAfrChangeWorkbenchCmd(LYRCmdWorkshop* workshop, LYRCmdWorkbench* workbench)
    : LYRCommand(nullptr, "ChqngeWorkbench"), _workshop(workshop), _workbench(workbench ? workbench->GetName() : LYRString()) {
  AddAnalyseNotificationCB(this, LYRNotification::ClassName(), &LYRAfrChangeWorkbenchCmd::ChangeWorkbenchCB);
  SendNotification(this, new LYRNotification(-1));
}

void LYRAfrChangeWorkbenchCmd::ChangeWorkbenchCB(LYRCommand*, LYRNotification*, void*) {
  RequestDelayedDestruction();
  // The workshop is held weakly and may be gone by now.
  if (_workshop && !_workbench.IsEmpty()) _workshop.Get()->SetCurrentWorkbench(_workbench);
}
