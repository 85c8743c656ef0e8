/*
 * Makes the library's single state on first use; resetting assigns a fresh one.
 */
#include "LYRIo.h"

#include "LYRIoState.h"

LYRIoState& LYRIoState::Get() {
  static LYRIoState* state = new LYRIoState;
  return *state;
}

void LYRResetIo() { LYRIoState::Get() = LYRIoState(); }
