#pragma once

#include <functional>

#include "LYRString.h"

// Names of what is being built. The constructors of headers and accesses read them.
struct LYRAfrUnderConstruction {
  LYRString access;     // workshop, workbench or add-in: the origin of headers; "Global" while nothing else is built
  LYRString workbench;  // the same for workbenches only; else empty

  static LYRAfrUnderConstruction& Current();
};

// The way to run code that makes headers and accesses: CreateCommands, CreateToolbars, CreateWorkshop and CreateWorkbench of
// libraries, and the loaders of declarative files. The names stand while it runs. An error that leaves it is written to standard
// error with the name of the culprit, and the frame goes on; the answer is false then.
bool LYRAfrBuild(const LYRAfrUnderConstruction& names, const std::function<void()>& code);
