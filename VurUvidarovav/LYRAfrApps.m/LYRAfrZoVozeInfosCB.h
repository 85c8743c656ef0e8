#pragma once

#include "LYRAfrBasicAppsData.h"
#include "LYROzoVozeAccess.h"

// Takes the user's apps, as they come from the platform, into the compass and the registry.
class LYRAfrZoVozeInfosCB : public LYROzoVozeInfosCB {
  LYR_CLASS(LYRAfrZoVozeInfosCB)
 public:
  void OnAppsInfosReceived(const LYROzoVozeInfos& infos) override;
};

// Only lists them.
class LYRAfrBasicAppsCB : public LYROzoVozeInfosCB {
  LYR_CLASS(LYRAfrBasicAppsCB)
 public:
  void OnAppsInfosReceived(const LYROzoVozeInfos& infos) override;
  const LYRAfrBasicAppsData& GetApps() const { return _apps; }

 private:
  LYRAfrBasicAppsData _apps;
};
