#include "LYRAfrZoVozeInfosCB.h"

#include "l_LYRAfrApp.h"
#include "LYRAfrAppsSAXParser.h"
#include "LYRAfrAppsState.h"
#include "LYRScopedValue.h"

LYR_DEFINE_CLASS(LYRAfrZoVozeInfosCB, LYROzoVozeInfosCB)
LYR_DEFINE_CLASS(LYRAfrBasicAppsCB, LYROzoVozeInfosCB)

void LYRAfrZoVozeInfosCB::OnAppsInfosReceived(const LYROzoVozeInfos& infos) {
  const LYRScopedValue arriving(LYRAfrAppsState::Get().arriving, true);
  bool fromPlatform = false;
  for (const LYROzoVozeInfo& info : infos) {
    l_LYRAfrApp::ParseListApps(info.xml, LYRAfrAppEnum::Origin(info.origin));
    fromPlatform |= info.origin == LYRAfrAppEnum::Platform;
  }
  l_LYRAfrApp::AppsHaveArrived();
  if (fromPlatform) l_LYRAfrApp::SynchronizeFavoriteApps(0, 0);
}

void LYRAfrBasicAppsCB::OnAppsInfosReceived(const LYROzoVozeInfos& infos) {
  for (const LYROzoVozeInfo& info : infos) {
    const LYRUnicodeString text(info.xml.GetData(), info.xml.GetSize());
    LYRParseXMLText(text, LYRNew<LYRAfrOptionsAdminAppsSAXParser>(LYRAfrAppEnum::Origin(info.origin), &_apps).Get());
  }
}
