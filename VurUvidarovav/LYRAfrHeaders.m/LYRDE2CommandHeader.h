#pragma once

#include "LYRCommandHeader.h"

// Starts the command that selects objects (LYRDE2Manager). Only declarative files make such headers: one made by `new` has no
// command to start.
class LYRDE2CommandHeader : public LYRCommandHeader {
  LYR_CLASS(LYRDE2CommandHeader)
 public:
  LYRUnicodeString GetCmdName();  // its named argument "CmdName"; LYRDE2Manager does not read it
  void SetCmdName(const LYRUnicodeString& name);
};
