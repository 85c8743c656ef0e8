#pragma once

#include "LYRUnicodeString.h"

// What users do and how long it takes: one JSON line for each event, in the file that the variable LYRStatistics names.
class LYRStatisticsCategory {
 public:
  // "COMMAND", "Workbench"; null when statistics are off, which is the default.
  static LYRStatisticsCategory* Get(const char* name);
  int StartEvent(const char* type, const LYRUnicodeString& value);               // 0 or above; several are open at once
  void AddAttribute(int event, const char* key, const LYRUnicodeString& value);  // an unknown event is ignored, here and below
  void Suspend(int event);
  void Resume(int event);
  void EndEvent(int event);

 private:
  explicit LYRStatisticsCategory(const LYRString& name) : _name(name) {}
  LYRString _name;
};
