// Which of the frame's own commands, menus and toolbars an application wants. The catalog
// l_LYRApplicationFrame::GetApplicationResourceFile() + "_GlobalConfig.rsc" says True or False for a command or group of commands
// ("CommandHeader.Undo") and for an entry ("CommandAccess.EditDelete": Delete in the menu Edit). A command that the catalog does
// not name follows "CommandHeader.StandardConfig", an entry "CommandAccess.StandardConfig". If the catalog does not name
// StandardConfig either, the answer is yes. All functions answer false while there is no frame.
#pragma once

#include "LYRString.h"

// standardCounts false: only a False for the group itself counts.
bool LYRAfrIsGlobalHeaderGroupAuthorized(const LYRString& group, bool standardCounts = true);
// Ignores StandardConfig while a workbench or workshop adds its toolbars.
bool LYRAfrIsGlobalAccessAuthorized(const LYRString& access);
bool LYRAfrReadGlobalHeaderStandardConfig();
bool LYRAfrReadGlobalAccessStandardConfig();
