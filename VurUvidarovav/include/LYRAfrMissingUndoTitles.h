// Commands whose undo step has no title: the menu could not tell what would be undone.
#pragma once

#include "LYRBase.h"

void LYRAfrAddTraceForMissingCmdUndoTitle(LYRString command, unsigned char isError);  // notes such a command
// At the end of the session: names them on standard output. An automated test run that asks for it
// (ASSERT_MISSING_CMD_LYRNLS_UNDOTITLE) ends here with code 21 when one of them was an error.
void LYRAfrAssertAndDumpMissingCmdUndoTitles();
