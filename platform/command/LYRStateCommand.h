#pragma once

#include "LYRCommand.h"

// Notifications of the frame store pointers to these; nothing here makes one.
class LYRDialogTransition;
class LYRDialogState;
class LYRStateCommand : public LYRCommand {
  LYR_CLASS(LYRStateCommand)
 public:
  using LYRCommand::LYRCommand;
};
