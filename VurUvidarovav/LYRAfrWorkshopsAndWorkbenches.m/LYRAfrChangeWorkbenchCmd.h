#pragma once
#include "LYRCommand.h"

class LYRCmdWorkbench;
class LYRCmdWorkshop;

// Enters a workbench of the current workshop. The constructor does it, by ChangeWorkbenchCB, and the command ends itself.
class LYRAfrChangeWorkbenchCmd : public LYRCommand {
 public:
  LYRAfrChangeWorkbenchCmd(LYRCmdWorkshop* workshop, LYRCmdWorkbench* workbench);

 private:
  void ChangeWorkbenchCB(LYRCommand* from, LYRNotification* n, void* clientData);

  LYRWeak<LYRCmdWorkshop> _workshop;
  LYRString _workbench;  // by name: entering it may replace the object
};
