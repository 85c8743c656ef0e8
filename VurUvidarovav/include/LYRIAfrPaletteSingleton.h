#pragma once

#include "LYRBase.h"

class LYRCmdContainer;

// The toolbar of the tools that a running command offers. An add-on that has one extends "LYRApplicationFrame" with this class.
class LYRIAfrPaletteSingleton : public LYRBaseUnknown {
 public:
  virtual LYRCmdContainer* GetPaletteContainer() = 0;  // new, for the caller; null: none
};
LYR_INTERFACE(LYRIAfrPaletteSingleton)
