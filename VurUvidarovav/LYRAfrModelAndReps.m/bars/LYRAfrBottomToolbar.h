#pragma once

#include "LYRCmdContainer.h"

// The top bar. There is none in the classic look.
class LYRAfrBottomToolbar : public LYRCmdContainer {
  LYR_CLASS(LYRAfrBottomToolbar)
};
