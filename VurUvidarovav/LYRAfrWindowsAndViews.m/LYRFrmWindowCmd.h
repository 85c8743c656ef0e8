#pragma once

#include "LYRCommand.h"

// The command of entries in the Window menu. The argument of the header tells which one was chosen: "NewWindow", "TileWinH".
class LYRFrmWindowCmd : public LYRCommand {
  LYR_CLASS(LYRFrmWindowCmd)
 public:
  explicit LYRFrmWindowCmd(LYRString* argumentOrNull);  // names the action if the header has no argument
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification*) override;

 private:
  LYRString _action;
};
