#pragma once

#include "LYRString.h"

// What a header starts. Shared by the header and its clones.
struct l_LYRCmdHeader {
  LYRString library;  // the library of className, or the class itself when className is empty
  LYRString className;
  LYRString clsid;         // given to LYRCommandHeader::Initialize; starts nothing
  int state = 0;           // 1: new clones are available. Set by the constructor of the header, and by SetAvailable
  int repeatability = -1;  // see LYRCommandHeader::Repeat
  int visibility = 1;
  int ctxComponentVisibility = 1;
  int repeatNesting = 0;  // above 0 while Repeat starts a check header
};
