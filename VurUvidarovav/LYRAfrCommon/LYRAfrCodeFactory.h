#pragma once
#include "LYRBase.h"

// Makes the C++ object of the workshop or workbench `name`; null when it has none. interface: "LYRIWorkshop" or "LYRIWorkbench".
LYRBaseUnknown_var LYRAfrCreateFromCode(const LYRString& name, const LYRString& interface);
