#pragma once

#include "LYRCommand.h"

// Only declared: LYRStateChangeNotification stores pointers to them.
class LYRDialogTransition;
class LYRDialogState;

// A base for commands that go from one state to another. The states are up to the add-on: the class adds nothing to LYRCommand.
class LYRStateCommand : public LYRCommand {
  LYR_CLASS(LYRStateCommand)
 public:
  using LYRCommand::LYRCommand;
};
