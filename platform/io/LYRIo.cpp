#include "LYRIo.h"

#include "LYRIoState.h"
#include "LYRLocalServer.h"

LYRIoState& LYRIoState::Get() {
  static LYRIoState* state = new LYRIoState;
  return *state;
}

void LYRResetIo() { LYRIoState::Get() = LYRIoState(); }
