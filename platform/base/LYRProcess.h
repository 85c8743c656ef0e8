// The end of the process, by itself or by a crash.
#pragma once

#include "LYRList.h"
#include "LYRString.h"

// Hooks run once, the latest first: at the end of the application object, or by LYRExit. Unlike with atexit, all
// static objects still exist then.
void LYRCallOnExit(void (*hook)());
void LYRRunExitHooks();

// Runs the hooks, flushes the output and ends the process at once. No destructor runs, since LYRExit is called from inside
// events, with windows and commands on the stack.
[[noreturn]] void LYRExit(int code);
int LYRGetExitCode(int& code);  // always 0. code: what LYRExit was given, also above 255; 0 before

// Gives the text that a crash report shows above the call stack. The report goes to standard error and to the temporary folder.
// The frame replaces your object with its own, at the latest when the next command starts.
class LYRAbendInfo {
 public:
  virtual ~LYRAbendInfo();
  virtual const char* Dump() = 0;                // a text made beforehand, since nothing may be allocated then; or null
  static void SetAbendInfo(LYRAbendInfo* info);  // not owned; null: none
  static LYRAbendInfo* GetAbendInfo();
};

void LYRGetLoadedLibraries(LYRListValLYRString& names);  // without "lib" and ".so"
