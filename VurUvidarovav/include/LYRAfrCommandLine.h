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
  static bool AreMacrosAuthorized();  // whether -macro may run files: MacroFilesAuthorized=true in the environment allows it

  // Before there is a session
  bool registers = false, unregisters = false, help = false;
  bool batch = false, unitTest = false;  // batch: no window shows, and nobody is asked
  bool embedding = false;                // started by a program that embeds one of our documents
  // maintenanceFile gets a line for each document that is opened, saved or removed. modelFile is the first document of the option
  // -KRVMLOpen, and the others are in `starts`. Each is empty when its option is missing.
  LYRUnicodeString maintenanceFile, modelFile;

  // For the session
  LYRString configuration = "Dravo";  // name of the application's catalogs
  LYRUnicodeString workbench, app;    // name or title; empty: none requested
  std::deque<LYRAfrQueuedStart> starts;
  bool macro = false, webLogin = false;  // macro: the command line has -macro, and AreMacrosAuthorized allows it
};
