#pragma once

#include "LYRCommandHeader.h"

// The headers of view commands, by ID. They show the state of the viewer that is worked in. One that does not exist is passed
// over.
struct LYRViewHeaders {
  static LYRCommandHeader* Find(const LYRString& id) { return LYRCommandHeader::GetHeaderFromList(id, 1); }
  static void SetAvailable(const LYRString& id, bool available);
  static void SetState(const LYRString& id, int state);  // 3 on, 0 off
  static void Start(const LYRString& id);
};
