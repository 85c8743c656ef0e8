#pragma once

#include "LYRCommand.h"

class LYRCommandHeaderList;
class LYRPathElement;

// The editor of an open document.
class LYRFrmEditor : public LYRCommand {
 public:
  static LYRFrmEditor* GetCurrentEditor() { return nullptr; }  // null: none

  LYR_EVENT(LYRFRM_CURRENT_COMMAND_END)  // on the layout

  const LYRPathElement& GetUIActiveObject();
  LYRCommandHeaderList* GetHeaderList(const LYRString& workshop);  // null when absent
  const LYRString* GetRepeatedCommand() const;                     // ID of the header that starts again and again; null: none
  void SetRepeatedCommand(const LYRString& headerId);
  void UnsetRepeatedCommand();
};
