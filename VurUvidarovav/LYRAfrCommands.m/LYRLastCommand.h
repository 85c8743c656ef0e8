#pragma once

#include "LYRCommand.h"

// Starts the last command again, with the same argument, unless it still runs. The constructor does all of that.
class LYRLastCommand : public LYRCommand {
  LYR_CLASS(LYRLastCommand)
 public:
  LYRLastCommand();
};
