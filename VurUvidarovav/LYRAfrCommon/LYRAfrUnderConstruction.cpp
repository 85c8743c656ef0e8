#include "LYRAfrUnderConstruction.h"

LYRAfrUnderConstruction& LYRAfrUnderConstruction::Current() {
  static auto* const names = new LYRAfrUnderConstruction{"Global", ""};  // accesses may still be made while the process ends
  return *names;
}
