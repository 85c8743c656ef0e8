#include "LYRRollAvailability.h"

LYR_DEFINE_CLASS(LYRRollAvailability, LYRBaseUnknown)
LYR_DEFINE_EVENT(LYRRollAvailability, RollAvailable)

// Not in LYRModelState: static initialisers install an instance, which LYRResetModel must not forget.
static LYRRollAvailability* installed = nullptr;

void LYRRollAvailability::SetInstance(LYRRollAvailability* instance) { installed = instance; }

LYRRollAvailability* LYRRollAvailability::GetInstance() {
  static auto* const plain = new LYRRollAvailability;
  return installed ? installed : plain;
}

bool LYRRollAvailability::IsAvailable() { return true; }
