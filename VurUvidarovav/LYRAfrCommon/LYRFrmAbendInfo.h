#pragma once

#include <deque>
#include <memory>

#include "LYRProcess.h"
#include "LYRUnicodeString.h"

class LYRPathElement;

// Tells a crash report what the user has done: the last ten commands, each with the document and workbench in which it was
// started. The text is made whenever something is noted, so that a process that fails only has to write it.
class LYRFrmAbendInfo : public LYRAbendInfo {
 public:
  static LYRFrmAbendInfo* Get();  // the only one of the process; never null

  // Notes the start of a command, as "Pad(ID=PadHdr)" (as "Pad" if id is empty), and what the current editor has selected.
  // With a className the state of the command is "CREATION_FAILED" until UpdateCurrentCommand is called.
  void SetCommand(const LYRUnicodeString& name, const LYRString& id, const LYRString& className, const LYRString& library);
  // Notes that the user enters an object (key "UIActivation"), as "Activation of Car/Wheel/", or edits it (key "Edition").
  void SetEntering(const char* key, const LYRPathElement& path);
  void UpdateCurrentCommand(void* command);                        // the command noted last exists now: "ON"
  void UpdateCommandState(void* command, const LYRString& state);  // "ON", "DEACTIVATED", "OFF"
  void SetDocument(const LYRUnicodeString& name);
  void SetWorkshop(const char* workshop, const char* workbench);  // null: none

  const char* Dump() override;  // null before the first note

 private:
  struct Entry {
    void* command;  // only compared: it may be gone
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
