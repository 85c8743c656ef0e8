#pragma once
#include "LYRBase.h"

// Makes the C++ object of the workshop or workbench `name`. interface: "LYRIWorkshop" or "LYRIWorkbench". Empty: it has none.
LYRBaseUnknown_var LYRAfrCreateFromCode(const LYRString& name, const LYRString& interface);
