#pragma once

#include "LYRAfrModelRoot.h"

// One more way of launching an app.
class LYRAfrAppPlatform : public LYRAfrListItem {
  LYR_CLASS(LYRAfrAppPlatform)
 public:
  const LYRUnicodeString& GetLaunchInfos() const { return _launchInfos; }  // an address, as a rule
  void SetLaunchInfos(const LYRUnicodeString& infos);

 private:
  LYRUnicodeString _launchInfos;
};
