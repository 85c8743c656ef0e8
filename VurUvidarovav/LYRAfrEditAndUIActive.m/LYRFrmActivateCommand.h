#pragma once

#include "LYRCommand.h"

// Makes the one selected object active, then ends.
class LYRFrmActivateCommand : public LYRCommand {
  LYR_CLASS(LYRFrmActivateCommand)
 public:
  LYRFrmActivateCommand();
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;

 protected:
  ~LYRFrmActivateCommand() override;
};

// Leaves the UI-active object of the current editor, then ends.
class LYRFrmDeactivateCommand : public LYRCommand {
  LYR_CLASS(LYRFrmDeactivateCommand)
 public:
  explicit LYRFrmDeactivateCommand(int mode = LYRCommandExclusive);
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;
};

inline unsigned char LYRFrmActivateCommandIsActive = 0;  // 1 as long as there is an activate command
