#pragma once
#include "LYRList.h"

class LYRCmdContainer;
class LYRCmdWorkbench;

// The toolbars that the user can have: those of the frame, of the current workshop and of its current workbench.
struct LYRAfrToolbars {
  static LYRList<LYRCmdWorkbench*> GetOwners();
  // Shows and hides the toolbars as the current workbench wants them. Answers those that the user may choose, sorted by title.
  static LYRList<LYRCmdContainer*> ApplyWorkbench();
};
