#pragma once
#include "LYRAfrAppEnum.h"
#include "LYRBase.h"

class LYRAfrApp;

// What an app is made of. There are no apps yet: the lists of apps come with the compass.
class l_LYRAfrApp {
 public:
  static LYRAfrApp* GetApps(const LYRString& /*name*/) { return nullptr; }
  static LYRAfrApp* GetCurrentApps() { return nullptr; }
  static l_LYRAfrApp* GetAppFromWorkbenchId(const LYRUnicodeString& /*workbench*/) { return nullptr; }
  static l_LYRAfrApp* GetAppFromTitle(const LYRUnicodeString& /*title*/) { return nullptr; }
  static void RetrieveAllAppsTitle(LYRListValLYRUnicodeString& /*titles*/) {}
  HRESULT StartApps() { return E_NOTIMPL; }

  LYRString name, brand, workbenchToStart;
  LYRUnicodeString title, tooltip, launchInfos;
  LYRListValLYRString workbenches;
  LYRAfrAppEnum::Type type = LYRAfrAppEnum::Native;
  LYRAfrAppEnum::Origin origin = LYRAfrAppEnum::Frame;
  LYRAfrAppEnum::TypeSection section = LYRAfrAppEnum::MYA;
  LYRAfrAppEnum::Quadrant quadrant = LYRAfrAppEnum::West;
};
