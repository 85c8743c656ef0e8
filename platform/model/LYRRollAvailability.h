#pragma once
#include "LYRBase.h"

// Models must ask IsAvailable before they roll back. The frame's instance answers true only while every editor runs its default
// command or its repeated one (LYRFrmEditor::SetRepeatedCommand).
class LYRRollAvailability : public LYRBaseUnknown {
  LYR_CLASS(LYRRollAvailability)
 public:
  static void SetInstance(LYRRollAvailability* instance);  // takes no reference; null: back to the default. Works before main
  static LYRRollAvailability* GetInstance();               // never null
  virtual bool IsAvailable();                              // true, unless overridden
  LYR_EVENT(RollAvailable)                                 // on GetInstance(): IsAvailable has become true
};
