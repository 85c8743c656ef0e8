#include "LYRAfrAppPlatform.h"

#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRAfrAppPlatform, LYRAfrListItem)
LYR_MEMBERS(LYRAfrAppPlatform, LYRAfrListItem) {
  Creator();
  Property("LaunchInfos", &LYRAfrAppPlatform::GetLaunchInfos, &LYRAfrAppPlatform::SetLaunchInfos);
}

void LYRAfrAppPlatform::SetLaunchInfos(const LYRUnicodeString& infos) {
  LYRSYP::Change(this, _launchInfos, infos, "LaunchInfos");
}
