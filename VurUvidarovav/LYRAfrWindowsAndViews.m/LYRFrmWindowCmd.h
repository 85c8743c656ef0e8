#pragma once

#include "LYRCommand.h"

// What the entries of the Window menu start. The argument of the header says which of them it is.
class LYRFrmWindowCmd : public LYRCommand {
  LYR_CLASS(LYRFrmWindowCmd)
 public:
  explicit LYRFrmWindowCmd(LYRString* argument);
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification*) override;

 private:
  LYRString _action;
};
