// Files, addresses and programs.
#pragma once

#include "LYRBase.h"

// Opens a web address, a path or a share path ("//server/...") with the program that the user has for it: 42 opened, 2 no such
// file, 31 refused or failed. It opens and never runs: programs and desktop entries are refused.
int LYRShellOpen(const LYRUnicodeString& fileOrAddress);

// Program first, the words handed over as they are. Not waited for, a failure is ignored. There is no shell, and the program is
// never looked for in the current folder.
void LYRStartProcess(const LYRListValLYRString& words);
