/*
 * Three functions do nothing; LYRResetVisu passes on to LYRVisuState::Reset.
 */
#include "LYRVisuStart.h"

#include "LYRVisuState.h"

void ForceLoadOpenGL() {}

void LYRSpaceDriver::Instantiate() {}

void LYRSpaceDriver::Uninstantiate() {}

void LYRResetVisu() { LYRVisuState::Get().Reset(); }
