#pragma once

#include "LYRCommand.h"

// Starts again what was started last, with the same argument, unless it still runs. All is done when the command exists.
class LYRLastCommand : public LYRCommand {
  LYR_CLASS(LYRLastCommand)
 public:
  LYRLastCommand();
};
