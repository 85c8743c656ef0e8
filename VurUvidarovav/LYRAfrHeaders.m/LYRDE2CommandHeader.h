#pragma once

#include "LYRCommandHeader.h"

// Starts the command that selects objects (LYRDE2Manager). Declarative files make such headers.
class LYRDE2CommandHeader : public LYRCommandHeader {
  LYR_CLASS(LYRDE2CommandHeader)
 public:
  LYRUnicodeString GetCmdName();  // its named argument "CmdName"; LYRDE2Manager does not read it
  void SetCmdName(const LYRUnicodeString& name);
};
