// Files, addresses and programs.
#pragma once

#include "LYRBase.h"

// Opens a web address, a path or a share path ("//server/...") with the program that the user has for it: 42 opened, 2 no such
// file, 31 refused or failed. It opens and never runs: programs and desktop entries are refused.
int LYRShellOpen(const LYRUnicodeString& fileOrAddress);

// Starts a program, without a shell, and does not wait for it. words: its name, then its arguments. A failure is ignored. The
// program is never looked for in the current folder.
void LYRStartProcess(const LYRListValLYRString& words);
