// What an application wants of the frame's own commands, menus and toolbars. Its catalog, named after its resources with
// "_GlobalConfig" behind them, switches each of them: "CommandHeader." before the name of a group or of a single command, and
// "CommandAccess." before that of an entry. One standard switch of each family decides what the catalog leaves open. Without a
// frame nothing is wanted.
#pragma once

#include "LYRString.h"

bool LYRAfrIsGlobalHeaderGroupAuthorized(const LYRString& group, bool standardCounts = true);
bool LYRAfrIsGlobalAccessAuthorized(const LYRString& access);  // toolbars that are being inserted need no standard switch
bool LYRAfrReadGlobalHeaderStandardConfig();
bool LYRAfrReadGlobalAccessStandardConfig();
