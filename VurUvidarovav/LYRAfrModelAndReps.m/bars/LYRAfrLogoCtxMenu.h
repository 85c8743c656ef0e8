#pragma once

#include "LYRAccessCtxMenu.h"

// The menu of the application's logo, with workbenches, open windows and Exit.
class LYRAfrLogoCtxMenu : public LYRAccessCtxMenu {
  LYR_CLASS(LYRAfrLogoCtxMenu)
 public:
  explicit LYRAfrLogoCtxMenu(LYRDialog* parent);
  const char* GetResourceFilename(int level) override;

 protected:
  void Fill(LYRCmdContainer& entries) override;
};
