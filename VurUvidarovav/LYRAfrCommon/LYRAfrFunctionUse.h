#pragma once

#include "LYRBase.h"

// The log of what test programs use: started headers, workshops, workbenches. The variable LYRAfrFunctionUse names the log
// file, and SUBPWV_PROGNAME the test program. Nothing is written unless both are set.
bool LYRAfrLogsFunctionUse();  // ask before you put a text together
// Writes a line. The category has three letters: "Afr" is the frame. E_FAIL: nothing was written.
HRESULT LYRAfrFunctionUse(const LYRString& category, const LYRUnicodeString& text);

// Notes that a test program has reached a function that costs much. Nothing is written until you add two keys to the catalog
// Dravo.rsc. "TestRuns.Folder" is the folder of these notes. "TestRuns.Site" is a text that the variable KMR_IMAGE_DIR contains,
// but does not begin with.
HRESULT LYRAfrCallerTrackerWriteTrace(const LYRUnicodeString& costlyFunction, const char* caller);
// The next LYRAfrCallerTrackerWriteTrace for costlyFunction writes nothing.
void LYRAfrCallerTrackerNoTraceForNextCall(const LYRUnicodeString& costlyFunction);

// The person responsible for the source of a workshop, workbench or add-in. Empty: unknown, or the variable LYRAfrTrackWWAResp is
// not set. The function reads two files, whose paths you have to add to the catalog Dravo.rsc. The file under "TestRuns.Sources"
// has lines like "Framework/Module.m/src/Name.cpp". The file under "TestRuns.Responsibles" has lines like "- Mod:Module.m Jane".
// kind: "Workshop", "Workbench" or "Addin".
LYRString GetWWAResponsible(const LYRString& kind, const LYRString& name);
