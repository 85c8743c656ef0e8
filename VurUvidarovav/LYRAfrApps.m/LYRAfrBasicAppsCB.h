#pragma once

#include "LYRAfrBasicAppsData.h"
#include "LYROzoVozeAccess.h"

// Collects the apps that the platform offers; the compass does not change. Pass it to LYROzoVozeAccess::GetAvailableApps. GetApps
// is empty until the answer has come.
class LYRAfrBasicAppsCB : public LYROzoVozeInfosCB {
  LYR_CLASS(LYRAfrBasicAppsCB)
 public:
  void OnAppsInfosReceived(const LYROzoVozeInfos& infos) override;
  const LYRAfrBasicAppsData& GetApps() const { return _apps; }

 private:
  LYRAfrBasicAppsData _apps;
};
