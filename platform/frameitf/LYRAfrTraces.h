#pragma once

#include "LYRBase.h"

// Trace channels of the frame; the code writes nothing to some of them. Other channels are declared where they are used.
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
LYR_SHARED_TRACE(LYRAfrHelpUATrace)
LYR_SHARED_TRACE(LYRAfrHelpUAPanelsTrace)

inline int LYRAfrTraceOmitPointers = 0;  // 1: dumps of LYRCmdAccess have no addresses, so that two can be compared
