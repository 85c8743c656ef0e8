#pragma once

#include <deque>

#include "LYRList.h"
#include "LYRUnicodeString.h"

// A command that the session starts when it is idle.
struct LYRAfrQueuedStart {
  LYRString header;
  LYRUnicodeString argument;
};

// What the command line asks for. Options begin with '-' or '/', in upper or lower case; but a word such as "/home/a" or
// "/a.part" is a path. A value can have several words: it ends before the next option.
struct LYRAfrCommandLine {
  LYRAfrCommandLine() = default;
  explicit LYRAfrCommandLine(const LYRListValLYRUnicodeString& words);  // the first one is the program

  static bool IsOption(const LYRUnicodeString& word, const char* keyword = nullptr);  // keyword null: any option
  static bool AreMacrosAuthorized();  // whether -macro may run files: the variable MacroFilesAuthorized says so

  // Before there is a session
  bool registers = false, unregisters = false, help = false;
  bool batch = false, unitTest = false;
  bool embedding = false;                       // started by a program that embeds one of our documents
  LYRUnicodeString maintenanceFile, modelFile;  // empty: none. Further files behind the model file go into `starts`

  // For the session
  LYRString configuration = "Dravo";
  LYRUnicodeString workbench, app;  // name or title; empty: none requested
  std::deque<LYRAfrQueuedStart> starts;
  bool macro = false, webLogin = false;
};
