#pragma once
#include "LYRCodes.h"
#include "LYRList.h"
#include "LYRString.h"

// Commands that an administrator made unavailable: IDs of headers, in the repository "AfrDeclUnavailableCommands". Pass
// an empty name for LYRAfrOfGlobalWorkshop.
enum LYRAfrUnavailableFor { LYRAfrOfWorkshop, LYRAfrOfWorkbench, LYRAfrOfGlobalWorkshop };
// Appends them. E_FAIL: none are stored.
HRESULT LYRAfrReadUnavailableCommands(LYRAfrUnavailableFor kind, const LYRString& name, LYRListValLYRString& ids);
