#include "LYRAfrWindowPrivateServices.h"

#include "LYRAfrLevels.h"

static unsigned windowIDCount = 0, windowActivationCount = 0;

unsigned LYRAfrWindowPrivateServices::GenerateNewUniqueWindowID() { return ++windowIDCount; }

unsigned LYRAfrWindowPrivateServices::BuildWindowActivationCount() {
  return GetDistinctionActivationCreationWindowCounterVersioning() ? ++windowActivationCount : ++windowIDCount;
}

int LYRAfrWindowPrivateServices::GetDistinctionActivationCreationWindowCounterVersioning() {
  return GetAfrVersionningRecordLevel("DistinctionActivationCreationWindowCounter");
}
