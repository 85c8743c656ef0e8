// Sent by the frame context when an outermost change of context ends. Subscribe by class name.
#pragma once
#include "LYRBase.h"

class LYRAfrApp;
class LYRCmdWorkbench;
class LYRCmdWorkshop;

class LYRAfrAccessChangedNotification : public LYRNotification {  // on the frame's dispatcher
  LYR_CLASS(LYRAfrAccessChangedNotification)
 public:
  // What is current now; null: unchanged.
  LYRCmdWorkshop* GetWorkshop() const { return _workshop; }
  void SetWorkshop(LYRCmdWorkshop* workshop) { _workshop = workshop; }
  LYRCmdWorkbench* GetWorkbench() const { return _workbench; }
  void SetWorkbench(LYRCmdWorkbench* workbench) { _workbench = workbench; }
  LYRAfrApp* GetApp() const { return _app; }
  void SetApp(LYRAfrApp* app) { _app = app; }

 private:
  LYRCmdWorkshop* _workshop = nullptr;
  LYRCmdWorkbench* _workbench = nullptr;
  LYRAfrApp* _app = nullptr;
};

class LYRWorkbenchChanged : public LYRNotification {  // the current workbench is another one; on the current layout
  LYR_CLASS(LYRWorkbenchChanged)
};
