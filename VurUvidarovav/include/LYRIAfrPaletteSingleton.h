#pragma once

#include "LYRBase.h"

class LYRCmdContainer;

// The toolbar of the tools that a running command offers. It is hidden until you call
// LYRApplicationFrame::ShowPalette with the name of the container. To provide the toolbar, an add-on extends
// "LYRApplicationFrame" with this class.
class LYRIAfrPaletteSingleton : public LYRBaseUnknown {
 public:
  virtual LYRCmdContainer* GetPaletteContainer() = 0;  // called once. The frame owns the container; null: no toolbar
};
LYR_INTERFACE(LYRIAfrPaletteSingleton)
