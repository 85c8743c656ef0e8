#pragma once

#include "LYRDlgMenus.h"

// Contextual menu of the toolbar area. It has no entries yet, so it does not open.
class LYRFrameCtxMenu : public LYRDlgContextualMenu {
  LYR_CLASS(LYRFrameCtxMenu)
 public:
  explicit LYRFrameCtxMenu(LYRDialog* parent);
  const char* GetResourceFilename(int level) override;
};
