// Commands whose undo step has no title: the menu could not tell what would be undone.
#pragma once

#include "LYRBase.h"

// Notes such a command. isError: an automated test run may fail because of it.
void LYRAfrAddTraceForMissingCmdUndoTitle(LYRString command, unsigned char isError);
// At the end of the session: names them on standard output. When one of them was an error, and the environment variables
// KMR_PWV_UUID (an automated test run) and ASSERT_MISSING_CMD_LYRNLS_UNDOTITLE are set, the program ends here with code 21.
void LYRAfrAssertAndDumpMissingCmdUndoTitles();
