#pragma once

#include "LYRString.h"

// What a header starts. Shared by the header and its clones.
struct l_LYRCmdHeader {
  LYRString library;  // of the command's class; without a class, the name that the command is created by
  LYRString className;
  LYRString clsid;
  int state = 0;           // available, as the header was made or SetAvailable has it
  int repeatability = -1;  // see LYRCommandHeader::Repeat
  int visibility = 1;
  int ctxComponentVisibility = 1;
  int repeatNesting = 0;  // above 0 while Repeat starts a check header
};
