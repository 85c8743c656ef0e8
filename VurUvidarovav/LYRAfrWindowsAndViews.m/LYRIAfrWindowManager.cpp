/*
 * Keeps one shared pointer to the window manager, null until it is set and not owned here, and
 * offers a guard object that disables dashboard page creation from its construction to its
 * destruction if a manager exists.
 */
#include "LYRIAfrWindowManager.h"

#include "LYRAfrLevels.h"

LYR_DEFINE_CLASS(LYRIAfrWindowManager, LYREventSubscriber)

static LYRIAfrWindowManager* theManager = nullptr;

LYRIAfrWindowManager* LYRIAfrWindowManager::GetInstance() { return theManager; }
LYRIAfrWindowManager* LYRIAfrWindowManager::GetOfImmersiveFrame() {
  return LYRAfrImmersiveFrame_IsActive() ? theManager : nullptr;
}
void LYRIAfrWindowManager::SetInstance(LYRIAfrWindowManager* managerOrNull) { theManager = managerOrNull; }

LYRAfrDisableDashboardPageCreation::LYRAfrDisableDashboardPageCreation() {
  if (theManager) theManager->DisableDashboardPageCreation();
}
LYRAfrDisableDashboardPageCreation::~LYRAfrDisableDashboardPageCreation() {
  if (theManager) theManager->EnableDashboardPageCreation();
}
