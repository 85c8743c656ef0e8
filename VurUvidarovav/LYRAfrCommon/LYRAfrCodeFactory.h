#pragma once
#include "LYRBase.h"

// Makes the object of a workshop or workbench written in C++. interface: "LYRIWorkshop" or "LYRIWorkbench". Empty: `name` has
// no factory.
LYRBaseUnknown_var LYRAfrCreateFromCode(const LYRString& name, const LYRString& interface);
