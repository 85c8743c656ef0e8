#pragma once

#include "LYRBase.h"

// The log of what test programs use: started headers, workshops, workbenches. It is kept in the file that the variable
// LYRAfrFunctionUse names, while SUBPWV_PROGNAME is the path of the program.
bool LYRAfrLogsFunctionUse();                                                        // ask before you put a text together
HRESULT LYRAfrFunctionUse(const LYRString& category, const LYRUnicodeString& text);  // three letters. E_FAIL: nothing was written

// Which test programs reach functions that cost much, one file a caller and day. Folder and names of the build stand in the
// application's catalog ("TestRuns.Folder", ".Site", ".Workspace"); without them nothing is written.
HRESULT LYRAfrCallerTrackerWriteTrace(const LYRUnicodeString& caller, const char* function);
void LYRAfrCallerTrackerNoTraceForNextCall(const LYRUnicodeString& caller);

// Who answers for the source of a workshop, workbench or add-in, while LYRAfrTrackWWAResp is set. Two lists of the build know it:
// "TestRuns.Sources", lines like "Framework/Module.m/src/Name.cpp", and "TestRuns.Responsibles", like "- Mod:Module.m Jane".
LYRString GetWWAResponsible(const LYRString& kind, const LYRString& name);
