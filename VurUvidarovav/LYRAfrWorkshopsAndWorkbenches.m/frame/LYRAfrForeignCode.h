// The frame runs code of add-ons: what builds workshops, workbenches and add-ins, and what these do when they are entered and
// left. An error that leaves such code is written to standard error with the name of the culprit, and the frame goes on.
#pragma once

#include <functional>

#include "LYRAfrUnderConstruction.h"

// Runs any code of an add-on. False: it failed.
bool LYRAfrRunForeign(const LYRString& who, const std::function<void()>& code);

// Runs CreateCommands, CreateToolbars, CreateWorkshop or CreateWorkbench, or the loader of a declarative file, while the names
// stand. False: it failed.
bool LYRAfrBuild(const LYRAfrUnderConstruction& names, const std::function<void()>& code);

// Tell the extension "_init" of a workshop or workbench that it becomes current, or is left.
void LYRAfrEnter(const LYRString& name);
void LYRAfrLeave(const LYRString& name);
