#pragma once

#include <deque>
#include <memory>

#include "LYRProcess.h"
#include "LYRUnicodeString.h"

class LYRPathElement;

// What the user was doing: the last ten commands, each with the document and workbench in which it was started. The text is made
// whenever something is noted, so that a process that fails only has to write it.
class LYRFrmAbendInfo : public LYRAbendInfo {
 public:
  static LYRFrmAbendInfo* Get();  // the only one of the process; never null

  // A command was started. The selection of the current editor is noted with it. className empty: not a command of its own.
  void SetCommand(const LYRUnicodeString& name, const LYRString& id, const LYRString& className, const LYRString& library);
  // The user enters or edits an object: "Activation of Car/Wheel/". key: of the text in front of the path.
  void SetEntering(const char* key, const LYRPathElement& path);
  void UpdateCurrentCommand(void* command);                        // it exists now: "ON"
  void UpdateCommandState(void* command, const LYRString& state);  // "ON", "DEACTIVATED", "OFF"
  void SetDocument(const LYRUnicodeString& name);
  void SetWorkshop(const char* workshop, const char* workbench);  // null: none

  const char* Dump() override;  // null before the first note

 private:
  struct Entry {
    void* command;  // only compared
    LYRUnicodeString name;
    LYRString className, library, state;
    LYRUnicodeString document, workshop;
  };
  LYRFrmAbendInfo();
  void UpdateText();

  std::deque<Entry> _entries;  // the oldest first
  LYRUnicodeString _document, _workshop;
  std::unique_ptr<const LYRString> _text;
};
