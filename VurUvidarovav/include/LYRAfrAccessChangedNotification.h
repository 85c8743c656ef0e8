#pragma once
#include "LYRBase.h"

class LYRAfrApp;
class LYRCmdWorkbench;
class LYRCmdWorkshop;

// The current workshop or workbench has changed. If both have, there are two notifications, one for each, after the whole change.
// If no workshop is current any more, there is only one: all its getters answer null. Announced on LYRCmdWorkshop::GetGlobal();
// subscribe by class name.
//
// An app that the user starts is not announced, only one that LYRFrmContext::StartApp starts. Ask LYRAfrApp::GetCurrentApp.
class LYRAfrAccessChangedNotification : public LYRNotification {
  LYR_CLASS(LYRAfrAccessChangedNotification)
 public:
  // A notification is about one of the three: its getter answers what is current now, or null for none. The others answer null.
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

// Another workbench has become current. Announced on the current LYRFrmLayout.
class LYRWorkbenchChanged : public LYRNotification {
  LYR_CLASS(LYRWorkbenchChanged)
};
