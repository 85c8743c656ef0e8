#pragma once

#include "LYRAfrModelRoot.h"

// A platform that offers an app. An app can have several: see l_LYRAfrApp::GetPlatforms.
class LYRAfrAppPlatform : public LYRAfrListItem {
  LYR_CLASS(LYRAfrAppPlatform)
 public:
  const LYRUnicodeString& GetLaunchInfos() const { return _launchInfos; }  // address of the app there
  void SetLaunchInfos(const LYRUnicodeString& infos);

 private:
  LYRUnicodeString _launchInfos;
};
