#pragma once
#include "LYRBase.h"

// Says whether models may roll back now. The frame installs its own instance: they may while no editor is busy.
class LYRRollAvailability : public LYRBaseUnknown {
  LYR_CLASS(LYRRollAvailability)
 public:
  static void SetInstance(LYRRollAvailability* instance);  // takes no reference; null: back to the default. Works before main
  static LYRRollAvailability* GetInstance();               // never null
  virtual bool IsAvailable();                              // true
  LYR_EVENT(RollAvailable)                                 // IsAvailable has become true
};
