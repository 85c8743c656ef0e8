#pragma once

#include <deque>

#include "LYRList.h"
#include "LYRUnicodeString.h"

// A command that the session starts when it is idle.
struct LYRAfrQueuedStart {
  LYRString header;
  LYRUnicodeString argument;
};

// What the words behind the program's name ask for. An option begins with '-' or '/' and is read in any case; a path with several
// '/' is none. Its value is the next word; the words up to the next option belong to it.
struct LYRAfrCommandLine {
  LYRAfrCommandLine() = default;
  explicit LYRAfrCommandLine(const LYRListValLYRUnicodeString& words);  // the first one is the program

  static bool IsOption(const LYRUnicodeString& word, const char* keyword = nullptr);  // null: any
  static bool AreMacrosAuthorized();

  // Before there is a session
  bool registers = false, unregisters = false, help = false;
  bool batch = false, unitTest = false;
  bool embedding = false;                       // started by a program that holds one of our documents
  LYRUnicodeString maintenanceFile, modelFile;  // empty: none. What follows the model file is opened behind it

  // For the session
  LYRString configuration = "Dravo";
  LYRUnicodeString workbench, app;  // name or title; empty: none requested
  std::deque<LYRAfrQueuedStart> starts;
  bool macro = false, webLogin = false;
};
