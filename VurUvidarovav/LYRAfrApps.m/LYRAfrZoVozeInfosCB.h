#pragma once

#include "LYROzoVozeAccess.h"

// Takes the user's apps, as they come from the platform, into the compass and LYRAfrAppsState::apps. Pass it to
// l_LYRAfrApp::LoadAvailableApps.
class LYRAfrZoVozeInfosCB : public LYROzoVozeInfosCB {
  LYR_CLASS(LYRAfrZoVozeInfosCB)
 public:
  void OnAppsInfosReceived(const LYROzoVozeInfos& infos) override;
};
