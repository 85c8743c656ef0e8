#include "LYRAfrZoVozeInfosCB.h"

#include "l_LYRAfrApp.h"
#include "LYRAfrAppsState.h"
#include "LYRAfrCompassDocuments.h"
#include "LYRAfrWebCompass.h"
#include "LYRScopedValue.h"

LYR_DEFINE_CLASS(LYRAfrZoVozeInfosCB, LYROzoVozeInfosCB)

void LYRAfrZoVozeInfosCB::OnAppsInfosReceived(const LYROzoVozeInfos& infos) {
  const LYRScopedValue arriving(LYRAfrAppsState::Get().arriving, true);
  bool fromPlatform = false;
  for (const LYROzoVozeInfo& info : infos) {
    l_LYRAfrApp::ParseListApps(info.xml, LYRAfrAppEnum::Origin(info.origin));
    fromPlatform |= info.origin == LYRAfrAppEnum::Platform;
  }
  KeepCompassDocuments(infos);
  if (!WebCompassMode()) l_LYRAfrApp::InsertLMApps();
  l_LYRAfrApp::AppsHaveArrived();
  if (fromPlatform) l_LYRAfrApp::SynchronizeFavoriteApps(0, 0);
}
