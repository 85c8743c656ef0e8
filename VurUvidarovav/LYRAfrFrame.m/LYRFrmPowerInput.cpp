/*
 * Keeps the first living LYRFrmPowerInput for GetFrmPowerInput. Later objects do not replace it,
 * and after its destruction the pointer is null.
 */
#include "LYRFrmPowerInput.h"

LYR_DEFINE_CLASS(LYRFrmPowerInput, LYRCallbackManager)
LYR_DEFINE_EVENT(LYRFrmPowerInput, PowerInputEvent)

static LYRFrmPowerInput* thePowerInput = nullptr;

LYRFrmPowerInput::LYRFrmPowerInput() {
  if (!thePowerInput) thePowerInput = this;
}

LYRFrmPowerInput::~LYRFrmPowerInput() {
  if (thePowerInput == this) thePowerInput = nullptr;
}

LYRFrmPowerInput* LYRFrmPowerInput::GetFrmPowerInput() { return thePowerInput; }
