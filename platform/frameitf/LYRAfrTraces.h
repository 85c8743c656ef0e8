#pragma once

#include "LYRBase.h"

// Trace channels that several modules write to. Those of one module are declared where they are used.
#define LYR_SHARED_TRACE(channel) inline LYRTrace channel(#channel);

LYR_SHARED_TRACE(LYRAfrUndoTrace)
LYR_SHARED_TRACE(LYRAfrUndoHeaderTrace)
LYR_SHARED_TRACE(LYRAfrUndoCSOTrace)
LYR_SHARED_TRACE(LYRAfrAddinsTrace)
LYR_SHARED_TRACE(LYRAfrDeclarativeTrace)
LYR_SHARED_TRACE(LYRAfrCommandSequenceTrace)
LYR_SHARED_TRACE(LYRAfrMessagesTrace)
LYR_SHARED_TRACE(LYRAfrWarningTrace)
LYR_SHARED_TRACE(LYRAfrDumpTrace)
LYR_SHARED_TRACE(LYRAfrSDOTrace)
LYR_SHARED_TRACE(LYRAfrHelpTrace)
LYR_SHARED_TRACE(LYRAfrHelpFullTrace)
LYR_SHARED_TRACE(LYRAfrHelpRscFullTrace)
LYR_SHARED_TRACE(LYRAfrHelpIdTrace)
LYR_SHARED_TRACE(LYRAfrHelpIdToUrlTrace)
// Lines of LYRAfrHelpUATrace and LYRAfrHelpUAPanelsTrace begin with "#UA#".
LYR_SHARED_TRACE(LYRAfrHelpUATrace)
LYR_SHARED_TRACE(LYRAfrHelpUAPanelsTrace)

inline int LYRAfrTraceOmitPointers = 0;  // 1: addresses print as 0, so that two logs can be compared
