/*
 * Turns the received lists into the apps of the compass, then stores their documents and announces
 * the apps, in that order.
 */
#include "LYRAfrZoVozeInfosCB.h"

#include "l_LYRAfrApp.h"
#include "LYRAfrAppsState.h"
#include "LYRAfrCompassDocuments.h"
#include "LYRAfrListAppsController.h"
#include "LYRAfrWebCompass.h"
#include "LYRScopedValue.h"

LYR_DEFINE_CLASS(LYRAfrZoVozeInfosCB, LYROzoVozeInfosCB)

void LYRAfrZoVozeInfosCB::OnAppsInfosReceived(const LYROzoVozeInfos& infos) {
  const LYRScopedValue arriving(LYRAfrAppsState::Get().arriving, true);
  bool fromPlatform = false, isDamaged = false;
  for (const LYROzoVozeInfo& info : infos) {
    isDamaged |= FAILED(l_LYRAfrApp::ParseListApps(info.xml, LYRAfrAppEnum::Origin(info.origin)));
    fromPlatform |= info.origin == LYRAfrAppEnum::Platform;
  }
  // A list that fails to parse is tolerated while there is at least one app; the replacement needs
  // both a failure and an empty collection.
  if (isDamaged && LYRAfrAppsState::Get().apps.empty()) LYRAfrListAppsController::CreateAllApps();  // as without lists
  KeepCompassDocuments(infos);
  if (!WebCompassMode()) l_LYRAfrApp::InsertLMApps();
  l_LYRAfrApp::AppsHaveArrived();
  // Lists of other origins alone don't start a synchronization.
  if (fromPlatform) l_LYRAfrApp::SynchronizeFavoriteApps(0, 0);
}
