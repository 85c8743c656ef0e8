#pragma once

#include <deque>

#include "LYRList.h"
#include "LYRUnicodeString.h"

// A command that the session starts when it is idle.
struct LYRAfrQueuedStart {
  LYRString header;
  LYRUnicodeString argument;
};

// What the words behind the program's name ask for. An option begins with '-' or '/', in any case; its value is the next word,
// and what follows up to the next option belongs to the value.
struct LYRAfrCommandLine {
  LYRAfrCommandLine() = default;
  explicit LYRAfrCommandLine(const LYRListValLYRUnicodeString& words);  // the first one is the program

  static bool IsOption(const LYRUnicodeString& word, const char* keyword = nullptr);  // null: any
  static bool AreMacrosAuthorized();

  // Decides what happens before there is a session
  bool registers = false, unregisters = false, help = false;
  bool batch = false, unitTest = false, embedding = false;
  LYRUnicodeString maintenanceFile, modelFile;

  // What the session does
  LYRString configuration = "Dravo";
  LYRUnicodeString workbench, app;  // name or title; empty: none requested
  std::deque<LYRAfrQueuedStart> starts;
  bool macro = false, webLogin = false;

 private:
  void ReadBeginStep(const LYRListValLYRUnicodeString& words);
  void ReadSession(const LYRListValLYRUnicodeString& words);
};
