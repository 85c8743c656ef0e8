#pragma once
#include "LYRBase.h"

// Models must ask IsAvailable before they roll back. The frame's instance answers true only while every editor runs its default
// command or its repeated one (LYRFrmEditor::SetRepeatedCommand).
class LYRRollAvailability : public LYRBaseUnknown {
  LYR_CLASS(LYRRollAvailability)
 public:
  // Takes no reference. Null: from now on models may always roll back. Works before main.
  static void SetInstance(LYRRollAvailability* instance);
  static LYRRollAvailability* GetInstance();  // never null
  virtual bool IsAvailable();                 // true, unless overridden
  LYR_EVENT(RollAvailable)                    // on GetInstance(): IsAvailable has become true
};
