#pragma once

#include "LYRProcess.h"
#include "LYRUnicodeString.h"

// The last commands, for the report of an abnormal end.
class LYRFrmAbendInfo : public LYRAbendInfo {
 public:
  static LYRFrmAbendInfo* Get() { return nullptr; }  // null: nothing is noted

  void SetCommand(const LYRUnicodeString& name, const LYRString& id, const LYRString& className, const LYRString& library);
  void SetWorkshop(const LYRString& workshop, const LYRString& workbench);
  void UpdateCurrentCommand(void* command);
  void UpdateCommandState(void* command, const char* state);  // "ON", "DEACTIVATED", "OFF"
};
