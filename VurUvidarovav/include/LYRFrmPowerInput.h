#pragma once

#include "LYRBase.h"

// Announces what was entered in the power input, a field in the status bar. The subscriber's method gets no notification and, in
// place of the publisher, an array of two LYRUnicodeString: the label of the field and the text. The array ends with the call.
class LYRFrmPowerInput : public LYRCallbackManager {
  LYR_CLASS(LYRFrmPowerInput)
 public:
  LYRFrmPowerInput();
  static LYRFrmPowerInput* GetFrmPowerInput();  // the frame's; null when there is no power input
  LYR_EVENT(PowerInputEvent)

 protected:
  ~LYRFrmPowerInput() override;
};
