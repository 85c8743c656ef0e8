#pragma once

#include <map>
#include <vector>

#include "LYRAfrAppEnum.h"
#include "LYRBase.h"

// The apps that the platform offers, for code that does not need the compass: l_LYRAfrApp::GetAvailableAppsLightData.
class LYRAfrBasicAppsData {
 public:
  struct AppDefinition {
    LYRAfrAppEnum::Type _type = LYRAfrAppEnum::Native;
    LYRUnicodeString _title;
    LYRString _workbench;  // the workbench that it starts
  };

  void Add(LYRAfrAppEnum::Quadrant quadrant, LYRAfrAppEnum::Type type, const LYRUnicodeString& title, const LYRString& workbench);
  std::vector<AppDefinition> GetApps(LYRAfrAppEnum::Quadrant quadrant) const;  // in the order of Add; always empty for None

 private:
  std::map<LYRAfrAppEnum::Quadrant, std::vector<AppDefinition>> _apps;
};
