#pragma once

#include "LYRUnicodeString.h"

// What users do and how long it takes: one JSON line for each event, in the file that the variable LYRStatistics names.
class LYRStatisticsCategory {
 public:
  // Any name will do. Null: statistics are off, which is the default.
  static LYRStatisticsCategory* Get(const char* name);
  // type and value say what begins: "Command" and its ID. Answers a number for the other functions, 0 or above. They do nothing
  // when no event with that number is open.
  int StartEvent(const char* type, const LYRUnicodeString& value);
  void AddAttribute(int event, const char* key, const LYRUnicodeString& value);
  void Suspend(int event);  // the time until Resume does not count
  void Resume(int event);
  void EndEvent(int event);

 private:
  explicit LYRStatisticsCategory(const LYRString& name) : _name(name) {}
  LYRString _name;
};
