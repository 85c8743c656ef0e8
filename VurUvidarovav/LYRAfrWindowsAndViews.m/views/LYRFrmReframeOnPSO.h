#pragma once

#include "LYRCommand.h"

// Its constructor shows the object of the contextual menu as large as the viewer allows; without one, what is highlighted.
class LYRFrmReframeOnPSO : public LYRCommand {
  LYR_CLASS(LYRFrmReframeOnPSO)
 public:
  LYRFrmReframeOnPSO();
};
