#include "LYRIAfrWindowManager.h"

LYR_DEFINE_CLASS(LYRIAfrWindowManager, LYREventSubscriber)

static LYRIAfrWindowManager* theManager = nullptr;

LYRIAfrWindowManager* LYRIAfrWindowManager::GetInstance() { return theManager; }
void LYRIAfrWindowManager::SetInstance(LYRIAfrWindowManager* managerOrNull) { theManager = managerOrNull; }

LYRAfrDisableDashboardPageCreation::LYRAfrDisableDashboardPageCreation() {
  if (theManager) theManager->DisableDashboardPageCreation();
}
LYRAfrDisableDashboardPageCreation::~LYRAfrDisableDashboardPageCreation() {
  if (theManager) theManager->EnableDashboardPageCreation();
}
