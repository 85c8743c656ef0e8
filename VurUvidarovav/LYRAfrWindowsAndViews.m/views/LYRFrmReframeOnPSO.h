#pragma once

#include "LYRCommand.h"

// Its constructor shows the object on which the contextual menu was opened, as large as the viewer allows. If there is none, it
// runs the view command "ReframeOnHSO".
class LYRFrmReframeOnPSO : public LYRCommand {
  LYR_CLASS(LYRFrmReframeOnPSO)
 public:
  LYRFrmReframeOnPSO();
};
