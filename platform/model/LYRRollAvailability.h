#pragma once
#include "LYRBase.h"

// May models roll back now? The frame installs its own answer.
class LYRRollAvailability : public LYRBaseUnknown {
  LYR_CLASS(LYRRollAvailability)
 public:
  static void SetInstance(LYRRollAvailability* instance);  // no reference taken; null at exit. Called by static initialisers
  static LYRRollAvailability* GetInstance();               // without one installed: a plain object, which is always available
  virtual bool IsAvailable();                              // true
  LYR_EVENT(RollAvailable)
};
