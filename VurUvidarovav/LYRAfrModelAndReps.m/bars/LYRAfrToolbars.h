#pragma once
#include "LYRList.h"

class LYRCmdContainer;
class LYRCmdWorkbench;

// The toolbars that the user can show and hide.
struct LYRAfrToolbars {
  // The frame, the current workshop and workbench. In the new look only the frame, which has copies of their toolbars.
  static LYRList<LYRCmdWorkbench*> GetOwners();
  // Shows and hides the toolbars as the current workbench wants them: see LYRCmdWorkbench::GetHiddenToolbars. Answers those that
  // the user may choose, sorted by title.
  static LYRList<LYRCmdContainer*> ApplyWorkbench();
};
