#pragma once
#include "LYRBase.h"

// The object behind a workshop or workbench written in C++, as the interface "LYRIWorkshop" or "LYRIWorkbench"; empty when no
// library registered a factory for that name.
LYRBaseUnknown_var LYRAfrCreateFromCode(const LYRString& name, const LYRString& interface);
