#pragma once
#include "LYRCommand.h"

class LYRCmdWorkbench;
class LYRCmdWorkshop;

// The constructor enters a workbench of the current workshop. Then the command ends itself.
class LYRAfrChangeWorkbenchCmd : public LYRCommand {
 public:
  LYRAfrChangeWorkbenchCmd(LYRCmdWorkshop* workshop, LYRCmdWorkbench* workbench);

 private:
  void ChangeWorkbenchCB(LYRCommand* from, LYRNotification* n, void* clientData);

  LYRWeak<LYRCmdWorkshop> _workshop;
  LYRString _workbench;  // by name: entering it may replace the object
};
