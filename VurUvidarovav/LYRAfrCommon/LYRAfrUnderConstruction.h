#pragma once

#include "LYRString.h"

// Names of what is being built. LYRAfrBuild sets them, and the constructors of headers and accesses read them.
struct LYRAfrUnderConstruction {
  LYRString access;     // workshop, workbench or add-in: the origin of headers; "Global" while nothing else is built
  LYRString workbench;  // the workbench, while it makes its headers; else empty

  static LYRAfrUnderConstruction& Current();
};
