#pragma once

#include "LYRDlgMenus.h"

class LYRCmdContainer;

// Contextual menu of toolbars and of the area around them: which toolbars show, and how they are customised.
class LYRFrameCtxMenu : public LYRDlgContextualMenu {
  LYR_CLASS(LYRFrameCtxMenu)
 public:
  explicit LYRFrameCtxMenu(LYRDialog* parent);
  const char* GetResourceFilename(int level) override;

 private:
  void OpenCB(LYRCommand* from, LYRNotification* n, void* clientData);  // and closed
  void Fill();

  LYRHandle<LYRCmdContainer> _entries;  // while it is open
};
