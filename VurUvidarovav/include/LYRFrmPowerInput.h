#pragma once

#include "LYRBase.h"

// Announces what was typed into the power input of the status bar. The event brings no notification; its publisher argument is
// an array of two LYRUnicodeString, the label and the text, which is good during the call only.
class LYRFrmPowerInput : public LYRCallbackManager {
  LYR_CLASS(LYRFrmPowerInput)
 public:
  LYRFrmPowerInput();
  static LYRFrmPowerInput* GetFrmPowerInput();  // the first one made; null when the application has no power input
  LYR_EVENT(PowerInputEvent)

 protected:
  ~LYRFrmPowerInput() override;
};
