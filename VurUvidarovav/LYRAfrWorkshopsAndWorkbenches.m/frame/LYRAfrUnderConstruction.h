#pragma once

#include <functional>

#include "LYRString.h"

// Names of what is being built. The constructors of headers and accesses read them.
struct LYRAfrUnderConstruction {
  LYRString access;     // workshop, workbench or add-in: the origin of headers; "Global" while nothing else is built
  LYRString workbench;  // the same for workbenches only; else empty
  LYRString addin;      // what containers name as the add-in that they come from; else empty

  static LYRAfrUnderConstruction& Current();
};

// The way to call CreateCommands, CreateToolbars, CreateWorkshop and CreateWorkbench. While the code runs, the names stand and
// headers may be made. An error that leaves it is written to standard error with the name of the culprit, and the frame goes on.
// Answers false then.
bool LYRAfrBuild(const LYRAfrUnderConstruction& names, const std::function<void()>& code);
