#pragma once

#include "LYRBase.h"

// The log of what test programs use: started headers, workshops, workbenches. The variable LYRAfrFunctionUse names its file,
// SUBPWV_PROGNAME the test program. Without them nothing is written.
bool LYRAfrLogsFunctionUse();  // ask before you put a text together
// Writes a line. The category has three letters: "Afr" is the frame. E_FAIL: nothing was written.
HRESULT LYRAfrFunctionUse(const LYRString& category, const LYRUnicodeString& text);

// Notes that a test program has reached a function that costs much. The folder of these notes stands in the catalog Dravo, as
// "TestRuns.Folder". Nothing is written unless the variable KMR_IMAGE_DIR contains the text that stands there as "TestRuns.Site".
HRESULT LYRAfrCallerTrackerWriteTrace(const LYRUnicodeString& costlyFunction, const char* caller);
void LYRAfrCallerTrackerNoTraceForNextCall(const LYRUnicodeString& costlyFunction);  // leaves out its next trace

// The person responsible for the source of a workshop, workbench or add-in; empty: unknown, or LYRAfrTrackWWAResp is not set. He
// is found in two lists of the build, which the catalog Dravo names: "TestRuns.Sources", lines like
// "Framework/Module.m/src/Name.cpp", and "TestRuns.Responsibles", like "- Mod:Module.m Jane".
// kind: "Workshop", "Workbench" or "Addin".
LYRString GetWWAResponsible(const LYRString& kind, const LYRString& name);
