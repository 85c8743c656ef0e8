#pragma once

#include "LYRCommand.h"

// Shows the object under the contextual menu as large as the viewer allows; without one, what is highlighted. Done when it is
// made.
class LYRFrmReframeOnPSO : public LYRCommand {
  LYR_CLASS(LYRFrmReframeOnPSO)
 public:
  LYRFrmReframeOnPSO();
};
