#pragma once

#include "LYRCommandHeader.h"

class LYRDE2CommandHeader : public LYRCommandHeader {  // starts a dialog that is described in a file of its own
  LYR_CLASS(LYRDE2CommandHeader)
 public:
  LYRUnicodeString GetCmdName();  // its argument "CmdName"
  void SetCmdName(const LYRUnicodeString& name);
};
