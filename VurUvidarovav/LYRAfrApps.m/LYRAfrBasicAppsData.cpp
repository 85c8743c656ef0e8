/*
 * Groups app definitions by quadrant in the order in which they were added, duplicates included.
 * Apps of the quadrant None are dropped, and a quadrant without apps gives an empty vector.
 */
#include "LYRAfrBasicAppsData.h"

void LYRAfrBasicAppsData::Add(LYRAfrAppEnum::Quadrant quadrant, LYRAfrAppEnum::Type type, const LYRUnicodeString& title,
                              const LYRString& workbench) {
  if (quadrant != LYRAfrAppEnum::None) _apps[quadrant].push_back({type, title, workbench});
}

std::vector<LYRAfrBasicAppsData::AppDefinition> LYRAfrBasicAppsData::GetApps(LYRAfrAppEnum::Quadrant quadrant) const {
  const auto apps = _apps.find(quadrant);
  return apps == _apps.end() ? std::vector<AppDefinition>() : apps->second;
}
