#pragma once

#include "LYRString.h"

// Asks the application's catalog whether it wants a group of the frame's commands, or an entry of its bars: see
// LYRAfrGlobalConfig.h. When the variable LYRAfrGenerateConditionList is set, each question is also written down for authors
// of applications, in a file whose name begins with that value.
class LYRAfrConditionList {
 public:
  enum Kind { Headers, Accesses };
  explicit LYRAfrConditionList(Kind kind);
  ~LYRAfrConditionList() { Close(); }
  LYRAfrConditionList(const LYRAfrConditionList&) = delete;
  LYRAfrConditionList& operator=(const LYRAfrConditionList&) = delete;

  bool Wants(const char* name, const char* description);
  static bool WantsCommand(const char* id);  // asks about one command: its group may be wanted without it
  void Close();

 private:
  void Write(const LYRString& text);

  Kind _kind;
  unsigned _file = 0;
};
