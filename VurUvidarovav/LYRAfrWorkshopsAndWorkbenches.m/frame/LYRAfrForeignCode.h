// The frame runs code of add-ons: what builds workshops, workbenches and add-ins, and what these do when they are entered and
// left. An error that leaves such code is written to standard error with the name of the culprit, and the frame goes on.
#pragma once

#include <functional>

#include "LYRAfrUnderConstruction.h"

// Runs any code of an add-on. False: it has thrown an error, which is reported with the name `who`.
bool LYRAfrRunForeign(const LYRString& who, const std::function<void()>& code);

// Runs CreateCommands, CreateToolbars, CreateWorkshop or CreateWorkbench of an add-on, or the loader of a declarative file.
// Meanwhile, LYRAfrUnderConstruction::Current answers `names`. False: the code has thrown an error.
bool LYRAfrBuild(const LYRAfrUnderConstruction& names, const std::function<void()>& code);

// The frame calls LYRAfrEnter when the user enters the workshop or workbench `name`, and LYRAfrLeave when he leaves it. These
// functions call Enter and Leave of the LYRIWorkbenchInitialization that extends `name` + "_init", if an add-on has one.
void LYRAfrEnter(const LYRString& name);
void LYRAfrLeave(const LYRString& name);
